import type { ComponentChildren } from "preact";
import { useLayoutEffect, useState } from "preact/hooks";
import { t } from "../commun/textes";
import { Erreur } from "./messages";

/** Data on their way from the server. The last value stays until the next one is there. */
export interface Charge<T> {
    valeur?: T;
    erreur?: unknown;
    enCours: boolean;
    relire: () => void;
}

/** Reads at first and whenever a dependency changes; an answer that was overtaken is dropped. */
export function useCharge<T>(lire: () => Promise<T | undefined> | undefined, dependances: unknown[]): Charge<T> {
    const [etat, setEtat] = useState<Omit<Charge<T>, "relire">>({ enCours: true });
    const [tour, setTour] = useState(0);
    useLayoutEffect(() => {
        let attendue = true;
        setEtat(({ valeur }) => ({ valeur, enCours: true }));
        Promise.resolve(lire()).then(
            (valeur) => attendue && setEtat({ valeur, enCours: false }),
            (erreur: unknown) => attendue && setEtat(({ valeur }) => ({ valeur, erreur, enCours: false })),
        );
        return () => void (attendue = false);
    }, [...dependances, tour]);
    return { ...etat, relire: () => setTour((precedent) => precedent + 1) };
}

/** Shows the wait, the failure, and the value once there is one. */
export function Zone<T>({ charge, children }: { charge: Charge<T>; children: (valeur: T) => ComponentChildren }) {
    const { valeur, erreur, enCours, relire } = charge;
    return (
        <div class="zone" aria-busy={enCours}>
            <Erreur erreur={erreur} reessayer={relire} />
            {valeur !== undefined ? children(valeur) : enCours && <Attente />}
        </div>
    );
}

export function Attente() {
    return (
        <p class="vide attente" role="status">
            {t("Message.VeuillezPatienter")}
        </p>
    );
}
