"""The roll call of a course: absences created, changed and deleted, and the mark that the roll was called."""

from doublure.formats import valeurs
from doublure.saisies.document import Etat, SaisieRefusee

_TABLE = ".ABE"


def appliquer(saisie):
    semaine = saisie.racine.cardinal("Semaine")
    if not 1 <= semaine <= valeurs.NOMBRE_DE_SEMAINES:
        raise SaisieRefusee(f"il n'y a pas de semaine {semaine}")
    for noeud in saisie.racine.tous("Eleve"):
        eleve = saisie.ligne("ELEVE", noeud)["Ident"]
        for absence in noeud.tous("Absence"):
            _appliquer_une_absence(saisie, eleve, semaine, absence)
    if saisie.racine["AppelTermine"]:
        _noter_l_appel(saisie, semaine)


def _appliquer_une_absence(saisie, eleve, semaine, noeud):
    if noeud.etat == Etat.INCHANGE:
        return
    ancienne = {} if noeud.etat == Etat.CREE else saisie.ligne(_TABLE, noeud, NumeroEleve=eleve)
    if noeud.etat == Etat.SUPPRIME:
        saisie.planning.supprimer(_TABLE, ancienne["Ident"])
        return
    champs = _bornes(saisie, semaine, noeud, ancienne) | _motif(saisie, noeud["MotifAbsence"], ancienne)
    # The server's table refuses two absences of a student that end together: the newer takes the other's place.
    for autre in saisie.planning[_TABLE].chercher(NumeroEleve=eleve, SemaineFin=champs["SemaineFin"], PlaceFin=champs["PlaceFin"]):
        if autre is not ancienne:
            saisie.planning.supprimer(_TABLE, autre["Ident"])
    if ancienne:
        saisie.planning.modifier(_TABLE, ancienne["Ident"], **champs)
    else:
        saisie.planning.creer(_TABLE, NumeroEleve=eleve, **champs)


def _bornes(saisie, semaine, noeud, ancienne):
    """An absence whose places stay keeps its weeks, which may be several."""
    places = {nom: noeud.cardinal(nom) for nom in ("PlaceDebut", "PlaceFin")}
    if all(ancienne.get(nom) == place for nom, place in places.items()):
        return places | {"SemaineDebut": ancienne["SemaineDebut"], "SemaineFin": ancienne["SemaineFin"]}
    if not places["PlaceDebut"] <= places["PlaceFin"] < saisie.planning.grille.places_par_semaine:
        raise SaisieRefusee("les places d'une absence sont hors de la grille")
    return places | {"SemaineDebut": semaine, "SemaineFin": semaine}


def _motif(saisie, noeud, ancienne):
    if noeud.ident:
        motif = saisie.ligne("MOTIFABSENCE", noeud)
        return {"NumeroMotifAbsence": motif["Ident"], "Reglee": motif.get("EstJustifie", False)}
    return {} if ancienne else {"NumeroMotifAbsence": saisie.planning["MOTIFABSENCE"].ident(EstParDefaut=True)}


def _noter_l_appel(saisie, semaine):
    appel = {"NumeroCours": saisie.ligne("COURS", saisie.racine["Cours"])["Ident"], "Semaine": semaine}
    if not saisie.racine.booleen("AppelTermine"):
        saisie.planning.supprimer_tous("APPEL", **appel)
    elif not saisie.planning["APPEL"].ident(**appel):
        saisie.planning.creer("APPEL", **appel)
