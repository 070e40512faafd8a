"""Courses that the web creates, changes and deletes in some weeks, with the requests for their rooms. No rule is applied."""

from doublure.formats import valeurs
from doublure.saisies import demandes, resultats
from doublure.saisies.document import Etat, Personne, SaisieRefusee
from doublure.schema.genres import EtatCours, EtatDemande, Parente, Ressource


def appliquer(saisie):
    cours = [Edition(saisie, noeud).appliquer() for noeud in saisie.racine.tous("Cours")]
    if not cours:
        raise SaisieRefusee("l'entrée n'a pas de cours")
    return resultats.succes("COURS", cours[0]) if cours[0] else resultats.succes()


class Edition:
    def __init__(self, saisie, noeud):
        self._saisie = saisie
        self._planning = saisie.planning
        self._noeud = noeud
        self._semaines = noeud.domaine("DomaineTraitementCours")
        if not self._semaines:
            raise SaisieRefusee("il faut au moins une semaine")

    def appliquer(self):
        """Answers the ident of the course that has these weeks then, 0 when there is none."""
        if self._noeud.etat == Etat.CREE:
            return self._remplir(self._creer())
        ancien = self._saisie.ligne("COURS", self._noeud)
        self._semaines &= ancien["DomaineCours"]
        if not self._semaines:
            raise SaisieRefusee("le cours n'a pas lieu ces semaines-là")
        cours = self._detacher(ancien)
        if self._noeud.etat == Etat.SUPPRIME:
            self._supprimer(cours)
            return 0
        self._planning.modifier("COURS", cours, **self._champs())
        return self._remplir(cours)

    def _champs(self):
        """The subject's colour is the course's."""
        champs = {nom: self._noeud.cardinal(nom) for nom in ("Place", "Duree")}
        grille = self._planning.grille
        if not 0 < champs["Duree"] <= grille.places_par_jour - champs["Place"] % grille.places_par_jour:
            raise SaisieRefusee("le cours finirait après la fin du jour")
        if champs["Place"] >= grille.places_par_semaine:
            raise SaisieRefusee("la place est hors de la grille")
        for matiere in self._noeud.tous("Matiere"):
            if matiere.etat != Etat.SUPPRIME:
                ligne = self._saisie.ligne("MATIERE", matiere)
                champs |= {"NumeroMatiere": ligne["Ident"], "Couleur": ligne["CouleurMatiere"]}
        return champs

    def _creer(self):
        planning = self._planning
        ponderation = planning["PONDERATION"].ident(Numerateur=60, Denominateur=60)
        return planning.creer("COURS", **{"NumeroMatiere": planning["MATIERE"].ident(Libelle="Matière à préciser"), **self._champs()},
                              ParenteCours=Parente.SIMPLE, Etat=EtatCours.POSE, **self._domaines(self._semaines),
                              NumeroTypologie=planning["TYPOLOGIECOURS"].ident(Nom="Aucun"),
                              NumeroPonderation=ponderation, NumeroPonderationT2=ponderation, DateModif=valeurs.maintenant())

    def _remplir(self, cours):
        """The resources that the course has from now on, its memo and the rooms that it waits for."""
        for noeud in self._noeud.tous("Ressource"):
            ressource = self._saisie.ligne("RESSOURCE", noeud)
            if noeud.etat == Etat.SUPPRIME:
                self._planning.supprimer_tous("RELATIONCOURS", NumeroCours=cours, NumeroRessource=ressource["Ident"])
                continue
            self._affecter(cours, ressource["Ident"])
            if ressource["Genre"] == Ressource.GROUPE:
                for contenue in self._planning["RELATIONRESSOURCES"].chercher(NumeroRessource1=ressource["Ident"]):
                    self._affecter(cours, contenue["NumeroRessource2"])
        if self._noeud["Memo"]:
            memo = self._noeud.texte("Memo")
            self._planning.modifier("COURS", cours, NumeroMemo=self._planning.creer("MEMOCOURS", Texte=memo) if memo else 0)
        for noeud in self._noeud.tous("Demande"):
            if noeud.etat == Etat.CREE:
                self._demander(cours, noeud)
            elif noeud.etat == Etat.SUPPRIME:
                demande = self._saisie.ligne("DEMRESERVATION", noeud, EtatDemande=EtatDemande.EN_ATTENTE)
                demandes.clore(self._planning, demande["Ident"], EtatDemande.ANNULEE, valeurs.maintenant())
        return cours

    def _affecter(self, cours, ressource):
        if not self._planning["RELATIONCOURS"].ident(NumeroCours=cours, NumeroRessource=ressource):
            self._planning.creer("RELATIONCOURS", NumeroRessource=ressource, NumeroCours=cours, DomaineRelation=self._semaines)

    def _demander(self, cours, noeud):
        creer = self._planning.creer
        utilisateur = self._saisie.utilisateur
        demande = creer("DEMRESERVATION", GenreDemandeur=int(utilisateur.genre != Personne.ENSEIGNANT), NumeroDemandeur=utilisateur.ident,
                        DomaineDemande=self._semaines, NumeroCours=cours, DateDemande=valeurs.maintenant(),
                        NumeroSite=self._planning["SITE"].ident(EstParDefaut=True), CommentaireDemandeur=noeud.texte("Commentaire"))
        creer("DEMRESERVATIONRESSOURCE", NumeroDemandeReservation=demande,
              NumeroRessource=self._saisie.ligne("RESSOURCE", noeud["Salle"], Genre=Ressource.SALLE)["Ident"])
        secretariat = self._planning["CopieGroupeUtilisateur"].ident(Nom="Secrétariat")
        creer("DEMRESERVATIONDESTINATAIRE", NumeroDemandeReservation=demande, Destinataire=dict(NumeroAdministre=secretariat))

    def _detacher(self, ancien):
        """The course itself when it has no other week, else a copy that takes these over."""
        restantes = ancien["DomaineCours"] & ~self._semaines
        if not restantes:
            return ancien["Ident"]
        planning = self._planning
        champs = {nom: valeur for nom, valeur in ancien.items() if nom != "Ident"}
        cours = planning.creer("COURS", **{**champs, **self._domaines(self._semaines)})
        planning.modifier("COURS", ancien["Ident"], **self._domaines(restantes))
        for relation in planning["RELATIONCOURS"].chercher(NumeroCours=ancien["Ident"]):
            communes = relation["DomaineRelation"] & self._semaines
            planning.modifier("RELATIONCOURS", relation["Ident"], DomaineRelation=relation["DomaineRelation"] & restantes)
            if communes:
                planning.creer("RELATIONCOURS", NumeroRessource=relation["NumeroRessource"], NumeroCours=cours, DomaineRelation=communes)
        for demande in planning["DEMRESERVATION"].chercher(NumeroCours=ancien["Ident"]):
            if not demande["DomaineDemande"] & restantes:
                planning.modifier("DEMRESERVATION", demande["Ident"], NumeroCours=cours)
        return cours

    def _supprimer(self, cours):
        planning = self._planning
        for demande in planning["DEMRESERVATION"].chercher(NumeroCours=cours):
            if demande.get("EtatDemande", 0) == EtatDemande.EN_ATTENTE:
                demandes.clore(planning, demande["Ident"], EtatDemande.ANNULEE, valeurs.maintenant())
            planning.modifier("DEMRESERVATION", demande["Ident"], NumeroCours=0)
        for relation in planning["RELATIONCOURS"].chercher(NumeroCours=cours):
            planning.supprimer_tous("RELATIONDEMANDERESERVATIONRELATIONCOURS", NumeroRelationCours=relation["Ident"])
        for table in ("RELATIONCOURS", "APPEL", "DISPONIBILITECOURS", "RELATIONCOURSCURSUS"):
            planning.supprimer_tous(table, NumeroCours=cours)
        for annulation in planning["ANNULATIONCOURS"].chercher(NumeroCours=cours):
            planning.modifier("ANNULATIONCOURS", annulation["Ident"], NumeroCours=0)
        planning.supprimer("COURS", cours)

    def _domaines(self, semaines):
        return {"DomaineCours": semaines, "DomainePotentiel": semaines, "NombreSemaines": len(valeurs.semaines_de(semaines))}
