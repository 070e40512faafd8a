/*
 * Makes, copies, clears and compares records through their descriptions. Memory is obtained and
 * freed here, while the descriptor builds and destroys what lies in it, so a RecordXi carries its
 * descriptor along for the deleter.
 */
#include "objects/engine/RecordXi.h"

#include <new>

void LibererRecord::operator()(void* ARecord) const {
    Descripteur->Detruire(ARecord);
    ::operator delete(ARecord);
}

RecordXi CreerRecord(const DescripteurRecord& ADescripteur) {
    void* memoire = ::operator new(ADescripteur.Type->Taille);
    ADescripteur.Construire(memoire);
    return RecordXi(memoire, {&ADescripteur});
}

RecordXi CopierRecord(const DescripteurRecord& ADescripteur, const void* ASource) {
    void* memoire = ::operator new(ADescripteur.Type->Taille);
    ADescripteur.ConstruireCopie(memoire, ASource);
    return RecordXi(memoire, {&ADescripteur});
}

// Ends the old contents first, so that the texts and lists release what they own, then builds an
// empty record at the same address.
void ViderRecord(const DescripteurRecord& ADescripteur, void* ARecord) {
    ADescripteur.Detruire(ARecord);
    ADescripteur.Construire(ARecord);
}

// Goes down the description to the simple values and compares only those by their bytes. Comparing
// a whole record that way would also compare its padding and the addresses inside its texts.
bool ContenusEgaux(const DescriptionType& AType, const void* AGauche, const void* ADroite) {
    auto gauche = static_cast<const Byte*>(AGauche), droite = static_cast<const Byte*>(ADroite);
    auto elementsEgaux = [&AType](const Byte* AElementsGauche, const Byte* AElementsDroite, std::size_t ANombre) {
        const DescriptionType& element = *AType.Element;
        // Here i counts bytes, not elements: three elements of 4 bytes are read at 0, 4 and 8.
        for (std::size_t i = 0; i < ANombre * element.Taille; i += element.Taille) {
            if (!ContenusEgaux(element, AElementsGauche + i, AElementsDroite + i))
                return false;
        }
        return true;
    };
    if (!AType.Champs.empty()) {
        return std::all_of(AType.Champs.begin(), AType.Champs.end(), [&](const ChampDecrit& AChamp) {
            return ContenusEgaux(*AChamp.Type, gauche + AChamp.Decalage, droite + AChamp.Decalage);
        });
    }
    if (AType.Sorte == tkUString)
        return *static_cast<const Chaine*>(AGauche) == *static_cast<const Chaine*>(ADroite);
    if (AType.Sorte == tkArray)
        return elementsEgaux(gauche, droite, AType.Nombre);
    if (const OperationsListe* liste = AType.Liste) {
        std::size_t nombre = liste->Nombre(AGauche);
        // The counts come first, since the elements are walked by a single count and the shorter
        // list would be read past its end.
        return nombre == liste->Nombre(ADroite) &&
               elementsEgaux(static_cast<const Byte*>(liste->Elements(AGauche)),
                             static_cast<const Byte*>(liste->Elements(ADroite)), nombre);
    }
    return std::memcmp(AGauche, ADroite, AType.Taille) == 0;
}
