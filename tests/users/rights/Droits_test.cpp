/*
 * Checks which rights a user group really has and which changes to groups are sent out. Stored
 * rights are first compared with those that the group's kind allows, without any base. The
 * connected user's rights are then asked for through global state: the user, the profile and the
 * refreshed table globals. Finally, changes go through proxies to witness services that note what
 * reaches them, so that a change refused beforehand can be told from one that was sent.
 */
#include "transport/services/ProxyServiceInvocable.h"
#include "users/BaseUtilisateursDEssai.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"
#include "users/rights/ServicesBaseUtilisateurs.h"

namespace {

using Droits = BaseUtilisateursDEssai;

// Both services, which note their calls.
struct TServicesTemoins : Implemente<TObjetInterfacable, IServiceGroupeUtilisateurs, IServiceUtilisateur> {
    // Refuses by throwing, which shows that the caller turns an exception from the service into a
    // plain false.
    void Creer(TypeGenreAutorisation, const Chaine&, const Octets&, const Octets&, Cardinal&) override {
        throw Exception(u"refus voulu par l'essai");
    }
    void Creer(Cardinal, const Chaine&, Cardinal, const TypeLoginCrypte&, TypeGenreUtilisateur, Cardinal&) override {}
    void ModifierNom(Cardinal, const Chaine&) override {}
    void ModifierDeconnexion(Cardinal, Boolean, Cardinal) override {}
    // The methods that take note add the bare number to one list shared by both services. That
    // makes the order of calls between the two services visible.
    void ModifierDroits(Cardinal ANumero, const Octets&) override { Appels.push_back(ANumero); }
    void ModifierAutorisations(Cardinal ANumero, TypeGenreAutorisation) override { Appels.push_back(ANumero); }
    void Supprimer(Cardinal ANumero) override { Appels.push_back(ANumero); }

    TableauCardinal Appels;
};

// Calls have to reach the witness through the implementation set here, as the local invocation
// does nothing and returns no bytes.
struct TProxyTemoin : TProxyServiceInvocable {
    explicit TProxyTemoin(Ref<IInterface> AService) { SetImplementation(AService); }
    Octets InvoquerLocalement(Integer, const Ref<IInterface>&, VueOctets) override { return {}; }
};

}  // namespace

TEST(EnsembleDroits, UnGroupeNAQueCeQueSonGenrePermet) {
    struct Cas {
        TypeGenreAutorisation Genre;
        TypeEnsembleDroits Stockes, Attendus;
    };
    // An inner pair is a range, so {6, 23} means 6 to 23. Rights that the kind does not allow are
    // dropped: 29 and 100 vanish in the first case. When 54 is absent from the stored set, the
    // result gains it along with further rights, so even an empty set ends as {54, 103}.
    const Cas tous[] = {
        {GA_Modif, {2, 29, 54, 100}, {2, 54}},
        {GA_Modif, {1}, {1, {6, 23}, 26, 27, {30, 33}, 54, 103}},
        {GA_Admin, {2}, {2, {6, 26}, {30, 32}, 54, 103}},
        {GA_Admin, TousLesDroits, {{1, 28}, {30, 41}, {50, 68}}},
        {GA_Consult, {6, 54, 100}, {54, 100}},
        {GA_Consult, {1, 2, 50}, {50, 54, 103}},
        {GA_ModifRestreinte, {}, {54, 103}},
    };
    for (const Cas& cas : tous) {
        TypeGroupeUtilisateurs groupe = {.Autorisations = cas.Genre, .Droits = EnsembleDroitsVersTableau(cas.Stockes)};
        EXPECT_EQ(DroitsVersEnsemble(DroitsDuGroupe(groupe)).Bits, cas.Attendus.Bits) << &cas - tous;
    }
    // One byte short of the 32 used below, the array gives no right at all, although its bits are
    // all set.
    EXPECT_EQ(DroitsDuGroupe({.Droits = Octets(31, 0xFF)}), TypeDroitsGroupeUtilisateurs());

    // Right n is bit n % 8 of byte n / 8, counted from the lowest bit: 3 * 8 + 2 is 26 and 6 * 8 +
    // 6 is 54. Setting 54 as well keeps further rights from being added.
    Octets stockes(32);
    stockes[3] = 0x04;  // 26
    stockes[6] = 0x40;  // 54
    EXPECT_EQ(DroitsDuGroupe({.Droits = stockes}),
              (TypeDroitsGroupeUtilisateurs{.ModifierCours = true, .FormatActuel = true}));
}

TEST_F(Droits, DeLUtilisateurConnecte) {
    Cardinal sansDroits = Groupes.CreerArticle({.Ident = 24, .Nom = u"Neuf", .Autorisations = GA_Modif});
    Affecter(*Base, 1, Claire, Lettres, Consultation);
    Affecter(*Base, 2, Claire, Sciences, Modification);
    Affecter(*Base, 3, Invite, Lettres, sansDroits);

    struct Cas {
        Cardinal Ident, Profil;
        bool Modification, CreerMatiere;
        TypeGenreAutorisation Genre;
    };
    // Claire, ident 13, shows that the profile decides: she only consults on 31 but modifies on
    // 32. Even there she can create a subject only when the modification flag is set as well.
    const Cas tous[] = {{0, 31, false, true, GA_Modif},    {99, 31, true, false, GA_Modif},
                        {11, 31, true, true, GA_Admin},    {11, 31, false, false, GA_Admin},
                        {13, 31, true, false, GA_Consult}, {13, 32, true, true, GA_Modif},
                        {13, 32, false, false, GA_Modif},  {14, 31, true, true, GA_Modif},
                        {12, 31, true, false, GA_Modif},   {12, 31, false, false, GA_Modif}};
    for (const Cas& cas : tous) {
        // All three calls change global state left by the previous case. The user and the profile
        // are set before the refresh, and the questions come last.
        GetGestionUtilisateurConnecte()->SetUtilisateurConnecte(AutoriseModif, 0, cas.Ident, 0);
        SetNumeroProfilServeurCourant(cas.Profil);
        MettreAJourGlobalesTablesXi(cas.Modification);
        EXPECT_EQ(DroitCreerMatiere(), cas.CreerMatiere) << &cas - tous;
        EXPECT_EQ(GenreAutorisationUtilisateurConnecte(), cas.Genre) << &cas - tous;
    }
    EXPECT_EQ(LireDroitsGroupeUtilisateurs(0), TypeDroitsGroupeUtilisateurs());
}

TEST_F(Droits, SeulsLesVraisChangementsPartent) {
    // No proxy has been set yet, so there is no service to call and the renaming must report
    // false.
    EXPECT_FALSE(RenommerGroupeUtilisateurs(Modification, u"Sans service"));

    Ref<TServicesTemoins> services = Creer<TServicesTemoins>();
    TListeProxiesServicesInvocables proxies;
    // One object stands behind both service identifiers, so a single list receives the calls of
    // both. The base is given a pointer to proxies, which must live as long as it is used.
    for (TGUID guid : {IServiceGroupeUtilisateurs::Id, IServiceUtilisateur::Id})
        proxies.SetProxy(guid, Creer<TProxyTemoin>(services));
    Base->SetProxies(&proxies);

    Cardinal cree = 9;
    EXPECT_FALSE(CreerGroupeUtilisateurs(u"Refusé", GA_Modif, {}, {}, cree));
    // None of these four may reach the service: the administrators' rights are fixed, the rights
    // and the kind offered next are those already in place, and group 9 does not exist.
    EXPECT_FALSE(ModifierDroitsGroupeUtilisateurs(Administration, {}));
    EXPECT_FALSE(ModifierDroitsGroupeUtilisateurs(Consultation, LireDroitsGroupeUtilisateurs(Consultation)));
    EXPECT_FALSE(ModifierGenreGroupeUtilisateurs(Modification, GA_Modif));
    EXPECT_FALSE(ModifierGenreGroupeUtilisateurs(9, GA_Modif));
    EXPECT_TRUE(ModifierDroitsGroupeUtilisateurs(Consultation, {}));
    // Takes the list and empties it in one step. A single entry proves that the refused changes
    // above sent nothing, and the second half starts from an empty list.
    EXPECT_EQ(std::exchange(services->Appels, {}), TableauCardinal{Consultation});

    Affecter(*Base, 1, Paul, Lettres, Modification);
    Affecter(*Base, 2, Invite, Lettres, Modification);
    Affecter(*Base, 3, Paul, Sciences, Modification);
    // Deleting the group together with its users sends the group first, then Paul, once only
    // although he is in it on two profiles. The guest belongs to it too but is not deleted.
    EXPECT_TRUE(SupprimerGroupeUtilisateurs(Modification, true));
    EXPECT_EQ(services->Appels, (TableauCardinal{Modification, Paul}));
}
