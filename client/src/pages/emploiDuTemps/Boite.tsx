import type { Cours } from "../../appels/cours";
import { Piece } from "../../appels/genres";
import { useVisite } from "../../commun/contexte";
import { nomDesSemaines } from "../../commun/dates";
import { classes, libelles } from "../../commun/listes";
import { t } from "../../commun/textes";
import type { Domaine } from "../../protocole/valeurs";
import { nomDuCours, precisionsDuCours } from "../cours/pieces";

interface Proprietes {
    cours: Cours;
    /** Its own among those of the grid, where that shows several. */
    semaines: Domaine;
    ouvrir: (cours: Cours) => void;
}

/** A course in the grid. The lines that don't fit are left to its tooltip. */
export function Boite({ cours, semaines, ouvrir }: Proprietes) {
    const { calendrier } = useVisite();
    const salles = libelles(cours.pieces[Piece.Salle]);
    const precisions = [...precisionsDuCours(cours), libelles(cours.pieces[Piece.Programme])].filter(Boolean);
    const infobulle = [calendrier.horaire(cours), nomDuCours(cours), salles, ...precisions].filter(Boolean);
    return (
        <button
            type="button"
            class={classes("cours colore", cours.annule && "annule")}
            style={{ "--couleur": cours.couleur }}
            title={infobulle.join("\n")}
            onClick={() => ouvrir(cours)}
        >
            <span class="doux horaire">{calendrier.horaire(cours)}</span>
            <b>{nomDuCours(cours)}</b>
            {cours.annule && <strong>{t("Cours.Annule")}</strong>}
            {cours.appelFait && <em>{t("Client.AppelFait")}</em>}
            {Boolean(cours.demandes) && <em>{t("DemandeDeReservation")}</em>}
            {semaines.length > 0 && <span>{nomDesSemaines(calendrier, semaines)}</span>}
            {!cours.annule && salles && <span>{salles}</span>}
            {precisions.map((precision) => (
                <span class="doux">{precision}</span>
            ))}
        </button>
    );
}
