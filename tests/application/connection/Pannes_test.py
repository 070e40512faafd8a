"""Half a minute of tools/pannes."""

import os

import banc
from epreuves.lancement import RACINE

os.execv(RACINE / "tools/pannes", ["pannes", "30", banc.programme()])
