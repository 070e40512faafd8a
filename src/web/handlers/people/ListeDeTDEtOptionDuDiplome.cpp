// A class with its TDs and options, or the classes of a student with those that he is in: what a timetable can be narrowed to.
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "rules/display/RequetesVisu_Ressources.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/SupRessource.h"
#include "web/functions/FonctionHttp.h"
#include "web/functions/UtilitaireHttpDroits.h"
#include "web/settings/ParametresUtilisateurHttp.h"

TEXTE_TRADUISIBLE(ListeDeTDEtOptionDuDiplome, Options, u"Options");

namespace {

constexpr VueChaine ErreurLecture = u"Erreur lecture XML";

Chaine TexteRessource(Cardinal ARessource, Cardinal AMode) {
    if (AMode > RechercheInternetParLibelleLong)
        throw Exception(u"Genre recherche incorrect");
    if (AMode == RechercheInternetParNom)
        return TRequetesVisuRessources().NomRessource(ARessource);
    return LibelleGroupeOuClasse(ARessource, AMode == RechercheInternetParCode, false,
                                 AMode == RechercheInternetParLibelleLong, false, false, u"-");
}

class TRequeteHttpListeDeTDEtOptionDuDiplome : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        if (AParametres.GenreRecherche == RessourceInternetEtudiants)
            return AjouterEleve(AParametres, AReponse);
        auto mode = TXml::GetGenreEnum<GenreTypeRechercheInternet>(AParametres.NoeudParametres, u"ModeRecherche");
        if (!mode || !GenresDePublic.Contient(AParametres.GenreRecherche))
            throw Exception(Chaine(ErreurLecture));
        AjouterDiplome({AParametres, *mode}, AReponse,
                       TRequetesClasses().ClasseDeLaRessource(AParametres.NumeroRecherche));
    }

private:
    struct TypeListe {
        const TParametresHttpConsultation& Parametres;
        Cardinal Mode;
        Cardinal Eleve = 0;
    };

    void AjouterEleve(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const {
        const Cardinal eleve = AParametres.NumeroRecherche;
        Cardinal recherche = FPublication.NumeroCategorie(FPublication.CategorieRessource(RessourceInternetEtudiants),
                                                          u"RechercheSecondaire", 1);
        const TypeListe liste{AParametres, FPublication.LireCardinal(recherche, u"NumeroGenreRecherche"), eleve};
        FXmlDonnee.RessourceInternet.CreerNoeud(AReponse, u"Ressource", eleve, RessourceInternetEtudiants);
        for (Cardinal classe : FInscriptions.ClassesDeLEleve(eleve)) {
            if (AParametres.ParametresUtilisateurHttp->EstRessourceVisible(classe))
                AjouterDiplome(liste, AReponse, classe);
        }
    }

    // A class that isn't published is only a heading.
    void AjouterDiplome(const TypeListe& AListe, TNoeudXml AReponse, Cardinal AClasse) const {
        TNoeudXml diplome =
            EstPubliee(AListe, AClasse)
                ? AjouterRessource(AListe, AReponse, AClasse, RessourceInternetDiplomes)
                : TXml::CreerNoeud(AReponse, u"Cumul", RessourceInternetDiplomes, TexteRessource(AClasse, AListe.Mode));
        for (Cardinal partition : FBaseXi.Xi<TXiPartition>().PartitionsDeLaClasse(AClasse))
            AjouterPartition(AListe, diplome, partition);
    }

    void AjouterPartition(const TypeListe& AListe, TNoeudXml ADiplome, Cardinal APartition) const {
        TableauCardinal parties = FBaseXi.Xi<TXiRelationRessourcePartition>().PartiesDeLaPartition(APartition);
        std::erase_if(parties, [&](Cardinal APartie) {
            return !EstPubliee(AListe, APartie) ||
                   (AListe.Eleve && FInscriptions.RelationsEleveRessource(AListe.Eleve, APartie).empty());
        });
        if (parties.empty())
            return;

        const Chaine& nom = FBaseXi.Xi<TXiPartition>().GetArticle(APartition)->Nom;
        const TypeHttpRessourceInternet genre = nom.empty() ? RessourceInternetOption : RessourceInternetTD;
        TNoeudXml pere = ADiplome;
        if (FPublication.AfficherPartition(RessourceInternetDiplomes))
            pere = TXml::CreerNoeud(ADiplome, u"Cumul", genre, nom.empty() ? RS_Options.Texte() : nom);
        for (Cardinal partie : parties) {
            if (AListe.Parametres.ParametresUtilisateurHttp->EstRessourceVisible(partie))
                AjouterRessource(AListe, pere, partie, genre);
        }
    }

    TNoeudXml AjouterRessource(const TypeListe& AListe, TNoeudXml APere, Cardinal ARessource,
                               TypeHttpRessourceInternet AGenre) const {
        const Chaine texte = TexteRessource(ARessource, AListe.Mode);
        return FXmlDonnee.RessourceInternet.CreerNoeud(APere, u"Ressource", ARessource, AGenre,
                                                       {.Libelle = texte, .AvecDoublon = true});
    }

    bool EstPubliee(const TypeListe& AListe, Cardinal ARessource) const {
        return Utilitaire<TUtilitaireHttpDroits>().EstRessourcePubliee(ARessource, AListe.Parametres.GenreEspace,
                                                                       AListe.Parametres.NumeroUtilisateur);
    }

    const TXiPublicationSurInternet& FPublication = FBaseXi.Xi<TXiPublicationSurInternet>();
    const TXiRelationRessourceEleve& FInscriptions = FBaseXi.Xi<TXiRelationRessourceEleve>();
};

const Fonction<TRequeteHttpListeDeTDEtOptionDuDiplome> ListeDeTDEtOptionDuDiplome({
    .Nom = u"FonctionListeDeTDEtOptionDuDiplome",
    .Espaces = TousSaufAccueil,
    .Controles = {Controle::ListeDeTDEtOptionDuDiplome, Controle::CoherenceParametreDansXML},
});

}  // namespace
