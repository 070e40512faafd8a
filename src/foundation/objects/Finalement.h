#pragma once
// What must be undone however a block is left:
//
//     EntrerEtat(ENB_Ecriture);
//     Finalement quitter([&] { QuitterEtat(ENB_Ecriture); });
//
// A failure of the action itself is logged, since another exception may be on its way.
#include "platform/Erreurs.h"

template <class Action>
class [[nodiscard]] Finalement {
public:
    explicit Finalement(Action AAction) : FAction(std::move(AAction)) {}
    Finalement(const Finalement&) = delete;
    ~Finalement() {
        try {
            FAction();
        } catch (...) {
            Consigner(MessageExceptionCourante());
        }
    }

private:
    Action FAction;
};
