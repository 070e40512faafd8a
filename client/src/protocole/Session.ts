import { chiffrer, dechiffrer, demasquer, masquer } from "./codage";
import { type Contenu, chaine, element } from "./ecriture";
import { FinDeSession, Injoignable, NonPublie, Refus, sansRefus } from "./erreurs";
import { type Noeud, lireXml } from "./Noeud";
import { type Poster, poster } from "./transport";

/** All that a session needs to go on after a reload. The key is empty until the login. */
export interface EtatSession {
    numero: number;
    cle: string;
    ordre: number;
}

export interface Televersement {
    fichier: File;
    idSaisie: string;
    idFichier: string;
    surProgression: (part: number) => void;
}

type DepuisLeCorps<P> = P extends [unknown, ...infer Suite] ? Suite : never;

/** The server ends a silent session after half an hour, and a farewell would then be a refusal. */
const SILENCE_SANS_RISQUE_MS = 25 * 60_000;

/**
 * The dialogue with the server: one call at a time, each with the next order number.
 * After a refusal of the session itself nothing more leaves, since refusals suspend the address.
 */
export class Session {
    surChangement = () => {};
    surFin = () => {};
    surMaintenance = (_enMaintenance: boolean) => {};
    /** Nothing can be entered then. Refused entries tell of it, and the signature of consultations. */
    enMaintenance = false;
    dernierAppel = Date.now();

    private file: Promise<unknown> = Promise.resolve();
    private fin?: FinDeSession;
    private conge = false;
    private transfertOuvert = false;

    constructor(
        readonly etat: EtatSession = { numero: 0, cle: "", ordre: 0 },
        private readonly transport: Poster = poster,
    ) {}

    appeler(fonction: string, contenu?: Contenu, idSaisie = ""): Promise<Noeud> {
        return this.aSonTour(async () => {
            await this.cloreTransfert();
            return this.appelerMaintenant(fonction, contenu, idSaisie);
        });
    }

    /** The calls that follow are keyed. */
    authentifier(cle: string): void {
        this.etat.cle = cle;
    }

    noterMaintenance(enMaintenance: boolean): void {
        if (enMaintenance !== this.enMaintenance) {
            this.enMaintenance = enMaintenance;
            this.surMaintenance(enMaintenance);
        }
    }

    /** From the announcement to the confirmation the server answers nothing else: the three take one turn. */
    televerser(televersement: Televersement): Promise<void> {
        return this.aSonTour(async () => {
            await this.cloreTransfert();
            this.transfertOuvert = true;
            try {
                const nom = chaine("NomFichier", televersement.fichier.name);
                const annonce = await this.appelerMaintenant("AnnonceTransfertDeFichier", nom);
                this.transfertOuvert = !annonce.a("MessageErreur");
                sansRefus(annonce);
                await this.envoyerFichier(televersement);
            } finally {
                await this.cloreTransfert();
            }
        });
    }

    /** Frees the server's slot. Where that fails, the slot expires by itself. */
    async fermer(): Promise<void> {
        this.conge = true;
        await this.appeler("SaisieDeconnexion").catch(() => {});
        this.fin ??= new FinDeSession("", "");
    }

    /** The same while the page goes away, and can wait for nothing. */
    abandonner(): void {
        const peutEtreExpiree = Date.now() - this.dernierAppel > SILENCE_SANS_RISQUE_MS;
        if (this.fin || this.conge || this.etat.numero === 0 || peutEtreExpiree) {
            return;
        }
        const ordre = this.prochainOrdre();
        navigator.sendBeacon(this.adresse("appelfonction", ordre), this.formulaire(ordre, "SaisieDeconnexion"));
        this.fin = new FinDeSession("", "");
    }

    /** A confirmation that was lost goes again before the next call, which would get no answer. */
    private async cloreTransfert(): Promise<void> {
        if (this.transfertOuvert) {
            await this.appelerMaintenant("ConfirmationTransfertDeFichier");
            this.transfertOuvert = false;
        }
    }

    private aSonTour<T>(tache: () => Promise<T>): Promise<T> {
        const resultat = this.file.then(tache);
        this.file = resultat.catch(() => {});
        return resultat;
    }

    private async appelerMaintenant(fonction: string, contenu?: Contenu, idSaisie = ""): Promise<Noeud> {
        const ordre = this.prochainOrdre();
        const formulaire = this.formulaire(ordre, fonction, contenu, idSaisie);
        const reponse = this.recevoir(await this.poster("appelfonction", ordre, formulaire));
        if (!reponse) {
            throw new Refus();
        }
        const lue = lireXml(reponse);
        if (lue.un("MessageErreur").booleen("ModeExclusif")) {
            this.noterMaintenance(true);
        }
        return lue;
    }

    private async envoyerFichier({ fichier, idSaisie, idFichier, surProgression }: Televersement): Promise<void> {
        const ordre = this.prochainOrdre();
        const formulaire = new FormData();
        formulaire.set("NomFichier", masquer(fichier.name, this.etat.cle));
        formulaire.set("NumeroDeSession", String(this.etat.numero));
        formulaire.set("NumeroOrdreCommunication", ordre);
        formulaire.set("IDFichier", idFichier);
        formulaire.set("IDSaisie", idSaisie);
        formulaire.set("fichier", fichier);
        const corps = await this.poster("uploadfichier", ordre, formulaire, surProgression);
        if (!corps || this.recevoir(corps) !== fichier.name) {
            throw new Refus();
        }
    }

    /** While nothing is published no call counts, and too many in vain would put the number out of the server's reach. */
    private async poster(route: string, ordre: string, ...envoi: DepuisLeCorps<Parameters<Poster>>): Promise<string> {
        try {
            return await this.transport(this.adresse(route, ordre), ...envoi);
        } catch (erreur) {
            if (erreur instanceof NonPublie) {
                this.noterOrdre(this.etat.ordre - this.avance);
            }
            throw erreur;
        }
    }

    /**
     * Until the answer says better, the call counts as served: the server takes a number that is a little too high,
     * never one that is too low. It adds 1 to its own count when keyed, and to ours before.
     */
    private prochainOrdre(): string {
        if (this.fin) {
            throw this.fin;
        }
        const ordre = this.etat.ordre + 1;
        this.noterOrdre(this.etat.ordre + this.avance);
        this.dernierAppel = Date.now();
        return chiffrer(String(ordre), this.etat.cle);
    }

    private get avance(): number {
        return this.etat.cle ? 1 : 2;
    }

    private noterOrdre(ordre: number): void {
        this.etat.ordre = ordre;
        this.surChangement();
    }

    private adresse(route: string, ordre: string): string {
        return `${route}z${String(this.etat.numero).padStart(5, "0")}n${ordre}y`;
    }

    private formulaire(ordre: string, fonction: string, contenu?: Contenu, idSaisie = ""): URLSearchParams {
        const { numero, cle } = this.etat;
        const document = element(fonction, {}, contenu);
        return new URLSearchParams({
            session: String(numero),
            numeroordrecommunication: ordre,
            nomdefonction: fonction,
            cryptage: cle ? "AES" : "HEXA",
            IDSaisie: idSaisie,
            parametre: cle ? chiffrer(document, cle) : masquer(document, ""),
        });
    }

    /** An answer is "session__order&&text"; session 0 refuses the session itself. */
    private recevoir(corps: string): string {
        const [, numero, ordreCode = "", trame = ""] = /^(\d+)__(\w*)&&(.*)$/s.exec(corps) ?? [];
        if (numero === "0") {
            throw this.terminer(lireXml(demasquer(trame, "") ?? "").un("Erreur"));
        }
        const ordre = dechiffrer(ordreCode, this.etat.cle);
        const texte = demasquer(trame, this.etat.cle);
        if (ordre === undefined || texte === undefined) {
            throw new Injoignable();
        }
        this.etat.numero = Number(numero);
        this.noterOrdre(Number(ordre));
        return texte;
    }

    private terminer(erreur: Noeud): FinDeSession {
        this.fin = new FinDeSession(erreur.chaine("Titre"), erreur.chaine("Message"));
        this.surFin();
        return this.fin;
    }
}
