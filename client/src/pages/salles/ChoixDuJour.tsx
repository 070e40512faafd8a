import { useState } from "preact/hooks";
import { useVisite } from "../../commun/contexte";
import { lireJour } from "../../commun/dates";
import { jourNomme, noterLieu } from "../../commun/lieu";
import { t } from "../../commun/textes";
import { BoutonIcone } from "../../controles/Bouton";
import { Champ } from "../../controles/champs";
import { type Jour, dateIso } from "../../protocole/valeurs";

/** That of the address, or the next working one. */
export function useJour() {
    const { calendrier } = useVisite();
    const usuel = calendrier.prochainJourOuvre();
    const [jour, setJour] = useState(jourNomme(calendrier) ?? usuel);
    function changer(autre: Jour): void {
        noterLieu({ date: autre === usuel ? undefined : dateIso(autre) });
        setJour(autre);
    }
    return [jour, changer] as const;
}

/** A day of the planning's year. What is half typed changes nothing. */
export function ChoixDuJour({ jour, changer }: { jour: Jour; changer: (jour: Jour) => void }) {
    const { calendrier } = useVisite();
    const { premiereDate, derniereDate } = calendrier.grille;
    function saisir(texte: string): void {
        const autre = lireJour(texte);
        if (calendrier.contient(autre)) {
            changer(autre);
        }
    }
    return (
        <div class="rangee jour-choisi">
            <BoutonIcone
                icone="precedent"
                libelle={t("Client.JourPrecedent")}
                inactif={!calendrier.contient(jour - 1)}
                agir={() => changer(jour - 1)}
            />
            <Champ
                libelle={t("Client.Date")}
                type="date"
                min={dateIso(premiereDate)}
                max={dateIso(derniereDate)}
                valeur={dateIso(jour)}
                changer={saisir}
            />
            <BoutonIcone
                icone="suivant"
                libelle={t("Client.JourSuivant")}
                inactif={!calendrier.contient(jour + 1)}
                agir={() => changer(jour + 1)}
            />
        </div>
    );
}
