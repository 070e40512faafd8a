import { useState } from "preact/hooks";
import { type AbsenceRelevee, demanderReleve } from "../../appels/absences";
import { type ProprietesPage, useVisite } from "../../commun/contexte";
import { dateCourte, dureeTotale } from "../../commun/dates";
import { libelles, parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { type Option, Segments } from "../../controles/champs";
import { Zone, useCharge } from "../../controles/Charge";
import { type Colonne, Tableau } from "../../controles/Tableau";

type Matiere = AbsenceRelevee["matieres"][number];

export function ReleveAbsences({ consultation, titre }: ProprietesPage) {
    const charge = useCharge(() => demanderReleve(consultation), []);
    const [justifiees, setJustifiees] = useState<boolean>();
    const filtres: Option<boolean | undefined>[] = [
        [undefined, t("Client.Absences.Toutes")],
        [true, t("Absence.AbsencesJustifies")],
        [false, t("Absence.AbsencesInjustifies")],
    ];
    return (
        <>
            <Barre titre={titre}>
                <Segments libelle={t("Motif")} options={filtres} valeur={justifiees} changer={setJustifiees} />
            </Barre>
            <Zone charge={charge}>
                {(absences) => (
                    <Releve
                        absences={absences.filter(
                            ({ motif }) => justifiees === undefined || motif.justifie === justifiees,
                        )}
                    />
                )}
            </Zone>
        </>
    );
}

function Releve({ absences }: { absences: AbsenceRelevee[] }) {
    const { calendrier } = useVisite();
    const temps = (matieres: Matiere[]) => dureeTotale(calendrier, matieres);
    function quand({ debut, fin }: AbsenceRelevee): string {
        const [premier, dernier] = [calendrier.jourDe(debut), calendrier.jourDe(fin)];
        const jourDeLaFin = premier === dernier ? "" : `${dateCourte(dernier)}, `;
        return `${dateCourte(premier)}, ${calendrier.debut(debut.place)} – ${jourDeLaFin}${calendrier.fin(fin.place)}`;
    }
    const colonnes: Colonne<AbsenceRelevee>[] = [
        [t("Absence.Date"), quand],
        [t("Matiere"), ({ matieres }) => libelles(matieres)],
        [t("Absence.HeuresCoursManques"), ({ matieres }) => temps(matieres)],
        [t("Motif"), ({ motif }) => motif.libelle],
        [
            t("Absence.Justifiee"),
            ({ motif }) => (
                <span class={`etiquette ${motif.justifie ? "succes" : "alerte"}`}>
                    {motif.justifie ? t("Oui") : t("Non")}
                </span>
            ),
        ],
    ];
    const manquees = absences.flatMap(({ matieres }) => matieres);
    const matieres = parLibelle([...new Map(manquees.map((matiere) => [matiere.libelle, matiere])).values()]);
    const totaux: Colonne<Matiere>[] = [
        [t("Matiere"), ({ libelle }) => libelle],
        [
            t("Absence.HeuresCoursManques"),
            ({ libelle }) => temps(manquees.filter((autre) => autre.libelle === libelle)),
        ],
    ];
    return (
        <>
            <Tableau lignes={absences} colonnes={colonnes} vide={t("Client.Absences.Aucune")} />
            {matieres.length > 0 && (
                <section class="colonne">
                    <h2>
                        {t("Absence.DetailParMatiere")} <small>{`${t("Total")} ${temps(manquees)}`}</small>
                    </h2>
                    <Tableau lignes={matieres} colonnes={totaux} vide="" />
                </section>
            )}
        </>
    );
}
