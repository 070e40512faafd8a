import type { Parametres } from "../../appels/parametres";
import { t } from "../../commun/textes";
import { Vide } from "../../controles/messages";
import { Seuil } from "./Seuil";

export function Accueil({ parametres: { etablissement, accueil } }: { parametres: Parametres }) {
    return (
        <Seuil titre={etablissement}>
            <p class="doux lignes">{accueil.introduction || t("Client.Accueil.Choisir")}</p>
            {accueil.espaces.length === 0 && <Vide>{t("Client.Accueil.Aucun")}</Vide>}
            <ul class="espaces">
                {accueil.espaces.map(({ nom, texte, adresse }) => (
                    <li>
                        <a href={adresse}>
                            <b>{nom}</b>
                            {texte && <span class="doux lignes">{texte}</span>}
                        </a>
                    </li>
                ))}
            </ul>
        </Seuil>
    );
}
