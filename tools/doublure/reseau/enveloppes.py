"""What stands around the content of an order, and of its answer."""

import dataclasses
from enum import IntEnum

from doublure.formats.flux import Ecrivain, Faute, Lecteur, coder_courte, exiger
from doublure.reseau.trames import Echange

_CAPACITE_DU_NOM = 128


class Canal(IntEnum):
    DONNEES = 1
    UTILISATEURS = 8


@dataclasses.dataclass(frozen=True)
class Ordre:
    """An order received; `contenu` stands at its first field."""

    connexion: object
    nom: str
    options: int
    canal: int
    reponse_attendue: bool
    contenu: Lecteur

    @property
    def doublure(self):
        return self.connexion.doublure

    def exiger_canal(self, canal):
        exiger(f"canal de {self.nom}", self.canal, int(canal))
        if canal == Canal.DONNEES and not self.connexion.profil:
            raise Faute(f"{self.nom} sur le canal 1 du contrôleur")

    def exiger_adresse(self, canal, options):
        self.exiger_canal(canal)
        exiger(f"options de {self.nom}", self.options, options)

    def exiger_login(self):
        if not self.connexion.identification.loguee:
            raise Faute(f"{self.nom} avant le login")

    def etape(self, nom, /, **details):
        """The order has been read whole."""
        self.contenu.finir(self.nom)
        self.connexion.etape(nom, **details)


def lire_ordre(connexion, lecteur):
    exiger("version d'un ordre", lecteur.brut(2), b"\x01\x00")
    exiger("adressage répété dans un ordre", (lecteur.entier(), lecteur.octet()), (connexion.numero, Echange.UNIQUE))
    nom = lecteur.courte(_CAPACITE_DU_NOM)
    options = lecteur.entier()
    canal = lecteur.entier()
    contenu = Lecteur(lecteur.flux())
    exiger("classe d'un ordre", contenu.classe(), nom.upper())
    return Ordre(connexion, nom, options, canal, contenu.booleen(), contenu)


def coder_reponse(nom, contenu):
    """Every answer begins with the parameter ResultatTraiter, which holds nothing."""
    objet = Ecrivain().classe(nom).booleen(False).chaine("ResultatTraiter").booleen(False).entier(0).classe(None)
    return Ecrivain().brut(coder_courte(nom, _CAPACITE_DU_NOM)).flux(objet.brut(bytes(contenu)))


def coder_notification(numero, echange, canal, nom, contenu):
    """An order that asks for no answer."""
    entete = Ecrivain().octet(1).octet(0).entier(numero).octet(echange).brut(coder_courte(nom, _CAPACITE_DU_NOM))
    return entete.entier(0).entier(canal).flux(Ecrivain().classe(nom).booleen(False).brut(bytes(contenu)))
