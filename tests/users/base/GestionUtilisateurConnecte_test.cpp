/*
 * Checks what the connected-user service reports as connections follow one another, and what it
 * answers to a login and password, both on the records of the shared fixture.
 */
#include "users/BaseUtilisateursDEssai.h"

using UtilisateurConnecte = BaseUtilisateursDEssai;

TEST_F(UtilisateurConnecte, SuitLesConnexions) {
    Ref<IGestionUtilisateurConnecte> connecte = GetGestionUtilisateurConnecte();
    connecte->SetUtilisateurConnecte(AutoriseConsult, 0, 13, 77);
    EXPECT_EQ(connecte->GetLoginConnecte().GetValeur(), u"CLAIRE");
    EXPECT_EQ(connecte->GetIdentUtilisateurEffectif(), 13u);
    EXPECT_EQ(GetUtilisateursOriginaux()->GetIdentUtilisateurConnecte(), 13u);

    // Ident 99 isn't in the base, so the login reads empty and the effective ident is the last
    // argument, 77. Above, 13 was found and won over 77.
    connecte->SetUtilisateurConnecte(AutoriseConsult, 2, 99, 77);
    EXPECT_EQ(connecte->GetLoginConnecte().GetValeur(), u"");
    EXPECT_EQ(connecte->GetIdentUtilisateurEffectif(), 77u);

    connecte->ConnecterSuperUtilisateur();
    EXPECT_TRUE(connecte->EstSuperUtilisateur());
    EXPECT_EQ(connecte->GetStatutConnexion(), AutoriseModif);

    connecte->Deconnecter();
    EXPECT_FALSE(connecte->EstSuperUtilisateur());
    EXPECT_EQ(connecte->GetNumeroUtilisateurConnecte(), 0u);
}

TEST_F(UtilisateurConnecte, VerifieUnMotDePasse) {
    struct Cas {
        VueChaine Login, MotDePasse;
        Cardinal Numero;
        TypeResultatReponseLogin Code;
    };
    // The password is stored in capitals and the case is kept here, so SECRET passes and secret
    // doesn't. A wrong password still gives Claire's number, an empty login gives 0.
    for (Cas cas : std::vector<Cas>{{u"Claire", u"SECRET", Claire, LoginOk},
                                    {u"Claire", u"secret", Claire, MotDePasseIncorrect},
                                    {u"Claire", u"", Claire, MotDePasseIncorrect},
                                    {u"", u"", 0, LoginInconnu}}) {
        TypeMotDePasseCrypte motDePasse;
        motDePasse.SetValeurAvecCase(cas.MotDePasse);
        Cardinal numero = 9;
        // No row expects this code, so a check that left it untouched would fail.
        TypeResultatReponseLogin code = ConnexionRefusee;
        bool accepte = GetGestionUtilisateurConnecte()->VerifierMotDePasse(ChaineVersLoginCrypte(cas.Login), motDePasse,
                                                                           numero, code);
        EXPECT_EQ(std::tuple(accepte, numero, code), std::tuple(cas.Code == LoginOk, cas.Numero, cas.Code));
    }
}
