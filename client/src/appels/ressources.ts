// The lists from which one chooses whom to see.
import { cardinal, chaine, genre, genreRecherche } from "../protocole/ecriture";
import type { Noeud } from "../protocole/Noeud";
import { type Article, lireArticles } from "../protocole/valeurs";
import { type Consultation, consulter } from "./consultation";
import { type Genre, ModeRecherche, estUnePartie } from "./genres";

export const TOUS = "*";

export async function chercherRessources(
    consultation: Consultation,
    genreCherche: Genre,
    mode: ModeRecherche,
    debut: string,
): Promise<Article[]> {
    const reponse = await consulter(
        { ...consultation, recherche: undefined },
        "FonctionRenvoyerListeDeRessource",
        cardinal("GenreRessource", genreCherche),
        genreRecherche(mode),
        chaine("NomRessource", debut),
    );
    return lireArticles(reponse.un("ListeRessources").donnees);
}

/** The TD and options of the diploma consulted, each after the name of its partition where they are grouped. */
export async function demanderParties(consultation: Consultation): Promise<Article[]> {
    const mode = genre("ModeRecherche", ModeRecherche.ParNom);
    return partiesSous(await consulter(consultation, "FonctionListeDeTDEtOptionDuDiplome", mode));
}

function partiesSous(pere: Noeud): Article[] {
    const prefixe = pere.nom === "Cumul" && estUnePartie(pere.genre) ? `${pere.libelle} › ` : "";
    return pere.enfants.flatMap((noeud) =>
        noeud.nom === "Ressource" && estUnePartie(noeud.genre)
            ? [{ ...noeud.article, libelle: prefixe + noeud.libelle }]
            : partiesSous(noeud),
    );
}
