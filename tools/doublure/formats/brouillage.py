"""The scrambler of stored logins and passwords: four bytes of seed, then UTF-16 under a stream of words."""

import struct
import zlib

TAILLE_LOGIN = 68
TAILLE_MOT_DE_PASSE = 28

DEPARTS = "243F6A8885A308D313198A2E"  # the six words where every stream starts; the command line may give others
_RESERVE = 146
_MASQUE = 0xFFFF


def brouiller(texte, taille, codage="utf-16-le"):
    """The seed comes from the text, so that a base is the same bytes at every start. Logins once had one byte a character."""
    clair = texte.encode(codage)[: taille - 4].ljust(taille - 4, b"\0")
    graine = struct.pack("<I", zlib.crc32(clair))
    return graine + _masquer(graine, clair)


def debrouiller(octets):
    return _masquer(octets[:4], octets[4:]).decode("utf-16-le", "replace").partition("\0")[0]


def _masquer(graine, octets):
    forme = struct.Struct(f"<{len(octets) // 2}H")
    return forme.pack(*(mot ^ tire for mot, tire in zip(forme.unpack(octets), _mots(graine))))


def _pas(x, y, compteur):
    somme = (x + y + compteur) & _MASQUE
    return y, (somme >> 8 | somme << 8) & _MASQUE, (compteur + 1) & _MASQUE


def _semer(graine):
    a, b, c, d, e, f = struct.unpack(">6H", bytes.fromhex(DEPARTS))
    for octet in graine:
        a, b, c = _pas(a, b, c)
        a = (b + octet) & _MASQUE
        a, e, c = _pas(a, e, c)
        d = (e + octet) & _MASQUE
        d, b, c = _pas(d, b, c)
        b = (b + octet) & _MASQUE
        d, e, c = _pas(d, e, c)
        e = (e + octet) & _MASQUE
    return a, b, c, d, e, f


def _mots(graine):
    a, b, c, d, e, f = _semer(graine)
    reserve = []
    for _ in range(_RESERVE):
        a, b, c = _pas(a, b, c)
        reserve.append(b)
    while True:
        d, e, f = _pas(d, e, f)
        yield reserve[e % _RESERVE]
        a, b, c = _pas(a, b, c)
        reserve[e % _RESERVE] = b
