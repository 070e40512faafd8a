#pragma once
// Which language the program speaks.
//
// It speaks the French that it was built with, unless "Config.lng", beside the executable, names language modules: files that
// hold the texts of a language by their names (TableTraductions.h). Each line gives the module of a language, of a language in
// one country, or of all others; the first one that fits a locale holds, and "Defaut" is what a server starts with. The two
// last keys, which can't stand in the first line, say from which web folder the modules are brought up to date and whether
// users may change the language.
//
//     fr-BE=Belgique.xml
//     en=Anglais.xml
//     Defaut=Francais.xml
//     CheminMiseAJour=https://langues.exemple.fr/modules/
//     MenuChangementDeLangue=Visible
//
// The file is read once, in Windows-1252. Its other lines are ignored. All of this belongs to the main thread.
#include "foundation/tracing/Trace.h"

// Has a say in changes of the language, and is told of them. A module is known by its file, the program's own French by an
// empty name.
struct INotifiableChangementDeLangue : virtual IInterface {
    static constexpr TGUID Id = "6A839580-0498-4E00-B216-1882F1485993"_guid;

    virtual bool AutoriserChangementDeLangue(const Chaine& AModule) = 0;
    virtual void ChangementDeLangueEffectue(const Chaine& AModule) = 0;
};

enum class MiseAJourModule : Byte { Non, Oui };

class TChangementDeLangue {
public:
    // The first step of the program: loads the language that it starts with. Raises Exception, and the program must not go on,
    // when there should be a module and there is none that can be used.
    static void ChargerModuleDeDemarrage();

    // Both give the texts anew, without what users had made of them (Traduction.h). False, with nothing changed, when there is
    // no such module, when it can't be read or when somebody refuses. The first raises Exception when "Config.lng" knows
    // nothing for the locale. Bringing the module up to date takes its time, during which nothing else goes on.
    static bool ChargerModuleDeRessources(Cardinal ALocale, MiseAJourModule AMiseAJour = MiseAJourModule::Oui,
                                          TCustomTraceur& ATraceur = TraceurParDefaut());
    static bool ChargerModuleDeRessources(const Chaine& AFichierRessources,
                                          MiseAJourModule AMiseAJour = MiseAJourModule::Oui,
                                          TCustomTraceur& ATraceur = TraceurParDefaut());

    // Empty without "Config.lng". When asked, passes over files that are missing and can't be fetched.
    static Chaine NomModulePourLaLocale(Cardinal ALocale, bool AAvecVerifPresence);
    static bool MenuChangementDeLangueAutorise();

    // In the order in which they are asked and told. False when it wasn't there.
    static void EnregistrerNotifiable(Ref<INotifiableChangementDeLangue> ANotifiable);
    static bool DesenregistrerNotifiable(const Ref<INotifiableChangementDeLangue>& ANotifiable);
};
