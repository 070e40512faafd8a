import pathlib
import sys

if not __package__:
    # Started by its folder's name: Python then looks for modules inside the package instead of beside it.
    sys.path[0] = str(pathlib.Path(__file__).resolve().parent.parent)

from doublure.pilotage.programme import executer

sys.exit(executer(sys.argv[1:]))
