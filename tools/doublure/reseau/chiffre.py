"""The cipher of the links: a block holds its vector, the MD5 and the size of the plain text, then AES-128 in CBC mode."""

import hashlib
import os
import struct

from cryptography.hazmat.primitives.ciphers import Cipher, algorithms, modes

from doublure.formats.flux import Lecteur, exiger

# Around the text of a key, between its accounts, before a password; the command line may give others.
SEPARATEURS = "#|:"
_ENTETE = struct.Struct("<16s16sii")


def cle_d_identification(login):
    bord, entre, _ = SEPARATEURS
    return f"{bord}INV{entre}{login.upper()}{bord}"


def cle_d_authentification(login, mot_de_passe):
    bord, entre, avant = SEPARATEURS
    return f"{bord}INV{avant}{entre}{login.upper()}{avant}{mot_de_passe.upper()}{bord}"


def chiffrer(cle, clair):
    vecteur = os.urandom(16)
    chiffreur = _aes(cle, vecteur).encryptor()
    chiffre = chiffreur.update(_completer(clair)) + chiffreur.finalize()
    return _ENTETE.pack(vecteur, hashlib.md5(clair).digest(), _ENTETE.size + len(chiffre), len(clair)) + chiffre


def dechiffrer(cle, bloc):
    """None when the key isn't the block's."""
    lecteur = Lecteur(bloc)
    vecteur, somme, taille_du_bloc, taille = _ENTETE.unpack(lecteur.brut(_ENTETE.size))
    exiger("taille d'un bloc chiffré", taille_du_bloc, len(bloc))
    exiger("taille d'un texte chiffré", lecteur.reste, (taille | 15) + 1)
    dechiffreur = _aes(cle, vecteur).decryptor()
    complete = dechiffreur.update(lecteur.brut(lecteur.reste)) + dechiffreur.finalize()
    clair = complete[:taille]
    return clair if complete == _completer(clair) and hashlib.md5(clair).digest() == somme else None


def _aes(cle, vecteur):
    return Cipher(algorithms.AES(hashlib.md5(cle.encode()).digest()), modes.CBC(vecteur))


def _completer(clair):
    manque = 16 - len(clair) % 16
    return clair + bytes([manque]) * manque
