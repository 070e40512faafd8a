import type { Cours } from "../../appels/cours";
import { useVisite } from "../../commun/contexte";
import { jourEtMois, nomCourtDuJour, nomDesSemaines } from "../../commun/dates";
import { classes } from "../../commun/listes";
import { t } from "../../commun/textes";
import { type Colonne, Tableau } from "../../controles/Tableau";
import type { Domaine } from "../../protocole/valeurs";
import { nomDuCours } from "../cours/pieces";

interface Proprietes {
    semaines: Domaine;
    cours: Cours[];
    ouvrir: (cours: Cours) => void;
}

/** One row a week, one column a day. */
export function Planning({ semaines, cours, ouvrir }: Proprietes) {
    const { calendrier } = useVisite();

    function journee(semaine: number, colonne: number) {
        const seances = cours.filter(
            (seance) => seance.semaine === semaine && calendrier.colonne(seance.place) === colonne,
        );
        if (seances.length === 0) {
            return calendrier.estFerie(calendrier.jour(semaine, colonne)) && <span class="doux">{t("Ferie")}</span>;
        }
        return seances.map((seance) => (
            <button
                type="button"
                class={classes("cours colore", seance.annule && "annule")}
                style={{ "--couleur": seance.couleur }}
                title={nomDuCours(seance)}
                onClick={() => ouvrir(seance)}
            >
                <span class="doux">{calendrier.debut(seance.place)}</span>{" "}
                {seance.annule && <strong>{t("Cours.Annule")}</strong>} <b>{nomDuCours(seance)}</b>
            </button>
        ));
    }

    const titre = (semaine: number) => (
        <div class="pile">
            <b>{jourEtMois(calendrier.jour(semaine, 0))}</b>
            <small>{nomDesSemaines(calendrier, [semaine])}</small>
        </div>
    );
    const jours = calendrier.colonnes.map((colonne): Colonne<number> => [
        nomCourtDuJour(calendrier.jour(1, colonne)),
        (semaine) => journee(semaine, colonne),
    ]);
    return (
        <div class="planning">
            <Tableau
                complet
                lignes={cours.length > 0 ? semaines : []}
                colonnes={[[t("Semaine"), titre], ...jours]}
                vide={t("Client.AucunCours")}
            />
        </div>
    );
}
