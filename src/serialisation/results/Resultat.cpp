/*
 * Keeps results as a tree and moves them through streams and exceptions. A result writes the count
 * of its children, then the children; TErreur adds its label after them, and EResultat writes its
 * message before its result.
 */
#include "serialisation/results/Resultat.h"

REALISER_CLASSE(TResultat)
REALISER_CLASSE(TErreur_)
REALISER_CLASSE(TErreur)
REALISER_CLASSE(TErreurAnnulation)
REALISER_EXCEPTION_SERIALISABLE(EResultat)
REALISER_EXCEPTION_SERIALISABLE(EResultatAnnulation)

void TResultat::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.WriteInteger(GetNbResultats());
    for (const Ref<IResultat>& resultat : FResultats)
        AFormatter.WriteInterface(resultat, AFormat);
}

void TResultat::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    for (Integer n = LireNombre(AFormatter, 4); n > 0; --n) {
        Ref<IInterface> objet;
        AFormatter.ReadInterface(objet, AFormat);
        // An empty reference is left out, so fewer children may be held than the number read.
        AjouterResultat(objet.Comme<IResultat>());
    }
}

std::vector<Ref<IResultat>> TResultat::GetTousLesResultats() const {
    std::vector<Ref<IResultat>> tous;
    // Depth first: if A holds A1 and is followed by B, the list is A, A1, B.
    for (const Ref<IResultat>& resultat : FResultats) {
        tous.push_back(resultat);
        std::vector<Ref<IResultat>> siens = resultat->GetTousLesResultats();
        tous.insert(tous.end(), siens.begin(), siens.end());
    }
    return tous;
}

void TResultat::Lever() {
    // EstAnnulation is virtual, so TErreurAnnulation gets its own exception without overriding
    // Lever.
    if (EstAnnulation())
        throw EResultatAnnulation(this);
    throw EResultat(this);
}

void TResultat::AjouterResultat(const Ref<IResultat>& AResultat) {
    if (AResultat)
        FResultats.push_back(AResultat);
}

void TResultat::AjouterA(const Ref<IResultat>& AResultat) {
    if (AResultat)
        AResultat->AjouterResultat(this);
}

void TErreur_::AjouterAuResultat(Ref<IResultat>& AResultat, const Chaine& AMessage) {
    // Only the first error uses AMessage; later ones join the result already made.
    if (!AResultat)
        AResultat = Creer<TErreur>(AMessage);
    AjouterA(AResultat);
}

void TErreur::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TErreur_::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(FLibelle);
}

void TErreur::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TErreur_::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(FLibelle);
}

// The base is built before FResultat, so the label is read before AResultat is moved from.
EResultat::EResultat(Ref<IResultat> AResultat)
    : EExceptionSerialisable(AResultat ? AResultat->Libelle() : Chaine()), FResultat(std::move(AResultat)) {}

void EResultat::AjouterResultatParent(const Ref<IResultat>& AResultat) {
    // The old result goes under the new one before FResultat changes; afterwards the parent would
    // be added to itself. AResultat must not be empty.
    AResultat->AjouterResultat(FResultat);
    FResultat = AResultat;
    ChangerMessage(FResultat->Libelle());
}

void EResultat::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const {
    EExceptionSerialisable::Serialiser(AFormatter, AFormat);
    AFormatter.WriteInterface(FResultat, AFormat);
}

void EResultat::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    EExceptionSerialisable::Deserialiser(AFormatter, AFormat);
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, AFormat);
    FResultat = objet.Comme<IResultat>();
    // The result's label replaces the message just read, which stays when there is no result.
    if (FResultat)
        ChangerMessage(FResultat->Libelle());
}
