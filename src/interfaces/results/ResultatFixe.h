#pragma once
// Results that are nothing but a class, a nature and a text. Only the class travels. A unit lists its own, one a line,
//
//     #define RESULTATS_SALLE(M) M(TResultatSallePleine, TResultatBase, Echec, u"La salle est pleine")
//     RESULTATS_SALLE(DECLARER_RESULTAT)
//
// and makes them in its .cpp, under the name of its file, by which translators find the texts:
//
//     #define REALISER(...) REALISER_RESULTAT(ResultatSalle, __VA_ARGS__)
//     RESULTATS_SALLE(REALISER)
#include "serialisation/results/Resultat.h"

struct NatureResultat {
    bool EstEchec;
    bool EstAnnulation;
};

namespace Natures {
constexpr NatureResultat Succes{false, false};
constexpr NatureResultat Echec{true, false};
constexpr NatureResultat Annulation{false, true};
constexpr NatureResultat EchecEtAnnulation{true, true};
}  // namespace Natures

#define DECLARER_RESULTAT(T, Base, Nature, Texte) \
    class T : public Base {                       \
        CLASSE(T, Base)                           \
        Chaine Libelle() const override;          \
        bool EstEchec() const override {          \
            return Natures::Nature.EstEchec;      \
        }                                         \
        bool EstAnnulation() const override {     \
            return Natures::Nature.EstAnnulation; \
        }                                         \
    };

#define REALISER_RESULTAT(Unite, T, Base, Nature, Texte) REALISER_RESULTAT_LIBELLE(Unite, T, Texte)

// For a class that says its nature itself.
#define REALISER_RESULTAT_LIBELLE(Unite, T, Texte) \
    TEXTE_TRADUISIBLE(Unite, T, Texte);            \
    REALISER_CLASSE(T)                             \
    Chaine T::Libelle() const {                    \
        return RS_##T;                             \
    }

// Raises a new result of that class: Refuser<TResultatBaseDroitsInsuffisants>().
template <class T, class... A>
[[noreturn]] void Refuser(A&&... AArguments) {
    Creer<T>(std::forward<A>(AArguments)...)->Declencher();
}
