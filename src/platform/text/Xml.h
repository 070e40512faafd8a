#pragma once
// XML documents: read, searched with XPath, changed and written.
//
// What is written can always be read back: characters that XML forbids are left out of texts, and line ends are CR LF.
// Reading loads nothing from elsewhere and refuses documents nested beyond reason.
#include "platform/Erreurs.h"

namespace pugi {
class xml_document;
class xml_node;
struct xml_node_struct;
struct xml_attribute_struct;
}  // namespace pugi

CLASSE_EXCEPTION(EErreurXml, Exception);

enum class TypeNoeudXml : Byte { Aucun, Document, Element, Attribut, Texte, CData, Commentaire, Instruction };

// A node of a document, cheap to copy: a mere place, to be used while the document lives and the node is part of it.
// An empty one answers nothing to every question; adding to it raises EAccessViolation.
class TNoeudXml {
public:
    TNoeudXml() : TNoeudXml(nullptr) {}
    explicit TNoeudXml(pugi::xml_node_struct* ANoeud, pugi::xml_attribute_struct* AAttribut = nullptr)
        : FNoeud(ANoeud), FAttribut(AAttribut) {}

    explicit operator bool() const { return FNoeud; }
    bool operator==(const TNoeudXml&) const = default;

    TypeNoeudXml Type() const;
    Chaine Nom() const;
    bool EstNomme(VueChaine ANom) const;

    // Of a text, a comment or an attribute; other nodes have none.
    Chaine Valeur() const;
    void DefinirValeur(VueChaine AValeur);
    // What an element holds when that is only text. Raises EErreurXml when it holds elements.
    Chaine Texte() const;

    std::optional<Chaine> Attribut(VueChaine ANom) const;
    void DefinirAttribut(VueChaine ANom, VueChaine AValeur);
    void SupprimerAttribut(VueChaine ANom);
    // The document's own bytes, for loops that can't afford a conversion: the view is empty for a missing attribute, and
    // lasts until it changes. Nothing is checked, so the name and the value must be fit for XML.
    std::string_view AttributUtf8(const char* ANom) const;
    void DefinirAttributUtf8(const char* ANom, const std::string& AValeur);

    // Nodes of any type around this one.
    TNoeudXml Parent() const;
    TNoeudXml PremierEnfant() const;
    TNoeudXml DernierEnfant() const;
    TNoeudXml Suivant() const;
    TNoeudXml Precedent() const;
    // The first child element of that name, and the next one beside it.
    TNoeudXml Enfant(VueChaine ANom) const;
    TNoeudXml Suivant(VueChaine ANom) const;

    // In document order. Both raise EErreurXml when the expression is no path to nodes.
    std::vector<TNoeudXml> SelectionnerNoeuds(VueChaine AXPath) const;
    TNoeudXml SelectionnerNoeud(VueChaine AXPath) const;

    // Each adds a child, before AAvant or at the end, and answers it. A name that XML doesn't allow raises EErreurXml.
    TNoeudXml AjouterElement(VueChaine ANom, TNoeudXml AAvant = TNoeudXml());
    TNoeudXml AjouterTexte(VueChaine ATexte, TNoeudXml AAvant = TNoeudXml());
    TNoeudXml AjouterCData(VueChaine ATexte, TNoeudXml AAvant = TNoeudXml());
    TNoeudXml AjouterCommentaire(VueChaine ATexte, TNoeudXml AAvant = TNoeudXml());
    // XML that is written already, and stands there as it is: nobody finds its nodes before the document is read anew.
    void AjouterEcrit(const std::string& AXml);
    // A copy of the whole node, which may be part of another document.
    TNoeudXml AjouterCopie(TNoeudXml ANoeud, TNoeudXml AAvant = TNoeudXml());
    // The node itself, taken from its place, or a copy when it is part of another document.
    TNoeudXml Inserer(TNoeudXml ANoeud, TNoeudXml AAvant = TNoeudXml());

    void Supprimer();

    // The node as files hold it, in UTF-8. The second form asks for each attribute what is to be written as its value: the
    // answer needs to last only until the next question.
    std::string EnXml() const;
    using TypeValeurEcrite =
        std::function<std::string_view(TNoeudXml AElement, std::string_view ANom, std::string_view AValeur)>;
    std::string EnXml(const TypeValeurEcrite& AValeurEcrite) const;

private:
    pugi::xml_node Interne() const;
    TNoeudXml Ajouter(int AType, TNoeudXml AAvant, VueChaine AValeur);

    pugi::xml_node_struct* FNoeud;
    pugi::xml_attribute_struct* FAttribut;  // of that node, when an attribute is meant
};

// What becomes of texts between elements that hold only blanks: nothing, or they stay and lay out the next file written.
enum class BlancsXml { Ignorer, Garder };

class TDocumentXml {
public:
    TDocumentXml();
    ~TDocumentXml();
    TDocumentXml(TDocumentXml&&) noexcept;
    TDocumentXml& operator=(TDocumentXml&&) noexcept;

    // Both replace the content and raise EErreurXml, leaving the document empty, when it isn't well-formed.
    void Lire(VueOctets AXml, BlancsXml ABlancs = BlancsXml::Ignorer);
    void Lire(VueChaine AXml, BlancsXml ABlancs = BlancsXml::Ignorer);

    TNoeudXml Noeud() const;   // the document itself
    TNoeudXml Racine() const;  // its element

    // Puts "<?xml version="1.0" encoding="UTF-8"?>" in front, where it isn't yet.
    void Declarer();

    // As files hold it, in UTF-8.
    std::string EnXml() const;

private:
    std::unique_ptr<pugi::xml_document> FDocument;
};
