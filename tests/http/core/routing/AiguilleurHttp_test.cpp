#include "http/core/routing/AiguilleurHttp.h"

#include <gtest/gtest.h>

#include "platform/text/Texte.h"

namespace {

class TTraitement : public TTraitementRequeteHttp {
protected:
    void ComposerReponse(TOvConnexionHttp&, TReponseHttp&) override {}
};

class TFiltre : public TFiltreTraitementRequeteHttp {
public:
    explicit TFiltre(VueChaine ADebut) : TFiltreTraitementRequeteHttp(GRH_Get), FDebut(ADebut) {}
    bool EstConcernePar(VueChaine AChemin) const override { return AChemin.starts_with(FDebut); }

private:
    VueChaine FDebut;
};

TEST(AiguilleurHttp, LiensPuisFiltresPuisDefaut) {
    TAiguilleurHttp aiguilleur;
    std::vector<const TTraitementRequeteHttp*> traitements;
    auto creer = [&] {
        auto traitement = std::make_unique<TTraitement>();
        traitements.push_back(traitement.get());
        return traitement;
    };
    for (VueChaine url : {u"Enseignant", u"\\mobile\\Étudiant", u"", u"a b", u"zod"})
        EXPECT_TRUE(aiguilleur.AjouterLienUrl(GRH_Get, url, creer()));
    EXPECT_FALSE(aiguilleur.AjouterLienUrl(GRH_Get, u"/ENSEIGNANT", std::make_unique<TTraitement>()));
    EXPECT_TRUE(aiguilleur.AjouterLienUrl(GRH_Post, u"enseignant", creer()));
    aiguilleur.AjouterFiltre(std::make_unique<TFiltre>(u"/f%20"), creer());
    aiguilleur.AjouterFiltre(std::make_unique<TFiltre>(u"/f"), creer());

    struct {
        VueChaine Chemin;
        int Traitement;
    } cas[] = {
        {u"/ENSEIGNANT", 0}, {u"/mobile/%C3%89tudiant", 1},
        {u"/", 2},           {u"/a%20b", 3},
        {u"/a+b", 3},        {u"/f%20x", 6},
        {u"/f x", 7},        {u"/x", -1},
        {u"/%00", -1},       {u"/z%C2%ADod", -1},
    };
    for (auto& c : cas) {
        const TTraitementRequeteHttp* attendu = c.Traitement < 0 ? nullptr : traitements[std::size_t(c.Traitement)];
        EXPECT_EQ(aiguilleur.TrouverTraitement(GRH_Get, c.Chemin), attendu) << EnUtf8(c.Chemin);
    }
    EXPECT_EQ(aiguilleur.TrouverTraitement(GRH_Post, u"/Enseignant"), traitements[5]);
    aiguilleur.SetTraitementParDefaut(GRH_Get, creer());
    EXPECT_EQ(aiguilleur.TrouverTraitement(GRH_Get, u"/x"), traitements.back());

    EXPECT_TRUE(aiguilleur.ChangerUrlTraitement(*traitements[0], GRH_Get, u"Profs"));
    EXPECT_EQ(aiguilleur.GetUrlTraitement(*traitements[0]), u"/profs");
    EXPECT_EQ(aiguilleur.TrouverTraitement(GRH_Get, u"/profs"), traitements[0]);
    EXPECT_EQ(aiguilleur.TrouverTraitement(GRH_Get, u"/enseignant"), traitements.back());
    EXPECT_FALSE(aiguilleur.ChangerUrlTraitement(*traitements[0], GRH_Get, u"/zod"));
    EXPECT_FALSE(aiguilleur.ChangerUrlTraitement(*traitements[0], GRH_Get, u"profs"));
    EXPECT_FALSE(aiguilleur.ChangerUrlTraitement(*traitements[0], GRH_Post, u"libre"));
}

TEST(PlagesAdressesIp, TextesEtAppartenance) {
    struct {
        VueChaine Texte;
        bool Juste;
        VueChaine Dedans, Dehors, EnChaine;
    } cas[] = {
        {u"127.0.0.1", true, u"127.0.0.1", u"127.0.0.2", u"127.0.0.1;"},
        {u"10.0.0.0 - 10.255.255.255; 127.0.0.1", true, u"10.20.30.40", u"11.0.0.1",
         u"10.0.0.0-10.255.255.255;127.0.0.1;"},
        {u"127.0.0.1; ici; 10.0.0.1", false, u"127.0.0.1", u"10.0.0.1", u"127.0.0.1;;;"},
        {u"10.0.0.1-", false, u"", u"10.0.0.1", u";"},
    };
    for (auto& c : cas) {
        TPlagesAdressesIp plages;
        EXPECT_EQ(plages.Initialiser(c.Texte), c.Juste) << EnUtf8(c.Texte);
        EXPECT_EQ(plages.Contient(TIPAddress::Parse(c.Dedans)), !c.Dedans.empty()) << EnUtf8(c.Texte);
        EXPECT_FALSE(plages.Contient(TIPAddress::Parse(c.Dehors))) << EnUtf8(c.Texte);
        EXPECT_EQ(plages.EnChaine(), c.EnChaine);
    }
}

}  // namespace
