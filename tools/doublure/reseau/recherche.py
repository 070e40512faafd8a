"""The controller's side of the search by broadcast."""

import asyncio

from doublure.formats.flux import Faute, Lecteur, exiger
from doublure.reseau import hotes, trames
from doublure.reseau.trames import Code, Echange, Message


class Recherche(asyncio.DatagramProtocol):
    def __init__(self, doublure):
        self._doublure = doublure
        self._transport = None

    def connection_made(self, transport):
        self._transport = transport

    def datagram_received(self, datagramme, adresse):
        try:
            reponse = self._repondre(trames.decoder(datagramme), adresse[0])
        except Faute as faute:
            self._doublure.rapport.faute(faute, connexion=0)
            return
        if reponse:
            self._transport.sendto(trames.coder(reponse), adresse)

    def _repondre(self, message, adresse):
        lecteur = Lecteur(message.charge)
        if message.code == Code.RECHERCHER_PRESENCE:
            exiger("adressage d'une recherche", (message.connexion, message.echange), (0, Echange.DIFFUSION))
            self._doublure.rapport("recherche", process=lecteur.octet(), produit=lecteur.courte_ansi(10), adresse=adresse)
            lecteur.finir("une recherche")
            return Message(Code.SIGNALER_PRESENCE)
        if message.code == Code.DEMANDER_HOST:
            lecteur.finir("une demande d'hôte")
            return Message(Code.ENVOYER_HOST, hotes.coder_hote_serveur(self._doublure.port_du_controleur, self._doublure.version))
        if message.code != Code.DECONNEXION:
            raise Faute(f"message 0x{message.code:X} inattendu en UDP")
        return None
