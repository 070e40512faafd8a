// Free rooms, the rooms that somebody looks after, and room requests.
import { Etat, article, cardinal, date, entier } from "../protocole/ecriture";
import type { Noeud } from "../protocole/Noeud";
import { type Article, type Domaine, type Jour, lireArticles } from "../protocole/valeurs";
import { type Consultation, consulter, saisir } from "./consultation";

export interface Salle extends Article {
    publiee: boolean;
    capacite: number;
    site: string;
    groupe: string;
    familles: string[];
}

export interface SalleAOuvrir extends Article {
    ouverture: { place: number; enseignants: string[] };
    fermeture: { place: number; enseignants: string[] };
}

export enum EtatDemande {
    EnAttente,
    Annulee,
    Validee,
    Refusee,
}

export type Demande = ReturnType<typeof lireDemande>;

/** The rooms that are free for so many places, from each full hour of a day or from one place. */
export async function demanderSallesLibres(consultation: Consultation, jour: Jour, duree: number, place?: number) {
    const reponse = await consulter(
        consultation,
        "FonctionSallesLibres",
        date("Date", jour),
        cardinal("Duree", duree),
        place !== undefined && entier("Place", place),
    );
    const publiees = lireSalles(reponse.un("ListeSalles")).filter(({ publiee }) => publiee);
    const salles = new Map(publiees.map((salle) => [salle.numero, salle]));
    return reponse.descendants("Place").map(({ donnees }) => ({
        place: parseInt(donnees),
        salles: lireArticles(donnees).flatMap(({ numero }) => salles.get(numero) ?? []),
    }));
}

export async function demanderSallesAttitrees(consultation: Consultation): Promise<Salle[]> {
    return lireSalles(await consulter(consultation, "SallesAttitrees"));
}

export async function demanderSallesAOuvrir(consultation: Consultation, jour: Jour): Promise<SalleAOuvrir[]> {
    const reponse = await consulter(consultation, "SallesAOuvrir", date("Date", jour));
    const moment = (noeud: Noeud) => ({ place: noeud.nombre("Place"), enseignants: libelles(noeud, "Enseignant") });
    return reponse.tous("Salle").map((salle) => ({
        ...salle.article,
        ouverture: moment(salle.un("Ouverture")),
        fermeture: moment(salle.un("Fermeture")),
    }));
}

export async function demanderDemandes(consultation: Consultation): Promise<Demande[]> {
    return lireDemandes(await consulter(consultation, "PageDemandesReservationDeSalle"));
}

export function annulerDemande(consultation: Consultation, demande: Demande): Promise<void> {
    return saisir(consultation, "SaisieReservationDeSalle", article("Demande", demande, Etat.Suppression));
}

export function lireDemandes(reponse: Noeud): Demande[] {
    return reponse.descendants("Demande").map(lireDemande);
}

function lireDemande(noeud: Noeud) {
    return {
        numero: noeud.article.numero,
        demandeur: noeud.un("Demandeur").libelle,
        etat: noeud.nombre("Etat") as EtatDemande,
        date: noeud.date("DateDemande"),
        dateReponse: noeud.date("DateReponse"),
        semaines: noeud.ensemble("Domaine") as Domaine,
        creneau: noeud.chaine("Creneau"),
        matiere: noeud.un("Matiere").libelle,
        publics: libelles(noeud, "Promotion"),
        capacite: noeud.nombre("Capacite"),
        souhaits: [...libelles(noeud, "Salle"), ...libelles(noeud, "SousFamille"), ...libelles(noeud, "Site")],
        affectees: libelles(noeud, "SalleAffectee"),
        commentaire: noeud.chaine("Commentaire"),
    };
}

function lireSalles(pere: Noeud): Salle[] {
    return pere.tous("Salle").map((salle) => ({
        ...salle.article,
        publiee: salle.booleen("EstPublie"),
        capacite: salle.nombre("Capacite"),
        site: salle.un("Site").libelle,
        groupe: salle.un("Groupe").libelle,
        familles: libelles(salle, "SousFamille"),
    }));
}

function libelles(pere: Noeud, nom: string): string[] {
    return pere.descendants(nom).flatMap(({ libelle }) => libelle || []);
}
