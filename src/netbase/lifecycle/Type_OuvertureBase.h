#pragma once
// What the callers of a network base give it to open, create or save a base file.
#include "foundation/messages/I_Progression.h"
#include "netbase/file/Type_ModeOuvertureFichier.h"

class TNetBase;

// Is told of each mode in which a base tries to open its file. It may raise: the base doesn't, when all modes fail.
struct IGestionResultatVerrouillageFichier : virtual IInterface {
    static constexpr TGUID Id = "07A57DA9-114D-4937-9740-AE1461CDF69C"_guid;

    virtual void SuccesVerrouillage(TNetBase& ANetBase, TypeModeOuvertureFichier AMode) = 0;
    // The next mode is GOF_Aucun after the last.
    virtual void EchecVerrouillage(TNetBase& ANetBase, TypeModeOuvertureFichier AMode,
                                   TypeModeOuvertureFichier AModeSuivant) = 0;
};

// Whose file of parameters goes with the base.
struct TypeUtilisateurNetBase {
    Byte Genre = 0;
    Cardinal Numero = 0;
};

struct TypeOuvertureBase {
    std::vector<TypeModeOuvertureFichier> Modes;  // tried in this order; none for the base's own
    Ref<IGestionResultatVerrouillageFichier> Verrouillage;
    TypeUtilisateurNetBase Utilisateur;
    Ref<IProgression> Progression;
};

// With the first, the user's parameters are written only by a base that keeps some.
enum TypeModeEnregistrement : Byte { ME_Base = 1, ME_BaseEtParametres };

// Fills a new base, before its initial articles.
struct IParametrageCreationBase : virtual IInterface {
    static constexpr TGUID Id = "C2A81F66-57D3-4E90-8B2A-94F0E3716C5D"_guid;

    virtual void Appliquer(TNetBase& ANetBase) = 0;
};

// How a save-as finds its target.
struct TInfosFichierEnregistrerSous {
    static TInfosFichierEnregistrerSous InitChoixUtilisateur(Chaine ADossierInitial) {
        return {.FChoixUtilisateur = true, .FInitialDir = std::move(ADossierInitial)};
    }
    static TInfosFichierEnregistrerSous InitChoixImpose(Chaine ANomFichier, bool ASupprimerResiduels) {
        return {.FNomFichierControle = std::move(ANomFichier), .FSuppressionFichiersResiduels = ASupprimerResiduels};
    }

    bool FChoixUtilisateur = false;
    Chaine FInitialDir;
    Chaine FNomFichierControle;
    bool FSuppressionFichiersResiduels = false;
};
