// "Back" closes the dialog that is in front. One entry of the history, for the same address, stands for all that are open.
const ouverts: (() => void)[] = [];
const surLeRelais = () => Boolean(history.state?.relais);
let quitteLeRelais = surLeRelais();
let adresse = location.href;

/** Gives the way to say that the dialog has closed. */
export function fermerAuRetour(fermer: () => void): () => void {
    ouverts.push(fermer);
    poserLeRelais();
    return () => void ouverts.splice(ouverts.indexOf(fermer), 1);
}

/** After a page that the person didn't want to leave: the address names it again. */
export function reprendreLAdresse(quittee: string): void {
    history.pushState(null, "", quittee);
    noter();
    poserLeRelais();
}

function poserLeRelais(): void {
    if (ouverts.length > 0 && !surLeRelais()) {
        history.pushState({ ...history.state, relais: true }, "");
        noter();
    }
}

function noter(): void {
    quitteLeRelais = surLeRelais();
    adresse = location.href;
}

/**
 * The entry stays when its dialogs close, for the next ones: taking it out could undo the link that closed them. So whoever goes
 * back from it with nothing open meant the page before.
 */
addEventListener("popstate", () => {
    const recule = quitteLeRelais && !surLeRelais() && adresse === location.href;
    noter();
    if (recule && ouverts.length === 0) {
        history.back();
    } else if (recule) {
        ouverts.at(-1)!();
        setTimeout(poserLeRelais);
    }
});
