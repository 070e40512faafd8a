/*
 * Puts the planning's own words into the translated texts of the program. The language module is
 * loaded first, then a personalisation object is handed to the dictionary and rewrites the values
 * it is given. For one value, the pairs of key and translation are applied in turn, then the marks
 * are taken out.
 */
#include "application/base/UtilitaireModificationTraduction.h"

#include "foundation/messages/Patience.h"
#include "platform/text/Texte.h"
#include "serialisation/translation/ChangementDeLangue.h"
#include "serialisation/translation/Traduction.h"

TEXTE_TRADUISIBLE(UtilitaireModificationTraduction, Chargement, u"Chargement de la dll en cours ...");
TEXTE_TRADUISIBLE(UtilitaireModificationTraduction, Traitement, u"Traitement sur la dll en cours ...");

namespace {

constexpr VueChaine Separateurs = u" !\"'(),./:;?";

// The ends of the text count as separators, so "cours" is whole in "cours annulé" but not in
// "parcours". Square brackets are not separators, which keeps a one-word translation already put
// between brackets from being replaced by a later key.
bool EstMotEntier(std::size_t APosition, VueChaine ATexte, std::size_t ALongueur) {
    auto separe = [&](std::size_t AVoisin) { return Separateurs.find(ATexte[AVoisin]) != VueChaine::npos; };
    std::size_t fin = APosition + ALongueur;
    return (APosition == 0 || separe(APosition - 1)) && (fin == ATexte.size() || separe(fin));
}

Chaine AdapterCasse(VueChaine ATrouve, VueChaine ARemplacement) {
    if (ATrouve == EnMajuscules(ATrouve))
        return EnMajuscules(ARemplacement);
    if (ATrouve == EnMinuscules(ATrouve))
        return EnMinuscules(ARemplacement);
    // The first letter, also when it stands behind a bracket at the start.
    std::size_t crochet = ARemplacement.substr(0, 2).find(u'[');
    // "[salle]" has its bracket at 0, so two characters are capitalised: "[Salle]". In "Cours
    // [Leçon]" no bracket is among the first two characters, and the result is "Cours [leçon]".
    std::size_t capitales = std::min(crochet == VueChaine::npos ? 1 : crochet + 2, ARemplacement.size());
    return EnMajuscules(ARemplacement.substr(0, capitales)) + EnMinuscules(ARemplacement.substr(capitales));
}

// What follows an occurrence counts as the start of a text.
Chaine RemplacerMotsEntiers(VueChaine ATexte, VueChaine ACle, VueChaine ARemplacement) {
    // The key must not be empty: it would be found at 0 and nothing would be removed, so the loop
    // wouldn't end. AppliquerTraduction rules this out. The capitals serve for the search alone,
    // and both views are shortened together to keep their positions aligned.
    const Chaine cle = EnMajuscules(ACle);
    const Chaine majuscules = EnMajuscules(ATexte);
    VueChaine reste = majuscules;
    Chaine resultat;
    for (std::size_t position; (position = reste.find(cle)) != VueChaine::npos;) {
        VueChaine trouve = ATexte.substr(position, cle.size());
        resultat += ATexte.substr(0, position);
        resultat += EstMotEntier(position, reste, cle.size()) ? AdapterCasse(trouve, ARemplacement) : Chaine(trouve);
        ATexte.remove_prefix(position + cle.size());
        reste.remove_prefix(position + cle.size());
    }
    return resultat.append(ATexte);
}

void EnleverMarques(Chaine& ATexte) {
    ATexte = Remplacer(ATexte, u"$R§", {});
}

class TAppelModifierValeur : public Implemente<TObjetInterfacable, IPersonnalisationTraductions> {
public:
    // Keeps a reference, so the parameters must outlive the pass over the dictionary.
    explicit TAppelModifierValeur(const TParametresModificationTraduction& AModifications)
        : FModifications(AModifications) {}

    void PersonnaliserValeur(Chaine& AValeur) override {
        // A pair works on the result of the one before it, so their order can matter.
        for (const auto& [cle, traduction] : FModifications.Traductions())
            AppliquerTraduction(cle, traduction, FModifications.AvecRemplacement, AValeur);
        EnleverMarques(AValeur);
    }

private:
    const TParametresModificationTraduction& FModifications;
};

class TAppelPostTraitementValeur : public Implemente<TObjetInterfacable, IPersonnalisationTraductions> {
public:
    void PersonnaliserValeur(Chaine& AValeur) override { EnleverMarques(AValeur); }
};

}  // namespace

bool TModificationTraductionSy::AppliquerModificationTraduction(
    TypeChoixLangue ATypeChoixLangue, const TParametresModificationTraduction& AModifications) {
    TPatience patience(RS_Chargement.Texte(), ProgressionSansJauge);
    try {
        Cardinal locale = TChoixLangue::TypeChoixLangueToLCID(ATypeChoixLangue);
        // The pass below writes over the texts, so nothing is touched when the module can't be
        // loaded.
        if (!TChangementDeLangue::ChargerModuleDeRessources(locale, MiseAJourModule::Non))
            return false;
    } catch (const Exception& e) {
        Consigner(e.Message());
        return false;
    }
    TDictionnaireTraductions::PersonnaliserTraductions(*Creer<TAppelModifierValeur>(AModifications));
    return true;
}

void TModificationTraductionSy::EnleverTousLesTags() {
    TPatience patience(RS_Traitement.Texte(), ProgressionSansJauge);
    TDictionnaireTraductions::PersonnaliserTraductions(*Creer<TAppelPostTraitementValeur>());
}

void AppliquerTraduction(VueChaine ACle, VueChaine ATraduction, bool AAvecRemplacement, Chaine& ATexte) {
    if (ACle.empty() || EnMajuscules(ATexte).find(EnMajuscules(ACle)) == Chaine::npos)
        return;
    Chaine remplacement(ATraduction);
    // With key "Cours" and translation "Leçon", the text "Cours" alone becomes "Leçon". "Liste des
    // cours" becomes "Liste des [leçon]" with replacement, and "Liste des cours [leçon]" without
    // it, the case following the word found.
    if (ComparerSansCasse(ATexte, SansBlancs(ACle)) != 0)
        remplacement = AAvecRemplacement ? Formater(u"[%s]", ATraduction) : Formater(u"%s [%s]", ACle, ATraduction);
    ATexte = RemplacerMotsEntiers(ATexte, ACle, remplacement);
}
