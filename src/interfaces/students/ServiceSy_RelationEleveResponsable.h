#pragma once
// Says who the guardians of each student are: the first and the second.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceRelationEleveResponsable(M) \
    M(void, CreerSurModele, \
      (TypeRelationEleveResponsable&, Var, Article<TXiRelationEleveResponsable>) ARelationEleveResponsable, \
      (Cardinal&, Numero<TXiRelationEleveResponsable>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiRelationEleveResponsable>) ANumeroRelationEleveResponsable, \
      (TypeRelationEleveResponsable&, Var, Article<TXiRelationEleveResponsable>) ARelationEleveResponsable) \
    M(void, ModifierDestinataireBulletin, \
      (Cardinal, Numero<TXiRelationEleveResponsable>) ANumeroRelationEleveResponsable, \
      (Boolean) ADestinataireBulletin) \
    M(Ref<IResultat>, ModifierDestinataireBulletinTableau, \
      (std::span<const Cardinal>, Numero<TXiRelationEleveResponsable>) ATableauRelationsEleveResponsable, \
      (Boolean) ADestinataireBulletin, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDestinataireCourrier, \
      (Cardinal, Numero<TXiRelationEleveResponsable>) ANumeroRelationEleveResponsable, \
      (Boolean) ADestinataireCourrier) \
    M(Ref<IResultat>, ModifierDestinataireCourrierTableau, \
      (std::span<const Cardinal>, Numero<TXiRelationEleveResponsable>) ATableauRelationsEleveResponsable, \
      (Boolean) ADestinataireCourrier, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierLienParente, (Cardinal, Numero<TXiRelationEleveResponsable>) ANumeroRelationEleveResponsable, \
      (Cardinal, Numero<TXiLienParente>) ANumeroLienParente) \
    M(Ref<IResultat>, ModifierLienParenteTableau, \
      (std::span<const Cardinal>, Numero<TXiRelationEleveResponsable>) ATableauRelationsEleveResponsable, \
      (Cardinal, Numero<TXiLienParente>) ANumeroLienParente, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiRelationEleveResponsable>) ANumeroRelationEleveResponsable) \
    M(Ref<IResultat>, SupprimerTableau, \
      (std::span<const Cardinal>, Numero<TXiRelationEleveResponsable>) ATableauRelationsEleveResponsable, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceRelationEleveResponsable, IInterface, "E8167A32-316E-418D-ACCE-6EFABF63E716")
