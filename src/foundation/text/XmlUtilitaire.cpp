/*
 * Reads and writes children, texts and attributes of XML nodes by name, and ties them to a
 * document that can be loaded and saved. GetNoeud resolves the name for most of the static
 * functions, so an empty name lets them work on the node in hand. The getters fill their output in
 * every case and answer only whether the node was found. TXmlUtilitaireDonnee owns the document,
 * to whose root the same functions apply.
 */
#include "foundation/text/XmlUtilitaire.h"

#include "foundation/text/SautsDeLigne.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/values/HttpChaine.h"

Cardinal TXmlUtilitaire::GetNbrNoeuds(TNoeudXml ANoeud, VueChaine ANom) {
    Cardinal nombre = 0;
    for (TNoeudXml enfant = ANoeud.PremierEnfant(); enfant; enfant = enfant.Suivant())
        nombre += ANom.empty() || enfant.EstNomme(ANom);
    return nombre;
}

TNoeudXml TXmlUtilitaire::GetNoeud(TNoeudXml APere, VueChaine ANom) {
    return ANom.empty() ? APere : APere.Enfant(ANom);
}

bool TXmlUtilitaire::ExisteContenu(TNoeudXml ANoeud, VueChaine ANom) {
    return !GetNoeud(ANoeud, ANom).Texte().empty();
}

bool TXmlUtilitaire::GetNoeudTexte(Chaine& ATexte, TNoeudXml ANoeud, VueChaine ANom) {
    TNoeudXml noeud = GetNoeud(ANoeud, ANom);
    // XML parsers turn line ends into a lone LF, so CR LF is put back here. ATexte is replaced
    // even when the answer is false.
    ATexte = AjusterSautsDeLigne(noeud.Texte());
    return bool(noeud);
}

bool TXmlUtilitaire::GetAttribut(Chaine& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut) {
    TNoeudXml noeud = GetNoeud(APere, ANom);
    AAttribut = noeud.Attribut(ANomAttribut).value_or(Chaine());
    // True tells that the node exists, not the attribute: a missing attribute gives an empty text
    // and true.
    return bool(noeud);
}

bool TXmlUtilitaire::GetCardinalAttribut(Cardinal& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut) {
    Chaine texte;
    bool existe = GetAttribut(texte, APere, ANom, ANomAttribut);
    // A 0 may therefore be a real value or stand for an attribute that is missing or malformed,
    // and the answer doesn't tell which.
    AAttribut = THttpChaine::StringToCardinal(texte);
    return existe;
}

bool TXmlUtilitaire::GetIntegerAttribut(Integer& AAttribut, TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut) {
    Chaine texte;
    bool existe = GetAttribut(texte, APere, ANom, ANomAttribut);
    AAttribut = THttpChaine::StringToInteger(texte);
    return existe;
}

bool TXmlUtilitaire::AjouterAttribut(TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut, VueChaine AAttribut) {
    TNoeudXml noeud = GetNoeud(APere, ANom);
    // A missing node isn't created; false then means that nothing was written.
    if (noeud)
        noeud.DefinirAttribut(ANomAttribut, AAttribut);
    return bool(noeud);
}
bool TXmlUtilitaire::AjouterAttribut(TNoeudXml APere, VueChaine ANom, VueChaine ANomAttribut, Int64 AAttribut) {
    return AjouterAttribut(APere, ANom, ANomAttribut, EntierEnTexte(AAttribut));
}

TNoeudXml TXmlUtilitaire::CreerNoeudTexte(TNoeudXml APere, VueChaine ANom, VueChaine ATexte) {
    TNoeudXml noeud = AjouterNoeud(APere, ANom);
    noeud.AjouterTexte(ATexte);
    return noeud;
}
TNoeudXml TXmlUtilitaire::CreerNoeudCDATA(TNoeudXml APere, VueChaine ANom, VueChaine ATexte) {
    TNoeudXml noeud = AjouterNoeud(APere, ANom);
    // In a CDATA section "&" and "<" stand as they are, without entities.
    noeud.AjouterCData(ATexte);
    return noeud;
}

TXmlUtilitaireDonnee::TXmlUtilitaireDonnee(VueChaine AXml) {
    // An empty text is no well-formed XML, so it isn't parsed and the document stays without a
    // root.
    if (!AXml.empty())
        FDocument.Lire(AXml);
}

TXmlUtilitaireDonnee::TXmlUtilitaireDonnee(VueChaine ANomFichier, bool AEstDocumentXml) {
    if (std::optional<Octets> contenu = LireFichier(ANomFichier))
        FDocument.Lire(*contenu);
    if (AEstDocumentXml)
        FDocument.Declarer();
}

TNoeudXml TXmlUtilitaireDonnee::CreerRacine(VueChaine ANom) {
    // A document can have only one root element, so the old one goes with all its content before
    // the new one is added.
    FDocument.Racine().Supprimer();
    return FDocument.Noeud().AjouterElement(ANom);
}

Chaine TXmlUtilitaireDonnee::Str() const {
    return DeUtf8(FDocument.EnXml());
}

Chaine TXmlUtilitaireDonnee::NoeudToStr(VueChaine ANomNoeud) const {
    return DeUtf8(GetRacine().Enfant(ANomNoeud).EnXml());
}

bool TXmlUtilitaireDonnee::Sauver(VueChaine AChemin) const {
    // The file takes its name from the root, so without one there is nowhere to write.
    if (!GetRacine())
        return false;
    try {
        // The path is put in front as it is and must end with its separator: "out/" and a root
        // "config" give "out/config.xml".
        RemplacerFichier(Chaine(AChemin) + GetRacine().Nom() + u".xml", OctetsDe(FDocument.EnXml()));
    } catch (const EStreamError&) {
        // Only stream errors become false; any other exception goes on to the caller.
        return false;
    }
    return true;
}
