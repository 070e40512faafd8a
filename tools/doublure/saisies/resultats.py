"""The results of an entry."""

from doublure.formats.resultats import Refus, Resultat, erreur

_OPERATION = "TResultatOperationSaisieHttp"
_SIMPLES = ("TSuccesSaisieHttp", "TErreurSaisieHttp", "TAnnulationSaisieHttp", "TErreurCritiqueSaisieHttp",
            "TErreurCritiqueXmlSaisieHttp")
_D_ARTICLE = ("TSuccesArticleSaisieHttp", "TErreurArticleSaisieHttp", "TAnnulationArticleSaisieHttp")


def succes(table="", ident=0):
    """With the article that comes out of the entry, if any."""
    article = {"classe": "TSuccesArticleSaisieHttp", "table": table, "ident": ident}
    return _resultat(_OPERATION, sous=[article if ident else {"classe": "TSuccesSaisieHttp"}])


def echec(message):
    return _resultat(_OPERATION, message, sous=[{"classe": "TErreurSaisieHttp", "message": message}])


def dicte(description):
    """From JSON: null for no result, {"exception": text}, or the arguments of _resultat."""
    try:
        if description is None:
            return None
        return Refus(description["exception"]) if "exception" in description else _resultat(**description)
    except (TypeError, AttributeError) as faute:
        raise ValueError(f"résultat mal décrit : {faute}") from None


def _resultat(classe, message="", code=0, table="", ident=0, sous=()):
    if classe == "TErreur":
        return erreur(message)
    if classe not in (_OPERATION, *_SIMPLES, *_D_ARTICLE):
        raise ValueError(f"classe de résultat inconnue : {classe}")
    resultat = Resultat(classe, message, [_resultat(**description) for description in sous])
    resultat.suite.chaine(message)
    if classe != _OPERATION:
        resultat.suite.cardinal(code)
    if classe in _D_ARTICLE:
        resultat.suite.chaine(table).cardinal(ident)
    return resultat
