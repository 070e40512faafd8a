"""The shortest run of tools/malmener, always with the same calls."""

import os

import banc
from epreuves.lancement import RACINE

os.execv(RACINE / "tools/malmener", ["malmener", "0", banc.programme(), "--graine", "1"])
