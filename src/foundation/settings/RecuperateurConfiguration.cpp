#include "foundation/settings/RecuperateurConfiguration.h"

#include "foundation/io/OvPath.h"
#include "foundation/product/I_InformationApplication.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(RecuperateurConfiguration, Racine, u"root invalide");

namespace {

constexpr VueChaine Extension = u".mxcfg";

Chaine Repertoire(IInformationApplication& AInformation) {
    Chaine produit = TPath::Make(Chaine(DossierMachine) + u"Orvane", AInformation.GetNomCommercial());
    return TPath::Make(produit, AInformation.GetComposant());
}

TypeVersion VersionCourante(IInformationApplication& AInformation) {
    return AInformation.GetVersionApplication().Couper(2);
}

// Of a name such as "10- 0.mxcfg".
std::optional<TypeVersion> VersionDuNom(VueChaine ANom) {
    VueChaine nom = SansExtension(ANom);
    std::size_t tiret = std::min(nom.find(u'-'), nom.size());
    auto majeur = LireInteger(nom.substr(0, tiret)), mineur = LireInteger(nom.substr(std::min(tiret + 1, nom.size())));
    if (!majeur || !mineur || *majeur < 0 || *mineur < 0 || *majeur > 255 || *mineur > 255)
        return std::nullopt;
    return TypeVersion{{Byte(*majeur), Byte(*mineur)}};
}

}  // namespace

std::optional<TDocumentXml> LireConfiguration(VueChaine AChemin) {
    std::optional<Octets> contenu = LireFichier(AChemin);
    if (!contenu) {
        ExigerAbsence(AChemin);
        return std::nullopt;
    }
    TDocumentXml document;
    document.Lire(*contenu, BlancsXml::Garder);
    if (!document.Racine().EstNomme(u"ROOT"))
        throw EErreurXml(RS_Racine);
    return document;
}

void TRecuperateurConfiguration::Enregistrer(const TDocumentXml& ADocument) {
    Ref<IInformationApplication> information = GetInformationApplication();
    if (!information)
        return;  // no version to name the copy after
    Octets numeros = VersionCourante(*information).Numeros;
    Chaine nom = Formater(u"%d-%2d%s", numeros[0], numeros[1], Extension);
    RemplacerFichier(TPath::Make(Repertoire(*information), nom), OctetsDe(ADocument.EnXml()), Lecteurs::Proprietaire);
}

std::optional<TDocumentXml> TRecuperateurConfiguration::Charger() {
    Ref<IInformationApplication> information = GetInformationApplication();
    if (!information)
        return std::nullopt;
    Chaine repertoire = Repertoire(*information), meilleur;
    TypeVersion courante = VersionCourante(*information), meilleure{{0, 0}};
    for (const EntreeDossier& entree : ListerDossier(repertoire, u'*' + Chaine(Extension))) {
        std::optional<TypeVersion> version = VersionDuNom(entree.Nom);
        if (!entree.EstDossier && version && *version > meilleure && *version < courante) {
            meilleure = *version;
            meilleur = TPath::Make(repertoire, entree.Nom);
        }
    }
    if (meilleur.empty())
        return std::nullopt;
    try {
        return LireConfiguration(meilleur);
    } catch (const Exception& e) {
        MettreDeCote(meilleur, e.Message());
        return std::nullopt;
    }
}
