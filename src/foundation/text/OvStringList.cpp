/*
 * Keeps a text as separate lines and edits it by line and column. Loading and saving cut and join
 * at CR LF, so the lines themselves hold none. Distances, moves and deletions share one way of
 * counting, in which a line break weighs nothing, and they rely on Longueur to refuse lines that
 * don't exist.
 */
#include "foundation/text/OvStringList.h"

#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(OvStringList, Indice, u"Indice de liste hors limites (%d)");

namespace {

constexpr VueChaine SautDeLigne = u"\r\n";

}  // namespace

void TOvStringList::LoadFromString(VueChaine AString) {
    Lignes.clear();
    while (true) {
        // A text without a break, even an empty one, gives one line; one that ends with a break
        // gives an empty last line.
        std::size_t fin = AString.find(SautDeLigne);
        Lignes.emplace_back(AString.substr(0, fin));
        if (fin == VueChaine::npos)
            return;
        AString.remove_prefix(fin + SautDeLigne.size());
    }
}

Chaine TOvStringList::SaveToString() const {
    Chaine texte;
    for (const Chaine& ligne : Lignes) {
        if (&ligne != &Lignes.front())
            texte += SautDeLigne;
        texte += ligne;
    }
    return texte;
}

void TOvStringList::SaveToFile(VueChaine AFichier) const {
    Chaine texte = u'\uFEFF' + SaveToString();
    // Only the file ends with a break: in SaveToString it would come back from LoadFromString as
    // one more empty line.
    if (!Lignes.empty())
        texte += SautDeLigne;
    RemplacerFichier(AFichier, OctetsDe(EnUtf8(texte)));
}

bool TOvStringList::SauverEnFichierUTF8(VueChaine AFichier) const {
    try {
        SaveToFile(AFichier);
        return true;
    } catch (const EStreamError&) {
        // Without a file at that place the failure has another cause, and the caller gets the
        // exception.
        if (!FichierExiste(AFichier))
            throw;
        return false;
    }
}

Integer TOvStringList::SupprimerSection(Integer ALigneDebut, Integer AColonneDebut, Integer ALigneFin,
                                        Integer AColonneFin) {
    // In an empty list this makes the line -1, for which Longueur raises EListError.
    if (ALigneFin >= Nombre()) {
        ALigneFin = Nombre() - 1;
        AColonneFin = Longueur(ALigneFin) + 1;
    }
    Integer supprimes = DistanceEntrePositions(ALigneDebut, AColonneDebut, ALigneFin, AColonneFin);
    // Length + 1 is a valid column: it stands behind the last character.
    if (supprimes < 0 || AColonneDebut < 1 || AColonneDebut > Longueur(ALigneDebut) + 1 || AColonneFin < 1 ||
        AColonneFin > Longueur(ALigneFin) + 1)
        throw EListError(RS_Indice.Formater(ALigneDebut));
    Chaine reste = Lignes[std::size_t(ALigneFin)].substr(std::size_t(AColonneFin - 1));
    Lignes[std::size_t(ALigneDebut)].replace(std::size_t(AColonneDebut - 1), Chaine::npos, reste);
    Lignes.erase(Lignes.begin() + ALigneDebut + 1, Lignes.begin() + ALigneFin + 1);
    return supprimes;
}

Integer TOvStringList::DistanceEntrePositions(Integer ALigneDebut, Integer AColonneDebut, Integer ALigneFin,
                                              Integer AColonneFin) const {
    if (ALigneFin < ALigneDebut || (ALigneFin == ALigneDebut && AColonneFin < AColonneDebut))
        return -DistanceEntrePositions(ALigneFin, AColonneFin, ALigneDebut, AColonneDebut);
    if (ALigneFin >= Nombre()) {
        ALigneFin = Nombre() - 1;
        AColonneFin = Longueur(ALigneFin) + 1;
    }
    // The difference of the columns, plus the length of each line left behind: 2 - 3 + 4 = 3 in
    // the example of SupprimerSection.
    Integer distance = AColonneFin - AColonneDebut;
    for (Integer ligne = ALigneDebut; ligne < ALigneFin; ++ligne)
        distance += Longueur(ligne);
    return distance;
}

Integer TOvStringList::DeplacerPosition(Integer& ALigne, Integer& AColonne, Integer ADelta) const {
    Integer derniere = Nombre() - 1;
    if (ALigne > derniere) {
        ALigne = derniere;
        AColonne = Longueur(derniere) + 1;
        return ADelta;
    }
    AColonne += ADelta;
    while (AColonne > Longueur(ALigne) && ALigne < derniere)
        AColonne -= Longueur(ALigne++);
    if (AColonne > Longueur(ALigne)) {
        ADelta -= AColonne - Longueur(ALigne);
        AColonne = Longueur(ALigne);
    }
    // Column 0 is the last character of the line before, -1 the one in front of that.
    while (AColonne < 1 && ALigne > 0)
        AColonne += Longueur(--ALigne);
    if (AColonne < 1) {
        ADelta -= AColonne - 1;
        AColonne = 1;
    }
    return ADelta;
}

Integer TOvStringList::Longueur(Integer ALigne) const {
    if (ALigne < 0 || ALigne >= Nombre())
        throw EListError(RS_Indice.Formater(ALigne));
    return Integer(Lignes[std::size_t(ALigne)].size());
}
