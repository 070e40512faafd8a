#pragma once
// Switches of the layers that every program shares: debugging, traces, checks of tables and of the base. Read anywhere
// as OptionsLibrairies.xi.verifindexes; written on the main thread, at start-up and by the option editor.
#include "serialisation/options/DeclOption.h"

ENUMERATION(TypeOptionAssert, cAssertStd, cAssertAsmInt3, cAssertDialogue)

struct TypeOptionsLibrairies {
    struct Trace {
        Boolean actif = false;
    };
    struct Xi {
        Boolean debugxi = false;
        Boolean decalagenumeros = false;
        Boolean verifximodifie = false;
        Boolean verifindexes = false;
        Boolean IgnoreCheckCurrent = true;
    };
    struct Assertions {
        TypeOptionAssert asm_int_3 = cAssertStd;
    };
    struct NetBase {
        Boolean affichageTrace = false;
        Boolean verificationpostlecture = false;
    };
    struct Database {
        Boolean coutVerificateurs = false;
    };
    struct ResultatBase {
        Boolean tracer = false;
        Boolean tracerpileappel = false;
        Integer profondeurpileappels = -1;
    };
    struct ServeurHttp {
        Boolean TracesThreadEcoute = false;
    };
    struct Reseau {
        Cardinal TaillePaquetsFlux = 64;  // KB
        Cardinal TraceChargementBase = 0;
    };
    struct TransfertFlux {
        Boolean CalculEmpreinteFluxComplet = false;
    };

    Boolean debug = false;
    Trace trace;
    Xi xi;
    Assertions assertions;
    NetBase netbase;
    Database database;
    ResultatBase resultatbase;
    ServeurHttp serveurhttp;
    Reseau reseau;
    TransfertFlux GestionTransfertFlux;
};
DECRIRE(TypeOptionsLibrairies::Trace, actif)
DECRIRE(TypeOptionsLibrairies::Xi, debugxi, decalagenumeros, verifximodifie, verifindexes, IgnoreCheckCurrent)
DECRIRE(TypeOptionsLibrairies::Assertions, asm_int_3)
DECRIRE(TypeOptionsLibrairies::NetBase, affichageTrace, verificationpostlecture)
DECRIRE(TypeOptionsLibrairies::Database, coutVerificateurs)
DECRIRE(TypeOptionsLibrairies::ResultatBase, tracer, tracerpileappel, profondeurpileappels)
DECRIRE(TypeOptionsLibrairies::ServeurHttp, TracesThreadEcoute)
DECRIRE(TypeOptionsLibrairies::Reseau, TaillePaquetsFlux, TraceChargementBase)
DECRIRE(TypeOptionsLibrairies::TransfertFlux, CalculEmpreinteFluxComplet)
DECRIRE(TypeOptionsLibrairies, debug, trace, xi, assertions, netbase, database, resultatbase, serveurhttp, reseau,
        GestionTransfertFlux)

inline constinit TypeOptionsLibrairies OptionsLibrairies;

extern const DeclNomOptions DeclOptionsLibrairies;
