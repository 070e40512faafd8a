#pragma once
// The registry: settings kept apart from the program's files, as named values under keys. A key is a path of names
// separated by "\". Keys and names ignore case.
//
// The machine and the user have a tree each, in an XML file that only its owner can read and that may be edited by hand:
//
//     <Cle Chemin="Software\Orvane\Traces"><Valeur Nom="Reseau" Entier="3" /></Cle>
//
// Several programs may use them at once. A damaged file is neither read nor written until somebody has corrected it.
#include <variant>

#include "platform/Types.h"

enum class RacineRegistre { Machine, Utilisateur };
// A text ends at its first null character; a list holds no empty text.
using ValeurRegistre = std::variant<Integer, Chaine, TableauChaine, Octets>;

// All of these raise EOSError, or the errors of platform/files/Fichiers.h, when the registry can't be reached.
std::optional<ValeurRegistre> LireRegistre(RacineRegistre ARacine, VueChaine ACle, VueChaine ANom);
bool CleRegistreExiste(RacineRegistre ARacine, VueChaine ACle);
// Makes the key where it is missing.
void EcrireRegistre(RacineRegistre ARacine, VueChaine ACle, VueChaine ANom, const ValeurRegistre& AValeur);
// With its values. False when there is no such key, or when it has keys below it.
bool SupprimerCleRegistre(RacineRegistre ARacine, VueChaine ACle);
