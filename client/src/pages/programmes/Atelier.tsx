import type { ComponentChildren } from "preact";
import type { DocumentJoint, SaisieProgramme, Service } from "../../appels/programmes";
import { t } from "../../commun/textes";
import { BoutonIcone } from "../../controles/Bouton";
import { DialogueDeSaisie } from "../../controles/Formulaire";

/** What each part of the page needs to open a dialog and make its entry. */
export interface Atelier {
    saisie: SaisieProgramme;
    documents: DocumentJoint[];
    servicesLibres: Service[];
    ouvrir: (dialogue: ComponentChildren) => void;
    suites: { relire: () => void; fermer: () => void };
}

export function Supprimer({ atelier, nom, envoyer }: { atelier: Atelier; nom: string; envoyer: () => Promise<void> }) {
    const libelle = t("Client.SupprimerNom", nom);
    return (
        <BoutonIcone
            icone="supprimer"
            allure="discret"
            libelle={libelle}
            agir={() => confirmer(atelier, libelle, envoyer)}
        />
    );
}

export function confirmer({ ouvrir, suites }: Atelier, acte: string, envoyer: () => Promise<void>): void {
    const titre = t("Client.Question", acte);
    ouvrir(<DialogueDeSaisie danger titre={titre} action={t("Client.Confirmer")} envoyer={envoyer} {...suites} />);
}
