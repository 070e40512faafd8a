"""Mail servers for the tests, on the loopback address: a real one, and one that follows a script."""
import asyncio
import logging
import pathlib
import socket
import ssl
import subprocess
import tempfile
import threading
import time
import warnings

from aiosmtpd.smtp import SMTP, AuthResult

logging.getLogger("mail.log").setLevel(logging.CRITICAL)
logging.getLogger("asyncio").setLevel(logging.CRITICAL)
warnings.filterwarnings("ignore", module="aiosmtpd")

_DOSSIER = tempfile.TemporaryDirectory()


def certificat(nom, exige=None):
    """The file of a certificate that is its own authority, and a server's context that shows it, and may want one of `exige`."""
    fichier = pathlib.Path(_DOSSIER.name, nom + ".pem")
    if not fichier.exists():
        subprocess.run(["openssl", "req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:P-256", "-nodes",
                        "-subj", "/CN=" + nom, "-addext", "subjectAltName=DNS:" + nom,
                        "-keyout", fichier.with_suffix(".key"), "-out", fichier], check=True, capture_output=True)
    contexte = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
    contexte.load_cert_chain(fichier, fichier.with_suffix(".key"))
    if exige:
        contexte.load_verify_locations(exige)
        contexte.verify_mode = ssl.CERT_REQUIRED
    return str(fichier), contexte


class ServeurSmtp:
    """Keeps the envelopes and logins that it gets. It refuses recipients whose name is "inconnu", and ends a connection after
    `limite` mails, with a word or without."""

    def __init__(self, starttls=None, implicite=None, limite=None):
        self.enveloppes, self.logins, self.coupures = [], [], 0
        self._limite = limite
        self._boucle = asyncio.new_event_loop()

        def session():
            return SMTP(self, hostname="essai", ident="ESMTP", tls_context=starttls, authenticator=self._noter_login,
                        auth_require_tls=False, loop=self._boucle)

        self._ecoute = self._boucle.run_until_complete(self._boucle.create_server(session, "127.0.0.1", 0, ssl=implicite))
        self.port = self._ecoute.sockets[0].getsockname()[1]
        threading.Thread(target=self._boucle.run_forever, daemon=True).start()

    def _noter_login(self, serveur, session, enveloppe, mecanisme, identite):
        self.logins.append((identite.login.decode(), identite.password.decode()))
        return AuthResult(success=True)

    async def handle_RCPT(self, serveur, session, enveloppe, adresse, options):
        if adresse.startswith("inconnu@"):
            return "550 Boite inconnue"
        enveloppe.rcpt_tos.append(adresse)
        return "250 OK"

    async def handle_DATA(self, serveur, session, enveloppe):
        self.enveloppes.append(enveloppe)
        session.courriers = getattr(session, "courriers", 0) + 1
        return "250 OK"

    async def handle_RSET(self, serveur, session, enveloppe):
        if session.courriers == self._limite:
            self.coupures += 1
            if self.coupures % 2:
                return "421 Trop de courriers"
            serveur.transport.close()
        return "250 OK"


class ServeurScripte:
    """Gives each connection to a function, as a socket."""

    def __init__(self, dialogue):
        self._ecoute = socket.create_server(("127.0.0.1", 0))
        self.port = self._ecoute.getsockname()[1]
        threading.Thread(target=self._servir, args=[dialogue], daemon=True).start()

    def _servir(self, dialogue):
        while True:
            with self._ecoute.accept()[0] as prise:
                prise.setsockopt(socket.IPPROTO_TCP, socket.TCP_NODELAY, 1)
                try:
                    dialogue(prise)
                except OSError:
                    pass  # the client has left


class Relais:
    """A slow way to a server: so many bytes a second, from the client on. `passes` have gone through."""

    def __init__(self, port, debit):
        self.passes = 0
        self._destination, self._debit = port, debit
        self._ecoute = socket.create_server(("127.0.0.1", 0))
        self.port = self._ecoute.getsockname()[1]
        threading.Thread(target=self._servir, daemon=True).start()

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self._ecoute.close()

    def _servir(self):
        while True:
            try:
                client = self._ecoute.accept()[0]
            except OSError:
                return  # closed
            serveur = socket.create_connection(("127.0.0.1", self._destination))
            for sens in (client, serveur, self._debit), (serveur, client, None):
                threading.Thread(target=self._copier, args=sens, daemon=True).start()

    def _copier(self, source, destination, debit):
        with source:
            try:
                while lus := source.recv(8192):
                    destination.sendall(lus)
                    if debit:
                        self.passes += len(lus)
                        time.sleep(len(lus) / debit)
                destination.shutdown(socket.SHUT_WR)
            except OSError:
                pass  # one of them has left
