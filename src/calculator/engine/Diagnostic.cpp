/*
 * Files a refusal under each category whose symptoms include it, perhaps several or none; an empty
 * domain is dropped, so every element kept has weeks.
 */
#include "calculator/engine/Diagnostic.h"

void TDiagnosticPlace::Ajouter(const TContrainte* AContrainte, TypeDiagnostic ASymptome, TypeDomaine ADomaine) {
    if (ADomaine.EstVide())
        return;
    FElements.push_back({AContrainte, ASymptome, ADomaine});
    for (std::size_t categorie = 0; categorie < FDomaines.size(); ++categorie) {
        if (FSymptomes[categorie].Contient(ASymptome))
            FDomaines[categorie].AjouterDomaine(ADomaine);
    }
}
