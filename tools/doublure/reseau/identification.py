"""The handshake: identification, authentication, login."""

import os
import secrets
from enum import IntEnum

from doublure.formats import brouillage
from doublure.formats.flux import Ecrivain, Faute, coder_courte, exiger
from doublure.reseau import annonces, chiffre
from doublure.reseau.trames import Code

_AUTORISE_MODIF = 0
_NON_AUTORISE = 6
_TAILLE_DU_DEFI = 16


class ResultatLogin(IntEnum):
    LoginOk = 0
    UtilisateurDejaLogue = 1
    LoginDejaConnecte = 2
    MotDePasseIncorrect = 3
    LoginInconnu = 4
    GroupeInconnu = 5
    ConnexionInternetInterdite = 7
    ConnexionRefusee = 8


class Identification:
    """A client may begin again at any time; each later request must follow the success of the one before."""

    def __init__(self, connexion):
        self.loguee = False
        self._connexion = connexion
        self._doublure = connexion.doublure
        self._suite = {}
        self._utilisateur = None
        self._masque = b""
        self._defi = b""

    def traitements(self):
        return {Code.DEMANDER_IDENTIFICATION: self._identifier} | self._suite

    def _identifier(self, lecteur):
        mode = lecteur.octet()
        self._utilisateur, self._masque = self._reconnaitre(lecteur.brut(72))
        self._connexion.etape("identification", login=self._login, mode=mode)
        if not self._utilisateur or self._doublure.prendre_refus(ResultatLogin.LoginInconnu):
            self._repondre_identification(ResultatLogin.LoginInconnu, 0, bytes(72))
            return
        self._defi = os.urandom(_TAILLE_DU_DEFI)
        self._repondre_identification(ResultatLogin.LoginOk, self._utilisateur["Ident"], chiffre.chiffrer(self._cle, self._defi))
        self._suite = {Code.DEMANDER_AUTHENTIFICATION: self._authentifier}

    def _reconnaitre(self, bloc):
        """The request names nobody: the user is he whose key opens it."""
        for utilisateur in self._doublure.utilisateurs["Utilisateur"]:
            masque = chiffre.dechiffrer(chiffre.cle_d_identification(utilisateur.get("LoginUtilisateur", "")), bloc)
            if masque:
                exiger("positions distinctes dans le masque", len({octet & 31 for octet in masque}), _TAILLE_DU_DEFI)
                return utilisateur, masque
        return None, b""

    def _repondre_identification(self, resultat, ident, bloc):
        self._suite = {}
        reponse = Ecrivain().octet(0).brut(bytes(3)).cardinal(ident)
        reponse.brut(brouillage.brouiller(self._login, brouillage.TAILLE_LOGIN)).cardinal(ident).octet(resultat).octet(0)
        self._connexion.envoyer(Code.REPONDRE_IDENTIFICATION, reponse.brut(bloc))

    def _authentifier(self, lecteur):
        self._suite = {}
        clair = chiffre.dechiffrer(self._cle, lecteur.brut(104))
        if clair and (len(clair) != 48 or bytes(clair[octet & 31] for octet in self._masque) != self._defi):
            raise Faute("le défi n'est pas sous le masque")
        self._connexion.etape("authentification", login=self._login, correct=bool(clair))
        if not clair or self._doublure.prendre_refus(ResultatLogin.MotDePasseIncorrect):
            self._repondre_authentification(ResultatLogin.MotDePasseIncorrect, bytes(2))
            return
        cle_de_session = secrets.token_urlsafe(45)
        self._repondre_authentification(ResultatLogin.LoginOk, chiffre.chiffrer(self._cle, coder_courte(cle_de_session, 60)))
        self._connexion.changer_de_cle(cle_de_session)
        self._suite = {Code.DEMANDER_LOGIN: self._loguer}

    def _repondre_authentification(self, resultat, bloc):
        self._connexion.envoyer(Code.REPONDRE_AUTHENTIFICATION, Ecrivain().octet(resultat).brut(bytes(167)).flux(bloc))

    def _loguer(self, lecteur):
        self._suite = {}
        exiger("profil demandé", lecteur.cardinal(), self._connexion.profil)
        statut = lecteur.octet()
        lecteur.zeros(3)
        self._connexion.etape("login", login=self._login, profil=self._connexion.profil, statut=statut)
        resultat = self._doublure.prendre_refus(*ResultatLogin) or self._resultat_du_login()
        self.loguee = resultat == ResultatLogin.LoginOk
        self._connexion.envoyer(Code.REPONDRE_LOGIN, bytes([_AUTORISE_MODIF if self.loguee else _NON_AUTORISE, resultat]))
        # Or its end would be no change to him, and he would keep the old base.
        if self.loguee and self._connexion.profil and self._doublure.en_mode_exclusif:
            annonces.mode_exclusif(self._connexion, True)

    def _resultat_du_login(self):
        """The controller lets in whoever it knows."""
        if not self._connexion.profil:
            return ResultatLogin.LoginOk
        autorisation = self._doublure.utilisateurs.autorisation(self._utilisateur, self._connexion.profil)
        return ResultatLogin.GroupeInconnu if autorisation is None else ResultatLogin.LoginOk

    @property
    def _login(self):
        return (self._utilisateur or {}).get("LoginUtilisateur", "")

    @property
    def _cle(self):
        return chiffre.cle_d_authentification(self._login, self._utilisateur.get("MotDePasse", ""))
