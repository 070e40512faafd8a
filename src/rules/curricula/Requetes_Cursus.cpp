/*
 * Answers whether a subject or a label text occurs in curricula or modules, and finds labels and
 * the elements that they belong to. For the tests, the entries concerned are gathered first, as
 * numbers, and then held against the subject or against the labels that carry the text.
 */
#include "rules/curricula/Requetes_Cursus.h"

#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "platform/text/Texte.h"

TypeEnsembleCardinal TRequetesCursus::MatieresDeLaRessourceCursus(Cardinal ARessourceCursus) const {
    return EntreesDesCursus({Xi<TXiRessourceCursus>().GetArticleOuVide(ARessourceCursus).NumeroCursus});
}

// Only entries of nature NA_AuChoix count, and the text is compared without regard to case. The
// first match wins, and 0 means none.
Cardinal TRequetesCursus::LibelleAuChoixDeLElement(Cardinal AElement, TypeGenreApport AGenre, VueChaine ATexte) const {
    for (const auto* entree : Xi<TXiMatiereCursus>().ParGenreElementMatiere.ListeArticles(
             {.GenreApport = AGenre, .NumeroElement = AElement}, 2)) {
        const auto* libelle = Xi<TXiLibelleMatiereCursus>().GetArticle(entree->NumeroLibelle);
        if (entree->Nature == NA_AuChoix && libelle && !ComparerSansCasse(libelle->Libelle, ATexte))
            return entree->NumeroLibelle;
    }
    return 0;
}

Cardinal TRequetesCursus::ElementDuLibelle(Cardinal ALibelle) const {
    const auto& entrees = Xi<TXiMatiereCursus>();
    return entrees.GetArticleOuVide(entrees.ParLibelle.Chercher({.NumeroLibelle = ALibelle})).NumeroElement;
}

bool TRequetesCursus::MatiereDansLesCursus(Cardinal AMatiere, const TableauCardinal& ACursus) const {
    return Xi<TXiMatiereCursus>().ContientMatiere(EntreesDesCursus(ACursus), AMatiere);
}

bool TRequetesCursus::LibelleDansLesCursus(const Chaine& ATexte, const TableauCardinal& ACursus) const {
    return UneEntreeALeLibelle(EntreesDesCursus(ACursus), ATexte);
}

bool TRequetesCursus::LibelleDansLeModule(const Chaine& ATexte, Cardinal AModule) const {
    return UneEntreeALeLibelle(Xi<TXiMatiereCursus>().MatieresDeLElement(AModule, ApportModule), ATexte);
}

// A curriculum's entries include those of its modules, so callers needn't look at modules
// themselves. Its own come first, then those of each module in turn.
TableauCardinal TRequetesCursus::EntreesDesCursus(const TableauCardinal& ACursus) const {
    TableauCardinal entrees;
    for (Cardinal cursus : ACursus) {
        AjouterNumeros(entrees, Xi<TXiMatiereCursus>().MatieresDeLElement(cursus, ApportCursus));
        for (Cardinal module : Xi<TXiRelationCursusModule>().ModulesDuCursus(cursus))
            AjouterNumeros(entrees, Xi<TXiMatiereCursus>().MatieresDeLElement(module, ApportModule));
    }
    return entrees;
}

bool TRequetesCursus::UneEntreeALeLibelle(const TableauCardinal& AEntrees, const Chaine& ATexte) const {
    // The labels with this text are looked up once and then compared by number with those of the
    // entries, which saves reading a text for each entry.
    TypeEnsembleCardinal libelles = Xi<TXiLibelleMatiereCursus>().LibellesDeTexte(ATexte);
    return libelles.Intersects(Xi<TXiMatiereCursus>().Valeurs(AEntrees, &TypeMatiereCursus::NumeroLibelle));
}
