#include "web/pages/HttpNavigateur.h"

#include "foundation/text/EntitesSgml.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"

namespace {

TEXTE_TRADUISIBLE(HttpNavigateur, VersionEtSuivantes, u"%s version %s et suivantes");
TEXTE_TRADUISIBLE(HttpNavigateur, DepuisMacOs, u"à partir de Mac OS 10.2");

struct TypeNavigateurCompatibilite {
    Cardinal GenreEspace;
    TypeGenreNomSysteme NomSysteme;
    TypeGenreNomNavigateur NomNavigateur;
    Double Version;  // the lowest of that level
    VueChaine Url = {};
    const TexteTraduisible* Commentaire = nullptr;
    TypeGenreNiveauCompatibilite NiveauCompatibilite = Compatible;
    bool AfficherSurPage = true;
};

constexpr Cardinal Bureau = THttpNavigateur::PageDeBureau;
constexpr Cardinal Mobile = THttpNavigateur::PageMobile;
constexpr VueChaine UrlExplorer = u"https://www.microsoft.com/edge";
constexpr VueChaine UrlFirefox = u"https://www.mozilla.org/firefox/";
constexpr VueChaine UrlChrome = u"https://www.google.com/chrome/";
constexpr VueChaine UrlSafari = u"https://www.apple.com/safari/";
constexpr VueChaine UrlOpera = u"https://www.opera.com/";

constexpr TypeNavigateurCompatibilite Navigateurs[] = {
    {Bureau, Windows, Explorer, 7, UrlExplorer},
    {Bureau, Windows, Firefox, 3, UrlFirefox},
    {Bureau, Windows, Safari, 3.1},
    {Bureau, Windows, Chrome, 2, UrlChrome},
    {Bureau, Mac, Safari, 3.1, UrlSafari},
    {Bureau, Mac, Firefox, 3, UrlFirefox},
    {Bureau, Mac, Camino, 1.5, u"https://caminobrowser.org/", &RS_DepuisMacOs},
    {Bureau, Mac, Chrome, 5, UrlChrome},
    {Bureau, Linux, Firefox, 3, UrlFirefox},
    {Bureau, Linux, Iceweasel, 3},
    {Bureau, Linux, Chrome, 5, UrlChrome},
    {Mobile, Windows, Explorer, 7, UrlExplorer},
    {Mobile, Windows, Firefox, 3, UrlFirefox},
    {Mobile, Windows, Chrome, 2, UrlChrome},
    {Mobile, Windows, Safari, 3.1},
    {Mobile, Windows, Opera, 9.51, UrlOpera},
    {Mobile, Mac, Safari, 3.1, UrlSafari},
    {Mobile, Android, Safari, 3.1},
    {Mobile, Android, Opera, 9.51, UrlOpera},
    {Mobile, Linux, Firefox, 3, UrlFirefox},
    {Mobile, Linux, Iceweasel, 3},
    {Mobile, Linux, Chrome, 5, UrlChrome},
};

// 0 when the table has no such row.
Double VersionMinimale(const TypeUserAgent& AUserAgent, Cardinal AGenreEspace, TypeGenreNiveauCompatibilite ANiveau) {
    for (const TypeNavigateurCompatibilite& ligne : Navigateurs) {
        if (ligne.GenreEspace == AGenreEspace && ligne.NomSysteme == AUserAgent.NomSysteme &&
            ligne.NomNavigateur == AUserAgent.NomNavigateur && ligne.NiveauCompatibilite == ANiveau)
            return ligne.Version;
    }
    return 0;
}

Chaine ComposerLigne(const TypeNavigateurCompatibilite& ALigne) {
    Chaine nom = TUtilitaireUserAgent::GetNomNavigateur(ALigne.NomNavigateur);
    if (!ALigne.Url.empty())
        nom = Formater(u"<A href=\"%s\" target=\"_blank\">%s</A>", ALigne.Url, nom);
    Chaine texte = RS_VersionEtSuivantes.Formater(nom, ReelEnTexte(ALigne.Version, SeparateurDecimal()));
    if (ALigne.Commentaire)
        texte += u" (" + ALigne.Commentaire->Texte() + u')';
    return u"&nbsp;-&nbsp;" + texte + u"<BR>";
}

}  // namespace

bool THttpNavigateur::EstRefuse(const TypeUserAgent& AUserAgent, Cardinal AGenreEspace) {
    bool connu = VersionMinimale(AUserAgent, AGenreEspace, Compatible) > 0 ||
                 VersionMinimale(AUserAgent, AGenreEspace, CompatiblePartiellement) > 0;
    return connu && AUserAgent.VersionNavigateur > 0 &&
           GetNiveauCompatibilite(AUserAgent, AGenreEspace) == Incompatible;
}

TypeGenreNiveauCompatibilite THttpNavigateur::GetNiveauCompatibilite(const TypeUserAgent& AUserAgent,
                                                                     Cardinal AGenreEspace) {
    for (TypeGenreNiveauCompatibilite niveau : {Compatible, CompatiblePartiellement}) {
        Double minimale = VersionMinimale(AUserAgent, AGenreEspace, niveau);
        if (minimale > 0 && minimale <= AUserAgent.VersionNavigateur)
            return niveau;
    }
    return Incompatible;
}

Chaine THttpNavigateur::ComposeLigneNavigateurCompatible(Cardinal AGenreEspace, TypeGenreNomSysteme ASysteme,
                                                         VueChaine ATitre, TypeGenreNiveauCompatibilite ANiveau) {
    Chaine lignes;
    for (const TypeNavigateurCompatibilite& ligne : Navigateurs) {
        if (ligne.GenreEspace == AGenreEspace && ligne.NomSysteme == ASysteme && ligne.NiveauCompatibilite == ANiveau &&
            ligne.AfficherSurPage)
            lignes += ComposerLigne(ligne);
    }
    if (lignes.empty())
        return {};
    return u"<TABLE width=\"100%\" border=\"0\" cellspacing=\"0\" cellpadding=\"0\"><TR><TD><B>" +
           EchapperHtml(ATitre) + u"</B></TD></TR><TR><TD>" + lignes + u"</TD></TR></TABLE>";
}
