"""What the spaces answer: timetables that were worked out by hand, then every consultation once."""

import concurrent.futures
import datetime
import json
import urllib.parse

import banc
from client_web import *
from Sessions_test import DROITS, PRIVILEGIEE, SEMAINE, Faculte

# Twenty places a day, from eight o'clock. The shifted form of the last subject's name would break its pairs of units.
LANGUES = "Langues <é&> 👍🏿 🏿"
PLANNING = {
    "nom": "Lettres", "jours": [1, 2, 3, 4, 5], "premiere_heure": 8, "heures_par_jour": 10, "places_par_heure": 2,
    "etudiants": [{"identifiant": "ada", "mot_de_passe": "mot__de passé"}, {"identifiant": "bob", "mot_de_passe": "b"}],
    "groupes": {"L1": ["ada", "bob"], "Latin": ["ada"]},
    "cours": [
        {"matiere": "Grammaire", "groupe": "L1", "salle": "A1", "jour": 1, "debut": "08:30", "minutes": 90, "semaines": [3, 4]},
        {"matiere": "Version", "groupe": "Latin", "salle": "A1", "jour": 3, "debut": "14:00", "minutes": 60, "semaines": [3]},
        {"matiere": LANGUES, "groupe": "L1", "salle": None, "jour": 5, "debut": "17:00", "minutes": 60, "semaines": [4]},
    ],
}
GRAMMAIRE, VERSION, EN_LANGUES = (1, 3, "Grammaire"), (52, 2, "Version"), (98, 2, LANGUES)


class EmploisDuTemps(banc.Essai):
    def setUp(self):
        super().setUp()
        fichier = self.dossier / "planning.json"
        fichier.write_text(json.dumps(PLANNING))
        self.regler(**PRIVILEGIEE)
        self.donnees, self.web = self.publier("--source", fichier)

    def semaines(self, client, *qui):
        return [client.semaine(semaine, *qui) for semaine in (2, 3, 4)]

    def test_d_un_etudiant(self):
        for espace in (ETUDIANTS, MOBILE_ETUDIANTS):
            ada, bob = Client(self.web.port, espace), Client(self.web.port, espace)
            ada.connecter("ada", "mot__de passé")
            bob.connecter("bob", "b")
            self.assertEqual(self.semaines(ada), [[], [GRAMMAIRE, VERSION], [GRAMMAIRE, EN_LANGUES]])
            self.assertEqual(self.semaines(bob), [[], [GRAMMAIRE], [GRAMMAIRE, EN_LANGUES]])

    def test_l_annee_et_sa_grille(self):
        general = Client(self.web.port, INVITES).parametres.find("ParametreGeneral")
        attendu = {"PlacesParHeure": "2", "PlacesParJour": "20", "NonPlace": "100", "JoursOuvres": "[1..5]", "NombreJoursOuvres": "5",
                   "AvecEtudiants": "true", "AvecGestionPhotos": "false", "Langue": "FR", "MDP": None}
        self.assertEqual({nom: general.findtext(nom) for nom in attendu}, attendu)

    def test_un_reglage_change_atteint_la_visite_suivante(self):
        def theme():
            return Client(self.web.port, INVITES).parametres.findtext("Espace/Theme")

        self.assertNotEqual(theme(), "3")
        self.donnees.commander("regler", "Espace:2/Theme", 3)
        banc.attendre(lambda: theme() == "3")

    def test_pour_un_invite(self):
        invite = Client(self.web.port, INVITES)
        invite.charger()
        self.assertEqual(self.semaines(invite, invite.chercher(DIPLOME)["Latin"], 3), [[], [VERSION], []])
        self.assertEqual(self.semaines(invite, invite.chercher(SALLE)["A1"], 5), [[], [GRAMMAIRE, VERSION], [GRAMMAIRE]])

    def test_d_un_enseignant_qui_ne_fait_qu_une_des_semaines(self):
        enseignant = self.donnees.commander("creer", "RESSOURCE", "Genre=0", "Nom=Curie", "MotDePasse=radium")["ident"]
        cours = self.donnees.lignes("COURS", Place=1)[0]["Ident"]
        self.donnees.commander("creer", "RELATIONCOURS", f"NumeroRessource={enseignant}", f"NumeroCours={cours}", "DomaineRelation=[4]")
        client = Client(self.web.port, ENSEIGNANTS)
        banc.attendre(lambda: client.chercher(ENSEIGNANT, AvecPublicationForcee=True))
        client.connecter("Curie", "radium")
        banc.attendre(lambda: client.semaine(4))
        self.assertEqual(self.semaines(client), [[], [], [GRAMMAIRE]])


def lundi(client, semaine):
    premier = datetime.datetime.strptime(client.parametres.findtext("ParametreGeneral/PremiereDate"), "%d/%m/%Y")
    return valeur("Date", premier + datetime.timedelta(weeks=semaine - 1))


class Consultations(Faculte):
    def repond(self, client, consultations):
        """Each is a function, a path that its answer must hold, and its request."""
        for fonction, attendu, *contenu in consultations:
            with self.subTest(fonction):
                reponse = client.appeler(fonction, *contenu)
                self.assertIsNone(erreur(reponse))
                self.assertIsNotNone(reponse.find(attendu), [noeud.tag for noeud in reponse])

    def test_d_un_enseignant(self):
        self.ouvrir()
        client = self.connecte(ENSEIGNANTS)
        moi = signature(client.moi)
        noeud = client.emploi_du_temps(SEMAINE).find("ListeCours/Cours")
        cours, domaine = element("Cours", N=noeud.get("N")), valeur("Domaine", [SEMAINE])
        diplome = next(qui for qui in client.chercher(DIPLOME).values() if qui[0] == DIPLOME)
        etudiant = next(iter(client.chercher(ETUDIANT, "Martin").values()))
        jour = lundi(client, SEMAINE)
        liens = [valeur(nom, True) for nom in ("AvecDetailSeance", "AvecTdOption", "AvecPromotion", "AvecLien")]
        periode = element("GenrePeriodeZOD", G=2), domaine
        self.repond(client, [
            ("FonctionDomaineDePresence", "ListeCalendriers/Calendrier/Periode/Domaine", moi, valeur("AvecCalendrier", True)),
            ("FonctionDateDebutCours", "Element/ListeCours/Cours", moi, *liens),
            ("FonctionRenvoyerFicheCours", "Cours/Matiere", moi, cours, domaine),
            ("ListeDeSeances", "ListeCours/Cours", moi, cours, domaine),
            ("FonctionDisponibilite", "ListeJour/Jour/DemiJour/Travail", moi),
            ("FonctionIndisponibilitesEnGrille", "IndisposP", moi, domaine),
            ("FonctionListeDeTDEtOptionDuDiplome", "Ressource", signature(diplome, 3), element("ModeRecherche", G=PAR_NOM)),
            ("ListeContenus", "ListeMatieres[@D]", moi, element("Contenu", G=0)),
            ("ListeEtudiants", "ListeEleves/Eleve", moi, element("Ressources", article("RessourceInternet", diplome))),
            ("ListeIntervenants", "ListeIntervenants/Intervenant", signature(diplome, 3, 17), article("RessourceInternet", diplome)),
            ("PageDemandesReservationDeSalle", "*", signature(client.moi, 0, 9), domaine),
            ("PageSaisieInfosPerso", "Email", moi),
            ("PageProgramme", "ListeProgrammes", signature(client.moi, 0, 10), *periode),
            ("PageReleveAbsence", "*", signature(etudiant, 25, 14), domaine),
            ("PageSaisieAbsence", ".//Eleve", signature(client.moi, 25, 13), article("RessourceInternet", client.moi), cours, jour),
            ("Photo", "RessourceInternet", article("RessourceInternet", etudiant)),
            ("Diagnostic", ".//ListeCours/Cours", moi, *periode, valeur("AvecCours", True)),
            ("Diagnostic", "ListePlaces/P/R", moi, *periode, valeur("AvecDiagnostic", True),
             element("Cours", valeur("Duree", 2), valeur("DomaineTraitementCours", [SEMAINE]), N=0)),
            ("FonctionSallesLibres", "ListePlaces/Place[@D]", moi, jour),
        ])

    def test_ce_qu_un_client_repete_ne_retient_personne(self):
        self.ouvrir()
        client = self.connecte(ENSEIGNANTS)
        salle = article("Ressource", next(iter(client.chercher(SALLE).values())))

        def diagnostic(fois):
            cours = element("Cours", valeur("Duree", 2), valeur("DomaineTraitementCours", [SEMAINE]), salle * fois, N=0)
            return client.appeler("Diagnostic", signature(client.moi), element("GenrePeriodeZOD", G=2), cours, Domaine=[SEMAINE], AvecDiagnostic=True)
        self.assertEqual(*map(ElementTree.tostring, (diagnostic(1), diagnostic(50_000))))

    def test_d_un_etudiant(self):
        self.ouvrir()
        client = self.connecte(ETUDIANTS)
        self.repond(client, [
            ("PageScolarite", "Eleve/Actuel/Ressource", signature(client.moi, 0, 20)),
            ("FonctionListeDeTDEtOptionDuDiplome", "Ressource", signature(client.moi)),
        ])
        for fonction in ("FonctionSallesLibres", "FonctionRenvoyerFicheCours", "ListeEtudiants", "Photo", "SallesAttitrees"):
            self.assertEqual(erreur(client.appeler(fonction, signature(client.moi))), DROITS, fonction)

    def test_le_lien_d_une_photo_ne_vaut_que_pour_sa_session(self):
        self.ouvrir()
        client, autre = self.connecte(ENSEIGNANTS), self.connecte(ENSEIGNANTS)
        photos = (client.appeler("Photo", article("RessourceInternet", qui)) for qui in client.chercher(ETUDIANT).values())
        lien = "/" + next(filter(None, (photo.findtext(".//Url") for photo in photos)))
        est_une_image = lambda chemin: self.web.demander(chemin).headers["Content-Type"].startswith("image/")
        banc.attendre(lambda: est_une_image(lien))
        self.assertFalse(est_une_image(f"{lien.rpartition('=')[0]}={autre.numero}"))
        self.assertFalse(est_une_image("/" + urllib.parse.quote(bytes.fromhex(lien.split("/")[1][22:]).decode())))
        client.appeler("SaisieDeconnexion")
        self.assertFalse(est_une_image(lien))

    def test_l_appel_ne_se_fait_que_les_jours_permis(self):
        self.a_midi()
        self.ouvrir("regler Espace:0/LimiterSaisieAbsences true", "regler Espace:0/NbrJoursLimitesSaisieAbsences 5")
        client = self.connecte(ENSEIGNANTS)
        cours = element("Cours", N=client.emploi_du_temps(SEMAINE).find("ListeCours/Cours").get("N"))
        for semaine, refus in [(SEMAINE, None), (SEMAINE - 2, DROITS), (SEMAINE + 1, DROITS)]:
            self.assertEqual(erreur(client.appeler("PageSaisieAbsence", signature(client.moi, 25, 13), cours, lundi(client, semaine))), refus)

    def test_du_secretariat(self):
        self.ouvrir()
        client, enseignante = self.connecte(SECRETARIAT), self.connecte(ENSEIGNANTS)
        qui = next(iter(client.chercher(ENSEIGNANT, "Marchand").values()))
        self.assertEqual([cours[:2] for cours in client.semaine(SEMAINE, qui, 2)], [cours[:2] for cours in enseignante.semaine(SEMAINE)])
        self.repond(client, [
            ("FonctionDomaineDePresence", "MatiereParDefaut/Couleur", signature(qui, 2)),
            ("PageProgramme", "ListeDocumentJoints/DocumentJoint/Url[@C='1']", signature(qui, 2, 10)),
        ])

    def test_la_matiere_par_defaut_se_cree_derriere_les_saisies(self):
        """In French, whatever the establishment's own word: that one may change."""
        self.ouvrir("dire Matière Module")
        matieres = lambda: self.donnees.lignes("MATIERE", Libelle="Matière à préciser")
        cherches = {client: next(iter(client.chercher(ENSEIGNANT, "Marchand").values()))
                    for client in (self.connecte(SECRETARIAT) for _ in range(10))}
        premier = next(iter(cherches))

        def proposee(client):
            matiere = client.appeler("FonctionDomaineDePresence", signature(cherches[client], 2)).find("MatiereParDefaut")
            return None if matiere is None else matiere.get("L")

        self.assertEqual(proposee(premier), "Matière à préciser")
        self.donnees.commander("quand", "appel", "retenir")
        self.donnees.commander("supprimer", "MATIERE", matieres()[0]["Ident"])
        banc.attendre(lambda: not proposee(premier))
        with concurrent.futures.ThreadPoolExecutor(len(cherches)) as tous:
            self.assertTrue(all(tous.map(lambda client: client.semaine(SEMAINE, cherches[client], 2), cherches)))
            list(tous.map(proposee, cherches))
        self.donnees.commander("relacher")
        banc.attendre(lambda: proposee(premier))
        self.assertEqual(len(matieres()), 1)

    def test_d_un_appariteur(self):
        self.ouvrir()
        for espace in (APPARITEUR, MOBILE_APPARITEUR):
            client = self.connecte(espace)
            jour = lundi(client, SEMAINE)
            self.repond(client, [
                ("SallesAttitrees", "Salle", signature(client.moi, 0, 26)),
                ("SallesAOuvrir", "Salle/Ouverture", signature(client.moi, 0, 22), jour),
            ])


if __name__ == "__main__":
    banc.lancer()
