/*
 * Checks that a base keeps its articles, parameters and file consistent while versions change,
 * transactions nest and commands are validated. The Transactions fixture opens a base with titles
 * 3 and 7 and PlacesParJour at 24. A cancelled transaction undoes direct changes to tables and
 * parameters, while commands validated with writing switched on are appended to the file and
 * replayed when it is read.
 */
#include "Unzip.h"
#include "foundation/io/CompresseurLibZip.h"
#include "netbase/NetBaseDEssai.h"
#include "netbase/engine/CommandeModificationParametreBase.h"
#include "netbase/lifecycle/GestionDonneesAnnexesBaseXi.h"
#include "transport/services/ProxyServiceInvocable.h"

using namespace petite;
using VersionsNetBase = Essai;

TEST_F(VersionsNetBase, LesDonneesSuiventLaVersionEtLesArticlesRestent) {
    TNetBase& base = Liste.Instancier(0);
    // This reference is used across the version changes, so they may swap the persistence behind
    // the table but not the table itself.
    TXiPays& pays = base.BaseXi().Xi<TXiPays>();
    base.SetVersion({{9, 9, 9}}, true);
    AjouterTitre(u"M.");
    EXPECT_FALSE(base.GetNetTableParNom(u"PAYS"));
    EXPECT_EQ(pays.GetPersistance()->NomPersistance(), u"TXiPays_tmp");
    EXPECT_TRUE(base.EstDansEtat(ENB_AConvertir));
    EXPECT_TRUE(base.GetIdentite().empty());

    base.SetVersion({{10, 0, 0}}, false);
    const Chaine identite = base.GetIdentite();
    EXPECT_TRUE(LireGuid(identite));
    EXPECT_EQ(pays.GetPersistance(), base.GetNetTableParNom(u"PAYS"));

    base.SetVersion({{10, 0, 5, 1}}, false);
    NetTitres().Operations = "les mêmes";
    base.SetVersion({{10, 0, 5, 2}}, false);
    EXPECT_EQ(NetTitres().Operations, "les mêmes");
    EXPECT_EQ(base.GetIdentite(), identite);
    EXPECT_FALSE(base.EstDansEtat(ENB_AConvertir));
    EXPECT_EQ(base.GetVersionOrigine(), (TypeVersion{{9, 9, 9}}));
    EXPECT_EQ(ListeTitres(), "1=M. ");
}

class Transactions : public Essai {
protected:
    Transactions() { Ouvrir(FichierDeDeuxTitres()); }

    Ref<TCommandeModification> CommandePlaces(Cardinal APlaces, const Char* ABloc = u"TPS") const {
        auto commande = Creer<TCommandeModificationParametreBase>(Base().GetNetDonneeParNom(u"PARAMBASE"));
        commande->NomParametres = ABloc;
        commande->Genre = 4;
        commande->Valeurs.Ajouter(u"", APlaces);
        return commande;
    }
    Ref<ITransactionNetBase> Debuter(bool ALocale = false) const {
        return Base().BaseXi().DebuterTransaction(ALocale).Exiger<ITransactionNetBase>();
    }
};

TEST_F(Transactions, TablesEtParametresReviennentEnsemble) {
    // PlacesParJour goes from 24 to 30 outside, then to 40 and 50 inside. Cancelling the inner
    // transaction must return to 30, the value at its start, and not to 40, the value before the
    // last change.
    auto externe = Debuter();
    Temps().PlacesParJour = 30;
    AjouterTitre(u"Dr");
    Ref<ITransactionBase> interne = externe->CreerSousTransaction();
    Temps().PlacesParJour = 40;
    Temps().PlacesParJour = 50;
    AjouterTitre(u"Pr");
    interne->Annuler();
    EXPECT_EQ(Temps().PlacesParJour, 30);
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme 10=Dr ");

    interne->Annuler();  // it has ended: the outer one isn't touched
    // Validating the inner transaction makes nothing final: 60 still falls back to 24 when the
    // outer one is cancelled.
    interne = externe->CreerSousTransaction();
    Temps().PlacesParJour = 60;
    interne->Valider();
    externe->Annuler();
    EXPECT_EQ(Temps().PlacesParJour, 24);
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme ");
    EXPECT_FALSE(Base().TransactionEnCours());
}

TEST_F(Transactions, UneTransactionOublieeAnnuleTout) {
    auto externe = Debuter();
    AjouterTitre(u"Dr");
    // The handle is dropped without Valider or Annuler, so the outer validation finds this
    // transaction unfinished, fails and undoes Dr.
    Debuter(true);
    EXPECT_EQ(Echec([&] { externe->Valider(); }), "GestionOubliFinTransaction");
    EXPECT_FALSE(Base().ExecutionLocale());

    EXPECT_TRUE(Base().DebutModification());
    EXPECT_FALSE(Base().DebutModification());
    Debuter();
    Debuter();
    AjouterTitre(u"Pr");
    Base().FinModification();
    EXPECT_FALSE(Base().TransactionEnCours());
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme ");
}

TEST_F(Transactions, UneSimulationPasseParLesServicesLocaux) {
    Base().SetProxiesLocaux(std::make_unique<TListeProxiesServicesInvocables>());
    Base().SetProxiesDistants(std::make_unique<TListeProxiesServicesInvocables>());
    auto locaux = [&] { return Base().BaseXi().Proxies() == Base().GetProxiesLocaux(); };
    auto annexes = Creer<TGestionDonneesAnnexesBaseXi>(&Base().BaseXi());
    EXPECT_FALSE(locaux());

    // The annex data SIMULATION selects the local proxies until FinInvocation, even across a
    // validated transaction. Dr is then dropped although the call ended with true, and its ident
    // 10 goes to Pr.
    Ref<IInterface> appel = annexes->DebutInvocation(OctetsDe("SIMULATION"));
    Debuter()->Valider();
    EXPECT_TRUE(locaux());
    EXPECT_EQ(TexteDe(annexes->GetDonneesAnnexes()), "SIMULATION");
    AjouterTitre(u"Dr");
    annexes->FinInvocation(appel, true);
    EXPECT_FALSE(locaux());

    appel = annexes->DebutInvocation({});
    AjouterTitre(u"Pr");
    annexes->FinInvocation(appel, true);
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme 10=Pr ");
    EXPECT_CONTIENT(Echec([&] { annexes->DebutInvocation(OctetsDe("simulation")); }), "format inconnu");
}

TEST_F(Transactions, LesCommandesValideesSAjoutentAuFichierEtSeRejouent) {
    auto valider = [&](Ref<TCommandeModification> ACommande) {
        auto externe = Debuter();
        auto interne = Debuter();
        interne->AjouterCommandes({ACommande});
        interne->Valider();
        externe->Valider();
        Base().FinModification();
    };
    valider(CommandePlaces(30));
    EXPECT_EQ(LireFichier(u"\\Bases\\Lycee.syv"), FichierDeDeuxTitres());

    Base().SetEcritureCommandes(true);
    valider(CommandePlaces(36));
    // The 4 and 36 are the Genre and value set by CommandePlaces. The earlier command for 30 isn't
    // there, since writing was still off when it was validated.
    OctetsStockes commande("MP", "PARAMBASE", "TPS", 4, 1, "", "TPARAMETRECARDINAL", 36);
    EXPECT_EQ(LireFichier(u"\\Bases\\Lycee.syv"),
              OctetsStockes(FichierDeDeuxTitres(), Bloc(OctetsStockes("CMD"), commande)));
    // No parameter block is named AUTRE, so the replay journals this command, carries on, and
    // leaves the 36 of the previous one.
    valider(CommandePlaces(48, u"AUTRE"));
    Recevoir(*LireFichier(u"\\Bases\\Lycee.syv"));
    EXPECT_EQ(Temps().PlacesParJour, 36);
    EXPECT_CONTIENT(Journal->Texte, "AUTRE, genre 4\nAucun bloc");
}

TEST_F(Transactions, SansFichierOuEcrireLeServeurSArrete) {
    Base().SetEcritureCommandes(true);
    SupprimerFichier(u"\\Bases\\Lycee.syv");
    auto transaction = Debuter();
    transaction->AjouterCommandes({CommandePlaces(30)});
    // The command can't be recorded without the file, so validation throws, but the transaction
    // must still be closed afterwards.
    EXPECT_THROW(transaction->Valider(), EExceptionArretServeurNecessaire);
    EXPECT_FALSE(Base().TransactionEnCours());
}

TEST_F(Transactions, LeFichierOuvertVaDansUneArchiveAvecSesCompagnons) {
    RemplacerFichier(u"\\Bases\\Lycee.notes", OctetsDe("notes"));
    RemplacerFichier(u"\\Bases\\Lycee.bak", OctetsDe("bak"));
    TCompresseurLibZip zip(u"\\Lycee.zip");
    zip.BaseDirectory = u"\\Bases\\";
    // With Exclusion the listed extensions are left out: .notes enters the archive and .bak
    // doesn't.
    EXPECT_TRUE(Base().ZipperFichiersAnnexes(zip, {.Extensions = ExtensionsFichiersAnnexes(), .Exclusion = true}));
    zip.Enregistrer();
    EXPECT_EQ(Unzip("-Z1", u"\\Lycee.zip"), "Lycee.syv\nLycee.notes\n");
    EXPECT_EQ(Unzip("-p", u"\\Lycee.zip", "Lycee.syv"), TexteDe(FichierDeDeuxTitres()));
}
