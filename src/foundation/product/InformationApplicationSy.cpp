#include "foundation/product/InformationApplicationSy.h"

#include "foundation/text/CodeLangueInterface.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(InformationApplicationSy, Monoposte, u"%s Monoposte");
TEXTE_TRADUISIBLE(InformationApplicationSy, Client, u"Client %s");
TEXTE_TRADUISIBLE(InformationApplicationSy, Serveur, u"Serveur %s");
TEXTE_TRADUISIBLE(InformationApplicationSy, PublicationWeb, u"%s.net");
TEXTE_TRADUISIBLE(InformationApplicationSy, Controleur, u"Contrôleur %s");
TEXTE_TRADUISIBLE(InformationApplicationSy, ServiceWeb, u"Service web %s");

namespace {

constexpr VueChaine Nom = LibelleProduit(PQ_SYLVARO);
constexpr VueChaine Millesime = u"2012";

constexpr std::pair<GenreApplication, TexteTraduisible> Editions[] = {
    {GenreApplication::Monoposte, RS_Monoposte},   {GenreApplication::Client, RS_Client},
    {GenreApplication::Serveur, RS_Serveur},       {GenreApplication::PublicationWeb, RS_PublicationWeb},
    {GenreApplication::Controleur, RS_Controleur}, {GenreApplication::ServiceWeb, RS_ServiceWeb},
};

// From the version 4 on, the first number tells a year.
constexpr unsigned AnneeDeLaVersionZero = 2002;

}  // namespace

TInformationApplicationSy::TInformationApplicationSy(Chaine AComposant, GenreApplication AGenre)
    : FGenre(AGenre),
      FVersion{{10, 0, 5, 3}, Chaine(Nom)},
      FComposant(std::move(AComposant)),
      FCodeLangue(CodeLangueInterface()) {}

Chaine TInformationApplicationSy::LibelleEdition(GenreApplication AGenre) {
    for (const auto& [genre, libelle] : Editions) {
        if (genre == AGenre)
            return libelle.Formater(Nom);
    }
    return {};
}

Chaine TInformationApplicationSy::GetNomCommercial() const {
    return Chaine(Nom);
}

Chaine TInformationApplicationSy::GetNomEtMillesime() const {
    return GetNomCommercial() + u" " + GetMillesime();
}

Chaine TInformationApplicationSy::GetMillesime() const {
    return Chaine(Millesime);
}

Chaine TInformationApplicationSy::GetProduit() const {
    return Chaine(Nom);
}

Chaine TInformationApplicationSy::TexteVersion(const TypeVersion& AVersion, std::size_t ANombreNumeros,
                                               OptionsTexteVersion AOptions) const {
    return TexteVersionEdition(AVersion, ANombreNumeros, FGenre, AOptions);
}

Chaine TInformationApplicationSy::TexteVersionEdition(const TypeVersion& AVersion, std::size_t ANombreNumeros,
                                                      GenreApplication AGenre, OptionsTexteVersion AOptions) const {
    Chaine texte;
    if (!AOptions.Contient(OTV_SansNom))
        texte = AOptions.Contient(OTV_AvecEdition) ? LibelleEdition(AGenre) : GetNomCommercial();
    if (ANombreNumeros == 0)
        return texte;

    unsigned majeure = AVersion.VersionMajeure();
    if (majeure <= 3)
        return texte + u" " + AVersion.Couper(std::max<std::size_t>(ANombreNumeros, 2)).EnChaine(u".");
    texte += u" " + CardinalEnTexte(majeure + AnneeDeLaVersionZero);
    if (ANombreNumeros > 1)
        texte += u" - " + AVersion.EnChaine(u".", 1);
    return texte;
}
