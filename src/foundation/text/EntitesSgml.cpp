#include "foundation/text/EntitesSgml.h"

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(EntitesSgml, NonTerminee, u"Une entité n'est pas terminée dans la chaîne '%0:s' à la position %1:d");
TEXTE_TRADUISIBLE(EntitesSgml, Invalide, u"L'entité '&#%0:s;' est invalide, chaîne '%1:s', position %2:d");
TEXTE_TRADUISIBLE(EntitesSgml, Inconnue, u"L'entité '%s' est inconnue");

namespace {

// Copies the text and hands each piece from ADebut to the next ";" to the function, which answers what replaces it.
template <class Fonction>
Chaine RemplacerEntites(VueChaine ATexte, VueChaine ADebut, const Fonction& ARemplacer) {
    Chaine resultat;
    resultat.reserve(ATexte.size());
    std::size_t suite = 0;
    for (std::size_t debut; (debut = ATexte.find(ADebut, suite)) != VueChaine::npos;) {
        std::size_t fin = ATexte.find(u';', debut);
        if (fin == VueChaine::npos)
            throw EConvertError(RS_NonTerminee.Formater(ATexte, debut + 1));
        resultat += ATexte.substr(suite, debut - suite);
        suite = fin + 1;
        resultat += ARemplacer(debut, ATexte.substr(debut, suite - debut));
    }
    return resultat += ATexte.substr(suite);
}

// The code of "&#233;" or "&#xE9;".
Cardinal CodeReference(VueChaine ATexte, std::size_t APosition, VueChaine AReference) {
    VueChaine nombre = AReference.substr(2, AReference.size() - 3);
    std::optional<Integer> code = LireInteger(nombre);
    if (!code || Cardinal(*code) > 0x10FFFF)
        throw EConvertError(RS_Invalide.Formater(nombre, ATexte, APosition + 1));
    return Cardinal(*code);
}

bool EstReference(VueChaine AEntite) {
    return AEntite.starts_with(u"&#");
}

Chaine Reference(Cardinal ACode) {
    return u"&#" + CardinalEnTexte(ACode) + u';';
}

// The text of a code, in two units where one doesn't hold it.
Chaine Caractere(Cardinal ACode) {
    if (ACode <= 0xFFFF)
        return Chaine(1, Char(ACode));
    return {Char(0xD7C0 + (ACode >> 10)), Char(0xDC00 | (ACode & 0x3FF))};
}

}  // namespace

TEntitesSgml::TEntitesSgml() : FEntites{{u'"', u"&quot;"}, {u'&', u"&amp;"}, {u'<', u"&lt;"}, {u'>', u"&gt;"}} {}

TEntitesXml::TEntitesXml() {
    SetVal(u'\'', u"&apos;");
}

void TEntitesSgml::SetVal(Cardinal ACaractere, Chaine AEntite) {
    FEntites.push_back({ACaractere, std::move(AEntite)});
}

const Chaine* TEntitesSgml::Nom(Cardinal ACode) const {
    auto entite = std::find_if(FEntites.rbegin(), FEntites.rend(), [&](auto& e) { return e.Code == ACode; });
    return entite == FEntites.rend() ? nullptr : &entite->Texte;
}

Chaine TEntitesSgml::EntiteDuCaractere(Char ACaractere) const {
    const Chaine* nom = Nom(ACaractere);
    return nom ? *nom : Reference(ACaractere);
}

Chaine TEntitesSgml::RemplacerNomsEntitesParCodes(VueChaine ATexte) const {
    return RemplacerEntites(ATexte, u"&", [&](std::size_t APosition, VueChaine AEntite) {
        if (EstReference(AEntite)) {
            CodeReference(ATexte, APosition, AEntite);
            return Chaine(AEntite);
        }
        auto entite = std::find_if(FEntites.rbegin(), FEntites.rend(), [&](auto& e) { return e.Texte == AEntite; });
        if (entite == FEntites.rend())
            throw EConvertError(RS_Inconnue.Formater(AEntite));
        return Reference(entite->Code);
    });
}

Chaine TEntitesSgml::RemplacerCodesEntitesParNoms(VueChaine ATexte) const {
    return RemplacerEntites(ATexte, u"&#", [&](std::size_t APosition, VueChaine AEntite) {
        const Chaine* nom = Nom(CodeReference(ATexte, APosition, AEntite));
        return nom ? *nom : Chaine(AEntite);
    });
}

Chaine EchapperHtml(VueChaine ATexte, bool AAvecGuillemets) {
    Chaine resultat;
    resultat.reserve(ATexte.size());
    for (Char c : ATexte) {
        if (c == u'&')
            resultat += u"&amp;";
        else if (c == u'<')
            resultat += u"&lt;";
        else if (c == u'>')
            resultat += u"&gt;";
        else if (c == u'"' && AAvecGuillemets)
            resultat += u"&quot;";
        else
            resultat += c;
    }
    return resultat;
}

Chaine EchapperScript(VueChaine ATexte) {
    Chaine resultat;
    resultat.reserve(ATexte.size());
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        switch (Char c = ATexte[i]) {
            case u'\r':
                if (ATexte.substr(i + 1).starts_with(u'\n'))
                    break;
                [[fallthrough]];
            case u'\n':
                resultat += u"\\n";
                break;
            case u'\\':
            case u'"':
            case u'\'':
                (resultat += u'\\') += c;
                break;
            // "</script>" and "<!--" mean something to the page before its scripts are read.
            case u'<':
                resultat += u"\\x3C";
                break;
            // Line ends to older browsers.
            case 0x2028:
            case 0x2029:
                (resultat += u"\\u") += EnHexa(c, 4);
                break;
            default:
                resultat += c;
        }
    }
    return resultat;
}

Chaine DecoderEntites(VueChaine ATexte, const TEntitesSgml& ATable, bool AGarderAscii) {
    if (ATexte.find(u'&') == VueChaine::npos)
        return Chaine(ATexte);
    Chaine references = ATable.RemplacerNomsEntitesParCodes(ATexte);
    Chaine resultat = RemplacerEntites(references, u"&", [&](std::size_t APosition, VueChaine AEntite) {
        Cardinal code = CodeReference(references, APosition, AEntite);
        return AGarderAscii && code < 128 ? Chaine(AEntite) : Caractere(code);
    });
    return AGarderAscii ? ATable.RemplacerCodesEntitesParNoms(resultat) : resultat;
}

Chaine RemplacerCaracteresNonEncodables(VueChaine ATexte, Encodage AEncodage, const TEntitesSgml& ATable) {
    Chaine converti = ConvertirParEncodage(ATexte, AEncodage);
    Chaine resultat;
    for (std::size_t i = 0; i < ATexte.size(); ++i) {
        bool paire = (ATexte[i] & 0xFC00) == 0xD800 && i + 1 < ATexte.size() && (ATexte[i + 1] & 0xFC00) == 0xDC00;
        if (ATexte[i] == converti[i]) {
            resultat += ATexte[i];
        } else if (paire) {  // one character: its halves mean nothing to a reader
            resultat += Reference(0x10000 + (Cardinal(ATexte[i] - 0xD800) << 10) + (ATexte[i + 1] - 0xDC00));
            ++i;
        } else {
            resultat += ATable.EntiteDuCaractere(ATexte[i]);
        }
    }
    return resultat;
}
