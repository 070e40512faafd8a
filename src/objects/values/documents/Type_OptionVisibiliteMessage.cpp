#include "objects/values/documents/Type_OptionVisibiliteMessage.h"

TEXTE_TRADUISIBLE(Type_OptionVisibiliteMessage, OVM_Etudiants, u"Etudiants");
TEXTES_ENUMERATION(TypeOptionVisibiliteMessage, RS_OVM_Etudiants)

Chaine LibelleOptionsVisibiliteMessage(TypeOptionsVisibiliteMessage AOptions) {
    Chaine libelle;
    for (Byte rang = 0; rang < Decrit<TypeOptionVisibiliteMessage>::Nombre; ++rang) {
        auto option = TypeOptionVisibiliteMessage(rang);
        if (AOptions.Contient(option))
            libelle += (libelle.empty() ? u"" : u", ") + TexteEnumeration(option);
    }
    return libelle;
}
