#include "transport/links/Trame.h"

#include <gtest/gtest.h>

#include "platform/codecs/Compression.h"
#include "transport/links/Champ.h"
#include "transport/links/ChiffrementClientServeur.h"
#include "transport/links/Protocole.h"

namespace {

const TypeEtatChiffrement Session{FormatTrame::Chiffre, u"clé de session"};

Octets Encadree(Byte AFormat, const Octets& ACorps) {
    Octets trame = {1, AFormat};
    ChampDonnees{{2}}.Ecrire(trame, ACorps);
    return trame;
}

Chaine Refus(const Octets& ARecus) {
    VueOctets reste = ARecus;
    try {
        DecoderTrame(reste, Session);
    } catch (const EMauvaisFormat& e) {
        return e.Message();
    }
    return u"accepted";
}

TEST(Trame, PorteUnMessageCompresse) {
    Octets trame = ConstruireTrame({0x0102, GE_Unique}, 0x70003, Octets{9, 8});
    const Octets message = {1, 0, 3, 0, 7, 0, 2, 1, 0, 0, 2, 2, 0, 0, 0, 9, 8};
    EXPECT_EQ(trame, Encadree(1, CompresserZlib(message)));
}

TEST(Trame, EstLueQuandSonDernierOctetArrive) {
    Octets claire = ConstruireTrame({7, GE_TousLogues}, 6, Octets(100, 'x'));
    Octets formatZero = claire;
    formatZero[1] = 0;
    for (Octets recus : {claire, formatZero, ChiffrerTrame(claire, Session)}) {
        for (std::size_t taille = 0; taille < recus.size(); ++taille) {
            VueOctets debut = std::span(recus).first(taille);
            EXPECT_FALSE(DecoderTrame(debut, Session));
            EXPECT_EQ(debut.size(), taille);
        }
        recus.push_back(1);
        VueOctets reste = recus;
        TypeMessage message = DecoderTrame(reste, Session).value();
        EXPECT_EQ(reste.size(), 1u);
        EXPECT_EQ(message.OrdreID, 6u);
        EXPECT_EQ(message.InfosEchange, TypeInfosEchange(7, GE_TousLogues));
        EXPECT_EQ(message.Parametre, Octets(100, 'x'));
    }
}

TEST(Trame, QuiNeSeDechiffrePasEstPerdueSansBruit) {
    Octets trame = ChiffrerTrame(ConstruireTrame({}, 6, Octets(60)), Session);
    for (const TypeEtatChiffrement& etat : {TypeEtatChiffrement(), {FormatTrame::Chiffre, u"autre"}}) {
        VueOctets reste = trame;
        EXPECT_EQ(DecoderTrame(reste, etat).value().OrdreID, 0u);
        EXPECT_TRUE(reste.empty());
    }
}

TEST(Trame, RefuseCeQuiEstMalForme) {
    const Chaine taille = u"Exception (Taille erronée !) pendant le décodége de l'ordre";
    const Octets troplong = {1, 0, 6, 0, 0, 0, 0, 0, 0, 0, 2, 2, 0, 0, 0, 9};
    const std::pair<Octets, Chaine> cas[] = {
        {{'G'}, u"Version 71 non supportée"},
        {{1, 3}, u"Format 3 inconnu"},
        {{1, 1, 0, 0, 0x80, 0x0C}, u"accepted"},
        {{1, 1, 1, 0, 0x80, 0x0C}, taille},
        {{1, 2, 0xFF, 0xFF, 0xFF, 0xFF}, taille},
        {Encadree(1, CompresserZlib(Octets(14))), taille},
        {Encadree(1, CompresserZlib(troplong)), taille},
        {Encadree(2, TChiffreurClientServeur(Session.Cle).Chiffrer(Octets{1, 1, 9, 0, 0, 0, 0})), taille},
        {Encadree(2, Octets(39)), u"Exception (Échec de l'opération de chiffrement) pendant le décodége de l'ordre"},
    };
    for (const auto& [recus, refus] : cas)
        EXPECT_EQ(Refus(recus), refus) << testing::PrintToString(recus);
    EXPECT_TRUE(Refus(Encadree(1, {1, 2, 3})).starts_with(u"Exception (Erreur de décompression"));
}

TEST(ChiffrementClientServeur, UnBlocAltereNePassePas) {
    TChiffreurClientServeur chiffreur(u"clé");
    for (auto [enClair, chiffre] : {std::pair(0u, 56u), {16, 72}, {17, 72}, {48, 104}})
        EXPECT_EQ(chiffreur.Chiffrer(Octets(enClair)).size(), chiffre);

    const Octets bloc = chiffreur.Chiffrer(Octets(20, 7));
    EXPECT_NE(chiffreur.Chiffrer(Octets(20, 7)), bloc);
    EXPECT_EQ(chiffreur.Dechiffrer(bloc), Octets(20, 7));
    for (std::size_t octet = 0; octet < bloc.size(); ++octet) {
        Octets altere = bloc;
        altere[octet] ^= 0x10;
        if (octet >= 32 && octet < 40)
            EXPECT_THROW(chiffreur.TryDechiffrer(altere), EExceptionChiffrement) << octet;
        else
            EXPECT_FALSE(chiffreur.TryDechiffrer(altere)) << octet;
    }
}

TEST(Protocole, LaLongueurDitLaDispositionDUnHost) {
    struct {
        std::size_t Taille, Port, Version, Profil;
    } cas[] = {{402, 83, 341, 357}, {361, 83, 341, 357}, {360, 84, 344, 0}, {109, 83, 89, 105}, {108, 84, 92, 0}};
    for (auto& c : cas) {
        Octets record(c.Taille);
        record[c.Profil] = c.Profil ? 3 : 0;
        Champ<TypeChaineCourte31Ansi>{51}.Ecrire(record, u"hôte");
        Champ<Word>{c.Port}.Ecrire(record, 49'301);
        Champ<std::array<Cardinal, 4>>{c.Version}.Ecrire(record, {10, 0, 5, 7});
        TypeEnvoiHostServeur host = ConvertirHostServeur(record);
        EXPECT_EQ(host.Host.Texte(), u"hôte") << c.Taille;
        EXPECT_EQ(host.PortTCP, 49'301) << c.Taille;
        EXPECT_EQ(host.VersionBase.EnVersion().EnChaine(u"."), u"10.0.5.7") << c.Taille;
        EXPECT_EQ(host.IdentProfilServeur, c.Profil ? 3u : 0u) << c.Taille;
    }
    EXPECT_EQ(ConvertirHostServeur(Octets(200, 9)).PortTCP, 0);
    EXPECT_THROW(ConvertirHostServeur(Octets(402, 0xFF)), EMauvaisFormat);
}

TEST(Protocole, DesDonneesPlusLonguesQueLeurMessageSontMalFormees) {
    Octets ordre = TypeEnvoiOrdreReseau{.NomOrdre = u"TOrdre", .Donnees = {1, 2, 3}}.Ecrire();
    EXPECT_EQ(ordre.size(), 280u);
    ordre.pop_back();
    EXPECT_THROW(TypeEnvoiOrdreReseau::Lire({.Parametre = ordre}), EMauvaisFormat);

    Octets reponse = TypeReponseOrdreReseau{u"TOrdre", {}}.Ecrire();
    Champ<Integer>{258}.Ecrire(reponse, -1);
    EXPECT_THROW(TypeReponseOrdreReseau::Lire(reponse), EMauvaisFormat);
}

}  // namespace
