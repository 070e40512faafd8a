#pragma once
// What the file of an entity service includes. Such a file has no header unless others extend its class, and says only what
// is the service's own:
//
//     struct TServiceProfesseur : ServiceSy<IServiceProfesseur, TXiRessource, TServiceRessource> {
//         using ServiceSy::ServiceSy;
//
//         void AvantModification(Cardinal ANumero) {  // what CHAMP asks first
//             ExigerDroit(DroitModifierProf());
//             VerifierArticleModifiable(Xi(), ANumero);
//         }
//         CHAMP(ModifierEmail, Email)
//         CHAMP(ModifierVille, Adresse.Ville, TXiLieu)             // an article of that table, or 0
//         TABLEAU(ModifierCiviliteDuTableau, ModifierCivilite)     // the same for each article of an array
//         TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
//
//         void ModifierCivilite(Cardinal ANumero, Cardinal ACivilite) override {  // differs, so it is written out
//             AvantModification(ANumero);
//             if (Xi().GetArticleOuErreur(ANumero).NumeroCivilite != ACivilite)
//                 ModifierChamps(ANumero, [&](TypeRessource& A) { A.NumeroCivilite = ACivilite; });
//         }
//     };
//     CLASSE_SERVICE(TServiceProfesseur)
//
// A right that AvantModification asks is also asked for each article of an array. Many services check no right, so their
// list is never registered with a peer.
#include "interfaces/results/ResultatBase.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "services/engine/ServicesBaseTransactionnel.h"
#include "transport/services/DeclarationService.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"

class TNetBase;

class TServiceSy : public TServicesBaseTransactionnel {
public:
    TServiceSy(TListeProxiesServicesInvocables& AListeProxies, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase)
        : TServicesBaseTransactionnel(AListeProxies, ABaseXiSy), FNetBase(ANetBase) {}

protected:
    // Held by each call from outside, since the rules and the calculator ask the program's planning: a service judges and
    // changes its own.
    TPlanningConcerne OuvrirAppel() const { return TPlanningConcerne(Base()); }

    TBaseXiSy& Base() const { return static_cast<TBaseXiSy&>(BaseXi()); }
    TNetBase& NetBase() const { return FNetBase; }

    // Raises a TResultatBaseDroitsInsuffisants: ExigerDroit(DroitCreerProf()).
    static void ExigerDroit(bool ADroit) {
        if (!ADroit)
            Refuser<TResultatBaseDroitsInsuffisants>();
    }

    // For a service that declares none.
    void AvantModification(Cardinal /*ANumero*/) {}

    // These store what has been put into the window of a table's current article. A failure is logged and raises nothing;
    // after that of a creation no course is current.
    void EnregistrerCreationCoursCourant();
    void EnregistrerModificationCoursCourant();
    void EnregistrerModificationRelationCoursCourante();
    void EnregistrerModificationDisponibiliteCoursCourante();

private:
    TNetBase& FNetBase;
};

// The service of interface I that changes a block of parameters, or several tables.
template <class I, class Parent = TServiceSy>
class ServiceSansTable : public Implemente<Parent, I> {
public:
    using Implemente<Parent, I>::Implemente;

    using Interface = I;

protected:
    void RecenserService() override { this->Recenser(I::Declaration, ClientSy); }
};

// The service of interface I, whose own table is X. One that extends another names it as its parent.
template <class I, class X, class Parent = TServiceSy>
class ServiceSy : public ServiceSansTable<I, Parent> {
public:
    using ServiceSansTable<I, Parent>::ServiceSansTable;

protected:
    using Record = std::remove_cvref_t<decltype(std::declval<X>().GetArticleOuVide(0))>;

    X& Xi() const { return this->Base().template Xi<X>(); }

    // What a new article starts with.
    Record ArticleVide() const {
        Record article;
        Xi().ViderContenu(article);
        return article;
    }

    template <class F>
    void ModifierChamps(Cardinal ANumero, F AChanger) {
        Record article = Xi().GetArticleOuErreur(ANumero);
        AChanger(article);
        Xi().Modifier(ANumero, article);
    }

    // Gives that article a mark which all others lose: MarquerSeul(ANumero, &TypeSite::EstParDefaut).
    void MarquerSeul(Cardinal ANumero, Boolean Record::*AMarque) {
        this->EnTransaction([&] {
            for (Cardinal numero : Xi().TousLesNumeros()) {
                if (numero != ANumero && Xi().GetArticle(numero)->*AMarque)
                    ModifierChamps(numero, [&](Record& AArticle) { AArticle.*AMarque = false; });
            }
            ModifierChamps(ANumero, [&](Record& AArticle) { AArticle.*AMarque = true; });
        });
    }

    // Without a table, on the service's own.
    using Parent::SurTableau;
    using Parent::SurTableauEnTransaction;
    template <class F>
    Ref<IResultat> SurTableau(TServiceSy::OperationTableau AOperation, std::span<const Cardinal> ANumeros,
                              TypeOptionOperationTableau AOption, F AAction,
                              TServiceSy::ErreursDeTableau AErreurs = TServiceSy::ToutesLesErreurs) {
        return SurTableau(Xi(), AOperation, ANumeros, AOption, AAction, AErreurs);
    }
    template <class F>
    Ref<IResultat> SurTableauEnTransaction(TServiceSy::OperationTableau AOperation, std::span<const Cardinal> ANumeros,
                                           TypeOptionOperationTableau AOption, F AAction,
                                           TServiceSy::ErreursDeTableau AErreurs = TServiceSy::ToutesLesErreurs) {
        return SurTableauEnTransaction(Xi(), AOperation, ANumeros, AOption, AAction, AErreurs);
    }

    template <class T>
    void VerifierArticleOuZero(Cardinal ANumero) const {
        if (ANumero)
            this->Base().template Xi<T>().VerifierExistence(ANumero);
    }
};

// A method (Cardinal ANumero, T AValeur) that puts its value into one field, which may lie in a part of the record: after
// AvantModification, and once the table named last, if any, has such an article. It answers nothing, or an empty result.
#define CHAMP(Methode, Champ, ...)                                                                                    \
    ResultatDe<&Interface::Methode> Methode(Cardinal ANumero, ParametreDe<&Interface::Methode, 1> AValeur) override { \
        AvantModification(ANumero);                                                                                   \
        __VA_OPT__(VerifierArticleOuZero<__VA_ARGS__>(AValeur);)                                                      \
        ModifierChamps(ANumero, [&](Record& AArticle) { AArticle.Champ = AValeur; });                                 \
        return ResultatDe<&Interface::Methode>();                                                                     \
    }

// A method (ANumeros, T AValeur, AOption) that calls another, (Cardinal ANumero, T AValeur), for each article. The last
// argument may be RefusSeuls.
#define TABLEAU(Methode, PourUn, ...)                                                                       \
    Ref<IResultat> Methode(std::span<const Cardinal> ANumeros, ParametreDe<&Interface::Methode, 1> AValeur, \
                           TypeOptionOperationTableau AOption) override {                                   \
        auto pourUn = [&](Cardinal ANumero) { return PourUn(ANumero, AValeur); };                           \
        return SurTableau(Modification, ANumeros, AOption, pourUn __VA_OPT__(, ) __VA_ARGS__);              \
    }

// The same without a value, for deletions.
#define TABLEAU_SUPPRESSION(Methode, PourUn, ...)                                                             \
    Ref<IResultat> Methode(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override { \
        auto pourUn = [&](Cardinal ANumero) { return PourUn(ANumero); };                                      \
        return SurTableau(Suppression, ANumeros, AOption, pourUn __VA_OPT__(, ) __VA_ARGS__);                 \
    }

template <class M>
struct SignatureDe;
template <class I, class R, class... P>
struct SignatureDe<R (I::*)(P...)> {
    using Resultat = R;
    using Parametres = std::tuple<P...>;
};
template <auto Methode>
using ResultatDe = typename SignatureDe<decltype(Methode)>::Resultat;
template <auto Methode, std::size_t Rang>
using ParametreDe = std::tuple_element_t<Rang, typename SignatureDe<decltype(Methode)>::Parametres>;

// What the ordered list of the local services names.
using ClasseService = void (*)(TListeProxiesServicesInvocables& AListe, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase);

#define CLASSE_SERVICE(T)                  \
    extern const ClasseService Classe_##T; \
    const ClasseService Classe_##T = CreerService<T>;

template <class T>
void CreerService(TListeProxiesServicesInvocables& AListe, TBaseXiSy& ABaseXiSy, TNetBase& ANetBase) {
    Creer<AppelsEncadres<T, typename T::Interface>>(AListe, ABaseXiSy, ANetBase);
}
