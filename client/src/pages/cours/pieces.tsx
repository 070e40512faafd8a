// The pieces of a course, as every page names and shows them.
import type { ComponentChildren } from "preact";
import type { Cours, Document, Pieces } from "../../appels/cours";
import { PIECES_DU_PUBLIC, Piece } from "../../appels/genres";
import type { Calendrier } from "../../commun/Calendrier";
import { dateLongue } from "../../commun/dates";
import { libelles } from "../../commun/listes";
import { t } from "../../commun/textes";

export function nomDuCours({ pieces }: Cours): string {
    return libelles(pieces[Piece.Matiere]) || t("Cours.Libelle");
}

export function momentDuCours(calendrier: Calendrier, cours: Cours): string {
    if (!calendrier.estPlace(cours.place)) {
        return t("NonPlace");
    }
    return `${dateLongue(calendrier.jourDe(cours))}, ${calendrier.horaire(cours)}`;
}

/** All but the subject and the hours, each with its title. */
export function rubriquesDuCours(): [titre: string, montrer: (pieces: Pieces) => ComponentChildren][] {
    const textes =
        (...voulues: Piece[]) =>
        (pieces: Pieces) =>
            libelles(voulues.flatMap((piece) => pieces[piece] ?? []));
    return [
        [t("Motif"), textes(Piece.MotifAnnulation)],
        [t("Salle"), textes(Piece.Salle)],
        [t("Site"), textes(Piece.Site)],
        [t("Enseignant"), textes(Piece.Enseignant)],
        [t("FicheDetailSeances.Public"), textes(...PIECES_DU_PUBLIC)],
        [t("Type"), textes(Piece.Typologie)],
        [t("Client.Cours.NumeroSeance"), textes(Piece.NumSeance)],
        [t("Client.Cours.Dates"), textes(Piece.Dates)],
        [t("Pond"), textes(Piece.Ponderation)],
        [t("Client.Cours.Memo"), textes(Piece.Memo)],
        [t("Client.Cours.Contenu"), contenus],
    ];
}

export function LienDocument({ document: { libelle, adresse } }: { document: Document }) {
    if (!adresse) {
        return <span>{libelle}</span>;
    }
    return (
        <a href={adresse} target="_blank" rel="noreferrer">
            {libelle}
        </a>
    );
}

function contenus(pieces: Pieces): ComponentChildren {
    return pieces[Piece.Programme]?.map(({ libelle, detail, documents = [] }) => (
        <div class="pile">
            <span>{libelle}</span>
            {detail && <span class="doux lignes">{detail}</span>}
            {documents.map((document) => (
                <LienDocument document={document} />
            ))}
        </div>
    ));
}
