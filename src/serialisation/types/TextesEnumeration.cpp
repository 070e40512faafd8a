#include "serialisation/types/TextesEnumeration.h"

#include "platform/text/Texte.h"

Chaine TexteEnumeration(const DescriptionType& AType, Byte AValeur) {
    const TStringReprDecl* repr = GetStringReprType(&AType);
    return repr ? repr->ToStringRepr(&AValeur) : DeAscii(NomValeur(AType, AValeur));
}

Chaine TexteDansListe(std::span<const TexteDeValeur> ATextes, Byte AValeur) {
    if (AValeur >= ATextes.size())
        return {};
    const TexteDeValeur& texte = ATextes[AValeur];
    return texte.Fixe ? texte.Fixe : texte.Traduisible->Texte();
}

bool ValeurDansListe(std::span<const TexteDeValeur> ATextes, VueChaine ATexte, Byte& AValeur) {
    for (std::size_t valeur = 0; valeur < ATextes.size(); ++valeur) {
        if (TexteDansListe(ATextes, Byte(valeur)) == ATexte) {
            AValeur = Byte(valeur);
            return true;
        }
    }
    return false;
}
