import { useVisite } from "../../commun/contexte";
import { t } from "../../commun/textes";
import { BoutonIcone } from "../../controles/Bouton";
import { Champ } from "../../controles/champs";
import { type Jour, MS_PAR_JOUR, dateIso } from "../../protocole/valeurs";

/** A day of the planning's year. What is half typed changes nothing. */
export function ChoixDuJour({ jour, changer }: { jour: Jour; changer: (jour: Jour) => void }) {
    const { premiereDate, derniereDate } = useVisite().calendrier.grille;
    const dansLAnnee = (autre: Jour) => autre >= premiereDate && autre <= derniereDate;
    function saisir(texte: string): void {
        const autre = Date.parse(texte) / MS_PAR_JOUR;
        if (dansLAnnee(autre)) {
            changer(autre);
        }
    }
    return (
        <div class="rangee jour-choisi">
            <BoutonIcone
                icone="precedent"
                libelle={t("Client.JourPrecedent")}
                inactif={!dansLAnnee(jour - 1)}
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
                inactif={!dansLAnnee(jour + 1)}
                agir={() => changer(jour + 1)}
            />
        </div>
    );
}
