import { Connexion, type Utilisateur } from "../appels/connexion";
import { Espace, type Onglet } from "../appels/genres";
import { type Parametres, demanderParametres, demanderPreferences, signalerPresence } from "../appels/parametres";
import { Calendrier } from "../commun/Calendrier";
import type { Visite } from "../commun/contexte";
import { nonEnregistre } from "../controles/brouillons";
import { FinDeSession } from "../protocole/erreurs";
import { Releve } from "../protocole/Releve";
import { Session } from "../protocole/Session";
import { Voisins } from "./Voisins";
import { type Souvenir, oublier, retenir, retrouver } from "./memoire";

/** What the server's page says. The number is a token's, or an ident. */
export interface Demarrage {
    espace: Espace;
    genreAcces: number;
    onglet: Onglet;
    sousOnglet: Onglet;
    numero: number;
    nom: string;
    libelleRecherche: string;
}

export type Etape =
    | { nom: "accueil"; parametres: Parametres }
    | { nom: "identification"; parametres: Parametres; connexion: Connexion; apresExpiration: boolean }
    | { nom: "visite"; parametres: Parametres; visite: Visite }
    | { nom: "sortie"; parametres: Parametres };

const ACCES_A_JETON_CONSOMME = [1, 2];
const ACCES_DIRECT_A_JETON = 4;
const ATTENTE_DU_JETON_MS = 10_000;
const SILENCE_AVANT_PRESENCE_MS = 120_000;
const RONDE_MS = 30_000;
/** After that a forgotten screen logs out, whatever it holds. */
const PLUS_LONG_OUBLI_MS = 3 * 3_600_000;

/**
 * Holds the page's one session: finds the way in, keeps the session alive while the person is active, and frees its
 * slot when he leaves. `avancer` tells where he stands, and is called again after each of his acts.
 */
export class Portier {
    #session = new Session();
    #parametres?: Parametres;
    #utilisateur?: Utilisateur;
    #retenue = false;
    #expiree = false;
    #sorti = false;
    #brouillon = { contenu: "", depuis: 0 };
    readonly #voisins: Voisins;

    constructor(private readonly demarrage: Demarrage) {
        this.#voisins = new Voisins(
            demarrage.espace,
            () => {
                this.#session.seule = false;
                return this.#retenue ? this.#souvenir : undefined;
            },
            (conge) => this.#suivreLesVoisins(conge),
        );
        addEventListener("pagehide", () => this.#retenue || this.#session.fermer());
        addEventListener("pageshow", ({ persisted }) => persisted && location.reload());
        for (const geste of ["pointerdown", "keydown", "wheel"]) {
            addEventListener(geste, () => this.#signalerActivite(), { passive: true });
        }
        setInterval(() => this.#garderLeBrouillon(), RONDE_MS);
    }

    async avancer(): Promise<Etape> {
        const reprise = this.#parametres ? undefined : await this.#reprendre();
        if (reprise) {
            return reprise;
        }
        const parametres = (this.#parametres ??= await this.#ouvrir());
        if (this.#sorti) {
            return { nom: "sortie", parametres };
        }
        if (parametres.espace === Espace.Accueil) {
            this.#session.fermer();
            return { nom: "accueil", parametres };
        }
        if (parametres.avecIdentification && !this.#utilisateur) {
            const connexion = new Connexion(this.#session, parametres);
            return { nom: "identification", parametres, connexion, apresExpiration: this.#expiree };
        }
        return this.#visiter(parametres);
    }

    /** After a login here or in another tab. Only one by password is kept for a reload, and shared. */
    admettre(parametres: Parametres, utilisateur: Utilisateur): void {
        this.#parametres = parametres;
        this.#utilisateur = utilisateur;
        if (utilisateur.saisi === undefined) {
            return;
        }
        const session = this.#session;
        const souvenir = this.#souvenir;
        session.surChangement = () => (this.#retenue = retenir(souvenir));
        session.surFin = () => this.#oublierLaSession(false);
        session.surChangement();
        if (this.#retenue) {
            this.#voisins.rejoindre();
        }
    }

    /**
     * For somebody who has an entry in sight when the session has ended. Gives the way to ask for his password, unless another
     * tab or a bridge lets him in without it.
     */
    async rouvrir(visite: Visite): Promise<Connexion | undefined> {
        const voisin = await this.#voisins.demander();
        if (voisin) {
            const connexion = new Connexion(new Session(voisin.etat), voisin.parametres);
            if (await this.relever(visite, connexion, voisin.utilisateur)) {
                return undefined;
            }
        }
        const connexion = await this.#nouvelleSession(false);
        const utilisateur = await connexion.parCas();
        return utilisateur && (await this.relever(visite, connexion, utilisateur)) ? undefined : connexion;
    }

    /** The page goes on under a new session, if it is the same person's. */
    async relever(visite: Visite, connexion: Connexion, utilisateur: Utilisateur): Promise<boolean> {
        const { session, parametres } = connexion;
        const avant = visite.utilisateur!;
        if (utilisateur.libelle !== avant.libelle || utilisateur.saisi !== avant.saisi) {
            return false;
        }
        this.#session = session;
        this.admettre(parametres, utilisateur);
        await demanderPreferences(session);
        visite.session.releve = new Releve(visite.session, session, new Map([[avant.numero, utilisateur.numero]]));
        return true;
    }

    /** Only a password can be given again: a token is spent, and a bridge would let the person straight back in. */
    sortir(): void {
        this.#session.fermer();
        this.#oublierLaSession(true);
        this.#session = new Session();
        this.#sorti = this.#utilisateur?.saisi === undefined;
        this.#utilisateur = undefined;
        this.#expiree = false;
    }

    get #souvenir(): Souvenir {
        return { etat: this.#session.etat, parametres: this.#parametres!, utilisateur: this.#utilisateur! };
    }

    async #reprendre(): Promise<Etape | undefined> {
        const { espace, numero } = this.demarrage;
        this.#session.seule = true; // until another tab is heard of, which may open at the same time
        const absents = await this.#voisins.sontAbsents();
        const souvenir = numero === 0 && (retrouver(espace) ?? (absents ? undefined : await this.#voisins.demander()));
        if (!souvenir) {
            return undefined;
        }
        const { seule } = this.#session;
        this.#session = new Session(souvenir.etat);
        this.#session.seule = seule && absents;
        this.admettre(souvenir.parametres, souvenir.utilisateur);
        try {
            return await this.#visiter(souvenir.parametres);
        } catch (erreur) {
            if (!(erreur instanceof FinDeSession)) {
                throw erreur;
            }
            this.#expiree = true;
            this.#parametres = this.#utilisateur = undefined;
            return undefined;
        }
    }

    /** A new session, entered by token or by the bridge where either is there. */
    async #ouvrir(): Promise<Parametres> {
        const secret = estUnJeton(this.demarrage) ? await secretDuJeton() : undefined;
        if (secret) {
            const connexion = await this.#nouvelleSession(true);
            this.#utilisateur = await connexion.parJeton(this.demarrage.numero, secret);
            if (this.#utilisateur) {
                return connexion.parametres;
            }
        }
        const connexion = await this.#nouvelleSession(false);
        this.#utilisateur = await connexion.parCas();
        return connexion.parametres;
    }

    async #nouvelleSession(modeJeton: boolean): Promise<Connexion> {
        this.#session.fermer();
        this.#session = new Session();
        return new Connexion(this.#session, await demanderParametres(this.#session, this.demarrage.espace, modeJeton));
    }

    async #visiter(parametres: Parametres): Promise<Etape> {
        const session = this.#session;
        const utilisateur = this.#utilisateur;
        const preferences = await demanderPreferences(session);
        const calendrier = new Calendrier(parametres.grille, preferences);
        return { nom: "visite", parametres, visite: { session, parametres, preferences, calendrier, utilisateur } };
    }

    /** It ends in all tabs at once. */
    #oublierLaSession(conge: boolean): void {
        if (this.#retenue) {
            this.#retenue = false;
            this.#voisins.quitter(this.#session.etat.cle, conge);
        }
        oublier(this.demarrage.espace);
    }

    /** What the person has left in sight unsaved stays there. */
    #suivreLesVoisins(conge = false): void {
        this.#session.finir();
        this.#oublierLaSession(conge);
        if (conge && !nonEnregistre()) {
            location.reload();
        }
    }

    /** Goes by the clock, since browsers slow the timers of hidden pages. */
    #garderLeBrouillon(): void {
        const contenu = nonEnregistre();
        if (contenu !== this.#brouillon.contenu) {
            this.#brouillon = { contenu, depuis: Date.now() };
        }
        if (contenu && Date.now() - this.#brouillon.depuis < PLUS_LONG_OUBLI_MS) {
            this.#signalerActivite();
        }
    }

    /** A failure shows at the person's next call. */
    #signalerActivite(): void {
        if (this.#session.etat.numero > 0 && Date.now() - this.#session.dernierAppel > SILENCE_AVANT_PRESENCE_MS) {
            signalerPresence(this.#session).catch(() => {});
        }
    }
}

function estUnJeton({ espace, numero, genreAcces }: Demarrage): boolean {
    if (numero === 0 || espace === Espace.ZOD || ACCES_A_JETON_CONSOMME.includes(genreAcces)) {
        return false;
    }
    return genreAcces === ACCES_DIRECT_A_JETON || !/\/direct$/i.test(location.pathname);
}

/** It stands in the first frame of the page that holds ours, once that frame has loaded. */
async function secretDuJeton(): Promise<string | undefined> {
    const limite = Date.now() + ATTENTE_DU_JETON_MS;
    while (parent !== window && parent.frames[0] !== window && Date.now() < limite) {
        const secret = lireJeton(parent.frames[0]);
        if (secret !== undefined) {
            return secret;
        }
        await new Promise((reprendre) => setTimeout(reprendre, 50));
    }
    return undefined;
}

/** A frame that is still blank may belong to another site, which can't be read. */
function lireJeton(cadre: (Window & { GJeton?: string }) | undefined): string | undefined {
    try {
        return cadre?.GJeton;
    } catch {
        return undefined;
    }
}
