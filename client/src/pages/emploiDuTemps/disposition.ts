import type { Creneau } from "../../appels/cours";

export interface Dispose<T> {
    creneau: T;
    /** Which of so many side by side it takes. */
    voie: number;
    voies: number;
}

/** Sets the courses of a day side by side where they overlap, and leaves the others their whole width. */
export function disposer<T extends Creneau>(creneaux: readonly T[]): Dispose<T>[] {
    const grappes: { fins: number[]; membres: { creneau: T; voie: number }[] }[] = [];
    for (const creneau of [...creneaux].sort((a, b) => a.place - b.place || b.duree - a.duree)) {
        if (!grappes.at(-1)?.fins.some((fin) => fin > creneau.place)) {
            grappes.push({ fins: [], membres: [] });
        }
        const { fins, membres } = grappes.at(-1)!;
        const libre = fins.findIndex((fin) => fin <= creneau.place);
        const voie = libre < 0 ? fins.length : libre;
        fins[voie] = creneau.place + creneau.duree;
        membres.push({ creneau, voie });
    }
    return grappes.flatMap(({ fins, membres }) => membres.map((membre) => ({ ...membre, voies: fins.length })));
}
