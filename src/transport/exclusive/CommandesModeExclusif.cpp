#include "transport/exclusive/CommandesModeExclusif.h"

TEXTE_TRADUISIBLE(CommandesModeExclusif, SansGestionnaire,
                  u"Erreur interne : Pas de gestionnaire d'état du mode exclusif");

REALISER_CLASSE(TDemanderModeExclusif)
REALISER_CLASSE(TLibererModeExclusif)
REALISER_CLASSE(TNotifierChangementModeExclusif)
REALISER_CLASSE(TNotifierChangementVerrouModeExclusif)

namespace {

template <class I>
Ref<I> Gestionnaire() {
    Ref<I> gestionnaire = ObtenirExtension<I>();
    if (!gestionnaire)
        throw Exception(RS_SansGestionnaire);
    return gestionnaire;
}

// A value of one byte travels in four.
template <class E>
void LireValeur(IFormatter& AFormatter, E& AValeur) {
    Cardinal valeur = 0;
    AFormatter.ReadCardinal(valeur);
    AValeur = E(Byte(valeur));
}

}  // namespace

void TCommandeModeExclusif::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireReponse(AFormatter, AFormat);
    AFormatter.WriteBool(Accorde);
}

void TCommandeModeExclusif::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireReponse(AFormatter, AFormat);
    AFormatter.ReadBool(Accorde);
}

Ref<IResultat> TDemanderModeExclusif::Traiter() {
    auto etat = Gestionnaire<IManipulationEtatModeExclusif>();
    Accorde = etat->ChangerModeExclusif(true, GP_Client, IdentConnexionEmetteur());
    if (Accorde) {
        etat->SetAction(Action);
        etat->SetModificationsValidees(false);
    }
    return nullptr;
}

void TDemanderModeExclusif::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(Action);
}

void TDemanderModeExclusif::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    LireValeur(AFormatter, Action);
}

// Validated changes lock every client but the one that asked; without them that one alone is locked.
Ref<IResultat> TLibererModeExclusif::Traiter() {
    auto etat = Gestionnaire<IManipulationEtatModeExclusif>();
    auto consultation = Gestionnaire<IConsultationEtatModeExclusif>();
    if (!consultation->GetModificationsValidees())
        etat->SetModificationsValidees(ModificationsValidees);
    etat->SetAction(Action);
    Accorde = etat->ChangerModeExclusif(false, GP_Client, IdentConnexionEmetteur());
    if (!Accorde)
        return nullptr;
    if (ModificationsValidees)
        etat->ChangerVerrouModeExclusif(true, GP_Client, 0);
    etat->ChangerVerrouModeExclusif(!ModificationsValidees, GP_Client, consultation->GetIdentDemandeur());
    return nullptr;
}

void TLibererModeExclusif::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteBool(ModificationsValidees);
    AFormatter.WriteCardinal(Action);
}

void TLibererModeExclusif::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    AFormatter.ReadBool(ModificationsValidees);
    LireValeur(AFormatter, Action);
}

Ref<IResultat> TNotifierChangementModeExclusif::Traiter() {
    auto etat = Gestionnaire<IManipulationEtatModeExclusif>();
    etat->SetModificationsValidees(Changement.ModificationsValidees);
    etat->SetAction(Changement.Action);
    etat->SetIdentDemandeur(Changement.IdentDemandeur);
    etat->ChangerModeExclusif(Changement.ModeExclusif, Changement.GenreProcess, Changement.IdentConnexion);
    return nullptr;
}

void TNotifierChangementModeExclusif::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(Changement.GenreProcess);
    AFormatter.WriteInteger(Changement.IdentConnexion);
    AFormatter.WriteBool(Changement.ModeExclusif);
    AFormatter.WriteBool(Changement.ModificationsValidees);
    AFormatter.WriteCardinal(Changement.Action);
    AFormatter.WriteInteger(Changement.IdentDemandeur);
}

void TNotifierChangementModeExclusif::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    LireValeur(AFormatter, Changement.GenreProcess);
    AFormatter.ReadInteger(Changement.IdentConnexion);
    AFormatter.ReadBool(Changement.ModeExclusif);
    AFormatter.ReadBool(Changement.ModificationsValidees);
    LireValeur(AFormatter, Changement.Action);
    AFormatter.ReadInteger(Changement.IdentDemandeur);
}

Ref<IResultat> TNotifierChangementVerrouModeExclusif::Traiter() {
    Gestionnaire<IManipulationEtatModeExclusif>()->ChangerVerrouModeExclusif(
        Changement.VerrouModeExclusif, Changement.GenreProcess, Changement.IdentConnexion);
    return nullptr;
}

void TNotifierChangementVerrouModeExclusif::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    AFormatter.WriteCardinal(Changement.GenreProcess);
    AFormatter.WriteInteger(Changement.IdentConnexion);
    AFormatter.WriteBool(Changement.VerrouModeExclusif);
}

void TNotifierChangementVerrouModeExclusif::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    LireValeur(AFormatter, Changement.GenreProcess);
    AFormatter.ReadInteger(Changement.IdentConnexion);
    AFormatter.ReadBool(Changement.VerrouModeExclusif);
}
