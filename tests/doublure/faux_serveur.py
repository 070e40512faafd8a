#!/usr/bin/python3
"""Plays the server for exemple_test.py: tells what it is given, and is slow to publish and to stop."""

import http.server
import os
import pathlib
import signal
import socket
import sys
import threading
import time

if sys.argv[1] == "-EnregistrerIdentite":
    pathlib.Path(sys.argv[3]).write_text(sys.stdin.read())
    sys.exit()

commutateurs = dict(zip(sys.argv[1::2], sys.argv[2::2]))
statuts = iter([503, 503])


class Accueil(http.server.BaseHTTPRequestHandler):
    def do_GET(self):
        statut = next(statuts, 200)  # however often: an answer that comes late is asked for again
        print("statut", statut, flush=True)
        self.send_response_only(statut)
        self.end_headers()


arrets = {signal.SIGINT, signal.SIGTERM}
signal.pthread_sigmask(signal.SIG_BLOCK, arrets)
web = http.server.HTTPServer((os.environ["SYSERVEURHTTP_ADRESSE"], int(os.environ["SYSERVEURHTTP_PORT"])), Accueil)
print("compte", *pathlib.Path(commutateurs["-FichierIdentite"]).read_text().split(), commutateurs["-P"], flush=True)
threading.Thread(target=web.serve_forever, daemon=True).start()

signal.sigwait(arrets)
print("signal", flush=True)
# The test opens this pipe once it has sent its second signal, which is then given the time to be passed on.
pathlib.Path(os.environ["SYSERVEURHTTP_DOSSIER"], "suite").read_bytes()
time.sleep(0.3)
if signal.sigpending() & arrets:
    sys.exit("second signal")
with socket.create_connection((commutateurs["-CA"], int(commutateurs["-CT"]))) as controleur:
    sys.exit(0 if controleur.recv(1) else "plus de contrôleur")
