// The pieces of a course, as every page names and shows them.
import type { ComponentChildren } from "preact";
import type { Cours, Creneau, Pieces } from "../../appels/cours";
import { PIECES_DU_PUBLIC, Piece } from "../../appels/genres";
import type { Calendrier } from "../../commun/Calendrier";
import { dateLongue } from "../../commun/dates";
import { libelles } from "../../commun/listes";
import { t } from "../../commun/textes";
import { LienDocument } from "../../controles/LienDocument";

export function nomDuCours({ pieces }: Cours): string {
    return libelles(pieces[Piece.Matiere]) || t("Cours.Libelle");
}

export function momentDuCours(calendrier: Calendrier, cours: Creneau & { semaine: number }): string {
    if (!calendrier.estPlace(cours.place)) {
        return t("NonPlace");
    }
    return `${dateLongue(calendrier.jourDe(cours))}, ${calendrier.horaire(cours)}`;
}

/** What follows the subject and the room, in a few short lines. */
export function precisionsDuCours({ pieces }: Cours): string[] {
    const ponderation = nommer(pieces, Piece.Ponderation);
    const [premiers, seconds] = [nommer(pieces, ...PIECES_DU_PUBLIC), nommer(pieces, Piece.Enseignant)].filter(Boolean);
    const lignes = [
        [nommer(pieces, Piece.Typologie), premiers],
        [seconds],
        [nommer(pieces, Piece.Site)],
        [nommer(pieces, Piece.NumSeance), nommer(pieces, Piece.Dates), ponderation && `${t("Pond")} ${ponderation}`],
        [nommer(pieces, Piece.Memo)],
    ];
    return lignes.map((ligne) => ligne.filter(Boolean).join(" · ")).filter(Boolean);
}

/** All but the subject and the hours, each with its title. `montrer` is for those who have a timetable. */
export function rubriquesDuCours(
    pieces: Pieces,
    montrer: (piece: Piece) => ComponentChildren,
): [titre: string, valeur: ComponentChildren][] {
    return [
        [t("Motif"), nommer(pieces, Piece.MotifAnnulation)],
        [t("Salle"), montrer(Piece.Salle)],
        [t("Site"), nommer(pieces, Piece.Site)],
        [t("Enseignant"), montrer(Piece.Enseignant)],
        [t("FicheDetailSeances.Public"), nommer(pieces, ...PIECES_DU_PUBLIC) && PIECES_DU_PUBLIC.map(montrer)],
        [t("Type"), nommer(pieces, Piece.Typologie)],
        [t("Client.Cours.NumeroSeance"), nommer(pieces, Piece.NumSeance)],
        [t("Client.Cours.Dates"), nommer(pieces, Piece.Dates)],
        [t("Pond"), nommer(pieces, Piece.Ponderation)],
        [t("Client.Cours.Memo"), nommer(pieces, Piece.Memo)],
        [t("Client.Cours.Contenu"), pieces[Piece.Programme] && <Contenus pieces={pieces} />],
    ];
}

/** What the programme says of the session, and its documents. */
export function Contenus({ pieces }: { pieces: Pieces }) {
    return pieces[Piece.Programme]?.map(({ libelle, detail, documents = [] }) => (
        <div class="pile contenu">
            <span>{libelle}</span>
            {detail && <span class="doux lignes">{detail}</span>}
            {documents.map((document) => (
                <LienDocument key={document.adresse} document={document} />
            ))}
        </div>
    ));
}

function nommer(pieces: Pieces, ...voulues: Piece[]): string {
    return libelles(voulues.flatMap((piece) => pieces[piece] ?? []));
}
