"""The server with its windows, which need no screen here: it publishes, and stops in order."""
import http.server
import os
import sys
import threading
import unittest.mock

import banc


def fenetre_d_essai(nom):
    """The command that runs one of the servers of FenetrePilotee_test.cpp."""
    return [sys.argv[1], "--gtest_also_run_disabled_tests", f"--gtest_filter={nom}.*", "--gtest_brief=1"]


class Fenetre(banc.Essai):
    def test_publie_comme_le_serveur(self):
        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen"))
        self.regler()
        doublure = self.doublure()
        self.identifier()
        serveur = self.serveur("-P", doublure.pret["planning"], "-CT", doublure.pret["controleur"],
                               commande=[banc.programme().with_name("sylvaro-fenetre")])
        serveur.attendre(banc.PUBLIE)
        self.assertEqual(serveur.lire("/etudiant")[0], 200)
        self.assertTrue((self.dossier / "sylvaro.verrou").exists())

    def test_cherche_la_version_d_un_pair_plus_recent(self):
        demandes = []

        class Service(http.server.BaseHTTPRequestHandler):
            def do_POST(self):
                demandes.append(self.rfile.read(int(self.headers["Content-Length"])).decode())
                self.send_error(503)

            def log_message(self, *_):
                pass

        service = http.server.HTTPServer(("127.0.0.1", 0), Service)
        self.addCleanup(service.server_close)
        threading.Thread(target=service.serve_forever, daemon=True).start()
        self.addCleanup(service.shutdown)

        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen", no_proxy="*"))
        self.regler()
        self.inscrire_au_registre("Software\\Orvane\\Services", EspaceDeNoms="urn:essai", JetonMaj="JETON")
        (self.dossier / "Options CommunProduits.xml").write_text(
            '<Options><Boolean nom="majautoserviceweb.urltestactive" val="1"/>'
            f'<String nom="majautoserviceweb.urltest">http://127.0.0.1:{service.server_port}/</String></Options>')
        doublure = self.doublure("-c", "version 10.0.5.9")
        self.identifier()
        serveur = self.serveur("-P", doublure.pret["planning"], "-CT", doublure.pret["controleur"],
                               commande=fenetre_d_essai("FenetreAcceptee"))
        self.assertEqual(serveur.compter("Oui : .*Options CommunProduits"), 1)
        serveur.attendre("-MettreAJour 10.0.5.9")
        serveur.attendre(banc.PUBLIE)
        banc.attendre(lambda: demandes)
        self.assertIn("&lt;SousRelease&gt;9&lt;/SousRelease&gt;", demandes[0])
        serveur.arreter()
        self.assertEqual(len(demandes), 1)
    def test_demande_ce_qui_manque_et_garde_ce_qui_est_dit(self):
        """With the server of FenetrePilotee_test.cpp, which is given neither an account nor a planning."""
        self.regler()
        doublure = self.doublure()
        serveur = self.serveur("-CT", doublure.pret["controleur"],
                               commande=fenetre_d_essai("FenetrePilotee"))
        serveur.attendre("retrouver la liste")
        self.assertEqual(serveur.terminer(), 0, serveur.lignes)
        logins = [(login["role"], login["login"]) for login in doublure.tous("login")]
        self.assertEqual(logins, [("controleur", "SECRETARIAT"), ("serveur", "SERVEURWEB"), ("serveur", "SERVEURWEB")])
        self.assertEqual(len([accueil for accueil in doublure.tous("accueil") if accueil["role"] == "controleur"]), 3)

    def test_un_compte_refuse_est_redemande_et_un_renoncement_dure(self):
        self.regler()
        doublure = self.doublure()
        self.identifier("SERVEURWEB", "FAUX")
        serveur = self.serveur("-ST", doublure.pret["serveur"], commande=fenetre_d_essai("FenetreRefusee"))
        serveur.attendre("fermer")
        self.assertEqual(serveur.terminer(), 0, serveur.lignes)
        self.assertEqual((len(doublure.tous("accueil")), len(doublure.tous("authentification"))), (1, 1))

    def test_un_planning_qui_arrive_laisse_finir_l_administrateur(self):
        self.regler()
        doublure = self.doublure("-c", "service Socle non")
        self.identifier()
        serveur = self.serveur("-P", "Socle", "-CT", doublure.pret["controleur"],
                               commande=fenetre_d_essai("FenetreOccupee"))
        serveur.attendre("régler une option")
        doublure.commander("service", "Socle", "oui")
        self.assertEqual(serveur.attendre("options (.*)")[1], "gardées")
        self.assertEqual(serveur.terminer(), 0, serveur.lignes)

    def test_un_second_lancement_ramene_la_fenetre(self):
        self.enterContext(unittest.mock.patch.dict(os.environ, QT_QPA_PLATFORM="offscreen"))
        self.regler()
        commande = fenetre_d_essai("FenetreReduite")
        serveur = self.serveur(commande=commande)
        serveur.attendre("réduire")
        second = banc.subprocess.Popen(commande, env=banc.environnement(self.dossier))
        self.addCleanup(second.wait)
        self.addCleanup(second.terminate)
        serveur.attendre("revenir")
        self.assertEqual(serveur.terminer(), 0, serveur.lignes)

    def test_dit_qu_il_lui_faut_un_ecran(self):
        absents = dict.fromkeys(("DISPLAY", "WAYLAND_DISPLAY", "QT_QPA_PLATFORM"), "")
        self.enterContext(unittest.mock.patch.dict(os.environ, absents))
        lance = banc.subprocess.run([banc.programme().with_name("sylvaro-fenetre")], env=banc.environnement(self.dossier),
                                    capture_output=True, text=True, timeout=banc.DELAI)
        self.assertEqual((lance.returncode, "a besoin d'un écran" in lance.stderr), (1, True), lance.stderr)


if __name__ == "__main__":
    banc.lancer()
