/*
 * Reads and writes single values, and the settings that each serialiser takes along in a
 * description, such as a size or a GUID. Raw values and texts go straight to the formatter.
 * Objects have two forms: whole, where reading may replace the reference, and in place, where the
 * state is loaded into the object already there. The operations on values cast or reinterpret the
 * memory without checking, so Convient must have accepted the type first.
 */
#include "transport/services/parameters/SerialisateurParametre.h"

#include "transport/services/parameters/BlocsDescription.h"
#include "transport/services/parameters/ValeurBrute.h"

REALISER_CLASSE_ABSTRAITE(TSerialisateurParametre)
REALISER_CLASSE(TSerialisateurParametreRaw)
REALISER_CLASSE(TSerialisateurParametreString)
REALISER_CLASSE(TSerialisateurParametreWideString)
REALISER_CLASSE(TSerialisateurParametreObject)
REALISER_CLASSE(TSerialisateurParametreInterface)

void TSerialisateurParametre::Tracer(IFormatter& AFormatter, const TFormatSerialisation&) {
    EcrireBlocClasse(AFormatter, Classe().Nom);
}

bool TSerialisateurParametre::ConvientBrut(const DescriptionType& AType) const {
    std::optional<Int64> taille = TailleBrute(AType);
    // Two empty optionals compare equal, so the first test is needed to refuse a type without a
    // flat size when the serialiser has none either. A serialiser of 8 raw bytes takes a flat type
    // of 8 and refuses one of 4.
    return taille && taille == OctetsBruts();
}

Integer TSerialisateurParametre::LireTaille(IFormatter& AFormatter) {
    Integer taille = 0;
    AFormatter.ReadInteger(taille);
    if (taille < 0)
        throw EReadError(RS_LectureFlux);
    return taille;
}

void TSerialisateurParametreRaw::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    EcrireBrut(AValeur, AEchange.Formatter);
}

void TSerialisateurParametreRaw::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    LireBrut(AValeur, AEchange.Formatter);
}

void TSerialisateurParametreRaw::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteInteger(FTaille);
}

void TSerialisateurParametreRaw::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    FTaille = LireTaille(AFormatter);
}

void TSerialisateurParametreRaw::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametre::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"Taille", FTaille);
}

void TSerialisateurParametreString::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    AEchange.Formatter.WriteString(AValeur.En<Chaine>());
}

void TSerialisateurParametreString::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    AEchange.Formatter.ReadString(AValeur.En<Chaine>());
}

void TSerialisateurParametreObject::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    Ref<IInterface> objet = static_cast<const DescriptionReference&>(AValeur.Type).Lire(AValeur.Adresse);
    if (!AEchange.EnPlace) {
        // The formatter would write nothing for it, and the peer take the next value in its place.
        objet.Exiger<IAvecMetaInfoClasse>();
        AEchange.Formatter.WriteInterface(objet, TFSComplet);
    } else if (objet) {
        TFSComplet.Serialiser(*objet, AEchange.Formatter);
    }
}

void TSerialisateurParametreObject::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    const auto& reference = static_cast<const DescriptionReference&>(AValeur.Type);
    if (AEchange.EnPlace) {
        // The reference itself isn't assigned here: other holders of the object see the new state
        // as well.
        if (Ref<IInterface> objet = reference.Lire(AValeur.Adresse))
            TFSComplet.Deserialiser(*objet, AEchange.Formatter);
        return;
    }
    Ref<IInterface> objet;
    AEchange.Formatter.ReadInterface(objet, TFSComplet);
    // A null that was received is assigned and clears the reference. A refused object has already
    // been taken from the stream, so the next value is still read from its right place.
    if (!objet || Accepte(*objet))
        reference.Affecter(AValeur.Adresse, objet);
}

// The GUID serves as a filter when a value is read, through Accepte; Convient and Ecrire don't
// look at it.
void TSerialisateurParametreInterface::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteGUID(FGuid);
}

void TSerialisateurParametreInterface::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.ReadGUID(FGuid);
}

void TSerialisateurParametreInterface::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreObject::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"Guid", [&] { AFormatter.WriteGUID(FGuid); });
}
