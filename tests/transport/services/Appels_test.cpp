// The bytes of a call, worked out by hand, and what a description that came from a peer makes of them.
#include "objects/engine/ErreursXi.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/FormateurTexte.h"
#include "transport/services/CopieDEssai.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyAutoServiceInvocable.h"
#include "transport/services/ProxyServiceLocal.h"
#include "transport/services/ServiceDEssai.h"
#include "transport/services/parameters/SerialisateurNumeroArticle.h"

// Slots follow the parent's methods: Compter has slot 3, then come Tout 4, Identifier 5, Viser 6,
// Lister 7 and Joindre 8. Finir is placed at 17, which leaves 9 to 16 without a method.
DECRIRE_SERVICE(IServiceSimple)
DECRIRE_SERVICE(IServiceDEssai, IServiceSimple)

namespace {

// Two digits make one byte. Spaces are dropped first, so the tests can use them to set fields
// apart.
Octets Hexa(VueChaine ATexte) {
    Chaine chiffres = Remplacer(ATexte, u" ", u"");
    Octets octets(chiffres.size() / 2);
    HexaEnOctets(chiffres, octets);
    return octets;
}

// Takes the left side by value and appends to that copy, so a chain of + reads in the order of the
// bytes and leaves the shared constants alone.
Octets operator+(Octets AGauche, const Octets& ADroite) {
    AGauche.insert(AGauche.end(), ADroite.begin(), ADroite.end());
    return AGauche;
}

// A description, byte by byte.
Octets Entier(Integer AValeur) {
    // Lowest byte first: 12 gives 0C 00 00 00, and -1 gives four times FF.
    return {Byte(AValeur), Byte(AValeur >> 8), Byte(AValeur >> 16), Byte(AValeur >> 24)};
}
// The length counts bytes, not characters: "CIV" gives 03 00 00 00 43 49 56, while an é in UTF-8
// counts for two.
Octets Texte(std::string_view ATexte) {
    return Entier(Integer(ATexte.size())) + Octets(ATexte.begin(), ATexte.end());
}
// Both texts are X, unlike the declared names. Descriptions built here still serve in calls below,
// so a match rests on modes and serialisers and not on names.
Octets Parametre(Byte AMode, const Octets& ASerialiseur) {
    return Texte("X") + Texte("X") + Entier(12) + Octets{AMode} + ASerialiseur;
}
// An empty list still writes its count, four zero bytes.
Octets Parametres(const std::vector<Octets>& AParametres) {
    Octets octets = Entier(Integer(AParametres.size()));
    for (const Octets& parametre : AParametres)
        octets = octets + parametre;
    return octets;
}
// The size is written unchecked, which lets a test send -1.
Octets Brut(Integer ATaille) {
    return Texte("TSERIALISATEURPARAMETRERAW") + Entier(ATaille);
}
// Each field is wrapped as a parameter of mode 0. The 16 is written whatever the fields are, and
// is accepted below for a domain of eight bytes as well as for a GUID.
Octets Record(const std::vector<Octets>& AChamps) {
    std::vector<Octets> champs;
    for (const Octets& champ : AChamps)
        champs.push_back(Parametre(0, champ));
    return Texte("TSERIALISATEURPARAMETRERECORD") + Entier(16) + Parametres(champs);
}
// The element is wrapped once and followed by the count; nesting two of these multiplies their
// counts.
Octets Fixe(const Octets& AElement, Integer ANombre) {
    return Texte("TSERIALISATEURPARAMETRETABLEAUTAILLEFIXE") + Parametre(0, AElement) + Entier(ANombre);
}
// These two serialisers have nothing after their class name.
const Octets UneChaine = Texte("TSERIALISATEURPARAMETRESTRING");
const Octets UnObjet = Texte("TSERIALISATEURPARAMETREOBJECT");

// IServiceDEssai with these parameters at one slot and none at the others, up to the last, which has option 8.
Octets Description(Integer ASlot, const std::vector<Octets>& AParametres, Integer ANombre = 18) {
    // The first three groups of a GUID travel lowest byte first and the last eight bytes as they
    // read: 5E2B1C40 becomes 40 1C 2B 5E, and 4000 becomes 00 40.
    Octets octets = Texte("TPROXYGENERIQUESERVICEINVOCABLE") + Hexa(u"401C2B5E 0000 0040 8000000000000002") +
                    Texte("Autre nom") + Entier(ANombre);
    for (Integer slot = 0; slot < ANombre; ++slot) {
        octets = octets + Texte("") + Hexa(u"0800 00") + Entier(slot == 17 ? 8 : 0) +
                 Parametres(slot == ASlot ? AParametres : std::vector<Octets>());
    }
    return octets;
}

// Turns the outcome into text, so that one comparison covers both a wrong message and a missing
// exception. What doesn't derive from Exception passes through to the test framework.
std::string MessageDe(const std::function<void()>& AAction) {
    try {
        AAction();
    } catch (const Exception& erreur) {
        return erreur.what();
    }
    return "no exception";
}

struct Appels : testing::Test {
    // The rows get known idents: the two civilities follow 0x40 and become 0x41 and 0x42. The
    // activity table is moved to 0x60 before its row is created, which makes that one 0x61, so an
    // ident shows which table it came from.
    Appels() {
        Copie.AjouterCivilite(u"M.");
        Copie.AjouterCivilite(u"Mme");
        TypeActiviteEntreprise activite{.Nom = u"Bois"};
        Copie.Base->Xi<TXiActiviteEntreprise>().SetDernierIdent(0x60);
        Copie.Base->Xi<TXiActiviteEntreprise>().Creer(activite);
    }

    Ref<TProxyAutoServiceInvocable> Declare() {
        return Creer<TProxyAutoServiceInvocable>(IServiceDEssai::Declaration, Copie.Base.get());
    }
    // Reads the description as one that came from a peer, with the context of Copie to find its
    // tables, and puts the test's invoker behind it. A call then ends in Invocateur, which keeps
    // the request.
    Ref<IServiceDEssai> Recevoir(const Octets& ADescription) {
        Ref<IProxyServiceInvocable> proxy = Copie.Lire(ADescription).Exiger<IProxyServiceInvocable>();
        proxy->SetInvocateur(Invocateur);
        return proxy.Exiger<IServiceDEssai>();
    }
    // Even the service's own declaration goes through bytes here, so the proxy under test is one
    // that was read.
    Ref<IServiceDEssai> Recevoir() { return Recevoir(Copie.Ecrire(Declare())); }
    void Repondre(const Octets& AReponse) {
        // The lambda holds a copy, since AReponse is often a temporary that is gone before the
        // call. The same answer serves until it is replaced.
        Invocateur->Repondre = [=] { return AReponse; };
    }

    // Must stay before Invocateur, whose initialiser takes its context.
    CopieDEssai Copie{0x40};
    Ref<TInvocateurDEssai> Invocateur = Creer<TInvocateurDEssai>(Copie.Contexte);
};

// Numbers become idents: 2, 0, 1 travel as 0x42, 0, 0x41. In the record, -2 is FE FF FF FF, the
// hours 8 and 18 are 08 00 and 12 00, and the set of genres 0 and 2 is 1 + 4 = 05.
const Octets RequeteDeTout = Hexa(
    u"02000000 42000000 00000000 41000000"     // three numbers: the count less one, and idents
    u"07 FEFFFFFF 02000000 C3A9 0800 1200 05"  // the record, without its padding
    u"09000000 02000000 4472"                  // the article
    u"02 61000000 02");                        // genre and ident, then the genre itself
// Backwards from the last parameter: "ok" for ASecond, ident 0x42 for APremier, the article now
// called "Pr", and the function's result at the end.
const Octets ReponseDeTout =
    Hexa(u"02000000 6F6B  42000000  09000000 02000000 5072") + Texte("TERREUR") + Entier(0) + Texte("non");

TEST_F(Appels, LesEntreesPartentDansLOrdreEtLesSortiesReviennentALEnvers) {
    Repondre(ReponseDeTout);
    // The 9 is no row of the table. It travels unchanged, because the article goes as a whole
    // record and not as a number to translate.
    TypeCivilite article{9, u"Dr"};
    Cardinal premier = 0;
    Chaine second;
    Ref<IResultat> resultat =
        Recevoir()->Tout(TableauCardinal{2, 0, 1}, {7, -2, u"é", {8, 18}, {GC_Civilite, GC_Activite}}, article, 1,
                         GC_Activite, premier, second);

    EXPECT_EQ(Invocateur->Slot, 4);  // after the parent's method
    EXPECT_EQ(Invocateur->Requete, RequeteDeTout);
    EXPECT_EQ(second, u"ok");
    // Ident 0x42 in the answer is turned back into the number of its row.
    EXPECT_EQ(premier, 2u);
    EXPECT_EQ(article.Nom, u"Pr");
    EXPECT_EQ(resultat->Libelle(), u"non");
}

TEST_F(Appels, UnNumeroSuitLaTableDeSonGenre) {
    Ref<TProxyAutoServiceInvocable> proxy = Declare();
    // The names are found whatever their case. The serialiser has to be replaced before the proxy
    // is written, since the service called below is built from those bytes.
    proxy->GetInfoMethode(u"viser")->GetInfoParametre(u"acibles.Elements.numero").Serialisateur =
        Creer<TSerialisateurNumeroEtGenreArticle>(u"ACibles.Elements.Genre",
                                                  std::vector{TableDeParametre(&Copie.Civilites()), TableDeParametre(),
                                                              TableDeParametre(&Copie.Civilites())});
    Ref<IServiceDEssai> service = Recevoir(Copie.Ecrire(proxy));

    service->Viser({{2, GC_Civilite}, {2, GC_Libre}, {0, GC_Activite}});
    // The genre picks the table by its position in the vector. Genre 0 turns number 2 into 0x42,
    // genre 1 has no table and leaves the 2 alone, and number 0 stays 0. A vector sends its full
    // count, 3, unlike the open array of Tout.
    EXPECT_EQ(Invocateur->Requete, Hexa(u"03000000  00 42000000 00  01 02000000 01  02 00000000 02"));

    // Genre 3 lies past the three tables. Below it, number 3 lies past the two civilities.
    EXPECT_THROW(service->Viser({{1, GC_SansTable}}), ERangeError);
    EXPECT_THROW(service->Viser({{3, GC_Civilite}}), EExceptionArticleInexistant);
}

TEST_F(Appels, DesOctetsBrutsConviennentAUneValeurPlate) {
    // The fields are cut differently, but each GUID adds up to 16 bytes and each domain to 8, so
    // the same bytes travel.
    const std::pair<Octets, Octets> descriptions[] = {
        {Brut(16), Brut(8)},
        {Record({Brut(4), Brut(2), Brut(2), Brut(8)}), Record({Brut(8)})},
        {Record({Brut(4), Brut(2), Brut(2), Fixe(Brut(1), 8)}), Record({Record({Brut(4), Brut(4)})})},
    };
    Repondre(Hexa(u"04030201 0605 0807 090A0B0C0D0E0F10"));
    for (const auto& [guid, domaine] : descriptions) {
        Ref<IServiceDEssai> service = Recevoir(Description(5, {Parametre(6, guid), Parametre(5, domaine)}));
        EXPECT_EQ(service->Identifier({1, 52}), "01020304-0506-0708-090A-0B0C0D0E0F10"_guid);
        // The domain is a set of 64 bits, lowest byte first: 1 is bit 1 of byte 0 (02), and 52 = 6
        // * 8 + 4 is bit 4 of byte 6 (10).
        EXPECT_EQ(Invocateur->Requete, Hexa(u"0200000000001000"));
    }
}

TEST_F(Appels, UneMethodeDecriteAutrementNEnvoieRienEtLesAutresServent) {
    // What Compter does expect is this result of four bytes, then one constant string.
    const Octets resultat = Parametre(2, Brut(4));
    // Each entry departs from that in one way. A string isn't accepted as raw bytes even at its
    // exact size in memory, and the nested arrays claim 2 to the power 48 bytes, a product that 32
    // bits can't hold.
    const std::vector<Octets> cas[] = {
        {resultat, Parametre(1, Brut(4))},
        {resultat, Parametre(1, Brut(sizeof(Chaine)))},
        {resultat, Parametre(1, UnObjet)},
        {resultat, Parametre(1, Texte("NIL"))},
        {resultat, Parametre(1, Texte("TRESULTAT") + Entier(0))},
        {resultat, Parametre(1, Record({UneChaine}))},
        {resultat},
        {resultat, Parametre(1, UneChaine), Parametre(1, UneChaine)},
        {Parametre(2, Brut(8)), Parametre(1, UneChaine)},
        {Parametre(2, Fixe(Fixe(Brut(0x10000), 0x10000), 0x10000)), Parametre(1, UneChaine)},
        {Parametre(2, Texte("TSERIALISATEURARTICLE") + Entier(4) + Texte("CIV")), Parametre(1, UneChaine)},
        {Parametre(1, Brut(4)), Parametre(1, UneChaine)},  // a result that wouldn't come back
    };
    for (const std::vector<Octets>& parametres : cas) {
        // The index of the case. It works because the loop variable refers to the array element
        // itself and not to a copy.
        SCOPED_TRACE(&parametres - cas);
        Invocateur->Slot = 0;
        Ref<IServiceDEssai> service = Recevoir(Description(3, parametres));
        EXPECT_EQ(MessageDe([&] { service->Compter(u"a"); }),
                  "La méthode d'indice 3 (Compter) du service IServiceDEssai n'a pas les paramètres attendus");
        // The slot is still the 0 set above, so the call was refused before it reached the
        // invoker.
        EXPECT_EQ(Invocateur->Slot, 0);

        service->Finir();
        EXPECT_EQ(Invocateur->Slot, 17);
        EXPECT_EQ(Invocateur->Options, 8u);
    }
    // With 17 methods the last slot is 16.
    EXPECT_EQ(MessageDe([&] { Recevoir(Description(0, {}, 17))->Finir(); }), "L'indice de méthode 17 est invalide");
}

TEST_F(Appels, CeQuiRevientPourUneConstanteEstLuEtOublie) {
    // Mode 7 makes the peer send the text back ahead of the result. It has to be read to reach the
    // 5, but must not touch the caller's constant.
    Repondre(Texte("autre") + Entier(5));
    const Chaine texte = u"a";
    EXPECT_EQ(Recevoir(Description(3, {Parametre(2, Brut(4)), Parametre(7, UneChaine)}))->Compter(texte), 5);
    EXPECT_EQ(texte, u"a");
}

TEST_F(Appels, UnObjetDeMode3RevientEnPlaceSansSaClasse) {
    Ref<IServiceDEssai> service = Recevoir(Description(8, {Parametre(3, UnObjet)}));
    service->Joindre(nullptr);
    // A null object travels as the class name NIL, and the empty default answer is enough for it.
    EXPECT_EQ(Invocateur->Requete, Texte("NIL"));

    Ref<TFluxSerialisable> flux = Creer<TFluxSerialisable>();
    // The request names the class but the answer doesn't: the caller's own object is filled again,
    // so flux shows the new contents.
    Repondre(Texte("ab") + Entier(1) + Entier(0));
    service->Joindre(flux);
    EXPECT_EQ(Invocateur->Requete, Texte("TFLUXSERIALISABLE") + Entier(0) + Entier(0) + Entier(0));
    EXPECT_EQ(flux->Contenu(), (Octets{'a', 'b'}));
}

TEST_F(Appels, UneReponseFausseLeveEtNeChangeAucuneVariable) {
    Ref<IServiceDEssai> service = Recevoir();
    TableauChaine noms = {u"avant"};
    TypeGenreCible genre = GC_Libre;
    Boolean complet = false;
    // The answer holds AComplet, AGenre, then ANoms. In turn: nothing at all, no list, a genre
    // past the last, a count of -1, a huge count, and two texts announced with one present.
    for (VueChaine reponse : {u"", u"01 00", u"01 04 00000000", u"01 00 FFFFFFFF", u"01 00 FFFFFF7F 00000000",
                              u"01 00 02000000 00000000"}) {
        Repondre(Hexa(reponse));
        EXPECT_THROW(service->Lister(noms, genre, complet), Exception) << EnUtf8(reponse);
        // Several of these answers start with a good 01 for AComplet, yet it stays false:
        // variables may change only once the whole answer has been read.
        EXPECT_TRUE(noms.size() == 1 && genre == GC_Libre && !complet);
    }
    Repondre(Hexa(u"FF 03 00000000"));
    service->Lister(noms, genre, complet);
    EXPECT_TRUE(noms.empty() && genre == GC_SansTable);
    // The byte FF must arrive as a true of exactly 1.
    EXPECT_EQ(int(complet), 1);
}

TEST_F(Appels, UneDescriptionFausseNEstPasLue) {
    // These fail as soon as they are read, whereas a well-formed description that doesn't match
    // the method fails only when that method is called. They have negative or huge counts, a table
    // the context doesn't know, and a class name that can't serve.
    for (const Octets& serialiseur :
         {Brut(-1), Fixe(Brut(1), -1), Texte("TSERIALISATEURPARAMETRERECORD") + Entier(4) + Entier(-1),
          Texte("TSERIALISATEURPARAMETRERECORD") + Entier(4) + Entier(0x7FFFFFFF),
          Texte("TSERIALISATEURNUMEROARTICLE") + Texte("INCONNUE"),
          Texte("TSERIALISATEURNUMEROETGENREARTICLE") + Texte("G") + Entier(-1), Texte("TSERIALISATEURPARAMETRE")})
        EXPECT_THROW(Copie.Lire(Description(3, {Parametre(1, serialiseur)})), Exception);
}

TEST_F(Appels, UnServiceInconnuEstLuEtGarde) {
    Octets description = Description(3, {Parametre(1, Texte("TSERIALISATEURNUMEROARTICLE") + Texte("CIV"))});
    // The GUID comes right after the class name, so this turns its first byte from 40 into 41.
    description[Texte("TPROXYGENERIQUESERVICEINVOCABLE").size()] ^= 1;  // in its GUID
    Ref<IProxyServiceInvocable> proxy = Copie.Lire(description).Exiger<IProxyServiceInvocable>();
    EXPECT_EQ(proxy->QueryInterface(proxy->GetGUID()), nullptr);
    // The proxy can't be called as a service, but it keeps enough to be passed on byte for byte,
    // table name included.
    EXPECT_EQ(Copie.Ecrire(proxy), description);
}

TEST_F(Appels, LaBaseEtLeProxyPeuventPartirPendantLAppel) {
    auto autre = std::make_unique<CopieDEssai>();
    // The call works on the context of the invoker, so this base can go while the proxy was read
    // with that of Copie.
    Invocateur->Contexte = autre->Contexte;
    Ref<IServiceDEssai> service = Recevoir();
    // Drops the context, the base and the test's reference to the proxy in the middle of the call.
    // The call must hold what it still needs, then report that the table CIV has no base left when
    // it meets an ident in the answer.
    Invocateur->Repondre = [&] {
        Invocateur->Contexte = nullptr;
        autre.reset();
        service = nullptr;
        return ReponseDeTout;
    };
    TypeCivilite article;
    Cardinal premier = 0;
    Chaine second;
    EXPECT_EQ(MessageDe([&] { service->Tout({}, {}, article, 0, GC_Libre, premier, second); }),
              "Aucune base n'est associée à cet échange (CIV)");
    // An open array sends its count less one, so the empty one starts with -1.
    EXPECT_EQ(Octets(Invocateur->Requete.begin(), Invocateur->Requete.begin() + 4), Entier(-1));
}

TEST_F(Appels, LaTraceMontreLesModesEtLesTables) {
    TFluxMemoire flux;
    Declare()->Tracer(*CreerUnique<TFormateurTexte>(flux), TFSTraceInfoInvocation);
    Chaine trace = DeUtf8(TexteDe(flux.Contenu()));
    // Removes blanks, control characters and colons, so the expected texts are names and values
    // run together and don't depend on the layout.
    std::erase_if(trace, [](Char c) { return c <= u' ' || c == u':'; });
    for (VueChaine attendu : {u"NomATexteSerialisateurClasseTSerialisateurParametreString", u"NomAFicheModeCONST",
                              u"NomAArticleModeVAR", u"NomNetTableCIV", u"NomASecondModeOUT", u"NombreElements2",
                              u"InfoParametreGenreAGenreTablesTableCIVTableNILTableACT"})
        EXPECT_NE(trace.find(attendu), trace.npos) << EnUtf8(attendu) << " in " << EnUtf8(trace);
    EXPECT_EQ(trace.find(u"_Release"), trace.npos);
}

// The executing side.

class TServiceDEssai : public Implemente<TObjetInterfacable, IServiceDEssai> {
public:
    Integer Compter(const Chaine& ATexte) override { return Integer(ATexte.size()); }
    // Checks that the idents of RequeteDeTout came back as the caller's numbers, then sets the
    // outputs so that the answer must equal ReponseDeTout. Changing one letter of the article,
    // "Dr" to "Pr", shows that the received value itself goes back.
    Ref<IResultat> Tout(std::span<const Cardinal> ANumeros, const TypeFiche& AFiche, TypeCivilite& AArticle,
                        Cardinal ANumero, TypeGenreCible, Cardinal& APremier, Chaine& ASecond) override {
        EXPECT_TRUE(std::ranges::equal(ANumeros, TableauCardinal{2, 0, 1}));
        EXPECT_TRUE(AFiche.Duree == -2 && AFiche.Titre == u"é" && AFiche.Heures[1] == 18);
        EXPECT_EQ(ANumero, 1u);
        AArticle.Nom[0] = u'P';
        APremier = 2;
        ASecond = u"ok";
        return Creer<TErreur>(u"non");
    }
    TGUID Identifier(TypeDomaine) override { return {}; }
    void Viser(const std::vector<TypeCible>&) override {}
    void Lister(TableauChaine&, TypeGenreCible&, Boolean&) override {}
    void Joindre(Ref<TFluxSerialisable>) override {}
    // Gives the invocation that fails halfway, which the journal marks with a minus.
    void Finir() override { throw Exception(u"fini"); }
};

struct TAnnexesDEssai : Implemente<TObjetInterfacable, IGestionDonneesAnnexes> {
    Octets GetDonneesAnnexes() override { return {}; }
    // Writes the data that came with the call and returns this object as the token; FinInvocation
    // then adds the outcome.
    Ref<IInterface> DebutInvocation(VueOctets ADonnees) override {
        Journal += TexteDe(ADonnees);
        return this;
    }
    void FinInvocation(const Ref<IInterface>&, bool ASucces) override { Journal += ASucces ? '+' : '-'; }

    std::string Journal;
};

TEST_F(Appels, UnAppelRecuEstExecuteOuRefuse) {
    TListeProxiesServicesInvocables liste;
    Ref<TAnnexesDEssai> annexes = Creer<TAnnexesDEssai>();
    liste.GestionDonneesAnnexes = annexes;
    auto invoquer = [&](Integer ASlot, const Octets& ARequete = {}) {
        return liste.InvoquerViaProxy(IServiceDEssai::Id, ASlot, Copie.Contexte, ARequete, OctetsDe("a"));
    };
    auto refus = [&](Integer ASlot, const Octets& ARequete = {}) {
        return MessageDe([&] { invoquer(ASlot, ARequete); });
    };
    EXPECT_EQ(refus(17), "Service non recensé {5E2B1C40-0000-4000-8000-000000000002}");

    Ref<IProxyServiceInvocable> proxy = Declare();
    liste.SetProxy(IServiceDEssai::Id, proxy);
    EXPECT_EQ(refus(17), "Le service {5E2B1C40-0000-4000-8000-000000000002} ne s'exécute pas ici");

    proxy->SetImplementation(Creer<TServiceDEssai>());
    // Drops whatever the refused calls logged, so the journal covers exactly the three calls that
    // follow.
    annexes->Journal.clear();
    EXPECT_EQ(invoquer(3, Texte("abc")), Entier(3));
    // The same two constants as on the calling side, so both ends are held to one layout.
    EXPECT_EQ(invoquer(4, RequeteDeTout), ReponseDeTout);
    EXPECT_EQ(refus(17), "fini");
    EXPECT_EQ(annexes->Journal, "a+a+a-");

    // Slots 0 to 2 come before the first method, 9 and 16 lie in the gap before Finir, and -1 and
    // 18 are outside the table.
    for (Integer slot : {-1, 0, 1, 2, 9, 16, 18})
        EXPECT_EQ(refus(slot), "L'indice de méthode " + std::to_string(slot) + " est invalide");
    // The count travels less one: -1 would be an empty array, so -2 is the first value that can't
    // be one.
    EXPECT_EQ(refus(4, Entier(-2)), "Erreur de lecture du flux");
    EXPECT_EQ(refus(4, Entier(0x7FFFFFFF)), "Erreur de lecture du flux");
    // One number with ident 1, which no row has since idents start at 0x41.
    EXPECT_THROW(invoquer(4, Entier(0) + Entier(1)), EExceptionArticleInexistant);

    liste.SetProxy(IServiceDEssai::Id, Creer<TProxyServiceLocal>());
    EXPECT_EQ(refus(3), "L'invocation à distance n'est pas autorisée pour ce type de service");
}

TEST_F(Appels, UnProxyNEstDonneQuAuxClientsDeSonMasque) {
    TListeProxiesServicesInvocables liste;
    liste.SetProxy(IServiceDEssai::Id, Declare());
    EXPECT_EQ(liste.TableauProxies(ClientUTI).size(), 1u);
    // A mask with just the local client hides the proxy from remote ones, though it stays in the
    // list until it is set to null.
    liste.GetProxy(IServiceDEssai::Id)->SetTypesDeClient(ClientLocal);
    EXPECT_TRUE(liste.TableauProxies(TousClientsDistants).empty());
    liste.SetProxy(IServiceDEssai::Id, nullptr);
    EXPECT_FALSE(liste.ProxyRecense(IServiceDEssai::Id));
}

}  // namespace
