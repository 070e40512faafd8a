"""The controller and the data server together: what all their connections share."""

import asyncio
import dataclasses
import itertools
import socket

from doublure.base import commandes, fichier
from doublure.pilotage.scenario import Scenario
from doublure.reseau import annonces
from doublure.reseau.connexion import Connexion
from doublure.reseau.recherche import Recherche


@dataclasses.dataclass
class ReglagesDesServices:
    mode_des_fichiers: int = 1
    description_fausse: bool = False
    resultats_dictes: list = dataclasses.field(default_factory=list)


class Doublure:
    def __init__(self, universite, rapport):
        self.universite = universite
        self.planning = universite.planning
        self.utilisateurs = universite.utilisateurs
        self.rapport = rapport
        self.scenario = Scenario()
        self.services = ReglagesDesServices()
        self.connexions = []
        self.version = fichier.VERSION
        self.refus = None  # of the next login
        self.annoncer_les_utilisateurs = True
        self.preferences = {}  # the stored stream of each user who has one, by ident
        self.profils_de_messagerie = []
        self.planning_recu = b""  # the file that a client has saved last; ours stays as it is
        self.port_du_controleur = 0
        self._numeros = itertools.count(17)
        self._ecoutes = []
        self._image_avec_commandes = None
        self._image_avant_le_mode_exclusif = None
        self._changements_groupes = None
        self.planning.observateurs.append(self._planning_change)
        self.utilisateurs.observateurs.append(self._utilisateurs_changent)

    async def ecouter(self, adresse, port_du_controleur, port_du_serveur):
        """Port 0 is any free one. Answers the port of the first profile's data server."""
        self.port_du_controleur = await self._ecouter(adresse, port_du_controleur, profil=0)
        ports = []
        for profil in self.utilisateurs["ProfilServeur"]:
            ports.append(await self._ecouter(adresse, 0 if ports else port_du_serveur, profil["Ident"]))
            self._situer(profil["Ident"], "127.0.0.1" if adresse == "0.0.0.0" else adresse, ports[-1])
        return ports[0]

    async def repondre_aux_recherches(self, port):
        """On every address, since a search is a broadcast. Answers the port; one that is named may be held for us by a test."""
        boucle = asyncio.get_running_loop()
        transport, _ = await boucle.create_datagram_endpoint(lambda: Recherche(self), local_addr=("0.0.0.0", port), reuse_port=port != 0)
        self._ecoutes.append(transport)
        return transport.get_extra_info("sockname")[1]

    def image(self):
        """The file that a client who asks now receives."""
        return self._image_avant_le_mode_exclusif or self._image_avec_commandes or fichier.image_du_planning(self.planning)

    def garder_les_commandes(self, actif):
        """From now on the file stays as it is, and changes are appended to it as commands."""
        self._image_avec_commandes = self.image() if actif else None

    def grouper(self, actif):
        """Later changes wait, and leave as one order."""
        if self._changements_groupes:
            annonces.changements_du_planning(self.connexions, self._changements_groupes)
        self._changements_groupes = [] if actif else None

    def prendre_refus(self, *resultats):
        """The refusal that a test has asked for, once, if it is one of these."""
        if self.refus not in resultats:
            return None
        refus = self.refus
        self.refus = None
        return refus

    def mettre_en_service(self, profil, actif):
        self.utilisateurs.modifier("ProfilServeur", profil, Charge=actif, EnService=actif)
        for connexion in self.connexions:
            if connexion.profil == profil and not actif:
                annonces.deconnexion(connexion, annonces.ARRET_DE_LA_FONCTION_SERVEUR)

    @property
    def en_mode_exclusif(self):
        return self._image_avant_le_mode_exclusif is not None

    def entrer_en_mode_exclusif(self):
        if self.en_mode_exclusif:
            raise ValueError("le mode exclusif est déjà pris")
        self._image_avant_le_mode_exclusif = self.image()
        self.planning.commencer()
        for connexion in self.loguees():
            annonces.mode_exclusif(connexion, True)

    def sortir_du_mode_exclusif(self, modifications_validees):
        """What changed meanwhile is broadcast in neither case: it is undone, or clients fetch the base again."""
        if not self.en_mode_exclusif:
            raise ValueError("le mode exclusif n'est pas pris")
        if modifications_validees:
            self.planning.valider()
        else:
            self.planning.annuler()
        self._image_avant_le_mode_exclusif = None
        for connexion in self.loguees():
            annonces.mode_exclusif(connexion, False, modifications_validees)

    def loguees(self):
        """At the data server."""
        return [connexion for connexion in self.connexions if connexion.profil and connexion.identification.loguee]

    def _planning_change(self, changement):
        if self._image_avec_commandes:
            commande = commandes.commande_de(changement).pour_un_fichier()
            self._image_avec_commandes = self._image_avec_commandes.avec_commande(commande)
        if self._changements_groupes is not None:
            self._changements_groupes.append(changement)
        elif not self.en_mode_exclusif:
            annonces.changement_du_planning(self.connexions, changement)

    def _utilisateurs_changent(self, changement):
        if self.annoncer_les_utilisateurs:
            annonces.changement_des_utilisateurs(self.connexions, changement)

    async def _ecouter(self, adresse, port, profil):
        ecoute = await asyncio.start_server(lambda *flux: self._accueillir(profil, *flux), adresse, port, family=socket.AF_INET)
        self._ecoutes.append(ecoute)
        return ecoute.sockets[0].getsockname()[1]

    def _situer(self, profil, adresse, port):
        """The address and the port are those of a socket address: in the network's byte order."""
        self.utilisateurs.modifier("ProfilServeur", profil, PortTcpEcoute=str(port), PortHote=socket.htons(port),
                                   AdresseHote=int.from_bytes(socket.inet_aton(adresse), "little"))

    async def _accueillir(self, profil, lecteur, ecrivain):
        profils = self.utilisateurs["ProfilServeur"]
        if profil and not (profil in profils and profils[profil].get("EnService")):
            ecrivain.close()
            return
        connexion = Connexion(self, next(self._numeros), profil, ecrivain)
        self.connexions.append(connexion)
        try:
            await connexion.servir(lecteur)
        except asyncio.CancelledError:
            pass  # the stand-in is stopping
        except Exception as panne:  # left in the task, it would show only when that is collected
            asyncio.get_running_loop().call_exception_handler({"message": f"connexion {connexion.numero}", "exception": panne})
        finally:
            self.connexions.remove(connexion)
