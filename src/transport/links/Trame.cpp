/*
 * Turns messages into frames and back. Sending goes through ConstruireTrame, which deflates header
 * and payload together, then ChiffrerTrame, which wraps the result once more if the state asks for
 * it. Receiving goes through DecoderTrame, which checks the header, waits for a whole frame, moves
 * the caller's view past it and undoes the layers. No state is kept between calls: the caller
 * holds the bytes, the format and the key.
 */
#include "transport/links/Trame.h"

#include "platform/codecs/Compression.h"
#include "platform/text/Format.h"
#include "transport/links/Champ.h"
#include "transport/links/ChiffrementClientServeur.h"
#include "transport/links/Type_CommIp.h"

TEXTE_TRADUISIBLE(Trame, Version, u"Version %d non supportée");
TEXTE_TRADUISIBLE(Trame, Format, u"Format %d inconnu");
TEXTE_TRADUISIBLE(Trame, Decodage, u"Exception (%s) pendant le décodége de l'ordre");

namespace {

constexpr Byte VersionProtocole = 1;

namespace Trame {
constexpr Champ<Byte> Version{0};
constexpr Champ<FormatTrame> Format{1};
// The length sits in bytes 2 to 5, so the body starts at 6.
constexpr ChampDonnees Corps{{2}};
constexpr std::size_t TailleEnTete = Corps.Taille.Fin();
}  // namespace Trame

namespace Message {
constexpr Champ<Byte> Version{0};
constexpr Champ<Cardinal> OrdreID{2};
constexpr Champ<Integer> IdentConnexion{6};
constexpr Champ<TypeGenreEchange> Genre{10};
// Byte 1 belongs to no field. The payload's length takes bytes 11 to 14, and the payload starts at
// 15.
constexpr ChampDonnees Parametre{{11}};
constexpr std::size_t TailleEnTete = Parametre.Taille.Fin();
}  // namespace Message

// A body may hold a hundred megabytes: no more copies of it are kept than are needed.
Octets Encadrer(FormatTrame AFormat, Octets ACorps) {
    Octets enTete;
    Trame::Version.Ecrire(enTete, VersionProtocole);
    Trame::Format.Ecrire(enTete, AFormat);
    Trame::Corps.Taille.Ecrire(enTete, Integer(ACorps.size()));
    ACorps.insert(ACorps.begin(), enTete.begin(), enTete.end());
    return ACorps;
}

TypeMessage LireMessage(VueOctets ACorps, Cardinal ATailleMax) {
    // The message's header is inflated too, so its 15 bytes come on top of the limit and a payload
    // of exactly ATailleMax still fits.
    Octets message = DecompresserZlib(ACorps, Message::TailleEnTete + ATailleMax);
    VueOctets parametre = Message::Parametre.Lire(message);
    return {Message::OrdreID.Lire(message),
            {Message::IdentConnexion.Lire(message), Message::Genre.Lire(message)},
            Octets(parametre.begin(), parametre.end())};
}

TypeMessage DechiffrerTrame(VueOctets ACorps, const TypeEtatChiffrement& AEtat, Cardinal ATailleMax) {
    // An encrypted frame that comes while the state is still plain gives an empty message, whose
    // code 0 is CM_MAINTIEN_CONNEXION.
    if (AEtat.Format != FormatTrame::Chiffre)
        return {};
    std::optional<Octets> trame = TChiffreurClientServeur(AEtat.Cle).TryDechiffrer(ACorps);
    return trame ? LireMessage(Trame::Corps.Lire(*trame), ATailleMax) : TypeMessage();
}

// As soon as these bytes are there: what isn't a peer of ours is told at its first byte.
void VerifierEnTete(VueOctets ARecus) {
    if (ARecus.size() >= Trame::Version.Fin() && Trame::Version.Lire(ARecus) != VersionProtocole)
        throw EMauvaisFormat(RS_Version.Formater(Trame::Version.Lire(ARecus)));
    if (ARecus.size() >= Trame::Format.Fin() && Trame::Format.Lire(ARecus) > FormatTrame::Chiffre)
        throw EMauvaisFormat(RS_Format.Formater(Byte(Trame::Format.Lire(ARecus))));
}

std::optional<TypeMessage> PrendreTrame(VueOctets& ARecus, const TypeEtatChiffrement& AEtat, Cardinal ATailleMax) {
    // A negative length turns into a huge one here, -1 into 4,294,967,295, and so exceeds the
    // default limit instead of slipping under it.
    Cardinal taille = Cardinal(Trame::Corps.Taille.Lire(ARecus));
    if (taille > ATailleMax)
        ErreurTaille();
    if (ARecus.size() < Trame::TailleEnTete + taille)
        return std::nullopt;
    bool chiffree = Trame::Format.Lire(ARecus) == FormatTrame::Chiffre;
    VueOctets corps = Trame::Corps.Lire(ARecus);
    // Only the view moves, so corps stays valid. It moves before decoding, so a frame that doesn't
    // decrypt is consumed all the same.
    ARecus = ARecus.subspan(Trame::TailleEnTete + taille);
    return chiffree ? DechiffrerTrame(corps, AEtat, ATailleMax) : LireMessage(corps, ATailleMax);
}

}  // namespace

Octets ConstruireTrame(const TypeInfosEchange& AInfosEchange, Cardinal AOrdreID, VueOctets AParametre) {
    Octets message;
    message.reserve(Message::TailleEnTete + AParametre.size());
    Message::Version.Ecrire(message, VersionProtocole);
    Message::OrdreID.Ecrire(message, AOrdreID);
    Message::IdentConnexion.Ecrire(message, AInfosEchange.IdentConnexion);
    Message::Genre.Ecrire(message, AInfosEchange.Genre);
    Message::Parametre.Ecrire(message, AParametre);
    return Encadrer(FormatTrame::Clair, CompresserZlib(message));
}

Octets ChiffrerTrame(Octets ATrame, const TypeEtatChiffrement& AEtat) {
    if (AEtat.Format == FormatTrame::Clair)
        return ATrame;
    Octets corps = TChiffreurClientServeur(AEtat.Cle).Chiffrer(ATrame);
    // Frees the plain frame before Encadrer grows the encrypted one, so that a large body isn't
    // held in both forms meanwhile.
    ATrame = Octets();
    return Encadrer(FormatTrame::Chiffre, std::move(corps));
}

std::optional<TypeMessage> DecoderTrame(VueOctets& ARecus, const TypeEtatChiffrement& AEtat, Cardinal ATailleMax) {
    // Comes before the length check, since one or two bytes can be enough to refuse, and outside
    // the try, so that its texts aren't wrapped in RS_Decodage.
    VerifierEnTete(ARecus);
    if (ARecus.size() < Trame::TailleEnTete)
        return std::nullopt;
    try {
        return PrendreTrame(ARecus, AEtat, ATailleMax);
    } catch (const Exception& e) {
        throw EMauvaisFormat(RS_Decodage.Formater(e.Message()));
    }
}
