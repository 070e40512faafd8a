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
    return (
        <dialog
            ref={dialogue}
            class={large ? "large" : undefined}
            aria-labelledby={id}
            onClose={() => dialogue.current && fermer()}
        >
            <div class="tete">
                <div>
                    <h2 id={id}>{titre}</h2>
                    {sousTitre && <p class="doux phrase">{sousTitre}</p>}
                </div>
                <BoutonIcone icone="fermer" allure="discret" libelle={t("Fermer")} agir={fermer} />
            </div>
            {children}
        </dialog>
    );
}
