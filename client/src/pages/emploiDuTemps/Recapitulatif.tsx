import { useState } from "preact/hooks";
import { type Recapitulatif as Ligne, demanderRecapitulatif } from "../../appels/emploiDuTemps";
import { type ProprietesPage, useVisite } from "../../commun/contexte";
import { dateCourte, dureeTotale } from "../../commun/dates";
import { parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Bouton } from "../../controles/Bouton";
import { Zone, useCharge } from "../../controles/Charge";
import { Dialogue } from "../../controles/Dialogue";
import { type Colonne, Tableau } from "../../controles/Tableau";
import { ListeDeCours } from "../cours/ListeDeCours";

/** When each subject starts and ends, and its sessions. */
export function Recapitulatif({ consultation, titre }: ProprietesPage) {
    const { calendrier } = useVisite();
    const charge = useCharge(() => demanderRecapitulatif(consultation), [consultation]);
    const [ouverte, setOuverte] = useState<Ligne>();
    const quand = (seance: Ligne["premiere"]) => (
        <>
            {dateCourte(calendrier.jourDe(seance))} <span class="doux">{calendrier.debut(seance.place)}</span>
        </>
    );
    const colonnes: Colonne<Ligne>[] = [
        [
            t("Matiere"),
            (ligne) => (
                <Bouton allure="lien" agir={() => setOuverte(ligne)}>
                    {ligne.libelle}
                </Bouton>
            ),
        ],
        [t("DebutDesCours.Titre.PremiereSeance"), ({ premiere }) => quand(premiere)],
        [t("DebutDesCours.Titre.DerniereSeance"), ({ derniere }) => quand(derniere)],
        [t("Seances"), ({ nombre }) => nombre],
        [t("Duree"), ({ seances }) => dureeTotale(calendrier, seances)],
    ];
    return (
        <>
            <Barre titre={titre} />
            <Zone charge={charge}>
                {(lignes) => (
                    <Tableau lignes={parLibelle(lignes)} colonnes={colonnes} vide={t("DebutDesCours.AucunCours")} />
                )}
            </Zone>
            {ouverte && (
                <Dialogue large titre={ouverte.libelle} fermer={() => setOuverte(undefined)}>
                    <ListeDeCours cours={ouverte.seances} vide={t("Client.AucuneSeance")} />
                </Dialogue>
            )}
        </>
    );
}
