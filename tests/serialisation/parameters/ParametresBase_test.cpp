/*
 * Follows a change of a parameter block from its setter to those who hear of it. The dictionary
 * tests come first, because a dictionary carries the new values to a peer. The block tests then
 * check the order of copy, change, sending and publishing, and the last test shows how a
 * notification becomes a path that subscribers match from the left.
 */
#include "serialisation/parameters/ParametresBase.h"

#include <gmock/gmock.h>

#include "TemoinDeBloc.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/parameters/DictionnaireParametres.h"
#include "serialisation/results/NetException.h"

namespace {

using testing::ElementsAre;

TEST(DictionnaireParametres, UnNomEstExact) {
    TDictionnaireParametres parametres;
    parametres.Ajouter(u"NOM", Chaine(u"Curie"));
    EXPECT_EQ(parametres.Get<Chaine>(u"NOM"), u"Curie");
    EXPECT_THROW(parametres.Ajouter(u"NOM", 1), EListError);
    // Names here are case-sensitive, unlike those of properties. The label sits in the exception's
    // result, so the exception has to be caught and looked into.
    try {
        parametres.Get<Chaine>(u"nom");
        ADD_FAILURE();
    } catch (const EExceptionLectureFichier& e) {
        EXPECT_EQ(e.GetResultat()->Libelle(), u"Nom de paramètres inconnu");
    }

    Integer valeur = 3;
    // An absent name gives false and leaves the variable as it was. A name that exists with
    // another type still raises an error.
    EXPECT_FALSE(parametres.TryGet(u"nom", valeur));
    EXPECT_EQ(valeur, 3);
    EXPECT_THROW(parametres.TryGet(u"NOM", valeur), EInvalidCast);
}

TEST(DictionnaireParametres, UnFluxForgeEstRefuse) {
    struct {
        // The first stream announces two billion parameters and then ends, so reading must stop
        // with a read error. The other two hold an object that is no parameter, or none at all,
        // which fails as a cast.
        const char* Nom;
        std::function<void(IFormatter&)> Ecrire;
        bool Conversion;
    } cas[] = {
        {"a count without its parameters", [](IFormatter& f) { f.WriteInteger(2'000'000'000); }, false},
        {"another object",
         [](IFormatter& f) { f.WriteInteger(1), f.WriteString(u""), f.WriteInterface(Creer<TErreur>(), TFSElements); },
         true},
        {"no object",
         [](IFormatter& f) { f.WriteInteger(1), f.WriteString(u""), f.WriteInterface(nullptr, TFSElements); }, true},
    };
    for (auto& c : cas) {
        auto formatter = CreerUnique<TBinaryFormatter>();
        c.Ecrire(*formatter);
        formatter->GetStream().DefinirPosition(0);
        TDictionnaireParametres parametres;
        // EXPECT_THROW needs the exception type at compile time, so a flag in the table chooses
        // between two calls.
        if (c.Conversion)
            EXPECT_THROW(parametres.Deserialiser(*formatter), EInvalidCast) << c.Nom;
        else
            EXPECT_THROW(parametres.Deserialiser(*formatter), EReadError) << c.Nom;
    }
}

class TParametresDEssai : public TParametresBase {
    CLASSE(TParametresDEssai, TParametresBase)
public:
    void Initialiser() override { FPlaces = 20; }
    // Runs on the receiving side with the dictionary the sender filled. It goes through the
    // ordinary setter, so a received change takes the same path as a local one.
    void Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) override {
        EXPECT_EQ(AIndex, 4);
        SetPlaces(AParametres.Get<Cardinal>(u""));
    }
    void SetPlaces(Cardinal APlaces) {
        // The index 4 and the empty name must match what Affecter expects. The first function
        // makes the change and the second fills the dictionary, which is needed only when the
        // change is sent. Publishing comes after, so listeners find the new value in place.
        Modifier(
            4, [&] { FPlaces = APlaces; }, [&](auto& parametres) { parametres.Ajouter(u"", APlaces); });
        Publier(u"PLACES", &FPlaces);
    }

    Cardinal FPlaces = 0;
};
REALISER_CLASSE_ABSTRAITE(TParametresDEssai)

TEST(ParametresBase, UnChangementCopieStockeEnvoiePublie) {
    TParametresDEssai bloc, pair;
    bloc.Initialiser();
    {
        auto temoin = CreerUnique<TTemoinDeBloc>(bloc);
        // Evaluated at each event, so the number before the colon is the value at that moment: the
        // copy still sees 20, the sending already 24.
        temoin->Etat = [&] { return std::to_string(bloc.FPlaces); };
        temoin->Pair = &pair;
        bloc.SetPlaces(24);
        EXPECT_THAT(temoin->Entendu(), ElementsAre("20: copie", "24: envoi 4", "24: publie PLACES"));
        EXPECT_EQ(pair.FPlaces, 24);

        // With sending off, the copy and the publication still happen, but the peer keeps 24.
        temoin->Diffuse = false;
        bloc.SetPlaces(30);
        EXPECT_THAT(temoin->Entendu(), ElementsAre("24: copie", "30: publie PLACES"));
        EXPECT_EQ(pair.FPlaces, 24);
    }
    bloc.SetPlaces(12);  // nobody listens
    EXPECT_EQ(bloc.FPlaces, 12);
}

struct TAbonne {
    std::vector<TableauChaine> Recus;
    // Copies the strings, because the span merely views an event owned by the caller.
    void Recevoir(TPublisher&, std::span<const Chaine> AEvenement, const void*) {
        Recus.emplace_back(AEvenement.begin(), AEvenement.end());
    }
};

TEST(ParametresBase, LeCheminDUneNotification) {
    struct : TPublisherParametresBase {
        bool NotificationsSuspendues() const override { return false; }
    } publisher;
    TParametresDEssai bloc;
    TAbonne abonne, abonneATout;
    publisher.AbonnerATout(Lier<&TAbonne::Recevoir>(&abonneATout));
    auto callback = Lier<&TAbonne::Recevoir>(&abonne);
    // An empty field name does not narrow the subscription: the change of PREMDATE below still
    // arrives.
    EXPECT_TRUE(publisher.GestionAbonnementParametreBase(true, callback, bloc, u"", cNotifApresModification));

    // A subscriber receives what follows the part it subscribed to, here PREMDATE. The one
    // subscribed to everything gets the full path. A generic notification ends at the class name,
    // even though a field is given.
    publisher.NotifierParametreBase(bloc, cNotifApresModification, u"PREMDATE", nullptr);
    publisher.NotifierParametreBase(bloc, cNotifAvantModification, u"", nullptr);
    publisher.NotifierParametreBase(bloc, cNotifGenerique, u"PREMDATE", nullptr);
    EXPECT_THAT(abonne.Recus, ElementsAre(TableauChaine{u"PREMDATE"}));
    EXPECT_THAT(abonneATout.Recus,
                ElementsAre(TableauChaine{u"PARAMBASE", u"TParametresDEssai", u"ApresModification", u"PREMDATE"},
                            TableauChaine{u"PARAMBASE", u"TParametresDEssai", u"AvantModification"},
                            TableauChaine{u"PARAMBASE", u"TParametresDEssai"}));

    EXPECT_TRUE(publisher.GestionAbonnementParametreBase(false, callback, bloc, u"", cNotifApresModification));
    // The first call removed the subscription, so there is nothing left to remove and the answer
    // is false.
    EXPECT_FALSE(publisher.GestionAbonnementParametreBase(false, callback, bloc, u"", cNotifApresModification));
}

}  // namespace
