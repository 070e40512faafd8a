import type { ComponentChildren } from "preact";
import { t } from "../commun/textes";
import { BoutonIcone } from "./Bouton";

/** One of a few names side by side, which a cross takes away. */
export function Jeton({ nom, retirer, children }: { nom: string; retirer?: () => void; children?: ComponentChildren }) {
    return (
        <span class="jeton">
            {children ?? nom}
            {retirer && (
                <BoutonIcone icone="fermer" allure="discret" libelle={t("Client.Retirer", nom)} agir={retirer} />
            )}
        </span>
    );
}
