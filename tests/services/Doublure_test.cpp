// Remote calls against a second implementation: the stand-in describes its services, and decodes what is sent to them.
#include "DoublureSansLien.h"
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "interfaces/web/ServiceSy_SaisieHttp.h"
#include "netbase/lifecycle/ContexteSerialisationNetBase.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "services/ProxiesServicesDistantsServeurHttpSy.h"
#include "transport/peers/InterlocuteurServeur.h"
#include "transport/services/CopieDEssai.h"
#include "transport/services/DescriptionService.h"

struct TypeFicheExamen {
    Integer Rang = 0;
    Chaine Texte;
    Boolean Actif = false;
};
DECRIRE(TypeFicheExamen, Rang, Texte, Actif)

// Without marks: the description that is received says how each value travels.
#define METHODES_PROPRES_IServiceEssai(M)                                                                             \
    M(void, Examiner, (std::span<const Integer>)ANombres, (const TypeFicheExamen&)AFiche, (const TypeCursus&)ACursus, \
      (Byte)AGenre, (Cardinal)ANumero, (Integer&)ASomme, (Chaine&)ALibelle)
INTERFACE_SERVICE(IServiceEssai, IInterface, "7E57D0B1-0000-4D0B-8E55-A15E41CE0001")
DECRIRE_SERVICE(IServiceEssai)

namespace {

struct ServicesDeLaDoublure : testing::Test {
    ServicesDeLaDoublure() {
        Copie.Nommer<TXiCursus, TypeCursus>(u"CURSUS", 0);
        Copie.Nommer<TXiModule, TypeModule>(u"MODULE", 0);
        // The client takes the context for decoding from the peer of the order, so it must be set
        // before the first order leaves.
        Pair->SetContexte(Creer<TContexteSerialisationNetBase>(*Copie.NetBase));
        Doublure->AvantReponse = [this] { SuivreCivilites(); };
        RecupererServices();
    }
    // The peer's own list holds the peer until the link ends.
    ~ServicesDeLaDoublure() override {
        Evenements.Event<TEvenementCommunicationClient>().Invoke(*Doublure, ECC_DeconnexionTCP, 0, 0);
    }

    void RecupererServices() {
        Copie.NetBase->SetProxiesDistants(
            std::make_unique<TProxiesServicesDistantsServeurHttpSy>(Pair, *Copie.Base, *Copie.NetBase));
    }
    template <class I>
    Ref<I> Service() const {
        return GetService<I>(Copie.Base->Proxies());
    }

    // From lines such as: ligne Ident=2003 Nom=M.
    void SuivreCivilites() {
        TXiCivilite& table = Copie.Civilites();
        table.Vider();
        // In "ligne Ident=2003 Nom=M.", the first 12 characters are "ligne Ident=", and stoi stops
        // at the space after 2003. The name runs from after "Nom=" to the end of the line, so it
        // may contain spaces. The final "ok" line is skipped.
        for (const std::string& ligne : Doublure->Commander("lignes CIVILITE")) {
            if (ligne.starts_with("ligne"))
                table.CreerArticle(
                    {Cardinal(std::stoi(ligne.substr(12))), DeUtf8(ligne.substr(ligne.find("Nom=") + 4))});
        }
    }
    // Answers 0 when no row has that name, which the tests use to see that a row is gone.
    Cardinal Civilite(const Chaine& ANom) const { return Copie.Civilites().ParNom.Chercher({.Nom = ANom}); }

    bool ARapporte(const std::string& ATexte) const {
        // Searches every report since the last clear, so a text from an earlier order also counts.
        return std::ranges::any_of(Doublure->Rapports,
                                   [&](auto& ALigne) { return ALigne.find(ATexte) != ALigne.npos; });
    }

    TMulticastEventsManager Evenements;  // outlives the peer, which the base's list holds
    CopieDEssai Copie{0, u"CIVILITE"};
    Ref<TDoublureSansLien> Doublure = Creer<TDoublureSansLien>();
    // Declared last because its initialiser uses both Doublure and Evenements, and members are
    // built in order of declaration.
    Ref<IInterlocuteur> Pair = CreerInterlocuteurServeur(1, {Doublure}, 0, Evenements);
};

// The class and the text of what an action raises.
std::string Refus(const std::function<void()>& AAction) {
    try {
        AAction();
    } catch (const EResultat& refus) {
        // The name is that of the class really thrown, since it is caught by reference: a refusal
        // may read "EResultatAnnulation TResultatBaseCreationImpossible: ...", with the class of
        // the result it carries as the second word.
        return EnUtf8(refus.NomClasse()) + ' ' +
               refus.GetResultat().Exiger<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom + ": " + refus.what();
    } catch (const Exception& erreur) {
        return EnUtf8(erreur.NomClasse()) + ": " + erreur.what();
    }
    return "no exception";
}

TEST_F(ServicesDeLaDoublure, UneCiviliteEstCreeeRenommeeEtSupprimeeParSonIdent) {
    Ref<IServiceCivilite> service = Service<IServiceCivilite>();
    Cardinal numero = 0;
    service->Creer(u"Dr", numero);
    EXPECT_EQ(numero, 12u);
    EXPECT_GT(Copie.Civilites().IdentDeNumero(numero), 2000u);
    service->ModifierNom(numero, u"Maître");
    EXPECT_EQ(Civilite(u"Maître"), numero);
    service->Supprimer(numero);
    // The proxy need not touch the table for this: SuivreCivilites has reloaded it after the
    // deletion.
    EXPECT_EQ(Civilite(u"Maître"), 0u);
    EXPECT_TRUE(ARapporte("methode=Supprimer options=1 annexes=\"\""));
}

TEST_F(ServicesDeLaDoublure, LesRefusEtLesBilansArriventAvecLeurClasseEtLeurTexte) {
    Ref<IServiceCivilite> service = Service<IServiceCivilite>();
    // The number is looked up before any refusal; this row is referenced on the other side and
    // cannot be deleted.
    Cardinal numero = 0, portee = Civilite(u"Mme");
    EXPECT_EQ(Refus([&] { service->Creer(u"Mme", numero); }),
              "EResultatAnnulation TResultatBaseCreationImpossible: Cet article existe déjà");
    EXPECT_EQ(Refus([&] { service->Supprimer(portee); }),
              "EExceptionSerialisable: Tentative de suppression d'un article référencé");

    service->Creer(u"Dr", numero);
    // One row that can go and one that cannot, so the two options give different outcomes.
    const TableauCardinal deux = {numero, portee};
    EXPECT_EQ(
        Refus([&] { service->SupprimerTableau(deux, OOT_AnnulerSiErreur); }),
        "EResultat TResultatBaseSuppressionTableauPartielle: Erreur(s) lors de la suppression d'un tableau d'articles");
    // One success is still counted here, so the cancelled call above deleted nothing, not even the
    // free row.
    auto bilan = service->SupprimerTableau(deux, OOT_ContinuerSiErreur).Exiger<IResultatOperationTableau>();
    EXPECT_EQ(bilan->GetNbSucces(), 1);
    EXPECT_EQ(bilan->GetEchecs(), TableauCardinal{portee});
    EXPECT_EQ(bilan->GetResultats().at(0)->Libelle(), u"Tentative de suppression d'un article référencé");
    // Nothing to delete gives an empty reference, not a report with zero successes.
    EXPECT_FALSE(service->SupprimerTableau({}, OOT_ContinuerSiErreur));
}

TEST_F(ServicesDeLaDoublure, ChaqueSorteDeParametreEstDecodee) {
    std::string fin = Doublure->Commander("lignes MODULE").back();
    // The number must end the line, as everything after "ident=" is taken.
    std::string ident = fin.substr(fin.find("ident=") + 6);
    Cardinal module = Copie.Base->Xi<TXiModule>().CreerArticle({.Ident = Cardinal(std::stoi(ident))});
    Integer somme = 0;
    Chaine libelle;
    Service<IServiceEssai>()->Examiner(std::vector{1, -20, 300}, {4000, u"é€", true}, {7003, u"Droit", u"L1"}, 1,
                                       module, somme, libelle);
    EXPECT_EQ(Doublure->Rapports.back(),
              "examen nombres=1,-20,300 rang=4000 texte=é€ actif=1 Ident=7003 Libelle=Droit Code=L1 Proprietaire=0 "
              "genre=1 numero=" +
                  ident);
    // The sum of the numbers and of Rang: 1 - 20 + 300 + 4000 = 4281. The label joins the text of
    // the record to that of the cursus, so both reference parameters come back filled from the
    // inputs.
    EXPECT_EQ(somme, 4281);
    EXPECT_EQ(libelle, u"é€Droit");
}

TEST_F(ServicesDeLaDoublure, UneSaisieEstRelayeeAvecSesFichiersDansLesDeuxModes) {
    const Chaine document = u"<Saisie><_Signature_><Saisie G=\"6\"/><Espace G=\"0\"/></_Signature_></Saisie>";
    for (std::string mode : {"1", "3"}) {
        SCOPED_TRACE("mode " + mode);
        // The mode is set before the proxies are fetched again, so they are built under it. The
        // reports are then cleared, or the file check in the second round could pass on the line
        // left by the first.
        Doublure->Commander("mode-des-fichiers " + mode);
        RecupererServices();
        Doublure->Rapports.clear();

        Ref<TFluxSerialisable> fichier = Creer<TFluxSerialisable>();
        fichier->EcrireTout("abc", 3);
        Ref<TDictionnaireFlux> fichiers = Creer<TDictionnaireFlux>();
        fichiers->AjouterFlux(u"7", fichier);
        // Prepares what the next call will answer: a success on one row, named by Ident 2009. The
        // result must give it back as the local number of "Mme".
        Doublure->Commander(
            R"(resultat '{"classe": "TResultatOperationSaisieHttp", "sous": [)"
            R"({"classe": "TSuccesArticleSaisieHttp", "code": 5, "table": "CIVILITE", "ident": 2009}]}')");
        Ref<IResultat> resultat = Service<IServiceSaisieHttp>()->TraiterSaisie(document, fichiers);
        EXPECT_TRUE(ARapporte("fichiers=7:900150983cd24fb0d6963f7d28e17f72"));
        // Sending leaves the caller's files in place: the three bytes are still there.
        EXPECT_EQ(fichiers->TailleTotale(), 3);
        EXPECT_TRUE(resultat.Exiger<IResultatSaisieHttp>()->EstSucces());
        EXPECT_EQ(resultat->GetResultats().at(0).Exiger<IResultatArticleSaisieHttp>()->GetNumeroArticle(),
                  Civilite(u"Mme"));

        // No file, and a kind of entry that it refuses.
        EXPECT_TRUE(Service<IServiceSaisieHttp>()->TraiterSaisie(document, nullptr)->EstEchec());
    }
}

TEST_F(ServicesDeLaDoublure, UnAppelQuiNePeutPasPartirLeve) {
    Doublure->Commander("description-fausse oui");
    RecupererServices();
    // Fetching the services has itself sent orders. With their reports gone, an empty list after
    // the refusal proves that the mismatch was found before anything was sent.
    Doublure->Rapports.clear();
    EXPECT_EQ(
        Refus([&] { Service<IServiceCivilite>()->ModifierNom(1, u"Dr"); }),
        "Exception: La méthode d'indice 4 (ModifierNom) du service IServiceCivilite n'a pas les paramètres attendus");
    EXPECT_TRUE(Doublure->Rapports.empty());

    // The client reports itself closed through EstConnecte, while the child process keeps running.
    Doublure->Connectee = false;
    EXPECT_EQ(Refus([&] { Service<IServiceCivilite>()->Supprimer(1); }),
              "EResultat TErreur: Tentative d'envoi sur connexion close");
    EXPECT_NO_THROW(Service<IServiceFichierExterne>()->GestionFichierPhysiqueAbsent(1));  // that one runs here
}

TEST_F(ServicesDeLaDoublure, UneSimulationSAnnonceDansLesDonneesAnnexes) {
    Ref<IServiceCivilite> service = Service<IServiceCivilite>();
    // Keeps SuivreCivilites from emptying and refilling the table while the simulation is open.
    Doublure->AvantReponse = [] {};
    Ref<ITransactionBase> simulation = Copie.Base->DebuterTransaction(true);
    // Even an empty array sends an order, which is all that is needed to see the annexes. Outside
    // a simulation they are empty, as the deletion test shows.
    service->SupprimerTableau({}, OOT_ContinuerSiErreur);
    simulation->Annuler();
    EXPECT_TRUE(ARapporte("annexes=53494d554c4154494f4e"));
}

TEST_F(ServicesDeLaDoublure, LaListeDesUtilisateursSeRecupereSansContexte) {
    // Unlike Pair, this peer is given no context. Building the object is enough to send the
    // request, so there is no call to make on it.
    TProxiesServicesDistantsClientUTI liste(CreerInterlocuteurServeur(8, {Doublure}, 0, Evenements));
    EXPECT_TRUE(ARapporte("proxies canal=8 liste=utilisateurs"));
}

}  // namespace
