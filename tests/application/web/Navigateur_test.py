"""The web client in a browser, against the server and the sample faculty: its pages, its ways in and its entries."""

import email
import http.server
import json
import threading
import urllib.parse

import banc
import client_web
import pont_cas
from chromium import Chromium
from serveur_smtp import ServeurSmtp

COMPTES = {"enseignant": ("marchand", "enseignant"), "etudiant": ("camille.martin", "etudiant"),
           "secretariat": ("secretariat", "scolarite"), "appariteur": ("joel.rabier", "appariteur")}
BUREAU, TELEPHONE = 1400, 390
SEMAINE = 9  # the one before the run, whatever its day
SALLES_LIBRES = ("/12", "/27")
PIEGE = "<img src=x onerror=alert(1)> & Cie"


class Personne(Chromium):
    """Acts on what is in front: the last dialog, or else the page."""

    DEVANT = "([...document.querySelectorAll('dialog[open]')].at(-1) ?? document)"

    def prendre_un_ecran(self, largeur):
        self.commander("Emulation.setDeviceMetricsOverride", width=largeur, height=900, deviceScaleFactor=1, mobile=False)

    def element(self, selecteur, texte=""):
        """An expression for the first that holds this text, once there is one."""
        expression = (f"[...{self.DEVANT}.querySelectorAll({json.dumps(selecteur)})]"
                      f".find((e) => (e.ariaLabel + e.textContent).includes({json.dumps(texte)}))")
        self.attendre(expression)
        return expression

    def patienter(self):
        """Until nothing has been awaited for three frames: a page asks for its data once it is drawn."""
        self.commander("Runtime.evaluate", awaitPromise=True, expression="""(async () => {
            for (let calmes = 0; calmes < 3; calmes = document.querySelector('[aria-busy=true], .attente') ? 0 : calmes + 1)
                await new Promise((suite) => requestAnimationFrame(() => setTimeout(suite)));
        })()""")

    def cliquer(self, texte, selecteur="button:enabled"):
        self.evaluer(f"{self.element(selecteur, texte)}.click()")
        self.patienter()

    def taper(self, texte, selecteur="input"):
        self.evaluer(f"{self.element(selecteur)}.select()")
        self.commander("Input.insertText", text=texte)
        self.patienter()

    def aller(self, ancre):
        self.evaluer(f"location.hash = {json.dumps(ancre)}")
        self.attendre(f"document.querySelector('a[aria-current][href={json.dumps(ancre)}]')")
        self.patienter()

    def choisir_la_semaine(self):
        self.cliquer("", f".semaines button:nth-child({SEMAINE})")

    def tous(self, selecteur, propriete="textContent"):
        return self.evaluer(f"[...document.querySelectorAll({json.dumps(selecteur)})].map((e) => e.{propriete})")

    def enregistrer(self):
        self.cliquer("Enregistrer")
        self.attendre("document.querySelector('.annonces').textContent")


class Pont(http.server.BaseHTTPRequestHandler):
    """Relays to the server's `web`, and vouches for its `ident`."""

    def do_GET(self):
        reponse = self.server.web.demander(self.path)
        self.repondre(reponse, reponse.corps)

    def do_POST(self):
        corps = self.rfile.read(int(self.headers["Content-Length"])) + f"&parametresCAS={self.server.ident}".encode()
        reponse = self.server.web.demander(self.path, corps)
        self.repondre(reponse, client_web.dechiffrer_trame(reponse.corps.decode(), banc.CLE_ENT).encode())

    def repondre(self, reponse, corps):
        self.send_response(reponse.status)
        self.send_header("Content-Type", reponse.headers["Content-Type"])
        self.end_headers()
        self.wfile.write(corps)

    def log_message(self, *_):
        pass


class Faculte(banc.Essai):
    def ouvrir(self, *options):
        self.donnees, self.web = self.publier("--source", "faculte", *options)
        self.site = f"http://127.0.0.1:{self.web.port}"

    def personne(self):
        personne = self.enterContext(Personne())
        personne.prendre_un_ecran(BUREAU)
        self.addCleanup(lambda: self.assertEqual(personne.echecs, []))
        return personne

    def entrer(self, espace, personne=None):
        personne = personne or self.personne()
        personne.ouvrir(f"{self.site}/{espace}")
        if compte := COMPTES.get(espace.removeprefix("mobile.")):
            personne.taper(compte[0], "[name=username]")
            personne.taper(compte[1], "[name=password]")
            personne.cliquer("Se connecter")
        personne.element("header")
        personne.patienter()
        return personne


class Pages(Faculte):
    def test_chaque_page_de_chaque_espace_s_affiche(self):
        self.choisir("Options SY Debug", {"Espace mobile appariteur": True})
        self.ouvrir()
        pages = {"enseignant": 24, "etudiant": 21, "invite": 11, "secretariat": 24, "appariteur": 6,
                 "mobile.enseignant": 3, "mobile.etudiant": 3, "mobile.appariteur": 2}
        personne = self.personne()
        for espace, nombre in pages.items():
            with self.subTest(espace):
                personne.prendre_un_ecran(TELEPHONE if "mobile" in espace else BUREAU)
                self.assertEqual(self.parcourir(self.entrer(espace, personne)), nombre)
                self.assertEqual(personne.echecs, [])

    def parcourir(self, personne):
        """Answers how many pages there are."""
        vues = set()
        while restantes := [ancre for ancre in personne.tous("nav a", "hash") if ancre not in vues]:
            ancre = restantes[-1]
            vues.add(ancre)
            personne.aller(ancre)
            if personne.tous(".recherche"):
                if not personne.tous(".resultats"):
                    personne.taper("Martin Camille")
                personne.cliquer("", ".resultats button")
            if not ancre.endswith(SALLES_LIBRES):
                self.assertEqual(personne.tous(".erreur"), [], ancre)
                self.assertTrue(personne.tous("main :is(table, .grille, .carreau, .carte, .vide)"), ancre)
        return len(vues)

    def test_un_libelle_n_est_jamais_du_html(self):
        self.ouvrir()
        personne = self.entrer("etudiant")
        self.donnees.commander("modifier", "MATIERE", self.donnees.lignes("MATIERE", Libelle="Probabilités")[0]["Ident"], f"Libelle={PIEGE}")
        banc.attendre(lambda: personne.aller("#/0/20") or personne.aller("#/0/11") or PIEGE in personne.tous("td"))
        personne.aller("#/0/0")
        personne.choisir_la_semaine()
        personne.cliquer(PIEGE)
        self.assertEqual((personne.tous("dialog h2"), personne.tous("img")), ([PIEGE], []))


class Entrees(Faculte):
    def setUp(self):
        super().setUp()
        self.regler(**pont_cas.REGLAGES, PERMETTREACCESETUDIANT=1)
        self.ouvrir()
        self.camille = self.donnees.lignes("ELEVE", IdentifiantConnexion="camille.martin")[0]["Ident"]

    def test_par_un_jeton(self):
        identification, secret = pont_cas.Pont(self.web).demander_jeton(client_web.ETUDIANT, self.camille)
        cadres = (f'<iframe src="framejeton" name="{secret}"></iframe>'
                  f'<iframe src="etudiant?identifiant={identification}" width="1300" height="800"></iframe>')
        personne = self.personne()
        personne.ouvrir(f"{self.site}/framejeton")
        personne.evaluer(f"document.body.innerHTML = {json.dumps(cadres)}")
        personne.attendre("frames[1].document.querySelector('.seance')")
        self.assertIn("Camille", personne.evaluer("frames[1].document.querySelector('.utilisateur').textContent"))

    def test_derriere_un_pont(self):
        pont = self.enterContext(http.server.ThreadingHTTPServer(("127.0.0.1", 0), Pont))
        pont.web, pont.ident = self.web, self.camille
        threading.Thread(target=pont.serve_forever).start()
        self.addCleanup(pont.shutdown)
        personne = self.personne()
        personne.ouvrir(f"http://127.0.0.1:{pont.server_port}/etudiant")
        personne.element(".seance")
        personne.element(".utilisateur", "Camille")


class Saisies(Faculte):
    def test_une_absence_se_voit_dans_un_autre_navigateur(self):
        self.ouvrir()
        enseignante, etudiante = self.entrer("enseignant"), self.entrer("etudiant")
        etudiante.aller("#/0/14")
        avant = len(etudiante.tous("tbody tr"))
        enseignante.aller("#/25/13")
        enseignante.choisir_la_semaine()
        enseignante.cliquer("Tutorat")
        enseignante.cliquer("Martin Camille", "label")
        enseignante.enregistrer()
        etudiante.aller("#/0/20")
        etudiante.aller("#/0/14")
        self.assertEqual(len(etudiante.tous("tbody tr")), avant + 1)

    def test_un_document_se_telecharge_sous_son_nom(self):
        self.ouvrir()
        fichier = self.dossier / "été & c++ #1 50%.pdf"
        fichier.write_bytes(bytes(range(256)) * 400)
        enseignante = self.entrer("enseignant")
        enseignante.aller("#/0/10")
        enseignante.cliquer("Modifier", "li button")
        enseignante.taper(PIEGE)
        champ = enseignante.commander("Runtime.evaluate", expression=enseignante.element("[type=file]"))["result"]
        enseignante.commander("DOM.setFileInputFiles", files=[str(fichier)], objectId=champ["objectId"])
        enseignante.element("dialog *", fichier.name)
        enseignante.enregistrer()
        self.assertEqual(len(self.donnees.lignes("CTN", Nom=PIEGE)), 1)

        etudiante = self.entrer("etudiant")
        etudiante.choisir_la_semaine()
        etudiante.cliquer("Tutorat")
        etudiante.cliquer("Séances")
        lien = etudiante.evaluer(f"{etudiante.element('a', fichier.name)}.href").removeprefix(self.site)
        self.assertEqual(urllib.parse.unquote(urllib.parse.urlsplit(lien).path.rpartition("/")[2]), fichier.name)
        banc.attendre(lambda: self.web.lire(lien) == (200, fichier.read_bytes()))

    def test_un_refus_garde_ce_qui_est_tape(self):
        self.ouvrir()
        etudiante = self.entrer("etudiant")
        etudiante.aller("#/0/19")
        etudiante.taper("r&d@x.test", "[type=email]")
        self.donnees.commander("resultat", json.dumps({"exception": "Non"}))
        etudiante.cliquer("Enregistrer")
        etudiante.element(".erreur")
        self.assertEqual(self.donnees.lignes("ELEVE", Email="r&d@x.test"), [])
        etudiante.enregistrer()
        self.assertEqual(len(self.donnees.lignes("ELEVE", Email="r&d@x.test")), 1)

    def test_un_courrier_previent_d_une_annulation(self):
        smtp = ServeurSmtp()
        self.regler_smtp(smtp, NomExpediteur="Sciences")
        self.ouvrir()
        enseignante = self.entrer("enseignant")
        enseignante.aller("#/0/24")
        enseignante.cliquer("Algorithmique")
        enseignante.cliquer("Prévenir")
        enseignante.taper("Report & excuses", "textarea")
        enseignante.cliquer("Envoyer")
        enveloppe = banc.attendre(lambda: [e for e in smtp.enveloppes if "camille.martin@etu.univ.example" in e.rcpt_tos])[0]
        textes = [partie.get_payload(decode=True) for partie in email.message_from_bytes(enveloppe.content).walk()]
        self.assertRegex(b"".join(filter(None, textes)), b"Report &(amp;)? excuses")


banc.lancer()
