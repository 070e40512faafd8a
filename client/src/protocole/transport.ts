import { Injoignable, NonPublie } from "./erreurs";

/** Posts a form to an address relative to the page, and gives the body of the answer. */
export type Poster = (
    adresse: string,
    corps: URLSearchParams | FormData,
    surProgression?: (part: number) => void,
) => Promise<string>;

const DELAI_APPEL_MS = 60_000;
const INTROUVABLE = 404;
const SERVICE_INDISPONIBLE = 503;

/** Not `fetch`, which doesn't tell how far an upload is. */
export const poster: Poster = (adresse, corps, surProgression) =>
    new Promise((resoudre, rejeter) => {
        const requete = new XMLHttpRequest();
        requete.open("POST", adresse);
        if (surProgression) {
            requete.upload.onprogress = ({ loaded, total }) => surProgression(loaded / total);
        } else {
            requete.timeout = DELAI_APPEL_MS;
        }
        requete.onloadend = () => {
            if (requete.status === 200) {
                resoudre(requete.responseText);
            } else {
                rejeter(requete.status === SERVICE_INDISPONIBLE ? new NonPublie() : new Injoignable());
            }
        };
        requete.send(corps);
    });

/** Only when the server says so: any other failure is for the browser to show. A coded link answers no HEAD. */
export async function estIntrouvable(adresse: string): Promise<boolean> {
    const reponse = await fetch(adresse, { cache: "no-store" }).catch(() => undefined);
    void reponse?.body?.cancel();
    return reponse?.status === INTROUVABLE;
}
