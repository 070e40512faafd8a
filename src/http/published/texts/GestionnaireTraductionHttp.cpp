#include "http/published/texts/GestionnaireTraductionHttp.h"

#include "foundation/values/Mathematique.h"
#include "http/published/texts/TextesPages.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/translation/Traduction.h"

namespace {

// The first that fits is taken.
constexpr std::pair<VueChaine, VueChaine> Echappements[] = {
    {u"\r\n", u"<br>"}, {u"\r", u"<br>"}, {u"\n", u"<br>"}, {u"\\\"", u"\\\""},
    {u"\\'", u"\\'"},   {u"\"", u"\\\""}, {u"\\", u"\\\\"},
};

}  // namespace

void TGestionnaireTraductionHttp::AjouterTraduction(Chaine& APage, VueChaine ACle, VueChaine ATexte) {
    APage.append(u"GTraductions.add(\"").append(ACle).append(u"\", \"");
    while (!ATexte.empty()) {
        auto trouve = std::ranges::find_if(Echappements,
                                           [&](auto& AEchappement) { return ATexte.starts_with(AEchappement.first); });
        auto [lu, ecrit] =
            trouve != std::end(Echappements) ? *trouve : std::pair(ATexte.substr(0, 1), ATexte.substr(0, 1));
        APage += ecrit;
        ATexte.remove_prefix(lu.size());
    }
    APage += u"\");\r\n";
}

TGestionnaireTraductionHttpSy::TypeValeurTraduction TGestionnaireTraductionHttpSy::GetValeur(Byte AEspace) {
    if (AEspace >= Decrit<TypeHttpEspace>::Nombre)
        return {};
    return FValeurs.Obtenir(TDictionnaireTraductions::Version(), AEspace, [&] { return CalculerPage(AEspace); });
}

TGestionnaireTraductionHttpSy::TypeValeurTraduction TGestionnaireTraductionHttpSy::CalculerPage(Byte AEspace) const {
    std::set<Chaine> scripts = FDeclarationFichiersHttp.GetListeFichiersJs(AEspace);
    Chaine page;
    for (const TexteDePage& texte : TextesPages()) {
        if ((texte.Espaces >> AEspace & 1) && (texte.Script.empty() || scripts.contains(Chaine(texte.Script))))
            AjouterTraduction(page, texte.Cle, texte.Texte->Texte());
    }
    return {std::make_shared<TCorpsPartage>(EnOctetsUtf8(page)), CardinalEnTexte(TMethodesMathematique::Crc32(page))};
}
