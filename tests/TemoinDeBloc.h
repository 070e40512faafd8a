#pragma once
// Stands for all who listen to a parameter block, the replicated base and the subscribers, and notes what they hear:
// "copie", "envoi 4", "publie PLACES".
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/text/Texte.h"
#include "serialisation/parameters/ParametresBase.h"

class TTemoinDeBloc : public Implemente<TObjetInterfacable, IPersistanceParametresBase> {
public:
    explicit TTemoinDeBloc(TParametresBase& ABloc) : FBloc(ABloc) {
        FPublisher.AbonnerATout(Lier<&TTemoinDeBloc::SurNotification>(this));
        FBloc.SetPublisher(&FPublisher);
        FBloc.SetPersistance(this);
    }
    ~TTemoinDeBloc() override {
        FBloc.SetPublisher(nullptr);
        FBloc.SetPersistance(nullptr);
    }

    bool Diffuse = true;
    TParametresBase* Pair = nullptr;    // to which changes are sent
    std::function<std::string()> Etat;  // noted with each event

    std::vector<std::string> Entendu() { return std::exchange(FEntendu, {}); }

    void SauvegarderAvantModification() override { Noter("copie"); }
    void NotifierModification(Integer AIndex, const TDictionnaireParametres& AParametres, Byte) override {
        Noter("envoi " + std::to_string(AIndex));
        if (Pair)
            Pair->Affecter(AIndex, AParametres);
    }
    bool SansDiffusion() override { return !Diffuse; }
    Chaine GetNomFichierBase() const override { return u"D:\\Data\\Base 2013 .syv"; }

private:
    struct TPublisherDEssai : TPublisherParametresBase {
        bool NotificationsSuspendues() const override { return false; }
    };

    void SurNotification(TPublisher&, std::span<const Chaine> AEvenement, const void*) {
        Noter("publie " + EnUtf8(AEvenement.back()));
    }
    void Noter(const std::string& AEvenement) { FEntendu.push_back(Etat ? Etat() + ": " + AEvenement : AEvenement); }

    TParametresBase& FBloc;
    TPublisherDEssai FPublisher;
    std::vector<std::string> FEntendu;
};
