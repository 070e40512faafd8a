#include "objects/tables/staff/TableSy_Personnel.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/IdentifiantLibre.h"
#include "objects/tables/establishment/TableSy_Civilite.h"

CLASSE_TABLE(TXiPersonnel)

Cardinal TXiPersonnel::PersonnelDeIdentifiantConnexion(const Chaine& AIdentifiant) const {
    Cardinal numero = PersonnelDeIdentifiant(AIdentifiant);
    return GetArticleOuVide(numero).IdentifiantConnexion == AIdentifiant ? numero : 0;
}

Cardinal TXiPersonnel::PersonnelDeIdentifiantCAS(const Chaine& AIdentifiant) const {
    if (AIdentifiant.empty())
        return 0;
    for (Cardinal numero : ParIdentifiantCAS.ListeNumeros({.IdentifiantCAS = AIdentifiant})) {
        if (GetArticle(numero)->IdentifiantCAS == AIdentifiant)
            return numero;
    }
    return 0;
}

bool TXiPersonnel::EstPersonnelDeGenre(Cardinal ANumero, TypeGenrePersonnel AGenre) const {
    const TypePersonnel* personnel = GetArticle(ANumero);
    return personnel && personnel->Genre == AGenre;
}

TableauCardinal TXiPersonnel::Appariteurs() const {
    return Selectionner(TousLesNumeros(),
                        [](const TypePersonnel& APersonnel) { return APersonnel.Genre == GP_Appariteur; });
}

Chaine TXiPersonnel::NomPersonnel(Cardinal ANumero, bool AAvecCivilite, bool AAvecPrenoms) const {
    const TypePersonnel* personnel = GetArticle(ANumero);
    if (!personnel)
        return {};
    const TypeCivilite* civilite =
        AAvecCivilite ? Base().Xi<TXiCivilite>().GetArticle(personnel->NumeroCivilite) : nullptr;
    Chaine nom = civilite ? civilite->Nom + u' ' + personnel->Nom : personnel->Nom;
    return AAvecPrenoms ? nom + u' ' + personnel->Prenoms : nom;
}

Chaine TXiPersonnel::IdentifiantConnexionDisponible(VueChaine AProposition) const {
    return IdentifiantLibre(AProposition,
                            [this](const Chaine& AIdentifiant) { return PersonnelDeIdentifiant(AIdentifiant) != 0; });
}
