"""The command line."""

import argparse
import asyncio
import datetime
import pathlib
import signal
import sys
import threading

from doublure import sources
from doublure.base import fichier, lecture
from doublure.doublure import Doublure
from doublure.exemple import lancement
from doublure.formats import brouillage
from doublure.formats.flux import Faute
from doublure.pilotage import pupitre
from doublure.pilotage.rapport import Rapport
from doublure.reseau import chiffre
from doublure.sources.socle import COMPTE_DU_SERVEUR


def executer(arguments):
    options = _analyseur().parse_args(arguments)
    sys.stdout.reconfigure(encoding="utf-8")
    try:
        return options.action(options)
    except (sources.SourceIncorrecte, Faute, OSError) as erreur:
        print(erreur, file=sys.stderr)
        return 2
    except KeyboardInterrupt:
        return 128 + signal.SIGINT


def _analyseur():
    hasard = argparse.ArgumentParser(add_help=False)
    hasard.add_argument("--date", type=datetime.date.fromisoformat, default=datetime.date.today(), help="aujourd'hui, AAAA-MM-JJ")
    hasard.add_argument("--graine", type=int, default=1)
    source = argparse.ArgumentParser(add_help=False, parents=[hasard])
    source.add_argument("--source", default="faculte", help="essai, socle, faculte, moyenne, grande, ou le chemin d'un fichier de planning")
    ports = argparse.ArgumentParser(add_help=False)
    ports.add_argument("--controleur", type=int, default=0, metavar="PORT")
    ports.add_argument("--serveur", type=int, default=0, metavar="PORT")

    analyseur = argparse.ArgumentParser(prog="doublure", description="Tient lieu de contrôleur et de serveur de données.")
    actions = analyseur.add_subparsers(required=True)

    servir = actions.add_parser("servir", parents=[source, ports], help="sert un planning jusqu'à la fin de l'entrée standard")
    servir.set_defaults(action=_servir)
    servir.add_argument("--adresse", default="127.0.0.1")
    servir.add_argument("--udp", type=int, metavar="PORT", help="répond aux recherches ; 0 pour un port libre")
    servir.add_argument("--sans-entree", action="store_true", help="ne lit pas l'entrée standard ; un signal l'arrête")
    servir.add_argument("--separateurs-identite", default=chiffre.SEPARATEURS, metavar="TEXTE", help="les trois signes des clés de connexion")
    servir.add_argument("--departs-brouillage", default=brouillage.DEPARTS, metavar="HEXA", help="les six mots du brouillage")
    servir.add_argument("-c", action="append", default=[], dest="commandes", metavar="COMMANDE", help="exécutée avant d'écouter")

    publier = actions.add_parser("publier", parents=[hasard, ports], help="démarre aussi le serveur, et dit où il répond")
    publier.add_argument("programme", type=pathlib.Path)
    publier.add_argument("--grand", action="store_true", help="40 000 étudiants")
    publier.add_argument("--planning", dest="fichier", type=pathlib.Path, metavar="FICHIER", help="un planning en JSON")
    publier.set_defaults(action=_publier)

    ecrire = actions.add_parser("ecrire", parents=[source], help="écrit le fichier du planning, et celui des utilisateurs")
    ecrire.set_defaults(action=_ecrire)
    ecrire.add_argument("planning", type=pathlib.Path)
    ecrire.add_argument("utilisateurs", type=pathlib.Path, nargs="?")

    lire = actions.add_parser("lire", help="vérifie un fichier de base, et en imprime chaque champ")
    lire.set_defaults(action=_lire)
    lire.add_argument("fichier", type=pathlib.Path)
    return analyseur


def _universite(options):
    return sources.construire(options.source, options.date, options.graine)


def _ecrire(options):
    universite = _universite(options)
    options.planning.write_bytes(bytes(fichier.image_du_planning(universite.planning)))
    if options.utilisateurs:
        options.utilisateurs.write_bytes(bytes(universite.utilisateurs.image()))
    return 0


def _lire(options):
    signal.signal(signal.SIGPIPE, signal.SIG_DFL)
    for ligne in lecture.lire(options.fichier.read_bytes()).en_lignes():
        print(ligne)
    return 0


def _publier(options):
    options.source = options.fichier or ("grande" if options.grand else "faculte")
    return lancement.publier(_universite(options), options.programme, options.controleur, options.serveur)


def _servir(options):
    chiffre.SEPARATEURS, brouillage.DEPARTS = options.separateurs_identite, options.departs_brouillage
    doublure = Doublure(_universite(options), Rapport(sys.stdout))
    if not all(pupitre.executer(doublure, commande) for commande in options.commandes):
        return 2
    asyncio.run(_tourner(doublure, options))
    return 1 if doublure.rapport.fautes else 0


async def _tourner(doublure, options):
    boucle = asyncio.get_running_loop()
    boucle.set_exception_handler(lambda _, contexte: _signaler_une_panne(doublure, boucle, contexte))
    fin = asyncio.Event()
    for numero in (signal.SIGINT, signal.SIGTERM):
        boucle.add_signal_handler(numero, fin.set)
    await _ecouter(doublure, options)
    if not options.sans_entree:
        threading.Thread(target=_lire_l_entree, args=(doublure, boucle, fin), daemon=True).start()
    await fin.wait()


async def _ecouter(doublure, options):
    serveur = await doublure.ecouter(options.adresse, options.controleur, options.serveur)
    udp = 0 if options.udp is None else await doublure.repondre_aux_recherches(options.udp)
    planning = doublure.planning
    for acces in doublure.universite.acces:
        doublure.rapport("acces", espace=acces.espace, login=acces.login, mot_de_passe=acces.mot_de_passe)
    doublure.rapport("pret", controleur=doublure.port_du_controleur, serveur=serveur, udp=udp, planning=planning.nom,
                     profil=doublure.universite.profil, base=planning.identifiant, login=COMPTE_DU_SERVEUR.login,
                     mot_de_passe=COMPTE_DU_SERVEUR.mot_de_passe)


def _lire_l_entree(doublure, boucle, fin):
    """In a thread of its own, which only posts. Unbuffered, or its lock would be held when the program ends."""
    with open(sys.stdin.fileno(), "rb", buffering=0, closefd=False) as entree:
        for ligne in entree:
            boucle.call_soon_threadsafe(pupitre.executer, doublure, ligne.decode(errors="replace"))
    boucle.call_soon_threadsafe(fin.set)


def _signaler_une_panne(doublure, boucle, contexte):
    """A fault of the stand-in itself fails the test too."""
    boucle.default_exception_handler(contexte)
    doublure.rapport.faute(f"panne de la doublure : {contexte.get('exception', contexte['message'])!r}", connexion=0)
