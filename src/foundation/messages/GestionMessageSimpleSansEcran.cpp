#include "foundation/messages/GestionMessageSimpleSansEcran.h"

TEXTE_TRADUISIBLE(GestionMessageSimpleSansEcran, AvecTitre, u"%s : %s");
TEXTE_TRADUISIBLE(GestionMessageSimpleSansEcran, Non, u"%s (réponse sans écran : non)");
TEXTE_TRADUISIBLE(GestionMessageSimpleSansEcran, Annuler, u"%s (réponse sans écran : annuler)");

namespace {

Chaine Ligne(const Chaine& ATexte, const Chaine& ATitre) {
    return ATitre.empty() ? ATexte : RS_AvecTitre.Formater(ATitre, ATexte);
}

}  // namespace

TGestionMessageSimpleSansEcran::TGestionMessageSimpleSansEcran(TypeJournal AJournal) : FJournal(std::move(AJournal)) {}

ReponseMessage TGestionMessageSimpleSansEcran::AfficherMessage(const TypeMessageSimple& AMessage) {
    Chaine ligne = Ligne(AMessage.Texte, AMessage.Titre);
    ReponseMessage reponse = ReponseMessage::Ok;
    if (AMessage.Boutons == BoutonsMessage::OuiNon) {
        ligne = RS_Non.Formater(ligne);
        reponse = ReponseMessage::Non;
    } else if (AMessage.Boutons == BoutonsMessage::OkAnnuler) {
        ligne = RS_Annuler.Formater(ligne);
        reponse = ReponseMessage::Annuler;
    }
    FJournal(AMessage.Genre, ligne);
    return reponse;
}

void TGestionMessageSimpleSansEcran::AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal) {
    FJournal(GenreMessage::Information, Ligne(ATexte, ATitre));
}

void TGestionMessageSimpleSansEcran::EcrireSurErreurStandard(GenreMessage, const Chaine& ALigne) {
    Consigner(ALigne);
}
