import { useLayoutEffect, useState } from "preact/hooks";
import { estMobile } from "../appels/genres";
import { ContexteEtroit, ContexteVisite } from "../commun/contexte";
import { t } from "../commun/textes";
import { Attente, useCharge } from "../controles/Charge";
import { Erreur } from "../controles/messages";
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
                    admettre={(utilisateur) => portier.admettre(parametres, utilisateur)}
                    continuer={relire}
                />
            );
        case "visite":
            return (
                <ContexteVisite.Provider value={etape.visite}>
                    <Cadre demarrage={demarrage} sortir={() => portier.sortir().then(relire)} />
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
