#pragma once
// Messages and questions to whoever sits before the program, shown by the handler on top of a stack:
//
//     if (AfficherMessageSimple({.Texte = RS_Ecraser, .Boutons = BoutonsMessage::OuiNon}) == ReponseMessage::Non)
//         return false;
#include "foundation/objects/DictionnaireExtensions.h"
#include "platform/text/Format.h"

enum class GenreMessage : Byte { Information, Erreur };
enum class BoutonsMessage : Byte { Ok, OkAnnuler, OuiNon, OuiNonAnnuler };
enum class ReponseMessage : Byte { Ok = 1, Annuler = 2, Oui = 6, Non = 7 };

struct TypeMessageSimple {
    Chaine Texte;
    Chaine Titre = {};
    GenreMessage Genre = GenreMessage::Information;
    BoutonsMessage Boutons = BoutonsMessage::Ok;
    // What the buttons of OuiNonAnnuler are called instead.
    TableauChaine NomsBoutons = {};
    // Of a server that nobody watches; by itself, the answer that destroys nothing.
    std::optional<ReponseMessage> SansEcran = {};
    // In the middle of work that leaves tables half read: nothing that could touch them runs until the answer comes, and
    // that is the one without screen when nobody gives any within five minutes.
    bool EnPleinTravail = false;
};

struct IGestionMessageSimple : virtual IInterface {
    static constexpr TGUID Id = "EA0808FA-1677-44C4-83C8-C5A7B6E6B68E"_guid;

    virtual ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) = 0;
    // Goes by itself after that time.
    virtual void AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) = 0;
};

struct IPileGestionMessageSimple : virtual IGestionMessageSimple {
    static constexpr TGUID Id = "14D6721D-98EB-431A-AE2A-FBA1A83AA75E"_guid;

    virtual void Empiler(const Ref<IGestionMessageSimple>& AGestion) = 0;
    virtual void Depiler() = 0;
};

// Empty on any thread but the main one.
Ref<IPileGestionMessageSimple> GetPileGestionMessageSimple();

// Without a stack to show them, and off the main thread, questions that name no other answer get a yes, and texts
// go to the standard error.
ReponseMessage AfficherMessageSimple(const TypeMessageSimple& AMessage);
void AfficherMessageSimpleNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs);

// Tells of the exception being caught, unless it is an EAbort or has no message. To be called inside a catch block.
void AfficherExceptionCourante();
