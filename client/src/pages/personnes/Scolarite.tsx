import { demanderScolarite } from "../../appels/personnes";
import type { ProprietesPage } from "../../commun/contexte";
import { dateSimple } from "../../commun/dates";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Zone, useCharge } from "../../controles/Charge";
import { Jeton } from "../../controles/Jeton";
import { Vide } from "../../controles/messages";
import { Tableau } from "../../controles/Tableau";

export function Scolarite({ consultation, titre }: ProprietesPage) {
    const charge = useCharge(() => demanderScolarite(consultation), []);
    return (
        <div class="colonne">
            <Barre titre={titre} />
            <Zone charge={charge}>
                {({ actuels, historique }) => (
                    <>
                        <h2>{t("Scolarite.TitrePromosTdsOptionsActuels")}</h2>
                        {actuels.length === 0 && <Vide>{t("Client.Scolarite.Aucune")}</Vide>}
                        <div class="rangee">
                            {actuels.map((nom) => (
                                <Jeton nom={nom} />
                            ))}
                        </div>
                        <h2>{t("Scolarite.TitreHistorique")}</h2>
                        <Tableau
                            lignes={historique}
                            colonnes={[
                                [t("Nom"), ({ libelle }) => libelle],
                                [t("ListeEtudiants.DateEntree"), ({ entree }) => entree && dateSimple(entree)],
                                [t("ListeEtudiants.DateSortie"), ({ sortie }) => sortie && dateSimple(sortie)],
                            ]}
                            vide={t("Client.Scolarite.Aucune")}
                        />
                    </>
                )}
            </Zone>
        </div>
    );
}
