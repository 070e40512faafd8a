#pragma once
// What a class says of itself at run time: streams, orders and traces name classes, and re-create objects from the name.
//
//     class TErreur : public TErreur_ {
//         CLASSE(TErreur, TErreur_)     // in the header
//     …
//     REALISER_CLASSE(TErreur)          // in the .cpp; REALISER_CLASSE_ABSTRAITE where nothing is made by name
#include "foundation/objects/Objet.h"

struct DescriptionClasse {
    const char* Nom;
    const DescriptionClasse* Parent;  // null at the root
    Ref<IInterface> (*Instancier)();  // null when no object is made by name

    bool DeriveDe(const DescriptionClasse& AAncetre) const {
        const DescriptionClasse* classe = this;
        while (classe && classe != &AAncetre)
            classe = classe->Parent;
        return classe;
    }
};

#define CLASSE_RACINE(T)                              \
public:                                               \
    static const DescriptionClasse Description;       \
    virtual const DescriptionClasse& Classe() const { \
        return Description;                           \
    }

#define CLASSE(T, Base)                                \
public:                                                \
    using ClasseParente = Base;                        \
    static const DescriptionClasse Description;        \
    const DescriptionClasse& Classe() const override { \
        return Description;                            \
    }

// Each class whose description is in the program, in no order. Its unit adds it when the program starts, and does nothing
// more then; serialisation/formatters/SingletonMetaInfo.h finds it by name.
struct ClasseDeclaree {
    explicit ClasseDeclaree(const DescriptionClasse& AClasse)
        : Classe(AClasse), Precedente(std::exchange(Derniere, this)) {}

    const DescriptionClasse& Classe;
    const ClasseDeclaree* Precedente;
    static inline const ClasseDeclaree* Derniere = nullptr;
};

#define DECRIRE_CLASSE(T, Parent, ...)                               \
    const DescriptionClasse T::Description{#T, Parent, __VA_ARGS__}; \
    static const ClasseDeclaree T##_Declaree(T::Description);

#define REALISER_CLASSE_RACINE(T) DECRIRE_CLASSE(T, nullptr, nullptr)
#define REALISER_CLASSE_ABSTRAITE(T) DECRIRE_CLASSE(T, &T::ClasseParente::Description, nullptr)
#define REALISER_CLASSE(T) DECRIRE_CLASSE(T, &T::ClasseParente::Description, [] { return Ref<IInterface>(Creer<T>()); })
