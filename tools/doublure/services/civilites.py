"""The title service: the one service of the data server that is carried out with its refusals."""

from enum import IntEnum

from doublure.formats.flux import Faute
from doublure.formats.resultats import Refus, Resultat, erreur
from doublure.services.description import RESULTAT, Methode, Service, entree, sortie
from doublure.services.serialiseurs import CHAINE, ENTIER, OCTET, Numero, TableauOuvert

_TABLE = "CIVILITE"
_NUMERO = Numero(_TABLE)


class Option(IntEnum):
    ANNULER_SI_ERREUR = 0
    CONTINUER_SI_ERREUR = 1
    TOUJOURS_UN_RESULTAT = 2


def service(description_fausse):
    """A false description says that the new name is a number, which a client must notice."""
    return Service(
        "IServiceCivilite", "2ED23631-3E7F-4261-ACFE-FDB56C96266A",
        Methode("Creer", _creer, entree("ANom", CHAINE), sortie("ANumeroCree", _NUMERO)),
        Methode("ModifierNom", _modifier_nom, entree("ANumeroCivilite", _NUMERO),
                entree("ANom", ENTIER if description_fausse else CHAINE)),
        Methode("Supprimer", _supprimer, entree("ANumeroCivilite", _NUMERO)),
        Methode("SupprimerTableau", _supprimer_tableau, entree("ATableauCivilites", TableauOuvert(_NUMERO)),
                entree("AOption", OCTET), resultat=RESULTAT))


def _creer(ordre, nom):
    planning = ordre.doublure.planning
    _refuser_un_doublon(planning, 0, nom, "TResultatBaseCreationImpossible", "Cet article existe déjà")
    return [planning.creer(_TABLE, Nom=nom)]


def _modifier_nom(ordre, ident, nom):
    if not isinstance(nom, str):
        raise Faute("ModifierNom est appelée malgré sa description")
    planning = ordre.doublure.planning
    _exiger_l_article(planning, ident)
    _refuser_un_doublon(planning, ident, nom, "TResultatBaseModificationImpossible", "Modification impossible")
    planning.modifier(_TABLE, ident, Nom=nom)
    return []


def _supprimer(ordre, ident):
    planning = ordre.doublure.planning
    _exiger_l_article(planning, ident)
    if planning.est_referencee(_TABLE, ident):
        raise Refus("Tentative de suppression d'un article référencé")
    planning.supprimer(_TABLE, ident)
    return []


def _supprimer_tableau(ordre, idents, option):
    if option > max(Option):
        raise Faute(f"option de tableau inconnue : {option}")
    succes = 0
    echecs = []
    with ordre.doublure.planning.transaction():
        for ident in idents:
            try:
                _supprimer(ordre, ident)
                succes += 1
            except Refus as refus:
                echecs.append((ident, str(refus)))
            if echecs and option == Option.ANNULER_SI_ERREUR:
                raise Refus(_resultat_du_tableau(succes, echecs))
    return [_resultat_du_tableau(succes, echecs) if echecs or option == Option.TOUJOURS_UN_RESULTAT else None]


def _resultat_du_tableau(succes, echecs):
    resultat = Resultat("TResultatBaseSuppressionTableauPartielle", "Erreur(s) lors de la suppression d'un tableau d'articles",
                        [erreur(message) for _, message in echecs])
    resultat.suite.chaine(_TABLE).entier(succes).entier(len(echecs))
    for ident, _ in echecs:
        resultat.suite.cardinal(ident)
    resultat.suite.entier(0)  # nothing is cancelled
    return resultat


def _exiger_l_article(planning, ident):
    if ident not in planning[_TABLE]:
        raise Refus("Article inexistant")


def _refuser_un_doublon(planning, ident, nom, classe, libelle):
    if any(ligne.get("Nom", "").upper() == nom.upper() and ligne["Ident"] != ident for ligne in planning[_TABLE]):
        resultat = Resultat(classe, libelle, annulation=bool(nom))
        resultat.suite.chaine(nom)
        raise Refus(resultat)
