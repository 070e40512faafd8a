#include "netbase/file/EntetesNetFichier.h"

#include "platform/text/Texte.h"

namespace {

constexpr std::size_t NombreNumeros = 4;
constexpr std::size_t CapaciteNomApplication = 255;
constexpr std::size_t CapaciteIdentifiant = 38;

bool SansIdentifiant(const TypeEnteteNetFichier& AFichier) {
    return AFichier.VersionFichier == 1 && AFichier.SousVersionFichier == 0;
}

// A length byte, the text in ANSI, and zeros up to the capacity.
Chaine LireTexteCourt(IFormatter& AFormatter, std::size_t ACapacite) {
    std::string octets(ACapacite + 1, 0);
    AFormatter.ReadBuffer(octets.data(), Integer(octets.size()));
    return DeAnsi(std::string_view(octets).substr(1, Byte(octets[0])));
}

void EcrireTexteCourt(IFormatter& AFormatter, VueChaine ATexte, std::size_t ACapacite) {
    std::string octets = EnAnsi(ATexte).substr(0, ACapacite);
    AFormatter.WriteByte(Byte(octets.size()));
    octets.resize(ACapacite);
    AFormatter.WriteBuffer(octets.data(), Integer(octets.size()));
}

}  // namespace

void TypeEnteteNetFichier::Lire(IFormatter& AFormatter) {
    AFormatter.ReadWord(Signature);
    AFormatter.ReadByte(VersionFichier);
    AFormatter.ReadByte(SousVersionFichier);
    VersionBase.NomApplication = LireTexteCourt(AFormatter, CapaciteNomApplication);
    VersionBase.Numeros.resize(NombreNumeros);
    for (Byte& numero : VersionBase.Numeros) {
        Cardinal stocke = 0;
        AFormatter.ReadCardinal(stocke);
        numero = Byte(stocke);
    }
}

void TypeEnteteNetFichier::Ecrire(IFormatter& AFormatter) const {
    AFormatter.WriteWord(Signature);
    AFormatter.WriteByte(VersionFichier);
    AFormatter.WriteByte(SousVersionFichier);
    EcrireTexteCourt(AFormatter, VersionBase.NomApplication, CapaciteNomApplication);
    for (Byte numero : VersionBase.Couper(NombreNumeros).Numeros)
        AFormatter.WriteCardinal(numero);
}

void TypeEnteteNetBase::Lire(IFormatter& AFormatter, const TypeEnteteNetFichier& AFichier) {
    AFormatter.ReadInteger(NombreNetDonnees);
    IdentifiantBase.clear();
    if (SansIdentifiant(AFichier))
        return;
    IdentifiantBase = LireTexteCourt(AFormatter, CapaciteIdentifiant);
    Byte remplissage = 0;
    AFormatter.ReadByte(remplissage);
}

void TypeEnteteNetBase::Ecrire(IFormatter& AFormatter, const TypeEnteteNetFichier& AFichier) const {
    AFormatter.WriteInteger(NombreNetDonnees);
    if (SansIdentifiant(AFichier))
        return;
    EcrireTexteCourt(AFormatter, IdentifiantBase, CapaciteIdentifiant);
    AFormatter.WriteByte(0);
}
