#pragma once
// The user groups, which carry the rights (users/rights).
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"

struct TXiLiveEdu;

ENUMERATION(TypeGenreAutorisation, GA_Admin, GA_Modif, GA_ModifRestreinte, GA_Consult)

struct TypeGroupeUtilisateurs {
    Cardinal Ident = 0;
    Chaine Nom;
    TypeGenreAutorisation Autorisations = {};
    Octets Droits;
    bool DeconnexionAuto = false;
    Cardinal DelaiDeconnexion = 0;  // in seconds
    bool Synchronise = false;
    Cardinal NumeroLiveEdu = 0;
    Octets DroitsTarvel;  // those of the school product: carried, never read
};
DECRIRE(TypeGroupeUtilisateurs, Ident, Nom, Autorisations, Droits, DeconnexionAuto, DelaiDeconnexion, Synchronise,
        NumeroLiveEdu, DroitsTarvel)

struct TXiGroupeUtilisateurs : TXiClientServeur<TypeGroupeUtilisateurs> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParAutorisations{*this, {"Autorisations"}};
    Index ParLiveEdu{*this, {"NumeroLiveEdu"}};

    Reference LiveEdu{*this, "NumeroLiveEdu", Table<TXiLiveEdu>, ZeroPermis};

    void ViderContenu(TypeGroupeUtilisateurs& ARecord) const override {
        ARecord = {.Autorisations = GA_Modif, .DelaiDeconnexion = 15 * 60, .Synchronise = true};
    }

    Cardinal ChercherParNom(VueChaine ANom) const { return ParNom.Chercher({.Nom = Chaine(ANom)}); }
    // Raises for a group that doesn't exist.
    bool EstAdministrateur(Cardinal ANumero) const { return GetArticleOuErreur(ANumero).Autorisations == GA_Admin; }

    // 0 until it is found.
    Cardinal NumeroGroupeAdministration() const { return FNumeroGroupeAdministration.Valeur; }
    // It becomes the only protected group: the number of an earlier one may be another group's by now.
    void SetNumeroGroupeAdministration(Cardinal ANumero);

    // People may neither change nor delete protected groups. What comes from the server side does: it doesn't ask.
    void AjouterProtege(Cardinal ANumero) { FProteges.Valeur.Add(ANumero); }
    bool EstModifiable(Cardinal ANumero) const override { return !FProteges.Valeur.Contains(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !FProteges.Valeur.Contains(ANumero); }
    void Vider() override;

private:
    EtatXi<TypeEnsembleCardinal> FProteges{*this};
    EtatXi<Cardinal> FNumeroGroupeAdministration{*this};
};
