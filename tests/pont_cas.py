"""The bridge of a digital workspace, as far as the server hears it."""

import urllib.parse
from xml.etree import ElementTree
from xml.sax.saxutils import escape

import banc
from client_web import chiffrer_trame, dechiffrer_trame

TEXTE_DE_TEST = "CONVENU"
REGLAGES = {**banc.AVEC_ENT, "OPTIONSENT": f"<TEXTEDETEST>{TEXTE_DE_TEST}</TEXTEDETEST>"}


def crypter(texte, cle=banc.CLE_ENT):
    return chiffrer_trame(texte, cle)


def decrypter(code):
    return dechiffrer_trame(code, banc.CLE_ENT)


def code_erreur(noeud):
    return int(noeud.find("CodeErreur").get("G"))


class Pont:
    """Answers are XML elements."""

    def __init__(self, serveur):
        self.serveur = serveur

    def poster(self, route, requete, entetes=None):
        return self.serveur.lire(route, urllib.parse.urlencode({"ParametresCAS": requete}), entetes)[1].decode()

    def initialiser(self, produit="SYLVARO", version=8, test=crypter(TEXTE_DE_TEST)):
        return ElementTree.fromstring(self.poster("/appelInitCAS", (
            f'<CAS_Initialisation><version><nomApplication T="3">{produit}</nomApplication><noVersion T="1">{version}</noVersion>'
            f'</version><test T="3">{test}</test></CAS_Initialisation>')))

    def federer(self, *espaces, naissance=None, **textes):
        elements = "".join(f"<{nom}>{escape(texte)}</{nom}>" for nom, texte in textes.items())
        elements += f'<dateNaissance T="7">{naissance:%d/%m/%Y}</dateNaissance>' if naissance else ""
        demandes = "".join(f'<Espace G="{espace}"/>' for espace in espaces)
        requete = f"<CAS_FederationIdentites>{elements}<Espaces>{demandes}</Espaces></CAS_FederationIdentites>"
        version, reponse = self.poster("/appelProxyCAS", crypter(requete)).split("#")
        assert version.startswith("SYLVARO.net ")
        return ElementTree.fromstring(decrypter(reponse))

    @staticmethod
    def requete_de_jeton(genre, ident, onglet=15, sous_onglet=15, acces=4):
        return (f'<CAS_DemandeJeton><Utilisateur G="{genre}" N="{ident}"/><Onglet T="1">{onglet}</Onglet>'
                f'<SousOnglet T="1">{sous_onglet}</SousOnglet><Acces T="1">{acces}</Acces></CAS_DemandeJeton>')

    def demander_jeton(self, *qui, **ou):
        """Its two texts: for the address, and the secret."""
        reponse = ElementTree.fromstring(decrypter(self.poster("/appelProxyCAS", crypter(self.requete_de_jeton(*qui, **ou)))))
        return reponse.findtext("Identification"), reponse.findtext("Authentification")
