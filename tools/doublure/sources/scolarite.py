"""A university in the words of those who plan it: each operation creates the rows that such a thing is made of."""

import datetime
import unicodedata

from doublure.formats.valeurs import ANNEE, couleur, semaines_de
from doublure.schema.genres import EtatCours, Parente, Ressource
from doublure.sources.socle import Universite

DOMAINE_DES_ADRESSES = "univ.example"

# Each stays legible under dark text, and tells itself from its neighbours.
PALETTE = tuple(map(couleur, ("#7FB2F0", "#F5B971", "#8FD3A8", "#F29CA3", "#B9A4EE", "#F2DA74", "#76D0D6", "#E5A6D8", "#B5D37A",
                              "#D9B08C", "#9FB4C7")))

_GRIS = couleur("#808080")
_APPARITEUR = 0
_ESPACE_DES_APPARITEURS = 2


def premier_lundi(aujourd_hui, semaine):
    """The first day of a year in which today falls in that week."""
    return aujourd_hui - datetime.timedelta(weeks=semaine - 1, days=aujourd_hui.weekday())


def en_ascii(texte):
    """As it would stand in a login: small letters, no accents, hyphens for blanks."""
    lettres = unicodedata.normalize("NFKD", texte).encode("ascii", "ignore").decode()
    return lettres.lower().replace(" ", "-").replace("'", "")


class Scolarite(Universite):
    """Everything is published, and has the `Identifiant` by which the direct timetable finds it. Each operation answers an ident."""

    def __init__(self, *arguments, **options):
        super().__init__(*arguments, **options)
        self.grille = self.planning.grille
        self._statut = self.planning["STATUTPROFESSEUR"].ident(Defaut=True)

    def type_de_cours(self, nom, teinte):
        return self.planning.creer("TYPOLOGIECOURS", Nom=nom, Couleur=couleur(teinte), Duree=self.grille.places_par_heure)

    def matiere(self, libelle, code):
        teinte = PALETTE[len(self.planning["MATIERE"]) % len(PALETTE)]
        return self.planning.creer("MATIERE", Libelle=libelle, CodeMatiere=code, Identifiant=code, CouleurMatiere=teinte, EstPublie=True)

    def professeur(self, civilite, prenom, nom, login, mot_de_passe, **champs):
        return self._ressource(Ressource.PROFESSEUR, nom, login, Prenom=prenom, NumeroCivilite=self.civilites[civilite],
                               NumeroStatut=self._statut, IdentifiantConnexion=login, IdentifiantCAS=login, MotDePasse=mot_de_passe,
                               Email=f"{login}@{DOMAINE_DES_ADRESSES}", AvecReceptionEMAIL=True, NombreMoisDeTravail=12, **champs)

    def salle(self, nom, code, site=None, places=0):
        return self._ressource(Ressource.SALLE, nom, code, Code=code, NumeroSite=site or self.site, NombreSalles=1,
                               EffectifSaisi=places, AccessibleALAReservation=True)

    def classe(self, nom, code, teinte=_GRIS):
        return self._public(Ressource.CLASSE, nom, code, teinte, LiensSelonEleves=True)

    def partition(self, classe, nom):
        """The one without a name holds the options."""
        return self.planning.creer("PARTITION", Nom=nom, NumeroClasse=classe, CouleurParties=_GRIS)

    def partie(self, partition, nom, code):
        ligne = self.planning["PARTITION"][partition]
        classe = self.planning["RESSOURCE"][ligne["NumeroClasse"]]
        partie = self._public(Ressource.TD if ligne["Nom"] else Ressource.OPTION, nom, code, classe["Couleur"])
        self.planning.creer("RELATIONRESSOURCEPARTITION", NumeroRessource=partie, NumeroPartition=partition)
        self.planning.creer("RELATIONRESSOURCES", NumeroRessource1=classe["Ident"], NumeroRessource2=partie)
        return partie

    def etudiant(self, prenom, nom, login, mot_de_passe, feminin=False, **champs):
        champs = {"InfoNaissance.Sexe": feminin, "Identifiant": login, **champs}
        return self.planning.creer("ELEVE", Prenom=prenom, Nom=nom, IdentifiantConnexion=login, IdentifiantCAS=login,
                                   MotDePasse=mot_de_passe, NumeroCivilite=self.civilites["Mme" if feminin else "M."],
                                   EstPublie=True, DestinataireEnvoiInfo=True, **champs)

    def inscrire(self, etudiant, public, entree=0.0, sortie=0.0):
        """0 is no bound. A date outside the year would leave him no week at all."""
        return self.planning.creer("RelationRessourceEleve", GenreRessource=self.planning["RESSOURCE"][public]["Genre"],
                                   NumeroRessource=public, NumeroEleve=etudiant, DateEntree=entree, DateSortie=sortie)

    def appariteur(self, civilite, prenom, nom, login, mot_de_passe, salles):
        ident = self.planning.creer("PERSONNEL", Genre=_APPARITEUR, EspaceDirevIri=_ESPACE_DES_APPARITEURS, Nom=nom, Prenoms=prenom,
                                    NumeroCivilite=self.civilites[civilite], IdentifiantConnexion=login, IdentifiantCAS=login,
                                    MotDePasse=mot_de_passe, Email=f"{login}@{DOMAINE_DES_ADRESSES}")
        for salle in salles:
            self.planning.creer("RELATIONLOGISTICIENSALLE", NumeroLogisticien=ident, NumeroSalle=salle)
        return ident

    def cours(self, matiere, type_de_cours, place, duree, semaines, ressources, **champs):
        ident = self.planning.creer(
            "COURS", ParenteCours=Parente.SIMPLE, Etat=EtatCours.POSE, DomaineCours=semaines, DomainePotentiel=semaines, Place=place,
            Duree=duree, NombreSemaines=len(semaines_de(semaines)), NumeroMatiere=matiere, NumeroTypologie=type_de_cours,
            NumeroPonderation=self.ponderation, NumeroPonderationT2=self.ponderation, Proprietaire=self.secretaire,
            Couleur=self.planning["MATIERE"][matiere]["CouleurMatiere"], Createur=self.secretaire, DernierModifiant=self.secretaire,
            DateModif=self.planning.parametres["TPS"]["PremiereDate"], **champs)
        for ressource in ressources:
            self.affecter(ident, ressource, semaines)
        return ident

    def affecter(self, cours, ressource, semaines):
        return self.planning.creer("RELATIONCOURS", NumeroRessource=ressource, NumeroCours=cours, DomaineRelation=semaines)

    def _public(self, genre, nom, code, teinte, **champs):
        return self._ressource(genre, nom, code, Code=code, NumeroCalendrier=self.calendrier, Couleur=teinte, **champs)

    def _ressource(self, genre, nom, identifiant, **champs):
        return self.planning.creer("RESSOURCE", Genre=genre, Nom=nom, Identifiant=identifiant, EstPublie=True, DomaineModifie=ANNEE,
                                   **champs)
