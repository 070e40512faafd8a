"""One client's connection, to the controller or to the data server of a profile."""

import asyncio

from doublure.formats.flux import Ecrivain, Faute, Lecteur, exiger
from doublure.reseau import chiffre, hotes, ordres, trames
from doublure.reseau.identification import Identification
from doublure.reseau.sortie import Sortie
from doublure.reseau.trames import Code, Echange, Message


class Connexion:
    def __init__(self, doublure, numero, profil, ecrivain):
        self.doublure = doublure
        self.numero = numero
        self.profil = profil  # 0 on the controller
        self.sortie = Sortie(ecrivain)
        self.identification = Identification(self)
        self.transferts = {}
        self.presentee = False
        self.ouverte = True
        self.base_a_couper = False
        # What it has fetched, and must therefore be kept informed of.
        self.a_les_profils = False
        self.a_les_utilisateurs = False
        self.a_la_base = False
        self.a_eu_la_base = False
        self._port = ecrivain.get_extra_info("sockname")[1]
        self._cle = None
        self._cles_acceptees = [None]  # the newest first; None is no cipher
        self._reponses_retenues = None

    @property
    def role(self):
        return "serveur" if self.profil else "controleur"

    async def servir(self, lecteur):
        try:
            self.etape("accueil")
            self.envoyer(Code.ENVOYER_IDENT_CONNEXION, Ecrivain().entier(0).entier(self.numero))
            while self.ouverte:
                self._traiter(await self._recevoir(lecteur))
        except (asyncio.IncompleteReadError, ConnectionError):
            pass  # the client is gone, which the last report says
        except Faute as faute:
            if self.ouverte:
                self.doublure.rapport.faute(faute, connexion=self.numero)
        finally:
            self.fermer()
            self.rapporter("fermeture")

    def rapporter(self, verbe, /, **details):
        self.doublure.rapport(verbe, connexion=self.numero, role=self.role, **details)

    def etape(self, nom, /, **details):
        """Reports what has been asked, and lets the test act before it is answered."""
        self.rapporter(nom, **details)
        self.doublure.scenario.franchir(nom, self)

    def envoyer(self, code, charge=b"", echange=Echange.UNIQUE):
        self.sortie.ecrire(trames.coder(Message(code, bytes(charge), self.numero, echange), self._cle))

    def repondre(self, charge):
        if self._reponses_retenues is None:
            self.envoyer(Code.REPONDRE_ORDRE, charge)
        else:
            self._reponses_retenues.append(charge)

    def retenir(self):
        """Answers wait from now on, and keep their order; broadcasts don't wait."""
        self._reponses_retenues = self._reponses_retenues or []

    def relacher(self):
        retenues = self._reponses_retenues or []
        self._reponses_retenues = None
        for charge in retenues:
            self.repondre(charge)

    def changer_de_cle(self, cle):
        """What the client sent before it learnt of the new key is still understood."""
        self._cle = cle
        self._cles_acceptees.insert(0, cle)

    def fermer(self):
        self.ouverte = False
        self.sortie.fermer()

    async def _recevoir(self, lecteur):
        entete = await _lire_l_entete(lecteur)
        forme, taille = trames.lire_entete(entete)
        corps = await lecteur.readexactly(taille)
        for rang, cle in enumerate(self._cles_acceptees):
            trame = _ouvrir(forme, entete, corps, cle)
            if trame:
                del self._cles_acceptees[rang + 1 :]
                return trames.decoder(trame)
        raise Faute("trame en clair sur un lien chiffré" if forme == trames.EN_CLAIR else "trame indéchiffrable")

    def _traiter(self, message):
        traitement = self._traitements().get(message.code)
        if not traitement:
            raise Faute(f"message 0x{message.code:X} inattendu")
        # A client that gives up or keeps alive may not have read its identifier yet.
        if message.connexion != 0 or message.code not in (Code.DECONNEXION, Code.MAINTIEN_CONNEXION):
            exiger("adressage d'un message", (message.connexion, message.echange), (self.numero, Echange.UNIQUE))
        lecteur = Lecteur(message.charge)
        traitement(lecteur)
        lecteur.finir(f"le message {Code(message.code).name}")

    def _traitements(self):
        traitements = {Code.MAINTIEN_CONNEXION: self._maintenir, Code.DECONNEXION: self._quitter}
        if not self.presentee:
            return traitements | {Code.ENVOYER_HOST: self._presenter}
        traitements |= {Code.DELOGUER: self._deloguer, Code.ENVOYER_ORDRE: lambda lecteur: ordres.traiter(self, lecteur)}
        return traitements | self.identification.traitements()

    def _presenter(self, lecteur):
        self.etape("hote", **hotes.lire_hote_client(lecteur))
        self.presentee = True
        self.se_presenter()

    def se_presenter(self):
        """Again, it has the client log in anew."""
        planning = self.doublure.planning if self.profil else None
        self.envoyer(Code.ENVOYER_HOST, hotes.coder_hote_serveur(self._port, self.doublure.version, self.profil, planning))

    def _maintenir(self, lecteur):
        self.rapporter("maintien")

    def _deloguer(self, lecteur):
        self.identification = Identification(self)
        self.a_les_utilisateurs = False
        self.a_la_base = False
        self.transferts.clear()
        self._cle = None
        self._cles_acceptees = [None]
        self.rapporter("delogue")

    def _quitter(self, lecteur):
        cause = lecteur.octet()
        lecteur.zeros(7)
        lecteur.reel()
        self.rapporter("deconnexion", cause=cause)
        self.fermer()


async def _lire_l_entete(lecteur):
    """A client that goes may leave the body of a long frame unfinished, but no stray bytes behind its last one."""
    try:
        return await lecteur.readexactly(trames.ENTETE.size)
    except asyncio.IncompleteReadError as fin:
        Lecteur(fin.partial).finir("la dernière trame")
        raise


def _ouvrir(forme, entete, corps, cle):
    """The plain frame, or None when this key doesn't open it."""
    if forme == trames.EN_CLAIR:
        return None if cle else entete + corps
    return chiffre.dechiffrer(cle, corps) if cle else None
