#pragma once
// What a user does to the planning as a whole. Each operation tells its own failure in a message, and answers false.
#include "foundation/objects/DictionnaireExtensions.h"

class TNetBase;
class TParametrageCreationBase;

struct IGestionnaireFichier : virtual IInterface {
    static constexpr TGUID Id = "91D4E7A2-3C5F-4B68-A0E9-7F2B15C6D834"_guid;

    // A base that fails to open is freed. In exclusive mode the file is only read, and the base closed again.
    virtual bool Ouvrir(bool AExclusif) = 0;
    // Opens it with another time grid, places its courses there, and has the user save it under another name.
    virtual bool OuvrirAvecConversionGrille(const TParametrageCreationBase& AParametrage) = 0;
    virtual bool CreerBase(VueChaine ANomFichier, TParametrageCreationBase& AParametrage) = 0;

    // Sends the whole base to the data server.
    virtual bool Enregistrer() = 0;
    virtual bool EnregistrerSous(VueChaine ADossierInitial) = 0;
    virtual bool CopierBase(VueChaine ACible, bool ADemanderAvantEcrasement, VueChaine ATexteAttente) = 0;

    // Closes the base, which writes its cache, and frees it.
    virtual bool Fermer() = 0;
};

// Published by the application, which alone knows all that these operations need.
struct IInstanciateurGestionnaireFichier : virtual IInterface {
    static constexpr TGUID Id = "E6B03F58-92A1-47CD-B5E4-08D7C3A96F21"_guid;

    // With a name, the version of that file is read at once.
    virtual Ref<IGestionnaireFichier> CreerGestionnaireFichier(VueChaine ANom, TNetBase& ANetBase) = 0;
    virtual void ConvertirCoursApresConversionGrille() = 0;
};
ACCESSEUR_EXTENSION(InstanciateurGestionnaireFichier)

Ref<IGestionnaireFichier> CreerGestionnaireFichier(VueChaine ANom, TNetBase& ANetBase);
// True at once when no planning is loaded.
bool FermerBaseCourante();
// Places again the courses of a planning that was read with another time grid; of any other it moves none.
void ConvertirCoursApresConversionGrille();
