#include "web/pages/Routes.h"

#include "http/product/ServeurHttpSy.h"

namespace {

// What follows the address goes to the treatment's constructor.
struct TTableRoutes {
    IServeurHttpSy& Serveur;

    template <class T>
    void Get(VueChaine AUrl, auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterLienUrl(GRH_Get, AUrl, std::make_unique<T>(AArguments...));
    }
    template <class T>
    void Post(VueChaine AUrl, auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterLienUrl(GRH_Post, AUrl, std::make_unique<T>(AArguments...));
    }
    template <class T>
    void Espace(VueChaine AUrl, TypeHttpEspace AEspace) {
        Serveur.GetRoutesEspaces().Declarer(AEspace, AUrl, std::make_unique<T>(Serveur, AEspace));
    }
    template <class F, class T>
    void Filtre(auto&&... AArguments) {
        Serveur.GetAiguilleur().AjouterFiltre(std::make_unique<F>(), std::make_unique<T>(AArguments...));
    }
    template <class T>
    void GetParDefaut(auto&&... AArguments) {
        Serveur.GetAiguilleur().SetTraitementParDefaut(GRH_Get, std::make_unique<T>(AArguments...));
    }
};

// The bodies that the web client and the CAS bridge send.
void DeclarerAppels([[maybe_unused]] TTableRoutes ARoutes) {}

}  // namespace

// "log.html" is the server's own.
void DeclarerRoutes(IServeurHttpSy& AServeur) {
    DeclarerAppels({AServeur});
    AServeur.GetRoutesEspaces().AppliquerNoms();
}
