#pragma once
// The user base: who may connect to which planning, and with which rights. It is an object base of its own, beside that
// of the planning; the application's has the number 0, a temporary one 1.
#include "objects/engine/BaseXi.h"
#include "users/tables/TableUTI_AffectationUtilisateur.h"

class TBaseXiUtilisateurs : public TBaseXi {
public:
    explicit TBaseXiUtilisateurs(Integer ANumero = 0) : TBaseXi(ANumero) {}

    // Makes this base equal to another copy, whatever keys were swapped or given to new articles there. An article that
    // both hold keeps its number. Nothing is checked, published or sent; the initial articles are looked up again.
    void SynchroniserDepuis(const TBaseXiUtilisateurs& ACopie);

protected:
    void CreerTables() override;
};
