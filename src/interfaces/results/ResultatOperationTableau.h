#pragma once
// The result of an operation on an array of articles: how many succeeded, which failed or were cancelled, and each one's
// own result below it. The articles travel as idents, with the name of their table.
#include "serialisation/results/Resultat.h"

class TXiClientServeur_;

// The first failure raises the array's result. Or all are tried, and the result is answered when an article gave one of
// its own; or always.
ENUMERATION(TypeOptionOperationTableau, OOT_AnnulerSiErreur, OOT_ContinuerSiErreur, OOT_ContinuerSiErreurRetourSucces)

// For whoever gets it. It is a failure when an article failed, and a cancellation when none succeeded and all that failed
// were cancelled.
struct IResultatOperationTableau : virtual IResultat {
    static constexpr TGUID Id = "936599E3-72BD-4AD9-BECD-C4E00036497F"_guid;

    virtual Integer GetNbSucces() const = 0;
    // Numbers, in the order in which they were reported. An article may be in both.
    virtual TableauCardinal GetEchecs() const = 0;
    virtual TableauCardinal GetAnnulations() const = 0;
    virtual Integer GetNbEchecs() const = 0;
};

// For the service that fills it.
struct IEditionResultatOperationTableau : virtual IInterface {
    static constexpr TGUID Id = "FB5F824E-473C-45BC-8232-07B779DB1D13"_guid;

    virtual void SetTableArticles(const TXiClientServeur_& ATable) = 0;
    // An article that is gone when the result is written then travels as 0, where it would raise.
    virtual void SetAccepterArticlesInexistants(bool AAccepter) = 0;

    // What one article gave, an empty result being a success: true when it counts as one. A failure raises the whole
    // result under OOT_AnnulerSiErreur.
    virtual bool AjouterResultatElement(const Ref<IResultat>& AResultat, Cardinal ANumero,
                                        TypeOptionOperationTableau AOption) = 0;
    // The same with the result that the exception carries, or an error with its message.
    virtual void AjouterException(const Exception& AException, Cardinal ANumero,
                                  TypeOptionOperationTableau AOption) = 0;

    virtual void AjouterSucces(Cardinal ANumero) = 0;
    virtual void AjouterEchec(Cardinal ANumero) = 0;
    virtual void AjouterAnnulation(Cardinal ANumero) = 0;
    virtual void AjouterResultat(const Ref<IResultat>& AResultat) = 0;

    // What the service answers: empty when there is nothing to tell.
    virtual Ref<IResultat> GetResultatFinal(TypeOptionOperationTableau AOption) = 0;
};

Ref<IEditionResultatOperationTableau> CreerResultatSuppressionTableau(bool AAccepterArticlesInexistants);
Ref<IEditionResultatOperationTableau> CreerResultatModificationTableau(bool AAccepterArticlesInexistants);
Ref<IEditionResultatOperationTableau> CreerResultatCreationTableau(bool AAccepterArticlesInexistants);

class TResultatOperationTableau
    : public Implemente<TResultat, IEditionResultatOperationTableau, IResultatOperationTableau> {
    CLASSE(TResultatOperationTableau, TResultat)
public:
    bool EstEchec() const override { return !FEchecs.empty(); }
    bool EstAnnulation() const override;
    Integer GetNbSucces() const override { return FNbSucces; }
    TableauCardinal GetEchecs() const override { return FEchecs; }
    TableauCardinal GetAnnulations() const override { return FAnnulations; }
    Integer GetNbEchecs() const override { return Integer(FEchecs.size()); }

    void SetTableArticles(const TXiClientServeur_& ATable) override { FTable = &ATable; }
    void SetAccepterArticlesInexistants(bool AAccepter) override { FAccepterArticlesInexistants = AAccepter; }
    bool AjouterResultatElement(const Ref<IResultat>& AResultat, Cardinal ANumero,
                                TypeOptionOperationTableau AOption) override;
    void AjouterException(const Exception& AException, Cardinal ANumero, TypeOptionOperationTableau AOption) override;
    void AjouterSucces(Cardinal) override { ++FNbSucces; }
    void AjouterEchec(Cardinal ANumero) override { FEchecs.push_back(ANumero); }
    void AjouterAnnulation(Cardinal ANumero) override { FAnnulations.push_back(ANumero); }
    void AjouterResultat(const Ref<IResultat>& AResultat) override { TResultat::AjouterResultat(AResultat); }
    Ref<IResultat> GetResultatFinal(TypeOptionOperationTableau AOption) override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    void EcrireArticles(IFormatter& AFormatter, const TableauCardinal& ANumeros) const;
    TableauCardinal LireArticles(IFormatter& AFormatter) const;

    Integer FNbSucces = 0;
    TableauCardinal FEchecs;
    TableauCardinal FAnnulations;
    const TXiClientServeur_* FTable = nullptr;
    bool FAccepterArticlesInexistants = false;
};

#define DECLARER_RESULTAT_TABLEAU(T)             \
    class T : public TResultatOperationTableau { \
        CLASSE(T, TResultatOperationTableau)     \
        Chaine Libelle() const override;         \
    };
DECLARER_RESULTAT_TABLEAU(TResultatBaseSuppressionTableauPartielle)
DECLARER_RESULTAT_TABLEAU(TResultatBaseModificationTableauPartielle)
DECLARER_RESULTAT_TABLEAU(TResultatBaseCreationTableauPartielle)
#undef DECLARER_RESULTAT_TABLEAU
