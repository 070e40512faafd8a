import assert from "node:assert/strict";
import { readFileSync, readdirSync } from "node:fs";
import { test } from "node:test";

function sources(dossier: string): string[] {
    return readdirSync(dossier, { withFileTypes: true }).flatMap((entree) => {
        const chemin = `${dossier}/${entree.name}`;
        return entree.isDirectory() ? sources(chemin) : readFileSync(chemin, "utf8");
    });
}

test("the client's own texts are exactly those that its pages ask for", () => {
    const demandees = new Set(sources("src").flatMap((source) => source.match(/(?<=")Client\.[\w.]+(?=")/g) ?? []));
    const lignes = readFileSync("textes.tsv", "utf8").trimEnd().split("\n");
    const declarees = lignes.map((ligne) => /^([\w.]+)\t[^\t]+$/.exec(ligne)?.[1] ?? ligne);
    assert.deepEqual(declarees.sort(), [...demandees].sort());
});
