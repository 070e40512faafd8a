"""Writes a planning as an older version did: the blocks of parameters of that time, and each table in the layout that it had.

The rows are those of today. What didn't exist then is left out. A key that begins with a dash is what a row held then: in a field
of its own, or instead of the field of that name."""

import collections
import struct

from doublure.base import fichier
from doublure.formats import brouillage, flux
from doublure.formats.flux import Ecrivain
from doublure.schema import champs, parametres
from doublure.schema.genres import EtatCours, Ressource
from doublure.schema.planning import TABLES
from netbase.tables import anciennes_formes as formes

SIGNATURE_AVANT_8 = 3342
TAILLE_D_UN_ANCIEN_LOGIN = 36
PONDERATION_UNITE = 36000
FORMES_DES_RESSOURCES = {Ressource.PROFESSEUR: 0, Ressource.TD: 2, Ressource.SALLE: 3}  # the others share the second

# The first version that had each of these tables; the others are as old as the oldest written here.
DEPUIS = {
    (8,): "CopieGroupeUtilisateur COPIEUTILISATEUR FIM LIBELLEMATIERECURSUS LPA MATIERECURSUS PON SIT RSP REB "
          "RELATIONRESSOURCEPARTITION RESSOURCECURSUS .ABE APPORTCURSUS PERSONNALISATIONCURSUS RELATIONMODELECOURSFAMILLE",
    (8, 0, 4): "RELATIONCOURSCURSUS",
    (8, 0, 5): "PROVINCE MODELECOURS",
    (9,): "MAILTYPE DEMRESHISTORIQUECOURS RELATIONDEMANDERESERVATIONHISTORIQUECOURSRESSOURCE "
          "RELATIONDEMANDERESERVATIONRELATIONCOURS",
    (10,): "ACTIVITEENTREPRISE COUTHORAIRE ENTETE FONCTIONDANSENTREPRISE LIVEEDU MOTIFANNULATION PERSONNEL ENTREPRISE MAITREDESTAGE "
           "PHO RAPPORTDIMPORT SOURCEIMPORTAUTO STAGE DATESDESTAGE DOS RELATIONCOUTPROFESSEUR RELATIONLOGISTICIENSALLE MOTIFABSENCE "
           "ANNULATIONCOURS RELATIONANNULATIONCOURSRESSOURCE",
}


class AncienPlanning:
    def __init__(self, contenu, version, entete):
        """`contenu` is what a file of today holds; `entete` has the fields of a letterhead, which the parameters held."""
        self.version = version
        self.entete = entete
        self.parametres = contenu.parametres
        self.tables = {nom: {ident: dict(ligne) for ident, ligne in lignes.items()} for nom, lignes in contenu.tables.items()}
        self._vieillir()

    def __bytes__(self):
        signature = fichier.SIGNATURE if self.version >= (8,) else SIGNATURE_AVANT_8
        donnees = [fichier.donnee("PARAMBASE", "TNetDonneeParametresBaseSy", b"")]
        donnees += [self._donnee(table) for table in TABLES if self.a(table.nom)]
        return bytes(fichier.assembler(signature, (*self.version, 0), "", self._coder_les_parametres(), donnees))

    def a(self, table):
        return not any(table in noms.split() for depuis, noms in DEPUIS.items() if self.version < depuis)

    def champs(self, table, ligne):
        """The layout of a row as a text, None where it is today's."""
        siennes = [texte for nom, _, versions, _, texte, *_ in formes.FORMES if nom == table and self._couvre(*versions)]
        if not siennes:
            return None
        if table == "RESSOURCE":
            return siennes[FORMES_DES_RESSOURCES.get(ligne["Genre"], 1)]
        return next(texte for texte in siennes if ("-Groupe" in texte) == ("-Groupe" in ligne))

    def _couvre(self, premiere, derniere):
        premiere, derniere = (tuple(map(int, version.split(".")))[:3] for version in (premiere, derniere))
        return premiere <= self.version <= derniere

    def _donnee(self, table):
        lignes = self.tables[table.nom]
        canari = fichier.CANARI_D_ARTICLE if self.version >= (8, 0, 2) else b""
        octets = Ecrivain().cardinal(max(lignes, default=0)).entier(len(lignes))
        for _, ligne in sorted(lignes.items()):
            anciens = self.champs(table.nom, ligne)
            octets.brut(canari).brut(table.coder(ligne) if anciens is None else self._coder(anciens, ligne))
        return fichier.donnee(table.nom, table.classe, bytes(octets))

    def _coder(self, anciens, ligne):
        morceaux = []
        for nom, lien, sorte, _ in formes.decouper(anciens):
            valeur = ligne[f"-{nom}"] if f"-{nom}" in ligne else valeur_de(ligne, nom)
            if lien == ">":
                sorte = "E"
            if sorte[0] == "x":
                morceaux.append(bytes(int(sorte[1:])))
            elif sorte == "L":
                login = self.tables["COPIEUTILISATEUR"].get(valeur, {"Nom": ""})["Nom"].upper()
                morceaux.append(brouillage.brouiller(login, TAILLE_D_UN_ANCIEN_LOGIN, "cp1252"))
            elif sorte in formes.NOMBRES:
                morceaux.append(formes.coder(sorte, float(valeur or 0) if sorte == "d" else int(valeur or 0)))
            else:
                morceaux.append(formes.coder(sorte, valeur or ""))
        return b"".join(morceaux)

    # What older versions kept in other places.

    def _vieillir(self):
        tables = self.tables
        tables["PUBLICATIONSURINTERNET"] = {}  # each version has a tree of its own
        if self.version < (8, 0, 5):
            for calendrier in tables["CALENDRIER"].values():
                calendrier["-Libelle"] = "" if calendrier["EstParDefaut"] else calendrier["Libelle"]
        for site in tables["SITE"].values():
            site["Nom"] = "Principal" if site["EstParDefaut"] else site["Nom"]
        for ponderation in tables["PONDERATION"].values():
            ponderation["-Valeur"] = PONDERATION_UNITE * ponderation["Numerateur"] // ponderation["Denominateur"]
        for cours in tables["COURS"].values():
            cours["-Etat"] = cours["Etat"] - (cours["Etat"] > EtatCours.IMPOSE)  # the next one came later
        for relation in tables["RELATIONRESSOURCEPARTITION"].values():
            tables["RESSOURCE"][relation["NumeroRessource"]]["-IdentPartition"] = relation["NumeroPartition"]
        for relation in tables["RELATIONPROGRAMMERESSOURCE"].values():
            tables["PRO"][relation["NumeroProgramme"]]["-NumeroMatiere"] = relation["NumeroMatiere"]
        emails = collections.defaultdict(list)
        for relation in tables["RELATIONLOGISTICIENSALLE"].values():
            emails[relation["NumeroSalle"]].append(tables["PERSONNEL"][relation["NumeroLogisticien"]]["Email"])
        for salle, les_siens in emails.items():
            tables["RESSOURCE"][salle]["-EmailResponsable"] = "; ".join(les_siens)
        for destinataire in tables["DEMRESERVATIONDESTINATAIRE"].values():
            if destinataire["Destinataire.Genre"] == 0:
                groupe = tables["CopieGroupeUtilisateur"][destinataire["Destinataire.NumeroAdministre"]]
                destinataire["-Groupe"] = groupe["Nom"]
        if self.version < (8,):
            tables["LETTRETYPE"] = {ident: modele for ident, modele in tables["LETTRETYPE"].items() if modele["_GenreDestinataire"] < 2}
        for modele in tables["LETTRETYPE"].values():
            modele |= {"-EstMotDePasse": modele["_Categorie"] == 0, "-EstEtudiant": modele["_GenreDestinataire"] == 1}
        for lettre in tables["LETTREENVOYEE"].values():
            lettre["-EstEtudiant"] = lettre["_GenreDestinataire"] == 1
        if self.version < (9,):
            self._reprendre_les_historiques()

    def _reprendre_les_historiques(self):
        """A request held what it was about, and its resources stood beside the rooms that it had asked for."""
        tables = self.tables
        salles = tables["DEMRESERVATIONRESSOURCE"]
        for ident, demande in tables["DEMRESERVATION"].items():
            historique = demande["HistoriqueCours"]
            cours = tables["DEMRESHISTORIQUECOURS"][historique] if historique else tables["COURS"][demande["NumeroCours"]]
            duree = cours["DureeDemande"] if historique else cours["Duree"]
            demande |= {"-DureeDemande": duree} | {f"-{nom}": cours[nom] for nom in ("NumeroTypologie", "NumeroMatiere", "Place")}
            for relation in tables["RELATIONDEMANDERESERVATIONHISTORIQUECOURSRESSOURCE"].values():
                if historique and relation["NumeroDemandeReservationHistoriqueCours"] == historique:
                    nouveau = max(salles) + 1
                    salles[nouveau] = {"Ident": nouveau, "NumeroDemandeReservation": ident, "EtatRessourceDemande": 2,
                                       "NumeroRessource": relation["NumeroRessource"], "-DomaineRessource": relation["DomaineRessource"]}

    # The blocks of parameters.

    def _coder_les_parametres(self):
        octets = Ecrivain().brut(struct.pack("<4H16x", *self.version, 0))
        temps = self.parametres["TPS"]
        if self.version < (8,):
            octets.cardinal(temps["PlacesParJour"]).cardinal(temps["HeuresParJour"])
        octets.brut(self._bloc("TPS", sans=() if self.version >= (8,) else ("PlacesParJour", "HeuresParJour")))
        octets.brut(self._bloc("DP", GenresRessources=0)).brut(self._horaires()).brut(self._bloc("SIT"))
        statuts = self._bloc("STPR")
        if self.version < (8,):
            nom = len(flux.coder_chaine("STPR"))
            statuts = statuts[:nom] + b"\1" + statuts[nom:]
        depuis_10 = ("GestionDesStages", "DeviseCoutHoraire")
        octets.brut(statuts).brut(self._bloc("CFG", sans=depuis_10 if self.version >= (7, 0, 7) else ("BaseConsultable", *depuis_10)))
        octets.brut(flux.coder_chaine("PT")).brut(self._taches())
        if self.version < (9,):
            octets.brut(bytes(20)).brut(parametres.CANARI.octets)
        octets.brut(self._entete_de_l_etablissement())
        if self.version >= (9,):
            octets.brut(self._bloc("ModifTraduction"))
        return bytes(octets.brut(flux.compter(b"\x03FIN")))

    def _bloc(self, nom, sans=(), **autres):
        forme = parametres.BLOCS[nom]
        restants = {champ: genre for champ, genre in forme.champs.items() if champ not in sans}
        return flux.coder_chaine(nom) + champs.Enregistrement(**restants).coder({**self.parametres[nom], **autres})

    def _horaires(self):
        octets = Ecrivain().chaine("LIBH")
        for place in self.parametres["LIBH"]["Places"]:
            for borne in ("Debut", "Fin"):
                horaire = place[f"{borne}.Horaire"]
                octets.brut(flux.coder_courte(horaire, 6) if self.version >= (8,) else flux.coder_courte_ansi(horaire, 6))
                octets.booleen(place[f"{borne}.VisibleEcranZod"]).booleen(place[f"{borne}.VisibleImpressionZod"])
        return bytes(octets)

    def _taches(self):
        """Nothing is planned. The number of exports and imports grew with the versions."""
        taches = parametres.BLOCS["PT"].champs
        exports, imports, icals = (1, 1, 0) if self.version < (8, 0, 4) else (11, 12, 8) if self.version < (9,) else (12, 13, 8)
        anciennes = {}
        for nom, champ in taches.items():
            if nom in ("ExportAutoASCII", "ImportAutoASCII"):
                element = champ.element
                if self.version < (8, 0, 4):
                    element = champs.Enregistrement(**{n: genre for n, genre in element.champs.items() if n != "NomFormat"})
                champ = champs.Tableau(exports if nom == "ExportAutoASCII" else imports, element)
            elif nom == "ExportAutoICAL":
                champ = champs.Tableau(icals, champ.element)
            elif nom == "ExportAutoSQL.Encodage":
                continue
            elif nom.startswith(("SauvegardeAutomatique", "ExportAutoSQL")) and self.version < (7, 0, 7):
                continue
            anciennes[nom] = champ
        return champs.Enregistrement(**anciennes).coder({})

    def _entete_de_l_etablissement(self):
        codage = "utf-8" if self.version >= (8,) else "cp1252"
        entete = self.entete
        octets = Ecrivain().chaine("ETAB").flux(entete["Logo"]).booleen(entete["AfficherLeLogo"])
        octets.cardinal(entete["TailleR"]).cardinal(entete["TailleB"])
        for nom in ("AfficherLeTexte", "Proportions", "AffichageADroite", "AffichageCadre"):
            octets.booleen(entete[nom])
        octets.cardinal(entete["AlignementTexte"])
        for ligne in range(5):
            octets.flux(entete["Texte"][ligne].encode(codage)).booleen(entete["AutorisationTexte"][ligne])
            octets.flux((entete["Police"] + 3 * ["Arial"])[ligne].encode(codage))
            octets.mot(entete["Height"][ligne]).mot(entete["Style"][ligne]).entier(entete["Couleur"][ligne])
        return bytes(octets)


def valeur_de(ligne, nom):
    """None for what the row hasn't. "Calendrier[P2]" is an element of an array."""
    tableau, crochet, rang = nom.partition("[P")
    if crochet:
        return ligne[tableau][int(rang.rstrip("]")) - 1]
    return ligne.get(nom, ligne.get(nom.removesuffix(".Date")))
