// Not a test: the whole server, for Publication_test.py to start, with a queue of inputs where the web side has its own. At the
// first publishing three inputs are queued; each creates a title at the data server.
#include <gtest/gtest.h>

#include <deque>

#include "ServeurDEssai.h"
#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "platform/system/Boucle.h"
#include "transport/connection/I_Publication.h"
#include "transport/services/ProxyServiceInvocable.h"

namespace {

// Fills itself once, at the first publication, then relays one input at a time: Poursuivre posts
// Relayer to the main loop, and Relayer calls Poursuivre again. When nothing is left, the
// publication is told that the queue is empty.
class TFileDEssai : public Implemente<TObjetInterfacable, IFileDesSaisies> {
public:
    bool EstVide() const override { return NombreRequetes() == 0; }
    // An input being relayed has left FSaisies but still counts: during the first of three, two
    // wait and the result is 3.
    Cardinal NombreRequetes() const override { return Cardinal(FSaisies.size()) + FEnCours; }
    void Abandonner() override {
        Consigner(Formater(u"%d saisies abandonnées", FSaisies.size()));
        FSaisies.clear();
    }

    void SurPublication(bool APubliee) {
        // The exchange runs only for a publication, so an end of publication doesn't use up the
        // one filling.
        if (!APubliee || std::exchange(FRemplie, true))
            return;
        FSaisies = {u"Saisie 1", u"Saisie 2", u"Saisie 3"};
        Poursuivre();
    }
    void SurBaseChargee(bool AApresModeExclusif) {
        Consigner(AApresModeExclusif ? u"sessions gardées" : u"sessions détruites");
    }

private:
    void Poursuivre() {
        if (FSaisies.empty())
            return GetPublication()->SignalerFileVide();
        TBoucle::Principale().PosterHorsAttente([this] { Relayer(); });
    }

    void Relayer() {
        FEnCours = true;
        Chaine nom = FSaisies.front();
        FSaisies.pop_front();
        // A failure is logged and the next input still gets its turn.
        try {
            Cardinal numero = 0;
            GetService<IServiceCivilite>(BaseXiSy().Proxies())->Creer(nom, numero);
            Consigner(nom + u" relayée");
        } catch (const Exception& e) {
            Consigner(nom + u" perdue : " + e.Message());
        }
        // Cleared before Poursuivre, so that the queue counts as empty by the time it is signalled
        // so.
        FEnCours = false;
        Poursuivre();
    }

    std::deque<Chaine> FSaisies;
    bool FEnCours = false;
    bool FRemplie = false;
};

class TServeurQuiRelaie : public TApplicationServeurHttp {
protected:
    void LancerApplication() override {
        TApplicationServeurHttp::LancerApplication();
        TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IFileDesSaisies::Id);
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(IFileDesSaisies::Id, FFile);
        // The subscriptions take a bare pointer, which FFile keeps valid as long as this server
        // lives.
        GetPublication()->SurPublication().Add(Lier<&TFileDEssai::SurPublication>(FFile.Get()));
        GetPublication()->SurBaseChargee().Add(Lier<&TFileDEssai::SurBaseChargee>(FFile.Get()));
    }

private:
    const Ref<TFileDEssai> FFile = Creer<TFileDEssai>();
};

TEST(ServeurQuiRelaie, DISABLED_Tourne) {
    ExecuterServeur([] { return CreerUnique<TServeurQuiRelaie>(); });
}

}  // namespace
