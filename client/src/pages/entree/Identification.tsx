import { useState } from "preact/hooks";
import type { Connexion, Utilisateur } from "../../appels/connexion";
import { Espace, ModeRecherche } from "../../appels/genres";
import { t } from "../../commun/textes";
import { Champ, Choix, type Option } from "../../controles/champs";
import { Dialogue } from "../../controles/Dialogue";
import { Formulaire } from "../../controles/Formulaire";
import { FinDeSession, MauvaisMotDePasse, Refus } from "../../protocole/erreurs";
import type { Article } from "../../protocole/valeurs";
import { Seuil } from "./Seuil";

interface Proprietes {
    connexion: Connexion;
    nomPropose: string;
    apresExpiration?: boolean;
    /** False when it is somebody else than was expected. */
    admettre: (utilisateur: Utilisateur) => Promise<boolean> | void;
    continuer: () => void;
    /** Over a page, for the name proposed and no other. */
    fermer?: () => void;
}

const ECHEC = "Identification.EchecIdentification";
const ECHEC_SANS_CASSE = "Identification.EchecIdentificationSansCaseSensitive";

/** Name and password stand in one form, for password managers. Only namesakes are asked one thing more. */
export function Identification(proprietes: Proprietes) {
    const { connexion, nomPropose, apresExpiration, admettre, continuer, fermer } = proprietes;
    const { espace, etablissement, nomEspace, modeIdentification: mode } = connexion.parametres;
    const [nom, setNom] = useState(fermer || mode === ModeRecherche.ParNom ? nomPropose : "");
    const [motDePasse, setMotDePasse] = useState("");
    const [homonymes, setHomonymes] = useState<Article[]>([]);
    const [choisi, setChoisi] = useState<Article>();

    function changerNom(autre: string): void {
        setNom(autre);
        setHomonymes([]);
        setChoisi(undefined);
    }

    async function designer(saisi: string): Promise<Article | undefined> {
        const candidats = await chercher(connexion, saisi);
        if (candidats.length > 1) {
            setHomonymes(candidats);
            throw new Refus(t("Client.Identification.Homonymes"));
        }
        return candidats[0];
    }

    /** Reads the fields themselves: a password manager fills and sends them before the page has been drawn again. */
    async function entrer(champs: FormData, choisi?: Article): Promise<void> {
        const saisi = String(champs.get("username")).trim();
        const personne = mode === ModeRecherche.ParIdentifiant ? saisi : (choisi ?? (await designer(saisi)));
        const utilisateur = personne && (await connexion.parMotDePasse(personne, String(champs.get("password"))));
        if (!utilisateur || (await admettre({ ...utilisateur, saisi })) === false) {
            throw new MauvaisMotDePasse(t(espace === Espace.Secretariat ? ECHEC_SANS_CASSE : ECHEC));
        }
    }

    /** Tries once more where the session has ended meanwhile, but for the namesakes: their numbers were its own. */
    async function envoyer(_: unknown, champs: FormData): Promise<void> {
        await entrer(champs, choisi).catch(async (erreur) => {
            if (!(erreur instanceof FinDeSession)) {
                throw erreur;
            }
            setChoisi(undefined);
            connexion.session.recommencer();
            await entrer(champs);
        });
    }

    const options: Option<Article | undefined>[] = [
        [undefined, ""],
        ...homonymes.map((homonyme) => [homonyme, homonyme.libelle] as const),
    ];
    const expiration = t("Client.Identification.Expiree");
    const formulaire = (
        <Formulaire envoyer={envoyer} surSucces={continuer} annonce="" action={t("SeConnecter")} annuler={fermer}>
            <Champ
                libelle={libelleDuNom(mode)}
                valeur={nom}
                changer={changerNom}
                name="username"
                autocomplete="username"
                autocapitalize="none"
                spellcheck={false}
                required
                readOnly={Boolean(fermer)}
                autofocus={!fermer}
            />
            {homonymes.length > 0 && (
                <Choix libelle={t("Client.Identification.Qui")} options={options} valeur={choisi} changer={setChoisi} />
            )}
            <Champ
                libelle={t("MotDePasse")}
                valeur={motDePasse}
                changer={setMotDePasse}
                type="password"
                name="password"
                autocomplete="current-password"
                required
                autofocus={Boolean(fermer)}
            />
        </Formulaire>
    );
    return fermer ? (
        <Dialogue titre={expiration} sousTitre={t("Client.Identification.Reprise")} fermer={fermer}>
            {formulaire}
        </Dialogue>
    ) : (
        <Seuil etablissement={etablissement} titre={nomEspace || t("SeConnecter")}>
            {apresExpiration && <p class="avis">{expiration}</p>}
            {formulaire}
        </Seuil>
    );
}

/** The server searches the start of the last name: what follows the first word is matched here if it finds nobody. */
async function chercher(connexion: Connexion, nom: string): Promise<Article[]> {
    const [premierMot = nom] = nom.split(" ");
    const minuscules = nom.toLowerCase();
    let candidats = await connexion.candidats(nom);
    if (candidats.length === 0 && premierMot !== nom) {
        candidats = (await connexion.candidats(premierMot)).filter(({ libelle }) => {
            const trouve = libelle.toLowerCase();
            return trouve.startsWith(minuscules) || minuscules.startsWith(`${trouve} `);
        });
    }
    const exacts = candidats.filter(({ libelle }) => libelle.toLowerCase() === minuscules);
    return exacts.length > 0 ? exacts : candidats;
}

function libelleDuNom(mode: ModeRecherche): string {
    if (mode === ModeRecherche.ParIdentifiant) {
        return t("Identification.Identifiant");
    }
    return mode === ModeRecherche.ParCode ? t("Code") : t("Nom");
}
