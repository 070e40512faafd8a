// A teacher's programmes, one at a time, and his documents. Each change is saved as it is made.
import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import {
    type Chapitre,
    type DocumentJoint,
    type Programme,
    SaisieProgramme,
    type Service,
    demanderProgrammes,
} from "../../appels/programmes";
import { ANNEE } from "../../commun/Calendrier";
import type { ProprietesPage } from "../../commun/contexte";
import { libelles } from "../../commun/listes";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Bouton, BoutonIcone } from "../../controles/Bouton";
import { Champ, Choix } from "../../controles/champs";
import { Zone, useCharge } from "../../controles/Charge";
import { DialogueDeSaisie, useSaisie } from "../../controles/Formulaire";
import { Jeton } from "../../controles/Jeton";
import { Erreur, Vide } from "../../controles/messages";
import { LienDocument } from "../cours/pieces";
import { SaisieDuChapitre } from "./SaisieDuChapitre";

/** What each part of the page needs to open a dialog and make its entry. */
export interface Atelier {
    saisie: SaisieProgramme;
    documents: DocumentJoint[];
    servicesLibres: Service[];
    ouvrir: (dialogue: ComponentChildren) => void;
    suites: { relire: () => void; fermer: () => void };
}

export function Programmes({ consultation, titre }: ProprietesPage) {
    const charge = useCharge(() => demanderProgrammes(consultation, ANNEE), []);
    const [choisi, setChoisi] = useState<string>();
    const [dialogue, setDialogue] = useState<ComponentChildren>();
    const { programmes = [], documents = [], servicesLibres = [] } = charge.valeur ?? {};
    const programme = programmes.find(({ libelle }) => libelle === choisi) ?? programmes[0];
    const atelier: Atelier = {
        saisie: new SaisieProgramme(consultation),
        documents,
        servicesLibres,
        ouvrir: setDialogue,
        suites: { relire: charge.relire, fermer: () => setDialogue(undefined) },
    };
    const nommer = (ancien?: Programme) =>
        setDialogue(<Nom atelier={atelier} programme={ancien} choisir={setChoisi} />);
    const options = programmes.map(({ libelle }) => [libelle, libelle] as const);
    return (
        <>
            <Barre titre={titre}>
                {programmes.length > 1 && (
                    <Choix
                        muet
                        libelle={t("Client.Programme")}
                        options={options}
                        valeur={programme?.libelle}
                        changer={setChoisi}
                    />
                )}
                <Bouton allure="principal" agir={nommer}>
                    {t("Programme.Nouveau")}
                </Bouton>
            </Barre>
            <Zone charge={charge}>
                {() => (
                    <div class="programmes">
                        {programme ? (
                            <Detail atelier={atelier} programme={programme} renommer={() => nommer(programme)} />
                        ) : (
                            <Vide>{t("Client.Programme.Aucun")}</Vide>
                        )}
                        <Documents atelier={atelier} />
                    </div>
                )}
            </Zone>
            {dialogue}
        </>
    );
}

function Detail({ atelier, programme, renommer }: { atelier: Atelier; programme: Programme; renommer: () => void }) {
    const { saisie, ouvrir } = atelier;
    const { libelle, services, chapitres } = programme;
    const ordre = Math.max(0, ...chapitres.map((chapitre) => chapitre.ordre)) + 1;
    const nouveau: Chapitre = { libelle: "", descriptif: "", seances: 1, ordre, documents: [] };
    return (
        <section class="carte">
            <div class="rangee">
                <h2 class="etire">{libelle}</h2>
                <BoutonIcone
                    icone="modifier"
                    allure="discret"
                    libelle={t("Client.Programme.Renommer")}
                    agir={renommer}
                />
                <Supprimer atelier={atelier} nom={libelle} envoyer={() => saisie.supprimer(programme)} />
            </div>
            <div class="participants">
                <span>{t("Programme.ServicesAssocies")}</span>
                <div>
                    {services.map((service) => (
                        <Jeton
                            nom={nomDuService(service)}
                            retirer={() =>
                                confirmer(atelier, t("Client.Retirer", nomDuService(service)), () =>
                                    saisie.dissocier(programme, service),
                                )
                            }
                        />
                    ))}
                    <Bouton allure="lien" agir={() => ouvrir(<Association atelier={atelier} programme={programme} />)}>
                        {t("Client.Ajouter")}
                    </Bouton>
                </div>
            </div>
            <Chapitres atelier={atelier} programme={programme} />
            <div>
                <Bouton
                    agir={() => ouvrir(<SaisieDuChapitre atelier={atelier} programme={programme} initial={nouveau} />)}
                >
                    {t("Programme.Menu.AjouterContenu")}
                </Bouton>
            </div>
        </section>
    );
}

function Chapitres({ atelier, programme }: { atelier: Atelier; programme: Programme }) {
    const { saisie, ouvrir, suites } = atelier;
    const { chapitres } = programme;
    const { enCours, erreur, lancer } = useSaisie(suites);
    if (chapitres.length === 0) {
        return <Vide>{t("Client.Programme.SansContenu")}</Vide>;
    }
    const echanger = (a: Chapitre, b?: Chapitre) => ({
        inactif: !b,
        agir: () => lancer(() => saisie.intervertir(programme, a, b!)),
    });
    return (
        <div class="zone" aria-busy={enCours}>
            <Erreur erreur={erreur} />
            <ol class="chapitres">
                {chapitres.map((chapitre, rang) => (
                    <li key={chapitre.numero}>
                        <div class="pile etire">
                            <h3>
                                {chapitre.libelle}{" "}
                                <small>
                                    {t(
                                        chapitre.seances > 1 ? "Client.Programme.Seances" : "Client.Programme.Seance",
                                        chapitre.seances,
                                    )}
                                </small>
                            </h3>
                            {chapitre.descriptif && <p class="doux lignes">{chapitre.descriptif}</p>}
                            {chapitre.documents.map((document) => (
                                <LienDocument document={document} />
                            ))}
                        </div>
                        <div class="icones">
                            <BoutonIcone
                                icone="monter"
                                allure="discret"
                                libelle={t("Programme.Menu.IntervertirAnterieur")}
                                {...echanger(chapitre, chapitres[rang - 1])}
                            />
                            <BoutonIcone
                                icone="descendre"
                                allure="discret"
                                libelle={t("Programme.Menu.IntervertirPosterieur")}
                                {...echanger(chapitre, chapitres[rang + 1])}
                            />
                            <BoutonIcone
                                icone="modifier"
                                allure="discret"
                                libelle={t("Client.Modifier")}
                                agir={() =>
                                    ouvrir(
                                        <SaisieDuChapitre atelier={atelier} programme={programme} initial={chapitre} />,
                                    )
                                }
                            />
                            <Supprimer
                                atelier={atelier}
                                nom={chapitre.libelle}
                                envoyer={() => saisie.supprimerChapitre(programme, chapitre)}
                            />
                        </div>
                    </li>
                ))}
            </ol>
        </div>
    );
}

function Documents({ atelier }: { atelier: Atelier }) {
    return (
        <section class="carte">
            <h2>{t("Programme.DocumentsJoints")}</h2>
            {atelier.documents.length === 0 && <p class="doux">{t("Client.Programme.SansDocument")}</p>}
            {atelier.documents.map((document) => (
                <div class="document">
                    <LienDocument document={document} />
                    <Supprimer
                        atelier={atelier}
                        nom={document.libelle}
                        envoyer={() => atelier.saisie.supprimerDocument(document)}
                    />
                </div>
            ))}
        </section>
    );
}

function Nom({
    atelier,
    programme,
    choisir,
}: {
    atelier: Atelier;
    programme?: Programme;
    choisir: (nom: string) => void;
}) {
    const [nom, setNom] = useState(programme?.libelle ?? "");
    const envoyer = () => atelier.saisie.nommer(programme, nom.trim()).then(() => choisir(nom.trim()));
    return (
        <DialogueDeSaisie
            titre={programme ? t("Client.Programme.Renommer") : t("Programme.Nouveau")}
            envoyer={envoyer}
            {...atelier.suites}
        >
            <Champ libelle={t("Nom")} valeur={nom} changer={setNom} required autofocus />
        </DialogueDeSaisie>
    );
}

function Association({
    atelier: { saisie, servicesLibres, suites },
    programme,
}: {
    atelier: Atelier;
    programme: Programme;
}) {
    const [service, setService] = useState(servicesLibres[0]);
    const options = servicesLibres.map((libre) => [libre, nomDuService(libre)] as const);
    return (
        <DialogueDeSaisie
            titre={t("Client.Programme.Associer")}
            sousTitre={programme.libelle}
            inactif={!service}
            envoyer={() => saisie.associer(programme, service!)}
            {...suites}
        >
            {service ? (
                <Choix libelle={t("Cours.Libelle")} options={options} valeur={service} changer={setService} />
            ) : (
                <Vide>{t("Client.Programme.SansService")}</Vide>
            )}
        </DialogueDeSaisie>
    );
}

function Supprimer({ atelier, nom, envoyer }: { atelier: Atelier; nom: string; envoyer: () => Promise<void> }) {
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

function confirmer({ ouvrir, suites }: Atelier, titre: string, envoyer: () => Promise<void>): void {
    ouvrir(<DialogueDeSaisie danger titre={titre} action={t("Client.Confirmer")} envoyer={envoyer} {...suites} />);
}

function nomDuService({ matiere, enseignants, publics }: Service): string {
    return [matiere.libelle, libelles(publics), enseignants.length > 1 && libelles(enseignants)]
        .filter(Boolean)
        .join(" · ");
}
