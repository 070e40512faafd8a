/*
 * Checks the tables of users, groups, profiles and assignments, and how a base takes over the
 * content of another. An assignment ties a user to a group on one profile, and the questions about
 * access combine those rows with the two special users, the supervisor and the guest. The
 * remaining tests cover the protection of these two through transactions, the search by login and
 * the synchronisation, where articles are matched by ident while their numbers differ between the
 * bases.
 */
#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "users/BaseUtilisateursDEssai.h"

using TablesUtilisateurs = BaseUtilisateursDEssai;

TEST_F(TablesUtilisateurs, DisentQuiPeutQuoiSurUnProfil) {
    Affecter(*Base, 1, Invite, Lettres, Administration);
    Affecter(*Base, 2, Claire, Lettres, Modification);
    Affecter(*Base, 3, Claire, Sciences, Administration);
    Affecter(*Base, 4, 0, Lettres, Administration);  // its user was unknown when it came

    struct Cas {
        Cardinal Utilisateur, Profil, Groupe;
        TypeGenreAutorisation Genre;
        bool Administrateur, Autorise;
    };
    // The supervisor is an administrator without any assignment. The guest is authorised even
    // where he has no group, but is not an administrator although his group's kind is. Claire's
    // answer changes with the profile. The last case asks about user 0, for whom a row exists
    // since the fourth assignment, and that row must grant nothing.
    for (Cas cas : std::vector<Cas>{{Superviseur, Sciences, Administration, GA_Admin, true, true},
                                    {Invite, Lettres, Administration, GA_Admin, false, true},
                                    {Invite, Sciences, 0, GA_Consult, false, true},
                                    {Claire, Lettres, Modification, GA_Modif, false, true},
                                    {Claire, Sciences, Administration, GA_Admin, true, true},
                                    {Claire, 9, 0, GA_Consult, false, false},
                                    {Paul, Lettres, 0, GA_Consult, false, false},
                                    {0, Lettres, 0, GA_Consult, false, false}}) {
        SCOPED_TRACE(testing::Message() << cas.Utilisateur << " sur " << cas.Profil);
        EXPECT_EQ(Affectations.GetNumeroGroupeUtilisateurs(cas.Utilisateur, cas.Profil), cas.Groupe);
        EXPECT_EQ(Affectations.GenreAutorisation(cas.Utilisateur, cas.Profil), cas.Genre);
        EXPECT_EQ(Affectations.EstAdministrateur(cas.Utilisateur, cas.Profil), cas.Administrateur);
        EXPECT_EQ(Affectations.EstAutoriseSurProfil(cas.Utilisateur, cas.Profil), cas.Autorise);
    }
    EXPECT_TRUE(Affectations.EstAdministrateurSurUnProfil(Claire));
    EXPECT_FALSE(Affectations.EstAdministrateurSurUnProfil(Paul));
    // The supervisor counts as assigned although no row above names him, unlike Paul.
    EXPECT_TRUE(Affectations.EstAffecte(Superviseur));
    EXPECT_FALSE(Affectations.EstAffecte(Paul));
}

TEST_F(TablesUtilisateurs, PersonneNEstSuperviseurTantQuIlNEstPasTrouve) {
    // With both special users unknown, their number is 0, the same as that of no user. A bare
    // comparison would make user 0 the supervisor. The former supervisor also loses his protection
    // and may be deleted.
    Utilisateurs.SetUtilisateursInitiaux(0, 0);
    EXPECT_FALSE(Affectations.EstAdministrateur(0, Lettres));
    EXPECT_EQ(Affectations.GetNumeroGroupeUtilisateurs(0, Lettres), 0u);
    EXPECT_TRUE(Utilisateurs.EstSupprimable(Superviseur));
}

TEST_F(TablesUtilisateurs, LaProtectionRevientAvecLesArticles) {
    Utilisateurs.InitTrans();
    Utilisateurs.SupprimerArticle(Superviseur);
    // The choice of special users is changed inside the transaction, so the rollback must restore
    // it along with the deleted article. Otherwise the supervisor would return unprotected.
    Utilisateurs.SetUtilisateursInitiaux(0, Invite);
    Utilisateurs.Rollback();
    EXPECT_TRUE(Utilisateurs.EstSuperUtilisateur(Superviseur));
    EXPECT_FALSE(Utilisateurs.EstModifiable(Superviseur));

    // Emptying the table also forgets who was protected, so the guest's number no longer blocks a
    // change.
    Utilisateurs.Vider();
    EXPECT_TRUE(Utilisateurs.EstModifiable(Invite));
}

TEST_F(TablesUtilisateurs, UnLoginSeTrouveQuelleQueSoitSaCasse) {
    // Surrounding spaces and case are ignored, but the rest must match in full: the beginning of a
    // login finds nothing.
    EXPECT_EQ(Utilisateurs.ChercherParLogin(u" Claire "), Claire);
    EXPECT_EQ(Utilisateurs.ChercherParLogin(u"clair"), 0u);

    TypeUtilisateur homonyme = {.Ident = 15, .Prenom = u"Zoé", .LoginUtilisateur = ChaineVersLoginCrypte(u"CLAIRE")};
    // A login that differs only by case is taken, and the refusal shows as number 0. The same
    // article is accepted once its login is changed.
    EXPECT_EQ(Utilisateurs.CreerArticle(homonyme), 0u);
    homonyme.LoginUtilisateur = ChaineVersLoginCrypte(u"zoe");
    EXPECT_EQ(Utilisateurs.NomAffichage(Utilisateurs.CreerArticle(homonyme)), u"ZOE");
    EXPECT_EQ(Utilisateurs.NomAffichage(Claire), u"claire");
}

TEST_F(TablesUtilisateurs, LaSynchronisationNePerdNiUnUtilisateurRefaitNiDesNomsEchanges) {
    Affecter(*Base, 1, Claire, Lettres, Modification);
    Affecter(*Base, 2, Paul, Lettres, Consultation);

    // Other numbers throughout. The guest and a profile are gone, Claire is made anew, two groups swap their names.
    auto copie = CreerUnique<TBaseXiUtilisateurs>(1);
    // Claire returns under ident 19 and so counts as a new user, while Paul keeps 14 and must keep
    // his number. They are added in this order so that their numbers in the copy don't match those
    // in the base.
    Cardinal claire = AjouterUtilisateur(*copie, 19, u"claire");
    Cardinal paul = AjouterUtilisateur(*copie, 14, u"paul");
    TypeUtilisateur superviseur = *Utilisateurs.GetArticle(Superviseur);
    superviseur.MotDePasse.SetValeur(u"nouveau");
    // This number is valid only in the copy's table. The synchronisation must translate it through
    // ident 7 into the base's own number, as checked below.
    superviseur.NumeroLiveEdu = copie->Xi<TXiLiveEdu>().CreerArticle({.Ident = 7});
    copie->Xi<TXiUtilisateur>().CreerArticle(superviseur);
    // Idents 22 and 23 exist in the base with these two names the other way round. Updating one
    // group at a time meets a name that the other still holds, which must not cost either of them.
    Cardinal groupe23 = AjouterGroupe(*copie, 23, u"Modification");
    Cardinal groupe22 = AjouterGroupe(*copie, 22, u"Consultation");
    AjouterGroupe(*copie, 24, u"Accueil");
    Cardinal lettres = AjouterProfil(*copie, 31, u"2");
    Affecter(*copie, 2, claire, lettres, groupe22);
    Affecter(*copie, 3, paul, lettres, groupe23);
    copie->Xi<TXiUtilisateur>().SetDernierIdent(19);

    Base->SynchroniserDepuis(*copie);

    // Tables are paired by index, which works because both bases list them in the same order.
    for (Cardinal i = 0; i < Base->NbTables(); ++i)
        EXPECT_EQ(Base->GetTableFromIndex(i).NbArticles(), copie->GetTableFromIndex(i).NbArticles()) << i;
    EXPECT_EQ(Utilisateurs.NumeroDIdent(14), Paul);
    EXPECT_EQ(Utilisateurs.GetArticle(Superviseur)->MotDePasse.GetValeur(), u"NOUVEAU");
    EXPECT_EQ(Base->Xi<TXiLiveEdu>().IdentDeNumero(Utilisateurs.GetArticle(Superviseur)->NumeroLiveEdu), 7u);
    EXPECT_EQ(Utilisateurs.DernierIdent(), 19u);
    EXPECT_EQ(Groupes.ChercherParNom(u"Consultation"), Modification);
    EXPECT_EQ(Groupes.ChercherParNom(u"Modification"), Consultation);
    EXPECT_EQ(Base->Xi<TXiProfilServeur>().GetArticle(Lettres)->Nom, u"2");
    // Claire was given ident 22 in the copy. In the base that is still the group numbered
    // Modification, whatever its name is now.
    EXPECT_EQ(Affectations.GetNumeroGroupeUtilisateurs(Utilisateurs.NumeroDIdent(19), Lettres), Modification);
    EXPECT_EQ(Affectations.GetNumeroGroupeUtilisateurs(Paul, Lettres), Consultation);
    // Assignment 2 was Paul's and is now Claire's. The ident stays the same, so the row keeps its
    // number and only its content changes.
    EXPECT_EQ(Affectations.NumeroDIdent(2), 2u);
}
