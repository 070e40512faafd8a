import type { Cours } from "../../appels/cours";
import { Piece } from "../../appels/genres";
import { useVisite } from "../../commun/contexte";
import { dateCourte } from "../../commun/dates";
import { classes, grouper, libelles } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Bouton } from "../../controles/Bouton";
import { Vide } from "../../controles/messages";
import { Contenus, nomDuCours, precisionsDuCours } from "./pieces";

interface Proprietes {
    cours: Cours[];
    /** Why there is none. */
    vide: string;
    /** Missing for the sessions of one subject, which aren't named again. */
    ouvrir?: (cours: Cours) => void;
}

/** Sessions as in a diary, day after day. */
export function ListeDeCours({ cours, vide, ouvrir }: Proprietes) {
    const { calendrier } = useVisite();
    if (cours.length === 0) {
        return <Vide>{vide}</Vide>;
    }
    const jours = grouper(cours, (seance) =>
        calendrier.estPlace(seance.place) ? calendrier.jourDe(seance) : undefined,
    );
    return (
        <ol class="journal">
            {[...jours].map(([jour, seances]) => (
                <li class={classes(jour === calendrier.aujourdhui() && "ce-jour")}>
                    <b class="phrase">{jour === undefined ? t("NonPlace") : dateCourte(jour)}</b>
                    <ol>
                        {seances.map((seance) => (
                            <Seance cours={seance} ouvrir={ouvrir} />
                        ))}
                    </ol>
                </li>
            ))}
        </ol>
    );
}

function Seance({ cours, ouvrir }: { cours: Cours; ouvrir: Proprietes["ouvrir"] }) {
    const { calendrier } = useVisite();
    const { pieces } = cours;
    return (
        <li class="colore" style={{ "--couleur": cours.couleur }}>
            <span class="doux insecable">{calendrier.estPlace(cours.place) && calendrier.horaire(cours)}</span>
            <div>
                {ouvrir && (
                    <Bouton allure="lien" agir={() => ouvrir(cours)}>
                        {nomDuCours(cours)}
                    </Bouton>
                )}
                {cours.annule && <strong class="etiquette alerte">{t("Cours.Annule")}</strong>}
                {[Piece.MotifAnnulation, Piece.Salle].map(
                    (piece) => pieces[piece] && <span>{libelles(pieces[piece])}</span>,
                )}
                <span class="doux">{precisionsDuCours(cours).join(" · ")}</span>
                <Contenus pieces={pieces} />
            </div>
        </li>
    );
}
