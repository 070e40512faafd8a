#pragma once
// Shows messages and questions in windows of their own. Messages go to the log too.
//
// A message is shown and the code goes on, or one left open overnight would stop whoever showed it. A question waits for its
// answer, while the server goes on; asked inside a wait, which it would keep from ending, it has the answer of a server that
// nobody watches. While the program is locked questions have that answer too, and messages wait.
#include "foundation/messages/GestionMessageSimpleSansEcran.h"

class TMessagesFenetres : public TGestionMessageSimpleSansEcran {
public:
    // With the messages that are still shown.
    ~TMessagesFenetres() override;

    ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) override;
    void AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) override;

    // Puts the one that hasn't been read yet before the other windows. False when there is none.
    static bool RappelerMessage();
    static void MontrerCeuxQuiAttendent();
    // For a message after which there is nothing more to go on with.
    static void AttendreLecture(const TypeMessageSimple& AMessage);
};
