"""The stand-in as a process, from the other end of its sockets."""

import hashlib
import socket
import unittest
import uuid

from client import Client
from doublure.base import lecture
from doublure.formats.flux import Ecrivain, Lecteur
from doublure.pilotage.processus import Processus
from doublure.reseau import trames
from doublure.reseau.trames import Code, Echange, Message

RACINE = uuid.UUID(int=0)
IDENTIFIANT = uuid.UUID("988F0D37-21DE-4D17-BADE-3E2A30EE991B")
PROXIES = uuid.UUID("0EC02013-FAA4-4916-BCD2-556B43D6F34E")
CIVILITES = uuid.UUID("2ED23631-3E7F-4261-ACFE-FDB56C96266A")
SAISIE = uuid.UUID("68671271-8CDE-40F5-AE28-FCF74AC2642C")
MESSAGERIE = uuid.UUID("1330864F-3299-43DA-BD1D-46D3CA183B87")
MORCEAU = 0x8000


def elements_de(fichier):
    """The name, the kind and the bytes of each block but the commands."""
    lecteur = Lecteur(fichier)
    lecteur.brut(320)
    while lecteur.reste:
        debut = lecteur.position
        balise = lecteur.chaine()
        nom = (lecteur.chaine(), lecteur.chaine())[0] if balise == "DATA" else "PARAMETRES"
        lecteur.flux()
        if balise != "CMD":
            yield nom, 3 if balise == "DATA" else 2, fichier[debut : lecteur.position]


def morceaux_de(octets):
    return [octets[debut : debut + MORCEAU] for debut in range(0, len(octets), MORCEAU)]


def empreintes_de(fichier):
    elements = list(elements_de(fichier))
    flux = Ecrivain().cardinal(1).cardinal(32).cardinal(len(elements))
    for nom, genre, octets in elements:
        flux.chaine(nom).cardinal(genre).cardinal(len(morceaux_de(octets)))
        flux.brut(b"".join(hashlib.sha256(morceau).digest() for morceau in morceaux_de(octets)))
    return bytes(flux)


def reconstituer(minimal, ancien):
    anciens = [octets for _, _, octets in elements_de(ancien)]
    fichier = minimal.flux()
    for rang in range(minimal.cardinal()):
        minimal.chaine()
        statut = minimal.cardinal()
        if statut == 1:
            nombre = minimal.cardinal()
            morceaux = dict(enumerate(morceaux_de(anciens[rang])))
            morceaux.update((minimal.cardinal(), minimal.flux()) for _ in range(minimal.cardinal()))
            fichier += b"".join(morceaux[indice] for indice in range(nombre))
        else:
            fichier += minimal.flux() if statut == 2 else anciens[rang]
    assert (minimal.cardinal(), minimal.booleen(), minimal.brut(16)) == (len(fichier), True, hashlib.md5(fichier).digest())
    return fichier


class AvecUneDoublure(unittest.TestCase):
    def setUp(self):
        self.doublure = Processus("--source", "essai", "--udp", 0)
        self.statut_attendu = 0
        self.addCleanup(lambda: self.assertEqual(self.doublure.arreter(), self.statut_attendu, self.doublure.tous("faute")))

    def connecter(self, role="serveur"):
        client = Client(self.doublure.pret[role])
        self.addCleanup(client.fermer)
        return client

    def loguer(self):
        client = self.connecter()
        self.assertEqual(client.loguer(self.doublure.pret["login"], self.doublure.pret["mot_de_passe"]), 0)
        return client

    def fichier(self, client):
        _, flux = client.recuperer_la_base()
        self.assertEqual(flux.chaine(), "Essai.syv")
        return flux.flux()


class Connexion(AvecUneDoublure):
    def test_la_recherche_mene_au_controleur(self):
        with socket.socket(type=socket.SOCK_DGRAM) as prise:
            prise.settimeout(30)
            prise.connect(("127.0.0.1", int(self.doublure.pret["udp"])))
            prise.send(trames.coder(Message(Code.RECHERCHER_PRESENCE, b"\x04" + bytes(11), 0, Echange.DIFFUSION)))
            self.assertEqual(trames.decoder(prise.recv(9999)).code, Code.SIGNALER_PRESENCE)
            prise.send(trames.coder(Message(Code.DEMANDER_HOST, b"", 1)))
            hote = trames.decoder(prise.recv(9999)).charge
        self.assertEqual((len(hote), int.from_bytes(hote[83:85], "little")), (402, int(self.doublure.pret["controleur"])))
        self.assertEqual(hote, self.connecter("controleur").hote)

    def test_les_refus_du_login(self):
        client = self.connecter()
        self.doublure.commander("refuser", "ConnexionRefusee")
        for login, mot_de_passe, resultat in (("PERSONNE", "", 4), ("SPR", "FAUX", 3), ("SPR", "SUPERVISEUR", 8), ("INV", "", 5),
                                              ("SECRETARIAT", "SCOLARITE", 0)):
            self.assertEqual(client.loguer(login, mot_de_passe), resultat, login)

    def test_le_controleur_annonce_une_mise_en_service_sans_login(self):
        client = self.connecter("controleur")
        reponse = client.demander("TCommandeRecupererBaseUtilisateurs", b"\x01", canal=8, options=2)
        reponse.booleen()
        self.assertEqual(list(lecture.lire(Lecteur(reponse.flux()).flux()).tables), ["ProfilServeur"])
        self.doublure.commander("service", "Archives", "oui")
        self.assertIn(b"TORDREMODIFICATIONPROFILSERVEUR", client.recevoir().charge)

    def test_les_profils_de_messagerie_attendent_le_login(self):
        self.statut_attendu = 1
        self.doublure.commander("messagerie", "Scolarité", "smtp.example", 587, "scol", "secret")
        self.assertRaises(EOFError, self.connecter("controleur").appeler, RACINE, MESSAGERIE, 3, b"", canal=8)
        self.assertIn("avant le login", self.doublure.attendre("faute")["raison"])
        client = self.connecter("controleur")
        self.assertEqual(client.loguer(self.doublure.pret["login"], self.doublure.pret["mot_de_passe"]), 0)
        profils = client.appeler(RACINE, MESSAGERIE, 3, b"", canal=8)
        self.assertEqual([profils.entier(), profils.chaine(), profils.chaine(), profils.booleen(), profils.chaine(), profils.mot()],
                         [1, "Scolarité", "Scolarité", True, "smtp.example", 587])

    def test_un_ecart_au_protocole_est_une_faute(self):
        self.statut_attendu = 1
        utilisateurs = "TCommandeRecupererBaseUtilisateurs"
        for role, ordre, contenu, canal, options, raison in [
                ("serveur", utilisateurs, b"\x01\x00", 8, 2, "de trop"), ("serveur", utilisateurs, b"\x01", 1, 2, "canal"),
                ("serveur", utilisateurs, b"\x01", 8, 0, "options"), ("serveur", utilisateurs, b"\x00", 8, 2, "avant le login"),
                ("controleur", "TCommandeSignalerDechargementBase", b"", 1, 0, "canal 1 du contrôleur")]:
            self.assertRaises(EOFError, self.connecter(role).demander, ordre, contenu, canal=canal, options=options)
            self.assertIn(raison, self.doublure.attendre("faute")["raison"])

        self.connecter().envoyer(Code.DEMANDER_LOGIN, bytes(8))
        self.assertIn("inattendu", self.doublure.attendre("faute")["raison"])
        with socket.create_connection(("127.0.0.1", int(self.doublure.pret["serveur"]))) as prise:
            prise.sendall(b"\x01")
            prise.shutdown(socket.SHUT_WR)
            self.assertIn("de trop après la dernière trame", self.doublure.attendre("faute")["raison"])

    def test_une_faute_ou_une_option_fausse_fait_echouer_le_test(self):
        with self.assertRaisesRegex(AssertionError, "inattendu"), Processus("--source", "socle") as doublure:
            client = Client(doublure.pret["controleur"])
            self.addCleanup(client.fermer)
            client.envoyer(Code.DEMANDER_LOGIN, bytes(8))
            self.assertRaises(EOFError, client.recevoir)
        self.assertRaises(TimeoutError, Processus, "--source", "socle", "-c", "publier Espace:1/Onglet:99 non")

    def test_les_pannes_attendent_leur_etape(self):
        self.doublure.commander("quand", "serveur/accueil", "goutte")
        self.doublure.commander("quand", "login:2", "fermer")
        self.loguer()
        self.assertRaises(EOFError, self.loguer)
        self.loguer()


class Transfert(AvecUneDoublure):
    def test_un_changement_pendant_le_transfert_est_diffuse_et_non_transfere(self):
        client = self.loguer()
        self.doublure.commander("quand", "morceau:2", "creer", "CIVILITE", "Ident=9", "Nom=Dr")
        self.assertNotIn(9, lecture.lire(self.fichier(client)).tables["CIVILITE"])
        (classe, annonce), = client.annonces
        self.assertEqual(classe, "TCOMMANDEMODIFICATIONARTICLE")
        self.assertEqual(annonce.brut(annonce.reste),
                         b"\x08\0\0\0CIVILITE" b"\0\0\0\0" b"\x13\0\0\0" b"\0" b"\x09\0\0\0" b"\x08\0\0\0" b"\x09\0\0\0\x02\0\0\0Dr")

    def test_rien_ne_se_demande_hors_de_son_tour(self):
        self.statut_attendu = 1
        for raison, agir in {
            "position": lambda client, numero: client.demander("TCommandeDemanderFlux", numero.cardinal(1).cardinal(1)),
            "se dit réussi": lambda client, numero: client.demander("TCommandeSignalerTransfertFluxTermine", numero.booleen(True)),
            "avant la fin du transfert": lambda client, _: client.appeler(RACINE, IDENTIFIANT, 3, b""),
        }.items():
            client = self.loguer()
            self.assertRaises(EOFError, agir, client, Ecrivain().cardinal(client.demander_la_base().cardinal()))
            self.assertIn(raison, self.doublure.attendre("faute")["raison"])

    def test_seul_ce_qui_a_change_voyage(self):
        client = self.loguer()
        ancien = self.fichier(client)
        self.doublure.commander("regler", "Espace:0/Theme", 8)
        self.doublure.commander("commandes", "oui")
        ident = int(self.doublure.commander("creer", "CIVILITE", "Nom=Dr")["ident"])
        minimal, flux = client.recuperer_la_base(empreintes_de(ancien))
        self.assertTrue(minimal)
        self.assertEqual(self.doublure.attendre("envoi", minimal=1, morceaux=2)["elements"], "PUBLICATIONSURINTERNET,COMMANDES")
        nouveau = reconstituer(flux, ancien)
        self.assertEqual(nouveau, self.fichier(client))
        self.assertEqual(lecture.lire(nouveau).tables["CIVILITE"][ident]["Nom"], "Dr")

    def test_le_mode_exclusif_ne_diffuse_rien(self):
        client = self.loguer()
        ancien = self.fichier(client)
        for sortie, garde in (("annuler", False), ("valider", True)):
            self.doublure.commander("exclusif", "entrer")
            self.doublure.commander("modifier", "CIVILITE", 2003, "Nom=Monsieur")
            self.doublure.commander("exclusif", sortie)
            self.assertEqual(self.fichier(client) != ancien, garde)
        self.assertEqual([classe for classe, _ in client.annonces], 4 * ["TNOTIFIERCHANGEMENTMODEEXCLUSIF"])

    def test_un_fichier_externe_vient_par_morceaux(self):
        client = self.loguer()
        ident = int(self.doublure.commander("lignes", "FICHIEREXTERNE", "Taille=12", "Genre=1")["ident"])
        for demande, attendu in ((ident, (b"ai\ness", 0)), (5, (b"", 2))):
            requete = Ecrivain().cardinal(0).cardinal(demande).chaine("s").int64(3).int64(6)
            reponse = client.demander("TOrdreTelechargementFichierExterne", requete)
            reponse.brut(4 + 4 + 5)
            self.assertEqual((reponse.flux(), reponse.cardinal()), attendu)


class Services(AvecUneDoublure):
    def setUp(self):
        super().setUp()
        self.client = self.loguer()
        self.client.recuperer_la_base()
        self.liste = self.client.appeler(RACINE, IDENTIFIANT, 3, b"").guid()

    def test_une_methode_est_decrite_avec_son_cadre(self):
        proxies = self.client.appeler(self.liste, PROXIES, 3, Ecrivain().cardinal(4))
        self.assertEqual((proxies.classe(), proxies.entier()), ("TGESTIONDONNEESANNEXESBASEXI", 5))
        creer = Ecrivain().chaine("Creer").mot(12).booleen(False).entier(0).entier(2)
        creer.chaine("ANom").chaine("ANom").entier(12).octet(1).chaine("TSERIALISATEURPARAMETRESTRING")
        creer.chaine("ANumeroCree").chaine("ANumeroCree").entier(16).octet(6).chaine("TSERIALISATEURNUMEROARTICLE").chaine("CIVILITE")
        self.assertIn(bytes(creer), proxies.brut(proxies.reste))

    def test_les_civilites_sont_diffusees_avant_la_reponse(self):
        libre = self.client.appeler(self.liste, CIVILITES, 3, Ecrivain().chaine("Dr")).cardinal()
        self.assertEqual(len(self.client.annonces), 1)
        with self.assertRaisesRegex(RuntimeError, "ERESULTATANNULATION Cet article existe déjà"):
            self.client.appeler(self.liste, CIVILITES, 3, Ecrivain().chaine("DR"))
        portee = int(self.doublure.lignes("ELEVE")[0]["NumeroCivilite"])
        tableau = bytes(Ecrivain().entier(1).cardinal(libre).cardinal(portee))
        with self.assertRaisesRegex(RuntimeError, "ERESULTAT Erreur"):
            self.client.appeler(self.liste, CIVILITES, 6, tableau + b"\x00")
        self.assertEqual(len(self.client.annonces), 1)
        resultat = self.client.appeler(self.liste, CIVILITES, 6, tableau + b"\x01")
        self.assertTrue(resultat.brut(resultat.reste).endswith(bytes(Ecrivain().entier(1).entier(1).cardinal(portee).entier(0))))
        self.assertEqual(len(self.client.annonces), 2)

    def test_une_reponse_retenue_laisse_passer_les_diffusions(self):
        self.doublure.commander("resultat", '{"classe": "TAnnulationSaisieHttp", "code": 7}')
        self.doublure.commander("quand", "saisie", "retenir")
        requete = Ecrivain().chaine('<R><_Signature_><Saisie G="6"/><Espace G="0"/></_Signature_></R>').classe(None)
        invocation = Ecrivain().guid(self.liste).guid(SAISIE).entier(3).flux(requete).flux(b"")
        self.client.ordonner("TOrdreInvocationService", invocation, options=1)
        self.doublure.attendre("saisie", genre=6)
        self.doublure.commander("gestion-par-eleves", "non")
        self.doublure.commander("relacher")
        self.assertEqual(self.client.reponse().flux(), bytes(Ecrivain().classe("TAnnulationSaisieHttp").entier(0).chaine("").cardinal(7)))
        self.assertEqual([classe for classe, _ in self.client.annonces], ["TCOMMANDEMODIFICATIONPARAMETREBASE"])
