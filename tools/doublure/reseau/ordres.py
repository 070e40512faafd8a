"""The orders that the stand-in understands. Each has a function that reads it and gives the content of its answer."""

from doublure.formats.flux import Ecrivain, Faute
from doublure.formats.resultats import Refus
from doublure.reseau import enveloppes, transferts
from doublure.reseau.enveloppes import Canal
from doublure.services import listes

_BASE_DES_UTILISATEURS = 2
_FICHIER_LU = 0
_FICHIER_INEXISTANT = 2


def traiter(connexion, lecteur):
    ordre = enveloppes.lire_ordre(connexion, lecteur)
    connexion.doublure.scenario.franchir("ordre", connexion)
    try:
        reponse = enveloppes.coder_reponse(ordre.nom, _TRAITEMENTS.get(ordre.nom.upper(), _refuser)(ordre))
    except Refus as refus:
        connexion.rapporter("refus", ordre=ordre.nom, message=str(refus))
        reponse = enveloppes.coder_reponse("TOrdreDeclencherException", refus)
    if ordre.reponse_attendue:
        connexion.repondre(reponse)


def _refuser(ordre):
    raise Refus(f"Ordre inconnu : {ordre.nom}")


def _recuperer_les_utilisateurs(ordre):
    ordre.exiger_adresse(Canal.UTILISATEURS, options=_BASE_DES_UTILISATEURS)
    profils_seuls = ordre.contenu.booleen()
    if not profils_seuls:
        ordre.exiger_login()
    ordre.etape("profils" if profils_seuls else "utilisateurs")
    ordre.connexion.a_les_profils = True
    ordre.connexion.a_les_utilisateurs = not profils_seuls
    return Ecrivain().booleen(profils_seuls).flux(ordre.doublure.utilisateurs.flux(profils_seuls))


def _decharger_la_base(ordre):
    ordre.exiger_canal(Canal.DONNEES)
    ordre.connexion.a_la_base = False
    ordre.etape("dechargement")
    return b""


def _telecharger(ordre):
    ordre.exiger_adresse(Canal.DONNEES, options=0)
    ordre.exiger_login()
    base = ordre.contenu.cardinal()
    ident = ordre.contenu.cardinal()
    session = ordre.contenu.chaine()
    position = ordre.contenu.int64()
    taille = ordre.contenu.int64()
    if position < 0 or taille < 0:
        raise Faute(f"{taille} octets d'un fichier demandés en position {position}")
    ordre.etape("fichier", ident=ident, position=position, taille=taille)
    contenu = ordre.doublure.planning.contenu(ident)
    reponse = Ecrivain().cardinal(base).cardinal(ident).chaine(session)
    if contenu is None:
        return reponse.flux(b"").cardinal(_FICHIER_INEXISTANT)
    return reponse.flux(contenu[position : position + taille]).cardinal(_FICHIER_LU)


_TRAITEMENTS = {nom.upper(): traitement for nom, traitement in {
    "TCommandeRecupererBaseUtilisateurs": _recuperer_les_utilisateurs,
    "TCommandeDemanderInfosFlux": transferts.commencer,
    "TCommandeDemanderFlux": transferts.continuer,
    "TCommandeEnvoyerInfosFlux": transferts.commencer_a_recevoir,
    "TCommandeEnvoyerFlux": transferts.recevoir,
    "TCommandeSignalerTransfertFluxTermine": transferts.finir,
    "TCommandeSignalerDechargementBase": _decharger_la_base,
    "TOrdreTelechargementFichierExterne": _telecharger,
    "TOrdreInvocationService": listes.invoquer,
}.items()}
