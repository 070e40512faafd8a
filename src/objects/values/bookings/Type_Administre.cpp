#include "objects/values/bookings/Type_Administre.h"

#include "platform/text/Format.h"
#include "serialisation/types/AttributsType.h"

TEXTE_TRADUISIBLE(Type_Administre, GroupeUtilisateur, u"Groupe utilisateur");
TEXTE_TRADUISIBLE(Type_Administre, Utilisateur, u"Utilisateur");

namespace {

Integer ComparerAdministre(const void* AGauche, const void* ADroite) {
    auto ordre = *static_cast<const TypeAdministre*>(AGauche) <=> *static_cast<const TypeAdministre*>(ADroite);
    return (ordre > 0) - (ordre < 0);
}

}  // namespace

const AttributsType Attributs_TypeAdministre{.Comparateur = ComparerAdministre};

Chaine GenreAdministreEnChaine(TypeGenreAdministre AGenre) {
    return AGenre == Grp ? RS_GroupeUtilisateur : RS_Utilisateur;
}
