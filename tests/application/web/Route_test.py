"""The whole road: the sample faculty goes from the data server to a student's browser, and follows its changes."""

import banc
from chromium import Chromium

SEMAINE = 10

# For each course of the grid: its day, its first place in the day, its length and its subject.
GRILLE = """[...document.querySelectorAll('.jour')].flatMap((jour, colonne) =>
    [...jour.querySelectorAll('.seance:has(.cours:not(.annule))')].map((seance) =>
        [colonne, ...['--rang', '--duree'].map((nom) => +seance.style.getPropertyValue(nom)), seance.querySelector('b').innerText]))"""


class Route(banc.Essai):
    def setUp(self):
        super().setUp()
        self.donnees, self.web = self.publier("--source", "faculte")
        self.navigateur = self.enterContext(Chromium())
        self.navigateur.commander("Emulation.setDeviceMetricsOverride", width=1400, height=900, deviceScaleFactor=1, mobile=False)

    def entrer(self, espace, login, mot_de_passe):
        self.navigateur.ouvrir(f"http://127.0.0.1:{self.web.port}/{espace}")
        self.navigateur.attendre("document.querySelector('[name=password]')")
        for champ, texte in ("username", login), ("password", mot_de_passe):
            self.navigateur.evaluer(f"document.querySelector('[name={champ}]').select()")
            self.navigateur.commander("Input.insertText", text=texte)
        self.navigateur.evaluer("document.querySelector('form').requestSubmit()")

    def grille(self):
        """The tenth week is chosen by hand: on a Sunday the client may begin with the next."""
        self.navigateur.attendre("document.querySelector('.seance')")
        bouton = f"document.querySelectorAll('.semaines button')[{SEMAINE - 1}]"
        if self.navigateur.evaluer(f"{bouton}.ariaPressed") != "true":
            titre = self.navigateur.evaluer("document.querySelector('.jour h2').innerText")
            self.navigateur.evaluer(f"{bouton}.click()")
            self.navigateur.attendre(f"(document.querySelector('.jour h2')?.innerText ?? {titre!r}) != {titre!r}")
        return sorted(map(tuple, self.navigateur.evaluer(GRILLE)))

    def cours_de(self, ressources):
        """What the data server's own rows say of this week."""
        places_par_jour = self.navigateur.evaluer("+document.querySelector('.grille').style.getPropertyValue('--places')")
        matieres = {ligne["Ident"]: ligne["Libelle"] for ligne in self.donnees.lignes("MATIERE")}
        siens = {ligne["NumeroCours"] for ligne in self.donnees.lignes("RELATIONCOURS")
                 if ligne["NumeroRessource"] in ressources and SEMAINE in banc.semaines(ligne["DomaineRelation"])}
        return sorted((*divmod(int(cours["Place"]), places_par_jour), int(cours["Duree"]), matieres[cours["NumeroMatiere"]])
                      for cours in self.donnees.lignes("COURS") if cours["Ident"] in siens and SEMAINE in banc.semaines(cours["DomaineCours"]))

    def test_une_etudiante_voit_sa_semaine_puis_ses_changements(self):
        self.entrer("etudiant", "camille.martin", "etudiant")
        etudiante = self.donnees.lignes("ELEVE", IdentifiantConnexion="camille.martin")[0]["Ident"]
        inscriptions = self.donnees.lignes("RelationRessourceEleve", NumeroEleve=etudiante)
        groupes = {ligne["NumeroRessource"] for ligne in inscriptions if not float(ligne.get("DateSortie", 0))}  # she has left one
        grille = self.grille()
        self.assertGreater(len(grille), 5)
        self.assertEqual(grille, self.cours_de(groupes))

        nom = "Graphes & <arbres> ?"
        matiere = self.donnees.lignes("MATIERE", Libelle=grille[0][3])[0]["Ident"]
        self.donnees.commander("modifier", "MATIERE", matiere, f"Libelle={nom}")
        banc.attendre(lambda: self.recharger() and nom in [cours[3] for cours in self.grille()])
        self.assertEqual(self.navigateur.echecs, [])

    def test_une_enseignante_voit_la_sienne_avec_son_mot_de_passe_seulement(self):
        self.entrer("enseignant", "marchand", "etudiant")
        self.navigateur.attendre("document.querySelector('.erreur')")
        self.entrer("enseignant", "marchand", "enseignant")
        self.assertEqual(self.grille(), self.cours_de({self.donnees.lignes("RESSOURCE", IdentifiantConnexion="marchand")[0]["Ident"]}))
        self.assertEqual(self.navigateur.echecs, [])

    def recharger(self):
        self.navigateur.evaluer("window.ancienne = true; location.reload()")
        self.navigateur.attendre("!window.ancienne")
        return True


banc.lancer()
