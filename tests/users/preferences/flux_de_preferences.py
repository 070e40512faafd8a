"""A second writer and reader of a user's preferences, which shares nothing with the server's.

    ecrire    NAME.flux for several versions, NAME.txt with its plain numbers and texts, NAME.entier with the tables that
              follow the preferences, and the names in "liste.txt"
    relire    checks each NAME.reecrit, which the server wrote in the current layout after it had read NAME.flux

Each version comes in seven variants, so that no two Booleans have the same value in all of them.
"""

import collections
import pathlib
import struct
import sys

sys.dont_write_bytecode = True
sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[3] / "tools"))
from doublure.formats.flux import Ecrivain, Lecteur, exiger

MARQUE = 20565
V9, V10, COURANTE = (9, 0, 0), (10, 0, 0), (10, 0, 5, 2)
VERSIONS = [(8, 0, 0, 1), (8, 0, 4, 0), (8, 0, 6, 2), (9, 0, 5, 0), (10, 0, 0, 0), (10, 0, 3, 0), COURANTE]
VARIANTES = range(7)
# What the planning of the test holds.
MATIERE, TYPOLOGIE, PONDERATION, PLACES_PAR_HEURE, INCONNU = 501, 502, 503, 2, 9999
CARDINAL_TLV, ENTIER_TLV, BOOLEEN_TLV, DOCUMENT_TLV = 1, 0, 5, 6

# `choisir` makes a value from the item's rank and the variant.
Forme = collections.namedtuple("Forme", "ecrire lire choisir")


def simple(nom, choisir):
    return Forme(getattr(Ecrivain, nom), getattr(Lecteur, nom), choisir)


def fixe(forme, valeur):
    return forme._replace(choisir=lambda rang, variante: valeur)


def enumere(nombre, premier=0):
    return simple("cardinal", lambda rang, variante: premier + (rang + variante) % nombre)


def ecrire_liste(flux, valeurs):
    flux.entier(len(valeurs))
    for valeur in valeurs:
        flux.entier(valeur)


def ecrire_document(flux, document):
    flux.brut(b"TLVtlv").entier(len(document))
    for nom, valeur in document.items():
        flux.chaine(nom)
        if isinstance(valeur, dict):
            ecrire_document(flux.octet(DOCUMENT_TLV), valeur)
        else:
            flux.octet(valeur[0]).flux(valeur[1])


def lire_document(flux):
    exiger("en-tête", flux.brut(6), b"TLVtlv")
    document = {}
    for _ in range(flux.entier()):
        nom, genre = flux.chaine().upper(), flux.octet()
        document[nom] = lire_document(flux) if genre == DOCUMENT_TLV else (genre, flux.flux())
    return document


def drapeau(valeur):
    return BOOLEEN_TLV, bytes([valeur])


def cellule(categorie, membre):
    return fixe(DOCUMENT, {categorie: {"GA_Liste": {membre: drapeau(True)}}})


BOOLEEN = simple("booleen", lambda rang, variante: bool(rang % 127 + 1 >> variante & 1))
ENTIER = simple("entier", lambda rang, variante: -1000 - rang)
CARDINAL = simple("cardinal", lambda rang, variante: 1000 + rang)
TEXTE = simple("chaine", lambda rang, variante: f"été{rang}")
DATE = simple("reel", lambda rang, variante: 40000.5 + rang)
ENSEMBLE = simple("octet", lambda rang, variante: (rang + variante) % 4)
CHOIX = enumere(2)
LISTE = Forme(ecrire_liste, lambda flux: [flux.entier() for _ in range(flux.entier())], None)
EXTRACTION = fixe(LISTE, [INCONNU])
DOCUMENT = Forme(ecrire_document, lire_document, lambda rang, variante: {"NOM": {"LARGEUR": (CARDINAL_TLV, struct.pack("<I", rang))}})
ANCIENNES_PLACES = Forme(lambda flux, places: flux.cardinal(77).brut(bytes(place in places for place in range(1008))), None, None)
MIGRES = ("AffichageDetailsDesSeances AffichageCoursManques AffichageAppelsNonFaits AffichageReleveAbsences AffichageGrilleAbsence "
          "AffichageFeuillleAppel", "AffichageTypesModules AffichageTypesCursus AffichageTypesCursusDePromo")
COURS = [f"AffichageCoursRessources{qui}" for qui in ("Prof", "Etudiant", "Classe", "Groupe", "Salle", "Matiere")]
HORAIRES = "HoraireVisibleEcranZod HoraireVisibleImpressionZod HoraireVisibleEcranPlanning HoraireVisibleImpressionPlanning"


def disposition(version):
    """Name and form of each item. A name that starts in lower case, or ends in a digit after "_", is no plain preference."""
    elements = []
    ancien = version < V10

    def mettre(forme, noms, si=True):
        elements.extend((nom, forme) for nom in noms.split() if si)

    def serie(nom, nombre):
        return " ".join(f"{nom}_{rang}" for rang in range(nombre))

    def archives(*noms):
        return " ".join(f"{nom}_{genre}" for genre in range(9) if not (ancien and 3 <= genre <= 5) for nom in noms)

    decomptes = ancien or version >= (10, 0, 1)
    mettre(enumere(2)._replace(ecrire=Ecrivain.octet), "verrousA", ancien)
    mettre(BOOLEEN, "ArretSur1erEchec")
    mettre(enumere(2, 1), "etatPose")
    mettre(BOOLEEN, "OccupationTotale AfficherSemainesCalendaires")
    mettre(enumere(3), serie("couleur", 9) if version >= (9, 0, 99) else "couleur")
    mettre(BOOLEEN, "AfficherValeursActualisees")
    mettre(BOOLEEN, "Calculateur.PlacementSurJourFerie")
    mettre(BOOLEEN, "Calculateur.FractionnerCoursFixes", not ancien)
    mettre(ENTIER, serie("poids", 9), not ancien)
    mettre(enumere(3), "verrous", not ancien)
    mettre(CHOIX, "AfficherNumeroOrdreSessionCours")
    mettre(BOOLEEN, "AfficherTousLesFils")
    mettre(CARDINAL, "EffectifClasseParDefaut")
    mettre(ENTIER, "EffectifSallesParDefaut")
    mettre(fixe(CARDINAL, 2), "PremierJourPlanning")
    mettre(fixe(CARDINAL, 4), "DernierJourPlanning")
    mettre(CARDINAL, "NombreJoursPlanning")
    mettre(ENTIER, "NombreSemainePlanning NombreRessourcePlanning", version >= (8, 0, 5))
    mettre(BOOLEEN, "ComptabiliserJoursFeries", decomptes)
    mettre(BOOLEEN, "AfficherServicesSansRubrique")
    mettre(fixe(CARDINAL, 7) if ancien else enumere(3, 1), "ancienFormat" if ancien else "FormatParDefautDAffichagePonderations")
    mettre(BOOLEEN, "AfficherMatierePourServices ImprimerDates ConfirmerMessages CalculerServicesDesCoursExtraits")
    mettre(ENTIER, "RangRessourceEleve")
    mettre(ENTIER, "ChoixComboBoxParent RangRessourceClasse", not ancien)
    mettre(simple("int64", lambda rang, variante: 0b11100 << variante), "domaine")
    mettre(CARDINAL, "SuiviHebdomadaireCFA RecapitulatifAnnuelCFA")
    mettre(DATE, serie("dateService", 8))
    mettre(BOOLEEN, serie("composantes", 6))
    mettre(ENTIER, serie("poids", 9), ancien)
    mettre(CHOIX, "AffichageRealiseSemaineConcernee GenreAffichageVolumeRestant")
    mettre(CHOIX, "deploiementDesCours", ancien)
    mettre(enumere(3), "calendrier")
    mettre(fixe(BOOLEEN, False), "FiltrageDonneesActif")
    mettre(BOOLEEN, "FiltrageDonneesCoursToutesRessources", not ancien)
    mettre(BOOLEEN, "AfficherMatiereDansListeIntervenant")
    mettre(CHOIX, "chronologique", ancien)
    mettre(ENSEMBLE, "colonnesDesCours", ancien)
    mettre(CARDINAL, "OptionEnvoiZoDParEMail")
    mettre(BOOLEEN, "FermerFenetreEnvoiAlerteParEMail")
    mettre(CHOIX, "FamilleServiceProf")
    mettre(BOOLEEN, "AfficherTestMailObjetVide")
    mettre(BOOLEEN, "Calculateur.FractionnerCoursFixes", ancien)
    mettre(BOOLEEN, "ComptabiliserCoursNonPlaces", decomptes)
    mettre(*((CHOIX, "AfficherOccupAnnuelSelectionProf") if version >= (10, 0, 5) else (BOOLEEN, "occupationAnnuelle")))
    mettre(BOOLEEN, "AfficherVolHoraireAnnuelSelectionDiplome OccupationAffichageEnTaux PlacementAutoAvecResoluteur")
    mettre(CARDINAL, "ChoixAffichageApportsMatiereDiplome")
    mettre(BOOLEEN, "OccupationCompterCoursExtrait OccupationCompterJoursFeries OccupationCompterCoursNonPlaces")
    mettre(BOOLEEN, "ComptabiliserCoursExtrait", decomptes)
    mettre(BOOLEEN, "AfficherPageHtmlModifiees AfficherPageHtmlAJour AffichageApportsMatiereAfficherModule")
    mettre(CARDINAL, "NiveauDeploiementApportMatiere")
    mettre(BOOLEEN, "UniquementMatieresCompatibles")
    mettre(CARDINAL, "NiveauDeploiementAffModule NiveauDeploiementAffCursusAvecModule NiveauDeploiementAffCursusHorsModule "
                     "NiveauDeploiementLstSelectionCursus")
    mettre(BOOLEEN, "FermerFenetreApresImportExport SaisieCodeMatiereFacultative")
    mettre(ENTIER, "SaisieCouleurMatiere", not ancien)
    mettre(BOOLEEN, "AfficherLesJoursVerticalementPlanning AfficherLesJoursVerticalementZOD")
    mettre(ENTIER, "AfficherPlanningEnJourEnSemaine")
    mettre(ENSEMBLE, "coursLies")
    mettre(TEXTE, "GroupeDeTravailCourant ListeCourante AffichageCourant")
    mettre(CHOIX, "ChoixSaisieVoeuxIndispo")
    for genre in range(8 if version >= V9 else 7):
        mettre(CARDINAL, f"rangFamille_{genre}")
        mettre(CARDINAL, f"famillePourCumul_{genre}", version >= (8, 0, 3))
        mettre(BOOLEEN, f"parCumul_{genre}")
    mettre(BOOLEEN, "AffichageHintDatePlanningHebdommadaire")
    mettre(BOOLEEN, "AffichageDureePlanningHebdommadaire", version >= V9)
    mettre(BOOLEEN, "OccupationDureeBrute")
    mettre(enumere(3)._replace(ecrire=Ecrivain.octet), "verrousB", ancien)
    mettre(BOOLEEN, "rattacher", ancien)
    mettre(BOOLEEN, "UniquementMatieresDesDiplomes")
    mettre(enumere(3), serie("occupation", 4))
    mettre(BOOLEEN, "OccupationMatiereCompterCoursExtrait OccupationMatiereCompterJoursFeries OccupationMatiereCompterCoursNonPlaces")
    mettre(ENSEMBLE, "etatsDesDemandes")
    mettre(CHOIX, "AffichageDestinataireDemandeReservation")
    mettre(BOOLEEN, "AfficherPartitionDansListe")
    mettre(CARDINAL, "SplitterAffichageProgramme")
    mettre(BOOLEEN, "RechercheSalleLibreAuMoinsUneSemaine")
    mettre(DATE, archives("debutArchive", "finArchive"))
    mettre(CARDINAL, archives("deploiementArchive"))
    mettre(BOOLEEN, "drapeauArchive", ancien)
    mettre(TEXTE, archives("premierTri", "secondTri"))
    mettre(ENSEMBLE, "creationTDs creationOptions")
    mettre(CHOIX, "ParametreAffectationDispo.GenreAffectationDispo")
    for listes, depuis in [("DemandeReservation", ()), ("SuiviDeDemandes", (8, 0, 5)), ("Cours1 Cours2 Matiere Groupe Eleve1 Eleve2", ()),
                           ("Module Cursus", ()), ("Salle Classe Prof", ()), ("Parents1 Parents2", (8, 0, 6, 2)),
                           ("SallesLibres AbsenceEleve", ()), ("CoursNonPlace1 CoursNonPlace2", V9),
                           ("Entreprise1 Entreprise2 MaitreDeStage1 MaitreDeStage2 Stage", V10)]:
        prefixe = "ignore" if listes == "Module Cursus" and version < (8, 0, 0, 2) else "TriAffichage.ChampsListe"
        mettre(enumere(6), " ".join(prefixe + liste for liste in listes.split()), version >= depuis)
    mettre(fixe(CARDINAL, TYPOLOGIE), "typologie")
    mettre(fixe(CARDINAL, PONDERATION), "ponderation")
    mettre(CARDINAL, "TriSelection.RangTri1SelectionMatiere TriSelection.RangTri2SelectionMatiere")
    mettre(fixe(ANCIENNES_PLACES if ancien else LISTE, [1, 17, 1007]), "placesIgnorees")
    mettre(cellule("CR_Enseignants", "PAI_Code"), "libelles")
    mettre(cellule("CR_Salles", "CT_Code"), "champsTri", version >= (8, 0, 6))
    mettre(DOCUMENT, MIGRES[0])
    mettre(DOCUMENT, MIGRES[1], version >= (8, 0, 4))
    mettre(DOCUMENT, " ".join(["AffichagePhotoEleve", *COURS[:5]]), not ancien)
    mettre(DOCUMENT, COURS[5], version >= COURANTE)
    mettre(DOCUMENT, "AffichageAbsenteisme AffichageAbsenteismeColonne AffichageListeEntreprises AffichageListeMaitresDeStage "
                     "AffichageListeLogisticien AffichageLogisticienSalleColonne AffichageLogisticienSalleOuverte AffichageCoursAnnules",
           not ancien)
    mettre(DOCUMENT, "selection", version >= (10, 0, 3))
    mettre(DOCUMENT, "AffichageListeStages", version >= (10, 0, 1))
    mettre(DOCUMENT, "ListeSplitsVericaux")
    mettre(DOCUMENT, "ListeSplitsHorizontaux", not ancien)
    mettre(DOCUMENT, "couleursSkin")
    mettre(fixe(LISTE, [INCONNU, MATIERE]), "matieres")
    mettre(EXTRACTION, "cursus modules")
    mettre(EXTRACTION, "mesDemandes", version >= (8, 0, 5))
    mettre(EXTRACTION, "parents", version >= (8, 0, 6, 2))
    mettre(EXTRACTION, "cours eleves programmes demandes entreprises maitres stages", not ancien)
    mettre(ENTIER, serie("modeleDeCourrier", 2))
    mettre(fixe(LISTE, [6, 2, 10]), "cumuls")
    mettre(BOOLEEN, "AfficherUniquementTypesUtilises", version >= (8, 0, 1))
    mettre(BOOLEEN, "ecartAvecTotal", ancien and version >= (8, 0, 2))
    mettre(ENTIER, "ApportParDefautProfesseur", version >= (8, 0, 4))
    mettre(BOOLEEN, archives("surPeriodeEnDouble", "surPeriode"), version >= (8, 0, 5))
    mettre(CARDINAL, "IdentModeleCoursCourant", version >= (8, 0, 5))
    mettre(enumere(3), "ChoixLangue", version >= (8, 0, 6))
    mettre(TEXTE, "RepertoireExportAutoVindalor", version >= V9)
    mettre(BOOLEEN, "drapeau", ancien and version >= V9)
    mettre(BOOLEEN, "ChoixCreationCoursAvecResidus", version >= (9, 0, 1))
    if ancien:
        return elements
    mettre(BOOLEEN, "ChoixFenetresSelection.UniquementTypesCompatibles AffichageSiteSiNonDefaut")
    mettre(TEXTE, "RepertoireImportPhotos RepertoireExportPhotos")
    mettre(CHOIX, "ChoixSyntaxeImportPhotos ChoixSyntaxeExportPhotos")
    mettre(TEXTE, "DelimiteurSyntaxeNomPhotoPersonnalisee")
    mettre(BOOLEEN, "ReduireTaillePhotos AfficherUniquementEtudiantsPeriodeActive AffichagePremierLigneMemo "
                    "AffichageLibelleHorairePlanning CumulParPromotionsCoursManques")
    mettre(fixe(ENTIER, 2 * PLACES_PAR_HEURE), "placesParHeure")
    mettre(LISTE._replace(choisir=lambda rang, variante: [1, 3 + 2 * (rang % 4)]), HORAIRES)
    mettre(CHOIX, "ConfirmationSuppressionCours")
    mettre(BOOLEEN, "DecomptesCalculFamilleAvecTotal", version >= (10, 0, 1))
    mettre(BOOLEEN, "AvecActivationCocheCoursAnnule", version >= (10, 0, 2))
    return elements


def choisir(version, variante):
    rangs = collections.Counter()
    valeurs = {}
    for rang, (nom, forme) in enumerate(disposition(version)):
        rangs[forme] += 1
        valeurs[nom] = forme.choisir(rangs[forme] if forme is BOOLEEN else rang, variante)
    return valeurs


def cles_heritees(ecrites):
    """What the flags of a stream before 10.0.0 leave in the six lists of courses."""
    documents = {nom: {"IGNORERJOURSFERIES": drapeau(not ecrites["ComptabiliserJoursFeries"]),
                       "IGNORERCOURSNONPLACES": drapeau(not ecrites["ComptabiliserCoursNonPlaces"]),
                       "IGNORERCOURSNONEXTRAITS": drapeau(ecrites["ComptabiliserCoursExtrait"])} for nom in COURS}
    for nom in COURS[:4]:
        documents[nom]["NOMBRECUMULS"] = ENTIER_TLV, struct.pack("<i", 1 if ecrites["chronologique"] else 4)
    for nom in (COURS[0], *COURS[4:]):
        documents[nom]["RATTACHERTDOPTIONS"] = drapeau(ecrites["rattacher"])
    if "ecartAvecTotal" in ecrites:
        documents[COURS[2]]["CALCULECARTAVECTOTAL"] = drapeau(ecrites["ecartAvecTotal"])
    return documents


def attendues(version, ecrites):
    """What a reader holds afterwards, where the stream decides it."""
    valeurs = {nom: [] if valeur == [INCONNU] else valeur for nom, valeur in ecrites.items() if nom not in ("libelles", "champsTri")}
    valeurs.update(matieres=[MATIERE], placesIgnorees=[1, 17], couleursSkin={}, placesParHeure=PLACES_PAR_HEURE)
    for nom, valeur in ecrites.items():
        if nom in " ".join(MIGRES).split():
            valeurs[nom] = {"NOM": {"LARGEUR": (ENTIER_TLV, valeur["NOM"]["LARGEUR"][1])}}
        elif nom in HORAIRES.split():
            valeurs[nom] = [place // 2 for place in valeur]
        elif nom.startswith("surPeriode_"):
            valeurs[nom.replace("_", "EnDouble_")] = valeur
        elif nom == "couleur":
            valeurs.update({f"couleur_{genre}": (0, 1, 3)[valeur] for genre in range(9)})
    if version < V10:
        valeurs["etatPose"] = {1: 1, 2: 3}[ecrites["etatPose"]]
        valeurs["verrous"] = 2 if not ecrites["verrousB"] else 0 if ecrites["verrousA"] else 1
        valeurs.update(cles_heritees(ecrites))
    return valeurs


def ecrire_les_tables(flux, version, enseignant=INCONNU):
    """What follows the preferences in the stream that the data server keeps. It hides a subject, a teacher and calendar 5."""

    def visibilites(*lignes):
        flux.cardinal(len(lignes)).cardinal(8)
        for ident, visible in lignes:
            flux.cardinal(ident).booleen(visible)

    flux.cardinal(1).cardinal(8).cardinal(0).cardinal(5).booleen(False).cardinal(6)  # no memo in a teacher's cells
    for avec_ensemble in (False, True, False, False, False) if version < V10 else (False,):
        flux.cardinal(1).cardinal(INCONNU).booleen(True).brut(b"\3" * avec_ensemble)
    flux.cardinal(1).cardinal(0).cardinal(22).chaine("ColMatiereSM").octet(3).chaine("Mat.").chaine("Matière").entier(1).cardinal(0).reserve(8)
    visibilites((MATIERE, False), (INCONNU, False))
    flux.cardinal(1).cardinal(8).cardinal(enseignant).cardinal(0).booleen(False)  # a resource also has its kind
    for depuis in (), (8, 0, 4), (8, 0, 4), (8, 0, 5), V9:
        if version >= depuis:
            visibilites((INCONNU, True))
    if version >= V9:
        visibilites((3, True), (5, False), (INCONNU, False))


def preferences(version, valeurs):
    flux = Ecrivain().cardinal(MARQUE).brut(struct.pack("<4I", *version))
    for element, forme in disposition(version):
        forme.ecrire(flux, valeurs[element])
    return flux


def ecrire(nom, version, valeurs):
    flux = preferences(version, valeurs)
    pathlib.Path(f"{nom}.flux").write_bytes(bytes(flux))
    ecrire_les_tables(flux, version)
    pathlib.Path(f"{nom}.entier").write_bytes(bytes(flux))
    lignes = [f"{element} {valeur if isinstance(valeur, str) else int(valeur)}\n" for element, valeur in valeurs.items()
              if element[0].isupper() and isinstance(valeur, (int, str))]
    pathlib.Path(f"{nom}.txt").write_text("".join(lignes), encoding="utf-8")


def relire(nom, version, ecrites):
    flux = Lecteur(pathlib.Path(f"{nom}.reecrit").read_bytes())
    exiger("marque", flux.cardinal(), MARQUE)
    exiger("version récente", struct.unpack("<4I", flux.brut(16)) >= COURANTE, True)
    lues = {element: forme.lire(flux) for element, forme in disposition(COURANTE)}
    flux.finir(nom)
    for element, valeur in attendues(version, ecrites).items():
        if element in lues:
            exiger(f"{nom}, {element}", lues[element], valeur)
    for document, categorie, membre in [("libelles", "CR_ENSEIGNANTS", "PAI_CODE"), ("champsTri", "CR_ENSEIGNANTS", "CT_CODE"),
                                        ("champsTri", "CR_SALLES", "CT_CODE" if "champsTri" in ecrites else "CT_NOM")]:
        membres = [clef for clef, valeur in lues[document][categorie]["GA_LISTE"].items() if valeur == drapeau(True)]
        exiger(f"{nom}, {document}", membres, [membre])


if __name__ == "__main__":
    cas = {f"{'.'.join(map(str, version))}-{variante}": (version, variante) for version in VERSIONS for variante in VARIANTES}
    pathlib.Path("liste.txt").write_text("\n".join(cas))
    for nom, (version, variante) in cas.items():
        {"ecrire": ecrire, "relire": relire}[sys.argv[1]](nom, version, choisir(version, variante))
