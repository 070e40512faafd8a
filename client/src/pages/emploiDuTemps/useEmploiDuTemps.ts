import type { Consultation } from "../../appels/consultation";
import { demanderEmploiDuTemps, demanderPresence } from "../../appels/emploiDuTemps";
import { type Affichage, Onglet } from "../../appels/genres";
import { useCharge } from "../../controles/Charge";
import { type Etendue, usePeriode } from "../../controles/Periode";

/**
 * The courses of the period chosen. Which weeks may be asked for depends on the display, so that is read first;
 * and each value carries the consultation that it answers, since it stays in sight while the next one is on its way.
 */
export function useEmploiDuTemps(consultation: Consultation, affichage: Affichage, etendue?: Etendue) {
    const cadre = useCharge(async () => {
        const vue = { ...consultation, affichage };
        return { vue, presence: await demanderPresence(vue) };
    }, [consultation, affichage]);
    const surAppel = consultation.sousOnglet === Onglet.SaisieAbsence;
    const periode = usePeriode(cadre.valeur?.presence.consultables ?? [], etendue, surAppel);
    const cours = useCharge(async () => {
        if (!cadre.valeur || periode.semaines.length === 0) {
            return undefined;
        }
        return { ...cadre.valeur, ...(await demanderEmploiDuTemps(cadre.valeur.vue, periode.semaines)) };
    }, [cadre.valeur, periode.semaines.join()]);

    // After a failure the old week goes: it would stand under the dates of the new one.
    const erreur = cadre.erreur ?? cours.erreur;
    const charge = {
        valeur: erreur ? undefined : cours.valeur,
        erreur,
        enCours: cadre.enCours || cours.enCours,
        relire: cadre.relire,
    };
    const presence = cadre.valeur?.presence;
    return { charge, periode, presence, horsPeriode: presence !== undefined && periode.semaines.length === 0 };
}
