#include "objects/engine/InfosChamps.h"

#include "objects/engine/RecordXi.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/types/TextesEnumeration.h"

namespace {

Int64 LireOrdinal(const DescriptionType& AType, const void* AValeur) {
    UInt64 bits = 0;
    std::memcpy(&bits, AValeur, AType.Taille);
    int inutiles = 64 - 8 * int(AType.Taille);
    return AType.Min < 0 ? Int64(bits << inutiles) >> inutiles : Int64(bits);
}

Extended LireFlottant(const DescriptionType& AType, const void* AValeur) {
    if (AType.Flottant == ftSingle)
        return *static_cast<const Single*>(AValeur);
    return AType.Flottant == ftExtended ? *static_cast<const Extended*>(AValeur) : *static_cast<const Double*>(AValeur);
}

Chaine TexteEnsemble(const DescriptionType& AType, const void* AValeur) {
    Chaine texte;
    for (Byte valeur = 0; valeur <= AType.Element->Max; ++valeur) {
        if (UInt64(LireOrdinal(AType, AValeur)) >> valeur & 1)
            texte += (texte.empty() ? u"" : u",") + TexteEnumeration(*AType.Element, valeur);
    }
    return u'[' + texte + u']';
}

Chaine TexteValeur(const DescriptionType& AType, const void* AValeur) {
    if (const TStringReprDecl* repr = GetStringReprType(&AType))
        return repr->ToStringRepr(AValeur);
    switch (AType.Sorte) {
        case tkInteger:
        case tkInt64:
            return EntierEnTexte(LireOrdinal(AType, AValeur));
        case tkEnumeration:
            return TexteEnumeration(AType, *static_cast<const Byte*>(AValeur));
        case tkSet:
            return TexteEnsemble(AType, AValeur);
        case tkFloat:
            return ReelEnTexte(LireFlottant(AType, AValeur), SeparateurDecimal());
        case tkWChar:
            return Chaine(1, *static_cast<const Char*>(AValeur));
        case tkUString:
            return *static_cast<const Chaine*>(AValeur);
        default:
            return u'(' + DeAscii(AType.Nom) + u')';
    }
}

}  // namespace

Chaine TInfoChamp::ToString() const {
    return Formater(u"%s @%u : %s", DeAscii(Nom), Decalage, DeAscii(NomSorte(Type->Sorte)));
}

Chaine TInfoChamp::StrContenuChamp(const void* ARecord) const {
    try {
        return TexteValeur(*Type, static_cast<const Byte*>(ARecord) + Decalage);
    } catch (const Exception&) {
        return u"<Invalide, exception dans TInfoChamp.StrContenuChamp>";
    }
}

TInfosChamps::TInfosChamps(const DescriptionType& ARecord, TypeModeFiltreChamps AMode) {
    AjouterContenu(ARecord, {}, 0, true);
    if (AMode == mfStd)
        std::erase_if(FChamps, [](const TInfoChamp& AChamp) { return !AChamp.Lisible; });
}

std::vector<std::string> TInfosChamps::CompareContenus(const void* AGauche, const void* ADroite) const {
    auto gauche = static_cast<const Byte*>(AGauche), droite = static_cast<const Byte*>(ADroite);
    std::vector<std::string> noms;
    for (const TInfoChamp& champ : FChamps) {
        if (!ContenusEgaux(*champ.Type, gauche + champ.Decalage, droite + champ.Decalage))
            noms.push_back(champ.Nom);
    }
    return noms;
}

TableauChaine TInfosChamps::StrContenu(const void* ARecord, bool AAvecNomChamp) const {
    TableauChaine textes;
    for (const TInfoChamp& champ : FChamps)
        textes.push_back((AAvecNomChamp ? DeAscii(champ.Nom) + u':' : u"") + champ.StrContenuChamp(ARecord));
    return textes;
}

Chaine TInfosChamps::ToString() const {
    Chaine texte;
    for (const TInfoChamp& champ : FChamps)
        texte += champ.ToString() + u"; ";
    return texte;
}

void TInfosChamps::AjouterContenu(const DescriptionType& AType, const std::string& ANom, Cardinal ADecalage,
                                  bool ALisible) {
    for (const ChampDecrit& champ : AType.Champs)
        Ajouter(*champ.Type, (ANom.empty() ? "" : ANom + '.') + champ.Nom, ADecalage + champ.Decalage, ALisible);
    if (AType.Sorte != tkArray || AType.Indice->Sorte != tkEnumeration)
        return;
    for (Cardinal i = 0; i < AType.Nombre; ++i) {
        std::string nom = ANom + '[' + std::string(NomValeur(*AType.Indice, i)) + ']';
        Ajouter(*AType.Element, nom, ADecalage + i * AType.Element->Taille, ALisible);
    }
}

// A text form of its own stands for all that a field holds; a record without one is told by its fields.
void TInfosChamps::Ajouter(const DescriptionType& AType, const std::string& ANom, Cardinal ADecalage, bool ALisible) {
    bool avecTexte = GetStringReprType(&AType);
    FChamps.push_back({ANom, ADecalage, &AType, ALisible && (avecTexte || AType.Champs.empty())});
    AjouterContenu(AType, ANom, ADecalage, ALisible && !avecTexte);
}
