#pragma once
// What the file of an entity service includes. Such a file has no header, and says only what is the service's own:
//
//     struct TServiceLieu : ServiceSy<IServiceLieu, TXiLieu> {
//         using ServiceSy::ServiceSy;
//
//         void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
//             VerifierArticleModifiable(Xi(), ANumero);
//             ModifierChamp(ANumero, &TypeLieu::Nom, ANom);
//         }
//     };
//     CLASSE_SERVICE(TServiceLieu)
//
// Rights, checks and "nothing when it is equal" differ from one method to the next: each is a line of the method, and no
// helper here hides one. Many services check no right, so their list is never registered with a peer.
#include "interfaces/results/ResultatBase.h"
#include "objects/tables/BaseXiSy.h"
#include "services/engine/ServicesBaseTransactionnel.h"

class TNetBase;

class TServiceSy : public TServicesBaseTransactionnel {
public:
    TServiceSy(TListeProxiesServicesInvocables& AListeProxies, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase)
        : TServicesBaseTransactionnel(AListeProxies, ABaseXiSy), FNetBase(ANetBase) {}

protected:
    TBaseXiSy& Base() const { return static_cast<TBaseXiSy&>(BaseXi()); }
    TNetBase& NetBase() const { return FNetBase; }

    // These store what has been put into the window of a table's current article. A failure is logged and raises nothing;
    // after that of a creation no course is current.
    void EnregistrerCreationCoursCourant();
    void EnregistrerModificationCoursCourant();
    void EnregistrerModificationRelationCoursCourante();
    void EnregistrerModificationDisponibiliteCoursCourante();

private:
    TNetBase& FNetBase;
};

// The service of interface I, whose own table is X.
template <class I, class X>
class ServiceSy : public Implemente<TServiceSy, I> {
public:
    using Implemente<TServiceSy, I>::Implemente;

protected:
    using Record = std::remove_cvref_t<decltype(std::declval<X>().GetArticleOuVide(0))>;

    void RecenserService() override { this->Recenser(I::Declaration, ClientSy); }

    X& Xi() const { return this->Base().template Xi<X>(); }

    // What a new article starts with.
    Record ArticleVide() const {
        Record article;
        Xi().ViderContenu(article);
        return article;
    }

    template <class T>
    void ModifierChamp(Cardinal ANumero, T Record::*AChamp, const std::type_identity_t<T>& AValeur) {
        Record article = Xi().GetArticleOuErreur(ANumero);
        article.*AChamp = AValeur;
        Xi().Modifier(ANumero, article);
    }

    // On the service's own table. The action answers nothing, or a result.
    template <class F>
    Ref<IResultat> SurTableau(TServiceSy::OperationTableau AOperation, std::span<const Cardinal> ANumeros,
                              TypeOptionOperationTableau AOption, F AAction) {
        return TServiceSy::SurTableau(Xi(), AOperation, ANumeros, AOption, this->AvecResultat(AAction));
    }
};

// What the ordered list of the local services names.
using ClasseService = void (*)(TListeProxiesServicesInvocables& AListe, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase);

#define CLASSE_SERVICE(T)                  \
    extern const ClasseService Classe_##T; \
    const ClasseService Classe_##T = CreerService<T>;

template <class T>
void CreerService(TListeProxiesServicesInvocables& AListe, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase) {
    Creer<T>(AListe, ABaseXiSy, ANetBase);
}
