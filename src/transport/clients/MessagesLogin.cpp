#include "transport/clients/MessagesLogin.h"

#include <numeric>
#include <random>

#include "platform/codecs/Cryptographie.h"
#include "serialisation/containers/ChaineCourte.h"
#include "transport/links/Champ.h"

namespace {

constexpr Byte NombrePositions = 32;
constexpr std::size_t TailleRemplissage = 16;  // of random bytes behind the hidden challenge

namespace Identification {
constexpr Champ<Byte> GenreUtilisateur{0};
constexpr Champ<Cardinal> IdentUtilisateur{4};
constexpr Champ<Cardinal> IdentEtendu{76};
constexpr Champ<TypeResultatReponseLogin> Resultat{80};
constexpr std::size_t Challenge = 82;
constexpr std::size_t TailleMin = 85;
}  // namespace Identification

namespace Authentification {
constexpr Champ<TypeResultatReponseLogin> Resultat{0};
constexpr ChampDonnees CleSession{{168}};
}  // namespace Authentification

namespace Demande {
constexpr Champ<Cardinal> ProfilServeur{0};
constexpr Champ<TypeStatutConnection> Statut{4};
constexpr std::size_t Taille = 8;
}  // namespace Demande

namespace Login {
constexpr Champ<TypeStatutConnection> Statut{0};
constexpr Champ<TypeResultatReponseLogin> Resultat{1};
}  // namespace Login

// A block that holds exactly one T.
template <class T>
std::optional<T> Dechiffrer(VueOctets ABloc, const TypeIdentiteConnexion& AIdentite) {
    if (TChiffreurClientServeur::TailleApresDechiffrement(ABloc) != sizeof(T))
        throw EExceptionChiffrement();
    std::optional<Octets> clair = TChiffreurClientServeur(AIdentite).TryDechiffrer(ABloc);
    return clair ? std::optional(Champ<T>{0}.Lire(*clair)) : std::nullopt;
}

}  // namespace

TypeMasqueCryptage TirerMasque() {
    std::array<Byte, NombrePositions> positions;
    std::iota(positions.begin(), positions.end(), Byte(0));
    std::shuffle(positions.begin(), positions.end(), std::random_device());
    TypeMasqueCryptage masque;
    RemplirAleatoire(masque);
    for (std::size_t i = 0; i < masque.size(); ++i)
        masque[i] = Byte(masque[i] - masque[i] % NombrePositions + positions[i]);
    return masque;
}

Octets DemandeIdentification(TypeModeDeLogin AMode, const TypeMasqueCryptage& AMasque,
                             const TypeIdentiteConnexion& AIdentite) {
    Octets demande = TChiffreurClientServeur(AIdentite.Login, AIdentite.LoginEtendu).Chiffrer(AMasque);
    demande.insert(demande.begin(), AMode);
    return demande;
}

std::optional<TypeReponseIdentification> TypeReponseIdentification::Lire(VueOctets AParametre,
                                                                         const TypeIdentiteConnexion& AIdentite) {
    if (AParametre.size() < Identification::TailleMin)
        return std::nullopt;
    TypeResultatReponseLogin resultat = Identification::Resultat.Lire(AParametre);
    if (resultat != LoginOk)
        return TypeReponseIdentification{resultat};
    VueOctets challenge = AParametre.subspan(Identification::Challenge);
    return TypeReponseIdentification{
        .GenreUtilisateur = Identification::GenreUtilisateur.Lire(AParametre),
        .IdentUtilisateur = Identification::IdentUtilisateur.Lire(AParametre),
        .IdentEtendu = Identification::IdentEtendu.Lire(AParametre),
        .Challenge = Dechiffrer<TypeChallenge>(challenge, AIdentite).value_or(TypeChallenge())};
}

Octets DemandeAuthentification(const TypeChallenge& AChallenge, const TypeMasqueCryptage& AMasque,
                               const TypeIdentiteConnexion& AIdentite) {
    Octets reponse(NombrePositions + TailleRemplissage);
    RemplirAleatoire(reponse);
    for (std::size_t i = 0; i < AChallenge.size(); ++i)
        reponse[AMasque[i] % NombrePositions] = AChallenge[i];
    return TChiffreurClientServeur(AIdentite).Chiffrer(reponse);
}

TypeReponseAuthentification TypeReponseAuthentification::Lire(VueOctets AParametre,
                                                              const TypeIdentiteConnexion& AIdentite) {
    TypeResultatReponseLogin resultat = Authentification::Resultat.Lire(AParametre);
    if (resultat != LoginOk)
        return {resultat};
    auto cle = Dechiffrer<TypeChaineCourte60>(Authentification::CleSession.Lire(AParametre), AIdentite);
    if (!cle)
        throw EExceptionChiffrement();
    return {LoginOk, *cle};
}

Octets DemandeLogin(Cardinal AProfilServeur, TypeStatutConnection AStatut) {
    Octets demande(Demande::Taille);
    Demande::ProfilServeur.Ecrire(demande, AProfilServeur);
    Demande::Statut.Ecrire(demande, AStatut);
    return demande;
}

TypeReponseLogin TypeReponseLogin::Lire(VueOctets AParametre) {
    return {Login::Statut.Lire(AParametre), Login::Resultat.Lire(AParametre)};
}
