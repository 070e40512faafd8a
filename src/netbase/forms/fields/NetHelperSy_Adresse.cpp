/*
 * Builds the lines of an address for three ages of the stored form. The two later forms share
 * their lines up to the country and differ in the province. The oldest has its own, of which only
 * the town is also written.
 */
#include "netbase/forms/fields/NetHelperSy_Adresse.h"

#include "netbase/forms/fields/SortesDeChamps.h"

struct TXiLieu;
struct TXiPays;
struct TXiProvince;

namespace {

TChampsNet ChampsJusquAuPays(const CibleChamp& ACible, const ReglesIdent& ARegles) {
    TChampsNet champs;
    for (const char* texte : {"Adresse1", "Adresse2", "Adresse3", "Adresse4", "CodePostal"})
        champs.Ajouter(ChampsTelsQuels(ACible / texte));
    champs.Ajouter(ChampIdent(ACible / "Ville", Table<TXiLieu>, ARegles));
    champs.Ajouter(ChampIdent(ACible / "NumeroPays", Table<TXiPays>, ARegles));
    return champs;
}

}  // namespace

TChampsNet ChampsAdresse(const CibleChamp& ACible, const ReglesIdent& ARegles) {
    TChampsNet champs = ChampsJusquAuPays(ACible, ARegles);
    champs.Ajouter(ChampIdent(ACible / "NumeroProvince", Table<TXiProvince>, ARegles));
    return champs;
}

TChampsNet ChampsAdresseAvant8_0_5(const CibleChamp& ACible) {
    TChampsNet champs = ChampsJusquAuPays(ACible, ReglesAdresse);
    // Takes nothing from the stored record, but clears a province that the article might already
    // hold.
    champs.Ajouter(ChampConstant(ACible / "NumeroProvince", 0));
    return champs;
}

TChampsNet ChampsAdresseAvant8_0_0(const CibleChamp& ACible) {
    TChampsNet champs;
    // A length byte precedes the characters: 61 bytes for each line of the address, 6 for the
    // postal code.
    champs.Ajouter(ChampsCourts(ACible / "Adresse1", FormatNet::CourteAnsi, 60));
    champs.Ajouter(ChampsCourts(ACible / "Adresse2", FormatNet::CourteAnsi, 60));
    champs.Ajouter(ChampsCourts(ACible / "CodePostal", FormatNet::CourteAnsi, 5));
    champs.Ajouter(ChampIdent(ACible / "Ville", Table<TXiLieu>, ReglesAdresse));
    return champs;
}
