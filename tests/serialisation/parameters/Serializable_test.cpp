/*
 * Checks objects whose properties are members that register themselves with their owner. The
 * stream carries no property names, so writer and reader depend on the same order: base class
 * first, then declaration order. The tests look at the raw bytes, send an object through both
 * formats, and read an object of the wrong kind.
 */
#include "serialisation/parameters/Serializable.h"

#include <gmock/gmock.h>

#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/results/Resultat.h"

class TOrdreDEssai : public TSerializable {
    CLASSE(TOrdreDEssai, TSerializable)
public:
    // Passing *this ties the property to its owner. Moving a declaration changes the bytes, and
    // streams written before would no longer match.
    Propriete<Ref<IResultat>> Resultat{*this, u"Resultat"};
    Propriete<Cardinal> Numero{*this, u"Numero"};
};
REALISER_CLASSE(TOrdreDEssai)

class TOrdreAvecNom : public TOrdreDEssai {
    CLASSE(TOrdreAvecNom, TOrdreDEssai)
public:
    Propriete<Chaine> Nom{*this, u"Nom"};
};
REALISER_CLASSE(TOrdreAvecNom)

namespace {

// Writes, rewinds and reads with one formatter. Nothing may remain, or reader and writer disagree
// on the length. The result is null if another class came back.
Ref<TOrdreAvecNom> FaireVoyager(const Ref<TOrdreAvecNom>& AOrdre, const TFormatSerialisation& AFormat) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    formatter->WriteInterface(AOrdre, AFormat);
    formatter->GetStream().DefinirPosition(0);
    Ref<IInterface> lu;
    formatter->ReadInterface(lu, AFormat);
    EXPECT_EQ(formatter->GetStream().Reste(), 0);
    return dynamic_cast<TOrdreAvecNom*>(lu.Get());
}

TEST(Serializable, LesProprietesVoyagentDansLeurOrdre) {
    Ref<TOrdreAvecNom> ordre = Creer<TOrdreAvecNom>();
    {
        // The model is gone after this block, so the assignment must have copied the value 7 and
        // not a tie to the model.
        Ref<TOrdreAvecNom> modele = Creer<TOrdreAvecNom>();
        modele->Numero = 7;
        ordre->Numero = modele->Numero;
    }
    ordre->Nom = u"é";
    TFluxMemoire flux;
    TFSElements.Serialiser(*ordre, *CreerUnique<TBinaryFormatter>(flux));
    // The empty result is the three-letter name NIL, then come the number and the text, whose size
    // counts the two UTF-8 bytes of é.
    EXPECT_THAT(flux.Contenu(), testing::ElementsAre(3, 0, 0, 0, 'N', 'I', 'L', 7, 0, 0, 0, 2, 0, 0, 0, 0xC3, 0xA9));

    ordre->Resultat = Creer<TErreur>(u"Refusé");
    for (const TFormatSerialisation* format : {&TFSElements, &TFSComplet}) {
        Ref<TOrdreAvecNom> lu = FaireVoyager(ordre, *format);
        EXPECT_EQ(lu->Resultat.Get()->Libelle(), u"Refusé");
        EXPECT_EQ(lu->Numero, 7u);
        EXPECT_EQ(lu->Nom.Get(), u"é");
    }
}

TEST(Serializable, UnObjetSansLInterfaceEstRefuseALUsage) {
    TFluxMemoire flux;
    auto formatter = CreerUnique<TBinaryFormatter>(flux);
    // Writes by hand the two parameters the order reads, in its order. The object is a parameter
    // and not an IResultat.
    TFSElements.Serialiser(*TParametreObject::Instancier(u"", Ref<IInterface>(TParametreString::Instancier(u""))),
                           *formatter);
    TFSElements.Serialiser(*TParametreCardinal::Instancier(u""), *formatter);
    flux.DefinirPosition(0);
    Ref<TOrdreDEssai> ordre = Creer<TOrdreDEssai>();
    TFSElements.Deserialiser(*ordre, *formatter);
    // Reading accepts the object, and the missing interface shows when the property is used.
    EXPECT_THROW(ordre->Resultat.Get(), EIntfCastError);
}

TEST(Serializable, UneTraceDitTout) {
    Ref<TOrdreAvecNom> ordre = Creer<TOrdreAvecNom>();
    ordre->Nom = u"Salle 12";
    Chaine trace = ordre->TracerResume();
    EXPECT_TRUE(trace.starts_with(u"TOrdreAvecNom\r\n")) << EnUtf8(trace);
    EXPECT_NE(trace.find(u"Valeur = Salle 12"), Chaine::npos) << EnUtf8(trace);
    ordre->SetTraceActive(false);
    EXPECT_EQ(ordre->TracerResume(), u"");
}

}  // namespace
