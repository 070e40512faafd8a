/*
 * Stores and exports the subjects, and adapts their hour limits when the timetable grid changes.
 * The current and the older form share the fields of Milieu and differ in their strings and in the
 * way the owner is stored. The grid conversion works on articles already read and keeps both
 * limits within the target grid.
 */
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_Matiere.h"

struct TNetMatiere : NetTable<TypeMatiere> {
    // clang-format off
    Champs Milieu{"CouleurMatiere", "CoeffCCCA", "MaxHeuresJour", "MaxHeuresHebdo", "EstPublie", "NonImprimable"};

    // The fields are read in this order, so a change to Milieu changes both forms and both of
    // their sizes.
    Forme Courante{*this, 42, {"Ident", "CodeMatiere", "Identifiant", "Libelle", "NomComplet", Milieu,
        IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire)}};
    // The owner was stored as a login, which AncienLogin turns into the field that now holds an
    // ident.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 253, {"Ident", Ansi("CodeMatiere", 16), Ansi("Identifiant", 80),
        Ansi("Libelle", 30), Ansi("NomComplet", 65), Milieu, AncienLogin("Proprietaire")}};

    Sql Export{*this, "SYV_MATIERE",
        {{"IDENT", "Ident", NonNul}, {"CODEMATIERE", "CodeMatiere", 16}, {"IDENTIFIANT", "Identifiant", 80},
         {"LIBELLE", "Libelle", 255}, {"NOMCOMPLET", "NomComplet", 255},
         {"COULEURMATIERE", "CouleurMatiere", EnCouleur}, {"COEFFCCCA", "CoeffCCCA"},
         {"MAXHEURESJOUR", "MaxHeuresJour"}, {"MAXHEURESHEBDO", "MaxHeuresHebdo"}, {"ESTPUBLIE", "EstPublie"},
         {"NONIMPRIMABLE", "NonImprimable"},
         {"IDENTPROPRIETAIRE", "Proprietaire", EnCardinal, CleEtrangere("FK_MATIEREPROPRIO")}},
        {ClePrimaire("PK_SYV_MATIERE"), IndexUnique("IX_SYV_MATIERE", {"LIBELLE", "CODEMATIERE"})}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeMatiere& AMatiere, const TConversionGrille& AGrille) override {
        // Limits read from the older form are left as they are.
        if (!Lit(Courante))
            return;
        // The limit counts places of the grid, despite its name. If EnPlaces gives 30 and a day of
        // the target has 24 places, 24 is kept.
        AMatiere.MaxHeuresJour = std::min(AGrille.EnPlaces(AMatiere.MaxHeuresJour), AGrille.Cible.PlacesParJour);
        // The same cap, but against the places of the whole target grid.
        AMatiere.MaxHeuresHebdo = std::min(AGrille.EnPlaces(AMatiere.MaxHeuresHebdo), AGrille.Cible.NbPlacesGrille());
    }
};
CLASSE_NET_TABLE(TNetMatiere, TXiMatiere, "MATIERE")
