#include "web/pages/PagesDeService.h"

#include "foundation/text/EntitesSgml.h"
#include "http/journals/PageBlackListHttp.h"
#include "http/product/ServeurHttpSy.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/text/Nombres.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "web/access/I_GestionJetonConnexionUtilisateur.h"
#include "web/pages/PageNavigateurIncompatible.h"

namespace {

TEXTE_TRADUISIBLE(PagesDeService, PourAcceder, u"Pour accéder à l'Espace Mobile à partir de votre téléphone,");
TEXTE_TRADUISIBLE(PagesDeService, SaisissezLAdresse, u"saisissez l'adresse suivante dans son navigateur :");

constexpr Cardinal EnseignantDEssai = 27;

constexpr VueChaine ModelePageMobile =
    uR"html(%0:s
<html lang="fr" xmlns="http://www.w3.org/1999/xhtml">
<head>
<title>%1:s</title>
<script type="text/javascript">
function ActualiserUrl () { var lien = document.getElementById ("url"); lien.firstChild.nodeValue = lien.href; }
</script>
</head>
<body onload="ActualiserUrl ()" style="font-family: Verdana, Arial; font-size: 12px; text-align: center">
<div style="position: relative; display: inline-block">
<img src="images/TelephonePortable.png" alt="" />
<iframe name="EcranPortable" src="./%1:s" width="217" height="346" frameborder="0"
  style="position: absolute; left: 0; right: 0; top: 0; bottom: 0; margin: auto; background-color: white"></iframe>
</div>
<p>%2:s<br />%3:s<br /><a id="url" href="./%1:s">%1:s</a></p>
</body>
</html>
)html";

}  // namespace

void TTraitementtRequetePourUtilisationJeton::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    AReponse.Corps =
        u"<html><head><script>var GJeton;</script><body bgcolor=\"#FFFFFF\" "
        u"onload=\"GJeton = window.name; if (GJeton != 'espace') window.name='espaceent';\"></body></html>";
}

TTraitementRequeteTestJeton::TTraitementRequeteTestJeton(IServeurHttpSy& AServeur)
    : TTraitementRequeteSyHtml(AServeur) {
    DefinirIpsAutorisees();
}

void TTraitementRequeteTestJeton::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    Ref<ISupGestionJetonConnexionUtilisateur> jetons = GetSupGestionJetonConnexionUtilisateur();
    jetons->SetAdresseServeur(u"127.0.0.1");
    jetons->SetPort(CardinalEnTexte(FServeurHttpSy.GetPortEcoute()));
    Chaine identification, authentification;
    const Cardinal ident = BaseXiSy().Xi<TXiRessource>().IdentDeNumero(EnseignantDEssai);
    jetons->CreerJetonDepuisInfos({.IdentUtilisateur = ident, .ModaliteAcces = 3}, identification, authentification);
    Chaine espace = FServeurHttpSy.GetNomEspace(HttpEspace_Enseignants);
    AReponse.Corps = jetons->PageRedirection(identification, authentification, espace);
}

void TTraitementRequeteTest::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    AReponse.Corps =
        u"<u>Information sur votre navigateur</u> :<br><br><script>document.writeln "
        u"(navigator.userAgent)</script><br><br>"
        u"<u>Date du ServeurHTTP</u> :<br><br>" +
        FormaterDate(u"dd/mm/yy hh:nn", Maintenant()) + u"<br><br>";
}

void TTraitementRequeteNavigateurNonCompatible::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    AReponse.Corps = ComposerPageNavigateurIncompatible(FServeurHttpSy, {}, HttpEspace_Accueil);
}

void TTraitementRequetePageMobile::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    Chaine cible = GetServeurHttpSy()->GetNomEspace(THttpEspace::EspaceToEspaceMobile(FGenreEspace));
    AReponse.Corps = Formater(ModelePageMobile, DoctypeXhtmlTransitionnel, EchapperHtml(cible, true),
                              EchapperHtml(RS_PourAcceder.Texte()), EchapperHtml(RS_SaisissezLAdresse.Texte()));
}

void TTraitementRequeteBlacklistEnCours::ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) {
    AReponse.Corps = ComposerPageBlackListEnCours(*GetBlackListServeurHttp());
}
