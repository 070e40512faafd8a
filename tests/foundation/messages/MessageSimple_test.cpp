#include <gtest/gtest.h>

#include <thread>

#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "foundation/messages/PileGestionMessageSimple.h"

namespace {

TEST(MessageSimple, SansEcranUneQuestionNeDetruitRien) {
    TableauChaine journal;
    Ref<IPileGestionMessageSimple> pile = Creer<TPileGestionMessageSimple>(
        Creer<TGestionMessageSimpleSansEcran>([&](GenreMessage, const Chaine& ALigne) { journal.push_back(ALigne); }));
    TypeMessageSimple ecraser = {.Texte = u"Écraser ?", .Titre = u"Attention", .Boutons = BoutonsMessage::OuiNon};

    EXPECT_EQ(AfficherMessageSimple(ecraser), ReponseMessage::Oui);  // nobody has published a stack

    TSingletonDictionnaireExtensions::Objet().AjouterExtension(IPileGestionMessageSimple::Id, pile);
    EXPECT_EQ(AfficherMessageSimple(ecraser), ReponseMessage::Non);
    ecraser.Boutons = BoutonsMessage::OkAnnuler;
    EXPECT_EQ(AfficherMessageSimple(ecraser), ReponseMessage::Annuler);
    EXPECT_EQ(AfficherMessageSimple({.Texte = u"Fini"}), ReponseMessage::Ok);
    std::thread([&] { EXPECT_EQ(AfficherMessageSimple(ecraser), ReponseMessage::Oui); }).join();
    EXPECT_EQ(journal, (TableauChaine{u"Attention : Écraser ? (réponse sans écran : non)",
                                      u"Attention : Écraser ? (réponse sans écran : annuler)", u"Fini"}));

    pile->Depiler();
    EXPECT_THROW(AfficherMessageSimple(ecraser), EListError);
    EXPECT_THROW(pile->Depiler(), EListError);
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IPileGestionMessageSimple::Id);
}

}  // namespace
