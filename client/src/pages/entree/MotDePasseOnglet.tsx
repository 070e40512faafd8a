import { useState } from "preact/hooks";
import { ouvrirOnglet } from "../../appels/connexion";
import { type ProprietesPage, useVisite } from "../../commun/contexte";
import { t } from "../../commun/textes";
import { Barre } from "../../controles/Barre";
import { Champ } from "../../controles/champs";
import { Formulaire } from "../../controles/Formulaire";
import { MauvaisMotDePasse } from "../../protocole/erreurs";

export function MotDePasseOnglet({ consultation, titre, ouvrir }: ProprietesPage & { ouvrir: () => void }) {
    const { challengeBis } = useVisite().parametres;
    const [motDePasse, setMotDePasse] = useState("");
    async function verifier(): Promise<void> {
        if (!(await ouvrirOnglet(consultation, challengeBis, motDePasse))) {
            throw new MauvaisMotDePasse(t("MotDePasseIncorrect"));
        }
    }
    return (
        <div class="colonne">
            <Barre titre={titre} />
            <div class="carte">
                <Formulaire envoyer={verifier} surSucces={ouvrir} annonce="" action={t("Valider")}>
                    <p>{t("MessageCasMDPPourAccesOnglet")}</p>
                    <Champ
                        libelle={t("MotDePasse")}
                        valeur={motDePasse}
                        changer={setMotDePasse}
                        type="password"
                        autocomplete="off"
                        required
                    />
                </Formulaire>
            </div>
        </div>
    );
}
