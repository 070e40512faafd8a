"""What the stand-in tells its clients unasked."""

from enum import IntEnum

from doublure.base import commandes
from doublure.base.lignes import Operation
from doublure.formats import valeurs
from doublure.formats.flux import Ecrivain, coder_courte_ansi
from doublure.reseau import enveloppes
from doublure.reseau.enveloppes import Canal
from doublure.reseau.trames import Code, Echange
from doublure.schema import utilisateurs

ARRET_DE_LA_FONCTION_SERVEUR = 4

_AUTRE_DEMANDEUR = 9999  # who asked for the exclusive mode: none of the clients
_CHANGEMENT_MANUEL = 0


class Process(IntEnum):
    SERVEUR = 2
    CLIENT = 3


def changement_du_planning(connexions, changement):
    commande = commandes.commande_de(changement)
    _notifier_la_base(connexions, commande.classe, commande.contenu)


def changements_du_planning(connexions, changements):
    """As one order."""
    contenu = Ecrivain().entier(len(changements))
    for commande in map(commandes.commande_de, changements):
        contenu.classe(commande.classe).booleen(False).brut(commande.contenu)
    _notifier_la_base(connexions, "TNotificationsReseau", contenu)


def changement_des_utilisateurs(connexions, changement):
    table = changement.table.forme.nom
    if table not in utilisateurs.ORDRES:
        return
    classe, forme = utilisateurs.ORDRES[table]
    contenu = Ecrivain().entier(changement.operation).cardinal(changement.ligne["Ident"])
    if changement.operation != Operation.SUPPRESSION:
        contenu.brut(forme.coder(changement.ligne))
    for connexion in connexions:
        if table == "ProfilServeur" and connexion.a_les_profils:
            _notifier(connexion, Echange.TOUS_CONNECTES, Canal.UTILISATEURS, classe, contenu)
        elif connexion.a_les_utilisateurs:
            _notifier(connexion, Echange.TOUS_LOGUES, Canal.UTILISATEURS, classe, contenu)


def mode_exclusif(connexion, actif, modifications_validees=False):
    contenu = Ecrivain().cardinal(Process.SERVEUR).cardinal(0).booleen(actif).booleen(modifications_validees)
    contenu.cardinal(_CHANGEMENT_MANUEL).cardinal(_AUTRE_DEMANDEUR)
    _notifier(connexion, Echange.TOUS_LOGUES, Canal.DONNEES, "TNotifierChangementModeExclusif", contenu)


def verrou(connexion, actif):
    contenu = Ecrivain().cardinal(Process.CLIENT).cardinal(0).booleen(actif)
    _notifier(connexion, Echange.TOUS_LOGUES, Canal.DONNEES, "TNotifierChangementVerrouModeExclusif", contenu)


def message(connexion, texte, genre=0, minutes=0):
    charge = Ecrivain().octet(genre).brut(bytes(151)).reel(valeurs.maintenant()).brut(coder_courte_ansi(texte, 255))
    connexion.envoyer(Code.ENVOYER_MESSAGE, charge.cardinal(minutes).brut(bytes(4)))


def deconnexion(connexion, cause, parametre=0.0):
    connexion.envoyer(Code.DECONNEXION, Ecrivain().octet(cause).brut(bytes(7)).reel(parametre))
    connexion.fermer()


def _notifier_la_base(connexions, classe, contenu):
    for connexion in connexions:
        if connexion.a_la_base:
            _notifier(connexion, Echange.TOUS_AVEC_LA_BASE, Canal.DONNEES, classe, contenu)


def _notifier(connexion, echange, canal, classe, contenu):
    connexion.envoyer(Code.ENVOYER_ORDRE, enveloppes.coder_notification(connexion.numero, echange, canal, classe, contenu), echange)
