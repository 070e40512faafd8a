/*
 * Builds a small user base in memory and registers it among the program's extensions, so that code
 * under test finds it there. The free functions each create one record and return what
 * CreerArticle gives for it, which later calls use to link records. The fixture's member
 * initialisers run them in declaration order; the constructor body then designates the initial
 * users and the administration group and publishes, and the destructor withdraws the extensions
 * before the base dies.
 */
#pragma once
// A user base with two profiles, the initial users and a group of each use, published as the program's.
#include "objects/tables/GlobalesTablesXi.h"
#include "users/base/GestionUtilisateurConnecte.h"
#include "users/rights/Type_DroitGroupeUtilisateurs.h"

inline Cardinal AjouterUtilisateur(TBaseXi& ABase, Cardinal AIdent, VueChaine ALogin,
                                   TypeGenreUtilisateur AGenre = GU_Standard) {
    TypeUtilisateur utilisateur;
    // Blanking comes before the assignments, which it would otherwise wipe.
    ABase.Xi<TXiUtilisateur>().ViderContenu(utilisateur);
    utilisateur.Ident = AIdent;
    utilisateur.GenreUtilisateur = AGenre;
    utilisateur.Nom = ALogin;
    utilisateur.LoginUtilisateur = ChaineVersLoginCrypte(ALogin);
    // SetValeur folds case: a check that keeps the case then accepts SECRET and refuses secret.
    utilisateur.MotDePasse.SetValeur(u"secret");
    return ABase.Xi<TXiUtilisateur>().CreerArticle(utilisateur);
}

inline Cardinal AjouterGroupe(TBaseXi& ABase, Cardinal AIdent, Chaine ANom, TypeGenreAutorisation AGenre = GA_Modif) {
    return ABase.Xi<TXiGroupeUtilisateurs>().CreerArticle(
        {AIdent, ANom, AGenre, EnsembleDroitsVersTableau(DroitsParDefautDuGenre(AGenre))});
}

inline Cardinal AjouterProfil(TBaseXi& ABase, Cardinal AIdent, Chaine ANom) {
    // The port is text, so the name is appended and not added: profile 1 gets 49301.
    return ABase.Xi<TXiProfilServeur>().CreerArticle({.Ident = AIdent, .Nom = ANom, .PortTcpEcoute = u"4930" + ANom});
}

inline Cardinal Affecter(TBaseXi& ABase, Cardinal AIdent, Cardinal AUtilisateur, Cardinal AProfil, Cardinal AGroupe) {
    // The record takes profile, group, user, while the parameters come as user, profile, group.
    // They are all Cardinal, so the compiler wouldn't notice a swap.
    return ABase.Xi<TXiAffectationUtilisateur>().CreerArticle({AIdent, AProfil, AGroupe, AUtilisateur});
}

class BaseUtilisateursDEssai : public testing::Test {
    struct TGestion : Implemente<TObjetInterfacable, IGestionBaseUtilisateurs> {
        explicit TGestion(TBaseXiUtilisateurs* ABase) : Base(ABase) {}
        TBaseXiUtilisateurs* GetBaseXi() const override { return Base; }
        TBaseXiUtilisateurs* Base;
    };

protected:
    BaseUtilisateursDEssai() {
        Utilisateurs.SetUtilisateursInitiaux(Superviseur, Invite);
        Groupes.SetNumeroGroupeAdministration(Administration);
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(IGestionBaseUtilisateurs::Id,
                                                                   Creer<TGestion>(Base.get()));
        PublierUtilisateurConnecte();
        SetNumeroProfilServeurCourant(31);
    }
    ~BaseUtilisateursDEssai() override {
        // Undone while Base is still alive, since members are destroyed after this body.
        SetNumeroProfilServeurCourant(0);
        MettreAJourGlobalesTablesXi(true);
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGestionUtilisateurConnecte::Id);
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGestionBaseUtilisateurs::Id);
    }

    // Has to stay the first member: the references and records below are initialised from it, in
    // this order.
    std::unique_ptr<TBaseXiUtilisateurs> Base = CreerUnique<TBaseXiUtilisateurs>();
    TXiUtilisateur& Utilisateurs = Base->Xi<TXiUtilisateur>();
    TXiGroupeUtilisateurs& Groupes = Base->Xi<TXiGroupeUtilisateurs>();
    TXiAffectationUtilisateur& Affectations = Base->Xi<TXiAffectationUtilisateur>();

    const Cardinal Superviseur = AjouterUtilisateur(*Base, 11, u"SPR", GU_SuperUtilisateur);
    const Cardinal Invite = AjouterUtilisateur(*Base, 12, u"INV", GU_Invite);
    const Cardinal Claire = AjouterUtilisateur(*Base, 13, u"claire");
    const Cardinal Paul = AjouterUtilisateur(*Base, 14, u"paul");
    const Cardinal Administration = AjouterGroupe(*Base, 21, u"Administration", GA_Admin);
    const Cardinal Modification = AjouterGroupe(*Base, 22, u"Modification", GA_Modif);
    const Cardinal Consultation = AjouterGroupe(*Base, 23, u"Consultation", GA_Consult);
    const Cardinal Lettres = AjouterProfil(*Base, 31, u"1");
    const Cardinal Sciences = AjouterProfil(*Base, 32, u"2");
};

// Somebody is connected for as long as it lives: 11 may do everything, 13 and 14 may modify, one whom the base doesn't know
// may only look.
struct ConnecteDEssai : BaseUtilisateursDEssai {
    explicit ConnecteDEssai(Cardinal AIdent) {
        // The user's number doubles as the ident of the assignment, which keeps the two
        // assignments apart.
        for (Cardinal utilisateur : {Claire, Paul})
            Affecter(*Base, utilisateur, utilisateur, Lettres, Modification);
        GetGestionUtilisateurConnecte()->SetUtilisateurConnecte(AutoriseModif, 0, AIdent, 0);
    }
    // testing::Test leaves this pure virtual; without a body the struct couldn't be created
    // outside a TEST_F.
    void TestBody() override {}
};
