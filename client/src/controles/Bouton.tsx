import type { ComponentChildren } from "preact";

const TRACES = {
    precedent: "M15 6l-6 6 6 6",
    suivant: "M9 6l6 6-6 6",
    monter: "M6 15l6-6 6 6",
    descendre: "M6 9l6 6 6-6",
    fermer: "M6 6l12 12M18 6L6 18",
    menu: "M4 7h16M4 12h16M4 17h16",
    outils: "M4 8h16M4 16h16M9 5v6M15 13v6",
    jour: "M4 6h16v14H4zM4 10h16M8 3v3M16 3v3M12 14v2",
    modifier: "M4 20l1-5L16 4l4 4L9 19zM13 7l4 4",
    supprimer: "M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13",
    photo: "M4 4h16v16H4zM12 7a3 3 0 100 6 3 3 0 000-6M7 20a5 4 0 0110 0",
};

interface Proprietes {
    agir: () => void;
    inactif?: boolean;
    allure?: "principal" | "danger" | "lien" | "discret";
}

export function Bouton({ agir, inactif, allure, children }: Proprietes & { children: ComponentChildren }) {
    return (
        <button type="button" class={allure} disabled={inactif} onClick={() => agir()}>
            {children}
        </button>
    );
}

/** Plain text where it leads nowhere. */
export function Lien({ agir, children }: { agir?: (() => void) | false; children: ComponentChildren }) {
    return agir ? (
        <Bouton allure="lien" agir={agir}>
            {children}
        </Bouton>
    ) : (
        <>{children}</>
    );
}

export interface ProprietesBoutonIcone extends Proprietes {
    icone: keyof typeof TRACES;
    libelle: string;
}

export function BoutonIcone(proprietes: ProprietesBoutonIcone) {
    const { agir, inactif, allure = "", icone, libelle } = proprietes;
    return (
        <button
            type="button"
            class={`icone ${allure}`}
            aria-label={libelle}
            title={libelle}
            disabled={inactif}
            onClick={() => agir()}
        >
            <svg viewBox="0 0 24 24" aria-hidden="true">
                <path d={TRACES[icone]} />
            </svg>
        </button>
    );
}
