// A teacher's programmes, with the services that follow them, their contents, and the documents that he has attached.
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "rules/curricula/SupProgramme.h"
#include "web/functions/FonctionHttp.h"
#include "web/helpers/UtilitaireHttpEmploiDuTemps.h"

namespace {

class TRequeteHttpAvecDocuments : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

protected:
    void AjouterDocuments(TNoeudXml APere, const auto& ADocuments, bool AAvecUrl) const {
        for (Cardinal document : ADocuments) {
            Cardinal fichier = FDocuments.GetArticleOuVide(document).NumeroFichierExterne;
            TNoeudXml noeud =
                FXmlDonnee.DocumentJoint.CreerNoeud(APere, u"DocumentJoint", document, {.AvecDoublon = true});
            TXmlUtilitaireXi::SetPosition(noeud, {}, Cardinal(FFichiers.RangDuFichier(fichier)));
            if (AAvecUrl)
                THttpDivers::AjouterUrlFichierExterne(noeud, fichier);
        }
    }

    const TXiDocumentJoint& FDocuments = FBaseXi.Xi<TXiDocumentJoint>();
    const TXiFichierExterne& FFichiers = FBaseXi.Xi<TXiFichierExterne>();
};

class TRequeteHttpProgramme : public TRequeteHttpAvecDocuments {
public:
    using TRequeteHttpAvecDocuments::TRequeteHttpAvecDocuments;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        Cardinal professeur = LireProfesseur(AParametres);
        TNoeudXml liste = TXml::CreerNoeud(AReponse, u"ListeProgrammes");
        for (Cardinal programme : FBaseXi.Xi<TXiProgramme>().ProgrammesDeLaRessource(professeur)) {
            TNoeudXml noeud = FXmlDonnee.Programme.CreerNoeud(liste, u"Programme", programme,
                                                              {.AvecIndex = true, .AvecDoublon = true});
            AjouterServices(noeud, programme);
            AjouterContenus(noeud, programme);
        }
        AjouterDocuments(TXml::CreerNoeud(AReponse, u"ListeDocumentJoints"),
                         FDocuments.DocumentsDeLaRessource(professeur), true);

        // Without a user, no course is offered for editing.
        TParametresHttpConsultation sansUtilisateur = AParametres;
        sansUtilisateur.NumeroUtilisateur = 0;
        Utilitaire<TUtilitaireHttpEmploiDuTemps>().RemplirEmploiDuTemps(sansUtilisateur, AReponse);
    }

private:
    static Cardinal LireProfesseur(const TParametresHttpConsultation& AParametres) {
        if (AParametres.GenreEspace == HttpEspace_Enseignants)
            return AParametres.NumeroUtilisateur;
        if (AParametres.GenreRecherche != RessourceInternetEnseignants)
            throw EExceptionConsultationHttp(u"Genre ressource internet incorrect");
        return AParametres.NumeroRecherche;
    }

    void AjouterServices(TNoeudXml ANoeud, Cardinal AProgramme) const {
        for (auto [matiere, identRPR] : GroupesDeProgramme(AProgramme)) {
            TNoeudXml service = TXml::CreerNoeud(ANoeud, u"Service", Integer(identRPR));
            FXmlDonnee.Matiere.CreerNoeud(service, u"Matiere", matiere);
            for (Cardinal professeur : RessourcesDeProgramme(AProgramme, identRPR, matiere, true))
                FXmlDonnee.Ressource.CreerNoeud(service, u"Professeur", professeur);
            for (Cardinal ressource : RessourcesDeProgramme(AProgramme, identRPR, matiere, false))
                FXmlDonnee.Ressource.CreerNoeud(service, u"Public", ressource);
        }
    }

    void AjouterContenus(TNoeudXml ANoeud, Cardinal AProgramme) const {
        const auto& xi = FBaseXi.Xi<TXiProgrammeContenu>();
        for (Cardinal numero : xi.ContenusDuProgramme(AProgramme)) {
            const TypeProgrammeContenu& contenu = *xi.GetArticle(numero);
            TNoeudXml noeud = FXmlDonnee.ProgrammeContenu.CreerNoeud(ANoeud, u"Contenu", numero, {.AvecDoublon = true});
            TXmlUtilitaireXi::SetPosition(noeud, {}, Cardinal(contenu.NoOrdre));
            TXml::CreerString(noeud, u"Descriptif", contenu.Description);
            TXml::CreerCardinal(noeud, u"NbrSeances", Cardinal(contenu.NbSeance));
            TXml::CreerCardinal(noeud, u"Ordre", Cardinal(contenu.NoOrdre));
            AjouterDocuments(noeud, DocumentsJointsDeContenu(numero), false);
        }
    }
};

// The answer holds the timetable of the search: for another than the user's own, the checks of any timetable apply.
void EmploiDuTempsPermis(const TAppelHttp& AAppel) {
    const TParametresHttpConsultation& parametres = AAppel.Parametres;
    if (parametres.GenreEspace != HttpEspace_Enseignants || !parametres.NumeroRecherche ||
        parametres.RechercheEstUtilisateur())
        return;
    Controle::DonneesEmploiDuTemps(AAppel);
    Controle::CoherenceRecherche(AAppel);
    Controle::PublicationRessourceRecherche(AAppel);
}

const Fonction<TRequeteHttpProgramme> PageProgramme({
    .Nom = u"PageProgramme",
    .Espaces = EnseignantsEtSecretariat,
    .Controles = {Controle::AuthentificationObligatoire, EmploiDuTempsPermis},
    .Acces = {AccesSurSiteOnglet_SaisieProgramme},
});

class TRequeteHttpProgramme_TousLesDocumentsJoints : public TRequeteHttpAvecDocuments {
public:
    using TRequeteHttpAvecDocuments::TRequeteHttpAvecDocuments;

    void RemplirReponse(const TParametresHttpConsultation&, TNoeudXml AReponse) override {
        AjouterDocuments(AReponse, FDocuments.ParIdent.TousLesNumeros(), true);
    }
};

const Fonction<TRequeteHttpProgramme_TousLesDocumentsJoints> TousLesDocumentsJoints({
    .Nom = u"PageProgramme_TousLesDocumentsJoints",
    .Espaces = {HttpEspace_Enseignants},
    .Controles = {Controle::AuthentificationObligatoire},
    .SeulementEnDebug = true,
});

}  // namespace
