"""The visitors. Each has a session of his own, and they take turns on a few threads: a page each, and back in line."""

import collections
import contextlib
import datetime
import http.client
import itertools
import random
import threading
import time
import traceback

import banc
from client_web import ENSEIGNANTS, ETUDIANTS, Client, Refus, article, element, erreur, signature, valeur

_FILS = 12
_RECENTS = 100
_PAGES_PAR_VISITE = 8  # on average
_SEMAINES_D_APPEL = 3  # few, so that absences come and go and their table doesn't grow
_ONGLET_ABSENCES, _SOUS_ONGLET_APPEL = 25, 13
_CREATION, _SUPPRESSION = 1, 3


class Indisponible(Exception):
    """The server says that it can't do that now."""


class NonPublie(Indisponible):
    """The call hasn't reached the session, which may still be there afterwards."""


# What a fault may do to a call. Anything else, such as an answer that can't be read, is the server's own fault.
CONTRETEMPS = (Indisponible, Refus, ConnectionError, http.client.HTTPException)


class Navigateur(Client):
    def lire(self, corps):
        if not corps:  # the server died within its headers
            raise Indisponible()
        try:
            return super().lire(corps)
        except Refus as refus:
            raise NonPublie() if "Impossible d'afficher" in str(refus) else refus from None

    def appeler(self, *requete, **valeurs):
        reponse = super().appeler(*requete, **valeurs)
        if reponse is None or erreur(reponse) is not None:
            raise Indisponible(requete[0])
        return reponse


def rentree(client):
    return datetime.datetime.strptime(client.parametres.findtext("ParametreGeneral/PremiereDate"), "%d/%m/%Y")


def entrer(port, personne):
    client = Navigateur(port, ENSEIGNANTS if personne.enseigne else ETUDIANTS)
    identification = client.connecter(personne.login, "enseignant" if personne.enseigne else "etudiant")
    if identification is None:
        raise Indisponible(personne.login)
    nom = identification.findtext("Utilisateur/NomComplet")
    assert personne.nom in nom, f"{personne.login} est entré sous le nom de {nom}"
    return client


class Foule:
    """`comptes` counts what went well, `servis` holds who has seen a week, `reussies` the teacher of each entry by its mark."""

    def __init__(self, port, oracle, nombre, graine):
        self.comptes = collections.Counter()
        self.fautes = []
        self.servis = set()
        self.reussies = {}
        self._port = port
        self._oracle = oracle
        self._hasard = random.Random(graine)
        self._marques = itertools.count(1)
        self._verrou = threading.Lock()
        self._dehors = collections.deque((personne, None) for personne in self._hasard.sample(oracle.visiteurs, nombre))
        self._dedans = collections.deque()
        self._ouvert = threading.Event()
        self._en_cours = 0
        for _ in range(_FILS):
            threading.Thread(target=self._servir, daemon=True).start()

    def ouvrir(self):
        self._ouvert.set()

    def fermer(self):
        """Once the pages under way have ended. The sessions stay."""
        with self._verrou:
            self._ouvert.clear()
        banc.attendre(lambda: not self._en_cours)

    @contextlib.contextmanager
    def en_pause(self):
        self.fermer()
        yield
        self.ouvrir()

    def _servir(self):
        while self._ouvert.wait():
            with self._verrou:
                if not self._ouvert.is_set():
                    continue
                self._en_cours += 1
                personne, client = self._suivant()
            client = self._passer(personne, client)
            with self._verrou:
                (self._dedans if client else self._dehors).append((personne, client))
                self._en_cours -= 1

    def _suivant(self):
        """Half of the turns go to the last ones served: the whole line takes longer than a session lives between two faults."""
        if self._dedans and self._hasard.randrange(2):
            rang = -1 - self._hasard.randrange(min(len(self._dedans), _RECENTS))
            visiteur = self._dedans[rang]
            del self._dedans[rang]
            return visiteur
        return self._hasard.choice([file for file in (self._dedans, self._dehors) if file]).popleft()

    def _passer(self, personne, client):
        """Answers the session with which he will go on, if any."""
        ancienne = client is not None
        try:
            if not ancienne:
                client = entrer(self._port, personne)
                self._compter("visites")
            self._consulter(personne, client)
            if personne.enseigne:
                self._faire_l_appel(personne, client)
            if self._hasard.randrange(_PAGES_PAR_VISITE):
                return client
            client.appeler("SaisieDeconnexion")
        except Refus:
            self._compter("sessions perdues")
            return self._passer(personne, None) if ancienne else None
        except CONTRETEMPS:
            self._compter("contretemps")
            time.sleep(0.1)
            return client
        except Exception:
            self.fautes.append(traceback.format_exc())
        return None

    def _consulter(self, personne, client):
        semaine, depuis = self._hasard.choice(self._oracle.semaines), self._oracle.plancher
        vue = client.semaine(semaine)
        assert self._oracle.admet(depuis, personne, semaine, vue), \
            f"{personne.login} a vu en semaine {semaine}\n{vue}\nau lieu de\n{self._oracle.semaine(self._oracle.dernier, personne, semaine)}"
        self.servis.add(personne)
        self._compter("semaines")

    def _faire_l_appel(self, personne, client):
        """The first student of a course becomes absent, or no longer is."""
        semaine = self._hasard.randint(1, _SEMAINES_D_APPEL)
        cours = element("Cours", N=client.emploi_du_temps(semaine).find("ListeCours/Cours").get("N"))
        onglet = signature(client.moi, _ONGLET_ABSENCES, _SOUS_ONGLET_APPEL)
        eleve = client.appeler("PageSaisieAbsence", onglet, article("RessourceInternet", client.moi), cours,
                               Date=rentree(client) + datetime.timedelta(weeks=semaine - 1)).find(".//Eleve")
        if (ancienne := eleve.find("Absence")) is not None:
            absence = element("Absence", N=ancienne.get("N"), E=_SUPPRESSION)
        else:
            absence = element("Absence", valeur("PlaceDebut", 0), valeur("PlaceFin", 3), N=-1, E=_CREATION)

        marque = next(self._marques)
        reponse = client.appeler("SaisieAbsences", onglet, cours, element("Eleve", absence, N=eleve.get("N")), Semaine=semaine, Marque=marque)
        self._compter("saisies")
        if self._sonder(client, reponse).find("MessageSucces") is not None:
            self.reussies[marque] = personne
            self._compter("saisies réussies")

    def _sonder(self, client, reponse):
        fin = time.monotonic() + banc.DELAI
        while (traitement := reponse.find("Traitement")) is not None:
            assert time.monotonic() < fin, "une saisie reste sans réponse"
            time.sleep(0.05)
            with contextlib.suppress(NonPublie):
                reponse = client.appeler("TraitementEnCours", element("Traitement", G=traitement.get("G")))
        return reponse

    def _compter(self, quoi):
        with self._verrou:
            self.comptes[quoi] += 1
