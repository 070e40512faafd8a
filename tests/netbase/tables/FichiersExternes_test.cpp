// The files beside a base follow their table: what the service is told when that table is read, and when it is written.
#include <gtest/gtest.h>

#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "netbase/forms/PlanningStocke.h"
#include "transport/services/ProxyServiceLocal.h"

namespace {

#define PARAMETRE_IGNORE(Parametre) [[maybe_unused]] PARAMETRE_FORMEL(Parametre)
#define METHODE_NOTEE(R, Nom, ...)                                       \
    R Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_IGNORE, __VA_ARGS__)) override { \
        Appels += #Nom;                                                  \
        return R();                                                      \
    }

struct ServiceQuiNote : Implemente<TObjetInterfacable, IServiceFichierExterne> {
    METHODES_PROPRES_IServiceFichierExterne(METHODE_NOTEE)

        std::string Appels;
};

// The calls of the service while an empty table is read from a base of that version, then written.
std::pair<std::string, std::string> Appels(Octets AVersion, std::optional<TypeEtatNetBase> AEtat = {}) {
    Ref<ServiceQuiNote> service = Creer<ServiceQuiNote>();
    Ref<TProxyServiceLocal> proxy = Creer<TProxyServiceLocal>();
    proxy->SetImplementation(Ref<IServiceFichierExterne>(service));
    TListeProxiesServicesInvocables liste;
    liste.SetProxy(IServiceFichierExterne::Id, proxy);
    PlanningStocke planning(std::move(AVersion));
    planning.Base->SetProxies(&liste);
    std::optional<TEtatPassager> etat;
    if (AEtat)
        etat.emplace(*planning.NetBase, *AEtat);

    TFluxMemoire vide(OctetsStockes(0, 0));
    planning.Net(u"FICHIEREXTERNE").Deserialiser(*CreerUnique<TBinaryFormatter>(vide), TFSComplet);
    std::string lecture = std::exchange(service->Appels, {});
    planning.EcrireTable(u"FICHIEREXTERNE");
    return {lecture, service->Appels};
}

TEST(NetFichierExterne, LaLectureAnnuleLesChangementsEnSuspensEtLEcritureLesValide) {
    using Attendus = std::pair<std::string, std::string>;
    EXPECT_EQ(Appels({10, 0, 5, 9}), Attendus("RollBack", "SupprimerRollBackInformations"));
    EXPECT_EQ(Appels({10, 0, 4, 0}).first, "");
    EXPECT_EQ(Appels({10, 0, 5, 0}, ENB_LectureFlux).first, "");
    EXPECT_EQ(Appels({10, 0, 5, 0}, ENB_SansInstanciateur).second, "");
}

}  // namespace
