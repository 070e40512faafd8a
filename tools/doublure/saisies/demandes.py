"""Room requests: the web can only cancel one."""

from doublure.formats import valeurs
from doublure.saisies.document import Etat, SaisieRefusee
from doublure.schema.genres import EtatDemande


def annuler(saisie):
    for noeud in saisie.racine.tous("Demande"):
        if noeud.etat != Etat.SUPPRIME:
            raise SaisieRefusee("une demande ne peut qu'être annulée")
        demande = saisie.ligne("DEMRESERVATION", noeud, EtatDemande=EtatDemande.EN_ATTENTE)
        if saisie.planning["RELATIONDEMANDERESERVATIONRELATIONCOURS"].ident(NumeroDemandeReservation=demande["Ident"]):
            raise SaisieRefusee("une salle est déjà affectée à cette demande")
        clore(saisie.planning, demande["Ident"], EtatDemande.ANNULEE, valeurs.maintenant())


def clore(planning, ident, etat, date, traitee_par=0):
    """A request that no longer waits keeps a picture of its course."""
    cours = planning["DEMRESERVATION"][ident].get("NumeroCours")
    historique = _photographier(planning, planning["COURS"][cours]) if cours else 0
    planning.modifier("DEMRESERVATION", ident, EtatDemande=etat, DateReponse=date, TraiteePar=traitee_par, HistoriqueCours=historique)


def _photographier(planning, cours):
    ident = planning.creer("DEMRESHISTORIQUECOURS", DureeDemande=cours["Duree"], NumeroTypologie=cours["NumeroTypologie"],
                           NumeroMatiere=cours["NumeroMatiere"], Place=cours["Place"])
    for relation in planning["RELATIONCOURS"].chercher(NumeroCours=cours["Ident"]):
        planning.creer("RELATIONDEMANDERESERVATIONHISTORIQUECOURSRESSOURCE", NumeroDemandeReservationHistoriqueCours=ident,
                       NumeroRessource=relation["NumeroRessource"], DomaineRessource=relation["DomaineRelation"])
    return ident
