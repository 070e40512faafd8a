/*
 * Gives a target the report's pages to work on, and holds the targets by kind, with their options
 * read from and written to properties. The kind indexes both FListe and Cles, so the keys must
 * stay in the order of TypeCibleRapport.
 */
#include "printing/CibleRapport.h"

#include "foundation/objects/Finalement.h"
#include "platform/text/Format.h"
#include "printing/Rapport.h"

TEXTE_TRADUISIBLE(CibleRapport, Generation, u"Génération en cours...");

bool TCibleRapport::AvecPages(const std::function<bool()>& AProduire) {
    // Pages that exist already were made by someone else, so they are used and left in place.
    if (FRapport.NumeroDernierePage() > 0)
        return AProduire();
    // Stands before GenererPages, so that pages are released even when generating or producing
    // throws.
    Finalement liberer([&] { FRapport.LibererPages(); });
    FRapport.TitreInfoProgression(RS_Generation);
    FRapport.GenererPages();
    return AProduire();
}

TypePapier TCibleRapportEcran::Papier(TPrinterOrientation AOrientation) const {
    return {.Taille = OptionsImage().RenduImage.TaillePage(AOrientation), .NonImprimable = {}};
}

void TListeCibleRapport::AjouterCible(std::unique_ptr<TCibleRapport> ACible, TypeCibleRapport AType) {
    if (AType == impCibleAucune)
        ErreurArgument();
    // A target of the same kind that was there before is destroyed.
    FListe[AType] = std::move(ACible);
}

TCibleRapport* TListeCibleRapport::GetCibleRapport(TypeCibleRapport AType) const {
    return FListe[AType].get();
}

namespace {

constexpr VueChaine Cles[] = {{},
                              u"OptionsCibleImprimante",
                              u"OptionsCibleMailImprimante",
                              u"OptionsCiblePDF",
                              u"OptionsCibleICAL",
                              u"OptionsCiblePublication"};

}  // namespace

void TListeCibleRapport::LireOptions(const TProprietes& AProprietes) {
    for (std::size_t type = 0; type < FListe.size(); ++type) {
        // A kind without a target or without saved options is passed over, and its options keep
        // their values.
        const TypeValeurProp* valeur = FListe[type] ? AProprietes.Chercher(Cles[type]) : nullptr;
        if (!valeur)
            continue;
        TProprietes options = valeur->En<TProprietes>();
        FListe[type]->Options().Lier(options, sLire);
    }
}

void TListeCibleRapport::EcrireOptions(TProprietes& AProprietes) const {
    for (std::size_t type = 0; type < FListe.size(); ++type) {
        if (!FListe[type])
            continue;
        TProprietes options;
        FListe[type]->Options().Lier(options, sEcrire);
        AProprietes.Ajouter(Cles[type], options);
    }
}
