"""Streams that travel piece by piece: the planning and a user's parameters to a client, and a planning that he saves from him."""

import dataclasses
import itertools
import zlib

from doublure.base import empreintes
from doublure.formats.flux import Ecrivain, Faute, Lecteur, exiger
from doublure.formats.resultats import Refus
from doublure.reseau.enveloppes import Canal

_BASE = "TInfosProductionFluxNetBase".upper()

_numeros = itertools.count(501)


@dataclasses.dataclass
class Transfert:
    classe: str  # of its description
    octets: bytes
    position: int = 0

    def conclure(self, connexion):
        exiger("octets demandés d'un transfert qui se dit réussi", self.position, len(self.octets))
        connexion.a_eu_la_base |= self.classe == _BASE


@dataclasses.dataclass
class Enregistrement:
    """A planning on its way here. The stand-in keeps it beside its own."""

    taille: int
    avec_annexe: bool
    octets: bytearray = dataclasses.field(default_factory=bytearray)

    def conclure(self, connexion):
        exiger("octets envoyés d'un transfert qui se dit réussi", len(self.octets), self.taille)
        flux = Lecteur(zlib.decompress(self.octets))
        connexion.doublure.planning_recu = flux.flux()
        if self.avec_annexe:
            flux.flux()
        flux.finir("un planning enregistré")


def commencer(ordre):
    ordre.exiger_adresse(Canal.DONNEES, options=0)
    if not ordre.connexion.identification.loguee:
        ordre.doublure.rapport.faute(f"{ordre.nom} avant le login", connexion=ordre.connexion.numero)
        raise Refus("Transfert refusé : le client n'est pas connecté")
    classe = ordre.contenu.classe()
    if classe not in _PRODUCTEURS:
        raise Refus(f"Flux inconnu : {classe}")
    octets, description = _PRODUCTEURS[classe](ordre)
    numero = next(_numeros)
    ordre.connexion.transferts[numero] = Transfert(classe, octets)
    return Ecrivain().cardinal(numero).int64(len(octets)).brut(bytes(description))


def continuer(ordre):
    numero = _lire_numero(ordre)
    position = ordre.contenu.cardinal()
    taille = ordre.contenu.cardinal()
    transfert = ordre.connexion.transferts[numero]
    exiger("position d'un morceau", position, transfert.position)
    if not 0 < taille <= len(transfert.octets) - position:
        raise Faute(f"{taille} octets demandés en position {position} d'un flux de {len(transfert.octets)}")
    ordre.etape("morceau", transfert=numero, position=position, taille=taille)
    transfert.position += taille
    return Ecrivain().flux(transfert.octets[position : transfert.position])


def commencer_a_recevoir(ordre):
    ordre.exiger_adresse(Canal.DONNEES, options=0)
    ordre.exiger_login()
    exiger("description d'un flux envoyé", ordre.contenu.classe(), "TInfosExploitationFluxNetBase".upper())
    exiger("planning envoyé sans compression", ordre.contenu.booleen(), False)
    exiger("nombre de données nommées", ordre.contenu.entier(), 0)
    avec_annexe, taille = ordre.contenu.booleen(), ordre.contenu.int64()
    ordre.etape("enregistrement", taille=taille)
    numero = next(_numeros)
    ordre.connexion.transferts[numero] = Enregistrement(taille, avec_annexe)
    return Ecrivain().cardinal(numero)


def recevoir(ordre):
    numero = _lire_numero(ordre)
    enregistrement = ordre.connexion.transferts[numero]
    exiger("position d'un morceau", ordre.contenu.cardinal(), len(enregistrement.octets))
    enregistrement.octets += ordre.contenu.flux()
    ordre.etape("morceau", transfert=numero, position=len(enregistrement.octets))
    return b""


def finir(ordre):
    numero = _lire_numero(ordre)
    transfert = ordre.connexion.transferts.pop(numero)
    succes = ordre.contenu.booleen()
    if succes:
        transfert.conclure(ordre.connexion)
    ordre.etape("fin", transfert=numero, succes=succes)
    return b""


def _lire_numero(ordre):
    ordre.exiger_adresse(Canal.DONNEES, options=0)
    numero = ordre.contenu.cardinal()
    if numero not in ordre.connexion.transferts:
        raise Faute(f"le transfert {numero} n'est pas en cours")
    return numero


def _produire_la_base(ordre):
    exiger("base demandée sans compression", ordre.contenu.booleen(), False)
    octets_des_empreintes = ordre.contenu.flux()
    connues = empreintes.lire(octets_des_empreintes) if octets_des_empreintes else []
    exiger("nombre de tables à filtrer", ordre.contenu.entier(), 0)
    ordre.etape("base", empreintes=len(connues))

    # The file is frozen here: whatever changes from now on is broadcast.
    image = ordre.doublure.image()
    ordre.connexion.a_la_base = True
    minimal = empreintes.conviennent(image, connues) and not ordre.connexion.base_a_couper
    flux = _flux_minimal(ordre.connexion, image, connues) if minimal else _flux_complet(ordre.connexion, image)
    description = Ecrivain().classe("TInfosFluxNetBaseProduit").booleen(False)
    return zlib.compress(flux), description.chaine(ordre.doublure.planning.nom_du_fichier).booleen(minimal)


def _flux_minimal(connexion, image, connues):
    flux, envoyes = empreintes.flux_minimal(image, connues)
    connexion.rapporter("envoi", minimal=True, elements=",".join(envoyes), morceaux=sum(envoyes.values()), taille=len(flux))
    return flux


def _flux_complet(connexion, image):
    fichier = bytes(image)
    if connexion.base_a_couper:
        connexion.base_a_couper = False
        fichier = fichier[: len(fichier) // 2]
    connexion.rapporter("envoi", minimal=False, taille=len(fichier))
    return bytes(Ecrivain().chaine(connexion.doublure.planning.nom_du_fichier).flux(fichier))


def _produire_des_parametres(ordre):
    """An empty stream for a user who has none, and never a description."""
    contenu = ordre.contenu
    demande = dict(genre=contenu.octet(), utilisateur=contenu.cardinal(), etendu=contenu.cardinal(), base=contenu.cardinal(),
                   identifiant=contenu.chaine())
    ordre.etape("parametres", **demande)
    preferences = ordre.doublure.preferences.get(demande["utilisateur"], b"")
    return zlib.compress(bytes(Ecrivain().flux(preferences))), Ecrivain().classe(None)


_PRODUCTEURS = {
    _BASE: _produire_la_base,
    "TInfosFluxParametresUtilisateur".upper(): _produire_des_parametres,
}
