// The operations that this server can't do yet: they refuse, and change nothing.
#include "services/courses/ImplServiceSy_Cours.h"

namespace {

[[noreturn]] void PasEncore(VueChaine AMethode) {
    throw Exception(Formater(u"Opération non disponible : %s", AMethode));
}

}  // namespace

void TServiceCours::AffecterCursus(Cardinal, Cardinal) {
    PasEncore(u"AffecterCursus");
}

void TServiceCours::AppliquerModeleCours(Cardinal, Cardinal, const TypeDomaine&, Boolean, Boolean) {
    PasEncore(u"AppliquerModeleCours");
}

void TServiceCours::ModifierCursus(Cardinal, std::span<const Cardinal>, std::span<const Cardinal>) {
    PasEncore(u"ModifierCursus");
}

Ref<IResultat> TServiceCours::ModifierCursusTableau(std::span<const Cardinal>, std::span<const Cardinal>,
                                                    std::span<const Cardinal>, TypeOptionOperationTableau) {
    PasEncore(u"ModifierCursusTableau");
}

Ref<IResultat> TServiceCours::ModifierPonderationTableau(std::span<const Cardinal>, Cardinal, const TypeDomaine&,
                                                         TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierPonderationTableau");
}

Ref<IResultat> TServiceCours::ModifierPonderationT2Tableau(std::span<const Cardinal>, Cardinal, const TypeDomaine&,
                                                           TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierPonderationT2Tableau");
}

Ref<IResultat> TServiceCours::ModifierTypologieTableau(std::span<const Cardinal>, Cardinal, const TypeDomaine&,
                                                       TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierTypologieTableau");
}

Ref<IResultat> TServiceCours::ModifierSiteTableau(std::span<const Cardinal>, Cardinal, const TypeDomaine&,
                                                  TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierSiteTableau");
}

Ref<IResultat> TServiceCours::ModifierMemoTableau(std::span<const Cardinal>, const Chaine&, const TypeDomaine&,
                                                  TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierMemoTableau");
}

Ref<IResultat> TServiceCours::ModifierMatiereTableauPere(std::span<const Cardinal>, Cardinal,
                                                         TypeOptionOperationTableau) {
    PasEncore(u"ModifierMatiereTableauPere");
}

void TServiceCours::ModifierMatiere(Cardinal, Cardinal, const TypeDomaine&, Cardinal&) {
    PasEncore(u"ModifierMatiere");
}

Ref<IResultat> TServiceCours::ModifierDureeTableau(std::span<const Cardinal>, Integer, Boolean, Boolean,
                                                   const TypeDomaine&, TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierDureeTableau");
}

void TServiceCours::ModifierPlaceSurDomaine(Cardinal, Cardinal&, Cardinal&, Integer, TypeEtatCours, const TypeDomaine&,
                                            Boolean, Boolean, Boolean, Boolean, const TypeDomaine&, const TypeDomaine&,
                                            Boolean) {
    PasEncore(u"ModifierPlaceSurDomaine");
}

Ref<IResultat> TServiceCours::DepositionnerTableau(std::span<const Cardinal>, Boolean, const TypeDomaine&, Cardinal,
                                                   TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"DepositionnerTableau");
}

Ref<IResultat> TServiceCours::RendreNonPlacableTableau(std::span<const Cardinal>, TableauCardinal&,
                                                       TypeOptionOperationTableau) {
    PasEncore(u"RendreNonPlacableTableau");
}

Ref<IResultat> TServiceCours::RendrePlacableTableau(std::span<const Cardinal>, TableauCardinal&,
                                                    TypeOptionOperationTableau) {
    PasEncore(u"RendrePlacableTableau");
}

Ref<IResultat> TServiceCours::VerrouillerTableau(std::span<const Cardinal>, TypeOptionOperationTableau) {
    PasEncore(u"VerrouillerTableau");
}

Ref<IResultat> TServiceCours::VerrouillerJauneTableau(std::span<const Cardinal>, TypeOptionOperationTableau) {
    PasEncore(u"VerrouillerJauneTableau");
}

Ref<IResultat> TServiceCours::DeverrouillerTableau(std::span<const Cardinal>, TypeOptionOperationTableau) {
    PasEncore(u"DeverrouillerTableau");
}

Ref<IResultat> TServiceCours::RemplacerRessourcesEtModifierPlace(Cardinal, Cardinal&, Cardinal, Cardinal,
                                                                 const TypeDomaine&, Integer, Boolean, Boolean) {
    PasEncore(u"RemplacerRessourcesEtModifierPlace");
}

Ref<IResultat> TServiceCours::ModifierEffectifTableau(std::span<const Cardinal>, Cardinal, TypeOptionOperationTableau) {
    PasEncore(u"ModifierEffectifTableau");
}

Ref<IResultat> TServiceCours::ModifierStatusExportVindalorTableau(std::span<const Cardinal>,
                                                                  TypeStatusExportationVindalor,
                                                                  TypeOptionOperationTableau) {
    PasEncore(u"ModifierStatusExportVindalorTableau");
}

Ref<IResultat> TServiceCours::ModifierRegroupementTableau(std::span<const Cardinal>, Cardinal,
                                                          TypeOptionOperationTableau) {
    PasEncore(u"ModifierRegroupementTableau");
}

Ref<IResultat> TServiceCours::ModifierRespecterPausesTableau(std::span<const Cardinal>, Boolean,
                                                             TypeOptionOperationTableau) {
    PasEncore(u"ModifierRespecterPausesTableau");
}

void TServiceCours::AjouterUneDisponibilite(Cardinal, TypeGenreDisponibilite, const TypeDomaine&, Integer, Integer,
                                            Integer, Integer, TypeResultatModificationDisponibilite&) {
    PasEncore(u"AjouterUneDisponibilite");
}

Ref<IResultat> TServiceCours::AjouterUneDisponibiliteTableau(std::span<const Cardinal>, TypeGenreDisponibilite,
                                                             const TypeDomaine&, Integer, Integer, Integer, Integer,
                                                             Integer&, Integer&, Integer&, TypeOptionOperationTableau) {
    PasEncore(u"AjouterUneDisponibiliteTableau");
}

void TServiceCours::AjouterDisponibilite(Cardinal, Integer, Integer, const TypeDomaine&, TypeGenreDisponibilite) {
    PasEncore(u"AjouterDisponibilite");
}

void TServiceCours::EnleverUneDisponibilite(Cardinal, TypeGenreDisponibilite, const TypeDomaine&, Integer, Integer,
                                            Integer, Integer, TypeResultatModificationDisponibilite&) {
    PasEncore(u"EnleverUneDisponibilite");
}

Ref<IResultat> TServiceCours::EnleverUneDisponibiliteTableau(std::span<const Cardinal>, TypeGenreDisponibilite,
                                                             const TypeDomaine&, Integer, Integer, Integer, Integer,
                                                             Integer&, Integer&, Integer&, TypeOptionOperationTableau) {
    PasEncore(u"EnleverUneDisponibiliteTableau");
}

void TServiceCours::EnleverDisponibilite(Cardinal, Integer, Integer, const TypeDomaine&, TypeGenreDisponibilite) {
    PasEncore(u"EnleverDisponibilite");
}

void TServiceCours::SupprimerDisponibilitesDuGenre(Cardinal, TypeGenreDisponibilite) {
    PasEncore(u"SupprimerDisponibilitesDuGenre");
}

Ref<IResultat> TServiceCours::ModifierProprietesPlacementTableau(std::span<const Cardinal>, Boolean, TypeMobiliteCours,
                                                                 TypeOptionOperationTableau) {
    PasEncore(u"ModifierProprietesPlacementTableau");
}

Ref<IResultat> TServiceCours::ModifierMobiliteTableau(std::span<const Cardinal>, Boolean, TypeOptionOperationTableau) {
    PasEncore(u"ModifierMobiliteTableau");
}

Ref<IResultat> TServiceCours::ModifierDomainesTableau(std::span<const Cardinal>, const TypeParamModifExistenceCours&,
                                                      Boolean, Cardinal, TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierDomainesTableau");
}

void TServiceCours::RegrouperCoursSimpleDansCoursPere(std::span<const Cardinal>, Boolean, Boolean, Boolean, Cardinal&) {
    PasEncore(u"RegrouperCoursSimpleDansCoursPere");
}

void TServiceCours::RegrouperSimpleOuFilsDansPere(std::span<const Cardinal>, Cardinal&) {
    PasEncore(u"RegrouperSimpleOuFilsDansPere");
}

void TServiceCours::ModifierAppelOblig(Cardinal, Boolean) {
    PasEncore(u"ModifierAppelOblig");
}

Ref<IResultat> TServiceCours::ModifierAppelObligTableau(std::span<const Cardinal>, Boolean,
                                                        TypeOptionOperationTableau) {
    PasEncore(u"ModifierAppelObligTableau");
}

void TServiceCours::Permuter(Cardinal, Cardinal, const TypeDomaine&, const TypeDomaine&, Boolean, Cardinal&,
                             Cardinal&) {
    PasEncore(u"Permuter");
}
