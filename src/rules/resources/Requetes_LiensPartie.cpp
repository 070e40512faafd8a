/*
 * Decides whether two parts are linked, may be linked, or are linked through their students, and
 * lists links and the parts they join. Much depends on whether both ends have the same mother:
 * LienEntreMeresDifferentes settles that for a stored link, and the lists filter on it. A link may
 * hold a given part at either end, so searches look from both sides.
 */
#include "rules/resources/Requetes_LiensPartie.h"

#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/students/Requetes_Eleves.h"

bool TRequetesLiensPartie::SontLiees(Cardinal APartie1, Cardinal APartie2) const {
    return Xi<TXiLiensPartie>().LienEntreParties(APartie1, APartie2);
}

// ASelonEleves is written in both cases, and is false for parts that aren't linked, without a
// search among the students.
bool TRequetesLiensPartie::SontLieesEtSelonEleves(Cardinal APartie1, Cardinal APartie2, bool& ASelonEleves) const {
    bool liees = SontLiees(APartie1, APartie2);
    ASelonEleves = liees && SontLiesSelonEleves(APartie1, APartie2);
    return liees;
}

bool TRequetesLiensPartie::SontLiesSelonEleves(Cardinal APartie1, Cardinal APartie2) const {
    const auto& ressources = Xi<TXiRessource>();
    if (ressources.GenreRessource(APartie1) == Option || ressources.GenreRessource(APartie2) == Option)
        return false;
    // Between two classes the general parameter decides. Within one class its own LiensSelonEleves
    // does, and reading it through APartie1 is enough because the mother is the same.
    bool permis =
        LienEntreMeresDifferentes(Xi<TXiLiensPartie>().LienEntreParties(APartie1, APartie2))
            ? bool(FBase.Parametres<TParametresConfiguration>().LienSelonAutresClasses)
            : ressources.GetArticleOuVide(TRequetesRessources(FBase).RessourceMere(APartie1)).LiensSelonEleves;
    // The students are searched only once the setting permits it.
    return permis && TRequetesEleves(FBase).ExisteEleveCommun(APartie1, APartie2, 0);
}

// With different mothers, management by students must be on and a student shared. With the same
// mother no student is needed, but neither side may be the class itself.
bool TRequetesLiensPartie::PeuventEtreLiees(Cardinal APartie1, Cardinal APartie2) const {
    TRequetesRessources ressources(FBase);
    if (ressources.RessourceMere(APartie1) != ressources.RessourceMere(APartie2))
        return FBase.Parametres<TParametresConfiguration>().GestionParEleves &&
               TRequetesEleves(FBase).ExisteEleveCommun(APartie1, APartie2, 0);
    const TXiRessource& xi = Xi<TXiRessource>();
    return xi.GenreRessource(APartie1) != Classe && xi.GenreRessource(APartie2) != Classe;
}

bool TRequetesLiensPartie::LienEntreMeresDifferentes(Cardinal ALien) const {
    const TypeLiensPartie& lien = Xi<TXiLiensPartie>().GetArticleOuVide(ALien);
    TRequetesRessources ressources(FBase);
    return ressources.RessourceMere(lien.NumeroRessource1) != ressources.RessourceMere(lien.NumeroRessource2);
}

// The two indexes cover the two ends: for part 15, the first finds a link 15-20 and the second a
// link 12-15.
TableauCardinal TRequetesLiensPartie::ListeLiensDeLaRessource(Cardinal APartie, bool AAutreMereSeulement) const {
    const auto& xiLiens = Xi<TXiLiensPartie>();
    TableauCardinal liens = xiLiens.ParRessources12.ListeNumeros({.NumeroRessource1 = APartie}, 1);
    AjouterNumeros(liens, xiLiens.ParRessources21.ListeNumeros({.NumeroRessource2 = APartie}, 1));
    if (AAutreMereSeulement)
        std::erase_if(liens, [&](Cardinal ALien) { return !LienEntreMeresDifferentes(ALien); });
    return liens;
}

TableauCardinal TRequetesLiensPartie::ListeLiensEntreMeresDifferentes() const {
    TableauCardinal liens = Xi<TXiLiensPartie>().ParRessources12.TousLesNumeros();
    std::erase_if(liens, [&](Cardinal ALien) { return !LienEntreMeresDifferentes(ALien); });
    return liens;
}

// The two filters exclude each other, so asking for both gives an empty list.
TableauCardinal TRequetesLiensPartie::ListeRessourcesLiees(Cardinal APartie, bool AMemeMereSeulement,
                                                           bool AAutreMereSeulement) const {
    TableauCardinal parties;
    for (Cardinal numero : ListeLiensDeLaRessource(APartie, AAutreMereSeulement)) {
        if (AMemeMereSeulement && LienEntreMeresDifferentes(numero))
            continue;
        // The dereference counts on each number just listed still having its article.
        const TypeLiensPartie& lien = *Xi<TXiLiensPartie>().GetArticle(numero);
        // Takes whichever end is not APartie: link 12-15 gives 12 when asked for 15.
        parties.push_back(lien.NumeroRessource1 == APartie ? lien.NumeroRessource2 : lien.NumeroRessource1);
    }
    return parties;
}
