// What joins resources: relations between what contains and what is contained, links between parts that may share students,
// subjects, and the users and groups who own a protected room.
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/RoutinesCours.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/SupRelationProfesseurDiplome.h"
#include "rules/students/Requetes_Eleves.h"
#include "services/resources/ImplServiceSy_Ressource.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

// The genres that may have subjects. A room, for one, is refused wherever this list is required.
constexpr TypeListeGenreRessource AvecMatieres = {Professeur, Classe, TD, Option};

// Those who may enter everywhere, or nowhere, need no protection of their own.
bool PeutPosseder(TypeGenreAutorisation AGenre) {
    return AGenre != GA_Admin && AGenre != GA_Consult;
}

// The copy leads to the original group, whose authorisation decides. Without the table of groups,
// or without the original, the group is accepted.
bool GroupePeutPosseder(const TypeCopieGroupeUtilisateur& ACopie) {
    const TXiGroupeUtilisateurs* groupes = GetXiGroupeUtilisateurs();
    const TypeGroupeUtilisateurs* groupe = groupes ? groupes->GetArticle(NumeroOriginal(ACopie)) : nullptr;
    return !groupe || PeutPosseder(groupe->Autorisations);
}

// A copy without an original is accepted. Otherwise a super user is left out first, then the kind
// of authorisation is judged for the current server profile, so the answer for one user may differ
// from one profile to another.
bool UtilisateurPeutPosseder(const TypeCopieUtilisateur& ACopie) {
    Cardinal utilisateur = NumeroOriginal(ACopie);
    return !utilisateur ||
           (!GetXiUtilisateur()->EstSuperUtilisateur(utilisateur) &&
            PeutPosseder(GetXiAffectationUtilisateur()->GenreAutorisation(utilisateur, ProfilServeurCourant())));
}

}  // namespace

// The order of the two numbers is kept in the relation: for a group of rooms the group comes first
// and the room second.
void TServiceRessource::CreerRelationRessources(Cardinal ANumero1, Cardinal ANumero2, Cardinal& ANumeroCree) {
    const TypeRessource premiere = Xi().GetArticleOuErreur(ANumero1), seconde = Xi().GetArticleOuErreur(ANumero2);
    const bool aElleMeme = ANumero1 == ANumero2;
    // A resource may have a relation with itself, and the tests on genres don't apply to it.
    if (!aElleMeme) {
        // Two parts are joined by links, not by relations: a TD with an Option is refused here. A
        // teacher with a class or a part is refused in either order, while a teacher with a room
        // passes.
        bool deuxParties = Parties.Contient(premiere.Genre) && Parties.Contient(seconde.Genre);
        bool avecProfesseur = (premiere.Genre == Professeur && ClassesEtParties.Contient(seconde.Genre)) ||
                              (seconde.Genre == Professeur && ClassesEtParties.Contient(premiere.Genre));
        if (deuxParties || avecProfesseur)
            Refuser<TResultatBaseContexteIncorrect>();
    }
    TXiRelationRessources& relations = Base().Xi<TXiRelationRessources>();
    TypeRelationRessources relation;
    // Must come before the fields are filled, since it empties the whole relation.
    relations.ViderContenu(relation);
    relation.GenreRessource1 = premiere.Genre;
    relation.NumeroRessource1 = ANumero1;
    // Codes and names are copied into the relation, so a resource that changes its own must have
    // its relations brought up to date.
    relation.CodeRessource1 = premiere.Code;
    relation.NomRessource1 = premiere.Nom;
    relation.GenreRessource2 = seconde.Genre;
    relation.NumeroRessource2 = ANumero2;
    relation.CodeRessource2 = seconde.Code;
    relation.NomRessource2 = seconde.Nom;
    // True for the relation of a class or a room with itself, false for that of a part with itself
    // and for two different resources.
    relation.EstExtrait = aElleMeme && !Parties.Contient(premiere.Genre);
    relation.EstVisualisable = true;
    ANumeroCree = relations.Creer(relation);
}

// The order of the two numbers doesn't matter, and every relation between them goes, not just the
// first one found.
void TServiceRessource::SupprimerRelationsEntreLesRessources(Cardinal ANumero1, Cardinal ANumero2) {
    Xi().VerifierExistence(ANumero1);
    Xi().VerifierExistence(ANumero2);
    TXiRelationRessources& relations = Base().Xi<TXiRelationRessources>();
    // The numbers are gathered first and deleted afterwards, so the relations aren't removed while
    // they are being read.
    TableauCardinal aSupprimer;
    for (Cardinal numero : TRequetesRessources(Base()).ListeRelationsDeLaRessource(ANumero1)) {
        const TypeRelationRessources& relation = *relations.GetArticle(numero);
        // Takes the other end of the relation. For one between 7 and 12, asking from 7 gives 12
        // and asking from 12 gives 7.
        if ((relation.NumeroRessource1 == ANumero1 ? relation.NumeroRessource2 : relation.NumeroRessource1) == ANumero2)
            aSupprimer.push_back(numero);
    }
    // Two resources without a relation are refused, so a caller must ask only for pairs that are
    // joined.
    if (aSupprimer.empty())
        Refuser<TResultatBaseArticleInexistant>();
    EnTransaction([&] { SupprimerArticles<TXiRelationRessources>(aSupprimer); });
}

void TServiceRessource::AjouterLien(Cardinal ANumero1, Cardinal ANumero2, Cardinal& ANumeroCree) {
    // Stays 0 when the link exists already, which is how the caller tells a new link from an old
    // one.
    ANumeroCree = 0;
    // Both genres go into one set, so the order of the numbers has no effect on the rights. A
    // class with a TD needs the right on diplomas and one of the two rights on TDs.
    TypeListeGenreRessource genres = {GenreDe(ANumero1), GenreDe(ANumero2)};
    ExigerDroit(!genres.Contient(Classe) || DroitModifierDiplome());
    ExigerDroit((genres * Parties).EstVide() || DroitModifierTD() || DroitCreerTD());
    if (ANumero1 == ANumero2)
        Refuser<TResultatBaseCreationImpossible>();
    // Asked before the finer test below, so this refusal wins when both would apply.
    if (!TRequetesLiensPartie(Base()).PeuventEtreLiees(ANumero1, ANumero2))
        Refuser<TResultatBaseLiensPartieEntreClasseEtTDOption>();
    // Each incompatibility has its own result for the user. Only clPossible goes on to the
    // creation.
    switch (TesterCompatibiliteLienPartie(ANumero1, ANumero2)) {
        case clPossible:
            break;
        case clGenresIncorrects:
            Refuser<TResultatBaseContexteIncorrect>();
        case clDejaAffiliees:
            Refuser<TResultatBaseIncompatibiliteAffiliationLiensPartie>();
        case clEmploisDuTemps:
            Refuser<TResultatBaseIncompatibiliteZodLiensPartie>();
        case clInexistante:
            Refuser<TResultatBaseCreationImpossible>();
    }
    TXiLiensPartie& liens = Base().Xi<TXiLiensPartie>();
    // An existing link is no error: nothing is created and the number stays 0.
    if (liens.LienEntreParties(ANumero1, ANumero2))
        return;
    TypeLiensPartie lien{.NumeroRessource1 = ANumero1, .NumeroRessource2 = ANumero2};
    ANumeroCree = liens.Creer(lien);
}

Ref<IResultat> TServiceRessource::AjouterLiensAvecTableau(std::span<const Cardinal> ARessources, Cardinal ANumero,
                                                          Integer& ANbLiensCrees, TypeOptionOperationTableau AOption) {
    ANbLiensCrees = 0;
    // The common end is checked once, before the table, so an unknown number refuses the whole
    // operation rather than each resource in turn.
    Xi().VerifierExistence(ANumero);
    return SurTableau(Creation, ARessources, AOption, [&](Cardinal AAutre) {
        Cardinal lien = 0;
        AjouterLien(ANumero, AAutre, lien);
        // Counts the links really created: of three resources, one of them linked already, the
        // count is 2.
        ANbLiensCrees += lien != 0;
    });
}

// One that follows from students goes only when that is asked for.
void TServiceRessource::SupprimerLien(Cardinal ANumero1, Cardinal ANumero2, Boolean AMemeObligatoire) {
    TypeListeGenreRessource genres = {GenreDe(ANumero1), GenreDe(ANumero2)};
    ExigerDroit(!genres.Contient(Classe) || DroitModifierDiplome());
    // The right to create TDs, which is enough to add a link, isn't enough to remove one.
    ExigerDroit((genres * Parties).EstVide() || DroitModifierTD());
    Cardinal lien = Base().Xi<TXiLiensPartie>().LienEntreParties(ANumero1, ANumero2);
    // A link that doesn't exist, or that is held by students, is passed over without a refusal, so
    // the caller isn't told that it stayed.
    if (lien && (AMemeObligatoire || !TRequetesLiensPartie(Base()).SontLiesSelonEleves(ANumero1, ANumero2)))
        Base().Xi<TXiLiensPartie>().Supprimer(lien);
}

Ref<IResultat> TServiceRessource::SupprimerLiensAvecTableau(std::span<const Cardinal> ARessources, Cardinal ANumero,
                                                            Boolean AMemeObligatoire,
                                                            TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ARessources, AOption,
                      [&](Cardinal AAutre) { SupprimerLien(ANumero, AAutre, AMemeObligatoire); });
}

Ref<IResultat> TServiceRessource::SupprimerTousLesLiens(Cardinal ANumero, Boolean AMemeObligatoire,
                                                        TypeOptionOperationTableau AOption) {
    // The linked parts become the table and ANumero the common end. Rights are therefore checked
    // for each link, in SupprimerLien.
    return SupprimerLiensAvecTableau(Base().Xi<TXiLiensPartie>().PartiesLiees(ANumero), ANumero, AMemeObligatoire,
                                     AOption);
}

Ref<IResultat> TServiceRessource::AjouterPartitionsAuTableau(std::span<const Cardinal> ARessources,
                                                             std::span<const Cardinal> APartitions,
                                                             TypeOptionOperationTableau AOption) {
    // The two lists go in pairs by rank, so they must have the same length.
    if (ARessources.size() != APartitions.size())
        Refuser<TResultatBaseContexteIncorrect>();
    std::size_t rang = 0;
    return SurTableauEnTransaction(Creation, ARessources, AOption, [&](Cardinal ANumero) {
        // The rank moves on before any test, so a refused resource still uses up its partition.
        // With resources 10, 11, 12 and partitions 4, 5, 6, a refusal of 11 leaves 12 with 6. This
        // relies on one call for each resource, in the order of the list.
        Cardinal partition = APartitions[rang++];
        if (!Xi().Existe(ANumero) || !Base().Xi<TXiPartition>().Existe(partition))
            Refuser<TResultatBaseArticleInexistant>();
        ExigerGenre(ANumero, Parties);
        TypeRelationRessourcePartition relation{.NumeroRessource = ANumero, .NumeroPartition = partition};
        Base().Xi<TXiRelationRessourcePartition>().Creer(relation);
    });
}

void TServiceRessource::AjouterMatiere(Cardinal ANumero, Cardinal ANumeroMatiere, TypeGenreRessource AGenre,
                                       Cardinal& ANumeroCree, Cardinal ANumeroMatierePerso) {
    ANumeroCree = 0;
    // The genre given must be the one that the resource really has, as it is part of the key of
    // the relation.
    if (ExigerGenre(ANumero, AvecMatieres) != AGenre)
        Refuser<TResultatBaseContexteIncorrect>();
    TXiRelationRessourceMatiere& relations = Base().Xi<TXiRelationRessourceMatiere>();
    TypeRelationRessourceMatiere relation{.GenreRessource = AGenre,
                                          .NumeroRessource = ANumero,
                                          .NumeroMatiere = ANumeroMatiere,
                                          .NumeroMatierePerso = ANumeroMatierePerso};
    // The key is genre, resource and subject. A second relation for the same subject is refused
    // even if it brings another replacement subject; ModifierMatierePerso is the way to change
    // that one.
    if (relations.ParGenreRessourceMatiere.Chercher(relation))
        Refuser<TResultatBaseCreationImpossible>();
    ANumeroCree = relations.Creer(relation);
}

Ref<IResultat> TServiceRessource::AjouterMatiereAuTableau(std::span<const Cardinal> ARessources,
                                                          Cardinal ANumeroMatiere, TypeGenreRessource AGenre,
                                                          Cardinal ANumeroMatierePerso,
                                                          TypeOptionOperationTableau AOption) {
    return SurTableau(Creation, ARessources, AOption, [&](Cardinal ANumero) {
        Cardinal relation = 0;
        AjouterMatiere(ANumero, ANumeroMatiere, AGenre, relation, ANumeroMatierePerso);
    });
}

void TServiceRessource::EnleverMatiere(Cardinal ANumero, TypeGenreRessource AGenre, Cardinal ANumeroMatiere) {
    if (ExigerGenre(ANumero, AvecMatieres) != AGenre)
        Refuser<TResultatBaseContexteIncorrect>();
    // Tells a subject that doesn't exist from one that the resource merely doesn't have, which is
    // refused further down.
    Base().Xi<TXiMatiere>().VerifierExistence(ANumeroMatiere);
    TXiRelationRessourceMatiere& relations = Base().Xi<TXiRelationRessourceMatiere>();
    Cardinal relation = relations.ParGenreRessourceMatiere.Chercher(
        {.GenreRessource = AGenre, .NumeroRessource = ANumero, .NumeroMatiere = ANumeroMatiere});
    if (!relation)
        Refuser<TResultatBaseArticleInexistant>();
    relations.Supprimer(relation);
}

Ref<IResultat> TServiceRessource::EnleverToutesLesMatieres(Cardinal ANumero, TypeOptionOperationTableau AOption) {
    // The numbers gone through are those of relations, not of resources, hence the table passed
    // first.
    TXiRelationRessourceMatiere& relations = Base().Xi<TXiRelationRessourceMatiere>();
    return SurTableau(relations, Modification, relations.RelationsDeLaRessource(ANumero), AOption,
                      [&](Cardinal ARelation) { relations.Supprimer(ARelation); });
}

Ref<IResultat> TServiceRessource::EnleverMatieresAuTableau(std::span<const Cardinal> ARessources,
                                                           std::span<const Cardinal> AMatieres,
                                                           TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ARessources, AOption, [&](Cardinal ANumero) {
        // Each resource goes through the whole list of subjects, and the inner result is returned
        // to the outer table. The genre comes from the resource itself, so what EnleverMatiere can
        // still refuse is a genre without subjects or a subject that isn't there.
        return SurTableau(Base().Xi<TXiMatiere>(), Modification, AMatieres, AOption,
                          [&](Cardinal AMatiere) { EnleverMatiere(ANumero, GenreDe(ANumero), AMatiere); });
    });
}

// What a class or a part shows in place of the subject of its courses. A subject that is shown has none in its place.
void TServiceRessource::ModifierMatierePerso(Cardinal ANumero, Cardinal ANumeroMatiere, Cardinal ANumeroMatierePerso,
                                             Boolean AUniquement) {
    // Narrower than for the subjects themselves: a teacher may have subjects but is refused here.
    TypeGenreRessource genre = ExigerGenre(ANumero, ClassesEtParties);
    // With AUniquement, a resource without courses in the subject is left as it is, without a
    // refusal.
    if (AUniquement && !NombreCoursDeMatiereEtRessource(ANumeroMatiere, ANumero))
        return;
    TXiRelationRessourceMatiere& relations = Base().Xi<TXiRelationRessourceMatiere>();
    auto relationDe = [&](Cardinal AMatiere) {
        return relations.ParGenreRessourceMatiere.Chercher(
            {.GenreRessource = genre, .NumeroRessource = ANumero, .NumeroMatiere = AMatiere});
    };
    Cardinal numero = relationDe(ANumeroMatiere);
    // No replacement, or the subject in place of itself, means going back to the plain subject.
    // The whole relation is then removed, not just its replacement.
    if (!ANumeroMatierePerso || ANumeroMatierePerso == ANumeroMatiere) {
        if (numero)
            EnleverMatiere(ANumero, genre, ANumeroMatiere);
        return;
    }
    // Replacements don't chain. If 3 is shown as 5, asking for 8 in place of 5 stops because 5 is
    // shown, and asking for 3 in place of 2 stops because 3 has its own replacement. Asking for 5
    // in place of 2 passes. Both stops are silent.
    bool estMontree = relations.ParMatierePersoGenreRessource.Chercher(
        {.GenreRessource = genre, .NumeroRessource = ANumero, .NumeroMatierePerso = ANumeroMatiere});
    if (estMontree || relations.GetArticleOuVide(relationDe(ANumeroMatierePerso)).NumeroMatierePerso)
        return;
    // The variable receives the number of the new relation, which isn't used afterwards.
    if (!numero)
        return AjouterMatiere(ANumero, ANumeroMatiere, genre, numero, ANumeroMatierePerso);
    TypeRelationRessourceMatiere relation = *relations.GetArticle(numero);
    relation.NumeroMatierePerso = ANumeroMatierePerso;
    relations.Modifier(numero, relation);
}

Ref<IResultat> TServiceRessource::ModifierMatierePersoDuTableau(std::span<const Cardinal> ARessources,
                                                                Cardinal ANumeroMatiere, Cardinal ANumeroMatierePerso,
                                                                Boolean AUniquement,
                                                                TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ARessources, AOption, [&](Cardinal ANumero) {
        ModifierMatierePerso(ANumero, ANumeroMatiere, ANumeroMatierePerso, AUniquement);
    });
}

// Who owns the resource already, or can't, is left out.
Ref<IResultat> TServiceRessource::AjouterProtectionsAuTableau(std::span<const Cardinal> ARessources,
                                                              std::span<const Cardinal> AGroupes,
                                                              std::span<const Cardinal> AUtilisateurs,
                                                              TypeOptionOperationTableau AOption) {
    // The owners are worked out once for all the resources. An unknown group or user raises here,
    // before any resource has been treated.
    TypeTableauAdministre administres;
    for (Cardinal groupe : AGroupes) {
        if (GroupePeutPosseder(Base().Xi<TXiCopieGroupeUtilisateur>().GetArticleOuErreur(groupe)))
            administres.push_back({Grp, groupe});
    }
    for (Cardinal utilisateur : AUtilisateurs) {
        if (UtilisateurPeutPosseder(Base().Xi<TXiCopieUtilisateur>().GetArticleOuErreur(utilisateur)))
            administres.push_back({User, utilisateur});
    }
    TXiProtectionRessource& protections = Base().Xi<TXiProtectionRessource>();
    return SurTableau(Creation, ARessources, AOption, [&](Cardinal ANumero) {
        // One transaction for each resource, so its new owners are added together.
        EnTransaction([&] {
            for (TypeAdministre administre : administres) {
                TypeProtectionRessource protection{
                    .GenreRessource = GenreDe(ANumero), .NumeroRessource = ANumero, .Administre = administre};
                // The search is by genre, resource and owner, so running the operation again adds
                // no second protection.
                if (!protections.ParGenreRessourceAdministre.Chercher(protection))
                    protections.Creer(protection);
            }
        });
    });
}

Ref<IResultat> TServiceRessource::EnleverProtections(Cardinal ANumero, std::span<const Cardinal> AGroupes,
                                                     std::span<const Cardinal> AUtilisateurs,
                                                     TypeOptionOperationTableau AOption) {
    TXiProtectionRessource& protections = Base().Xi<TXiProtectionRessource>();
    TableauCardinal aSupprimer;
    for (Cardinal numero : protections.ParRessource.ListeNumeros({.NumeroRessource = ANumero})) {
        TypeAdministre administre = protections.GetArticle(numero)->Administre;
        // Groups and users are numbered separately: group 4 and user 4 are different owners, so
        // the kind decides which list is searched. Owners in the lists that have no protection on
        // the resource are ignored.
        if (std::ranges::count(administre.Genre == Grp ? AGroupes : AUtilisateurs, administre.NumeroAdministre))
            aSupprimer.push_back(numero);
    }
    // The return type is written out so that the result of the table comes back through the
    // transaction.
    return EnTransaction([&]() -> Ref<IResultat> {
        return SurTableau(protections, Suppression, aSupprimer, AOption,
                          [&](Cardinal AProtection) { protections.Supprimer(AProtection); });
    });
}

Ref<IResultat> TServiceRessource::EnleverProtectionsAuTableau(std::span<const Cardinal> ARessources,
                                                              std::span<const Cardinal> AGroupes,
                                                              std::span<const Cardinal> AUtilisateurs,
                                                              TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ARessources, AOption,
                      [&](Cardinal ANumero) { return EnleverProtections(ANumero, AGroupes, AUtilisateurs, AOption); });
}

Ref<IResultat> TServiceRessource::EnleverToutesLesProtections(Cardinal ANumero, TypeOptionOperationTableau AOption) {
    auto administres = [&](TypeGenreAdministre AGenre) {
        TypeEnsembleCardinal numeros = ListeAdministresRessource(ANumero, AGenre);
        // A span needs numbers that follow each other in memory, so the set is copied to an array.
        // The two temporary arrays last until the call below returns.
        return TableauCardinal(numeros.begin(), numeros.end());
    };
    return EnleverProtections(ANumero, administres(Grp), administres(User), AOption);
}

// Takes the number of the protection itself, not that of the resource or of its owner, and refuses
// one that doesn't exist.
void TServiceRessource::SupprimerProtection(Cardinal ANumeroProtection) {
    Base().Xi<TXiProtectionRessource>().VerifierExistence(ANumeroProtection);
    Base().Xi<TXiProtectionRessource>().Supprimer(ANumeroProtection);
}
