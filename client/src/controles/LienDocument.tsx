import { useRef, useState } from "preact/hooks";
import type { Document } from "../appels/cours";
import { t } from "../commun/textes";
import { estIntrouvable } from "../protocole/transport";

/**
 * The server lists a document at once, but fetches its file from the data server in the background, which takes
 * minutes for a large one. So a click first asks whether the file is there.
 */
export function LienDocument({ document: { libelle, adresse } }: { document: Document }) {
    const arrive = useRef(false);
    const [enRoute, setEnRoute] = useState(false);

    async function ouvrir(clic: MouseEvent): Promise<void> {
        if (arrive.current) {
            return;
        }
        const lien = clic.currentTarget as HTMLAnchorElement;
        clic.preventDefault();
        arrive.current = !(await estIntrouvable(adresse));
        setEnRoute(!arrive.current);
        if (arrive.current) {
            lien.click();
        }
    }

    if (!adresse) {
        return <span>{libelle}</span>;
    }
    return (
        <span class="pile">
            <a href={adresse} target="_blank" rel="noreferrer" onClick={ouvrir}>
                {libelle}
            </a>
            {enRoute && <small role="alert">{t("Client.FichierEnRoute")}</small>}
        </span>
    );
}
