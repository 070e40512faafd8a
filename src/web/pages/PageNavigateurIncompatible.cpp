#include "web/pages/PageNavigateurIncompatible.h"

#include "foundation/product/I_InformationApplication.h"
#include "foundation/text/EntitesSgml.h"
#include "http/product/ServeurHttpSy.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "rules/establishment/Requetes_PublicationSurInternet.h"
#include "web/pages/HttpNavigateur.h"
#include "web/pages/MethodesConversionGraphique.h"

namespace {

TEXTE_TRADUISIBLE(
    PageNavigateurIncompatible, NonGarantie,
    u"La consultation de cette page avec le navigateur utilisé n'est pas garantie par l'éditeur du site.");
TEXTE_TRADUISIBLE(PageNavigateurIncompatible, Conseil,
                  u"Nous vous conseillons d'utiliser un des navigateurs ci-dessous :");
TEXTE_TRADUISIBLE(PageNavigateurIncompatible, AccederToutDeMeme, u"Accéder tout de même à");
TEXTE_TRADUISIBLE(PageNavigateurIncompatible, AdresseDuProduit, u"./");

constexpr VueChaine ModelePage =
    uR"(<HTML lang="fr"><HEAD><TITLE>%0:s</TITLE></HEAD>
<BODY style="margin: 0; font-family: Verdana, Arial; font-size: 12px">
<TABLE width="100%%" height="100%%" border="0" cellspacing="0" cellpadding="10">
<TR><TD align="center" style="height: %1:s; background-color: %2:s; color: %3:s; font-size: %4:upx">%0:s</TD></TR>
<TR><TD valign="top">%5:s</TD></TR>
<TR><TD align="right" style="height: 20px"><A href="%6:s">%7:s</A></TD></TR>
</TABLE></BODY></HTML>)";

struct Bandeau {
    Chaine Texte;
    Chaine Hauteur = u"30px";
    TColor Fond = 0xFF'FF'FF;
    TColor Couleur = 0;
    Cardinal Taille = 18;
};

const TXiPublicationSurInternet& Publication() {
    return BaseXiSy().Xi<TXiPublicationSurInternet>();
}

Cardinal CategorieAccueil() {
    return Publication().NumeroCategorie(0, u"PageAccueil");
}

Chaine NomEspace(TypeHttpEspace AEspace) {
    Cardinal acces =
        Publication().NumeroCategorie(CategorieAccueil(), u"AccesEspace", THttpEspace::EspaceMobileToEspace(AEspace));
    return Publication().LireChaine(acces, u"NomEspace");
}

Bandeau BandeauAccueil() {
    const TXiPublicationSurInternet& reglages = Publication();
    Cardinal accueil = CategorieAccueil();
    return {.Texte = reglages.NomEtablissement(),
            .Hauteur = reglages.LireBooleen(accueil, u"AvecEnteteHauteurFixe")
                           ? Formater(u"%upx", reglages.LireCardinal(accueil, u"EnteteHauteurFixe"))
                           : Formater(u"%u%%", reglages.LireCardinal(accueil, u"EnteteHauteurPourcentage")),
            .Fond = reglages.LireCouleur(accueil, u"Entete.CouleurFond"),
            .Couleur = reglages.LireCouleur(accueil, u"NomEtablissementCouleurTexte"),
            .Taille = reglages.LireCardinal(accueil, u"NomEtablissementTailleTexte")};
}

Bandeau BandeauEspace(TypeHttpEspace AEspace) {
    Chaine texte = NomEspace(AEspace);
    if (Publication().LireBooleen(Publication().CategorieEspace(AEspace), u"EnteteRappelNom"))
        texte += u" - " + Publication().NomEtablissement();
    return {.Texte = texte};
}

Chaine ComposerLiens(IServeurHttpSy& AServeur, TypeHttpEspace ADemande) {
    Chaine liens;
    for (TypeHttpEspace espace : {HttpEspace_Enseignants, HttpEspace_Secretariat, HttpEspace_Appariteur,
                                  HttpEspace_Etudiants, HttpEspace_Invites}) {
        if (!TRequetesPublicationSurInternet().EspaceEstPublie(espace) ||
            (ADemande != espace && ADemande != HttpEspace_Accueil))
            continue;
        // Relative, since a proxy may show the site under a path of its own.
        liens += Formater(u"%s&nbsp;<A href=\".%s?FD=1\">%s</A><br><br>", RS_AccederToutDeMeme.Texte(),
                          EchapperHtml(AServeur.GetUrlEspace(espace), true), EchapperHtml(NomEspace(espace)));
    }
    return liens;
}

Chaine ComposerConseils(IServeurHttpSy& AServeur, const TypeUserAgent& AUserAgent, TypeHttpEspace AEspace) {
    Cardinal genre = THttpNavigateur::GenreDePage(AEspace);
    if (THttpNavigateur::GetNiveauCompatibilite(AUserAgent, genre) != Incompatible)
        return {};
    Chaine navigateurs = THttpNavigateur::ComposeLigneNavigateurCompatible(
        genre, AUserAgent.NomSysteme, TUtilitaireUserAgent::GetNomSysteme(AUserAgent.NomSysteme), Compatible);
    return Formater(u"<B>%s<BR>%s</B><BR><BR>%s<BR>%s", RS_NonGarantie.Texte(), RS_Conseil.Texte(), navigateurs,
                    ComposerLiens(AServeur, AEspace));
}

}  // namespace

Chaine ComposerPageNavigateurIncompatible(IServeurHttpSy& AServeur, const TypeUserAgent& AUserAgent,
                                          TypeHttpEspace AEspace) {
    Bandeau bandeau = AEspace == HttpEspace_Accueil ? BandeauAccueil() : BandeauEspace(AEspace);
    return Formater(ModelePage, EchapperHtml(bandeau.Texte), bandeau.Hauteur,
                    TMethodesConversionGraphique::TColorToStringHtml(bandeau.Fond),
                    TMethodesConversionGraphique::TColorToStringHtml(bandeau.Couleur), bandeau.Taille,
                    ComposerConseils(AServeur, AUserAgent, AEspace), EchapperHtml(RS_AdresseDuProduit.Texte(), true),
                    GetInformationApplication()->TexteVersionApplication(4, {OTV_AvecEdition}));
}
