"""The faculty as it is on the first day: its calendar, its rooms, its people and its weekly courses."""

import dataclasses
import datetime
import random

from doublure.base.planning import Grille
from doublure.formats.valeurs import couleur, domaine, en_jours
from doublure.schema.genres import Espace
from doublure.sources import noms
from doublure.sources.faculte import catalogue, placement, vie
from doublure.sources.scolarite import DOMAINE_DES_ADRESSES, PALETTE, Scolarite, en_ascii, premier_lundi
from doublure.sources.socle import Acces

SEMAINE_COURANTE = 10

_SEMESTRES = (range(1, 16), range(19, 34))
_VACANCES = ((7, 7), (16, 17), (25, 25), (32, 33))
_JOUR_FERIE = (SEMAINE_COURANTE + 2, 1)
_FAMILLE_DE_SALLES = 1 << 4
_GENRE_SALLE = 4
_SITES_A_TOUT_MOMENT = 1


@dataclasses.dataclass
class Promotion:
    classe: int
    groupes: list
    options: list
    membres: dict  # by class, group or option: its students


class Faculte(Scolarite):
    def __init__(self, aujourd_hui, graine):
        grille = Grille(premier_lundi(aujourd_hui, SEMAINE_COURANTE), places_par_heure=4)
        super().__init__(catalogue.PLANNING, catalogue.ETABLISSEMENT, grille, site=catalogue.CENTRE)
        self.hasard = random.Random(graine)
        self.semaine = SEMAINE_COURANTE
        self.types = {nom: self.type_de_cours(nom, teinte) for nom, teinte in catalogue.TYPES.items()}
        self.hebdomadaires = {}  # the courses of this semester, by session
        self._matieres = {}
        self._personnes = noms.personnes(self.hasard, [catalogue.ETUDIANTE])
        self._creer_le_calendrier()
        self._creer_les_lieux()
        self.salles = self._creer_les_salles()
        self.enseignants = {personne.nom: self._creer_un_enseignant(personne) for personne in catalogue.ENSEIGNANTS}
        self.promotions = [self._ouvrir(rang, diplome) for rang, diplome in enumerate(catalogue.DIPLOMES)]
        self._creer_les_cours()
        self._creer_les_matieres_par_defaut()
        self._creer_les_appariteurs()
        vie.faire_vivre(self)
        self.acces += [Acces(Espace.ETUDIANTS, catalogue.ETUDIANTE.login, "etudiant"),
                       Acces(Espace.ENSEIGNANTS, en_ascii(catalogue.ENSEIGNANTE), "enseignant"),
                       Acces(Espace.APPARITEUR, catalogue.APPARITEUR.login, "appariteur")]

    def matiere_nommee(self, libelle, diplome):
        if libelle not in self._matieres:
            self._matieres[libelle] = self.matiere(libelle, f"{diplome.code}{len(self._matieres) + 1:02}")
        return self._matieres[libelle]

    def semaines_ouvrees(self, semestre, jour):
        vacances = {semaine for debut, fin in _VACANCES for semaine in range(debut, fin + 1)}
        return domaine(semaine for semaine in _SEMESTRES[semestre] if semaine not in vacances and (semaine, jour) != _JOUR_FERIE)

    def _creer_le_calendrier(self):
        semestres = [domaine(semestre) for semestre in _SEMESTRES]
        self.planning.modifier("CALENDRIER", self.calendrier, Calendrier=[*semestres, sum(semestres), 0, 0],
                               LibPeriodes=["Semestre 1", "Semestre 2", "Année", "", ""])
        for debut, fin in _VACANCES:
            self.planning.creer("JOURFERIE", DateDebut=self.grille.jour(debut), DateFin=self.grille.jour(fin, 7))
        self.planning.creer("JOURFERIE", DateDebut=self.grille.jour(*_JOUR_FERIE), DateFin=self.grille.jour(*_JOUR_FERIE))

    def _creer_les_lieux(self):
        creer = self.planning.creer
        self._pays = creer("PAYS", Code="FRA", Nom="France", Nationalite="Française")
        self._ville = creer("LIEU", Libelle=catalogue.VILLE, NumeroPays=self._pays)
        self.planning.modifier("ETABLISSEMENT", self.etablissement, Adresse="1 allée des Tilleuls", CP="99000", Ville=catalogue.VILLE)
        technopole = creer("SITE", Nom=catalogue.TECHNOPOLE, Couleur=couleur("#F7E3C8"))
        self.sites = {catalogue.CENTRE: self.site, catalogue.TECHNOPOLE: technopole}
        sites = list(self.sites.values())
        for depart, arrivee in (sites, reversed(sites)):
            creer("TRAJETSITE", NumeroSiteA=depart, NumeroSiteB=arrivee, DureeTrajet=self.grille.duree(15))
        self.planning.parametres["SIT"]["Activation"] = _SITES_A_TOUT_MOMENT

    def _creer_les_salles(self):
        creer = self.planning.creer
        famille = creer("FAMILLE", Nom="Type de salle", Genres=_FAMILLE_DE_SALLES, EstPublie=True)
        self.usages = {usage: creer("SOUSFAMILLE", NumeroFamille=famille, Nom=usage) for usage in catalogue.USAGES}
        salles = {}
        for salle in catalogue.SALLES:
            salles[salle.nom] = self.salle(salle.nom, salle.code, self.sites[salle.site], salle.places)
            creer("LIBELLESALLE", NumeroSalle=salles[salle.nom], NomComplet=f"{salle.nom} ({salle.site}, {salle.places} places)")
            creer("RELATIONFAMILLE", NumeroElement=salles[salle.nom], GenreFamille=_GENRE_SALLE, NumeroFamille=famille,
                  NumeroSousFamille=self.usages[salle.usage])
        return salles

    def _creer_un_enseignant(self, personne):
        return self.professeur(personne.civilite, personne.prenom, personne.nom, en_ascii(personne.nom), "enseignant",
                               Code=en_ascii(personne.prenom[0] + personne.nom[:3]).upper(), **self._coordonnees())

    def _creer_les_matieres_par_defaut(self):
        """Those that the server proposes for a new course."""
        for libelle in ("Matière à préciser", "Réservation de salles"):
            self.planning.creer("MATIERE", Libelle=libelle, CouleurMatiere=couleur("#808080"))

    def _creer_les_appariteurs(self):
        for personne, site in ((catalogue.APPARITEUR, catalogue.CENTRE), (catalogue.AUTRE_APPARITEUR, catalogue.TECHNOPOLE)):
            salles = [self.salles[salle.nom] for salle in catalogue.SALLES if salle.site == site]
            self.appariteur(personne.civilite, personne.prenom, personne.nom, personne.login, "appariteur", salles)

    def _coordonnees(self):
        """The mobile numbers are of a range kept for fiction."""
        rue = f"{self.hasard.randint(1, 80)} {self.hasard.choice(catalogue.RUES)}"
        return {"Adresse": dict(Adresse1=rue, CodePostal="99000", Ville=self._ville, NumeroPays=self._pays),
                "Telephone": dict(Portable=dict(Indicatif="33", Numero=f"063998{self.hasard.randrange(10000):04}"))}

    def _ouvrir(self, rang, diplome):
        classe = self.classe(diplome.nom, diplome.code, PALETTE[rang])
        self.planning.creer("LIBELLECLASSE", NumeroClasse=classe, NomComplet=diplome.nom_complet)
        groupes = self._diviser(classe, "Travaux dirigés", {f"Groupe {lettre}": f"{diplome.code}-{lettre}" for lettre in "AB"})
        options = self._diviser(classe, "", {f"Option {nom}": f"{diplome.code}-{en_ascii(nom)[:3].upper()}" for nom in diplome.options})
        for groupe in groupes:  # each has students in each option
            for option in options:
                self.planning.creer("LIENSPARTIE", NumeroRessource1=groupe, NumeroRessource2=option)
        promotion = Promotion(classe, groupes, options, {public: [] for public in (classe, *groupes, *options)})
        for numero in range(diplome.effectif):
            personne = catalogue.ETUDIANTE if (rang, numero) == (0, 0) else next(self._personnes)
            etudiant = self._creer_un_etudiant(personne, diplome)
            for public in (classe, groupes[numero % 2], *options[numero // 2 % 2 :][:1]):
                self.inscrire(etudiant, public)
                promotion.membres[public].append(etudiant)
        return promotion

    def _diviser(self, classe, nom, codes):
        partition = self.partition(classe, nom) if codes else None
        return [self.partie(partition, partie, code) for partie, code in codes.items()]

    def _creer_un_etudiant(self, personne, diplome):
        rentree = self.grille.premier_lundi
        naissance = rentree - datetime.timedelta(days=365 * diplome.age + self.hasard.randrange(365))
        return self.etudiant(personne.prenom, personne.nom, personne.login, "etudiant", personne.feminin, **self._coordonnees(),
                             Email=f"{personne.login}@etu.{DOMAINE_DES_ADRESSES}",
                             InfoNaissance=dict(Date=en_jours(naissance), Nationalite=self._pays))

    def _creer_les_cours(self):
        seances = [seance for diplome, promotion in zip(catalogue.DIPLOMES, self.promotions) for seance in _seances(diplome, promotion)]
        for semestre in range(len(_SEMESTRES)):
            places = placement.placer(seances, self.hasard)
            for seance in seances:
                cours = self._creer_un_cours(semestre, seance, places[seance])
                self.hebdomadaires.setdefault(seance, cours)

    def _creer_un_cours(self, semestre, seance, place):
        ressources = (self.enseignants[seance.enseignement.enseignant], seance.public, self.salles[place.salle.nom])
        return self.cours(self.matiere_nommee(seance.enseignement.matieres[semestre], seance.diplome), self.types[seance.type],
                          self.grille.place(place.jour, place.debut), self.grille.duree(placement.MINUTES[seance.type]),
                          self.semaines_ouvrees(semestre, place.jour), ressources, AppelOblig=seance.type != "CM")


def _seances(diplome, promotion):
    options = iter(promotion.options)
    tous = tuple(promotion.groupes)
    for enseignement in diplome.enseignements:
        for genre in enseignement.seances.split():
            if genre == "CM":
                yield placement.Seance(diplome, enseignement, genre, promotion.classe, tous)
            elif genre == "option":
                yield placement.Seance(diplome, enseignement, "TD", next(options), tous)
            else:
                yield from (placement.Seance(diplome, enseignement, genre, groupe, (groupe,)) for groupe in tous)
