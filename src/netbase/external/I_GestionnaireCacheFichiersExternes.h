#pragma once
// The two sides of the download of external files. Each is asked of a network base:
//
//     Ref<TNetBase>(GetNetBaseCourante()).Comme<IGestionnaireCacheFichiersExternes>()
#include "objects/tables/documents/Type_GestionFichiersExternes.h"

struct IGestionnaireCacheFichiersExternes : virtual IInterface {
    static constexpr TGUID Id = "F621DE06-3C13-4CC2-B046-EB62A825036A"_guid;

    virtual void TraiterReponseTelechargement(Cardinal AIdentFichier, const Chaine& AGuidSession,
                                              TypeCompteRenduActionFichierExterne ACompteRendu, VueOctets ABout) = 0;
    // A file that somebody waits for goes before those of a lower priority, which all have at first.
    virtual void ChangerPriorite(Cardinal ANumeroFichier, Cardinal APriorite) = 0;
    virtual bool JournalActif() const = 0;
    virtual void AfficherJournal() = 0;
};

// The data server's.
struct IFournisseurFichiersExternes : virtual IInterface {
    static constexpr TGUID Id = "DBAB70DD-D640-4FB1-98AF-5C4A9074A8A8"_guid;

    virtual TypeCompteRenduActionFichierExterne LireBout(Integer AIdentConnexion, Cardinal AIdentFichier,
                                                         Int64 APosition, Int64 ANombre, Octets& ABout) = 0;
};
