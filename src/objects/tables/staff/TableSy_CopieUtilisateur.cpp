#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

#include "objects/tables/staff/I_UtilisateursOriginaux.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

CLASSE_TABLE(TXiCopieUtilisateur)

Cardinal TXiCopieUtilisateur::CopieDeUtilisateur(Cardinal AIdentOriginal) const {
    return AIdentOriginal ? ParOriginal.Chercher({.IdentOriginal = AIdentOriginal}) : 0;
}

Cardinal TXiCopieUtilisateur::CopieDeNomPrenom(const Chaine& ANom, const Chaine& APrenom) const {
    return ANom.empty() ? 0 : ParNomPrenom.Chercher({.Nom = ANom, .Prenom = APrenom});
}

Cardinal TXiCopieUtilisateur::CopieUtilisateurConnecte() const {
    Ref<IUtilisateursOriginaux> utilisateurs = GetUtilisateursOriginaux();
    return utilisateurs ? CopieDeUtilisateur(utilisateurs->GetIdentUtilisateurConnecte()) : 0;
}

Chaine TXiCopieUtilisateur::LibelleCopie(Cardinal ANumero) const {
    const TypeCopieUtilisateur& copie = GetArticleOuVide(ANumero);
    if (copie.Nom.empty())
        return {};
    Ref<IUtilisateursOriginaux> utilisateurs = GetUtilisateursOriginaux();
    Chaine civilite = utilisateurs ? utilisateurs->CiviliteUtilisateur(copie.IdentOriginal) : Chaine();
    return Chaine(SansBlancs(Formater(u"%s %s %s", civilite, copie.Nom, copie.Prenom)));
}
