// The operations that this server can't do yet: they refuse, and change nothing.
#include "services/courses/ImplServiceSy_Cours.h"

namespace {

[[noreturn]] void PasEncore(VueChaine AMethode) {
    throw Exception(Formater(u"Opération non disponible : %s", AMethode));
}

}  // namespace

void TServiceCours::AppliquerModeleCours(Cardinal, Cardinal, const TypeDomaine&, Boolean, Boolean) {
    PasEncore(u"AppliquerModeleCours");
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

Ref<IResultat> TServiceCours::RemplacerRessourcesEtModifierPlace(Cardinal, Cardinal&, Cardinal, Cardinal,
                                                                 const TypeDomaine&, Integer, Boolean, Boolean) {
    PasEncore(u"RemplacerRessourcesEtModifierPlace");
}

Ref<IResultat> TServiceCours::ModifierDomainesTableau(std::span<const Cardinal>, const TypeParamModifExistenceCours&,
                                                      Boolean, Cardinal, TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierDomainesTableau");
}

void TServiceCours::Permuter(Cardinal, Cardinal, const TypeDomaine&, const TypeDomaine&, Boolean, Cardinal&,
                             Cardinal&) {
    PasEncore(u"Permuter");
}
