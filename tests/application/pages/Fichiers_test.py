"""The files that the executable carries, the step that embeds them, and those that it reads from the disk."""

import hashlib
import pathlib
import re
import shutil
import subprocess
import zlib
from xml.etree import ElementTree

import banc

RACINE = pathlib.Path(__file__).resolve().parents[3]
PUBLIES = banc.programme().parent / "client/wwwroot"
CONSTANTE = (RACINE / "src/http/published/catalogue/ConstanteCRC.inc").read_text().split('"')[1]


def crc32(octets):
    """The common one, less what its first register and its last inversion add: they depend on the length alone."""
    return zlib.crc32(octets) ^ zlib.crc32(bytes(len(octets)))


def empreinte(octets):
    return hashlib.sha256(f"{crc32(octets)}{CONSTANTE}".encode()).hexdigest().upper()


def node(script):
    return subprocess.run(["node", "-"], input=script, capture_output=True, check=True).stdout.decode()


class DansLExecutable(banc.Essai):
    def test_il_sert_seul_chaque_fichier_declare(self):
        serveur = self.serveur(commande=[shutil.copy(banc.programme(), self.dossier)])
        noms = [nom.text for nom in ElementTree.parse(PUBLIES / "espace/Declaration/client.xml").iter("nom")]
        self.assertIn("client.js", noms)
        for nom in noms:
            nom = nom.replace("_MOINS_", "-").replace("\\", "/")
            self.assertEqual(serveur.lire(f"/{nom.upper()}"), (200, (PUBLIES / nom).read_bytes()), nom)
        self.assertEqual(serveur.demander("/xsl/liste.xsl").headers["Content-Type"], "text/xml")
        for chemin in "/espace/Declaration/main.xml", "/E_x/client.js", "/../sylvaro.xcfg", "/testjeton.html", "/appelfonction":
            self.assertEqual(serveur.lire(chemin)[0], 404, chemin)

    def test_un_octet_change_arrete_le_demarrage(self):
        programme = banc.programme().read_bytes()
        for nom, repere in ("client.js", (PUBLIES / "client.js").read_bytes()[5000:5050]), ("client.xml", b"<nom>client.css<"):
            self.assertEqual(programme.count(repere), 1)
            copie = pathlib.Path(shutil.copy(banc.programme(), self.dossier))
            copie.write_bytes(programme.replace(repere, bytes([repere[0] ^ 1]) + repere[1:]))
            fin = subprocess.run([copie], env=banc.environnement(self.dossier), capture_output=True, text=True, timeout=banc.DELAI)
            self.assertNotEqual(fin.returncode, 0)
            self.assertRegex(fin.stderr, rf"Fichiers altérés :\s+\S*{nom}")

    def test_adresses_et_cache(self):
        _, serveur = self.publier("--source", "faculte")
        feuille, script, textes = re.findall(r'"(E_1_C_[^"]+)"', serveur.lire("/etudiant")[1].decode())
        for adresse, nom in (feuille, "client.css"), (script, "client.js"):
            self.assertEqual(adresse, f"E_1_C_{empreinte((PUBLIES / nom).read_bytes())}/{nom}")
        code = crc32(serveur.lire(f"/{textes}")[1].decode().encode("utf-16-le"))
        self.assertEqual(textes, f"E_1_C_{code}/traductions.js")
        for perime in f"E_1_C_{code + 1}", f"E_5_C_{code}", "E_10_C_":
            self.assertEqual(serveur.lire(f"/{perime}/traductions.js")[0], 404)

        for _ in range(2):
            reponse = serveur.demander(f"/{script}", entetes={"Accept-Encoding": "deflate"})
            self.assertEqual(zlib.decompress(reponse.corps, -15), (PUBLIES / "client.js").read_bytes())
        self.assertEqual((reponse.headers["Cache-Control"], "Expires" in reponse.headers), (None, True))
        self.assertEqual(reponse.headers["Vary"], "Accept-Encoding")
        self.assertEqual(serveur.demander(f"/{textes}").headers["Content-Type"], "application/x-javascript; charset=UTF-8")
        self.assertEqual(serveur.demander("/favicon.ico").headers["Cache-Control"], "no-cache")
        self.assertEqual(serveur.lire(f"/{script}", entetes={"If-Modified-Since": reponse.headers["Last-Modified"]}), (304, b""))
        self.assertEqual(serveur.lire(f"/{script}", entetes={"If-Modified-Since": "Sat, 01 Jan 2000 00:00:00 GMT"})[0], 200)
        for entetes in {}, {"If-Modified-Since": reponse.headers["Last-Modified"]}:
            autre = serveur.demander("/E_1_C_0/client.js", entetes=entetes)  # of a server that has another version
            self.assertEqual(autre.headers["Cache-Control"], "no-store, no-cache, must-revalidate")


class DocumentsJoints(banc.Essai):
    def test_ils_suivent_le_serveur_de_donnees(self):
        doublure, serveur = self.publier("--source", "faculte")
        doublure.commander("creer", "FICHIEREXTERNE", "Genre=2", "CheminRelatif=privé.cou")
        doublure.commander("deposer", 1, "Été C++.pdf", __file__)
        banc.attendre(lambda: "AjouterFichierExterne> docjoint/été c++.pdf" in self.journal("FichiersExternes"))
        banc.attendre((self.dossier / "wwwroot/DocJoint/Été C++.pdf").exists)
        for dossier in "docjoint", "d%6Fcjoint":
            self.assertNotIn(b"import", serveur.lire(f"/FichiersExternes/{dossier}/%C3%A9t%C3%A9%20c%2B%2B.pdf")[1])

        ident = doublure.lignes("FICHIEREXTERNE", CheminRelatif="Été C++.pdf")[0]["Ident"]
        doublure.commander("modifier", "FICHIEREXTERNE", ident, "CheminRelatif=Hiver.pdf")
        banc.attendre(lambda: "AjouterFichierExterne> docjoint/hiver.pdf" in self.journal("FichiersExternes"))
        self.assertIn("EnleverFichierExterne> docjoint/été c++.pdf", self.journal("FichiersExternes"))
        self.assertNotIn("privé", self.journal("FichiersExternes"))


class Embarquement(banc.Essai):
    def setUp(self):
        super().setUp()
        self.racine = shutil.copytree(PUBLIES, self.dossier / "wwwroot")

    def embarquer(self):
        fin = subprocess.run([RACINE / "tools/embarquer", self.racine, self.dossier / "table.cpp"], capture_output=True, text=True)
        return fin.stderr if fin.returncode else (self.dossier / "table.cpp").read_text().replace('"\n"', "")

    def test_un_script_change_a_une_autre_empreinte(self):
        script = (PUBLIES / "client.js").read_bytes() + b";"
        self.assertNotIn(empreinte(script), self.embarquer())
        (self.racine / "client.js").write_bytes(script)
        self.assertIn(empreinte(script), self.embarquer())

    def test_refus(self):
        declaration = self.racine / "espace/Declaration/client.xml"
        declaration.write_text(declaration.read_text().replace("cheminexpire.htm", "client_js"))
        self.assertIn("client_js is declared", self.embarquer())
        (self.racine / "client_js").touch()
        self.assertIn("both be the resource SERVEURHTTP_CLIENT_JS", self.embarquer())


SCRIPT_DIFFICILE = r"""
// The first comment, with a ' quote
var a = 5, b = 2, c = 1, $d = "é // non", résultat = [];
function assert(vrai) { return vrai; }
résultat.push(a - -b, a + +b, a - - -b, a+ ++c, a++ + c, a / b / c, 0x1F, 1.5e+3, 1..toFixed(1));
a
++b
c
--a
var e = 1 // no semicolon
var f = 2 /* nor
here */ var g = /a\/[b]\\/g, h = ('\\' + '\\\'' + "\"" + 'l\'un');
if (a > 100) assert(f(1)); else résultat.push(typeof/**/a, e, f, g.source, h, $d);
/*[IF DEBUG]*/ assert(false); /*[ENDIF DEBUG]*/
function suite() {
    return a
        + b
}
function rien() {
    return
    (a)
}
var i = 1
'un  mot'.split(' ').forEach(function (mot) { résultat.push(mot.replace(/x/, '').match(0 || /^ *\/\/|[/'] +| ?n/)) })
!function () { i++ }()
{ i++ }
console.log(JSON.stringify([résultat, a, b, c, i, suite(), rien()]));
"""
GABARIT = "const nom = 'x';\n// kept\nconsole.log(`l'un   // ${nom}`);\n"


class SurLeDisque(banc.Essai):
    def test_un_script_compacte_fait_la_meme_chose(self):
        fichiers = {"a.js": SCRIPT_DIFFICILE, "b.js": GABARIT, "c.css": "a { background: url(http://h/a.png); /* b */ }"}
        declarations = "".join(f'<fichier commande="numeroter"><nom>{nom}</nom></fichier>' for nom in fichiers)
        fichiers["d.xml"] = f"<fichiers>{declarations}</fichiers>"
        fichiers["espace/Declaration/main.xml"] = "<main><chemin>wwwroot</chemin><declaration>d.xml</declaration></main>"
        (self.dossier / "wwwroot/espace/Declaration").mkdir(parents=True)
        for nom, contenu in fichiers.items():
            (self.dossier / "wwwroot" / nom).write_text(contenu)
        options = ("ActiverOffuscateurJs ActiverOffuscateurCss ActiverTrace SupprimerCommentaires SupprimerCaracteresInutile "
                   "SupprimerAssert SupprimerZonesDebug").split()
        self.choisir("Options Fichiers Internet", {"ActiverLectureRessource": False, **{f"Offuscateur.{nom}": True for nom in options}})
        serveur = self.serveur()

        compacte = serveur.lire("/a.js")[1]
        self.assertLess(len(compacte), 0.75 * len(SCRIPT_DIFFICILE))
        self.assertEqual(node(compacte), node(SCRIPT_DIFFICILE.encode()))
        self.assertEqual(serveur.lire("/b.js")[1].decode("utf-8-sig"), GABARIT)
        self.assertIn("b.js est publié tel quel", (self.dossier / "Journaux/LogOffuscation.log").read_text())
        self.assertEqual(serveur.lire("/c.css")[1].decode("utf-8-sig"), "a { background: url(http://h/a.png); }")

    def test_les_requetes_gardees_ne_menent_pas_plus_loin(self):
        (self.dossier / "wwwroot/requetes").mkdir(parents=True)
        (self.dossier / "wwwroot/requetes/Appel.xml").write_text("<Appel/>")
        self.choisir("Options Librairies", {"debug": True})
        serveur = self.serveur()
        self.assertEqual(serveur.lire("/requetes/Appel.xml"), (200, b"<Appel/>"))
        self.assertEqual(serveur.lire("/requetes/Appel.xml", entetes={"X-Forwarded-For": "192.0.2.1"})[0], 403)
        for chemin in "/requetes/../../sylvaro.xcfg", "/requetes/..\\..\\sylvaro.xcfg":
            self.assertEqual(serveur.lire(chemin)[0], 404)


banc.lancer()
