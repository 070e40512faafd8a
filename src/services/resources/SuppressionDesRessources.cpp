// A resource goes with all that belongs to it. Courses, requests for rooms and cancellations that name it keep it.
#include "interfaces/curricula/ServiceSy_Programme.h"
#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/staff/ServiceSy_Personnel.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/staff/TableSy_RelationCoutProfesseur.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/documents/Messages.h"
#include "services/documents/ServiceAvecFichier.h"
#include "services/resources/FamillesDesElements.h"
#include "services/resources/ImplServiceSy_Ressource.h"

void TServiceRessource::Supprimer(Cardinal ANumero) {
    if (!Xi().Existe(ANumero))
        return;
    VerifierArticleSupprimable(Xi(), ANumero);
    TypeGenreRessource genre = GenreDe(ANumero);
    ExigerDroit(DroitSupprimer(genre));
    if (!Base().Xi<TXiRelationCours>().ToutesRelationsDeLaRessource(ANumero).empty() ||
        !Base().Xi<TXiRelationDemandeReservationSalleInitiale>().DemandesInitialesDeLaSalle(ANumero).empty())
        Refuser<TResultatBaseSuppressionImpossible>();

    // Files don't come back when a transaction is cancelled, so they go last.
    TXiDocumentJoint& documents = Base().Xi<TXiDocumentJoint>();
    TableauCardinal numerosDocuments = documents.DocumentsDeLaRessource(ANumero);
    TableauCardinal fichiers = documents.Valeurs(numerosDocuments, &TypeDocumentJoint::NumeroFichierExterne);
    EnTransaction([&] {
        Cardinal classe = TRequetesRessources(Base()).RessourceMere(ANumero);
        try {
            SupprimerCascade(ANumero, genre);
            for (Cardinal document : numerosDocuments)
                SupprimerArticles<TXiRelationDocumentJoint>(
                    Base().Xi<TXiRelationDocumentJoint>().ParDocumentContenu.ListeNumeros(
                        {.NumeroDocumentJoint = document}, 1));
            SupprimerArticles<TXiDocumentJoint>(numerosDocuments);
            Xi().Supprimer(ANumero);
            if (!fichiers.empty())
                SupprimerFichiersExternes(Proxies(), Base(), fichiers);
        } catch (EResultat& refus) {
            refus.AjouterResultatParent(::Creer<TResultatBaseSuppressionImpossible>());
            throw;
        }
        if (Parties.Contient(genre))
            RecolorerPartitionsDeClasse(classe);
    });
}

Ref<IResultat> TServiceRessource::SupprimerTableau(std::span<const Cardinal> ARessources,
                                                   TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ARessources, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
}

// A service is asked only for what it has to do.
void TServiceRessource::SupprimerCascade(Cardinal ANumero, TypeGenreRessource AGenre) {
    const bool estClasseOuPartie = ClassesEtParties.Contient(AGenre);
    const Cardinal seule[] = {ANumero};

    if (AGenre == Salle && TRequetesSalles(Base()).EstGroupeDeSalles(ANumero))
        GetService<IServiceSalle>(Proxies())->DissocierLesSallesDuGroupe(ANumero);
    if (AGenre == Classe) {
        TableauCardinal partitions = Base().Xi<TXiPartition>().PartitionsDeLaClasse(ANumero);
        if (!partitions.empty())
            GetService<IServicePartition>(Proxies())->SupprimerTableau(partitions, true, OOT_AnnulerSiErreur);
    }
    RetirerDesProgrammes(ANumero);
    if (Cardinal relation = Base().Xi<TXiRelationRessourcePartition>().RelationDeLaRessource(ANumero))
        Base().Xi<TXiRelationRessourcePartition>().Supprimer(relation);

    TypeEnsembleCardinal eleves = Base().Xi<TXiRelationRessourceEleve>().ElevesDeLaRessource(ANumero);
    if (eleves.Count()) {
        ExigerDroit(DroitModifierEleve());
        for (Cardinal eleve : eleves)
            GetService<IServiceEleve>(Proxies())->RetirerDeLaRessource(eleve, ANumero, false, OOT_AnnulerSiErreur);
    }
    if (Base().Xi<TXiRessourceCursus>().NombreCursusDeLaRessource(ANumero))
        GetService<IServiceRessourceCursus>(Proxies())->EnleverTousLesCursusDeLaRessource(ANumero, OOT_AnnulerSiErreur);

    SupprimerArticles<TXiProtectionRessource>(
        Base().Xi<TXiProtectionRessource>().ParRessource.ListeNumeros({.NumeroRessource = ANumero}));
    TypeEnsembleCardinal relations = TRequetesRessources(Base()).ListeRelationsDeLaRessource(ANumero);
    SupprimerArticles<TXiRelationRessources>({relations.begin(), relations.end()});
    SupprimerTousLesLiens(ANumero, true, OOT_AnnulerSiErreur);

    if (estClasseOuPartie) {
        if (Cardinal libelle = Base().Xi<TXiLibelleClasse>().LibelleDeLaClasse(ANumero))
            Base().Xi<TXiLibelleClasse>().Supprimer(libelle);
        SupprimerArticles<TXiRelationProfesseurDiplome>(
            Base().Xi<TXiRelationProfesseurDiplome>().ParDiplome.ListeNumeros({.NumeroDiplome = ANumero}));
        SupprimerArticles<TXiRelationCoutProfesseur>(
            Base().Xi<TXiRelationCoutProfesseur>().RelationsDeLaPromotion(ANumero));
    }
    if (AGenre == Salle) {
        if (Cardinal libelle = Base().Xi<TXiLibelleSalle>().LibelleDeLaSalle(ANumero))
            Base().Xi<TXiLibelleSalle>().Supprimer(libelle);
        TableauCardinal logisticiens = Base().Xi<TXiRelationLogisticienSalle>().LogisticiensDeLaSalle(ANumero);
        if (!logisticiens.empty())
            GetService<IServicePersonnel>(Proxies())->EnleverLesSallesAssocieesPourTableau(logisticiens, seule,
                                                                                           OOT_AnnulerSiErreur);
    }
    Disponibilites().Supprimer(ANumero);
    SupprimerArticles<TXiRelationRessourceMatiere>(
        Base().Xi<TXiRelationRessourceMatiere>().RelationsDeLaRessource(ANumero));

    const TypeGenreFamilles famille = AGenre == Professeur ? GF_Professeurs : AGenre == Salle ? GF_Salles : GF_Classes;
    RetirerDesFamilles(Proxies(), Base(), famille, ANumero);

    if (AGenre == Professeur) {
        Ref<IServiceProfesseur> professeurs = GetService<IServiceProfesseur>(Proxies());
        professeurs->EnleverQuotites(ANumero);
        professeurs->SupprimerAffectationsCoutPromo(ANumero);
        OublierDansLesMessages(Proxies(), GIM_Enseignant, ANumero);
        SupprimerArticles<TXiRelationProfesseurDiplome>(
            Base().Xi<TXiRelationProfesseurDiplome>().ParProfesseurDiplome.ListeNumeros({.NumeroProfesseur = ANumero},
                                                                                        1));
    }
}

// Its own programmes go. What others teach stays as long as somebody is left to whom it is taught.
void TServiceRessource::RetirerDesProgrammes(Cardinal ANumero) {
    TableauCardinal programmes = Base().Xi<TXiProgramme>().ProgrammesDeLaRessource(ANumero);
    if (!programmes.empty())
        GetService<IServiceProgramme>(Proxies())->SupprimerTableau(programmes, OOT_AnnulerSiErreur);
    TXiRelationProgrammeRessource& relations = Base().Xi<TXiRelationProgrammeRessource>();
    TableauCardinal siennes = relations.ParRessourceProgramme.ListeNumeros({.NumeroRessource = ANumero}, 1);
    TypeEnsembleCardinal associations = relations.Valeurs(siennes, &TypeRelationProgrammeRessource::IdentRPR);
    SupprimerTous(relations, siennes);
    for (Cardinal association : associations) {
        TableauCardinal restantes = relations.ParAssociation.ListeNumeros({.IdentRPR = association});
        if (std::ranges::all_of(restantes, [&](Cardinal ARelation) {
                return GenreDe(relations.GetArticleOuErreur(ARelation).NumeroRessource) == Professeur;
            }))
            SupprimerTous(relations, restantes);
    }
}
