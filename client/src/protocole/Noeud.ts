import { type Article, type Jour, lireDate, lireEnsemble } from "./valeurs";

/** An element of an answer. What is missing reads as empty, zero or false, as it does for the server. */
export class Noeud {
    readonly enfants: Noeud[] = [];
    texte = "";

    constructor(
        readonly nom = "",
        readonly attributs: Record<string, string> = {},
    ) {}

    get genre(): number {
        return Number(this.attributs.G ?? 0);
    }

    get libelle(): string {
        return this.attributs.L ?? "";
    }

    get donnees(): string {
        return this.attributs.D ?? "";
    }

    get article(): Article {
        return { numero: this.attributs.N ?? "0", libelle: this.libelle, genre: this.genre };
    }

    a(nom: string): boolean {
        return this.enfants.some((enfant) => enfant.nom === nom);
    }

    un(nom: string): Noeud {
        return this.enfants.find((enfant) => enfant.nom === nom) ?? new Noeud();
    }

    tous(nom: string): Noeud[] {
        return this.enfants.filter((enfant) => enfant.nom === nom);
    }

    /** Those of that name at any depth, in the order of the document. */
    descendants(nom: string): Noeud[] {
        return this.enfants.flatMap((enfant) => [...(enfant.nom === nom ? [enfant] : []), ...enfant.descendants(nom)]);
    }

    chaine(nom: string): string {
        return this.un(nom).texte;
    }

    nombre(nom: string): number {
        return Number(this.chaine(nom)) || 0;
    }

    booleen(nom: string): boolean {
        return /^(1|true)$/i.test(this.chaine(nom));
    }

    ensemble(nom: string): number[] {
        return lireEnsemble(this.chaine(nom));
    }

    date(nom: string): Jour | undefined {
        return lireDate(this.chaine(nom));
    }
}

const MORCEAU = /<\?[^>]*>|<(\/?)([^\s/>]+)((?:[^>"]|"[^"]*")*)>|([^<]+)/g;
const ATTRIBUT = /([^\s=]+)="([^"]*)"/g;
const ENTITES: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"' };

/** The root of a document, in the forms that the server writes. Its digest was checked: so nothing is validated here. */
export function lireXml(xml: string): Noeud {
    const document = new Noeud();
    const ouverts: Noeud[] = [];
    for (const [, fermante, nom, attributs = "", texte = ""] of xml.matchAll(MORCEAU)) {
        const pere = ouverts.at(-1) ?? document;
        if (fermante) {
            ouverts.pop();
        } else if (nom) {
            const noeud = new Noeud(nom, lireAttributs(attributs));
            pere.enfants.push(noeud);
            if (!attributs.endsWith("/")) {
                ouverts.push(noeud);
            }
        } else {
            pere.texte += decoder(texte);
        }
    }
    return document.enfants[0] ?? document;
}

function lireAttributs(texte: string): Record<string, string> {
    return Object.fromEntries([...texte.matchAll(ATTRIBUT)].map(([, nom, valeur]) => [nom, decoder(valeur!)]));
}

function decoder(texte: string): string {
    return texte.replace(/&(?:#(\d+)|(\w+));/g, (_, code?: string, nom = "") =>
        code ? String.fromCodePoint(Number(code)) : ENTITES[nom]!,
    );
}
