/*
 * Gives week domains their list and text forms, and supplies the functions by which generic code
 * serialises, compares and displays them. Texts go through week numbers, while serialisation moves
 * the raw 64 bits, so that bits that are no weeks are stored and restored too.
 */
#include "serialisation/values/Domaine.h"

#include "foundation/text/Intervalles.h"
#include "serialisation/types/AttributsType.h"

std::vector<Integer> TypeDomaine::ToDynArray() const {
    std::vector<Integer> semaines;
    // BitsDeSemaine reaches bit 55, so this list may hold 53 to 55, which a loop over the domain
    // itself leaves out.
    for (Cardinal semaine : BitsPresents(FBits & BitsDeSemaine))
        semaines.push_back(Integer(semaine));
    return semaines;
}

Chaine TypeDomaine::ToString() const {
    TTexteIntervalles texte;
    for (Cardinal semaine : *this)
        texte.Ajouter(semaine);
    return texte.Terminer();
}

bool TypeDomaine::FromString(VueChaine AChaine) {
    Vider();
    return LireIntervalles(AChaine, [this](Integer ADebut, Integer AFin) {
        // Tested while still signed: a negative bound would become a huge Cardinal.
        auto estSemaine = [](Integer ANombre) { return ANombre >= 1 && ANombre <= Integer(DerniereSemaineAnnee); };
        if (!estSemaine(ADebut) || !estSemaine(AFin))
            return false;
        AjouterIntervalle(Cardinal(ADebut), Cardinal(AFin));
        return true;
    });
}

namespace {

Integer SerialiserDomaine(TypeModeSerialisation AMode, void* AContenu, IFormatterTypesSimples& AFormatter) {
    auto& domaine = *static_cast<TypeDomaine*>(AContenu);
    if (AMode == mSerialise)
        return AFormatter.WriteInt64(Int64(domaine.EnBits()));
    // Starts from the current bits, so a read that leaves the variable alone leaves the domain
    // alone.
    Int64 bits = Int64(domaine.EnBits());
    Integer lus = AFormatter.ReadInt64(bits);
    domaine = TypeDomaine::DepuisBits(UInt64(bits));
    return lus;
}

Integer ComparerContenus(const void* AGauche, const void* ADroite) {
    return ComparerDomaines(*static_cast<const TypeDomaine*>(AGauche), *static_cast<const TypeDomaine*>(ADroite));
}

// Every week by itself, unlike ToString.
constexpr TStringReprDecl Repr{[](const void* AContenu) {
    Chaine texte = u"[";
    for (Cardinal semaine : *static_cast<const TypeDomaine*>(AContenu)) {
        // Size 1 is the bracket alone: weeks 1 to 3 give "[1,2,3]".
        if (texte.size() > 1)
            texte += u',';
        texte += CardinalEnTexte(semaine);
    }
    return texte + u']';
}};

}  // namespace

constexpr AttributsType Attributs_TypeDomaine{SerialiserDomaine, ComparerContenus, &Repr};
