import type { ComponentChildren } from "preact";
import { useLayoutEffect, useState } from "preact/hooks";
import type { Connexion } from "../appels/connexion";
import { estMobile } from "../appels/genres";
import { ContexteEtroit, ContexteReprise, ContexteVisite, type Reprise, type Visite } from "../commun/contexte";
import { t } from "../commun/textes";
import { Attente, useCharge } from "../controles/Charge";
import { Annonces, Erreur } from "../controles/messages";
import { Accueil } from "../pages/entree/Accueil";
import { Identification } from "../pages/entree/Identification";
import { Seuil } from "../pages/entree/Seuil";
import { Cadre } from "./Cadre";
import { type Demarrage, Portier } from "./Portier";

const ECRAN_ETROIT = "screen and (max-width: 760px)";

export function Application({ demarrage }: { demarrage: Demarrage }) {
    const etroit = useEtroitHorsImpression(estMobile(demarrage.espace));
    useLayoutEffect(() => void document.documentElement.classList.toggle("etroit", etroit), [etroit]);
    return (
        <ContexteEtroit.Provider value={etroit}>
            <Etapes demarrage={demarrage} />
            <Annonces />
        </ContexteEtroit.Provider>
    );
}

function Etapes({ demarrage }: { demarrage: Demarrage }) {
    const [portier] = useState(() => new Portier(demarrage));
    const { valeur: etape, erreur, enCours, relire } = useCharge(() => portier.avancer(), []);
    if (erreur) {
        return (
            <Seuil titre={t("Communication.PageIndisponible")}>
                <Erreur erreur={erreur} reessayer={relire} />
            </Seuil>
        );
    }
    if (enCours || !etape) {
        return <Attente />;
    }
    const { parametres } = etape;
    switch (etape.nom) {
        case "accueil":
            return <Accueil parametres={parametres} />;
        case "identification":
            return (
                <Identification
                    connexion={etape.connexion}
                    nomPropose={demarrage.libelleRecherche}
                    apresExpiration={etape.apresExpiration}
                    admettre={(utilisateur) => portier.admettre(etape.connexion.parametres, utilisateur)}
                    continuer={relire}
                />
            );
        case "visite":
            return (
                <ContexteVisite.Provider value={etape.visite}>
                    <Reprises portier={portier} visite={etape.visite} recommencer={relire}>
                        <Cadre demarrage={demarrage} sortir={() => (portier.sortir(), relire())} />
                    </Reprises>
                </ContexteVisite.Provider>
            );
        case "sortie":
            return (
                <Seuil titre={t("Client.Sortie.Titre")} etablissement={parametres.etablissement}>
                    <p>{t("Client.Sortie.Message")}</p>
                </Seuil>
            );
    }
}

interface ProprietesReprises {
    portier: Portier;
    visite: Visite;
    recommencer: () => void;
    children: ComponentChildren;
}

/** The password is asked over the entry that needs it. */
function Reprises({ portier, visite, recommencer, children }: ProprietesReprises) {
    const [attente, setAttente] = useState<{ connexion: Connexion; suite: () => void }>();
    const { session, utilisateur } = visite;
    const reprise: Reprise = {
        async demander(suite) {
            // Where it fails, the form says why nothing was sent.
            const connexion = await portier.rouvrir(visite).catch(() => null);
            if (connexion && utilisateur?.saisi !== undefined) {
                setAttente({ connexion, suite });
            }
            return connexion === undefined;
        },
        terminer: () => session.releve && recommencer(),
    };
    return (
        <>
            <ContexteReprise.Provider value={reprise}>{children}</ContexteReprise.Provider>
            {attente && (
                <Identification
                    connexion={attente.connexion}
                    nomPropose={utilisateur!.saisi!}
                    admettre={(revenu) => portier.relever(visite, attente.connexion, revenu)}
                    continuer={() => {
                        setAttente(undefined);
                        attente.suite();
                    }}
                    fermer={() => setAttente(undefined)}
                />
            )}
        </>
    );
}

/** A sheet of paper takes the whole week, whatever the screen. */
function useEtroitHorsImpression(toujours: boolean): boolean {
    const [requete] = useState(() => matchMedia(ECRAN_ETROIT));
    const [ecranEtroit, setEcranEtroit] = useState(requete.matches);
    const [impression, setImpression] = useState(false);
    useLayoutEffect(() => {
        requete.onchange = () => setEcranEtroit(requete.matches);
        addEventListener("beforeprint", () => setImpression(true));
        addEventListener("afterprint", () => setImpression(false));
    }, []);
    return (toujours || ecranEtroit) && !impression;
}
