#include "web/session/SessionXML.h"

#include "foundation/objects/Finalement.h"
#include "foundation/text/EntitesSgml.h"
#include "platform/codecs/Cryptographie.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "web/functions/OptionsHttp.h"
#include "web/session/CodageHttp.h"
#include "web/session/SessionErreur.h"

namespace {

// An order number lies above the last one, and by less than this.
constexpr Int64 FenetreSansCle = 10;
constexpr Int64 FenetreAvecCle = 15;

// The path of a call has no room for a longer one.
constexpr std::size_t LongueurMaximaleOrdre = 80;

constexpr VueChaine SansCryptage = u"Aucun";

// From its first answer on, a session counts from anywhere: an open page that had the slot before would else be taken for the
// one that has it now, and put it out of step.
Cardinal TirerDepart() {
    std::array<Byte, sizeof(Cardinal)> alea;
    RemplirAleatoire(alea);
    return std::bit_cast<Cardinal>(alea) % 1'000'000'000;
}

Chaine DecoderOuVide(VueChaine ATexte, VueChaine ACle, ModeCodage AMode) {
    try {
        return DecrypterFluxHttp(ATexte, ACle, false, AMode);
    } catch (const Exception&) {
        return {};
    }
}

}  // namespace

bool Objet_SessionXML::EstLiberable() const {
    return !AccesALaSessionUtilisateur || AccesALaSessionUtilisateur->LaSessionUtilisateurAExpire() ||
           Int64(TicsMillisecondes() - FTicsDeDerniereRequete) / 1000 >
               OptionsCommunProduitsServeurHttp.TempsExpirationSessionEnSecondes;
}

void Objet_SessionXML::PrendreLaSession(Chaine AAdresseIP) {
    *this = Objet_SessionXML(NumeroSession);
    AdresseIP = std::move(AAdresseIP);
    DateDePremiereRequete = DateDeDerniereRequete = Maintenant();
    FTicsDeDerniereRequete = TicsMillisecondes();
    AccesALaSessionUtilisateur = std::make_unique<Objet_SessionutilisateurXML>(NumeroSession);
}

// It is the keyed number that tells who calls.
std::optional<Cardinal> Objet_SessionXML::LireNumeroOrdre(VueChaine ANumeroOrdre) const {
    if (ANumeroOrdre.size() > LongueurMaximaleOrdre)
        return std::nullopt;
    if (FOrdreLu.Texte != ANumeroOrdre || FOrdreLu.AvecCle != EstConnectee()) {
        Chaine texte = EstConnectee() ? LirePreuve(ANumeroOrdre, CleAES()).value_or(Chaine())
                                      : DecoderOuVide(ANumeroOrdre, {}, ModeCodage::AES);
        FOrdreLu = {Chaine(ANumeroOrdre), EstConnectee(), LireEntier(texte).value_or(0)};
    }
    const Int64 numero = FOrdreLu.Numero, dernier = NumeroOrdreDansCommunication;
    if (numero > dernier && numero < dernier + (EstConnectee() ? FenetreAvecCle : FenetreSansCle))
        return Cardinal(numero);
    return std::nullopt;
}

Chaine Objet_SessionXML::DecoderParametre(const TypeAppelFonction& AAppel) const {
    if (!EstConnectee())
        return DecoderOuVide(AAppel.Parametre, {}, ModeCodage::ClientLeger);
    if (AAppel.TypeCryptage == SansCryptage)
        return AAppel.Parametre;
    return DecoderOuVide(AAppel.Parametre, CleAES(),
                         AAppel.TypeCryptage == u"AES" ? ModeCodage::AES : ModeCodage::ClientLeger);
}

std::string Objet_SessionXML::Execute(TypeAppelFonction& AAppel, typeEvenementAccesSurSite& AEvenement) {
    const UInt64 debutTravail = TempsProcesseur();
    // The answer to a login still goes without the key, which it brings.
    const bool avecCle = EstConnectee();
    const std::optional<Cardinal> ordre = LireNumeroOrdre(AAppel.NumeroOrdre);
    AAppel.NumeroOrdre = CardinalEnTexte(ordre.value_or(0));
    AAppel.Parametre = ordre ? DecoderParametre(AAppel) : Chaine();
    if (AAppel.Parametre.empty()) {
        AEvenement = E_A_AccesSurPagePriveRefuse;
        return EnUtf8(Objet_SessionErreur::RenvoyerErreur(avecCle && !ordre ? HttpErreurRequete_PageExpiree_7
                                                                            : HttpErreurRequete_PageExpiree_3));
    }
    Finalement mesurer([&] { FTravailDernierAppel = TempsProcesseur() - debutTravail; });
    DateDeDerniereRequete = Maintenant();
    FTicsDeDerniereRequete = TicsMillisecondes();
    if (avecCle)
        AAppel.NumeroCas = 0;
    else
        NumeroOrdreDansCommunication = *ordre;

    const std::string reponse = SessionUtilisateur().Execute(AAppel, AEvenement);
    if (!NombreRequeteParvenu++)
        NumeroOrdreDansCommunication += TirerDepart();
    const VueChaine cle = avecCle ? CleAES() : VueChaine();
    const Chaine ordreSuivant =
        CrypterFluxHttp(CardinalEnTexte(++NumeroOrdreDansCommunication), cle, false, ModeCodage::AES);
    std::string debut = EnUtf8(DebutReponse(NumeroSession, ordreSuivant));
    if (avecCle && AAppel.TypeCryptage == SansCryptage)
        return debut + reponse;
    return CrypterReponseHttp(reponse, cle, std::move(debut));
}

Chaine Objet_SessionXML::InformationSurLASessionHTML() const {
    const Objet_SessionutilisateurXML& utilisateur = SessionUtilisateur();
    if (utilisateur.GetParametresHttpSession().GenreEspace == HttpEspace_Accueil)
        return {};
    auto date = [](TDateTime ADate) { return FormaterDate(ModeleDateCourte() + u" hh:nn:ss", ADate); };
    return Formater(u"AjouterConnexion (%s,\"%s\",\"%s\",\"%s\",\"%s\",\"%d\",\"%d\");\r\n",
                    utilisateur.RenvoyerNomEspace(), EchapperScript(utilisateur.RenvoyerNumeroIdentUtilisateur()),
                    EchapperScript(AdresseIP), date(DateDePremiereRequete), date(DateDeDerniereRequete), NumeroSession,
                    NombreRequeteParvenu);
}
