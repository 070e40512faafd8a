"""What isn't published stays hidden from strangers, guests and students, whichever road they take.

Two plants give their names to two small worlds, planted alike in the sample faculty: all of one is published, none of the other.
"""

import re
import types
from xml.etree import ElementTree

import banc
from client_web import *
from Sessions_test import COMPTES, PRIVILEGIEE, SEMAINE

PUBLIE, CACHE = "Verveine", "Belladone"
INTEGRES = "ENSEIGNANT", "DIPLOME", "SALLE", "ETUDIANT"
ANNEE = element("GenrePeriodeZOD", G=2) + valeur("Domaine", list(range(1, 53)))
LIENS = dict(AvecDetailSeance=False, AvecTdOption=False, AvecPromotion=False, AvecLien=True)
INTERVENANTS, COURS_ANNULES = 17, 24  # sub-tabs


def lire(client, fonction, qui, *contenu, sous_onglet=None, **valeurs):
    """The whole answer, as a text."""
    return ElementTree.tostring(client.appeler(fonction, signature(qui, 3, sous_onglet), *contenu, **valeurs), "unicode")


class NonPublies(banc.Essai):
    def setUp(self):
        super().setUp()
        self.choisir("Options Sy .NET", {"Chiffrement Numero Ressource": False})  # anybody can count
        self.regler(**PRIVILEGIEE, **{f"INTEGRERLESEDTPOURLES{genre}S": 1 for genre in INTEGRES})
        self.donnees = self.doublure("--source", "faculte")
        self.classe, self.td, self.enseignante, self.salle = (
            self.donnees.lignes("RESSOURCE", Identifiant=nom)[0]["Ident"] for nom in ("L2INFO", "L2INFO-A", "marchand", "CURIE"))
        self.camarade = self.donnees.lignes("ELEVE")[1]["Ident"]
        self.creer(".ABE", NumeroEleve=self.camarade, SemaineDebut=SEMAINE - 1, SemaineFin=SEMAINE - 1, PlaceFin=199)
        self.mondes = self.planter(PUBLIE, "true", SEMAINE + 2), self.planter(CACHE, "false", SEMAINE + 3)
        for monde, salle in zip(self.mondes, (self.salle, self.mondes[0].salle)):  # both rooms are published
            self.creer("RELATIONRESSOURCES", NumeroRessource1=monde.batiment, NumeroRessource2=salle)
        self.identifier()
        self.web = self.serveur("-P", self.donnees.pret["planning"], "-CT", self.donnees.pret["controleur"])
        self.web.attendre(banc.PUBLIE)

    def creer(self, table, **champs):
        return self.donnees.commander("creer", table, *(f"{nom}={valeur}" for nom, valeur in champs.items()))["ident"]

    def planter(self, plante, publie, semaine):
        """A class with its TD, which is linked to the sample's, and all that goes with them. The sample's class has a course of the
        subject, which is cancelled that week. The TD has another subject, which is always published."""
        def comme(table, quoi, modele=None, **champs):
            ligne = self.donnees.lignes(table, **({"Ident": modele} if modele else {}))[0]
            nom, code = f"{quoi} {plante}", f"{quoi}{semaine}"
            noms = dict(Nom=nom, Libelle=nom, Prenom="", Code=code, CodeMatiere=code, Identifiant=code, IdentifiantConnexion=code,
                        IdentifiantCAS=code, EstPublie=publie)
            ligne |= {champ: valeur for champ, valeur in noms.items() if champ in ligne} | champs
            del ligne["Ident"]
            return self.creer(table, **ligne)

        def cours(matiere, *ressources):
            ident = comme("COURS", "", NumeroMatiere=matiere)
            for ressource in ressources:
                self.creer("RELATIONCOURS", NumeroCours=ident, NumeroRessource=ressource, DomaineRelation="[8..15]")
            return ident

        monde = types.SimpleNamespace(
            plante=plante, semaine=semaine, classe=comme("RESSOURCE", "classe", self.classe), td=comme("RESSOURCE", "groupe", self.td),
            enseignant=comme("RESSOURCE", "enseignant", self.enseignante), salle=comme("RESSOURCE", "salle", self.salle),
            batiment=comme("RESSOURCE", "batiment", self.salle),
            etudiant=comme("ELEVE", "etudiant"), matiere=comme("MATIERE", "matiere"))
        partition = comme("PARTITION", "", NumeroClasse=monde.classe, Nom="TD")
        self.creer("RELATIONRESSOURCEPARTITION", NumeroRessource=monde.td, NumeroPartition=partition)
        self.creer("RELATIONRESSOURCES", NumeroRessource1=monde.classe, NumeroRessource2=monde.td)
        self.creer("LIENSPARTIE", NumeroRessource1=self.td, NumeroRessource2=monde.td)
        for genre, public in (2, monde.classe), (3, monde.td):
            self.creer("RelationRessourceEleve", GenreRessource=genre, NumeroRessource=public, NumeroEleve=monde.etudiant)
        monde.cours = cours(monde.matiere, self.classe, self.enseignante)
        monde.cours_du_td = cours(comme("MATIERE", "pratique", EstPublie="true"), monde.td, monde.enseignant, monde.salle)
        annulation = comme("ANNULATIONCOURS", "", NumeroMatiere=monde.matiere, DomaineAnnulation=f"[{semaine}]")
        self.creer("RELATIONANNULATIONCOURSRESSOURCE", NumeroAnnulationCours=annulation, NumeroRessource=self.classe,
                   DomaineRelation=f"[{semaine}]")
        image = self.donnees.commander("deposer", 1, f"salles\\{semaine}.png", __file__)["ident"]
        self.creer("DOJ", NumeroRessource=monde.salle, NumeroFichierExterne=image, PathOriginalSurClient=f"{semaine}.png")
        return monde

    def routes(self):
        """What it is, who may take it, what it names of the published world, what a teacher learns of the other, and how it is taken
        towards one of them."""
        classe, td = (DIPLOME, self.classe), (TD, self.td)

        def adresses(_, monde):
            return "".join(self.web.lire(f"/zod?genre={genre}&identifiant={quoi}{monde.semaine}")[1].decode()
                           for genre, quoi in zip(INTEGRES, ("enseignant", "classe", "salle", "etudiant")))

        def groupes(client, monde):
            return "".join(lire(client, "FonctionListeDeTDEtOptionDuDiplome", qui, element("ModeRecherche", G=PAR_NOM))
                           for qui in ((DIPLOME, monde.classe), (ETUDIANT, monde.etudiant)))

        def seances(client, monde):
            return "".join(lire(client, "ListeDeSeances", qui, element("Cours", N=cours), Domaine=[SEMAINE])
                           for qui, cours in ((classe, monde.cours), (td, monde.cours_du_td)))

        def annules(client, _):
            return lire(client, "FonctionEmploiDuTemps", classe, ANNEE, sous_onglet=COURS_ANNULES)

        def semaines(client, monde):
            reponse = client.appeler("FonctionDomaineDePresence", signature(classe, 3, COURS_ANNULES))
            return f"semaine {monde.plante}" if monde.semaine in banc.semaines(reponse.findtext("DomainePresence")) else ""

        def debuts(client, _):
            return lire(client, "FonctionDateDebutCours", td, **LIENS)

        def calendrier(client, _):
            cle = client.appeler("FonctionDomaineDePresence", signature(td, 3)).findtext("ParametreExportICal")
            return self.web.lire(f"/Telechargements/ical/td.ics?version=10.0.5.0&f=001&idICal={cle}")[1].decode()

        def intervenants(client, monde):
            return "".join(lire(client, "ListeIntervenants", qui, article("RessourceInternet", qui), sous_onglet=INTERVENANTS)
                           for qui in ((DIPLOME, monde.classe), (ETUDIANT, monde.etudiant), classe))

        def absences(client, _):
            return lire(client, "PageReleveAbsence", (ETUDIANT, self.camarade), AvecAbsenceJustifie=True, AvecAbsenceInjustifie=True)

        def images(client, _):
            return ElementTree.tostring(client.parametres, "unicode")

        def libres(client, _):
            return lire(client, "FonctionSallesLibres", None, Domaine=[SEMAINE])

        def recherche(client, _):
            genres = {ENSEIGNANT: "enseignant", DIPLOME: "classe", ETUDIANT: "etudiant", SALLE: "salle", MATIERE: "matiere"}
            return " ".join(nom for genre, quoi in genres.items() for nom in client.chercher(genre, quoi, AvecPublicationForcee=True) or ())

        return [
            ("les adresses directes", [DIRECT], "enseignant classe salle etudiant", "", adresses),
            ("les groupes", [DIRECT, INVITES, ETUDIANTS, ENSEIGNANTS], "classe groupe etudiant", "classe etudiant", groupes),
            ("les séances d'un cours", [DIRECT, INVITES, ETUDIANTS], "matiere pratique groupe enseignant salle", "", seances),
            ("les cours annulés", [INVITES, ETUDIANTS, ENSEIGNANTS], "matiere", "matiere", annules),
            ("leurs semaines", [INVITES, ETUDIANTS, ENSEIGNANTS], "semaine", "semaine", semaines),
            ("le début des cours", [INVITES, ETUDIANTS], "pratique", "", debuts),
            ("un calendrier", [INVITES, ETUDIANTS], "pratique groupe enseignant salle", "", calendrier),
            ("les intervenants", [INVITES, ETUDIANTS, ENSEIGNANTS], "enseignant pratique matiere", "enseignant pratique matiere", intervenants),
            ("les absences d'un autre", [ETUDIANTS, ENSEIGNANTS], "matiere", "matiere", absences),
            ("les images des salles", [DIRECT, INVITES, ETUDIANTS, ENSEIGNANTS, SECRETARIAT], "salle", "", images),
            ("les salles libres", [MOBILE_ETUDIANTS, ENSEIGNANTS], *2 * ["salle batiment"], libres),
            ("une recherche forcée", [DIRECT], "enseignant classe salle etudiant", "", recherche),
            ("une recherche forcée", [INVITES, ETUDIANTS, ENSEIGNANTS], *2 * ["enseignant classe salle etudiant matiere"], recherche),
        ]

    def test_aucune_route_ne_les_nomme_qu_au_personnel(self):
        espaces = DIRECT, INVITES, ETUDIANTS, MOBILE_ETUDIANTS, ENSEIGNANTS, SECRETARIAT
        clients = {espace: Client(self.web.port, espace) for espace in espaces}
        for espace, client in clients.items():
            if espace in (DIRECT, INVITES):
                client.charger()
            elif espace != SECRETARIAT:  # whose door is open to anybody
                client.connecter(*COMPTES[GENRE_DES_UTILISATEURS[espace]])
        for route, espaces, publies, caches, prendre in self.routes():
            for espace in espaces:
                with self.subTest(route, espace=espace):
                    lus = " ".join(prendre(clients[espace], monde) for monde in self.mondes)
                    attendus = {PUBLIE: publies, CACHE: caches if espace == ENSEIGNANTS else ""}
                    self.assertEqual({plante: set(re.findall(rf"(\w+) {plante}", lus)) for plante in attendus},
                                     {plante: set(noms.split()) for plante, noms in attendus.items()})

    def test_la_connexion_n_en_dit_pas_plus_que_sa_liste(self):
        """Teachers choose themselves by their codes; students enter without a login."""
        for reglage in ("Espace:0/NumeroGenreRecherche", 0), ("Espace:1/NumeroGenreRecherche", PAR_NOM), ("Espace:1/AvecIdentification", "false"):
            self.donnees.commander("regler", *reglage)
        banc.attendre(lambda: Client(self.web.port, ETUDIANTS).parametres.findtext("Espace/AvecIdentification") == "false")
        cache = self.mondes[1]
        enseignants = Client(self.web.port, ENSEIGNANTS)
        self.assertIn(f"enseignant{cache.semaine}", enseignants.identifier("enseignant", AvecPublicationForcee=True).find("ListeRessources").get("D"))
        self.assertFalse(enseignants.chercher(ENSEIGNANT, "enseignant", AvecPublicationForcee=True))
        for client, qui in (enseignants, (ENSEIGNANT, cache.enseignant)), (Client(self.web.port, ETUDIANTS), (ETUDIANT, cache.etudiant)):
            reponse = client.appeler("FonctionConfirmationIdentification", valeur("GenreRecherche", client.recherche), article("RessourceInternet", qui))
            self.assertNotIn(CACHE, ElementTree.tostring(reponse, "unicode"))


if __name__ == "__main__":
    banc.lancer()
