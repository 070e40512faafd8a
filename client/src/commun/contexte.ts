import { createContext } from "preact";
import { useContext } from "preact/hooks";
import type { Utilisateur } from "../appels/connexion";
import type { Consultation } from "../appels/consultation";
import type { Parametres, Preferences } from "../appels/parametres";
import type { Onglet } from "../appels/genres";
import type { Session } from "../protocole/Session";
import type { Article } from "../protocole/valeurs";
import type { Calendrier } from "./Calendrier";
import type { Lieu } from "./lieu";

/** What every page of an open space knows. */
export interface Visite {
    session: Session;
    parametres: Parametres;
    preferences: Preferences;
    calendrier: Calendrier;
    utilisateur?: Utilisateur;
}

/** For an entry that meets the end of the session. */
export interface Reprise {
    /** Whether the person is in again already. Or else `suite` waits for his password, where he has one. */
    demander: (suite: () => void) => Promise<boolean>;
    /** The page starts anew where another session has taken the entry: its numbers are the old one's. */
    terminer: () => void;
}

/** The way to another page, about somebody if one chooses there; undefined where the person has no such page. */
export type Mener = (onglet: Onglet, sousOnglet: Onglet, qui?: Article, lieu?: Lieu) => (() => void) | undefined;

/** A page is made anew when the tab or the person consulted changes. */
export interface ProprietesPage {
    consultation: Consultation;
    titre: string;
}

export const ContexteVisite = createContext<Visite | undefined>(undefined);

export const ContexteMener = createContext<Mener>(() => undefined);

export const ContexteReprise = createContext<Reprise | undefined>(undefined);

/** True on a phone, and in a mobile space. */
export const ContexteEtroit = createContext(false);

/** Whether the planning is under maintenance, so that nothing can be entered. */
export const ContexteMaintenance = createContext(false);

export const useVisite = () => useContext(ContexteVisite)!;
export const useEtroit = () => useContext(ContexteEtroit);
export const useMaintenance = () => useContext(ContexteMaintenance);
