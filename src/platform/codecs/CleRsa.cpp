#include "platform/codecs/CleRsa.h"

#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>

#include "platform/Erreurs.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(CleRsa, Refus, u"Clé RSA inutilisable");

namespace {

using TypeBloc = TCleRsa::TypeBloc;
using TypeTampon = std::unique_ptr<BIO, decltype(&BIO_free)>;

void Verifier(bool AReussi) {
    if (AReussi)
        return;
    ERR_clear_error();
    throw Exception(RS_Refus);
}

TypeBloc Exponentier(EVP_PKEY* ACle, const TypeBloc& ABloc, decltype(&EVP_PKEY_sign_init) AInitialiser,
                     decltype(&EVP_PKEY_sign) AOperation) {
    std::unique_ptr<EVP_PKEY_CTX, decltype(&EVP_PKEY_CTX_free)> contexte(EVP_PKEY_CTX_new(ACle, nullptr),
                                                                         EVP_PKEY_CTX_free);
    Verifier(contexte && AInitialiser(contexte.get()) > 0);
    Verifier(EVP_PKEY_CTX_set_rsa_padding(contexte.get(), RSA_NO_PADDING) > 0);
    TypeBloc resultat;
    std::size_t taille = resultat.size();
    Verifier(AOperation(contexte.get(), resultat.data(), &taille, ABloc.data(), ABloc.size()) > 0);
    return resultat;
}

}  // namespace

TCleRsa::TCleRsa(evp_pkey_st* ACle) : FCle(ACle, EVP_PKEY_free) {
    Verifier(ACle && EVP_PKEY_is_a(ACle, "RSA") && EVP_PKEY_get_bits(ACle) == 8 * sizeof(TypeBloc));
}

TCleRsa TCleRsa::Generer() {
    return TCleRsa(EVP_RSA_gen(8 * sizeof(TypeBloc)));
}

TCleRsa TCleRsa::DepuisPem(VueOctets APem) {
    TypeTampon tampon(BIO_new_mem_buf(APem.data(), int(APem.size())), BIO_free);
    Verifier(bool(tampon));
    auto sansMotDePasse = [](char*, int, int, void*) { return -1; };  // or the library would ask the terminal
    return TCleRsa(PEM_read_bio_PrivateKey(tampon.get(), nullptr, sansMotDePasse, nullptr));
}

Octets TCleRsa::EnPem() const {
    TypeTampon tampon(BIO_new(BIO_s_mem()), BIO_free);
    Verifier(tampon && PEM_write_bio_PrivateKey(tampon.get(), FCle.get(), nullptr, nullptr, 0, nullptr, nullptr));
    char* texte = nullptr;
    long taille = BIO_get_mem_data(tampon.get(), &texte);
    return Octets(texte, texte + taille);
}

TypeBloc TCleRsa::ExposantPrive(const TypeBloc& ABloc) const {
    return Exponentier(FCle.get(), ABloc, EVP_PKEY_sign_init, EVP_PKEY_sign);
}

TypeBloc TCleRsa::ExposantPublic(const TypeBloc& ABloc) const {
    return Exponentier(FCle.get(), ABloc, EVP_PKEY_verify_recover_init, EVP_PKEY_verify_recover);
}
