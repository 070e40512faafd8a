#pragma once
// The hours of each element by subject family and heading, over the weeks and the months of the year. They are worked out
// for the program's planning, and start anew with each one.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/lifecycle/I_DiagnosticsPlanning.h"
#include "objects/engine/TableXi.h"
#include "serialisation/values/Domaine.h"

// A number for each month of the planning year, from 1 to 13. The operations take the months of the domain alone.
struct TypeValeursMensuelles {
    std::array<Integer, TypeDomaineMensuel::DernierMois> Valeurs = {};

    Integer& operator[](Cardinal AMois) { return Valeurs[AMois - 1]; }
    Integer operator[](Cardinal AMois) const { return Valeurs[AMois - 1]; }
    void Ajouter(const TypeValeursMensuelles& AAutres, TypeDomaineMensuel AMois);
    void Soustraire(const TypeValeursMensuelles& AAutres, TypeDomaineMensuel AMois);
    Integer Cumuler(TypeDomaineMensuel AMois) const;
    TypeDomaineMensuel DomaineValeursPositives(TypeDomaineMensuel AMois) const;
    bool operator==(const TypeValeursMensuelles&) const = default;
};
DECRIRE(TypeValeursMensuelles, Valeurs)

using TypeValeursHebdomadaires = std::array<Integer, TypeDomaine::DerniereSemaineAnnee>;

struct TypeCumulFamille {
    Boolean SurRessource = false;
    Cardinal NumeroElement = 0;
    Cardinal NumeroFamilleMatiere = 0;
    Cardinal NumeroRubrique = 0;
    Cardinal CumulPeriode = 0;
    Cardinal CumulPeriodePondere = 0;
    Cardinal CumulAnnuel = 0;
    Cardinal CumulAnnuelPondere = 0;
    TypeValeursHebdomadaires CumulHebdomadaire = {};
    TypeValeursHebdomadaires CumulHebdomadairePondere = {};
    TypeValeursMensuelles CumulMensuel;
    TypeValeursMensuelles CumulMensuelPondere;
};
DECRIRE(TypeCumulFamille, SurRessource, NumeroElement, NumeroFamilleMatiere, NumeroRubrique, CumulPeriode,
        CumulPeriodePondere, CumulAnnuel, CumulAnnuelPondere, CumulHebdomadaire, CumulHebdomadairePondere, CumulMensuel,
        CumulMensuelPondere)

struct TXiCumulFamille : TXiC<TypeCumulFamille> {
    Index ParElement{*this, {"SurRessource", "NumeroElement", "NumeroFamilleMatiere", "NumeroRubrique"}, Unique};
    Index ParFamille{*this, {"NumeroFamilleMatiere", "NumeroRubrique"}};
};

class TCumulsFamilles : public Implemente<TObjetInterfacable, IDiagnosticsPlanning> {
public:
    // Null while there is no planning.
    TXiCumulFamille* Table() const { return FTable.get(); }
    // The subject family of the apprenticeship mode, while that mode is on.
    const TypeEnsembleCardinal& FamillesCFA() const { return FFamillesCFA; }

    void ReconstruireDiagnosticsPlaces() override;
    void ActualiserFamillesCumul() override;
    void ArreterDiagnosticsCours() override;

private:
    std::unique_ptr<TXiCumulFamille> FTable;
    TypeEnsembleCardinal FFamillesCFA;
};
