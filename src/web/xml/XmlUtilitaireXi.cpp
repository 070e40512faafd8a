/*
 * Converts between the article numbers of the server and the elements of the client, which carry
 * session idents. The static methods work on raw attributes and know nothing of the session; the
 * others pass through FXi, which codes a number before it is written or searched and decodes an
 * ident after it is read. Searches compare attribute text in one shared walk over the children,
 * and getters and setters first resolve the node by name, then touch a single attribute.
 * Provisional negative idents are exchanged for real ones by a separate recursive pass, once the
 * article exists.
 */
#include "web/xml/XmlUtilitaireXi.h"

#include <charconv>

#include "foundation/text/SautsDeLigne.h"
#include "platform/text/Texte.h"

namespace {

void AjouterNombre(Chaine& ATexte, Cardinal ANombre) {
    // Ten characters hold the largest 32-bit value, 4294967295, and to_chars writes no terminator,
    // so fin is the only mark of the end.
    char chiffres[10];
    char* fin = std::to_chars(std::begin(chiffres), std::end(chiffres), ANombre).ptr;
    for (const char* chiffre = chiffres; chiffre < fin; ++chiffre)
        ATexte += Char(*chiffre);
    ATexte += u'/';
}

// Compares the attribute as text, so N="040" is not found by "40". The walk stays on siblings of
// the same name and ends on an empty node when none matches.
TNoeudXml ChercherEnfant(TNoeudXml APere, VueChaine ANom, const char* AAttribut, std::string_view AValeur) {
    TNoeudXml enfant = APere.Enfant(ANom);
    while (enfant && enfant.AttributUtf8(AAttribut) != AValeur)
        enfant = enfant.Suivant(ANom);
    return enfant;
}

// Reads "N" as signed, where GetIdent gives a Cardinal: only here does a provisional -2 still show
// as negative.
Integer NumeroSigne(TNoeudXml ANoeud) {
    return THttpChaine::StringToInteger(DeUtf8(ANoeud.AttributUtf8("N")));
}

// Tests the node itself, then descends, so matches at every depth are renamed and not just the
// first.
void ActualiserNumeros(TNoeudXml ANoeud, Integer AProvisoire, Cardinal AIdent) {
    if (NumeroSigne(ANoeud) == AProvisoire)
        TXmlUtilitaireXi::SetIdent(AIdent, ANoeud);
    for (TNoeudXml enfant = ANoeud.PremierEnfant(); enfant; enfant = enfant.Suivant())
        ActualiserNumeros(enfant, AProvisoire, AIdent);
}

}  // namespace

TNoeudXml TXmlUtilitaireXi::CreerNoeud(TNoeudXml APere, VueChaine ANom, Cardinal ANumero,
                                       const TypeOptionsNoeud& AOptions) const {
    Cardinal ident = FXi.IdentDeNumero(ANumero);
    // An existing child is returned as it stands: a second call for ident 40 under the same parent
    // ignores the new genre, label and rank.
    if (!AOptions.AvecDoublon) {
        if (TNoeudXml existant = GetNoeudParIdent(APere, ANom, ident))
            return existant;
    }
    // Both the option and an index are needed; otherwise the position stays at -1 and
    // CreerCategorie writes no "P".
    Integer position = AOptions.AvecIndex && FIndex ? Integer(FIndex->RangDeNumero(ANumero)) : SansPosition;
    // The built label is passed straight into the call because it is a temporary: a VueChaine
    // variable holding it would outlive its text. Without a FLibelleur it is empty and no "L" is
    // written.
    if (AOptions.Libelle.empty())
        return CreerCategorie(APere, ANom, AOptions.Genre, ident, StrLibelle(ANumero), position);
    return CreerCategorie(APere, ANom, AOptions.Genre, ident, AOptions.Libelle, position);
}

// AIdent is an Int64 so that the whole Cardinal range fits beside the negative values that mean
// "no ident". An ident or position of 0 is still written.
TNoeudXml TXmlUtilitaireXi::CreerCategorie(TNoeudXml APere, VueChaine ANom, Integer AGenre, Int64 AIdent,
                                           VueChaine ALibelle, Integer APosition) {
    TNoeudXml noeud = TXml::CreerNoeud(APere, ANom, AGenre);
    if (AIdent >= 0)
        TXml::SetNombre(noeud, "N", AIdent);
    if (APosition >= 0)
        TXml::SetNombre(noeud, "P", APosition);
    if (!ALibelle.empty())
        noeud.DefinirAttribut(u"L", ALibelle);
    return noeud;
}

Chaine TXmlUtilitaireXi::ArticleToString(Cardinal ANumero, VueChaine ALibelle, Integer AGenre, Integer APosition,
                                         VueChaine AChaineInfos) const {
    Chaine texte;
    // The marks take at most 13 of these 32 characters; the rest is an estimate for the numbers,
    // and the text grows if they are longer.
    texte.reserve(ALibelle.size() + AChaineInfos.size() + 32);
    AjouterArticle(texte, ANumero, ALibelle, AGenre, APosition, AChaineInfos);
    return texte;
}

void TXmlUtilitaireXi::AjouterArticle(Chaine& ATexte, Cardinal ANumero, VueChaine ALibelle, Integer AGenre,
                                      Integer APosition, VueChaine AChaineInfos) const {
    ATexte += u"[$";
    if (!ALibelle.empty())
        ATexte.append(u"#L#").append(ALibelle);
    ATexte += u"#N#";
    AjouterNombre(ATexte, FXi.IdentDeNumero(ANumero));
    if (AGenre >= 0)
        AjouterNombre(ATexte, Cardinal(AGenre));
    if (APosition >= 0) {
        // Keeps the position in third place when there is no genre: ident 40 and position 5 give
        // "40//5/", where genre 3 would give "40/3/5/".
        if (AGenre < 0)
            ATexte += u'/';
        AjouterNombre(ATexte, Cardinal(APosition));
    }
    if (!AChaineInfos.empty())
        ATexte.append(u"#?#").append(AChaineInfos);
    ATexte += u"$]";
}

std::optional<Cardinal> TXmlUtilitaireXi::GetNumeroNoeud(TNoeudXml ANoeud, VueChaine ANom) const {
    TNoeudXml noeud = TXml::GetNoeud(ANoeud, ANom);
    Cardinal ident = GetIdent(noeud);
    Cardinal numero = FXi.NumeroDIdent(ident);
    // Separates two kinds of zero: an ident that is 0 passes as "no article chosen", while a
    // nonzero ident that decodes to 0 names an unknown article and gives nothing.
    if (!noeud || (ident && !numero))
        return std::nullopt;
    return numero;
}

TableauCardinal TXmlUtilitaireXi::GetListeIdents(TNoeudXml ANoeud, VueChaine ANom, ListeXmlEtatNoeud AEtats) {
    TableauCardinal idents;
    for (TNoeudXml enfant = ANoeud.PremierEnfant(); enfant; enfant = enfant.Suivant()) {
        Cardinal ident = GetIdent(enfant);
        // Children without an ident are skipped even when their name fits. The state is read only
        // if the caller asks for particular ones, and an ident that occurs twice is listed twice.
        if (ident && (ANom.empty() || enfant.EstNomme(ANom)) && (AEtats.EstVide() || AEtats.Contient(GetEtat(enfant))))
            idents.push_back(ident);
    }
    return idents;
}

TableauCardinal TXmlUtilitaireXi::GetListeNumeroNoeud(TNoeudXml ANoeud, VueChaine ANom,
                                                      ListeXmlEtatNoeud AEtats) const {
    TableauCardinal numeros = GetListeIdents(ANoeud, ANom, AEtats);
    // Decodes in place, then drops the zeros. If the second of three idents is unknown, two
    // numbers remain, so this list can't be matched by index with that of GetListeIdents.
    for (Cardinal& numero : numeros)
        numero = FXi.NumeroDIdent(numero);
    std::erase(numeros, 0);
    return numeros;
}

Cardinal TXmlUtilitaireXi::GetIdent(TNoeudXml ANoeud, VueChaine ANom) {
    return TXml::GetNombre(TXml::GetNoeud(ANoeud, ANom), "N");
}

Cardinal TXmlUtilitaireXi::GetIndice(TNoeudXml ANoeud, VueChaine ANom) {
    return TXml::GetNombre(TXml::GetNoeud(ANoeud, ANom), "I");
}

Cardinal TXmlUtilitaireXi::GetPosition(TNoeudXml ANoeud, VueChaine ANom) {
    return TXml::GetNombre(TXml::GetNoeud(ANoeud, ANom), "P");
}

TypeXmlEtatNoeud TXmlUtilitaireXi::GetEtat(TNoeudXml ANoeud, VueChaine ANom) {
    Cardinal etat = TXml::GetNombre(TXml::GetNoeud(ANoeud, ANom), "E");
    // The limit is Suppression, not the last enumerator: FilsModification, declared after it,
    // falls back to Aucun together with any larger number from the client.
    return etat <= XmlEtatNoeud_Suppression ? TypeXmlEtatNoeud(etat) : XmlEtatNoeud_Aucun;
}

Chaine TXmlUtilitaireXi::GetLibelle(TNoeudXml ANoeud, VueChaine ANom) {
    return AjusterSautsDeLigne(TXml::GetLibelle(ANoeud, ANom));
}

TNoeudXml TXmlUtilitaireXi::GetNoeudParIdent(TNoeudXml ANoeud, VueChaine ANom, Cardinal AIdent) {
    // The temporary string lives until the call returns, which is as long as the view on it is
    // used.
    return ChercherEnfant(ANoeud, ANom, "N", std::to_string(AIdent));
}

TNoeudXml TXmlUtilitaireXi::GetCategorieParGenre(TNoeudXml ANoeud, VueChaine ANom, Cardinal AGenre) {
    return ChercherEnfant(ANoeud, ANom, "G", std::to_string(AGenre));
}

TNoeudXml TXmlUtilitaireXi::GetCategorieParLibelle(TNoeudXml ANoeud, VueChaine ANom, VueChaine ALibelle) {
    // Compares with the attribute as stored, before the line-end adjustment that GetLibelle
    // applies to what it returns.
    return ChercherEnfant(ANoeud, ANom, "L", EnUtf8(ALibelle));
}

TNoeudXml TXmlUtilitaireXi::GetNoeudParNumero(TNoeudXml ANoeud, VueChaine ANom, Cardinal ANumero) const {
    // Codes the number once, rather than decoding the ident of each child.
    return GetNoeudParIdent(ANoeud, ANom, FXi.IdentDeNumero(ANumero));
}

bool TXmlUtilitaireXi::SetIdent(Cardinal AIdent, TNoeudXml ANoeud, VueChaine ANom) {
    return TXml::SetNombre(TXml::GetNoeud(ANoeud, ANom), "N", AIdent);
}

bool TXmlUtilitaireXi::SetNumeroNoeud(Cardinal ANumero, TNoeudXml ANoeud, VueChaine ANom) const {
    return SetIdent(FXi.IdentDeNumero(ANumero), ANoeud, ANom);
}

bool TXmlUtilitaireXi::SetPosition(TNoeudXml ANoeud, VueChaine ANom, Cardinal APosition) {
    return TXml::SetNombre(TXml::GetNoeud(ANoeud, ANom), "P", APosition);
}

// With N="-2" in the source and a created article whose ident is 57, every "-2" in the target
// becomes 57. True tells that the source was provisional, even if no target node carried that
// number.
bool TXmlUtilitaireXi::RemplacerNumerosVirtuelsDeNumeroDeNoeud(TNoeudXml ANoeudCible, Cardinal ANumeroArticleCree,
                                                               TNoeudXml ANoeudSource,
                                                               VueChaine ANomNoeudSource) const {
    // Taken as a value before the target changes, so the source may itself lie within the target.
    Integer provisoire = NumeroSigne(TXml::GetNoeud(ANoeudSource, ANomNoeudSource));
    if (provisoire >= 0)
        return false;
    ActualiserNumeros(ANoeudCible, provisoire, FXi.IdentDeNumero(ANumeroArticleCree));
    return true;
}
