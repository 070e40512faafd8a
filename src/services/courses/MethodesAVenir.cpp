// The operations that this server can't do yet: they refuse, and change nothing.
#include "services/courses/ImplServiceSy_Cours.h"

namespace {

[[noreturn]] void PasEncore(VueChaine AMethode) {
    throw Exception(Formater(u"Opération non disponible : %s", AMethode));
}

}  // namespace

Ref<IResultat> TServiceCours::ModifierDureeTableau(std::span<const Cardinal>, Integer, Boolean, Boolean,
                                                   const TypeDomaine&, TableauCardinal&, TypeOptionOperationTableau) {
    PasEncore(u"ModifierDureeTableau");
}
