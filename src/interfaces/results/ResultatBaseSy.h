#pragma once
// The refusals of the planning's own services.
#include "interfaces/results/ResultatBase.h"

// clang-format off
#define RESULTATS_BASE_SY(M) \
    M(TResultatBaseArticleProtege, TResultatBase, Echec, u"Article protégé") \
    M(TResultatBaseIdentifiantDejaAffecte, TResultatBase, Echec, u"Cet identifiant est déjà affecté à un autre élément") \
    M(TResultatBaseCreationTDOuOptionSansPartition, TResultatBase, Echec, u"Impossible de créer un TD ou une option sans partition") \
    M(TResultatBaseRessourceDansGroupe, TResultatBase, Echec, u"La ressource est déjà dans un groupe") \
    M(TResultatBaseRessourceErronnee, TResultatBase, Echec, u"La ressource est érronée") \
    M(TResultatBaseNombreSallesTropFaible, TResultatBase, Echec, u"Le nombre de salles est trop faible") \
    M(TResultatBaseCapaciteSalleInsuffisante, TResultatBase, Echec, u"Cette salle a une capacité insuffisante pour appartenir au groupe.") \
    M(TResultatBasePlusDUneSalleUtilisee, TResultatBase, Echec, u"Plus d'une salle est utilisée") \
    M(TResultatBasePlusDUneSalleSimultanee, TResultatBase, Echec, u"Plus d'une salle simultanée") \
    M(TResultatBaseGroupeDeSalleNonVide, TResultatBase, Echec, u"Le groupe de salles est non vide") \
    M(TResultatBaseMatiereExisteDansCursus, TResultatBase, Echec, u"Le cursus contient déjà au moins une matière de ce module") \
    M(TResultatBaseLibelleMatiereExisteDansCursus, TResultatBase, Echec, u"Le libellé existe déjà dans les cursus liés") \
    M(TResultatBaseLiensPartieEntreClasseEtTDOption, TResultatBase, Echec, u"On ne peut pas créer de PointeurLiensPartie entre une classe et un de ses TD/options") \
    M(TResultatBaseIncompatibiliteAffiliationLiensPartie, TResultatBase, Echec, u"Incompatibilité d'affiliation") \
    M(TResultatBaseIncompatibiliteZodLiensPartie, TResultatBase, Echec, u"Les ressources ont un emploi du temps incompatible") \
    M(TResultatBaseElementAffecteAAutreElement, TResultatBase, Echec, u"L'élement est déjà affecté") \
    M(TResultatBaseAnnulationElementAffecteAAutreElement, TResultatBase, EchecEtAnnulation, u"L'élement est déjà affecté") \
    M(TResultatBaseModificationHorsDomaine, TResultatBase, Echec, u"La modification demandée est inefficace sur le domaine") \
    M(TResultatBaseCompactageImpossible, TResultatBase, Echec, u"Les cours fils ne sont pas compactables") \
    M(TResultatBaseFractionnementImpossible, TResultatBase, Echec, u"Le cours n'est pas fractionnable avec les paramètres passés") \
    M(TResultatBaseModifArticleParDefautFamilles, TResultatBaseArticleParDefaut, Echec, u"Pour la famille CFA, \"Matière\" est obligatoire") \
    M(TResultatBaseSMSimpossibleSansNoTelephone, TResultatBaseArticleParDefaut, Echec, u"Il est impossible d'autoriser une personne sans numéro de téléphone portable à recevoir des SMS.") \
    M(TResultatBaseReceptionEmailimpossibleSansEmail, TResultatBaseArticleParDefaut, Echec, u"Il est impossible d'autoriser une personne sans e-mail à recevoir des e-mails.") \
    M(TResultatBaseAffectationSiteParDefaut, TResultatBase, Echec, u"Pour modifier le site par défaut, vous devez désigner le nouveau.") \
    M(TResultatBaseAffectationMotifAbsenceParDefaut, TResultatBase, Echec, u"Pour modifier le motif d'absence par défaut, vous devez désigner le nouveau.") \
    M(TResultatBaseAffectationCalendrierParDefaut, TResultatBase, Echec, u"Pour modifier le calendrier par défaut, vous devez désigner le nouveau.")
// clang-format on

RESULTATS_BASE_SY(DECLARER_RESULTAT)
