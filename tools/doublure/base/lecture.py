"""Reads a base file of the current version to its last byte, to show what another writer has put in it."""

import dataclasses

from doublure.base import fichier
from doublure.base.lignes import Operation
from doublure.formats.flux import Faute, Lecteur, exiger
from doublure.schema import parametres, planning, utilisateurs


@dataclasses.dataclass
class Contenu:
    identifiant: str
    parametres: dict
    formes: dict
    tables: dict  # by name, the rows by ident, with the file's commands applied

    def en_lignes(self):
        """One line a field: its table or block, its ident, its name, its value."""
        for nom, bloc in self.parametres.items():
            yield from _en_lignes(f"PARAM.{nom}", 0, parametres.forme(nom, self.parametres), bloc)
        for nom, lignes in self.tables.items():
            for ident, ligne in lignes.items():
                yield from _en_lignes(nom, ident, self.formes[nom], ligne)


def lire(octets):
    lecteur = Lecteur(octets)
    signature, nombre_de_donnees, identifiant = _lire_entete(lecteur)
    est_planning = signature == fichier.SIGNATURE
    formes = {forme.nom: forme for forme in (planning if est_planning else utilisateurs).TABLES}
    contenu = Contenu(identifiant, _lire_parametres(lecteur, est_planning), formes, {})
    for _ in range(nombre_de_donnees):
        _lire_donnee(lecteur, contenu)
    while lecteur.reste:
        _lire_commande(lecteur, contenu)
    return contenu


def _lire_entete(lecteur):
    signature = lecteur.mot()
    if signature not in (fichier.SIGNATURE, fichier.SIGNATURE_DES_UTILISATEURS):
        raise Faute(f"signature inconnue : {signature}")
    exiger("version du fichier", lecteur.brut(2), b"\x01\x01")
    exiger("produit", lecteur.courte_ansi(255), fichier.PRODUIT)
    lecteur.brut(16)
    nombre_de_donnees = lecteur.entier()
    identifiant = lecteur.courte_ansi(38)
    lecteur.zeros(1)
    return signature, nombre_de_donnees, identifiant


def _lire_parametres(lecteur, est_planning):
    exiger("bloc", lecteur.chaine(), "PARAM")
    bloc = Lecteur(lecteur.flux())
    resultat = parametres.lire(bloc) if est_planning else {}
    bloc.finir("les paramètres")
    return resultat


def _lire_donnee(lecteur, contenu):
    exiger("bloc", lecteur.chaine(), "DATA")
    nom = lecteur.chaine()
    classe = lecteur.chaine()
    bloc = Lecteur(lecteur.flux())
    if nom != "PARAMBASE":
        forme = _forme(contenu, nom)
        exiger(f"classe de {nom}", classe, forme.classe)
        contenu.tables[nom] = _lire_table(bloc, forme)
    bloc.finir(nom)


def _lire_table(bloc, forme):
    bloc.cardinal()
    lignes = {}
    for rang in range(bloc.entier()):
        try:
            exiger("canari", bloc.brut(4), fichier.CANARI_D_ARTICLE)
            ligne = forme.lire(bloc)
        except Faute as faute:
            raise Faute(f"{forme.nom}, article {rang + 1}, {faute}") from None
        lignes[ligne["Ident"]] = ligne
    return lignes


def _lire_commande(lecteur, contenu):
    exiger("bloc", lecteur.chaine(), "CMD")
    commande = Lecteur(lecteur.flux())
    alias = commande.classe()
    if alias == "MP":
        return
    exiger("commande", alias, "MA")
    forme = _forme(contenu, commande.chaine())
    operation = commande.entier()
    article = Lecteur(commande.flux())
    commande.finir("une commande")
    article.brut(1 + 4 + 4)
    ligne = forme.lire(article)
    article.finir("l'article d'une commande")
    contenu.tables[forme.nom][ligne["Ident"]] = ligne
    if operation == Operation.SUPPRESSION:
        del contenu.tables[forme.nom][ligne["Ident"]]


def _forme(contenu, nom):
    if nom not in contenu.formes:
        raise Faute(f"table inconnue : {nom}")
    return contenu.formes[nom]


def _en_lignes(nom, ident, forme, ligne):
    for champ, texte in forme.en_textes(ligne).items():
        yield f"{nom}\t{ident}\t{champ}\t{texte}"
