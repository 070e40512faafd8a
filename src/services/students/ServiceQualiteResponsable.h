#pragma once
// A list of labels that qualify guardians. Deleting one leaves those who had it without.
#include "interfaces/students/ServiceSy_Responsable.h"
#include "services/engine/ServiceSy.h"

// ANommantes lists the guardians who have one, by the method of their table; AEffacer is what takes it from them.
template <class I, class X, auto ANommantes, auto AEffacer>
class ServiceQualiteResponsable : public ServiceSy<I, X> {
public:
    using ServiceSy<I, X>::ServiceSy;
    using Record = typename ServiceSy<I, X>::Record;

    void CreerSurModele(Record& AModele, Cardinal& ANumeroCree) override { ANumeroCree = this->Xi().Creer(AModele); }
    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        Record article = this->ArticleVide();
        article.Libelle = ALibelle;
        ANumeroCree = this->Xi().Creer(article);
    }

    void ModifierLibelle(Cardinal ANumero, const Chaine& ALibelle) override {
        this->ModifierChamps(ANumero, [&](Record& AArticle) { AArticle.Libelle = ALibelle; });
    }

    void Supprimer(Cardinal ANumero) override {
        this->Xi().VerifierExistence(ANumero);
        this->EnTransaction([&] {
            TableauCardinal nommantes = (this->Base().template Xi<TXiResponsable>().*ANommantes)(ANumero);
            (GetService<IServiceResponsable>(this->Proxies()).Get()->*AEffacer)(nommantes, 0, OOT_AnnulerSiErreur);
            this->Xi().Supprimer(ANumero);
        });
    }
    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        return this->SurTableau(this->Suppression, ANumeros, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
    }
};
