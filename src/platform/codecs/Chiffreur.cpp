#include "platform/codecs/Chiffreur.h"

#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/provider.h>

#include "platform/codecs/Cryptographie.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Chiffreur, Echec, u"Échec de l'opération de chiffrement");
TEXTE_TRADUISIBLE(Chiffreur, EchecAvecCode, u"Échec de l'opération de chiffrement (0x%0:.8x) : %1:s");

namespace {

Chaine MessageEchec(Cardinal ACode) {
    if (ACode == 0)
        return RS_Echec;
    const char* raison = ERR_reason_error_string(ACode);
    return RS_EchecAvecCode.Formater(ACode, DeUtf8(raison ? raison : ""));
}

void Exiger(bool AReussi) {
    if (!AReussi)
        throw EExceptionChiffrement(Cardinal(ERR_get_error()));
}

void ExigerTaille(bool AJuste) {
    if (!AJuste)
        throw EExceptionChiffrement();
}

// Looked up once: the library takes longer to find an algorithm by name than to encrypt a short text.
const EVP_CIPHER* AES(ModeChiffrement AMode) {
    auto chercher = [](const char* ANom) { return EVP_CIPHER_fetch(nullptr, ANom, nullptr); };
    static const EVP_CIPHER* parMode[] = {chercher("AES-128-CBC"), chercher("AES-128-ECB"), chercher("AES-128-OFB"),
                                          chercher("AES-128-CFB8"), chercher("AES-128-CBC-CTS")};
    std::size_t rang = std::size_t(AMode) - 1;
    return rang < std::size(parMode) ? parMode[rang] : nullptr;
}

// From a library context of its own, so that TLS never sees the obsolete algorithms that come with it.
const EVP_CIPHER* RC4() {
    static OSSL_LIB_CTX* obsoletes = OSSL_LIB_CTX_new();
    static OSSL_PROVIDER* fournisseur = OSSL_PROVIDER_load(obsoletes, "legacy");
    static const EVP_CIPHER* algorithme = fournisseur ? EVP_CIPHER_fetch(obsoletes, "RC4", nullptr) : nullptr;
    return algorithme;
}

// Kept from one text to the next: preparing it for an algorithm takes longer than encrypting a short one.
EVP_CIPHER_CTX* Contexte(const EVP_CIPHER* AAlgorithme) {
    thread_local std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> contexte(EVP_CIPHER_CTX_new(),
                                                                                          EVP_CIPHER_CTX_free);
    Exiger(AAlgorithme && contexte);
    if (EVP_CIPHER_CTX_get0_cipher(contexte.get()) != AAlgorithme) {
        Exiger(EVP_CipherInit_ex2(contexte.get(), AAlgorithme, nullptr, nullptr, 0, nullptr));
        Exiger(EVP_CIPHER_CTX_set_padding(contexte.get(), 0));
    }
    return contexte.get();
}

void Transformer(const EVP_CIPHER* AAlgorithme, const TypeCle128& ACle, const Byte* AVecteur, std::span<Byte> ADonnees,
                 bool AChiffrer) {
    if (ADonnees.empty())
        return;
    ExigerTaille(ADonnees.size() <= std::size_t(std::numeric_limits<int>::max()));
    EVP_CIPHER_CTX* contexte = Contexte(AAlgorithme);
    Exiger(EVP_CipherInit_ex2(contexte, nullptr, ACle.data(), AVecteur, AChiffrer, nullptr));
    int produits = 0;
    Exiger(EVP_CipherUpdate(contexte, ADonnees.data(), &produits, ADonnees.data(), int(ADonnees.size())));
    ExigerTaille(std::size_t(produits) == ADonnees.size());
}

std::array<Byte, 16> BlocAleatoire() {
    std::array<Byte, 16> bloc;
    RemplirAleatoire(bloc);
    return bloc;
}

}  // namespace

EExceptionChiffrement::EExceptionChiffrement(Cardinal ACode) : Exception(MessageEchec(ACode)) {}

TChiffreurAES128::TChiffreurAES128(VueChaine ATexteCle, ModeChiffrement AMode)
    : TChiffreurAES128(CalculerMD5(ATexteCle), AMode) {}

TChiffreurAES128::TChiffreurAES128(ModeChiffrement AMode) : TChiffreurAES128(BlocAleatoire(), AMode) {}

TypeVecteurInitialisation TChiffreurAES128::GenererVecteurInitialisation() {
    return BlocAleatoire();
}

Octets TChiffreurAES128::Chiffrer(VueOctets AClair) const {
    Octets chiffre(TailleAvecPadding(AClair.size()));
    Chiffrer(AClair, chiffre);
    return chiffre;
}

Octets TChiffreurAES128::Chiffrer(VueChaine ATexte) const {
    return Chiffrer(EnOctetsUtf8(ATexte));
}

void TChiffreurAES128::Chiffrer(VueOctets AClair, std::span<Byte> AChiffre) const {
    ExigerTaille(AChiffre.size() == TailleAvecPadding(AClair.size()));
    auto padding = std::copy(AClair.begin(), AClair.end(), AChiffre.begin());
    std::fill(padding, AChiffre.end(), Byte(AChiffre.size() - AClair.size()));
    Appliquer(AChiffre, true);
}

std::optional<Octets> TChiffreurAES128::TryDechiffrer(VueOctets AChiffre) const {
    if (AChiffre.empty() || AChiffre.size() % TailleBloc != 0)
        return std::nullopt;
    Octets clair(AChiffre.begin(), AChiffre.end());
    Appliquer(clair, false);
    Byte padding = clair.back();
    if (padding == 0 || padding > TailleBloc || std::count(clair.end() - padding, clair.end(), padding) != padding)
        return std::nullopt;
    clair.resize(clair.size() - padding);
    return clair;
}

Octets TChiffreurAES128::Dechiffrer(VueOctets AChiffre) const {
    std::optional<Octets> clair = TryDechiffrer(AChiffre);
    if (!clair)
        throw EExceptionChiffrement();
    return std::move(*clair);
}

void TChiffreurAES128::ChiffrerPaddingMaison(std::span<Byte> ADonnees) const {
    Appliquer(ADonnees, true);
}

void TChiffreurAES128::DechiffrerPaddingMaison(std::span<Byte> ADonnees) const {
    Appliquer(ADonnees, false);
}

void TChiffreurAES128::Appliquer(std::span<Byte> ADonnees, bool AChiffrer) const {
    ExigerTaille(ADonnees.size() % TailleBloc == 0);
    Transformer(AES(FMode), FCle, VecteurInitialisation.data(), ADonnees, AChiffrer);
}

TChiffreurRC4::TChiffreurRC4(VueChaine ATexteCle) : FCle(CalculerMD5(ATexteCle)) {}

TChiffreurRC4::TChiffreurRC4() : FCle(BlocAleatoire()) {}

Octets TChiffreurRC4::Chiffrer(VueOctets AClair) const {
    Octets chiffre(AClair.size());
    Chiffrer(AClair, chiffre);
    return chiffre;
}

Octets TChiffreurRC4::Chiffrer(VueChaine ATexte) const {
    return Chiffrer(EnOctetsUtf8(ATexte));
}

void TChiffreurRC4::Chiffrer(VueOctets AClair, std::span<Byte> AChiffre) const {
    ExigerTaille(AChiffre.size() == AClair.size());
    std::copy(AClair.begin(), AClair.end(), AChiffre.begin());
    Transformer(RC4(), FCle, nullptr, AChiffre, true);
}

bool TChiffreurRC4::TryDechiffrer(VueOctets AChiffre, std::span<Byte> AClair) const {
    if (AChiffre.size() != AClair.size())
        return false;
    Chiffrer(AChiffre, AClair);
    return true;
}
