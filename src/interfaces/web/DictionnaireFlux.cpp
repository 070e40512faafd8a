#include "interfaces/web/DictionnaireFlux.h"

REALISER_CLASSE(TDictionnaireFlux)

void TDictionnaireFlux::AjouterFlux(const Chaine& ACle, const Ref<TFluxSerialisable>& AStream,
                                    bool ADevientProprietaire) {
    Ref<TFluxSerialisable> flux = AStream;
    if (!ADevientProprietaire) {
        // The caller goes on using its own stream, so the entry gets a separate one; otherwise
        // both share one object.
        flux = Creer<TFluxSerialisable>();
        flux->Contenu() = AStream->Contenu();
    }
    FFlux.SetValeur(ACle, flux);
}

Int64 TDictionnaireFlux::TailleTotale() const {
    Int64 total = 0;
    for (const auto& [cle, flux] : FFlux)
        total += flux->Taille();
    return total;
}

void TDictionnaireFlux::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    Ref<IBinaryFormatter> binaire = Ref(&AFormatter).Exiger<IBinaryFormatter>();
    binaire->WriteInteger(FFlux.GetNombre());
    for (const auto& [cle, flux] : FFlux) {
        binaire->WriteString(cle);
        binaire->WriteStream(*flux);
    }
}

void TDictionnaireFlux::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    Ref<IBinaryFormatter> binaire = Ref(&AFormatter).Exiger<IBinaryFormatter>();
    // What was held before is dropped, not merged with what is read.
    FFlux.Vider();
    for (Integer n = LireNombre(AFormatter, 2 * sizeof(Integer)); n > 0; --n) {
        Chaine cle;
        Ref<TFluxSerialisable> flux = Creer<TFluxSerialisable>();
        binaire->ReadString(cle);
        binaire->ReadStream(*flux);
        // Whoever reads the entry next starts at its first byte.
        flux->DefinirPosition(0);
        FFlux.SetValeur(cle, flux);
    }
}
