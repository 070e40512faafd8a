/*
 * Checks the list columns from three sides: the defaults that helpers put into a table, the names
 * that each list recognises, and a user's saved columns read over the program's. A column is
 * identified by its list and its name, and the same name can have another rank and other
 * attributes in another list. The last test works on the global table, and so has to empty it.
 */
#include "serialisation/formatters/BinaryFormatter.h"
#include "users/preferences/columns/ColonnesParDefaut.h"
#include "users/preferences/columns/SupColon.h"
#include "users/preferences/columns/VocabulaireColonnes.h"

namespace {

void Initialiser(TXiInfosColonne& ATable, const TColonneHelper& AHelper, TypeAcces AAcces,
                 TypePaysDistribution APays = FRANCE) {
    // Creates the rows that the next three calls then adjust, so it has to come first.
    AHelper.CreerPointeursInfosColonneParDefaut(AAcces, ATable, false);
    AHelper.InitialiserColonnesSupprimables(ATable);
    AHelper.InitialiserColonnesNonVisiblesParDefaut(ATable);
    AHelper.InitialiserAutorisationsColonnes(AAcces, ATable, APays);
}

const TypeInfosColonne& Colonne(const TXiInfosColonne& ATable, TypeEnumereListe AListe, VueChaine ANom) {
    // A column that isn't found gives an empty record, which then fails the comparison instead of
    // stopping the test.
    return ATable.GetArticleOuVide(ATable.Chercher(AListe, ANom));
}

}  // namespace

TEST(Colonnes, ParDefautPourQuiConsulteEnItalie) {
    TXiInfosColonne table;
    for (const TColonneHelper* helper :
         {&TColonneCoursHelper, &TColonneCoursImpressionHelper, &TColonneCoursAbsenceHelper, &TColonneParentsHelper,
          &TColonneAbsenceEleveHelper})
        Initialiser(table, *helper, TypeAcces::Consultation, ITALIE);

    struct Cas {
        TypeEnumereListe Liste;
        VueChaine Nom;
        Integer Rang;
        TypeAttributsColonne Attributs;
    };
    // The same name may differ by list: ColParentsNom has rank 2 in both of its lists but is
    // removable only in the printed one. ColCoursPond keeps its rank while losing both permission
    // and visibility.
    const Cas tous[] = {
        {ListeAffichageCours, u"ColCoursJourHeure", 6, TypeAttributsColonne::Tout()},
        {ListeAffichageCours, u"ColCoursMatiere", 11, {ColAutorise, ColVisible}},
        {ListeAffichageCours, u"ColCoursPeriode", 17, {ColAutorise, ColVisible, ColSupprimable}},
        {ListeAffichageCours, u"ColCoursFamille", 16, {ColAutorise, ColSupprimable}},
        {ListeAffichageCours, u"ColCoursDureePlaceeSurPeriode", 33, {ColAutorise, ColSupprimable}},
        {ListeAffichageCours, u"ColCoursPond", 21, {ColSupprimable}},
        {ListeAffichageCours, u"ColCoursStatusExportVindalor", 27, {ColSupprimable}},
        {ListeImpressionCours, u"ColCoursEtat", 11, {ColSupprimable}},
        {ListeImpressionCours, u"ColCoursEff", 19, {ColAutorise, ColVisible, ColSupprimable}},
        {ListeAffichageCoursPourAbsences, u"ColCoursSalle", 17, {ColSupprimable}},
        {ListeAffichageParents, u"ColParentsNom", 2, {ColAutorise, ColVisible}},
        {ListeImpressionParents, u"ColParentsNom", 2, {ColAutorise, ColVisible, ColSupprimable}},
        {ListeAffichageAbsenceEleve, u"ColAbsenceEleveBidon", 0, {ColSupprimable}},
    };
    for (const Cas& cas : tous) {
        const TypeInfosColonne& colonne = Colonne(table, cas.Liste, cas.Nom);
        // Rank and attributes are compared as one pair, and the row's index is printed on failure;
        // cas has to stay a reference for that subtraction to work.
        EXPECT_EQ(std::pair(colonne.Rang, colonne.Attributs.EnBits()), std::pair(cas.Rang, cas.Attributs.EnBits()))
            << &cas - tous;
    }

    // A copy, so the labels filled in below don't reach the table.
    TypeInfosColonne adresse = Colonne(table, ListeAffichageParents, u"ColParentsAdresse");
    // A helper declines a column of a list that isn't its own, and leaves it to the one that knows
    // it.
    EXPECT_FALSE(TColonneCoursHelper.InitialiserLibellesColonnes(adresse));
    EXPECT_TRUE(TColonneParentsHelper.InitialiserLibellesColonnes(adresse));
    EXPECT_EQ(adresse.LibelleCourt, u"Adr.");
    EXPECT_EQ(adresse.Taille[Taille800X600], 205);
}

TEST(Colonnes, NOntPasToutesLeNomDeLeurValeur) {
    EXPECT_TRUE(NomColonneConnu(ListeAffichageProf, u"ColProfDemiJoursParSemaineMaxi"));
    EXPECT_FALSE(NomColonneConnu(ListeAffichageProf, u"ColProfDemiJoursParSemaineMaximum"));
    EXPECT_TRUE(NomColonneConnu(ListeImpressionParents, u"ColCoursBidon"));
    EXPECT_TRUE(NomColonneConnu(ListeAffichageArchiveSMS, u"ColArcSMSCout"));
    // Case counts here, while the reading of saved columns below accepts colcoursmanqtype.
    EXPECT_FALSE(NomColonneConnu(ListeAffichageCours, u"colcoursmatiere"));
    EXPECT_FALSE(NomColonneConnu(ListeAffichageCours, u""));
}

TEST(Colonnes, CellesDUnUtilisateurSeLisentParDessusCellesDuProgramme) {
    TXiInfosColonne& table = XiInfosColonne();
    Initialiser(table, TColonneCoursManquesHelper, TypeAcces::Modification);

    struct Ligne {
        TypeEnumereListe Liste;
        VueChaine Nom;
        Integer Rang, RangAttendu;  // -1 for one that is dropped
    };
    // A rank of 0 is replaced on reading, except for ColSalleBidon: with 1 and 3 taken,
    // ColSalleNom gets 4 and ColSalleEff 5, while ColGroupeNom gets 1, ahead of the 2. The first
    // two rows, whose columns aren't accepted, must not disturb the reading of the others.
    const Ligne lignes[] = {{ListeAffichageServiceProf, u"ColMatiereSP", 1, -1},
                            {ListeAffichageSalle, u"ColSalleInconnue", 1, -1},
                            {ListeAffichageCoursManques, u"ColCoursManqEtudiant", 0, 1},
                            {ListeAffichageCoursManques, u"colcoursmanqtype", 20, 20},
                            {ListeAffichageSalle, u"ColSalleBidon", 0, 0},
                            {ListeAffichageSalle, u"ColSalleNom", 0, 4},
                            {ListeAffichageSalle, u"ColSalleCode", 1, 1},
                            {ListeAffichageSalle, u"ColSalleSite", 3, 3},
                            {ListeAffichageSalle, u"ColSalleEff", 0, 5},
                            {ListeAffichageGroupe, u"ColGroupeCode", 2, 2},
                            {ListeAffichageGroupe, u"ColGroupeNom", 0, 1}};
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    // The count comes first and the fields follow in the order the reader expects, without names
    // or lengths per row.
    formatter->WriteCardinal(std::size(lignes));
    for (const Ligne& ligne : lignes) {
        formatter->WriteCardinal(Affichage);
        formatter->WriteCardinal(ligne.Liste);
        formatter->WriteString(ligne.Nom);
        // No attribute is set for any row, yet ColCoursManqEtudiant is expected visible afterwards
        // and ColCoursManqType isn't.
        formatter->WriteByte(0);
        formatter->WriteString(u"Court");
        formatter->WriteString(u"Long");
        // The rank comes first and the sizes end the row, so the last value, 17, is the one found
        // under TailleImp.
        for (Integer valeur : {ligne.Rang, 77, 10, 11, 12, 13, 14, 15, 16, 17})
            formatter->WriteInteger(valeur);
    }
    // The same formatter reads what it wrote, so the stream has to go back to its start.
    flux.DefinirPosition(0);
    ASSERT_TRUE(LireColonnes(*formatter));

    for (const Ligne& ligne : lignes)
        EXPECT_EQ(ChercherColonne(ligne.Liste, ligne.Nom) ? table.Courant.Contenu.Rang : -1, ligne.RangAttendu)
            << &ligne - lignes;
    const TypeInfosColonne& imposee = Colonne(table, ListeAffichageCoursManques, u"ColCoursManqEtudiant");
    EXPECT_TRUE(imposee.Attributs.Contient(ColVisible));
    EXPECT_EQ(imposee.Taille[TailleImp], 17);
    EXPECT_FALSE(Colonne(table, ListeAffichageCoursManques, u"ColCoursManqType").Attributs.Contient(ColVisible));
    // The table is shared by the whole program, so these rows would otherwise still be there for
    // later tests.
    table.Vider();
}
