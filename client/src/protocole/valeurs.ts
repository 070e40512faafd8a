// The text forms of the values that the server packs into attributes and typed nodes.

/** Days since 1 January 1970, in no time zone; the fraction is the time of day. */
export type Jour = number;

/** Weeks of the planning, from 1 to 52, in increasing order. */
export type Domaine = readonly number[];

export const MS_PAR_JOUR = 86_400_000;

/** An article of the planning. Its number is coded for the session, and goes back as it came. */
export interface Article {
    numero: string;
    libelle: string;
    genre: number;
}

export interface TexteArticle extends Article {
    infos: string;
}

export function suite(premier: number, dernier: number): number[] {
    return Array.from({ length: dernier - premier + 1 }, (_, i) => premier + i);
}

/** "[1..3,7]", or one flag a member, from 1: "1110001". */
export function lireEnsemble(texte: string): number[] {
    if (!texte.startsWith("[")) {
        return suite(1, texte.length).filter((membre) => texte[membre - 1] === "1");
    }
    const plages = [...texte.matchAll(/(\d+)(?:\.\.(\d+))?/g)];
    return plages.flatMap(([, premier, dernier]) => suite(Number(premier), Number(dernier ?? premier)));
}

export function ecrireEnsemble(membres: readonly number[]): string {
    const textes = plagesDe(membres).map(([premier, dernier]) =>
        premier === dernier ? premier : `${premier}..${dernier}`,
    );
    return `[${textes.join(",")}]`;
}

/** The runs of consecutive members, each as its first and its last. */
export function plagesDe(membres: readonly number[]): [number, number][] {
    const plages: [number, number][] = [];
    for (const membre of [...new Set(membres)].sort((a, b) => a - b)) {
        const derniere = plages.at(-1);
        if (derniere?.[1] === membre - 1) {
            derniere[1] = membre;
        } else {
            plages.push([membre, membre]);
        }
    }
    return plages;
}

/** "14/07/2025", with " 08:30:00" or not. */
export function lireDate(texte: string): Jour | undefined {
    const [jour, mois, annee, heures = 0, minutes = 0, secondes = 0] = texte.match(/\d+/g)?.map(Number) ?? [];
    if (!jour || !mois || !annee) {
        return undefined;
    }
    return Date.UTC(annee, mois - 1, jour, heures, minutes, secondes) / MS_PAR_JOUR;
}

export function ecrireDate(jour: Jour): string {
    return dateIso(jour).split("-").reverse().join("/");
}

export function dateIso(jour: Jour): string {
    return new Date(jour * MS_PAR_JOUR).toISOString().slice(0, 10);
}

/** A colour goes into a style: anything else than six digits is grey. */
export function lireCouleur(texte: string): string {
    return /^#[0-9a-f]{6}$/i.test(texte) ? texte : "#808080";
}

/** The link of a document. It comes escaped, and must never leave the site. */
export function lireAdresse(texte: string): string {
    return texte && "./" + texte.replace(/^\/+/, "");
}

/** The articles of "[$#L#label#N#number/genre/position/#?#infos$][$…$]"; those within the infos stay there. */
export function lireArticles(texte: string): TexteArticle[] {
    const articles: TexteArticle[] = [];
    let profondeur = 0;
    let debut = 0;
    for (const marque of texte.matchAll(/\[\$(?=#[LN]#)|\$\]/g)) {
        if (marque[0] === "[$") {
            debut = profondeur++ === 0 ? marque.index + 2 : debut;
        } else if (profondeur > 0 && !estDansUnLibelle(texte, marque.index) && --profondeur === 0) {
            articles.push(lireArticle(texte.slice(debut, marque.index)));
        }
    }
    return articles;
}

function estDansUnLibelle(texte: string, position: number): boolean {
    return texte.lastIndexOf("[$#", position) > texte.lastIndexOf("#N#", position);
}

function lireArticle(texte: string): TexteArticle {
    const forme = /^(?:#L#(.*?))?#N#([^/]*)\/(\d*)[\d/]*(?:#\?#(.*))?$/s;
    const [, libelle = "", numero = "0", genre = "", infos = ""] = forme.exec(texte) ?? [];
    return { numero, libelle, genre: Number(genre), infos };
}
