#include "netbase/NetBaseDEssai.h"

using namespace petite;
using ListeNetBases = Essai;

TEST_F(ListeNetBases, UnChargementQuiEchoueApresLaPublicationNeGenePasLeSuivant) {
    const std::function<void()> pannes[] = {
        [] { throw Exception(u"Liaison perdue"); },
        [this] { Liste.FreeNetBase(0); },
        [this] { Base().FermerBase(); },
    };
    for (const auto& panne : pannes) {
        Fabrique->PendantPublication = [&] {
            panne();
            EXPECT_EQ(ListeTitres(), "3=M. 7=Mme ");  // still there, under its reader
            EXPECT_FALSE(Liste.NetBaseChargee(0));
        };
        EXPECT_THROW(Recevoir(FichierDeDeuxTitres()), EExceptionAbandonLecture);
        EXPECT_FALSE(Liste.NetBaseAssignee(0));
        EXPECT_EQ(Echec([&] { Liste.GetNetBasePubliee(); }), "Aucune base n'est publiée");
    }
    Fabrique->PendantPublication = nullptr;
    TNetBase& base = Recevoir(FichierDeDeuxTitres());
    EXPECT_EQ(&Liste.GetNetBasePubliee(), &base);
    EXPECT_EQ(Echec([&] { Fabrique->SetNetBasePubliee(&Liste.Instancier(1)); }), "Impossible de publier deux bases");
}

TEST_F(ListeNetBases, UneFermetureDemandeeAuDernierMomentNEstPasPerdue) {
    struct Temoin {
        void Fermer(TNetBase& ABase, TypeEvenementNetBase AEvenement) {
            if (AEvenement == evt_ChargementBaseChange && ABase.EstChargee())
                ABase.FermerBase();
        }
    } temoin;
    Fabrique->ApresInstanciation = [&](TNetBase& ABase) {
        ABase.Evenements().Event<TEvenementNetBase>().Add(Lier<&Temoin::Fermer>(&temoin));
    };
    EXPECT_THROW(Recevoir(FichierDeDeuxTitres()), EExceptionAbandonLecture);
    EXPECT_FALSE(Liste.NetBaseAssignee(0));
}

TEST_F(ListeNetBases, LeNomQueDonneLePairResteDansLeDossierDesBases) {
    const std::pair<const char*, const char*> cas[] = {
        {"D:\\Plannings\\Lycee.syv", "\\Bases\\Lycee.syv"},
        {"../../sylvaro.xcfg", "\\Bases\\sylvaro.xcfg"},
        {"C:Lycee", "\\Bases\\Lycee.syv"},
        {"", ""},
        {"D:\\Plannings\\", ""},
        {"..", ""},
        {"...syv", ""},
        {" .. .syv", ""},
    };
    for (const auto& [nom, chemin] : cas) {
        if (*chemin)
            EXPECT_EQ(EnUtf8(Recevoir(FichierDeDeuxTitres(), nom).GetNomFichier()), chemin);
        else
            EXPECT_THROW(Recevoir(FichierDeDeuxTitres(), nom), EExceptionNet) << nom;
    }
}

TEST_F(ListeNetBases, LesEvenementsDUneVie) {
    struct Temoin {
        void Noter(TNetBase& ABase, TypeEvenementNetBase AEvenement) {
            Vus += std::to_string(AEvenement) + (ABase.EstChargee() ? "c" : "");
            if (AEvenement != evt_DestructionBase)
                Vus += ":" + std::to_string(ABase.BaseXi().Xi<TXiCivilite>().NbArticles()) + " ";
        }
        std::string Vus;
    } temoin;
    Fabrique->ApresInstanciation = [&](TNetBase& ABase) {
        ABase.Evenements().Event<TEvenementNetBase>().Add(Lier<&Temoin::Noter>(&temoin));
    };
    Recevoir(FichierDeDeuxTitres());
    EXPECT_EQ(Liste.NomFichierNetBase(0), u"Lycee.syv");
    EXPECT_EQ(Liste.RangLibre(), 1);
    Base().FermerBase();
    EXPECT_EQ(ListeTitres(), "");
    Liste.FreeNetBase(0);
    EXPECT_EQ(temoin.Vus, "0:0 2:2 1c:2 3c:2 1:2 0:2 5");
}
