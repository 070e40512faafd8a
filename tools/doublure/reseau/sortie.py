"""The sending side of a connection, with the ways in which a test can make it fail."""

import asyncio


class Sortie:
    def __init__(self, ecrivain):
        self.muette = False
        self._ecrivain = ecrivain
        self._gouttes = None  # the bytes still to go, once they go one at a time
        self._goutte_a_goutte = None
        self._fermee = False

    def ecrire(self, octets):
        if self.muette or self._fermee or self._ecrivain.is_closing():
            return
        if self._gouttes is None:
            self._ecrivain.write(octets)
            return
        self._gouttes += octets
        if not self._goutte_a_goutte:
            self._goutte_a_goutte = asyncio.create_task(self._egoutter())

    def ralentir(self):
        if self._gouttes is None:
            self._gouttes = bytearray()

    def fermer(self):
        """What has been written still leaves."""
        self._fermee = True
        if not self._goutte_a_goutte:
            self._ecrivain.close()

    async def _egoutter(self):
        while self._gouttes and not self._ecrivain.is_closing():
            self._ecrivain.write(self._gouttes[:1])
            del self._gouttes[0]
            await asyncio.sleep(0)
        self._goutte_a_goutte = None
        if self._fermee:
            self._ecrivain.close()
