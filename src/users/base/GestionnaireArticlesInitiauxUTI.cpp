#include "users/base/GestionnaireArticlesInitiauxUTI.h"

#include "platform/text/Format.h"
#include "users/rights/ServicesBaseUtilisateurs.h"
#include "users/rights/Type_DroitGroupeUtilisateurs.h"

namespace {

TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxUTI, Superviseur, u"Superviseur");
TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxUTI, Invite, u"Invité");
TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxUTI, Administration, u"Administration");
TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxUTI, Modification, u"Modification");
TEXTE_TRADUISIBLE(GestionnaireArticlesInitiauxUTI, Consultation, u"Consultation");

// 0 when it fails: the other articles are still worth making.
Cardinal NumeroCree(const std::function<void(Cardinal& ANumero)>& ACreer) {
    try {
        Cardinal numero = 0;
        ACreer(numero);
        return numero;
    } catch (...) {
        Consigner(MessageExceptionCourante());
        return 0;
    }
}

Octets DroitsParDefaut(TypeGenreAutorisation AGenre) {
    return EnsembleDroitsVersTableau(AGenre == GA_Admin ? TousLesDroits : DroitsParDefautDuGenre(AGenre));
}

}  // namespace

void TGestionnaireUtilisateursInitiaux::AssurerArticlesPermanents(bool AInterdireCreation) {
    Cardinal superviseur = TrouverOuCreerUtilisateur(AInterdireCreation, RS_Superviseur, u"SPR", GU_SuperUtilisateur);
    Cardinal invite = TrouverOuCreerUtilisateur(AInterdireCreation, RS_Invite, u"INV", GU_Invite);
    FBase.Xi<TXiUtilisateur>().SetUtilisateursInitiaux(superviseur, invite);
}

Cardinal TGestionnaireUtilisateursInitiaux::TrouverOuCreerUtilisateur(bool AInterdireCreation, const Chaine& ANom,
                                                                      VueChaine ALogin, TypeGenreUtilisateur AGenre) {
    Cardinal numero = FBase.Xi<TXiUtilisateur>().ParGenre.Chercher({.GenreUtilisateur = AGenre});
    if (numero || AInterdireCreation)
        return numero;
    return NumeroCree([&](Cardinal& ANumero) {
        GetServiceUtilisateurs(FBase.Proxies())->Creer(0, ANom, 0, ChaineVersLoginCrypte(ALogin), AGenre, ANumero);
    });
}

void TGestionnaireGroupesUtilisateursInitiauxSy::AssurerArticlesPermanents(bool AInterdireCreation) {
    FBase.Xi<TXiGroupeUtilisateurs>().SetNumeroGroupeAdministration(
        TrouverOuCreerGroupe(AInterdireCreation, RS_Administration, GA_Admin));
}

void TGestionnaireGroupesUtilisateursInitiauxSy::CreerArticlesParDefaut(Cardinal ANombreArticles) {
    if (ANombreArticles)
        return;
    TrouverOuCreerGroupe(false, RS_Modification, GA_Modif);
    TrouverOuCreerGroupe(false, RS_Consultation, GA_Consult);
}

Cardinal TGestionnaireGroupesUtilisateursInitiauxSy::TrouverOuCreerGroupe(bool AInterdireCreation, const Chaine& ANom,
                                                                          TypeGenreAutorisation AGenre) {
    const auto& groupes = FBase.Xi<TXiGroupeUtilisateurs>();
    Cardinal numero = AGenre == GA_Admin ? groupes.ParAutorisations.Chercher({.Autorisations = GA_Admin}) : 0;
    if (!numero)
        numero = groupes.ChercherParNom(ANom);
    if (numero || AInterdireCreation)
        return numero;
    return NumeroCree([&](Cardinal& ANumero) {
        GetServiceGroupesUtilisateurs(FBase.Proxies())->Creer(AGenre, ANom, DroitsParDefaut(AGenre), {}, ANumero);
    });
}
