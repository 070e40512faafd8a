"""What a test has asked to happen at a step of a client's conversation, before that step is answered."""

import dataclasses
import re

ETAPES = ("accueil", "hote", "profils", "proxies", "liste", "identification", "authentification", "login", "utilisateurs", "base",
          "morceau", "fin", "parametres", "dechargement", "fichier", "appel", "saisie", "ordre")

_REPERE = re.compile(rf"(?:(controleur|serveur)/)?({'|'.join(ETAPES)})(?::([1-9]\d*))?")


@dataclasses.dataclass(eq=False)
class Rendezvous:
    role: str | None
    etape: str
    passages: int  # still to come, the one that acts included
    permanent: bool
    action: object


class Scenario:
    def __init__(self):
        self._rendezvous = []

    def prevoir(self, repere, action, permanent):
        """`repere` reads [ROLE/]STEP[:N], for the Nth time from now. `action` is given the connection."""
        morceaux = _REPERE.fullmatch(repere)
        if not morceaux:
            raise ValueError(f"étape inconnue : {repere}")
        self._rendezvous.append(Rendezvous(morceaux[1], morceaux[2], int(morceaux[3] or 1), permanent, action))

    def oublier(self):
        self._rendezvous.clear()

    def franchir(self, etape, connexion):
        for rendezvous in [r for r in self._rendezvous if r.etape == etape and r.role in (None, connexion.role)]:
            rendezvous.passages -= 1
            if rendezvous.passages > 0:
                continue
            if not rendezvous.permanent and rendezvous in self._rendezvous:
                self._rendezvous.remove(rendezvous)
            rendezvous.action(connexion)
