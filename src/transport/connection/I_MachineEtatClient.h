#pragma once
// The road from the start of the program to the published planning. A state is never set: it is requested, and the machine
// enters the requested ones in their order, one a turn of the loop and never inside a wait. Entering one starts what comes
// next; then the machine rests until an event of the network requests another.
//
//     by the controller   2 3 4 6 7 8, then as below
//     directly            2 20 21 22 23 24 25 26 27 28 29 30
//     any failure         0 1, and 2 again after a while
//
// With a window, state 10 waits for somebody to choose a planning, and 24 for a login. States 11 to 16 are those of a login at
// the controller, which publishing doesn't need.
#include "foundation/objects/DictionnaireExtensions.h"

// clang-format off
#define ETATS_CLIENT(M)                                                                                       \
    /*  0 */ M(SuspendreRechercheControleur) M(RechercheControleurSuspendue) M(DeconnecteDuControleur)        \
    /*  3 */ M(EnRechercheDuControleur) M(ControleurTrouve) M(EnCoursDeConnexionAuControleur)                 \
    /*  6 */ M(ConnecteAuControleur) M(ConnexionControleurPrete) M(PretPourChargerProfil)                     \
    /*  9 */ M(DeconnecteDuServeur) M(DelogueDuControleur) M(ALoguerAuControleur)                             \
    /* 12 */ M(EnCoursDeSaisieDuLoginControleur) M(LoginControleurSaisi) M(EnCoursDeLoginAuControleur)        \
    /* 15 */ M(LoginControleurAccepte) M(LogueAuControleur) M(ADeloguer) M(EnCoursDeDelogin) M(Delogue)       \
    /* 20 */ M(ServeurSelectionne) M(EnCoursDeConnexionAuServeur) M(ConnecteAuServeur)                        \
    /* 23 */ M(ConnexionServeurPrete) M(EnCoursDeSaisieDuLogin) M(LoginSaisi) M(EnCoursDeLogin)               \
    /* 27 */ M(Logue) M(EnCoursDeChargementBase) M(BaseChargee) M(EnEdition)
// clang-format on

#define VALEUR_ETAT(Nom) EHC_##Nom,
enum TypeEtatClient : Byte { ETATS_CLIENT(VALEUR_ETAT) };
#undef VALEUR_ETAT

using TypeSuiteEtatsClient = std::vector<TypeEtatClient>;

// For traces.
Chaine LibelleEtat(TypeEtatClient AEtat);
Chaine LibelleSuiteEtats(const TypeSuiteEtatsClient& AEtats);

struct IMachineEtatClients : virtual IInterface {
    static constexpr TGUID Id = "CF484E20-DC26-426E-B178-7FB996A61C80"_guid;

    virtual TypeEtatClient GetEtat() const = 0;

    // Does nothing for the state that would be the last one anyway. State 0 drops those that wait, and until it has been
    // entered no other is accepted: they belong to the attempt that has failed.
    virtual void DemanderPassage(TypeEtatClient AEtat) = 0;
    // PasserLogue() and so on.
#define DEMANDE_ETAT(Nom) \
    void Passer##Nom() { DemanderPassage(EHC_##Nom); }
    ETATS_CLIENT(DEMANDE_ETAT)
#undef DEMANDE_ETAT
    // Enters the present state once more, unless another is requested.
    virtual void ForcerChangementEtatClient() = 0;

    // One step. True when there was none to take.
    virtual bool TraiterEtat() = 0;
    // For good: the machine rests in state 1, whatever is requested.
    virtual void Arreter() = 0;
};
ACCESSEUR_EXTENSION(MachineEtatClients)
