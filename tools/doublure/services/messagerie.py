"""The mail profiles, which a planning's programs share. They hold passwords: whoever asks must have logged in."""

from doublure.formats.resultats import Refus
from doublure.services.description import Methode, Service, constante, entree
from doublure.services.serialiseurs import BOOLEEN, CARDINAL, CHAINE, MOT, Enregistrement, TableauDynamique

_PARAMETRES = Enregistrement(
    52, ("Confirmes", 0, BOOLEEN), ("NomServeur", 4, CHAINE), ("PortIpServeur", 8, MOT), ("NomExpediteur", 12, CHAINE),
    ("AdresseExpediteur", 16, CHAINE), ("AdresseReponse", 20, CHAINE), ("ConserverUneCopie", 24, BOOLEEN), ("AdresseDesCopies", 28, CHAINE),
    ("TousEnCopieCachee", 32, BOOLEEN), ("AvecAuthentification", 33, BOOLEEN), ("Identifiant", 36, CHAINE), ("MotDePasse", 40, CHAINE),
    ("TLSImplicite", 44, BOOLEEN), ("IgnorerStartTls", 45, BOOLEEN), ("TimeOut", 48, CARDINAL))
_PROFIL = Enregistrement(60, ("Identifiant", 0, CHAINE), ("Nom", 4, CHAINE), ("Parametres", 8, _PARAMETRES))


def profil(nom, serveur, port, identifiant="", mot_de_passe=""):
    """Its name identifies it."""
    return [nom, nom, [True, serveur, port, "Scolarité", "scolarite@univ.example", "", False, "", True, bool(identifiant), identifiant,
                       mot_de_passe, False, False, 10000]]


def _profils(ordre):
    ordre.exiger_login()
    return ordre.doublure.profils_de_messagerie


def _rang(profils, identifiant):
    for rang, connu in enumerate(profils):
        if connu[0] == identifiant:
            return rang
    raise Refus(f"Profil de messagerie inconnu : {identifiant}")


def _recuperer(ordre):
    return [_profils(ordre)]


def _ajouter(ordre, nouveau):
    _profils(ordre).append(nouveau)
    return []


def _modifier(ordre, identifiant, nouveau):
    profils = _profils(ordre)
    profils[_rang(profils, identifiant)] = nouveau
    return []


def _supprimer(ordre, identifiant):
    profils = _profils(ordre)
    del profils[_rang(profils, identifiant)]
    return []


SERVICE = Service(
    "IServiceProfilsMessagerie", "1330864F-3299-43DA-BD1D-46D3CA183B87",
    Methode("RecupererListe", _recuperer, resultat=TableauDynamique(_PROFIL)),
    Methode("AjouterProfil", _ajouter, constante("AProfil", _PROFIL)),
    Methode("ModifierProfil", _modifier, entree("AIdentifiant", CHAINE), constante("AProfil", _PROFIL)),
    Methode("SupprimerProfil", _supprimer, entree("AIdentifiant", CHAINE)))
