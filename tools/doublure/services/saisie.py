"""The service through which a web server relays what its users enter."""

from doublure import saisies
from doublure.formats.flux import Ecrivain, exiger
from doublure.services.description import RESULTAT, Methode, Mode, Parametre, Service, entree
from doublure.services.serialiseurs import CHAINE, Serialiseur


class Fichiers(Serialiseur):
    """The attached files by their identifier, or None."""

    classe = "TSerialisateurParametreObject"

    def lire(self, lecteur, planning):
        classe = lecteur.classe()
        if classe is None:
            return None
        exiger("classe des fichiers joints", classe, "TDictionnaireFlux".upper())
        return dict((lecteur.chaine(), lecteur.flux()) for _ in range(lecteur.entier()))

    def coder(self, fichiers):
        """They go back into the caller's own object: no class name, and nothing at all for no object."""
        if fichiers is None:
            return b""
        flux = Ecrivain().entier(len(fichiers))
        for identifiant, contenu in fichiers.items():
            flux.chaine(identifiant).flux(contenu)
        return bytes(flux)


def service(mode_des_fichiers):
    mode = Mode(mode_des_fichiers)

    def traiter(ordre, document, fichiers):
        resultat = saisies.traiter(ordre.connexion, document, fichiers or {})
        return [resultat, fichiers] if mode & Mode.SORTIE else [resultat]

    return Service("IServiceSaisieHttp", "68671271-8CDE-40F5-AE28-FCF74AC2642C",
                   Methode("TraiterSaisie", traiter, entree("AParametres", CHAINE), Parametre("ADictionnaireFlux", Fichiers(), mode),
                           resultat=RESULTAT))
