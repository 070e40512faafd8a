"""The lines that a child process writes."""

import os
import select
import threading
import time


class Tube:
    """Gives each line to `recevoir`, in order. A thread empties the pipe, so that the child never waits."""

    def __init__(self, flux, recevoir):
        self._flux = flux
        self._recevoir = recevoir
        self._debut_de_ligne = b""
        self._fini = False
        self._nouveau = threading.Condition()
        os.set_blocking(flux.fileno(), False)
        self._lecture = threading.Thread(target=self._lire, daemon=True)
        self._lecture.start()

    def rattraper(self):
        """Takes all that the child has written so far: its answer on a socket may well be here before the thread has woken."""
        with self._nouveau:
            while not self._fini:
                try:
                    self._decouper(os.read(self._flux.fileno(), 1 << 16))
                except BlockingIOError:
                    return
                self._nouveau.notify_all()

    def attendre(self, chercher, delai):
        """The first answer of `chercher` that isn't None; no line comes while it runs. None after `delai` seconds or the child's end."""
        fin = time.monotonic() + delai
        with self._nouveau:
            while (trouve := chercher()) is None and not self._fini and time.monotonic() < fin:
                self._nouveau.wait(fin - time.monotonic())
            return trouve

    def fermer(self):
        """Waits for the child's last line."""
        self._lecture.join()
        self._flux.close()

    def _lire(self):
        attente = select.poll()
        attente.register(self._flux, select.POLLIN)
        while not self._fini:
            attente.poll()
            self.rattraper()

    def _decouper(self, bloc):
        *lignes, self._debut_de_ligne = (self._debut_de_ligne + bloc).split(b"\n")
        if not bloc:
            self._fini = True
            lignes = [self._debut_de_ligne] if self._debut_de_ligne else []
        for ligne in lignes:
            self._recevoir(ligne.decode(errors="replace"))
