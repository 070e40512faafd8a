import type { Espace } from "../appels/genres";
import { partage } from "../protocole/Session";
import type { Souvenir } from "./memoire";

interface Message {
    question?: boolean;
    souvenir?: Souvenir;
    /** The key of a session that has ended. */
    fin?: string;
    /** The person has left. */
    conge?: boolean;
}

/** A page that the browser has put to sleep doesn't answer. */
const PATIENCE_MS = 5000;

/**
 * The other tabs of a space, which share one login. Its key goes to them in messages, which the browser keeps nowhere. Each tab
 * that could give it holds a lock: so whoever is alone doesn't wait.
 */
export class Voisins {
    readonly #canal?: BroadcastChannel;
    readonly #nom: string;
    #recu?: Souvenir;
    #lacher = () => {};

    constructor(espace: Espace, souvenir: () => Souvenir | undefined, finir: (conge?: boolean) => void) {
        this.#nom = `sylvaro.espace.${espace}`;
        this.#canal = partage && new BroadcastChannel(this.#nom);
        this.#canal?.addEventListener("message", ({ data }: MessageEvent<Message>) => {
            this.#recu = data.souvenir;
            const connu = souvenir();
            if (connu && data.question) {
                this.#dire({ souvenir: connu });
            } else if (connu && data.fin === connu.etat.cle) {
                finir(data.conge);
            }
        });
    }

    async demander(): Promise<Souvenir | undefined> {
        this.#recu = undefined;
        this.#dire({ question: true });
        const limite = Date.now() + PATIENCE_MS;
        while (!this.#recu && Date.now() < limite && (await this.#estOccupe())) {
            await new Promise((reprendre) => setTimeout(reprendre, 20));
        }
        return this.#recu;
    }

    rejoindre(): void {
        this.#lacher();
        const depart = new Promise<void>((partir) => (this.#lacher = partir));
        void partage?.verrous.request(this.#nom, { mode: "shared" }, () => depart);
    }

    quitter(fin: string, conge: boolean): void {
        this.#lacher();
        this.#dire({ fin, conge });
    }

    async #estOccupe(): Promise<boolean | undefined> {
        const { held } = (await partage?.verrous.query()) ?? {};
        return held?.some(({ name }) => name === this.#nom);
    }

    #dire(message: Message): void {
        this.#canal?.postMessage(message);
    }
}
