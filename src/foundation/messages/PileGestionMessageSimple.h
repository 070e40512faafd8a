#pragma once
// The handlers of messages, the active one on top: a component puts its own there for a while. Using an empty stack
// raises EListError.
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/objects/ObjetInterfacable.h"

class TPileGestionMessageSimple
    : public Implemente<TObjetInterfacable, IGestionMessageSimple, IPileGestionMessageSimple> {
public:
    explicit TPileGestionMessageSimple(const Ref<IGestionMessageSimple>& APremier = nullptr);

    void Empiler(const Ref<IGestionMessageSimple>& AGestion) override;
    void Depiler() override;

    ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) override;
    void AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) override;

private:
    Ref<IGestionMessageSimple> Sommet() const;

    std::vector<Ref<IGestionMessageSimple>> FPile;
};
