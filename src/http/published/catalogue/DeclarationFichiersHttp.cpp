#include "http/published/catalogue/DeclarationFichiersHttp.h"

#include "foundation/text/EntitesSgml.h"
#include "foundation/text/FluxTexte.h"
#include "foundation/values/Mathematique.h"
#include "http/published/catalogue/OptionsFichiersInternet.h"
#include "http/published/catalogue/ProtectionCRCFichierRessource.h"
#include "platform/files/Fichiers.h"

namespace {

TEXTE_TRADUISIBLE(DeclarationFichiersHttp, VeuillezPatienter, u"Veuillez patienter...");
TEXTE_TRADUISIBLE(DeclarationFichiersHttp, ChargementSources, u"chargement...");
TEXTE_TRADUISIBLE(DeclarationFichiersHttp, Parametres, u"récupération des paramètres d'affichage");

constexpr VueChaine ModeleEntete =
    u"<script type=\"text/javascript\">\n"
    u"var GModeOptimise = true;\n"
    u"var GProfilConnexion = %s;\n"
    u"var GNbFichiersSources = %u;\n"
    u"var GTraductionsVeuillezPatienter =\"%s\";\n"
    u"var GTraductionsChargementSources =\"%s\";\n"
    u"var GTraductionsParametres        =\"%s\";\n"
    u"</script> \n";
constexpr VueChaine ModeleProgression =
    u"<script type=\"text/javascript\">GMessageInformatifChargement.Progresser (\"%s\");</script>";
constexpr VueChaine ModeleFeuille = u"<link rel=\"stylesheet\" type=\"text/css\" href=\"%s\" %s/>\r\n";
constexpr VueChaine ModeleScript = u"<script type=\"text/javascript\" src=\"%s\"></script>\r\n";

// In UTF-8, behind its mark.
CorpsPartage EnCorps(VueChaine ATexte) {
    TFluxMemoire flux;
    EcrireTexteFlux(flux, ATexte, Encodage::Utf8);
    return std::make_shared<TCorpsPartage>(std::move(flux.Contenu()));
}

}  // namespace

std::vector<const TInfosPublicationFichierEspaces*> TDeclarationFichiersHttp::GetListeFichiers(
    const TFiltreFichiersServeurHttp& AFiltre, bool AVerifierPublie) const {
    std::vector<const Fichier*> liste;
    for (const auto& fichier : Fichiers()) {
        if (AFiltre(*fichier) && (!AVerifierPublie || fichier->EstPublie()))
            liste.push_back(fichier.get());
    }
    return liste;
}

std::set<Chaine> TDeclarationFichiersHttp::GetListeFichiersJs(Byte AGenreEspace) const {
    std::set<Chaine> noms;
    for (const auto& fichier : Fichiers()) {
        if (!fichier->EstPourEspace(AGenreEspace) || fichier->Commande == CFH_Regrouper || fichier->Extension != u".js")
            continue;
        VueChaine nom = NomDeFichier(fichier->Chemin);
        noms.emplace(nom.substr(0, nom.find(u'.')));
    }
    return noms;
}

Chaine TDeclarationFichiersHttp::ComposeCssEtScriptDEspace(Byte AGenreEspace, VueChaine AProfilConnexion) {
    Actualiser();
    if (!FMemoire.ParEspace.contains(AGenreEspace))
        FMemoire.ParEspace[AGenreEspace] = ComposerInclusions(AGenreEspace);
    const Inclusions& inclusions = FMemoire.ParEspace[AGenreEspace];
    return Formater(ModeleEntete, AProfilConnexion.empty() ? u"undefined" : AProfilConnexion,
                    inclusions.NombreSuivis + 1, EchapperScript(RS_VeuillezPatienter.Texte()),
                    EchapperScript(RS_ChargementSources.Texte()), EchapperScript(RS_Parametres.Texte())) +
           inclusions.Lignes;
}

Chaine TDeclarationFichiersHttp::GetCRC32Fichier(const Fichier* AFichier, Byte AEspace) const {
    if (!AFichier || AFichier->Commande != CFH_Regrouper)
        return TDeclarationFichiersInternet::GetCRC32Fichier(AFichier, AEspace);
    Chaine codes;
    for (const Fichier* membre : Membres(*AFichier, AEspace))
        codes += membre->CRC32;
    return TProtectionCRCFichierRessource::CalculerCRC32Protege(TMethodesMathematique::Crc32(codes));
}

CorpsPartage TDeclarationFichiersHttp::GetStreamFichier(VueChaine ANomFichier, Byte AEspace) {
    const Fichier* fichier = GetFichier(ANomFichier);
    if (!fichier)
        return nullptr;
    if (!EstEnRessource())
        return ComposerContenu(*fichier, AEspace);
    // Only a group differs from one space to the next.
    CorpsPartage& contenu = FMemoire.Contenus[{fichier, fichier->Commande == CFH_Regrouper ? AEspace : 0}];
    if (!contenu)
        contenu = ComposerContenu(*fichier, AEspace);
    return contenu;
}

void TDeclarationFichiersHttp::Actualiser() {
    TDeclarationFichiersInternet::Actualiser();
    std::array options = {EstEnRessource(), OptionsFichiersInternet.ActiverRegroupement,
                          OptionsFichiersInternet.ActiverStrictMode};
    if (options != FMemoire.Options)
        FMemoire = {.Options = options};
}

CorpsPartage TDeclarationFichiersHttp::GetStreamFichierRegroupe(const Fichier& AGroupe, Byte AEspace) {
    Chaine texte;
    for (const Fichier* membre : Membres(AGroupe, AEspace))
        texte += LireTexteFichier(membre->Chemin, membre) + u"\r\n";
    return EnCorps(texte);
}

std::vector<const TInfosPublicationFichierEspaces*> TDeclarationFichiersHttp::Membres(const Fichier& AGroupe,
                                                                                      Byte AEspace) const {
    return GetListeFichiers([&](const Fichier& AFichier) { return AFichier.EstMembreDe(AGroupe, AEspace); }, false);
}

TDeclarationFichiersHttp::Inclusions TDeclarationFichiersHttp::ComposerInclusions(Byte AEspace) const {
    Inclusions inclusions;
    auto deLEspace = [&](const Fichier& AFichier) { return AFichier.EstPourEspace(AEspace); };
    for (const Fichier* fichier : GetListeFichiers(deLEspace, true)) {
        if (fichier->Progression != u"false") {
            inclusions.Lignes += Formater(ModeleProgression, fichier->Url);
            ++inclusions.NombreSuivis;
        }
        Chaine adresse = PrefixeFichierPublie(AEspace, GetCRC32Fichier(fichier, AEspace)) + fichier->Url;
        Chaine media = fichier->Media.empty() ? Chaine() : u" media=\"" + fichier->Media + u'"';
        inclusions.Lignes +=
            fichier->Extension == u".css" ? Formater(ModeleFeuille, adresse, media) : Formater(ModeleScript, adresse);
    }
    return inclusions;
}

CorpsPartage TDeclarationFichiersHttp::ComposerContenu(const Fichier& AFichier, Byte AEspace) {
    CorpsPartage contenu = TDeclarationFichiersInternet::GetStreamFichier(AFichier.Chemin, AEspace);
    if (!contenu || !OptionsFichiersInternet.ActiverStrictMode || AFichier.Extension != u".js")
        return contenu;
    TFluxMemoire flux(Octets(contenu->Contenu().begin(), contenu->Contenu().end()));
    Chaine script;
    LireTexteFlux(flux, script, Encodage::Utf8);
    return EnCorps(u"\"use strict\";\r\n" + script);
}

Chaine PrefixeFichierPublie(Byte AEspace, VueChaine ACode) {
    return Formater(u"E_%u_C_%s/", AEspace, ACode);
}
