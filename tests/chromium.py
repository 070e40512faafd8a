"""Headless Chromium, driven through its debugging pipe.

    with Chromium() as navigateur:
        navigateur.ouvrir("http://127.0.0.1:8080/etudiant")
        navigateur.attendre("document.querySelector('input')")
"""

import copy
import itertools
import json
import os
import select
import subprocess
import tempfile
import time

DELAI = 120
# The second line spares the work that a window's own furniture costs.
_OPTIONS = ["--headless", "--disable-gpu", "--disable-dev-shm-usage", "--remote-debugging-pipe", "--disable-background-networking",
            "--no-startup-window", "--disable-extensions", "--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup,InitialWebUI"]


class Chromium:
    """`echecs` holds the requests that failed and the errors of scripts since the page was opened.

    `questions` holds the kinds of the browser's own questions, all of which are answered by yes.
    """

    def __init__(self):
        self._dossier = tempfile.TemporaryDirectory(prefix="chromium-", ignore_cleanup_errors=True)
        options = [*_OPTIONS, f"--user-data-dir={self._dossier.name}", *(["--no-sandbox"] if os.geteuid() == 0 else [])]
        self._processus = subprocess.Popen(["sh", "-c", 'exec chromium "$@" 3<&0 4>&1 >/dev/null 2>&1', "sh", *options], bufsize=0,
                                           stdin=subprocess.PIPE, stdout=subprocess.PIPE, env=dict(os.environ, HOME=self._dossier.name))
        self._recu = bytearray()
        self._numeros = itertools.count()
        self.echecs = []
        self.questions = []
        self._ouvrir_un_onglet()

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self._processus.terminate()
        self._processus.communicate()
        self._dossier.cleanup()

    def autre_onglet(self):
        """Of the same browser. Whichever is used notes what happens in all."""
        autre = copy.copy(self)
        autre._ouvrir_un_onglet()
        return autre

    def fermer_l_onglet(self):
        self.commander("Page.close")

    def _ouvrir_un_onglet(self):
        self._session = {}
        cible = self.commander("Target.createTarget", url="about:blank", newWindow=True)  # each is in sight
        self._session = self.commander("Target.attachToTarget", flatten=True, **cible)
        for domaine in "Page", "Network", "Runtime":
            self.commander(f"{domaine}.enable")

    def avant_chaque_page(self, script):
        self.commander("Page.addScriptToEvaluateOnNewDocument", source=script)

    def ouvrir(self, adresse):
        """Until it has loaded."""
        self.commander("Page.navigate", url=adresse)
        self.echecs = []
        self.attendre(f"location.href.startsWith({json.dumps(adresse)}) && document.readyState == 'complete'")

    def evaluer(self, expression):
        """Its value, or that of its promise; None when it throws."""
        reponse = self.commander("Runtime.evaluate", expression=expression, returnByValue=True, awaitPromise=True)
        return None if "exceptionDetails" in reponse else reponse["result"].get("value")

    def attendre(self, condition):
        fin = time.monotonic() + DELAI
        while not self.evaluer(f"Boolean({condition})"):
            if time.monotonic() > fin:
                raise TimeoutError(f"{condition} : {self.echecs} {self.evaluer('document.body.innerText')}")
            time.sleep(0.02)

    def commander(self, methode, **parametres):
        numero = self._envoyer(methode, **parametres)
        while (message := self._lire()).get("id") != numero:
            self._noter(message.get("method"), message.get("params"))
        return message.get("result", {"result": {}})  # a page that is being replaced answers an error

    def _envoyer(self, methode, **parametres):
        numero = next(self._numeros)
        self._processus.stdin.write(json.dumps({"id": numero, "method": methode, "params": parametres, **self._session}).encode() + b"\0")
        return numero

    def _noter(self, evenement, details):
        if evenement == "Network.responseReceived" and details["response"]["status"] >= 400:
            self.echecs.append((details["response"]["url"], details["response"]["status"]))
        elif evenement == "Network.loadingFailed" and not details.get("canceled"):
            self.echecs.append(details["errorText"])
        elif evenement == "Page.javascriptDialogOpening":
            self.questions.append(details["type"])
            self._envoyer("Page.handleJavaScriptDialog", accept=True)
        elif evenement == "Runtime.exceptionThrown":
            self.echecs.append(details["exceptionDetails"])
        elif evenement == "Runtime.consoleAPICalled" and details["type"] == "error":
            self.echecs.append([argument.get("value") for argument in details["args"]])

    def _lire(self):
        while b"\0" not in self._recu:
            if not select.select([self._processus.stdout], [], [], DELAI)[0] or not (suite := self._processus.stdout.read(1 << 16)):
                raise TimeoutError("Chromium ne répond plus")
            self._recu.extend(suite)
        fin = self._recu.index(0)
        message = json.loads(self._recu[:fin])
        del self._recu[:fin + 1]
        return message
