#include "transport/services/parameters/SerialisateurParametreRecord.h"

#include "transport/services/parameters/BlocsDescription.h"
#include "transport/services/parameters/ValeurBrute.h"

REALISER_CLASSE(TSerialisateurParametreRecord)

std::optional<Int64> TSerialisateurParametreRecord::OctetsBruts() const {
    Int64 total = 0;
    for (const TInfoParametreServiceInvocable& champ : FInfoChamps.Infos) {
        std::optional<Int64> octets = champ.OctetsBruts();
        if (!octets || !std::in_range<Integer>(total + *octets))
            return {};
        total += *octets;
    }
    return total;
}

bool TSerialisateurParametreRecord::Convient(const DescriptionType& AType, const IFormatter& AFormatter) const {
    return ChampsConviennent(AType, AFormatter) || ConvientBrut(AType);
}

bool TSerialisateurParametreRecord::ChampsConviennent(const DescriptionType& AType,
                                                      const IFormatter& AFormatter) const {
    auto convient = [&](const TInfoParametreServiceInvocable& AInfo, const ChampDecrit& AChamp) {
        return AInfo.Convient(*AChamp.Type, AFormatter);
    };
    return !AType.Champs.empty() && std::ranges::equal(FInfoChamps.Infos, AType.Champs, convient);
}

void TSerialisateurParametreRecord::NoterGenres(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (!ChampsConviennent(AValeur.Type, AEchange.Formatter))
        return;
    for (std::size_t rang = 0; rang < FInfoChamps.Infos.size(); ++rang)
        FInfoChamps.Infos[rang].NoterGenres(AValeur.Champ(rang), AEchange);
}

void TSerialisateurParametreRecord::Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (!ChampsConviennent(AValeur.Type, AEchange.Formatter))
        return EcrireBrut(AValeur, AEchange.Formatter);
    NoterGenres(AValeur, AEchange);  // in an array, each record has its own
    for (std::size_t rang = 0; rang < FInfoChamps.Infos.size(); ++rang)
        FInfoChamps.Infos[rang].Serialisateur->Ecrire(AValeur.Champ(rang), AEchange);
}

void TSerialisateurParametreRecord::Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (!ChampsConviennent(AValeur.Type, AEchange.Formatter))
        return LireBrut(AValeur, AEchange.Formatter);
    for (std::size_t rang = 0; rang < FInfoChamps.Infos.size(); ++rang)
        FInfoChamps.Infos[rang].Serialisateur->Lire(AValeur.Champ(rang), AEchange);
}

void TSerialisateurParametreRecord::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.WriteInteger(FTaille);
    FInfoChamps.Serialiser(AFormatter, AFormat);
}

void TSerialisateurParametreRecord::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    FTaille = LireTaille(AFormatter);
    FInfoChamps.Deserialiser(AFormatter, AFormat);
}

void TSerialisateurParametreRecord::Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TSerialisateurParametre::Tracer(AFormatter, AFormat);
    EcrireBloc(AFormatter, u"Taille", FTaille);
    EcrireBloc(AFormatter, u"InfoChamps", [&] { FInfoChamps.Tracer(AFormatter); });
}
