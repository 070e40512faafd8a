#pragma once
// Asks the calculator about courses of the small planning of the rules.
#include "calculator/engine/Evaluation.h"
#include "platform/text/Texte.h"
#include "rules/Faculte.h"

struct Calcul : Faculte {
    // Not placed yet.
    Cardinal APlacer(TypeDomaine ASemaines, const Numeros& ARessources, Integer ADuree = 4) {
        Cardinal cours = AjouterCours([&](TypeCours& ACours) {
            ACours.ParenteCours = CoursSimple;
            ACours.Etat = APoser;
            ACours.Duree = ADuree;
            ACours.NombreSemaines = ASemaines.NombreSemaines();
            ACours.NumeroMatiere = 1;
            ACours.DomaineCours = ACours.DomainePotentiel = ASemaines;
        });
        for (Cardinal ressource : ARessources)
            AjouterAuCours(cours, ressource, ASemaines);
        return cours;
    }

    // Why and when a rule refuses the start places of a day, the courses in the way being known but not told:
    // "1..7 DEspacementCours [2..3]".
    std::string Refus(Cardinal ACours, TypeContrainte AContrainte, Integer AJour,
                      const TypeOptionsContexte& AOptions = {}) {
        TEvaluationCours evaluation(LireCoursEvalue(ACours),
                                    {.Contexte = AOptions, .Contraintes = {cSuperposition, AContrainte}});
        TDiagnosticPlace diagnostic = evaluation.CreerDiagnosticPlace();
        std::string resultat, precedent;
        for (Integer horaire = 0, debut = 0; horaire <= 20; ++horaire) {
            std::map<TypeDiagnostic, TypeDomaine> raisons;
            if (evaluation.GetDiagnosticPlace({AJour, horaire}, diagnostic)) {
                for (const TypeElementDiagnostic& element : diagnostic.TousElements()) {
                    if (AContrainte == cSuperposition || element.Symptome > DOccupeProtege)
                        raisons[element.Symptome].AjouterDomaine(element.Domaine);
                }
            }
            std::string texte;
            for (const auto& [raison, semaines] : raisons)
                texte += " " + std::string(NomValeur(Decrit<TypeDiagnostic>::Type, raison)) + " " +
                         EnUtf8(semaines.ToString());
            if (texte == precedent)
                continue;
            if (!precedent.empty())
                resultat += (resultat.empty() ? "" : "; ") + std::to_string(debut) + ".." +
                            std::to_string(horaire - 1) + precedent;
            precedent = texte;
            debut = horaire;
        }
        return resultat;
    }
};
