#include "serialisation/formatters/FormatSerialisation.h"

#define FORMAT_SERIALISATION(I, Ecrire, Lire) OperationFormat<I, &I::Ecrire>, OperationFormat<I, &I::Lire>

const TFormatSerialisation TFSComplet{FORMAT_SERIALISATION(IFSComplet, Serialiser, Deserialiser)};
const TFormatSerialisation TFSElements{FORMAT_SERIALISATION(IFSElements, SerialiserValeur, DeserialiserValeur),
                                       &TFSComplet};
const TFormatSerialisation TFSModeRequete{FORMAT_SERIALISATION(IFSModeRequete, EcrireRequete, LireRequete),
                                          &TFSComplet};
const TFormatSerialisation TFSModeReponse{FORMAT_SERIALISATION(IFSModeReponse, EcrireReponse, LireReponse),
                                          &TFSComplet};
const TFormatSerialisation TFSTraceInfoInvocation{
    OperationFormat<IFSTraceInfoInvocation, &IFSTraceInfoInvocation::Tracer>,
    [](IInterface&, IFormatter&, const TFormatSerialisation&) { return true; }, &TFSComplet};

void TFormatSerialisation::Serialiser(IInterface& AObjet, IFormatter& AFormatter) const {
    for (const TFormatSerialisation* format = this; format; format = format->Repli) {
        if (format->Ecriture(AObjet, AFormatter, *this))
            return;
    }
}

void TFormatSerialisation::Deserialiser(IInterface& AObjet, IFormatter& AFormatter) const {
    for (const TFormatSerialisation* format = this; format; format = format->Repli) {
        if (format->Lecture(AObjet, AFormatter, *this))
            return;
    }
}
