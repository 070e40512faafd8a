#pragma once
// Those who may connect to a data server, or to the secretariat's space on the web.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/credentials/Type_LoginCrypte.h"
#include "foundation/credentials/Type_MotDePasseCrypte.h"
#include "objects/engine/TableXi.h"

struct TXiLiveEdu;

ENUMERATION(TypeGenreUtilisateur, GU_SuperUtilisateur, GU_Invite, GU_ENT, GU_SSO, GU_Standard)

struct TypeUtilisateur {
    Cardinal Ident = 0;
    TypeGenreUtilisateur GenreUtilisateur = {};
    Chaine Civilite;
    Chaine Nom;
    Chaine Prenom;
    TypeLoginCrypte LoginUtilisateur;
    TypeMotDePasseCrypte MotDePasse;
    bool MDPModifiable = false;
    bool AdminPotentiel = false;
    Chaine Email;
    Chaine NumTelephoneFixe;
    Chaine NumTelephonePortable;
    Chaine IdentifiantLDAP;
    Chaine IdentifiantCAS;
    Cardinal NumeroLiveEdu = 0;
    bool Synchronise = false;
};
DECRIRE(TypeUtilisateur, Ident, GenreUtilisateur, Civilite, Nom, Prenom, LoginUtilisateur, MotDePasse, MDPModifiable,
        AdminPotentiel, Email, NumTelephoneFixe, NumTelephonePortable, IdentifiantLDAP, IdentifiantCAS, NumeroLiveEdu,
        Synchronise)

struct TXiUtilisateur : TXiClientServeur<TypeUtilisateur> {
    Index ParLogin{*this, {"LoginUtilisateur"}, Unique};
    Index ParNom{*this, {"Nom", "Prenom"}, Unique};
    Index ParGenre{*this, {"GenreUtilisateur"}};
    Index ParLiveEdu{*this, {"NumeroLiveEdu"}};
    Index ParIdentifiantCAS{*this, {"IdentifiantCAS"}};

    Reference LiveEdu{*this, "NumeroLiveEdu", Table<TXiLiveEdu>, ZeroPermis};

    void ViderContenu(TypeUtilisateur& ARecord) const override;

    // 0 when nobody has it.
    Cardinal ChercherParLoginCrypte(const TypeLoginCrypte& ALogin) const;
    Cardinal ChercherParLogin(VueChaine ALogin) const;

    // For a user who doesn't exist these answer an empty login, an empty text or false.
    TypeLoginCrypte LoginDeNumero(Cardinal ANumero) const;
    TypeLoginCrypte LoginDIdent(Cardinal AIdent) const { return LoginDeNumero(NumeroDIdent(AIdent)); }
    Chaine NomAffichage(Cardinal ANumero) const;
    Chaine EmailDeNumero(Cardinal ANumero) const { return GetArticleOuVide(ANumero).Email; }
    bool EstAdminPotentiel(Cardinal ANumero) const { return GetArticleOuVide(ANumero).AdminPotentiel; }

    // An empty record has this genre too: ask only about one that was read.
    static bool EstGenreSuperUtilisateur(const TypeUtilisateur& ARecord) {
        return ARecord.GenreUtilisateur == GU_SuperUtilisateur;
    }

    // Both are 0 until they are found, and user 0 is neither of them: compare through the two questions.
    Cardinal NumeroSuperUtilisateur() const { return FNumeroSuperUtilisateur.Valeur; }
    Cardinal NumeroInvite() const { return FNumeroInvite.Valeur; }
    bool EstSuperUtilisateur(Cardinal ANumero) const { return ANumero && ANumero == NumeroSuperUtilisateur(); }
    bool EstInvite(Cardinal ANumero) const { return ANumero && ANumero == NumeroInvite(); }
    // They become the only protected users: the number of an earlier one may be another user's by now.
    void SetUtilisateursInitiaux(Cardinal ANumeroSuperUtilisateur, Cardinal ANumeroInvite);

    // People may neither change nor delete protected users. What comes from the server side does: it doesn't ask.
    void AjouterProtege(Cardinal ANumero) { FProteges.Valeur.Add(ANumero); }
    bool EstModifiable(Cardinal ANumero) const override { return !FProteges.Valeur.Contains(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !FProteges.Valeur.Contains(ANumero); }
    void Vider() override;

private:
    EtatXi<TypeEnsembleCardinal> FProteges{*this};
    EtatXi<Cardinal> FNumeroSuperUtilisateur{*this};
    EtatXi<Cardinal> FNumeroInvite{*this};
};
