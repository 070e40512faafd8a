/*
 * Finds, moves and stores the elements of a fixed-length order. A move erases and reinserts, so
 * the length stays the same. In a property tree the order is a node with one entry for each
 * position, such as "OrdreContenu.Elt_0".
 */
#include "export/OrdresNodeTreeControl.h"

#include "platform/text/Nombres.h"
#include "serialisation/options/SauvegardeurProprietes.h"

namespace {

Chaine CleElement(VueChaine ANomProp, Integer AOrdre) {
    return Chaine(ANomProp) + u".Elt_" + EntierEnTexte(AOrdre);
}

}  // namespace

Integer TOrdresNodeTreeControl::GetOrdre(Integer AElement) const {
    auto position = std::ranges::find(FListe, AElement);
    return position == FListe.end() ? Aucun : Integer(position - FListe.begin());
}

bool TOrdresNodeTreeControl::Inserer(Integer AEltOrigine, Integer AEltCible, bool AAvantCible) {
    Integer origine = GetOrdre(AEltOrigine);
    Integer cible = GetOrdre(AEltCible);
    if (origine == Aucun || cible == Aucun)
        return false;

    // The gap where the element should land, counted before it is taken out. The gaps on either
    // side of it change nothing. In 0 1 2 3, moving 0 behind 2 gives gap 3; erasing shifts it to
    // 2, and the result is 1 2 0 3.
    Integer insertion = AAvantCible ? cible : cible + 1;
    if (insertion == origine || insertion == origine + 1)
        return false;
    FListe.erase(FListe.begin() + origine);
    FListe.insert(FListe.begin() + (origine < insertion ? insertion - 1 : insertion), AEltOrigine);
    return true;
}

void TOrdresNodeTreeControlSy::LireProps(const TProprietes& AProprietes, VueChaine ANomProp) {
    const TypeValeurProp* arbre = AProprietes.Chercher(ANomProp);
    if (!arbre || arbre->En<TProprietes>().NbProprietes() != NombreElements())
        return;

    // Read into a copy first, so that a missing position leaves the present order untouched.
    TOrdresNodeTreeControl lus(NombreElements());
    for (Integer ordre = 0; ordre < NombreElements(); ++ordre) {
        const TypeValeurProp* element = AProprietes.Chercher(CleElement(ANomProp, ordre));
        if (!element)
            return;
        lus.SetElement(ordre, element->En<Integer>());
    }
    Copie(lus);
}

void TOrdresNodeTreeControlSy::EcrireProps(TProprietes& AProprietes, VueChaine ANomProp) const {
    if (Items().empty())
        return;
    AProprietes.Ajouter(ANomProp, TProprietes());
    for (Integer ordre = 0; ordre < NombreElements(); ++ordre)
        AProprietes.Ajouter(CleElement(ANomProp, ordre), GetElement(ordre));
}
