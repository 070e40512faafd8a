"""What every source starts from. A base that a server receives is given no initial articles, so all of them are here."""

import dataclasses
import itertools

from doublure.base.lignes import aplatir
from doublure.base.planning import Planning
from doublure.base.utilisateurs import BaseUtilisateurs
from doublure.formats.valeurs import ANNEE, couleur, domaine
from doublure.reseau.hotes import NOM_DU_POSTE
from doublure.schema.genres import Autorisation, Espace, Fichier, Utilisateur
from doublure.sources import publication


class SourceIncorrecte(Exception):
    pass


@dataclasses.dataclass(frozen=True)
class Acces:
    espace: Espace | None
    login: str
    mot_de_passe: str


COMPTE_DU_SERVEUR = Acces(None, "SERVEURWEB", "PUBLICATION")
SECRETAIRE = Acces(Espace.SECRETARIAT, "SECRETARIAT", "SCOLARITE")
PROFIL_HORS_SERVICE = "Archives"

_COPIE_D_UN_UTILISATEUR = 1
_ESPACE_DU_SECRETARIAT = 1
_PRODUIT = 1 << 4

_DROITS_D_UN_ADMINISTRATEUR = range(1, 256)
_DROITS_DU_SECRETARIAT = (*range(1, 34), 36, 38, 39, 40, *range(50, 66), 67, 68)

_STATUTS = {"PEG": 84000, "PETT": 84000, "PEPTP électricité": 88200, "PEPTP autre": 92400, "Formateur EPS": 92400,
            "Educateur sportif": 92400}

# The label, the colour, and whether it justifies the absence. The first is the default one.
_MOTIFS_D_ABSENCE = (
    ("Motif non encore connu", "#C0C0C0", False), ("Exclusion temporaire", "#FF0000", True),
    ("Maladie avec certificat", "#00FF00", True), ("Maladie sans certificat", "#008000", True),
    ("Problème de transport", "#0000FF", True), ("Raison familiale", "#FFFF00", True), ("RDV médical extérieur", "#008040", True),
    ("RDV administratif", "#FF8000", True), ("Sans excuses", "#FF8080", False), ("Justifié", "#80FF80", True),
    ("Injustifié", "#FF8080", False),
)

# The file, the origin, the label, the category, the kind of addressee, the kind of person that it is about.
_LETTRES_TYPES = (
    ("ENS_MOTDEPASSE", 1, "Mot de passe", 0, 0, 0), ("ETU_MOTDEPASSE", 4, "Mot de passe", 0, 1, 1),
    ("ETU_RELEVEABS", 2, "Relevé d'absences", 2, 1, 1), ("PAR_RELEVEABS", 3, "Relevé d'absences", 2, 2, 1),
    ("ETU_ABSENTEISME", 6, "Suivi de l'absentéisme", 4, 1, 1), ("PAR_ABSENTEISME", 7, "Suivi de l'absentéisme", 4, 2, 1),
    ("ETU_DEMANDEJUSTIF", 8, "Demande de justificatif", 2, 1, 1), ("PAR_DEMANDEJUSTIF", 9, "Demande de justificatif", 2, 2, 1),
    ("PER_MOTDEPASSE", 5, "Mot de passe", 0, 3, 3),
)


class Universite:
    """A planning that has only its permanent rows and is wholly published, and the user base that goes with it.

    The attributes are the idents of the rows that the rest of a source refers to.
    """

    def __init__(self, nom, etablissement, grille, site="Principal"):
        self.planning = Planning(nom, grille)
        self.utilisateurs = BaseUtilisateurs()
        self.acces = [SECRETAIRE]  # somebody for each space that asks for a password
        self.planning.parametres = _parametres(grille)
        self._creer_les_listes(site)
        self._creer_l_etablissement(etablissement)
        self._creer_les_comptes()
        publication.tout_publier(self.planning, etablissement, list(range(0, grille.places_par_jour, grille.places_par_heure)))

    def _creer_les_listes(self, site):
        creer = self.planning.creer
        self.civilites = {nom: creer("CIVILITE", Nom=nom) for nom in ("M.", "Mlle", "Mme")}
        self.sans_type = creer("TYPOLOGIECOURS", Nom="Aucun", Couleur=couleur("#C0C0C0"))
        self.ponderation = creer("PONDERATION", Numerateur=60, Denominateur=60)
        self.calendrier = creer("CALENDRIER", Libelle="Défaut", EstParDefaut=True, Calendrier=[ANNEE, 0, 0, 0, 0],
                                LibPeriodes=["Année", "", "", "", ""])
        self.site = creer("SITE", Nom=site, Couleur=couleur("#DCE6F2"), EstParDefaut=True)
        creer("MOTIFANNULATION", Libelle="Annulation", EstDefaut=True)
        for rang, (libelle, teinte, justifie) in enumerate(_MOTIFS_D_ABSENCE):
            creer("MOTIFABSENCE", Libelle=libelle, Couleur=couleur(teinte), EstJustifie=justifie, EstParDefaut=rang == 0)
        for nom, t1 in _STATUTS.items():
            creer("STATUTPROFESSEUR", Nom=nom, Quotite=143500, T1=t1, T3=18450, Defaut=nom == "PEG",
                  DomaineApplication=domaine(range(1, 42)))

    def _creer_l_etablissement(self, nom):
        creer = self.planning.creer
        genres = [creer("GENREETABLISSEMENT", Libelle=libelle) for libelle in ("Centre de formation", "Université", "Lycée")]
        self.etablissement = creer("ETABLISSEMENT", Nom=nom, NumeroGenreEtablissement=genres[1])
        creer("ENTETE", OrigineCreation=1, Libelle="Principal")
        for fichier, origine, libelle, categorie, destinataire, cible in _LETTRES_TYPES:
            creer("LETTRETYPE", _OrigineCreation=origine, Libelle=libelle, _Categorie=categorie, _GenreDestinataire=destinataire,
                  _GenreCible=cible, _OptionsVisibilite=int(cible == 1), ProduitsUtilisateurs=_PRODUIT, FichierPresent=True,
                  NumeroFichierExterne=self.planning.deposer(Fichier.LETTRE_TYPE, f"{fichier}.COU", libelle.encode()),
                  DateCreation=self.planning.grille.jour(1))

    def _creer_les_comptes(self):
        creer = self.utilisateurs.creer
        self.profil = self._creer_un_profil(self.planning.nom, "49400", en_service=True)
        profils = (self.profil, self._creer_un_profil(PROFIL_HORS_SERVICE, "49401", en_service=False))
        administration = self._creer_un_groupe("Administration", Autorisation.ADMINISTRATION, _DROITS_D_UN_ADMINISTRATEUR)
        secretariat = self._creer_un_groupe("Secrétariat", Autorisation.MODIFICATION, _DROITS_DU_SECRETARIAT)

        creer("Utilisateur", GenreUtilisateur=Utilisateur.SUPERVISEUR, Nom="Superviseur", LoginUtilisateur="SPR",
              MotDePasse="SUPERVISEUR", AdminPotentiel=True)
        creer("Utilisateur", GenreUtilisateur=Utilisateur.INVITE, Nom="Invité", LoginUtilisateur="INV")
        serveur = creer("Utilisateur", GenreUtilisateur=Utilisateur.STANDARD, Nom="Serveur web", AdminPotentiel=True,
                        LoginUtilisateur=COMPTE_DU_SERVEUR.login, MotDePasse=COMPTE_DU_SERVEUR.mot_de_passe)
        secretaire = creer("Utilisateur", GenreUtilisateur=Utilisateur.STANDARD, Civilite="Mme", Nom="Lenoir", Prenom="Claire",
                           LoginUtilisateur=SECRETAIRE.login, MotDePasse=SECRETAIRE.mot_de_passe, MDPModifiable=True,
                           Email="claire.lenoir@univ.example", NumTelephonePortable="0639980001")
        for profil, (utilisateur, groupe) in itertools.product(profils, ((serveur, administration), (secretaire, secretariat))):
            creer("AffectationUtilisateur", NumeroProfilServeur=profil, NumeroUtilisateur=utilisateur, NumeroGroupeUtilisateurs=groupe)

        self._copier(serveur, self._copier_le_groupe(administration))
        self.secretariat = self._copier_le_groupe(secretariat)
        self.secretaire = self._copier(secretaire, self.secretariat)
        self.planning.creer("PERSONNEL", Genre=_COPIE_D_UN_UTILISATEUR, NoTableExterne=self.secretaire,
                            EspaceDirevIri=_ESPACE_DU_SECRETARIAT, NumeroCivilite=self.civilites["Mme"], Nom="Lenoir", Prenoms="Claire")

    def _creer_un_profil(self, nom, port, en_service):
        """The port stands in until the stand-in listens."""
        return self.utilisateurs.creer("ProfilServeur", Nom=nom, PortTcpEcoute=port, BaseAssociee=self.planning.nom_du_fichier,
                                       PosteHote=NOM_DU_POSTE, Charge=en_service, EnService=en_service)

    def _creer_un_groupe(self, nom, autorisation, droits):
        return self.utilisateurs.creer("GroupeUtilisateurs", Nom=nom, Autorisations=autorisation, DelaiDeconnexion=900,
                                       Droits=sum(1 << droit for droit in droits).to_bytes(32, "little"))

    # A copy whose names aren't exactly its original's loses its link when it is read.

    def _copier_le_groupe(self, groupe):
        return self.planning.creer("CopieGroupeUtilisateur", IdentOriginal=groupe, Nom=self.utilisateurs["GroupeUtilisateurs"][groupe]["Nom"])

    def _copier(self, utilisateur, copie_du_groupe):
        original = self.utilisateurs["Utilisateur"][utilisateur]
        return self.planning.creer("COPIEUTILISATEUR", IdentOriginal=utilisateur, Nom=original["Nom"], Prenom=original.get("Prenom", ""),
                                   NoCopieGroupe=copie_du_groupe)


def _parametres(grille):
    midi = grille.place_de_midi
    places = grille.places_par_jour
    heure = grille.places_par_heure
    blocs = {
        "TPS": dict(PremiereDate=grille.jour(1), JoursOuvres=sum(1 << jour for jour in grille.jours), DateMajSMS=grille.jour(1),
                    PlacesParJour=places, HeuresParJour=grille.heures_par_jour),
        "DP": dict(Activation=False, Debut=midi, Fin=min(midi + 2 * heure, places), Duree=heure, GenresRessources=47,
                   RegroupementAutourDP=True, PlaceDemiJournee=midi),
        "LIBH": dict(Places=[aplatir(dict(Debut=_borne(grille, p), Fin=_borne(grille, p + 1))) for p in range(places)]),
        "SIT": dict(Pause1=dict(Position=1), Pause2=dict(Position=places // 2), Pause3=dict(Position=places - 1),
                    MaxChangementProf=3, MaxChangementEleves=3),
        "STPR": dict(NbMoisParDefaut=12, T3Min=18450, CycleT1=3, SeuilHSS=3500, MaxHSS=300, SeuilHSA=143500, MaxHSA=13000),
        "CFG": dict(GestionParEleves=True, JoursConservationJournaux=5, DatesFormateursDebut=int(grille.jour(1)),
                    DatesFormateursDernierEnr=int(grille.jour(1)), IndicatifSMSDefaut="33", GestionDesStages=True),
        "PT": dict(Sauvegarde=dict(FrequenceSauvegarde=1)),  # a reader would turn 0 into 1
        "ModifTraduction": dict(AvecRemplacement=True),
    }
    return {nom: aplatir(bloc) for nom, bloc in blocs.items()}


def _borne(grille, place):
    """Whole hours are shown."""
    visible = place % grille.places_par_heure == 0
    return dict(Horaire=grille.horaire(place), VisibleEcranZod=visible, VisibleImpressionZod=visible, VisibleEcranPlanning=visible,
                VisibleImpressionPlanning=visible)
