// The input is what a peer sends. Its first byte chooses where it goes in: as it stands, as the message inside a sound frame,
// or as what an encrypted frame hides; mutations would else die on the first checksum. Only EMauvaisFormat may come out.
#include <cstdlib>

#include "platform/codecs/Compression.h"
#include "transport/links/Champ.h"
#include "transport/links/Protocole.h"

namespace {

const TypeEtatChiffrement Session{FormatTrame::Chiffre, u"session"};

Octets Recus(Byte AChoix, VueOctets AOctets) {
    Octets octets(AOctets.begin(), AOctets.end());
    if (AChoix % 3 == 0)
        return octets;
    if (AChoix % 3 == 1)
        return ChiffrerTrame(octets, Session);
    Octets trame = {1, 1};
    ChampDonnees{{2}}.Ecrire(trame, CompresserZlib(octets));
    return trame;
}

void Lire(const TypeMessage& AMessage) {
    if (AMessage.OrdreID == CM_ENVOYER_HOST.OrdreID)
        ConvertirHostServeur(AMessage.Parametre).VersionBase.EnVersion();
    else if (AMessage.OrdreID == CM_ENVOYER_OrdreReseau.OrdreID)
        TypeEnvoiOrdreReseau::Lire(AMessage);
    else if (AMessage.OrdreID == CM_REPONDRE_OrdreReseau.OrdreID)
        TypeReponseOrdreReseau::Lire(AMessage.Parametre);
    else if (AMessage.OrdreID == CM_ENVOYER_MESSAGE.OrdreID)
        TypeEnvoiMessage::Lire(AMessage.Parametre);
    else if (AMessage.OrdreID == CM_DECONNEXION.OrdreID)
        TypeEnvoiDeconnexion::Lire(AMessage.Parametre);
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* ADonnees, size_t ATaille) {
    if (ATaille == 0)
        return 0;
    const Octets recus = Recus(ADonnees[0], {ADonnees + 1, ATaille - 1});
    VueOctets reste = recus;
    try {
        for (std::size_t avant = reste.size(); auto message = DecoderTrame(reste, Session); avant = reste.size()) {
            if (reste.size() >= avant)
                std::abort();
            Lire(*message);
        }
    } catch (const EMauvaisFormat&) {
    }
    return 0;
}
