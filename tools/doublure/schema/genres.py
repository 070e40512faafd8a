"""The values of the enumerations that the stand-in itself gives a meaning to."""

from enum import IntEnum


class Ressource(IntEnum):
    PROFESSEUR = 0
    GROUPE = 1
    CLASSE = 2
    TD = 3
    OPTION = 4
    SALLE = 5


class Parente(IntEnum):
    PERE = 0
    FILS = 1
    SIMPLE = 2


class EtatCours(IntEnum):
    EN_ECHEC = 0
    IMPOSE = 1
    TOUJOURS_POSE = 2
    POSE = 3
    A_POSER = 4
    NON_PLACABLE = 5


class Disponibilite(IntEnum):
    VOEU = 0
    INDISPONIBLE = 1


class EtatDemande(IntEnum):
    EN_ATTENTE = 0
    ANNULEE = 1
    VALIDEE = 2
    REFUSEE = 3


class Fichier(IntEnum):
    DOCUMENT_JOINT = 1
    LETTRE_TYPE = 2
    LETTRE_ENVOYEE = 3
    PHOTO = 10


class Espace(IntEnum):
    ENSEIGNANTS = 0
    ETUDIANTS = 1
    INVITES = 2
    ACCUEIL = 3
    DIRECT = 4
    MOBILE_ENSEIGNANTS = 5
    MOBILE_ETUDIANTS = 6
    SECRETARIAT = 7
    APPARITEUR = 8
    MOBILE_APPARITEUR = 9


class Utilisateur(IntEnum):
    SUPERVISEUR = 0
    INVITE = 1
    STANDARD = 4


class Autorisation(IntEnum):
    ADMINISTRATION = 0
    MODIFICATION = 1
