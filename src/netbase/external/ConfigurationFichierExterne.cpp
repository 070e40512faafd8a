#include "netbase/external/ConfigurationFichierExterne.h"

#include "netbase/file/FichiersAnnexes.h"

namespace {

constexpr VueChaine RepertoireProgramme = u"\\";
constexpr VueChaine RepertoirePublie = u"\\wwwroot";

constexpr Cardinal GenreDocumentJoint = 1;
constexpr Cardinal GenrePhoto = 10;
constexpr Cardinal GenreOriginal = 11;  // of a letter template, which comes with the program

// Not translatable: a planning may replace any such text by its own words, and would choose the folder that is swept.
constexpr std::pair<Cardinal, VueChaine> SousRepertoires[] = {
    {GenreDocumentJoint, u"DocJoint"},
    {2, u"LettreType"},
    {GenreOriginal, u"Originaux"},
    {3, u"LettreExp"},
    {4, u"FormatImp"},
    {5, u""},
    {9, u"DocStage"},
    {GenrePhoto, u"Photos"},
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
             .SousRepertoireGenre = Chaine(sousRepertoire)});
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
