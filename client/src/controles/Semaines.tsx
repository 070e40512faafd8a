import { ANNEE } from "../commun/Calendrier";
import { useVisite } from "../commun/contexte";
import { datesDesSemaines, nomDesSemaines } from "../commun/dates";
import { t } from "../commun/textes";
import type { Domaine } from "../protocole/valeurs";
import { suivreLesFleches } from "./fleches";

interface Proprietes {
    permises: Domaine;
    choisies: Domaine;
    avecCours?: Domaine;
    /** `jusqua` when Shift is held. */
    choisir: (semaine: number, jusqua: boolean) => void;
}

/** The weeks of the year, side by side. */
export function Semaines({ permises, choisies, avecCours = [], choisir }: Proprietes) {
    const { calendrier } = useVisite();
    const premiere = choisies[0] ?? permises[0];
    return (
        <div
            class={choisies.length > 1 ? "semaines plusieurs" : "semaines"}
            role="group"
            aria-label={t("Client.Periode.Semaines")}
            onKeyDown={(touche) => suivreLesFleches(touche, "button:enabled")}
        >
            {ANNEE.map((semaine) => (
                <button
                    type="button"
                    class={avecCours.includes(semaine) ? "avec-cours" : undefined}
                    title={`${nomDesSemaines(calendrier, [semaine])} · ${datesDesSemaines(calendrier, [semaine])}`}
                    tabIndex={semaine === premiere ? 0 : -1}
                    aria-current={semaine === calendrier.semaineDe(calendrier.aujourdhui()) ? "date" : undefined}
                    aria-pressed={choisies.includes(semaine)}
                    disabled={!permises.includes(semaine)}
                    onClick={({ shiftKey }) => choisir(semaine, shiftKey)}
                >
                    {calendrier.numero(semaine)}
                </button>
            ))}
        </div>
    );
}
