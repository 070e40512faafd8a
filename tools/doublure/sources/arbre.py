"""The tree of publication settings that a new planning has."""

import dataclasses
from enum import IntEnum

from doublure.formats import valeurs
from doublure.schema.genres import Espace


class Type(IntEnum):
    CATEGORIE = 0
    CARDINAL = 1
    BOOLEEN = 2
    CHAINE = 3
    COULEUR = 4
    DOMAINE = 8
    ENSEMBLE = 11


@dataclasses.dataclass(frozen=True)
class Noeud:
    nom: str
    type: Type
    valeur: str = ""
    indice: int = 0
    publie: bool = True
    enfants: tuple = ()


NOMS_DES_ESPACES = {
    Espace.ENSEIGNANTS: "Espace Enseignants",
    Espace.SECRETARIAT: "Espace Secrétariat",
    Espace.APPARITEUR: "Espace Appariteurs",
    Espace.ETUDIANTS: "Espace Étudiants",
    Espace.INVITES: "Espace Invités",
}

ENSEIGNANTS, DIPLOMES, ETUDIANTS, SALLES, MATIERES = GENRES_DE_RESSOURCE = (0, 1, 2, 3, 7)

_EDT = "Emploi du temps"
_RECAPITULATIF = (11, "Récapitulatif des cours")
_ANNULES = (24, "Cours annulés")
_INTERVENANTS = (17, "Liste d'intervenants")
_RELEVE = (14, "Relevé d'absences")
_APPEL = (13, "Saisie des absences")
_DEMANDES = (9, "Historique des demandes")
_CONTENUS = (10, "Contenus des cours")
_VOEUX = (23, "Indisponibilités et voeux")
_LISTE = (16, "Liste d'étudiants")
_LIBRES = (12, "Salles libres")
_ATTITREES = (26, "Salles attitrées")
_A_OUVRIR = (22, "Salles à ouvrir ou à fermer")
_COMPTE = ((19, "Informations personnelles"), (1, "Compte"))


def par_defaut(etablissement, places_visibles):
    return [
        _categorie("Divers", 0, *_valeurs(NomEtablissement=etablissement)),
        _page_d_accueil(),
        _espace_des_enseignants(),
        _espace_mobile(Espace.MOBILE_ENSEIGNANTS, ENSEIGNANTS, (2, _EDT), _RECAPITULATIF, (27, "Salles libres maintenant")),
        _espace_des_etudiants(),
        _espace_mobile(Espace.MOBILE_ETUDIANTS, ETUDIANTS, (4, _EDT), _RECAPITULATIF, (27, "Salles libres maintenant")),
        _espace_des_invites(),
        _espace_du_secretariat(),
        _espace_des_appariteurs(),
        _espace_mobile(Espace.MOBILE_APPARITEUR, 8, _ATTITREES, _A_OUVRIR),
        _espace_direct(),
        _categorie("PlanningGeneral", 0, *_valeurs(ConserverNumerosCalendaires=True),
                   *_caches(HorairesGrille=places_visibles, HorairesPlanning=places_visibles)),
        _categorie("Personnel", 0, *_valeurs(AvecExportICAL=True)),
        *map(_ressource, GENRES_DE_RESSOURCE),
        *(_categorie("OngletGeneral", onglet, *_valeurs(AvecRecherche=onglet >= 2, NumeroGenreRessource=genre))
          for onglet, genre in {0: 0, 1: 0, 2: ENSEIGNANTS, 3: DIPLOMES, 4: ETUDIANTS, 5: SALLES, 21: MATIERES}.items()),
    ]


def _page_d_accueil():
    acces = (_categorie("AccesEspace", espace, *_valeurs(NomEspace=nom, NumeroGenreEspace=espace, Position=position, TexteInformatif=""))
             for position, (espace, nom) in enumerate(NOMS_DES_ESPACES.items(), 1))
    return _categorie(
        "PageAccueil", 0,
        *_valeurs(TexteIntroductif="", AvecEnteteHauteurFixe=True, EnteteHauteurFixe=150, EnteteHauteurPourcentage=10),
        Noeud("Entete.CouleurFond", Type.COULEUR, "#990000"), Noeud("NomEtablissementCouleurTexte", Type.COULEUR, "#FFFFFF"),
        *_valeurs(NomEtablissementTailleTexte=26, AdresseLogoEtablissement="http://"), *acces)


# The spaces. A tab is its number, its label, then its own settings and its sub-tabs; _cache() hides it.

def _espace_des_enseignants():
    filtre = (*_caches(FiltreEditable=True), *_valeurs(AvecFiltre=False))
    reservation = _categorie("ReservationDeSalle", 0, publie=False,
                             *_caches(AutoriserSaisieInvalide=False, AutoriserJourFerieInvalide=True, AutoriserCommentaire=True))
    return _categorie(
        "Espace", Espace.ENSEIGNANTS, *_caches(PublierAide=True), *_theme(7, "#98D9A5"),
        *_valeurs(NumeroGenreEspace=0, NumeroGenreRessource=ENSEIGNANTS, AvecRecherche=True, AfficherOnglets=True,
                  AvecIdentification=True, LongueurMotDePasse=8, NumeroGenreRecherche=1, SaisieNomDansListe=False),
        *_entete(Espace.ENSEIGNANTS, 5), *_caches(LimiterSaisieAbsences=True, NbrJoursLimitesSaisieAbsences=3),
        _annee("PeriodeConsultationIndispos", publie=True), *_valeurs(AvecDelaiMinSaisieIndispos=False, DelaiMinSaisieIndispos=2),
        *_caches(AutoriserCreationCours=False, AutoriserSuppressionCours=False, AutoriserModificationCours=False,
                 AutoriserReservationSalle=False),
        reservation, *_periode_de_l_espace(),
        *_onglets(
            (0, "Mes données", (0, _EDT), _RECAPITULATIF,
             *_cache(_ANNULES, _CONTENUS, (6, "Indisponibilités par demi-journée"),
                     (23, "Indisponibilités et voeux par pas horaire"), _DEMANDES), *_COMPTE),
            *_cache((25, "Absences", _APPEL, _RELEVE), (2, "Enseignants", (2, _EDT), _RECAPITULATIF)),
            (3, "Promotions", *filtre, (3, _EDT), _RECAPITULATIF, *_cache(_ANNULES, _INTERVENANTS)),
            (4, "Étudiants", *filtre, _LISTE, *_cache((4, _EDT), _RECAPITULATIF, _ANNULES)),
            (5, "Salles", (5, _EDT), *_cache(_LIBRES)),
            *_cache((21, "Matières", (21, _EDT)))))


def _espace_des_etudiants():
    return _categorie(
        "Espace", Espace.ETUDIANTS, *_theme(11, "#C8AE71"),
        *_valeurs(NumeroGenreEspace=1, NumeroGenreRessource=ETUDIANTS, AvecRecherche=True, AfficherOnglets=True,
                  AvecIdentification=False, NumeroGenreRecherche=3, SaisieNomDansListe=False),
        *_entete(Espace.ETUDIANTS, 4), *_periode_de_l_espace(),
        *_onglets(
            (0, "Mes données", (0, _EDT), _RECAPITULATIF, *_cache(_ANNULES, _RELEVE, _INTERVENANTS), (20, "Scolarité"), *_COMPTE),
            (4, "Étudiants", (4, _EDT), _RECAPITULATIF, *_cache(_ANNULES, _RELEVE, _INTERVENANTS)),
            (3, "Promotions", (3, _EDT), _RECAPITULATIF, *_cache(_ANNULES, _INTERVENANTS)),
            *_cache((2, "Enseignants", (2, _EDT), _RECAPITULATIF), (5, "Salles", (5, _EDT)), (21, "Matières", (21, _EDT)))))


def _espace_des_invites():
    recapitulatif_fige = (11, None, *_caches(ActifEditable=False), *_valeurs(Libelle=_RECAPITULATIF[1]))
    return _categorie(
        "Espace", Espace.INVITES, *_theme(6, "#919DF2"),
        *_valeurs(NumeroGenreEspace=2, AvecRecherche=True, AfficherOnglets=True, AvecIdentification=False),
        *_entete(Espace.INVITES, 4), *_periode_de_l_espace(),
        *_onglets(
            *_cache((2, "Enseignants", *_sans_mot_de_passe(), (2, _EDT), recapitulatif_fige)),
            (3, "Promotions", *_sans_mot_de_passe(), (3, _EDT), _RECAPITULATIF, *_cache(_ANNULES, _INTERVENANTS)),
            *_cache((4, "Étudiants", *_sans_mot_de_passe(), (4, _EDT), _RECAPITULATIF, _ANNULES)),
            (5, "Salles", *_sans_mot_de_passe(), (5, _EDT)),
            *_cache((21, "Matières", *_sans_mot_de_passe(), (21, _EDT)))))


def _espace_du_secretariat():
    return _espace_du_personnel(
        Espace.SECRETARIAT, _theme(3, "#D9968D"), 4,
        (0, "Mes données", _DEMANDES, *_COMPTE),
        (25, "Absences", _APPEL, _RELEVE),
        (2, "Enseignants", *_sans_mot_de_passe(), (2, _EDT), _VOEUX, _RECAPITULATIF, _ANNULES, _CONTENUS),
        (3, "Promotions", *_sans_mot_de_passe(), (3, _EDT), _VOEUX, _RECAPITULATIF, _ANNULES, _INTERVENANTS),
        (4, "Étudiants", *_sans_mot_de_passe(), _LISTE, (4, _EDT), _RECAPITULATIF, _ANNULES),
        (5, "Salles", *_sans_mot_de_passe(), (5, _EDT), _VOEUX, _ATTITREES, _A_OUVRIR, _LIBRES))


def _espace_des_appariteurs():
    return _espace_du_personnel(
        Espace.APPARITEUR, _theme(5, "#FFB266"), 1,
        (0, "Mes données", _ATTITREES, _A_OUVRIR, *_COMPTE),
        (5, "Salles", *_sans_mot_de_passe(), (5, _EDT), _LIBRES))


def _espace_du_personnel(espace, theme, nombre_d_onglets, *onglets):
    return _categorie(
        "Espace", espace, *_caches(PublierAide=True), *theme,
        *_valeurs(NumeroGenreEspace=espace, AvecRecherche=True, AfficherOnglets=True, AvecIdentification=True,
                  NumeroGenreRecherche=3, SaisieNomDansListe=False),
        *_entete(espace, nombre_d_onglets), *_onglets(*onglets))


def _espace_mobile(espace, genre, *onglets):
    return _categorie("Espace", espace, *_valeurs(NumeroGenreEspace=espace, NumeroGenreRessource=genre), *_onglets(*onglets))


def _espace_direct():
    onglets = ((numero, None, *_theme(12, "#B8CC8C")) for numero in (2, 3, 4, 5))
    return _categorie("Espace", Espace.DIRECT, *_valeurs(NumeroGenreEspace=Espace.DIRECT), *_onglets(*onglets))


def _theme(numero, couleur):
    return *_valeurs(Theme=numero), Noeud("CouleurPersonnalisee", Type.COULEUR, couleur)


def _entete(espace, nombre_d_onglets):
    return (*_valeurs(EnteteRappelNom=True, EnteteNom=NOMS_DES_ESPACES[espace], NombreOnglets=nombre_d_onglets),
            _categorie("OngletParDefaut", 0, *_valeurs(Onglet=18, SousOnglet=18)))


def _sans_mot_de_passe():
    return *_valeurs(AvecMotDePasse=False), *_caches(MotDePasse="")


def _periode_de_l_espace():
    return *_caches(ActiverPeriodeConsultation=False, AvecChoixPeriodeCalendrier=False), *_periode(de_la_ressource=False)


def _periode(de_la_ressource):
    reglages = {"Semaines": 4, "Semaines2": 4, "Genre": 0, "Ressource": de_la_ressource}
    return *_caches(**{f"PeriodeConsultation.{nom}": valeur for nom, valeur in reglages.items()}), _annee("PeriodeConsultation")


class _OngletCache(tuple):
    pass


def _cache(*onglets):
    return map(_OngletCache, onglets)


def _onglets(*onglets, publies=True):
    """The sub-tabs of a hidden tab are hidden too."""
    for position, onglet in enumerate(onglets):
        numero, libelle, *suite = onglet
        publie = publies and not isinstance(onglet, _OngletCache)
        reglages = [element for element in suite if isinstance(element, Noeud)]
        yield _categorie("Onglet", numero, *_valeurs(Position=position, Numero=numero), *_valeurs(Libelle=libelle) * bool(libelle),
                         *reglages, *_onglets(*suite[len(reglages) :], publies=publie), publie=publie)


# How each kind of resource is searched and shown.

def _ressource(genre):
    a_des_parties = genre in (DIPLOMES, ETUDIANTS)
    secondaire = (_categorie("RechercheSecondaire", 1, *_valeurs(Position=0, NumeroGenreRecherche=1)), *_caches(AfficherPartition=True))
    periode = (*_valeurs(ActiverPeriodeConsultation=True), *_periode(de_la_ressource=genre == DIPLOMES))
    contenus = (_categorie("Genre", contenu, *_valeurs(Position=position))
                for position, contenu in enumerate((9, 8, 0, 1, 2, 16, 3, 10, 4, 5, 6, 7, 11), 1))
    return _categorie(
        "Ressource", genre, *_recherches(genre), *secondaire * a_des_parties, *_caches(AvecChoixRechercheSecondaire=a_des_parties),
        *_valeurs(SaisieNomDansListe=False, AfficherDomainePresence=True, NePasAfficherSequences=False, DebutJournee=True,
                  FinJournee=True, NePasAfficherDemiJournee=False),
        *_caches(AvecLibelleLongSurBandeau=genre == SALLES, AfficherLibelleLongSurBandeau=False,
                 AvecZonesIndisponibilites=genre != ETUDIANTS),
        *_valeurs(AfficherZonesIndisponibilites=genre != ETUDIANTS, AvecChoixPeriodeCalendrier=False),
        *periode * (genre != ETUDIANTS), *_caches(GenreCouleurCours=0), *_valeurs(AvecExportICAL=False),
        _categorie("Contenus", 0, *contenus), *_affichages(genre))


def _recherches(genre):
    modes = [(1, "Saisie du nom"), (0, "Saisie du code"), (2, "Saisie du libellé long")][: {ETUDIANTS: 1, DIPLOMES: 3}.get(genre, 2)]
    for position, (mode, intitule) in enumerate(modes):
        yield _categorie("Recherche", mode, *_valeurs(Position=position, NumeroGenreRecherche=mode, IntituleRecherche=intitule),
                         publie=mode != 2)


def _affichages(genre):
    """The grid, the list and the planning."""
    principaux = {1, 2, 3} if genre == MATIERES else {0, 1, 2, 3}
    de_moins = genre == SALLES
    yield _categorie("Affichage", 0, *_valeurs(NumeroAffichage=0), *_caches(NombreGenresEditable=10, PositionGenreEditable=0),
                     *_contenus((8, 0, 1, 2, 16, 3, 10, 4, 5, 6, 7), principaux))
    yield _categorie("Affichage", 2, *_valeurs(NumeroAffichage=2, AfficherCoursNonPlace=True),
                     *_caches(AfficherEnseignantCivilite=True, AfficherSalleLibelleLong=True, NombreGenresEditable=10 - de_moins,
                              PositionGenreEditable=1),
                     *_contenus((9, 0, 1, 2, 16, 3, 10, 4, 5, 6, 7, 11), principaux | {9, 4, 5, 6, 7}))
    yield _categorie("Affichage", 3, *_valeurs(NumeroAffichage=3), *_caches(NombreGenresEditable=9 - de_moins, PositionGenreEditable=0),
                     *_contenus((0, 1, 2, 16, 3, 4, 5, 10, 7, 11), principaux))


def _contenus(contenus, publies):
    for position, contenu in enumerate(contenus, 1):
        forme = _valeurs(ParametreAffichage=[4]) if contenu in (0, 1, 2, 3, 16) else ()
        yield _categorie("Genre", contenu, *_valeurs(Position=position, NumeroGenre=contenu), *forme, publie=contenu in publies)


# Nodes.

def _categorie(nom, indice, *enfants, publie=True):
    return Noeud(nom, Type.CATEGORIE, indice=indice, publie=publie, enfants=enfants)


def _annee(nom, publie=False):
    return Noeud(nom, Type.DOMAINE, "1" * valeurs.NOMBRE_DE_SEMAINES, publie=publie)


def _valeurs(**reglages):
    return tuple(Noeud(nom, *_typer(valeur)) for nom, valeur in reglages.items())


def _caches(**reglages):
    return tuple(dataclasses.replace(noeud, publie=False) for noeud in _valeurs(**reglages))


def _typer(valeur):
    if isinstance(valeur, bool):
        return Type.BOOLEEN, "true" if valeur else "false"
    if isinstance(valeur, int):
        return Type.CARDINAL, str(int(valeur))
    if isinstance(valeur, list):
        return Type.ENSEMBLE, valeurs.ensemble_en_texte(valeur)
    return Type.CHAINE, valeur
