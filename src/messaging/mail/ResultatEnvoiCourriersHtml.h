#pragma once
// What became of the mails of one batch. Each refusal is a result below it, with the server's reply.
#include "foundation/containers/EnsembleTrie.h"
#include "serialisation/results/Resultat.h"

class TResultatEnvoiCourriersHtml : public TResultat {
    CLASSE(TResultatEnvoiCourriersHtml, TResultat)
public:
    void CompterEnvoi(const TableauChaine& ADestinataires = {}) {
        ++FNombreEnvoyes;
        FDestinatairesServis.insert(FDestinatairesServis.end(), ADestinataires.begin(), ADestinataires.end());
    }
    void AjouterEchec(const Chaine& AMessage, const TableauChaine& ADestinataires);
    // Those that weren't even tried.
    void AjouterAdressesEcartees(const TableauChaine& AAdresses) { FAdressesEcartees.Add(AAdresses); }

    // Names those whose mail has not left.
    Chaine Libelle() const override;
    const TableauChaine& DestinatairesServis() const { return FDestinatairesServis; }
    bool EstEchec() const override { return FNombreEchecs > 0 || FAdressesEcartees.Count() > 0; }

private:
    Chaine Bilan() const;

    Integer FNombreEnvoyes = 0;
    Integer FNombreEchecs = 0;
    TableauChaine FDestinatairesServis;  // in the order of the mails
    TypeEnsembleString FDestinatairesEnEchec;
    TypeEnsembleString FAdressesEcartees;
};
