import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import { useEtroit } from "../commun/contexte";
import { t } from "../commun/textes";
import { Bouton, BoutonIcone, type ProprietesBoutonIcone } from "./Bouton";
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
    return useEtroit() ? (
        <Menu icone="outils" libelle={t("Client.Options")}>
            {children}
        </Menu>
    ) : (
        <div class="outils">{children}</div>
    );
}

interface ProprietesMenu extends Pick<ProprietesBoutonIcone, "icone" | "libelle" | "allure"> {
    children: ComponentChildren;
}

/** It opens at a button, and closes once something has been chosen. */
export function Menu({ children, ...bouton }: ProprietesMenu) {
    const [ouvert, setOuvert] = useState(false);
    const fermer = () => setOuvert(false);
    return (
        <>
            <BoutonIcone {...bouton} agir={() => setOuvert(true)} />
            {ouvert && (
                <Dialogue titre={bouton.libelle} fermer={fermer}>
                    <div
                        class="menu"
                        onChange={fermer}
                        onClick={({ target }) => (target as Element).matches("a, button") && fermer()}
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
