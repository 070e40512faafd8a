/*
 * Reads, writes and exports cancelled course sessions. A session is described once in Seance and
 * shared by two layouts, the newer of which also names the course. When the time grid changes,
 * ConvertirGrilleHoraire recomputes the duration and the place of a session.
 */
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"

struct TXiCopieUtilisateur;
struct TXiRessource;

struct TNetAnnulationCours : NetTable<TypeAnnulationCours> {
    // clang-format off
    Champs Seance{"DomaineAnnulation", "Place", "Duree",
        IdentDe("NumeroMatiere", Table<TXiMatiere>, Obligatoire),
        IdentDe("NumeroTypologie", Table<TXiTypologieCours>, Obligatoire),
        IdentDe("NumeroSite", Table<TXiSite>, Facultatif),
        IdentDe("NumeroPonderation", Table<TXiPonderation>, Facultatif),
        IdentDe("NumeroMotifAnnulation", Table<TXiMotifAnnulation>, Facultatif),
        "DateAnnulation", "GenreModifiant"};
    // Of an unknown kind it is nobody.
    Champs Modifiant{Vaut("Modifiant", 0),
        IdentSelon("Modifiant", "GenreModifiant", {Table<TXiCopieUtilisateur>, Table<TXiRessource>}, Facultatif)};

    Forme Courante{*this, 57, {"Ident", IdentDe("NumeroCours", Table<TXiCours>, Facultatif), Seance, Modifiant}};
    // These older cancellations don't hold their course, so NumeroCours is set to 0, and there is
    // a gap of 3 before Modifiant.
    Forme Avant10_0_1{*this, Avant(10, 0, 1), 56, {"Ident", Vaut("NumeroCours", 0), Seance, Trou(3), Modifiant}};

    Sql Export{*this, "SYV_ANNULCOURSRESS",
        {{"IDENT", "Ident", NonNul}, {"DOMAINEANNULATION", "DomaineAnnulation"}, {"PLACE", "Place"}, {"DUREE", "Duree"},
         {"IDENTMATIERE", "NumeroMatiere", NonNul, CleEtrangere("FK_ANNULATIONMATIERE")},
         {"IDENTTYPOLOGIE", "NumeroTypologie", CleEtrangere("FK_ANNULATIONTYPOLOGIE")},
         {"IDENTSITE", "NumeroSite", CleEtrangere("FK_ANNULATIONSITE")},
         {"IDENTPONDERATION", "NumeroPonderation", CleEtrangere("FK_ANNULATIONPONDERATION")},
         {"IDENTMOTIF", "NumeroMotifAnnulation", CleEtrangere("FK_ANNULATIONMOTIF")},
         {"DATEANNULATION", "DateAnnulation"}, {"GENREMODIFIANT", "GenreModifiant", 50}, {"IDENTMODIFIANT", "Modifiant"}},
        {ClePrimaire("PK_SYV_ANNULCOURSRESS")}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeAnnulationCours& AAnnulation, const TConversionGrille& AGrille) override {
        // Records of the older layout keep the place and duration they were read with.
        if (!Lit(Courante))
            return;
        // The duration comes first, because ConvertirPlace is given the converted one.
        AAnnulation.Duree = AGrille.EnDuree(AAnnulation.Duree);
        // A place that can't be converted becomes the target's number of places, one past the last
        // index, which stands for no place.
        if (!AGrille.ConvertirPlace(AAnnulation.Place, AAnnulation.Duree, AAnnulation.Place))
            AAnnulation.Place = AGrille.Cible.NbPlacesGrille();
    }
};
CLASSE_NET_TABLE(TNetAnnulationCours, TXiAnnulationCours, "ANNULATIONCOURS", 10, 0, 0, 0)
