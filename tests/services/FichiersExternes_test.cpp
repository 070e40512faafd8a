// The services that write, rename and delete files whose names come from the network.
#include "foundation/objects/DictionnaireExtensions.h"
#include "interfaces/documents/ServiceCP_FichierParametreUtilisateur.h"
#include "interfaces/documents/ServiceCP_RapportDImport.h"
#include "objects/tables/documents/TableCP_RapportDImport.h"
#include "services/FichiersDEssai.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "services/documents/ImplServiceCP_FichierExterne.h"
#include "transport/peers/I_UtilisateursConnectes.h"
#include "transport/services/CopieDEssai.h"

namespace {

namespace fs = std::filesystem;

// Runs the action and turns a refusal into its report code, read from the result that EResultat
// carries. CRFEX_OK means that nothing was thrown; an exception of another type goes on to the
// test.
int CompteRendu(const std::function<void()>& AAction) {
    try {
        AAction();
    } catch (const EResultat& refus) {
        return refus.GetResultat().Exiger<IResultatFichierExterne>()->GetCompteRendu();
    }
    return CRFEX_OK;
}

// The members are built in the order of their declaration, before the constructor's body runs:
// Table and Liste refer to the base inside Copie, so they must stay below it.
struct FichiersExternes : testing::Test {
    FichiersExternes() {
        Table.SetInstanciateurConfiguration(Creer<TConfigurationDEssai>());
        // The new service isn't kept here: the next line finds it in Liste by its interface, as a
        // caller would.
        Creer<TServiceFichierExterne>(Liste, *Copie.Base, *Copie.NetBase, Table);
        Service = GetService<IServiceFichierExterne>(Liste);
    }

    // A refusal leaves through the exception, so the number returned is that of an article really
    // created.
    Cardinal CreerPhoto(const Chaine& ANom, std::string_view AContenu) {
        Cardinal numero = 0;
        Service->CreerFichier(ANom, Photos, Flux(AContenu), numero);
        return numero;
    }

    DossierDEssai Dossier;
    CopieDEssai Copie;
    TXiFichierExterne& Table = Copie.Base->Xi<TXiFichierExterne>();
    TProxiesServicesLocauxSy Liste{*Copie.Base, *Copie.NetBase};
    Ref<IServiceFichierExterne> Service;
};

// Copies of former files are kept here, since SetControleApresModification isn't called as it is
// in most of the other tests.
TEST_F(FichiersExternes, RollBackRendLeContenuDAvantLePremierChangement) {
    Cardinal numero = CreerPhoto(u"2026\\a.jpg", "abc");
    // The MD5 digest of "abc", in capital hexadecimal digits.
    EXPECT_EQ(Table.GetArticle(numero)->Checksum, u"900150983CD24FB0D6963F7D28E17F72");

    // Stays open across both changes. Its size is still 3 afterwards, so a change puts a new file
    // in place and doesn't write into the one being read.
    TFluxFichier enCoursDEnvoi(u"\\www\\Photos\\2026\\a.jpg", ModeOuverture::Lecture);
    Service->ModifierFichier(numero, Flux("deux"), false);
    Service->ModifierFichier(numero, Flux("trois"), false);
    EXPECT_EQ(enCoursDEnvoi.Taille(), 3);
    // Two changes leave one copy, and it holds "abc", not "deux": only the first change since the
    // start saves the former content.
    EXPECT_EQ(Disque(), "base/_SysTransaction/1=abc www/Photos/2026/a.jpg=trois ");
    Ref<TFluxSerialisable> lu;
    Service->GetStreamFichier(numero, lu);
    EXPECT_EQ(TexteDe(lu->Contenu()), "trois");

    // A name in the folder of copies that isn't a plain number. RollBack must still restore a.jpg,
    // and it empties the folder of this file too.
    RemplacerFichier(u"\\base\\_SysTransaction\\0 autre", {});
    Service->RollBack();
    EXPECT_EQ(Disque(), "base/_SysTransaction/ www/Photos/2026/a.jpg=abc ");
}

TEST_F(FichiersExternes, UnCheminHorsDuDossierDeSonGenreNeToucheRien) {
    Copie.NetBase->SetControleApresModification(true);  // no copies
    RemplacerFichier(u"\\www\\secret", OctetsDe("s"));
    Cardinal bon = CreerPhoto(u"a", "a");
    const std::string avant = Disque();

    // Each article added to the table below takes a new Ident, from 51 on.
    Cardinal numero = 0, ident = 50;
    // The folder of Photos is www/Photos, so "..\secret" would reach the www/secret written above.
    // "x/../../secret" goes down one folder and up two, to the same place, with the other slash.
    // The empty path names no file, and SansDossier has no folder to stay in.
    for (auto [genre, chemin] : {std::pair(Photos, u"..\\secret"),
                                 {Photos, u"x/../../secret"},
                                 {Photos, u""},
                                 {SansDossier, u"www\\secret"}}) {
        SCOPED_TRACE(EnUtf8(chemin));
        EXPECT_THROW(Service->CreerFichier(chemin, genre, Flux("x"), numero), EResultat);
        EXPECT_THROW(Service->CreerEnregistrementFichier(chemin, genre, Flux("x"), numero), EResultat);
        // The bad path is tried as the former name, then as the new one; this method answers false
        // where the others throw.
        EXPECT_FALSE(Service->RenommerFichierPhysique(chemin, u"b", genre));
        EXPECT_FALSE(Service->RenommerFichierPhysique(u"a", chemin, genre));
        EXPECT_EQ(CompteRendu([&] { Service->ModifierNomFichier(bon, u"..\\b"); }),
                  CRFEX_ErreurRenommageFichierPhysique);

        // Written straight into the table, past the checks of the service, so the methods that
        // start from an article's number must check its path again.
        Cardinal recu = Table.CreerArticle({.Ident = ++ident, .Genre = genre, .CheminRelatif = chemin});
        EXPECT_THROW(Service->ModifierFichier(recu, Flux("x"), true), EResultat);
        EXPECT_FALSE(Service->SupprimerFichierPhysique(recu));
        // With true the article goes even though its file can't be deleted; the count below is
        // back to 1 on each turn.
        Service->SupprimerFichier(recu, true);

        EXPECT_EQ(Disque(), avant);
        EXPECT_EQ(Table.NbArticles(), 1u);
        EXPECT_EQ(Table.GetArticle(bon)->CheminRelatif, u"a");
    }
}

// To the table they are new; on the disk they name the file of another article.
TEST_F(FichiersExternes, UnAutreCheminVersLeMemeFichierEstRefuse) {
    Copie.NetBase->SetControleApresModification(true);
    CreerPhoto(u"b.doc", "b");
    Cardinal autre = CreerPhoto(u"autre", "a");
    // Once resolved, the four are all b.doc in www/Photos: "a\..\b.doc" enters a and leaves it,
    // and the others only add a dot or a separator at one end.
    for (const Char* chemin : {u"a\\..\\b.doc", u".\\b.doc", u"\\b.doc", u"b.doc\\"}) {
        EXPECT_THROW(CreerPhoto(chemin, "x"), EResultat);
        EXPECT_THROW(Service->ModifierNomFichier(autre, chemin), EResultat);
    }
    EXPECT_EQ(Disque(), "www/Photos/autre=a www/Photos/b.doc=b ");
    EXPECT_EQ(Table.NbArticles(), 2u);
}

TEST_F(FichiersExternes, LArticleEtSonFichierChangentEnsembleOuPasDuTout) {
    Copie.NetBase->SetControleApresModification(true);
    Cardinal numero = CreerPhoto(u"a", "a"), autre = 0;
    Service->ModifierNomFichier(numero, u"b");
    // No file named "absent" is on the disk: the call doesn't throw, yet it adds neither a file
    // nor an article, as the checks of the disk and of the table show further down.
    Service->CreerEnregistrementFichier(u"absent", Photos, Flux("x"), autre);
    // b is a file, so it can't become the folder of another one. The article of the failed
    // creation must not stay either.
    EXPECT_EQ(CompteRendu([&] { CreerPhoto(u"b\\sous un fichier", "x"); }), CRFEX_ErreurCreationRepertoire);

    TXiRapportDImport& rapports = Copie.Base->Xi<TXiRapportDImport>();
    // The report names the article, which can't be deleted while it does. The file must then
    // survive as well, even with true.
    Cardinal rapport = rapports.CreerArticle({.Ident = 1, .NumeroFichierExterne = numero});
    EXPECT_THROW(Service->SupprimerFichier(numero, true), Exception);
    EXPECT_EQ(Disque(), "www/Photos/b=a ");

    rapports.Supprimer(rapport);
    // Deletes the file alone; its article stays for the next two calls.
    EXPECT_TRUE(Service->SupprimerFichierPhysique(numero));
    // With false, a file that can't be deleted keeps its article; with true, below, the article
    // goes all the same.
    EXPECT_EQ(CompteRendu([&] { Service->SupprimerFichier(numero, false); }), CRFEX_ErreurSuppressionFichierPhysique);
    EXPECT_EQ(Table.TousLesNumeros(), TableauCardinal{numero});
    Service->SupprimerFichier(numero, true);
    EXPECT_EQ(Table.NbArticles(), 0u);
}

TEST_F(FichiersExternes, LeBalayageNeSupprimeQueCeQuAucunArticleNeNomme) {
    // Only the two files named vieux under www/Photos are to go. The emptied folders x and x/y go
    // with them, as the listing would show them with a final slash.
    for (VueChaine chemin :
         {u"\\www\\Photos\\2026\\Élodie.JPG", u"\\www\\Photos\\2026\\vieux", u"\\www\\Photos\\x\\y\\vieux",
          u"\\www\\index", u"\\ailleurs\\z", u"\\base\\Rapports\\vieux"})
        RemplacerFichier(chemin, {});
    // A link inside the swept folder to one outside it: ailleurs/z must survive, so the sweep may
    // not delete through the link.
    fs::create_directory_symlink(DossierProgramme() + "ailleurs", DossierProgramme() + "www/Photos/lien");
    // Differs from the file's name by the slash and by the case, accented letter included, and
    // must still protect it.
    Table.CreerArticle({.Ident = 1, .Genre = Photos, .CheminRelatif = u"2026/élodie.jpg"});

    Service->SupprimerFichiersObsoletes();
    EXPECT_EQ(Disque(), "ailleurs/z= base/Rapports/vieux= www/Photos/2026/Élodie.JPG= www/index= ");
}

TEST_F(FichiersExternes, UnRapportVitAvecSonFichier) {
    Copie.NetBase->SetControleApresModification(true);
    Ref<IServiceRapportDImport> rapports = GetService<IServiceRapportDImport>(Liste);
    Cardinal numero = 0;
    EXPECT_THROW(rapports->Creer(u"", 1.0, 0, Flux("x"), {}, numero), EResultat);
    // The file takes the report's name plus .xml, and Modifier writes to that same file.
    rapports->Creer(u"Salles", 1.0, 0, Flux("un"), {}, numero);
    rapports->Modifier(numero, 2.0, 0, Flux("deux"));
    EXPECT_EQ(Disque(), "base/Rapports/Salles.xml=deux ");
    Ref<TFluxSerialisable> lu;
    rapports->RecupererStreamFichier(numero, lu);
    EXPECT_EQ(lu->Taille(), 4);

    // The report's file and its article in the table of external files go with it; its number is
    // then refused.
    rapports->Supprimer(numero);
    EXPECT_EQ(Disque(), "base/Rapports/ ");
    EXPECT_EQ(Table.NbArticles(), 0u);
    EXPECT_THROW(rapports->Modifier(numero, 2.0, 0, Flux("x")), EResultat);
}

TEST_F(FichiersExternes, LesParametresDUnUtilisateurConnecteRestent) {
    // Stands for the list of connected users: user 1 alone is connected.
    struct TConnectes : Implemente<TObjetInterfacable, IUtilisateursConnectes> {
        bool EstConnecte(Cardinal ANumero) const override { return ANumero == 1; }
        void BaseDechargee(Integer) override {}
    };
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(IUtilisateursConnectes::Id, Creer<TConnectes>());
    Copie.NetBase->SetNomFichier(u"\\base\\planning.base", true);
    auto chemin = [&](Cardinal ANumero) { return Copie.NetBase->GetNomFichierImpressionUtilisateur(0, ANumero); };
    RemplacerFichier(chemin(1), {});
    RemplacerFichier(chemin(2), {});

    Ref<IServiceFichierParametreUtilisateur> service = GetService<IServiceFichierParametreUtilisateur>(Liste);
    // User 1 is connected and keeps the file, user 2 loses it, and user 3 never had one. None of
    // the three is an error: the two flags tell them apart.
    for (Cardinal numero : {1, 2, 3}) {
        Boolean connecte = false, inexistant = false;
        EXPECT_FALSE(service->SupprimerFichierParametreImpression(numero, connecte, inexistant));
        EXPECT_EQ(connecte, numero == 1);
        EXPECT_EQ(inexistant, numero == 3);
        EXPECT_EQ(FichierExiste(chemin(numero)), numero == 1);
    }
    // The dictionary is a singleton and outlives the test, so a later test would still find this
    // extension.
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IUtilisateursConnectes::Id);
}

}  // namespace
