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

/** Asked for while the rest of the page loads, so that whoever is alone has the answer when he needs it. */
let verrousAuDepart = partage?.verrous.query();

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
            this.#recu ??= data.souvenir;
            const connu = souvenir();
            if (data.question) {
                this.#dire({ souvenir: connu });
            } else if (connu && data.fin === connu.etat.cle) {
                finir(data.conge);
            }
        });
        addEventListener("pagehide", () => this.#lacher()); // the browser may keep the page asleep for a while
    }

    /** Tells them of this tab too. */
    async sontAbsents(): Promise<boolean> {
        this.#dire({ question: true });
        const { held } = (await (verrousAuDepart ?? partage?.verrous.query())) ?? {};
        verrousAuDepart = undefined;
        return !held?.some(({ name }) => name === this.#nom);
    }

    async demander(): Promise<Souvenir | undefined> {
        this.#recu = undefined;
        const limite = Date.now() + PATIENCE_MS;
        while (!(await this.sontAbsents()) && !this.#recu && Date.now() < limite) {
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

    #dire(message: Message): void {
        this.#canal?.postMessage(message);
    }
}
