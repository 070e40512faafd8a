"""A sound call of each web function, made of what a session has been shown."""

import collections
import datetime
import re

from client_web import (DIPLOME, ENSEIGNANT, ETUDIANT, MATIERE, PAR_IDENTIFIANT, PAR_NOM, SALLE, article, articles, element, signature,
                        valeur)

SEMAINE = 10
ONGLETS = {ENSEIGNANT: 2, DIPLOME: 3, ETUDIANT: 4, SALLE: 5, MATIERE: 21}
_CREATION, _MODIFICATION, _SUPPRESSION = 1, 2, 3


class Memoire:
    """The coded numbers that one session has met: by the name of their node, and by kind for what can be searched."""

    def __init__(self, moi, rentree, hasard):
        self.moi = moi
        self.numeros = collections.defaultdict(dict)
        self._hasard = hasard
        self._rentree = rentree

    def apprendre(self, nom, numeros):
        self.numeros[nom].update(dict.fromkeys(numeros))

    def retenir(self, reponse):
        for noeud in reponse.iter():
            if noeud.get("N"):
                self.numeros[noeud.tag][noeud.get("N")] = None
            for _, (genre, numero) in articles(noeud.get("D", "")):
                self.numeros[genre if noeud.tag == "ListeRessources" else f"{noeud.tag}/D"][numero] = None

    def numero(self, nom=None):
        """Of any kind, where none is named."""
        if nom is None:
            nom = self._hasard.choice(list(self.numeros) or [None])
        return self._hasard.choice(list(self.numeros.get(nom, ())) or ["0"])

    def un(self, nom, *contenu, parmi=None, **attributs):
        return element(nom, *contenu, N=self.numero(nom if parmi is None else parmi), **attributs)

    def qui(self, *genres):
        """Oneself half of the time, where that fits."""
        if self.moi and self.moi[0] in genres and self._hasard.randrange(2):
            return self.moi
        genre = self._hasard.choice(genres)
        return genre, self.numero(genre)

    def page(self, sous_onglet, *genres):
        qui = self.qui(*(genres or ONGLETS))
        return signature(qui, 0 if qui == self.moi else ONGLETS[qui[0]], sous_onglet)

    def choix(self, *possibles):
        return self._hasard.choice(possibles)

    def options(self, *noms):
        return "".join(valeur(nom, self.choix(True, True, False)) for nom in noms)

    def date(self):
        return valeur("Date", self._rentree + datetime.timedelta(weeks=SEMAINE - 1, days=self._hasard.randrange(7)))

    def domaine(self, nom="Domaine"):
        return valeur(nom, self.choix([SEMAINE], [SEMAINE, SEMAINE + 1], list(range(1, 34))))

    def periode(self):
        genre = self._hasard.randrange(3)
        return (element("GenrePeriodeZOD", G=genre) + element("GenreAffichageZOD", G=self._hasard.randrange(4))
                + (self.date(), valeur("NumeroSemaine", SEMAINE), self.domaine())[genre])

    def liens(self):
        return self.options("AvecTdOption", "AvecPromotion", "AvecLien")

    def seance(self):
        return self.un(self.choix("Cours", "Cours", "AnnulationCours")) + self.domaine()


def _valeurs(**valeurs):
    return "".join(valeur(nom, contenu) for nom, contenu in valeurs.items())


def _cours(m):
    return m.un("Cours", _valeurs(Place=8, Duree=4, Memo="Salle à confirmer"), m.domaine("DomaineTraitementCours"),
                m.un("Matiere", parmi=MATIERE), m.un("Ressource", parmi=SALLE, G=SALLE, E=_CREATION), E=_MODIFICATION)


def _absence(m):
    nouvelle = element("Absence", _valeurs(PlaceDebut=4, PlaceFin=7), m.un("MotifAbsence"), N=-1, E=_CREATION)
    return m.un("Eleve", m.choix(nouvelle, m.un("Absence", E=_SUPPRESSION)))


def _programme(m):
    service = element("Service", m.un("Matiere", parmi=MATIERE), m.un("Professeur", parmi=ENSEIGNANT), m.un("Public", parmi=DIPLOME),
                      G=1, E=_CREATION)
    contenu = element("Contenu", _valeurs(Descriptif="Tris", NbrSeances=2, Ordre=1), m.un("DocumentJoint", E=_CREATION), N=-2,
                      E=_CREATION, L="Chapitre")
    return m.choix(element("Programme", service, contenu, N=-1, E=_CREATION, L="Essai"), m.un("Programme", contenu, E=_MODIFICATION),
                   m.un("Programme", E=_SUPPRESSION))


def _designation(m):
    return m.choix(_valeurs(GenreRecherche=PAR_IDENTIFIANT, NomRessource="camille.martin"),
                   _valeurs(GenreRecherche=PAR_NOM) + article("RessourceInternet", m.qui(ENSEIGNANT)))


_PLANNINGS = ENSEIGNANT, DIPLOME, SALLE

# Those that show numbers stand before those that need them. The secretariat has no page of its own: `page` finds it somebody.
MODELES = {
    "DemandeParametreUtilisateur": lambda m: m.options("ForcerDefaut"),
    "FonctionRenvoyerListeDeRessource": lambda m: _valeurs(GenreRessource=m.choix(*ONGLETS), GenreRecherche=m.choix(0, 1, 1, 2, 4, 5),
                                                           NomRessource=m.choix("*", "M"))
                                                  + m.options("AvecPublicationForcee", "PourEmail"),
    "FonctionEmploiDuTemps": lambda m: m.page(m.choix(None, None, 24)) + m.periode() + m.liens() + m.options("AvecIndisponibilites"),
    "FonctionDomaineDePresence": lambda m: m.page(None) + m.liens() + m.options("AvecCalendrier", "AvecDomaineCours"),
    "FonctionDateDebutCours": lambda m: m.page(11, ENSEIGNANT, DIPLOME, ETUDIANT) + m.liens() + m.options("AvecDetailSeance"),
    "FonctionRenvoyerFicheCours": lambda m: m.page(None) + m.seance() + m.options("AvecDomainePere"),
    "ListeDeSeances": lambda m: m.page(None) + m.seance() + m.options("SeancesDuService"),
    "FonctionDisponibilite": lambda m: m.page(6, ENSEIGNANT),
    "FonctionIndisponibilitesEnGrille": lambda m: m.page(23, *_PLANNINGS) + m.domaine() + m.liens(),
    "FonctionListeDeTDEtOptionDuDiplome": lambda m: m.page(None, DIPLOME, ETUDIANT) + element("ModeRecherche", G=m.choix(*range(6))),
    "ListeContenus": lambda m: m.page(None) + element("Contenu", G=m.choix(*range(19))) + m.seance() + _valeurs(PlaceDebut=4, PlaceFin=9)
                               + m.options("ContenusDeProfesseur", "ContenuLibre"),
    "ListeEtudiants": lambda m: m.page(16) + element("Ressources", article("RessourceInternet", m.qui(DIPLOME))) + m.choix("", m.seance()),
    "ListeIntervenants": lambda m: m.page(17, DIPLOME, ETUDIANT) + article("RessourceInternet", m.qui(DIPLOME, ETUDIANT)),
    "PageDemandesReservationDeSalle": lambda m: m.page(9, ENSEIGNANT) + m.domaine(),
    "PageSaisieInfosPerso": lambda m: m.page(19),
    "PageScolarite": lambda m: m.page(20, ETUDIANT),
    "PageProgramme": lambda m: m.page(10, ENSEIGNANT) + m.periode(),
    "PageProgramme_TousLesDocumentsJoints": lambda m: m.page(10, ENSEIGNANT),
    "PageReleveAbsence": lambda m: m.page(14, ETUDIANT) + m.options("AvecAbsenceJustifie", "AvecAbsenceInjustifie"),
    "PageSaisieAbsence": lambda m: m.page(13, ENSEIGNANT) + article("RessourceInternet", m.qui(ENSEIGNANT)) + m.un("Cours") + m.date(),
    "Photo": lambda m: article("RessourceInternet", m.qui(ETUDIANT)),
    "Diagnostic": lambda m: m.page(None, *_PLANNINGS) + m.periode() + m.options("AvecCours", "AvecDiagnostic") + m.choix("", _cours(m)),
    "FonctionSallesLibres": lambda m: m.page(12) + m.date() + _valeurs(Duree=4),
    "SallesAttitrees": lambda m: signature(m.moi, 0, 26),
    "SallesAOuvrir": lambda m: signature(m.moi, 0, 22) + m.date(),
    "Presence": lambda m: "",
    "FonctionMotDePasseOngletValide": lambda m: _valeurs(NumeroGenreOnglet=3, Challenge="0" * 74),
    "EnvoyerEmail": lambda m: m.page(None) + _valeurs(Objet="Cours", Contenu="Bonjour", ReplyTo="h@x.test", TypeDestinataire=1)
                              + m.options("MailUnique", "PourEtudiant", "PourEnseignant", "PourAppariteur")
                              + m.choix(m.seance(), article("Destinataire", m.qui(ENSEIGNANT, ETUDIANT))),
    "SaisieAbsences": lambda m: m.page(13, ENSEIGNANT) + _valeurs(Semaine=SEMAINE) + m.un("Cours") + m.options("AppelTermine") + _absence(m),
    "SaisieCours": lambda m: m.page(None, *_PLANNINGS) + m.periode() + _cours(m),
    "SaisieIndisponibilites": lambda m: m.page(6, ENSEIGNANT) + element("Jour", element("DemiJour", m.domaine("Indisponibilite"), G=0), G=2),
    "SaisieIndisponibilitesEnGrille": lambda m: m.page(23, *_PLANNINGS) + m.domaine() + element("Indispos", "[1..4]", T=11),
    "SaisieInfosPerso": lambda m: _valeurs(Email="h@x.test", IndicatifTel="33", SMS="0639980000") + m.options("AutoriseEmail", "AutoriseSMS"),
    # With the right one, nobody could log in again.
    "SaisieMotDePasse": lambda m: _valeurs(MotDePasseActuel="faux", MotDePasseNouveau="tr0ub4dor&3"),
    "SaisieProgramme": lambda m: m.page(10, ENSEIGNANT) + _programme(m),
    "SaisieReservationDeSalle": lambda m: m.page(9, ENSEIGNANT) + m.un("Demande", E=_SUPPRESSION),
    "TraitementEnCours": lambda m: element("Traitement", G=m.choix(1, 20, 4000)) + m.options("D"),
    "AnnonceTransfertDeFichier": lambda m: _valeurs(NomFichier="cours.pdf"),
    "ConfirmationTransfertDeFichier": lambda m: "",
    "FonctionParametres": lambda m: element("Espace", G=m.choix(*range(10))) + m.options("ModeJeton"),
    "FonctionIdentificationSecurise": lambda m: _designation(m) + _valeurs(GenreRessource=m.choix(ENSEIGNANT, ETUDIANT))
                                                + m.options("AvecPublicationForcee", "PourRessource"),
    "FonctionConfirmationIdentification": _designation,
    "FonctionAuthentificationSecurise": lambda m: _designation(m) + _valeurs(Challenge="0" * 74),
}


def vocabulaire(sources):
    """The functions that the server's sources declare, and the names of the nodes that they read or write."""
    texte = "".join(fichier.read_text() for fichier in sorted(sources.rglob("*.cpp")))
    return set(re.findall(r'Fonction<\w+> \w+\(\s*\{\s*\.Nom = u"(\w+)"', texte)), sorted(set(re.findall(r'\b(?:Get|Enfant|Existe)[\w<>]*\([^()]*u"(\w+)"', texte)))
