/*
 * Checks where external files are stored and how a client's actions on them are gathered into one
 * commit. Creating the physical file and memorising an action are separate calls; Commit joins
 * them, writes the outcome to a stream and then clears both. If it fails, both must remain.
 */
#include "netbase/NetBaseDEssai.h"
#include "netbase/external/GestionTransactionnelFichierExterne.h"

class FichiersExternes : public testing::Test {
protected:
    FichiersExternes() {
        Fichiers.SetInstanciateurConfiguration(Creer<TInstanciateurConfigurationFichierExterneServeurHttp>());
        // The space before the extension must not reach the folder name: letters are expected
        // under \Bases\Lycee.
        Fichiers.DefinirFichierBase(u"\\Bases\\Lycee .syv");
    }

    // Members are destroyed in reverse order, so the folder outlives the base, and the base
    // outlives the client that refers to it.
    DossierDEssai Dossier;
    std::unique_ptr<TBaseXiSy> Base = CreerUnique<TBaseXiSy>(1);
    TXiFichierExterne& Fichiers = Base->Xi<TXiFichierExterne>();
    TGestionTransactionnelFichierExterneClient Client{*Base, Fichiers};
};

TEST_F(FichiersExternes, ChaqueGenreASonDossier) {
    EXPECT_EQ(Fichiers.RepertoireRacineDuGenre(10), u"\\wwwroot\\Photos");
    EXPECT_EQ(Fichiers.RepertoireRacineDuGenre(2), u"\\Bases\\Lycee\\LettreType");
    EXPECT_EQ(Fichiers.RepertoireRacineDuGenre(11), u"\\Originaux");
    EXPECT_EQ(Fichiers.GenresAvecOption(OGFEX_APublier), (TableauCardinal{1, 10}));

    const TFluxMemoire contenu(Octets{1});
    // From \Bases\Lycee\LettreType, three steps up reach the root, outside the folder of the
    // genre, so the creation is refused.
    EXPECT_FALSE(Client.CreerFichierPhysique(u"..\\..\\..\\sylvaro.xcfg", 2, contenu));
    EXPECT_FALSE(Client.CreerFichierPhysique(u"a", 8, contenu));
    Fichiers.DefinirFichierBase(u"");  // an unloaded base, whose folder must not become the program's
    EXPECT_FALSE(Client.CreerFichierPhysique(u"sylvaro.xcfg", 5, contenu));
    EXPECT_TRUE(ListerDossier(u"\\").empty());
}

TEST_F(FichiersExternes, LesActionsDUnFichierSeResumentEnUne) {
    auto agir = [&](const Char* AChemin, std::initializer_list<TypeActionFichierExterneClient> AActions) {
        Client.CreerFichierPhysique(AChemin, 2, TFluxMemoire(Octets{7, 8}));
        for (TypeActionFichierExterneClient action : AActions)
            Client.MemoriseActionFichier(2, AChemin, action);
    };
    // Created then deleted amounts to nothing, so "jamais" isn't sent. Neither is "disparu", which
    // has an action but no file. That leaves two entries, and only "revenu" carries content:
    // length 2, then bytes 7 and 8.
    agir(u"jamais", {AFXC_Creer, AFXC_Modifier, AFXC_Supprimer});
    agir(u"parti", {AFXC_Modifier, AFXC_Supprimer});
    agir(u"revenu", {AFXC_Supprimer, AFXC_Creer});
    Client.MemoriseActionFichier(2, u"disparu", AFXC_Modifier);

    TFluxMemoire flux;
    EXPECT_EQ(Client.Commit(flux), 2u);
    EXPECT_EQ(flux.Contenu(), OctetsStockes(4, 1, 4, 2, "parti", 4, 1, 4, 2, "revenu", 2, Byte(7), Byte(8)));
    EXPECT_FALSE(DossierExiste(u"\\Bases\\Lycee"));
    EXPECT_EQ(Client.Commit(flux), 0u);
}

TEST_F(FichiersExternes, UnCommitQuiEchoueGardeActionsEtFichiers) {
    Client.CreerFichierPhysique(u"lettre", 2, TFluxMemoire());
    Client.MemoriseActionFichier(2, u"lettre", AFXC_Creer);
    const std::string natif = CheminNatif(u"\\Bases\\Lycee\\LettreType\\lettre");
    // This length is 2147483648, one more than a signed 32-bit integer can hold.
    std::filesystem::resize_file(natif, Int64(1) << 31);  // a hole, too long for a stream

    TFluxMemoire flux;
    EXPECT_THROW(Client.Commit(flux), EWriteError);
    EXPECT_TRUE(Client.GetMemoActionsFichier(2, u"lettre").Contient(AFXC_Creer));
    EXPECT_TRUE(std::filesystem::exists(natif));
}
