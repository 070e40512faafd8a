import { useState } from "preact/hooks";
import type { Consultation } from "../../appels/consultation";
import type { Cours } from "../../appels/cours";
import { type Etudiant, demanderEtudiants, demanderPhoto } from "../../appels/personnes";
import { type ProprietesPage, useVisite } from "../../commun/contexte";
import { dateSimple, duree } from "../../commun/dates";
import { parLibelle } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Bouton, BoutonIcone } from "../../controles/Bouton";
import { Case } from "../../controles/champs";
import { Zone, useCharge } from "../../controles/Charge";
import { Dialogue } from "../../controles/Dialogue";
import { Vide } from "../../controles/messages";
import { Photo } from "../../controles/Photo";
import { type Colonne, Tableau } from "../../controles/Tableau";
import type { Jour } from "../../protocole/valeurs";
import { Courrier, LienCourrier } from "./Courrier";

export function Etudiants({ consultation, titre }: ProprietesPage) {
    return (
        <>
            <Barre titre={titre} />
            <ListeDEtudiants consultation={consultation} />
        </>
    );
}

/** Those of the group consulted, or of a course. One writes to those who are ticked. */
export function ListeDEtudiants({ consultation, cours }: { consultation: Consultation; cours?: Cours }) {
    const { parametres, calendrier } = useVisite();
    const charge = useCharge(async () => parLibelle(await demanderEtudiants(consultation, cours)), []);
    const [coches, setCoches] = useState<Etudiant[]>([]);
    const [enPhoto, setEnPhoto] = useState<Etudiant>();
    const [redaction, setRedaction] = useState(false);
    const joignables = charge.valeur?.filter(({ email }) => email) ?? [];
    const tous = coches.length === joignables.length;

    const cocher = (etudiant: Etudiant, coche: boolean) =>
        setCoches(coche ? [...coches, etudiant] : coches.filter((autre) => autre !== etudiant));
    const date = (jour?: Jour) => jour !== undefined && dateSimple(jour);
    const nom = (etudiant: Etudiant) => (
        <div class="etudiant">
            <Case
                libelle={etudiant.libelle}
                valeur={coches.includes(etudiant)}
                inactif={!etudiant.email}
                changer={(coche) => cocher(etudiant, coche)}
            />
            {parametres.avecPhotos && (
                <BoutonIcone
                    icone="photo"
                    allure="discret"
                    libelle={`${t("Photo")} – ${etudiant.libelle}`}
                    agir={() => setEnPhoto(etudiant)}
                />
            )}
        </div>
    );
    const colonnes: (Colonne<Etudiant> | false)[] = [
        [t("Nom"), nom],
        [t("ListeEtudiants.Email"), ({ email }) => email && <LienCourrier email={email} />],
        !cours && [t("ListeEtudiants.DateNaissance"), ({ naissance }) => date(naissance)],
        !cours && [t("ListeEtudiants.DateEntree"), ({ entree }) => date(entree)],
        !cours && [t("ListeEtudiants.DateSortie"), ({ sortie }) => date(sortie)],
        [t("ListeEtudiants.AbsTitre"), ({ absences }) => absences > 0 && duree(calendrier, absences)],
    ];
    return (
        <Zone charge={charge}>
            {(etudiants) => (
                <>
                    {joignables.length > 0 && (
                        <div class="rangee commandes en-vue">
                            <span class="doux etire">{t("Client.Etudiants.Nombre", etudiants.length)}</span>
                            <Bouton agir={() => setCoches(tous ? [] : joignables)}>
                                {tous ? t("ListeEtudiants.ToutDecocher") : t("ListeEtudiants.ToutCocher")}
                            </Bouton>
                            <Bouton allure="principal" inactif={coches.length === 0} agir={() => setRedaction(true)}>
                                {t("ListeEtudiants.RedigerEmail")}
                                {coches.length > 0 && ` (${coches.length})`}
                            </Bouton>
                        </div>
                    )}
                    <Tableau
                        lignes={etudiants}
                        colonnes={colonnes}
                        vide={cours ? t("ListeEtudiants.AucunEtudiantCours") : t("ListeEtudiants.AucunEtudiant")}
                    />
                    {redaction && (
                        <Courrier
                            consultation={consultation}
                            destinataires={coches}
                            fermer={() => setRedaction(false)}
                        />
                    )}
                    {enPhoto && (
                        <Portrait consultation={consultation} etudiant={enPhoto} fermer={() => setEnPhoto(undefined)} />
                    )}
                </>
            )}
        </Zone>
    );
}

interface ProprietesPortrait {
    consultation: Consultation;
    etudiant: Etudiant;
    fermer: () => void;
}

function Portrait({ consultation, etudiant, fermer }: ProprietesPortrait) {
    const charge = useCharge(() => demanderPhoto(consultation, etudiant), []);
    return (
        <Dialogue titre={etudiant.libelle} fermer={fermer}>
            <Zone charge={charge}>
                {(adresse) =>
                    adresse ? (
                        <Photo adresse={adresse} nom={etudiant.libelle} />
                    ) : (
                        <Vide>{t("Client.Etudiants.SansPhoto")}</Vide>
                    )
                }
            </Zone>
        </Dialogue>
    );
}
