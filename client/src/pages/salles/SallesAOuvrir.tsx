import { type SalleAOuvrir, demanderSallesAOuvrir } from "../../appels/salles";
import { type ProprietesPage, useVisite } from "../../commun/contexte";
import { dateLongue } from "../../commun/dates";
import { parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Zone, useCharge } from "../../controles/Charge";
import { type Colonne, Tableau } from "../../controles/Tableau";
import { useChaqueMinute } from "../../controles/useChaqueMinute";
import { ChoixDuJour, useJour } from "./ChoixDuJour";

/** In the order in which the rooms are opened. */
export function SallesAOuvrir({ consultation, titre }: ProprietesPage) {
    const { calendrier } = useVisite();
    const [jour, setJour] = useJour();
    const charge = useCharge(async () => {
        const salles = await demanderSallesAOuvrir(consultation, jour);
        return parLibelle(salles).sort((a, b) => a.ouverture.place - b.ouverture.place);
    }, [jour]);
    useChaqueMinute();
    const maintenant = jour === calendrier.aujourdhui() ? calendrier.placeActuelle() : undefined;
    const prochaine = charge.valeur?.find(({ ouverture }) => ouverture.place >= maintenant!)?.ouverture.place;
    const moment = (heure: string, enseignants: string[]) => (
        <>
            <b>{heure}</b> <span class="doux">{enseignants.join(", ")}</span>
        </>
    );
    const colonnes: Colonne<SalleAOuvrir>[] = [
        [
            t("Salle"),
            ({ libelle, ouverture }) => (
                <>
                    {libelle}{" "}
                    {ouverture.place === prochaine && <span class="etiquette">{t("Client.Salles.Prochaine")}</span>}
                </>
            ),
        ],
        [
            t("Client.Salles.Ouverture"),
            ({ ouverture }) => moment(calendrier.debut(ouverture.place), ouverture.enseignants),
        ],
        [
            t("Client.Salles.Fermeture"),
            ({ fermeture }) => moment(calendrier.fin(fermeture.place), fermeture.enseignants),
        ],
    ];
    const vide = calendrier.estOuvre(jour) ? t("SallesAOuvrir.AucuneSalleOF") : t("Client.Salles.JourNonOuvre");
    return (
        <>
            <Barre titre={titre} detail={dateLongue(jour)} />
            <div class="rangee commandes">
                <ChoixDuJour jour={jour} changer={setJour} />
            </div>
            <Zone charge={charge}>{(salles) => <Tableau lignes={salles} colonnes={colonnes} vide={vide} />}</Zone>
        </>
    );
}
