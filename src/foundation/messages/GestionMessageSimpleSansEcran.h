#pragma once
// Takes the messages of a server that nobody watches: they go to its journal, and a question gets the answer that
// destroys nothing.
#include "foundation/messages/I_MessageSimple.h"
#include "foundation/objects/ObjetInterfacable.h"

class TGestionMessageSimpleSansEcran : public Implemente<TObjetInterfacable, IGestionMessageSimple> {
public:
    using TypeJournal = std::function<void(GenreMessage AGenre, const Chaine& ALigne)>;

    explicit TGestionMessageSimpleSansEcran(TypeJournal AJournal = EcrireSurErreurStandard);

    // Ok to a message, no or cancel to a question.
    ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) override;
    void AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) override;

    static void EcrireSurErreurStandard(GenreMessage AGenre, const Chaine& ALigne);

private:
    TypeJournal FJournal;
};
