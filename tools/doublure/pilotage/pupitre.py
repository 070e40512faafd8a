"""The commands that a test writes on the standard input. README.md lists them."""

import inspect
import json
import pathlib
import shlex
import struct

from doublure.reseau import annonces
from doublure.reseau.identification import ResultatLogin
from doublure.reseau.trames import Code
from doublure.saisies import resultats
from doublure.services import messagerie
from doublure.sources import publication

_COMMANDE_FAUSSE = (ValueError, OSError, struct.error)


def executer(doublure, ligne):
    """Each line is answered by one "ok" or one "erreur", after whatever it has sent has left. Answers false after an error."""
    try:
        if mots := shlex.split(ligne):
            doublure.rapport("ok", **Pupitre(doublure).executer(mots))
    except _COMMANDE_FAUSSE as erreur:
        doublure.rapport("erreur", raison=erreur)
        return False
    return True


class Pupitre:
    """Each public method but `executer` is a command: it takes its words, and may answer details."""

    def __init__(self, doublure, connexions=None):
        self._doublure = doublure
        self._connexions = list(doublure.connexions) if connexions is None else connexions

    def executer(self, mots):
        return self._commande(mots)(*mots[1:]) or {}

    # Rows, of the planning or of the user base.

    def creer(self, table, *champs):
        return {"ident": self._base(table).creer(table, **self._valeurs(table, champs))}

    def modifier(self, table, ident, *champs):
        self._base(table).modifier(table, int(ident), **self._valeurs(table, champs))

    def supprimer(self, table, ident):
        self._base(table).supprimer(table, int(ident))

    def lignes(self, table, *champs):
        base = self._base(table)
        forme = base.forme_des_lignes(table)
        criteres = self._valeurs(table, champs).items()
        lignes = [ligne for ligne in base[table] if all(ligne.get(nom, forme.champs[nom].vide) == v for nom, v in criteres)]
        for ligne in lignes:
            textes = {nom: ligne.get(nom, "") if forme.champs[nom].vide == "" else texte for nom, texte in forme.en_textes(ligne).items()}
            self._doublure.rapport("ligne", **textes)
        return {"nombre": len(lignes), "ident": lignes[0]["Ident"] if lignes else 0}

    def deposer(self, genre, chemin, source):
        return {"ident": self._doublure.planning.deposer(int(genre), chemin, pathlib.Path(source).read_bytes())}

    def preferences(self, utilisateur, source):
        self._doublure.preferences[int(utilisateur)] = pathlib.Path(source).read_bytes()

    def messagerie(self, nom, serveur, port, identifiant="", mot_de_passe=""):
        self._doublure.profils_de_messagerie.append(messagerie.profil(nom, serveur, int(port), identifiant, mot_de_passe))

    def regler(self, chemin, valeur):
        publication.regler(self._doublure.planning, chemin, valeur=valeur)

    def publier(self, chemin, reponse):
        publication.regler(self._doublure.planning, chemin, publie=_oui(reponse))

    def gestion_par_eleves(self, reponse):
        self._doublure.planning.gerer_par_eleves(_oui(reponse))

    def dire(self, mot, traduction):
        self._doublure.planning.dire(mot, traduction)

    def annonces_des_utilisateurs(self, reponse):
        self._doublure.annoncer_les_utilisateurs = _oui(reponse)

    def service(self, nom, reponse):
        profil = self._doublure.utilisateurs["ProfilServeur"].ident(Nom=nom)
        self._doublure.mettre_en_service(profil, _oui(reponse))

    def ensemble(self, reponse):
        self._doublure.grouper(_oui(reponse))

    def commandes(self, reponse):
        self._doublure.garder_les_commandes(_oui(reponse))

    def ecrire(self, fichier):
        pathlib.Path(fichier).write_bytes(bytes(self._doublure.image()))

    def recu(self, fichier):
        pathlib.Path(fichier).write_bytes(self._doublure.planning_recu)

    # The exclusive mode.

    def exclusif(self, sens):
        if _choix(sens, {"entrer": True, "valider": False, "annuler": False}):
            self._doublure.entrer_en_mode_exclusif()
        else:
            self._doublure.sortir_du_mode_exclusif(sens == "valider")

    def verrou(self, reponse):
        for connexion in self._doublure.loguees():
            annonces.verrou(connexion, _oui(reponse))

    # What later requests are answered.

    def nommer(self, nom):
        self._doublure.planning.nom = nom

    def version(self, texte):
        numeros = tuple(int(numero) for numero in texte.split("."))
        if len(numeros) != 4 or min(numeros) < 0:
            raise ValueError("une version a quatre numéros")
        self._doublure.version = numeros

    def refuser(self, resultat):
        self._doublure.refus = _choix(resultat, ResultatLogin.__members__)

    def resultat(self, description):
        self._doublure.services.resultats_dictes.append(resultats.dicte(json.loads(description)))

    def mode_des_fichiers(self, mode):
        self._doublure.services.mode_des_fichiers = _choix(mode, {"1": 1, "3": 3})

    def description_fausse(self, reponse):
        self._doublure.services.description_fausse = _oui(reponse)

    # What is done to connections: to all, to those that `sur` names, or to the one that reaches a step.

    def message(self, texte, genre="0", minutes="0"):
        for connexion in self._connexions:
            annonces.message(connexion, texte, int(genre), int(minutes))

    def deconnecter(self, cause="2", parametre="0"):
        for connexion in self._connexions:
            annonces.deconnexion(connexion, int(cause), float(parametre))

    def reconnexion(self):
        for connexion in self._connexions:
            if connexion.identification.loguee:
                connexion.envoyer(Code.RECONNEXION)

    def presentation(self):
        for connexion in self._connexions:
            connexion.se_presenter()

    def fermer(self):
        for connexion in self._connexions:
            connexion.fermer()

    def muet(self):
        for connexion in self._connexions:
            connexion.sortie.muette = True

    def goutte(self):
        for connexion in self._connexions:
            connexion.sortie.ralentir()

    def couper(self):
        for connexion in self._connexions:
            connexion.base_a_couper = True

    def retenir(self):
        for connexion in self._connexions:
            connexion.retenir()

    def relacher(self):
        for connexion in self._connexions:
            connexion.relacher()

    # Where and when.

    def sur(self, qui, *mots):
        connexions = [connexion for connexion in self._connexions if qui in (connexion.role, str(connexion.numero))]
        return Pupitre(self._doublure, connexions).executer(mots)

    def quand(self, repere, *mots):
        self._prevoir(repere, mots, permanent=False)

    def toujours(self, repere, *mots):
        self._prevoir(repere, mots, permanent=True)

    def oublier(self):
        self._doublure.scenario.oublier()

    def _prevoir(self, repere, mots, permanent):
        def agir(connexion):
            try:
                self._doublure.rapport("fait", etape=repere, **Pupitre(self._doublure, [connexion]).executer(mots))
            except _COMMANDE_FAUSSE as erreur:
                self._doublure.rapport.faute(f"{shlex.join(mots)} : {erreur}", connexion=connexion.numero)

        self._commande(mots)
        self._doublure.scenario.prevoir(repere, agir, permanent)

    def _commande(self, mots):
        nom = mots[0].replace("-", "_") if mots else ""
        if nom.startswith("_") or nom == "executer" or not hasattr(self, nom):
            raise ValueError(f"commande inconnue : {nom}")
        commande = getattr(self, nom)
        try:
            inspect.signature(commande).bind(*mots[1:])
        except TypeError:
            raise ValueError(f"usage : {mots[0]} {inspect.signature(commande)}") from None
        return commande

    def _base(self, table):
        for base in (self._doublure.planning, self._doublure.utilisateurs):
            if table in base.tables:
                return base
        raise ValueError(f"table inconnue : {table}")

    def _valeurs(self, table, champs):
        return self._base(table).forme_des_lignes(table).depuis_textes(dict(champ.partition("=")[::2] for champ in champs))


def _choix(mot, possibles):
    if mot not in possibles:
        raise ValueError(f"{mot} au lieu de {' ou '.join(possibles)}")
    return possibles[mot]


def _oui(mot):
    return _choix(mot, {"oui": True, "non": False})
