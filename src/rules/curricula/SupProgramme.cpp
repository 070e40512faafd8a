/*
 * Finds programmes by the service they serve, lists their groups and resources, and reads their
 * contents in order. The relation table ties it together: each relation joins a programme, a
 * subject, a group and one resource, and teachers are told from the public only by the genre of
 * that resource. Both searches by service go through SertLeService, which rebuilds the two sets of
 * each group with RessourcesDeProgramme. The readers of contents go through Contenu, which picks
 * either the numbered article or the table's current one.
 */
#include "rules/curricula/SupProgramme.h"

#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"
#include "objects/tables/resources/TableSy_Ressource.h"

namespace {

// Both sets must be equal within one and the same group. If group 5 has class 10 with teacher 20,
// and group 6 has class 11 with teacher 21, then class 10 with teacher 21 matches neither, and
// classes 10 and 11 together don't either.
bool SertLeService(Cardinal AProgramme, Cardinal AMatiere, const TypeEnsembleCardinal& APublic,
                   const TypeEnsembleCardinal& AProfesseurs) {
    const auto& relations = XiSy<TXiRelationProgrammeRessource>();
    // The 2 limits the search to the first two fields of the key, so the relations of all groups
    // and resources come back.
    TableauCardinal pourLaMatiere = relations.ParProgrammeMatiereAssociationRessource.ListeNumeros(
        {.NumeroProgramme = AProgramme, .NumeroMatiere = AMatiere}, 2);
    TypeEnsembleCardinal groupes = relations.Valeurs(pourLaMatiere, &TypeRelationProgrammeRessource::IdentRPR);
    return std::ranges::any_of(groupes, [&](Cardinal AGroupe) {
        return RessourcesDeProgramme(AProgramme, AGroupe, AMatiere, false) == APublic &&
               RessourcesDeProgramme(AProgramme, AGroupe, AMatiere, true) == AProfesseurs;
    });
}

bool EstProfesseur(Cardinal ARessource) {
    return XiSy<TXiRessource>().GenreRessource(ARessource) == Professeur;
}

// A number of 0 still counts as given: it is looked up in the table and doesn't mean the current
// content.
const TypeProgrammeContenu& Contenu(std::optional<Cardinal> ANumero) {
    const auto& contenus = XiSy<TXiProgrammeContenu>();
    return ANumero ? contenus.GetArticleOuVide(*ANumero) : contenus.Courant.Contenu;
}

}  // namespace

TypeEnsembleCardinal ProgrammesDeMatierePublicEtProfesseurs(Cardinal AMatiere, const TypeEnsembleCardinal& APublic,
                                                            const TypeEnsembleCardinal& AProfesseurs) {
    const auto& relations = XiSy<TXiRelationProgrammeRessource>();
    TypeEnsembleCardinal programmes =
        relations.Valeurs(relations.RelationsDeLaMatiere(AMatiere), &TypeRelationProgrammeRessource::NumeroProgramme);
    return programmes.Extract([&](Cardinal AProgramme) {
        // A relation may name a programme that the table doesn't have, so existence is tested
        // before the costlier comparison of sets.
        return XiSy<TXiProgramme>().Existe(AProgramme) && SertLeService(AProgramme, AMatiere, APublic, AProfesseurs);
    });
}

// Starts from the owner's programmes rather than from the relations of the subject, and stops at
// the first match; 0 when none serves the service.
Cardinal ProgrammeDeService(Cardinal AProprietaire, const TypeEnsembleCardinal& AProfesseurs, Cardinal AMatiere,
                            const TypeEnsembleCardinal& APublic) {
    for (Cardinal programme : TypeEnsembleCardinal(XiSy<TXiProgramme>().ProgrammesDeLaRessource(AProprietaire))) {
        if (SertLeService(programme, AMatiere, APublic, AProfesseurs))
            return programme;
    }
    return 0;
}

TypeEnsembleCardinal ProgrammesDeRessource(Cardinal ARessource, bool AEstProfesseur) {
    if (EstProfesseur(ARessource) != AEstProfesseur)
        return {};
    const auto& relations = XiSy<TXiRelationProgrammeRessource>();
    return relations.Valeurs(relations.ParRessourceProgramme.ListeNumeros({.NumeroRessource = ARessource}, 1),
                             &TypeRelationProgrammeRessource::NumeroProgramme);
}

Chaine NomProgramme(Cardinal AProgramme) {
    return XiSy<TXiProgramme>().GetArticleOuVide(AProgramme).Nom;
}

Chaine NomProgramme() {
    return XiSy<TXiProgramme>().Courant.Contenu.Nom;
}

std::vector<TypeGroupeDeProgramme> GroupesDeProgramme(Cardinal AProgramme) {
    std::vector<TypeGroupeDeProgramme> groupes;
    for (const auto* relation : XiSy<TXiRelationProgrammeRessource>().ParProgrammeAssociation.ListeArticles(
             {.NumeroProgramme = AProgramme}, 1)) {
        // Comparing with the last group alone is enough because the index is by programme and
        // group, which keeps the relations of a group together: 4, 4, 7 gives two groups, whereas
        // 4, 7, 4 would give three. The subject is taken from the first relation of the group.
        if (groupes.empty() || groupes.back().IdentRPR != relation->IdentRPR)
            groupes.push_back({relation->NumeroMatiere, relation->IdentRPR});
    }
    return groupes;
}

TypeEnsembleCardinal RessourcesDeProgramme(Cardinal AProgramme, Cardinal AGroupe, Cardinal AMatiere,
                                           bool AProfesseurs) {
    TypeRelationProgrammeRessource cle{.NumeroProgramme = AProgramme, .NumeroMatiere = AMatiere, .IdentRPR = AGroupe};
    TypeEnsembleCardinal ressources;
    for (const auto* relation :
         XiSy<TXiRelationProgrammeRessource>().ParProgrammeMatiereAssociationRessource.ListeArticles(cle, 3)) {
        if (EstProfesseur(relation->NumeroRessource) == AProfesseurs)
            ressources.Add(relation->NumeroRessource);
    }
    return ressources;
}

bool ParcourirContenusDeProgramme(Cardinal AProgramme, Integer ALimite, const TypeRappel& ARappel) {
    auto& contenus = XiSy<TXiProgrammeContenu>();
    // A limit of 0 means no limit; a limit of 3 keeps orders 1 and 2. The numbers are chosen
    // before the walk starts.
    TypeEnsembleCardinal retenus =
        contenus.Selectionner(contenus.ContenusDuProgramme(AProgramme),
                              [&](const auto& AContenu) { return !ALimite || AContenu.NoOrdre < ALimite; });
    return ParcourirNumeros(
        contenus, retenus, [&](const auto& AContenu) { return AContenu.NoProgramme == AProgramme; }, ARappel);
}

Cardinal ContenuDeProgrammeEtOrdre(Cardinal AProgramme, Integer AOrdre) {
    return XiSy<TXiProgrammeContenu>().ParProgrammeOrdre.Chercher({.NoProgramme = AProgramme, .NoOrdre = AOrdre});
}

// Adds up the sessions of the contents until the range holding the session is found. With contents
// of 2 and 3 sessions, sessions 1 and 2 give the first, 3 to 5 the second, and 6 gives 0. A
// content without sessions has an empty range and is never chosen. The contents must come in their
// teaching order for this to hold.
Cardinal ContenuDeSeance(Integer ASeance, Cardinal AProgramme) {
    Int64 passees = 0;
    for (Cardinal contenu : XiSy<TXiProgrammeContenu>().ContenusDuProgramme(AProgramme)) {
        Int64 derniere = passees + Contenu(contenu).NbSeance;
        if (passees < ASeance && ASeance <= derniere)
            return contenu;
        passees = derniere;
    }
    return 0;
}

Integer ProchainNoOrdre(Cardinal AProgramme) {
    TableauCardinal contenus = XiSy<TXiProgrammeContenu>().ContenusDuProgramme(AProgramme);
    // Relies on the last content having the highest order. Gaps aren't filled: after 1, 2 and 4
    // comes 5.
    return contenus.empty() ? 1 : NoOrdreContenu(contenus.back()) + 1;
}

Chaine NomContenu(std::optional<Cardinal> AContenu) {
    return Contenu(AContenu).Nom;
}

Chaine DescriptionContenu(std::optional<Cardinal> AContenu) {
    return Contenu(AContenu).Description;
}

Cardinal NoProgrammeContenu(std::optional<Cardinal> AContenu) {
    return Contenu(AContenu).NoProgramme;
}

Integer NoOrdreContenu(std::optional<Cardinal> AContenu) {
    return Contenu(AContenu).NoOrdre;
}

TypeEnsembleCardinal DocumentsJointsDeContenu(Cardinal AContenu) {
    const auto& relations = XiSy<TXiRelationDocumentJoint>();
    return relations.Valeurs(relations.ParContenu.ListeNumeros({.NumeroProgrammeContenu = AContenu}),
                             &TypeRelationDocumentJoint::NumeroDocumentJoint);
}
