import { type Intervenant, demanderIntervenants } from "../../appels/personnes";
import type { ProprietesPage } from "../../commun/contexte";
import { parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Zone, useCharge } from "../../controles/Charge";
import { type Colonne, Tableau } from "../../controles/Tableau";
import { LienCourrier } from "./Courrier";

export function Intervenants({ consultation, titre }: ProprietesPage) {
    const charge = useCharge(() => demanderIntervenants(consultation), []);
    const colonnes: Colonne<Intervenant>[] = [
        [t("Nom"), ({ civilite, libelle }) => `${civilite} ${libelle}`],
        [t("Matiere"), ({ matieres }) => <span class="lignes">{matieres.join("\n")}</span>],
        [t("ListeIntervenants.Email"), ({ email }) => email && <LienCourrier email={email} />],
    ];
    return (
        <>
            <Barre titre={titre} />
            <Zone charge={charge}>
                {(intervenants) => (
                    <Tableau
                        lignes={parLibelle(intervenants)}
                        colonnes={colonnes}
                        vide={t("ListeIntervenants.AucunIntervenant")}
                    />
                )}
            </Zone>
        </>
    );
}
