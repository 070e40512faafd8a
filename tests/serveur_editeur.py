"""The maker's services, as far as the program hears them: the SMS gateway, the news, the updates and their download.

    class Nouvelles(serveur_editeur.Essai):
        def test_quelque_chose(self):
            self.editeur.humeurs["infos"] = MUET
            self.serveur()

All of them answer on one port, over HTTP as over HTTPS. What breaks the protocol is refused and noted in `fautes`.
"""

import http.server
import os
import socket
import threading
import unittest.mock
from xml.etree import ElementTree
from xml.sax.saxutils import escape

import banc
from serveur_smtp import certificat

MUET, ERREUR, COUPE, AUTRE_DOCUMENT, ILLISIBLE = "muet", "erreur", "coupé", "autre document", "illisible"
AUSSITOT = 20  # seconds, on a busy machine: whoever waits for a mute service waits for a minute at least

MARQUEUR, CLE, FACTEUR, TERME = b"\xc3SMS", 0xA51C, 0x2E63, 0xD0B5
BROUILLAGE = f"{MARQUEUR.hex()}{CLE:04x}{FACTEUR:04x}{TERME:04x}".upper()
ESPACE_DE_NOMS = "http://www.maker.test/infos"
JETON_INFOS, JETON_MAJ = "0123456789abcdefghijABCDEFGHIJ01", "ZYXWVUTSRQPONMLKJIHGFEDCBA987654"

_ENVELOPPE = "{http://schemas.xmlsoap.org/soap/envelope/}"
_ENTETE_SMS = ["VERSION", "CLIENT", "ETABLISSEMENT", "PRODUIT", "VERSIONPRODUIT", "SOUSVERSION", "RELEASE", "SOUSRELEASE",
               "IDENTUTILISATEUR", "NOMUTILISATEUR", "CATEGORIESMSTYPE", "IPLOCALE", "NOMSMSTYPE"]
_DEMANDE_INFOS = ["Produit", "Version", "Composant", "VS", "ID_Langue", "PaysDistribution", "StyleSheetVersion", "MagicKey",
                  "LastBuiltDate"]
_DEMANDE_MAJ = ["Produit", "Composant", "Langue", "Version", "SousVersion", "Release", "SousRelease", "MagicKey"]


def brouiller(clair):
    cle, sortie = CLE, bytearray(MARQUEUR)
    for octet in clair:
        sortie.append(octet ^ cle >> 8)
        cle = (cle + sortie[-1]) * FACTEUR + TERME & 0xFFFF
    return bytes(sortie)


def debrouiller(flux):
    assert flux.startswith(MARQUEUR), f"marqueur {flux[:4]!r}"
    cle, clair = CLE, bytearray()
    for octet in flux[len(MARQUEUR):]:
        clair.append(octet ^ cle >> 8)
        cle = (cle + octet) * FACTEUR + TERME & 0xFFFF
    return bytes(clair)


class ServeurEditeur:
    """`humeurs` tells how "sms", "infos", "maj" and "fichier" behave; whoever connects is left without a word while "accueil" is MUET."""

    def __init__(self, tls=None):
        self.humeurs, self.fautes, self.demandes = {}, [], []
        self.liens = set()  # connections that are open
        self.envois, self.refuser_apres = [], None  # the SMS of each request; how many requests are accepted
        self.echeance = "2031-08-31"
        self.date_infos, self.style, self.messages = "Mon, 04 Jan 2027 08:00:00", ("7", "b { color: red }"), {"m1": "<b>Bonjour</b>"}
        self.offre = {}  # of an update; its elements
        self.fichiers = {}
        self._fin = threading.Event()
        self._tls = tls

        editeur = self

        class Echange(_Echange):
            service = editeur

        self._serveur = http.server.ThreadingHTTPServer(("127.0.0.1", 0), Echange)
        self._serveur.daemon_threads = True
        self.port = self._serveur.server_port
        threading.Thread(target=self._serveur.serve_forever, args=[0.05], daemon=True).start()

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self._fin.set()
        self._serveur.shutdown()
        self._serveur.server_close()

    def url(self, chemin, schema="http"):
        return f"{schema}://localhost:{self.port}{chemin}"

    def recues(self, service):
        """The documents of that service's requests."""
        return [demande for nom, demande in self.demandes if nom == service]

    # Answers: a status and a body.

    def accueillir(self, prise):
        """Whoever says hello in TLS is answered so."""
        if self.humeurs.get("accueil") == MUET:
            self._fin.wait()
            raise ConnectionAbortedError
        if prise.recv(1, socket.MSG_PEEK) == b"\x16":
            return self._tls.wrap_socket(prise, server_side=True)
        return prise

    def repondre(self, methode, chemin, entetes, version, corps):
        if methode == "GET":
            return "fichier", lambda: (200, self.fichiers[chemin])
        if chemin.startswith("/requetes_entrantes/"):
            return "sms", lambda: self._sms(chemin, entetes, version, corps)
        assert chemin == "/soapInfos.php", chemin
        operation, demande = _lire_soap(entetes, corps)
        if operation == "DemanderInfosDynamiques":
            return "infos", lambda: self._infos(demande)
        assert operation == "DemanderURLMiseAJour", operation
        return "maj", lambda: self._maj(demande)

    def _sms(self, chemin, entetes, version, corps):
        assert (version, entetes["User-Agent"]) == ("HTTP/1.0", "Orvane"), (version, entetes["User-Agent"])
        clair = debrouiller(corps)
        assert b'encoding="ISO-8859-1"' in clair.partition(b"?>")[0], clair[:60]
        demande = ElementTree.fromstring(clair)
        assert (demande.tag, list(demande.attrib), demande.get("VERSION")) == ("ISMS", _ENTETE_SMS, "3.0"), demande.attrib
        self.demandes.append(("sms", demande))
        if chemin == "/requetes_entrantes/req_echeance_contrat.php":
            message, code = self.echeance, 0
        else:
            assert chemin == "/requetes_entrantes/req_sms.php", chemin
            message, code = "Reçu", 0
            sms = demande.findall("SMS")
            assert all(list(un.attrib)[:2] == ["VDSMID", "TEL"] for un in sms)
            self.envois.append([(un.get("VDSMID"), un.get("TEL"), un.text) for un in sms])
            if self.refuser_apres is not None and len(self.envois) > self.refuser_apres:
                message, code = "Inscription résiliée", 3
        reponse = (f'<?xml version="1.0" encoding="ISO-8859-1"?><ISMS VERSION="3.0"><MESSAGE>{message}</MESSAGE>'
                   f'<REPONSE>{code}</REPONSE></ISMS>')
        return 200, brouiller(reponse.encode("iso-8859-1"))

    def _infos(self, demande):
        _verifier(demande, "Demande", _DEMANDE_INFOS, JETON_INFOS)
        self.demandes.append(("infos", demande))
        match self.humeurs.get("infos"):
            case autre if autre == AUTRE_DOCUMENT:
                reponse = "<Erreur><message>Base indisponible</message></Erreur>"
            case illisible if illisible == ILLISIBLE:
                reponse = "<InfosDynamiques><channel>"
            case _:
                reponse = self._document_infos(demande.findtext("StyleSheetVersion"))
        return 200, _soap("DemanderInfosDynamiques", reponse)

    def _document_infos(self, style_connu):
        version, feuille = self.style
        style = "" if style_connu == version else f'<style version="{version}">{escape(feuille)}</style>'
        messages = "".join(f"<item><guid>{guid}</guid><description>{escape(texte)}</description><category>Info</category>"
                           f"<priority>1</priority><target>SPR,ADMIN</target></item>" for guid, texte in self.messages.items())
        return (f"<InfosDynamiques><LastBuiltDate>{self.date_infos}</LastBuiltDate><channel>{style}{messages}</channel>"
                f"<menus><menu><title>Aide</title><link>http://www.maker.test/</link><target>SPR</target></menu></menus></InfosDynamiques>")

    def _maj(self, demande):
        _verifier(demande, "DemandeUrlMaj", _DEMANDE_MAJ, JETON_MAJ)
        self.demandes.append(("maj", demande))
        offre = "".join(f"<{nom}>{escape(str(valeur))}</{nom}>" for nom, valeur in self.offre.items())
        return 200, _soap("DemanderURLMiseAJour", f"<MiseAJour>{offre}</MiseAJour>" if offre else "")


class _Echange(http.server.BaseHTTPRequestHandler):
    protocol_version = "HTTP/1.1"

    def __init__(self, prise, *reste):
        self.service.liens.add(prise)
        try:
            with self.service.accueillir(prise) as accueillie:
                super().__init__(accueillie, *reste)
        except OSError:
            pass  # the client has left
        finally:
            self.service.liens.discard(prise)

    def do_GET(self):
        self._repondre(b"")

    def do_POST(self):
        self._repondre(self.rfile.read(int(self.headers["Content-Length"])))

    def _repondre(self, corps):
        try:
            nom, reponse = self.service.repondre(self.command, self.path, self.headers, self.request_version, corps)
            statut, contenu = reponse()
        except Exception as faute:
            self.service.fautes.append(f"{self.path} : {faute!r}")
            self.send_error(400)
            return
        humeur = self.service.humeurs.get(nom)
        if humeur == MUET:
            self.service._fin.wait()
            self.close_connection = True
            return
        if humeur == ERREUR:
            statut, contenu = 500, _ECHEC if nom in ("infos", "maj") else b"<html>Panne</html>"
        self.send_response(statut)
        self.send_header("Content-Type", "text/xml; charset=utf-8" if nom in ("infos", "maj") else "application/octet-stream")
        self.send_header("Content-Length", str(len(contenu)))
        self.end_headers()
        if humeur == COUPE:
            self.close_connection = True
            contenu = contenu[:len(contenu) // 2]
        self.wfile.write(contenu)

    def log_message(self, *_):
        pass


def _lire_soap(entetes, corps):
    """The operation, and the document that its one argument holds: inside the call, or beside it under a reference."""
    enveloppe = ElementTree.fromstring(corps)
    assert enveloppe.tag == _ENVELOPPE + "Envelope", enveloppe.tag
    appel, *references = enveloppe.find(_ENVELOPPE + "Body")
    espace, _, operation = appel.tag.rpartition("}")
    assert espace == "{" + ESPACE_DE_NOMS, appel.tag
    assert entetes["SOAPAction"].strip('"') == f"urn:InfosDynamiques-InfosDynamiquesPort#{operation}", entetes["SOAPAction"]
    assert entetes.get_content_type() == "text/xml", entetes["Content-Type"]
    [argument] = appel
    assert argument.tag == "Demande", argument.tag
    if reference := argument.get("href"):
        [argument] = [autre for autre in references if "#" + autre.get("id") == reference]
    return operation, ElementTree.fromstring(argument.findtext("Demande"))


def _verifier(demande, racine, elements, jeton):
    assert (demande.tag, [element.tag for element in demande]) == (racine, elements), ElementTree.tostring(demande)
    assert demande.findtext("MagicKey") == jeton


def _soap(operation, reponse):
    """With the value beside the call, as an RPC/encoded service may write it."""
    return (f'<?xml version="1.0" encoding="UTF-8"?><e:Envelope xmlns:e="http://schemas.xmlsoap.org/soap/envelope/" '
            f'xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance" xmlns:xsd="http://www.w3.org/2001/XMLSchema" xmlns:m="{ESPACE_DE_NOMS}">'
            f'<e:Body e:encodingStyle="http://schemas.xmlsoap.org/soap/encoding/"><m:{operation}Response><return href="#1"/></m:{operation}Response>'
            f'<m:TReponseInfos id="1" xsi:type="m:TReponseInfos"><Reponse xsi:type="xsd:string">{escape(reponse)}</Reponse></m:TReponseInfos>'
            f'</e:Body></e:Envelope>').encode()


_ECHEC = (b'<e:Envelope xmlns:e="http://schemas.xmlsoap.org/soap/envelope/"><e:Body><e:Fault><faultcode>e:Server</faultcode>'
          b'<faultstring>Base indisponible</faultstring></e:Fault></e:Body></e:Envelope>')


class Essai(banc.Essai):
    """Its server finds the maker's services at `editeur`, which must have seen no fault."""

    def setUp(self):
        super().setUp()
        autorite, self.tls = certificat("localhost")
        self.enterContext(unittest.mock.patch.dict(os.environ, SSL_CERT_FILE=autorite, no_proxy="*"))
        self.editeur = self.enterContext(ServeurEditeur(self.tls))
        self.inscrire_au_registre(r"Software\Orvane\Services", BrouillageSMS=BROUILLAGE, ServeurInfos=f"localhost:{self.editeur.port}",
                                  EspaceDeNoms=ESPACE_DE_NOMS, JetonInfos=JETON_INFOS, JetonMaj=JETON_MAJ,
                                  AdresseAssistance="aide@maker.test", ReferenceClient="C42")
        (self.dossier / "Options CommunProduits.xml").write_text(
            '<Options><Boolean nom="SMS.ModeTest" val="1"/><String nom="SMS.NomServeurTest">localhost</String>'
            f'<Integer nom="SMS.PortServeurTest" val="{self.editeur.port}"/></Options>')

    def tearDown(self):
        self.assertEqual(self.editeur.fautes, [])
