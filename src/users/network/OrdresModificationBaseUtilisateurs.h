#pragma once
// The orders by which the server side tells of each change of a user, a group, an assignment or a server profile. They
// change protected articles too, and check no reference: the server side has done it. Each change that is made is
// announced (users/base/GlobalesNotificationBaseUtilisateurs.h).
#include "transport/orders/CommandeReseau.h"
#include "users/base/Types_BaseUtilisateurs.h"
#include "users/network/ChampsReseau.h"
#include "users/tables/TableUTI_AffectationUtilisateur.h"

class TOrdreModificationBaseUtilisateurs : public TCommandeReseau {
    CLASSE(TOrdreModificationBaseUtilisateurs, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

    TypeGenreModif Genre = GM_Creation;
    Cardinal Ident = 0;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override { return nullptr; }
    // A deletion has none.
    virtual void SerialiserArticle(TChampsReseau& /*AChamps*/) {}

private:
    void SerialiserChangement(TChampsReseau AChamps);
};

template <class Xi, class T>
class TOrdreModificationArticle : public TOrdreModificationBaseUtilisateurs {
public:
    using TOrdreModificationBaseUtilisateurs::TOrdreModificationBaseUtilisateurs;

    T Article = {.Synchronise = true};  // with the numbers of this program's base

protected:
    Ref<IResultat> Traiter() override;
    void SerialiserArticle(TChampsReseau& AChamps) override;

private:
    Cardinal Appliquer(Xi& ATable, Cardinal ANumero);
};

#define ORDRE_DE_MODIFICATION(Ordre, Xi, T)                         \
    extern template class TOrdreModificationArticle<Xi, T>;         \
    class Ordre : public TOrdreModificationArticle<Xi, T> {         \
        CLASSE(Ordre, TOrdreModificationBaseUtilisateurs)           \
        using TOrdreModificationArticle::TOrdreModificationArticle; \
    };

ORDRE_DE_MODIFICATION(TOrdreModificationUtilisateur, TXiUtilisateur, TypeUtilisateur)
ORDRE_DE_MODIFICATION(TOrdreModificationGroupeUtilisateurs, TXiGroupeUtilisateurs, TypeGroupeUtilisateurs)
ORDRE_DE_MODIFICATION(TOrdreModificationAffectationUtilisateur, TXiAffectationUtilisateur, TypeAffectationUtilisateur)
ORDRE_DE_MODIFICATION(TOrdreModificationProfilServeur, TXiProfilServeur, TypeProfilServeur)

#undef ORDRE_DE_MODIFICATION
