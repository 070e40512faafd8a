#include "serialisation/formatters/FormateurXml.h"

#include "foundation/text/EntitesSgml.h"

TEXTE_TRADUISIBLE(FormateurXml, BalisesDiscordantes, u"Des balises XML ouvrantes et fermantes ne concordent pas.");
TEXTE_TRADUISIBLE(FormateurXml, NoeudInattendu, u"Type de noeud inattendu");
TEXTE_TRADUISIBLE(FormateurXml, XmlMalForme, u"XML mal formé");

REALISER_CLASSE_ABSTRAITE(TFormateurXml)

TFormateurXml::TFormateurXml(TFlux& AFlux) : TCustomFormateurTexte(AFlux, Encodage::Utf8) {
    SetEntete(u"\uFEFF<?xml version=\"1.0\" encoding=\"UTF-8\"?>");
}

Integer TFormateurXml::BeginWriteBlock(VueChaine ANom) {
    return EcrireTexte(u"<" + FOuverts.emplace_back(ANom) + u">");
}

Integer TFormateurXml::WriteString(VueChaine AValeur) {
    return EcrireTexte(EchapperHtml(AValeur));
}

Integer TFormateurXml::EndWriteBlock() {
    if (FOuverts.empty())
        throw Exception(RS_BalisesDiscordantes);
    Chaine balise = u"</" + FOuverts.back() + u">";
    FOuverts.pop_back();
    return EcrireTexte(balise);
}

Integer TFormateurXml::BeginReadBlock(VueChaine ANom) {
    TNoeudXml noeud = NoeudSuivant();
    if (noeud.Type() != TypeNoeudXml::Element || !noeud.EstNomme(ANom))
        throw Exception(RS_NoeudInattendu);
    ++FRang;
    return 0;
}

Integer TFormateurXml::LireTexte(Chaine& ATexte) {
    TNoeudXml noeud = NoeudSuivant();
    ATexte.clear();
    if (noeud.Type() == TypeNoeudXml::Texte) {
        ATexte = noeud.Valeur();
        ++FRang;
    }
    return Integer(ATexte.size());
}

TNoeudXml TFormateurXml::NoeudSuivant() {
    if (GetStream().Position() == 0) {
        Octets octets(static_cast<std::size_t>(GetStream().Taille()));
        GetStream().LireTout(octets.data(), octets.size());
        FNoeuds.clear();
        FRang = 0;
        try {
            FDocument.Lire(VueOctets(octets));
        } catch (const EErreurXml&) {
            throw EErreurXml(RS_XmlMalForme);
        }
        FNoeuds = FDocument.Noeud().SelectionnerNoeuds(u"//*|//text()");
    }
    return FRang < FNoeuds.size() ? FNoeuds[FRang] : TNoeudXml();
}
