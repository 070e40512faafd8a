#include "screens/EcranLicenceServeur.h"

#include "application/connection/Connexion.h"
#include "application/connection/FicheNetClient.h"
#include "foundation/messages/I_MessageSimple.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(EcranLicenceServeur, SansProfil,
                  u"L'utilisateur %s n'a été affecté à aucun profil d'utilisation pour le planning %s.\r\n"
                  u"Effectuez cette opération dans Serveur SYLVARO (Utilisateurs > Affectation des utilisateurs)");

TEcranLicenceServeur::TEcranLicenceServeur(QWidget* AProprietaire)
    : TEcranIdentification(u"TEcranLicenceServeur", AProprietaire) {
    setWindowModality(Qt::ApplicationModal);
}

void TEcranLicenceServeur::showEvent(QShowEvent* AEvenement) {
    TEcranIdentification::showEvent(AEvenement);
    AvertirSansProfil();
}

void TEcranLicenceServeur::Valider(const TypeIdentiteConnexion& AIdentite) {
    FicheNetClient()->ValiderLoginControleur(AIdentite);
    Bloquer();
    AvertirSansProfil();
}

void TEcranLicenceServeur::Annuler() {
    FicheNetClient()->AnnulerLoginControleur();
}

// The super user needs no assignment.
void TEcranLicenceServeur::AvertirSansProfil() {
    const TXiUtilisateur* utilisateurs = GetXiUtilisateur();
    Cardinal profil = ProfilServeurCourant();
    Cardinal numero = utilisateurs ? utilisateurs->ChercherParLogin(DeQt(EditLogin.text())) : 0;
    if (numero == 0 || profil == 0 || utilisateurs->EstSuperUtilisateur(numero))
        return;
    if (GetXiAffectationUtilisateur()->GetNumeroGroupeUtilisateurs(numero, profil) != 0)
        return;
    Chaine login = LoginCrypteVersChaine(utilisateurs->LoginDeNumero(numero));
    if (!login.empty())
        AfficherMessageSimple(
            {.Texte = RS_SansProfil.Formater(login, GetXiProfilServeur()->GetArticleOuVide(profil).Nom)});
}
