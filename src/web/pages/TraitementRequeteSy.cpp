#include "web/pages/TraitementRequeteSy.h"

#include "foundation/text/EntitesSgml.h"
#include "http/core/response/ReponseHttp.h"
#include "transport/connection/I_Publication.h"

namespace {

TEXTE_TRADUISIBLE(TraitementRequeteSy, NonTrouve, u"\"%s\" non trouvé");
TEXTE_TRADUISIBLE(TraitementRequeteSy, RienNEstPublie,
                  u"Aucun planning n'est publié pour le moment. Veuillez réessayer dans quelques instants.");

constexpr const char* SecondesAvantNouvelEssai = "30";

constexpr VueChaine ModelePageErreur =
    uR"(<HTML lang="fr"><HEAD><TITLE>%0:s</TITLE>
<META name="viewport" content="width=device-width, initial-scale=1">
<STYLE type="text/css">
.titre {font-family: Verdana, Arial; font-size: 14px; font-weight: bold; padding: 3px}
.message {font-family: Verdana, Arial; font-size: 12px; padding: 3px}
</STYLE></HEAD>
<BODY style="background-color: white; margin: 5px"><MAIN><TABLE role="presentation">
<TR><TD class="titre"><H1 style="font: inherit; margin: 0">%0:s</H1></TD></TR>
<TR><TD class="message"><BR>%1:s</TD></TR>
</TABLE></MAIN></BODY></HTML>)";

}  // namespace

bool TTraitementRequeteSy::Verifier(TOvConnexionHttp& AConnexion, TReponseHttp& AReponse) {
    if (!TTraitementRequeteHttp::Verifier(AConnexion, AReponse))
        return false;
    if (PlanningEstPublie())
        return true;
    AReponse.ServiceUnavailable().RetryAfter = SecondesAvantNouvelEssai;
    AReponse.Corps = ComposerErreur(RS_AffichageImpossible.Texte(), RS_RienNEstPublie.Texte());
    return false;
}

Chaine TTraitementRequeteSy::ComposerErreur(VueChaine ATitre, VueChaine AMessage) {
    return Formater(ModelePageErreur, EchapperHtml(ATitre), EchapperHtml(AMessage));
}

Chaine TTraitementRequeteSy::ComposerPageIndisponible() {
    return ComposerErreur(RS_AffichageImpossible.Texte(), RS_PageIndisponible.Texte());
}

Chaine TTraitementRequeteSy::ComposerPageNonTrouvee(VueChaine ATexte) {
    return ComposerErreur(RS_AffichageImpossible.Texte(), RS_NonTrouve.Formater(ATexte));
}
