/*
 * Gathers what became of each article of an array into one result. A service gets its result from
 * one of the three creators, names the table, reports article by article, then asks for the final
 * result. Two lists of numbers, failures and cancellations, and a count of successes decide the
 * nature of the whole. Numbers become idents when written and numbers again when read, so the
 * table must be set before the result is serialised.
 */
#include "interfaces/results/ResultatOperationTableau.h"

#include "foundation/containers/EnsembleTrie.h"
#include "interfaces/results/ResultatFixe.h"
#include "objects/engine/XiClientServeur.h"
#include "transport/services/ContexteSerialisation.h"

REALISER_CLASSE_ABSTRAITE(TResultatOperationTableau)
REALISER_RESULTAT_LIBELLE(ResultatBase, TResultatBaseSuppressionTableauPartielle,
                          u"Erreur(s) lors de la suppression d'un tableau d'articles")
REALISER_RESULTAT_LIBELLE(ResultatBase, TResultatBaseModificationTableauPartielle,
                          u"Erreur(s) lors de la modification d'un tableau d'articles")
REALISER_RESULTAT_LIBELLE(ResultatBase, TResultatBaseCreationTableauPartielle,
                          u"Erreur(s) lors de la création d'un tableau d'articles")

namespace {

Ref<IEditionResultatOperationTableau> Regler(Ref<IEditionResultatOperationTableau> AResultat, bool AAccepter) {
    AResultat->SetAccepterArticlesInexistants(AAccepter);
    return AResultat;
}

}  // namespace

Ref<IEditionResultatOperationTableau> CreerResultatSuppressionTableau(bool AAccepterArticlesInexistants) {
    return Regler(Creer<TResultatBaseSuppressionTableauPartielle>(), AAccepterArticlesInexistants);
}

Ref<IEditionResultatOperationTableau> CreerResultatModificationTableau(bool AAccepterArticlesInexistants) {
    return Regler(Creer<TResultatBaseModificationTableauPartielle>(), AAccepterArticlesInexistants);
}

Ref<IEditionResultatOperationTableau> CreerResultatCreationTableau(bool AAccepterArticlesInexistants) {
    return Regler(Creer<TResultatBaseCreationTableauPartielle>(), AAccepterArticlesInexistants);
}

// The lists keep the order of reporting and may repeat a number, so they are compared as sets.
// With no success and cancellations {4, 7}, failures {4} make a cancellation, but failures {4, 9}
// do not, as 9 was not cancelled.
bool TResultatOperationTableau::EstAnnulation() const {
    return FNbSucces == 0 && !FAnnulations.empty() &&
           TypeEnsembleCardinal(FEchecs) <= TypeEnsembleCardinal(FAnnulations);
}

bool TResultatOperationTableau::AjouterResultatElement(const Ref<IResultat>& AResultat, Cardinal ANumero,
                                                       TypeOptionOperationTableau AOption) {
    // An exception raised by Declencher may bring this very result back, which must not become its
    // own child.
    if (AResultat.Get() != this)
        AjouterResultat(AResultat);

    // Both natures are read before anything is recorded: if the result is this one, its answers
    // depend on the lists extended below.
    bool echec = AResultat && AResultat->EstEchec();
    bool annulation = AResultat && AResultat->EstAnnulation();
    if (!echec && !annulation) {
        AjouterSucces(ANumero);
        return true;
    }
    // A result of both natures enters both lists, which is how EstAnnulation finds a failure among
    // the cancellations.
    if (annulation)
        AjouterAnnulation(ANumero);
    if (echec)
        AjouterEchec(ANumero);
    // The number is recorded first, so that the raised result already holds it. A cancellation
    // that is no failure doesn't raise.
    if (echec && AOption == OOT_AnnulerSiErreur)
        Declencher();
    return false;
}

void TResultatOperationTableau::AjouterException(const Exception& AException, Cardinal ANumero,
                                                 TypeOptionOperationTableau AOption) {
    // The cast gives null for other exceptions. These, and an EResultat whose result is empty,
    // become a TErreur with the message.
    auto* avecResultat = dynamic_cast<const EResultat*>(&AException);
    Ref<IResultat> resultat = avecResultat ? avecResultat->GetResultat() : nullptr;
    if (!resultat)
        resultat = Creer<TErreur>(AException.Message());
    AjouterResultatElement(resultat, ANumero, AOption);
}

Ref<IResultat> TResultatOperationTableau::GetResultatFinal(TypeOptionOperationTableau AOption) {
    // The comparisons bind tighter than the conditional: without any result added, only
    // OOT_ContinuerSiErreurRetourSucces gets this object back.
    return AOption == OOT_ContinuerSiErreurRetourSucces || GetNbResultats() > 0 ? this : nullptr;
}

void TResultatOperationTableau::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    // Needed even when both lists are empty, since the table's name is written in any case.
    if (!FTable)
        ErreurAccesNul();
    TResultat::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(NomReseauDeTable(*FTable));
    AFormatter.WriteInteger(FNbSucces);
    EcrireArticles(AFormatter, FEchecs);
    EcrireArticles(AFormatter, FAnnulations);
}

void TResultatOperationTableau::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Deserialiser(AFormatter, AFormat);
    Chaine nomTable;
    AFormatter.ReadString(nomTable);
    // The table comes before the lists, because LireArticles turns idents into numbers through it.
    FTable = &TableDeNomReseau(AFormatter, nomTable);
    AFormatter.ReadInteger(FNbSucces);
    FEchecs = LireArticles(AFormatter);
    FAnnulations = LireArticles(AFormatter);
}

void TResultatOperationTableau::EcrireArticles(IFormatter& AFormatter, const TableauCardinal& ANumeros) const {
    AFormatter.WriteInteger(Integer(ANumeros.size()));
    for (Cardinal numero : ANumeros) {
        AFormatter.WriteCardinal(FAccepterArticlesInexistants ? FTable->IdentDeNumero(numero)
                                                              : FTable->IdentDeNumeroExistant(numero));
    }
}

TableauCardinal TResultatOperationTableau::LireArticles(IFormatter& AFormatter) const {
    TableauCardinal numeros;
    // A count of zero or less gives an empty list.
    for (Integer n = LireNombre(AFormatter, sizeof(Cardinal)); n > 0; --n) {
        Cardinal ident = 0;
        AFormatter.ReadCardinal(ident);
        numeros.push_back(FTable->NumeroDIdentExistant(ident));
    }
    return numeros;
}
