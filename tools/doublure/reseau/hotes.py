"""The records by which the two ends of a link say who they are."""

from doublure.base import fichier
from doublure.formats.flux import Ecrivain, coder_courte_ansi

NOM_DU_POSTE = "DOUBLURE"


def coder_hote_serveur(port, version, profil=0, planning=None):
    """A controller has neither profile nor planning."""
    flux = Ecrivain().brut(coder_courte_ansi(planning.nom_du_fichier if planning else "", 50))
    flux.brut(coder_courte_ansi(NOM_DU_POSTE, 31)).mot(port).brut(fichier.coder_version(version)).cardinal(profil)
    return bytes(flux.brut(coder_courte_ansi(planning.identifiant if planning else "", 40)))


def lire_hote_client(lecteur):
    return {
        "process": lecteur.octet(),
        "produit": lecteur.octet(),
        "poste": lecteur.courte_ansi(31),
        "application": lecteur.courte_ansi(255),
        "version": ".".join(str(lecteur.cardinal()) for _ in range(4)),
    }
