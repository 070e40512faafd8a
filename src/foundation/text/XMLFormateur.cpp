/*
 * Inserts, moves, sorts and removes nodes of an XML tree together with the whitespace texts that
 * indent them. Insertions pass through Placer, which adds the line breaks and tabs around the new
 * node; SupprimerElement takes them away again. A move is a copy put in place followed by a
 * removal, and sorting repeats such moves until a scan finds nothing out of order. Nothing is
 * stored between calls: depths and positions are worked out from the tree each time.
 */
#include "foundation/text/XMLFormateur.h"

#include "platform/text/Texte.h"

namespace {

constexpr Integer LargeurTitre = 69;

bool EstTexte(TNoeudXml ANode) {
    return ANode.Type() == TypeNoeudXml::Texte;
}
bool EstCommentaire(TNoeudXml ANode) {
    return ANode.Type() == TypeNoeudXml::Commentaire;
}

Chaine Retrait(Integer AProfondeur) {
    // A negative depth, such as the document node's -1, gives a bare line break.
    return u"\r\n" + Chaine(std::size_t(std::max(AProfondeur, 0)), u'\t');
}

Chaine Repeter(Char AChar, Integer ANombre) {
    return Chaine(std::size_t(std::max(ANombre, 0)), AChar);
}

TNoeudXml NoeudA(TNoeudXml ANodePere, Integer APosition) {
    // An empty node means the end for the callers, so -1 and a position past the last child lead
    // to the same place.
    if (APosition < 0)
        return TNoeudXml();
    TNoeudXml noeud = ANodePere.PremierEnfant();
    for (; noeud && APosition > 0; --APosition)
        noeud = noeud.Suivant();
    return noeud;
}

// Makes room for a child, has it put there by AAjouter and lays out what follows.
template <class Fonction>
TNoeudXml Placer(TNoeudXml ANodePere, TNoeudXml ANodeBefore, const Fonction& AAjouter) {
    // Into an empty element at depth 0 go a break with one tab, the child, and a bare break for
    // the closing tag. Appending another child lengthens that last break by a tab, so that it
    // indents the child, and adds a new bare one behind. In front of ANodeBefore the indentation
    // is already there; the new node takes it over and ANodeBefore gets its own.
    Integer profondeur = TXMLFormateur::Indentation(ANodePere);
    TNoeudXml dernier = ANodePere.DernierEnfant();
    if (!dernier)
        ANodePere.AjouterTexte(Retrait(profondeur + 1));
    else if (!ANodeBefore && EstTexte(dernier))
        dernier.DefinirValeur(dernier.Valeur() + u'\t');
    TNoeudXml ajoute = AAjouter(ANodeBefore);
    ANodePere.AjouterTexte(Retrait(ANodeBefore ? profondeur + 1 : profondeur), ANodeBefore);
    return ajoute;
}

using Direction = TNoeudXml (TNoeudXml::*)() const;  // Precedent or Suivant

// The comment that stands beside the node, behind texts only.
TNoeudXml CommentaireVoisin(TNoeudXml ANode, Direction AVoisin) {
    // The direction is a pointer to a member function, so the same walk serves both sides of the
    // node.
    TNoeudXml voisin = (ANode.*AVoisin)();
    while (EstTexte(voisin))
        voisin = (voisin.*AVoisin)();
    return EstCommentaire(voisin) ? voisin : TNoeudXml();
}

// That comment and the texts in front of it.
void SupprimerCommentaireVoisin(TNoeudXml ANode, Direction AVoisin) {
    // The neighbour is asked for anew at each turn, because the one before has just been removed.
    // Call this only when CommentaireVoisin has found a comment: whatever stands behind the texts
    // is removed unchecked.
    while (EstTexte((ANode.*AVoisin)()))
        (ANode.*AVoisin)().Supprimer();
    (ANode.*AVoisin)().Supprimer();
}

// The first element whose key is below one met before it goes in front of that one. False when all are in order.
bool DeplacerPremierMalPlace(TNoeudXml ANodePere, VueChaine AAttribut) {
    struct Fils {
        Chaine Cle;
        Integer Position;
    };
    // Sorted by key, with the position of the first element that had each key. Positions count
    // nodes of every type, as DeplacerElement expects.
    std::vector<Fils> tries;
    Integer position = 0;
    for (TNoeudXml fils = ANodePere.PremierEnfant(); fils; fils = fils.Suivant(), ++position) {
        if (fils.Type() != TypeNoeudXml::Element)
            continue;
        // An element without the attribute has an empty key and sorts to the front.
        Chaine cle = fils.Attribut(AAttribut).value_or(Chaine());
        auto place = std::lower_bound(tries.begin(), tries.end(), cle, [](const Fils& AFils, VueChaine ACle) {
            return ComparerSansCasse(AFils.Cle, ACle) < 0;
        });
        // An equal key isn't entered twice. An element that repeats it is compared with the next
        // greater key only, so equal elements keep their order.
        if (place == tries.end() || ComparerSansCasse(place->Cle, cle) != 0)
            place = tries.insert(place, {cle, position});
        // A greater key was met earlier, so this element is late. With the keys "b", "a", the "a"
        // moves to the position of "b". The scan stops there, since the move makes the recorded
        // positions stale.
        if (++place != tries.end()) {
            TXMLFormateur::DeplacerElement(fils, place->Position);
            return true;
        }
    }
    return false;
}

}  // namespace

Integer TXMLFormateur::Indentation(TNoeudXml ANode) {
    // The document node is the topmost parent, so counting from -1 gives its element 0.
    Integer profondeur = -1;
    for (TNoeudXml parent = ANode.Parent(); parent; parent = parent.Parent())
        ++profondeur;
    return profondeur;
}

TNoeudXml TXMLFormateur::AjouterElement(TNoeudXml ANodePere, TNoeudXml ANodeSource, TNoeudXml ANodeBefore) {
    // A node can't be put in front of itself; it is already in its place.
    if (ANodeSource == ANodeBefore)
        return ANodeSource;
    return Placer(ANodePere, ANodeBefore, [&](TNoeudXml AAvant) { return ANodePere.Inserer(ANodeSource, AAvant); });
}
TNoeudXml TXMLFormateur::AjouterElement(TNoeudXml ANodePere, TNoeudXml ANodeSource, Integer APosition) {
    return AjouterElement(ANodePere, ANodeSource, NoeudA(ANodePere, APosition));
}
TNoeudXml TXMLFormateur::AjouterElement(TNoeudXml ANodePere, VueChaine ATag, TNoeudXml ANodeBefore) {
    return Placer(ANodePere, ANodeBefore, [&](TNoeudXml AAvant) { return ANodePere.AjouterElement(ATag, AAvant); });
}
TNoeudXml TXMLFormateur::AjouterElement(TNoeudXml ANodePere, VueChaine ATag, Integer APosition) {
    return AjouterElement(ANodePere, ATag, NoeudA(ANodePere, APosition));
}
TNoeudXml TXMLFormateur::AjouterElement(TNoeudXml ANodePere, VueChaine ATag, VueChaine AValeur, Integer APosition) {
    TNoeudXml element = AjouterElement(ANodePere, ATag, APosition);
    element.AjouterTexte(AValeur);
    return element;
}

TNoeudXml TXMLFormateur::AjouterCommentaire(TNoeudXml ANodePere, VueChaine ACommentaire, TNoeudXml ANodeBefore) {
    // A level takes four characters off the line, so that the right edges meet when a tab is four
    // wide: 69 asterisks under the document's element, 65 one level deeper. XML forbids "--"
    // inside a comment, hence the replacement, which keeps the length.
    Chaine texte = ACommentaire == u"*" ? Repeter(u'*', LargeurTitre - 4 * Indentation(ANodePere))
                                        : Remplacer(ACommentaire, u"--", u"==");
    return Placer(ANodePere, ANodeBefore,
                  [&](TNoeudXml AAvant) { return ANodePere.AjouterCommentaire(texte, AAvant); });
}

void TXMLFormateur::AjouterCommentaireTitre(TNoeudXml ANodePere, VueChaine ACommentaire, TNoeudXml ANodeBefore) {
    // The three comments go in front of the same node one after the other, and so stand in the
    // order of the calls.
    AjouterCommentaire(ANodePere, u"*", ANodeBefore);
    if (ACommentaire.empty())
        return;
    // The 4 stands for the two blanks on each side. A comment too long for the line gives a
    // negative rest, which Repeter takes as none.
    Integer reste = LargeurTitre - 4 - 4 * Indentation(ANodePere) - Integer(ACommentaire.size());
    AjouterCommentaire(ANodePere, u"  " + Chaine(ACommentaire) + u"  " + Repeter(u' ', reste), ANodeBefore);
    AjouterCommentaire(ANodePere, u"*", ANodeBefore);
}

void TXMLFormateur::AjouterXML(TNoeudXml ANodePere, VueChaine AContenu) {
    TDocumentXml document;
    // The wrapper lets the piece hold several elements side by side, where a document allows one.
    // Its children belong to another document and are copied, so the loop can go on from each of
    // them.
    document.Lire(u"<root>" + Chaine(AContenu) + u"</root>");
    for (TNoeudXml enfant = document.Racine().PremierEnfant(); enfant; enfant = enfant.Suivant())
        AjouterElement(ANodePere, enfant, -1);
}

void TXMLFormateur::SupprimerElement(TNoeudXml ANode) {
    // The surroundings are read before anything is removed, as they decide which case applies.
    TNoeudXml precedent = ANode.Precedent(), suivant = ANode.Suivant();
    bool avant = bool(CommentaireVoisin(ANode, &TNoeudXml::Precedent));
    bool apres = bool(CommentaireVoisin(ANode, &TNoeudXml::Suivant));
    // The first case that fits is the only one. A last node leaves its indentation to the parent's
    // closing tag, one tab shorter. A comment behind goes along if another stands in front or
    // nothing does; one in front goes if nothing follows. Between two texts, the front one goes
    // and the other indents what comes next.
    if (EstTexte(precedent) && !suivant)
        precedent.DefinirValeur(Retrait(Indentation(ANode.Parent())));
    else if (apres && (avant || !precedent))
        SupprimerCommentaireVoisin(ANode, &TNoeudXml::Suivant);
    else if (avant && !suivant)
        SupprimerCommentaireVoisin(ANode, &TNoeudXml::Precedent);
    else if (EstTexte(precedent) && EstTexte(suivant))
        precedent.Supprimer();
    ANode.Supprimer();
}

void TXMLFormateur::DeplacerElement(TNoeudXml ANode, Integer APosition) {
    TNoeudXml pere = ANode.Parent();
    // At most one comment moves along, the one behind being tried first. It may touch the node or
    // be parted from it by a single text.
    for (Direction voisin : {Direction(&TNoeudXml::Suivant), Direction(&TNoeudXml::Precedent)}) {
        TNoeudXml texte = (ANode.*voisin)();
        TNoeudXml commentaire = EstTexte(texte) ? (texte.*voisin)() : texte;
        if (!EstCommentaire(commentaire))
            continue;
        AjouterElement(pere, commentaire, APosition);
        if (EstTexte(texte))
            texte.Supprimer();
        break;
    }
    // Copied first: the position counts the node in its old place.
    TNoeudXml place = NoeudA(pere, APosition);
    Placer(pere, place, [&](TNoeudXml AAvant) { return pere.AjouterCopie(ANode, AAvant); });
    // The caller's ANode still refers to the original removed here, not to the copy; look the
    // element up again to go on with it.
    SupprimerElement(ANode);
}

bool TXMLFormateur::TrierNoeudsFils(TNoeudXml ANodePere, VueChaine AAttribut) {
    bool deplace = false;
    // Each scan starts over, because a move changes the positions.
    while (DeplacerPremierMalPlace(ANodePere, AAttribut))
        deplace = true;
    return deplace;
}
