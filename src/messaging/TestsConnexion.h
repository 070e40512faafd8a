#pragma once
// Whether this machine reaches the mail server and the SMS gateway, in words for whoever administers it. They keep their thread
// waiting, and end within a second when AArret asks for it.
#include <stop_token>

#include "foundation/messages/I_MessageSimple.h"
#include "messaging/mail/ParametresInternet.h"
#include "messaging/sms/GestionnaireSMS.h"

class TCustomTraceur;

// The first raises what the second tells.
void EssayerServeurSmtp(const TypeParametresSmtp& AParametres, TCustomTraceur* ATraceur, const std::stop_token& AArret);
TypeMessageSimple TesterServeurSmtp(const TypeParametresSmtp& AParametres, TCustomTraceur* ATraceur,
                                    const std::stop_token& AArret);

// Any answer will do, a refusal too: nobody is known by the name that the gateway is given. The proxy is one that an older
// version of the program may have stored.
TypeMessageSimple TesterServeurSMS(const TypeReglagesSMS& AReglages, const TypeParametresProxy& AProxy,
                                   const std::stop_token& AArret);
