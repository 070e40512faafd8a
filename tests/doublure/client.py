"""The least of a client, to put the stand-in's conversations to the test without the server."""

import os
import socket
import zlib

from doublure.formats.flux import Ecrivain, Lecteur, coder_courte
from doublure.reseau import chiffre, trames
from doublure.reseau.trames import Code, Message

MASQUE = bytes(range(33, 65, 2))


class Client:
    def __init__(self, port):
        self.annonces = []  # the orders received unasked: their class, and their content
        self._prise = socket.create_connection(("127.0.0.1", int(port)), timeout=30)
        self._entree = self._prise.makefile("rb")
        self._cle = None
        self.numero = self.recevoir().connexion
        self.envoyer(Code.ENVOYER_HOST, bytes(306))
        self.hote = self.recevoir().charge

    def fermer(self):
        self._entree.close()
        self._prise.close()

    def envoyer(self, code, charge):
        self._prise.sendall(trames.coder(Message(code, bytes(charge), self.numero), self._cle))

    def recevoir(self):
        entete = self._entree.read(trames.ENTETE.size)
        if not entete:
            raise EOFError
        corps = self._entree.read(trames.lire_entete(entete)[1])
        return trames.decoder(chiffre.dechiffrer(self._cle, corps) if self._cle else entete + corps)

    def loguer(self, login, mot_de_passe):
        """Answers the result of the step that ended the handshake."""
        cle = f"#INV:|{login}:{mot_de_passe}#"
        self.envoyer(Code.DEMANDER_IDENTIFICATION, b"\0" + chiffre.chiffrer(f"#INV|{login}#", MASQUE))
        reponse = self.recevoir().charge
        if reponse[80]:
            return reponse[80]
        bloc = bytearray(os.urandom(48))
        bloc[1:32:2] = chiffre.dechiffrer(cle, reponse[82:]) or bytes(16)
        self.envoyer(Code.DEMANDER_AUTHENTIFICATION, chiffre.chiffrer(cle, bytes(bloc)))
        reponse = self.recevoir().charge
        if reponse[0]:
            return reponse[0]
        self._cle = Lecteur(chiffre.dechiffrer(cle, reponse[172:])).courte(60)
        self.envoyer(Code.DEMANDER_LOGIN, self.hote[357:361] + bytes(4))
        return self.recevoir().charge[1]

    def ordonner(self, nom, contenu, canal=1, options=0):
        entete = Ecrivain().octet(1).octet(0).entier(self.numero).octet(2).brut(coder_courte(nom, 128)).entier(options).entier(canal)
        self.envoyer(Code.ENVOYER_ORDRE, entete.flux(Ecrivain().classe(nom).booleen(True).brut(bytes(contenu))))

    def reponse(self):
        """Answers a reader at the answer's own fields; raises what an exception order carries."""
        while (message := self.recevoir()).code == Code.ENVOYER_ORDRE:
            annonce = Lecteur(message.charge[277:])
            self.annonces.append((annonce.classe(), annonce))
            annonce.booleen()
        lecteur = Lecteur(message.charge[262:])
        classe = lecteur.classe()
        assert lecteur.brut(32) == b"\0\x0f\0\0\0ResultatTraiter\0\0\0\0\0\x03\0\0\0NIL"
        if classe == "TORDREDECLENCHEREXCEPTION":
            raise RuntimeError(f"{lecteur.classe()} {lecteur.chaine()}")
        return lecteur

    def demander(self, nom, contenu, **adresse):
        self.ordonner(nom, contenu, **adresse)
        return self.reponse()

    def demander_la_base(self, empreintes=b""):
        demande = Ecrivain().classe("TInfosProductionFluxNetBase").booleen(False).flux(empreintes).entier(0)
        return self.demander("TCommandeDemanderInfosFlux", demande)

    def recuperer_la_base(self, empreintes=b""):
        """Answers whether the stream is a minimal one, and the stream."""
        reponse = self.demander_la_base(empreintes)
        numero = reponse.cardinal()
        taille = reponse.int64()
        octets = b""
        while len(octets) < taille:
            morceau = Ecrivain().cardinal(numero).cardinal(len(octets)).cardinal(min(0x10000, taille - len(octets)))
            octets += self.demander("TCommandeDemanderFlux", morceau).flux()
        self.demander("TCommandeSignalerTransfertFluxTermine", Ecrivain().cardinal(numero).booleen(True))
        return reponse.brut(reponse.reste)[-1] == 1, Lecteur(zlib.decompress(octets))

    def appeler(self, liste, service, indice, requete, canal=1):
        appel = Ecrivain().guid(liste).guid(service).entier(indice).flux(requete).flux(b"")
        return Lecteur(self.demander("TOrdreInvocationService", appel, canal=canal, options=1).flux())
