#pragma once
// The user base in its stored and transmitted form. It has a version of its own, 3.0.2, under the name of the product
// that keeps it, and is read from that product's data only.
#include "foundation/containers/EnsembleTrie.h"
#include "netbase/engine/NetBaseTrans.h"

class TNetBaseUtilisateurs : public TNetBaseTrans {
public:
    using TNetBaseTrans::TNetBaseTrans;

    // AAutresNoms are the other products whose user bases it reads.
    void SetVersionApplication(Chaine ANomApplication, Byte ANumero, TableauChaine AAutresNoms);
    TypeVersion GetVersionApplication() const override { return FVersionApplication; }
    // Its own in any case, another one exactly.
    bool EstNomProduitAccepte(const Chaine& ANomApplication) const;

    // Whether each profile is loaded and in service, which its stored record doesn't say. Reading raises when the block
    // isn't that of this table; a profile that is unknown here is passed over.
    void EcrireEtatProfils(IFormatter& AFormatter) const;
    void LireEtatProfils(IFormatter& AFormatter);

protected:
    void InstancierNetTables() override;
    std::unique_ptr<TNetBase> CreerMemeClasse(const TypeCreationNetBase& ACreation) const override;
    void AssignerDepuis(const TNetBase& ASource) override;

    // What is wrong with a file that can't be opened is for the manager to tell.
    Integer VerifierVersion(const TypeIdentificationFichier& AFichier, Ref<IResultat>& AErreur) override;
    void MemoriserBaseRecente() override {}

private:
    TypeVersion FVersionApplication;
    TypeEnsembleString FNomsAcceptes;
};
