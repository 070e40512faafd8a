#pragma once
// The mail settings, asked of whoever sits before the program.
#include "foundation/objects/DictionnaireExtensions.h"
#include "messaging/mail/ParametresInternet.h"

class TCustomTraceur;

// Published by whoever has a screen.
struct IDemandeParametresInternet : virtual IInterface {
    static constexpr TGUID Id = "5D2A8F16-C07B-4E93-B1A4-73E960D8C2F5"_guid;

    // Shows them to be edited and tried, and answers whether the user has confirmed them. The tracer, of which there may be none,
    // follows the trials.
    virtual bool EditerParametres(TypeParametresSmtp& AParametres, std::shared_ptr<TCustomTraceur> ATraceur) = 0;
};
ACCESSEUR_EXTENSION(DemandeParametresInternet)

// The stored settings. When they are incomplete the user is asked for them, and they are stored; when he gives up, or can't be
// asked, it raises EAbort.
TypeParametresSmtp ObtenirParametresSmtpComplets();

// The user edits the stored settings. Answers whether he has changed them.
bool ModifierParametresSmtp();
