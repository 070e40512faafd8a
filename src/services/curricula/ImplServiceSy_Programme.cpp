/*
 * Creates, renames and deletes programmes, and ties them to resources and teachers for a subject.
 * An association is a group of relation rows that share one IdentRPR, with a row per resource or
 * teacher, so it can be removed by that number or along with all those of its programme. Deleting
 * a programme starts with what refers to it: the relations, then the contents through their own
 * service, then the article.
 */
#include "interfaces/curricula/ServiceSy_Programme.h"
#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "services/engine/ServiceSy.h"

struct TServiceProgramme : ServiceSy<IServiceProgramme, TXiProgramme> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal ARessource, const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeProgramme programme{.Nom = ANom, .NoRessource = ARessource};
        ANumeroCree = Xi().Creer(programme);
    }
    CHAMP(ModifierNom, Nom)

    void AssocierUnService(Cardinal AProgramme, std::span<const Cardinal> ARessources,
                           std::span<const Cardinal> AProfesseurs, Cardinal AMatiere) override {
        // The new group takes the lowest number from 1 that no relation has: with 1, 2 and 4 in
        // use, the search stops at 3.
        Cardinal ident = 1;
        while (Relations().ParAssociation.Chercher({.IdentRPR = ident}))
            ++ident;
        EnTransaction([&] {
            for (std::span<const Cardinal> ressources : {ARessources, AProfesseurs}) {
                for (Cardinal ressource : ressources) {
                    TypeRelationProgrammeRessource relation{.NumeroProgramme = AProgramme,
                                                            .NumeroMatiere = AMatiere,
                                                            .NumeroRessource = ressource,
                                                            .IdentRPR = ident};
                    Relations().Creer(relation);
                }
            }
        });
    }
    void EnleverLeServiceAssocie(Cardinal AProgramme) override {
        Xi().VerifierExistence(AProgramme);
        EnTransaction([&] { SupprimerTous(Relations(), Relations().RelationsDuProgramme(AProgramme)); });
    }
    void EnleverLeServiceAssocieI(Cardinal AIdentRPR) override {
        EnTransaction(
            [&] { SupprimerTous(Relations(), Relations().ParAssociation.ListeNumeros({.IdentRPR = AIdentRPR})); });
    }

    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, ANumeros, AOption, [&](Cardinal ANumero) {
            EnTransaction([&] {
                EnleverLeServiceAssocie(ANumero);
                // The contents go with OOT_AnnulerSiErreur whatever AOption is: AOption is for the
                // table of programmes, not for the steps inside one.
                GetService<IServiceProgrammeContenu>(Proxies())->SupprimerTableau(
                    Base().Xi<TXiProgrammeContenu>().ContenusDuProgramme(ANumero), OOT_AnnulerSiErreur);
                Xi().Supprimer(ANumero);
            });
        });
    }

private:
    TXiRelationProgrammeRessource& Relations() const { return Base().Xi<TXiRelationProgrammeRessource>(); }
};
CLASSE_SERVICE(TServiceProgramme)
