#include "application/base/I_EcransPlanning.h"
#include "application/base/NetBaseClientServeurSy.h"
#include "application/base/PlanningDuServeur.h"
#include "foundation/lifecycle/ApplicationOrvane.h"
#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "foundation/messages/PileGestionMessageSimple.h"
#include "foundation/messages/ProgressionMuette.h"
#include "netbase/lifecycle/ParametrageCreationBase.h"
#include "netbase/transfer/GestionnaireTransfertFluxClient.h"
#include "objects/PlanningDEssai.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "platform/text/Nombres.h"
#include "rules/grids/ConversionPlaces.h"
#include "serialisation/options/OptionsLibrairies.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

struct Dialogue : Implemente<TObjetInterfacable, IDialogueFichiers> {
    std::optional<Chaine> ChoisirFichierPourSauvegarde(VueChaine, VueChaine, VueChaine, VueChaine) override {
        return std::exchange(Reponse, {});
    }
    std::optional<Chaine> Reponse;
};

struct TransfertQuiGarde : TGestionnaireTransfertFluxClient {
    void Envoyer(const Ref<TInfosFlux>&, TypeCanalTransfert, const Ref<IProgression>&, VueOctets AContenu) override {
        Envoye.assign(AContenu.begin(), AContenu.end());
    }
    Octets Envoye;
};

constexpr const Char* Lycee = u"\\Bases\\Lycee.syv";

// A new planning of ten hours a day, in half hours.
class GestionnaireFichier : public PlanningDuServeur {
protected:
    GestionnaireFichier() { EXPECT_TRUE(Nouveau({})->CreerBase(Lycee, *Grille(2))) << Messages << Journal->Texte; }

    static Ref<IGestionnaireFichier> Nouveau(VueChaine ANom) {
        return CreerGestionnaireFichier(ANom, GetListeNetBases().Instancier(0));
    }
    static Ref<IGestionnaireFichier> Courant() { return CreerGestionnaireFichier({}, *GetNetBaseCourante()); }
    static Ref<TParametrageCreationBase> Grille(Integer APlacesParHeure) {
        Ref<TParametrageCreationBase> parametrage = Creer<TParametrageCreationBase>();
        parametrage->PlacesParHeure = APlacesParHeure;
        return parametrage;
    }

    // A course in week 1, with its resource.
    static Cardinal Placer(Cardinal ARessource, Integer APlace, Integer ADuree) {
        if (!Xi<TXiMatiere>().NbArticles())
            Ajouter<TXiMatiere>({.Libelle = u"Algèbre"});
        if (!Xi<TXiPonderation>().NbArticles())
            Ajouter<TXiPonderation>({.Numerateur = 60, .Denominateur = 60});
        if (!Xi<TXiTypologieCours>().NbArticles())
            Ajouter<TXiTypologieCours>({.Nom = u"Aucun"});
        Cardinal cours = Ajouter<TXiCours>({.ParenteCours = CoursSimple,
                                            .Etat = Pose,
                                            .DomaineCours = {1},
                                            .DomainePotentiel = {1},
                                            .Place = APlace,
                                            .Duree = ADuree,
                                            .NumeroMatiere = 1,
                                            .NumeroPonderation = 1,
                                            .NumeroPonderationT2 = 1,
                                            .NumeroTypologie = 1});
        Ajouter<TXiRelationCours>(
            {.NumeroRessource = ARessource, .NumeroCours = cours, .Genre = Salle, .DomaineRelation = {1}});
        return cours;
    }
    static Cardinal AjouterSalle(Chaine ANom, Integer ANombre) {
        TypeRessource salle;
        Xi<TXiRessource>().InitialiserRessource(salle, Salle);
        salle.Nom = std::move(ANom);
        salle.NombreSalles = ANombre;
        return Ajouter<TXiRessource>(salle);
    }
    template <class T>
    static Cardinal Ajouter(PlanningDEssai::RecordDeTable<T> ARecord) {
        return Xi<T>().Creer(ARecord);
    }

    std::string Messages;
    Publiee<IPileGestionMessageSimple> Pile{Creer<TPileGestionMessageSimple>(Creer<TGestionMessageSimpleSansEcran>(
        [this](GenreMessage, const Chaine& ALigne) { Messages += EnUtf8(ALigne) + "\n"; }))};
    Ref<Dialogue> Choix = Creer<Dialogue>();
    Publiee<IDialogueFichiers> ChoixPublie{Choix};
};

}  // namespace

TEST_F(GestionnaireFichier, UneBaseQuiNeSOuvrePasEstDiteEtLiberee) {
    Octets fichier = *LireFichier(Lycee);
    auto ouvrir = [&](const Char* ANom, const Octets& AContenu) {
        RemplacerFichier(ANom, AContenu);
        Messages.clear();
        bool ouverte = Nouveau(ANom)->Ouvrir(false);
        EXPECT_EQ(NetBaseAssignee(0), ouverte);
        return Messages;
    };
    EXPECT_EQ(ouvrir(u"\\a.syv", fichier), "");
    EXPECT_CONTIENT(ouvrir(u"\\b.syv", Octets(fichier.begin(), fichier.end() - 1)),
                    "Votre installation ne vous permet pas");
    EXPECT_CONTIENT(ouvrir(u"\\c.syv", OctetsStockes(std::array<Word, 12>{6, 1})),
                    "Vous devez d'abord télécharger SYLVARO 2009");

    TFichierReseau tenu(u"\\a.syv", GOF_LectureEcriture);
    EXPECT_CONTIENT(ouvrir(u"\\A_ANCIEN.SYV", fichier), "La base originale est utilisée.");
    fichier[268] = 4;  // version 10.0.4
    EXPECT_CONTIENT(ouvrir(u"\\d.syv", fichier), "seul un administrateur en modification");
}

TEST_F(GestionnaireFichier, LesFichiersExternesSuiventEnregistrerSous) {
    RemplacerFichier(u"\\Bases\\Lycee\\LettreType\\a.rtf", OctetsDe("lettre"));
    RemplacerFichier(u"\\Copies\\Nouveau\\precieux.txt", {});
    auto enregistrerSous = [&](const Char* ACible) {
        Choix->Reponse = ACible;
        return Courant()->EnregistrerSous({});
    };
    EXPECT_TRUE(enregistrerSous(u"\\Copies\\Nouveau")) << Messages << Journal->Texte;
    EXPECT_EQ(GetNetBaseCourante()->GetNomFichier(), u"\\Copies\\Nouveau.syv");
    EXPECT_TRUE(FichierExiste(u"\\Copies\\Nouveau\\LettreType\\a.rtf"));
    std::vector<EntreeDossier> deCote = ListerDossier(u"\\Copies", u"Nouveau.2*");
    EXPECT_TRUE(FichierExiste(u"\\Copies\\" + deCote.at(0).Nom + u"\\precieux.txt"));

    // The same folder under another spelling; a file that exists, which nobody is there to confirm; a folder that holds ours.
    EXPECT_TRUE(enregistrerSous(u"\\COPIES\\nouveau.planning"));
    EXPECT_FALSE(enregistrerSous(Lycee));
    EXPECT_FALSE(enregistrerSous(u"\\Copies"));
    EXPECT_TRUE(FichierExiste(u"\\Copies\\Nouveau\\LettreType\\a.rtf"));
}

TEST_F(GestionnaireFichier, LesUtilisateursDUneBaseOuverteSontCeuxDuServeur) {
    EXPECT_EQ(Xi<TXiCopieUtilisateur>().NbArticles(), 0u);
    struct Utilisateurs : BaseUtilisateursDEssai {
        Cardinal Nombre() const { return BaseUtilisateursDEssai::Utilisateurs.NbArticles(); }
        void TestBody() override {}
    } utilisateurs;
    Courant()->Fermer();
    ASSERT_TRUE(Nouveau(Lycee)->Ouvrir(false)) << Messages << Journal->Texte;
    EXPECT_EQ(Xi<TXiCopieUtilisateur>().NbArticles(), utilisateurs.Nombre());
}

// The users may be read anew while a planning that comes from the data server is.
TEST_F(GestionnaireFichier, UnUtilisateurRenommePendantLaLectureEstUnAutre) {
    struct Lue : TNetBaseClientServeurSy {
        using TNetBaseClientServeurSy::ApresLecture;
        using TNetBaseClientServeurSy::TNetBaseClientServeurSy;
    };
    struct Comptes : BaseUtilisateursDEssai {
        void TestBody() override {}
    } comptes;
    const Cardinal claire = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 13, .Nom = u"claire"});
    const Cardinal paul = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 14, .Nom = u"Paul, autrefois"});
    auto lue = CreerUnique<Lue>(TypeCreationNetBase{.Options = BitEtat(ENB_SansInstanciateur), .BaseXi = &BaseXiSy()});
    TEtatPassager etat(*lue, ENB_LectureFlux);
    lue->ApresLecture(Creer<TProgressionMuette>());
    EXPECT_EQ(Xi<TXiCopieUtilisateur>().GetArticleOuErreur(claire).IdentOriginal, 13u);
    EXPECT_EQ(Xi<TXiCopieUtilisateur>().GetArticleOuErreur(paul).IdentOriginal, 0u);
}

TEST_F(GestionnaireFichier, UnEnvoiIllisibleEstMontreEtLaisseLePlanning) {
    struct Programme : TApplicationOrvane {
        void AfficherMessage(const Chaine& ATitre, const Chaine&) override { Montre += EnUtf8(ATitre); }
        void InitialiserApplication() override {}
        void LancerApplication() override {}
        void TerminerApplication() override {}
        std::string Montre;
    };
    auto programme = CreerUnique<Programme>();
    programme->DevenirCourante();
    const TNetBase* planning = GetNetBaseCourante();
    TFluxMemoire envoi;
    auto formatter = CreerUnique<TBinaryFormatterWithSize>(envoi);
    formatter->WriteString(u"Lycee.syv");
    GetNetBaseCourante()->EcrireFlux(formatter.get());
    envoi.Contenu().resize(envoi.Contenu().size() / 2);
    envoi.DefinirPosition(0);
    OptionsLibrairies.netbase.affichageTrace = true;
    EXPECT_THROW(GetListeNetBases().PreparerDepuisFlux(0, envoi, nullptr), EExceptionAbandonLecture);
    OptionsLibrairies = {};
    EXPECT_EQ(programme->Montre, "Erreur Base de données");
    EXPECT_EQ(GetNetBaseCourante(), planning);
    EXPECT_TRUE(planning->EstChargee());
}

TEST_F(GestionnaireFichier, UnPlanningALesLettresTypesDontLeProgrammeALeDocument) {
    for (VueChaine document : {u"ENS_MOTDEPASSE.COU", u"par_releveabs.cou"})
        RemplacerFichier(Chaine(u"\\Courrier\\").append(document), OctetsDe("original"));
    constexpr const Char* photoDUnAutre = u"\\wwwroot\\Photos\\Etudiants\\dupont.jpg";
    RemplacerFichier(photoDUnAutre, {});
    constexpr const Char* neuf = u"\\Bases\\Neuf.syv";
    constexpr const Char* document = u"\\Bases\\Neuf\\LettreType\\ENS_MOTDEPASSE.COU";
    auto modeles = [] {
        std::string texte;
        for (Cardinal numero : Xi<TXiLettreType>().TousLesNumeros()) {
            const TypeLettreTypeCP& modele = Xi<TXiLettreType>().GetArticleOuErreur(numero);
            const Ref<TFluxSerialisable> flux = Xi<TXiFichierExterne>().ChargerFichier(modele.NumeroFichierExterne);
            texte += EnUtf8(modele.Libelle) + ":" + std::to_string(modele._GenreDestinataire) + ":";
            texte.append(TexteDe(flux->Contenu())) += " ";
            EXPECT_FALSE(Xi<TXiLettreType>().EstSupprimable(numero));
        }
        return texte;
    };
    const std::string attendus = "Mot de passe:0:original Relevé d'absences:2:original ";

    Courant()->Fermer();
    ASSERT_TRUE(Nouveau({})->CreerBase(neuf, *Grille(2))) << Messages << Journal->Texte;
    EXPECT_EQ(modeles(), attendus);

    Courant()->Fermer();
    ASSERT_TRUE(SupprimerFichier(document));
    ASSERT_TRUE(Nouveau(neuf)->Ouvrir(false)) << Messages << Journal->Texte;
    EXPECT_EQ(modeles(), attendus);
    EXPECT_TRUE(FichierExiste(photoDUnAutre));
}

TEST_F(GestionnaireFichier, UneBaseIncompleteNEstPasEnvoyee) {
    Ref<TransfertQuiGarde> transfert = Creer<TransfertQuiGarde>();
    Publiee<IGestionnaireTransfertFluxClient> publie(transfert);
    Cardinal cours = Placer(AjouterSalle(u"A", 1), 0, 2);
    EXPECT_TRUE(Courant()->Enregistrer()) << Journal->Texte;
    EXPECT_EQ(TexteDe(std::exchange(transfert->Envoye, {})).substr(4, 4), "\x48\x08\x01\x01");

    TypeCours local = Xi<TXiCours>().GetArticleOuErreur(cours);
    local.Persistance = epLocale;
    Xi<TXiCours>().Modifier(cours, local);
    EXPECT_FALSE(Courant()->Enregistrer());
    EXPECT_EQ(Messages, "Ecriture du fichier en erreur\n");
    EXPECT_TRUE(transfert->Envoye.empty());
}

TEST_F(GestionnaireFichier, LesCoursSontReplacesDansUneAutreGrille) {
    // In whole hours, two half hours that follow each other fall on the same place.
    Cardinal salle = AjouterSalle(u"A", 1);
    Cardinal groupe = AjouterSalle(u"Deux salles", 2);
    for (auto [ressource, place] :
         {std::pair(salle, 24), {salle, 25}, {salle, 26}, {groupe, 4}, {groupe, 5}, {groupe, 5}})
        Placer(ressource, place, 1);
    // The second of these takes both rooms, and one is gone by then.
    Placer(groupe, 8, 1);
    Cardinal deuxSalles = Placer(groupe, 9, 1);
    Ajouter<TXiRelationCours>(
        {.NumeroRessource = groupe, .NumeroCours = deuxSalles, .Genre = Salle, .DomaineRelation = {1}});
    auto& demiPension = BaseXiSy().Parametres<TParametresDemiPension>();
    demiPension.PlaceDemiJournee = 8;
    ASSERT_EQ(Textes(GetNetBaseCourante()->EcrireFlux(nullptr)), "");
    auto places = [] {
        std::string texte;
        for (Cardinal numero : Xi<TXiCours>().TousLesNumeros())
            texte +=
                Xi<TXiCours>().EstPlace(numero) ? std::to_string(Xi<TXiCours>().GetArticle(numero)->Place) + " " : "- ";
        return texte;
    };
    ConvertirCoursApresConversionGrille();
    EXPECT_EQ(places(), "24 25 26 4 5 5 8 9 ");

    EXPECT_FALSE(Nouveau(Lycee)->OuvrirAvecConversionGrille(*Grille(0)));
    EXPECT_FALSE(Nouveau(Lycee)->OuvrirAvecConversionGrille(*Grille(1)));  // no name is chosen
    EXPECT_FALSE(NetBaseAssignee(0));
    Choix->Reponse = u"\\Heures.syv";
    ASSERT_TRUE(Nouveau(Lycee)->OuvrirAvecConversionGrille(*Grille(1))) << Messages << Journal->Texte;
    ASSERT_TRUE(Nouveau(u"\\Heures.syv")->Ouvrir(false));
    EXPECT_EQ(places(), "12 - 13 2 2 - 4 - ");
    EXPECT_EQ(BaseXiSy().Parametres<TParametresDemiPension>().PlaceDemiJournee, 4);
}

TEST_F(GestionnaireFichier, LesDisponibilitesSuiventLaGrilleDEnregistrementEnEnregistrement) {
    Publiee<IConversionPlaces> regles(Creer<TConversionPlaces>());
    const Cardinal salle = AjouterSalle(u"A", 1);
    for (auto [debut, fin] : {std::pair(0, 0), {23, 27}, {100, 103}})  // Monday's first half hour, Tuesday, Saturday
        Ajouter<TXiDisponibiliteRessource>({0, GRDisponibilite, salle, debut, fin, {1}});
    const TypeEnsembleInteger parDefaut = {0, 23, 24, 100};
    BaseXiSy().Parametres<TParametresIndispoParDefaut>().EnseignantIndispo = parDefaut;
    BaseXiSy().Parametres<TParametresSite>().Pauses[0].Position = 6;
    BaseXiSy().Parametres<TParametresDemiPension>().Pauses[0].Place = 6;
    const Cardinal typologie = Ajouter<TXiTypologieCours>({.Nom = u"Atelier", .Duree = 6});
    Ajouter<TXiModeleCours>(
        {.Nom = u"Sortie", .NumeroTypologie = typologie, .NumeroPonderation = 1, .VoeuParDefaut = parDefaut});
    ASSERT_EQ(Textes(GetNetBaseCourante()->EcrireFlux(nullptr)), "");
    Choix->Reponse = u"\\Demi-heures.syv";
    ASSERT_TRUE(Courant()->EnregistrerSous({}));

    struct {
        Integer PlacesParHeure;
        TJoursOuvres Jours;
        std::string Attendues;
        TypeEnsembleInteger ParDefaut;
        Integer TroisHeures;
    } cas[] = {
        {4, {1, 2, 3, 4, 5, 6}, "0-1 46-55 200-207 ", {0, 1, 46, 47, 48, 49, 200, 201}, 12},
        {1, {1, 2, 3, 4, 5, 6}, "0-0 11-13 50-51 ", {0, 11, 12, 50}, 3},
        {2, {1, 2, 3, 4, 5}, "0-0 23-27 ", {0, 23, 24}, 6},
    };
    for (const auto& [placesParHeure, jours, attendues, placesParDefaut, troisHeures] : cas) {
        Ref<TParametrageCreationBase> grille = Grille(placesParHeure);
        grille->JoursOuvres = jours;
        const Chaine cible = u"\\Autre" + CardinalEnTexte(Cardinal(placesParHeure)) + u".syv";
        Choix->Reponse = cible;
        ASSERT_TRUE(Nouveau(u"\\Demi-heures.syv")->OuvrirAvecConversionGrille(*grille)) << Messages << Journal->Texte;
        ASSERT_TRUE(Nouveau(cible)->Ouvrir(false)) << Messages << Journal->Texte;
        std::string plages;
        for (Cardinal numero : Xi<TXiDisponibiliteRessource>().TousLesNumeros()) {
            const TypeDisponibiliteRessource& plage = *Xi<TXiDisponibiliteRessource>().GetArticle(numero);
            plages += std::to_string(plage.PlaceDebut) + "-" + std::to_string(plage.PlaceFin) + " ";
        }
        EXPECT_EQ(plages, attendues);
        EXPECT_EQ(BaseXiSy().Parametres<TParametresIndispoParDefaut>().EnseignantIndispo.Get(), placesParDefaut);
        EXPECT_EQ(Xi<TXiModeleCours>().GetArticleOuErreur(1).VoeuParDefaut, placesParDefaut);
        EXPECT_EQ(std::tuple(Xi<TXiTypologieCours>().GetArticleOuErreur(typologie).Duree,
                             BaseXiSy().Parametres<TParametresSite>().Pauses[0].Position.Get(),
                             BaseXiSy().Parametres<TParametresDemiPension>().Pauses[0].Place.Get()),
                  std::tuple(troisHeures, troisHeures, troisHeures));
    }
}
