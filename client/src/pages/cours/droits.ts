import type { Consultation } from "../../appels/consultation";
import type { Cours } from "../../appels/cours";
import type { Presence } from "../../appels/emploiDuTemps";
import { Affichage, Espace, Genre, Onglet, gereLesCours } from "../../appels/genres";
import type { Visite } from "../../commun/contexte";

export type Droits = ReturnType<typeof droitsSurLesCours>;

/** What the pages offer to do to the courses of a timetable. The data server has the last word. */
export function droitsSurLesCours(
    visite: Visite,
    consultation: Consultation,
    presence?: Pick<Presence, "salleInterdite">,
) {
    const permis = visite.preferences.autorisations;
    const edition = presence !== undefined && estEditable(visite, consultation);
    const genre = consultation.recherche?.genre;
    const avecSalle = permis.demanderSalle || permis.saisirSalle;
    const estOuvert = (cours: Cours) =>
        edition &&
        Boolean(cours.modifiable) &&
        (permis.modifierVerrouilles || !cours.verrouille) &&
        !visite.calendrier.estCloturee(cours.semaine);
    const deplacer = (cours: Cours) => estOuvert(cours) && !cours.protege && permis.modifierCours;
    const saisirSalle = (cours?: Cours) => permis.saisirSalle && (!cours?.protege || permis.saisirSalleSiProtege);
    const creerDansLaSalle = avecSalle && !presence?.salleInterdite;
    return {
        creer: edition && permis.creerCours && genre !== Genre.Etudiant && (genre !== Genre.Salle || creerDansLaSalle),
        deplacer,
        saisirSalle,
        /** Were it only for its rooms. */
        modifier: (cours: Cours) =>
            deplacer(cours) || (estOuvert(cours) && (permis.demanderSalle || saisirSalle(cours))),
        supprimer: (cours: Cours) => estOuvert(cours) && !cours.protege && permis.supprimerCours,
    };
}

function estEditable({ parametres, preferences, utilisateur }: Visite, consultation: Consultation): boolean {
    if (!gereLesCours(parametres.espace) || consultation.affichage === Affichage.Liste) {
        return false;
    }
    const secretariat = parametres.espace === Espace.Secretariat;
    switch (consultation.sousOnglet) {
        case Onglet.MesDonnees:
        case Onglet.Diplomes:
            return true;
        case Onglet.Enseignants:
            return secretariat || consultation.recherche?.numero === utilisateur?.numero;
        case Onglet.Salles:
            return secretariat || preferences.autorisations.demanderSalle;
        case Onglet.Etudiants:
            return secretariat;
        default:
            return false;
    }
}
