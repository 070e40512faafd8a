#include "web/access/GestionJetonConnexionUtilisateur.h"

#include "foundation/credentials/CryptageInternet.h"
#include "foundation/text/EntitesSgml.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "transport/connection/I_Publication.h"

namespace {

// The frame's name is what its page can read.
constexpr VueChaine ModelePageRedirection =
    u"<html>\r\n"
    u" <frameset  rows=\"0,*\" framespacing=\"0\" frameborder=\"0\">\r\n"
    u"  <frame id=\"%0:s\" name=\"%0:s\" src=\"%1:sframejeton\" noresize marginwidth=\"0\" marginheight=\"0\" "
    u"scrolling=\"no\" frameborder=\"0\">\r\n"
    u"  <frame id=\"ajax\" src=\"%1:s%3:s?identifiant=%2:s\" noresize marginwidth=\"0\" marginheight=\"0\" "
    u"scrolling=\"yes\" frameborder=\"0\">\r\n"
    u" </frameset>\r\n"
    u"</html>\r\n";

Chaine NouveauJeton() {
    return TCustomCodage::GetRandomString(16, false, true, true);
}

}  // namespace

Cardinal TGestionJetonconnexionUtilisateur::CreerJeton(TypeJetonconnexionUtilisateur& AJeton) {
    Purger();
    AJeton.DateDeCreationDuJeton = Maintenant();
    AJeton.JetonAuthentification = NouveauJeton();
    do {
        AJeton.JetonIdentification = NouveauJeton();
    } while (FJetons.ParIdentification.Chercher(AJeton));
    return FJetons.CreerArticle(AJeton);
}

bool TGestionJetonconnexionUtilisateur::RecupererJeton(TypeJetonconnexionUtilisateur& AJeton, Cardinal& ANumero,
                                                       const Chaine& AIdentification) {
    ANumero = TrouverJeton(AIdentification);
    std::optional<TypeJetonconnexionUtilisateur> jeton = LireJetonDeNumero(ANumero);
    AJeton = jeton.value_or(TypeJetonconnexionUtilisateur{.DateDeCreationDuJeton = Maintenant()});
    if (AJeton.SeulementPourIdentification)
        FJetons.SupprimerArticle(ANumero);
    Purger();
    return jeton.has_value();
}

Chaine TGestionJetonconnexionUtilisateur::GetJetonAuthentification(Cardinal ANumero) const {
    return EstNumeroJetonValide(ANumero) ? FJetons.GetArticle(ANumero)->JetonAuthentification : NouveauJeton();
}

bool TGestionJetonconnexionUtilisateur::EstNumeroJetonValide(Cardinal ANumero) const {
    return FJetons.GetArticle(ANumero) && AgeEnSecondes(ANumero) < FDureeValidite;
}

std::optional<TypeJetonconnexionUtilisateur> TGestionJetonconnexionUtilisateur::LireJetonDeNumero(
    Cardinal ANumero) const {
    if (!EstNumeroJetonValide(ANumero))
        return std::nullopt;
    return *FJetons.GetArticle(ANumero);
}

bool TGestionJetonconnexionUtilisateur::SupprimerJetonDeNumero(Cardinal ANumero) {
    bool valide = EstNumeroJetonValide(ANumero);
    if (valide)
        FJetons.SupprimerArticle(ANumero);
    Purger();
    return valide;
}

// The index ignores case; a token doesn't.
Cardinal TGestionJetonconnexionUtilisateur::TrouverJeton(const Chaine& AIdentification) const {
    Cardinal numero = FJetons.ParIdentification.Chercher({.JetonIdentification = AIdentification});
    return FJetons.GetArticleOuVide(numero).JetonIdentification == AIdentification ? numero : 0;
}

Int64 TGestionJetonconnexionUtilisateur::AgeEnSecondes(Cardinal ANumero) const {
    TDateTime creation = FJetons.GetArticle(ANumero)->DateDeCreationDuJeton;
    return std::abs(EnMillisecondes(Maintenant()) - EnMillisecondes(creation)) / 1000;
}

// From both ends: when the clock has been set back, the newest lie in the future.
void TGestionJetonconnexionUtilisateur::Purger() {
    auto retirer = [&](Cardinal ARang) {
        Cardinal numero = FJetons.ParDate.NumeroDeRang(ARang);
        return AgeEnSecondes(numero) > FDureeValidite && FJetons.SupprimerArticle(numero);
    };
    while (NombreJetons() > 0 && (retirer(1) || retirer(NombreJetons()))) {
    }
}

THttpGestionJetonconnexionUtilisateur::THttpGestionJetonconnexionUtilisateur(Ref<IPublication> APublication)
    : FPublication(std::move(APublication)) {
    if (FPublication)
        FPublication->SurBaseChargee().Add(Lier<&THttpGestionJetonconnexionUtilisateur::SurBaseChargee>(this));
}

THttpGestionJetonconnexionUtilisateur::~THttpGestionJetonconnexionUtilisateur() {
    if (FPublication)
        FPublication->SurBaseChargee().Remove(Lier<&THttpGestionJetonconnexionUtilisateur::SurBaseChargee>(this));
}

void THttpGestionJetonconnexionUtilisateur::CreerJetonDepuisInfos(const TypeInfosJeton& AInfos, Chaine& AIdentification,
                                                                  Chaine& AAuthentification) {
    TypeJetonconnexionUtilisateur jeton = {.IdentUtilisateur = AInfos.IdentUtilisateur,
                                           .GenreUtilisateur = AInfos.GenreUtilisateur,
                                           .GenreAcces = AInfos.GenreAcces,
                                           .GenreAccesSecondaire = AInfos.GenreAccesSecondaire,
                                           .ModaliteAcces = AInfos.ModaliteAcces,
                                           .SeulementPourIdentification = AInfos.NeFaitQuIdentifier()};
    CreerJeton(jeton);
    AIdentification = jeton.JetonIdentification;
    AAuthentification = jeton.JetonAuthentification;
}

bool THttpGestionJetonconnexionUtilisateur::RecupererInfosJeton(TypeInfosJeton& AInfos, Cardinal& ANumero,
                                                                const Chaine& AIdentification) {
    TypeJetonconnexionUtilisateur jeton;
    bool valide = RecupererJeton(jeton, ANumero, AIdentification);
    AInfos = {jeton.IdentUtilisateur, Byte(jeton.GenreUtilisateur), Byte(jeton.GenreAcces),
              Byte(jeton.GenreAccesSecondaire), Byte(jeton.ModaliteAcces)};
    return valide;
}

Cardinal THttpGestionJetonconnexionUtilisateur::IdentUtilisateurJeton(Cardinal ANumero) const {
    return LireJetonDeNumero(ANumero).value_or(TypeJetonconnexionUtilisateur()).IdentUtilisateur;
}

Chaine THttpGestionJetonconnexionUtilisateur::PageRedirection(VueChaine AIdentification, VueChaine AIdentifiantCadre,
                                                              VueChaine AEspace) const {
    Chaine base = FAdresseServeur + u'/';
    base.insert(base.find(u'/'), u':' + FPort);
    return Formater(ModelePageRedirection, AIdentifiantCadre, u"http://" + base, AIdentification,
                    EchapperHtml(AEspace, true));
}
