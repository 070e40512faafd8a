#pragma once
// Changes the families, and places elements in their sub-families. Those of courses are reported as operations of the user.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/resources/Type_GenreFamilles.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceFamille(M) \
    M(void, Creer, (TypeGenresFamilles) AGenres, (const Chaine&) ANom, (Cardinal&, Numero<TXiFamille>) ANumeroCree) \
    M(void, AjouterSousFamilleAElement, (Cardinal, Numero<TXiSousFamille>) ANumeroSousFamille, \
      (TypeGenreFamilles) AGenreFamille, (Cardinal, Element("AGenreFamille")) ANumeroArticle, \
      (Cardinal&, Numero<TXiRelationFamille>) ANumeroCree) \
    /* Green sub-families are set, grey ones stay as they are, all others of that genre go. */ \
    M(Ref<IResultat>, AffecterSousFamillesElements, (TypeGenreFamilles) AGenreElements, \
      (std::span<const Cardinal>, Element("AGenreElements")) ATableauArticles, \
      (std::span<const Cardinal>, Numero<TXiSousFamille>) ATableauSousFamillesCocheVerte, \
      (std::span<const Cardinal>, Numero<TXiSousFamille>) ATableauSousFamillesCocheGrise, \
      (TypeOptionOperationTableau) AOption) \
    M(void, DupliquerPourLElementDuGenre, (Cardinal, Element("AGenreFamille")) ANumeroElementADupliquer, \
      (TypeGenreFamilles) AGenreFamille, (Cardinal, Element("AGenreFamille")) ANumeroNouvelElement) \
    M(void, ModifierNom, (Cardinal, Numero<TXiFamille>) ANumeroFamille, (const Chaine&) ANom) \
    M(void, ModifierPublication, (Cardinal, Numero<TXiFamille>) ANumeroFamille, (Boolean) AEstPublie) \
    M(void, ModifierProprietaire, (Cardinal, Numero<TXiFamille>) ANumeroFamille, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire) \
    M(Ref<IResultat>, ModifierProprietaireTableau, (std::span<const Cardinal>, Numero<TXiFamille>) ATableauFamilles, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroProprietaire, (TypeOptionOperationTableau) AOption) \
    M(void, AjouterGenre, (Cardinal, Numero<TXiFamille>) ANumeroFamille, (TypeGenreFamilles) AGenre) \
    M(Ref<IResultat>, ModifierGenres, (Cardinal, Numero<TXiFamille>) ANumeroFamille, \
      (TypeGenresFamilles) AGenresAjoutes, (TypeGenresFamilles) AGenresSoustraits, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierGenresTableau, (std::span<const Cardinal>, Numero<TXiFamille>) ATableauFamilles, \
      (TypeGenresFamilles) AGenresAjoutes, (TypeGenresFamilles) AGenresSoustraits, \
      (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiFamille>) ANumeroFamille) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiFamille>) ATableauFamilles, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTableauRelationsFamille, \
      (std::span<const Cardinal>, Numero<TXiRelationFamille>) ATableauRelationsFamilles, \
      (TypeOptionOperationTableau) AOption) \
    M(void, EnleverSousFamilleAElement, (Cardinal, Numero<TXiSousFamille>) ANumeroSousFamille, \
      (TypeGenreFamilles) AGenreFamille, (Cardinal, Element("AGenreFamille")) ANumeroArticle) \
    M(Ref<IResultat>, EnleverSousFamillesAElementDuGenre, (TypeGenreFamilles) AGenreFamille, \
      (Cardinal, Element("AGenreFamille")) ANumeroArticle, (TypeOptionOperationTableau) AOption) \
    M(void, EnleverGenre, (Cardinal, Numero<TXiFamille>) ANumeroFamille, (TypeGenreFamilles) AGenre)
// clang-format on
INTERFACE_SERVICE(IServiceFamille, IInterface, "F03530BA-EA0E-4920-A2B7-0D5319A62EF5")
