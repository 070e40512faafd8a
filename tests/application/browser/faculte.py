"""The sample faculty as its people find their way about it.

Its weeks count from the day of the run. So the tests look at the tutorial that Mme Marchand gives Camille Martin's class every
Saturday, and at what happened before.
"""

import functools
import unittest

import banc
from personne import BUREAU, ALaSouris

ENSEIGNANT, ETUDIANT, INVITE, SECRETARIAT, APPARITEUR = "enseignant", "etudiant", "invite", "secretariat", "appariteur"
COMPTES = {ENSEIGNANT: ("marchand", "enseignant"), ETUDIANT: ("camille.martin", "etudiant"),
           SECRETARIAT: ("secretariat", "scolarite"), APPARITEUR: ("joel.rabier", "appariteur")}


class Faculte(banc.Essai):
    def ouvrir(self, *options):
        self.donnees, self.web = self.publier("--source", "faculte", *options)
        self.site = f"http://127.0.0.1:{self.web.port}"

    def finir_les_sessions(self):
        """The server starts anew with another copy of the planning."""
        self.donnees.commander("fermer")
        self.web.attendre(banc.PUBLIE)

    def attendre_les_fichiers(self):
        """The server fetches the sample's pictures and document in the background."""
        noms = "camille.martin.png", "Amphi Fermat.png", "Arbres de recherche.pdf"
        banc.attendre(lambda: all(any(self.dossier.rglob(nom)) for nom in noms))

    def personne(self, sorte=ALaSouris, ecran=BUREAU):
        """A browser is slow to start, so the tests of a file share one of each sort. The next test may get this one's port."""
        personne = _navigateur(sorte, ecran)
        self.addCleanup(personne.partir)
        return personne

    def entrer(self, espace, personne=None):
        personne = personne or self.personne()
        personne.ouvrir(f"{self.site}/{espace}")
        if compte := COMPTES.get(espace.removeprefix("mobile.")):
            se_connecter(personne, *compte)
        personne.trouver("header")
        personne.patienter()
        return personne

    def ident(self, table, **valeurs):
        return self.donnees.lignes(table, **valeurs)[0]["Ident"]


@functools.cache
def _navigateur(sorte, ecran):
    return unittest.enterModuleContext(sorte(ecran))


def se_connecter(personne, nom, mot_de_passe):
    personne.remplir("", nom)
    personne.remplir("Mot de passe", mot_de_passe)
    personne.actionner("Se connecter")


def aller(personne, onglet, sous_onglet):
    """By the tabs, which a phone keeps in its menu."""
    lien = f"main nav a[href='#/{onglet}/{sous_onglet}']"
    if not personne.tous(lien):
        if personne.tous("header .icone"):
            personne.actionner("Menu")
        personne.actionner("", f"nav a[href^='#/{onglet}/']")
        personne.trouver(lien)
        personne.patienter()
    if not personne.tous(f"{lien}[aria-current]"):
        personne.actionner("", lien)
    personne.trouver(f"{lien}[aria-current]")
    personne.patienter()


def chercher(personne, nom):
    personne.remplir("Rechercher", nom)
    personne.actionner(nom.split()[0], ".resultats button")


def sortir_les_outils(personne):
    """A phone keeps them behind a button."""
    if personne.tous(".periode [aria-label=Options]"):
        personne.actionner("Options")


def montrer_le_samedi(personne):
    """Where one day shows at a time."""
    if personne.tous(".jours"):
        personne.actionner("sam.", ".jours button")


def ouvrir_le_tutorat(personne):
    montrer_le_samedi(personne)
    personne.actionner("Tutorat", ".cours")
