"""What is done to a sound call. Most of it keeps the document well formed, so that it gets as far as a handler."""

import copy
from xml.etree import ElementTree

_OCTETS_REPETES = 50_000  # a body that is too long is refused before anything reads it
_NOMBRES = [*range(-2, 30), 52, 53, 61, 62, 63, 64, 65, 127, 128, 239, 240, 241, 255, 256, 65535, 65536, 10**6, 2**31 - 1, 2**31,
            -2**31, 2**32 - 1, 2**32, 2**63 - 1, 2**63, -2**63, 10**30, "", " 1", "+1", "$FF", "0x10", "1.5", "1e308", "NaN", "٣"]
_ENSEMBLES = ["[]", "[0]", "[1]", "[62]", "[63]", "[64]", "[1..62]", "[0..64]", "[9..3]", "[-1]", "[1..4294967295]", "[0..2147483647]",
              "[4294967296]", "[1,,2]", "[1..]", "[..]", "[", "1", f"[{'1,' * 3000}1]"]
_DATES = ["01/01/0001", "30/12/1899", "29/12/1899", "31/12/9999", "00/00/0000", "31/02/2027", "01/01/10000", "1/1/1", "01/01/1970",
          "01/06/2100 23:59:59", "01/01/2027 25:61:61", "-1/-1/-1", "//", "2147483647/2147483647/2147483647"]
_TEXTES = ["", " ", "*", "**", "?", "%s%0:d%", "'\"<>&", "&#0;", "&#1;", "&#xD800;", "&#x110000;", "&amp;amp;lt;", "&", "👍🏿", "İßǅ",
           "\r\nBcc: x@x.test", "..\\..\\a", "/etc/passwd", "[$#L#a#N#1/0$]", "#URL#a#/URL#", "|", "__", "a" * 300, "é" * 20_000, "true"]
_PAR_TYPE = {"1": _NOMBRES, "2": ["true", "false", "true", "1", "vrai", ""], "3": _TEXTES, "7": _DATES, "8": _ENSEMBLES, "11": _ENSEMBLES}
_BRIBES = ["<", ">", "&", '"', "</a>", "<a>", "<a/>", "<x:a/>", "<é·/>", "<a×/>", "<!-- a -->", "<!-- -- -->", "<?a b?>", '<?xml version="1.0"?>',
           "<![CDATA[<]]>", "]]>", "&#0;", "&#1;", "&#xD800;", "&#xFFFE;", "&#x110000;", "&e;", "\0", "\x01", "\ufeff", "\uffff", ' N="1"', ' G="1"',
           ' xmlns="a"', ' x:a="1"', '<!DOCTYPE a [<!ENTITY e SYSTEM "file:///etc/passwd">]>']


class Mutations:
    def __init__(self, hasard, noms):
        self._hasard = hasard
        self._noms = noms

    def abimer(self, document, memoire):
        racine = ElementTree.fromstring(document)
        for _ in range(self._hasard.choice((1, 1, 1, 2, 2, 3, 6))):
            pere, noeud = self._hasard.choice([(pere, fils) for pere in racine.iter() for fils in pere] or [(None, racine)])
            if pere is None:
                self._ajouter(racine, racine, memoire)
            else:
                self._hasard.choice(self._SUR_UN_NOEUD)(self, pere, noeud, memoire)
        document = ElementTree.tostring(racine, encoding="unicode")
        return self._abimer_le_texte(document) if self._hasard.randrange(8) == 0 else document

    def _changer_la_valeur(self, pere, noeud, memoire):
        if "T" not in noeud.attrib:
            return self._changer_un_attribut(pere, noeud, memoire)
        noeud.text = self._une(_PAR_TYPE.get(noeud.get("T"), _TEXTES))

    def _changer_un_attribut(self, pere, noeud, memoire):
        nom = self._une([*noeud.attrib] * 4 + [*"GNETLDC"])
        if nom == "N" and self._hasard.randrange(16):
            noeud.set(nom, memoire.numero())
        elif self._hasard.randrange(8):
            noeud.set(nom, self._une(_TEXTES if nom in "LD" else _NOMBRES))
        else:
            noeud.attrib.pop(nom, None)

    def _retirer(self, pere, noeud, memoire):
        pere.remove(noeud)

    def _renommer(self, pere, noeud, memoire):
        noeud.tag = self._une(self._noms)

    def _repeter(self, pere, noeud, memoire):
        fois = min(self._hasard.choice((1, 1, 2, 300)), _OCTETS_REPETES // len(ElementTree.tostring(noeud)))
        pere.extend([copy.deepcopy(noeud) for _ in range(fois)])

    def _ajouter(self, pere, noeud, memoire):
        """In front, where it hides another of its name."""
        nouveau = ElementTree.Element(self._une(self._noms))
        if self._hasard.randrange(3):
            nouveau.set("T", self._une(list(_PAR_TYPE)))
            self._changer_la_valeur(pere, nouveau, memoire)
        else:
            nouveau.attrib = {"G": self._une(range(10)), "N": memoire.numero()}
        self._hasard.choice((pere, pere, noeud)).insert(0, nouveau)

    _SUR_UN_NOEUD = [_changer_la_valeur] * 5 + [_changer_un_attribut] * 3 + [_ajouter] * 2 + [_retirer, _renommer, _repeter]

    def _abimer_le_texte(self, document):
        bords = [rang + (caractere == ">") for rang, caractere in enumerate(document) if caractere in '>"']
        rang = self._hasard.choice(bords) - self._hasard.choice((0, 0, 0, 1))
        match self._hasard.randrange(20):
            case 0:
                return document[:rang] or "<"
            case 1:
                return document * 2
            case 2:
                return self._une(_BRIBES) + self._hasard.choice(("", document))
            case 3:
                profondeur = self._hasard.choice((50, 250, 2000, 20_000))
                return document[:rang] + "<a>" * profondeur + "</a>" * profondeur + document[rang:]
        return document[:rang] + self._une(_BRIBES) + document[rang:]

    def _une(self, valeurs):
        return str(self._hasard.choice(valeurs))
