#include "transport/services/parameters/SerialisateurParametreTableau.h"

#include "transport/services/parameters/BlocsDescription.h"
#include "transport/services/parameters/ValeurBrute.h"

REALISER_CLASSE_ABSTRAITE(TSerialisateurParametreTableau)
REALISER_CLASSE(TSerialisateurParametreTableauDynamique)
REALISER_CLASSE(TSerialisateurParametreTableauOuvert)
REALISER_CLASSE(TSerialisateurParametreTableauTailleFixe)

namespace {

ValeurParametre Element(ValeurParametre APremier, std::size_t ARang) {
    return {static_cast<Byte*>(APremier.Adresse) + ARang * APremier.Type.Taille, APremier.Type};
}

}  // namespace

TInfoParametreServiceInvocable* TSerialisateurParametreTableau::GetSousParametre(VueChaine ANom) {
    std::size_t point = ANom.find(u'.');
    return point == ANom.npos ? &FInfoElements : FInfoElements.GetSousParametre(ANom.substr(point + 1));
}

void TSerialisateurParametreTableau::EcrireElements(ValeurParametre APremier, std::size_t ANombre,
                                                    EchangeParametres& AEchange) const {
    for (std::size_t rang = 0; rang < ANombre; ++rang)
        FInfoElements.Serialisateur->Ecrire(Element(APremier, rang), AEchange);
}

void TSerialisateurParametreTableau::LireElements(ValeurParametre APremier, std::size_t ANombre,
                                                  EchangeParametres& AEchange) const {
    for (std::size_t rang = 0; rang < ANombre; ++rang)
        FInfoElements.Serialisateur->Lire(Element(APremier, rang), AEchange);
}

void TSerialisateurParametreTableau::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    FInfoElements.Serialiser(AFormatter, AFormat);
}

void TSerialisateurParametreTableau::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    FInfoElements.Deserialiser(AFormatter, AFormat);
}

void TSerialisateurParametreTableau::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametre::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"SousParametreElements", [&] { FInfoElements.Tracer(AFormatter); });
}

bool TSerialisateurParametreTableauDynamique::Convient(const DescriptionType& AType,
                                                       const IFormatter& AFormatter) const {
    return AType.Sorte == tkDynArray && FInfoElements.Convient(*AType.Element, AFormatter);
}

void TSerialisateurParametreTableauDynamique::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    const OperationsListe& liste = *AValeur.Type.Liste;
    std::size_t nombre = liste.Nombre(AValeur.Adresse);
    AEchange.Formatter.WriteInteger(Integer(nombre) - Manque());
    EcrireElements({const_cast<void*>(liste.Elements(AValeur.Adresse)), *AValeur.Type.Element}, nombre, AEchange);
}

void TSerialisateurParametreTableauDynamique::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    const OperationsListe& liste = *AValeur.Type.Liste;
    Integer nombre = LireNombreExact(AEchange.Formatter, 1, Manque());
    liste.Redimensionner(AValeur.Adresse, 0);
    LireElements({liste.Redimensionner(AValeur.Adresse, nombre), *AValeur.Type.Element}, nombre, AEchange);
}

std::optional<Int64> TSerialisateurParametreTableauTailleFixe::OctetsBruts() const {
    std::optional<Int64> octets = FInfoElements.OctetsBruts();
    if (!octets || !std::in_range<Integer>(*octets * FNombreElements))
        return {};
    return *octets * FNombreElements;
}

bool TSerialisateurParametreTableauTailleFixe::Convient(const DescriptionType& AType,
                                                        const IFormatter& AFormatter) const {
    if (ConvientBrut(AType))
        return true;
    return AType.Sorte == tkArray && AType.Nombre == Cardinal(FNombreElements) &&
           FInfoElements.Convient(*AType.Element, AFormatter);
}

void TSerialisateurParametreTableauTailleFixe::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (ConvientBrut(AValeur.Type))
        EcrireBrut(AValeur, AEchange.Formatter);
    else
        EcrireElements({AValeur.Adresse, *AValeur.Type.Element}, FNombreElements, AEchange);
}

void TSerialisateurParametreTableauTailleFixe::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (ConvientBrut(AValeur.Type))
        LireBrut(AValeur, AEchange.Formatter);
    else
        LireElements({AValeur.Adresse, *AValeur.Type.Element}, FNombreElements, AEchange);
}

void TSerialisateurParametreTableauTailleFixe::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreTableau::Serialiser(AFormatter, AFormat);
    AFormatter.WriteInteger(FNombreElements);
}

void TSerialisateurParametreTableauTailleFixe::Deserialiser(IFormatter& AFormatter,
                                                            const TFormatSerialisation& AFormat) {
    TSerialisateurParametreTableau::Deserialiser(AFormatter, AFormat);
    FNombreElements = LireTaille(AFormatter);
}

void TSerialisateurParametreTableauTailleFixe::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametreTableau::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"NombreElements", FNombreElements);
}
