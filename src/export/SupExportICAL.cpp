#include "export/SupExportICAL.h"

#include "foundation/messages/Patience.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "rules/walkers/Parcours.h"

namespace {

TEXTE_TRADUISIBLE(SupExportICAL, ExportIcalEnCoursEnseignant,
                  u"Export des emplois du temps des enseignants au format iCal en cours");
TEXTE_TRADUISIBLE(SupExportICAL, ExportIcalEnCoursDiplome,
                  u"Export des emplois du temps des promotions au format iCal en cours");
TEXTE_TRADUISIBLE(SupExportICAL, ExportIcalEnCoursEtudiant,
                  u"Export des emplois du temps des étudiants au format iCal en cours");
TEXTE_TRADUISIBLE(SupExportICAL, ExportIcalEnCoursSalle,
                  u"Export des emplois du temps des salles au format iCal en cours");

constexpr VueChaine InterditsDansUnNom = u"?*,\"~/\\:|";

}  // namespace

TExportIcalSy::TExportIcalSy(TypeDomaine ADomaine, const TRenduCoursSy& ARenduEvenement,
                             const TRenduCoursSy& ARenduCours, Chaine ARepertoire, bool AAvecDateCreation,
                             bool AGestionFuseauHoraire, bool AEstEleve, bool AIgnorerCalendrierVide)
    : FReglages{.Domaine = ADomaine,
                .RenduEvenement = ARenduEvenement,
                .RenduCours = ARenduCours,
                .GestionFuseauHoraire = AGestionFuseauHoraire,
                .EstEleve = AEstEleve,
                .ParametresAffichage = {PAI_NomTDOpt, PAI_NomDiplome}},
      FRepertoire(std::move(ARepertoire)),
      FAvecDateCreation(AAvecDateCreation),
      FIgnorerCalendrierVide(AIgnorerCalendrierVide) {}

bool TExportIcalSy::GenererFluxICAL(const TableauCardinal& ARangs, TypeOptionsFiltreCours AFiltreCours,
                                    std::vector<std::string>& AFlux) const {
    auto grilles =
        FReglages.EstEleve ? GrillesDesEleves(ARangs) : RessourcesParGrilleDepuisRelations(ARangs, AFiltreCours, false);
    return ComposerFlux(grilles, AFlux);
}

bool TExportIcalSy::GenererFluxICALTableauRessource(const TableauCardinal& ARessources,
                                                    TypeOptionsFiltreCours AFiltreCours,
                                                    std::vector<std::string>& AFlux) const {
    auto grilles = FReglages.EstEleve ? GrillesDesEleves(ARessources)
                                      : RessourcesParGrilleDepuisRessources(ARessources, AFiltreCours, false);
    return ComposerFlux(grilles, AFlux);
}

bool TExportIcalSy::GenererICAL(const TypeEnsembleCardinal& AListeAExporter, TypeOptionsFiltreCours AFiltreCours,
                                bool ANomFichierAvecUID, bool ANomFichierAvecCleUnique) {
    FReglages.AvecCoursAnnules = AFiltreCours.Contient(impAvecCoursAnnules);
    TableauCardinal liste(AListeAExporter.begin(), AListeAExporter.end());
    auto grilles =
        FReglages.EstEleve ? GrillesDesEleves(liste) : RessourcesParGrilleDepuisRelations(liste, AFiltreCours, true);
    return EcrireFichiers(grilles, ANomFichierAvecUID, ANomFichierAvecCleUnique);
}

bool TExportIcalSy::GenererICALTableauRessource(const TableauCardinal& ARessources, TypeOptionsFiltreCours AFiltreCours,
                                                bool ANomFichierAvecUID, bool ANomFichierAvecCleUnique) {
    auto grilles = FReglages.EstEleve ? GrillesDesEleves(ARessources)
                                      : RessourcesParGrilleDepuisRessources(ARessources, AFiltreCours, true);
    return EcrireFichiers(grilles, ANomFichierAvecUID, ANomFichierAvecCleUnique);
}

Chaine TExportIcalSy::NomFichierGenere(Cardinal ANumeroRessourcePrincipale, VueChaine ASeparateur) const {
    Chaine nom = FNomFichierAvecUID ? FReglages.Identifiant(ANumeroRessourcePrincipale) : Chaine();
    Chaine cle = FReglages.CleUnique(ANumeroRessourcePrincipale, ASeparateur);
    if (SansBlancs(nom).empty())
        nom = cle;
    else if (FNomFichierAvecCleUnique)
        nom += u'_' + cle;
    if (FAvecDateCreation)
        nom += u'_' + FormaterDate(u"dd-mm-yyyy", Maintenant());

    std::ranges::replace(nom, u'<', u'[');
    std::ranges::replace(nom, u'>', u']');
    std::erase_if(nom, [](Char ACaractere) { return InterditsDansUnNom.find(ACaractere) != VueChaine::npos; });
    return nom + u".ics";
}

TypeRessourcesParGrille TExportIcalSy::GrillesDesEleves(const TableauCardinal& AEleves) const {
    auto& eleves = XiSy<TXiEleve>();
    TypeRessourcesParGrille grilles;
    ParcourirNumeros(eleves, AEleves, [&] {
        grilles.push_back({.NumeroRessourcePrincipale = eleves.Courant.Numero(),
                           .RessourcesUtiles = RessourcesDeLEleveCourant(FReglages.Domaine)});
        return false;
    });
    return grilles;
}

TypeCalendrierExporte TExportIcalSy::Composer(const TypeRessourceGrille& AGrille) const {
    return TCompositionCalendrier::Composer(FReglages, AGrille.NumeroRessourcePrincipale, AGrille.RessourcesUtiles);
}

bool TExportIcalSy::ComposerFlux(const TypeRessourcesParGrille& AGrilles, std::vector<std::string>& AFlux) const {
    AFlux.clear();
    bool avecSeances = false;
    for (const TypeRessourceGrille& grille : AGrilles) {
        if (!grille.NumeroRessourcePrincipale)
            continue;
        TypeCalendrierExporte calendrier = Composer(grille);
        AFlux.push_back(std::move(calendrier.Texte));
        avecSeances |= calendrier.AvecSeances;
    }
    std::ranges::sort(AFlux);
    AFlux.erase(std::unique(AFlux.begin(), AFlux.end()), AFlux.end());
    return avecSeances || !FIgnorerCalendrierVide;
}

bool TExportIcalSy::EcrireFichiers(const TypeRessourcesParGrille& AGrilles, bool ANomFichierAvecUID,
                                   bool ANomFichierAvecCleUnique) {
    FNomFichierAvecUID = ANomFichierAvecUID;
    FNomFichierAvecCleUnique = ANomFichierAvecCleUnique;
    if (!DossierExiste(FRepertoire) && !CreerDossier(FRepertoire))
        return false;

    TPatience patience(TitrePatience(AGrilles));
    patience.Progression()->SetValeurMax(Integer(AGrilles.size()));
    for (const TypeRessourceGrille& grille : AGrilles) {
        if (grille.NumeroRessourcePrincipale)
            EcrireFichier(grille);
        patience.Progression()->Progresser(1);
    }
    return true;
}

void TExportIcalSy::EcrireFichier(const TypeRessourceGrille& AGrille) const {
    TypeCalendrierExporte calendrier = Composer(AGrille);
    if (calendrier.AvecSeances || !FIgnorerCalendrierVide)
        RemplacerFichier(FRepertoire + u'\\' + NomFichierGenere(AGrille.NumeroRessourcePrincipale, u" "),
                         OctetsDe(calendrier.Texte));
}

Chaine TExportIcalSy::TitrePatience(const TypeRessourcesParGrille& AGrilles) const {
    if (FReglages.EstEleve)
        return RS_ExportIcalEnCoursEtudiant.Texte();
    if (AGrilles.empty())
        return {};
    switch (XiSy<TXiRessource>().GenreRessource(AGrilles.front().NumeroRessourcePrincipale)) {
        case Professeur:
            return RS_ExportIcalEnCoursEnseignant.Texte();
        case Classe:
            return RS_ExportIcalEnCoursDiplome.Texte();
        case Salle:
            return RS_ExportIcalEnCoursSalle.Texte();
        default:
            return {};
    }
}
