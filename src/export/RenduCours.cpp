/*
 * Keeps a rendering in a property tree and reads it back. ParcourirReglages is the one list of
 * keys and values; reading and writing both pass through it, so they can't disagree on a key. The
 * order of the items is stored beside it, under its own key.
 */
#include "export/RenduCours.h"

#include "serialisation/options/SauvegardeurProprietes.h"

namespace {

constexpr VueChaine CleOrdreContenu = u"OrdreContenu";

// Calls back with the key and the value of all that is kept of the items.
void ParcourirReglages(auto& ARendu, auto ARappel) {
    // An item without a set keeps its flag right under its key, as "Memo"; one with a set has two
    // entries, as "Matiere.Actif" and "Matiere.Rendu". Changing a key, or moving an item from one
    // form to the other, makes settings already stored unreadable.
    auto simple = [&](const Chaine& ACle, auto& AInfo) { ARappel(ACle, AInfo.Actif); };
    auto avecRendu = [&](const Chaine& ACle, auto& AInfo, auto& AElements) {
        ARappel(ACle + u".Actif", AInfo.Actif);
        ARappel(ACle + u".Rendu", AElements);
    };
    avecRendu(u"Matiere", ARendu.Matiere, ARendu.RenduMatiere);
    avecRendu(u"Enseignant", ARendu.Enseignant, ARendu.RenduProf);
    avecRendu(u"Regroupement", ARendu.Regroupement, ARendu.RenduGroupe);
    avecRendu(u"Salle", ARendu.Salle, ARendu.RenduSalle);
    avecRendu(u"Diplome", ARendu.Diplome, ARendu.RenduDiplome);
    avecRendu(u"Option", ARendu.Option, ARendu.RenduOption);
    avecRendu(u"TD", ARendu.TD, ARendu.RenduTD);
    avecRendu(u"Site", ARendu.Site, ARendu.RenduSite);
    avecRendu(u"DateSeance", ARendu.DateSeance, ARendu.RenduDateSeance);
    simple(u"NumeroSeance", ARendu.NumeroSeance);
    simple(u"Typologie", ARendu.Typologie);
    simple(u"Ponderation", ARendu.Ponderation);
    simple(u"Memo", ARendu.Memo);
    avecRendu(u"MemoLigne", ARendu.MemoLigne, ARendu.RenduMemo);
    simple(u"Effectif", ARendu.Effectif);
    simple(u"Duree", ARendu.Duree);
    simple(u"DureePonderee", ARendu.DureePonderee);
    avecRendu(u"AutreDiplome", ARendu.AutreDiplome, ARendu.RenduAutreDiplome);
    avecRendu(u"AutreTD", ARendu.AutreTD, ARendu.RenduAutreTD);
    avecRendu(u"AutreOption", ARendu.AutreOption, ARendu.RenduAutreOption);
}

}  // namespace

TRenduCoursSy::TRenduCoursSy() {
    // A new order holds -1 everywhere. Here position 0 gets item 0, and so on up to 19.
    for (Integer code = 0; code < NombreContenus; ++code)
        OrdreContenu.SetElement(code, code);
}

void TRenduCoursSy::LireProps(const TProprietes& AProprietes) {
    // The rappel takes the value by reference to overwrite it, and its present value serves as the
    // default.
    ParcourirReglages(*this, [&](const Chaine& ACle, auto& AValeur) { AValeur = AProprietes.Get(ACle, AValeur); });
    OrdreContenu.LireProps(AProprietes, CleOrdreContenu);
}

void TRenduCoursSy::EcrireProps(TProprietes& AProprietes) const {
    ParcourirReglages(*this, [&](const Chaine& ACle, auto AValeur) { AProprietes.Ajouter(ACle, AValeur); });
    OrdreContenu.EcrireProps(AProprietes, CleOrdreContenu);
}
