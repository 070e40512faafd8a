#pragma once
// The web passwords of students, staff and teachers. The settings of the web site say how long they are at least.
#include "platform/Types.h"

class TBaseXi;

struct TMotsDePasse {
    // Without characters that are taken for one another, and none twice as long as there are enough.
    static Chaine Tirer(const TBaseXi& ABase);
    static Chaine Tirer(Integer ANbCaracteres);  // raises TResultatBaseContexteIncorrect outside 1 to 255

    // Raises TResultatBaseModificationElementImpossible for one that is too short.
    static void Verifier(const TBaseXi& ABase, VueChaine AMotDePasse);

    static Cardinal LongueurMinimale(const TBaseXi& ABase);
};

// What the services of all three declare: the changes of the field MotDePasse, after their AvantModification.
#define METHODES_MOT_DE_PASSE                                                                                         \
    void ModifierMotDePasse(Cardinal ANumero, const Chaine& AMotDePasse) override {                                   \
        AvantModification(ANumero);                                                                                   \
        TMotsDePasse::Verifier(Base(), AMotDePasse);                                                                  \
        ModifierChamps(ANumero, [&](Record& APersonne) { APersonne.MotDePasse = AMotDePasse; });                      \
    }                                                                                                                 \
    TABLEAU(ModifierMotDePasseDuTableau, ModifierMotDePasse)                                                          \
    Ref<IResultat> GenererAutomatiquementMotDePasseTableau(std::span<const Cardinal> ANumeros, Integer ANbCaracteres, \
                                                           TypeOptionOperationTableau AOption) override {             \
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {                                    \
            AvantModification(ANumero);                                                                               \
            Chaine motDePasse = TMotsDePasse::Tirer(ANbCaracteres);                                                   \
            ModifierChamps(ANumero, [&](Record& APersonne) { APersonne.MotDePasse = motDePasse; });                   \
        });                                                                                                           \
    }
