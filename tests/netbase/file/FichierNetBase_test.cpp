/*
 * Checks reading, writing, opening and copying of base files on a real disk. FichierDeDeuxTitres
 * gives the reference bytes, and most refusals are produced by altering them or by building a
 * small file from Debut and Donnee blocks. Opening goes through share modes that keep a second
 * user out, and a failed save or a failed change of file must leave the former file and name in
 * force.
 */
#include <sys/stat.h>

#include "DisquePlein.h"
#include "netbase/NetBaseDEssai.h"

using namespace petite;
using FichierNetBase = Essai;

TEST_F(FichierNetBase, UneBaseLueSeReecritOctetPourOctet) {
    TNetBase& base = Recevoir(FichierDeDeuxTitres());
    EXPECT_EQ(ListeTitres(), "3=M. 7=Mme ");
    EXPECT_EQ(Temps().PlacesParJour, 24);
    EXPECT_EQ(EnUtf8(base.GetIdentite()), Identite);
    EXPECT_EQ(Journal->Texte, "");
    // Writing must give back the same bytes, so reading may neither lose nor normalise anything in
    // this file.
    EXPECT_EQ(Ecrire(), FichierDeDeuxTitres());
}

TEST_F(FichierNetBase, UnFichierMalFormeEstRefuseAvecSaRaison) {
    // The announced number includes the parameters: with the single table CIVILITE, 2 is right,
    // while 3 and 1 must be refused.
    auto avec = [](const Octets& ATitres, Integer ANombre = 2) {
        return OctetsStockes(Debut(ANombre), Donnee("CIVILITE", ATitres));
    };
    auto change = [](std::size_t APlace, Byte AValeur) {
        Octets fichier = FichierDeDeuxTitres();
        fichier[APlace] = AValeur;
        return fichier;
    };
    const std::pair<Octets, const char*> cas[] = {
        {{}, "Format de fichier inconnu"},
        {change(1, 9), "Format de fichier inconnu"},
        {change(324, 'p'), "LireEnteteFichier \\Bases\\Lycee.syv : Erreur chargement"},
        {change(329, 12), "LireEnteteFichier"},
        {change(332, 0x7F), "Erreur de lecture du flux"},
        {change(337, 'X'), "Nom de paramètres de base incorrect"},
        {avec(OctetsStockes(0, 0), 3), "Nombre de tables lues"},
        {avec(OctetsStockes(0, 0), 1), "Nombre de tables lues"},
        {avec(OctetsStockes(0, 0, 0)), "Différence de taille écrite et lue de la netdonnee CIVILITE"},
        {avec(OctetsStockes(0, -1)), "CIVILITE : Erreur lecture entête"},
        {avec(OctetsStockes(0, 1'000'000)), "CIVILITE : Erreur lecture entête"},
        {avec(OctetsStockes(0, 1, Canari + 1, 1, "M.")), "CIVILITE - Canary article non vérifié"},
        {OctetsStockes(Debut(1), Bloc(OctetsStockes("CMD"), OctetsStockes("TERREUR", 0, ""))), "LireCommande"},
    };
    for (const auto& [fichier, raison] : cas) {
        EXPECT_CONTIENT(Echec([&, &f = fichier] { Recevoir(f); }), raison);
        // After a failed read the slot must be free again, with no half-loaded base left in it.
        EXPECT_FALSE(Liste.NetBaseAssignee(0));
    }
}

TEST_F(FichierNetBase, AucunFichierCoupeNEstCharge) {
    const Octets entier = FichierDeDeuxTitres();
    // Tries every length from zero up to one byte short of the whole; the full file is left out
    // because it is valid.
    for (auto fin = entier.begin(); fin != entier.end(); ++fin)
        EXPECT_THROW(Recevoir(Octets(entier.begin(), fin)), EExceptionAbandonLecture) << fin - entier.begin();
}

TEST_F(FichierNetBase, LesAnciensFormatsSeLisentEtSEcriventDansLeNouveau) {
    // Version 7: another signature, a short header, texts in ANSI, no canary.
    OctetsStockes ancien(
        Word(3342), Byte(1), Byte(0), CourteAnsi("SYLVARO", 255), std::array<Cardinal, 4>{7, 0, 256 + 2, 0}, 1,
        Bloc(OctetsStockes("PARAM"), OctetsStockes("tps", 12)), Donnee("CIVILITE", OctetsStockes(1, 1, 1, "Abb\xE9")));
    TNetBase& base = Ouvrir(ancien);
    EXPECT_EQ(ListeTitres(), "1=Abbé ");
    EXPECT_EQ(base.GetVersionOrigine(), (TypeVersion{{7, 0, 2, 0}}));
    // Once loaded, the base already has the application's version and only the origin remembers 7.
    // Writing and reading it again makes the origin current too.
    EXPECT_EQ(base.GetVersion(), base.GetVersionApplication());

    Recevoir(ancien);
    Recevoir(Ecrire());
    EXPECT_EQ(ListeTitres(), "1=Abbé ");
    EXPECT_EQ(Base().GetVersionOrigine(), Base().GetVersionApplication());

    // A command block after an old-format file is refused, although the same file loads without
    // it.
    ancien.Ajouter(Bloc(OctetsStockes("CMD"), {}));
    EXPECT_CONTIENT(Echec([&] { Ouvrir(ancien); }), "pas correctement compactée");
}

TEST_F(FichierNetBase, LeFormatSeReconnaitAuxPremiersOctets) {
    auto identifier = [](const Octets& AOctets) {
        TFluxMemoire flux(AOctets);
        TypeIdentificationFichier fichier = TListeNetFormatterClassSy().VersionFlux(flux, u".syv");
        return fichier.Code == CI_VersionLue ? EnUtf8(fichier.Version.EnChaine(u".")) : "inconnu";
    };
    // Eight zero words stand between the third number and the fourth, so the version isn't
    // contiguous in the header.
    auto multi = [](Word A, Word B, Word C, Word D) { return OctetsStockes(A, B, C, std::array<Word, 8>{}, D); };
    EXPECT_EQ(identifier(multi(7, 1, 99, 99)), "7.1.99.99");
    // When the third number is 0 the fourth is ignored, so 5 becomes 0; with 1 as third number it
    // is kept.
    EXPECT_EQ(identifier(multi(3, 1, 0, 5)), "3.1.0.0");
    EXPECT_EQ(identifier(multi(3, 1, 1, 5)), "3.1.1.5");
    for (const Octets& autre :
         std::initializer_list<Octets>{multi(8, 1, 0, 0), multi(7, 2, 0, 0), multi(7, 1, 0, 100), {}, {0x48, 8}})
        EXPECT_EQ(identifier(autre), "inconnu");

    TNetBase& base = Liste.Instancier(0);
    EXPECT_EQ(Echec([&] { base.OuvrirBase(u"\\Absente.syv"); }), "Le fichier n'existe pas !");
    EXPECT_EQ(Echec([&] { Ouvrir(Debut(1, {10, 0, 6, 0})); }), "Lecture de base ultérieure impossible");
    EXPECT_EQ(Echec([&] { Ouvrir({1, 2, 3}); }), "Fichier invalide");
}

TEST_F(FichierNetBase, LesModesDOuvertureSExcluent) {
    RemplacerFichier(u"\\a.syv", OctetsDe("contenu"));
    // By the mode of the first opener, then of the second: whether that one gets the file.
    const char* permis[] = {"11001", "11101", "01000", "00000", "11001"};
    for (Byte premier = 0; premier < 5; ++premier) {
        TFichierReseau tenu(u"\\a.syv", TypeModeOuvertureFichier(premier));
        std::string obtenus;
        for (Byte second = 0; second < 5; ++second)
            obtenus += Echec([&] { TFichierReseau(u"\\a.syv", TypeModeOuvertureFichier(second)); }) == "no failure"
                           ? '1'
                           : '0';
        EXPECT_EQ(obtenus, permis[premier]);
    }
    TFichierReseau tenu(u"\\a.syv", GOF_LectureEcritureExclusive);
    // Recreer would empty the file, so the refusal must come before anything is erased; the
    // content is read back to prove it.
    EXPECT_THROW(TFichierReseau(u"\\a.syv", GOF_LectureEcriture, {.Recreer = true}), EFOpenError);
    EXPECT_EQ(TexteDe(tenu.Contenu()), "contenu");
    EXPECT_EQ(Echec([&] { Liste.Instancier(0).OuvrirBase(u"\\a.syv"); }),
              "Le fichier est utilisé par un autre processus");
}

TEST_F(FichierNetBase, UnEnregistrementQuiEchoueLaisseLAncienFichier) {
    TNetBase& base = Ouvrir(FichierDeDeuxTitres());
    AjouterTitre(u"Dr");
    {
        // The limit on the disk applies only inside this block, so the same save can succeed
        // afterwards.
        DisquePlein plein(100);
        EXPECT_THROW(base.EcrireFlux(nullptr), EExceptionEcritureFichier);
    }
    EXPECT_EQ(LireFichier(base.GetNomFichier()), FichierDeDeuxTitres());

    EXPECT_FALSE(base.EcrireFlux(nullptr));
    EXPECT_EQ(LireFichier(base.GetNomFichier()), Ecrire());
    // After the save the base must hold the new file open, or another program could write to it.
    EXPECT_THROW(TFichierReseau(base.GetNomFichier(), GOF_LectureEcriture), EFichierOccupe);
    struct stat infos = {};
    stat(CheminNatif(base.GetNomFichier()).c_str(), &infos);
    EXPECT_EQ(infos.st_mode & 0777, 0600u);
}

TEST_F(FichierNetBase, UneNouvelleBaseEstEcritePuisRelue) {
    TNetBase& base = Liste.Instancier(0);
    EXPECT_FALSE(base.CreerNouvelleBase(u"\\Bases\\Nouvelle"));
    EXPECT_TRUE(base.EstChargee());
    // Copied now because slot 0 is instantiated anew on the next line.
    const Chaine identite = base.GetIdentite();
    Liste.Instancier(0).OuvrirBase(u"\\Bases\\Nouvelle.syv");
    EXPECT_TRUE(LireGuid(identite));
    EXPECT_EQ(Base().GetIdentite(), identite);
}

TEST_F(FichierNetBase, LesAnnexesSuiventUneCopie) {
    TNetBase& base = Ouvrir(FichierDeDeuxTitres());
    // Lycee.txt has an extension that isn't asked for and Lycee2.cfg another base name, so neither
    // may follow. Copie.bak is a leftover in the target folder that the copy must clear away.
    for (const Char* annexe : {u"\\Bases\\Lycee.CFG", u"\\Bases\\Lycee.txt", u"\\Bases\\Lycee2.cfg",
                               u"\\Bases\\Lycee\\UTILISATEURS\\00_00000001.util", u"\\Copies\\Copie.bak"})
        RemplacerFichier(annexe, OctetsDe("annexe"));
    const TypeChoixAnnexes annexes{.Extensions = ExtensionsFichiersAnnexes(), .AvecParametresUtilisateurs = true};
    auto contenu = [](const Char* ADossier) {
        std::string noms;
        for (const EntreeDossier& entree : ListerDossier(ADossier))
            noms += EnUtf8(entree.Nom) + " ";
        return noms;
    };

    // The path differs from the open file only by case, and must still be recognised as the same
    // file.
    EXPECT_CONTIENT(Textes(base.EnregistrerUneCopieSous(u"\\BASES\\lycee.syv", true)), "même fichier");
    EXPECT_EQ(Textes(base.EnregistrerUneCopieSous(u"\\Copies\\Copie.syv", true, annexes)), "");
    EXPECT_EQ(contenu(u"\\Copies"), "Copie Copie.CFG Copie.syv ");
    EXPECT_TRUE(FichierExiste(u"\\Copies\\Copie\\UTILISATEURS\\00_00000001.util"));
    EXPECT_EQ(LireFichier(u"\\Copies\\Copie.syv"), FichierDeDeuxTitres());
    // A copy leaves the base attached to its own tables and file, unlike EnregistrerSous.
    EXPECT_EQ(Titres().GetPersistance(), &NetTitres());

    // The namesakes of this one are the base itself and its annexes.
    EXPECT_EQ(Textes(base.EnregistrerUneCopieSous(u"\\Bases\\Lycee.bak", true, annexes)), "");
    EXPECT_EQ(contenu(u"\\Bases"), "Lycee Lycee.bak Lycee.CFG Lycee.syv Lycee.txt Lycee2.cfg ");

    // A folder occupying the annex's target name makes its copy fail; the failure comes back in
    // the result instead of being thrown.
    CreerDossier(u"\\Copies\\Bloquee.CFG");
    EXPECT_CONTIENT(Textes(base.EnregistrerUneCopieSous(u"\\Copies\\Bloquee.syv", false, annexes)),
                    "Erreur de copie du fichier");
}

TEST_F(FichierNetBase, EnregistrerSousChangeDeFichier) {
    TNetBase& base = Ouvrir(FichierDeDeuxTitres());
    // With no imposed choice nobody answers the question of the file name, which counts as the
    // user giving up.
    EXPECT_THROW(base.EnregistrerSous({}, nullptr), EExceptionAbandonUtilisateur);

    RemplacerFichier(u"\\Prise.syv", {});
    TFichierReseau prise(u"\\Prise.syv", GOF_LectureEcriture);
    auto cible = TInfosFichierEnregistrerSous::InitChoixImpose(u"\\Prise.syv", true);
    EXPECT_THROW(base.EnregistrerSous({}, &cible), EExceptionEcritureFichier);
    // The name may change only once the new file is written, so a target already in use leaves the
    // base on Lycee.syv.
    EXPECT_EQ(base.GetNomFichier(), u"\\Bases\\Lycee.syv");

    AjouterTitre(u"Dr");
    cible.FNomFichierControle = u"\\Autre";
    EXPECT_FALSE(base.EnregistrerSous({}, &cible));
    EXPECT_EQ(base.GetNomFichier(), u"\\Autre.syv");
    EXPECT_EQ(LireFichier(u"\\Autre.syv"), Ecrire());
    // The exclusive open succeeds only if the base has let go of its former file, which must still
    // lack Dr.
    EXPECT_EQ(TFichierReseau(u"\\Bases\\Lycee.syv", GOF_LectureEcritureExclusive).Contenu(), FichierDeDeuxTitres());
}
