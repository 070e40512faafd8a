#pragma once
// Watches the keyboard and the mouse of this program, and acts when they have rested for a while. It is off until Activer is
// called, and off again once it has acted.
#include <QPoint>

#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/settings/PersistanceParametresApplicatif.h"
#include "platform/system/Boucle.h"

class QEvent;

struct IControleurActiviteUtilisateur : virtual IInterface {
    static constexpr TGUID Id = "86D044D6-FE7E-4514-A3D7-0A88B8DB5A63"_guid;

    virtual void Desactiver() = 0;
    virtual void Activer() = 0;
    // In seconds, kept for the next start where there is a file for it. With 0 it stays off.
    virtual void SetDelai(Integer ADelai) = 0;
    virtual bool EstActif() const = 0;
    virtual Integer GetDelai() const = 0;
    virtual void InitialiserDelaiParDefaut() = 0;
    virtual TDateTime GetHeureExpiration() const = 0;
};
ACCESSEUR_EXTENSION(ControleurActiviteUtilisateur)

// There is one at the most.
class TControleurActiviteUtilisateur : public Implemente<TObjetInterfacable, IControleurActiviteUtilisateur> {
public:
    void Desactiver() override { FMinuterie.Arreter(); }
    void Activer() override;
    void SetDelai(Integer ADelai) override;
    bool EstActif() const override { return FMinuterie.EstActive(); }
    Integer GetDelai() const override { return FDelai; }
    void InitialiserDelaiParDefaut() override { FDelai = 180; }
    TDateTime GetHeureExpiration() const override { return FHeureExpiration; }

protected:
    // A delay of 0 is the default one; the one that the file holds wins.
    TControleurActiviteUtilisateur(Ref<IPersistanceParametresApplicatif> AParametres, Integer ADelai);
    void ApresConstruction() override;
    void AvantDestruction() override;

    virtual void SurInactivite() = 0;

private:
    void SurEvenement(const QEvent& AEvenement);
    void Relancer();
    void LireParametres();
    void EcrireParametres();

    const Ref<IPersistanceParametresApplicatif> FParametres;
    Integer FDelai;
    TDateTime FHeureExpiration;
    QPoint FDernierePosition;
    TMinuterie FMinuterie;
};
