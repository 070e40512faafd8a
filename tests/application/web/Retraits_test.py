"""What is withdrawn under open sessions is gone at their next call: each sees what a server that starts now would show it."""

import pathlib
import shutil
import tempfile

import banc
from Sessions_test import COMPTES, DROITS, EXPIREE, SEMAINE, Faculte
from client_web import *

GENRES = ENSEIGNANT, DIPLOME, ETUDIANT, SALLE


def vue(client):
    """What a session may do; None once it has ended."""
    try:
        listes = [client.chercher(genre) is not None for genre in GENRES]
        fonctions = [erreur(client.appeler(nom, signature(client.moi))) for nom in ("PageSaisieInfosPerso", "PageReleveAbsence", "FonctionSallesLibres")]
        return listes, fonctions
    except Refus as refus:
        assert EXPIREE in str(refus), refus
        return None


class Changements(Faculte):
    def regler_sous_les_sessions(self, *commandes, exclusif=False):
        """Each is a command, as its words; answers once the server has applied them all."""
        if exclusif:
            self.donnees.commander("exclusif", "entrer")
        for commande in commandes:
            self.donnees.commander(*commande)
        if exclusif:
            self.donnees.commander("exclusif", "valider")
            self.web.attendre(banc.PUBLIE)
        else:
            self.donnees.commander("message", "fin des changements")
            self.web.attendre("fin des changements")


class Retraits(Changements):
    def retirer(self, exclusif=False):
        retraits = [
            (ETUDIANTS, lambda client: client.chercher(ETUDIANT) is not None, ("publier", "Espace:1/Onglet:4", "non")),
            (INVITES, lambda client: client.chercher(SALLE) is not None, ("regler", "Espace:2/Onglet:5/AvecMotDePasse", "true")),
            (ENSEIGNANTS, lambda client: bool(client.semaine(SEMAINE)), ("publier", "Espace:0", "non")),
            (MOBILE_ENSEIGNANTS, lambda client: client.appeler("Presence") is not None, ("publier", "Espace:5", "non")),
            (SECRETARIAT, lambda client: client.chercher(ETUDIANT) is not None, ("gestion-par-eleves", "non")),
            (MOBILE_ETUDIANTS, lambda client: client.appeler("Presence") is not None, ("gestion-par-eleves", "non")),
        ]

        def passe(client, essai):
            try:
                return essai(client)
            except Refus:
                return False

        self.ouvrir()
        sessions = [(self.invite() if espace == INVITES else self.connecte(espace), essai) for espace, essai, _ in retraits]
        self.assertEqual([passe(*session) for session in sessions], [True] * len(retraits))
        self.regler_sous_les_sessions(*(commande for *_, commande in retraits), exclusif=exclusif)
        self.assertEqual([passe(*session) for session in sessions], [False] * len(retraits))
        self.assertIsNone(self.client(MOBILE_ETUDIANTS).parametres.find("ChallengeBis"))

    def test_un_onglet_un_espace_et_les_etudiants(self):
        self.retirer()

    def test_les_memes_pendant_un_mode_exclusif(self):
        self.retirer(exclusif=True)

    def test_l_onglet_qu_un_invite_a_ouvert(self):
        self.ouvrir("regler Espace:2/Onglet:3/AvecMotDePasse true", "regler Espace:2/Onglet:3/MotDePasse sésame",
                    "publier Espace:2/Onglet:3/Onglet:17 non", "publier Espace:2/Onglet:4 non")
        invite = self.invite()
        diplome = lambda: next(iter(invite.chercher(DIPLOME).values()))
        peut_lire = lambda: invite.semaine(SEMAINE, diplome(), 3) is not None
        self.assertFalse(peut_lire())
        invite.appeler("FonctionMotDePasseOngletValide", NumeroGenreOnglet=3, Challenge=chiffrer(invite.parametres.findtext("ChallengeBis"), "sésame"))
        self.assertTrue(peut_lire())
        intervenants = invite.appeler("ListeIntervenants", signature(diplome(), 3, 17), article("RessourceInternet", diplome()))
        self.assertEqual(erreur(intervenants), DROITS, "cet onglet secondaire n'est pas publié")

        self.regler_sous_les_sessions(("regler", "Espace:2/CouleurPersonnalisee", "#112233"))
        self.assertTrue(peut_lire())
        self.regler_sous_les_sessions(("publier", "Espace:2/Onglet:3", "non"))
        self.assertFalse(peut_lire())

    def test_le_secretariat_fait_l_appel_sans_l_onglet_des_enseignants(self):
        self.ouvrir("publier Espace:7/Onglet:2 non", "publier Espace:7/Onglet:3 non")
        client = self.connecte(SECRETARIAT)
        qui = next(iter(client.chercher(ENSEIGNANT, "Marchand").values()))
        self.assertTrue(client.emploi_du_temps(SEMAINE, qui, 25).findall("ListeCours/Cours"))


class CommeUnServeurNeuf(Changements):
    """After each change, both the open sessions of a secretary and her new ones."""

    def ouvrir(self, *commandes):
        super().ouvrir(*commandes)
        self.secretaire = self.donnees.lignes("Utilisateur", Nom="Lenoir")[0]["Ident"]
        self.copie = self.donnees.lignes("COPIEUTILISATEUR", Nom="Lenoir")[0]["Ident"]
        self.session = self.connecte(SECRETARIAT)
        self.assertIsNotNone(vue(self.session))

    def serveur_neuf(self):
        ancien = self.dossier
        self.dossier = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory(prefix="sylvaro-"))) / "neuf"
        shutil.copytree(ancien, self.dossier)
        serveur = self.serveur("-P", self.donnees.pret["planning"], "-CT", self.donnees.pret["controleur"])
        self.dossier = ancien
        serveur.attendre(banc.PUBLIE)
        return serveur

    def comparer(self, *comptes):
        """Answers whether the first of them may still enter."""
        neuf = self.serveur_neuf()
        vues = []
        for compte in comptes:
            sessions = [Client(serveur.port, SECRETARIAT) for serveur in (self.web, neuf)]
            entrees = [session.connecter(*compte) for session in sessions]
            vues.append([entree is not None and (entree.findtext("Utilisateur/NomComplet"), vue(session))
                         for session, entree in zip(sessions, entrees)])
            self.assertEqual(*vues[-1], compte)
        self.assertEqual(vue(self.session), vues[0][0][1] if vues[0][0] else None)
        return bool(vues[0][0])

    def perdre(self, *commande):
        self.ouvrir()
        groupe = self.donnees.lignes("COPIEUTILISATEUR", Ident=self.copie)[0]["NoCopieGroupe"]
        idents = {"copie": self.copie, "personnel": self.donnees.lignes("PERSONNEL", NoTableExterne=self.copie)[0]["Ident"],
                  "groupe": self.donnees.lignes("CopieGroupeUtilisateur", Ident=groupe)[0]["IdentOriginal"]}
        self.regler_sous_les_sessions([mot.format(**idents) for mot in commande])
        self.assertFalse(self.comparer(COMPTES[ADMINISTRATIF]))

    def test_un_compte_perd_son_groupe(self):
        self.perdre("modifier", "COPIEUTILISATEUR", "{copie}", "NoCopieGroupe=0")

    def test_un_compte_perd_son_espace(self):
        self.perdre("modifier", "PERSONNEL", "{personnel}", "EspaceDirevIri=0")

    def test_un_groupe_disparait(self):
        self.perdre("supprimer", "GroupeUtilisateurs", "{groupe}")

    def remplacer_en_silence(self, annonce):
        """Another secretary takes the place of one who leaves; the server hears of it when it logs in again."""
        self.ouvrir("annonces-des-utilisateurs non")
        groupe = self.donnees.lignes("COPIEUTILISATEUR", Ident=self.copie)[0]["NoCopieGroupe"]
        for affectation in self.donnees.lignes("AffectationUtilisateur", NumeroUtilisateur=self.secretaire):
            self.donnees.commander("supprimer", "AffectationUtilisateur", affectation["Ident"])
        self.donnees.commander("supprimer", "Utilisateur", self.secretaire)
        morel = self.creer("Utilisateur", "GenreUtilisateur=4", "Nom=Morel", "LoginUtilisateur=MOREL", "MotDePasse=BIENVENUE")
        copie = self.creer("COPIEUTILISATEUR", f"IdentOriginal={morel}", "Nom=Morel", f"NoCopieGroupe={groupe}")
        self.creer("PERSONNEL", "Genre=1", f"NoTableExterne={copie}", "EspaceDirevIri=1", "Nom=Morel")

        def entrer():
            try:
                return self.client(SECRETARIAT).connecter("morel", "bienvenue")
            except Refus:  # while nothing is published
                return None

        self.donnees.commander("sur", "serveur", annonce)
        banc.attendre(entrer)
        self.assertFalse(self.comparer(COMPTES[ADMINISTRATIF], ("morel", "bienvenue")))

    def creer(self, *ligne):
        return self.donnees.commander("creer", *ligne)["ident"]

    def test_apres_une_seconde_presentation(self):
        self.remplacer_en_silence("presentation")

    def test_apres_une_nouvelle_identification(self):
        self.remplacer_en_silence("reconnexion")


if __name__ == "__main__":
    banc.lancer()
