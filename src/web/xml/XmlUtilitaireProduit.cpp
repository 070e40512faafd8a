/*
 * Writes and reads typed values as XML elements, where attribute "T" gives the kind and the text
 * gives the value. On the way out, a typed Creer function turns its value into text with
 * THttpChaine and hands it to CreerVariable; on the way in, its Get counterpart takes the text
 * from GetValeur and converts it back. GetValeur and SetVariable both compare "T" with the kind
 * asked for, so a value of one kind isn't read or changed as another. Attributes that are numbers
 * go through GetNombre and SetNombre.
 */
#include "web/xml/XmlUtilitaireProduit.h"

#include <charconv>

#include "foundation/text/EntitesSgml.h"
#include "platform/text/Texte.h"

TNoeudXml TXmlUtilitaireProduit::CreerNoeud(TNoeudXml APere, VueChaine ANom, Integer AGenre, VueChaine ALibelle) {
    TNoeudXml noeud = APere.AjouterElement(ANom);
    // Genre 0 is a real value and is written, yet GetGenre also answers 0 when "G" is missing, so
    // a reader can't tell the two apart through it.
    if (AGenre >= 0)
        SetNombre(noeud, "G", AGenre);
    if (!ALibelle.empty())
        noeud.DefinirAttribut(u"L", ALibelle);
    return noeud;
}

TNoeudXml TXmlUtilitaireProduit::CreerDonnees(TNoeudXml APere, VueChaine ANom, VueChaine ADonnees) {
    TNoeudXml noeud = APere.AjouterElement(ANom);
    if (!ADonnees.empty())
        noeud.DefinirAttribut(u"D", ADonnees);
    return noeud;
}

TNoeudXml TXmlUtilitaireProduit::CreerVariable(TNoeudXml APere, VueChaine ANom, TypeHttpVariable AType,
                                               VueChaine AValeur) {
    TNoeudXml noeud = CreerNoeudTexte(APere, ANom, AValeur);
    SetNombre(noeud, "T", AType);
    return noeud;
}

TNoeudXml TXmlUtilitaireProduit::CreerBoolean(TNoeudXml APere, VueChaine ANom, bool AValeur) {
    return CreerVariable(APere, ANom, TypeHttpBoolean, THttpChaine::BooleanToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerString(TNoeudXml APere, VueChaine ANom, VueChaine AValeur) {
    return CreerVariable(APere, ANom, TypeHttpString, AValeur);
}

TNoeudXml TXmlUtilitaireProduit::CreerHtml(TNoeudXml APere, VueChaine ANom, VueChaine AValeur) {
    return CreerVariable(APere, ANom, TypeHttpHtml, AValeur);
}

TNoeudXml TXmlUtilitaireProduit::CreerUrl(TNoeudXml APere, VueChaine ANom, VueChaine ALibelle, VueChaine AUrl) {
    // Label and address share one text: "Plan" and "plan.pdf" give "Plan####plan.pdf".
    return CreerVariable(APere, ANom, TypeHttpUrl, Chaine(ALibelle).append(u"####").append(AUrl));
}

TNoeudXml TXmlUtilitaireProduit::CreerCardinal(TNoeudXml APere, VueChaine ANom, Cardinal AValeur) {
    return CreerVariable(APere, ANom, TypeHttpCardinal, THttpChaine::CardinalToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerInteger(TNoeudXml APere, VueChaine ANom, Integer AValeur) {
    return CreerVariable(APere, ANom, TypeHttpInteger, THttpChaine::IntegerToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerDouble(TNoeudXml APere, VueChaine ANom, Double AValeur) {
    return CreerVariable(APere, ANom, TypeHttpDouble, THttpChaine::DoubleToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerColor(TNoeudXml APere, VueChaine ANom, TColor AValeur) {
    return CreerVariable(APere, ANom, TypeHttpColor, THttpChaine::TColorToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerDomaine(TNoeudXml APere, VueChaine ANom, TypeDomaine AValeur) {
    return CreerVariable(APere, ANom, TypeHttpDomaine, THttpChaine::TypeDomaineToStringCourte(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerEnsembleCardinal(TNoeudXml APere, VueChaine ANom,
                                                       const TypeEnsembleCardinal& AValeur) {
    return CreerVariable(APere, ANom, TypeHttpEnsembleCardinal, THttpChaine::EnsembleCardinalToString(AValeur));
}

TNoeudXml TXmlUtilitaireProduit::CreerEnsemble(TNoeudXml APere, VueChaine ANom,
                                               const THttpChaine::TypeEnsemble& AValeur, Cardinal ANombre) {
    return CreerVariable(APere, ANom, TypeHttpEnsemble, THttpChaine::TypeEnsembleToString(AValeur, ANombre));
}

TNoeudXml TXmlUtilitaireProduit::CreerDateTime(TNoeudXml APere, VueChaine ANom, TDateTime AValeur, bool AAvecHeure) {
    // A date of 0 or less counts as none. The caller then holds the parent and not a new element,
    // so an attribute set on the answer would land on the parent.
    if (AValeur <= 0)
        return APere;
    return CreerVariable(APere, ANom, TypeHttpDateTime, THttpChaine::TDateTimeToString(AValeur, AAvecHeure));
}

bool TXmlUtilitaireProduit::SetDonnees(TNoeudXml ANoeud, VueChaine ANom, VueChaine ADonnees) {
    return AjouterAttribut(ANoeud, ANom, u"D", ADonnees);
}

bool TXmlUtilitaireProduit::SetChiffrement(TNoeudXml ANoeud, VueChaine ANom, TypeHttpChiffrement AGenreChiffrement) {
    return SetNombre(GetNoeud(ANoeud, ANom), "C", AGenreChiffrement);
}

bool TXmlUtilitaireProduit::SetVariable(TNoeudXml ANoeud, VueChaine ANom, TypeHttpVariable AType, VueChaine AValeur) {
    TNoeudXml noeud = GetNoeud(ANoeud, ANom);
    if (!noeud || GetType(noeud) != AType)
        return false;
    // The new text is added to the node's content, so the old content must go first. The first
    // child is fetched anew on each turn because the previous one has just been removed.
    while (TNoeudXml enfant = noeud.PremierEnfant())
        enfant.Supprimer();
    noeud.AjouterTexte(AValeur);
    return true;
}

bool TXmlUtilitaireProduit::SetString(TNoeudXml ANoeud, VueChaine ANom, VueChaine AValeur) {
    return SetVariable(ANoeud, ANom, TypeHttpString, AValeur);
}

bool TXmlUtilitaireProduit::SetActivite(TNoeudXml ANoeud, VueChaine ANom, Cardinal AActivite) {
    // Activity 0 writes no attribute and only tells whether the child exists. SetActif inverts its
    // flag before coming here: inactive is 1, active is 0.
    return AActivite ? SetNombre(GetNoeud(ANoeud, ANom), "A", AActivite) : Existe(ANoeud, ANom);
}

void TXmlUtilitaireProduit::DetruireNoeuds(TNoeudXml APere, VueChaine ANom) {
    // The next child of that name is taken before the current one is removed, as the walk couldn't
    // go on from a removed node. With children X, Y, X, both X go and Y stays.
    for (TNoeudXml enfant = APere.Enfant(ANom); enfant;)
        std::exchange(enfant, enfant.Suivant(ANom)).Supprimer();
}

Cardinal TXmlUtilitaireProduit::GetGenre(TNoeudXml ANoeud, VueChaine ANom) {
    return GetNombre(GetNoeud(ANoeud, ANom), "G");
}

Chaine TXmlUtilitaireProduit::GetLibelle(TNoeudXml ANoeud, VueChaine ANom) {
    return DeUtf8(GetNoeud(ANoeud, ANom).AttributUtf8("L"));
}

Cardinal TXmlUtilitaireProduit::GetType(TNoeudXml ANoeud, VueChaine ANom) {
    return GetNombre(GetNoeud(ANoeud, ANom), "T");
}

Chaine TXmlUtilitaireProduit::GetValeur(TNoeudXml ANoeud, VueChaine ANom, TypeHttpVariable AType) {
    TNoeudXml noeud = GetNoeud(ANoeud, ANom);
    // The typed getters convert this empty text, so a missing value and one of another kind come
    // out alike.
    if (!noeud || GetType(noeud) != AType)
        return {};
    Chaine texte;
    try {
        GetNoeudTexte(texte, noeud, {});
        static const TEntitesXml entites;
        // The parser has already undone one level of escaping: sent as "&amp;amp;", the text is
        // "&amp;" here and "&" once decoded. If decoding throws, the assignment doesn't take place
        // and the text stays whole, with none of its entities decoded.
        if (texte.find(u'&') != Chaine::npos)
            texte = DecoderEntites(texte, entites);
    } catch (const EErreurXml&) {     // elements are no text
    } catch (const EConvertError&) {  // an "&" that begins no entity stands for itself
    }
    return texte;
}

bool TXmlUtilitaireProduit::GetBoolean(TNoeudXml ANoeud, VueChaine ANom) {
    return THttpChaine::StringToBoolean(GetValeur(ANoeud, ANom, TypeHttpBoolean));
}

Chaine TXmlUtilitaireProduit::GetString(TNoeudXml ANoeud, VueChaine ANom) {
    return GetValeur(ANoeud, ANom, TypeHttpString);
}

Cardinal TXmlUtilitaireProduit::GetCardinal(TNoeudXml ANoeud, VueChaine ANom) {
    return THttpChaine::StringToCardinal(GetValeur(ANoeud, ANom, TypeHttpCardinal));
}

Integer TXmlUtilitaireProduit::GetInteger(TNoeudXml ANoeud, VueChaine ANom) {
    return THttpChaine::StringToInteger(GetValeur(ANoeud, ANom, TypeHttpInteger));
}

Double TXmlUtilitaireProduit::GetDouble(TNoeudXml ANoeud, VueChaine ANom) {
    return THttpChaine::StringToDouble(GetValeur(ANoeud, ANom, TypeHttpDouble));
}

TypeDomaine TXmlUtilitaireProduit::GetDomaine(TNoeudXml ANoeud, VueChaine ANom) {
    return THttpChaine::StringCourteToTypeDomaine(GetValeur(ANoeud, ANom, TypeHttpDomaine));
}

THttpChaine::TypeEnsemble TXmlUtilitaireProduit::GetEnsemble(TNoeudXml ANoeud, VueChaine ANom, Cardinal ANombre) {
    return THttpChaine::StringToTypeEnsemble(GetValeur(ANoeud, ANom, TypeHttpEnsemble), ANombre);
}

TDateTime TXmlUtilitaireProduit::GetDateTime(TNoeudXml ANoeud, VueChaine ANom, bool AAvecHeure) {
    return THttpChaine::StringToTDateTime(GetValeur(ANoeud, ANom, TypeHttpDateTime), AAvecHeure);
}

std::optional<TypeEnsembleCardinal> TXmlUtilitaireProduit::GetEnsembleCardinal(TNoeudXml ANoeud, VueChaine ANom) {
    Chaine texte = GetValeur(ANoeud, ANom, TypeHttpEnsembleCardinal);
    TypeEnsembleCardinal ensemble;
    // A missing value has an empty text and fails on the bracket, so the caller gets none and can
    // tell it from an empty set.
    if (!texte.starts_with(u'[') || !THttpChaine::StringToEnsembleCardinal(texte, ensemble))
        return std::nullopt;
    return ensemble;
}

Cardinal TXmlUtilitaireProduit::GetNombre(TNoeudXml ANoeud, const char* AAttribut) {
    std::string_view texte = ANoeud.AttributUtf8(AAttribut);
    UInt64 nombre = 0;
    // The whole text must be digits: "12" gives 12, while "12a" stops early and "-3" at once, and
    // both give 0. A number too big for 64 bits does reach the end but leaves nombre at its
    // initial 0, so erreur needn't be looked at.
    auto [fin, erreur] = std::from_chars(texte.begin(), texte.end(), nombre);
    return fin == texte.end() ? Cardinal(nombre) : 0;
}

bool TXmlUtilitaireProduit::SetNombre(TNoeudXml ANoeud, const char* AAttribut, Int64 AValeur) {
    // Accepting an empty node lets the setters pass the result of GetNoeud straight in and answer
    // whether the child was found.
    if (ANoeud)
        ANoeud.DefinirAttributUtf8(AAttribut, std::to_string(AValeur));
    return bool(ANoeud);
}
