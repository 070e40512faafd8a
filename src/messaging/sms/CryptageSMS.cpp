#include "messaging/sms/CryptageSMS.h"

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(CryptageSMS, MauvaisFormat, u"Format de flux incorrect.");

namespace {

class CleCourante {
public:
    explicit CleCourante(const TypeBrouillageSMS& ABrouillage)
        : FBrouillage(ABrouillage), FCle(ABrouillage.PremiereCle) {}

    Byte Masque() const { return Byte(FCle >> 8); }
    void Suivre(Byte AOctetBrouille) {
        FCle = Word(Cardinal(FCle + AOctetBrouille) * FBrouillage.Multiplicateur + FBrouillage.Increment);
    }

private:
    const TypeBrouillageSMS& FBrouillage;
    Word FCle;
};

}  // namespace

std::optional<TypeBrouillageSMS> TypeBrouillageSMS::Lire(VueChaine AHexa) {
    std::array<Byte, 10> octets;
    if (!EssayerHexaEnOctets(AHexa, octets))
        return std::nullopt;
    auto mot = [&](std::size_t APlace) { return Word(octets[APlace] << 8 | octets[APlace + 1]); };
    return TypeBrouillageSMS{{octets[0], octets[1], octets[2], octets[3]}, mot(4), mot(6), mot(8)};
}

Octets BrouillerFluxSMS(const TypeBrouillageSMS& ABrouillage, VueOctets AClair) {
    Octets resultat(ABrouillage.Marqueur.begin(), ABrouillage.Marqueur.end());
    CleCourante cle(ABrouillage);
    for (Byte octet : AClair) {
        resultat.push_back(octet ^ cle.Masque());
        cle.Suivre(resultat.back());
    }
    return resultat;
}

Octets DebrouillerFluxSMS(const TypeBrouillageSMS& ABrouillage, VueOctets ABrouille) {
    const auto& marqueur = ABrouillage.Marqueur;
    if (ABrouille.size() < marqueur.size() || !std::equal(marqueur.begin(), marqueur.end(), ABrouille.begin()))
        throw EMauvaisFormat(RS_MauvaisFormat);
    Octets resultat;
    CleCourante cle(ABrouillage);
    for (Byte octet : ABrouille.subspan(marqueur.size())) {
        resultat.push_back(octet ^ cle.Masque());
        cle.Suivre(octet);
    }
    return resultat;
}
