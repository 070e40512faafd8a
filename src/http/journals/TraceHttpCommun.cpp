#include "http/journals/TraceHttpCommun.h"

#include "foundation/text/ChainesUtiles.h"
#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "http/journals/TraitementRequeteConsultationJournalHttp.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constexpr std::string_view EntetesSecrets[] = {"Authorization", "Proxy-Authorization", "Cookie"};

Chaine ComposerTitre(const TOvConnexionHttp& AConnexion, Char ASens) {
    return Formater(u"%s (#%d), ", FormaterDate(u"hh:nn:ss", Maintenant()), AConnexion.Numero()) + Chaine(49, ASens) +
           u"\r\n";
}

Chaine ComposerRequete(const TOvConnexionHttp& AConnexion) {
    Chaine texte = DeAscii(AConnexion.Methode()) + u' ' + AConnexion.Chemin();
    if (!AConnexion.Parametres().empty())
        texte += u'?' + DeAscii(AConnexion.Parametres());
    texte += u' ' + DeAscii(AConnexion.Version()) + u"\r\n";

    std::string_view entete = AConnexion.TexteEntete();
    ExtraireJusquASeparateur(entete, '\n');  // what the request asked for before the server's hooks
    while (!entete.empty()) {
        std::string_view ligne = SansBlancs(ExtraireJusquASeparateur(entete, '\n'));
        if (ligne.empty())
            break;
        std::string_view nom = ligne.substr(0, ligne.find(':'));
        bool secret = std::any_of(std::begin(EntetesSecrets), std::end(EntetesSecrets),
                                  [&](std::string_view s) { return EgauxSansCasseAscii(s, nom); });
        texte += secret ? DeAscii(nom) + u": ***" : DeUtf8OuAnsi(ligne);
        texte += u"\r\n";
    }
    return texte;
}

// Characters beyond ASCII as dots.
Chaine EnPoints(Chaine ATexte) {
    std::replace_if(
        ATexte.begin(), ATexte.end(), [](Char c) { return c > 127; }, u'.');
    return ATexte;
}

Chaine ComposerCorps(const TReponseHttp& AReponse) {
    if (!AReponse.Corps.empty() || !AReponse.CorpsStream)
        return AReponse.Corps;
    TFlux& flux = *AReponse.CorpsStream;
    std::string octets(std::size_t(flux.Taille()), '\0');
    flux.DefinirPosition(0);
    flux.LireTout(octets.data(), octets.size());
    return EnPoints(DeUtf8(octets));
}

}  // namespace

bool TTraceHttpCommun::AccepteEvenement(const TEvenementHttp& AEvenement) {
    return AEvenement.FGenre == GEH_EnteteRequete || AEvenement.FGenre == GEH_DonneesRequete ||
           AEvenement.FGenre == GEH_Reponse;
}

void TTraceHttpCommun::EnregistrerEvenement(const TEvenementHttp& AEvenement) {
    const TOvConnexionHttp& connexion = static_cast<const TEvenementConnexion&>(AEvenement).FConnexion;
    // A trace that held itself would double each time somebody reads it.
    if (EgauxSansCasseAscii(connexion.Chemin(), TTraitementRequeteConsultationJournalHttp::Url))
        return;
    if (AEvenement.FGenre == GEH_EnteteRequete)
        return Ecrire(ComposerTitre(connexion, u'<') + ComposerRequete(connexion));
    if (AEvenement.FGenre == GEH_DonneesRequete)
        return Ecrire(connexion.GetParametre("nomdefonction") == u"SaisieMotDePasse"
                          ? u"…"
                          : EnPoints(DeAscii(TexteDe(connexion.Corps()))));
    const auto& envoi = static_cast<const TEnvoiReponseHttp&>(AEvenement);
    Ecrire(ComposerTitre(connexion, u'>') + DeAscii(envoi.FEntete) + u"\r\n" + ComposerCorps(envoi.FReponse));
}
