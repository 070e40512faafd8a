"""What is withdrawn under open sessions is gone at their next call: each sees what a server that starts now would show it."""

import pathlib
import random
import re
import shutil
import tempfile

import banc
from doublure.schema.genres import Ressource
from doublure.schema.planning import TABLES
from epreuves.foule import rentree
from epreuves.modeles import MODELES, Memoire
from Sessions_test import COMPTES, DROITS, EXPIREE, SEMAINE, Faculte
from client_web import *

GENRES = ENSEIGNANT, DIPLOME, ETUDIANT, SALLE
FONCTIONS = "PageSaisieInfosPerso", "PageReleveAbsence", "FonctionSallesLibres"


def vue(client):
    """What a session may do; None once it has ended."""
    try:
        listes = [client.chercher(genre) is not None for genre in GENRES]
        return listes, [erreur(client.appeler(fonction, signature(client.moi))) for fonction in FONCTIONS]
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
    def ouvrir_chaque_espace(self):
        """A session in each. The second value is what a tab lets it do, with that tab, where the space has any."""
        self.choisir("Options SY Debug", {"Espace mobile appariteur": True})
        self.ouvrir()

        def salle(client):
            premiere = next(iter(client.chercher(SALLE).values()))
            return lambda: client.semaine(SEMAINE, premiere, 5) is not None

        ma_semaine = lambda client: lambda: client.semaine(SEMAINE) is not None
        mes_salles = lambda client: lambda: erreur(client.appeler("SallesAttitrees", signature(client.moi, 26))) is None
        mobiles = {MOBILE_ENSEIGNANTS: ("Onglet:2", ma_semaine), MOBILE_ETUDIANTS: ("Onglet:4", ma_semaine),
                   MOBILE_APPARITEUR: ("Onglet:26", mes_salles)}
        for espace in range(10):
            client = self.connecte(espace) if espace in GENRE_DES_UTILISATEURS else self.invite(espace)
            onglet, permis = mobiles.get(espace, ("Onglet:5", salle))
            yield client, None if espace in (ACCUEIL, DIRECT) else (onglet, permis(client))

    def retirer(self, exclusif=False):
        sessions = list(self.ouvrir_chaque_espace())
        avec_onglet = [(client, *onglet) for client, onglet in sessions if onglet]
        self.assertEqual([client.espace for client, _, permis in avec_onglet if not permis()], [])
        self.regler_sous_les_sessions(*(("publier", f"Espace:{client.espace}/{onglet}", "non") for client, onglet, _ in avec_onglet),
                                      exclusif=exclusif)
        self.assertEqual([client.espace for client, _, permis in avec_onglet if permis()], [])

        self.regler_sous_les_sessions(("gestion-par-eleves", "non"), exclusif=exclusif)
        self.assertEqual([client.espace for client, _ in sessions if self.est_finie(client)], [ETUDIANTS, MOBILE_ETUDIANTS])
        self.assertIsNone(self.client(MOBILE_ETUDIANTS).parametres.find("ChallengeBis"))

        espaces = [f"Espace:{espace}" if espace != ACCUEIL else "PageAccueil" for espace in range(10)]
        self.regler_sous_les_sessions(*(("publier", espace, "non") for espace in espaces), exclusif=exclusif)
        self.assertEqual([client.espace for client, _ in sessions if not self.est_finie(client)], [])

    def est_finie(self, client):
        try:
            client.appeler("Presence")
        except Refus as refus:
            self.assertIn(EXPIREE, str(refus))
            return True
        return False

    def test_un_onglet_les_etudiants_puis_l_espace(self):
        self.retirer()

    def test_les_memes_pendant_un_mode_exclusif(self):
        self.retirer(exclusif=True)

    def test_une_connexion_qui_devient_necessaire(self):
        self.ouvrir()
        invite = self.invite()
        self.assertTrue(invite.chercher(SALLE))
        self.regler_sous_les_sessions(("regler", "Espace:2/Onglet:5/AvecMotDePasse", "true"))
        self.assertIsNone(invite.chercher(SALLE))

    def test_un_droit_perdu_pendant_un_transfert_ne_bloque_pas_la_session(self):
        self.ouvrir()
        client = self.connecte(ENSEIGNANTS)
        self.assertIsNone(erreur(client.appeler("AnnonceTransfertDeFichier", NomFichier="a.pdf")))
        self.regler_sous_les_sessions(("publier", "Espace:0/Onglet:0/Onglet:10", "non"))
        self.assertEqual(erreur(client.appeler("ConfirmationTransfertDeFichier")), DROITS)
        self.assertTrue(client.semaine(SEMAINE))

    def test_l_onglet_qu_un_invite_a_ouvert(self):
        self.ouvrir("regler Espace:2/Onglet:3/AvecMotDePasse true", "regler Espace:2/Onglet:3/MotDePasse sésame",
                    "publier Espace:2/Onglet:3/Onglet:17 non", "regler Espace:2/Onglet:4/AvecMotDePasse true")
        invite = self.invite()
        diplome = lambda: next(iter(invite.chercher(DIPLOME).values()))
        peut_lire = lambda: invite.semaine(SEMAINE, diplome(), 3) is not None
        self.assertFalse(peut_lire())
        preuve = chiffrer(invite.parametres.findtext("ChallengeBis"), "sésame")
        invite.appeler("FonctionMotDePasseOngletValide", NumeroGenreOnglet=3, Challenge=preuve)
        self.assertTrue(peut_lire())
        intervenants = invite.appeler("ListeIntervenants", signature(diplome(), 3, 17), article("RessourceInternet", diplome()))
        self.assertEqual(erreur(intervenants), DROITS, "cet onglet secondaire n'est pas publié")

        self.regler_sous_les_sessions(("regler", "Espace:2/CouleurPersonnalisee", "#112233"))
        self.assertTrue(peut_lire())
        self.regler_sous_les_sessions(("publier", "Espace:2/Onglet:3", "non"))
        self.assertFalse(peut_lire())


class CommeUnServeurNeuf(Changements):
    def serveur_neuf(self):
        ancien = self.dossier
        self.dossier = pathlib.Path(self.enterContext(tempfile.TemporaryDirectory(prefix="sylvaro-"))) / "neuf"
        shutil.copytree(ancien, self.dossier)
        serveur = self.serveur("-P", self.donnees.pret["planning"], "-CT", self.donnees.pret["controleur"])
        self.dossier = ancien
        serveur.attendre(banc.PUBLIE)
        return serveur


class Comptes(CommeUnServeurNeuf):
    """After each change, the open sessions of each kind of person and their new ones."""

    def ouvrir(self, *commandes):
        super().ouvrir(*commandes)
        self.secretaire = self.donnees.lignes("Utilisateur", Nom="Lenoir")[0]["Ident"]
        self.copie = self.donnees.lignes("COPIEUTILISATEUR", Nom="Lenoir")[0]["Ident"]
        self.sessions = [self.connecte(espace) for espace in (ENSEIGNANTS, ETUDIANTS, SECRETARIAT, APPARITEUR)]
        self.assertNotIn(None, map(vue, self.sessions))

    def comparer(self, *nouveaux):
        """With the accounts of further secretaries. Answers who may no longer enter, by their spaces."""
        neuf = self.serveur_neuf()

        def entrer(serveur, espace, compte):
            session = Client(serveur.port, espace)
            entree = session.connecter(*compte)
            return (None, None) if entree is None else (entree.findtext("Utilisateur/NomComplet"), vue(session))

        exclus = []
        for ouverte in self.sessions:
            espace, compte = ouverte.espace, COMPTES[GENRE_DES_UTILISATEURS[ouverte.espace]]
            attendu = entrer(neuf, espace, compte)
            self.assertEqual((entrer(self.web, espace, compte), vue(ouverte)), (attendu, attendu[1]), compte)
            exclus += [espace] if attendu[0] is None else []
        for compte in nouveaux:
            self.assertEqual(entrer(self.web, SECRETARIAT, compte), entrer(neuf, SECRETARIAT, compte), compte)
        return exclus

    def perdre(self, *commandes):
        self.ouvrir()
        groupe = self.donnees.lignes("COPIEUTILISATEUR", Ident=self.copie)[0]["NoCopieGroupe"]
        idents = {"copie": self.copie, "personnel": self.donnees.lignes("PERSONNEL", NoTableExterne=self.copie)[0]["Ident"],
                  "groupe": self.donnees.lignes("CopieGroupeUtilisateur", Ident=groupe)[0]["IdentOriginal"],
                  "affectation": self.donnees.lignes("AffectationUtilisateur", NumeroUtilisateur=self.secretaire)[0]["Ident"]}
        self.regler_sous_les_sessions(*([mot.format(**idents) for mot in commande.split()] for commande in commandes))
        self.assertEqual(self.comparer(), [SECRETARIAT])

    def test_un_compte_perd_son_groupe(self):
        self.perdre("modifier COPIEUTILISATEUR {copie} NoCopieGroupe=0")

    def test_un_compte_perd_son_espace(self):
        self.perdre("modifier PERSONNEL {personnel} EspaceDirevIri=0")

    def test_un_compte_perd_son_planning(self):
        self.perdre("supprimer AffectationUtilisateur {affectation}", "modifier COPIEUTILISATEUR {copie} NoCopieGroupe=0",
                    "supprimer PERSONNEL {personnel}")

    def test_un_groupe_disparait(self):
        self.perdre("supprimer GroupeUtilisateurs {groupe}")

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
        self.assertEqual(self.comparer(("morel", "bienvenue")), [SECRETARIAT])

    def creer(self, *ligne):
        return self.donnees.commander("creer", *ligne)["ident"]

    def test_un_compte_renomme_en_silence_est_celui_d_un_autre(self):
        self.ouvrir("annonces-des-utilisateurs non")
        self.donnees.commander("modifier", "Utilisateur", self.secretaire, "Nom=Durand")
        self.donnees.commander("sur", "serveur", "presentation")
        secretaire = next(session for session in self.sessions if session.espace == SECRETARIAT)

        def finie():
            try:
                return vue(secretaire) is None
            except AssertionError:  # while nothing is published
                return False

        banc.attendre(finie)
        self.assertEqual(self.comparer(), [SECRETARIAT])

    def test_apres_une_seconde_presentation(self):
        self.remplacer_en_silence("presentation")

    def test_apres_une_nouvelle_identification(self):
        self.remplacer_en_silence("reconnexion")


LECTURES = sorted(fonction for fonction in MODELES if not re.match("Saisie|Annonce|Confirmation|Fonction(Param|Identif|Confirm|Authent)|Traitement", fonction))


class Articles(CommeUnServeurNeuf):
    """An article of each kind goes, another one takes its number, a third is renamed: whatever people consult agrees."""

    # With the rank of the one that goes: the people who log in here stand before it, or come again.
    GENRES = [("ELEVE", {}, 2), *(("RESSOURCE", {"Genre": int(genre)}, 1) for genre in Ressource),
              ("MATIERE", {}, 1), ("COURS", {}, 1), ("SITE", {}, 1), ("PERSONNEL", {}, 1), ("DEMRESERVATION", {}, 0),
              ("ANNULATIONCOURS", {}, 0), ("TYPOLOGIECOURS", {}, 1), ("MOTIFABSENCE", {}, 0), ("MOTIFANNULATION", {}, 1), ("CTN", {}, 0),
              ("SOUSFAMILLE", {}, 0), ("CIVILITE", {}, 1)]
    CHOIX = {"MATIERE", "SITE", "TYPOLOGIECOURS", "CIVILITE"}
    NOMS = {"Nom", "Libelle", "Code", "Identifiant", "CodeMatiere"}

    def creer(self, table, **champs):
        return self.donnees.commander("creer", table, *(f"{nom}={valeur}" for nom, valeur in champs.items()))["ident"]

    def grouper(self):
        """The sample has no groups. Each of these stands for a class, in a course of hers."""
        for classe in self.donnees.lignes("RESSOURCE", Genre=int(Ressource.CLASSE))[:3]:
            groupe = self.creer("RESSOURCE", Genre=int(Ressource.GROUPE), Nom=f"Groupe {classe['Nom']}", EstPublie="true")
            relation = self.donnees.lignes("RELATIONCOURS", NumeroRessource=classe["Ident"])[0]
            for membre in groupe, classe["Ident"]:
                self.creer("RELATIONRESSOURCES", NumeroRessource1=groupe, NumeroRessource2=membre)
            self.creer("RELATIONCOURS", NumeroRessource=groupe, NumeroCours=relation["NumeroCours"], DomaineRelation=relation["DomaineRelation"])

    def supprimer(self, table, ident):
        """As the data server does: what must name the article goes before it, or makes another choice, and what may lets go of it."""
        premier = self.donnees.lignes(table)[0]["Ident"]
        for autre in TABLES:
            for champ in autre.references({}):
                nommants = self.donnees.lignes(autre.nom, **{champ: ident}) if table in autre.champs[champ].tables else ()
                for textes in nommants:
                    reference = autre.references(autre.depuis_textes(textes))[champ]
                    if reference.table != table:
                        continue
                    if reference.facultative or (table in self.CHOIX and autre.nom != "TRAJETSITE"):
                        choix = premier if table in self.CHOIX else 0
                        self.donnees.commander("modifier", autre.nom, textes["Ident"], f"{champ}={choix}")
                    else:
                        self.supprimer(autre.nom, textes["Ident"])
        if self.donnees.lignes(table, Ident=ident):
            self.donnees.commander("supprimer", table, ident)

    def remplacer(self, table, genre, rang):
        parti, *autres = self.donnees.lignes(table, **genre)[rang:]
        renomme = {nom: f"{parti[nom]} 2" for nom in self.NOMS & parti.keys() if parti[nom]}
        self.supprimer(table, parti.pop("Ident"))
        self.creer(table, **{**parti, **renomme})
        for nom in {"Nom", "Libelle"}.intersection(*autres[-1:]) if autres else ():
            self.donnees.commander("modifier", table, autres[-1]["Ident"], f"{nom}=Autre {table}"[:30])

    def consulter(self, serveur, espace):
        """Each answer, as its pieces: where nothing sorts them, they stand by their articles' numbers."""
        client = Client(serveur.port, espace)
        if espace in GENRE_DES_UTILISATEURS:
            client.connecter(*COMPTES[GENRE_DES_UTILISATEURS[espace]])
        else:
            client.charger()
        memoire = Memoire(client.moi, rentree(client), random.Random(espace))
        memoire.apprendre("Cours", [cours["Ident"] for cours in self.cours])
        reponses = {}
        for genre in range(9):
            liste = client.chercher(genre) or {}
            memoire.apprendre(genre, sorted(liste.values()))
            reponses[genre] = sorted(liste)
        for fonction in 2 * LECTURES:
            document = element(fonction, MODELES[fonction](memoire))
            texte = client.lire(client.poster(*client.requete_brute(fonction, document)))
            reponses[document] = sorted(re.split(r"(?=<|\[\$)|\"", re.sub(r"cheminsecurise\w+|(?<=ICal\" T=\"3\">)\w+", "", texte)))
        return reponses

    def test_ce_que_chacun_consulte(self):
        self.choisir("Options Sy .NET", {"Chiffrement Numero Ressource": False})
        self.ouvrir()
        self.grouper()
        for espace in (ENSEIGNANTS, ETUDIANTS, SECRETARIAT):  # what is worked out at the first question is there
            self.cours = self.donnees.lignes("COURS")
            self.consulter(self.web, espace)
        for genre in self.GENRES:
            self.remplacer(*genre)
        self.donnees.commander("message", "fin des changements")
        self.web.attendre("fin des changements")
        self.assertEqual([ligne for ligne in self.web.lignes if "Impossible de" in ligne], [])

        self.cours = self.donnees.lignes("COURS")
        neuf = self.serveur_neuf()
        for espace in (ENSEIGNANTS, ETUDIANTS, INVITES, SECRETARIAT, APPARITEUR):
            ici, attendu = self.consulter(self.web, espace), self.consulter(neuf, espace)
            for question in attendu:
                self.assertEqual(ici[question], attendu[question], (espace, question))


if __name__ == "__main__":
    banc.lancer()
