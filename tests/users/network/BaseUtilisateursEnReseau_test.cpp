/*
 * Exercises the user base as it passes between a server side, which has a file, and the program's
 * own base, which has none. The fixture fills Serveur and publishes an empty base; Recuperer then
 * carries the one into the other through a stream, and Recevoir plays the bytes of a modification
 * order against the published base. Remplacer instead makes Serveur load hand-made bytes as its
 * file, in the current layout or older ones. Trame composes those bytes, so the layouts are
 * spelled out in the tests themselves.
 */
#include "Dossier.h"
#include "netbase/file/EntetesNetFichier.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "platform/files/Fichiers.h"
#include "serialisation/containers/ChaineCourte.h"
#include "serialisation/formatters/FormatSerialisation.h"
#include "users/BaseUtilisateursDEssai.h"
#include "users/base/GlobalesNotificationBaseUtilisateurs.h"
#include "users/network/ImplGestionBaseUtilisateurs.h"
#include "users/network/ImplInstanciateurBaseUTI.h"
#include "users/network/NetBaseUtilisateurs.h"
#include "users/network/NetXiBaseUtilisateurs.h"
#include "users/network/OrdresModificationBaseUtilisateurs.h"

namespace {

// Bytes as a formatter without sizes writes them.
struct Trame {
    // The static type of the argument decides the bytes: text goes out as UTF-8 and byte arrays
    // with a Cardinal length in front, anything else as it lies in memory. So true takes one byte
    // and 7 takes four, and changing a literal's type shifts what follows.
    template <class T>
    Trame& operator<<(const T& AValeur) {
        if constexpr (std::is_convertible_v<T, VueChaine>) {
            return *this << EnOctetsUtf8(AValeur);
        } else if constexpr (std::is_same_v<T, Octets>) {
            *this << Cardinal(AValeur.size());
            Contenu.insert(Contenu.end(), AValeur.begin(), AValeur.end());
        } else {
            auto* octets = reinterpret_cast<const Byte*>(&AValeur);
            Contenu.insert(Contenu.end(), octets, octets + sizeof AValeur);
        }
        return *this;
    }
    // Zeros, up to that size.
    Trame& Jusque(std::size_t ATaille) {
        // Also cuts when the content is already longer, so the size passed has to lie beyond what
        // was written.
        Contenu.resize(ATaille);
        return *this;
    }
    // Adds the bytes bare, whereas << on a Contenu would put its length in front.
    Trame& Puis(const Trame& ASuite) {
        Contenu.insert(Contenu.end(), ASuite.Contenu.begin(), ASuite.Contenu.end());
        return *this;
    }

    Octets Contenu;
};

Ref<TGestionBaseUtilisateurs> GestionDe(VueChaine AFichier) {
    // The base isn't loaded yet on return, which leaves a caller room to set the application
    // version before Charger.
    auto gestion = Creer<TGestionBaseUtilisateurs>(Creer<TInstanciateurBaseUTISyClient>(), AFichier);
    gestion->Instancier();
    return gestion;
}

// The program's own base, and that of a server side, which has a file.
struct BaseUtilisateursEnReseau : testing::Test {
    BaseUtilisateursEnReseau() {
        PublierBaseUtilisateurs(nullptr);
        EXPECT_TRUE(Serveur->Charger(false));
        TBaseXi& base = *Serveur->GetBaseXi();
        AjouterUtilisateur(base, 11, u"chef", GU_SuperUtilisateur);
        // The order in which these arguments are evaluated is unspecified, but each adds to a
        // different table, so the numbers don't depend on it. Scolarité has to precede Direction,
        // because group 1 is changed below.
        Affecter(base, 41, AjouterUtilisateur(base, 13, u"claire"), AjouterProfil(base, 31, u"1"),
                 AjouterGroupe(base, 22, u"Scolarité"));
        AjouterGroupe(base, 21, u"Direction", GA_Admin);
        Changer<TXiGroupeUtilisateurs>(1, [&](auto& AGroupe) {
            AGroupe.NumeroLiveEdu = base.Xi<TXiLiveEdu>().CreerArticle({.Ident = 7, .Email = u"a@b"});
            AGroupe.DroitsTarvel = {1, 2};
        });
        Changer<TXiProfilServeur>(1, [](auto& AProfil) { AProfil.EnService = true; });
    }
    ~BaseUtilisateursEnReseau() override { RetirerBaseUtilisateurs(); }

    template <class T>
    void Changer(Cardinal ANumero, auto AChanger) {
        // Works on a copy and hands it back through ModifierArticle, so the table itself carries
        // out the change.
        auto article = *Serveur->GetBaseXi()->Xi<T>().GetArticle(ANumero);
        AChanger(article);
        Serveur->GetBaseXi()->Xi<T>().ModifierArticle(ANumero, article);
    }
    void Recuperer(bool AProfilsSeuls) {
        // The stream can only be written by a side that has a file, so the base is saved first. A
        // failed ASSERT leaves this helper, not the test that called it.
        ASSERT_TRUE(Serveur->Enregistrer());
        TFluxMemoire flux;
        Serveur->EcrireDansFlux(flux, AProfilsSeuls);
        GetGestionNetBaseUtilisateurs()->LireDepuisFlux(flux, AProfilsSeuls);
        // The reader must consume exactly what the writer produced.
        EXPECT_EQ(flux.Reste(), 0);
    }
    // What follows the flag of every request.
    template <class T>
    void Recevoir(const Trame& ARequete) {
        TFluxMemoire flux((Trame() << false).Puis(ARequete).Contenu), ecrit;
        auto ordre = Creer<T>();
        // Read, written again and compared before it runs, so a field lost or misplaced by either
        // direction shows up even when the order itself has no effect.
        ordre->LireRequete(*CreerUnique<TBinaryFormatter>(flux), TFSComplet);
        ordre->EcrireRequete(*CreerUnique<TBinaryFormatter>(ecrit), TFSComplet);
        EXPECT_EQ(ecrit.Contenu(), flux.Contenu());
        EXPECT_FALSE(ordre->ExecuterTraiter());
    }
    void Noter(TypeGenreModif AGenre, Cardinal AIdent, TXiUtilisateur&) { Annonces.emplace_back(AGenre, AIdent); }

    // Reads it as the server side's file; the message of the failure, if it fails.
    Chaine Remplacer(const Trame& AFichier) {
        // An empty result means success, so callers compare with an empty text or with the
        // expected message.
        RemplacerFichier(u"\\autre.profils", AFichier.Contenu);
        try {
            Serveur->RemplacerFichier(u"\\autre.profils");
            return {};
        } catch (const Exception& e) {
            return e.Message();
        }
    }

    // Declared before Serveur, so the folder is there when the manager is created and outlives it.
    DossierDEssai Dossier;
    Ref<TGestionBaseUtilisateurs> Serveur = GestionDe(u"serveur.profils");
    std::vector<std::pair<int, Cardinal>> Annonces;
};

// The ident goes out twice, first for the order and then as the record's own; a deletion stops
// after the first, as in 2, 11. The user kind is a plain Integer so that a test can send 256,
// which the enumeration refuses.
Trame Utilisateur(TypeGenreModif AGenre, Cardinal AIdent, VueChaine ALogin, Integer AGenreUtilisateur) {
    TypeMotDePasseCrypte motDePasse;
    motDePasse.SetValeur(u"neuf");
    return Trame() << Integer(AGenre) << AIdent << AIdent << u"Mme" << ALogin << u"Zoé"
                   << ChaineVersLoginCrypte(ALogin).VersHexa() << motDePasse.VersHexa() << true << false
                   << AGenreUtilisateur << u"z@x" << u"01" << u"06" << u"ldap" << u"cas" << 7;
}

Trame BaseAvecUnGroupe(TypeVersion AVersion, const Trame& AGroupe) {
    TFluxMemoire entetes;
    auto formatter = CreerUnique<TBinaryFormatter>(entetes);
    TypeEnteteNetFichier entete = {.Signature = 341, .VersionBase = std::move(AVersion)};
    entete.Ecrire(*formatter);
    TypeEnteteNetBase{1}.Ecrire(*formatter, entete);
    // The headers come from the real writers, the rest is laid out by hand. Taking Contenu of the
    // inner Trame makes << write the block's length before it.
    return Trame{entetes.Contenu()} << u"PARAM" << 0 << u"DATA" << u"GroupeUtilisateurs" << u"TNetGroupeUtilisateurs"
                                    << (Trame() << 5 << 1 << 0x69547241).Puis(AGroupe).Contenu;
}

Trame Section(Integer AVersion, std::vector<Trame> AEnregistrements, Integer AMarque) {
    // Version, record count and last ident (90) come first, then the records without any length
    // between them, then a closing mark. A record of the wrong size therefore shifts everything
    // after it.
    Trame section = Trame() << AVersion << Integer(AEnregistrements.size()) << 90;
    for (const Trame& enregistrement : AEnregistrements)
        section.Puis(enregistrement);
    return section << AMarque;
}

}  // namespace

TEST_F(BaseUtilisateursEnReseau, LesProfilsViennentSeulsPuisToutLeReste) {
    Recuperer(true);
    EXPECT_TRUE(GetXiProfilServeur()->GetArticleOuVide(1).EnService);
    EXPECT_EQ(GetXiUtilisateur()->NbArticles() + GetXiGroupeUtilisateurs()->NbArticles(), 0u);

    Recuperer(false);
    EXPECT_TRUE(GetXiProfilServeur()->GetArticleOuVide(1).EnService);
    EXPECT_EQ(GetXiUtilisateur()->NumeroSuperUtilisateur(), GetXiUtilisateur()->ChercherParLogin(u"chef"));
    EXPECT_EQ(GetXiUtilisateur()->NumeroInvite(), 0u);
    // Direction was never designated on the server side; the reading side finds it as
    // administration group although it is the second group.
    EXPECT_EQ(GetXiGroupeUtilisateurs()->IdentDeNumero(GetXiGroupeUtilisateurs()->NumeroGroupeAdministration()), 21u);
    TypeGroupeUtilisateurs groupe;
    GetXiAffectationUtilisateur()->GetGroupeUtilisateurs(GetXiUtilisateur()->ChercherParLogin(u"claire"), 1, groupe);
    EXPECT_EQ(std::tie(groupe.Nom, groupe.DroitsTarvel), std::tuple(Chaine(u"Scolarité"), Octets{1, 2}));
    // Goes through the record's number to its email, because a link has to lead to the right
    // record in the receiving base.
    EXPECT_EQ(GetXiLiveEdu()->GetArticleOuVide(groupe.NumeroLiveEdu).Email, u"a@b");

    // This program has no file, and so nothing to give to a peer that asks.
    TFluxMemoire demande;
    EXPECT_THROW(GetGestionNetBaseUtilisateurs()->EcrireDansFlux(demande, false), EExceptionEcritureFichier);
}

TEST_F(BaseUtilisateursEnReseau, UnFluxCoupeEchoue) {
    Recuperer(true);
    TFluxMemoire flux;
    Serveur->EcrireDansFlux(flux, false);
    // Cuts the same stream shorter each time: from 1000 bytes it would go 999, 902 and so on down
    // to 29. The size is signed, so the loop ends once it drops below zero.
    for (Int64 taille = flux.Taille() - 1; taille >= 0; taille -= 97) {
        flux.DefinirTaille(taille);
        EXPECT_THROW(GetGestionNetBaseUtilisateurs()->LireDepuisFlux(flux, false), Exception) << taille;
    }
}

TEST_F(BaseUtilisateursEnReseau, LEtatDUneAutreTableEstRefuse) {
    // The server has two users, so a count of 2 fits and 3 doesn't. The second row stops after its
    // altered mark, which must be refused before a count is looked for.
    const std::pair<Trame, Chaine> tous[] = {{Trame() << 0x01020304 << 2, u""},
                                             {Trame() << 0x01020305, u"décalage"},
                                             {Trame() << 0x01020304 << 3, u"décalage entre nombre d'articles"}};
    for (const auto& [etat, attendu] : tous) {
        TFluxMemoire flux(etat.Contenu);
        Chaine message;
        try {
            LireEtat(Serveur->GetBaseXi()->Xi<TXiUtilisateur>(), *CreerUnique<TBinaryFormatter>(flux));
        } catch (const Exception& e) {
            message = e.Message();
        }
        EXPECT_EQ(message, attendu);
    }
}

TEST_F(BaseUtilisateursEnReseau, LesOrdresChangentLesUtilisateursEtLeDisent) {
    Recevoir<TOrdreModificationUtilisateur>(Trame() << 2 << 11);  // before there is a base
    Recuperer(true);
    Recuperer(false);
    // Registered after the base has arrived, so Annonces holds what the orders do and not the
    // loading.
    AjouterNotifierChangementUtilisateurs(Lier<&BaseUtilisateursEnReseau::Noter>(this));
    const TXiUtilisateur& utilisateurs = *GetXiUtilisateur();
    Cardinal chef = utilisateurs.NumeroSuperUtilisateur();

    Recevoir<TOrdreModificationUtilisateur>(Utilisateur(GM_Modification, 11, u"chef", GU_SuperUtilisateur));
    EXPECT_EQ(utilisateurs.GetArticle(chef)->MotDePasse.GetValeur(), u"NEUF");
    EXPECT_EQ(utilisateurs.GetArticle(chef)->IdentifiantCAS, u"cas");
    // Neither this unknown ident nor the next order's login, already held by 13, may change or
    // announce anything.
    Recevoir<TOrdreModificationUtilisateur>(Utilisateur(GM_Modification, 99, u"inconnu", GU_Standard));
    Recevoir<TOrdreModificationUtilisateur>(Utilisateur(GM_Creation, 14, u"claire", GU_Standard));
    Recevoir<TOrdreModificationUtilisateur>(Trame() << 2 << 11);
    Recevoir<TOrdreModificationUtilisateur>(Utilisateur(GM_Creation, 15, u"zoe", GU_Standard));
    EXPECT_THROW(Recevoir<TOrdreModificationUtilisateur>(Utilisateur(GM_Creation, 16, u"x", 256)), ERangeError);

    // The new user takes the number freed by the deleted chef, so rights still tied to that number
    // would pass to him; the next line checks that they don't.
    ASSERT_EQ(utilisateurs.NumeroDIdent(15), chef);
    EXPECT_FALSE(GetXiAffectationUtilisateur()->EstAdministrateur(chef, 1));
    EXPECT_EQ(Annonces, (decltype(Annonces){{GM_Modification, 11}, {GM_Suppression, 11}, {GM_Creation, 15}}));
    // The callback points to this fixture, which is destroyed after the test.
    RetirerNotifierChangementUtilisateurs(Lier<&BaseUtilisateursEnReseau::Noter>(this));
}

TEST_F(BaseUtilisateursEnReseau, LesOrdresChangentGroupesProfilsEtAffectations) {
    Recuperer(true);
    Recuperer(false);
    Recevoir<TOrdreModificationGroupeUtilisateurs>(Trame() << 1 << 22 << 22 << u"Accueil" << 3 << Octets{9} << Octets{}
                                                           << true << 60);
    Trame profil = Trame() << 0 << 32 << 32 << u"Droit" << u"49400" << u"base" << u"poste" << 0x0100007F << Word(5)
                           << false << true << false << false << true << false;
    // The size is read before Jusque resizes, so this appends 67 * 4 + 8 = 276 zero bytes.
    Recevoir<TOrdreModificationProfilServeur>(profil.Jusque(profil.Contenu.size() + 67 * 4 + 8));
    // An order links by ident: profile 32, group 22, user 13. The profile was created by the order
    // just before, so the two can't be exchanged.
    Recevoir<TOrdreModificationAffectationUtilisateur>(Trame() << 0 << 42 << 42 << 32 << 22 << 13);

    Cardinal droit = GetXiProfilServeur()->NumeroDIdent(32);
    const TypeProfilServeur& recu = GetXiProfilServeur()->GetArticleOuErreur(droit);
    EXPECT_TRUE(recu.EnService && recu.Iconifier && !recu.Charge && recu.AdresseHote.Port == 5);
    TypeGroupeUtilisateurs groupe;
    GetXiAffectationUtilisateur()->GetGroupeUtilisateurs(GetXiUtilisateur()->NumeroDIdent(13), droit, groupe);
    EXPECT_EQ(std::tie(groupe.Nom, groupe.Autorisations, groupe.Droits),
              std::tuple(Chaine(u"Accueil"), GA_Consult, Octets{9}));
    // The group order carried no such link, so the one set by the fixture has to survive the
    // change.
    EXPECT_EQ(GetXiLiveEdu()->IdentDeNumero(groupe.NumeroLiveEdu), 7u);
}

TEST_F(BaseUtilisateursEnReseau, UnAncienGroupeGardeLesDroitsDeSonProduit) {
    const Trame groupe = Trame() << 5 << u"Ancien" << 1 << Octets{4, 2} << true << 120;
    const Chaine illisible = u"Lecture de la base utilisateurs autre.profils impossible";
    ASSERT_TRUE(Serveur->Enregistrer());
    // The same group is refused under a product that Serveur hasn't been told about; further down,
    // a manager that was told accepts it.
    EXPECT_EQ(Remplacer(BaseAvecUnGroupe({{3, 0, 0, 0}, u"Tarvel"}, groupe)), illisible);
    EXPECT_EQ(Remplacer(BaseAvecUnGroupe({{3, 0, 3, 0}, u"SYLVARO"}, groupe)), illisible);
    // A failed replacement leaves the former base in place, with its two users.
    EXPECT_EQ(Serveur->GetBaseXi()->Xi<TXiUtilisateur>().NbArticles(), 2u);

    // The product name matches whatever its case. This version's record ends with one more
    // Integer, added to a copy since groupe is const.
    EXPECT_EQ(Remplacer(BaseAvecUnGroupe({{3, 0, 1, 5}, u"sylvaro"}, Trame(groupe) << 0)), u"");
    EXPECT_EQ(Serveur->GetBaseXi()->Xi<TXiGroupeUtilisateurs>().GetArticleOuErreur(1).Droits, (Octets{4, 2}));
    EXPECT_EQ(Serveur->GetBaseXi()->Xi<TXiUtilisateur>().NbArticles(), 0u);

    RemplacerFichier(u"\\ecole.profils", BaseAvecUnGroupe({{3, 0, 0, 0}, u"Tarvel"}, groupe).Contenu);
    auto ecole = GestionDe(u"ecole.profils");
    // Must come before Charger: with Tarvel declared, the rights 4, 2 land in DroitsTarvel and
    // Droits stays empty, where the sylvaro file above filled Droits.
    ecole->GetNetBase()->SetVersionApplication(u"SYLVARO", 0, {u"Tarvel"});
    ASSERT_TRUE(ecole->Charger(false));
    const TypeGroupeUtilisateurs& lu = ecole->GetBaseXi()->Xi<TXiGroupeUtilisateurs>().GetArticleOuErreur(1);
    EXPECT_EQ(std::tie(lu.Droits, lu.DroitsTarvel, lu.DelaiDeconnexion), std::tuple(Octets(), Octets{4, 2}, 120u));
}

TEST_F(BaseUtilisateursEnReseau, UnFichierDeLAncienFormatEstRepris) {
    // Records of this format have a fixed size and fields at fixed offsets: here the port at byte
    // 38 of 372, below the flag at byte 79 of a user. Jusque fills the gaps with zeros.
    Trame profil = ((Trame() << 31 << TypeChaineCourte32Ansi(u"Été")).Jusque(38) << Word(49300)).Jusque(372);
    Trame utilisateur = (Trame() << 12 << TypeChaineCourte32Ansi() << TypeChaineCourte3Ansi(u"INV")).Jusque(79) << true;
    Trame groupe = (Trame() << 22 << TypeChaineCourte32Ansi(u"Saisie") << Byte(2) << Byte(6)).Jusque(72);
    auto fichier = [&](Integer AVersionGroupes, Integer AMarque) {
        // Two records are there to be dropped: the profile made of zeros, and assignment 40, whose
        // user 99 doesn't exist. One profile and one assignment remain.
        return Section(1, {Trame().Jusque(372), profil}, 555)
            .Puis(Section(1, {utilisateur}, 666))
            .Puis(Section(AVersionGroupes, {groupe}, 666))
            .Puis(Section(1, {Trame() << 40 << 31 << 22 << 99, Trame() << 41 << 31 << 22 << 12}, AMarque));
    };
    // First an unknown version for the groups, then a wrong closing mark: either one makes the
    // whole file fail.
    EXPECT_NE(Remplacer(fichier(11, 555)), u"");
    EXPECT_NE(Remplacer(fichier(2, 666)), u"");
    ASSERT_EQ(Remplacer(fichier(2, 555)), u"");

    const TBaseXi& base = *Serveur->GetBaseXi();
    EXPECT_EQ(Serveur->GetNetBase()->GetVersionOrigine(), (TypeVersion{{3, 0, 2, 0}}));
    EXPECT_EQ(base.Xi<TXiProfilServeur>().NbArticles(), 1u);
    EXPECT_EQ(base.Xi<TXiProfilServeur>().GetArticle(1)->PortTcpEcoute, u"49300");
    EXPECT_EQ(base.Xi<TXiUtilisateur>().NomAffichage(base.Xi<TXiUtilisateur>().NumeroInvite()), u"INV");
    EXPECT_EQ(base.Xi<TXiUtilisateur>().DernierIdent(), 90u);
    EXPECT_EQ(base.Xi<TXiAffectationUtilisateur>().NbArticles(), 1u);
    TypeGroupeUtilisateurs lu;
    base.Xi<TXiAffectationUtilisateur>().GetGroupeUtilisateurs(1, 1, lu);
    // The record holds zeros after the byte 6, so the delay of 900 is supplied by the reading.
    EXPECT_EQ(std::tie(lu.Autorisations, lu.DelaiDeconnexion, lu.Droits.at(0)), std::tuple(GA_Modif, 900u, 6));
}

TEST_F(BaseUtilisateursEnReseau, UnFichierQuUnAutreTientNeSOuvrePas) {
    // The program's own base has no file to load, which is reported by the result and not by an
    // exception.
    EXPECT_FALSE(GetGestionNetBaseUtilisateurs()->Charger(false));
    try {
        // Serveur has held this file since the fixture loaded it, so a second manager must not get
        // it.
        GestionDe(u"second.profils")->RemplacerFichier(u"\\serveur.profils");
        ADD_FAILURE();
    } catch (const Exception& e) {
        EXPECT_EQ(e.Message(), u"Le fichier serveur.profils est en cours d'utilisation.");
    }
}

TEST_F(BaseUtilisateursEnReseau, LaDoublureRetrouveSonFichierUneFoisReecrit) {
    ExecuterDoublure("ecrire --source essai essai.syv essai.profils");
    auto lignes = LireParLaDoublure(FichierDeLaDoublure("essai.profils"));
    ASSERT_TRUE(Serveur->RemplacerFichier(u"\\essai.profils"));
    EXPECT_NE(Serveur->GetBaseXi()->Xi<TXiUtilisateur>().ChercherParLogin(u"secretariat"), 0u);
    // No Enregistrer is called in between: replacing the file already leaves the new content in
    // the server's own. The lines are compared, not the bytes.
    EXPECT_EQ(LireParLaDoublure(FichierDeLaDoublure("serveur.profils")), lignes);
}

namespace {

template <class T>
std::string EnTexte(const T& AValeur) {
    // Byte arrays are tested first and come back as hexadecimal text. Whatever isn't text goes
    // through Int64, so booleans and enumerations print as numbers.
    if constexpr (std::is_same_v<T, Octets>)
        return EnTexte(OctetsEnHexa(AValeur));
    else if constexpr (std::is_convertible_v<T, VueChaine>)
        return std::string(TexteDe(EnOctetsUtf8(AValeur)));
    else
        return std::to_string(Int64(AValeur));
}

// A line a record.
std::string Decrire(TBaseXi& ABase) {
    std::string texte;
    auto ligne = [&](const auto&... AValeurs) {
        ((texte += EnTexte(AValeurs) + "|"), ...);
        // Turns the last separator into the end of the line: groupe|22|Saisie| becomes
        // groupe|22|Saisie and a newline. It needs at least one value.
        texte.back() = '\n';
    };
    auto chacun = [&](auto& ATable, auto ADecrire) {
        EXPECT_EQ(ATable.DernierIdent(), 90u);
        for (Cardinal numero : ATable.TousLesNumeros())
            ADecrire(ATable.GetArticleOuErreur(numero));
    };
    auto& comptes = ABase.Xi<TXiLiveEdu>();
    auto& profils = ABase.Xi<TXiProfilServeur>();
    auto& utilisateurs = ABase.Xi<TXiUtilisateur>();
    auto& groupes = ABase.Xi<TXiGroupeUtilisateurs>();
    chacun(profils, [&](const TypeProfilServeur& p) {
        ligne(u"profil", p.Ident, p.Nom, p.PortTcpEcoute, p.BaseAssociee, p.PosteHote,
              (Trame() << p.AdresseHote.Adresse).Contenu, p.Iconifier, p.DemarrerEnService);
    });
    chacun(utilisateurs, [&](const TypeUtilisateur& u) {
        ligne(u"utilisateur", u.Ident, u.GenreUtilisateur, u.Nom, LoginCrypteVersChaine(u.LoginUtilisateur),
              u.MotDePasse.GetValeur(), u.MDPModifiable, u.AdminPotentiel, u.Email, u.IdentifiantLDAP, u.Civilite,
              u.Prenom, u.NumTelephoneFixe, u.NumTelephonePortable, u.IdentifiantCAS,
              comptes.IdentDeNumero(u.NumeroLiveEdu));
    });
    chacun(groupes, [&](const TypeGroupeUtilisateurs& g) {
        ligne(u"groupe", g.Ident, g.Nom, g.Autorisations, g.Droits, g.DeconnexionAuto, g.DelaiDeconnexion,
              g.DroitsTarvel, comptes.IdentDeNumero(g.NumeroLiveEdu));
    });
    chacun(ABase.Xi<TXiAffectationUtilisateur>(), [&](const TypeAffectationUtilisateur& a) {
        // Links are printed as idents, because record numbers depend on how the base was loaded
        // and the expected text can't know them.
        ligne(u"affectation", a.Ident, profils.IdentDeNumero(a.NumeroProfilServeur),
              groupes.IdentDeNumero(a.NumeroGroupeUtilisateurs), utilisateurs.IdentDeNumero(a.NumeroUtilisateur));
    });
    return texte;
}

}  // namespace

TEST_F(BaseUtilisateursEnReseau, LesFichiersDeChaqueVersionSontLusAvecLesValeursDeLeurAuteur) {
    ExecuterScript("tests/users/network/anciens_profils.py", "");
    std::ifstream liste(DossierProgramme() + "liste.txt");
    for (std::string nom; liste >> nom;) {
        SCOPED_TRACE(nom);
        // Stops at the first file that can't be read, since the server would still hold the
        // previous base and the comparison would mislead.
        ASSERT_EQ(Remplacer({FichierDeLaDoublure(nom + ".profils")}), u"");
        EXPECT_EQ(Decrire(*Serveur->GetBaseXi()), TexteDe(FichierDeLaDoublure(nom + ".txt")));
    }
}
