#pragma once
// Changes the contents of programmes, which are numbered from 1.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceProgrammeContenu(M) \
    M(void, Creer, (Cardinal, Numero<TXiProgramme>) ANumeroProgramme, (const Chaine&) ANom, \
      (Cardinal&, Numero<TXiProgrammeContenu>) ANumeroCree) \
    /* "Text 1", "Text 2"…, without the names that are taken. */ \
    M(void, CreerXNouveaux, (Cardinal, Numero<TXiProgramme>) ANumeroProgramme, (Cardinal) ANombre, \
      (const Chaine&) ATexte, (TableauCardinal&, Numero<TXiProgrammeContenu>) ANumerosCrees) \
    M(void, ModifierNom, (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu, \
      (const Chaine&) ANomProgrammeContenu) \
    M(void, ModifierDescription, (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu, \
      (const Chaine&) ADescriptionProgrammeContenu) \
    M(void, ModifierNoOrdre, (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu, \
      (Integer) ANoOrdreProgrammeContenu, (Boolean) AAvecInversion) \
    M(void, ModifierNbSeance, (Cardinal, Numero<TXiProgrammeContenu>) ANumeroProgrammeContenu, \
      (Integer) ANbSeanceProgrammeContenu) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiProgrammeContenu>) ATableauProgrammeContenus, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceProgrammeContenu, IInterface, "8F0611F7-7E3C-44F9-9874-52713F1D2D4E")

// In the program's planning. The first answers false when it was refused; the second moves up all that follows that order.
bool ModifierNoOrdreContenu(Cardinal AContenu, Integer AOrdre, bool AAvecInversion);
void DecalerOrdresApres(Cardinal AProgramme, Integer AOrdre);
