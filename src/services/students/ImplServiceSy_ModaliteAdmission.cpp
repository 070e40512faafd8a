/*
 * Creates, renames and deletes admission modes for students. Deletion spans two tables in one
 * transaction: the students who hold the mode are set to mode 0 through their own service, then
 * the mode itself is removed.
 */
#include "interfaces/students/ServiceSy_Eleve.h"
#include "interfaces/students/ServiceSy_ModaliteAdmission.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_ModaliteAdmission.h"
#include "services/engine/ServiceSy.h"

struct TServiceModaliteAdmission : ServiceSy<IServiceModaliteAdmission, TXiModaliteAdmission> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        TypeModaliteAdmission modalite = ArticleVide();
        modalite.Libelle = ALibelle;
        ANumeroCree = Xi().Creer(modalite);
    }
    CHAMP(ModifierLibelle, Libelle)

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        EnTransaction([&] {
            TableauCardinal eleves = Base().Xi<TXiEleve>().ElevesDeModaliteAdmission(ANumero);
            if (!eleves.empty())
                GetService<IServiceEleve>(Proxies())->ModifierModaliteAdmissionTableau(eleves, 0, OOT_AnnulerSiErreur);
            // This has to follow the change above, so that the check runs on a mode those students
            // no longer hold.
            VerifierArticleSupprimable(Xi(), ANumero);
            Xi().Supprimer(ANumero);
        });
    }
};
CLASSE_SERVICE(TServiceModaliteAdmission)
