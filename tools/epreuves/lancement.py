"""The command line that the trials share."""

import argparse
import pathlib
import secrets
import signal
import sys
import unittest

RACINE = pathlib.Path(__file__).resolve().parents[2]


def analyseur(description):
    options = argparse.ArgumentParser(description=description, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("secondes", type=float)
    options.add_argument("programme", nargs="?", default=RACINE / "build/sylvaro", help="par défaut, build/sylvaro")
    options.add_argument("--graine", type=int, default=secrets.randbelow(10**6), help="celle du hasard")
    return options


def lancer(epreuve, options):
    """Runs a `banc.Essai`, which finds them in its `options`, and ends the program with its status."""
    print(f"Graine : {options.graine}", flush=True)
    sys.argv[1:] = [str(options.programme)]  # where the bench looks for it
    epreuve.options = options
    for arret in signal.SIGINT, signal.SIGTERM:  # as an error of the trial, so that what it started is stopped
        signal.signal(arret, lambda *_: sys.exit("interrompu"))
    sys.exit(not unittest.TextTestRunner().run(epreuve()).wasSuccessful())
