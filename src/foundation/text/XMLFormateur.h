#pragma once
// Changes a tree of elements and keeps it laid out: each child on a line of its own, one tab deeper than its parent.
//
// A position counts the parent's nodes of every type, the texts that lay them out included; past the end, or -1, it means
// the end.
#include "platform/text/Xml.h"

class TXMLFormateur {
public:
    // 0 for the document's element.
    static Integer Indentation(TNoeudXml ANode);

    // Each answers the node in its new place. A node that is part of the document is moved there, another is copied.
    static TNoeudXml AjouterElement(TNoeudXml ANodePere, TNoeudXml ANodeSource, TNoeudXml ANodeBefore);
    static TNoeudXml AjouterElement(TNoeudXml ANodePere, TNoeudXml ANodeSource, Integer APosition);
    static TNoeudXml AjouterElement(TNoeudXml ANodePere, VueChaine ATag, TNoeudXml ANodeBefore);
    static TNoeudXml AjouterElement(TNoeudXml ANodePere, VueChaine ATag, Integer APosition);
    static TNoeudXml AjouterElement(TNoeudXml ANodePere, VueChaine ATag, VueChaine AValeur, Integer APosition);

    // "*" gives a line of asterisks.
    static TNoeudXml AjouterCommentaire(TNoeudXml ANodePere, VueChaine ACommentaire, TNoeudXml ANodeBefore);
    // Between two lines of asterisks, as wide as they are; a single line when it is empty.
    static void AjouterCommentaireTitre(TNoeudXml ANodePere, VueChaine ACommentaire, TNoeudXml ANodeBefore);

    // The elements of a piece of XML, at the end. Raises EErreurXml when it isn't well-formed.
    static void AjouterXML(TNoeudXml ANodePere, VueChaine AContenu);

    // With its line, and the comment that belongs to it.
    static void SupprimerElement(TNoeudXml ANode);
    static void DeplacerElement(TNoeudXml ANode, Integer APosition);

    // By an attribute, whatever its letters' case. Answers whether something moved.
    static bool TrierNoeudsFils(TNoeudXml ANodePere, VueChaine AAttribut);
};
