"""What has happened in the faculty since the first day: absences, cancellations, room requests, a programme."""

from doublure.formats.valeurs import couleur, domaine, semaines_de
from doublure.saisies import demandes
from doublure.schema.genres import Disponibilite, EtatDemande, Fichier
from doublure.sources import publication
from doublure.sources.faculte import catalogue, pieces, placement

_SAMEDI = 6
_ABSENCES_PAR_PROMOTION = 14
_MOTIFS_D_ABSENCE = ("Maladie avec certificat", "Problème de transport", "Motif non encore connu", "Raison familiale")
_ACCUEIL = ("Consultez votre emploi du temps, les salles libres et les cours annulés. "
            "Cette université est un exemple : tout y est inventé.")


def faire_vivre(faculte):
    vie = Vie(faculte)
    vie.ajouter_les_seances_particulieres()
    vie.annuler_des_cours()
    vie.noter_des_absences()
    vie.demander_des_salles()
    vie.declarer_des_indisponibilites()
    vie.ecrire_le_programme()
    vie.completer_le_dossier_de_l_etudiante()
    vie.photographier_une_salle()
    publication.regler(faculte.planning, "PageAccueil/TexteIntroductif", _ACCUEIL)


class Vie:
    """Most of it happens to the teacher and the student whose logins are printed, so that none of their pages is empty."""

    def __init__(self, faculte):
        self._faculte = faculte
        self._planning = faculte.planning
        self._grille = faculte.grille
        self._semaine = faculte.semaine
        self._enseignante = faculte.enseignants[catalogue.ENSEIGNANTE]
        self._promotion = faculte.promotions[0]
        self._etudiante = self._promotion.membres[self._promotion.classe][0]
        self._matiere = self._planning["COURS"][self._cours_de(self._promotion.classe)[0]]["NumeroMatiere"]

    def ajouter_les_seances_particulieres(self):
        faculte = self._faculte
        classes = [promotion.classe for promotion in faculte.promotions]
        self._seance(self._matiere, "Tutorat", (_SAMEDI, 9 * 60), faculte.semaines_ouvrees(0, _SAMEDI),
                     [self._enseignante, self._promotion.classe, faculte.salles["Amphi Fermat"]])
        self._seance(faculte.matiere("Les métiers de la recherche", "CONF01"), "Conférence", placement.JEUDI_SOIR,
                     domaine([self._semaine]), [faculte.enseignants["Tissier"], *classes, faculte.salles["Amphi Curie"]],
                     "Table ronde avec d'anciens étudiants. Entrée libre.")
        self._seance(self._matiere, "Examen", placement.JEUDI_SOIR, domaine([self._semaine + 1]),
                     [self._enseignante, self._promotion.classe, faculte.salles["Amphi Curie"]],
                     "Partiel : documents et calculatrices interdits.")

    def annuler_des_cours(self):
        """This week for the student's group, next week for each other class."""
        motifs = [self._planning.creer("MOTIFANNULATION", Libelle=libelle) for libelle in ("Enseignant en colloque", "Enseignant absent")]
        self._annuler(self._cours_de(self._promotion.groupes[0])[0], self._semaine, motifs[0])
        for promotion in self._faculte.promotions:
            self._annuler(self._cours_de(promotion.classe)[1], self._semaine + 1, motifs[1])

    def noter_des_absences(self):
        hasard = self._faculte.hasard
        groupe = self._promotion.groupes[0]
        for cours, motif in zip(self._cours_de(groupe), _MOTIFS_D_ABSENCE[:3]):
            self._noter_une_absence(self._etudiante, cours, motif)
        for promotion in self._faculte.promotions:
            for groupe in promotion.groupes:
                for etudiant in hasard.sample(promotion.membres[groupe][1:], _ABSENCES_PAR_PROMOTION // 2):
                    self._noter_une_absence(etudiant, hasard.choice(self._cours_de(groupe)), hasard.choice(_MOTIFS_D_ABSENCE))
        for cours in self._faculte.hebdomadaires.values():
            for semaine in self._semaines_passees(cours) if self._planning["COURS"][cours]["AppelOblig"] else ():
                self._planning.creer("APPEL", NumeroCours=cours, Semaine=semaine)

    def demander_des_salles(self):
        self._demander(-1, "A101", "Séance de questions avant le partiel.", EtatDemande.VALIDEE)
        self._demander(1, "Amphi Curie", "Correction du partiel pour toute la promotion.", EtatDemande.REFUSEE)
        self._demander(2, "A204", "Rattrapage du TD annulé.", EtatDemande.EN_ATTENTE)
        self._demander(3, "B012", "Soutenances des projets : il faut un vidéoprojecteur.", EtatDemande.EN_ATTENTE)

    def declarer_des_indisponibilites(self):
        annee = sum(self._planning["CALENDRIER"][self._faculte.calendrier]["Calendrier"][:2])
        self._declarer(self._enseignante, Disponibilite.INDISPONIBLE, 3, 8 * 60, 12 * 60, annee)
        self._declarer(self._enseignante, Disponibilite.VOEU, 5, 16 * 60, 18 * 60, annee)
        for promotion in self._faculte.promotions:
            self._declarer(promotion.classe, Disponibilite.INDISPONIBLE, _SAMEDI, 12 * 60, 18 * 60, annee)
        for salle in self._faculte.salles.values():
            self._declarer(salle, Disponibilite.INDISPONIBLE, _SAMEDI, 13 * 60, 18 * 60, annee)

    def ecrire_le_programme(self):
        creer = self._planning.creer
        programme = creer("PRO", Nom="Algorithmique en L2", NoRessource=self._enseignante)
        for ressource in (self._enseignante, self._promotion.classe):
            creer("RELATIONPROGRAMMERESSOURCE", NumeroProgramme=programme, NumeroMatiere=self._matiere, NumeroRessource=ressource,
                  IdentRPR=1)
        # The tutorials of Saturday are sessions of the same service: each content lasts twice its number of weeks.
        contenus = {nom: creer("CTN", NoProgramme=programme, Nom=nom, Description=description, NbSeance=2 * semaines, NoOrdre=ordre)
                    for ordre, (nom, description, semaines) in enumerate(catalogue.PROGRAMME, 1)}
        nom = "Arbres de recherche.pdf"
        fichier = self._planning.deposer(Fichier.DOCUMENT_JOINT, f"{self._enseignante}\\{nom}", pieces.support_de_cours())
        document = creer("DOJ", NumeroRessource=self._enseignante, NumeroFichierExterne=fichier, PathOriginalSurClient=nom)
        creer("RDJ", NumeroProgrammeContenu=contenus["Arbres de recherche"], NumeroDocumentJoint=document)
        publication.publier_les_programmes(self._planning)

    def completer_le_dossier_de_l_etudiante(self):
        """She has a photo, and left the other group at the end of the second week."""
        nom = f"{catalogue.ETUDIANTE.login}.png"
        fichier = self._planning.deposer(Fichier.PHOTO, f"Etudiants\\{nom}", pieces.portrait(couleur("#DCE6F2"), couleur("#5B7FB0")))
        self._planning.creer("PHO", NumeroEleve=self._etudiante, NumeroFichierExterne=fichier, PathOriginalSurClient=nom)
        actuel, ancien = self._promotion.groupes
        inscription = self._planning["RelationRessourceEleve"].ident(NumeroEleve=self._etudiante, NumeroRessource=actuel)
        self._planning.modifier("RelationRessourceEleve", inscription, DateEntree=self._grille.jour(3))
        self._faculte.inscrire(self._etudiante, ancien, self._grille.jour(1), self._grille.jour(2, _SAMEDI))

    def photographier_une_salle(self):
        salle, nom = self._faculte.salles["Amphi Fermat"], "Amphi Fermat.png"
        fichier = self._planning.deposer(Fichier.DOCUMENT_JOINT, f"{salle}\\{nom}", pieces.amphitheatre())
        self._planning.creer("DOJ", NumeroRessource=salle, NumeroFichierExterne=fichier, PathOriginalSurClient=nom)

    def _cours_de(self, public):
        """In the order of the catalogue: the teacher's come first in the student's class."""
        return [cours for seance, cours in self._faculte.hebdomadaires.items() if seance.public == public]

    def _semaines_passees(self, cours):
        return [semaine for semaine in semaines_de(self._planning["COURS"][cours]["DomaineCours"]) if semaine < self._semaine]

    def _seance(self, matiere, genre, creneau, semaines, ressources, memo=None):
        numero_du_memo = self._planning.creer("MEMOCOURS", Texte=memo) if memo else 0
        return self._faculte.cours(matiere, self._faculte.types[genre], self._grille.place(*creneau), self._grille.duree(120), semaines,
                                   ressources, NumeroMemo=numero_du_memo)

    def _annuler(self, ident, semaine, motif):
        """The course loses that week, which the cancellation keeps with the course's resources."""
        cours = self._planning["COURS"][ident]
        annulee = domaine([semaine])
        restantes = cours["DomaineCours"] & ~annulee
        annulation = self._planning.creer(
            "ANNULATIONCOURS", NumeroCours=ident, DomaineAnnulation=annulee, NumeroMotifAnnulation=motif,
            DateAnnulation=self._grille.jour(self._semaine - 1, 4) + 0.625, Modifiant=self._faculte.secretaire,
            **{nom: cours[nom] for nom in ("Place", "Duree", "NumeroMatiere", "NumeroTypologie", "NumeroPonderation")})
        self._planning.modifier("COURS", ident, DomaineCours=restantes, DomainePotentiel=restantes,
                                NombreSemaines=len(semaines_de(restantes)))
        for relation in self._planning["RELATIONCOURS"].chercher(NumeroCours=ident):
            self._planning.modifier("RELATIONCOURS", relation["Ident"], DomaineRelation=restantes)
            self._planning.creer("RELATIONANNULATIONCOURSRESSOURCE", NumeroAnnulationCours=annulation,
                                 NumeroRessource=relation["NumeroRessource"], DomaineRelation=annulee)

    def _noter_une_absence(self, etudiant, ident, libelle):
        cours = self._planning["COURS"][ident]
        semaine = self._faculte.hasard.choice(self._semaines_passees(ident)[2:])
        motif, = self._planning["MOTIFABSENCE"].chercher(Libelle=libelle)
        self._planning.creer(".ABE", NumeroEleve=etudiant, SemaineDebut=semaine, SemaineFin=semaine, PlaceDebut=cours["Place"],
                             PlaceFin=cours["Place"] + cours["Duree"] - 1, NumeroMotifAbsence=motif["Ident"], Reglee=motif["EstJustifie"])

    def _demander(self, dans, nom_de_la_salle, commentaire, etat):
        """For a Friday evening, `dans` weeks from now. The course has no room until one is granted."""
        creer = self._planning.creer
        semaines = domaine([self._semaine + dans])
        salle = self._faculte.salles[nom_de_la_salle]
        groupe = self._promotion.groupes[0]
        cours = self._seance(self._matiere, "TD", placement.VENDREDI_SOIR, semaines, [self._enseignante, groupe])
        date = self._grille.jour(min(self._semaine + dans, self._semaine) - 1, 2) + (10 + dans) / 24
        demande = creer("DEMRESERVATION", NumeroDemandeur=self._enseignante, DomaineDemande=semaines, NumeroCours=cours, DateDemande=date,
                        Effectif=len(self._promotion.membres[groupe]), NumeroSite=self._faculte.site, CommentaireDemandeur=commentaire)
        creer("DEMRESERVATIONRESSOURCE", NumeroDemandeReservation=demande, NumeroRessource=salle)
        creer("DEMRESERVATIONDESTINATAIRE", NumeroDemandeReservation=demande, Destinataire=dict(NumeroAdministre=self._faculte.secretariat))
        if etat == EtatDemande.VALIDEE:
            creer("RELATIONDEMANDERESERVATIONRELATIONCOURS", NumeroDemandeReservation=demande,
                  NumeroRelationCours=self._faculte.affecter(cours, salle, semaines))
        if etat != EtatDemande.EN_ATTENTE:
            demandes.clore(self._planning, demande, etat, date + 1, self._faculte.secretaire)

    def _declarer(self, ressource, genre, jour, debut, fin, semaines):
        self._planning.creer("DISPONIBILITERESSOURCE", NumeroRessource=ressource, Genre=genre, DomaineDisponibilite=semaines,
                             PlaceDebut=self._grille.place(jour, debut), PlaceFin=self._grille.place(jour, fin) - 1)
