#include "platform/codecs/MessageSigne.h"

#include <fcntl.h>
#include <openssl/cms.h>
#include <openssl/err.h>
#include <openssl/pem.h>

#include "platform/Erreurs.h"
#include "platform/files/Descripteur.h"
#include "platform/text/Texte.h"

namespace {

template <auto Liberer>
struct Liberateur {
    template <class T>
    void operator()(T* AObjet) const {
        Liberer(AObjet);
    }
};
using TypeTampon = std::unique_ptr<BIO, Liberateur<BIO_free>>;
using TypeCertificat = std::unique_ptr<X509, Liberateur<X509_free>>;
using TypeMessage = std::unique_ptr<CMS_ContentInfo, Liberateur<CMS_ContentInfo_free>>;

TDescripteur Ouvrir(const std::string& AChemin, int AMode) {
    TDescripteur fichier(open(AChemin.c_str(), AMode | O_CLOEXEC, 0600));
    if (!fichier.EstOuvert())
        throw EOSError(DeUtf8(AChemin), errno);
    return fichier;
}

// What is written counts only after a yes: of an altered message too, everything comes out.
bool Verifier(int AMessage, int ADestination, X509* ACertificat) {
    constexpr Cardinal CertificatDonneSeul = CMS_NOINTERN | CMS_NO_SIGNER_CERT_VERIFY;
    TypeTampon lu(BIO_new_fd(AMessage, BIO_NOCLOSE)), ecrit(BIO_new_fd(ADestination, BIO_NOCLOSE));
    TypeMessage message(d2i_CMS_bio(lu.get(), nullptr));
    std::unique_ptr<STACK_OF(X509), void (*)(STACK_OF(X509)*)> certificats(
        sk_X509_new_null(), [](STACK_OF(X509) * AListe) { sk_X509_free(AListe); });
    return message && sk_X509_push(certificats.get(), ACertificat) > 0 &&
           CMS_verify(message.get(), certificats.get(), nullptr, nullptr, ecrit.get(),
                      CMS_BINARY | CertificatDonneSeul) == 1;
}

}  // namespace

bool ExtraireMessageSigne(const std::string& AMessage, const std::string& ADestination, VueOctets ACertificat) {
    TDescripteur message = Ouvrir(AMessage, O_RDONLY);
    TDescripteur destination = Ouvrir(ADestination, O_WRONLY | O_CREAT | O_EXCL);
    TypeTampon pem(BIO_new_mem_buf(ACertificat.data(), int(ACertificat.size())));
    TypeCertificat certificat(PEM_read_bio_X509(pem.get(), nullptr, nullptr, nullptr));
    bool signe = certificat && Verifier(message.Numero(), destination.Numero(), certificat.get());
    ERR_clear_error();
    if (!signe)
        unlink(ADestination.c_str());
    return signe;
}
