import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import { useEtroit } from "../commun/contexte";
import { t } from "../commun/textes";
import { Bouton, BoutonIcone } from "./Bouton";
import { Dialogue } from "./Dialogue";

/** The head of a page: its title, then its tools. */
export function Barre({ titre, detail, children }: { titre: string; detail?: string; children?: ComponentChildren }) {
    return (
        <div class="barre">
            <h1>
                {titre} {detail && <small>{detail}</small>}
            </h1>
            {children}
        </div>
    );
}

/** Tools that stand in the bar on a desk, and behind one button on a phone. */
export function Outils({ children }: { children: ComponentChildren }) {
    const [ouverts, setOuverts] = useState(false);
    if (!useEtroit()) {
        return <div class="outils">{children}</div>;
    }
    const fermer = () => setOuverts(false);
    return (
        <>
            <BoutonIcone icone="outils" libelle={t("Client.Options")} agir={() => setOuverts(true)} />
            {ouverts && (
                <Dialogue titre={t("Client.Options")} fermer={fermer}>
                    <div
                        class="menu"
                        onChange={fermer}
                        onClick={({ target }) => target instanceof HTMLButtonElement && fermer()}
                    >
                        {children}
                    </div>
                </Dialogue>
            )}
        </>
    );
}

/** After a turn of the loop, so that a menu has closed. */
export function Imprimer() {
    return <Bouton agir={() => setTimeout(print)}>{t("Imprimer")}</Bouton>;
}
