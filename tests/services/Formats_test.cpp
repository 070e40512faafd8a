// Print formats, whose names become paths.
#include "interfaces/documents/ServiceSy_FormatImpression.h"
#include "services/PlanningAvecServices.h"

namespace {

// Replaces the configuration set by PlanningAvecServices. The folder of genre 5 is base itself,
// which contains the FormatImp of genre 4, so a name alone could lead from one into the other.
struct Formats : PlanningAvecServices {
    Formats() {
        Ref<TConfigurationDEssai> configuration = Creer<TConfigurationDEssai>();
        configuration->Ajouter({4, u"\\base", u"FormatImp", {}});
        configuration->Ajouter({5, u"\\base", u"", {}});
        Xi<TXiFichierExterne>().SetInstanciateurConfiguration(configuration);
    }
    // The content is the name itself, so the listing of the disk shows which format wrote each
    // file.
    void CreerFormat(const Chaine& ANom, TypeGenreFormatImpression AGenre = GFI_FormatPerso) {
        Service<IServiceFormatImpression>()->Creer(ANom, AGenre, Flux(EnUtf8(ANom)));
    }
};

TEST_F(Formats, UnFormatNEntrePasChezUnAutreGenre) {
    Ref<IServiceFormatImpression> service = Service<IServiceFormatImpression>();
    CreerFormat(u"A", GFI_Modele);
    CreerFormat(u"A");
    CreerFormat(u"Secrétariat\\A");
    const std::string avant = Etat();
    // Folders of other genres, whatever the case, and paths that leave base or come back into it
    // by a detour.
    for (const Char* refuse :
         {u"FormatImp\\A.mimp", u"formatimp\\b", u"Rapports\\x", u"..\\x", u"a\\..\\Rapports\\x"}) {
        EXPECT_THROW(CreerFormat(refuse), EResultat) << EnUtf8(refuse);
        EXPECT_THROW(service->ModifierNom(2, refuse), EResultat) << EnUtf8(refuse);
    }
    EXPECT_EQ(Etat(), avant);
    EXPECT_EQ(Disque(), "base/A=A base/FormatImp/A.mimp=A base/Secrétariat/A=Secrétariat\\A ");

    service->ModifierNom(2, u"B");
    service->ModifierStreamFichier(2, Flux("nouveau"));
    Ref<TFluxSerialisable> lu;
    service->RecupererStreamFichier(2, lu);
    EXPECT_EQ(TexteDe(lu->Contenu()), "nouveau");
    Boolean synchrone = true;
    // No format has the number 9: the answer is false, without an exception.
    service->VerifierStreamFichier(9, synchrone);
    EXPECT_FALSE(synchrone);
    service->VerifierStreamFichier(2, synchrone);
    EXPECT_TRUE(synchrone);
    // SupprimerArticle leaves A.mimp on the disk, while Supprimer deletes the file too.
    service->SupprimerArticle(1);
    service->Supprimer(2);
    service->Supprimer(3);
    EXPECT_EQ(Disque(), "base/FormatImp/A.mimp=A base/Secrétariat/ ");
    EXPECT_EQ(Xi<TXiFichierExterne>().NbArticles(), 0u);
}

}  // namespace
