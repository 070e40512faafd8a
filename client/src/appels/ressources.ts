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

/** A diploma and its TD and options, each after the name of its partition where they are grouped. One of them may ask too. */
export async function demanderParties(consultation: Consultation) {
    const mode = genre("ModeRecherche", ModeRecherche.ParNom);
    const reponse = await consulter(consultation, "FonctionListeDeTDEtOptionDuDiplome", mode);
    return { diplome: reponse.un("Ressource").article, parties: partiesSous(reponse) };
}

function partiesSous(pere: Noeud): Article[] {
    const prefixe = pere.nom === "Cumul" && estUnePartie(pere.genre) ? `${pere.libelle} › ` : "";
    return pere.enfants.flatMap((noeud) =>
        noeud.nom === "Ressource" && estUnePartie(noeud.genre)
            ? [{ ...noeud.article, libelle: prefixe + noeud.libelle }]
            : partiesSous(noeud),
    );
}
