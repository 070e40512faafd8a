#include "foundation/text/EntitesSgml.h"
#include "serialisation/journals/JournalEvenements.h"
#include "serialisation/journals/PageJournal.h"

TEXTE_TRADUISIBLE(JournalEvenements, Filtres, u"Choisissez les filtres à appliquer sur les évènements du journal :");
TEXTE_TRADUISIBLE(JournalEvenements, Liste, u"Liste des évènements correspondants aux filtres appliqués :");
TEXTE_TRADUISIBLE(JournalEvenements, ProcessID, u"ProcessID");
TEXTE_TRADUISIBLE(JournalEvenements, Categorie, u"Catégorie");
TEXTE_TRADUISIBLE(JournalEvenements, Priorite, u"Priorité");
TEXTE_TRADUISIBLE(JournalEvenements, Description, u"Description");
TEXTE_TRADUISIBLE(JournalEvenements, Detail, u"Detail");
TEXTE_TRADUISIBLE(JournalEvenements, Date, u"Date");
TEXTE_TRADUISIBLE(JournalEvenements, Heure, u"Heure");
TEXTE_TRADUISIBLE(JournalEvenements, Debut, u"Début");
TEXTE_TRADUISIBLE(JournalEvenements, Fin, u"Fin");
TEXTE_TRADUISIBLE(JournalEvenements, Valider, u"Valider");
TEXTE_TRADUISIBLE(JournalEvenements, SansScript,
                  u"Pour afficher le journal d'évènements vous devez activer le Javascript.");

namespace {

constexpr TexteTraduisible Textes[] = {RS_Filtres, RS_Liste, RS_ProcessID, RS_Categorie, RS_Priorite, RS_Description,
                                       RS_Detail,  RS_Date,  RS_Heure,     RS_Debut,     RS_Fin,      RS_Valider};

constexpr VueChaine Style =
    uR"page(
BODY, TD, SELECT, INPUT { font: 12px Verdana, Arial, Helvetica, sans-serif; }
LABEL { margin-right: 15px; }
TD { padding: 4px; border: 1px solid #999999; vertical-align: top; white-space: pre-line; }
.titre { font-weight: bold; background: #BBBBBB; }
)page";

constexpr VueChaine Scripts =
    uR"page(
var Evenements = [];

function AjouterEvenement (AProcessID, ACategorie, APriorite, AInfos, ADetail, AStringDate, AStringTime) {
  var date = AStringDate.split ("/"), heure = AStringTime.split (":");
  Evenements.push ({
    Moment: new Date (date[2], date[1] - 1, date[0], heure[0], heure[1], heure[2], heure[3]).getTime (),
    Valeurs: [AProcessID, ACategorie, APriorite, AInfos, ADetail, AStringDate, AStringTime]
  });
}

function Champ (ATitre, AChamp) {
  return "<LABEL>" + Echapper (ATitre) + " " + AChamp + "</LABEL>";
}
function ListeValeurs (ATitre, ANom, AColonne) {
  var valeurs = Array.from (new Set (Evenements.map (AEvenement => AEvenement.Valeurs[AColonne]))).sort ();
  var choix = valeurs.map (Echapper).map (AValeur => '<OPTION value="' + AValeur + '">' + AValeur + "</OPTION>");
  return Champ (ATitre, '<SELECT name="' + ANom + '"><OPTION></OPTION>' + choix.join ("") + "</SELECT>");
}
function ConstruirePage () {
  document.getElementById ("Page").innerHTML = "<P>" + Echapper (Textes.Filtres) + '</P><FORM name="Requete">' +
    ListeValeurs (Textes.ProcessID, "ProcessID", 0) + ListeValeurs (Textes.Categorie, "Categorie", 1) +
    ListeValeurs (Textes.Priorite, "Priorite", 2) +
    Champ (Textes.Debut, '<INPUT type="datetime-local" step="1" name="Debut">') +
    Champ (Textes.Fin, '<INPUT type="datetime-local" step="1" name="Fin">') +
    '<INPUT type="button" value="' + Echapper (Textes.Valider) + '" onclick="AfficherPage ()"></FORM><P>' +
    Echapper (Textes.Liste) + '</P><DIV id="Liste"></DIV>';
}

function EstRetenu (AEvenement) {
  var requete = document.forms.Requete;
  var estChoisi = (AListe, AColonne) => AListe.value === "" || AListe.value === AEvenement.Valeurs[AColonne];
  return estChoisi (requete.ProcessID, 0) && estChoisi (requete.Categorie, 1) && estChoisi (requete.Priorite, 2) &&
    !(AEvenement.Moment < new Date (requete.Debut.value).getTime ()) &&
    !(AEvenement.Moment >= new Date (requete.Fin.value).getTime () + 1000);
}
function AfficherPage () {
  if (!document.forms.Requete)
    ConstruirePage ();
  var titres = [Textes.ProcessID, Textes.Categorie, Textes.Priorite, Textes.Description, Textes.Detail, Textes.Date,
                Textes.Heure];
  var cellules = (AClasse, AValeurs) => AValeurs.map (AValeur => Cellule (AClasse, AValeur)).join ("");
  document.getElementById ("Liste").innerHTML = Tableau (cellules ("titre", titres),
    Evenements.filter (EstRetenu).sort ((A, B) => B.Moment - A.Moment), AEvenement => AEvenement.Moment,
    AEvenement => cellules ("contenu", AEvenement.Valeurs));
}
)page";

}  // namespace

Chaine TJournalEvenementsHTML::ComposerPageEvenements() {
    return ComposerPage(Style, {{Scripts, Textes}},
                        u"<NOSCRIPT>" + EchapperHtml(RS_SansScript.Texte()) + u"</NOSCRIPT><DIV id=\"Page\"></DIV>");
}
