/*
 * Stores and exports the list of external files, and keeps the files themselves in step with the
 * base. Once the table is linked it learns the name of the base's file. After a load the service
 * of files may undo pending changes, and after a save it drops what it kept for undoing them.
 */
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "netbase/engine/NetBase.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "transport/services/ProxyServiceInvocable.h"

struct TNetFichierExterne : NetTable<TypeFichierExterne> {
    // clang-format off
    Forme Courante{*this, 24, {"Ident", "Genre", "CheminRelatif", "Taille", "Checksum"}};
    // Both strings had a fixed length here: 256 bytes for the path and 66 for the checksum.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 338, {"Ident", "Genre", Ansi("CheminRelatif", 255), "Taille",
        Ansi("Checksum", 65)}};

    // A path is unique within its kind, so the same path may occur under two kinds.
    Sql Export{*this, "SYV_FICHIEREXTERNE",
        {{"IDENT", "Ident", NonNul}, {"GENRE", "Genre", NonNul}, {"CHEMINRELATIF", "CheminRelatif", 255, NonNul},
         {"TAILLE", "Taille", EnInteger32}, {"CHECKSUM", "Checksum", 65}},
        {ClePrimaire("PK_SYV_FICHIEREXTERNE"), IndexUnique("IX_SYV_FICHIEREXTERNE", {"GENRE", "CHEMINRELATIF"})}};
    // clang-format on

    void ApresLiaison() override {
        if (!NetBase().EstDansEtat(ENB_SansInstanciateur))
            Xi<TXiFichierExterne>().DefinirFichierBase(NetBase().GetNomFichier());
    }

    // The files follow the table: changes that it hasn't stored are undone, and those that it has can't be any more.
    void ApresDeserialisation() override {
        bool memeVersion = NetBase().GetVersionApplication().Couper(3) == NetBase().GetVersionOrigine().Couper(3);
        // Nothing is undone when the base comes from a stream or from another version. AvecService
        // comes last and guards the call that follows.
        if (!NetBase().EstDansEtat(ENB_LectureFlux) && memeVersion && AvecService())
            GetService<IServiceFichierExterne>(Base().Proxies())->RollBack();
    }
    void ApresSerialisation() override {
        if (!NetBase().EstDansEtat(ENB_SansInstanciateur) && AvecService())
            GetService<IServiceFichierExterne>(Base().Proxies())->SupprimerRollBackInformations();
    }
    // The proxies may be absent, or present without this service, so both are checked before
    // GetService is used.
    bool AvecService() const { return Base().Proxies() && Base().Proxies()->ProxyRecense(IServiceFichierExterne::Id); }
};
CLASSE_NET_TABLE(TNetFichierExterne, TXiFichierExterne, "FICHIEREXTERNE", 7, 0, 0, 0)
