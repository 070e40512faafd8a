#include "services/courses/CumulsFamilles.h"

#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "rules/RequetesXi.h"

void TypeValeursMensuelles::Ajouter(const TypeValeursMensuelles& AAutres, TypeDomaineMensuel AMois) {
    for (Cardinal mois : AMois)
        (*this)[mois] += AAutres[mois];
}

void TypeValeursMensuelles::Soustraire(const TypeValeursMensuelles& AAutres, TypeDomaineMensuel AMois) {
    for (Cardinal mois : AMois)
        (*this)[mois] -= AAutres[mois];
}

Integer TypeValeursMensuelles::Cumuler(TypeDomaineMensuel AMois) const {
    Integer somme = 0;
    for (Cardinal mois : AMois)
        somme += (*this)[mois];
    return somme;
}

TypeDomaineMensuel TypeValeursMensuelles::DomaineValeursPositives(TypeDomaineMensuel AMois) const {
    TypeDomaineMensuel positives;
    for (Cardinal mois : AMois) {
        if ((*this)[mois] > 0)
            positives.AjouterMois(mois);
    }
    return positives;
}

void TCumulsFamilles::ReconstruireDiagnosticsPlaces() {
    if (NumeroBaseCourante != 0)
        return;
    ArreterDiagnosticsCours();
    FTable = std::make_unique<TXiCumulFamille>();
}

void TCumulsFamilles::ActualiserFamillesCumul() {
    FFamillesCFA.Clear();
    const TBaseXiSy* base = GetBaseXiSy();
    if (!base || !base->Parametres<TParametresConfiguration>().ActivationCFA)
        return;
    const auto& familles = base->Xi<TXiFamille>();
    Cardinal cfa = familles.ParNom.Chercher({.Nom = u"CFA"});
    // The index takes letters of either case for the same.
    if (familles.GetArticleOuVide(cfa).Nom == u"CFA" && familles.FamilleConcerneGenre(cfa, GF_Matieres))
        FFamillesCFA.Add(cfa);
}

void TCumulsFamilles::ArreterDiagnosticsCours() {
    if (NumeroBaseCourante != 0)
        return;
    FTable.reset();
    FFamillesCFA.Clear();
}
