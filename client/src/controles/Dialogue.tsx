import type { ComponentChildren } from "preact";
import { useLayoutEffect, useRef } from "preact/hooks";
import { fermerAuRetour } from "../commun/retour";
import { t } from "../commun/textes";
import { BoutonIcone } from "./Bouton";
import { nonEnregistre, quitter } from "./brouillons";
import { Annonces } from "./messages";

export interface ProprietesDialogue {
    titre: string;
    sousTitre?: string;
    large?: boolean;
    fermer: () => void;
    children?: ComponentChildren;
}

/** The browser's own modal dialog, open for as long as it is rendered. */
export function Dialogue({ titre, sousTitre, large, fermer, children }: ProprietesDialogue) {
    const dialogue = useRef<HTMLDialogElement>(null);
    const tenter = useRef(fermer);
    tenter.current = () => quitter(fermer, undefined, dialogue.current!);
    useLayoutEffect(() => {
        const element = dialogue.current!;
        element.showModal();
        const retirer = fermerAuRetour(() => tenter.current());
        return () => {
            retirer();
            element.close();
        };
    }, []);

    function refuser(evenement: Event): void {
        // A file that isn't chosen after all cancels its field only.
        const { target, currentTarget, cancelable } = evenement;
        if (target === currentTarget && cancelable && nonEnregistre(dialogue.current!)) {
            evenement.preventDefault();
            tenter.current();
        }
    }

    /** Chromium heeds a refusal once: at the next Escape it closes the dialog all the same. */
    function suivreLaFermeture(): void {
        const element = dialogue.current;
        if (element && nonEnregistre(element)) {
            element.showModal();
        }
        if (element) {
            tenter.current();
        }
    }

    /** A click beside it closes it, unless that could lose what was typed. */
    function cliquer({ target, clientX, clientY }: MouseEvent): void {
        const { left, right, top, bottom } = dialogue.current!.getBoundingClientRect();
        const dehors = clientX < left || clientX > right || clientY < top || clientY > bottom;
        if (target === dialogue.current && dehors && !dialogue.current!.querySelector("form")) {
            fermer();
        }
    }

    return (
        <dialog
            ref={dialogue}
            class={large ? "large" : undefined}
            aria-label={titre}
            onMouseDown={cliquer}
            onCancel={refuser}
            onClose={suivreLaFermeture}
        >
            <div class="tete">
                <h2>{titre}</h2>
                <BoutonIcone icone="fermer" allure="discret" libelle={t("Fermer")} agir={() => tenter.current()} />
                {sousTitre && <p class="doux phrase">{sousTitre}</p>}
            </div>
            {children}
            <Annonces />
        </dialog>
    );
}
