#pragma once
// Tells the whole program of each change that an order has brought to the user base: one list of handlers a table.
//
//     AjouterNotifierChangementUtilisateurs(Lier<&TOvClient::SurChangementUtilisateurs>(this));
//     …
//     void SurChangementUtilisateurs(TypeGenreModif ACommande, Cardinal AIdent, TXiUtilisateur& ATable);
#include "foundation/events/MulticastEvent.h"
#include "foundation/objects/ClasseFinalisable.h"
#include "users/base/Types_BaseUtilisateurs.h"

template <class T>
using TypeNotifierChangement = Methode<void(TypeGenreModif ACommande, Cardinal AIdent, T& ATable)>;

template <class T>
TMulticastEvent<TypeNotifierChangement<T>>& ChangementsDe() {
    return TSingleton<TMulticastEvent<TypeNotifierChangement<T>>>::Objet();
}

#define LISTE_DE_NOTIFICATION(Nom, T)                                                           \
    struct T;                                                                                   \
    using TypeNotifierChangement##Nom = TypeNotifierChangement<T>;                              \
    inline void AjouterNotifierChangement##Nom(const TypeNotifierChangement##Nom& AMethode) {   \
        ChangementsDe<T>().Add(AMethode);                                                       \
    }                                                                                           \
    inline void RetirerNotifierChangement##Nom(const TypeNotifierChangement##Nom& AMethode) {   \
        ChangementsDe<T>().Remove(AMethode);                                                    \
    }                                                                                           \
    inline void NotifierChangement##Nom(T& ATable, TypeGenreModif ACommande, Cardinal AIdent) { \
        ChangementsDe<T>().Invoke(ACommande, AIdent, ATable);                                   \
    }

LISTE_DE_NOTIFICATION(AffectationsUtilisateurs, TXiAffectationUtilisateur)
LISTE_DE_NOTIFICATION(GroupesUtilisateurs, TXiGroupeUtilisateurs)
LISTE_DE_NOTIFICATION(ProfilsServeurs, TXiProfilServeur)
LISTE_DE_NOTIFICATION(Utilisateurs, TXiUtilisateur)

#undef LISTE_DE_NOTIFICATION
