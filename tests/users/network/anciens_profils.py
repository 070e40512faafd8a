"""Writes user bases as earlier releases did, and shares nothing with the server's readers.

Each NAME.profils comes with NAME.txt, which tells a line a record what a reader must find; "liste.txt" has the names.
"""

import pathlib
import struct
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[3] / "tools"))
from doublure.base import fichier
from doublure.formats.brouillage import brouiller
from doublure.formats.flux import Ecrivain, coder_courte, coder_courte_ansi

DERNIER_IDENT = 90
ADRESSE = bytes([10, 1, 2, 3])
DROITS, AUTRES_DROITS = bytes(range(1, 33)), bytes(range(101, 133))
MOT_DE_PASSE_VIDE = "@mapelixô84#"
# Ident, name, login, password and the kind that the login means.
UTILISATEURS = [(11, "Chef", "SPR", "Maître", 0), (12, "Invité", "INV", "", 1), (13, "", "ENT", "Pont", 2), (14, "Zoé", "zoe", "Douze lettre", 4),
                (15, "Portail", "SSO", "Clef", 3)]


def ligne(*valeurs):
    return "|".join(valeur.hex().upper() if isinstance(valeur, bytes) else str(int(valeur)) if isinstance(valeur, bool) else str(valeur)
                    for valeur in valeurs)


def brouiller_en_ansi(texte, taille):
    """The same scrambler, over two letters a word."""
    return brouiller(texte.encode("cp1252").ljust(taille, b"\0").decode("utf-16-le"), taille)


def bloc(taille, ident, *champs):
    """Fields are offsets and bytes. What no field covers isn't zero."""
    octets = bytearray(b"\xA5" * taille)
    for position, valeur in ((0, struct.pack("<I", ident)), *champs):
        valeur = bytes([valeur]) if isinstance(valeur, int) else valeur
        octets[position : position + len(valeur)] = valeur
    assert len(octets) == taille
    return bytes(octets)


# Four sections of fixed records. Each function yields a record's bytes and its line, or None for one that is skipped.

def profils(version):
    taille = {1: 372, 2: 420, 3: 448, 4: 456, 5: 808}[version]
    port, base, poste, adresse = {1: (38, 40, 296, 328), 3: (37, 68, 324, 356), 5: (70, 132, 644, 708)}[version - 1 | 1]
    drapeaux = 368 if version == 1 else taille - 2
    texte = coder_courte if version == 5 else coder_courte_ansi
    for ident, nom, iconifier in [(31, "Été", True), *([(0, "Sans", True), (33, "", True)] if version < 5 else []), (32, "Hiver", False)]:
        numero = 49000 + ident
        octets = bloc(taille, ident, (4, texte(nom, 32)), (port, struct.pack("<H", numero) if version < 3 else texte(str(numero), 30)),
                      (base, texte(f"C:\\{nom}.syv", 255)), (poste, texte("POSTE", 30)), (adresse, b"\2\0\0\0" + ADRESSE + bytes(8)),
                      (drapeaux, iconifier), (drapeaux + 1, not iconifier))
        lu = ligne("profil", ident, nom, numero, f"C:\\{nom}.syv", "POSTE", ADRESSE, iconifier, not iconifier)
        yield octets, lu if ident and nom else None


def utilisateurs(version):
    taille, position, modifiable, admin = {1: (80, 41, 57, 79), 2: (112, 72, 88, 110), 7: (112, 72, 88, 110), 9: (91, 73, 89, 90),
                                           10: (168, 138, 166, 167)}[version]
    for ident, nom, login, secret, genre in UTILISATEURS:
        if version == 10:
            champs = (4, coder_courte(nom, 32)), (70, brouiller(login.upper(), 68)), (position, brouiller(secret, 28))
        else:
            champs = ((4, coder_courte_ansi(nom, 32)), (37, brouiller_en_ansi(login, 36) if version == 9 else coder_courte_ansi(login, 3)),
                      (position, brouiller_en_ansi(secret or MOT_DE_PASSE_VIDE, 16)))
        lu = secret if version == 10 or (version < 9 and login in ("ENT", "SSO")) else secret.upper()
        yield (bloc(taille, ident, *champs, (modifiable, ident % 2), (admin, 1 - ident % 2)),
               ligne("utilisateur", ident, genre, nom or login, login.upper(), lu, ident % 2, 1 - ident % 2, *[""] * 7, 0))


def groupes(version):
    genres = (0, 0, 1, 3) if version <= 2 else (0, 1, 1, 3) if version <= 8 else (0, 1, 2, 3)
    for ident, nom, genre in [(21, "Direction", 0), (0, "Sans", 1), (25, "", 1), (22, "Scolarité", 1), (23, "Salles", 2), (24, "Lecture", 3)]:
        auto, delai = (True, 70000 + ident) if version >= 7 else (False, 900)
        if version == 10:
            octets = bloc(108, ident, (4, coder_courte(nom, 32)), (70, genre), (71, DROITS), (103, auto), (104, struct.pack("<I", delai)))
        else:
            taille = 72 if version < 7 else 76 if version == 7 else 75
            suite = [(70, auto), (taille - 4, struct.pack("<I", delai))] if version >= 7 else []
            octets = bloc(taille, ident, (4, coder_courte_ansi(nom, 32)), (37, genre), (38, DROITS), *suite)
        yield octets, ligne("groupe", ident, nom, genres[genre], DROITS, auto, delai, "", 0) if ident and nom else None


def affectations():
    for ident, profil, groupe, utilisateur in [(41, 31, 22, 14), (42, 31, 22, 77), (43, 32, 24, 13)]:
        yield (struct.pack("<4I", ident, profil, groupe, utilisateur),
               ligne("affectation", ident, profil, groupe, utilisateur) if utilisateur != 77 else None)


def en_sections(de_profils, d_utilisateurs, de_groupes):
    def reelle(version):
        return 10 if (de_profils, version) == (5, 9) else version

    octets, lignes = b"", []
    for version, articles, marque in [(de_profils, profils(de_profils), 555), (d_utilisateurs, utilisateurs(reelle(d_utilisateurs)), 666),
                                      (de_groupes, groupes(reelle(de_groupes)), 666), (3, affectations(), 555)]:
        blocs, textes = zip(*articles)
        octets += struct.pack("<IiI", version, len(blocs), DERNIER_IDENT) + b"".join(blocs) + struct.pack("<I", marque)
        lignes += filter(None, textes)
    return octets, lignes


# A base file, whose users and groups gained fields in 3.0.1 and in 3.0.2.

def en_base(version):
    avec_compte, courante = version >= (3, 0, 1), version >= (3, 0, 2)
    compte = 7 if avec_compte else 0
    externe = Ecrivain().cardinal(7).chaine("a@b").brut(brouiller("x", 28)).chaine("guid").octet(0).chaine("")
    profil = Ecrivain().cardinal(31).chaine("Été").chaine("49031").chaine("a.syv").chaine("POSTE").brut(ADRESSE + bytes(80) + b"\1\0")

    utilisateur = Ecrivain().cardinal(14).cardinal(4)
    for texte in ("Mme", "Roy", "Zoé") if courante else ("Roy",):
        utilisateur.chaine(texte)
    utilisateur.chaine(brouiller("ZOE", 68).hex().upper()).chaine(brouiller("Secret", 28).hex().upper()).booleen(True).booleen(False)
    for texte in ("z@x", "01", "06", "ldap", "cas") if courante else ("z@x", "ldap"):
        utilisateur.chaine(texte)
    groupe = Ecrivain().cardinal(22).chaine("Scolarité").cardinal(2).flux(DROITS).booleen(True).cardinal(600)
    if avec_compte:
        utilisateur.cardinal(compte)
        groupe.cardinal(compte)
    if courante:
        groupe.flux(AUTRES_DROITS)

    suffixe = "" if courante else "Avant_3_0_2" if avec_compte else "Avant_3_0_1"
    tables = [*([("LiveEdu", "TNetLiveEduUTI", externe)] if avec_compte else []), ("ProfilServeur", "TNetProfilServeur", profil),
              ("Utilisateur", "TNetUtilisateur" + suffixe, utilisateur), ("GroupeUtilisateurs", "TNetGroupeUtilisateurs" + suffixe, groupe),
              ("AffectationUtilisateur", "TNetAffectationUtilisateur", struct.pack("<4I", 41, 31, 14, 22))]
    flux = Ecrivain().mot(fichier.SIGNATURE_DES_UTILISATEURS).octet(1).octet(1).brut(fichier.coder_version(version))
    flux.entier(len(tables)).brut(coder_courte_ansi("", 38)).octet(0).chaine("PARAM").flux(b"")
    for nom, classe, article in tables:
        flux.chaine("DATA").chaine(nom).chaine(classe).flux(struct.pack("<Ii", DERNIER_IDENT, 1) + fichier.CANARI_D_ARTICLE + bytes(article))
    recents = ("Mme", "Zoé", "01", "06", "cas") if courante else [""] * 5
    return bytes(flux), [ligne("profil", 31, "Été", 49031, "a.syv", "POSTE", ADRESSE, True, False),
                         ligne("utilisateur", 14, 4, "Roy", "ZOE", "Secret", True, False, "z@x", "ldap", *recents, compte),
                         ligne("groupe", 22, "Scolarité", 2, DROITS, True, 600, AUTRES_DROITS if courante else "", compte),
                         ligne("affectation", 41, 31, 22, 14)]


if __name__ == "__main__":
    sections = [(1, 1, 1), (2, 2, 2), (3, 7, 3), (4, 9, 4), (1, 2, 5), (2, 7, 6), (3, 7, 7), (4, 9, 8), (4, 9, 9), (5, 9, 9), (5, 10, 10)]
    cas = {"sections-%d-%d-%d" % versions: en_sections(*versions) for versions in sections}
    cas |= {"base-%d.%d.%d.%d" % version: en_base(version) for version in [(3, 0, 0, 0), (3, 0, 1, 5), (3, 0, 2, 0)]}
    pathlib.Path("liste.txt").write_text("\n".join(cas))
    for nom, (octets, lignes) in cas.items():
        pathlib.Path(f"{nom}.profils").write_bytes(octets)
        pathlib.Path(f"{nom}.txt").write_text("".join(f"{texte}\n" for texte in lignes), encoding="utf-8")
