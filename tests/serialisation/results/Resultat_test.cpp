/*
 * Checks results, the exceptions that carry them, and the way objects cross a stream. An object is
 * written as its class name followed by its content, and reading looks that name up in the
 * registry to create the object again. Results form trees that can be gathered, raised as
 * exceptions and sent. Most round trips go through one helper that uses the complete format.
 */
#include "serialisation/results/Resultat.h"

#include <gtest/gtest.h>

#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/formatters/SingletonMetaInfo.h"
#include "serialisation/results/NetException.h"

namespace {

// Declares nothing more than itself.
class TVide : public TObjetSerialisable {
    CLASSE(TVide, TObjetSerialisable)
};
REALISER_CLASSE(TVide)

class TAbstrait : public TObjetSerialisable {
    CLASSE(TAbstrait, TObjetSerialisable)
};
REALISER_CLASSE_ABSTRAITE(TAbstrait)

// Its content in one form, its value in another.
class TDeuxFormes : public Implemente<TObjetSerialisable, IFSElements> {
    CLASSE(TDeuxFormes, TObjetSerialisable)
public:
    // The two forms write different bytes, so the last byte of a stream tells which one a format
    // chose.
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) override { AFormatter.WriteByte(1); }
    void SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation&) override { AFormatter.WriteByte(2); }
    void DeserialiserValeur(IFormatter&, const TFormatSerialisation&) override {}
};
REALISER_CLASSE(TDeuxFormes)

template <class T>
Ref<T> AllerRetour(const Ref<IInterface>& AObjet) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    formatter->WriteInterface(AObjet, TFSComplet);
    flux.DefinirPosition(0);
    Ref<IInterface> lu;
    formatter->ReadInterface(lu, TFSComplet);
    // A leftover byte would mean that the reading form does not match the writing form.
    EXPECT_EQ(flux.Reste(), 0);
    return dynamic_cast<T*>(lu.Get());
}

Chaine MessageDe(const std::function<void()>& AAction) {
    try {
        AAction();
    } catch (const Exception& e) {
        return e.Message();
    }
    // Distinct from an empty message, which some tests below expect from a real exception.
    return u"(aucune exception)";
}

TEST(Resultat, UneErreurTraverseAvecSesResultats) {
    Ref<IResultat> erreur = Creer<TErreurAnnulation>(u"tout");
    Ref<IResultat> a = Creer<TErreur>(u"A");
    a->AjouterResultat(Creer<TErreur>(u"A1"));
    a->AjouterResultat(Creer<TErreur>(u"A2"));
    // Adds from the child's side. A null is accepted in both directions and adds nothing, as the
    // count of 2 below shows: A and the plain result.
    a->AjouterA(erreur);
    a->AjouterA(nullptr);
    erreur->AjouterResultat(nullptr);
    erreur->AjouterResultat(Creer<TResultat>());

    Ref<TErreurAnnulation> lue = AllerRetour<TErreurAnnulation>(erreur);
    // The cast gives null when another class came back, so the test must stop before using it.
    ASSERT_TRUE(lue);
    EXPECT_TRUE(lue->EstAnnulation());
    EXPECT_EQ(lue->GetNbResultats(), 2);
    Chaine libelles = lue->Libelle();
    for (const Ref<IResultat>& resultat : lue->GetTousLesResultats())
        libelles += u"," + resultat->Libelle();
    // The list takes in results at every depth, each parent before its children. The trailing
    // comma is the plain result, whose label is empty.
    EXPECT_EQ(libelles, u"tout,A,A1,A2,");
}

TEST(Resultat, SeDeclencheSelonSaNature) {
    EXPECT_THROW(Creer<TErreurAnnulation>(u"x")->Declencher(), EResultatAnnulation);
    EXPECT_EQ(MessageDe([] { Creer<TErreur>(u"x")->Declencher(); }), u"x");
    // An empty text, not the helper's "no exception" one, shows that a plain result throws as
    // well.
    EXPECT_EQ(MessageDe([] { Creer<TResultat>()->Declencher(); }), u"");
}

TEST(Resultat, LesErreursSeRassemblent) {
    Ref<IResultat> ensemble;
    // The first call finds no result and creates one labelled "plusieurs". The second adds to it,
    // and its own label is ignored.
    Creer<TErreur>(u"une")->AjouterAuResultat(ensemble, u"plusieurs");
    Creer<TErreur>(u"deux")->AjouterAuResultat(ensemble, u"ignoré");
    EXPECT_EQ(ensemble->Libelle(), u"plusieurs");
    EXPECT_EQ(ensemble->GetNbResultats(), 2);

    EResultat exception(Creer<TErreur>(u"détail"));
    // The exception's own result becomes the third below the common one, and the exception then
    // speaks with the common label.
    exception.AjouterResultatParent(ensemble);
    EXPECT_EQ(exception.Message(), u"plusieurs");
    EXPECT_EQ(ensemble->GetNbResultats(), 3);
}

TEST(ExceptionSerialisable, EstLeveeDeNouveauParSaClasse) {
    EExceptionFichierManquant originale(Creer<TErreur>(u"Il manque un fichier"));
    // Sent through a reference to the base class, so the object must record the real class for the
    // handler below to match.
    const EExceptionSerialisable& parSaBase = originale;
    Ref<TExceptionSerialisee> lue = AllerRetour<TExceptionSerialisee>(parSaBase.EnObjet());
    ASSERT_TRUE(lue);
    try {
        lue->Lever();
    } catch (const EExceptionFichierManquant& e) {
        EXPECT_EQ(e.Message(), u"Il manque un fichier");
        EXPECT_TRUE(e.GetResultat()->EstEchec());
    }

    // Without a result, the message crosses by itself.
    EXPECT_EQ(MessageDe([] { AllerRetour<TExceptionSerialisee>(EExceptionSerialisable(u"seul").EnObjet())->Lever(); }),
              u"seul");
    // Neither a result nor a message: the class alone must cross.
    EXPECT_THROW(AllerRetour<TExceptionSerialisee>(EResultat().EnObjet())->Lever(), EResultat);
}

TEST(Formatter, UnNomQuiNeFaitPasDObjetLeve) {
    // An unknown name, the null marker in lower case, which is not taken for null, and a class
    // that is known but cannot be created. All end in the same message.
    for (VueChaine nom : {u"INCONNUE", u"nil", u"TABSTRAIT"}) {
        TFluxMemoire flux;
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        formatter->WriteString(nom);
        flux.DefinirPosition(0);
        Ref<IInterface> lu;
        EXPECT_EQ(MessageDe([&] { formatter->ReadInterface(lu, TFSComplet); }),
                  u"Les méta-informations de nom \"" + Chaine(nom) + u"\" sont incomplètes ou manquantes.");
    }
}

TEST(Formatter, LeFormatChoisitLaForme) {
    // Size is four bytes of length, the class name, then the content: TDeuxFormes has 11 letters,
    // so 4 + 11 + 1 = 16. TVide has no content, 4 + 5 = 9, and its last byte 'E' shows that names
    // are written in capitals.
    struct {
        Ref<IInterface> Objet;
        const TFormatSerialisation& Format;
        Int64 Taille;
        Byte Dernier;
    } cas[] = {
        {Creer<TDeuxFormes>(), TFSComplet, 16, 1},       {Creer<TDeuxFormes>(), TFSElements, 16, 2},
        {Creer<TDeuxFormes>(), TFSModeRequete, 16, 1},   {Creer<TVide>(), TFSElements, 9, 'E'},
        {Creer<TObjetInterfacable>(), TFSComplet, 0, 0},  // not made for streams
    };
    for (auto& c : cas) {
        TFluxMemoire flux;
        CreerUnique<TBinaryFormatter>(flux)->WriteInterface(c.Objet, c.Format);
        EXPECT_EQ(flux.Taille(), c.Taille);
        // back() on an empty buffer is undefined, so an empty stream is given 0 instead.
        EXPECT_EQ(flux.Taille() ? flux.Contenu().back() : 0, c.Dernier);
    }
    EXPECT_TRUE(AllerRetour<TVide>(Creer<TVide>()));
}

// A forged stream of objects inside each other ends in an error, not with the stack.
TEST(Formatter, LesObjetsEmboitesOntUneLimite) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    // Each turn writes a result that announces one child, and the next turn supplies it. The last
    // announces a child that never comes.
    for (int i = 0; i < 100'000; ++i) {
        formatter->WriteTClass(&TResultat::Description);
        formatter->WriteInteger(1);
    }
    flux.DefinirPosition(0);
    Ref<IInterface> lu;
    EXPECT_THROW(formatter->ReadInterface(lu, TFSComplet), EReadError);
    // The same formatter reads again, so the first failure must not leave it in a state that
    // changes the outcome.
    flux.DefinirPosition(0);
    EXPECT_THROW(formatter->ReadInterface(lu, TFSComplet), EReadError);
}

TEST(SingletonMetaInfo, UneClasseSeTrouveParSonNom) {
    EXPECT_EQ(TSingletonMetaInfo::GetMetaInfoParNom(u"terreur"), &TErreur::Description);
    EXPECT_EQ(TSingletonMetaInfo::GetMetaInfoParNom(u"TERREUR_"), &TErreur_::Description);
    // Case is ignored, but the whole name must match: a beginning finds nothing, and a trailing
    // underscore names another class.
    EXPECT_EQ(TSingletonMetaInfo::GetMetaInfoParNom(u"TERREU"), nullptr);
    EXPECT_EQ(TSingletonMetaInfo::GetMetaInfoParNom(u""), nullptr);
    EXPECT_TRUE(TErreurAnnulation::Description.DeriveDe(TObjetSerialisable::Description));
}

}  // namespace
