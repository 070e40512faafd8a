"""Entries from the web, applied as plain changes of rows: all of an entry, or nothing."""

import hashlib

from doublure.formats.resultats import Refus
from doublure.saisies import absences, cours, demandes, indisponibilites, personnes, programmes, resultats
from doublure.saisies.document import Saisie, SaisieRefusee

_PAR_GENRE = {
    0: personnes.changer_de_mot_de_passe,
    1: indisponibilites.par_demi_journee,
    2: demandes.annuler,
    3: programmes.appliquer,
    4: personnes.federer,
    5: absences.appliquer,
    6: cours.appliquer,
    7: personnes.changer_de_coordonnees,
    8: indisponibilites.en_grille,
}


def traiter(connexion, document, fichiers):
    """Answers the result. The changes have been broadcast by then."""
    doublure = connexion.doublure
    saisie = Saisie(doublure.planning, doublure.utilisateurs, document, fichiers)
    sommes = ",".join(f"{identifiant}:{hashlib.md5(contenu).hexdigest()}" for identifiant, contenu in fichiers.items())
    connexion.etape("saisie", genre=saisie.genre, espace=saisie.espace, utilisateur=saisie.utilisateur.ident, fichiers=sommes,
                    document=document)
    if doublure.services.resultats_dictes:
        resultat = doublure.services.resultats_dictes.pop(0)
        if isinstance(resultat, Refus):
            raise resultat
        return resultat
    try:
        return _appliquer(doublure, saisie) or resultats.succes()
    except SaisieRefusee as refus:
        connexion.rapporter("refus", ordre="TraiterSaisie", message=str(refus))
        return resultats.echec(str(refus))


def _appliquer(doublure, saisie):
    if saisie.genre not in _PAR_GENRE:
        raise SaisieRefusee(f"la doublure n'applique pas les saisies du genre {saisie.genre}")
    if doublure.en_mode_exclusif:
        raise SaisieRefusee("le planning est en mode exclusif")
    with doublure.planning.transaction():
        return _PAR_GENRE[saisie.genre](saisie)
