#include "foundation/objects/Description.h"

#include <gtest/gtest.h>

ENUMERATION(TypeEpreuve, EP_Ecrit, EP_Oral, EP_Sport)

struct TypeNote {
    double Valeur = 0;
    bool Absent = false;
};
DECRIRE(TypeNote, Valeur, Absent)

struct TypeEtudiant {
    Cardinal Ident = 0;
    Chaine Nom;
    Tableau<TypeEpreuve, TypeNote> Notes;
    Ensemble<TypeEpreuve> Dispenses;
    TableauCardinal Groupes;
};
DECRIRE(TypeEtudiant, Ident, Nom, Notes, Dispenses, Groupes)

namespace {

// The fields that a compiler-checked name accepts are those that the run-time search finds.
constexpr NomChamp<TypeEtudiant> Verifies[] = {"Nom", "!Ident", "Notes[*].Valeur", "notes[ep_oral].absent"};

// A reference is read and written as four bytes: no other field may be declared one.
template <const char* ANom>
concept PeutEtreReference = requires { typename std::bool_constant<(NomChampCardinal<TypeEtudiant>(ANom), true)>; };
constexpr char UnCardinal[] = "Ident", UnTexte[] = "Nom", UnBooleen[] = "Notes[*].Absent";
static_assert(PeutEtreReference<UnCardinal> && !PeutEtreReference<UnTexte> && !PeutEtreReference<UnBooleen>);

TEST(Description, UnChampSeTrouveParSonChemin) {
    struct {
        const char* Nom;
        const DescriptionType* Type;
        std::size_t Decalage;
    } cas[] = {
        {"ident", TypeDe<Cardinal>(), 0},
        {"Nom", TypeDe<Chaine>(), offsetof(TypeEtudiant, Nom)},
        {"Notes[EP_Oral].Absent", TypeDe<bool>(),
         offsetof(TypeEtudiant, Notes) + sizeof(TypeNote) + offsetof(TypeNote, Absent)},
        {"Notes[EP_Chant]", nullptr, 0},
        {"Notes[*].Nom", nullptr, 0},
        {"Notes.Valeur", nullptr, 0},
        {"Nom.Ident", nullptr, 0},
        {"Groupes[0]", nullptr, 0},
        {"", nullptr, 0},
    };
    for (auto& c : cas) {
        ChampTrouve trouve = ChercherChamp(Decrit<TypeEtudiant>::Type, c.Nom);
        EXPECT_EQ(trouve.Type, c.Type) << c.Nom;
        EXPECT_EQ(trouve.Decalage, c.Decalage) << c.Nom;
    }
    EXPECT_STREQ(Verifies[0].Nom, "Nom");
}

TEST(Description, UneEnumerationConnaitSesNoms) {
    const DescriptionType& type = *TypeDe<TypeEpreuve>();
    EXPECT_EQ(type.Max, 2);
    EXPECT_EQ(NomValeur(type, EP_Sport), "EP_Sport");
    EXPECT_EQ(NomValeur(type, 3), "");
    EXPECT_EQ(ValeurDeNom(type, "ep_ORAL"), EP_Oral);
    EXPECT_EQ(ValeurDeNom(type, "EP_"), -1);
}

TEST(Description, UneListeSeRemplitSansConnaitreSonType) {
    TypeEtudiant etudiant;
    const OperationsListe& liste = *Decrit<TypeEtudiant>::Champs[4].Type->Liste;
    auto* groupes = static_cast<Cardinal*>(liste.Redimensionner(&etudiant.Groupes, 2));
    groupes[1] = 7;
    EXPECT_EQ(etudiant.Groupes, (TableauCardinal{0, 7}));
    EXPECT_EQ(liste.Nombre(&etudiant.Groupes), 2u);
}

}  // namespace
