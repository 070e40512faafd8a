#include "objects/values/bookings/Type_Administre.h"

TEXTE_TRADUISIBLE(Type_Administre, GroupeUtilisateur, u"Groupe utilisateur");
TEXTE_TRADUISIBLE(Type_Administre, Utilisateur, u"Utilisateur");
TEXTES_ENUMERATION(TypeGenreAdministre, RS_GroupeUtilisateur, RS_Utilisateur)

namespace {

Integer ComparerAdministre(const void* AGauche, const void* ADroite) {
    auto ordre = *static_cast<const TypeAdministre*>(AGauche) <=> *static_cast<const TypeAdministre*>(ADroite);
    return (ordre > 0) - (ordre < 0);
}

}  // namespace

const AttributsType Attributs_TypeAdministre{.Comparateur = ComparerAdministre};
