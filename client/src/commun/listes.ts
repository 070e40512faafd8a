export function libelles(articles: readonly { libelle: string }[] = []): string {
    return articles.map(({ libelle }) => libelle).join(", ");
}

export function parLibelle<T extends { libelle: string }>(articles: readonly T[]): T[] {
    const { compare } = new Intl.Collator(document.documentElement.lang || undefined, { numeric: true });
    return [...articles].sort((a, b) => compare(a.libelle, b.libelle));
}

/** The same article among those that were read since. */
export function retrouver<T extends { numero?: string }>(
    articles: readonly T[],
    { numero }: { numero?: string },
): T | undefined {
    return articles.find((article) => article.numero === numero);
}

/** In the order in which each key first comes. */
export function grouper<T, K>(elements: readonly T[], cleDe: (element: T) => K): Map<K, T[]> {
    const groupes = new Map<K, T[]>();
    for (const element of elements) {
        const cle = cleDe(element);
        groupes.set(cle, [...(groupes.get(cle) ?? []), element]);
    }
    return groupes;
}

/** The set with the member in it, or out of it. */
export function avec(membres: readonly number[], membre: number, present: boolean): number[] {
    const autres = membres.filter((autre) => autre !== membre);
    return present ? [...autres, membre].sort((a, b) => a - b) : autres;
}

/** The map with the key set, or without it. */
export function avecValeur<K, V>(valeurs: ReadonlyMap<K, V>, cle: K, valeur: V | undefined): Map<K, V> {
    const copie = new Map(valeurs);
    if (valeur === undefined) {
        copie.delete(cle);
    } else {
        copie.set(cle, valeur);
    }
    return copie;
}

export function classes(...noms: (string | false | undefined)[]): string {
    return noms.filter(Boolean).join(" ");
}
