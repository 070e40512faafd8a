#include "users/base/GestionUtilisateurConnecte.h"

void TGestionUtilisateurConnecte::SetUtilisateurConnecte(TypeStatutConnection AStatut, Byte AGenreIdentite,
                                                         Cardinal AIdentUtilisateur, Cardinal AIdentUtilisateurEtendu) {
    FInfos = {AStatut, AGenreIdentite, AIdentUtilisateur, AIdentUtilisateurEtendu};
    const TypeUtilisateur* utilisateur = Utilisateur(GetNumeroUtilisateurConnecte());
    FLogin = ChaineVersLoginCrypte(utilisateur ? LoginCrypteVersChaine(utilisateur->LoginUtilisateur) : Chaine());
}

void TGestionUtilisateurConnecte::ConnecterSuperUtilisateur() {
    const TXiUtilisateur* utilisateurs = Utilisateurs();
    Cardinal ident = utilisateurs ? utilisateurs->IdentDeNumero(utilisateurs->NumeroSuperUtilisateur()) : 0;
    SetUtilisateurConnecte(AutoriseModif, 0, ident, 0);
}

Cardinal TGestionUtilisateurConnecte::GetNumeroUtilisateurConnecte() const {
    const TXiUtilisateur* utilisateurs = Utilisateurs();
    return utilisateurs ? utilisateurs->NumeroDIdent(FInfos.IdentUtilisateur) : 0;
}

bool TGestionUtilisateurConnecte::EstSuperUtilisateur() const {
    const TypeUtilisateur* utilisateur = Utilisateur(GetNumeroUtilisateurConnecte());
    return utilisateur && TXiUtilisateur::EstGenreSuperUtilisateur(*utilisateur);
}

bool TGestionUtilisateurConnecte::VerifierMotDePasse(const TypeLoginCrypte& ALogin,
                                                     const TypeMotDePasseCrypte& AMotDePasse,
                                                     Cardinal& ANumeroUtilisateur,
                                                     TypeResultatReponseLogin& ACode) const {
    const TXiUtilisateur* utilisateurs = Utilisateurs();
    ANumeroUtilisateur = utilisateurs ? utilisateurs->ChercherParLoginCrypte(ALogin) : 0;
    if (const TypeUtilisateur* utilisateur = Utilisateur(ANumeroUtilisateur))
        ACode = utilisateur->MotDePasse.GetValeur() == AMotDePasse.GetValeur() ? LoginOk : MotDePasseIncorrect;
    else
        ACode = LoginInconnu;
    return ACode == LoginOk;
}

Chaine TGestionUtilisateurConnecte::CiviliteUtilisateur(Cardinal AIdent) const {
    const TXiUtilisateur* utilisateurs = Utilisateurs();
    return utilisateurs ? utilisateurs->GetArticleOuVide(utilisateurs->NumeroDIdent(AIdent)).Civilite : Chaine();
}

const TXiUtilisateur* TGestionUtilisateurConnecte::Utilisateurs() const {
    const TBaseXiUtilisateurs* base = FGestionBase->GetBaseXi();
    return base ? &base->Xi<TXiUtilisateur>() : nullptr;
}

const TypeUtilisateur* TGestionUtilisateurConnecte::Utilisateur(Cardinal ANumero) const {
    const TXiUtilisateur* utilisateurs = Utilisateurs();
    return utilisateurs ? utilisateurs->GetArticle(ANumero) : nullptr;
}

void PublierUtilisateurConnecte() {
    Ref<IGestionUtilisateurConnecte> gestion = Creer<TGestionUtilisateurConnecte>(GetGestionBaseUtilisateurs());
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(
        {IGestionUtilisateurConnecte::Id, IUtilisateursOriginaux::Id}, gestion);
}
