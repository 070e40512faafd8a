/*
 * Checks a CMS message against one certificate while its content streams into a new file, and
 * keeps that file only when the signature holds. ExtraireMessageSigne opens both files and reads
 * the certificate, Verifier lets OpenSSL work on the bare descriptors, and its answer decides
 * whether the destination is unlinked. Possede and TDescripteur free what they hold on each way
 * out.
 */
#include "platform/codecs/MessageSigne.h"

#include <fcntl.h>
#include <openssl/cms.h>
#include <openssl/err.h>
#include <openssl/pem.h>

#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/text/Texte.h"

namespace {

template <class T>
using Possede = std::unique_ptr<T, void (*)(T*)>;

Possede<BIO> EnTampon(BIO* ATampon) {
    return {ATampon, [](BIO* b) { BIO_free(b); }};
}

TDescripteur Ouvrir(const std::string& AChemin, int AMode) {
    TDescripteur fichier(open(AChemin.c_str(), AMode | O_CLOEXEC, 0600));
    if (!fichier.EstOuvert())
        throw EOSError(DeUtf8(AChemin), errno);
    return fichier;
}

// What is written counts only after a yes: of an altered message too, everything comes out.
bool Verifier(int AMessage, int ADestination, X509* ACertificat) {
    // CMS_NOINTERN looks for the signer only among the certificates given here.
    // CMS_NO_SIGNER_CERT_VERIFY leaves out the chain, which is why no store is passed below.
    constexpr Cardinal CertificatDonneSeul = CMS_NOINTERN | CMS_NO_SIGNER_CERT_VERIFY;
    Possede<BIO> lu = EnTampon(BIO_new_fd(AMessage, BIO_NOCLOSE));
    Possede<BIO> ecrit = EnTampon(BIO_new_fd(ADestination, BIO_NOCLOSE));
    Possede<CMS_ContentInfo> message(d2i_CMS_bio(lu.get(), nullptr), CMS_ContentInfo_free);
    // Frees the list alone: the certificate in it still belongs to the caller.
    Possede<STACK_OF(X509)> certificats(sk_X509_new_null(), [](auto* l) { sk_X509_free(l); });
    return message && sk_X509_push(certificats.get(), ACertificat) > 0 &&
           CMS_verify(message.get(), certificats.get(), nullptr, nullptr, ecrit.get(),
                      CMS_BINARY | CertificatDonneSeul) == 1;
}

}  // namespace

bool ExtraireMessageSigne(const std::string& AMessage, const std::string& ADestination, VueOctets ACertificat) {
    TDescripteur message = Ouvrir(AMessage, O_RDONLY);
    // O_EXCL refuses a file that exists, so the unlink below can only hit one made here.
    TDescripteur destination = Ouvrir(ADestination, O_WRONLY | O_CREAT | O_EXCL);
    Possede<BIO> pem = EnTampon(BIO_new_mem_buf(ACertificat.data(), int(ACertificat.size())));
    Possede<X509> certificat(PEM_read_bio_X509(pem.get(), nullptr, nullptr, nullptr), X509_free);
    bool signe = certificat && Verifier(message.Numero(), destination.Numero(), certificat.get());
    // OpenSSL keeps errors per thread; one left behind could be taken for a later call's.
    ERR_clear_error();
    if (!signe)
        unlink(ADestination.c_str());
    return signe;
}
