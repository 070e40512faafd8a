/*
 * Lists in one macro the results that services share, each row with its class, its base, its
 * outcome and its message. The list is expanded here to declare the classes and in
 * ResultatBase.cpp to implement them, so both follow from the same row.
 */
#pragma once
// The refusals that the services of every product share. Those of a single table are the replicated base's.
#include "interfaces/results/ResultatFixe.h"
#include "netbase/engine/ResultatBase.h"

// Adds nothing but its Id, so that a lack of rights can be recognised without naming the class of
// the result.
struct IResultatDroitsInsuffisant : virtual IInterface {
    static constexpr TGUID Id = "CFEC5AD5-A0C1-4902-93B7-CBCD2F51D278"_guid;
};

// Declared ahead because the alias below names it. The alias is the base in the third row, so the
// first row, which declares this class in full, has to stay above that one.
class TResultatBaseAnnulationTraitementAvecErreur;
using RefusFauteDeDroits = Implemente<TResultatBaseAnnulationTraitementAvecErreur, IResultatDroitsInsuffisant>;

// clang-format off
#define RESULTATS_BASE(M) \
    M(TResultatBaseAnnulationTraitementAvecErreur, TResultatBase, EchecEtAnnulation, u"Erreur sur traitement comptabilisée dans les Echecs") \
    M(TResultatBaseAnnulationTraitementSansErreur, TResultat, Annulation, u"Erreur sur traitement comptabilisée dans les Succes") \
    M(TResultatBaseDroitsInsuffisants, RefusFauteDeDroits, EchecEtAnnulation, u"Droits insuffisants") \
    M(TResultatBaseSuppressionElementImpossible, TResultatBase, Echec, u"Erreur(s) lors de la suppression d'un article") \
    M(TResultatBaseModificationElementImpossible, TResultatBase, Echec, u"Modification impossible") \
    M(TResultatBaseModificationElementParDefautImpossible, TResultatBase, Echec, u"C'est un article par défaut !!") \
    M(TResultatLettreOriginaleInexistante, TResultatBase, Echec, u"Le modèle original de la lettre type est introuvable sur le disque.") \
    M(TResultatRepertoireLettresOriginalesInexistant, TResultatBase, Echec, u"Le répertoire contenant les lettres types originales n'existe pas.") \
    M(TResultatBaseLoginDejaUtilise, TResultatBase, Echec, u"Cet identifiant est déjà utilisé !") \
    M(TResultatErreurFichierPhoto, TResultat, Succes, u"Erreur lors de la manipulation d'un fichier photo") \
    M(TResultatBaseContexteIncorrect, TResultat, Echec, u"Contexte d'appel incorrect")
// clang-format on

RESULTATS_BASE(DECLARER_RESULTAT)
