#include "foundation/settings/ObjRegistre.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "foundation/settings/PositionFiche.h"
#include "platform/text/Texte.h"

namespace {

TEST(TRegistre, UneLectureQuiEchoueRepondLaValeurDonneeEtDitPourquoi) {
    DossierDEssai dossier;
    TRegistre registre(u"Logiciel");
    EXPECT_EQ(registre.LireMachineClef(u"V", Chaine(u"défaut")), u"défaut");
    EXPECT_EQ(registre.ErrorMessage(), u"Échec à l'ouverture de la clé de registre \"Logiciel\". Erreur #2");

    registre.EcrireMachineClef(u"V", 3);
    EXPECT_FALSE(registre.WasError());
    EXPECT_EQ(registre.LireMachineClef(u"V", 0), 3);
    EXPECT_EQ(registre.LireMachineClef(u"V", Chaine()), u"3");
    EXPECT_EQ(registre.LireMachineClef(u"V", TableauChaine{u"x"}), TableauChaine{u"x"});
    EXPECT_TRUE(registre.WasError());
    registre.LireMachineClef(u"W", 0);
    EXPECT_EQ(registre.ErrorMessage(), u"Key \"W\" not found in path \"Logiciel\"");
    registre.LireMachineClef(u"W", Chaine());
    EXPECT_EQ(registre.ErrorMessage(), u"Impossible de lire la valeur chaîne de la clé \"Logiciel\\W\". Erreur #2");
    registre.DetruireMachineClef(u"S");
    EXPECT_EQ(registre.ErrorMessage(), u"RegDeleteKey failed for path \"Logiciel\" key \"S\"");

    RemplacerFichier(u"\\AppData", {});  // a file where the folder should be
    registre.EcrireUserClef(u"V", 1);
    EXPECT_EQ(registre.ErrorMessage(), u"Échec de création de la clé de registre \"Logiciel\". Erreur #20");
}

TEST(TRegistre, LaDerniereRacineLueLEmporte) {
    DossierDEssai dossier;
    TRegistre registre(u"Logiciel");
    registre.EcrireClefs(u"Deux", 1);
    registre.EcrireUserClef(u"Deux", 2);
    registre.EcrireMachineClef(u"Machine", 3);
    EXPECT_EQ(registre.LireClefs(u"Deux", 0, OLC_MachineUser), 2);
    EXPECT_EQ(registre.LireClefs(u"Deux", 0, OLC_UserMachine), 1);
    EXPECT_EQ(registre.LireClefs(u"Machine", 0, OLC_MachineUser), 3);
    EXPECT_EQ(registre.LireClefs(u"Aucune", 4, OLC_UserMachine), 4);
}

class ObjRegistre : public testing::Test {
protected:
    ObjRegistre() { InitialiserRegistre({{10, 0, 5}, u"SYLVARO"}, 10); }

    DossierDEssai FDossier;
};

TEST_F(ObjRegistre, LesValeursDeSession) {
    EXPECT_EQ(CleRegistreProduit(), u"Software\\Orvane\\SYLVARO\\10.0\\");
    EXPECT_EQ(LireValeurSession(u"NombreBasesMemorisees"), u"5");
    TRegistre(u"Software\\Orvane\\SYLVARO\\10.0\\Session").EcrireUserClef(u"V", Chaine(u"utilisateur"));
    EXPECT_EQ(LireValeurSession(u"V"), u"utilisateur");
    EcrireValeurSession(u"V", u"machine");
    EXPECT_EQ(LireValeurSession(u"V"), u"machine");
}

TEST_F(ObjRegistre, UneBaseRouvertePasseEnTete) {
    auto bases = [] {
        Chaine texte;
        for (Integer i = 1; i <= 21; ++i)
            texte += LireBaseMemorisee(i);
        return texte;
    };
    for (VueChaine base : {u"d", u"c", u"b", u"a"})
        MemoriserBase(base);
    EXPECT_EQ(bases(), u"abcd");
    MemoriserBase(u"C");
    EXPECT_EQ(bases(), u"Cabd");
    for (Integer i = 1; i <= 20; ++i)
        EcrireValeurSession(Formater(u"Base %d", i), Chaine(1, Char(u'a' + i)));
    MemoriserBase(u"a");
    EXPECT_EQ(bases(), u"abcdefghijklmnopqrst");
}

TEST_F(ObjRegistre, LaDerniereBaseOuUnMasque) {
    EXPECT_EQ(NomFichierDerniereBase(u"syv", u"", false), u"\\*.syv");
    MemoriserBase(u"\\Bases\\a.syv");
    EXPECT_EQ(NomFichierDerniereBase(u"syv", u"", false), u"*.syv");
    EXPECT_EQ(NomFichierDerniereBase(u"syv", u"", true), u"");
    CreerDossier(u"\\Bases");
    EXPECT_EQ(NomFichierDerniereBase(u".SYV", u"", true), u"\\Bases\\a.syv");
    EXPECT_EQ(NomFichierDerniereBase(u"xml", u"", false), u"\\Bases\\*.xml");
}

TEST(FichiersUtilisateurs, SontRangesACoteDeLaBase) {
    EXPECT_EQ(NomFichierPreferencesUtilisateur(u"C:\\X.y\\Base.syv", 3, 255),
              u"C:\\X.y\\Base\\UTILISATEURS\\03_000000FF.util");
    EXPECT_EQ(MasqueFichiersUtilisateurs(u"C:\\X.y\\Base"), u"C:\\X.y\\Base\\UTILISATEURS\\*.*");
}

// A window of 100 by 50 on two screens side by side, the second one on the left.
struct Fiche : IFichePlacee {
    TypePlacementFiche Placement{false, {10, 20, 110, 70}};
    std::optional<TypeRectangle> Principale;

    Chaine GetNomClasse() const override { return u"TFiche"; }
    TypePlacementFiche GetPlacement() const override { return Placement; }
    bool SetPlacement(const TypePlacementFiche& APlacement) override { return Placement = APlacement, true; }
    TypeRectangle GetEcran() const override { return {0, 0, 1000, 500}; }
    TypeRectangle GetBureau() const override { return {-1000, 0, 1000, 500}; }
    std::optional<TypeRectangle> GetFichePrincipale() const override { return Principale; }
    std::optional<TypeRectangle> GetFicheProprietaire() const override { return std::nullopt; }
};

TEST_F(ObjRegistre, UneFicheRetrouveSaPlace) {
    Fiche fiche;
    const VueChaine sousCles[] = {u"Print", u"poPortrait"};
    SauverPositionFiche(fiche, sousCles, u"1");
    EXPECT_EQ(
        TRegistre(u"Software\\Orvane\\SYLVARO\\10.0\\Windows\\Print\\poPortrait").LireUserClef(u"TFiche1", Chaine()),
        u"0;20;10;70;110");
    TypeRectangle place = std::exchange(fiche.Placement.Rectangle, {0, 0, 5, 5});
    EXPECT_TRUE(RestaurerPositionFiche(fiche, TypePositionFiche::ParDefaut, sousCles, u"1"));
    EXPECT_EQ(fiche.Placement.Rectangle, place);
}

TEST_F(ObjRegistre, UneFicheSansPlaceVisibleSuitLaRegle) {
    Fiche fiche;
    TRegistre registre(CleRegistreProduit() + u"Windows");
    for (VueChaine invisible : {u"0;20;950;70;1050", u"0;0;0;0;0", u"0;1;2;3", u"0;a;0;50;100", u"0;0;0;50;100;"}) {
        registre.EcrireUserClef(u"TFiche", Chaine(invisible));
        EXPECT_FALSE(RestaurerPositionFiche(fiche, TypePositionFiche::Conception)) << EnUtf8(invisible);
    }
    struct {
        TypePositionFiche Position;
        bool AvecPrincipale;
        Integer Gauche, Haut;
    } cas[] = {{TypePositionFiche::Conception, false, 10, 20},
               {TypePositionFiche::CentreEcran, true, 450, 225},
               {TypePositionFiche::CentreBureau, false, 950, 225},
               {TypePositionFiche::CentreFicheProprietaire, false, 450, 225},
               {TypePositionFiche::CentreFicheProprietaire, true, -950, 0},
               {TypePositionFiche::ParDefaut, true, 0, 0}};
    for (auto& c : cas) {
        fiche = Fiche();
        if (c.AvecPrincipale)
            fiche.Principale = {-920, 0, -880, 20};
        RestaurerPositionFiche(fiche, c.Position);
        EXPECT_EQ(fiche.Placement.Rectangle, (TypeRectangle{c.Gauche, c.Haut, c.Gauche + 100, c.Haut + 50}));
    }

    registre.EcrireUserClef(u"TFiche", Chaine(u"1;20;950;70;1050"));
    EXPECT_TRUE(RestaurerPositionFiche(fiche, TypePositionFiche::Conception));
    EXPECT_TRUE(fiche.Placement.Agrandie);
}

}  // namespace
