#include "serialisation/options/SupOptionsDebug.h"

namespace {

constexpr DeclOption Options[] = {
    {"NumeroCoursDansColonne", u"Active une colonne dans la liste avec le numéro du cours"},
    {"NumeroCoursDansBloc", u"Ajoute dans chaque bloc le numéro du cours"},
    {"NumeroCoursDansFicheCours", u"Ajoute le numéro du cours et la place du gabarit dans le titre de la fiche cours"},
    {"SauvegardeEnMinutes",
     u"Remplace les heures par des minutes dans les fréquences des sauvegardes (monoposte et serveur)"},
    {"LimiteNbMessagesNouveauCalculateur",
     u"Limite le nb de messages (place, semaine) si l'évaluation diffère entre ancien et nouveau"},
    {"NumeroMemoCours", u"Affiche le numéro article du mémo cours dans la cellule mémo avant le mémo"},
    {"AvecDemandeReservation", u"Affiche l'onglet demande de réservation en monoposte"},
    {"AncienneGrilleVisible", u"Affiche les anciennes grilles"},
    {"PageDebogageServiceWeb", u"Active ou désactive la page de débogage du service web sous /debug"},
    {"EspaceMobileAppariteur", u"Activer l'espace mobile appariteur", u"Espace mobile appariteur"},
};

}  // namespace

constexpr DeclNomOptions DeclOptionsDebug{u"Options SY Debug", OptionsDebug, Options};
