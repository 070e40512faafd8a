/*
 * Parses the text with pugixml, then searches the tree for one node that isn't plain; the answer
 * is yes when parsing succeeds and the search finds none.
 */
#include "platform/text/XmlElementaire.h"

#include <pugixml.hpp>

namespace {

// The parser has seen to the first character.
bool EstNomElementaire(std::string_view ANom) {
    constexpr std::string_view permis = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-.";
    return ANom.find_first_not_of(permis) == ANom.npos && ANom != "xmlns";
}

bool EstNoeudElementaire(pugi::xml_node ANoeud) {
    if (ANoeud.type() != pugi::node_element)
        return ANoeud.type() == pugi::node_pcdata || ANoeud.type() == pugi::node_cdata;
    for (pugi::xml_attribute attribut : ANoeud.attributes()) {
        if (!EstNomElementaire(attribut.name()))
            return false;
    }
    return EstNomElementaire(ANoeud.name());
}

}  // namespace

bool EstXmlElementaire(std::string_view AXml) {
    pugi::xml_document document;
    // parse_full keeps comments, instructions, the declaration and the doctype as nodes; the
    // default flags would drop them before the search could meet them.
    return document.load_buffer(AXml.data(), AXml.size(), pugi::parse_full, pugi::encoding_utf8) &&
           !document.find_node(std::not_fn(EstNoeudElementaire));
}
