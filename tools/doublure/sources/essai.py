"""A planning for tests of readers and writers: rows in every table, and in a row a different value in each field.

It makes no sense as a timetable, but its references hold, its unique keys are unique, and it is the same bytes on any day.
"""

import datetime
import random

from doublure.base.planning import Grille
from doublure.formats import flux, valeurs
from doublure.schema import champs, parametres
from doublure.schema.genres import Fichier, Parente, Ressource
from doublure.schema.planning import CHAMPS_RESERVES_DES_RESSOURCES
from doublure.sources.socle import Universite

LIGNES = 8  # of each table, or of each genre in it

_GRILLE = Grille(datetime.date(2024, 9, 2))
_TAILLE_D_UN_GRAND_LOGO = 70_000  # more than a piece of a transfer, even deflated

_SERIES = {
    "RESSOURCE": [{"Genre": genre} for genre in Ressource],
    "COURS": [{"ParenteCours": parente} for parente in Parente],
    "PUBLICATIONSURINTERNET": [],
    # What only a permanent row may hold.
    "CALENDRIER": [{"EstParDefaut": False}],
    "ENTETE": [{"OrigineCreation": 0}],
    "ETABLISSEMENT": [{"RangEtablissement": 1}],
    "LETTRETYPE": [{"_OrigineCreation": 0}],
    "MOTIFABSENCE": [{"EstParDefaut": False}],
    "MOTIFANNULATION": [{"EstDefaut": False}],
    "SITE": [{"EstParDefaut": False}],
    "STATUTPROFESSEUR": [{"Defaut": False}],
    # Copies of nobody.
    "COPIEUTILISATEUR": [{"IdentOriginal": 0}],
    "CopieGroupeUtilisateur": [{"IdentOriginal": 0}],
}


def construire_le_socle():
    return Universite("Socle", "Établissement d'essai", _GRILLE)


def construire():
    universite = Universite("Essai", "Établissement d'essai", _GRILLE)
    planning = universite.planning
    remplissage = Remplissage(planning)
    for table in planning.tables:
        remplissage.remplir(table)
    planning.modifier("ENTETE", planning["ENTETE"].dernier_ident, Logo=random.Random(1).randbytes(_TAILLE_D_UN_GRAND_LOGO))
    _varier_les_parametres(planning.parametres)
    Remplissage(universite.utilisateurs).remplir("LiveEdu")
    return universite


class Remplissage:
    """Tables are filled in their order, in which a row refers only to earlier ones."""

    def __init__(self, base):
        self._base = base
        self._creees = {table: [] for table in base.tables}

    def remplir(self, table):
        for serie, imposes in enumerate(_SERIES.get(table, [{}])):
            for rang in range(serie * LIGNES, (serie + 1) * LIGNES):
                self._creees[table].append(self._base[table][self._creer(table, rang, imposes)])

    def _creer(self, table, rang, imposes):
        if table == "FICHIEREXTERNE":
            return self._base.deposer(Fichier.DOCUMENT_JOINT, f"essai\\fichier {rang + 1}.txt", b"essai\n" * (rang + 1))
        forme = self._base[table].forme
        ligne = _valeur(forme, "", rang, 0) | imposes
        for position, (nom, reference) in enumerate(forme.references(ligne).items()):
            ligne[nom] = self._choisir(reference, rang, position)
        del ligne["Ident"]
        return self._base.creer(table, **_du_genre(ligne) if table == "RESSOURCE" else ligne)

    def _choisir(self, reference, rang, position):
        """Another target for each row and for each field."""
        cibles = [ligne["Ident"] for ligne in self._creees[reference.table] if reference.accepte(ligne)]
        return cibles[(rang * max(len(cibles) // LIGNES, 1) + position + 1) % len(cibles)] if cibles else 0


def _du_genre(ligne):
    etrangers = {nom for genres, noms in CHAMPS_RESERVES_DES_RESSOURCES.items() if ligne["Genre"] not in genres for nom in noms}
    return {nom: valeur for nom, valeur in ligne.items() if nom.partition(".")[0] not in etrangers}


def _valeur(champ, nom, rang, position):
    match champ:
        case champs.Enregistrement():
            variables = [(fils, genre) for fils, genre in champ.champs.items() if not isinstance(genre, champs.Constante)]
            return {fils: _valeur(genre, f"{nom} {fils}".strip(), rang, position + i) for i, (fils, genre) in enumerate(variables)}
        case champs.Tableau():
            return [_valeur(champ.element, f"{nom} {i + 1}", rang, position + 50 * i + i) for i in range(champ.nombre)]
        case champs.Liste():
            return [_valeur(champ.element, nom, rang, position + 2 * i) for i in range(rang % 4)]
        case champs.Texte():
            return f"{rang + 1} {nom} é€"[: champ.capacite]
        case champs.Octets():
            return bytes(range(position, position + rang))
    return _nombre(champ, rang, position)


def _nombre(champ, rang, position):
    match champ:
        case champs.Booleen():  # down its column, each field has a pattern of its own
            return bool((37 * position % 254 + 1) >> rang % LIGNES & 1)
        case champs.Date():
            return _GRILLE.jour(1) + 10 * rang + position + 0.25
        case champs.Domaine():
            return valeurs.domaine({1 + rang % LIGNES, 10 + position % 40, 52})
        case champs.Nombre(forme=flux.REEL):
            return 100 * rang + position + 0.5
        case champs.Nombre(bornes=None):
            return 1000 * (rang + 1) + position
    return champ.bornes[(rang * max(len(champ.bornes) // 12, 1) + position) % len(champ.bornes)]


def _varier_les_parametres(blocs):
    for nom in ("PT", "STPR", "INDISPO"):
        blocs[nom] = _valeur(parametres.BLOCS[nom], "", 3, 1)
    blocs["ModifTraduction"]["Traductions"] = [{"Clef": "Essai_RS_Clef", "Traduction": "Traduction é€"}]  # two would have no order
    blocs["TPS"] |= {"DomaineVerrouillage": valeurs.domaine([1, 2]), "DateMajSMS": _GRILLE.jour(3) + 0.5}
    blocs["DP"] |= {"Activation": True, "EspacementMinimumProfesseur": 1, "EspacementMinimumClasse": 3,
                    "Pauses": [{"Active": place < 10, "Place": place} for place in (4, 7, 14, 17)]}
    blocs["SIT"] |= {"Activation": 2, "Pause2.Active": True, "MaxChangementEleves": 4}
    blocs["CFG"] |= {"ModulesEtCursusActives": True, "NomFichierCompletHTML": "C:\\Pages\\été.htm", "ConserverTrace": True,
                     "DatesFormateursDernierEnr": int(_GRILLE.jour(2)), "DeviseCoutHoraire": 4}
