"""The publication settings of a planning: the tree of a new one, then what an administrator would change to publish everything."""

import itertools

from doublure.sources import arbre

_TABLE = "PUBLICATIONSURINTERNET"
_CONTENU_ENSEIGNANT = 1
_CONTENU_TYPE = 7
_CONTENU_PROGRAMME = 11
_GRILLE, _LISTE, _SEANCES = 0, 2, 3


def tout_publier(planning, etablissement, places_visibles):
    for noeud in arbre.par_defaut(etablissement, places_visibles):
        _planter(planning, 0, noeud)
    for onglet in planning[_TABLE].chercher(Nom="Onglet", Publie=False):
        planning.modifier(_TABLE, onglet["Ident"], Publie=True, Modifie=True)
    regler(planning, "Espace:1/AvecIdentification", "true")
    regler(planning, "Espace:0/LimiterSaisieAbsences", "false")
    regler(planning, "Espace:0/ReservationDeSalle", publie=True)
    for saisie in ("CreationCours", "SuppressionCours", "ModificationCours", "ReservationSalle"):
        regler(planning, f"Espace:0/Autoriser{saisie}", "true", publie=True)
    for genre in arbre.GENRES_DE_RESSOURCE:
        regler(planning, f"Ressource:{genre}/AvecExportICAL", "true")
        for affichage in (_GRILLE, _LISTE, _SEANCES):
            contenus = f"Ressource:{genre}/Affichage:{affichage}"
            regler(planning, f"{contenus}/Genre:{_CONTENU_TYPE}", publie=True)
            regler(planning, f"{contenus}/Genre:{_CONTENU_ENSEIGNANT}/ParametreAffichage", "[1,4]")


def publier_les_programmes(planning):
    """A session then shows its content, with the documents attached to it."""
    for genre, affichage in itertools.product(arbre.GENRES_DE_RESSOURCE, (_LISTE, _SEANCES)):
        regler(planning, f"Ressource:{genre}/Affichage:{affichage}/Genre:{_CONTENU_PROGRAMME}", publie=True)


def regler(planning, chemin, valeur=None, publie=None):
    """`chemin` reads "Espace:1/Onglet:0/Libelle": names, each with its index unless that is 0."""
    noeuds = {(ligne.get("IdentPere", 0), ligne.get("Nom"), ligne.get("Indice", 0)): ligne["Ident"] for ligne in planning[_TABLE]}
    ident = 0
    for etape in chemin.split("/"):
        nom, _, indice = etape.partition(":")
        ident = noeuds.get((ident, nom, int(indice or 0)))
        if not ident:
            raise ValueError(f"réglage inconnu : {etape} dans {chemin}")
    champs = {nom: nouveau for nom, nouveau in (("Valeur", valeur), ("Publie", publie)) if nouveau is not None}
    planning.modifier(_TABLE, ident, Modifie=True, **champs)


def _planter(planning, pere, noeud):
    ident = planning.creer(_TABLE, IdentPere=pere, Nom=noeud.nom, TypeVariable=noeud.type, Indice=noeud.indice, Valeur=noeud.valeur,
                           ValeurParDefaut=noeud.valeur, Publie=noeud.publie)
    for enfant in noeud.enfants:
        _planter(planning, ident, enfant)
