#include "platform/codecs/Cryptographie.h"

#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Cryptographie, Hachage, u"Échec de l'opération de hachage (0x%0:.8x) : %1:s");
TEXTE_TRADUISIBLE(Cryptographie, Aleatoire, u"Échec de la source aléatoire (0x%0:.8x) : %1:s");

namespace {

constexpr std::size_t TailleBloc = 65'536;

void Exiger(bool AReussi, const TexteTraduisible& AMessage) {
    if (AReussi)
        return;
    unsigned long code = ERR_get_error();
    const char* raison = ERR_reason_error_string(code);
    throw Exception(AMessage.Formater(Cardinal(code), DeUtf8(raison ? raison : "")));
}

// Looked up once: the library takes longer to find an algorithm by name than to hash a short text.
const EVP_MD* MD5() {
    static const EVP_MD* algorithme = EVP_MD_fetch(nullptr, "MD5", nullptr);
    return algorithme;
}
const EVP_MD* SHA256() {
    static const EVP_MD* algorithme = EVP_MD_fetch(nullptr, "SHA256", nullptr);
    return algorithme;
}

template <class Empreinte>
Empreinte Calculer(const EVP_MD* AAlgorithme, VueOctets ADonnees) {
    Empreinte empreinte;
    Exiger(AAlgorithme && EVP_Digest(ADonnees.data(), ADonnees.size(), empreinte.data(), nullptr, AAlgorithme, nullptr),
           RS_Hachage);
    return empreinte;
}

struct PositionGardee {
    explicit PositionGardee(TFlux& AFlux) : Flux(AFlux), Position(AFlux.Position()) {}
    ~PositionGardee() { Flux.DefinirPosition(Position); }
    PositionGardee(const PositionGardee&) = delete;

    TFlux& Flux;
    Int64 Position;
};

}  // namespace

EmpreinteMD5 CalculerMD5(VueOctets ADonnees) {
    return Calculer<EmpreinteMD5>(MD5(), ADonnees);
}
EmpreinteMD5 CalculerMD5(VueChaine ATexte) {
    return CalculerMD5(OctetsDe(EnUtf8(ATexte)));
}

EmpreinteMD5 CalculerMD5(TFlux& AFlux) {
    if (auto* memoire = dynamic_cast<TFluxMemoire*>(&AFlux))
        return CalculerMD5(VueOctets(memoire->Contenu()));

    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> hachage(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    Exiger(MD5() && EVP_DigestInit_ex2(hachage.get(), MD5(), nullptr), RS_Hachage);
    PositionGardee position(AFlux);
    Octets bloc(TailleBloc);
    std::size_t lus;
    AFlux.DefinirPosition(0);
    for (Int64 reste = AFlux.Taille(); reste > 0; reste -= Int64(lus)) {
        lus = std::size_t(std::min(reste, Int64(TailleBloc)));
        AFlux.LireTout(bloc.data(), lus);
        Exiger(EVP_DigestUpdate(hachage.get(), bloc.data(), lus), RS_Hachage);
    }
    EmpreinteMD5 empreinte;
    Exiger(EVP_DigestFinal_ex(hachage.get(), empreinte.data(), nullptr), RS_Hachage);
    return empreinte;
}

EmpreinteSHA256 CalculerSHA256(VueOctets ADonnees) {
    return Calculer<EmpreinteSHA256>(SHA256(), ADonnees);
}
EmpreinteSHA256 CalculerSHA256(VueChaine ATexte) {
    return CalculerSHA256(OctetsDe(EnUtf8(ATexte)));
}

EmpreinteSHA256 HexaEnEmpreinteSHA256(VueChaine ATexte) {
    EmpreinteSHA256 empreinte;
    HexaEnOctets(ATexte, empreinte);
    return empreinte;
}

void RemplirAleatoire(std::span<Byte> ADestination) {
    Exiger(RAND_bytes(ADestination.data(), int(ADestination.size())) == 1, RS_Aleatoire);
}
