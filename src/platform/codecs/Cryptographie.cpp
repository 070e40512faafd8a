#include "platform/codecs/Cryptographie.h"

// MD5 goes by the older calls: a week of courses takes a hundred digests of twenty bytes, and preparing the newer
// interface costs four times as much as one of them.
#define OPENSSL_SUPPRESS_DEPRECATED
#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/md5.h>
#include <openssl/rand.h>
#include <pthread.h>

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

class THachageMD5 {
public:
    THachageMD5() { MD5_Init(&FContexte); }
    THachageMD5& Ajouter(VueOctets ADonnees) {
        MD5_Update(&FContexte, ADonnees.data(), ADonnees.size());
        return *this;
    }
    EmpreinteMD5 Terminer() {
        EmpreinteMD5 empreinte;
        MD5_Final(empreinte.data(), &FContexte);
        return empreinte;
    }

private:
    MD5_CTX FContexte;
};

void Tirer(std::span<Byte> ADestination) {
    Exiger(RAND_bytes(ADestination.data(), int(ADestination.size())) == 1, RS_Aleatoire);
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
    return THachageMD5().Ajouter(ADonnees).Terminer();
}
EmpreinteMD5 CalculerMD5(VueChaine ATexte) {
    return CalculerMD5(OctetsDe(EnUtf8(ATexte)));
}

EmpreinteMD5 CalculerMD5(TFlux& AFlux) {
    if (auto* memoire = dynamic_cast<TFluxMemoire*>(&AFlux))
        return CalculerMD5(VueOctets(memoire->Contenu()));

    THachageMD5 hachage;
    PositionGardee position(AFlux);
    Octets bloc(TailleBloc);
    std::size_t lus;
    AFlux.DefinirPosition(0);
    for (Int64 reste = AFlux.Taille(); reste > 0; reste -= Int64(lus)) {
        lus = std::size_t(std::min(reste, Int64(TailleBloc)));
        AFlux.LireTout(bloc.data(), lus);
        hachage.Ajouter(VueOctets(bloc).first(lus));
    }
    return hachage.Terminer();
}

EmpreinteSHA256 CalculerSHA256(VueOctets ADonnees) {
    // Looked up once: the library takes longer to find an algorithm by name than to hash a short text.
    static const EVP_MD* algorithme = EVP_MD_fetch(nullptr, "SHA256", nullptr);
    EmpreinteSHA256 empreinte;
    Exiger(algorithme && EVP_Digest(ADonnees.data(), ADonnees.size(), empreinte.data(), nullptr, algorithme, nullptr),
           RS_Hachage);
    return empreinte;
}
EmpreinteSHA256 CalculerSHA256(VueChaine ATexte) {
    return CalculerSHA256(OctetsDe(EnUtf8(ATexte)));
}

EmpreinteSHA256 HexaEnEmpreinteSHA256(VueChaine ATexte) {
    EmpreinteSHA256 empreinte;
    HexaEnOctets(ATexte, empreinte);
    return empreinte;
}

// A drawing costs as much for a few bytes as for a thousand, and every call of a browser needs a few. Those given out
// are wiped from the reserve, and a child process doesn't inherit it.
void RemplirAleatoire(std::span<Byte> ADestination) {
    thread_local std::array<Byte, 1024> reserve;
    thread_local std::span<Byte> reste;
    [[maybe_unused]] static const int oubli = pthread_atfork(nullptr, nullptr, [] { reste = {}; });
    if (ADestination.size() > reserve.size())
        return Tirer(ADestination);
    if (ADestination.size() > reste.size()) {
        Tirer(reserve);
        reste = reserve;
    }
    for (std::size_t i = 0; i < ADestination.size(); ++i)
        ADestination[i] = std::exchange(reste[i], 0);
    reste = reste.subspan(ADestination.size());
}
