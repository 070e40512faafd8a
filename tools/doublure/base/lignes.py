"""Tables of rows by ident. No rule is applied to them; whoever watches the base hears of each change."""

import contextlib
import dataclasses
from enum import IntEnum

# Idents leave gaps and begin elsewhere in each table: a number sent for an ident, or the wrong table, is soon caught.
PAS_DES_IDENTS = 3
ECART_ENTRE_TABLES = 1000


class Operation(IntEnum):
    CREATION = 0
    MODIFICATION = 1
    SUPPRESSION = 2


class Lignes:
    """One table. A row is a dict that is replaced, never changed, so that a Changement can keep it."""

    def __init__(self, forme, dernier_ident):
        self.forme = forme
        self.dernier_ident = dernier_ident
        self.octets = None  # the table as its file holds it, kept by the writer until a row changes
        self._lignes = {}

    def __len__(self):
        return len(self._lignes)

    def __iter__(self):
        return iter([self._lignes[ident] for ident in sorted(self._lignes)])

    def __contains__(self, ident):
        return ident in self._lignes

    def __getitem__(self, ident):
        if ident not in self._lignes:
            raise ValueError(f"{self.forme.nom} n'a pas de ligne {ident}")
        return self._lignes[ident]

    def chercher(self, /, **valeurs):
        vides = {nom: self.forme.champs[nom].vide for nom in valeurs}
        return [ligne for ligne in self if all(ligne.get(nom, vides[nom]) == valeur for nom, valeur in valeurs.items())]

    def ident(self, /, **valeurs):
        """The first row that has these values; 0 when there is none."""
        return next((ligne["Ident"] for ligne in self.chercher(**valeurs)), 0)

    def poser(self, ident, ligne):
        self.octets = None
        if ligne is None:
            del self._lignes[ident]
        else:
            self._lignes[ident] = ligne
            self.dernier_ident = max(self.dernier_ident, ident)


@dataclasses.dataclass(frozen=True)
class Changement:
    table: Lignes
    avant: dict | None
    apres: dict | None

    @property
    def ligne(self):
        return self.apres or self.avant

    @property
    def operation(self):
        if self.avant and self.apres:
            return Operation.MODIFICATION
        return Operation.CREATION if self.apres else Operation.SUPPRESSION

    def faire(self):
        self.table.poser(self.ligne["Ident"], self.apres)

    def defaire(self):
        self.table.poser(self.ligne["Ident"], self.avant)


class Base:
    """Inside a transaction the watchers hear nothing; they hear everything when the outermost one is committed."""

    def __init__(self, formes):
        self.tables = {forme.nom: Lignes(forme, ECART_ENTRE_TABLES * rang) for rang, forme in enumerate(formes, 1)}
        self.observateurs = []
        self._transactions = []

    def __getitem__(self, nom):
        return self.tables[nom]

    def forme_des_lignes(self, nom):
        """The fields that a row may hold."""
        return self.tables[nom].forme

    def creer(self, nom, /, **champs):
        """Answers the new ident. A dict as a value gives the fields of a sub-record."""
        table = self.tables[nom]
        ligne = {"Ident": table.dernier_ident + PAS_DES_IDENTS, **self._aplatir(nom, champs)}
        if ligne["Ident"] in table:
            raise ValueError(f"{nom} a déjà une ligne {ligne['Ident']}")
        self.appliquer(Changement(table, None, ligne))
        return ligne["Ident"]

    def modifier(self, nom, ident, /, **champs):
        table = self.tables[nom]
        self.appliquer(Changement(table, table[ident], {**table[ident], **self._aplatir(nom, champs), "Ident": ident}))

    def supprimer(self, nom, ident):
        table = self.tables[nom]
        self.appliquer(Changement(table, table[ident], None))

    def supprimer_tous(self, nom, /, **valeurs):
        for ligne in self.tables[nom].chercher(**valeurs):
            self.supprimer(nom, ligne["Ident"])

    def est_referencee(self, nom, ident):
        for table in self.tables.values():
            champs = [champ for champ, genre in table.forme.champs.items() if nom in getattr(genre, "tables", ())]
            for ligne in table if champs else ():
                if any(ligne.get(champ) == ident and table.forme.champs[champ].pour(ligne).table == nom for champ in champs):
                    return True
        return False

    def appliquer(self, changement):
        changement.faire()
        self._annoncer([changement])

    def commencer(self):
        self._transactions.append([])

    def valider(self):
        self._annoncer(self._transactions.pop())

    def annuler(self):
        for changement in reversed(self._transactions.pop()):
            changement.defaire()

    @contextlib.contextmanager
    def transaction(self):
        self.commencer()
        try:
            yield
        except BaseException:
            self.annuler()
            raise
        self.valider()

    def _annoncer(self, changements):
        if self._transactions:
            self._transactions[-1] += changements
            return
        for changement in changements:
            for observateur in self.observateurs:
                observateur(changement)

    def _aplatir(self, nom, champs):
        ligne = aplatir(champs)
        self.forme_des_lignes(nom).verifier_noms(ligne)
        return ligne


def aplatir(champs):
    ligne = {}
    for nom, valeur in champs.items():
        if isinstance(valeur, dict):
            ligne.update({f"{nom}.{fils}": contenu for fils, contenu in aplatir(valeur).items()})
        else:
            ligne[nom] = valeur
    return ligne
