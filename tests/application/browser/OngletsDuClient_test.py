"""Several tabs of a space go by one login."""

import json

import banc
from faculte import ENSEIGNANT, Faculte, aller, se_connecter
from personne import TELEPHONE, AuClavier

PROGRAMME, COORDONNEES, VOEUX = 3, 7, 8
CE_QUI_RESTE = "indexedDB.databases().then((bases) => JSON.stringify([bases, localStorage, document.cookie]))"


class Onglets(Faculte):
    def entrer_partout(self, personne, nombre):
        """The password is asked once."""
        onglets = [self.entrer(ENSEIGNANT, personne)]
        for _ in range(nombre - 1):
            onglets.append(personne.autre_onglet())
            self.addCleanup(onglets[-1].fermer_l_onglet)
            onglets[-1].ouvrir(f"{self.site}/{ENSEIGNANT}")
            onglets[-1].trouver(".cours")
        return onglets

    def test_des_saisies_et_un_document_partent_en_meme_temps(self):
        self.a_midi()
        self.ouvrir()
        fichier = self.dossier / "gros.pdf"
        fichier.write_bytes(bytes(4_000_000))
        for personne in self.personne(), self.personne(AuClavier, TELEPHONE):
            document, coordonnees, voeux, semaine = onglets = self.entrer_partout(personne, 4)
            for onglet, page in (document, 10), (coordonnees, 19), (voeux, 23):
                aller(onglet, 0, page)
            document.actionner("Modifier")
            document.joindre(fichier)
            coordonnees.remplir("E-mail", "r&d@x.test")
            voeux.actionner("mardi 12h30")
            document.freiner(envoi=2_000_000)
            for onglet in document, coordonnees, voeux:
                onglet.lancer("Enregistrer")
            for _ in range(20):
                semaine.lancer("Semaine précédente")
                semaine.lancer("Semaine suivante")
            for onglet in onglets:
                onglet.patienter()
                self.assertEqual(onglet.tous(".erreur, dialog"), [])
            semaine.trouver(".cours")
            for genre in PROGRAMME, COORDONNEES, VOEUX:
                self.donnees.attendre("saisie", genre=genre)
            self.assertEqual(personne.echecs, [])

            cle = json.loads(personne.evaluer("sessionStorage['sylvaro.session.0']"))["etat"]["cle"]
            self.assertNotIn(cle, personne.evaluer(CE_QUI_RESTE))

    def test_un_onglet_s_ouvre_pendant_l_envoi_d_un_document(self):
        """The first one was alone until then."""
        self.a_midi()
        self.ouvrir()
        fichier = self.dossier / "gros.pdf"
        fichier.write_bytes(bytes(4_000_000))
        premier = self.entrer(ENSEIGNANT)
        aller(premier, 0, 10)
        premier.actionner("Modifier")
        premier.joindre(fichier)
        premier.freiner(envoi=1000)
        premier.lancer("Enregistrer")
        premier.attendre("essai.fonctions.at(-1) == null")
        second = premier.autre_onglet()
        self.addCleanup(second.fermer_l_onglet)
        second.ouvrir(f"{self.site}/{ENSEIGNANT}")
        second.trouver(".attente")
        premier.freiner()
        second.trouver(".cours")
        self.donnees.attendre("saisie", genre=PROGRAMME)
        premier.attendre("!document.querySelector('.erreur, dialog')")

    def test_la_sortie_d_un_seul_les_ferme_tous(self):
        """At once, even while one sends a document. But what isn't saved stays in sight."""
        self.ouvrir()
        fichier = self.dossier / "gros.pdf"
        fichier.write_bytes(bytes(4_000_000))
        premier, deuxieme, troisieme = self.entrer_partout(self.personne(), 3)
        aller(deuxieme, 0, 10)
        deuxieme.actionner("Modifier")
        deuxieme.joindre(fichier)
        deuxieme.freiner(envoi=1000)
        deuxieme.lancer("Enregistrer")
        deuxieme.attendre("essai.fonctions.at(-1) == null")
        premier.actionner("Se déconnecter")
        troisieme.lire("Se connecter")
        self.assertNotIn(b"AjouterConnexion (HttpEspace_Enseignants,\"Utilisateur", self.web.lire("/connexionencours.html")[1])
        self.assertEqual(deuxieme.evaluer("essai.appels"), 1)
        deuxieme.freiner()
        deuxieme.remplir("Mot de passe", "enseignant")
        deuxieme.actionner("Se connecter")
        self.donnees.attendre("saisie", genre=PROGRAMME)
        deuxieme.attendre("!document.querySelector('.erreur, dialog')")
        troisieme.recharger()
        troisieme.trouver(".cours")

        # Who leaves doesn't get into the session of somebody else who has come since.
        se_connecter(premier, "castel", "enseignant")
        premier.trouver(".utilisateur", "Castel")
        deuxieme.actionner("Se déconnecter")
        deuxieme.lire("Se connecter")
        premier.actionner("Semaine précédente")
        self.assertEqual(premier.tous(".erreur"), [])


banc.lancer()
