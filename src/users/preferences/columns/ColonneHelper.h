#pragma once
// What a list's columns are before a user has touched them: names, headers and widths, and the rules that say which may
// be hidden, which are shown and which he may have. The helpers themselves are data (ColonnesParDefaut.h).
#include "foundation/product/FonctionnaliteSy.h"
#include "platform/text/Format.h"
#include "users/preferences/columns/TableSy_Colonnes.h"

enum class TypeAcces : Byte { Modification, Consultation };

struct TColonneHelper {
    struct Colonne {
        VueChaine Nom;
        TypeTableauTaille Taille;
        const TexteTraduisible* Court = nullptr;  // none for the dummy, which comes first
        const TexteTraduisible* Long = nullptr;
    };
    struct ListeCreee {
        TypeEnumereListe Liste;
        TypeGenreInfosColonne Genre;
        TypeAttributsColonne Attributs;
    };
    enum Condition : Byte { Toujours, EnConsultation, SansCFA, EnItalieOuEnAngleterre };
    enum Portee : bool { Celles, ToutesSauf };
    // Gives attributes to some columns of some lists, or takes them away.
    struct Regle {
        std::vector<TypeEnumereListe> Listes;
        bool Ajouter;
        TypeAttributsColonne Attributs;
        Portee Sur;
        std::vector<VueChaine> Noms = {};
        Condition Si = Toujours;
        std::vector<Integer> Rangs = {};  // where it also places those columns, in this order
    };

    std::span<const Colonne> Colonnes;
    std::vector<ListeCreee> Listes;
    bool BidonSansAttributs = false;
    std::vector<Regle> ApresCreation = {};
    std::vector<Regle> Supprimables = {};
    std::vector<Regle> Visibles = {};
    std::vector<Regle> Autorisations = {};

    // A row for each column in each list, ranked in the order of the columns or not at all.
    void CreerPointeursInfosColonneParDefaut(TypeAcces AAutorisations, TXiInfosColonne& ATable,
                                             bool AAvecRangAZero) const;
    void InitialiserColonnesSupprimables(TXiInfosColonne& ATable) const;
    void InitialiserColonnesNonVisiblesParDefaut(TXiInfosColonne& ATable) const;
    void InitialiserAutorisationsColonnes(TypeAcces AAutorisations, TXiInfosColonne& ATable,
                                          TypePaysDistribution APays = Fonctionnalites.FVersionPays) const;

    // Gives a row its two headers; false when it is none of these columns.
    bool InitialiserLibellesColonnes(TypeInfosColonne& AInfosColonne) const;
    bool InfosColonneEstColonneBidon(const TypeInfosColonne& AInfosColonne) const {
        return AInfosColonne.NomColonne == Colonnes.front().Nom;
    }

    // A column's value in the enumeration of its list; 0, the dummy, for a name that isn't here.
    Byte ChercherTypeColonne(VueChaine ANomColonne) const;
    // Empty for the dummy.
    Chaine LibelleCourteColonne(Byte AColonne) const;
    Chaine LibelleLongColonne(Byte AColonne) const;
};
