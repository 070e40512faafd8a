// Unavailabilities and wishes, by half-day over the year or by place over some weeks.
import { domaine, element, ensemble } from "../protocole/ecriture";
import { type Domaine, suite } from "../protocole/valeurs";
import { type Consultation, consulter, ecrireLiens, saisir } from "./consultation";

export interface DemiJournee {
    /** From 1, Monday. */
    jour: number;
    /** Morning, midday, afternoon. */
    partie: number;
    indisponible: Domaine;
    partielle: Domaine;
    travaillee: Domaine;
}

/** What the person has changed: whether he is away, by the key of a half-day in a week. */
export type Changements = ReadonlyMap<string, boolean>;

/** Each is the name of the set that holds its places. */
export type Marque = "Indispos" | "Voeux" | "Libres";

export interface GrilleDesVoeux {
    semaines: Domaine;
    semainesInterdites: Domaine;
    avecCours: ReadonlySet<number>;
    /** A partial mark holds in some of the weeks only. */
    marques: ReadonlyMap<number, { marque: Marque; partielle: boolean }>;
}

const NOMBRE_DE_SEMAINES = 52;
const MARQUES: Marque[] = ["Indispos", "Voeux", "Libres"];

export async function demanderDemiJournees(consultation: Consultation): Promise<DemiJournee[]> {
    const reponse = await consulter(consultation, "FonctionDisponibilite");
    return reponse.descendants("Jour").flatMap((jour) =>
        jour.tous("DemiJour").map((demi) => ({
            jour: jour.genre,
            partie: demi.genre,
            indisponible: demi.ensemble("Indisponibilite"),
            partielle: demi.ensemble("PartiellementIndisponible"),
            travaillee: demi.ensemble("Travail"),
        })),
    );
}

export const cleDe = ({ jour, partie }: DemiJournee, semaine: number) => `${jour}/${partie}/${semaine}`;

export function appliquer(changements: Changements, demis: DemiJournee[]): DemiJournee[] {
    return demis.map((demi) => ({
        ...demi,
        indisponible: suite(1, NOMBRE_DE_SEMAINES).filter(
            (semaine) => changements.get(cleDe(demi, semaine)) ?? demi.indisponible.includes(semaine),
        ),
    }));
}

/** Each half-day that changes is saved with its whole year. */
export async function enregistrerDemiJournees(
    consultation: Consultation,
    actuelles: DemiJournee[],
    changements: Changements,
): Promise<void> {
    const changees = appliquer(changements, actuelles).filter(
        ({ indisponible }, rang) => indisponible.join() !== actuelles[rang]!.indisponible.join(),
    );
    const ecrire = ({ partie, indisponible }: DemiJournee) =>
        element("DemiJour", { G: partie }, domaine("Indisponibilite", indisponible));
    const jours = [...new Set(changees.map(({ jour }) => jour))].map((G) =>
        element("Jour", { G }, changees.filter(({ jour }) => jour === G).map(ecrire)),
    );
    if (jours.length > 0) {
        await saisir(consultation, "SaisieIndisponibilites", jours);
    }
}

/** Places travel plus 1, both ways. */
export async function demanderVoeux(consultation: Consultation, semaines: Domaine): Promise<GrilleDesVoeux> {
    const demande = [domaine("Domaine", semaines), ecrireLiens(consultation)];
    const reponse = await consulter(consultation, "FonctionIndisponibilitesEnGrille", demande);
    const places = (nom: string) => reponse.ensemble(nom).map((place) => place - 1);
    const marquer = (marque: Marque, partielle: boolean) =>
        places(partielle ? marque + "P" : marque).map((place) => [place, { marque, partielle }] as const);
    return {
        semaines,
        semainesInterdites: reponse.ensemble("DomaineInterdit"),
        avecCours: new Set(places("Cours")),
        marques: new Map([
            ...marquer("Voeux", true),
            ...marquer("Voeux", false),
            ...marquer("Indispos", true),
            ...marquer("Indispos", false),
        ]),
    };
}

export function enregistrerVoeux(consultation: Consultation, semaines: Domaine, changees: ReadonlyMap<number, Marque>) {
    const places = (voulue: Marque) =>
        [...changees].filter(([, marque]) => marque === voulue).map(([place]) => place + 1);
    return saisir(consultation, "SaisieIndisponibilitesEnGrille", [
        domaine("Domaine", semaines),
        MARQUES.map((marque) => ensemble(marque, places(marque))),
    ]);
}
