import { useMemo, useState } from "preact/hooks";
import type { Consultation } from "../appels/consultation";
import { Espace, type Onglet } from "../appels/genres";
import { useVisite } from "../commun/contexte";
import { avecValeur } from "../commun/listes";
import { quitter } from "../controles/brouillons";
import { MotDePasseOnglet } from "../pages/entree/MotDePasseOnglet";
import { ChoixDuSujet, RappelDuSujet, type Sujet } from "./Sujet";
import { type Position, RUBRIQUES, ancre, genresAChoisir } from "./onglets";

/** The page of a sub-tab, after what it needs: the tab's password, then whom it is about. Both are remembered. */
export function Contenu({ position }: { position: Position }) {
    const visite = useVisite();
    const [ouverts, setOuverts] = useState<Onglet[]>([]);
    const [sujets, setSujets] = useState(new Map<string, Sujet>());
    const { onglet, sousOnglet } = position;
    const { Page, avecLiens } = RUBRIQUES[sousOnglet.genre]!;
    const genres = genresAChoisir(visite, position);
    const sujet = sujets.get(genres.join());
    const changerSujet = (autre?: Sujet) =>
        quitter(
            () => setSujets(avecValeur(sujets, genres.join(), autre)),
            () => setSujets(new Map(sujets)), // the list of parts shows its old choice again
        );
    const consultation = useMemo<Consultation>(
        () => ({
            session: visite.session,
            onglet: onglet.genre,
            sousOnglet: sousOnglet.genre,
            recherche: genres.length > 0 ? (sujet?.partie ?? sujet?.ressource) : visite.utilisateur,
            liens: sujet?.liens,
        }),
        [position, sujet],
    );

    if (visite.parametres.espace === Espace.Invites && onglet.avecMotDePasse && !ouverts.includes(onglet.genre)) {
        const ouvrir = () => setOuverts([...ouverts, onglet.genre]);
        return (
            <MotDePasseOnglet key={onglet.genre} consultation={consultation} titre={onglet.libelle} ouvrir={ouvrir} />
        );
    }
    if (genres.length > 0 && !sujet) {
        return (
            <ChoixDuSujet key={ancre(position)} consultation={consultation} genres={genres} choisir={changerSujet} />
        );
    }
    return (
        <>
            {sujet && (
                <RappelDuSujet
                    key={sujet.ressource}
                    consultation={consultation}
                    sujet={sujet}
                    avecLiens={avecLiens}
                    changer={changerSujet}
                />
            )}
            <Page
                key={`${ancre(position)}/${consultation.recherche?.numero}`}
                consultation={consultation}
                titre={sousOnglet.libelle}
            />
        </>
    );
}
