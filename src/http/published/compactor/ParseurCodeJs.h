#pragma once
// Cuts a script or a style sheet into tokens, each with the blanks before it. It knows as much of the language as the compactor
// needs: the token before a "/" tells a regular expression from a division, which it always is behind ")", and a backquote is
// beyond it. It never fails, but says when it has lost its way.
#include "platform/files/Flux.h"
#include "platform/text/Encodage.h"

enum TypeLangageOffuscation : Byte { TLO_Javascript, TLO_Css };

// FIN is no token. VIDE is the end of a line that follows blanks, or of an empty line.
enum class TypeGenreTokenJs : Byte { FIN, IDENT, NOMBRE, CHAINE, COMMENTAIRE, SYMBOLE, OPERATEURMUL, EXPREG, VIDE };

// An operator, or punctuation that opens or separates: no expression ends with it.
bool AppelleUneSuite(TypeGenreTokenJs AGenre, VueChaine AToken);

// Where the parser stands: to be kept, and given back later.
struct TContexteParseurJs {
    Chaine NomFichier;
    Chaine Token;
    TypeGenreTokenJs GenreToken = TypeGenreTokenJs::FIN;
    std::size_t Ligne = 0;           // from 0
    std::size_t Colonne = 1;         // of the next character, from 1
    bool ExpressionPossible = true;  // a "/" would open a regular expression
};

class TParseurCodeJs {
public:
    explicit TParseurCodeJs(TypeLangageOffuscation ALangage = TLO_Javascript) : FLangage(ALangage) {}

    // From the stream, or without one from the file. What has no mark is read as ANSI.
    void SetFichier(const Chaine& ANomFichier, TFlux* AStream = nullptr);
    void SetChaine(VueChaine AChaine);
    std::optional<Encodage> EncodageOrigine() const { return FEncodageOrigine; }  // of a file

    // Both read a token, and answer false at the end of the text.
    bool AllerAuDebut();
    bool Avancer();

    const Chaine& Token() const { return FContexte.Token; }
    TypeGenreTokenJs GenreToken() const { return FContexte.GenreToken; }
    const Chaine& PreToken() const { return FPreToken; }  // the blanks before it on its line
    Cardinal NbPreLignes() const { return FNbPreLignes; }
    bool EstPremierDeLigne() const { return Token().size() + FPreToken.size() + 1 >= FContexte.Colonne; }
    // It has met a backquote, the text has ended inside a comment or a string, or a line inside a regular expression.
    bool EstPerdu() const { return FPerdu; }

    const TContexteParseurJs& SauverContexte() const { return FContexte; }
    // Reads its file again when that is another one.
    void RestaurerContexte(const TContexteParseurJs& AContexte);

private:
    using Genre = TypeGenreTokenJs;

    void ChargerLignes(VueChaine ATexte);
    VueChaine Reste() const;  // of the line
    Genre Prendre(std::size_t ALongueur, Genre AGenre);
    Genre LireToken();
    Genre LireExpressionReguliere();
    Genre LireJusquALaFin(std::size_t AOuverture, VueChaine AFin, Genre AGenre);

    const TypeLangageOffuscation FLangage;
    TableauChaine FBuffer;
    std::optional<Encodage> FEncodageOrigine;
    TContexteParseurJs FContexte;
    Chaine FPreToken;
    Cardinal FNbPreLignes = 0;
    bool FPerdu = false;
};
