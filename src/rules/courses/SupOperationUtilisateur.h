#pragma once
// What a user does to courses is framed as an operation of a known kind, which the course table knows while it lasts:
//
//     auto operation = TOperationUtilisateur::SetOperation(TO_CoursDuree, xiCours, dmUtilisateur, copie);
#include "objects/tables/courses/TableSy_Cours.h"

// Of nested ones the outermost holds.
class [[nodiscard]] TNotifieurDebutFinOperationCours {
public:
    TNotifieurDebutFinOperationCours(TypeOperationUtilisateur AOperation, TXiCours& AXiCours, TypeGenreModifiant AGenre,
                                     Cardinal AModifiant)
        : FXiCours(AXiCours), FOuverte(AXiCours.DebuterOperationUtilisateur(AOperation, AGenre, AModifiant)) {}
    TNotifieurDebutFinOperationCours(const TNotifieurDebutFinOperationCours&) = delete;
    ~TNotifieurDebutFinOperationCours() { FXiCours.TerminerOperationUtilisateur(FOuverte); }

private:
    TXiCours& FXiCours;
    const bool FOuverte;
};

class TOperationUtilisateur {
public:
    static TNotifieurDebutFinOperationCours SetOperation(TypeOperationUtilisateur ATypeOperation, TXiCours& AXiCours,
                                                         TypeGenreModifiant AGenreDernierModifiant,
                                                         Cardinal ANumeroModifiant) {
        return {ATypeOperation, AXiCours, AGenreDernierModifiant, ANumeroModifiant};
    }

    // Only other programs of the product need what follows.

    // From the code of a command.
    static TypeOperationUtilisateur Convertir(Cardinal AOrdreCM_);
    // That of an unknown kind keeps its placeholder.
    static Chaine IntituleOperation(TypeOperationUtilisateur ATypeOperation);
};
