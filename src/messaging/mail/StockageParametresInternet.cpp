#include "messaging/mail/StockageParametresInternet.h"

#include "foundation/credentials/CryptageChaine.h"
#include "platform/Erreurs.h"
#include "platform/files/Registre.h"
#include "platform/text/Nombres.h"

namespace {

constexpr VueChaine ClePropre = u"Software\\Orvane\\Parametres SMTP";
constexpr VueChaine AncienneCle = u"Software\\Orvane\\Internet";

using P = TypeParametresSmtp;
constexpr ReglageSmtp Reglages[] = {
    {u"NomServeur", &P::NomServeur},
    {u"PortIpServeur", &P::PortIpServeur, true},
    {u"NomExpediteur", &P::NomExpediteur},
    {u"AdresseExpediteur", &P::AdresseExpediteur},
    {u"AdresseReponse", &P::AdresseReponse},
    {u"ConserverUneCopie", &P::ConserverUneCopie},
    {u"AdresseDesCopies", &P::AdresseDesCopies},
    {u"TousEnCopieCachee", &P::TousEnCopieCachee},
    {u"AvecAuthentification", &P::AvecAuthentification, true},
    {u"Identifiant", &P::Identifiant},
    {u"TLSImplicite", &P::TLSImplicite},
    {u"IgnorerStartTls", &P::IgnorerStartTls},
    {u"TimeOut", &P::TimeOut},
    {u"MarqueursInternes", &P::MarqueursInternes},
};

// Numbers and Booleans are all stored as integers.
template <class T>
using Stocke = std::conditional_t<std::is_integral_v<T>, Integer, T>;

// False, leaving the field as it is, when the value is absent or of another kind.
template <class T>
bool Lire(VueChaine ACle, VueChaine ANom, T& AChamp) {
    std::optional<ValeurRegistre> valeur = LireRegistre(RacineRegistre::Utilisateur, ACle, ANom);
    const Stocke<T>* stockee = valeur ? std::get_if<Stocke<T>>(&*valeur) : nullptr;
    if (stockee)
        AChamp = T(*stockee);
    return stockee;
}

bool LirePortEnTexte(VueChaine ANom, Word& APort) {
    Chaine texte;
    Lire(AncienneCle, ANom, texte);
    std::optional<Integer> port = LireInteger(texte);
    if (port)
        APort = Word(*port);
    return port.has_value();
}

bool LireParametresSmtpOrvane(TypeParametresSmtp& AParametres) {
    for (const ReglageSmtp& reglage : Reglages) {
        auto lire = [&](auto AChamp) { return Lire(ClePropre, reglage.Nom, AParametres.*AChamp); };
        if (!std::visit(lire, reglage.Champ) && reglage.Obligatoire)
            return false;
    }
    Octets tampon;
    if (Lire(ClePropre, u"MotDePasseCrypte", tampon))
        AParametres.MotDePasse = DecrypterChaine(tampon);
    else if (Lire(ClePropre, u"MotDePasse", tampon))
        AParametres.MotDePasse = DecrypterChaineAnsi(tampon);
    else
        return false;
    return true;
}

bool LireParametresSmtpAncienneCle(TypeParametresSmtp& AParametres) {
    if (!LirePortEnTexte(u"PortSMTP", AParametres.PortIpServeur) ||
        !Lire(AncienneCle, u"UtiliserAuthentificationSMTP", AParametres.AvecAuthentification))
        return false;
    Lire(AncienneCle, u"SMTP", AParametres.NomServeur);
    Lire(AncienneCle, u"Name", AParametres.NomExpediteur);
    Lire(AncienneCle, u"Email", AParametres.AdresseExpediteur);
    Lire(AncienneCle, u"ReplyTo", AParametres.AdresseReponse);
    Lire(AncienneCle, u"StockageParametresInternet", AParametres.Identifiant);

    Chaine hexa;
    Lire(AncienneCle, u"MotDePasseSMTP", hexa);
    Octets tampon(hexa.size() / 2);
    if (!EssayerHexaEnOctets(hexa, tampon))
        return false;
    if (!tampon.empty())
        AParametres.MotDePasse = DecrypterChaineAnsi(tampon);
    return true;
}

bool LireProxy(TypeParametresProxy& AParametres) {
    if (Lire(ClePropre, u"UtiliserProxy", AParametres.UtiliserProxy)) {
        Lire(ClePropre, u"NomProxy", AParametres.NomProxy);
        return Lire(ClePropre, u"PortIpProxy", AParametres.PortIpProxy);
    }
    Lire(AncienneCle, u"ServeurProxy", AParametres.NomProxy);
    return Lire(AncienneCle, u"UtiliserProxy", AParametres.UtiliserProxy) &&
           LirePortEnTexte(u"PortProxy", AParametres.PortIpProxy);
}

// What a source gives, starting from the defaults.
template <class T>
std::optional<T> Essayer(bool (*ASource)(T&)) {
    try {
        T parametres;
        if (ASource(parametres))
            return parametres;
    } catch (const Exception& e) {
        Consigner(e.Message());
    }
    return std::nullopt;
}

}  // namespace

TypeParametresSmtp LireParametresSmtp() {
    for (auto source : {LireParametresSmtpOrvane, LireParametresSmtpAncienneCle}) {
        if (std::optional<TypeParametresSmtp> parametres = Essayer(source)) {
            parametres->Confirmes = true;
            return *parametres;
        }
    }
    return {};
}

TypeParametresProxy LireParametresProxy() {
    return Essayer(LireProxy).value_or(TypeParametresProxy());
}

void EcrireParametresSmtp(const TypeParametresSmtp& AParametres) {
    auto ecrire = []<class T>(VueChaine ANom, const T& AValeur) {
        EcrireRegistre(RacineRegistre::Utilisateur, ClePropre, ANom, Stocke<T>(AValeur));
    };
    for (const ReglageSmtp& reglage : Reglages)
        std::visit([&](auto AChamp) { ecrire(reglage.Nom, AParametres.*AChamp); }, reglage.Champ);
    Octets tampon(std::max<std::size_t>(16, 2 * AParametres.MotDePasse.size() + 4));
    CrypterChaine(AParametres.MotDePasse, tampon);
    ecrire(u"MotDePasseCrypte", tampon);
}

std::span<const ReglageSmtp> ReglagesSmtp() {
    return Reglages;
}
