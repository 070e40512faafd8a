"""The lists of services of each channel, and the order that calls into them."""

import dataclasses
import struct
import uuid

from doublure.formats.flux import Ecrivain, Faute, Lecteur, exiger
from doublure.formats.resultats import Refus
from doublure.reseau.enveloppes import Canal
from doublure.services import civilites, essai, lettres, matieres, messagerie, saisie
from doublure.services.description import Methode, Service
from doublure.services.serialiseurs import CARDINAL, MOT, Enregistrement, Nombre

GESTION_DES_PROXIES = uuid.UUID("0EC02013-FAA4-4916-BCD2-556B43D6F34E")
LISTE_RACINE = uuid.UUID(int=0)
LISTES_DES_BASES = {
    Canal.DONNEES: uuid.UUID("D0B1E001-1157-4E01-8A5E-0123456789AB"),
    Canal.UTILISATEURS: uuid.UUID("D0B1E008-1157-4E08-8A5E-BA9876543210"),
}

_RECUPERER_PROXIES = 3
_GENRE_DE_BASE = 3  # the options' low bits
_PLANNING = 1
_GUID = Enregistrement(16, ("D1", 0, CARDINAL), ("D2", 4, MOT), ("D3", 6, MOT), ("D4", 8, Nombre(struct.Struct("8s"))))


@dataclasses.dataclass(frozen=True)
class Liste:
    nom: str
    type_de_client: int
    services: tuple = ()
    gestion_des_annexes: str | None = None

    def service(self, guid):
        for service in self.services:
            if service.guid == guid:
                return service
        raise Refus(f"Service non recensé {_en_texte(guid)}")


def invoquer(ordre):
    identifiant = ordre.contenu.guid()
    guid = ordre.contenu.guid()
    indice = ordre.contenu.entier()
    requete = Lecteur(ordre.contenu.flux())
    annexes = ordre.contenu.flux()
    _verifier_le_moment(ordre)
    liste = _trouver(ordre, identifiant)
    if guid == GESTION_DES_PROXIES:
        exiger("méthode de IServiceGestionProxies", indice, _RECUPERER_PROXIES)
        return Ecrivain().flux(_recuperer_les_proxies(ordre, liste, requete))
    service = liste.service(guid)
    methode = service.methode(indice)
    if service is _IDENTIFIANT_DE_LISTE:
        ordre.etape("liste", canal=ordre.canal)
    elif service is messagerie.SERVICE:
        ordre.etape("messagerie", methode=methode.nom)
    else:
        exiger("genre de base dans les options d'un appel", ordre.options & _GENRE_DE_BASE, _PLANNING)
        ordre.etape("appel", service=service.nom, methode=methode.nom, options=ordre.options, annexes=annexes.hex())
    return Ecrivain().flux(methode.appeler(ordre, requete))


def _verifier_le_moment(ordre):
    if ordre.canal != Canal.DONNEES:
        ordre.exiger_canal(Canal.UTILISATEURS)
        return
    ordre.exiger_login()
    if not ordre.connexion.a_eu_la_base:
        raise Faute("appel sur le canal 1 avant la fin du transfert de la base")


def _trouver(ordre, identifiant):
    if identifiant == LISTE_RACINE:
        return Liste("racine", 0x7FFFFFFF, (_IDENTIFIANT_DE_LISTE, *((messagerie.SERVICE,) if ordre.canal == Canal.UTILISATEURS else ())))
    if identifiant != LISTES_DES_BASES[ordre.canal]:
        raise Refus(f"Liste proxies non recensée {_en_texte(identifiant)}")
    if ordre.canal == Canal.UTILISATEURS:
        return Liste("utilisateurs", 16)
    reglages = ordre.doublure.services
    services = (saisie.service(reglages.mode_des_fichiers), civilites.service(reglages.description_fausse), essai.SERVICE, lettres.SERVICE,
                matieres.SERVICE)
    return Liste("planning", 4, services, "TGestionDonneesAnnexesBaseXi")


def _recuperer_les_proxies(ordre, liste, requete):
    exiger(f"type de client pour la liste {liste.nom}", requete.cardinal(), liste.type_de_client)
    requete.finir("les paramètres de RecupererProxies")
    ordre.etape("proxies", canal=ordre.canal, liste=liste.nom)
    reponse = Ecrivain().classe(liste.gestion_des_annexes).entier(len(liste.services))  # the last out-parameter first
    return reponse.brut(b"".join(map(bytes, liste.services)))


def _identifiant_reseau(ordre):
    return [struct.unpack("<IHH8s", LISTES_DES_BASES[ordre.canal].bytes_le)]


def _en_texte(guid):
    return f"{{{guid}}}".upper()


_IDENTIFIANT_DE_LISTE = Service("IServiceIdentifiantListeProxies", "988F0D37-21DE-4D17-BADE-3E2A30EE991B",
                                Methode("GetIdentifiantReseau", _identifiant_reseau, resultat=_GUID))
