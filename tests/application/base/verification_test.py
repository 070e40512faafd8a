"""What the check of a planning finds, and what its repair leaves, by a second reading of the rules.

The program damages plannings at random, and tells the causes that it finds for each article."""

import collections
import itertools
import pathlib
import re
import subprocess
import sys
import tempfile
import unittest

import doublure as paquet

ANNEE = frozenset(range(1, 53))
PERE, FILS, SIMPLE = range(3)
EN_ECHEC, IMPOSE, TJS_POSE, POSE, A_POSER, NON_PLACABLE = range(6)
PLACES = {IMPOSE, TJS_POSE, POSE}
PRIORITE = [EN_ECHEC, A_POSER, POSE, TJS_POSE, IMPOSE, NON_PLACABLE]
SUPERPOSABLE, SANS_SUPERPOSITION = 2, 1
PROFESSEUR, GROUPE, CLASSE, TD, OPTION, SALLE = range(6)
PARTIES, PUBLIC = {TD, OPTION}, {CLASSE, TD, OPTION}
NON_IDENTIQUE, NON_COMPACTABLE, NON_EVALUABLE = 1, 2, 4
GRAINES = 6


def doublure(*arguments):
    commande = [sys.executable, paquet.__path__[0], *map(str, arguments)]
    return subprocess.run(commande, capture_output=True, check=True, encoding="utf-8").stdout


def lire(fichier):
    """All but when the file was saved."""
    return [ligne for ligne in doublure("lire", fichier).splitlines() if not ligne.startswith("PARAM.PROPRIETES")]


def valeur(texte):
    if texte.startswith("["):
        if re.fullmatch(r"\[[\d.,]*\]", texte):
            bornes = re.findall(r"(\d+)(?:\.\.(\d+))?", texte)
            return frozenset(s for debut, fin in bornes for s in range(int(debut), int(fin or debut) + 1))
        return texte
    if texte in ("true", "false"):
        return texte == "true"
    return int(texte) if re.fullmatch(r"-?\d+", texte) else texte.strip('"')


class Article(dict):
    __getattr__ = dict.__getitem__


class Planning:
    def __init__(self, lignes):
        self.tables = collections.defaultdict(lambda: collections.defaultdict(Article))
        for ligne in lignes:
            table, ident, champ, texte = ligne.split("\t", 3)
            self.tables[table][int(ident)][champ] = valeur(texte)
        self.cours = self.tables["COURS"]
        self.ressources = self.tables["RESSOURCE"]
        temps = self.tables["PARAM.TPS"][0]
        self.places_par_jour = temps.PlacesParJour
        self.places_par_heure = temps.PlacesParJour // temps.HeuresParJour
        self.grille = bin(temps.JoursOuvres).count("1") * temps.PlacesParJour
        self.relations = collections.defaultdict(lambda: collections.defaultdict(list))
        self.cours_de = collections.defaultdict(set)
        for _, relation in sorted(self.tables["RELATIONCOURS"].items()):
            self.relations[relation.NumeroCours][relation.NumeroRessource].append(relation.DomaineRelation)
            self.cours_de[relation.NumeroRessource].add(relation.NumeroCours)
        self.parentes = [(p.NumeroCoursPere, p.NumeroCoursFils) for p in self.tables["RELATIONPARENTECOURS"].values()]
        self.fils, self.pere = collections.defaultdict(list), {}
        for pere, fils in self.parentes:
            self.fils[pere].append(fils)
            self.pere[fils] = pere
        partitions = self.tables["PARTITION"]
        self.classe_de = {r.NumeroRessource: partitions[r.NumeroPartition].NumeroClasse
                          for r in self.tables["RELATIONRESSOURCEPARTITION"].values()}
        self.contenus = {(r.NumeroRessource1, r.NumeroRessource2) for r in self.tables["RELATIONRESSOURCES"].values()}
        self.liens = [(li.NumeroRessource1, li.NumeroRessource2) for li in self.tables["LIENSPARTIE"].values()]
        self.eleves = collections.defaultdict(set)
        for inscription in self.tables["RelationRessourceEleve"].values():
            self.eleves[inscription.NumeroRessource].add(inscription.NumeroEleve)

    def genre(self, ressource):
        return self.ressources[ressource].Genre

    def presence(self, cours, ressource):
        return frozenset().union(*self.relations[cours].get(ressource, ()))

    def parties_liees(self, partie):
        return {b if a == partie else a for a, b in self.liens if partie in (a, b)}

    def parties(self, classe):
        return {partie for ensemble, partie in self.contenus
                if ensemble == classe and partie != classe and self.genre(partie) in PARTIES}


class Controle:
    """The causes of a planning that isn't repaired: each rule sees what is stored."""

    def __init__(self, planning):
        self.p = planning
        self.causes = set()
        self.disponibilites()
        for cours in planning.cours:
            self.un_cours(cours)
            self.superpositions(cours)
        self.les_relations()
        for ressource in planning.ressources:
            self.une_ressource(ressource)
        for partie, autre in planning.liens:
            self.un_lien(partie, autre)

    def signaler(self, cause, table="PLANNING", ident=0):
        self.causes |= {(table, ident, cause), ("PLANNING", 0, cause)}

    def exiger(self, cours, champ, voulu, cause):
        if self.p.cours[cours][champ] != voulu:
            self.signaler(cause, "COURS", cours)

    def disponibilites(self):
        for table, proprietaire in (("DISPONIBILITECOURS", "NumeroCours"), ("DISPONIBILITERESSOURCE", "NumeroRessource")):
            occupees = collections.Counter()
            for entree in self.p.tables[table].values():
                fin = min(entree.PlaceFin, self.p.grille - 1)
                if entree.PlaceDebut < self.p.grille:
                    occupees.update((entree[proprietaire], entree.Genre, place)
                                    for place in range(min(entree.PlaceDebut, fin), fin + 1))
            if any(nombre > 1 for nombre in occupees.values()):
                self.signaler("IndisponibiliteInvalide")

    # Courses.

    def un_cours(self, n):
        cours, fils = self.p.cours[n], self.p.fils[n]
        if cours.ParenteCours == PERE and len(fils) < 2:
            self.signaler("CompactageInvalide", "COURS", n)
        self.parente(n, cours)
        famille = [n] + (fils if cours.ParenteCours == PERE else [])
        for membre in famille:
            if not self.p.cours[membre].DomainePotentiel and not any(
                    self.p.presence(membre, ressource) for ressource in self.p.relations[membre]):
                self.signaler("CoursSansRessource", "COURS", membre)
        self.exiger(n, "Duree", min(cours.Duree or self.p.places_par_heure, self.p.places_par_jour), "DureeInvalide")
        if cours.ParenteCours != FILS and not cours.Proprietaire and cours.Protection:
            self.signaler("ProtectionInvalide", "COURS", n)
        if cours.ParenteCours == SIMPLE:
            self.place(n)
            self.semaines_d_un_simple(n, cours)
        if cours.ParenteCours == PERE:
            for membre in fils:
                self.exiger(membre, "Protection", cours.Protection, "ProtectionInvalide")
                self.exiger(membre, "Proprietaire", cours.Proprietaire, "ProtectionInvalide")
                self.place(membre)
            self.exiger(n, "Place", self.p.grille, "PlacePereInvalide")
            etats = [self.p.cours[membre].Etat for membre in fils] or [NON_PLACABLE]
            self.exiger(n, "Etat", min(etats, key=PRIORITE.index), "EtatPereInvalide")
            self.semaines_d_une_famille(n, cours, fils)
        self.relations(n, cours, fils)
        if cours.ParenteCours == PERE:
            self.compactage(n, fils)

    def parente(self, n, cours):
        def est(autre, parente):
            return autre in self.p.cours and self.p.cours[autre].ParenteCours == parente
        valides = invalides = 0
        for pere, fils in self.p.parentes:
            if (cours.ParenteCours == PERE and pere == n) or (cours.ParenteCours == FILS and fils == n):
                valide = pere != fils and (est(fils, FILS) if pere == n else est(pere, PERE))
                valides, invalides = valides + valide, invalides + (not valide)
            elif cours.ParenteCours == SIMPLE and n in (pere, fils):
                invalides += 1
        if invalides:
            self.signaler("RelationParenteInvalide", "COURS", n)
        if cours.ParenteCours != SIMPLE and not valides:
            self.signaler("ParenteInvalide", "COURS", n)

    def place(self, n):
        cours = self.p.cours[n]
        dedans = 0 <= cours.Place < self.p.grille
        deborde = cours.Place % self.p.places_par_jour + cours.Duree > self.p.places_par_jour
        if (cours.Etat in PLACES) != dedans or (dedans and deborde) or cours.Place > self.p.grille:
            self.exiger(n, "Place", self.p.grille, "PlaceInvalide")
            self.exiger(n, "Etat", EN_ECHEC, "EtatInvalide")

    def semaines_d_un_simple(self, n, cours):
        propres, possibles, nombre = cours.DomaineCours, cours.DomainePotentiel, cours.NombreSemaines
        self.exiger(n, "DomainePotentiel", possibles | propres, "DomainePotentielInvalide")
        if cours.Fractionnement != SUPERPOSABLE and len(possibles) < nombre:
            self.signaler("NombreSeancesInvalide", "COURS", n)
        if cours.Fractionnement == SUPERPOSABLE and not cours.CoursMobile:
            self.signaler("FractionnementInvalide" if len(propres) == nombre else "MobiliteInvalide", "COURS", n)
        if cours.CoursMobile and cours.Etat not in PLACES:
            self.exiger(n, "DomaineCours", frozenset(), "DomaineCoursInvalide")
            self.exiger(n, "NombreSemaines", min(max(nombre, 1), 999), "NombreSeancesInvalide")
            return
        if not cours.CoursMobile and not propres:
            self.exiger(n, "DomaineCours", possibles, "DomaineCoursInvalide")
        elif not cours.CoursMobile:
            self.exiger(n, "DomainePotentiel", propres, "DomainePotentielInvalide")
        self.exiger(n, "NombreSemaines", len(propres), "NombreSeancesInvalide")

    def semaines_d_une_famille(self, n, pere, fils):
        membres = [self.p.cours[membre] for membre in fils]
        possibles = frozenset().union(*(m.DomainePotentiel for m in membres))
        prises = frozenset().union(*(m.DomaineCours for m in membres))
        places = [m for m in membres if m.Etat in PLACES]
        placees = frozenset().union(*(m.DomaineCours for m in places))
        for membre, m in zip(fils, membres):
            self.exiger(membre, "DomainePotentiel", m.DomainePotentiel | m.DomaineCours, "DomainePotentielInvalide")
            self.exiger(membre, "NombreSemaines", len(m.DomaineCours) if m in places else max(m.NombreSemaines, 1),
                        "NombreSeancesInvalide")
        somme_placee = sum(m.NombreSemaines for m in places)
        a_placer = sum(m.NombreSemaines for m in membres if m.Etat not in PLACES)
        total = somme_placee + a_placer
        chevauche = len(placees) < somme_placee or len(prises) < sum(len(m.DomaineCours) for m in membres)
        decoupe = max([m.Fractionnement for m in membres] or [0])
        if chevauche or len(possibles) < total:
            decoupe = SUPERPOSABLE
        mobile = (any(m.CoursMobile and m.DomaineCours != m.DomainePotentiel for m in membres) or pere.CoursMobile
                  or decoupe == SUPERPOSABLE)
        self.exiger(n, "Fractionnement", decoupe, "FractionnementInvalide")
        self.exiger(n, "CoursMobile", mobile, "MobiliteInvalide")
        self.exiger(n, "DomaineCours", prises, "DomaineCoursInvalide")
        self.exiger(n, "DomainePotentiel", possibles if mobile else prises, "DomainePotentielInvalide")
        self.exiger(n, "NombreSemaines", total if mobile else len(pere.DomaineCours), "NombreSeancesInvalide")
        if mobile:
            self.exiger(n, "DomaineCours", placees, "DomaineCoursInvalide")
        for membre, m in zip(fils, membres):
            place = m in places
            self.exiger(membre, "Fractionnement", decoupe, "FractionnementInvalide")
            self.exiger(membre, "CoursMobile", mobile, "MobiliteInvalide")
            voulu = (m.DomaineCours if not mobile else possibles if decoupe == SUPERPOSABLE
                     else possibles - prises | (m.DomaineCours if place else frozenset()))
            self.exiger(membre, "DomainePotentiel", voulu, "DomainePotentielInvalide")
            if not mobile or place:
                self.exiger(membre, "NombreSemaines", len(m.DomaineCours), "NombreSeancesInvalide")
            else:
                self.exiger(membre, "DomaineCours", frozenset(), "DomaineCoursInvalide")
                self.exiger(membre, "NombreSemaines", min(m.NombreSemaines, max(a_placer, 0)), "NombreSeancesInvalide")
                a_placer -= m.NombreSemaines

    def relations(self, n, cours, fils):
        for ressource, semaines in self.p.relations[n].items():
            permises = self.p.ressources[ressource].NombreSalles if self.p.genre(ressource) == SALLE else 1
            if any(autres - semaines[0] for autres in semaines[1:max(permises, 1)]):
                self.signaler("RelationCoursInvalide", "COURS", n)
            if len(semaines) > max(permises, 1):
                self.signaler("DoublonRelationCours", "COURS", n)
            if cours.ParenteCours == PERE:
                des_fils = frozenset().union(*(self.p.presence(membre, ressource) for membre in fils))
                if des_fils not in semaines:
                    self.signaler("RelationCoursInvalide", "COURS", n)
        if cours.ParenteCours == PERE:
            return
        if self.groupes_faux(n, cours):
            self.signaler("RelationCoursInvalide", "COURS", n)
        mobile_et_fils = cours.ParenteCours == FILS and cours.CoursMobile
        possibles = cours.DomainePotentiel
        if mobile_et_fils:
            possibles = self.p.cours[self.p.pere[n]].DomainePotentiel if n in self.p.pere else frozenset()
        for semaines in itertools.chain(*self.p.relations[n].values()):
            if not semaines & possibles or semaines - possibles or (
                    not cours.CoursMobile and not semaines & cours.DomaineCours):
                self.signaler("DomaineRelationFilsInvalide" if cours.ParenteCours == FILS else "DomaineRelationInvalide",
                              "COURS", n)

    def groupes_faux(self, n, cours):
        possibles = cours.DomainePotentiel
        groupes = {r for r in self.p.relations[n] if self.p.genre(r) == GROUPE}
        publics = {r for r in self.p.relations[n] if self.p.genre(r) in PUBLIC}
        presents = [g for g in groupes if self.p.presence(n, g) & possibles]
        if not groupes:
            return False
        if len(presents) > 1 or not any(self.p.presence(n, r) for r in publics):
            return True
        if not presents:
            return False
        la = {r for r in publics if self.p.presence(n, r) & possibles}
        membres = {b for a, b in self.p.contenus if a == presents[0] and self.p.genre(b) in PUBLIC}
        if membres != la:
            return True
        ensemble = ANNEE.intersection(*(self.p.presence(n, r) for r in la))
        return bool(self.p.presence(n, presents[0]) & possibles - ensemble)

    def raisons(self, a, b):
        a, b = self.p.cours[a], self.p.cours[b]

        def memo(cours):
            return self.p.tables["MEMOCOURS"][cours.NumeroMemo].Texte.lower() if cours.NumeroMemo else ""

        def differe(*champs):
            return any(a[champ] != b[champ] for champ in champs)
        reponse = 0
        if differe("Duree", "NumeroMatiere"):
            reponse = NON_COMPACTABLE | NON_EVALUABLE
        elif differe("NumeroTypologie", "NumeroPonderation", "NumeroPonderationT2", "Protection", "Proprietaire",
                     "NumeroSite", "CoursMobile", "Fractionnement") or memo(a) != memo(b):
            reponse = NON_COMPACTABLE
        elif (a.Etat != b.Etat and {a.Etat, b.Etat} != {EN_ECHEC, A_POSER} and not {a.Etat, b.Etat} <= PLACES
              or b.Etat in PLACES and (a.Place != b.Place or a.DomaineCours & b.DomaineCours)):
            reponse = NON_IDENTIQUE
        if b.CoursMobile and {r: s for r, s in self.p.relations[a.Ident].items()} != {
                r: s for r, s in self.p.relations[b.Ident].items()}:
            reponse |= NON_COMPACTABLE | NON_EVALUABLE
        return reponse

    def compactage(self, n, fils):
        ensemble = 0
        for a, b in itertools.combinations(fils, 2):
            ensemble |= self.raisons(a, b)
        for membre in [n, *fils]:
            self.exiger(membre, "Compactabilite", ensemble & ~NON_IDENTIQUE, "CompactabiliteInvalide")
        if not ensemble:
            self.signaler("CompactageInvalide", "COURS", n)

    def superpositions(self, n):
        cours = self.p.cours[n]
        if cours.ParenteCours == PERE:
            return
        for ressource in self.p.relations[n]:
            genre = self.p.genre(ressource)
            autres = (self.p.parties(ressource) if genre == CLASSE
                      else self.p.parties_liees(ressource) - {ressource} if genre in PARTIES else ())
            if any(self.p.presence(n, ressource) & self.p.presence(n, autre) for autre in autres):
                self.signaler("Superposition", "COURS", n)
            if cours.Etat in PLACES and self.occupee_ailleurs(n, cours, ressource):
                self.signaler("Superposition", "COURS", n)

    def occupee_ailleurs(self, n, cours, ressource):
        semaines = self.p.presence(n, ressource) & cours.DomaineCours
        if self.p.genre(ressource) == SALLE and self.groupe_comble(n, cours, ressource, semaines):
            return True
        if self.p.ressources[ressource].NombreSalles > 1:
            return False
        for meme in self.memes(ressource):
            for autre in self.p.cours_de[meme] - {n}:
                x = self.p.cours[autre]
                if (x.ParenteCours != PERE and x.Etat in PLACES and x.Place < cours.Place + cours.Duree
                        and cours.Place < x.Place + x.Duree and self.p.presence(autre, meme) & x.DomaineCours & semaines):
                    return True
        return False

    def memes(self, ressource):
        """Those that share people with it. A group is only a name for its members."""
        if self.p.genre(ressource) == GROUPE:
            membres = {b for a, b in self.p.contenus if a == ressource and self.p.genre(b) in PUBLIC}
            return set().union(*map(self.memes, membres))
        if self.p.genre(ressource) == CLASSE:
            return {ressource} | self.p.parties(ressource) | self.p.parties_liees(ressource)
        if self.p.genre(ressource) in PARTIES:
            classes = {a for a, b in self.p.contenus if b == ressource and self.p.genre(a) == CLASSE}
            return {ressource} | self.p.parties_liees(ressource) | classes
        return {ressource}

    def groupe_comble(self, n, cours, salle, semaines):
        """Whether a room group, or that of the room, has fewer rooms than courses take at a time, in it and in its own rooms. A
        room that stands twice in the course is another fault."""
        for groupe in {salle} | {a for a, b in self.p.contenus if b == salle}:
            if self.p.genre(groupe) != SALLE or self.p.ressources[groupe].NombreSalles < 2:
                continue
            prises = collections.Counter()
            for membre in {groupe} | {b for a, b in self.p.contenus if a == groupe}:
                for autre in self.p.cours_de[membre]:
                    x = self.p.cours[autre]
                    if x.ParenteCours != PERE and x.Etat in PLACES:
                        communes = range(max(x.Place, cours.Place), min(x.Place + x.Duree, cours.Place + cours.Duree))
                        seule = autre == n and self.p.ressources[membre].NombreSalles < 2
                        relations = [self.p.presence(n, membre)] if seule else self.p.relations[autre][membre]
                        prises.update((place, semaine) for relation in relations
                                      for semaine in relation & x.DomaineCours & semaines for place in communes)
            if max(prises.values(), default=0) > self.p.ressources[groupe].NombreSalles:
                return True
        return False

    # Resources.

    def les_relations(self):
        for a, b in self.p.contenus:
            ga, gb = self.p.genre(a), self.p.genre(b)
            permises = {GROUPE: PUBLIC, CLASSE: PARTIES, TD: PARTIES, OPTION: PARTIES, SALLE: {SALLE}}.get(ga, set())
            if a != b and gb not in permises:
                self.signaler("RelationRessourceInvalide")

    def une_ressource(self, n):
        r = self.p.ressources[n]
        partitions = self.p.tables["PARTITION"].values()
        if not r.Nom and r.Code:
            self.signaler("NomRessourceVide", "RESSOURCE", n)
        if r.Genre == CLASSE and not any(p.NumeroClasse == n and not p.Nom for p in partitions):
            self.signaler("PartitionOptionManquante", "RESSOURCE", n)
        if r.Genre != PROFESSEUR and r.Prenom:
            self.signaler("PrenomInvalide", "RESSOURCE", n)
        if r.Genre == SALLE and not r.Proprietaire and (r.Protection or any(
                p.NumeroRessource == n for p in self.p.tables["PROTECTIONRESSOURCE"].values())):
            self.signaler("ProtectionInvalide", "RESSOURCE", n)
        if not r.Nom:
            return
        if (n, n) not in self.p.contenus:
            self.signaler("RelationRessourceInvalide")
        if r.Genre in PARTIES:
            classe = self.p.classe_de.get(n)
            if (classe, n) not in self.p.contenus or any(
                    b == n and a != classe and self.p.genre(a) == CLASSE for a, b in self.p.contenus):
                self.signaler("RelationRessourceInvalide")

    def un_lien(self, a, b):
        mere_a, mere_b = self.p.classe_de.get(a, a), self.p.classe_de.get(b, b)
        if mere_a != mere_b:
            valide = self.p.tables["PARAM.CFG"][0].GestionParEleves and self.p.eleves[a] & self.p.eleves[b]
        else:
            valide = CLASSE not in (self.p.genre(a), self.p.genre(b))
        if not valide:
            self.signaler("LiensPartieInvalide")


class Verification(unittest.TestCase):
    maxDiff = None

    def test_le_programme_trouve_et_repare_les_memes_fautes(self):
        with tempfile.TemporaryDirectory() as dossier:
            origine = pathlib.Path(dossier, "faculte.syv")
            doublure("ecrire", "--source", "faculte", "--date", "2025-03-12", origine)
            fichiers = []
            for graine in range(GRAINES):
                fichiers.append(pathlib.Path(dossier, f"{graine}.syv"))
                fichiers[-1].write_bytes(origine.read_bytes())
            lignes = "".join(f"{fichier} {graine} {10 * graine}\n" for graine, fichier in enumerate(fichiers))
            programme = subprocess.run([sys.argv[1], "--gtest_also_run_disabled_tests", "--gtest_filter=Verification.*"],
                                       input=lignes, capture_output=True, text=True)
            self.assertEqual(programme.returncode, 0, programme.stdout[-3000:] + programme.stderr[-3000:])
            causes = collections.defaultdict(set)
            for ligne in programme.stdout.splitlines():
                if ligne.startswith("CAUSE\t"):
                    _, etape, table, ident, cause = ligne.split("\t")
                    causes[etape].add((table, int(ident), cause))
            trouvees = set()
            for fichier in fichiers:
                with self.subTest(fichier=fichier.name):
                    avant, apres = Controle(Planning(lire(f"{fichier}.avant"))).causes, lire(f"{fichier}.apres")
                    trouvees |= {cause for _, _, cause in avant}
                    dites = causes[f"{fichier}.avant"]
                    self.assertEqual((sorted(dites - avant), sorted(avant - dites)), ([], []))
                    self.assertEqual(causes[f"{fichier}.apres"] | Controle(Planning(apres)).causes, set())
                    self.assertEqual(apres, lire(f"{fichier}.encore"))
            self.assertGreaterEqual(len(trouvees), 20, trouvees)


unittest.main(argv=sys.argv[:1])
