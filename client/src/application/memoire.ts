// The server knows a browser by no cookie: a session opened by password is kept in the tab's storage, so that a
// reload neither loses it nor leaves its slot held. Where the browser refuses storage, a reload asks for the password.
import type { Utilisateur } from "../appels/connexion";
import type { Espace } from "../appels/genres";
import type { Parametres } from "../appels/parametres";
import type { EtatSession } from "../protocole/Session";

export interface Souvenir {
    etat: EtatSession;
    parametres: Parametres;
    utilisateur: Utilisateur;
}

const cle = (espace: Espace) => `sylvaro.session.${espace}`;

export function retenir(souvenir: Souvenir): boolean {
    try {
        sessionStorage.setItem(cle(souvenir.parametres.espace), JSON.stringify(souvenir));
        return true;
    } catch {
        return false;
    }
}

export function retrouver(espace: Espace): Souvenir | undefined {
    try {
        return JSON.parse(sessionStorage.getItem(cle(espace)) ?? "null") ?? undefined;
    } catch {
        return undefined;
    }
}

export function oublier(espace: Espace): void {
    if (retrouver(espace)) {
        sessionStorage.removeItem(cle(espace));
    }
}
