// The two coded forms of a text. Both are framed alike: the MD5 of the text and its key, the text's length on ten
// digits, then the payload. Lengths and shifts count UTF-16 units; digests and the cipher take UTF-8 bytes.
import { md5 } from "@noble/hashes/legacy";
import { AES } from "@stablelib/aes";

const LONGUEUR_EMPREINTE = 32;
const LONGUEUR_ENTETE = 42;
const BLOC = 16;
const FIN = "__";

/** Mode 1: AES-128 under the MD5 of the key, after the end mark and a filler up to a multiple of 16 characters. */
export function chiffrer(texte: string, cle: string, alea = texteAleatoire): string {
    const complet = texte + FIN + alea(complement(texte.length + FIN.length));
    const octets = enOctets(complet);
    const blocs = new Uint8Array(octets.length + complement(octets.length));
    blocs.set(octets);
    return entete(complet, cle) + hexa(parBlocs("encryptBlock", blocs, cle));
}

/** Undefined when the text was coded under another key, or isn't a frame. */
export function dechiffrer(trame: string, cle: string): string | undefined {
    const charge = trame.slice(LONGUEUR_ENTETE);
    if (!/^[0-9a-f]+$/i.test(charge) || charge.length % (2 * BLOC) !== 0) {
        return undefined;
    }
    const clair = new TextDecoder().decode(parBlocs("decryptBlock", lireHexa(charge), cle));
    const complet = verifier(trame, clair.slice(0, longueur(trame)), cle);
    return complet?.slice(0, complet.lastIndexOf(FIN));
}

/** Mode 3: the units raised by 1 and 2 in turn. It hides nothing, and only proves that the key is known. */
export function masquer(texte: string, cle: string): string {
    return entete(texte, cle) + decaler(texte, +1) + FIN;
}

export function demasquer(trame: string, cle: string): string | undefined {
    const charge = trame.slice(LONGUEUR_ENTETE, LONGUEUR_ENTETE + longueur(trame));
    return verifier(trame, decaler(charge, -1), cle);
}

/** The server follows each character of a challenge with a random one. */
export function sansAleas(texte: string): string {
    return texte.replace(/(.)./gs, "$1");
}

export function texteAleatoire(nombre: number): string {
    return hexa(globalThis.crypto.getRandomValues(new Uint8Array(nombre))).slice(0, nombre);
}

function entete(texte: string, cle: string): string {
    return empreinte(texte, cle) + String(texte.length).padStart(LONGUEUR_ENTETE - LONGUEUR_EMPREINTE, "0");
}

function longueur(trame: string): number {
    return Number(trame.slice(LONGUEUR_EMPREINTE, LONGUEUR_ENTETE));
}

function verifier(trame: string, texte: string, cle: string): string | undefined {
    return trame.slice(0, LONGUEUR_EMPREINTE).toUpperCase() === empreinte(texte, cle) ? texte : undefined;
}

function decaler(texte: string, sens: number): string {
    let resultat = "";
    for (let i = 0; i < texte.length; i++) {
        resultat += String.fromCharCode(texte.charCodeAt(i) + sens * (1 + (i % 2)));
    }
    return resultat;
}

function parBlocs(operation: "encryptBlock" | "decryptBlock", octets: Uint8Array, cle: string): Uint8Array {
    const chiffreur = new AES(md5(enOctets(cle)));
    for (let i = 0; i < octets.length; i += BLOC) {
        const bloc = octets.subarray(i, i + BLOC);
        chiffreur[operation](bloc, bloc);
    }
    return octets;
}

const complement = (taille: number) => (BLOC - (taille % BLOC)) % BLOC;
const enOctets = (texte: string) => new TextEncoder().encode(texte);
const lireHexa = (texte: string) => Uint8Array.from(texte.match(/../g)!, (paire) => parseInt(paire, 16));
const hexa = (octets: Uint8Array) => Array.from(octets, enHexa).join("").toUpperCase();
const enHexa = (octet: number) => octet.toString(16).padStart(2, "0");
const empreinte = (texte: string, cle: string) => hexa(md5(enOctets(texte + cle)));
