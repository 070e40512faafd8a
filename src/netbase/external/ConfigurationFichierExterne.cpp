#include "netbase/external/ConfigurationFichierExterne.h"

#include "netbase/file/FichiersAnnexes.h"

TEXTE_TRADUISIBLE(ConfigurationFichierExterne, DocJoint, u"DocJoint");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, LettreType, u"LettreType");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, Originaux, u"Originaux");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, LettreExp, u"LettreExp");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, FormatImp, u"FormatImp");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, DocStage, u"DocStage");
TEXTE_TRADUISIBLE(ConfigurationFichierExterne, Photos, u"Photos");

namespace {

constexpr VueChaine RepertoireProgramme = u"\\";
constexpr VueChaine RepertoirePublie = u"\\wwwroot";

constexpr Cardinal GenreDocumentJoint = 1;
constexpr Cardinal GenrePhoto = 10;
constexpr Cardinal GenreOriginal = 11;  // of a letter template, which comes with the program

constexpr std::pair<Cardinal, const TexteTraduisible*> SousRepertoires[] = {
    {GenreDocumentJoint, &RS_DocJoint},
    {2, &RS_LettreType},
    {GenreOriginal, &RS_Originaux},
    {3, &RS_LettreExp},
    {4, &RS_FormatImp},
    {5, nullptr},
    {9, &RS_DocStage},
    {GenrePhoto, &RS_Photos},
};

}  // namespace

const TInfosGenreFichierExterne* TConfigurationFichierExterne::GetInfosGenre(Cardinal AGenre) const {
    return FGenres.GetValeur(AGenre).get();
}

void TConfigurationFichierExterne::AjouterGenre(TInfosGenreFichierExterne AGenre) {
    PersonnaliserGenre(AGenre);
    // Without a folder of its own a genre would have the program's, where the settings lie.
    if (!AGenre.RepertoireRacinePrincipal.empty())
        FGenres.SetValeur(AGenre.Genre, std::make_unique<TInfosGenreFichierExterne>(AGenre));
}

void TConfigurationFichierExterneSy::Initialiser(const Chaine& ACheminBase) {
    SetCheminBase(ACheminBase);
    for (const auto& [genre, sousRepertoire] : SousRepertoires) {
        AjouterGenre(
            {.Genre = genre,
             .RepertoireRacinePrincipal = genre == GenreOriginal ? Chaine(RepertoireProgramme) : FRepertoireBase,
             .SousRepertoireGenre = sousRepertoire ? sousRepertoire->Texte() : Chaine()});
    }
}

void TConfigurationFichierExterneSy::SetCheminBase(const Chaine& ACheminBase) {
    FRepertoireBase = RepertoireAnnexe(ACheminBase);
}

void TConfigurationFichierExterneServeurHttp::PersonnaliserGenre(TInfosGenreFichierExterne& AGenre) const {
    if (AGenre.Genre != GenreDocumentJoint && AGenre.Genre != GenrePhoto)
        return;
    AGenre.Options = TypeOptionsGenreFichierExterne::Tout();
    AGenre.RepertoireRacinePrincipal = RepertoirePublie;
}

Ref<IConfigurationFichierExterne> TInstanciateurConfigurationFichierExterneServeurHttp::CreerConfiguration() {
    return Creer<TConfigurationFichierExterneServeurHttp>();
}
