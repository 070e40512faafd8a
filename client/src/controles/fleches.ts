/** Lets the arrow keys walk through many small buttons, so many a row, that together take one stop of the Tab key. */
export function suivreLesFleches(evenement: KeyboardEvent, selecteur: string, parRangee = 0): void {
    const pas = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -parRangee, ArrowDown: parRangee }[evenement.key];
    const boutons = [...(evenement.currentTarget as HTMLElement).querySelectorAll<HTMLElement>(selecteur)];
    const rang = boutons.indexOf(evenement.target as HTMLElement);
    if (pas && rang >= 0) {
        evenement.preventDefault();
        boutons[rang + pas]?.focus();
    }
}
