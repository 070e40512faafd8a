"""Entries from the web, on the small sample: the rows that each kind leaves."""

import datetime
import types
import unittest

from doublure import saisies, sources
from doublure.formats.valeurs import domaine
from doublure.schema.genres import Disponibilite, EtatDemande, Ressource


def valeur(nom, genre, texte):
    return f'<{nom} T="{genre}">{texte}</{nom}>'


class Saisies(unittest.TestCase):
    def setUp(self):
        self.faculte = sources.construire("faculte", datetime.date(2025, 3, 12), 1)
        self.planning = self.faculte.planning
        self.enseignante = self.planning["RESSOURCE"].ident(IdentifiantConnexion="marchand")
        self.etudiante = self.planning["ELEVE"].ident(IdentifiantConnexion="camille.martin")
        self.diffuses = []
        self.planning.observateurs.append(self.diffuses.append)

    def saisir(self, genre, corps, utilisateur=None, **fichiers):
        """Answers the reason of the refusal, if there is one."""
        utilisateur = utilisateur or f'N="{self.enseignante}" G="0"'
        signature = f'<_Signature_><Saisie G="{genre}"/><Espace G="1"/><Utilisateur {utilisateur}/></_Signature_>'
        doublure = types.SimpleNamespace(planning=self.planning, utilisateurs=self.faculte.utilisateurs, en_mode_exclusif=False,
                                         services=types.SimpleNamespace(resultats_dictes=[]))
        refus = []
        connexion = types.SimpleNamespace(doublure=doublure, etape=lambda *_, **__: None,
                                          rapporter=lambda _, message, **__: refus.append(message))
        saisies.traiter(connexion, f"<Saisie>{signature}{corps}</Saisie>", fichiers)
        return "".join(refus)

    def test_un_mot_de_passe_ne_change_que_contre_l_ancien(self):
        def changer(actuel, utilisateur):
            return self.saisir(0, valeur("MotDePasseActuel", 3, actuel) + valeur("MotDePasseNouveau", 3, "nouveau1"), utilisateur)

        self.assertIn("incorrect", changer("Etudiant", f'N="{self.etudiante}" G="2"'))
        self.assertEqual(changer("etudiant", f'N="{self.etudiante}" G="2"'), "")
        self.assertEqual(self.planning["ELEVE"][self.etudiante]["MotDePasse"], "nouveau1")
        self.assertEqual(changer("scolarite", f'N="{self.faculte.secretaire}" G="6"'), "")
        self.assertEqual(len(self.faculte.utilisateurs["Utilisateur"].chercher(MotDePasse="NOUVEAU1")), 1)

    def test_chacun_change_ses_coordonnees(self):
        corps = valeur("Email", 3, "a&amp;amp;b@univ.example") + valeur("IndicatifTel", 3, "+41") + valeur("AutoriseSMS", 2, 1)
        self.assertEqual(self.saisir(7, corps), "")
        ligne = self.planning["RESSOURCE"][self.enseignante]
        self.assertEqual((ligne["Email"], ligne["Telephone.Portable.Indicatif"], ligne["AvecReceptionSMS"]),
                         ("a&b@univ.example", "41", True))

    def test_les_indisponibilites_se_decoupent_et_se_rejoignent(self):
        def du_lundi():
            return {(ligne["Genre"], ligne["PlaceDebut"], ligne["PlaceFin"], ligne["DomaineDisponibilite"])
                    for ligne in self.planning["DISPONIBILITERESSOURCE"].chercher(NumeroRessource=self.enseignante)
                    if ligne["PlaceFin"] < self.planning.grille.places_par_jour}

        matin = f'<Jour G="1"><DemiJour G="0">{valeur("Indisponibilite", 8, "[3..4]")}</DemiJour></Jour>'
        midi = self.planning.grille.place_de_midi
        self.assertEqual(self.saisir(1, matin), "")
        self.assertEqual(du_lundi(), {(Disponibilite.INDISPONIBLE, 0, midi - 1, domaine([3, 4]))})
        self.assertEqual(self.saisir(8, valeur("Domaine", 8, "[3..4]") + valeur("Voeux", 11, "[1..2]")), "")
        self.assertEqual(du_lundi(), {(Disponibilite.VOEU, 0, 1, domaine([3, 4])),
                                      (Disponibilite.INDISPONIBLE, 2, midi - 1, domaine([3, 4]))})

    def test_une_demande_ne_s_annule_qu_une_fois(self):
        demande = self.planning["DEMRESERVATION"].ident(EtatDemande=EtatDemande.EN_ATTENTE)
        self.assertEqual(self.saisir(2, f'<Demande N="{demande}" E="3"/>'), "")
        self.assertEqual(self.planning["DEMRESERVATION"][demande]["EtatDemande"], EtatDemande.ANNULEE)
        self.assertNotEqual(self.saisir(2, f'<Demande N="{demande}" E="3"/>'), "")

    def test_un_document_arrive_avec_son_contenu_et_part_avec_son_fichier(self):
        document = f'<DocumentJoint N="-3" E="1" L="..\\notes.txt">{valeur("IDFichier", 3, "f1")}</DocumentJoint>'
        corps = f'<Programme N="-1" E="1" L="Graphes"><Contenu N="-2" E="1" L="Parcours">{document}</Contenu></Programme>'
        self.assertEqual(self.saisir(3, corps, f1=b"notes"), "")
        lien, = self.planning["RDJ"].chercher(NumeroProgrammeContenu=self.planning["CTN"].ident(Nom="Parcours"))
        fichier = self.planning["DOJ"][lien["NumeroDocumentJoint"]]["NumeroFichierExterne"]
        self.assertEqual(self.planning.contenu(fichier), b"notes")
        self.assertEqual(self.planning["FICHIEREXTERNE"][fichier]["CheminRelatif"], f"{self.enseignante}\\notes.txt")
        self.assertEqual(self.saisir(3, f'<DocumentJoint N="{lien["NumeroDocumentJoint"]}" E="3"/>'), "")
        self.assertEqual((lien["Ident"] in self.planning["RDJ"], self.planning.contenu(fichier)), (False, None))

    def test_un_appel_est_applique_en_entier_ou_pas_du_tout(self):
        cours = self.planning["COURS"].ident(AppelOblig=True)
        absence = f'<Absence N="-1" E="1">{valeur("PlaceDebut", 1, 4)}{valeur("PlaceFin", 1, 7)}</Absence>'
        corps = f'{valeur("Semaine", 1, 12)}<Eleve N="{self.etudiante}">{absence}</Eleve>{valeur("AppelTermine", 2, 1)}'
        self.assertIn("COURS", self.saisir(5, corps + '<Cours N="1"/>'))
        self.assertEqual((self.diffuses, self.planning[".ABE"].chercher(SemaineDebut=12)), ([], []))
        self.assertEqual(self.saisir(5, corps + f'<Cours N="{cours}"/>'), "")
        self.assertTrue(self.planning[".ABE"].ident(NumeroEleve=self.etudiante, SemaineFin=12, PlaceDebut=4, PlaceFin=7))
        self.assertTrue(self.planning["APPEL"].ident(NumeroCours=cours, Semaine=12))

    def test_un_cours_change_dans_quelques_semaines(self):
        tables = self.planning
        salle, matiere = tables["RESSOURCE"].ident(Genre=Ressource.SALLE), tables["MATIERE"].ident(Libelle="Matière à préciser")
        creneau = "".join(valeur(nom, 1, nombre) for nom, nombre in (("Place", 44), ("Duree", 8)))
        demande = f'<Demande N="-2" E="1"><Salle N="{salle}"/>{valeur("Commentaire", 3, "Merci")}</Demande>'
        contenu = f'{creneau}<Matiere N="{matiere}"/><Ressource N="{self.enseignante}" E="1"/>{valeur("Memo", 3, "Apportez un stylo")}{demande}'
        cours = lambda ident, etat, semaines, suite="": (
            f'<Cours N="{ident}" E="{etat}">{valeur("DomaineTraitementCours", 8, semaines)}{suite}</Cours>')
        semaines = lambda: {ligne["Place"]: ligne["DomaineCours"] for ligne in tables["COURS"] if ligne["NumeroMatiere"] == matiere}

        self.assertEqual(self.saisir(6, cours(-1, 1, "[3..5]", contenu)), "")
        ident = tables["COURS"].ident(Place=44, NumeroMatiere=matiere)
        attente, = tables["DEMRESERVATION"].chercher(NumeroCours=ident, EtatDemande=EtatDemande.EN_ATTENTE)
        self.assertTrue(tables["DEMRESERVATIONRESSOURCE"].ident(NumeroDemandeReservation=attente["Ident"], NumeroRessource=salle))
        self.assertTrue(tables["RELATIONCOURS"].ident(NumeroCours=ident, NumeroRessource=self.enseignante, DomaineRelation=domaine([3, 4, 5])))

        self.assertEqual(self.saisir(6, cours(ident, 2, "[4]", creneau.replace("44", "48"))), "")
        self.assertEqual(semaines(), {44: domaine([3, 5]), 48: domaine([4])})
        self.assertEqual(self.saisir(6, cours(ident, 3, "[3]")), "")
        self.assertEqual(semaines(), {44: domaine([5]), 48: domaine([4])})
        self.assertNotEqual(self.saisir(6, cours(ident, 3, "[3]")), "")
        self.assertNotEqual(self.saisir(6, cours(-1, 1, "[3]", contenu.replace("44", "39"))), "")
        self.assertEqual(self.saisir(6, cours(ident, 3, "[5]")), "")
        self.assertEqual(semaines(), {48: domaine([4])})
