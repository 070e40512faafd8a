import assert from "node:assert/strict";
import { test } from "node:test";
import { NumerosPerdus } from "../src/protocole/erreurs";
import { Releve } from "../src/protocole/Releve";
import type { Session } from "../src/protocole/Session";

/** Under which number the new session is told of article A, which the old one read in `avant`. */
async function suivre(avant: string, apres: string): Promise<string> {
    const questions: string[] = [];
    const ancienne = { echanges: new Map([["<Q/>", { reponse: avant, rang: 0 }]]) } as Session;
    const interroger = async (question: string) => (questions.push(question), question === "<Q/>" ? apres : "<R/>");
    await new Releve(ancienne, { interroger } as Session, new Map()).interroger('<Saisie N="A"/>');
    return /N="(\w+)"/.exec(questions.at(-1)!)![1]!;
}

test("under a new session an article is found again by what is said about it, and never taken for another", async () => {
    const cours = (numero: string, creneau: string, matiere = "Graphes") =>
        `<Cours G="10" N="${numero}" D="${creneau}|3|#7FB2F0|true|[$#L#${matiere}#N#C${numero}/$]"/>`;
    const salles = (...noms: string[]) => `<Salles D="${noms.map((nom) => `[$#L#${nom}/$]`).join("")}"/>`;
    for (const [avant, apres] of [
        [cours("A", "204>8|[3..12]"), cours("F", "12>8|[3..12]", "Analyse") + cours("E", "204>8|[3..12]")],
        [cours("A", "204>8|[3..12]") + cours("B", "4>8|[10]"), cours("E", "206>6|[10]") + cours("F", "4>8|[10]")],
    ]) {
        assert.equal(await suivre(avant!, apres!), "E");
    }
    for (const [avant, apres] of [
        [salles("B012#N#A", "C1#N#B"), salles("B014#N#E", "C1#N#F")],
        [cours("A", "204>8", "TD 1"), cours("E", "204>8", "TD 2")],
        [cours("A", "4>8") + cours("B", "8>8"), cours("E", "12>8") + cours("F", "16>8")],
        [cours("A", "4>8"), ""],
    ]) {
        await assert.rejects(suivre(avant!, apres!), NumerosPerdus);
    }
});
