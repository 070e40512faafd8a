#include "http/published/catalogue/OptionsFichiersInternet.h"

namespace {

constexpr DeclOption Options[] = {
    {"ActiverRegroupement", u"Publie les regroupements à la place de leurs fichiers"},
    {"ActiverLectureRessource", u"Lit les fichiers dans l'exécutable plutôt que sur le disque"},
    {"InclureFichiersDebug", u"Déclare les fichiers DEBUG (sur le disque seulement)"},
    {"ActiverStrictMode", u"Fait précéder les scripts de \"use strict\""},
    {"Offuscateur.ActiverOffuscateurJs", u"Compacte les scripts lus sur le disque"},
    {"Offuscateur.ActiverOffuscateurCss", u"Compacte les feuilles de style lues sur le disque"},
    {"Offuscateur.ActiverTrace", u"Trace le compactage"},
    {"Offuscateur.SupprimerCommentaires", u"Supprime les commentaires"},
    {"Offuscateur.SupprimerCaracteresInutile", u"Supprime les blancs et les retours à la ligne inutiles"},
    {"Offuscateur.SupprimerAssert", u"Supprime les appels de assert"},
    {"Offuscateur.SupprimerZonesDebug", u"Supprime les zones DEBUG"},
    {"Offuscateur.MaxCaracteresLigne", u"Longueur maximale d'une ligne (0 : sans limite)"},
};

}  // namespace

constexpr DeclNomOptions DeclOptionsFichiersInternet{u"Options Fichiers Internet", OptionsFichiersInternet, Options};
