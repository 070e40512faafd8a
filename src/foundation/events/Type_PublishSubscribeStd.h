#pragma once
// The elements that event paths are made of.
#include "foundation/objects/Description.h"

// Where a path starts.
inline constexpr const Char* RacineApplication = u"APPLICATION";
inline constexpr const Char* RacineBase = u"BASE";
inline constexpr const Char* RacineXics = u"XICS";  // the tables
inline constexpr const Char* RacineParamBase = u"PARAMBASE";
inline constexpr const Char* RacineApi = u"API";
inline constexpr const Char* RacineHebdo = u"HEBDO";
inline constexpr const Char* RacineRessource = u"RESSOURCE";

// What happens to an article, with its element.
ENUMERATION(TypeOperation, cNotifGenerique, cNotifAvantCreation, cNotifApresCreation, cNotifAvantModification,
            cNotifApresModification, cNotifAvantSuppression, cNotifApresSuppression)
inline constexpr const Char* ElementOperation[Decrit<TypeOperation>::Nombre] = {
    u"NotifGenerique",    u"AvantCreation",    u"ApresCreation",    u"AvantModification",
    u"ApresModification", u"AvantSuppression", u"ApresSuppression",
};

ENUMERATION(TypeOperationOuverture, cNotifAvantOuverture, cNotifApresOuverture, cNotifAvantFermeture,
            cNotifApresFermeture)
inline constexpr const Char* ElementOperationOuverture[Decrit<TypeOperationOuverture>::Nombre] = {
    u"NotifAvantOuverture",
    u"NotifApresOuverture",
    u"NotifAvantFermeture",
    u"NotifApresFermeture",
};

ENUMERATION(TypeOperationAPIHebdo, cNotifAnnulationCours, cNotifApresModifSubstitut, cNotifAvantSupprSubstitut,
            cNotifApresSupprSubstitut)
inline constexpr const Char* ElementOperationAPIHebdo[Decrit<TypeOperationAPIHebdo>::Nombre] = {
    u"NotifAnnulation",
    u"NotifApModifSubst",
    u"NotifAvSupprSubst",
    u"NotifApSupprSubst",
};
