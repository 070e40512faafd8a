/*
 * Gives a test the global list of bases set up for the web server, and empties it again
 * afterwards. The members are built before the constructor's body hands Evenements to the base
 * factory, and they outlive the destructor's body that undoes this.
 */
#pragma once
// The list of bases as the web server has it, in a folder of its own and without a peer.
#include "application/base/InstanciateurBaseSyServeurHttp.h"
#include "application/base/SupGestionnaireFichier.h"
#include "netbase/NetBaseDEssai.h"
#include "objects/tables/GlobalesTablesXi.h"

class PlanningDuServeur : public testing::Test {
protected:
    PlanningDuServeur() {
        GetListeNetBases().InstanciateurBase = Creer<TInstanciateurBaseServeurHttp>(Evenements, u"\\Journaux\\");
        GetListeNetBases().MajGlobalesTablesXi = std::make_unique<TMajGlobalesTablesXiSy>();
    }
    ~PlanningDuServeur() override {
        GetListeNetBases().Vider();
        GetListeNetBases().InstanciateurBase = nullptr;
        GetListeNetBases().MajGlobalesTablesXi.reset();
    }

    template <class T>
    static T& Xi() {
        return BaseXiSy().Xi<T>();
    }

    DossierDEssai Dossier;
    TMulticastEventsManager Evenements;
    Publiee<IInformationApplication> Application{
        Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb)};
    // Kept beside its publication so that a test can read back what was logged. It is declared
    // first because JournalPublie is initialised from it.
    Ref<JournalDEssai> Journal = Creer<JournalDEssai>();
    Publiee<IJournauxEvenements> JournalPublie{Journal};
    Publiee<IInstanciateurGestionnaireFichier> Gestionnaires{Creer<TInstanciateurGestionnaireFichier>()};
};
