"""A service that no data server has: its one method takes each kind of parameter, and tells what it received."""

from doublure.formats.flux import exiger
from doublure.services.description import Methode, Service, constante, entree, sortie
from doublure.services.serialiseurs import (
    BOOLEEN, CHAINE, ENTIER, OCTET, Article, Enregistrement, NumeroParGenre, TableauOuvert,
)

_FICHE = Enregistrement(12, ("Rang", 0, ENTIER), ("Texte", 4, CHAINE), ("Actif", 8, BOOLEEN))


def _examiner(ordre, nombres, fiche, cursus, genre, numero):
    """Answers the sum of the numbers and of the record's rank, and the record's text followed by the article's label."""
    rang, texte, actif = fiche
    genre_du_numero, ident = numero
    exiger("genre qui précède un numéro", genre_du_numero, genre)
    ordre.connexion.rapporter("examen", nombres=",".join(map(str, nombres)), rang=rang, texte=texte, actif=actif, **cursus,
                              genre=genre, numero=ident)
    return [sum(nombres) + rang, texte + cursus["Libelle"]]


SERVICE = Service(
    "IServiceEssai", "7E57D0B1-0000-4D0B-8E55-A15E41CE0001",
    Methode("Examiner", _examiner, entree("ANombres", TableauOuvert(ENTIER)), constante("AFiche", _FICHE),
            constante("ACursus", Article("CURSUS", 16)), entree("AGenre", OCTET),
            entree("ANumero", NumeroParGenre("AGenre", ["CURSUS", "MODULE"])), sortie("ASomme", ENTIER), sortie("ALibelle", CHAINE)),
    classe="TProxyGeneriqueServiceInvocable")
