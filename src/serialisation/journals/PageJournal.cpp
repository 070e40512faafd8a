#include "serialisation/journals/PageJournal.h"

#include "foundation/text/EntitesSgml.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/text/Texte.h"

namespace {

constexpr Char MarqueOrdreOctets = 0xFEFF;

constexpr VueChaine ScriptsCommuns =
    uR"page(
var Textes = {};

function Echapper (ATexte) {
  return ATexte.replace (/&/g, "&amp;").replace (/</g, "&lt;").replace (/>/g, "&gt;").replace (/"/g, "&quot;");
}
function CelluleHtml (AClasse, AHtml, AAttributs) {
  return '<TD class="' + AClasse + '" ' + (AAttributs || "") + ">" + (AHtml || "&nbsp;") + "</TD>";
}
function Cellule (AClasse, ATexte, AAttributs) {
  return CelluleHtml (AClasse, Echapper (ATexte || ""), AAttributs);
}
function Tableau (ATitres, AEvenements, AValeur, ACellules) {
  var lignes = ["<TR>" + ATitres + "</TR>"], couleurs = ["#FFFFFF", "#F3F3F3"], couleur = 0;
  AEvenements.forEach ((AEvenement, i) => {
    if (i > 0 && AValeur (AEvenement) !== AValeur (AEvenements[i - 1]))
      couleur = 1 - couleur;
    var cellules = ACellules (AEvenement);
    if (cellules)
      lignes.push ('<TR bgcolor="' + couleurs[couleur] + '">' + cellules + "</TR>");
  });
  return '<TABLE border="0" cellspacing="0" cellpadding="0">' + lignes.join ("\n") + "</TABLE>";
}
)page";

Chaine DeclarerTexte(const TexteTraduisible& ATexte) {
    std::string_view cle = ATexte.Cle;
    cle.remove_prefix(cle.find("_RS_") + 4);
    return u"Textes." + DeAscii(cle) + u" = \"" + EchapperScript(ATexte.Texte()) + u"\";\n";
}

}  // namespace

Chaine ComposerPage(VueChaine AStyle, std::initializer_list<TypeScriptsPage> AScripts, VueChaine ACorps) {
    Chaine page(1, MarqueOrdreOctets);
    page.append(u"<HTML>\n <HEAD>\n<STYLE id=\"Style\">").append(AStyle).append(u"</STYLE>\n<SCRIPT>");
    page += ScriptsCommuns;
    for (const TypeScriptsPage& scripts : AScripts) {
        for (const TexteTraduisible& texte : scripts.Textes)
            page += DeclarerTexte(texte);
        page += scripts.Scripts;
    }
    page.append(u"</SCRIPT>\n </HEAD>\n<BODY onload=\"AfficherPage ()\">\n").append(ACorps).append(u"\n");
    return AjusterSautsDeLigne(page);
}
