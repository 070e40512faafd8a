/*
 * Finds a record's field by name once, while a layout is being built, so that conversions then
 * reach it by offset alone. A wrong name or type raises there, before any line exists to use it.
 */
#include "netbase/forms/fields/ChampNet.h"

#include "platform/text/Texte.h"

CibleChamp::CibleChamp(const DescriptionType& ARecord, std::string ANom) : Record(&ARecord), Nom(std::move(ANom)) {
    ChampTrouve champ = ChercherChamp(ARecord, Nom);
    if (!champ.Existe)
        throw Exception(Formater(u"%s n'a pas de champ %s", DeAscii(ARecord.Nom), DeAscii(Nom)));
    Decalage = champ.Decalage;
    Type = champ.Type;
}

void CibleChamp::VerifierType(const DescriptionType& AType) const {
    if (Type != &AType)
        throw Exception(
            Formater(u"%s.%s n'est pas de type %s", DeAscii(Record->Nom), DeAscii(Nom), DeAscii(AType.Nom)));
}

TChampNet::TChampNet(const CibleChamp& ACible, const DescriptionType& ATypeStocke, FormatNet AFormat)
    : Nom(ACible.Nom), Decalage(ACible.Decalage), TypeStocke(ATypeStocke), Format(AFormat) {}

TChampNet::TChampNet(std::string ANom, const DescriptionType& ATypeStocke, FormatNet AFormat)
    : Nom(std::move(ANom)), Decalage(HorsArticle), TypeStocke(ATypeStocke), Format(AFormat) {}

TChampNet::~TChampNet() = default;

TChampsNet::TChampsNet() = default;
TChampsNet::TChampsNet(std::unique_ptr<TChampNet> AChamp) : FLignes{{std::move(AChamp)}} {}
TChampsNet::TChampsNet(TChampsNet&&) noexcept = default;
TChampsNet::~TChampsNet() = default;

// Copies the pointers, not the fields: what Lier stores in a field serves each layout that holds
// it.
void TChampsNet::Ajouter(const TChampsNet& AChamps) {
    FLignes.insert(FLignes.end(), AChamps.FLignes.begin(), AChamps.FLignes.end());
}

// Replaces any earlier restriction of the lines present now; lines added later keep their own.
// With AGenres 6, only genres 1 and 2 have the value.
void TChampsNet::Restreindre(const CibleChamp& AGenre, UInt64 AGenres) {
    for (Ligne& ligne : FLignes) {
        ligne.DecalageGenre = AGenre.Decalage;
        ligne.Genres = AGenres;
    }
}
