/*
 * Gives the names, e-mail, classes and dates of entry and exit of students as texts. Individu
 * supplies the civility, names and address in the form that the base class works with, and the
 * labels and formats here start from it too. The other methods read a field of the student or go
 * through the relations between students and resources.
 */
#include "rules/display/RequetesVisu_Eleve.h"

#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/text/Format.h"
#include "platform/time/Dates.h"
#include "rules/display/Libelle.h"
#include "rules/display/RequetesVisu_Ressources.h"

TEXTE_TRADUISIBLE(RequetesVisu_Eleve, Et, u"et");

namespace {

constexpr Byte FormatPremierPrenom = 20;

// A date of 0 means that there is none, and gives an empty text rather than a formatted day zero.
Chaine DateCourte(TDateTime ADate) {
    return ADate == 0 ? Chaine() : FormaterDate(u"ddddd", ADate);
}

}  // namespace

Chaine TRequetesVisuEleve::NomEleve(Cardinal AEleve) const {
    return Xi<TXiEleve>().GetArticleOuVide(AEleve).Nom;
}

Chaine TRequetesVisuEleve::LibelleEleve(Cardinal AEleve, TypeParametresAffichage AParametres) const {
    TypeIndividu eleve = Individu(AEleve);
    TLibelle libelle{AParametres};
    // The label has no separator, so the civility brings its own blank. Without this test an empty
    // civility would add that blank alone, and the label would no longer count as empty.
    if (!eleve.Civilite.empty())
        libelle.Ajouter(PAI_Civilite, eleve.Civilite + u' ');
    libelle.AjouterNom(eleve.Nom);
    if (!libelle.Texte.empty())
        libelle.Texte += u' ';
    libelle.AjouterPrenom(eleve.Prenom);
    return libelle.Ou(eleve.Nom);
}

Chaine TRequetesVisuEleve::GetNomFormate(Cardinal ANumero, Byte AFormat) const {
    if (AFormat != FormatPremierPrenom)
        return TRequetesVisuIndividu::GetNomFormate(ANumero, AFormat);
    VueChaine prenoms = SansBlancs(Individu(ANumero).Prenom);
    // Without a blank, find gives npos and substr keeps the whole text. Blanks in front had to go
    // first, or the cut would fall at once and leave nothing.
    return Chaine(SansBlancs(prenoms.substr(0, prenoms.find(u' '))));
}

Chaine TRequetesVisuEleve::EmailEleve(Cardinal AEleve) const {
    return Xi<TXiEleve>().GetArticleOuVide(AEleve).Email;
}

Chaine TRequetesVisuEleve::DateEntreeTexte(Cardinal AEleve, Cardinal ARessource) const {
    return DateCourte(Xi<TXiRelationRessourceEleve>().DerniereDateEntree(AEleve, ARessource));
}

Chaine TRequetesVisuEleve::DateSortieTexte(Cardinal AEleve, Cardinal ARessource) const {
    return DateCourte(Xi<TXiRelationRessourceEleve>().DerniereDateSortie(AEleve, ARessource));
}

Chaine TRequetesVisuEleve::ListeClassesTexte(Cardinal AEleve, bool AAvecEt) const {
    TypeEnsembleCardinal classes = Xi<TXiRelationRessourceEleve>().ClassesDeLEleve(AEleve);
    Chaine texte;
    for (Cardinal classe : classes) {
        // The index -1 is the last class. A single class gets no joining word because the text is
        // still empty; two give "L1 et L2" with the flag and "L1, L2" without.
        if (!texte.empty())
            texte += AAvecEt && classe == classes[-1] ? u' ' + RS_Et.Texte() + u' ' : u", ";
        texte += TRequetesVisuRessources(FBase).NomRessource(classe);
    }
    return texte;
}

TypeIndividu TRequetesVisuEleve::Individu(Cardinal ANumero) const {
    const TypeEleve& eleve = Xi<TXiEleve>().GetArticleOuVide(ANumero);
    // The address is passed as a pointer into the student's article, so the result mustn't be kept
    // longer than that article.
    return {LibelleCivilite(eleve.NumeroCivilite), eleve.Nom, eleve.Prenom, &eleve.Adresse};
}
