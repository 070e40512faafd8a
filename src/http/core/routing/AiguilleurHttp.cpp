#include "http/core/routing/AiguilleurHttp.h"

#include "http/core/request/Url.h"
#include "platform/text/Texte.h"

namespace {

Chaine NormaliserUrl(VueChaine AUrl) {
    Chaine url = EnMinuscules(AUrl);
    std::replace(url.begin(), url.end(), u'\\', u'/');
    return url.starts_with(u'/') ? url : u'/' + url;
}

}  // namespace

// Where the path stands in the list, or would stand. Unit by unit, since the locale's order passes over characters that
// nobody sees: "/a%00" isn't "/a".
bool TAiguilleurHttp::Trouver(const Liens& ALiens, VueChaine AUrl, std::size_t& APlace) {
    auto lien = std::lower_bound(ALiens.begin(), ALiens.end(), AUrl,
                                 [](const Lien& ALien, VueChaine AAutre) { return ALien.Url < AAutre; });
    APlace = std::size_t(lien - ALiens.begin());
    return lien != ALiens.end() && lien->Url == AUrl;
}

bool TAiguilleurHttp::AjouterLienUrl(TypeGenreRequeteHttp AGenre, VueChaine AUrl, Traitement ATraitement) {
    Liens& liens = FLiens[AGenre];
    Chaine url = NormaliserUrl(AUrl);
    std::size_t place;
    if (Trouver(liens, url, place))
        return false;
    liens.insert(liens.begin() + std::ptrdiff_t(place), {std::move(url), std::move(ATraitement)});
    return true;
}

void TAiguilleurHttp::AjouterFiltre(std::unique_ptr<TFiltreTraitementRequeteHttp> AFiltre, Traitement ATraitement) {
    TypeGenreRequeteHttp genre = AFiltre->Genre();
    FFiltres[genre].push_back({std::move(AFiltre), std::move(ATraitement)});
}

void TAiguilleurHttp::SetTraitementParDefaut(TypeGenreRequeteHttp AGenre, Traitement ATraitement) {
    FDefauts[AGenre] = std::move(ATraitement);
}

TTraitementRequeteHttp* TAiguilleurHttp::TrouverTraitement(TypeGenreRequeteHttp AGenre, VueChaine AChemin) const {
    std::size_t place;
    if (Trouver(FLiens[AGenre], NormaliserUrl(DecoderUrl(AChemin)), place))
        return FLiens[AGenre][place].Cible.get();
    for (const Filtre& filtre : FFiltres[AGenre]) {
        if (filtre.Regle->EstConcernePar(AChemin))
            return filtre.Cible.get();
    }
    return GetTraitementParDefaut(AGenre);
}

Chaine TAiguilleurHttp::GetUrlTraitement(const TTraitementRequeteHttp& ATraitement) const {
    for (const Liens& liens : FLiens) {
        for (const Lien& lien : liens) {
            if (lien.Cible.get() == &ATraitement)
                return lien.Url;
        }
    }
    return {};
}

bool TAiguilleurHttp::ChangerUrlTraitement(const TTraitementRequeteHttp& ATraitement, TypeGenreRequeteHttp AGenre,
                                           VueChaine AUrl) {
    Liens& liens = FLiens[AGenre];
    auto lien = std::find_if(liens.begin(), liens.end(), [&](auto& l) { return l.Cible.get() == &ATraitement; });
    std::size_t place;
    if (lien == liens.end() || Trouver(liens, NormaliserUrl(AUrl), place))
        return false;
    Traitement cible = std::move(lien->Cible);
    liens.erase(lien);
    return AjouterLienUrl(AGenre, AUrl, std::move(cible));
}
