// The browser's own fields, each with its label.
import type { InputHTMLAttributes } from "preact";

interface Proprietes<T> {
    libelle: string;
    valeur: T;
    changer: (valeur: T) => void;
    inactif?: boolean;
}

export type Option<T> = readonly [valeur: T, libelle: string];

export function Champ({ libelle, valeur, changer, inactif, ...attributs }: Proprietes<string> & InputHTMLAttributes) {
    return (
        <label class="champ">
            <span>{libelle}</span>
            <input
                {...attributs}
                value={valeur}
                disabled={inactif}
                onInput={({ currentTarget }) => changer(currentTarget.value)}
            />
        </label>
    );
}

export function Texte(proprietes: Proprietes<string> & { lignes?: number; requis?: boolean }) {
    const { libelle, valeur, changer, inactif, lignes = 3, requis } = proprietes;
    return (
        <label class="champ">
            <span>{libelle}</span>
            <textarea
                rows={lignes}
                required={requis}
                value={valeur}
                disabled={inactif}
                onInput={({ currentTarget }) => changer(currentTarget.value)}
            />
        </label>
    );
}

export function Case({ libelle, valeur, changer, inactif }: Proprietes<boolean>) {
    return (
        <label class="case">
            <input
                type="checkbox"
                checked={valeur}
                disabled={inactif}
                onChange={({ currentTarget }) => changer(currentTarget.checked)}
            />
            <span>{libelle}</span>
        </label>
    );
}

/** In a bar of tools the chosen option speaks for itself: `muet` keeps the label for screen readers. */
export function Choix<T>(proprietes: Proprietes<T> & { options: Option<T>[]; muet?: boolean }) {
    const { libelle, valeur, changer, inactif, options, muet } = proprietes;
    return (
        <label class="champ">
            <span class={muet ? "muet" : undefined}>{libelle}</span>
            <select
                value={options.findIndex(([option]) => option === valeur)}
                disabled={inactif}
                onChange={({ currentTarget }) => changer(options[currentTarget.selectedIndex]![0])}
            >
                {options.map(([, texte], rang) => (
                    <option value={rang}>{texte}</option>
                ))}
            </select>
        </label>
    );
}

/** A choice among two or three, all in sight. */
export function Segments<T>({ libelle, valeur, changer, options }: Proprietes<T> & { options: Option<T>[] }) {
    return (
        <div class="segments" role="group" aria-label={libelle}>
            {options.map(([option, texte]) => (
                <button type="button" aria-pressed={option === valeur} onClick={() => changer(option)}>
                    {texte}
                </button>
            ))}
        </div>
    );
}
