import { type Salle, demanderSallesAttitrees } from "../../appels/salles";
import type { ProprietesPage } from "../../commun/contexte";
import { parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Zone, useCharge } from "../../controles/Charge";
import { type Colonne, Tableau } from "../../controles/Tableau";

export function SallesAttitrees({ consultation, titre }: ProprietesPage) {
    const charge = useCharge(() => demanderSallesAttitrees(consultation), []);
    const colonnes: Colonne<Salle>[] = [
        [t("Salle"), ({ libelle }) => libelle],
        [t("Capacite"), ({ capacite }) => capacite],
        [t("Site"), ({ site }) => site],
        [t("Client.Salles.Groupe"), ({ groupe }) => groupe],
        [t("Type"), ({ familles }) => familles.join(", ")],
    ];
    return (
        <>
            <Barre titre={titre} />
            <Zone charge={charge}>
                {(salles) => (
                    <Tableau lignes={parLibelle(salles)} colonnes={colonnes} vide={t("Client.Salles.AucuneAttitree")} />
                )}
            </Zone>
        </>
    );
}
