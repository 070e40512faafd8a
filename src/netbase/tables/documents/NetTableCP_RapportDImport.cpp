/*
 * Stores the import reports, each tied to the external file that it concerns; there is no SQL
 * export.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableCP_RapportDImport.h"

struct TNetRapportDImport : NetTable<TypeRapportDImport> {
    // clang-format off
    Forme Courante{*this, 25, {"Ident", "Libelle", "Date", "Createur",
        IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "ProduitsUtilisateurs"}};
    // clang-format on

    TypeVersion VersionMinimale(const ClasseNetTable&, TypeProduitOrvane AProduit) const override {
        // The minimum version depends on the product that asks, as each one numbers its versions
        // separately.
        return VersionDuProduit(AProduit, {{PQ_MAELTRA, 20}, {PQ_TARVEL, 20}, {PQ_VINDALOR, 20}, {PQ_SYLVARO, 10}});
    }
};
CLASSE_NET_TABLE(TNetRapportDImport, TXiRapportDImport, "RAPPORTDIMPORT")
