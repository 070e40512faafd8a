"""A client of the web functions, which shares no code with the server nor with the web client.

    client = Client(serveur.port, ETUDIANTS)
    client.connecter("camille.martin", "etudiant")
    client.semaine(10)

Answers are XML elements. A refusal of the session itself raises `Refus`.
"""

import hashlib
import http.client
import re
import secrets
import urllib.parse
from xml.etree import ElementTree
from xml.sax.saxutils import escape, quoteattr

from cryptography.hazmat.primitives.ciphers import Cipher, algorithms, modes

ENSEIGNANTS, ETUDIANTS, INVITES, ACCUEIL, DIRECT, MOBILE_ENSEIGNANTS, MOBILE_ETUDIANTS, SECRETARIAT, APPARITEUR, MOBILE_APPARITEUR = range(10)
ENSEIGNANT, DIPLOME, ETUDIANT, SALLE, TD, OPTION, ADMINISTRATIF, MATIERE, PERSONNEL = range(9)
PAR_NOM, PAR_IDENTIFIANT = 1, 3
CLE_ENTREE_DIRECTE = "SYLVARO"
GENRE_DES_UTILISATEURS = {ENSEIGNANTS: ENSEIGNANT, MOBILE_ENSEIGNANTS: ENSEIGNANT, ETUDIANTS: ETUDIANT, MOBILE_ETUDIANTS: ETUDIANT,
                          SECRETARIAT: ADMINISTRATIF, APPARITEUR: PERSONNEL, MOBILE_APPARITEUR: PERSONNEL}


class Refus(Exception):
    """Its text is the title that a browser would show."""


class MauvaiseCle(Exception):
    pass


# Frames: a digest of text and key, the length in UTF-16 units, the payload.

def _unites(texte):
    return memoryview(texte.encode("utf-16-le", "surrogatepass")).cast("H")


def _entete(texte, cle):
    return f"{hashlib.md5((texte + cle).encode(errors='replace')).hexdigest().upper()}{len(_unites(texte)):010}"


def _verifier(trame, texte, cle):
    texte = _unites(texte)[:int(trame[32:42])].tobytes().decode("utf-16-le", "replace")
    if _entete(texte, cle) != trame[:42]:
        raise MauvaiseCle(trame[:42])
    return texte


def _aes(cle):
    return Cipher(algorithms.AES(hashlib.md5(cle.encode()).digest()), modes.ECB())


def _decaler(texte, sens):
    unites = memoryview(bytearray(_unites(texte))).cast("H")
    for rang, unite in enumerate(unites):
        unites[rang] = (unite + sens * (1 + rang % 2)) & 0xFFFF
    return unites.tobytes().decode("utf-16-le", "surrogatepass")


def chiffrer(texte, cle):
    texte += "__"
    texte += secrets.token_hex(8)[:-len(_unites(texte)) % 16]
    octets = texte.encode()
    return _entete(texte, cle) + _aes(cle).encryptor().update(octets + bytes(-len(octets) % 16)).hex().upper()


def dechiffrer_trame(trame, cle):
    if len(trame) < 42:
        raise MauvaiseCle(trame)
    return _verifier(trame, _aes(cle).decryptor().update(bytes.fromhex(trame[42:])).decode(errors="replace"), cle)


def dechiffrer(trame, cle):
    return dechiffrer_trame(trame, cle).rpartition("__")[0]


def masquer(texte, cle):
    return _entete(texte, cle) + _decaler(texte, 1) + "__"


def demasquer(trame, cle):
    return _verifier(trame, _decaler(trame[42:], -1), cle)


# What a request holds, as texts of XML.

def element(nom, *contenu, **attributs):
    ouvrant = "".join(f" {clef}={quoteattr(str(valeur))}" for clef, valeur in attributs.items())
    return f"<{nom}{ouvrant}>{''.join(contenu)}</{nom}>"


def valeur(nom, contenu):
    """Of the kind that Python's type tells; a list holds weeks."""
    if isinstance(contenu, bool):
        return element(nom, str(contenu).lower(), T=2)
    if nom == "GenreRecherche":  # read as a number by some functions, as a genre by others
        return element(nom, str(contenu), T=1, G=contenu)
    if isinstance(contenu, int):
        return element(nom, str(contenu), T=1)
    if isinstance(contenu, str):
        return element(nom, escape(escape(contenu)), T=3)
    if isinstance(contenu, list):
        return element(nom, f"[{','.join(map(str, contenu))}]", T=8)
    return element(nom, f"{contenu:%d/%m/%Y}", T=7)


def article(nom, qui):
    """`qui` is a kind and a coded number."""
    return element(nom, G=qui[0], N=qui[1])


def signature(qui=None, onglet=0, sous_onglet=None):
    return element("_Signature_", element("Onglet", G=onglet), element("SousOnglet", G=onglet if sous_onglet is None else sous_onglet),
                   article("Recherche", qui) if qui else "", element("GenreAffichageZOD", G=0))


def articles(texte):
    """Label, kind and coded number of each."""
    return [(libelle, (int(genre or 0), numero)) for libelle, numero, genre in re.findall(r"\[\$#L#(.*?)#N#(\w+)/(\d*)", texte or "")]


def erreur(reponse):
    """The detail, which may be empty; None for an answer that is no error."""
    message = reponse.find("MessageErreur")
    return None if message is None else " ".join(detail.get("L") for detail in message.iter("Detail"))


class Client:
    """One session, opened at once unless there is no space. Behind a bridge, `cas` is the person's ident and `cle_du_pont` the
    key under which answers come."""

    def __init__(self, port, espace=None, cas=None, cle_du_pont=None, jeton=False, entetes=None):
        self.port = port
        self.espace = espace
        self.cas = cas
        self.cle_du_pont = cle_du_pont
        self.entetes = entetes or {}
        self.numero = 0
        self.ordre = 0
        self.cle = ""
        self.moi = None
        if espace is not None:
            self.parametres = self.appeler("FonctionParametres", element("Espace", G=espace), ModeJeton=jeton)

    def appeler(self, fonction, *contenu, **valeurs):
        """None for an empty answer."""
        texte = self.lire(self.poster(*self.requete(fonction, *contenu, **valeurs)))
        return ElementTree.fromstring(texte.encode()) if texte else None

    def requete(self, fonction, *contenu, **valeurs):
        """The path and the fields of the next call."""
        document = element(fonction, *contenu, *(valeur(nom, donnee) for nom, donnee in valeurs.items()))
        ordre = chiffrer(str(self.ordre + 1), self.cle)
        champs = {"session": self.numero, "numeroordrecommunication": ordre, "nomdefonction": fonction,
                  "cryptage": "AES" if self.cle else "HEXA", "parametre": (chiffrer if self.cle else masquer)(document, self.cle)}
        if self.cas is not None and not self.cle:
            champs["parametresCAS"] = self.cas
        return f"/appelfonctionz{self.numero:05}n{ordre}y", champs

    def poster(self, chemin, champs):
        connexion = http.client.HTTPConnection("127.0.0.1", self.port, timeout=120)
        try:
            connexion.request("POST", chemin, urllib.parse.urlencode(champs), self.entetes)
            corps = connexion.getresponse().read().decode()
        finally:
            connexion.close()
        return dechiffrer_trame(corps, self.cle_du_pont) if self.cle_du_pont and "parametresCAS" in champs else corps

    def lire(self, corps):
        """The text of an answer, whose numbers are the session's from now on."""
        morceaux = re.fullmatch(r"(\d+)__(\w*)&&(.*)", corps, re.DOTALL)
        assert morceaux, corps[:500]
        numero, ordre, trame = morceaux.groups()
        if numero == "0":
            raise Refus(ElementTree.fromstring(demasquer(trame, "").encode()).findtext("Erreur/Titre"))
        self.numero, self.ordre = int(numero), int(dechiffrer(ordre, self.cle))
        return demasquer(trame, self.cle)

    # The three ways in. Each answers the node "IDENTIFICATION", or None.

    def connecter(self, qui, mot_de_passe):
        """By a login, or by one's name where the space has a list."""
        designation = self.designer(qui)
        secret = mot_de_passe.upper() if self.espace == SECRETARIAT else mot_de_passe
        return self.repondre(self.appeler("FonctionConfirmationIdentification", designation), secret, designation)

    def connecter_par_cas(self):
        return self.repondre(self.identifier("", PourRessource=True), CLE_ENTREE_DIRECTE)

    def connecter_par_jeton(self, numero, secret):
        defi = self.appeler("FonctionIdentificationSecurise", element("Utilisateur", N=numero), ModeJeton=True)
        return self.repondre(defi, secret, valeur("ModeJeton", True))

    @property
    def recherche(self):
        return int(self.parametres.findtext("Espace/NumeroGenreRecherche"))

    def identifier(self, nom, genre=None, **valeurs):
        return self.appeler("FonctionIdentificationSecurise", GenreRecherche=self.recherche, NomRessource=nom,
                            GenreRessource=GENRE_DES_UTILISATEURS[self.espace] if genre is None else genre, **valeurs)

    def designer(self, qui):
        if self.recherche == PAR_IDENTIFIANT:
            return valeur("GenreRecherche", PAR_IDENTIFIANT) + valeur("NomRessource", qui)
        liste = articles(self.identifier(qui, AvecPublicationForcee=True).find("ListeRessources").get("D"))
        return valeur("GenreRecherche", self.recherche) + article("RessourceInternet", liste[0][1])

    def repondre(self, defi, secret, designation=""):
        try:
            challenge = dechiffrer(defi.findtext("Challenge", ""), secret)[::2]
        except MauvaiseCle:
            return None
        return self.prouver(chiffrer(challenge, secret), secret, designation)

    def prouver(self, preuve, secret, designation=""):
        identification = self.appeler("FonctionAuthentificationSecurise", designation, Challenge=preuve).find("IDENTIFICATION[Cle]")
        if identification is not None:
            self.cle = dechiffrer(identification.findtext("Cle"), secret)
            self.moi = GENRE_DES_UTILISATEURS[self.espace], identification.find("Utilisateur").get("N")
            self.charger()
        return identification

    # Consultations.

    def charger(self):
        """No week can be consulted before."""
        return self.appeler("DemandeParametreUtilisateur", ForcerDefaut=True)

    def chercher(self, genre, nom="*", **valeurs):
        """Those whose name starts so, by their labels; None when that is refused."""
        reponse = self.appeler("FonctionRenvoyerListeDeRessource", GenreRessource=genre, GenreRecherche=PAR_NOM, NomRessource=nom, **valeurs)
        return None if erreur(reponse) is not None else dict(articles(reponse.find("ListeRessources").get("D")))

    def emploi_du_temps(self, semaine, qui=None, onglet=0):
        return self.appeler("FonctionEmploiDuTemps", signature(qui or self.moi, onglet), element("GenreAffichageZOD", G=0),
                            element("GenrePeriodeZOD", G=1), NumeroSemaine=semaine)

    def semaine(self, semaine, qui=None, onglet=0):
        """Place, duration and subject of each course, by places; None when that is refused."""
        reponse = self.emploi_du_temps(semaine, qui, onglet)
        if erreur(reponse) is not None:
            return None
        donnees = [cours.get("D") for cours in reponse.iterfind("ListeCours/Cours")]
        return sorted((*map(int, texte.partition("|")[0].split(">")), articles(texte)[0][0]) for texte in donnees)
