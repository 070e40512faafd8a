"""A teacher's programmes, with their services, their contents and the documents attached to these."""

import itertools
import pathlib

from doublure.saisies.document import Etat, SaisieRefusee
from doublure.schema.genres import Fichier

_SERVICES = "RELATIONPROGRAMMERESSOURCE"


def appliquer(saisie):
    edition = Edition(saisie)
    for document in saisie.racine.tous("DocumentJoint"):
        edition.document(document)
    for programme in saisie.racine.tous("Programme"):
        edition.programme(programme)


class Edition:
    def __init__(self, saisie):
        self._saisie = saisie
        self._planning = saisie.planning
        self._professeur = saisie.ressource_concernee()
        self._documents_crees = {}  # by the client's negative number

    def programme(self, noeud):
        ident = self._enregistrer("PRO", noeud, {"NoRessource": self._professeur}, {})
        for service in noeud.tous("Service"):
            self._service(ident, service)
        for contenu in noeud.tous("Contenu"):
            self._contenu(ident, contenu)
        if noeud.etat == Etat.SUPPRIME:
            for contenu in self._planning["CTN"].chercher(NoProgramme=ident):
                self._supprimer_le_contenu(contenu["Ident"])
            self._planning.supprimer_tous(_SERVICES, NumeroProgramme=ident)
            self._planning.supprimer("PRO", ident)

    def document(self, noeud):
        if noeud.etat != Etat.SUPPRIME:
            self._trouver_ou_deposer(noeud)
            return
        document = self._saisie.ligne("DOJ", noeud, NumeroRessource=self._professeur)
        self._planning.supprimer_tous("RDJ", NumeroDocumentJoint=document["Ident"])
        self._planning.supprimer("DOJ", document["Ident"])
        if not self._planning.est_referencee("FICHIEREXTERNE", document["NumeroFichierExterne"]):
            self._planning.supprimer("FICHIEREXTERNE", document["NumeroFichierExterne"])

    def _service(self, programme, noeud):
        """One row for each teacher and each public, under one number."""
        if noeud.etat in (Etat.MODIFIE, Etat.SUPPRIME):
            self._planning.supprimer_tous(_SERVICES, NumeroProgramme=programme, IdentRPR=noeud.genre)
        if noeud.etat not in (Etat.CREE, Etat.MODIFIE):
            return
        numero = noeud.genre if noeud.etat == Etat.MODIFIE else self._numero_de_service_libre()
        matiere = self._saisie.ligne("MATIERE", noeud["Matiere"])["Ident"]
        ressources = {self._saisie.ligne("RESSOURCE", fils)["Ident"] for fils in noeud.tous("Professeur") + noeud.tous("Public")}
        for ressource in sorted(ressources):
            self._planning.creer(_SERVICES, NumeroProgramme=programme, NumeroMatiere=matiere, NumeroRessource=ressource,
                                 IdentRPR=numero)

    def _numero_de_service_libre(self):
        pris = {ligne.get("IdentRPR") for ligne in self._planning[_SERVICES]}
        return next(numero for numero in itertools.count(1) if numero not in pris)

    def _contenu(self, programme, noeud):
        lecteurs = (("Description", "Descriptif", noeud.texte), ("NbSeance", "NbrSeances", noeud.cardinal),
                    ("NoOrdre", "Ordre", noeud.cardinal))
        champs = {champ: lire(nom) for champ, nom, lire in lecteurs if noeud[nom]}
        ident = self._enregistrer("CTN", noeud, {"NoProgramme": programme}, champs)
        for document in noeud.tous("DocumentJoint"):
            self._joindre(ident, document)
        if noeud.etat == Etat.SUPPRIME:
            self._supprimer_le_contenu(ident)

    def _supprimer_le_contenu(self, ident):
        self._planning.supprimer_tous("RDJ", NumeroProgrammeContenu=ident)
        self._planning.supprimer("CTN", ident)

    def _joindre(self, contenu, noeud):
        if noeud.etat == Etat.SUPPRIME:
            self._planning.supprimer_tous("RDJ", NumeroProgrammeContenu=contenu, NumeroDocumentJoint=noeud.ident)
        elif noeud.etat == Etat.CREE:
            lien = {"NumeroProgrammeContenu": contenu, "NumeroDocumentJoint": self._trouver_ou_deposer(noeud)}
            if not self._planning["RDJ"].ident(**lien):
                self._planning.creer("RDJ", **lien)

    def _trouver_ou_deposer(self, noeud):
        if noeud.ident > 0:
            return self._saisie.ligne("DOJ", noeud, NumeroRessource=self._professeur)["Ident"]
        if noeud.ident not in self._documents_crees:
            self._documents_crees[noeud.ident] = self._deposer(noeud)
        return self._documents_crees[noeud.ident]

    def _deposer(self, noeud):
        """A document that bears the name of one of the teacher's replaces it."""
        contenu = self._saisie.fichiers.get(noeud.texte("IDFichier"))
        nom = pathlib.PureWindowsPath(noeud.libelle).name
        if contenu is None or not nom.strip(". "):
            raise SaisieRefusee(f"le document {noeud.libelle} n'a pas de fichier, ou pas de nom")
        fichier = self._planning.deposer(Fichier.DOCUMENT_JOINT, f"{self._professeur}\\{nom}", contenu)
        document = {"NumeroRessource": self._professeur, "NumeroFichierExterne": fichier}
        return self._planning["DOJ"].ident(**document) or self._planning.creer("DOJ", **document, PathOriginalSurClient=nom)

    def _enregistrer(self, table, noeud, parent, champs):
        """Creates, changes or only finds the row of a node, whose name is unique under its parent. Answers its ident."""
        ident = 0 if noeud.etat == Etat.CREE else self._saisie.ligne(table, noeud, **parent)["Ident"]
        if noeud.etat not in (Etat.CREE, Etat.MODIFIE):
            return ident
        nom = noeud.libelle or (self._planning[table][ident]["Nom"] if ident else "")
        noms_pris = {ligne.get("Nom", "").upper() for ligne in self._planning[table].chercher(**parent) if ligne["Ident"] != ident}
        if not nom or nom.upper() in noms_pris:
            raise SaisieRefusee(f"le nom « {nom} » est vide ou déjà pris")
        if not ident:
            return self._planning.creer(table, Nom=nom, **parent, **champs)
        self._planning.modifier(table, ident, Nom=nom, **champs)
        return ident
