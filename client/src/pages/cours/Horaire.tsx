import type { Brouillon } from "../../appels/saisieCours";
import { useVisite } from "../../commun/contexte";
import { duree, nomDuJour } from "../../commun/dates";
import { t } from "../../commun/textes";
import { Choix } from "../../controles/champs";
import { suite } from "../../protocole/valeurs";

interface Proprietes {
    brouillon: Brouillon;
    changer: (changement: Partial<Brouillon>) => void;
    inactif: boolean;
}

export function Horaire({ brouillon, changer, inactif }: Proprietes) {
    const { calendrier } = useVisite();
    const { placesParJour } = calendrier.grille;
    const colonne = calendrier.colonne(brouillon.place);
    const rang = calendrier.rang(brouillon.place);
    const placer = (autreColonne: number, autreRang: number) =>
        changer({ place: calendrier.place(autreColonne, autreRang) });
    const jours = calendrier.colonnes.map((autre) => [autre, nomDuJour(calendrier.jour(1, autre))] as const);
    const debuts = suite(0, placesParJour - 1).map((autre) => [autre, calendrier.debut(autre)] as const);
    const durees = suite(1, placesParJour - rang).map((places) => [places, duree(calendrier, places)] as const);
    return (
        <div class="rangee">
            <Choix
                libelle={t("Client.Periode.Jour")}
                options={jours}
                valeur={colonne}
                inactif={inactif}
                changer={(autre) => placer(autre, rang)}
            />
            <Choix
                libelle={t("Heure")}
                options={debuts}
                valeur={rang}
                inactif={inactif}
                changer={(autre) => placer(colonne, autre)}
            />
            <Choix
                libelle={t("Duree")}
                options={durees}
                valeur={brouillon.duree}
                inactif={inactif}
                changer={(places) => changer({ duree: places })}
            />
        </div>
    );
}
