/*
 * Runs the fixed sequence of steps that writes or reads an item, and leaves the steps themselves
 * to the derived classes. It also tells the listeners of OnDelete that the item is going, and the
 * derived class that partial sending has changed.
 */
#include "netbase/engine/CustomNetDonnee.h"

#include "netbase/engine/ErreursNetBase.h"

TEXTE_TRADUISIBLE(CustomNetDonnee, Serialisation, u"Erreur de sérialisation NetDonnee %s");
TEXTE_TRADUISIBLE(CustomNetDonnee, Deserialisation, u"Erreur de désérialisation NetDonnee %s");

TCustomNetDonnee::TCustomNetDonnee(TNetBase& ANetBase, Chaine ANom, TypeVersion AVersion)
    : FNetBase(ANetBase), FNom(std::move(ANom)), FVersion(std::move(AVersion)) {}

void TCustomNetDonnee::AvantDestruction() {
    OnDelete.Invoke(*this);
}

void TCustomNetDonnee::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    // Stays null as long as no step answers a result, which is how success is recognised below.
    // Only answered results are gathered: an exception thrown by a step leaves at once, and the
    // steps after it don't run.
    Ref<IResultat> erreur;
    AjouterResultatAErreurFmt(AvantSerialisation(), erreur, RS_Serialisation, FNom);
    AjouterResultatAErreurFmt(SerialiserEntete(AFormatter), erreur, RS_Serialisation, FNom);
    AjouterResultatAErreurFmt(SerialiserDonnees(AFormatter), erreur, RS_Serialisation, FNom);
    AjouterResultatAErreurFmt(ApresSerialisation(), erreur, RS_Serialisation, FNom);
    if (erreur)
        throw EExceptionSerializationNetDonnee(erreur);
}

void TCustomNetDonnee::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    Ref<IResultat> erreur;
    AjouterResultatAErreurFmt(AvantDeserialisation(), erreur, RS_Deserialisation, FNom);
    AjouterResultatAErreurFmt(DeserialiserEntete(AFormatter), erreur, RS_Deserialisation, FNom);
    AjouterResultatAErreurFmt(DeserialiserDonnees(AFormatter), erreur, RS_Deserialisation, FNom);
    AjouterResultatAErreurFmt(ApresDeserialisation(), erreur, RS_Deserialisation, FNom);
    if (erreur)
        throw EExceptionDeserializationNetDonnee(erreur);
}

void TCustomNetDonnee::SetEnvoiPartiel(bool AEnvoiPartiel) {
    // Setting the same value again does nothing, so two calls with true run Activer once.
    if (AEnvoiPartiel == FEnvoiPartiel)
        return;
    // Stored before the hook is called, so that GetEnvoiPartiel already gives the new state inside
    // it.
    FEnvoiPartiel = AEnvoiPartiel;
    if (FEnvoiPartiel)
        Activer();
    else
        Desactiver();
}
