#pragma once
// The values of one call, on either side of it, between the declared parameters and those that were described. Inputs
// travel in the order of the parameters, outputs in reverse.
#include "transport/services/ServiceDeclare.h"
#include "transport/services/parameters/InfoParametreServiceInvocable.h"

class TValeursAppel {
public:
    // Nothing else may be done with a method of which this answers false.
    static bool Conviennent(const MethodeDeclaree& AMethode, const TListeInfoParametresServiceInvocable& AInfos,
                            const IFormatter& AFormatter);

    // Every value starts empty.
    TValeursAppel(const MethodeDeclaree& AMethode, const TListeInfoParametresServiceInvocable& AInfos);

    // The calling side.
    void PrendreArguments(std::span<const void* const> AArguments);
    void EcrireEntrees(IFormatter& AFormatter) const;
    void LireSorties(IFormatter& AFormatter);
    void RendreArguments(std::span<const void* const> AArguments) const;

    // The executing side.
    void LireEntrees(IFormatter& AFormatter);
    void Appeler(void* AService);
    void EcrireSorties(IFormatter& AFormatter) const;

private:
    ValeurParametre Valeur(std::size_t ARang) const;
    EchangeParametres PreparerEcriture(IFormatter& AFormatter) const;

    const MethodeDeclaree& FMethode;
    const std::vector<TInfoParametreServiceInvocable>& FInfos;
    std::vector<RecordXi> FValeurs;
};
