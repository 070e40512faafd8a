"""The server's settings, as far as a sample needs them: what a new folder starts with, and where the spaces answer."""

from xml.etree import ElementTree

from doublure.schema.genres import Espace

_FICHIER = "sylvaro.xcfg"
_SECTION = "PARAMETRESSERVEURHTTP"
_FICHIER_DES_OPTIONS = "Options SY Debug.xml"
_OPTIONS = '<Options><Boolean nom="Espace mobile appariteur" val="1"/></Options>\n'
_EMPLOIS_DU_TEMPS_DIRECTS = ("ENSEIGNANTS", "ETUDIANTS", "DIPLOMES", "SALLES")

# The setting that names each space, and the name that it has otherwise.
_NOMS = {
    Espace.ACCUEIL: ("NOMPAGEACCUEIL", ""),
    Espace.ETUDIANTS: ("NOMESPACEETUDIANTS", "etudiant"),
    Espace.ENSEIGNANTS: ("NOMESPACEENSEIGNANTS", "enseignant"),
    Espace.SECRETARIAT: ("NOMESPACESECRETARIAT", "secretariat"),
    Espace.APPARITEUR: ("NOMESPACEAPPARITEUR", "appariteur"),
    Espace.INVITES: ("NOMESPACEINVITES", "invite"),
}


def preparer(dossier, port, avec_fenetre=False):
    """Switches on the direct timetables and the appariteur's mobile space. A folder that has settings is left as it is.

    The window would ask whether to read the options before it publishes: with it, that space stays closed."""
    options = dossier / _FICHIER_DES_OPTIONS
    if avec_fenetre and options.exists() and options.read_text() == _OPTIONS:
        options.unlink()
    if (dossier / _FICHIER).exists():
        return
    dossier.mkdir(parents=True, exist_ok=True)
    if not avec_fenetre and not options.exists():
        options.write_text(_OPTIONS)
    racine = ElementTree.Element("ROOT")
    section = ElementTree.SubElement(racine, _SECTION, VERSION="1")
    directs = [(f"INTEGRERLESEDTPOURLES{genre}", "1") for genre in _EMPLOIS_DU_TEMPS_DIRECTS]
    for clef, texte in (("PORT", port), *_NOMS.values(), *directs):  # a text that the section lacks would be read as empty
        ElementTree.SubElement(section, clef).text = texte
    ElementTree.indent(racine, "\t")
    ElementTree.ElementTree(racine).write(dossier / _FICHIER, encoding="UTF-8", xml_declaration=True)


class Reglages:
    """Raises ValueError for a file that tells no port."""

    def __init__(self, dossier):
        try:
            racine = ElementTree.parse(dossier / _FICHIER)
        except ElementTree.ParseError as erreur:
            raise ValueError(erreur) from None
        self.port = int(racine.findtext(f"{_SECTION}/PORT", ""))
        self.noms = {espace: racine.findtext(f"{_SECTION}/{clef}") or nom for espace, (clef, nom) in _NOMS.items()}
