#include "serialisation/options/SupOptionsDebug.h"

namespace {

constexpr DeclOption Options[] = {
    SansEffet({"NumeroCoursDansColonne", u"Active une colonne dans la liste avec le numéro du cours"}),
    SansEffet({"NumeroCoursDansBloc", u"Ajoute dans chaque bloc le numéro du cours"}),
    SansEffet({"NumeroCoursDansFicheCours",
               u"Ajoute le numéro du cours et la place du gabarit dans le titre de la fiche cours"}),
    SansEffet({"SauvegardeEnMinutes",
               u"Remplace les heures par des minutes dans les fréquences des sauvegardes (monoposte et serveur)"}),
    SansEffet({"LimiteNbMessagesNouveauCalculateur",
               u"Limite le nb de messages (place, semaine) si l'évaluation diffère entre ancien et nouveau"}),
    SansEffet({"NumeroMemoCours", u"Affiche le numéro article du mémo cours dans la cellule mémo avant le mémo"}),
    SansEffet({"AvecDemandeReservation", u"Affiche l'onglet demande de réservation en monoposte"}),
    SansEffet({"AncienneGrilleVisible", u"Affiche les anciennes grilles"}),
    SansEffet({"PageDebogageServiceWeb", u"Active ou désactive la page de débogage du service web sous /debug"}),
    {"EspaceMobileAppariteur", u"Activer l'espace mobile appariteur", u"Espace mobile appariteur"},
};

}  // namespace

constexpr DeclNomOptions DeclOptionsDebug{u"Options SY Debug", OptionsDebug, Options};
