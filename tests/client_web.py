"""A client of the web functions, which shares no code with the server nor with the web client.

    client = Client(serveur.port, ETUDIANTS)
    client.connecter("camille.martin", "etudiant")
    client.semaine(10)

Answers are XML elements. A refusal of the session itself raises `Refus`. The client is stricter than a browser need be: an
answer whose frame, numbers or root aren't exactly the protocol's fails the test that meets it.
"""

import array
import datetime
import hashlib
import http.client
import re
import time
import urllib.parse
from xml.etree import ElementTree
from xml.sax.saxutils import escape, quoteattr

from cryptography.hazmat.primitives.ciphers import Cipher, algorithms, modes

(ENSEIGNANTS, ETUDIANTS, INVITES, ACCUEIL, DIRECT,
 MOBILE_ENSEIGNANTS, MOBILE_ETUDIANTS, SECRETARIAT, APPARITEUR, MOBILE_APPARITEUR) = range(10)
ENSEIGNANT, DIPLOME, ETUDIANT, SALLE, TD, OPTION, ADMINISTRATIF, MATIERE, PERSONNEL = range(9)
PAR_NOM, PAR_IDENTIFIANT = 1, 3
CLE_ENTREE_DIRECTE = "SYLVARO"
GENRE_DES_UTILISATEURS = {ENSEIGNANTS: ENSEIGNANT, ETUDIANTS: ETUDIANT, MOBILE_ENSEIGNANTS: ENSEIGNANT, MOBILE_ETUDIANTS: ETUDIANT,
                          SECRETARIAT: ADMINISTRATIF, APPARITEUR: PERSONNEL, MOBILE_APPARITEUR: PERSONNEL}

_DELAI = 120
_DEBUT_D_UN_REFUS = "0__0&&"
_CARDINAL, _BOOLEEN, _CHAINE, _DATE, _DOMAINE = 1, 2, 3, 7, 8
_PERIODE_D_UNE_SEMAINE = 1
_CONTENU_MATIERE, _CONTENU_AUTRE_PUBLIC = "0", "16"


class Refus(Exception):
    """Its text is the title that a browser would show."""


class MauvaiseCle(Exception):
    """A frame wasn't made with this key."""


# Codings. A frame is the digest of text and key, the text's length in UTF-16 units, then the text, encrypted or shifted.

def chiffrer_trame(texte, cle):
    """As a bridge and the server speak to each other."""
    octets = texte.encode()
    return _entete(texte, cle) + _aes(cle).encryptor().update(octets + bytes(-len(octets) % 16)).hex().upper()


def dechiffrer_trame(trame, cle):
    clair = _aes(cle).decryptor().update(bytes.fromhex(trame[42:]))
    texte = clair.rstrip(b"\0").decode(errors="replace")
    if chiffrer_trame(texte, cle) != trame:
        raise MauvaiseCle(trame[:42])
    return texte


def chiffrer(texte, cle):
    """Mode 1: the text is ended by a mark, then filled to a multiple of 16 units."""
    texte += "__"
    return chiffrer_trame(texte + "x" * (-len(_unites(texte)) % 16), cle)


def dechiffrer(trame, cle):
    complet = dechiffrer_trame(trame, cle)
    forme = re.fullmatch(r"(.*)__[0-9A-Za-z]{0,15}", complet, re.DOTALL)
    assert forme and len(_unites(complet)) % 16 == 0, f"texte mal complété : {complet!r}"
    return forme[1]


def masquer(texte, cle):
    """Mode 3, which hides nothing."""
    return _entete(texte, cle) + _decaler(texte, +1) + "__"


def demasquer(trame, cle):
    assert trame.endswith("__"), f"trame sans fin : {trame[-42:]!r}"
    texte = _decaler(trame[42:-2], -1)
    if _entete(texte, cle) != trame[:42]:
        raise MauvaiseCle(trame[:42])
    return texte


def _entete(texte, cle):
    return f"{hashlib.md5((texte + cle).encode(errors='replace')).hexdigest().upper()}{len(_unites(texte)):010}"


def _aes(cle):
    return Cipher(algorithms.AES(hashlib.md5(cle.encode()).digest()), modes.ECB())


def _unites(texte):
    return array.array("H", texte.encode("utf-16-le", "surrogatepass"))


def _decaler(texte, sens):
    unites = _unites(texte)
    for rang, pas in enumerate((sens, 2 * sens)):
        unites[rang::2] = array.array("H", [(unite + pas) & 0xFFFF for unite in unites[rang::2]])
    return unites.tobytes().decode("utf-16-le", "surrogatepass")


# XML. Requests are built as texts, so that a test can join them, or spoil them.

def element(nom, *contenu, **attributs):
    debut = nom + "".join(f" {attribut}={quoteattr(str(texte))}" for attribut, texte in attributs.items())
    return f"<{debut}>{''.join(contenu)}</{nom}>"


def valeur(nom, contenu):
    """Of the kind that Python's type tells; a list holds weeks."""
    match contenu:
        case bool():
            return element(nom, str(contenu).lower(), T=_BOOLEEN)
        case int() if nom == "GenreRecherche":  # the searches read its text, the logins and the checks its kind
            return element(nom, str(contenu), T=_CARDINAL, G=contenu)
        case int():
            return element(nom, str(contenu), T=_CARDINAL)
        case str():  # the server decodes entities once more after parsing
            return element(nom, escape(contenu.replace("&", "&amp;"), {"\r": "&#13;"}), T=_CHAINE)
        case datetime.date():
            return element(nom, f"{contenu:%d/%m/%Y %H:%M:%S}".removesuffix(" 00:00:00"), T=_DATE)
        case list():
            return element(nom, f"[{','.join(map(str, contenu))}]", T=_DOMAINE)
    raise TypeError(f"{nom} : {contenu!r}")


def article(nom, qui):
    """`qui` is a kind and a coded number."""
    genre, numero = qui
    return element(nom, G=genre, N=numero)


def signature(qui=None, onglet=0, sous_onglet=None):
    """Whom a consultation is about, and from which tab. A timetable's sub-tab has the number of its tab."""
    return element("_Signature_", element("Onglet", G=onglet), element("SousOnglet", G=onglet if sous_onglet is None else sous_onglet),
                   article("Recherche", qui) if qui else "")


def articles(texte):
    """Label, kind and coded number of each."""
    forme = r"\[\$(?:#L#(.*?))?#N#(\w+)/(?:(\d*)/(?:\d+/)?)?(?:#\?#.*?)?\$\]"
    return [(libelle, (int(genre) if genre else None, numero)) for libelle, numero, genre in re.findall(forme, texte, re.DOTALL)]


def erreur(reponse):
    """The detail, which may be empty; None for an answer that is no error."""
    if reponse.find("MessageErreur") is None:
        return None
    detail = reponse.find("MessageErreur/Detail")
    return "" if detail is None else detail.get("L", "")


def _liste(reponse):
    noeud = reponse.find("ListeRessources")
    return {} if noeud is None else dict(articles(noeud.get("D", "")))


def _rang_de_la_matiere(reponse):
    """Among the pieces of a course's label."""
    legende = [contenu.get("G") for contenu in reponse.iterfind("ListeCours/Contenu")]
    return sum(4 if genre == _CONTENU_AUTRE_PUBLIC else 1 for genre in legende[:legende.index(_CONTENU_MATIERE)])


def _resumer(cours, rang_de_la_matiere):
    horaire, *_, libelle = cours.get("D").split("|", 9)
    place, duree = map(int, horaire.split(">"))
    ((matiere, _),) = articles(libelle.split("?!")[rang_de_la_matiere])
    return place, duree, matiere


def _formulaire(champs):
    """An escape stands for one character, not for one byte: what is beyond ASCII travels as it is."""
    def echapper(texte):
        return re.sub(r"[\0-\x7f]+", lambda ascii: urllib.parse.quote_plus(ascii[0]), str(texte))
    return "&".join(f"{nom}={echapper(texte)}" for nom, texte in champs.items()).encode()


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
        self.ordre = 0  # the last one received
        self.cle = ""
        self.moi = None
        self.parametres = None
        if espace is not None:
            self.parametres = self.appeler("FonctionParametres", element("Espace", G=espace), ModeJeton=jeton)

    def appeler(self, fonction, *contenu, **valeurs):
        """None for an empty answer."""
        texte = self.lire(self.poster(*self.requete(fonction, *contenu, **valeurs)))
        if not texte:
            return None
        reponse = ElementTree.fromstring(texte.encode())
        assert reponse.tag == f"{fonction}Reponse", reponse.tag
        return reponse

    def requete(self, fonction, *contenu, **valeurs):
        """The path and the fields of the next call."""
        return self.requete_brute(fonction, element(fonction, *contenu, *(valeur(nom, donnee) for nom, donnee in valeurs.items())))

    def requete_brute(self, fonction, document):
        """The same for any text."""
        # Shifted, these characters could become halves of a pair, which UTF-8 can't carry.
        document = re.sub("[\ud7fe-\U0010ffff]", lambda caractere: f"&#{ord(caractere[0])};", document)
        ordre = chiffrer(str(self.ordre + 1), self.cle)
        champs = {"session": self.numero, "numeroordrecommunication": ordre, "nomdefonction": fonction, "cryptage": "AES",
                  "parametre": chiffrer(document, self.cle) if self.cle else masquer(document, "")}
        return f"/appelfonctionz{self.numero:05}n{ordre}y", champs

    def poster(self, chemin, champs):
        if self.cas is not None:
            champs = {**champs, "parametresCAS": self.cas}
        return self._envoyer(chemin, _formulaire(champs), "application/x-www-form-urlencoded")

    def televerser(self, contenu, nom="cours.pdf", saisie="s1", session=None):
        """A file that was announced. The answer is its name when the server keeps it."""
        ordre = chiffrer(str(self.ordre + 1), self.cle)
        champs = {"NomFichier": masquer(nom, self.cle), "NumeroDeSession": session or self.numero, "NumeroOrdreCommunication": ordre,
                  "IDFichier": "f1", "IDSaisie": saisie}
        parties = [f'name="{champ}"\r\n\r\n{texte}'.encode() for champ, texte in champs.items()]
        parties.append(b'name="fichier"; filename="x"\r\n\r\n' + contenu)
        corps = b"".join(b"--limite\r\nContent-Disposition: form-data; " + partie + b"\r\n" for partie in parties) + b"--limite--\r\n"
        return self.lire(self._envoyer(f"/uploadfichierz{self.numero:05}n{ordre}y", corps, "multipart/form-data; boundary=limite"))

    def connexion(self):
        return http.client.HTTPConnection("127.0.0.1", self.port, timeout=_DELAI)

    def _envoyer(self, chemin, corps, type_mime):
        connexion = self.connexion()
        try:
            connexion.request("POST", chemin, corps, {"Content-Type": type_mime, **self.entetes})
            return connexion.getresponse().read().decode()
        finally:
            connexion.close()

    def lire(self, corps):
        """The text of an answer, whose numbers are the session's from now on."""
        # What is refused before it reaches a session isn't encrypted for the bridge.
        if self.cas is not None and self.cle_du_pont and not corps.startswith(_DEBUT_D_UN_REFUS):
            corps = dechiffrer_trame(corps, self.cle_du_pont)
        if corps.startswith(_DEBUT_D_UN_REFUS):
            refus = ElementTree.fromstring(demasquer(corps.removeprefix(_DEBUT_D_UN_REFUS), "").encode())
            assert refus.tag == "ErreurReponse", refus.tag
            raise Refus(refus.findtext("Erreur/Titre"))

        parties = re.fullmatch(r"(\d+)__([0-9A-F]{74})&&(.*)", corps, re.DOTALL)
        assert parties, f"ce n'est pas une réponse : {corps[:200]!r}"
        numero, ordre = int(parties[1]), int(dechiffrer(parties[2], self.cle))
        assert self.numero in (0, numero) and ordre > self.ordre, f"session {numero}, ordre {ordre} après {self.numero}, {self.ordre}"
        self.numero, self.ordre = numero, ordre
        return demasquer(parties[3], self.cle)

    # Logins. Each answers the node "IDENTIFICATION", or None when it is refused.

    def connecter(self, qui, mot_de_passe):
        """By a login, or by one's name where the space has a list."""
        designation = self.designer(qui)
        defi = self.appeler("FonctionConfirmationIdentification", designation)
        return self.repondre(defi, mot_de_passe.upper() if self.espace == SECRETARIAT else mot_de_passe, designation)

    def connecter_par_cas(self):
        return self.repondre(self.identifier(""), CLE_ENTREE_DIRECTE)

    def connecter_par_jeton(self, numero, secret):
        return self.repondre(self.appeler("FonctionIdentificationSecurise", element("Utilisateur", N=numero), ModeJeton=True), secret)

    @property
    def recherche(self):
        """How the people of this space say who they are."""
        return int(self.parametres.findtext("Espace/NumeroGenreRecherche"))

    def identifier(self, nom, genre=None, **valeurs):
        """The answer lists those whose name starts so; it holds a challenge when a bridge vouches for somebody."""
        genre = GENRE_DES_UTILISATEURS[self.espace] if genre is None else genre
        recherche = {"GenreRessource": genre, "GenreRecherche": self.recherche, "NomRessource": nom}
        return self.appeler("FonctionIdentificationSecurise", **{**recherche, **valeurs})

    def designer(self, qui):
        """The nodes that name a person in a confirmation or an authentication."""
        recherche = valeur("GenreRecherche", self.recherche)
        if self.recherche == PAR_IDENTIFIANT:
            return recherche + valeur("NomRessource", qui)
        # One logs in without being published. The shortest label is the name itself, when somebody bears it.
        liste = _liste(self.identifier(qui, AvecPublicationForcee=True))
        return recherche + (article("RessourceInternet", liste[min(liste, key=len)]) if liste else "")

    def repondre(self, defi, secret, designation=""):
        """To the challenge that the answer `defi` holds. Nothing is sent when the secret doesn't open it."""
        try:
            entrelace = dechiffrer(defi.findtext("Challenge", ""), secret)
        except MauvaiseCle:
            return None
        assert re.fullmatch("[0-9A-Za-z]{32}", entrelace), entrelace
        return self.prouver(chiffrer(entrelace[::2], secret), secret, designation)

    def prouver(self, preuve, secret, designation=""):
        entree = self.appeler("FonctionAuthentificationSecurise", designation, Challenge=preuve).find("IDENTIFICATION")
        if entree is None or entree.findtext("ISIDENTIFIED") != "true":
            return None
        self.cle = dechiffrer(entree.findtext("Cle"), secret)
        utilisateur = entree.find("Utilisateur")
        self.moi = int(utilisateur.get("G")), utilisateur.get("N")
        self.charger()
        return entree

    # Consultations

    def charger(self):
        """No week can be consulted before."""
        reponse = self.appeler("DemandeParametreUtilisateur")
        fin = time.monotonic() + _DELAI
        while (traitement := reponse.find("Traitement")) is not None:
            assert time.monotonic() < fin, "les paramètres de l'utilisateur ne sont jamais venus"
            time.sleep(0.01)
            reponse = self.appeler("TraitementEnCours", element("Traitement", G=traitement.get("G")))
        return reponse

    def chercher(self, genre, nom="*", **valeurs):
        """Those whose name starts so, by their labels; None when that is refused."""
        recherche = {"GenreRessource": genre, "GenreRecherche": PAR_NOM, "NomRessource": nom}
        reponse = self.appeler("FonctionRenvoyerListeDeRessource", **{**recherche, **valeurs})
        return _liste(reponse) if erreur(reponse) is None else None

    def emploi_du_temps(self, semaine, qui=None, onglet=0):
        return self.appeler("FonctionEmploiDuTemps", signature(qui or self.moi, onglet),
                            element("GenrePeriodeZOD", G=_PERIODE_D_UNE_SEMAINE), NumeroSemaine=semaine)

    def semaine(self, semaine, qui=None, onglet=0):
        """Place, duration and subject of each course, by places; None when that is refused."""
        reponse = self.emploi_du_temps(semaine, qui, onglet)
        if erreur(reponse) is not None:
            return None
        return sorted(_resumer(cours, _rang_de_la_matiere(reponse)) for cours in reponse.iterfind("ListeCours/Cours"))
