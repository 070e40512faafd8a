/*
 * Translates between the protocol's records, which are bytes at fixed offsets, and the structures
 * the program uses. The offsets stand in one namespace for each record, and the Lire and Ecrire
 * methods go through these fields; nothing is kept between calls. Where a record can vary, its
 * form is checked first: a host record of a server by its size, an order by its version.
 */
#include "transport/links/Protocole.h"

#include "transport/links/Champ.h"

namespace {

// A version is a name and four numbers, wherever it stands.
struct ChampVersion {
    // Offset of the four numbers. The name, if there is one, ends just before it: with 34 + 256 =
    // 290, the name starts at 34.
    std::size_t Numeros;
    bool AvecNom = true;

    Champ<TypeChaineCourte255Ansi> Nom() const { return {Numeros - sizeof(TypeChaineCourte255Ansi)}; }
    Champ<std::array<Cardinal, 4>> Valeurs() const { return {Numeros}; }

    TypeNetVersion Lire(VueOctets ARecord) const {
        auto [version, sousVersion, release, sousRelease] = Valeurs().Lire(ARecord);
        return {AvecNom ? Nom().Lire(ARecord) : TypeChaineCourte255Ansi(), version, sousVersion, release, sousRelease};
    }
    // Writes the name whatever AvecNom says, so it is only for a version that has one, as in
    // HostClient.
    void Ecrire(Octets& ARecord, const TypeNetVersion& AVersion) const {
        Nom().Ecrire(ARecord, AVersion.NomApplication);
        Valeurs().Ecrire(ARecord,
                         {AVersion.NoVersion, AVersion.NoSousVersion, AVersion.NoRelease, AVersion.NoSousRelease});
    }
};

namespace HostClient {
constexpr Champ<TypeGenreProcess> GenreProcess{0};
constexpr Champ<TypeProduitOrvane> GenreProduit{1};
constexpr Champ<TypeChaineCourte31Ansi> Host{2};
constexpr ChampVersion Version{34 + 256};
}  // namespace HostClient

namespace HostServeur {
constexpr Champ<TypeChaineCourte50Ansi> NomFichier{0};
constexpr Champ<TypeChaineCourte31Ansi> Host{51};

// An offset of 0 stands for a field that the layout lacks.
struct Disposition {
    // The exact size of the record picks the layout, so no two layouts may share one. In the
    // 402-byte one the port is at 83, the name of the version at 85, its numbers at 341,
    // IdentProfilServeur at 357, and IdentifiantBase runs from 361 to the end.
    std::size_t Taille;
    Champ<Word> PortTCP;
    ChampVersion VersionBase;
    Champ<Cardinal> IdentProfilServeur;
    Champ<TypeChaineCourte40Ansi> IdentifiantBase;
};
// clang-format off
constexpr Disposition Dispositions[] = {
    {402, {83}, {85 + 256},  {357}, {361}},
    {361, {83}, {85 + 256},  {357}, {0}},
    {360, {84}, {88 + 256},  {0},   {0}},
    {109, {83}, {89, false}, {105}, {0}},
    {108, {84}, {92, false}, {0},   {0}},
};
// clang-format on
}  // namespace HostServeur

namespace Deconnexion {
constexpr Champ<TypeModeDeconnexionApplicatif> Cause{0};
constexpr Champ<TDateTime> Param{8};
}  // namespace Deconnexion

namespace Ordre {
// Lire refuses any other number, so changing it cuts off peers that still write this one.
constexpr Byte VersionConnue = 1;
constexpr Champ<Byte> Version{0};
constexpr Champ<Integer> IdentConnexion{2};
constexpr Champ<TypeGenreEchange> Genre{6};
constexpr Champ<TypeChaineCourte128> Nom{7};
constexpr Champ<Integer> AutorisationsSpeciales{265};
constexpr Champ<Integer> IdentifiantInterlocuteur{269};
constexpr ChampDonnees Donnees{{273}};
}  // namespace Ordre

namespace Reponse {
// The name takes the same 258 bytes as in an order, where it runs from 7 to 265.
constexpr Champ<TypeChaineCourte128> Nom{0};
constexpr ChampDonnees Donnees{{258}};
}  // namespace Reponse

namespace Message {
constexpr Champ<TypeEnvoiMessage::Sorte> Genre{0};
// The bytes between the kind and this offset aren't read.
constexpr Champ<TDateTime> Date{152};
constexpr Champ<TypeChaineCourte255Ansi> Texte{160};
constexpr Champ<Cardinal> Minutes{416};
}  // namespace Message

template <class T>
T LireSiPresent(const Champ<T>& AChamp, VueOctets ARecord) {
    // 0 can mean absent because the file name stands at offset 0 in every layout; no field read
    // through here may stand there.
    return AChamp.Decalage ? AChamp.Lire(ARecord) : T();
}

Octets Copie(VueOctets AOctets) {
    return Octets(AOctets.begin(), AOctets.end());
}

}  // namespace

Octets TypeEnvoiHostClient::Ecrire() const {
    Octets record;
    HostClient::GenreProcess.Ecrire(record, GenreProcess);
    HostClient::GenreProduit.Ecrire(record, GenreProduit);
    HostClient::Host.Ecrire(record, Host);
    HostClient::Version.Ecrire(record, Version);
    return record;
}

TypeEnvoiHostServeur ConvertirHostServeur(VueOctets AParametre) {
    for (const HostServeur::Disposition& disposition : HostServeur::Dispositions) {
        if (disposition.Taille != AParametre.size())
            continue;
        return {.NomFichier = HostServeur::NomFichier.Lire(AParametre),
                .Host = HostServeur::Host.Lire(AParametre),
                .PortTCP = disposition.PortTCP.Lire(AParametre),
                .VersionBase = disposition.VersionBase.Lire(AParametre),
                .IdentProfilServeur = LireSiPresent(disposition.IdentProfilServeur, AParametre),
                .IdentifiantBase = LireSiPresent(disposition.IdentifiantBase, AParametre)};
    }
    // An unknown size raises nothing: the caller gets a record of default values.
    return {};
}

Octets TypeEnvoiDeconnexion::Ecrire() const {
    Octets record;
    Deconnexion::Cause.Ecrire(record, Cause);
    Deconnexion::Param.Ecrire(record, Param);
    return record;
}

TypeEnvoiDeconnexion TypeEnvoiDeconnexion::Lire(VueOctets AParametre) {
    return {Deconnexion::Cause.Lire(AParametre), Deconnexion::Param.Lire(AParametre)};
}

Octets TypeEnvoiOrdreReseau::Ecrire() const {
    Octets record;
    Ordre::Version.Ecrire(record, Ordre::VersionConnue);
    Ordre::IdentConnexion.Ecrire(record, InfosEchange.IdentConnexion);
    Ordre::Genre.Ecrire(record, InfosEchange.Genre);
    Ordre::Nom.Ecrire(record, NomOrdre);
    Ordre::AutorisationsSpeciales.Ecrire(record, AutorisationsSpeciales);
    Ordre::IdentifiantInterlocuteur.Ecrire(record, IdentifiantInterlocuteur);
    Ordre::Donnees.Ecrire(record, Donnees);
    return record;
}

std::optional<TypeEnvoiOrdreReseau> TypeEnvoiOrdreReseau::Lire(const TypeMessage& AMessage) {
    VueOctets record = AMessage.Parametre;
    // Nothing else is read from a record of another version, as its fields may stand elsewhere.
    if (Ordre::Version.Lire(record) != Ordre::VersionConnue)
        return std::nullopt;
    // The identifier and the kind of exchange come from the frame, not from the copies that Ecrire
    // puts into the record. The data are copied out of the view, so they don't depend on the
    // message's buffer.
    return TypeEnvoiOrdreReseau{.InfosEchange = AMessage.InfosEchange,
                                .NomOrdre = Ordre::Nom.Lire(record),
                                .AutorisationsSpeciales = Ordre::AutorisationsSpeciales.Lire(record),
                                .IdentifiantInterlocuteur = Ordre::IdentifiantInterlocuteur.Lire(record),
                                .Donnees = Copie(Ordre::Donnees.Lire(record))};
}

Octets TypeReponseOrdreReseau::Ecrire() const {
    Octets record;
    Reponse::Nom.Ecrire(record, NomOrdre);
    Reponse::Donnees.Ecrire(record, Donnees);
    return record;
}

TypeReponseOrdreReseau TypeReponseOrdreReseau::Lire(VueOctets AParametre) {
    return {Reponse::Nom.Lire(AParametre), Copie(Reponse::Donnees.Lire(AParametre))};
}

TypeEnvoiMessage TypeEnvoiMessage::Lire(VueOctets AParametre) {
    return {.Genre = Message::Genre.Lire(AParametre),
            .Date = Message::Date.Lire(AParametre),
            .Texte = Message::Texte.Lire(AParametre),
            .Minutes = Message::Minutes.Lire(AParametre)};
}
