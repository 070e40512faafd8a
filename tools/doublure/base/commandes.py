"""A change of a planning as a command, which an order carries under its class name and a file under its alias."""

import dataclasses

from doublure.base.lignes import Changement
from doublure.formats.flux import Ecrivain


@dataclasses.dataclass(frozen=True)
class Commande:
    classe: str
    alias: str
    contenu: bytes

    def pour_un_fichier(self):
        return bytes(Ecrivain().classe(self.alias).brut(self.contenu))


def commande_de(changement):
    if isinstance(changement, Changement):
        return _article(changement.table.forme, changement.operation, changement.ligne)
    return _parametre(changement.bloc, changement.numero, changement.valeurs)


def _article(forme, operation, ligne):
    article = Ecrivain().booleen(False).cardinal(ligne["Ident"]).entier(forme.taille).brut(forme.coder(ligne))
    contenu = Ecrivain().chaine(forme.nom).entier(operation).flux(article)
    return Commande("TCommandeModificationArticle", "MA", bytes(contenu))


def _parametre(bloc, numero, valeurs):
    contenu = Ecrivain().chaine("PARAMBASE").chaine(bloc).entier(numero).entier(len(valeurs))
    for nom, valeur in valeurs.items():
        contenu.chaine(nom)
        if isinstance(valeur, bool):
            contenu.classe("TParametreBooleen").booleen(valeur)
        else:
            contenu.classe("TParametreString").chaine(valeur)
    return Commande("TCommandeModificationParametreBase", "MP", bytes(contenu))
