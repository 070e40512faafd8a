"""The user base follows the data server's, as a secretariat user finds at her next login."""

import banc
from client_web import SECRETARIAT, Client

ONGLET_DES_ABSENCES = "25"
FORMAT_ACTUEL, ABSENCES, PLANNING = 54, 61, 62


def droits(*numeros):
    return sum(1 << numero for numero in numeros).to_bytes(32, "little").hex()


class Comptes(banc.Essai):
    def setUp(self):
        super().setUp()
        self.regler(SECURITE=banc.PRIVILEGIEE)
        self.donnees, self.web = self.publier("--source", "faculte")
        self.profil = self.donnees.lignes("ProfilServeur", EnService="true")[0]["Ident"]
        self.secretaire = self.donnees.lignes("Utilisateur", Nom="Lenoir")[0]["Ident"]

    def creer(self, table, **champs):
        self.donnees.commander("creer", table, *(f"{nom}={valeur}" for nom, valeur in champs.items()))
        return self.donnees.lignes(table)[-1]["Ident"]

    def supprimer_la_secretaire(self):
        for affectation in self.donnees.lignes("AffectationUtilisateur", NumeroUtilisateur=self.secretaire):
            self.donnees.commander("supprimer", "AffectationUtilisateur", affectation["Ident"])
        self.donnees.commander("supprimer", "Utilisateur", self.secretaire)

    def attendre_les_changements(self):
        self.donnees.commander("message", "fin des changements")
        self.web.attendre("fin des changements")

    def absences(self, login="secretariat", mot_de_passe="scolarite"):
        """Whether a new session shows their tab; None when the login is refused."""
        entree = Client(self.web.port, SECRETARIAT).connecter(login, mot_de_passe)
        return None if entree is None else ONGLET_DES_ABSENCES not in [onglet.get("G") for onglet in entree.iter("Onglet")]

    def test_un_mot_de_passe_change_puis_un_compte_supprime(self):
        self.assertTrue(self.absences())
        self.donnees.commander("modifier", "Utilisateur", self.secretaire, "LoginUtilisateur=CLAIRE", "MotDePasse=SEPTEMBRE")
        banc.attendre(lambda: self.absences("claire", "septembre"))
        self.assertIsNone(self.absences("claire", "scolarite"))
        self.assertIsNone(self.absences("secretariat", "septembre"))

        self.supprimer_la_secretaire()
        banc.attendre(lambda: self.absences("claire", "septembre") is None)

    def test_un_nouveau_compte_dans_un_nouveau_groupe(self):
        examens = self.creer("ProfilServeur", Nom="Examens", PortTcpEcoute=49402)
        # The web knows a user and his group by their copies in the planning, which may arrive before them.
        copie_du_groupe = self.creer("CopieGroupeUtilisateur", IdentOriginal=90001, Nom="Accueil")
        copie = self.creer("COPIEUTILISATEUR", IdentOriginal=90002, Nom="Morel", NoCopieGroupe=copie_du_groupe)
        self.creer("PERSONNEL", Genre=1, NoTableExterne=copie, EspaceDirevIri=1, Nom="Morel")
        groupe = self.creer("GroupeUtilisateurs", Ident=90001, Nom="Accueil", Autorisations=1, Droits=droits(FORMAT_ACTUEL, PLANNING))
        morel = self.creer("Utilisateur", Ident=90002, GenreUtilisateur=4, Nom="Morel", LoginUtilisateur="MOREL", MotDePasse="BIENVENUE")
        affectation = self.creer("AffectationUtilisateur", NumeroProfilServeur=examens, NumeroUtilisateur=morel,
                                 NumeroGroupeUtilisateurs=groupe)
        self.donnees.commander("modifier", "AffectationUtilisateur", affectation, f"NumeroProfilServeur={self.profil}")
        self.donnees.commander("modifier", "ProfilServeur", examens, "Nom=Concours")
        self.donnees.commander("supprimer", "ProfilServeur", examens)

        banc.attendre(lambda: self.absences("morel", "bienvenue") is False)
        self.donnees.commander("modifier", "GroupeUtilisateurs", groupe, f"Droits={droits(FORMAT_ACTUEL, PLANNING, ABSENCES)}")
        banc.attendre(lambda: self.absences("morel", "bienvenue"))

        for table, ident in [("AffectationUtilisateur", affectation), ("Utilisateur", morel), ("GroupeUtilisateurs", groupe)]:
            self.donnees.commander("supprimer", table, ident)
        self.attendre_les_changements()
        self.assertIsNone(self.absences("morel", "bienvenue"))
        self.assertEqual(self.web.compter("refus"), 0, self.web.lignes)

    def test_un_compte_n_herite_pas_de_celui_dont_il_prend_le_numero(self):
        self.supprimer_la_secretaire()
        self.creer("Utilisateur", GenreUtilisateur=4, Nom="Morel", LoginUtilisateur="MOREL", MotDePasse="BIENVENUE")
        self.attendre_les_changements()
        self.assertIsNone(self.absences("morel", "bienvenue"))


banc.lancer()
