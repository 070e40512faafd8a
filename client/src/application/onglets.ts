// Which page each sub-tab shows, whom it is about, and which one the address names.
import type { ComponentType } from "preact";
import { useLayoutEffect, useState } from "preact/hooks";
import { Espace, GENRE_DE_L_ONGLET, Genre, Onglet, estMobile } from "../appels/genres";
import type { OngletPublie } from "../appels/parametres";
import type { ProprietesPage, Visite } from "../commun/contexte";
import { pageDe } from "../commun/lieu";
import { aChangeDeLieu, reprendreLAdresse, suivreLAdresse } from "../commun/retour";
import { quitter } from "../controles/brouillons";
import { ReleveAbsences } from "../pages/absences/ReleveAbsences";
import { SaisieAbsences } from "../pages/absences/SaisieAbsences";
import { EmploiDuTemps } from "../pages/emploiDuTemps/EmploiDuTemps";
import { Recapitulatif } from "../pages/emploiDuTemps/Recapitulatif";
import { DemiJournees } from "../pages/indisponibilites/DemiJournees";
import { Voeux } from "../pages/indisponibilites/Voeux";
import { Compte } from "../pages/personnes/Compte";
import { Etudiants } from "../pages/personnes/Etudiants";
import { InfosPerso } from "../pages/personnes/InfosPerso";
import { Intervenants } from "../pages/personnes/Intervenants";
import { Scolarite } from "../pages/personnes/Scolarite";
import { Programmes } from "../pages/programmes/Programmes";
import { Demandes } from "../pages/salles/Demandes";
import { SallesAOuvrir } from "../pages/salles/SallesAOuvrir";
import { SallesAttitrees } from "../pages/salles/SallesAttitrees";
import { SallesLibres, SallesLibresMaintenant } from "../pages/salles/SallesLibres";
import type { Demarrage } from "./Portier";

interface Rubrique {
    Page: ComponentType<ProprietesPage>;
    /** The kinds that one chooses from, where they aren't those of the tab. */
    genres?: Genre[];
    genresAuSecretariat?: Genre[];
    /** The courses of a diploma's parts may be added. */
    avecLiens?: boolean;
}

export interface Position {
    onglet: OngletPublie;
    sousOnglet: OngletPublie;
}

const EMPLOI_DU_TEMPS: Rubrique = { Page: EmploiDuTemps, avecLiens: true };

export const RUBRIQUES: Partial<Record<Onglet, Rubrique>> = {
    [Onglet.MesDonnees]: EMPLOI_DU_TEMPS,
    [Onglet.Enseignants]: EMPLOI_DU_TEMPS,
    [Onglet.Diplomes]: EMPLOI_DU_TEMPS,
    [Onglet.Etudiants]: EMPLOI_DU_TEMPS,
    [Onglet.Salles]: EMPLOI_DU_TEMPS,
    [Onglet.Matiere]: EMPLOI_DU_TEMPS,
    [Onglet.CoursAnnules]: { Page: EmploiDuTemps },
    [Onglet.DebutDesCours]: { Page: Recapitulatif, avecLiens: true },
    [Onglet.SaisieProgramme]: { Page: Programmes },
    [Onglet.SaisieIndisponibilites]: { Page: DemiJournees },
    [Onglet.IndisponibilitesEnGrille]: { Page: Voeux, avecLiens: true },
    [Onglet.DemandesEnCours]: { Page: Demandes },
    [Onglet.SaisieAbsence]: { Page: SaisieAbsences, genresAuSecretariat: [Genre.Enseignant, Genre.Diplome] },
    [Onglet.ReleveAbsence]: { Page: ReleveAbsences, genres: [Genre.Etudiant] },
    [Onglet.ListeEtudiants]: { Page: Etudiants, genres: [Genre.Diplome] },
    [Onglet.ListeIntervenants]: { Page: Intervenants },
    [Onglet.SallesLibres]: { Page: SallesLibres, genres: [] },
    [Onglet.SallesLibresMaintenant]: { Page: SallesLibresMaintenant, genres: [] },
    [Onglet.SallesAttitrees]: { Page: SallesAttitrees, genresAuSecretariat: [Genre.Personnel] },
    [Onglet.SallesAOuvrir]: { Page: SallesAOuvrir, genresAuSecretariat: [Genre.Personnel] },
    [Onglet.Scolarite]: { Page: Scolarite },
    [Onglet.InformationsPersonnelles]: { Page: InfosPerso },
    [Onglet.Compte]: { Page: Compte },
};

/** Every sub-tab that the person may open, in order. In a mobile space each tab is its own sub-tab. */
export function positionsVisibles({ parametres, utilisateur }: Visite): Position[] {
    const estVisible = ({ genre }: OngletPublie) => !utilisateur?.ongletsInvisibles.includes(genre);
    return parametres.onglets
        .filter(estVisible)
        .flatMap((onglet) => {
            const sousOnglets = estMobile(parametres.espace) ? [onglet] : onglet.sousOnglets;
            return sousOnglets.map((sousOnglet) => ({ onglet, sousOnglet }));
        })
        .filter(({ sousOnglet }) => estVisible(sousOnglet) && sousOnglet.genre in RUBRIQUES);
}

/** The kinds among which one chooses whom a page is about; none where it is about the user, or nobody. */
export function genresAChoisir({ parametres, utilisateur }: Visite, { onglet, sousOnglet }: Position): Genre[] {
    const { genres, genresAuSecretariat } = RUBRIQUES[sousOnglet.genre]!;
    if (onglet.genre === Onglet.MesDonnees) {
        return [];
    }
    if (estMobile(parametres.espace)) {
        return genres ?? (utilisateur ? [] : [Genre.Etudiant]);
    }
    if (genresAuSecretariat) {
        return parametres.espace === Espace.Secretariat ? genresAuSecretariat : [];
    }
    const genre = GENRE_DE_L_ONGLET[onglet.genre];
    return genres ?? (genre === undefined ? [] : [genre]);
}

export const ancre = ({ onglet, sousOnglet }: Position) => `#/${onglet.genre}/${sousOnglet.genre}`;

/**
 * The one that the address names, so that the back button works; else the page's own, or the first. `arrivee` counts the
 * places that the address has named.
 */
export function usePosition(positions: Position[], demarrage: Demarrage): { position?: Position; arrivee: number } {
    const [{ nommee, arrivee }, setLieu] = useState({ nommee: pageDe(location.hash), arrivee: 0 });
    // Before the links show: a click that came before the listener would be lost.
    useLayoutEffect(() => {
        const changer = () => {
            suivreLAdresse();
            setLieu((avant) => ({ nommee: pageDe(location.hash), arrivee: avant.arrivee + 1 }));
        };
        const suivre = () => aChangeDeLieu() && quitter(changer, reprendreLAdresse);
        addEventListener("hashchange", suivre);
        return () => removeEventListener("hashchange", suivre);
    }, []);
    const deLOnglet = positions.filter(({ onglet }) => onglet.genre === demarrage.onglet);
    const position =
        positions.find((position) => ancre(position) === nommee) ??
        deLOnglet.find(({ sousOnglet }) => sousOnglet.genre === demarrage.sousOnglet) ??
        deLOnglet[0] ??
        positions[0];
    return { position, arrivee };
}
