// The entries of the history. "Back" closes the dialog that is in front: one entry, for the same address, stands for all that
// are open.

interface Entree {
    relais?: boolean;
    /** The one that lies under it. */
    dessous?: boolean;
    /** What is remembered of the place beside the address. */
    lieu?: Record<string, string>;
}

const ouverts: (() => void)[] = [];
let adresse = location.href;
let surLeRelais = Boolean(entree().relais);

export function entree(): Entree {
    return history.state ?? {};
}

export function remplacerLEntree(nouvelle: Entree, autreAdresse: string): void {
    history.replaceState(nouvelle, "", autreAdresse);
    suivreLAdresse();
}

/** Gives the way to say that the dialog has closed. */
export function fermerAuRetour(fermer: () => void): () => void {
    ouverts.push(fermer);
    poserLeRelais();
    return () => void ouverts.splice(ouverts.indexOf(fermer), 1);
}

/** Whether the address names another place than the one that was last shown. */
export function aChangeDeLieu(): boolean {
    return location.href !== adresse;
}

/** After a place that the person didn't want to leave. */
export function reprendreLAdresse(): void {
    history.pushState(null, "", adresse);
    suivreLAdresse();
    poserLeRelais();
}

function poserLeRelais(): void {
    if (ouverts.length > 0 && !entree().relais) {
        const { lieu } = entree();
        history.replaceState({ lieu, dessous: true }, "");
        history.pushState({ lieu, relais: true }, "");
        surLeRelais = true; // the address may still wait for an answer
    }
}

/** The place in sight is the one that the address names. */
export function suivreLAdresse(): void {
    surLeRelais = Boolean(entree().relais);
    adresse = location.href;
}

/**
 * The entry stays when its dialogs close, for the next ones: taking it out could undo the link that closed them. So whoever goes
 * back from it with nothing open meant the page before.
 */
addEventListener("popstate", () => {
    const recule = surLeRelais && entree().dessous;
    surLeRelais = Boolean(entree().relais);
    if (!recule) {
        return;
    }
    // Another week or person may have been chosen above.
    remplacerLEntree(entree(), adresse);
    if (ouverts.length === 0) {
        history.back();
    } else {
        ouverts.at(-1)!();
        setTimeout(poserLeRelais);
    }
});
