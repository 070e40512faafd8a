/*
 * Turns the numbers of subjects, course types, families and cancellations into texts for display.
 * Each method looks up the article and reads its text; a cancellation takes a second step, from
 * its own article to the type or the reason that it names. Only the label of a subject depends on
 * display flags, and it is put together by a TLibelle.
 */
#include "rules/display/RequetesVisu_Cours.h"

#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "rules/display/Libelle.h"

Chaine TRequetesVisuMatiere::LibelleMatiere(Cardinal AMatiere, TypeParametresAffichage AParametres, TColor& ACouleur,
                                            VueChaine ASeparateur) const {
    const TypeMatiere* matiere = Xi<TXiMatiere>().GetArticle(AMatiere);
    // The colour is set in every case, so the caller needn't initialise it.
    ACouleur = matiere ? matiere->CouleurMatiere : CouleurBlanche;
    return LibelleMatiereSansCouleur(AMatiere, AParametres, ASeparateur);
}

// The fields come in a fixed order, whatever the flags: code and name with " - " between them give
// "MATH - Mathématiques". If the fields asked for are all empty, the name stands in, unless the
// flags refuse a default.
Chaine TRequetesVisuMatiere::LibelleMatiereSansCouleur(Cardinal AMatiere, TypeParametresAffichage AParametres,
                                                       VueChaine ASeparateur) const {
    const TypeMatiere& matiere = Xi<TXiMatiere>().GetArticleOuVide(AMatiere);
    TLibelle libelle{AParametres, ASeparateur};
    libelle.Ajouter(PAI_Code, matiere.CodeMatiere);
    libelle.Ajouter(PAI_Nom, matiere.Libelle);
    libelle.Ajouter(PAI_LibelleLong, matiere.NomComplet);
    return libelle.Ou(matiere.Libelle);
}

Chaine TRequetesVisuTypologieCours::LibelleTypologie(Cardinal ATypologie, bool ASansValeurParDefaut) const {
    const auto& typologies = Xi<TXiTypologieCours>();
    if (typologies.EstTypologieRenseignee(ATypologie))
        return typologies.GetArticle(ATypologie)->Nom;
    // A type that doesn't exist has an empty text even without the flag; the text for no type is
    // kept for one that exists but isn't filled in.
    return ASansValeurParDefaut || !typologies.Existe(ATypologie) ? Chaine() : typologies.LibelleTypologieAucune();
}

Chaine TRequetesVisuFamille::NomFamille(Cardinal AFamille) const {
    return Xi<TXiFamille>().GetArticleOuVide(AFamille).Nom;
}

Chaine TRequetesVisuFamille::NomSousFamille(Cardinal ASousFamille) const {
    return Xi<TXiSousFamille>().GetArticleOuVide(ASousFamille).Nom;
}

Chaine TRequetesVisuAnnulationCours::LibelleTypologieDeLAnnulation(Cardinal AAnnulation) const {
    Cardinal typologie = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation).NumeroTypologie;
    // Passing FBase on makes the type come from the same base as the cancellation.
    return TRequetesVisuTypologieCours(FBase).LibelleTypologie(typologie, true);
}

Chaine TRequetesVisuAnnulationCours::LibelleMotifAnnulation(Cardinal AAnnulation) const {
    Cardinal motif = Xi<TXiAnnulationCours>().GetArticleOuVide(AAnnulation).NumeroMotifAnnulation;
    return Xi<TXiMotifAnnulation>().GetArticleOuVide(motif).Libelle;
}
