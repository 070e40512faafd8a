/*
 * Sends orders through a binary formatter and back and checks what arrives in request and in
 * response mode. Transmettre plays the wire: it writes an order, rewinds the same stream and reads
 * a new order from it. The tests then process that copy, so what they see came out of the bytes
 * and not from the original object. TCommandeAMotif lets a test choose the outcome of a command by
 * its text.
 */
#include <gtest/gtest.h>

#include "serialisation/formatters/BinaryFormatter.h"
#include "serialisation/results/NetException.h"
#include "transport/orders/NotificationReseau.h"
#include "transport/orders/NotificationsGroupees.h"
#include "transport/orders/OrdreDeclencherException.h"
#include "transport/orders/RequeteReseau.h"

namespace {

// Fails with its text, when it has one.
class TCommandeAMotif : public TCommandeReseau {
    CLASSE(TCommandeAMotif, TCommandeReseau)
public:
    explicit TCommandeAMotif(Chaine AMotif = {}) { Motif = std::move(AMotif); }

    Propriete<Chaine> Motif{*this, u"Motif"};

protected:
    // A null result stands for success, so a command without text adds nothing to a list of
    // failures.
    Ref<IResultat> Traiter() override { return Motif.Get().empty() ? nullptr : Creer<TErreur>(Motif); }
};
REALISER_CLASSE(TCommandeAMotif)

Ref<TOrdreReseau> Transmettre(const Ref<TOrdreReseau>& AOrdre, const TFormatSerialisation& AFormat) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    formatter->WriteInterface(AOrdre, AFormat);
    // Writing leaves the position at the end of the stream, so it must go back to 0 before the
    // order can be read.
    formatter->GetStream().DefinirPosition(0);
    Ref<TOrdreReseau> lu = LireOrdre(*formatter, AFormat);
    // Bytes left over would mean that writer and reader disagree on the layout of the order.
    EXPECT_EQ(formatter->GetStream().Reste(), 0);
    return lu;
}

TEST(OrdreReseau, LaRequetePorteLesProprietesEtLaReponseLeResultat) {
    auto ordre = Creer<TCommandeAMotif>(u"non");
    EXPECT_FALSE(ordre->Executer());
    ordre->Executer(TComportementLocal);

    Ref<TOrdreReseau> requete = Transmettre(ordre, TFSModeRequete);
    EXPECT_FALSE(requete->ResultatTraiter.Get());
    EXPECT_EQ(requete->ExecuterTraiter()->Libelle(), u"non");

    // The response form brings the stored result but leaves Motif empty, so processing the copy
    // again succeeds with null.
    Ref<TOrdreReseau> reponse = Transmettre(ordre, TFSModeReponse);
    EXPECT_EQ(reponse->ResultatTraiter.Get()->Libelle(), u"non");
    EXPECT_FALSE(reponse->ExecuterTraiter());
}

TEST(OrdreReseau, UneCommandeComposeeRassembleLesEchecs) {
    auto composee = Creer<TNotificationsReseau>();
    composee->Ajouter(Creer<TCommandeAMotif>());
    EXPECT_FALSE(Transmettre(composee, TFSModeRequete)->ExecuterTraiter());

    composee->Ajouter(Creer<TCommandeAMotif>(u"un"));
    composee->Ajouter(Creer<TCommandeAMotif>(u"deux"));
    Ref<IResultat> resultat = Transmettre(composee, TFSModeRequete)->ExecuterTraiter();
    EXPECT_TRUE(resultat->EstEchec());
    // Three commands but two entries: the one without text succeeded and left none, which puts
    // "deux" at index 1.
    ASSERT_EQ(resultat->GetNbResultats(), 2);
    EXPECT_EQ(resultat->GetResultats()[1]->Libelle(), u"deux");
}

TEST(OrdreReseau, LesNotificationsGroupeesPartentParLotsEtDansLOrdre) {
    struct Temoin : TNotificationsGroupees {
        using TNotificationsGroupees::TNotificationsGroupees;
        // Processes the batch on the spot and logs the text of its failures, then a bar. The
        // result is dereferenced unchecked, so a batch needs at least one command that fails.
        void Envoyer(const Ref<TOrdreReseau>& AOrdre) override {
            for (const Ref<IResultat>& echec : AOrdre->ExecuterTraiter()->GetResultats())
                Recu += echec->Libelle();
            Recu += u'|';
        }
        Chaine Recu;
    } groupees(nullptr, 2, 2);

    groupees.DebuterOperationEnMasse();
    for (const Char* motif : {u"a", u"b", u"c", u"d"})
        groupees.Notifier({Creer<TCommandeAMotif>(motif)});
    // With four notifications in, just the first pair has gone; c and d wait for the end of the
    // mass operation. Outside one, e goes at once.
    EXPECT_EQ(groupees.Recu, u"ab|");
    groupees.TerminerOperationEnMasse();
    groupees.Notifier({Creer<TCommandeAMotif>(u"e")});
    EXPECT_EQ(groupees.Recu, u"ab|cd|e|");
}

TEST(OrdreReseau, UneExceptionEstLeveeDeNouveauChezLAppelant) {
    auto lever = [](const std::exception& AException) {
        Transmettre(Creer<TOrdreDeclencherException>(AException, nullptr), TFSModeReponse)->TraiterReponse();
    };
    EXPECT_THROW(lever(EExceptionLectureFichier(Creer<TErreur>(u"illisible"))), EExceptionLectureFichier);
    try {
        lever(ERangeError(u"trop élevé"));
        FAIL();
    } catch (const EExceptionSerialisable& e) {
        EXPECT_EQ(e.Message(), u"trop élevé");
    }
}

TEST(OrdreReseau, RefuseCeQuiNestPasUnOrdreEtLesOctetsEnTrop) {
    auto formatter = CreerUnique<TBinaryFormatter>();
    formatter->WriteInterface(Creer<TErreur>(), TFSModeRequete);
    // Announces a million bytes at the very end of the stream, where none follow.
    formatter->WriteInteger(1'000'000);
    formatter->GetStream().DefinirPosition(0);
    EXPECT_THROW(LireOrdre(*formatter, TFSModeRequete), EInvalidCast);
    Octets octets;
    EXPECT_THROW(TRequeteReseau::LireOctets(*formatter, octets), EReadError);
}

}  // namespace
