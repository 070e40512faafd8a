#pragma once
// The external files of this program's own copy of the base. A file is replaced whole and at once, since the web server may
// be sending it.
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "netbase/engine/I_ControleBase.h"
#include "services/engine/ServicesBaseTransactionnel.h"

struct TXiFichierExterne;
struct TypeFichierExterne;

class TServiceFichierExterne
    : public Implemente<TServicesBaseTransactionnel, IServiceFichierExterne, IServiceFichierExterneServeur> {
public:
    // AControleBase is the network base, which outlives its lists.
    TServiceFichierExterne(TListeProxiesServicesInvocables& AListeProxies, TBaseXi& ABaseXi,
                           IControleBase& AControleBase, TXiFichierExterne& AXi)
        : Implemente(AListeProxies, ABaseXi), FControleBase(AControleBase), FXi(AXi) {}

    METHODES_PROPRES_IServiceFichierExterne(METHODE_REALISEE);
    METHODES_PROPRES_IServiceFichierExterneServeur(METHODE_REALISEE);

protected:
    // A data server's proxy for reading its own files stays in the list.
    void RecenserService() override;
    // Raises to refuse a content.
    virtual void ControlerFichierAEcrire(const Chaine& /*ANomFichierRelatif*/, TFluxSerialisable& /*AStream*/) {}

private:
    // Raises a TResultatBaseArticleInexistant.
    TypeFichierExterne Lire(Cardinal ANumero) const;
    // The first is empty for a path that is refused, the second raises.
    Chaine Chemin(Cardinal AGenre, VueChaine ARelatif) const;
    Chaine CheminPermis(Cardinal AGenre, VueChaine ARelatif) const;

    // What a file holds before a change, to be kept once the change is done. None of them raises.
    struct CopieRollBack {
        Cardinal Ident = 0;
        Ref<TFluxSerialisable> Contenu;  // empty when there is nothing to keep
    };
    CopieRollBack PrendreCopie(Cardinal ANumero) const;
    void GarderCopie(const CopieRollBack& ACopie) const;
    void RetablirCopie(const Chaine& ANom);
    Chaine DossierCopies() const;  // empty when the base has none

    IControleBase& FControleBase;
    TXiFichierExterne& FXi;
};
