"""A second reading of the old layouts: packs records of each, and says what they must read as.

It prints the orders that AnciennesFormes_test.cpp carries out, one a line, their words between tabs.

A layout is its fields in their order. "Nom:s" is a field and its kind, "Nom:i=3" also fixes its stored value. "Nom>Table" is
the ident of an article that the base already holds. Unless the layout says otherwise, each field must come back as it was
stored; but the reader skips one without a name, and one whose name begins with a dash is for other tables.
"""

import re
import struct
import sys

FORMES = []
NOMBRES = {"i": "<i", "q": "<q", "D": "<q", "b": "<B", "e": "<B", "E": "<I", "d": "<d"}


def forme(table, versions, taille, champs, lu="", avant=(), puis=(), classe=None):
    """`versions` are the first and the last that have it, `lu` what the article holds besides ("!" when it is left out).
    `avant` are articles or records that precede it, `puis` what other tables must then hold."""
    FORMES.append((table, classe, versions.split(), taille, champs, lu, avant, puis))


def couples(texte):
    return dict((nom, valeur.replace("~", " ")) for nom, _, valeur in (mot.partition("=") for mot in texte.split()))


def ident(classe):
    return 1000 + sum(rang * ord(lettre) for rang, lettre in enumerate(classe, 1))


def decouper(champs):
    """The name, the link, the kind and the fixed value of each field."""
    return [re.fullmatch(r"([^:>]*)([:>])([^=]+)(?:=(.*))?", mot).groups() for mot in champs.split()]


def coder(sorte, valeur):
    """A number, or a text of variable or of fixed length."""
    if sorte in NOMBRES:
        return struct.pack(NOMBRES[sorte], valeur)
    if sorte == "s":
        return struct.pack("<I", len(valeur.encode())) + valeur.encode()
    capacite = int(sorte[1:])
    if sorte[0] == "a":
        return bytes([len(valeur)]) + valeur.encode("cp1252").ljust(capacite, b"\0")
    return struct.pack("<H", len(valeur)) + valeur.ljust(capacite, "\0").encode("utf-16-le")


def empaqueter(champs, tour):
    """The record's pieces, its size in memory, the values that it must give, the tables that it names."""
    morceaux, taille, valeurs, cibles = [], 0, {}, []
    for rang, (nom, lien, sorte, fixe) in enumerate(decouper(champs)):
        place = None
        if lien == ">":
            cibles.append(sorte)
            valeur = 2 if nom.endswith(("2", "Responsable", "Diplome")) else 1  # the second of a pair
            octets = coder("E", ident(sorte) + valeur)
        elif sorte in NOMBRES:
            libres = {"i": 100 + rang, "q": 5 << 32 | rang, "D": 6 << rang % 40, "d": 40000.5 + rang}
            valeur = int(fixe) if fixe else 77 if nom == "Ident" else libres.get(sorte, (rang + tour) % 2)
            octets = coder(sorte, valeur)
        elif sorte[0] == "x":
            valeur, octets = None, b"\1" * int(sorte[1:])
        elif sorte == "L":  # the login DUPONT, which the test scrambles; it names the first copy of a user
            morceaux.append("login")
            valeur, octets, place = 1, b"", 36
        else:
            capacite = int(sorte[1:] or 12)
            valeur = f"é{rang}".ljust(capacite, "z")[:capacite] if fixe is None else fixe.replace("~", " ")
            octets, place = coder(sorte, valeur), 4 if sorte == "s" else None
        morceaux.append(octets.hex().upper())
        taille += place or len(octets)
        if nom and nom[0] != "-":
            valeurs[nom] = valeur
    return morceaux, taille, valeurs, cibles


def dire(*mots):
    print(*mots, sep="\t")


def dire_article(ordre, classe, rang, valeurs):
    dire(ordre, "TXi" + classe, rang, *(mot for couple in valeurs.items() for mot in couple))


def ecrire(table, classe, version, tour, taille, champs, lu, avant, puis):
    morceaux, mesure, valeurs, cibles = empaqueter(champs, tour)
    assert mesure == taille, (table, version, mesure, taille)
    dire("version", version, table)
    articles = {texte.split()[0]: couples(texte.partition(" ")[2]) for texte in avant if isinstance(texte, str)}
    for cible in dict.fromkeys([*cibles, *articles]):
        for rang in (1, 2) if cible in DISTINCTS else (1,):
            propres = {DISTINCTS[cible]: f"{rang}"} if cible in DISTINCTS else {}
            dire_article("creer", cible, ident(cible) + rang, propres | (articles.get(cible, {}) if rang == 1 else {}))
    for autre, ses_champs in (enregistrement for enregistrement in avant if isinstance(enregistrement, tuple)):
        dire("lire", autre, *empaqueter(ses_champs, tour)[0])
    dire("lire", table, *morceaux)
    if lu == "!":
        dire("compter", "TXi" + classe, 0)
    elif classe:
        dire_article("attendre", classe, 1, valeurs | couples(lu))
    for texte in puis:
        autre, rang, attendu = texte.split(maxsplit=2)
        dire_article("attendre", autre, rang, couples(attendu))


def table(nom, classe):
    return lambda *arguments, **options: forme(nom, *arguments, classe=classe, **options)


def serie(motif, nombre):
    return " ".join(motif.replace("#", str(rang)) for rang in range(nombre))


# The tables that get two articles, with the field that tells them apart.
DISTINCTS = {"Ressource": "Nom", "LettreType": "Libelle", "SMSType": "Libelle"}
V7, V8, V9 = "7.0.0.0 7.9.9", "8.0.0.0 8.9.9", "9.0.0 9.9.9"
V800, V805 = "8.0.0.0 8.0.4", "8.0.5 8.9.9"
LOGIN = ["CopieUtilisateur 1 Nom=DUPONT IdentOriginal=0 NoCopieGroupe=0"]

# ---- The establishment

f = table("CIVILITE", "Civilite")
f("8.0.0 10.0.1", 16, "Ident:i Nom:w5")
f(V7, 10, "Ident:i Nom:a5")

f = table("CALENDRIER", "Calendrier")
DOMAINES, PERIODES = (" ".join(f"{nom}[P{n}]:{sorte}" for n in range(1, 6)) for nom, sorte in (("Calendrier", "D"), ("LibPeriodes", "s")))
ALTERNES = " ".join(f"{domaine} {periode}" for domaine, periode in zip(DOMAINES.split(), PERIODES.split()))
f(V805, 69, f"Ident:i Libelle:s {DOMAINES} {PERIODES} EstParDefaut:b", "Proprietaire=0")
f(V800, 68, f"Ident:i Libelle:s {ALTERNES}", "EstParDefaut=0 Proprietaire=0")
f(V800, 68, f"Ident:i Libelle:s= {ALTERNES}", "EstParDefaut=1 Libelle=Défaut")
f(V7, 140, f"Ident:i Libelle:a30 {DOMAINES} {PERIODES.replace(':s', ':a12')}", "EstParDefaut=0")
f(V7, 140, f"Ident:i Libelle:a30= {DOMAINES} {PERIODES.replace(':s', ':a12')}", "EstParDefaut=1 Libelle=Défaut")

f = table("ETABLISSEMENT", "Etablissement")
ETABLISSEMENT = ("Ident:i Nom:a255 RangEtablissement:E Adresse:a255 NumeroGenreEtablissement>GenreEtablissement NumeroRNE:a8 CP:a5 "
                 "Ville:a30 TelSecretariat:a20 Fax:a20 Sensible:b OrigineConstruction:e CheminExportationVindalor:a255")
f(V8, 49, re.sub(r":a\d+", ":s", ETABLISSEMENT).replace(":e", ":E"), "NumeroHebergement=")
f(V7, 870, ETABLISSEMENT, "NumeroHebergement=")

table("GENREETABLISSEMENT", "GenreEtablissement")(V7, 30, "Ident:i Libelle:a25")
table("LIEU", "Lieu")(V7, 39, "Ident:i NumeroPays>Pays Libelle:a30")
table("PAYS", "Pays")(V7, 70, "Ident:i Code:a3 Nom:a30 Nationalite:a30")
table("PUBLICATIONSURINTERNET", "PublicationSurInternet")(
    V7, 560, "Ident:i IdentPere:i Nom:a30 :x1 Indice:i Valeur:a255 ValeurParDefaut:a255 TypeVariable:e=3 Publie:b Modifie:b :x1")
table("COPIEUTILISATEUR", "CopieUtilisateur")("8.0.0.0 9.9.9", 16, "Ident:i IdentOriginal:i Nom:s NoCopieGroupe>CopieGroupeUtilisateur",
                                              "Prenom=")
table("STATUTPROFESSEUR", "StatutProfesseur")(V7, 72, STATUT := "Ident:i Nom:a30 Quotite:i T1:i T2Forfait:i T3:i Defaut:b "
                                              "QuotiteHebdomadaire:i MaxT1ParSemaine:i MaxT1ParCycle:i DomaineApplication:D")
table("STATUTPROFESSEUR", "StatutProfesseur")(V7, 72, STATUT + "=1", f"DomaineApplication={2**42 - 2}")

# ---- Students

IDENTITE = "Nom:s=Le~Gall NomJF:s Prenom:s"
ADRESSE_800 = serie("Adresse.Adresse#:s", 5).partition(" ")[2] + " Adresse.CodePostal:s Adresse.Ville>Lieu Adresse.NumeroPays>Pays"
ADRESSE = ADRESSE_800 + " Adresse.NumeroProvince>Province"
ADRESSE_7 = "Adresse.Adresse1:a60 Adresse.Adresse2:a60 Adresse.CodePostal:a5 Adresse.Ville>Lieu"
TELEPHONE = "Telephone.Fixe:s Telephone.Portable.Indicatif:s=+32 Telephone.Portable.Numero:s"
TELEPHONE_702 = TELEPHONE.replace(":s", ":a20")
TELEPHONE_7 = "Telephone.Fixe:a20 Telephone.Portable.Numero:a20"
SANS_PLUS, FRANCE = "Telephone.Portable.Indicatif=32", "Telephone.Portable.Indicatif=+33"
SCOLARITE = ("NumeroNational:a16 InfoNaissance.Date:d InfoNaissance.NumeroLieu>Lieu InfoNaissance.Nationalite>Pays InfoNaissance.Sexe:b "
             "InfoAnnee.Redoublant:b InfoAnnee.Cursus:a60 InfoAnnee.NumeroModaliteAdmission>ModaliteAdmission Email:a60 EstPublie:b")

f = table("ELEVE", "Eleve")
SANS_COMPTE = "IdentifiantConnexion=LeGall MotDePasse="
for versions, taille, adresse in (V805, 141, ADRESSE), (V800, 137, ADRESSE_800):
    f(versions, taille, f"Ident:i Identifiant:s IdentifiantCAS:s NumeroCivilite>Civilite {IDENTITE} {adresse} {TELEPHONE} "
      f"{re.sub(r':a[0-9]+', ':s', SCOLARITE)} :x28 Proprietaire>CopieUtilisateur AvecReceptionSMS:b DestinataireEnvoiInfo:b",
      f"{SANS_COMPTE} {SANS_PLUS}")
for versions, taille, civilite, telephone, fin, lu in (
        ("7.0.5 7.9.9", 577, "NumeroCivilite>Civilite", TELEPHONE_702, "AvecReceptionSMS:b", SANS_PLUS),
        ("7.0.2 7.0.4", 573, "", TELEPHONE_702, "AvecReceptionSMS:b", f"{SANS_PLUS} NumeroCivilite=0"),
        ("6.0.0 7.0.1", 551, "", TELEPHONE_7, "", f"{FRANCE} NumeroCivilite=0 AvecReceptionSMS=0")):
    f(versions, taille, f"Ident:i Identifiant:a80 {civilite} {IDENTITE.replace(':s', ':a25')} {ADRESSE_7} {telephone} {SCOLARITE} "
      f":x16 Proprietaire:L {fin}", f"{SANS_COMPTE} IdentifiantCAS= {lu}", puis=LOGIN)

for versions, taille, adresse in ("8.0.5 9.9.9", 80, ADRESSE), (V800, 76, ADRESSE_800):
    table("RSP", "Responsable")(
        versions, taille, f"Ident:i Nom:s Prenoms:s {adresse} EMail:s :x1 NumeroSituation>Situation NumeroCivilite>Civilite TelephoneFixe:s "
        "PortableModifie:b TelephonePortable.Indicatif:s=+32 TelephonePortable.Numero:s TelephoneBureau:s SMSAutorise:b "
        "DestinataireEnvoiInfo:b NumeroProfession>Profession")

table("MODALITEADMISSION", "ModaliteAdmission")("4.0.6.0 7.9.9", 65, "Ident:i Libelle:a60")
table("RelationRessourceEleve", "RelationRessourceEleve")(
    "6.0.0 8.9.9", 13, "Ident:i GenreRessource:e=2 NumeroRessource>Ressource NumeroEleve>Eleve", "DateEntree=0 DateSortie=0")
table("MOTIFABSENCE", "MotifAbsence")(
    "10.0.0.0 10.0.0.9", 22, "Ident:i Couleur:i Libelle:s EstParDefaut:b EstJustifie:b LettreTypeEleve>LettreType SMSTypeEleve>SMSType",
    "LettreTypeResponsable=0 SMSTypeResponsable=0")
for reglee, motif, numero in (1, "Libelle=Justifié", 1), (0, "Libelle=Injustifié", 1), (0, "EstParDefaut=1", 1), (0, "Libelle=Justifié", 0):
    table(".ABE", "AbsenceEleve")(
        "8.0.0.0 9.9.9", 49, f"Ident:i SemaineDebut:i=3 PlaceDebut:i=4 SemaineFin:i=5 PlaceFin:i=6 NumeroEleve>Eleve Reglee:b={reglee} "
        "NumeroLettreTypeEleve>LettreType NumeroLettreTypeResponsable>LettreType NumeroSMSTypeEleve>SMSType "
        "NumeroSMSTypeResponsable>SMSType CompteurLettresEnvoyees:i CompteurSMSEnvoyes:i",
        f"NumeroMotifAbsence={numero}", avant=[f"MotifAbsence {motif}"])

# ---- Resources


def ressource(versions, taille, champs, lu, **options):
    """The fields whose names start with P, R, O or T and a slash are those of teachers, rooms, audiences or TD only."""
    for genre, lettres in (0, "P"), (2, "O"), (3, "OT"), (5, "R"):
        siens = re.sub(r"\b([PROT])/([\w.]+)", lambda m: m[2] if m[1] in lettres else "", champs).replace("GENRE", str(genre))
        if genre == 0:
            attendu = f"{lu} NumeroCalendrier=0 HorsEnseignement=0"
        else:
            attendu = "MotDePasse= Email=" + ("" if "IdentifiantConnexion" in champs else " IdentifiantConnexion=")
        puis = ["Personnel 1 Nom=a Email=a@x", "Personnel 2 Nom=b Email=b@y",
                "RelationLogisticienSalle 2 NumeroLogisticien=2 NumeroSalle=1"]
        if ">Cursus" in champs:
            puis += LOGIN + ["RessourceCursus 1 NumeroRessource=1 NumeroCursus=1 NumeroCalendrier=1 PeriodeCalendrier=0"] * (genre in (2, 3))
        forme("RESSOURCE", versions, taille, siens, f"{attendu} CoutHoraireDefaut=0", puis=puis, classe="Ressource", **options)


def de_professeur(champs):
    return " ".join("P/" + champ for champ in champs.split())


QUOTITES = de_professeur("QuotiteService:i QuotiteT1:i QuotiteT1MaxHebdo:i QuotiteT1MaxCycle:i QuotiteT2:i QuotiteT3:i "
                         "NombreMoisDeTravail:i QuotiteMensuelle:i ModeCalculHS:E NumeroCivilite>Civilite NumeroStatut>StatutProfesseur")
LIMITES = "EstPublie:b T/HorsEnseignement:b MaxHeuresJour:i MaxHeuresHebdo:i DomaineModifie:D"
JOURS = de_professeur("JoursParAnMaximum:i JoursParSemaineMaximum:i DemiJoursParSemaineMaximum:i")
SALLE = "O/LiensSelonEleves:b R/NombreSalles:i R/Protection:E R/NumeroSite>Site"
SANS_LOGIN = "IdentifiantConnexion=LeGall AvecReceptionEMAIL=0"
for versions, taille, login, calcule, adresse, email, lu in (
        (V9, 206, "IdentifiantConnexion:s", "", ADRESSE, "P/AvecReceptionEMAIL:b", ""),
        (V805, 205, "", ":x4", ADRESSE, "", SANS_LOGIN),
        (V800, 201, "", ":x4", ADRESSE_800, "", SANS_LOGIN + " Adresse.NumeroProvince=0")):
    ressource(versions, taille, f"Ident:i {login} Identifiant:s IdentifiantCAS:s Nom:s=Le~Gall Code:s :x4 EffectifSaisi:i {calcule} {LIMITES} "
              f"Proprietaire>CopieUtilisateur Genre:E=GENRE {QUOTITES} P/MotDePasse:s Prenom:s P/Email:s P/NomJF:s "
              f"{de_professeur(f'{adresse} {TELEPHONE}')} P/InfoNaissance.Date:d O/NumeroCalendrier>Calendrier {SALLE} "
              f"-EmailResponsable:s=a@x;b@y {JOURS} "
              f"P/AvecReceptionSMS:b {email} R/AccessibleALAReservation:b", f"{SANS_PLUS} {lu}")
for versions, taille, telephone, sms, lu in (("7.0.2 7.9.9", 678, TELEPHONE_702, "P/AvecReceptionSMS:b", SANS_PLUS),
                                             ("6.0.0 7.0.1", 656, TELEPHONE_7, "", FRANCE + " AvecReceptionSMS=0")):
    ressource(versions, taille, f"Ident:i Identifiant:a80 Nom:a30=Le~Gall Code:a16 -IdentPartition:i=0 :x4 EffectifSaisi:i :x8 {LIMITES} "
              f"Proprietaire:L Genre:e=GENRE {QUOTITES.replace(':E', ':e')} P/MotDePasse:a30 Prenom:a30 P/Email:a50 P/NomJF:a30 "
              f"{de_professeur(f'{ADRESSE_7} {telephone}')} P/InfoNaissance.Date:d O/NumeroCalendrier>Calendrier >Cursus "
              f"{SALLE.replace(':E', ':e')} -EmailResponsable:a50=a@x;~b@y {JOURS} {sms}", f"{SANS_LOGIN} IdentifiantCAS= {lu}")

f = table("FAMILLE", "Famille")
f(V8, 9, "Ident:i Genres:e=21 Nom:s", "EstPublie=1 Proprietaire=0")
f(V7, 36, "Ident:i Genres:e=21 Nom:a30", "EstPublie=1 Proprietaire=0")
table("SOUSFAMILLE", "SousFamille")(V7, 39, "Ident:i NumeroFamille>Famille Nom:a30")

for versions, taille, nom in ("8.0.0 8.0.5", 70, "w30"), ("5.0.0.0 7.9.9", 39, "a30"):
    table("SITE", "Site")(versions, taille, f"Ident:i Nom:{nom}=principal Couleur:i", "EstParDefaut=0")
    table("SITE", "Site")(versions, taille, f"Ident:i Nom:{nom}=Principal Couleur:i", "EstParDefaut=1")

table("LIBELLECLASSE", "LibelleClasse")(V7, 82, "Ident:i NumeroClasse>Ressource NomComplet:a73")
table("LIBELLESALLE", "LibelleSalle")(V7, 82, "Ident:i NumeroSalle>Ressource NomComplet:a73")
table("PARTITION", "Partition")(V7, 43, "Ident:i Nom:a30 NumeroClasse>Ressource CouleurParties:i")
PAIRE = "Ident:i NumeroRessource1>Ressource NumeroRessource2>Ressource :x1"
table("LIENSPARTIE", "LiensPartie")("5.0.0.0 9.9.9", 13, PAIRE)
table("RELATIONRESSOURCES", "RelationRessources")("5.0.0 9.9.9", 13, PAIRE, "NomRessource1=1 NomRessource2=2 EstExtrait=0 EstVisualisable=1")
table("RELPROFDIPLOME", "RelationProfesseurDiplome")(V7, 16, ":x4 Ident:i NumeroProfesseur>Ressource NumeroDiplome>Ressource")


def administre(f, taille, debut, champ):
    f(V7, taille, f"{debut} {champ}.Genre:e=1 {champ}.NumeroAdministre:L", puis=LOGIN)
    f(V7, taille, f"{debut} {champ}.Genre:e=0 -Groupe:a32=Profs :x3", f"{champ}.NumeroAdministre=1", puis=["CopieGroupeUtilisateur 1 Nom=Profs"])
    f(V7, taille, f"{debut} {champ}.Genre:e=0 :a32= :x3", f"{champ}.NumeroAdministre=0")


administre(table("PROTECTIONRESSOURCE", "ProtectionRessource"), 46, "Ident:i GenreRessource:e=5 NumeroRessource>Ressource", "Administre")

# ---- Subjects and curricula

table("MATIERE", "Matiere")(V7, 253, "Ident:i CodeMatiere:a16 Identifiant:a80 Libelle:a30 NomComplet:a65 CouleurMatiere:i CoeffCCCA:i "
                            "MaxHeuresJour:i MaxHeuresHebdo:i EstPublie:b NonImprimable:b Proprietaire:L", puis=LOGIN)
for nom, classe, taille, fin in ("CURSUS", "Cursus", 76, ""), ("MODULE", "Module", 77, ":x1"):
    table(nom, classe)("8.0.0 8.0.3", 12, "Ident:i Libelle:s Code:s", "Proprietaire=0")
    table(nom, classe)(V7, taille, f"Ident:i Libelle:a50 Code:a20 {fin}", "Proprietaire=0")
table("LIBELLEMATIERECURSUS", "LibelleMatiereCursus")(V800, 12, "Ident:i Libelle:s ECTS:i=-6")
for genre, element in enumerate(("Cursus", "Module")):
    table("MATIERECURSUS", "MatiereCursus")(V800, 22, f"Ident:i NumeroMatiere>Matiere GenreApport:e={genre} NumeroElement>{element} "
                                            "NumeroLibelle>LibelleMatiereCursus Nature:e ECTS:i")
    table("APPORTMATIERE", None)(V7, 21, APPORT := f"Ident:i :i >Matiere :e={2 * genre} >{element} >TypologieCours")
table("RELATIONAPPORTPERIODE", None)("5.0.0.0 7.9.9", 21, "Ident:i >Ressource :i=77 :i=9 :i :b",
                                     avant=["Matiere", "Module", "TypologieCours", ("APPORTMATIERE", APPORT)])
for versions, taille, champs in (("8.0.0 8.0.3", 17, "Ident:i Nom:s NoRessource>Ressource -NumeroMatiere>Matiere :x1"),
                                 (V7, 60, "Ident:i Nom:a40 :x3 NoRessource>Ressource -NumeroMatiere>Matiere :x4")):
    table("PRO", "Programme")(versions, taille, champs)
    table("RELATIONPROGRAMMERESSOURCE", "RelationProgrammeRessource")(
        versions, 12, "Ident:i NumeroProgramme:i=77 NumeroRessource>Ressource", "NumeroProgramme=1 NumeroMatiere=1 IdentRPR=1",
        avant=["Matiere", ("PRO", champs)])
table("CTN", "ProgrammeContenu")(V7, 120, "Ident:i NoProgramme>Programme Nom:a20 Description:a80 :x2 NbSeance:i NoOrdre:i")

# ---- Courses

COURS = ("Ident:i ParenteCours:e=2 Etat:e=ETAT DomaineCours:D DomainePotentiel:D CoursMobile:b Compactabilite:e=5 Fractionnement:e "
         "Place:i=7 Duree:i=2 NombreSemaines:i NumeroMatiere>Matiere NumeroPonderation>Ponderation :i=0 NumeroTypologie>TypologieCours")
MODIFIE = "DateModif:d DerniereModif:i NumeroSite>Site StatusExportationVindalor:e=3 RespecterPauses:b"
SUITE = ("NumeroRegroupement>RegroupementCours :x1 Couleur:i Protection:e Proprietaire>CopieUtilisateur NumeroMemo>MemoCours "
         "EffectifCours:i")
f = table("COURS", "Cours")
for ancien, etat in enumerate((0, 1, 3, 4, 5, 5)):
    f(V9, 104, f"{COURS} {SUITE} GenreCreateur:e=1 Createur>Ressource GenreDernierModifiant:e=0 DernierModifiant>CopieUtilisateur "
      f"{MODIFIE} AppelOblig:b".replace("ETAT", str(ancien)), f"Etat={etat}")
PAR_UTILISATEUR = "Etat=3 GenreCreateur=0 GenreDernierModifiant=0 Createur=1"
f(V8, 98, f"{COURS} {SUITE} DernierModifiant>CopieUtilisateur {MODIFIE} AppelOblig:b".replace("ETAT", "2"), PAR_UTILISATEUR)
f(V7, 166, f"{COURS} :x4 NumeroRegroupement>RegroupementCours :x1 Couleur:i :x1 Protection:e Proprietaire:L NumeroMemo>MemoCours "
  f"EffectifCours:i DernierModifiant:L {MODIFIE}".replace("ETAT", "2"), PAR_UTILISATEUR + " AppelOblig=0", puis=LOGIN)

table("TYPOLOGIECOURS", "TypologieCours")(V7, 27, "Ident:i Couleur:i Nom:a13 Duree:i :b")
table("MEMOCOURS", "MemoCours")(V7, 260, "Ident:i Texte:a255")
table("REGROUPEMENTCOURS", "RegroupementCours")(V7, 13, "Ident:i Nom:a8")
for valeur, numerateur, denominateur in (36000, 1, 1), (54000, 3, 2), (0, 0, 1):
    table("PONDERATION", "Ponderation")("7.0.0 9.9.9", 8, f"Ident:i -Valeur:i={valeur}", f"Numerateur={numerateur} Denominateur={denominateur}")
table("MODELECOURS", "ModeleCours")(
    "8.0.5.0 9.9.9", 36, "Ident:i Nom:s ProprietaireModele>CopieUtilisateur CoursMobile:b Fractionnement:e NumeroTypologie>TypologieCours "
    "NumeroPonderation>Ponderation NumeroSite>Site Effectif:i Memo:s ProtectionCours:e AccesLimiteUtilProfil:b",
    "RespectDesPauses=0 PresenceObligatoire=0 StatutExportationVindalor=0")
administre(table("PROTECTIONCOURS", "ProtectionCours"), 45, "Ident:i NumeroCours>Cours", "Administre")
for genre, auteur in enumerate(("CopieUtilisateur", "Ressource")):
    # The three bytes of alignment count in the size, but are no field: the stream doesn't hold them.
    table("ANNULATIONCOURS", "AnnulationCours")(
        "10.0.0.0 10.0.0.9", 56 - 3, "Ident:i DomaineAnnulation:D Place:i=7 Duree:i=2 NumeroMatiere>Matiere NumeroTypologie>TypologieCours "
        "NumeroSite>Site NumeroPonderation>Ponderation NumeroMotifAnnulation>MotifAnnulation DateAnnulation:d "
        f"GenreModifiant:e={genre} Modifiant>{auteur}", "NumeroCours=0")
table("RELATIONANNULATIONCOURSRESSOURCE", "RelationAnnulationCoursRessource")(
    "10.0.0.0 10.0.0.9", 20, "Ident:i NumeroAnnulationCours>AnnulationCours NumeroRessource>Ressource DomaineRelation:D=13",
    "DomaineRelation=4", avant=["AnnulationCours DomaineAnnulation=7"])

# ---- Room requests. Only a planning read from a file has the service that makes the snapshots of the answered ones.

f = table("DEMRESERVATION", "DemandeReservation")
DEMANDE = "DomaineDemande:D -NumeroTypologie>TypologieCours -NumeroMatiere>Matiere Effectif:i NumeroSite>Site"
PERIODE = "NumeroCalendrier>Calendrier PeriodeCalendrier:E=3"
REPONSE = "EtatLorsDemande:E DateDemande:d EtatDemande:E=2 DateReponse:d TraiteePar>CopieUtilisateur NumeroCours>Cours"
TRANSFERT = "CommentaireDemandeur:s MotifTransfert:s TransfererPar>CopieUtilisateur"
f(V9, 100, f"Ident:i :x4 GenreDemandeur:E=1 NumeroDemandeur>CopieUtilisateur {DEMANDE} {PERIODE} {REPONSE} :x4 {TRANSFERT} "
  "HistoriqueCours>DemandeReservationHistoriqueCours")
for versions, taille, champs, lu in (
        (V805, 96, f"Ident:i -DureeDemande:i GenreDemandeur:E=0 NumeroDemandeur>Ressource {DEMANDE} {PERIODE} -Place:i {REPONSE} {TRANSFERT}", ""),
        (V800, 92, f"Ident:i -DureeDemande:i NumeroDemandeur>Ressource {DEMANDE} {PERIODE} -Place:i {REPONSE} {TRANSFERT}", "GenreDemandeur=0"),
        (V7, 102, f":x4 Ident:i NumeroDemandeur>Ressource -DureeDemande:i {DEMANDE} -Place:i "
         f"{REPONSE.replace(':E', ':e').replace('>CopieUtilisateur', ':L')}",
         "GenreDemandeur=0 NumeroCalendrier=0 CommentaireDemandeur= MotifTransfert=")):
    f(versions, taille, champs, lu)
    en_attente = re.sub(r"(EtatDemande:.)=2", r"\1=0", champs)
    f(versions, taille, en_attente, "HistoriqueCours=0" + " TraiteePar=0" * (versions == V7))
    f(versions, taille, en_attente.replace("NumeroCours>Cours", ":i=0"), "!")

LA_DEMANDE = "NumeroDemandeReservation>DemandeReservation"
f = table("DEMRESERVATIONDESTINATAIRE", "RelationDemandeReservationDestinataire")
administre(f, 49, f":x4 Ident:i {LA_DEMANDE}", "Destinataire")
f(V7, 49, ":x4 Ident:i :i=9 :e=1 :L", "!")
f = table("DEMRESERVATIONFAMILLE", "RelationDemandeReservationSousFamille")
f(V7, 16, f":x4 Ident:i {LA_DEMANDE} NumeroSousFamille>SousFamille")
f(V7, 16, ":x4 Ident:i :i=9 :i=9", "!")
f = table("DEMRESERVATIONRESSOURCE", "RelationDemandeReservationSalleInitiale")
for versions, taille, champs in ((V8, 21, f"Ident:i {LA_DEMANDE} NumeroRessource>Ressource -DomaineRessource:D EtatRessourceDemande:e"),
                                 (V7, 17, f":x4 Ident:i {LA_DEMANDE} NumeroRessource>Ressource EtatRessourceDemande:e")):
    f(versions, taille, champs, avant=["Ressource Genre=5"])
    f(versions, taille, champs + "=2", "!", avant=["Ressource Genre=5"])
    f(versions, taille, champs, "!", avant=["Ressource Genre=2"])
    f(versions, taille, champs.replace(LA_DEMANDE, ":i=9"), "!", avant=["Ressource Genre=5"])

# ---- Documents and messages

table("FICHIEREXTERNE", "FichierExterne")(V7, 338, "Ident:i Genre:i=2 CheminRelatif:a255 Taille:q Checksum:a65")
table("DOJ", "DocumentJoint")(V7, 268, "Ident:i NumeroRessource>Ressource NumeroFichierExterne>FichierExterne PathOriginalSurClient:a255")

FICHIER = "NumeroFichierExterne>FichierExterne"
f = table("LETTRETYPE", "LettreType")
LETTRE = (f"Ident:i _OrigineCreation:E=4 Libelle:s _Categorie:E=3 IdentLettreTypeSuivante:i=0 DelaiLettreTypeSuivante:i {FICHIER} "
          "DateCreation:d _GenreDestinataire:E=2 _GenreCible:E=1 ProposeeParDefaut:b ProduitsUtilisateurs:e=24 _OptionsVisibilite:i=# "
          "FichierPresent:b")
f(V9, 51, LETTRE.replace("#", "2"), "EstExtrait=1 NumeroEntete=0")
f(V8, 51, LETTRE.replace("#", "1"), "EstExtrait=1 NumeroEntete=0")
f(V8, 51, LETTRE.replace("#", "3"), "_OptionsVisibilite=0")
for libelle, code, origine, categorie, genre in ("Mot~de~passe", 1, 1, 0, 1), ("mot~de~passe", 2, 0, 1, 0):
    f(V7, 67, f"Ident:i Libelle:a40={libelle} -EstMotDePasse:i={code} -EstEtudiant:i={code} {FICHIER} DateCreation:d :x1 ProposeeParDefaut:b",
      f"_OrigineCreation={origine} _Categorie={categorie} _GenreDestinataire={genre} _GenreCible={genre} _OptionsVisibilite={genre} "
      "ProduitsUtilisateurs=16 FichierPresent=0 EstExtrait=1 NumeroEntete=0 IdentLettreTypeSuivante=0 DelaiLettreTypeSuivante=0")

f = table("SMSTYPE", "SMSType")
for stockee, lue in (1, 1), (3, 0):
    f(V8, 30, "Ident:i _OrigineCreation:E _GenreDestinataire:E=2 _Categorie:E=3 Libelle:s Texte:s ProposeParDefaut:b "
      f"ProduitsUtilisateurs:e=24 _OptionsVisibilite:i={stockee}", f"_OptionsVisibilite={lue}")
for libelle, code, origine, categorie, genre in ("Bonne~rentrée", 1, 1, 0, 1), ("bonne~rentrée", 2, 0, 1, 0):
    f(V7, 195, f"Ident:i :i={code} :i={code} Libelle:a20={libelle} Texte:a160 ProposeParDefaut:b",
      f"_OrigineCreation={origine} _Categorie={categorie} _GenreDestinataire={genre} _OptionsVisibilite={genre} ProduitsUtilisateurs=16")

# A staff member is a kind that these versions don't convert.
for genre, personne, lu in (2, ">Responsable", ""), (0, ">Ressource", ""), (3, ":i=9", "NumeroDestinataire=0"):
    CIBLE = "_GenreCible:E=1 NomCible:s NomClasseCible:s NumeroCible>Eleve"
    for versions, taille, produit in (V9, 57, "e"), (V8, 60, "E"):
        table("LETTREENVOYEE", "LettreEnvoyee")(
            versions, taille, f"Ident:i _GenreDestinataire:E={genre} NomDestinataire:s NumeroDestinataire{personne} {CIBLE} _Categorie:E=3 "
            f"DateEnvoi:d {FICHIER} LibelleLettreType:s NumeroLettreType>LettreType ProduitEnvoyeur:{produit}=3", f"Media=1 NumeroEntete=0 {lu}")
    table("SMSENVOYE", "SMSEnvoye")(
        V8, 81, f"Ident:i VDSMID:s DateEnvoi:d {CIBLE} _GenreDestinataire:E={genre} NomDestinataire:s TelDestinataire:s "
        f"NumeroDestinataire{personne} LibelleSMSType:s NumeroSMSType>SMSType Texte:s CodeStatut:i Erreur:s Cout:d ProduitEnvoyeur:E=3 "
        "EstExtrait:b", lu)

for stocke, genre, personne, nom, classes in (1, 1, "Eleve", "Durand", "L1"), (2, 0, "Ressource", "L1", ""):
    PERSONNES = ["Eleve Nom=Durand", f"Ressource Nom=L1 Genre={2 * genre}"]
    PERSONNES += ["RelationRessourceEleve GenreRessource=2 NumeroRessource=1 NumeroEleve=1"] * genre
    LUI_MEME = (f"_GenreDestinataire={genre} _GenreCible={genre} NomDestinataire={nom} NomCible={nom} NomClasseCible={classes} "
                "NumeroCible=1 ProduitEnvoyeur=4")
    table("LETTREENVOYEE", "LettreEnvoyee")(
        V7, 79, f"Ident:i -EstEtudiant:i={stocke} NumeroDestinataire>{personne} DateEnvoi:d :a50 {FICHIER} NumeroLettreType>LettreType",
        f"{LUI_MEME} Media=1 LibelleLettreType=1 _Categorie=3", avant=[*PERSONNES, "LettreType _Categorie=3"])
    table("SMSENVOYE", "SMSEnvoye")(
        V7, 335, f"Ident:i VDSMID:a15 DateEnvoi:d :i={stocke} NumeroDestinataire>{personne} NumeroSMSType>SMSType TelDestinataire:a20 "
        "CodeStatut:i Erreur:a100 Cout:d Texte:a160", f"{LUI_MEME} EstExtrait=1 LibelleSMSType=1", avant=PERSONNES)
table("LETTREENVOYEE", "LettreEnvoyee")(V7, 79, f"Ident:i :i=0 NumeroDestinataire>Ressource DateEnvoi:d :a50 {FICHIER} :i=0",
                                        "LibelleLettreType= _Categorie=1")

if __name__ == "__main__":
    sys.stdout.reconfigure(encoding="utf-8")
    for nom, classe, versions, *reste in FORMES:
        for tour, version in enumerate(versions):
            ecrire(nom, classe, version, tour, *reste)
