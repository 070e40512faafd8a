// The two names that the server's page knows: it calls `GTraductions.add` for each text, then `Start` once loaded.
import { render } from "preact";
import { Application } from "./application/Application";
import { GTraductions, t } from "./commun/textes";
import "./styles/base.css";
import "./styles/cadre.css";
import "./styles/controles.css";
import "./styles/emploiDuTemps.css";
import "./styles/pages.css";
import "./styles/contraste.css";
import "./styles/impression.css";

function Start(
    espace: number,
    genreAcces: number,
    onglet: number,
    sousOnglet: number,
    numero: number,
    _reserve1: number,
    _reserve2: number,
    nom: string,
    libelleRecherche: string,
): void {
    document.documentElement.lang = t("Client.Langue");
    poserViewport();
    const demarrage = { espace, genreAcces, onglet, sousOnglet, numero, nom, libelleRecherche };
    render(<Application demarrage={demarrage} />, document.getElementById("div")!);
}

/** Only the mobile pages come with one, and it forbids zooming. */
function poserViewport(): void {
    document.querySelector("meta[name=viewport]")?.remove();
    const viewport = { name: "viewport", content: "width=device-width, initial-scale=1" };
    document.head.append(Object.assign(document.createElement("meta"), viewport));
}

Object.assign(window, { GTraductions, Start });
