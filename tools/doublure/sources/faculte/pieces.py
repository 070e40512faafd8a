"""The sample's files, drawn here so that the project holds no binary: a portrait and a room in PNG, and a handout in PDF."""

import math
import struct
import zlib

_COTE_DE_LA_FIGURE = 224  # three bytes a point and no compression: the handout takes three pieces of a download

_TEXTE_DU_SUPPORT = (
    (22, "Algorithmique : les arbres de recherche"),
    (12, "Université de Valmont, licence d'informatique, deuxième année"),
    (12, "Dans un arbre binaire de recherche, la clé de chaque nœud est plus grande que celles"),
    (12, "de son sous-arbre gauche, et plus petite que celles de son sous-arbre droit."),
    (12, "Exercice : combien de comparaisons faut-il, au pire, dans l'arbre complet ci-dessous ?"),
)


def portrait(fond, silhouette):
    def couleur_en(x, y):
        tete = math.hypot(x - 60, y - 62) < 28
        epaules = math.hypot((x - 60) / 50, (y - 160) / 62) < 1
        return (silhouette if tete or epaules else fond).to_bytes(3, "little")

    return _png(120, 160, couleur_en)


def amphitheatre():
    """Its blackboard, as one sees it from the last of the curved rows."""
    def couleur_en(x, y):
        if 70 < x < 250 and 20 < y < 70:
            return b"\x2f\x5d\x50"
        rangee, hauteur = divmod(y - 95 - ((x - 160) / 40) ** 2, 21)
        if rangee < 0:
            return b"\xee\xe9\xdf"
        return b"\xc8\x9b\x6a" if hauteur < 8 else b"\x8a\x5e\x3b"

    return _png(320, 200, couleur_en)


def _png(largeur, hauteur, couleur_en):
    lignes = b"".join(b"\0" + b"".join(couleur_en(x, y) for x in range(largeur)) for y in range(hauteur))
    blocs = ((b"IHDR", struct.pack(">IIBBBBB", largeur, hauteur, 8, 2, 0, 0, 0)), (b"IDAT", zlib.compress(lignes)), (b"IEND", b""))
    return b"\x89PNG\r\n\x1a\n" + b"".join(struct.pack(">I", len(contenu)) + nom + contenu + struct.pack(">I", zlib.crc32(nom + contenu))
                                           for nom, contenu in blocs)


def support_de_cours():
    lignes = (f"BT /F1 {corps} Tf 60 {770 - 28 * rang} Td ({texte}) Tj ET\n" for rang, (corps, texte) in enumerate(_TEXTE_DU_SUPPORT))
    image = f"/Subtype /Image /Width {_COTE_DE_LA_FIGURE} /Height {_COTE_DE_LA_FIGURE} /ColorSpace /DeviceRGB /BitsPerComponent 8"
    return _pdf([
        b"<< /Type /Catalog /Pages 2 0 R >>",
        b"<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
        b"<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R"
        b" /Resources << /Font << /F1 5 0 R >> /XObject << /Figure 6 0 R >> >> >>",
        _flux("", ("".join(lignes) + "q 300 0 0 300 148 320 cm /Figure Do Q").encode("cp1252")),
        b"<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>",
        _flux(image, _arbre_binaire()),
    ])


def _arbre_binaire():
    points = bytearray(b"\xff" * 3 * _COTE_DE_LA_FIGURE**2)

    def branche(x, y, ecart):
        for sens in (-1, 1):
            for pas in range(81):
                debut = 3 * (int(y + pas / 2) * _COTE_DE_LA_FIGURE + int(x + sens * ecart * pas / 80))
                points[debut : debut + 3] = b"\x2b\x4c\x7e"
            if ecart > 4:
                branche(x + sens * ecart, y + 40, ecart / 2)

    branche(_COTE_DE_LA_FIGURE / 2, 10, 54)
    return bytes(points)


def _flux(attributs, contenu):
    return f"<< {attributs} /Length {len(contenu)} >>\nstream\n".encode() + contenu + b"\nendstream"


def _pdf(objets):
    fichier = b"%PDF-1.4\n"
    table = f"xref\n0 {len(objets) + 1}\n0000000000 65535 f \n"
    for numero, objet in enumerate(objets, 1):
        table += f"{len(fichier):010} 00000 n \n"
        fichier += f"{numero} 0 obj\n".encode() + objet + b"\nendobj\n"
    return fichier + f"{table}trailer\n<< /Size {len(objets) + 1} /Root 1 0 R >>\nstartxref\n{len(fichier)}\n%%EOF\n".encode()
