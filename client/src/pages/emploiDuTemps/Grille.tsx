// The week as a calendar. On a phone the same markup folds to the list of one day.
import { useRef } from "preact/hooks";
import type { Cours, Creneau } from "../../appels/cours";
import type { EmploiDuTemps } from "../../appels/emploiDuTemps";
import { PIECES_DU_PUBLIC, Piece } from "../../appels/genres";
import { useEtroit, useVisite } from "../../commun/contexte";
import { nomCourtDuJour, nomDesSemaines, nomDuJour, quantieme } from "../../commun/dates";
import { classes, libelles } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Jours, type Periode } from "../../controles/Periode";
import { nomDuCours } from "../cours/pieces";
import { disposer } from "./disposition";

interface Proprietes {
    emploiDuTemps: EmploiDuTemps;
    periode: Periode;
    ouvrir: (cours: Cours) => void;
    /** Shortcuts for the mouse: a click on a free place, and a course dragged to another. */
    creer?: (place: number) => void;
    deplacement?: { permis: (cours: Cours) => boolean; deplacer: (cours: Cours, place: number) => void };
}

/** The course that is being dragged, and how many places under its start it is held. */
type Prise = { current?: { cours: Cours; decalage: number } };

const PIECES_SECONDAIRES = [
    Piece.Typologie,
    Piece.Enseignant,
    ...PIECES_DU_PUBLIC,
    Piece.Site,
    Piece.NumSeance,
    Piece.Dates,
    Piece.Ponderation,
    Piece.Memo,
    Piece.Programme,
];

export function Grille(proprietes: Proprietes) {
    const { calendrier, preferences } = useVisite();
    const { emploiDuTemps, periode } = proprietes;
    const { placesParJour, placesParHeure } = calendrier.grille;
    const etroit = useEtroit();
    const unJour = etroit || periode.etendue === "jour";
    const prise: Prise = useRef();
    const heures = preferences.heuresVisibles.filter((rang) => rang < placesParJour);
    return (
        <>
            {unJour && <Jours periode={periode} />}
            {!unJour && emploiDuTemps.cours.length === 0 && <p class="avis">{t("Client.AucunCours")}</p>}
            <div class="grille" style={{ "--places": placesParJour, "--par-heure": placesParHeure }}>
                <div class="heures" aria-hidden="true">
                    {heures.map((rang) => (
                        <span style={{ "--rang": rang }}>{calendrier.debut(rang).replace(/(?<=\d[a-z])00$/i, "")}</span>
                    ))}
                </div>
                {(unJour ? [periode.colonne] : calendrier.colonnes).map((colonne) => (
                    <Journee {...proprietes} colonne={colonne} prise={prise} />
                ))}
            </div>
        </>
    );
}

function Journee({
    emploiDuTemps,
    ouvrir,
    creer,
    deplacement,
    colonne,
    prise,
}: Proprietes & { colonne: number; prise: Prise }) {
    const { calendrier } = useVisite();
    const etroit = useEtroit();
    const { semaines } = emploiDuTemps;
    const { placesParJour } = calendrier.grille;
    const jour = calendrier.jour(semaines[0]!, colonne);
    const date = semaines.length === 1;
    const ferie = date && calendrier.estFerie(jour);
    const duJour = <T extends Creneau>(tous: T[]) => tous.filter(({ place }) => calendrier.colonne(place) === colonne);
    const cours = duJour(emploiDuTemps.cours);
    const position = ({ place, duree }: Creneau) => ({ "--rang": calendrier.rang(place), "--duree": duree });

    function deposer(evenement: DragEvent): void {
        evenement.preventDefault();
        if (prise.current) {
            const { cours: pris, decalage } = prise.current;
            const rang = Math.min(
                Math.max(rangSous(evenement, placesParJour) - decalage, 0),
                placesParJour - pris.duree,
            );
            deplacement?.deplacer(pris, calendrier.place(colonne, rang));
        }
    }

    function cliquer(evenement: MouseEvent): void {
        if (!etroit && evenement.target === evenement.currentTarget) {
            creer?.(calendrier.place(colonne, rangSous(evenement, placesParJour)));
        }
    }

    return (
        <section class={classes("jour", date && jour === calendrier.aujourdhui() && "ce-jour", ferie && "ferie")}>
            <h2>{date ? `${nomCourtDuJour(jour)} ${quantieme(jour)}` : nomDuJour(jour)}</h2>
            <ol
                class={classes("places", creer && "ouvertes")}
                onClick={cliquer}
                onDragOver={(survol) => prise.current && survol.preventDefault()}
                onDrop={deposer}
            >
                {duJour(emploiDuTemps.indisponibilites).map((creneau) => (
                    <li class="indisponible" style={position(creneau)} aria-hidden="true" />
                ))}
                {cours.length === 0 && (ferie || etroit) && (
                    <li class="sans-cours">{ferie ? t("Ferie") : t("Client.AucunCoursCeJour")}</li>
                )}
                {disposer(cours).map(({ creneau, voie, voies }) => (
                    <li
                        class="seance"
                        style={{ ...position(creneau), "--voie": voie, "--voies": voies }}
                        draggable={!etroit && deplacement?.permis(creneau)}
                        onDragStart={(debut) =>
                            (prise.current = { cours: creneau, decalage: rangSous(debut, creneau.duree) })
                        }
                        onDragEnd={() => (prise.current = undefined)}
                    >
                        <Boite
                            cours={creneau}
                            semaines={date ? [] : creneau.domaine.filter((semaine) => semaines.includes(semaine))}
                            ouvrir={ouvrir}
                        />
                    </li>
                ))}
            </ol>
        </section>
    );
}

function Boite({ cours, semaines, ouvrir }: { cours: Cours; semaines: number[]; ouvrir: Proprietes["ouvrir"] }) {
    const { calendrier } = useVisite();
    const salles = libelles(cours.pieces[Piece.Salle]);
    const suite = PIECES_SECONDAIRES.flatMap((piece) => libelles(cours.pieces[piece]) || []).join(" · ");
    const infobulle = [calendrier.horaire(cours), nomDuCours(cours), salles, suite].filter(Boolean).join("\n");
    return (
        <button
            type="button"
            class={classes("cours", cours.annule && "annule")}
            style={{ "--couleur": cours.couleur }}
            title={infobulle}
            onClick={() => ouvrir(cours)}
        >
            <span class="doux horaire">{calendrier.horaire(cours)}</span>
            <b>{nomDuCours(cours)}</b>
            {cours.annule && <strong>{t("Cours.Annule")}</strong>}
            {cours.appelFait && <em>{t("Client.AppelFait")}</em>}
            {Boolean(cours.demandes) && <em>{t("DemandeDeReservation")}</em>}
            {semaines.length > 0 && <span>{nomDesSemaines(calendrier, semaines)}</span>}
            {!cours.annule && salles && <span>{salles}</span>}
            {!cours.annule && suite && <span class="doux">{suite}</span>}
        </button>
    );
}

/** Which of the element's so many rows the pointer is on. */
function rangSous({ currentTarget, clientY }: MouseEvent, rangs: number): number {
    const { top, height } = (currentTarget as HTMLElement).getBoundingClientRect();
    return Math.min(Math.max(Math.floor(((clientY - top) / height) * rangs), 0), rangs - 1);
}
