import assert from "node:assert/strict";
import { test } from "node:test";
import { lireAnnulation, lireCours, lireLegende } from "../src/appels/cours";
import { Piece } from "../src/appels/genres";
import { chaine, element } from "../src/protocole/ecriture";
import { Noeud, lireXml } from "../src/protocole/Noeud";
import {
    ecrireDate,
    ecrireEnsemble,
    lireAdresse,
    lireArticles,
    lireDate,
    lireEnsemble,
} from "../src/protocole/valeurs";

test("a document gives its attributes and texts, decoded once", () => {
    const racine = lireXml(`<?xml version="1.0"?>\r\n<R><a L="1 > 0 &amp;amp; &quot;é😀&quot;&#10;/" G="7"/>
        <b T="3">&lt;img&gt;&amp;amp;&lt;</b><c><a N="-1"></a></c><d T="2">TRUE</d></R>`);
    assert.deepEqual(
        racine.enfants.map(({ nom }) => nom),
        ["a", "b", "c", "d"],
    );
    assert.deepEqual(racine.un("a").article, { numero: "0", libelle: '1 > 0 &amp; "é😀"\n/', genre: 7 });
    assert.equal(racine.chaine("b"), "<img>&amp;<");
    assert.equal(racine.descendants("a").length, 2);
    assert.deepEqual([racine.booleen("d"), racine.booleen("z"), racine.un("z").nombre("z")], [true, false, 0]);
});

test("a request is ASCII, with an ampersand escaped twice in a typed text and once in an attribute", () => {
    assert.equal(chaine("a", "R&D <é>\0"), '<a T="3">R&#38;amp;D &#60;&#233;&#62;</a>');
    assert.equal(element("a", { L: '"R&D"\n😀', E: undefined }), '<a L="&#34;R&#38;D&#34;&#10;&#128512;"></a>');
});

test("sets and dates", () => {
    assert.deepEqual(["[]", "", "[0..2,7]", "[5..3]", "0110"].map(lireEnsemble), [[], [], [0, 1, 2, 7], [], [2, 3]]);
    assert.deepEqual([[], [9, 2, 1, 2, 4]].map(ecrireEnsemble), ["[]", "[1..2,4,9]"]);
    assert.deepEqual(["14/07/2025", "14/07/2025 06:00:00", ""].map(lireDate), [20283, 20283.25, undefined]);
    assert.equal(ecrireDate(20283), "14/07/2025");
});

test("article texts, with others nested in their information", () => {
    const cas: [string, [numero: string, libelle: string, genre: number, infos: string][]][] = [
        [
            "[$#N#40/3/$][$#N#41//5/$]",
            [
                ["40", "", 3, ""],
                ["41", "", 0, ""],
            ],
        ],
        ["12>[$#L#A/B [$ 5$]#N#0A1B/2/9/$]", [["0A1B", "A/B [$ 5$]", 2, ""]]],
        [
            "[$#L#S#N#1/5/#?#[$#L#F#N#2/$]#?#30$][$#N#3/$]",
            [
                ["1", "S", 5, "[$#L#F#N#2/$]#?#30"],
                ["3", "", 0, ""],
            ],
        ],
    ];
    for (const [texte, attendus] of cas) {
        assert.deepEqual(
            lireArticles(texte).map(({ numero, libelle, genre, infos }) => [numero, libelle, genre, infos]),
            attendus,
        );
    }
});

test("the link of a document stays on the site, whatever its name", () => {
    const cas = [
        [
            "cheminsecurise12AB/%C3%A9t%C3%A9%20%231.pdf?Session=7",
            "./cheminsecurise12AB/%C3%A9t%C3%A9%20%231.pdf?Session=7",
        ],
        ["javascript:alert(1)", "./javascript:alert(1)"],
        ["//ailleurs/x", "./ailleurs/x"],
        ["", ""],
    ] as const;
    cas.forEach(([texte, adresse]) => assert.equal(lireAdresse(texte), adresse));
});

test("a course's pieces follow the legend, where the other public takes four ranks", () => {
    const legende = lireLegende(lireXml('<L><Contenu G="0"/><Contenu G="16"/><Contenu G="3"/><Contenu G="11"/></L>'));
    const libelle =
        "[$#L#<B> Chimie#N#1/#?##P#true$]?!?![$#L#G1#N#2/$]?![$#L#<L2> TD 1#N#5/$]?!?![$#L#A#N#3/$][+][$#L#B#N#4/$]?!P[-]C[-]D[-]d.pdf#URL#u/d.pdf#/URL#?!";
    for (const [champs, domaine] of [
        ["", []],
        ["|[3..4]|", [3, 4]],
    ] as const) {
        const D = `21>4|1|#FF0000|false|true|true|false|true|1>02/11/2026>LEROY${champs}|${libelle}`;
        const { pieces, ...cours } = lireCours(new Noeud("Cours", { N: "AB", G: "3", D }), legende);
        assert.deepEqual(cours, {
            ...{ numero: "AB", semaine: 3, place: 21, duree: 4, couleur: "#FF0000", domaine, annule: false },
            ...{ verrouille: true, appelFait: false, modifiable: true, protege: false, demandes: 1 },
            joignables: { etudiants: true },
        });
        assert.deepEqual(
            Object.entries(pieces).map(
                ([piece, items]) => `${Piece[Number(piece)]} ${items.map((item) => item.libelle)}`,
            ),
            ["Matiere <B> Chimie", "Salle A,B", "Programme C", "Groupe G1", "TD TD 1 (L2)"],
        );
        assert.deepEqual(pieces[Piece.Programme]?.[0]?.documents, [{ libelle: "d.pdf", adresse: "./u/d.pdf" }]);
    }
});

test("a cancellation ends with its reason, and a colour that is none is grey", () => {
    const D = "5>2|url(x)|[7]|false|true|false|[$#L#Chimie#N#1/$]?!Grève";
    const annulation = lireAnnulation(new Noeud("AnnulationCours", { D }), [Piece.Matiere, Piece.MotifAnnulation]);
    assert.equal(annulation.pieces[Piece.MotifAnnulation]?.[0]?.libelle, "Grève");
    assert.equal(annulation.couleur, "#808080");
    assert.deepEqual(annulation.joignables, { etudiants: false, enseignants: true, appariteurs: false });
});
