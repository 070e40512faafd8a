// Writes the elements of a request. The result is plain ASCII, which no coding or form on the way can spoil.
import { type Article, type Jour, ecrireDate, ecrireEnsemble } from "./valeurs";

/** Written elements; what is false or missing is left out. */
export type Contenu = string | false | undefined | readonly Contenu[];

/** What the client did to an article. */
export enum Etat {
    Creation = 1,
    Modification = 2,
    Suppression = 3,
}

enum Type {
    Cardinal = 1,
    Boolean = 2,
    String = 3,
    DateTime = 7,
    Domaine = 8,
    EnsembleCardinal = 11,
    Integer = 20,
}

type Attributs = Partial<Record<"G" | "N" | "L" | "E" | "T", string | number>>;

export function element(nom: string, attributs: Attributs = {}, ...contenu: Contenu[]): string {
    const paires = Object.entries(attributs).filter(([, valeur]) => valeur !== undefined);
    const texte = paires.map(([cle, valeur]) => ` ${cle}="${echapper(String(valeur))}"`).join("");
    return `<${nom}${texte}>${joindre(contenu)}</${nom}>`;
}

export const genre = (nom: string, G: number) => element(nom, { G });
export const cardinal = (nom: string, valeur: number) => variable(nom, Type.Cardinal, valeur);
export const entier = (nom: string, valeur: number) => variable(nom, Type.Integer, valeur);
export const booleen = (nom: string, valeur: boolean) => variable(nom, Type.Boolean, valeur);
export const chaine = (nom: string, valeur: string) => variable(nom, Type.String, valeur);
export const date = (nom: string, jour: Jour) => variable(nom, Type.DateTime, ecrireDate(jour));

export function domaine(nom: string, semaines: readonly number[]): string {
    return variable(nom, Type.Domaine, ecrireEnsemble(semaines));
}

export function ensemble(nom: string, membres: readonly number[]): string {
    return variable(nom, Type.EnsembleCardinal, ecrireEnsemble(membres));
}

/** An article whose table goes without saying. */
export function article(nom: string, { numero }: Pick<Article, "numero">, etat?: Etat, ...contenu: Contenu[]): string {
    return element(nom, { N: numero, E: etat }, contenu);
}

/** An article whose genre tells its table. */
export function ressource(nom: string, { numero, genre }: Article, etat?: Etat): string {
    return element(nom, { G: genre, N: numero, E: etat });
}

/** Some readers take the search kind as a number, others as a genre. */
export function genreRecherche(valeur: number): string {
    return element("GenreRecherche", { T: Type.Cardinal, G: valeur }, String(valeur));
}

/** The server decodes a typed text once more after parsing it. */
function variable(nom: string, T: Type, valeur: string | number | boolean): string {
    return element(nom, { T }, echapper(String(valeur).replaceAll("&", "&amp;")));
}

function joindre(contenu: Contenu): string {
    return typeof contenu === "object" ? contenu.map(joindre).join("") : contenu || "";
}

function echapper(texte: string): string {
    const permis = texte.replace(/[^\t\n\r -\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/gu, "");
    return permis.replace(/[&<>"]|[^ -}]/gu, (caractere) => `&#${caractere.codePointAt(0)};`);
}
