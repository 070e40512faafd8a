import { useRef, useState } from "preact/hooks";
import type { Consultation } from "../../appels/consultation";
import { lienCalendrier } from "../../appels/emploiDuTemps";
import { useVisite } from "../../commun/contexte";
import { nomDesSemaines } from "../../commun/dates";
import { t } from "../../commun/textes";
import { Bouton } from "../../controles/Bouton";
import { Case } from "../../controles/champs";
import { Dialogue } from "../../controles/Dialogue";
import type { Domaine } from "../../protocole/valeurs";

interface Proprietes {
    consultation: Consultation;
    cle: string;
    semaines: Domaine;
    fermer: () => void;
}

/** The link to which a calendar subscribes, and the file of the weeks shown. */
export function Agenda({ consultation, cle, semaines, fermer }: Proprietes) {
    const { parametres, calendrier } = useVisite();
    const [avecFuseau, setAvecFuseau] = useState(true);
    const [copie, setCopie] = useState(false);
    const champ = useRef<HTMLInputElement>(null);
    const lien = (voulues: Domaine) => {
        const options = { version: parametres.version, cle, avecFuseau, semaines: voulues };
        return new URL(lienCalendrier(consultation, options), location.href).href;
    };
    /** The newer clipboard interface is missing on a site without TLS. */
    function copier(): void {
        champ.current!.select();
        setCopie(document.execCommand("copy"));
    }
    return (
        <Dialogue titre={t("Client.Agenda")} fermer={fermer}>
            <p>{t("Client.Agenda.Explication")}</p>
            <div class="rangee">
                <label class="champ etire">
                    <span>{t("Client.Agenda.Adresse")}</span>
                    <input
                        ref={champ}
                        readOnly
                        value={lien([])}
                        onFocus={({ currentTarget }) => currentTarget.select()}
                    />
                </label>
                <Bouton allure="principal" agir={copier}>
                    {copie ? t("Client.Agenda.Copie") : t("Client.Agenda.Copier")}
                </Bouton>
            </div>
            {/* Not "webcals:", which iPhones refuse. */}
            <a href={lien([]).replace(/^https?:/, "webcal:")}>{t("Client.Agenda.Ouvrir")}</a>
            <Case libelle={t("Client.Agenda.Fuseau")} valeur={avecFuseau} changer={setAvecFuseau} />
            <a href={lien([])} download>
                {t("Client.Agenda.ToutTelecharger")}
            </a>
            {semaines.length > 0 && (
                <a href={lien(semaines)} download>
                    {t("Client.Agenda.Telecharger", nomDesSemaines(calendrier, semaines))}
                </a>
            )}
        </Dialogue>
    );
}
