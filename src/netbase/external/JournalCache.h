#pragma once
// The journal of the cache of external files. It exists only where the session value "JournalCacheFichiersExternes" asks
// for it: "Analyse=2,TacheDeFond=1" keeps every step of the checks, and the warnings of the downloads.
#include "foundation/tracing/I_JournalEvenements.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"

enum TypeCategorieJournalCache : Byte { JC_Analyse, JC_TacheDeFond };

class TJournalCache {
public:
    TJournalCache(const TXiFichierExterne& AFichiers, Chaine ADossierJournaux)
        : FFichiers(AFichiers), FDossierJournaux(std::move(ADossierJournaux)) {}

    // In a subfolder named after the base.
    void OuvrirJournal(VueChaine ACheminBase);
    bool EstActif() const { return bool(FJournal); }
    void Afficher() const;

    // What happens to a file: the first at level 2, the second, which is about the downloads, at level 1.
    void Informer(TypeCategorieJournalCache ACategorie, VueChaine AAction, Cardinal ANumeroFichier,
                  VueChaine APrecision = {}) const;
    void Avertir(VueChaine AAction, Cardinal ANumeroFichier, VueChaine APrecision = {}, Cardinal ANiveau = 1) const;
    void SignalerDemarrage(Cardinal ANombreFichiers) const;

private:
    Chaine Message(Cardinal ANumeroFichier, VueChaine APrecision) const;

    const TXiFichierExterne& FFichiers;
    const Chaine FDossierJournaux;
    Ref<IJournalEvenementsFichier> FJournal;
};
