import type { ComponentChildren } from "preact";
import { useId, useLayoutEffect, useRef } from "preact/hooks";
import { t } from "../commun/textes";
import { BoutonIcone } from "./Bouton";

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
    const id = useId();
    useLayoutEffect(() => {
        const element = dialogue.current!;
        element.showModal();
        return () => element.close();
    }, []);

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
            aria-labelledby={id}
            onMouseDown={cliquer}
            onClose={() => dialogue.current && fermer()}
        >
            <div class="tete">
                <h2 id={id}>{titre}</h2>
                <BoutonIcone icone="fermer" allure="discret" libelle={t("Fermer")} agir={fermer} />
                {sousTitre && <p class="doux phrase">{sousTitre}</p>}
            </div>
            {children}
        </dialog>
    );
}
