import type { ComponentChildren } from "preact";

interface Proprietes {
    etablissement?: string;
    titre: string;
    children: ComponentChildren;
}

/** The frame of what shows outside a space: one card in the middle of the screen. */
export function Seuil({ etablissement, titre, children }: Proprietes) {
    return (
        <main class="seuil">
            <div class="carte">
                <div>
                    {etablissement && <p class="doux">{etablissement}</p>}
                    <h1>{titre}</h1>
                </div>
                {children}
            </div>
        </main>
    );
}
