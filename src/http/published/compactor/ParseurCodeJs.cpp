#include "http/published/compactor/ParseurCodeJs.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/FluxTexte.h"
#include "platform/text/Texte.h"

namespace {

// The longest first.
constexpr VueChaine Operateurs[] = {u"===", u"!==", u">>>", u"+=", u"-=", u"*=", u"/=", u"%=", u"++",
                                    u"--",  u"==",  u"!=",  u"<=", u">=", u"||", u"&&", u"<<", u">>"};
constexpr VueChaine AutresLettres = u"_àâäæçèéêëìîïòôöùûüœ";
constexpr VueChaine SymbolesSansFin = u"([{,;.:?!~=<>+-*/%&|^";
// What else a regular expression may follow.
constexpr VueChaine AvantUneExpression[] = {u"}",  u"return", u"typeof", u"case",  u"else",  u"do",
                                            u"in", u"of",     u"void",   u"throw", u"yield", u"await"};

bool EstLettre(Char AChar) {
    return (AChar >= u'a' && AChar <= u'z') || (AChar >= u'A' && AChar <= u'Z') ||
           AutresLettres.find(AChar) != VueChaine::npos;
}

std::size_t LongueurIdent(VueChaine ATexte) {
    auto fin = std::ranges::find_if(ATexte, [](Char c) { return !EstLettre(c) && !EstChiffre(c); });
    return std::size_t(fin - ATexte.begin());
}

std::size_t LongueurNombre(VueChaine ATexte) {
    bool hexadecimal = ATexte.starts_with(u"0x");
    VueChaine permis = hexadecimal ? u"0123456789.ABCDEFGHabcdefgh" : u"0123456789.";
    std::size_t fin = hexadecimal ? 2 : 1;
    auto prendre = [&](VueChaine ACaracteres) {
        bool pris = fin < ATexte.size() && ACaracteres.find(ATexte[fin]) != VueChaine::npos;
        fin += pris;
        return pris;
    };
    while (!ATexte.substr(fin).starts_with(u"..") && prendre(permis)) {
    }
    if (prendre(u"Ee") && prendre(u"0123456789+-"))
        fin = std::min(ATexte.find_first_not_of(permis, fin), ATexte.size());
    return fin;
}

// "url(", and no string behind it: up to the ")", nothing means anything.
bool OuvreUneAdresseNue(VueChaine ATexte) {
    if (!EgauxSansCasseAscii(ATexte.substr(0, 4), u"url("))
        return false;
    std::size_t debut = ATexte.find_first_not_of(u" \t", 4);
    return debut != ATexte.npos && ATexte[debut] != u'"' && ATexte[debut] != u'\'';
}

}  // namespace

bool AppelleUneSuite(TypeGenreTokenJs AGenre, VueChaine AToken) {
    if (AGenre == TypeGenreTokenJs::OPERATEURMUL)
        return AToken != u"++" && AToken != u"--";
    return AGenre == TypeGenreTokenJs::SYMBOLE && SymbolesSansFin.find(AToken) != VueChaine::npos;
}

void TParseurCodeJs::SetFichier(const Chaine& ANomFichier, TFlux* AStream) {
    std::optional<TFluxFichier> fichier;
    Chaine texte;
    Encodage encodage = Encodage::Ansi;
    LireTexteFlux(AStream ? *AStream : fichier.emplace(ANomFichier, ModeOuverture::Lecture), texte, encodage,
                  &encodage);
    ChargerLignes(texte);
    FEncodageOrigine = encodage;
    FContexte = {.NomFichier = ANomFichier};
}

void TParseurCodeJs::SetChaine(VueChaine AChaine) {
    ChargerLignes(AChaine);
    FContexte = {.NomFichier = u"ENCHAINE"};
}

bool TParseurCodeJs::AllerAuDebut() {
    FContexte = {.NomFichier = FContexte.NomFichier};
    return Avancer();
}

bool TParseurCodeJs::Avancer() {
    if (GenreToken() != Genre::FIN && GenreToken() != Genre::COMMENTAIRE && GenreToken() != Genre::VIDE)
        FContexte.ExpressionPossible =
            AppelleUneSuite(GenreToken(), Token()) || std::ranges::count(AvantUneExpression, Token());
    FContexte.Token.clear();
    FContexte.GenreToken = Genre::FIN;
    FPreToken.clear();
    FNbPreLignes = 0;
    for (; FContexte.Ligne < FBuffer.size(); ++FNbPreLignes) {
        FPreToken = Reste().substr(0, Reste().find_first_not_of(u" \t"));
        FContexte.Colonne += FPreToken.size();
        if (!Reste().empty()) {
            FContexte.GenreToken = LireToken();
            break;
        }
        if (FNbPreLignes > 0 || !FPreToken.empty()) {
            FContexte.GenreToken = Genre::VIDE;
            break;
        }
        ++FContexte.Ligne;
        FContexte.Colonne = 1;
    }
    return GenreToken() != Genre::FIN;
}

void TParseurCodeJs::RestaurerContexte(const TContexteParseurJs& AContexte) {
    if (AContexte.NomFichier != FContexte.NomFichier)
        SetFichier(AContexte.NomFichier);
    FContexte = AContexte;
}

void TParseurCodeJs::ChargerLignes(VueChaine ATexte) {
    FBuffer.clear();
    FPerdu = false;
    while (!ATexte.empty()) {
        ATexte.remove_prefix(FBuffer.emplace_back(ATexte.substr(0, ATexte.find_first_of(u"\r\n"))).size());
        ATexte.remove_prefix(ATexte.starts_with(u"\r\n") ? 2 : !ATexte.empty());
    }
}

VueChaine TParseurCodeJs::Reste() const {
    return VueChaine(FBuffer[FContexte.Ligne]).substr(FContexte.Colonne - 1);
}

TypeGenreTokenJs TParseurCodeJs::Prendre(std::size_t ALongueur, Genre AGenre) {
    VueChaine morceau = Reste().substr(0, ALongueur);
    FContexte.Token += morceau;
    FContexte.Colonne += morceau.size();
    return AGenre;
}

TypeGenreTokenJs TParseurCodeJs::LireToken() {
    VueChaine reste = Reste();
    bool script = FLangage == TLO_Javascript;
    if (reste[0] == u'"' || reste[0] == u'\'')
        return LireJusquALaFin(1, reste.substr(0, 1), Genre::CHAINE);
    if (reste.starts_with(u"/*"))
        return LireJusquALaFin(2, u"*/", Genre::COMMENTAIRE);
    // In a style sheet, slashes belong to addresses.
    if (script && reste.starts_with(u"//"))
        return Prendre(reste.size(), Genre::COMMENTAIRE);
    if (script && FContexte.ExpressionPossible && reste[0] == u'/')
        return LireExpressionReguliere();
    if (!script && OuvreUneAdresseNue(reste))
        return LireJusquALaFin(0, u")", Genre::CHAINE);
    if (EstLettre(reste[0]))
        return Prendre(LongueurIdent(reste), Genre::IDENT);
    if (EstChiffre(reste[0]))
        return Prendre(LongueurNombre(reste), Genre::NOMBRE);
    for (VueChaine operateur : Operateurs) {
        if (reste.starts_with(operateur))
            return Prendre(operateur.size(), Genre::OPERATEURMUL);
    }
    FPerdu |= reste[0] == u'`';
    return Prendre(1, Genre::SYMBOLE);
}

// A "/" between brackets doesn't end it.
TypeGenreTokenJs TParseurCodeJs::LireExpressionReguliere() {
    VueChaine reste = Reste();
    bool entreCrochets = false;
    for (std::size_t i = 1; i < reste.size(); ++i) {
        if (reste[i] == u'\\')
            ++i;
        else if (reste[i] == u'[' || reste[i] == u']')
            entreCrochets = reste[i] == u'[';
        else if (reste[i] == u'/' && !entreCrochets)
            return Prendre(i + 1, Genre::EXPREG);
    }
    FPerdu = true;
    return Prendre(1, Genre::SYMBOLE);
}

// Over as many lines as it takes. Outside comments, a backslash protects what follows it.
TypeGenreTokenJs TParseurCodeJs::LireJusquALaFin(std::size_t AOuverture, VueChaine AFin, Genre AGenre) {
    Prendre(AOuverture, AGenre);
    while (FContexte.Ligne < FBuffer.size()) {
        while (!Reste().empty()) {
            if (Reste().starts_with(AFin))
                return Prendre(AFin.size(), AGenre);
            Prendre(AGenre != Genre::COMMENTAIRE && Reste()[0] == u'\\' ? 2 : 1, AGenre);
        }
        FContexte.Token += u"\r\n";
        ++FContexte.Ligne;
        FContexte.Colonne = 1;
    }
    FPerdu = true;
    FContexte.Token.clear();
    return Genre::FIN;
}
