#include "rules/students/Requetes_RessourcesEleves.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/students/Requetes_Eleves.h"

TColor TRequetesRessourcesEleves::CouleurRessources(TypeEnsembleCardinal ARessources,
                                                    TypeRessourceEx ASpectateur) const {
    if ((ASpectateur.Genre == ClasseEx || ASpectateur.Genre == PartieEx) && ARessources.Contains(ASpectateur.Numero))
        ARessources = {ASpectateur.Numero};
    else if (ASpectateur.Genre == EleveEx)
        ARessources.Intersect(
            TRequetesEleves(FBase).ListeRessourcesDeLEleve(ASpectateur.Numero, GenresClassesEtParties));

    const auto& ressources = Xi<TXiRessource>();
    const TypeRessource* premiere = ARessources.Count() ? ressources.GetArticle(ARessources[0]) : nullptr;
    if (!premiere)
        return clGray;
    for (Cardinal numero : ARessources) {
        const TypeRessource* autre = ressources.GetArticle(numero);
        if (autre && autre->Couleur != premiere->Couleur)
            return clGray;
    }
    return premiere->Couleur;
}
