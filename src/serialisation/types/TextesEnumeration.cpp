/*
 * Turns enumeration values into text and back. For a type declared with a list of texts,
 * TexteEnumeration reaches TexteDansListe through the type's StringRepr; a type without a text
 * form gives its identifiers.
 */
#include "serialisation/types/TextesEnumeration.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Texte.h"

Chaine TexteEnumeration(const DescriptionType& AType, Byte AValeur) {
    const TStringReprDecl* repr = GetStringReprType(&AType);
    return repr ? repr->ToStringRepr(&AValeur) : DeAscii(NomValeur(AType, AValeur));
}

Chaine TexteEnsemble(const DescriptionType& AElement, UInt64 ABits) {
    TableauChaine textes;
    for (Byte valeur = 0; valeur <= AElement.Max; ++valeur) {
        // Bit n stands for value n: ABits of 5 gives the texts of 0 and 2.
        if (ABits >> valeur & 1)
            textes.push_back(TexteEnumeration(AElement, valeur));
    }
    return JoindreChaines(u", ", textes);
}

Chaine TexteDansListe(std::span<const TexteDeValeur> ATextes, Byte AValeur) {
    if (AValeur >= ATextes.size())
        return {};
    const TexteDeValeur& texte = ATextes[AValeur];
    return texte.Fixe ? texte.Fixe : texte.Traduisible->Texte();
}

bool ValeurDansListe(std::span<const TexteDeValeur> ATextes, VueChaine ATexte, Byte& AValeur) {
    for (std::size_t valeur = 0; valeur < ATextes.size(); ++valeur) {
        // Compares with what TexteDansListe gives now, so a translatable text is found only in its
        // present wording. The first of equal texts wins.
        if (TexteDansListe(ATextes, Byte(valeur)) == ATexte) {
            AValeur = Byte(valeur);
            return true;
        }
    }
    return false;
}
