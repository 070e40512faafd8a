// The teachers, groups, rooms and room requests of a course that is being entered.
import { Piece } from "../../appels/genres";
import type { Participant } from "../../appels/saisieCours";
import { t } from "../../commun/textes";
import { Bouton } from "../../controles/Bouton";
import { Jeton } from "../../controles/Jeton";
import { Etat } from "../../protocole/ecriture";

interface Proprietes {
    titre: string;
    pieces: Piece[];
    tous: Participant[];
    permis: boolean;
    ajouter: () => void;
    changer: (tous: Participant[]) => void;
}

export function Participants({ titre, pieces, tous, permis, ajouter, changer }: Proprietes) {
    const presents = tous.filter(({ piece, etat }) => pieces.includes(piece) && etat !== Etat.Suppression);
    if (!permis && presents.length === 0) {
        return null;
    }
    return (
        <div class="participants" role="group" aria-label={titre}>
            <span>{titre}</span>
            <div>
                {presents.map((present) => (
                    <Jeton nom={present.libelle} retirer={permis ? () => changer(retirer(tous, present)) : undefined}>
                        {present.libelle} {present.public && <small>{present.public}</small>}
                    </Jeton>
                ))}
                {permis && (
                    <Bouton allure="lien" agir={ajouter}>
                        {t("Client.Ajouter")}
                    </Bouton>
                )}
            </div>
        </div>
    );
}

/** One who was taken off and comes back is as he was. */
export function ajouterParticipant(tous: Participant[], participant: Participant): Participant[] {
    const { numero, piece } = participant;
    const deja = tous.find(
        (autre) => autre.numero === numero && autre.piece === piece && !estUneAncienneDemande(autre),
    );
    if (!deja) {
        return [...tous, { ...participant, etat: Etat.Creation }];
    }
    return tous.map((autre) =>
        autre === deja && autre.etat === Etat.Suppression ? { ...autre, etat: undefined } : autre,
    );
}

/** Its number is a request's, which may by chance be a room's too. */
function estUneAncienneDemande({ piece, etat }: Participant): boolean {
    return piece === Piece.DemandeSalle && etat !== Etat.Creation;
}

function retirer(tous: Participant[], parti: Participant): Participant[] {
    if (parti.etat === Etat.Creation) {
        return tous.filter((autre) => autre !== parti);
    }
    return tous.map((autre) => (autre === parti ? { ...autre, etat: Etat.Suppression } : autre));
}
