#include "http/core/request/RequeteRecue.h"

#include <charconv>

#include "foundation/text/ChainesUtiles.h"
#include "http/core/request/Url.h"
#include "platform/system/Memoire.h"
#include "platform/text/Texte.h"

namespace {

constexpr std::size_t TailleMaximaleEntete = 65'536;
constexpr std::size_t NombreMaximalLignes = 200;

// What names of methods and headers are made of.
constexpr auto CaracteresNom = [] {
    std::array<bool, 256> permis = {};
    for (char c : std::string_view("!#$%&'*+-.^_`|~0123456789"))
        permis[Byte(c)] = true;
    for (int c = 'a'; c <= 'z'; ++c)
        permis[std::size_t(c)] = permis[std::size_t(c - 32)] = true;
    return permis;
}();
bool EstNom(std::string_view ATexte) {
    return !ATexte.empty() && std::all_of(ATexte.begin(), ATexte.end(), [](char c) { return CaracteresNom[Byte(c)]; });
}

// Whether a list such as "close, TE" names the element.
bool ListeContient(std::string_view AListe, std::string_view AElement) {
    while (!AListe.empty()) {
        if (EgauxSansCasseAscii(SansBlancs(ExtraireJusquASeparateur(AListe, ',')), AElement))
            return true;
    }
    return false;
}

Chaine DeHexa(std::string_view AChiffres) {
    std::string octets;
    for (std::size_t i = 0; i + 1 < AChiffres.size(); i += 2)
        octets += char(std::max(ChiffreHexa(AChiffres[i]), 0) << 4 | std::max(ChiffreHexa(AChiffres[i + 1]), 0));
    return DeUtf8(octets);
}

}  // namespace

std::size_t TRequeteRecue::LireEntete(std::string_view AOctets) {
    if (FComplet)
        Recommencer();
    std::size_t lus = 0;
    while (lus < AOctets.size() && !FComplet) {
        std::size_t finLigne = AOctets.find('\n', lus);
        std::string_view morceau = AOctets.substr(lus, finLigne - lus + (finLigne != AOctets.npos));
        FTexte += morceau;
        lus += morceau.size();
        if (FTexte.size() > TailleMaximaleEntete) {
            Refuser(FDebutLigne ? TypeRefusRequete::Malformee : TypeRefusRequete::AdresseTropLongue);
        } else if (finLigne != AOctets.npos) {
            std::string_view ligne = std::string_view(FTexte).substr(FDebutLigne);
            ligne.remove_suffix(ligne.ends_with("\r\n") ? 2 : 1);
            TraiterLigneRecue(ligne);
        }
    }
    return lus;
}

void TRequeteRecue::Recommencer() {
    FTexte.clear();
    FDebutLigne = 0;
    FLignes.clear();
    FMethode = FCheminRecu = {};
    FVersion = "HTTP/1.0";
    FChemin.clear();
    FParametres.clear();
    FCorps = Octets();
    FLongueurCorps.reset();
    FRefus = TypeRefusRequete::Aucun;
    FComplet = FKeepAlive = FAttendContinue = false;
}

void TRequeteRecue::Refuser(TypeRefusRequete ARefus) {
    FRefus = ARefus;
    FComplet = true;
    FKeepAlive = false;
}

TRequeteRecue::Place TRequeteRecue::PlaceDe(std::string_view AMorceau) const {
    return {Cardinal(AMorceau.data() - FTexte.data()), Cardinal(AMorceau.size())};
}

void TRequeteRecue::TraiterLigneRecue(std::string_view ALigne) {
    if (FDebutLigne == 0 && ALigne.empty()) {
        FTexte.clear();  // some clients end a body with a line break of their own
        return;
    }
    if (ALigne.find('\r') != ALigne.npos || ALigne.find('\0') != ALigne.npos)
        Refuser(TypeRefusRequete::Malformee);
    else if (FDebutLigne == 0)
        AnalyserLigneRequete(ALigne);
    else if (ALigne.empty())
        FComplet = true;
    else
        AnalyserLigneEntete(ALigne);
    FDebutLigne = FTexte.size();
}

void TRequeteRecue::AnalyserLigneRequete(std::string_view ALigne) {
    std::size_t finMethode = std::min(ALigne.find(' '), ALigne.size());
    std::size_t finCible = ALigne.rfind(' ');
    std::string_view methode = ALigne.substr(0, finMethode);
    std::string_view cible = ALigne.substr(std::min(finMethode + 1, ALigne.size()));
    if (finCible != ALigne.npos && finCible > finMethode) {
        std::string_view version = ALigne.substr(finCible + 1);
        cible.remove_suffix(version.size() + 1);
        if (version.starts_with("HTTP/") && version.size() == FVersion.size())
            FVersion = version;
    }
    if (!EstNom(methode) || cible.empty() || cible.find(' ') != cible.npos)
        return Refuser(TypeRefusRequete::Malformee);
    FMethode = PlaceDe(methode);

    // "http://host/path", as proxies write it, names the path all the same.
    std::size_t hote = cible.find("://");
    if (hote != cible.npos && cible.find_first_of("/?") == hote + 1)
        cible.remove_prefix(std::min(cible.find_first_of("/?", hote + 3), cible.size()));
    std::size_t question = std::min(cible.find('?'), cible.size());
    FCheminRecu = PlaceDe(cible.substr(0, question));
    FParametres = cible.substr(std::min(question + 1, cible.size()));
    FChemin = question ? DeUtf8OuAnsi(cible.substr(0, question)) : u"/";
}

void TRequeteRecue::AnalyserLigneEntete(std::string_view ALigne) {
    std::size_t deuxPoints = std::min(ALigne.find(':'), ALigne.size());
    std::string_view nom = ALigne.substr(0, deuxPoints);
    // A blank before the colon, or a line that continues the one before, reads otherwise on other servers.
    if (!EstNom(nom) || deuxPoints == ALigne.size() || FLignes.size() == NombreMaximalLignes)
        return Refuser(TypeRefusRequete::Malformee);
    std::string_view valeur = SansBlancs(ALigne.substr(deuxPoints + 1));
    FLignes.push_back({PlaceDe(nom), PlaceDe(valeur)});

    if (EgauxSansCasseAscii(nom, "Content-Length"))
        AnalyserLongueur(valeur);
    else if (EgauxSansCasseAscii(nom, "Transfer-Encoding"))
        Refuser(TypeRefusRequete::LongueurRequise);
    else if (EgauxSansCasseAscii(nom, "Connection"))
        FKeepAlive = FVersion == "HTTP/1.0"   ? ListeContient(valeur, "keep-alive")
                     : FVersion == "HTTP/1.1" ? !ListeContient(valeur, "close")
                                              : FKeepAlive;
    else if (EgauxSansCasseAscii(nom, "Expect"))
        FAttendContinue = FVersion != "HTTP/1.0" && EgauxSansCasseAscii(valeur, "100-continue");
}

void TRequeteRecue::AnalyserLongueur(std::string_view AValeur) {
    UInt64 longueur = 0;
    auto lu = std::from_chars(AValeur.data(), AValeur.data() + AValeur.size(), longueur);
    if (lu.ec == std::errc::result_out_of_range)
        longueur = std::numeric_limits<UInt64>::max();
    bool nombre = lu.ec != std::errc::invalid_argument && lu.ptr == AValeur.data() + AValeur.size();
    if (!nombre || FLongueurCorps.value_or(longueur) != longueur)
        return Refuser(TypeRefusRequete::Malformee);
    FLongueurCorps = longueur;
}

std::string_view TRequeteRecue::Entete(std::string_view ANom) const {
    auto ligne = std::find_if(FLignes.rbegin(), FLignes.rend(),
                              [&](const Ligne& l) { return EgauxSansCasseAscii(Texte(l.Nom), ANom); });
    return ligne == FLignes.rend() ? std::string_view() : Texte(ligne->Valeur);
}

std::string TRequeteRecue::XForwardedFor() const {
    std::string liste;
    for (const Ligne& ligne : FLignes) {
        if (EgauxSansCasseAscii(Texte(ligne.Nom), "X-Forwarded-For"))
            liste.append(liste.empty() ? "" : ", ").append(Texte(ligne.Valeur));
    }
    return liste;
}

Chaine TRequeteRecue::GetParametre(std::string_view ANom, bool AHexadecimal) const {
    std::optional<std::string_view> valeur = ExtraireValeurFormulaire(FParametres, ANom);
    if (!valeur && EstMultipart())
        return DeUtf8(LirePartieMultipart(ANom).value_or(PartieMultipart()).Contenu);
    if (!valeur && Methode() == "POST")
        valeur = ExtraireValeurFormulaire(TexteDe(FCorps), ANom);
    if (!valeur)
        return {};
    return AHexadecimal ? DeHexa(*valeur) : DecoderUrl(*valeur);
}

std::optional<std::string_view> TRequeteRecue::ExtraireValeurFormulaire(std::string_view ATexte,
                                                                        std::string_view ANom) {
    while (!ATexte.empty()) {
        std::string_view paire = ExtraireJusquASeparateur(ATexte, '&');
        if (paire.size() > ANom.size() && paire[ANom.size()] == '=' &&
            EgauxSansCasseAscii(paire.substr(0, ANom.size()), ANom))
            return paire.substr(ANom.size() + 1);
    }
    return std::nullopt;
}

std::string_view TRequeteRecue::GetTypeContenu() const {
    std::string_view type = Entete("Content-Type");
    return SansBlancs(type.substr(0, type.find(';')));
}

std::string_view TRequeteRecue::GetBoundary() const {
    constexpr std::string_view Cle = "boundary=";
    std::string_view type = Entete("Content-Type");
    auto debut = std::search(type.begin(), type.end(), Cle.begin(), Cle.end(),
                             [](char a, char b) { return MinusculeAscii(Byte(a)) == Char(b); });
    if (debut == type.end())
        return {};
    std::string_view boundary(debut + Cle.size(), type.end());
    if (boundary.starts_with('"'))
        return boundary.substr(1, boundary.find('"', 1) - 1);
    return SansBlancs(boundary.substr(0, boundary.find(';')));
}

bool TRequeteRecue::EstMultipart() const {
    return Methode() == "POST" && EgauxSansCasseAscii(GetTypeContenu(), "multipart/form-data");
}

std::optional<PartieMultipart> TRequeteRecue::LirePartieMultipart(std::string_view ANom) const {
    return ::LirePartieMultipart(TexteDe(FCorps), GetBoundary(), ANom);
}

std::unique_ptr<TFluxMemoire> TRequeteRecue::GetFluxPartieMultipart(std::string_view ANom, Chaine& ANomFichier) const {
    std::optional<PartieMultipart> partie;
    if (EstMultipart())
        partie = LirePartieMultipart(ANom);
    if (!partie)
        return nullptr;
    ANomFichier = DeUtf8(partie->NomFichier);
    VueOctets octets = OctetsDe(partie->Contenu);
    Octets contenu;
    contenu.reserve(octets.size());
    DemanderDeGrandesPages(contenu.data(), contenu.capacity());
    contenu.assign(octets.begin(), octets.end());
    return std::make_unique<TFluxMemoire>(std::move(contenu));
}

TListeFormatsCompressionHttp TRequeteRecue::GetFormatsCompression() const {
    return TListeFormatsCompressionHttp(Entete("Accept-Encoding"));
}
