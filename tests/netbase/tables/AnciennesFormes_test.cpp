// Every old layout, against the records that anciennes_formes.py packs and what it says that they read as.
#include <gtest/gtest.h>

#include <ranges>

#include "Dossier.h"
#include "foundation/credentials/CryptageChaine.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "netbase/forms/I_GenerateurMotDePasse.h"
#include "netbase/forms/PlanningStocke.h"
#include "platform/text/Nombres.h"

namespace {

using Mots = std::vector<std::string>;

Mots Decouper(std::string_view ALigne, char ASeparateur) {
    Mots mots;
    for (auto mot : std::views::split(ALigne, ASeparateur))
        mots.emplace_back(mot.begin(), mot.end());
    return mots;
}

ChampTrouve Champ(const TXi_& ATable, const std::string& ANom) {
    ChampTrouve champ = ChercherChamp(*ATable.Record().Type, ANom);
    if (!champ.Existe)
        throw std::runtime_error("no such field: " + ANom);
    return champ;
}

// What is neither a text nor a real is compared as the number that its bytes make.
void Verifier(const Byte* AValeur, const DescriptionType& AType, const std::string& AAttendue) {
    if (AType.Sorte == tkUString) {
        EXPECT_EQ(EnUtf8(*reinterpret_cast<const Chaine*>(AValeur)), AAttendue);
    } else if (AType.Nom == std::string_view("TypeChaineCourte")) {
        const auto* unites = reinterpret_cast<const Char*>(AValeur);
        EXPECT_EQ(EnUtf8(VueChaine(unites + 1, unites[0])), AAttendue);
    } else if (AType.Sorte == tkFloat) {
        Double reel;
        std::memcpy(&reel, AValeur, sizeof reel);
        EXPECT_EQ(reel, std::stod(AAttendue));
    } else {
        Int64 nombre = 0;
        std::memcpy(&nombre, AValeur, std::min<std::size_t>(AType.Taille, sizeof nombre));
        EXPECT_EQ(nombre, std::stoll(AAttendue));
    }
}

class Executant {
public:
    void Executer(const Mots& AOrdre) {
        if (AOrdre[0] == "version")
            Ouvrir(AOrdre[1]);
        else if (AOrdre[0] == "creer")
            CreerArticle(TableDeNom(AOrdre[1]), AOrdre);
        else if (AOrdre[0] == "lire")
            Lire(AOrdre);
        else if (AOrdre[0] == "compter")
            EXPECT_EQ(TableDeNom(AOrdre[1]).NbArticles(), std::stoul(AOrdre[2]));
        else
            Attendre(TableDeNom(AOrdre[1]), AOrdre);
    }

private:
    void Ouvrir(const std::string& AVersion) {
        Octets version;
        for (const std::string& nombre : Decouper(AVersion, '.'))
            version.push_back(Byte(std::stoi(nombre)));
        FPlanning.emplace(version);
    }

    // Its ident, then names and values.
    static void CreerArticle(TXiClientServeur_& ATable, const Mots& AOrdre) {
        RecordXi article = CreerRecord(ATable.Record());
        ATable.IdentDuContenu(article.get()) = Cardinal(std::stoul(AOrdre[2]));
        for (std::size_t i = 3; i < AOrdre.size(); i += 2) {
            ChampTrouve champ = Champ(ATable, AOrdre[i]);
            void* valeur = static_cast<Byte*>(article.get()) + champ.Decalage;
            if (champ.Type->Sorte == tkUString) {
                *static_cast<Chaine*>(valeur) = DeUtf8(AOrdre[i + 1]);
            } else {
                Int64 nombre = std::stoll(AOrdre[i + 1]);
                std::memcpy(valeur, &nombre, champ.Type->Taille);
            }
        }
        EXPECT_NE(ATable.CreerArticle(article.get()), 0u);
    }

    void Lire(const Mots& AOrdre) const {
        Octets login(36);
        CrypterTampon(OctetsDe("DUPONT"), login, true);
        OctetsStockes enregistrement;
        for (const std::string& morceau : AOrdre | std::views::drop(2)) {
            Octets octets = morceau == "login" ? login : Octets(morceau.size() / 2);
            if (morceau != "login")
                HexaEnOctets(DeAscii(morceau), octets);
            enregistrement.Brut(octets);
        }
        EXPECT_EQ(FPlanning->Lire(DeAscii(AOrdre[1]), {enregistrement}), "");
    }

    // Its number, then names and values.
    static void Attendre(const TXiClientServeur_& ATable, const Mots& AOrdre) {
        const auto* article = static_cast<const Byte*>(ATable.GetArticle(Cardinal(std::stoul(AOrdre[2]))));
        ASSERT_TRUE(article) << AOrdre[1];
        for (std::size_t i = 3; i < AOrdre.size(); i += 2) {
            SCOPED_TRACE(AOrdre[1] + "." + AOrdre[i]);
            ChampTrouve champ = Champ(ATable, AOrdre[i]);
            Verifier(article + champ.Decalage, *champ.Type, AOrdre.at(i + 1));
        }
    }

    TXiClientServeur_& TableDeNom(const std::string& ANom) const {
        for (Cardinal i = 0; i < FPlanning->Base->NbTables(); ++i) {
            if (EnUtf8(FPlanning->Base->GetTableFromIndex(i).Nom()) == ANom)
                return FPlanning->Base->GetTableFromIndex(i);
        }
        throw std::runtime_error("no such table: " + ANom);
    }

    std::optional<PlanningStocke> FPlanning;
};

struct Generateur : Implemente<TObjetInterfacable, IGenerateurMotDePasse> {
    Chaine MotDePasseAleatoire(Cardinal) override { return u"secret"; }
};

}  // namespace

TEST(AnciennesFormes, ChacuneSeLitCommeLeScriptLeDit) {
    DossierDEssai dossier;
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(IGenerateurMotDePasse::Id, Creer<Generateur>());
    ExecuterScript("tests/netbase/tables/anciennes_formes.py", "> ordres.txt");
    std::ifstream ordres(DossierProgramme() + "ordres.txt");

    Executant executant;
    std::string cas;
    for (std::string ligne; std::getline(ordres, ligne);) {
        if (ligne.starts_with("version"))
            cas = ligne;
        SCOPED_TRACE(cas);
        try {
            executant.Executer(Decouper(ligne, '\t'));
        } catch (...) {
            ADD_FAILURE() << EnUtf8(MessageExceptionCourante());
        }
    }
    EXPECT_NE(cas, "");
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGenerateurMotDePasse::Id);
}
