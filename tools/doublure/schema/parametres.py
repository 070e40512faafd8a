"""The content of a planning's "PARAM" block: a version, ten named blocks, an end marker."""

import struct

from doublure.formats import flux
from doublure.schema.champs import (
    BOOLEEN, CARDINAL, DATE, DOMAINE, ENTIER, REEL, TEXTE, Constante, Enregistrement, Liste, Tableau, TexteCourt,
    enumere, enumere_long,
)
from doublure.schema.planning import PLACE

CANARI = Constante(flux.CARDINAL.pack(0xFFEFCDAB))

_VERSION = struct.Struct("<4H16x")
_FIN = flux.compter(b"\x03FIN")

_BORNE = Enregistrement(Horaire=TexteCourt(6), VisibleEcranZod=BOOLEEN, VisibleImpressionZod=BOOLEEN,
                        VisibleEcranPlanning=BOOLEEN, VisibleImpressionPlanning=BOOLEEN)
_HORAIRES_D_UNE_PLACE = Enregistrement(Debut=_BORNE, Fin=_BORNE)
_PAUSE = Enregistrement(Active=BOOLEEN, Position=ENTIER)
_CADENCE = dict(Actif=BOOLEEN, Frequence=enumere(4), Heure=REEL, Intervalle=ENTIER)
_DESTINATION = dict(Repertoire=TEXTE, NomFichier=TEXTE, Extension=TEXTE)

BLOCS = {
    "TPS": Enregistrement(PremiereDate=DATE, DomaineVerrouillage=DOMAINE, ClotureAutomatique=BOOLEEN, JoursOuvres=CARDINAL,
                          DateMajSMS=DATE, PlacesParJour=CARDINAL, HeuresParJour=CARDINAL),
    "DP": Enregistrement(Activation=BOOLEEN, Debut=CARDINAL, Fin=CARDINAL, Duree=CARDINAL, GenresRessources=CARDINAL,
                         RegroupementAutourDP=BOOLEEN, EspacementMinimumProfesseur=CARDINAL, EspacementMinimumClasse=CARDINAL,
                         PlaceDemiJournee=CARDINAL, Pauses=Tableau(4, Enregistrement(Active=BOOLEEN, Place=enumere(144)))),
    "LIBH": None,  # as long as the day: see forme()
    "SIT": Enregistrement(Activation=enumere_long(3), Pause1=_PAUSE, Pause2=_PAUSE, Pause3=_PAUSE, MaxChangementProf=ENTIER,
                          MaxChangementEleves=ENTIER),
    "STPR": Enregistrement(PremiereValeur=ENTIER, NbMoisParDefaut=ENTIER, T3Min=ENTIER, CycleT1=ENTIER, SeuilHSS=ENTIER,
                           MaxHSS=ENTIER, SeuilHSA=ENTIER, MaxHSA=ENTIER),
    "CFG": Enregistrement(LienSelonAutresClasses=BOOLEEN, ModulesEtCursusActives=BOOLEEN, SuiviModificationPageHTML=BOOLEEN,
                          ActivationCFA=BOOLEEN, NomFichierCompletHTML=TEXTE, GestionParEleves=BOOLEEN,
                          GestionEffectifSaisi=BOOLEEN, ConserverTrace=BOOLEEN, JoursConservationJournaux=CARDINAL,
                          DatesFormateursDebut=CARDINAL, DatesFormateursDernierEnr=CARDINAL, IndicatifSMSDefaut=TEXTE,
                          BaseConsultable=Constante(b"\x01"), GestionDesStages=BOOLEEN, DeviseCoutHoraire=enumere_long(5)),
    "PT": Enregistrement(
        ExportAutoVindalor=Enregistrement(Repertoire=TEXTE, **_CADENCE, GestionGroupe=enumere(2)),
        Canari1=CANARI,
        Sauvegarde=Enregistrement(SauvegardeActive=BOOLEEN, FrequenceSauvegarde=CARDINAL, RepertoireSauvegarde=TEXTE,
                                  DateProchaineSauvegarde=DATE),
        Canari2=CANARI,
        Archivage=Enregistrement(ArchivageActif=BOOLEEN, HeureArchivage=REEL, NombreArchives=CARDINAL, RepertoireArchivage=TEXTE,
                                 DateProchainArchivage=DATE, AvecFichierExterne=BOOLEEN),
        Canari3=CANARI,
        ExportAutoASCII=Tableau(16, Enregistrement(NomFormat=TEXTE, **_DESTINATION, **_CADENCE)),
        ImportAutoASCII=Tableau(17, Enregistrement(NomFormat=TEXTE, Repertoire=TEXTE, **_CADENCE)),
        ExportAutoICAL=Tableau(11, Enregistrement(**_DESTINATION, **_CADENCE, NomFichierAvecUID=BOOLEEN,
                                                  NomFichierAvecCleUnique=BOOLEEN)),
        SauvegardeAutomatique=Enregistrement(Active=BOOLEEN, Repertoire=TEXTE, Frequence=CARDINAL, DateProchaine=DATE),
        ExportAutoSQL=Enregistrement(Repertoire=TEXTE, **_CADENCE, Format=enumere(3), NomFichier=TEXTE, Encodage=enumere(3)),
        CanariDeLEntete=CANARI),
    "ModifTraduction": Enregistrement(AvecRemplacement=BOOLEEN, Traductions=Liste(Enregistrement(Clef=TEXTE, Traduction=TEXTE))),
    "INDISPO": Enregistrement(EnseignantIndispo=Liste(PLACE), EnseignantVoeu=Liste(PLACE), PromotionIndispo=Liste(PLACE),
                              PromotionVoeu=Liste(PLACE)),
    "PROPRIETES": Enregistrement(DateEnregistrement=DATE, Canari=CANARI, CarteIdentite=TEXTE),
}


def forme(nom, parametres):
    """The layout of a block; `parametres` holds at least the blocks before it."""
    return BLOCS[nom] or Enregistrement(Places=Tableau(parametres["TPS"]["PlacesParJour"], _HORAIRES_D_UNE_PLACE))


def coder(parametres, version):
    blocs = (flux.coder_chaine(nom) + forme(nom, parametres).coder(parametres.get(nom, {})) for nom in BLOCS)
    return _VERSION.pack(*version) + b"".join(blocs) + _FIN


def lire(lecteur):
    lecteur.brut(_VERSION.size)
    parametres = {}
    for nom in BLOCS:
        flux.exiger("bloc de paramètres", lecteur.chaine(), nom)
        parametres[nom] = forme(nom, parametres).lire(lecteur)
    flux.exiger("fin des paramètres", lecteur.brut(len(_FIN)), _FIN)
    return parametres
