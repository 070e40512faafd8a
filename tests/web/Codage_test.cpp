/*
 * Checks the encodings used between server and browser: whole HTTP texts, proofs, forms under a
 * cipher, and the numbers and links inside an XML answer. Most tests make a round trip and then
 * try the result with another key, cipher or session, which must not give the original back. The
 * session tests encode and decode with the same object, because what it produces is bound to it.
 */
#include <gtest/gtest.h>

#include "foundation/credentials/CryptageInternet.h"
#include "foundation/text/XmlUtilitaire.h"
#include "platform/text/Texte.h"
#include "web/session/CodageHttp.h"
#include "web/session/CryptageXml.h"

namespace {

TEST(CodageHttp, ChaqueModeRendSonTexteSousSaCleSeulement) {
    // The texts are chosen for their edges: nothing at all, underscores like those that end an
    // encoded form below, and signs that take one to four bytes in UTF-8, so that a length counted
    // in signs differs from one counted in bytes.
    for (ModeCodage mode : {ModeCodage::AES, ModeCodage::Hexadecimal, ModeCodage::ClientLeger}) {
        for (VueChaine texte :
             {u"", u"7", u"quatorze signes", u"a__b__", u"Été 😀 <a b=\"c\"/>",
              u"à l'été, des signes de plus longs que d'autres : ÿ, é, €", u"changent de longueur : ~ ߿"}) {
            Chaine code = CrypterFluxHttp(texte, u"clé", false, mode);
            EXPECT_EQ(DecrypterFluxHttp(code, u"clé", false, mode), texte);
            EXPECT_THROW(DecrypterFluxHttp(code, u"autre", false, mode), EExceptionChiffrement);
        }
    }
    // A round trip would still pass if both directions changed together. This fixed result pins
    // the encoded form itself.
    EXPECT_EQ(CrypterFluxHttp(u"abc", u"", false, ModeCodage::ClientLeger),
              u"900150983CD24FB0D6963F7D28E17F720000000003bdd__");
}

TEST(CodageHttp, SeuleUneTrameSousLaCleEstUnePreuve) {
    EXPECT_EQ(LirePreuve(CrypterFluxHttp(u"12", u"clé", false, ModeCodage::AES), u"clé"), u"12");
    // Decoding lets a plain text through unchanged, so getting 12 back proves nothing about the
    // key. LirePreuve has to refuse the same text, as well as frames that are empty, malformed or
    // made under another key.
    EXPECT_EQ(DecrypterFluxHttp(u"12", u"clé", false, ModeCodage::AES), u"12");
    for (const Chaine& faux : {Chaine(u"12"), Chaine(), Chaine(74, u'Z'), Chaine(74, u'0'),
                               CrypterFluxHttp(u"12", u"", false, ModeCodage::AES)})
        EXPECT_EQ(LirePreuve(faux, u"clé"), std::nullopt);
}

TEST(CodageHttp, LesFormesSousUnChiffreurReviennent) {
    // Two ciphers built alike still can't read each other's codes, so the one that encoded must
    // also decode. The Try form answers with an empty text where the other reading would fail.
    const TChiffreurAES128 chiffreur(ModeChiffrement::CBC), autre(ModeChiffrement::CBC);
    // At one byte a sign, 17 and 33 signs go just past one and two AES blocks of 16 bytes.
    for (VueChaine texte : {u"é", u"dix-sept signes !", u"trente-trois signes, tout juste !"}) {
        Chaine code = TCryptageInternet::FluxCrypteStringWebService(texte, chiffreur);
        EXPECT_EQ(TCryptageInternet::FluxDecrypteStringWebService(code, chiffreur), texte);
        EXPECT_EQ(TCryptageInternet::TryFluxDecrypteStringWebService(code, autre), u"");
        EXPECT_EQ(TCryptageInternet::DechiffrementURL(TCryptageInternet::ChiffrementURL(texte, chiffreur), chiffreur),
                  texte);
    }
}

TEST(CryptageXml, UnCodeNeVautQueDansSaSession) {
    const TCryptageXml session(2, true), autre(3, true);
    const Chaine code = session.ChiffrerNumero(12);
    // Numbers are coded both as the whole value of N and inside a longer text. In D, only the
    // number after #N# or #N#p is replaced; the letter, the /3/ and the empty URL marks stay.
    TXmlUtilitaireDonnee reponse(
        uR"(<R><A N="12"><B N="0"/><B N="-3"/></A><C D="[$#L#x#N#12/3/$]#N#p12/ #URL##/URL#"/></R>)");
    reponse = TXmlUtilitaireDonnee(DeUtf8(session.ChiffrementNumeroRessourceDansXML(reponse.GetRacine())));
    EXPECT_EQ(reponse.GetRacine().Enfant(u"A").Attribut(u"N"), code);
    EXPECT_EQ(reponse.GetRacine().Enfant(u"C").Attribut(u"D"),
              u"[$#L#x#N#" + code + u"/3/$]#N#p" + code + u"/ #URL##/URL#");

    // The result tells whether a wrong code was met. The attributes are decoded in place, so the
    // second pass finds plain numbers.
    EXPECT_FALSE(session.DeChiffrementNumeroRessourceDansXML(reponse.GetRacine()));
    EXPECT_EQ(reponse.GetRacine().Enfant(u"A").Attribut(u"N"), u"12");
    EXPECT_TRUE(session.DeChiffrementNumeroRessourceDansXML(reponse.GetRacine()));  // a plain number is a wrong code
    EXPECT_NE(autre.DechiffrerNumero(EnUtf8(code)), 12u);
}

TEST(CryptageXml, UnLienNeMeneQuASonDocument) {
    const TCryptageXml session(2, true);
    const Chaine lien = session.ChiffrementUrl(u"FichiersExternes/7/Été C#.pdf");
    const std::size_t requete = lien.find(u"?Session=2-");
    ASSERT_TRUE(lien.substr(0, requete).ends_with(u"/%C3%89t%C3%A9%20C%23.pdf"));
    // Skips the nine signs of ?Session= so that the code starts at the session number. Another
    // object built with the same number refuses it: the number alone does not open a link.
    EXPECT_TRUE(session.ACodeLeLien(lien.substr(requete + 9)));
    EXPECT_FALSE(TCryptageXml(2, true).ACodeLeLien(lien.substr(requete + 9)));
    Chaine chemin = u"/" + lien.substr(0, requete);
    EXPECT_EQ(session.DechiffrementUrl(chemin), u"/FichiersExternes/7/Été C#.pdf");
    EXPECT_EQ(TCryptageXml(2, true).DechiffrementUrl(chemin), std::nullopt);

    // The path is carried in hexadecimal, where 2F372F is /7/. Turning the 7 into an 8 aims at
    // another document and must be refused, like the paths that are too short or malformed.
    chemin.replace(chemin.find(u"2F372F"), 6, u"2F382F");
    for (VueChaine faux : {VueChaine(chemin), VueChaine(u"/cheminsecurise/x"), VueChaine(u"cheminsecurise"),
                           VueChaine(u"/cheminsecurise12345678zz/x")})
        EXPECT_EQ(session.DechiffrementUrl(faux), std::nullopt);
}

}  // namespace
