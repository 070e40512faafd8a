#pragma once
// What a client of the data server does to external files between two saves. It notes each action, and keeps the files in the
// base's folder; the save takes the whole as one stream, which travels behind the base.
#include <map>

#include "objects/engine/BaseXi.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"

ENUMERATION(TypeActionFichierExterneClient, AFXC_Creer, AFXC_Modifier, AFXC_Supprimer)
using TypeActionsFichierExterneClient = Ensemble<TypeActionFichierExterneClient>;

class TGestionTransactionnelFichierExterne {
public:
    TGestionTransactionnelFichierExterne(TBaseXi& ABaseXi, const TXiFichierExterne& ATableFichierExterne)
        : FBaseXi(ABaseXi), FTableFichierExterne(ATableFichierExterne) {}
    virtual ~TGestionTransactionnelFichierExterne() = default;
    TGestionTransactionnelFichierExterne(const TGestionTransactionnelFichierExterne&) = delete;

    // False when the file can't be written, or would lie outside the folder of its genre.
    bool CreerFichierPhysique(VueChaine ANomFichierRelatif, Cardinal AGenre, const TFluxMemoire& AStream) const;

    // Answers the number of entries written.
    virtual Cardinal Commit(TFluxMemoire& AStream) = 0;
    virtual void Rollback() {}

protected:
    Chaine CheminComplet(Cardinal AGenre, VueChaine ACheminRelatif) const;  // empty when it names no file

    TBaseXi& FBaseXi;
    const TXiFichierExterne& FTableFichierExterne;
};

// The object base finds it by its class as long as it lives.
class TGestionTransactionnelFichierExterneClient final : public TGestionTransactionnelFichierExterne {
public:
    TGestionTransactionnelFichierExterneClient(TBaseXi& ABaseXi, const TXiFichierExterne& ATableFichierExterne);
    ~TGestionTransactionnelFichierExterneClient() override;

    void MemoriseActionFichier(Cardinal AGenre, const Chaine& ACheminRelatif, TypeActionFichierExterneClient AAction);
    TypeActionsFichierExterneClient GetMemoActionsFichier(Cardinal AGenre, const Chaine& ACheminRelatif) const;

    // The deletions, then the files to write, each list behind its count; nothing at all without an action. A file that has
    // gone is left out, one that can't be read raises.
    Cardinal EcrireActions(TFluxMemoire& AStream) const;
    // The same, then, if it went well, what Rollback does.
    Cardinal Commit(TFluxMemoire& AStream) override;
    // Forgets the actions, and deletes the folder in which their files were kept.
    void Rollback() override;

private:
    using TypeCle = std::pair<Cardinal, Chaine>;  // the genre and the relative path

    std::map<TypeCle, TypeActionsFichierExterneClient> FMemoActions;
};
