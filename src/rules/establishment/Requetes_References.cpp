/*
 * Tells whether a record is still referred to by asking the tables that can point to it for their
 * referring rows. Each question passes those lists to ToutesVides and holds when not one row is
 * found. A new table that refers to one of these records must be added to the matching question,
 * or the record will look unused.
 */
#include "rules/establishment/Requetes_References.h"

#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_Responsable.h"

namespace {

// The lists are arguments, so all of them are built before the first is tested. With no list at
// all the answer is true.
bool ToutesVides(const auto&... AListes) {
    return (AListes.empty() && ...);
}

}  // namespace

bool TRequetesLieu::LieuInutilise(Cardinal ALieu) const {
    return ToutesVides(Xi<TXiEleve>().ElevesNesDansLieu(ALieu), Xi<TXiEleve>().ElevesDeVille(ALieu),
                       Xi<TXiResponsable>().ResponsablesDeLaVille(ALieu),
                       Xi<TXiRessource>().RessourcesDeLaVille(ALieu));
}

bool TRequetesPays::PaysInutilise(Cardinal APays) const {
    // Students refer to a country in two separate ways, by nationality and through ElevesDuPays,
    // and either one keeps it in use.
    return ToutesVides(Xi<TXiEleve>().ElevesDeNationalite(APays), Xi<TXiEleve>().ElevesDuPays(APays),
                       Xi<TXiResponsable>().ResponsablesDuPays(APays), Xi<TXiRessource>().RessourcesDuPays(APays),
                       Xi<TXiLieu>().LieuxDuPays(APays));
}

bool TRequetesProvince::ProvinceInutilisee(Cardinal AProvince) const {
    return ToutesVides(Xi<TXiEleve>().ElevesDeProvince(AProvince),
                       Xi<TXiResponsable>().ResponsablesDeLaProvince(AProvince),
                       Xi<TXiRessource>().RessourcesDeLaProvince(AProvince));
}

bool TRequetesTypologieCours::TypologieSupprimable(Cardinal ATypologie) const {
    // The reserved type is recognised by its name, not by its number. This test comes first, so
    // for that type none of the lists is built.
    return Xi<TXiTypologieCours>().GetArticleOuVide(ATypologie).Nom != TXiTypologieCours::NomTypologieAucune &&
           ToutesVides(Xi<TXiCours>().CoursDeLaTypologie(ATypologie), Xi<TXiApportCursus>().ApportsDuType(ATypologie),
                       Xi<TXiModeleCours>().ModelesDeLaTypologie(ATypologie),
                       Xi<TXiDemandeReservationHistoriqueCours>().HistoriquesDeLaTypologie(ATypologie));
}
