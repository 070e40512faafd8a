"""The ways into a space, and what a browser is told when a way is closed."""

import http.server
import json
import re
import subprocess
import threading

import banc
import client_web
import pont_cas
from faculte import (COMPTES, ENSEIGNANT, ETUDIANT, INVITE, SECRETARIAT, Faculte, aller, chercher, montrer_le_samedi, ouvrir_le_tutorat,
                     se_connecter)
from personne import RACINE

JETON_CONSOMME, JETON_DIRECT = 1, 4
GESTIONNAIRE_DE_MOTS_DE_PASSE = """essai.cible.username.value = "camille.martin";
                                   essai.cible.password.value = "etudiant";
                                   essai.cible.requestSubmit();"""
PIEGE = "<img src=x onerror=alert(1)> & Cie"


class Pont(http.server.BaseHTTPRequestHandler):
    """Relays to the server's `web`, and vouches for its `ident`."""

    def do_GET(self):
        reponse = self.server.web.demander(self.path)
        self.repondre(reponse, reponse.corps)

    def do_POST(self):
        corps = self.rfile.read(int(self.headers["Content-Length"])) + f"&parametresCAS={self.server.ident}".encode()
        reponse = self.server.web.demander(self.path, corps)
        refus = reponse.corps.startswith(b"0__0&&")  # it isn't encrypted for the bridge
        self.repondre(reponse, reponse.corps if refus else client_web.dechiffrer_trame(reponse.corps.decode(), banc.CLE_ENT).encode())

    def repondre(self, reponse, corps):
        self.send_response(reponse.status)
        self.send_header("Content-Type", reponse.headers["Content-Type"])
        self.end_headers()
        self.wfile.write(corps)

    def log_message(self, *_):
        pass


class AutreSite(http.server.BaseHTTPRequestHandler):
    """It has one page."""

    def do_GET(self):
        self.send_response(200)
        self.send_header("Content-Type", "text/html; charset=UTF-8")
        self.end_headers()
        self.wfile.write(self.server.page.encode())

    def log_message(self, *_):
        pass


def voir_sa_semaine(personne, nom):
    montrer_le_samedi(personne)
    personne.examiner(nom, "Tutorat", "Martin Camille")


def ouvrir_un_site(essai, sorte):
    """A small one beside ours."""
    site = essai.enterContext(http.server.ThreadingHTTPServer(("127.0.0.1", 0), sorte))
    threading.Thread(target=site.serve_forever).start()
    essai.addCleanup(site.shutdown)
    return site


class DepuisUnAutreSite(Faculte):
    def test_il_montre_un_espace_et_ne_fait_suspendre_personne(self):
        """Its page is full of pictures and forms that point to ours, as somebody would write them who has been here."""
        self.ouvrir()
        helene = client_web.Client(self.web.port, client_web.ENSEIGNANTS)
        helene.connecter(*COMPTES[ENSEIGNANT])
        lien = next(helene.appeler("PageProgramme", client_web.signature(helene.moi, 0, 10)).iter("Url")).text
        images = [f'<img src="{self.site}/{lien.replace("cheminsecurise", f"cheminsecurise{rang}", 1)}">' for rang in range(10)]
        formulaires = [f'<iframe name="{rang}"></iframe><form method="post" target="{rang}" action="{self.site}/{route}">'
                       f'<input name="session" value="{helene.numero}"></form>'
                       for rang, route in enumerate(("appelfonction", "uploadfichier") * 5)]
        site = ouvrir_un_site(self, AutreSite)
        site.page = (f'<iframe src="{self.site}/{INVITE}" width="1300" height="800"></iframe>{"".join(images + formulaires)}'
                     "<script>for (const formulaire of document.forms) formulaire.submit()</script>")

        personne = self.personne()
        personne.ouvrir(f"http://localhost:{site.server_port}/")
        banc.attendre(lambda: b"HttpEspace_Invites" in self.web.lire("/connexionencours.html")[1])
        banc.attendre(lambda: all(self.journal("Evenements").count(texte) == 10 for texte in ("cheminexpire.htm", '"403"')))
        personne.ouvrir(f"{self.site}/{ETUDIANT}")
        se_connecter(personne, *COMPTES[ETUDIANT])
        voir_sa_semaine(personne, "apres-un-autre-site")


class SansMotDePasse(Faculte):
    def preparer(self, **reglages):
        self.regler(**pont_cas.REGLAGES, **reglages)
        self.ouvrir()
        self.camille = self.ident("ELEVE", IdentifiantConnexion="camille.martin")

    def jeton(self, **ou):
        return pont_cas.Pont(self.web).demander_jeton(client_web.ETUDIANT, self.camille, **ou)

    def test_par_un_jeton(self):
        """Into a space that only the workspace opens."""
        self.preparer()
        personne = self.personne()
        for page, ou, texte in ("etudiant", {}, "Tutorat"), ("direct", dict(onglet=0, sous_onglet=20, acces=JETON_DIRECT), "Groupe B"):
            identification, secret = self.jeton(**ou)
            cadres = (f'<iframe src="framejeton" name="{secret}"></iframe>'
                      f'<iframe src="{page}?identifiant={identification}" width="1300" height="800"></iframe>')
            personne.ouvrir(f"{self.site}/framejeton?{page}")
            personne.evaluer(f"document.body.innerHTML = {json.dumps(cadres)}")
            personne.attendre(f"/Martin Camille[^]*{texte}/.test(frames[1].document.body.innerText)")
            self.assertEqual(personne.echecs, [])

        # A spent token leaves the password, and still says which page to open.
        personne.ouvrir(f"{self.site}/direct?identifiant={self.jeton(onglet=0, sous_onglet=14, acces=JETON_CONSOMME)[0]}")
        se_connecter(personne, *COMPTES[ETUDIANT])
        personne.examiner("direct", "Maladie avec certificat")

    def test_derriere_un_pont(self):
        self.preparer(PERMETTREACCESETUDIANT=1)
        pont = ouvrir_un_site(self, Pont)
        pont.web, pont.ident = self.web, self.camille
        personne = self.personne()
        personne.ouvrir(f"http://127.0.0.1:{pont.server_port}/etudiant")
        voir_sa_semaine(personne, "pont")
        aller(personne, 0, 19)
        personne.remplir("E-mail", "r&d@x.test")
        self.finir_les_sessions()
        personne.actionner("Enregistrer")
        banc.attendre(lambda: self.donnees.lignes("ELEVE", Email="r&d@x.test"))
        personne.attendre("!document.querySelector('.erreur')")
        personne.actionner("Se déconnecter")
        personne.examiner("sortie", "Vous êtes déconnecté")


class ParMotDePasse(Faculte):
    def test_du_mauvais_mot_de_passe_a_la_session_expiree(self):
        self.ouvrir()
        personne = self.personne()
        personne.ouvrir(f"{self.site}/etudiant")
        personne.trouver("form")
        self.finir_les_sessions()  # nobody has come for long
        se_connecter(personne, "camille.martin", "faux")
        personne.examiner("mot-de-passe-faux", "Vérifiez votre saisie", erreur=True)
        se_connecter(personne, *COMPTES[ETUDIANT])
        voir_sa_semaine(personne, "semaine")

        aller(personne, 0, 20)
        personne.recharger()
        personne.lire("Groupe B")
        personne.evaluer("history.back()")
        voir_sa_semaine(personne, "retour")

        # After three minutes without a call, a key tells the server that somebody is still there.
        personne.evaluer("Date.now = ((maintenant) => () => maintenant() + 180_000)(Date.now)")
        personne.presser("Tab")
        personne.patienter()
        self.assertEqual(personne.evaluer("essai.fonctions.at(-1)"), "Presence")
        personne.actionner("Semaine précédente")
        personne.examiner("presence", "Tutorat")

        self.finir_les_sessions()
        personne.actionner("Semaine précédente")
        personne.examiner("session-expiree", "Veuillez recharger la page", erreur=True)
        self.assertEqual(personne.tous(".cours"), [])
        personne.actionner("Recharger la page")
        personne.trouver("form")
        personne.evaluer(GESTIONNAIRE_DE_MOTS_DE_PASSE)
        personne.actionner("Se déconnecter")
        personne.lire("Se connecter")
        self.assertEqual(personne.evaluer("sessionStorage.length"), 0)

    def test_des_homonymes_se_choisissent(self):
        self.ouvrir()
        self.donnees.commander("modifier", "RESSOURCE", self.ident("RESSOURCE", Nom="Castel"), "Nom=Marchand", "Prenom=Hélène", "Code=CASTEL")
        invite = client_web.Client(self.web.port, client_web.INVITES)  # only one: each new session counts against the address
        banc.attendre(lambda: "Castel" not in invite.chercher(client_web.ENSEIGNANT))
        personne = self.personne()
        personne.ouvrir(f"{self.site}/{ENSEIGNANT}")
        se_connecter(personne, *COMPTES[ENSEIGNANT])
        personne.examiner("homonymes", "Plusieurs personnes", erreur=True)
        personne.choisir("Vous êtes", "Marchand Hélène (CASTEL)")
        self.finir_les_sessions()  # the number chosen was that session's
        personne.actionner("Se connecter")
        personne.attendre("document.querySelector('.erreur') && essai.trouver('select', 'Vous êtes').selectedIndex == 0")
        personne.choisir("Vous êtes", "Marchand Hélène (CASTEL)")
        personne.actionner("Se connecter")
        personne.lire("M. Marchand Hélène")

    def test_un_serveur_qui_ne_publie_plus_dit_quand_revenir(self):
        self.ouvrir()
        personne = self.entrer(ETUDIANT)
        self.donnees.commander("service", self.donnees.pret["planning"], "non")
        banc.attendre(lambda: self.web.lire("/etudiant")[0] == 503)
        personne.actionner("Semaine précédente")
        personne.lire("Réessayez dans quelques minutes")
        personne.recharger()
        personne.echecs.clear()
        personne.examiner("non-publie", "réessayer dans quelques instants")
        personne.ouvrir(f"{self.site}/cheminexpire.htm")
        personne.examiner("lien-expire", "Ce lien a expiré")

    def test_un_onglet_des_invites_demande_le_sien(self):
        self.ouvrir("-c", "regler Espace:2/Onglet:5/AvecMotDePasse true", "-c", "regler Espace:2/Onglet:5/MotDePasse sésame")
        personne = self.entrer(INVITE)
        aller(personne, 5, 5)
        personne.remplir("Mot de passe", "orge")
        personne.actionner("Valider")
        personne.examiner("onglet-refuse", "incorrect", erreur=True)
        personne.commander("Input.insertText", text="sésame")  # over the wrong one
        personne.presser("Enter")
        personne.examiner("onglet-ouvert", "Choisissez une salle")
        chercher(personne, "Amphi Fermat")
        personne.lire("Tutorat")

    def test_sans_onglet_du_compte_la_page_se_rouvre_autant_qu_avec(self):
        self.ouvrir("-c", "publier Espace:7/Onglet:0/Onglet:1 non")
        personne = self.personne()
        for _ in range(9):
            personne.ouvrir(f"{self.site}/{SECRETARIAT}")
            personne.trouver("form")
        se_connecter(personne, *COMPTES[SECRETARIAT])
        personne.lire("Lenoir")

    def test_la_base_ne_garde_que_douze_caracteres_d_une_secretaire(self):
        """So none could be as long as the shortest that the others may choose."""
        self.ouvrir("-c", "regler Espace:0/LongueurMotDePasse 13")
        self.donnees.commander("modifier", "Utilisateur", self.ident("Utilisateur", Nom="Lenoir"), "MotDePasse=TROUBADOUR+3")
        secretaire = client_web.Client(self.web.port, client_web.SECRETARIAT)
        banc.attendre(lambda: secretaire.connecter("secretariat", "TROUBADOUR+3"))
        personne = self.personne()
        personne.ouvrir(f"{self.site}/{SECRETARIAT}")
        se_connecter(personne, "secretariat", "troubadour+3sonnettes")
        personne.lire("Lenoir")

    def test_sans_identification_un_etudiant_se_cherche(self):
        self.ouvrir("-c", "regler Espace:1/AvecIdentification false")
        personne = self.personne()
        for espace in ETUDIANT, f"mobile.{ETUDIANT}":
            personne.ouvrir(f"{self.site}/{espace}")
            chercher(personne, "Martin Camille")
            montrer_le_samedi(personne)
            personne.examiner(f"anonyme-{espace}", "Tutorat")


class Textes(Faculte):
    def test_un_libelle_n_est_jamais_du_html(self):
        self.ouvrir()
        self.donnees.commander("modifier", "MATIERE", self.ident("MATIERE", Libelle="Algorithmique"), f"Libelle={PIEGE}")
        personne = self.entrer(ETUDIANT)
        banc.attendre(lambda: aller(personne, 0, 20) or aller(personne, 0, 11) or PIEGE in personne.tous("td"))
        aller(personne, 0, 0)
        ouvrir_le_tutorat(personne)
        self.assertEqual((personne.tous("h2"), personne.evaluer("document.images.length")), ([PIEGE], 0))

    def test_un_module_de_langue_change_tous_ceux_des_pages(self):
        """It writes them in Cyrillic letters: whatever stays in Latin ones is the planning's."""
        module = subprocess.run([RACINE / "tools/module-de-langue"], capture_output=True, encoding="utf-8", check=True).stdout
        lignes = [f"{balise}{re.sub(r'&[a-z]+;|[A-Za-zÀ-ÿœ]', 'ж', texte)}</chaine>"
                  for balise, texte in re.findall(r'(<chaine cle="TextesPages_RS_(?!Client_Langue)\w+">)([^<]*)', module)]
        lignes.append('<chaine cle="TextesPages_RS_Client_Langue">ru</chaine>')
        (self.dossier / "Russe.xml").write_text(f"<chaines>{''.join(lignes)}</chaines>", encoding="utf-8")
        (self.dossier / "Config.lng").write_text("Defaut=Russe.xml\n")
        self.ouvrir()
        personne = self.personne()
        personne.ouvrir(f"{self.site}/{ENSEIGNANT}")
        for champ, texte in zip(("username", "password"), COMPTES[ENSEIGNANT]):
            personne.remplir("", texte, f"[name={champ}]")
        self.assertNotRegex(personne.tous("form")[0], "[a-z]")
        personne.presser("Enter")
        personne.lire("Tutorat")
        self.assertNotRegex("".join(personne.tous("header button, h1, h2, .outils > :not(label), label > span")), "[a-z]")
        self.assertEqual(personne.evaluer("document.documentElement.lang"), "ru")


banc.lancer()
