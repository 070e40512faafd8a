#include "users/tables/TableUTI_Utilisateur.h"

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

CLASSE_TABLE(TXiUtilisateur)

void TXiUtilisateur::ViderContenu(TypeUtilisateur& ARecord) const {
    ARecord = {.GenreUtilisateur = GU_Standard,
               .LoginUtilisateur = ChaineVersLoginCrypte(u""),
               .AdminPotentiel = true,
               .Synchronise = true};
    ARecord.MotDePasse.SetValeur(u"");
}

Cardinal TXiUtilisateur::ChercherParLoginCrypte(const TypeLoginCrypte& ALogin) const {
    return ParLogin.Chercher({.LoginUtilisateur = ALogin});
}

Cardinal TXiUtilisateur::ChercherParLogin(VueChaine ALogin) const {
    return ChercherParLoginCrypte(ChaineVersLoginCrypte(ALogin));
}

TypeLoginCrypte TXiUtilisateur::LoginDeNumero(Cardinal ANumero) const {
    const TypeUtilisateur* utilisateur = GetArticle(ANumero);
    return utilisateur ? utilisateur->LoginUtilisateur : ChaineVersLoginCrypte(u"");
}

Chaine TXiUtilisateur::NomAffichage(Cardinal ANumero) const {
    const TypeUtilisateur* utilisateur = GetArticle(ANumero);
    if (!utilisateur)
        return {};
    if (utilisateur->Nom.empty())
        return LoginCrypteVersChaine(utilisateur->LoginUtilisateur);
    return Chaine(SansBlancs(Formater(u"%s %s %s", utilisateur->Civilite, utilisateur->Nom, utilisateur->Prenom)));
}

void TXiUtilisateur::SetUtilisateursInitiaux(Cardinal ANumeroSuperUtilisateur, Cardinal ANumeroInvite) {
    FNumeroSuperUtilisateur.Valeur = ANumeroSuperUtilisateur;
    FNumeroInvite.Valeur = ANumeroInvite;
    FProteges.Valeur = {};
    AjouterProtege(ANumeroSuperUtilisateur);
    AjouterProtege(ANumeroInvite);
}

void TXiUtilisateur::Vider() {
    TXiClientServeur::Vider();
    FNumeroSuperUtilisateur.Valeur = 0;
    FNumeroInvite.Valeur = 0;
    FProteges.Valeur = {};
}
