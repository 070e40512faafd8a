/*
 * Keeps one peer per channel kind; the same peer may serve several kinds.
 */
#include "transport/peers/GestionnaireInterlocuteurs.h"

TEXTE_TRADUISIBLE(GestionnaireInterlocuteurs, Doublon, u"Le canal %d a déjà un interlocuteur");

void TGestionnaireInterlocuteurs::Enregistrer(std::initializer_list<Integer> AGenres,
                                              const Ref<IInterlocuteur>& AInterlocuteur) {
    for (Integer genre : AGenres) {
        // A taken kind keeps its first peer, and the kinds before it in the list stay registered:
        // with 2 taken, {1, 2} registers 1 and raises.
        if (!FInterlocuteurs.emplace(genre, AInterlocuteur).second)
            throw EListError(RS_Doublon.Formater(genre));
    }
}

Ref<IInterlocuteur> TGestionnaireInterlocuteurs::GetInterlocuteur(Integer AGenre) const {
    auto trouve = FInterlocuteurs.find(AGenre);
    return trouve == FInterlocuteurs.end() ? nullptr : trouve->second;
}
