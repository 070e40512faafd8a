"""Runs the server against the stand-in until a signal comes, and tells where to point a browser."""

import asyncio
import signal
import sys

from doublure.doublure import Doublure
from doublure.exemple.serveur import Serveur
from doublure.pilotage.rapport import Rapport
from doublure.schema.genres import Espace

_TITRES = {Espace.ACCUEIL: "Accueil", Espace.ETUDIANTS: "Étudiants", Espace.ENSEIGNANTS: "Enseignants",
           Espace.SECRETARIAT: "Secrétariat", Espace.APPARITEUR: "Appariteurs", Espace.INVITES: "Invités"}


def publier(universite, programme, port_du_controleur, port_du_serveur):
    """Answers the server's exit status."""
    serveur = Serveur(programme)
    doublure = Doublure(universite, RapportDiscret(sys.stderr))
    return serveur.preparer() or asyncio.run(_tourner(doublure, serveur, port_du_controleur, port_du_serveur))


class RapportDiscret(Rapport):
    """Tells only what goes wrong. The rest would drown the server's lines, and an entry may hold a password."""

    def __call__(self, verbe, /, **details):
        if verbe in ("faute", "refus"):
            super().__call__(f"doublure : {verbe}", **details)


async def _tourner(doublure, serveur, port_du_controleur, port_du_serveur):
    """The stand-in outlives the server, which relays its last entries as it stops."""
    await doublure.ecouter("127.0.0.1", port_du_controleur, port_du_serveur)
    for numero in (signal.SIGINT, signal.SIGTERM, signal.SIGHUP):
        asyncio.get_running_loop().add_signal_handler(numero, serveur.arreter)
    serveur.demarrer(doublure.planning.nom, doublure.port_du_controleur)
    annonce = asyncio.create_task(_annoncer(doublure.universite, serveur))
    statut = await serveur.attendre_la_fin()
    annonce.cancel()
    return statut


async def _annoncer(universite, serveur):
    adresses = await serveur.attendre_la_publication()
    if not adresses:
        print("Le serveur n'offre pas sa page d'accueil.", flush=True)
        return
    comptes = {acces.espace: f"{acces.login} / {acces.mot_de_passe}" for acces in universite.acces}
    largeur = max(map(len, adresses.values()))
    print(f"\nLe planning « {universite.planning.nom} » est publié. C'est un exemple : ce qu'on y saisit est oublié à l'arrêt.\n")
    for espace, adresse in adresses.items():
        if espace in comptes or espace in (Espace.ACCUEIL, Espace.INVITES):
            print(f"  {_TITRES[espace]:<12}  {adresse:<{largeur}}  {comptes.get(espace, '')}".rstrip())
    print("\nSur un téléphone : « mobile. » devant le nom de l'espace des étudiants ou des enseignants.")
    print("Ctrl+C arrête tout.\n", flush=True)
