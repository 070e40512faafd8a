import assert from "node:assert/strict";
import { test } from "node:test";
import { chiffrer, dechiffrer, demasquer, masquer, sansAleas } from "../src/protocole/codage";

// Text, key and frame, worked out with Python's hashlib and `openssl enc`; the filler is "A".
const CHIFFRES = [
    ["1", "", "360066CBE427C024545C2E4274C1531E00000000164F0CD1B7563AE3ED7D33C2D64DB6E91C"],
    ["quatorze signe", "clé", "D6027B517BF01B5C7F3C5371962D45470000000016D7C335E5D664BBA09C575F5A1A3EC5DB"],
    [
        "quinze signes !",
        "k",
        "5C7BAEB494D67122F53905C07697965100000000321BB2D63193A0E0D486A6DDB9650B9ACFE9EEBC082A83315BF6F6B2979AEC685C",
    ],
    [
        "Été__😀",
        "Mot de passe",
        "6773F7B9102AE35BD6958B83841470330000000016B0C338537D3C5305260C77831B07A39EE7BD362F0E135DA1C4A6D41DF597B30A",
    ],
] as const;

const MASQUES = [
    ["abc", "", "900150983CD24FB0D6963F7D28E17F720000000003bdd__"],
    ["", "clé", "A28CCA724A993E4D2632421255A6F0850000000000__"],
    ['<a L="Été"/>', "0123456789abcdef", "7CB7AC8AADCE5DAC808B45F73DF1957C0000000012=c!N>$Êvê$0@__"],
] as const;

test("the AES form is that of an independent program, and opens only with its key", () => {
    for (const [texte, cle, trame] of CHIFFRES) {
        assert.equal(
            chiffrer(texte, cle, (nombre) => "A".repeat(nombre)),
            trame,
        );
        assert.equal(dechiffrer(trame, cle), texte);
        assert.equal(dechiffrer(trame.toLowerCase(), cle), texte);
        assert.equal(dechiffrer(trame, cle + "x"), undefined);
    }
});

test("the shifted form is that of an independent program, and is checked against its key", () => {
    for (const [texte, cle, trame] of MASQUES) {
        assert.equal(masquer(texte, cle), trame);
        assert.equal(demasquer(trame, cle), texte);
        assert.equal(demasquer(trame, cle + "x"), undefined);
    }
});

test("what is no whole frame is refused, never taken as it stands", () => {
    for (const trame of ["", "1", CHIFFRES[2][2].slice(0, -32), CHIFFRES[0][2] + "0", MASQUES[0][2].slice(0, -3)]) {
        assert.equal(dechiffrer(trame, "k"), undefined);
        assert.equal(demasquer(trame, ""), undefined);
    }
});

test("a challenge is its first, third... characters", () => {
    assert.equal(sansAleas("a1b2c3"), "abc");
});
