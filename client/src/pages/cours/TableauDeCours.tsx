import type { Cours } from "../../appels/cours";
import { Piece } from "../../appels/genres";
import { useVisite } from "../../commun/contexte";
import { dateCourte } from "../../commun/dates";
import { t } from "../../commun/textes";
import { Bouton } from "../../controles/Bouton";
import { type Colonne, Tableau } from "../../controles/Tableau";
import { nomDuCours, rubriquesDuCours } from "./pieces";

/** Sessions, one a row, with a column for each piece that one of them has. */
export function TableauDeCours({
    cours,
    vide,
    ouvrir,
}: {
    cours: Cours[];
    vide: string;
    ouvrir?: (cours: Cours) => void;
}) {
    const { calendrier } = useVisite();
    const estPlace = ({ place }: Cours) => calendrier.estPlace(place);
    const matiere = (seance: Cours) =>
        (ouvrir || seance.pieces[Piece.Matiere]) && (
            <span class="matiere" style={{ "--couleur": seance.couleur }}>
                {ouvrir ? (
                    <Bouton allure="lien" agir={() => ouvrir(seance)}>
                        {nomDuCours(seance)}
                    </Bouton>
                ) : (
                    nomDuCours(seance)
                )}{" "}
                {seance.annule && <strong class="etiquette alerte">{t("Cours.Annule")}</strong>}
            </span>
        );
    const colonnes: Colonne<Cours>[] = [
        [t("Matiere"), matiere],
        [
            t("Client.Date"),
            (seance) => (
                <span class="insecable">
                    {estPlace(seance) ? dateCourte(calendrier.jourDe(seance)) : t("NonPlace")}
                </span>
            ),
        ],
        [t("Heure"), (seance) => estPlace(seance) && <span class="insecable">{calendrier.horaire(seance)}</span>],
        ...rubriquesDuCours().map(([titre, montrer]): Colonne<Cours> => [titre, ({ pieces }) => montrer(pieces)]),
    ];
    return <Tableau lignes={cours} colonnes={colonnes} vide={vide} />;
}
