#include "users/tables/BaseXiUtilisateurs.h"

#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "platform/text/Format.h"

extern const ClasseXi Classe_TXiLiveEdu, Classe_TXiUtilisateur, Classe_TXiGroupeUtilisateurs, Classe_TXiProfilServeur,
    Classe_TXiAffectationUtilisateur;

namespace {

TEXTE_TRADUISIBLE(BaseXiUtilisateurs, ArticleRefuse, u"Synchronisation des utilisateurs : %s refuse l'article %u");

// A unique index refuses a change while another article still holds the key. So whatever can't be changed in place goes
// with the articles that the copy lacks, and comes back under its number once every key is free.
template <class T>
class TSynchronisation {
public:
    TSynchronisation(TXiClientServeur<T>& ATable, const TXiClientServeur<T>& ACopie) : FTable(ATable), FCopie(ACopie) {}

    void Executer() {
        MarquerTousNonSynchronises();
        ModifierSurPlace();
        SupprimerNonSynchronises();
        CreerManquants();
        FTable.SetDernierIdent(FCopie.DernierIdent());
    }

private:
    struct Manquant {
        Cardinal Numero;  // 0 for a new article
        T Record;
    };

    void MarquerTousNonSynchronises() {
        for (Cardinal numero : FTable.TousLesNumeros()) {
            T record = *FTable.GetArticle(numero);
            record.Synchronise = false;
            FTable.ModifierArticle(numero, record);
        }
    }

    void ModifierSurPlace() {
        for (Cardinal numeroCopie : FCopie.TousLesNumeros()) {
            T record = *FCopie.GetArticle(numeroCopie);
            record.Synchronise = true;
            FTable.TraduireReferences(&record, FCopie);
            Cardinal numero = FTable.NumeroDIdent(record.Ident);
            if (!FTable.ModifierArticle(numero, record))
                FManquants.push_back({numero, std::move(record)});
        }
    }

    void SupprimerNonSynchronises() {
        for (Cardinal numero : FTable.TousLesNumeros()) {
            if (!FTable.GetArticle(numero)->Synchronise)
                FTable.SupprimerArticle(numero);
        }
    }

    void CreerManquants() {
        // The new ones last: they take the smallest free numbers.
        std::ranges::stable_partition(FManquants, &Manquant::Numero);
        for (const auto& [numero, record] : FManquants) {
            if (!(numero ? FTable.RecreerArticle(numero, &record) : FTable.CreerArticle(record)))
                Consigner(RS_ArticleRefuse.Formater(FTable.Nom(), record.Ident));
        }
    }

    TXiClientServeur<T>& FTable;
    const TXiClientServeur<T>& FCopie;
    std::vector<Manquant> FManquants;
};

template <class... Tables>
void Synchroniser(TBaseXi& ABase, const TBaseXi& ACopie) {
    (TSynchronisation(ABase.Xi<Tables>(), ACopie.Xi<Tables>()).Executer(), ...);
}

}  // namespace

// A table comes after those that it names, here and in the synchronisation.
void TBaseXiUtilisateurs::CreerTables() {
    AjouterTable(Classe_TXiLiveEdu);
    AjouterTable(Classe_TXiUtilisateur);
    AjouterTable(Classe_TXiGroupeUtilisateurs);
    AjouterTable(Classe_TXiProfilServeur);
    AjouterTable(Classe_TXiAffectationUtilisateur);
}

void TBaseXiUtilisateurs::SynchroniserDepuis(const TBaseXiUtilisateurs& ACopie) {
    Synchroniser<TXiLiveEdu, TXiUtilisateur, TXiGroupeUtilisateurs, TXiProfilServeur, TXiAffectationUtilisateur>(
        *this, ACopie);
    CreerArticlesInitiaux(true);
}
