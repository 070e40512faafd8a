#pragma once
// Children, texts and attributes of XML nodes, found by exact name. An empty node has no children and no attributes; an
// empty name means the node given itself.
#include "platform/text/Xml.h"

class TXmlUtilitaire {
public:
    // The children of that name, one after the other.
    static TNoeudXml GetFirst(TNoeudXml ANoeud, VueChaine ANom) { return ANoeud.Enfant(ANom); }
    static TNoeudXml GetNext(TNoeudXml ANoeudCourant, VueChaine ANom) { return ANoeudCourant.Suivant(ANom); }
    // Without a name, the children of any kind.
    static Cardinal GetNbrNoeuds(TNoeudXml ANoeud, VueChaine ANom);
    static bool ExisteNoeudsEnfants(TNoeudXml ANoeud) { return bool(ANoeud.PremierEnfant()); }

    static TNoeudXml GetNoeud(TNoeudXml APere, VueChaine ANom);
    static bool Existe(TNoeudXml ANoeud, VueChaine ANom) { return bool(GetNoeud(ANoeud, ANom)); }
    static bool ExisteContenu(TNoeudXml ANoeud, VueChaine ANom);

    // These answer whether the node exists. The text gets CR LF line ends; an attribute that is missing or malformed gives
    // the empty text or 0.
    static bool GetNoeudTexte(Chaine& ATexte, TNoeudXml ANoeud, VueChaine ANom);
    static bool GetAttribut(Chaine& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut);
    static bool GetCardinalAttribut(Cardinal& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut);
    static bool GetIntegerAttribut(Integer& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut);
    static bool AjouterAttribut(TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut, VueChaine AAttribut);
    static bool AjouterAttribut(TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut, Int64 AAttribut);

    // New last children.
    static TNoeudXml AjouterNoeud(TNoeudXml APere, VueChaine ANom) { return APere.AjouterElement(ANom); }
    static TNoeudXml CreerNoeudTexte(TNoeudXml APere, VueChaine ANom, VueChaine ATexte);
    static TNoeudXml CreerNoeudCDATA(TNoeudXml APere, VueChaine ANom, VueChaine ATexte);

    static void DetruireNoeud(TNoeudXml ANoeud, VueChaine ANom) { GetNoeud(ANoeud, ANom).Supprimer(); }
};

// The same with a document of its own, made from a text or a file. Raises EErreurXml when that is no XML.
class TXmlUtilitaireDonnee : public TXmlUtilitaire {
public:
    explicit TXmlUtilitaireDonnee(VueChaine AXml = {});
    // A missing file gives an empty document.
    TXmlUtilitaireDonnee(VueChaine ANomFichier, bool AEstDocumentXml);

    TNoeudXml GetRacine() const { return FDocument.Racine(); }
    // Replaces the one there is.
    TNoeudXml CreerRacine(VueChaine ANom);

    Chaine Str() const;
    // Of a child of the root; empty when there is none.
    Chaine NoeudToStr(VueChaine ANomNoeud) const;

    // Writes the folder's file that is named after the root. False when there is no root or the file can't be written.
    bool Sauver(VueChaine AChemin) const;

private:
    TDocumentXml FDocument;
};
