import type { ComponentChildren } from "preact";
import { Vide } from "./messages";

export type Colonne<T> = readonly [titre: string, cellule: (ligne: T) => ComponentChildren];

interface Proprietes<T> {
    lignes: readonly T[];
    colonnes: (Colonne<T> | false)[];
    /** Why there is no row. */
    vide: string;
    /** Keeps the columns that no row fills. */
    complet?: boolean;
}

/** On a phone each row becomes a card, headed by its first cell. */
export function Tableau<T>({ lignes, colonnes, vide, complet }: Proprietes<T>) {
    if (lignes.length === 0) {
        return <Vide>{vide}</Vide>;
    }
    const visibles = colonnes
        .flatMap((colonne) => (colonne ? { titre: colonne[0], cellules: lignes.map(colonne[1]) } : []))
        .filter(({ cellules }) => complet || cellules.some(Boolean));
    return (
        <div class="tableau">
            <table>
                <thead>
                    <tr>
                        {visibles.map(({ titre }) => (
                            <th scope="col">{titre}</th>
                        ))}
                    </tr>
                </thead>
                <tbody>
                    {lignes.map((_, rang) => (
                        <tr>
                            {visibles.map(({ titre, cellules }) => (
                                <td data-titre={titre}>{cellules[rang] ? <div>{cellules[rang]}</div> : null}</td>
                            ))}
                        </tr>
                    ))}
                </tbody>
            </table>
        </div>
    );
}

/** Names and their values; those without a value are left out. */
export function Definitions({ lignes }: { lignes: (readonly [string, ComponentChildren])[] }) {
    return (
        <dl>
            {lignes
                .filter(([, valeur]) => valeur)
                .map(([nom, valeur]) => (
                    <div>
                        <dt>{nom}</dt>
                        <dd>{valeur}</dd>
                    </div>
                ))}
        </dl>
    );
}
