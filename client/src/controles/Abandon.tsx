import { useState } from "preact/hooks";
import { t } from "../commun/textes";
import { Bouton } from "./Bouton";
import { type Depart, surDepart } from "./brouillons";
import { Dialogue } from "./Dialogue";

/** The one place where people are asked whether what they haven't saved may be lost. */
export function Abandon() {
    const [depart, setDepart] = useState<Depart>();
    surDepart(setDepart);
    if (!depart) {
        return null;
    }
    const repondre = (suite: () => void) => () => {
        setDepart(undefined);
        suite();
    };
    return (
        <Dialogue titre={t("Client.Abandon")} fermer={repondre(depart.rester)}>
            <p>{t("Client.Abandon.Explication")}</p>
            <div class="actions">
                <Bouton allure="danger" agir={repondre(depart.partir)}>
                    {t("Client.Abandon.Partir")}
                </Bouton>
                <Bouton allure="principal" agir={repondre(depart.rester)}>
                    {t("Client.Abandon.Rester")}
                </Bouton>
            </div>
        </Dialogue>
    );
}
