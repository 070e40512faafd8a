/*
 * Keeps a table of sets of choices, one cell for each category and kind of display, and converts
 * it to and from a document of Booleans. Derived classes decide what is valid: they pass their
 * verdict to Proposer, which notes a change and stores the set if it was accepted. Stocker writes
 * a cell without touching the flag. Reading a document replaces the whole table without validating
 * it, so a derived class has to complete the cells afterwards.
 */
#pragma once
// A set of choices for each category of resources in each kind of display: what labels and sort fields have in common.
#include "platform/files/Flux.h"
#include "serialisation/options/SauvegardeurTLV.h"
#include "serialisation/types/ValeursEnumerees.h"

// The order of the values gives the index in tables by category, such as the label rules, and
// their names make up the paths of the document. Moving one means moving its rule, and renaming
// one makes its stored choices unreadable.
ENUMERATION(TypeCategorieRessource, CR_Matieres, CR_Enseignants, CR_Diplomes, CR_Etudiants, CR_Regroupements, CR_Salles,
            CR_Cursus, CR_Modules)
ENUMERATION(TypeGenreAffichage, GA_Liste, GA_FicheCours, GA_Grille)

template <class E>
class PreferencesParCategorie {
public:
    // Empty for a category or a display that doesn't exist.
    Ensemble<E> GetValeur(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) const {
        return Existe(ACategorie, AGenre) ? FPreferences[ACategorie][AGenre] : Ensemble<E>();
    }
    // These two check nothing, and don't count as changes.
    bool AjouterValeurs(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Ensemble<E> AValeurs) {
        return Stocker(ACategorie, AGenre, GetValeur(ACategorie, AGenre) + AValeurs);
    }
    bool EnleverValeurs(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Ensemble<E> AValeurs) {
        return Stocker(ACategorie, AGenre, GetValeur(ACategorie, AGenre) - AValeurs);
    }

    // Raised by Proposer and never lowered here; derived classes clear it when they start afresh.
    bool FSontModifies = false;

protected:
    static void PourChaqueCellule(auto AFonction) {
        for (Byte categorie = 0; categorie < Decrit<TypeCategorieRessource>::Nombre; ++categorie) {
            for (Byte genre = 0; genre < Decrit<TypeGenreAffichage>::Nombre; ++genre)
                AFonction(TypeCategorieRessource(categorie), TypeGenreAffichage(genre));
        }
    }
    static bool Existe(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) {
        return ACategorie < Decrit<TypeCategorieRessource>::Nombre && AGenre < Decrit<TypeGenreAffichage>::Nombre;
    }

    bool Stocker(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Ensemble<E> AValeurs) {
        if (!Existe(ACategorie, AGenre))
            return false;
        FPreferences[ACategorie][AGenre] = AValeurs;
        return true;
    }
    // Another value is a change even when it is refused.
    bool Proposer(TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, Ensemble<E> AValeurs, bool AValide) {
        // Must come before Stocker, which would make both sides equal. A refused set that differs
        // from the cell thus returns false and leaves the cell as it was, yet raises the flag.
        FSontModifies |= AValeurs != GetValeur(ACategorie, AGenre);
        return AValide && Stocker(ACategorie, AGenre, AValeurs);
    }

    // The document has a Boolean for each choice, such as "CR_Matieres.GA_Liste.PAI_Nom". One that can't be read leaves
    // every cell empty.
    void LireDocument(TFlux& AFlux) {
        try {
            TProprietes document;
            TSauvegardeurTLV::LireTLV(document, AFlux);
            // Choices are only added below, so the former ones have to go first.
            FPreferences = {};
            PourChaqueChoix(
                [&](const Chaine& APath, TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre, E AChoix) {
                    // A path that the document lacks counts as false, so a choice added to the
                    // enumeration later is simply not selected.
                    if (document.Get(APath, false))
                        FPreferences[ACategorie][AGenre] += AChoix;
                });
        } catch (const Exception& AErreur) {
            // The error is logged and goes no further. Emptying the table again discards cells
            // filled before the failure.
            Consigner(AErreur.Message());
            FPreferences = {};
        }
    }
    void EcrireDocument(TFlux& AFlux) const {
        TProprietes document;
        PourChaqueChoix([&](const Chaine& APath, TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre,
                            E AChoix) { document.Ajouter(APath, FPreferences[ACategorie][AGenre].Contient(AChoix)); });
        TSauvegardeurTLV::EcrireTLV(document, AFlux);
    }

private:
    static void PourChaqueChoix(auto AFonction) {
        PourChaqueCellule([&](TypeCategorieRessource ACategorie, TypeGenreAffichage AGenre) {
            Chaine cellule = ValeurToStr(ACategorie) + u'.' + ValeurToStr(AGenre) + u'.';
            for (Byte choix = 0; choix < Decrit<E>::Nombre; ++choix)
                AFonction(cellule + ValeurToStr(E(choix)), ACategorie, AGenre, E(choix));
        });
    }

    Tableau<TypeCategorieRessource, Tableau<TypeGenreAffichage, Ensemble<E>>> FPreferences;
};
