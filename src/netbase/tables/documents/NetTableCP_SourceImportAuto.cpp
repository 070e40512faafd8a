#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableCP_SourceImportAuto.h"

// LignesOK and CauseErreur stay in each copy of the base.
struct TNetSourceImportAuto : NetTable<TypeSourceImportAuto> {
    // clang-format off
    Forme Courante{*this, 34, {"Ident", "TypeDonnees", "SansErreur", "DateDImport", "CheminFichier", "NomFichier",
        "DateModifFichier", "ProduitsUtilisateurs"}};
    // clang-format on

    TypeVersion VersionMinimale(const ClasseNetTable&, TypeProduitOrvane AProduit) const override {
        return VersionDuProduit(AProduit, {{PQ_MAELTRA, 21}, {PQ_TARVEL, 21}, {PQ_VINDALOR, 22}, {PQ_SYLVARO, 10}});
    }
};
CLASSE_NET_TABLE(TNetSourceImportAuto, TXiSourceImportAuto, "SOURCEIMPORTAUTO")
