import { useState } from "preact/hooks";
import { t } from "../commun/textes";
import { Vide } from "./messages";

/** The server names a picture at once, but fetches it from the data server in the background. */
export function Photo({ adresse, nom }: { adresse: string; nom: string }) {
    const [enRoute, setEnRoute] = useState(false);
    return enRoute ? (
        <Vide>{t("Client.FichierEnRoute")}</Vide>
    ) : (
        <img class="photo" src={adresse} alt={nom} onError={() => setEnRoute(true)} />
    );
}
