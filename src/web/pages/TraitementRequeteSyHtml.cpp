#include "web/pages/TraitementRequeteSyHtml.h"

#include "foundation/text/EntitesSgml.h"
#include "http/product/ServeurHttpSy.h"
#include "http/published/texts/GestionnaireTraductionHttp.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/text/Texte.h"
#include "web/functions/OptionsHttp.h"
#include "web/pages/HttpNavigateur.h"
#include "web/pages/PageNavigateurIncompatible.h"

namespace {

TEXTE_TRADUISIBLE(TraitementRequeteSyHtml, Titre,
                  u"%etablissement - SYLVARO, logiciel de gestion de plannings annuels pour l'enseignement supérieur "
                  u"et la formation");
TEXTE_TRADUISIBLE(TraitementRequeteSyHtml, Description,
                  u"Emplois du temps, salles et absences des étudiants et des enseignants, publiés par SYLVARO.");
TEXTE_TRADUISIBLE(TraitementRequeteSyHtml, MotsCles,
                  u"emploi du temps, planning, enseignement supérieur, formation, SYLVARO");
TEXTE_TRADUISIBLE(TraitementRequeteSyHtml, SansJavaScript, u"JavaScript non activé, veuillez le réactiver.");

// By TypeDoctypeHttp.
constexpr VueChaine Doctypes[] = {
    uR"(<!DOCTYPE HTML PUBLIC "-//W3C//DTD HTML 4.01 Transitional//EN" "http://www.w3.org/TR/html4/loose.dtd">)",
    DoctypeXhtmlTransitionnel,
    uR"(<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Strict//EN" "http://www.w3.org/TR/xhtml1/DTD/xhtml1-strict.dtd">)",
    u"<!DOCTYPE html>",
};

constexpr VueChaine ModeleTete =
    uR"(%s
<html lang="fr" xmlns="http://www.w3.org/1999/xhtml">
<head id="head">
<title>%s</title>
<meta http-equiv="X-UA-Compatible" content="IE=edge" />
<meta http-equiv="Content-Type" content="text/html; charset=UTF-8" />
<meta http-equiv="expires" content="0" />
<meta http-equiv="pragma" content="no-cache" />
<meta http-equiv="cache-control" content="no-cache" />
<meta name="description" content="%s" />
<meta name="keywords" content="%s" />
<meta name="robots" content="index" />
%s<link rel="apple-touch-icon" href="./apple-touch-icon.png" />
<script type="text/javascript">var GAvecDoctype=0;</script>
)";
constexpr VueChaine Viewport =
    uR"(<meta name="viewport" content="initial-scale=1.0, maximum-scale=1.0, width=device-width" />
)";
constexpr VueChaine ModeleCorps =
    uR"html(<script type="text/javascript" src="%s%s"></script>
</head>
<body id="id_body" class="BodySansBordure" onload="Start (%u, %u, %u, %u, %u, 0, 0, '%s', '%s')">
<noscript style="position: absolute; top: 100px; left:0px;" class="Texte12 Gras Espace">%s</noscript>
<div id="zone_impression" class="Masquer_Screen FondBlanc" style="width:100%%"></div>
<div id="bloquer" class="BloquerInterface NePasImprimer" style="display:none;">
<table class="Table" border="0" cellspacing="0" cellpadding="0"><tr><td></td></tr></table>
</div>
<div id="div" class="NePasImprimer" style="height:100%%"></div>
</body>
</html>
)html";

const TXiPublicationSurInternet& Publication() {
    return BaseXiSy().Xi<TXiPublicationSurInternet>();
}

// A string of a script that stands in an attribute.
Chaine EnArgument(VueChaine ATexte) {
    return EchapperHtml(EchapperScript(ATexte), true);
}

Chaine ComposerTete(TypeHttpEspace AEspace) {
    Chaine titre = Remplacer(RS_Titre.Texte(), u"%etablissement", Publication().NomEtablissement());
    return Formater(ModeleTete, Doctypes[OptionsApplicationHttp.Doctype], EchapperHtml(titre),
                    EchapperHtml(RS_Description.Texte(), true), EchapperHtml(RS_MotsCles.Texte(), true),
                    THttpEspace::EstUnEspaceMobile(AEspace) ? Viewport : VueChaine());
}

Chaine ComposerCorps(const TypeDemarrageEspace& ADemarrage, VueChaine ACodeTextes) {
    return Formater(ModeleCorps, PrefixeFichierPublie(ADemarrage.Espace, ACodeTextes),
                    TGestionnaireTraductionHttp::NomScript, Cardinal(ADemarrage.Espace), ADemarrage.GenreAcces,
                    ADemarrage.Onglet, ADemarrage.SousOnglet, ADemarrage.NumeroRessource,
                    EnArgument(ADemarrage.NomAffiche), EnArgument(ADemarrage.LibelleRecherche),
                    EchapperHtml(RS_SansJavaScript.Texte()));
}

template <class T>
bool Nommer(TypeDemarrageEspace& ADemarrage, const T* AArticle, Chaine T::*APrenom) {
    if (!AArticle)
        return false;
    const Chaine& prenom = AArticle->*APrenom;
    ADemarrage.NumeroRessource = AArticle->Ident;
    ADemarrage.LibelleRecherche = AArticle->Nom;
    ADemarrage.NomAffiche = prenom.empty() ? AArticle->Nom : AArticle->Nom + u' ' + prenom;
    return true;
}

}  // namespace

void TTraitementRequeteSyHtml::ComposerPageEspace(const TOvConnexionHttp& AConnexion, TReponseHttp& AReponse,
                                                  const TypeDemarrageEspace& ADemarrage) {
    AReponse.NonCachableEtendu();
    TypeHttpEspace espace = ADemarrage.Espace;
    TypeUserAgent navigateur = TUtilitaireUserAgent::GetUserAgent(AConnexion.UserAgent());
    if (THttpNavigateur::EstRefuse(navigateur, THttpNavigateur::GenreDePage(espace)) &&
        AConnexion.GetParametre("FD") != u"1") {
        AReponse.Corps = ComposerPageNavigateurIncompatible(FServeurHttpSy, navigateur, espace);
        return;
    }
    AReponse.Corps = Remplacer(ComposerTete(espace), u"\n", u"\r\n");
    AReponse.Corps += FServeurHttpSy.GetDeclarationFichiers().ComposeCssEtScriptDEspace(espace);
    AReponse.Corps += Remplacer(ComposerCorps(ADemarrage, FServeurHttpSy.GetGestionnaireTraduction().GetCRC32(espace)),
                                u"\n", u"\r\n");
}

void TypeDemarrageEspace::ChoisirOnglets(Cardinal AOnglet, Cardinal ASousOnglet) {
    bool demandes = AOnglet != OngletInternetAucun && ASousOnglet != OngletInternetAucun;
    Onglet = demandes ? AOnglet : Publication().OngletParDefaut(Espace);
    SousOnglet = demandes ? ASousOnglet : Publication().SousOngletParDefaut(Espace);
}

bool TypeDemarrageEspace::Designer(TypeHttpRessourceInternet AGenre, Cardinal ANumero) {
    const TBaseXiSy& base = BaseXiSy();
    switch (AGenre) {
        case RessourceInternetEtudiants:
            return Nommer(*this, base.Xi<TXiEleve>().GetArticle(ANumero), &TypeEleve::Prenom);
        case RessourceInternetAdministratifs:
            return Nommer(*this, base.Xi<TXiCopieUtilisateur>().GetArticle(ANumero), &TypeCopieUtilisateur::Prenom);
        case RessourceInternetPersonnel:
            return Nommer(*this, base.Xi<TXiPersonnel>().GetArticle(ANumero), &TypePersonnel::Prenoms);
        default:
            break;
    }
    const TypeRessource* ressource = base.Xi<TXiRessource>().GetArticle(ANumero);
    if (!Nommer(*this, ressource, &TypeRessource::Prenom))
        return false;
    const TypeCivilite* civilite = base.Xi<TXiCivilite>().GetArticle(ressource->NumeroCivilite);
    if (ressource->Genre == Professeur && civilite)
        NomAffiche.insert(0, civilite->Nom + u' ');
    return true;
}
