"""The shortest run of tools/malmener, with a fixed seed: its calls change only with the day of the week."""

import os

import banc
from epreuves.lancement import RACINE

os.execv(RACINE / "tools/malmener", ["malmener", "0", banc.programme(), "--graine", "1"])
