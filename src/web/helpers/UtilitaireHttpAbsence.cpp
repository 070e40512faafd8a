#include "web/helpers/UtilitaireHttpAbsence.h"

#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "platform/text/Format.h"
#include "platform/time/Dates.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/students/Requetes_Eleves.h"
#include "rules/students/TableAffSy_AbsenceEleveMatiere.h"
#include "serialisation/values/MethodesDomaine.h"
#include "web/functions/UtilitaireHttpDroits.h"
#include "web/helpers/Separateurs.h"

TEXTE_TRADUISIBLE(UtilitaireHttpAbsence, StatutJustifie, u"J");
TEXTE_TRADUISIBLE(UtilitaireHttpAbsence, StatutInjustifie, u"I");

namespace {

void AjouterMatieres(TNoeudXml AAbsence, const TAffichageListeAbsenceEleveMatiere& ATotaux, auto AEstMontree) {
    TAffichageListeAbsenceEleveMatiere::TypeLigne ligne;
    for (Integer rang = 1; ATotaux.LireLigne(rang, ligne); ++rang) {
        if (!AEstMontree(ligne.NumeroMatiere))
            continue;
        TXml::CreerNoeud(
            AAbsence, u"Matiere", SansGenre,
            Formater(u"%s|%d|%d|%d|%d", SansSeparateurs(ligne.NomEtCouleurMatiere.Nom), ligne.DureeAbsenceAppelOblig,
                     ligne.DureeAbsenceCours, ligne.DureeAbsenceAppelObligPeriode, ligne.DureeAbsenceCoursPeriode));
    }
}

}  // namespace

void TUtilitaireHttpAbsence::RemplirPageSaisieAbsence(const TParametresHttpConsultation& AParametres,
                                                      TNoeudXml AReponse) const {
    TNoeudXml requete = AParametres.NoeudParametres;
    std::optional<Cardinal> cours = FXmlDonnee.Cours.GetNumeroNoeud(requete, u"Cours");
    if (!FXmlDonnee.RessourceInternet.GetNumeroEtGenre(requete, u"RessourceInternet") || !cours ||
        !requete.Enfant(u"Date"))
        throw Exception(u"Erreur lecture xml");

    TDateTime date = TXml::GetDateTime(requete, u"Date", true);
    TypeDomaine semaine = TMethodesDomaine::CreerDepuisDates(date, date, GrilleSy().PremiereDate);
    TypeEnsembleCardinal eleves;
    for (Cardinal ressource : TRequetesCours(FBaseXi).ListeRessourcesDuCoursSurDomaine(*cours, semaine, GenresPublic))
        eleves.Add(TRequetesEleves(FBaseXi).ElevesDeLaRessourceALaDate(ressource, date));
    AjouterListeEleves(AReponse, eleves, date, semaine.PremiereSemaine());
    AjouterListeMotifsAbsences(AReponse);
}

void TUtilitaireHttpAbsence::RemplirPageReleveAbsence(const TParametresHttpConsultation& AParametres,
                                                      TNoeudXml AReponse) const {
    if (AParametres.GenreRecherche != RessourceInternetEtudiants ||
        !FBaseXi.Xi<TXiEleve>().Existe(AParametres.NumeroRecherche))
        throw EExceptionConsultationHttp(u"Recherche incorrect");
    TNoeudXml requete = AParametres.NoeudParametres;
    AjouterListeAbsences(AParametres, AReponse, TXml::GetBoolean(requete, u"AvecAbsenceInjustifie"),
                         TXml::GetBoolean(requete, u"AvecAbsenceJustifie"));
}

bool TUtilitaireHttpAbsence::AjouterListeEleves(TNoeudXml AReponse, const TypeEnsembleCardinal& AEleves,
                                                TDateTime ADate, Cardinal ASemaine) const {
    if (!AEleves.Count())
        return false;
    const auto& xiEleves = FBaseXi.Xi<TXiEleve>();
    const auto& xiAbsences = FBaseXi.Xi<TXiAbsenceEleve>();
    TypeGrilleTemps grille = GrilleSy();
    Integer debut = grille.JoursOuvres.IJourSyEnIJourDansLaGrille(JourDeLaSemaine(ADate)) * grille.PlacesParJour;

    TNoeudXml liste = TXml::CreerNoeud(AReponse, u"ListeEleves");
    for (Cardinal numero : AEleves) {
        const TypeEleve& eleve = xiEleves.GetArticleOuVide(numero);
        Chaine nom = eleve.Prenom.empty() ? eleve.Nom : eleve.Nom + u' ' + eleve.Prenom;
        TNoeudXml noeud = FXmlDonnee.Eleve.CreerNoeud(liste, u"Eleve", numero, {.Libelle = nom, .AvecDoublon = true});
        for (Cardinal absence : xiAbsences.AbsencesEleveSurPeriode(numero, ASemaine, debut, ASemaine,
                                                                   debut + grille.DernierePlaceJour(), true, true))
            AjouterAbsence(noeud, absence);
    }
    return true;
}

void TUtilitaireHttpAbsence::AjouterListeAbsences(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse,
                                                  bool AAvecInjustifiees, bool AAvecJustifiees) const {
    const auto& droits = Utilitaire<TUtilitaireHttpDroits>();
    const bool toutes = AParametres.RechercheEstUtilisateur() || droits.EstDuPersonnel(AParametres);
    auto estMontree = [&](Cardinal AMatiere) { return toutes || droits.EstSeanceMontree(AParametres, AMatiere); };

    constexpr Byte parMatiere = 1;
    TAffichageListeAbsenceEleveMatiere totaux;
    totaux.Construire(AParametres.NumeroRecherche,
                      {1, 0, TypeDomaine::DerniereSemaineAnnee, GrilleSy().DernierePlaceGrille()}, AAvecJustifiees,
                      AAvecInjustifiees, parMatiere);

    TNoeudXml liste = TXml::CreerNoeud(AReponse, u"ListeAbsences");
    for (Cardinal absence : totaux.Absences()) {
        TNoeudXml noeud = AjouterAbsence(liste, absence);
        totaux.SelectionnerAbsences({absence}, false);
        AjouterMatieres(noeud, totaux, estMontree);
        AjouterMotifAbsence(noeud, FBaseXi.Xi<TXiAbsenceEleve>().MotifDeLAbsence(absence));
    }
}

void TUtilitaireHttpAbsence::AjouterListeMotifsAbsences(TNoeudXml AReponse) const {
    TNoeudXml liste = TXml::CreerNoeud(AReponse, u"ListeMotifsAbsences");
    for (Cardinal motif : FBaseXi.Xi<TXiMotifAbsence>().NumerosDansLOrdreDesIdents())
        AjouterMotifAbsence(liste, motif);
}

TNoeudXml TUtilitaireHttpAbsence::AjouterAbsence(TNoeudXml APere, Cardinal AAbsence) const {
    const TypeAbsenceEleve* absence = FBaseXi.Xi<TXiAbsenceEleve>().GetArticle(AAbsence);
    if (!absence)
        return {};
    Chaine libelle = Formater(u"%d|%d|%d|%d|%s", absence->SemaineDebut, absence->PlaceDebut, absence->SemaineFin,
                              absence->PlaceFin, THttpChaine::BooleanToString(absence->Reglee));
    TNoeudXml noeud =
        FXmlDonnee.AbsenceEleve.CreerNoeud(APere, u"Absence", AAbsence, {.Libelle = libelle, .AvecDoublon = true});
    TXml::SetDonnees(noeud, {}, FXmlDonnee.MotifAbsence.ArticleToString(absence->NumeroMotifAbsence));
    return noeud;
}

void TUtilitaireHttpAbsence::AjouterMotifAbsence(TNoeudXml APere, Cardinal AMotif) const {
    const TypeMotifAbsence* motif = FBaseXi.Xi<TXiMotifAbsence>().GetArticle(AMotif);
    if (!motif)
        return;
    TNoeudXml noeud = FXmlDonnee.MotifAbsence.CreerNoeud(APere, u"MotifAbsence", AMotif, {.AvecDoublon = true});
    TXml::CreerColor(noeud, u"Couleur", motif->Couleur);
    TXml::CreerBoolean(noeud, u"EstJustifie", motif->EstJustifie);
    TXml::CreerBoolean(noeud, u"EstParDefaut", motif->EstParDefaut);
    TXml::CreerString(noeud, u"Statut", (motif->EstJustifie ? RS_StatutJustifie : RS_StatutInjustifie).Texte());
}
