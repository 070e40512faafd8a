/*
 * Keeps converters by name and passes old numbers to those that implement ITranslateurCardinal. A
 * converter must be registered before translations are added under its name. Those that implement
 * IConvertisseurPostLecture also go into a second list, which TraiterPostLecture walks at the end.
 */
#include "serialisation/types/DictionnaireConvertisseurs.h"

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(DictionnaireConvertisseurs, Doublon, u"\"%s\" figure déjà dans le dictionnaire.");
TEXTE_TRADUISIBLE(DictionnaireConvertisseurs, Absent, u"\"%s\" ne figure pas dans le dictionnaire.");

void TTranslateurCardinal::AjouterTranslation(Cardinal AAncienneValeur, Cardinal ANouvelleValeur) {
    // The entry already there stays: after 5 to 12, adding 5 to 13 raises and 5 still gives 12.
    if (!FTranslations.try_emplace(AAncienneValeur, ANouvelleValeur).second)
        throw EListError(RS_Doublon.Formater(CardinalEnTexte(AAncienneValeur)));
}

Cardinal TTranslateurCardinal::Translater(Cardinal AAncienneValeur) const {
    auto translation = FTranslations.find(AAncienneValeur);
    // 0 answers 0 even if a translation was added for it.
    return AAncienneValeur && translation != FTranslations.end() ? translation->second : 0;
}

void TDictionnaireConvertisseurs::AjouterTranslateur(const Chaine& ANom, Ref<IInterface> ATranslateur) {
    // ATranslateur is copied, not moved, because it is asked for its other interface below. A name
    // that is taken raises before that, so the refused converter doesn't enter the second list.
    if (!FConvertisseurs.try_emplace(ANom, ATranslateur).second)
        throw EListError(RS_Doublon.Formater(ANom));
    if (Ref<IConvertisseurPostLecture> convertisseur = ATranslateur.Comme<IConvertisseurPostLecture>())
        FPostLecture.push_back(convertisseur);
}

void TDictionnaireConvertisseurs::AjouterTranslateurCardinal(const Chaine& ANom) {
    AjouterTranslateur(ANom, Creer<TTranslateurCardinal>());
}

Ref<IInterface> TDictionnaireConvertisseurs::Get(const Chaine& ANom) const {
    auto convertisseur = FConvertisseurs.find(ANom);
    return convertisseur == FConvertisseurs.end() ? nullptr : convertisseur->second;
}

Ref<ITranslateurCardinal> TDictionnaireConvertisseurs::Translateur(const Chaine& ANom) const {
    auto convertisseur = FConvertisseurs.find(ANom);
    if (convertisseur == FConvertisseurs.end())
        throw EListError(RS_Absent.Formater(ANom));
    // Empty for a converter that translates no numbers, which both callers test for.
    return convertisseur->second.Comme<ITranslateurCardinal>();
}

void TDictionnaireConvertisseurs::AjouterTranslation(const Chaine& ANom, Cardinal AAncienneValeur,
                                                     Cardinal ANouvelleValeur) {
    if (Ref<ITranslateurCardinal> translateur = Translateur(ANom))
        translateur->AjouterTranslation(AAncienneValeur, ANouvelleValeur);
}

Cardinal TDictionnaireConvertisseurs::Translater(const Chaine& ANom, Cardinal AAncienneValeur) const {
    Ref<ITranslateurCardinal> translateur = Translateur(ANom);
    return translateur ? translateur->Translater(AAncienneValeur) : 0;
}

void TDictionnaireConvertisseurs::TraiterPostLecture() {
    // A converter must not register another from ExecuterPostLecture: push_back could move the
    // list while this loop walks it.
    for (const Ref<IConvertisseurPostLecture>& convertisseur : FPostLecture) {
        try {
            convertisseur->ExecuterPostLecture();
        } catch (...) {
            Consigner(MessageExceptionCourante());  // old data half converted still opens the base
        }
    }
}
