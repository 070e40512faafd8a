#pragma once
// The steps of which the program's start and stop are made, in ordered lists: a step is one line.
//
//     PUBLIER(IGestionnaireCAS, TGestionnaireCAS)  // creates the component and publishes it in the extension registry
//     RETIRER(IGestionnaireCAS)                    // takes it out again, which does nothing when it isn't there
//     CHARGER_OPTIONS(DeclOptionsLibrairies)       // reads the file of a set of options, where there is one
//     DemarrerServeur                              // any other void function without arguments
#include "foundation/objects/DictionnaireExtensions.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/options/OptionsWrapper.h"

using Etape = void (*)();
using Etapes = std::initializer_list<Etape>;

// What follows the class goes to its constructor.
#define PUBLIER(I, T, ...) \
    [] { TSingletonDictionnaireExtensions::Objet().AjouterExtension(IdDe<I>(), Ref<I>(Creer<T>(__VA_ARGS__))); }
#define RETIRER(I) [] { TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IdDe<I>()); }
#define CHARGER_OPTIONS(Decl) [] { TOptionsWrapper::ChargerDepuisFichier(Decl); }

// The first one that raises ends the list.
void Derouler(const Etapes& AEtapes);
// Tells of one that raises and goes on.
void DeroulerToutes(const Etapes& AEtapes);
