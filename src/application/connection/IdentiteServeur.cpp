#include "application/connection/IdentiteServeur.h"

#include "foundation/credentials/CleTiree.h"
#include "foundation/credentials/CryptageInternet.h"
#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/lifecycle/ServiceNTOrvane.h"
#include "foundation/settings/OvRegistre.h"
#include "platform/PrioriteLigne.h"
#include "platform/system/Terminal.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(IdentiteServeur, Login, u"Identifiant de connexion : ");
TEXTE_TRADUISIBLE(IdentiteServeur, MotDePasse, u"Mot de passe : ");
TEXTE_TRADUISIBLE(IdentiteServeur, Incomplete,
                  u"Il faut deux lignes sur l'entrée standard : l'identifiant, puis le mot de passe.");
TEXTE_TRADUISIBLE(IdentiteServeur, Enregistree, u"L'identité est enregistrée dans \"%s\".");
TEXTE_TRADUISIBLE(IdentiteServeur, Illisible,
                  u"L'identité du serveur est illisible, ou vient d'une autre installation : enregistrez-la de nouveau "
                  u"par -EnregistrerIdentite.");
TEXTE_TRADUISIBLE(
    IdentiteServeur, SurLigneDeCommande,
    u"Attention : tout utilisateur de la machine peut lire ce qui suit -L. Préférez -EnregistrerIdentite.");

namespace {

constexpr TCleTiree CleDuService = {u"Cle du service", 17};

// "7 SERVEURSECRET": the length of the login, then login and password without anything between them.
TypeIdentiteConnexion Decouper(VueChaine ATexte) {
    std::size_t espace = ATexte.find(u' ');
    std::size_t longueur = std::size_t(EnInteger(ATexte.substr(0, espace)));
    VueChaine compte = ATexte.substr(espace + 1);
    if (espace == ATexte.npos || longueur > compte.size())
        ErreurEtendue();
    return IdentiteDuCompte(compte.substr(0, longueur), compte.substr(longueur));
}

void EnregistrerIdentite() {
    Chaine login = DemanderLigne(RS_Login.Texte(), false);
    Chaine motDePasse = DemanderLigne(RS_MotDePasse.Texte(), true);
    if (SansBlancs(login).empty())
        throw Exception(RS_Incomplete);
    Chaine fichier = TServiceNTOrvane::EcrireIdentite(TexteIdentite(IdentiteDuCompte(login, motDePasse)));
    Consigner(RS_Enregistree.Formater(fichier));
}

}  // namespace

TypeIdentiteConnexion IdentiteDuCompte(VueChaine ALogin, VueChaine AMotDePasse) {
    TypeIdentiteConnexion identite{.Login = ChaineVersLoginCrypte(u"INV"),
                                   .LoginEtendu = ChaineVersLoginCrypte(ALogin)};
    identite.MotDePasse.SetValeur(u"");
    identite.MotDePasseEtendu.SetValeur(AMotDePasse);
    return identite;
}

bool TraiterVerbeIdentite() {
    if (!TCmdLine::VerbeDemande(u"EnregistrerIdentite"))
        return false;
    EnregistrerIdentite();
    return true;
}

std::optional<TypeIdentiteConnexion> LireIdentiteServeur() {
    if (TCmdLine::ValeurParam(CommutateurIdentite))
        Consigner(RS_SurLigneDeCommande.Texte(), PrioriteLigne::Avertissement);
    Chaine texte;
    try {
        texte = TServiceNTOrvane::LireIdentite();
    } catch (const EFOpenError& e) {
        Consigner(e.Message());
    }
    if (texte.empty())
        return std::nullopt;
    // Raises where the registry can't be read: the key may well be there.
    LireRegistre(RacineRegistre::Machine, CleRegistreServeurHttp, CleDuService.Nom);
    try {
        return Decouper(TCryptageInternet::CryptageStringService(texte, false, CleDuService.Lire()));
    } catch (const Exception&) {
        // Not with the message of the failure, which may quote the text.
        throw Exception(RS_Illisible);
    }
}

Chaine TexteIdentite(const TypeIdentiteConnexion& AIdentite) {
    Chaine login = LoginCrypteVersChaine(AIdentite.LoginEtendu);
    Chaine texte = Formater(u"%d %s%s", login.size(), login, AIdentite.MotDePasseEtendu.GetValeur());
    return TCryptageInternet::CryptageStringService(texte, true, CleDuService.LireOuTirer());
}
