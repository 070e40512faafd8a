#include "serialisation/options/OptionsLibrairies.h"

namespace {

constexpr DeclOption Options[] = {
    {"debug", u"active le mode de debug (accès aux menus + infos détaillées)"},
    SansEffet({"trace.actif", u"activation des traces"}),
    SansEffet({"xi.debugxi", u"debug des xi"}),
    SansEffet({"xi.decalagenumeros", u"décalage numéros articles des xi (désactivez pour cacher les bugs)"}),
    SansEffet({"xi.verifximodifie", u"vérification de non validation"}),
    {"xi.verifindexes", u"vérification des indexes"},
    SansEffet({"xi.IgnoreCheckCurrent", u"ignore interdiction usage article \"courant\""}),
    {"assertions.asm_int_3", u"Point d'arrêt automatique sur assertion fausse"},
    {"netbase.affichageTrace", u"Affichage du compte rendu de la lecture et écriture"},
    {"netbase.verificationpostlecture", u"Déclenche une vérification postlecture"},
    SansEffet({"database.coutVerificateurs",
               u"Trace la durée des vérificateurs les plus coûteux dans le journal du débogueur"}),
    SansEffet({"resultatbase.tracer", u"Trace chaque déclenchement d'un TResultatBase dans le journal du débogueur"}),
    SansEffet({"resultatbase.tracerpileappel",
               u"Trace la pile d'appels après chaque déclenchement d'un TResultatBase dans le journal du débogueur"}),
    SansEffet({"resultatbase.profondeurpileappels", u"Profondeur pile d'appels (-1 pour tracer la pile complète)"}),
    SansEffet({"serveurhttp.TracesThreadEcoute", u"Active les traces du thread d'écoute du TServeurHttp"}),
    SansEffet({"reseau.TaillePaquetsFlux", u"Taille des \"paquets\" lors de l'envoi de flux (en Ko)"}),
    {"reseau.TraceChargementBase", u"Trace des temps de transfert de flux"},
    SansEffet(
        {"GestionTransfertFlux.CalculEmpreinteFluxComplet", u"Calcule une empreinte du flux complet côté serveur"}),
};

}  // namespace

constexpr DeclNomOptions DeclOptionsLibrairies{u"Options Librairies", OptionsLibrairies, Options};
