#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

#include "objects/tables/staff/I_UtilisateursOriginaux.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

CLASSE_TABLE(TXiCopieUtilisateur)

Cardinal TXiCopieUtilisateur::CopieDeUtilisateur(Cardinal ANoOriginal) const {
    return ANoOriginal ? ParOriginal.Chercher({.NoOriginal = ANoOriginal}) : 0;
}

Cardinal TXiCopieUtilisateur::CopieDeNomPrenom(const Chaine& ANom, const Chaine& APrenom) const {
    return ANom.empty() ? 0 : ParNomPrenom.Chercher({.Nom = ANom, .Prenom = APrenom});
}

Cardinal TXiCopieUtilisateur::CopieUtilisateurConnecte() const {
    Ref<IUtilisateursOriginaux> utilisateurs = GetUtilisateursOriginaux();
    return utilisateurs ? CopieDeUtilisateur(utilisateurs->GetNumeroUtilisateurConnecte()) : 0;
}

Chaine TXiCopieUtilisateur::LibelleCopie(Cardinal ANumero) const {
    const TypeCopieUtilisateur& copie = GetArticleOuVide(ANumero);
    if (copie.Nom.empty())
        return {};
    Ref<IUtilisateursOriginaux> utilisateurs = GetUtilisateursOriginaux();
    Chaine civilite = utilisateurs ? utilisateurs->CiviliteUtilisateur(copie.NoOriginal) : Chaine();
    return Chaine(SansBlancs(Formater(u"%s %s %s", civilite, copie.Nom, copie.Prenom)));
}
