/*
 * Keeps the ordered contents of a programme. NoOrdre gives a content its place: Creer appends
 * after the last one, ModifierNoOrdre exchanges two places or sets one, and Supprimer closes the
 * gap it leaves. Creer relies on ContenusDuProgramme listing by increasing NoOrdre, since it takes
 * the last of the list for the highest place.
 */
#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"
#include "interfaces/documents/ServiceSy_DocumentJoint.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"
#include "platform/text/Nombres.h"
#include "services/engine/ServiceSy.h"

struct TServiceProgrammeContenu : ServiceSy<IServiceProgrammeContenu, TXiProgrammeContenu> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal AProgramme, const Chaine& ANom, Cardinal& ANumeroCree) override {
        // Zero comes first, so that a refused creation doesn't leave the caller with an old
        // number.
        ANumeroCree = 0;
        Base().Xi<TXiProgramme>().VerifierExistence(AProgramme);
        TableauCardinal contenus = Xi().ContenusDuProgramme(AProgramme);
        Integer dernier = contenus.empty() ? 0 : Xi().GetArticleOuVide(contenus.back()).NoOrdre;
        TypeProgrammeContenu contenu{.NoProgramme = AProgramme, .Nom = ANom, .NbSeance = 1, .NoOrdre = dernier + 1};
        ANumeroCree = Xi().Creer(contenu);
    }

    void CreerXNouveaux(Cardinal AProgramme, Cardinal ANombre, const Chaine& ATexte,
                        TableauCardinal& ANumerosCrees) override {
        TypeEnsembleCardinal crees;
        EnTransaction([&] {
            // The loop counts what was created, not the ranks tried, so names that are taken don't
            // reduce the total: for three with "Cours 2" present, it makes "Cours 1", "Cours 3"
            // and "Cours 4".
            for (Cardinal rang = 1; Cardinal(crees.Count()) < ANombre; ++rang) {
                Chaine nom = ATexte + u' ' + CardinalEnTexte(rang);
                Cardinal numero = 0;
                if (Xi().ParProgrammeNom.Chercher({.NoProgramme = AProgramme, .Nom = nom}))
                    continue;
                Creer(AProgramme, nom, numero);
                crees.Add(numero);
            }
        });
        ANumerosCrees = crees.Items();
    }

    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierDescription, Description)
    CHAMP(ModifierNbSeance, NbSeance)

    // With AAvecInversion, the content that has that place takes this one's; where there is none, nothing changes.
    void ModifierNoOrdre(Cardinal ANumero, Integer AOrdre, Boolean AAvecInversion) override {
        TypeProgrammeContenu contenu = Xi().GetArticleOuErreur(ANumero);
        Cardinal autre = AAvecInversion
                             ? Xi().ParProgrammeOrdre.Chercher({.NoProgramme = contenu.NoProgramme, .NoOrdre = AOrdre})
                             : 0;
        if (AAvecInversion && !autre)
            return;
        // contenu was read before either change and still holds the old place: moving 1 to 3 gives
        // 1 to the content that had 3.
        EnTransaction([&] {
            if (autre)
                ModifierChamps(autre, [&](TypeProgrammeContenu& A) { A.NoOrdre = contenu.NoOrdre; });
            ModifierChamps(ANumero, [&](TypeProgrammeContenu& A) { A.NoOrdre = AOrdre; });
        });
    }

    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, ANumeros, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
    }

private:
    void Supprimer(Cardinal ANumero) {
        TypeProgrammeContenu contenu = Xi().GetArticleOuErreur(ANumero);
        EnTransaction([&] {
            DetacherLesDocuments(ANumero);
            Xi().Supprimer(ANumero);
            // With places 1, 2, 3 and 4, deleting 2 turns 3 into 2 and 4 into 3. The shift passes
            // false for the exchange: the first content moves to the place just freed, where an
            // exchange would find nobody and change nothing.
            for (Cardinal suivant : Xi().ContenusDuProgramme(contenu.NoProgramme)) {
                Integer ordre = Xi().GetArticleOuVide(suivant).NoOrdre;
                if (ordre > contenu.NoOrdre)
                    ModifierNoOrdre(suivant, ordre - 1, false);
            }
        });
    }
    void DetacherLesDocuments(Cardinal AContenu) {
        const auto& relations = Base().Xi<TXiRelationDocumentJoint>();
        for (Cardinal document :
             relations.Valeurs(relations.ParContenu.ListeNumeros({.NumeroProgrammeContenu = AContenu}),
                               &TypeRelationDocumentJoint::NumeroDocumentJoint))
            GetService<IServiceDocumentJoint>(Proxies())->EnleverAuProgrammeContenu(document, AContenu);
    }
};
CLASSE_SERVICE(TServiceProgrammeContenu)
