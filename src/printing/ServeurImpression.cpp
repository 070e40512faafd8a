/*
 * Talks to CUPS beside the main loop, over a connection that is opened and closed for each
 * question. Demander reads the settings on the calling thread, connects within a time limit, and
 * gives back a prepared answer where there is no connection. The constructor asks a small question
 * first, and points CUPS at a path without a server when nobody answers.
 */
#include "printing/ServeurImpression.h"

#include <cups/cups.h>

#include <QTemporaryFile>

#include "gui/TexteQt.h"
#include "platform/system/TravailAPart.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ServeurImpression, SansReponse, u"le système d'impression ne répond pas.");

namespace {

constexpr int ConnexionMs = 2000, SilenceMs = 10'000;
constexpr char SansServeur[] = "/aucun";

// Runs on a thread. CUPS keeps its settings by thread.
std::optional<Chaine> Imprimer(http_t* AConnexion, const TTravailImpression& ATravail) {
    QTemporaryFile fichier;
    // CUPS reads the file by its name, so the bytes must have left the buffer before the call. The
    // file lasts until the function returns, after it was sent.
    if (!fichier.open() || fichier.write(ATravail.Document) != ATravail.Document.size() || !fichier.flush())
        return DeQt(fichier.errorString());
    int nombre = 0;
    cups_option_t* options = nullptr;
    for (const auto& [nom, valeur] : ATravail.Options)
        nombre = cupsAddOption(nom.constData(), valeur.constData(), nombre, &options);
    int numero =
        cupsPrintFile2(AConnexion, ATravail.Imprimante.constData(), fichier.fileName().toLocal8Bit().constData(),
                       ATravail.Titre.constData(), nombre, options);
    cupsFreeOptions(nombre, options);
    // The job number is 0 when CUPS didn't take the job.
    return numero ? std::nullopt : std::optional(DeUtf8(cupsLastErrorString()));
}

// The default printer is the least that it can be asked for.
bool Repond(http_t* AConnexion) {
    ipp_t* reponse = cupsDoRequest(AConnexion, ippNewRequest(IPP_OP_CUPS_GET_DEFAULT), "/");
    // The request was already freed by cupsDoRequest; the reply is ours to free. Its status isn't
    // looked at: a refusal is an answer too.
    ippDelete(reponse);
    return reponse != nullptr;
}

// What AQuestion makes of the connection, or ASansReponse where there is none.
template <class Reponse>
Reponse Demander(int ASilenceMs, const std::function<Reponse(http_t*)>& AQuestion, Reponse ASansReponse) {
    cupsSetServer(nullptr);  // again the one of the machine's settings
    // Copied here, because the thread that connects doesn't inherit the settings of this one.
    const std::string serveur = cupsServer();
    int port = ippPort();
    http_encryption_t chiffrement = cupsEncryption();
    Reponse reponse = std::move(ASansReponse);
    ExecuterAPart(TBoucle::Principale(), [&] {
        cupsSetPasswordCB2([](auto...) -> const char* { return nullptr; }, nullptr);  // nobody sits at a terminal
        http_t* connexion =
            httpConnect2(serveur.c_str(), port, nullptr, AF_UNSPEC, chiffrement, 1, ConnexionMs, nullptr);
        if (!connexion)
            return;
        // The limit is in seconds: 10'000 ms become 10.0. Returning 0 gives up the wait instead of
        // starting another.
        httpSetTimeout(
            connexion, ASilenceMs / 1000.0, [](http_t*, void*) { return 0; }, nullptr);
        reponse = AQuestion(connexion);
        httpClose(connexion);
    });
    return reponse;
}

}  // namespace

TServeurImpression::TServeurImpression() {
    if (!Demander<bool>(ConnexionMs, Repond, false))
        cupsSetServer(SansServeur);
}

std::optional<Chaine> TServeurImpression::Envoyer(const TTravailImpression& ATravail) const {
    return Demander<std::optional<Chaine>>(
        SilenceMs, [&](http_t* AConnexion) { return Imprimer(AConnexion, ATravail); }, RS_SansReponse.Texte());
}
