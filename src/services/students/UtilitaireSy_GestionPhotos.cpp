#include "services/students/UtilitaireSy_GestionPhotos.h"

#include "foundation/messages/I_MessageSimple.h"
#include "interfaces/students/ServiceSy_Photo.h"
#include "rules/students/Requetes_Photo.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(UtilitaireSy_GestionPhotos, ErreurReduction,
                  u"Erreur lors de la réduction de la photo. Veuillez réduire la taille de vos photos.");

namespace {

constexpr Integer Qualite = 80, HauteurMax = 300, LargeurMax = 233;
constexpr Int64 TailleMax = 40'960;

bool AvecPhotos() {
    const TListeProxiesServicesInvocables* proxies = BaseXiSy().Proxies();
    return proxies && proxies->ProxyRecense(IServicePhoto::Id);
}

template <class I>
Ref<I> Service() {
    return GetService<I>(BaseXiSy().Proxies());
}

Ref<TFluxSerialisable> EnFlux(const TImageJpeg& APhoto) {
    Ref<TFluxSerialisable> flux = Creer<TFluxSerialisable>();
    flux->Contenu() = APhoto.Contenu();
    return flux;
}

// What it answers, or nothing in place of what it raises.
template <class F>
auto SansErreur(F AAction) {
    try {
        return AAction();
    } catch (const std::exception&) {
        Consigner(MessageExceptionCourante());
        return decltype(AAction())();
    }
}

}  // namespace

std::optional<TImageJpeg> TGestionnairePhotos::GetPhotoEleveNumero(Cardinal ANumeroEleve) {
    return SansErreur([&]() -> std::optional<TImageJpeg> {
        Ref<TFluxSerialisable> flux;
        if (ANumeroEleve && AvecPhotos())
            Service<IServicePhotoServeur>()->LirePhoto(ANumeroEleve, flux);
        return flux ? TImageJpeg::DepuisOctets(flux->Contenu(), Qualite) : std::nullopt;
    });
}

TableauCardinal TGestionnairePhotos::GetElevesAvecPhoto(std::span<const Cardinal> ANumerosEleves) {
    return SansErreur([&] {
        TableauCardinal eleves;
        TBooleanDynArray avecPhoto;
        if (AvecPhotos())
            Service<IServicePhotoServeur>()->FiltrerTableauRessourceAvecPhoto(ANumerosEleves, avecPhoto);
        for (std::size_t i = 0; i < std::min(avecPhoto.size(), ANumerosEleves.size()); ++i) {
            if (avecPhoto[i])
                eleves.push_back(ANumerosEleves[i]);
        }
        return eleves;
    });
}

bool TGestionnairePhotos::SetPhotoEleveNumero(Cardinal ANumeroEleve, const TImageJpeg& APhoto) {
    return SansErreur([&] {
        Cardinal photo = TRequetesPhoto().PhotoDeLEleve(ANumeroEleve);
        if (photo)
            Service<IServicePhoto>()->Retoucher(photo, EnFlux(APhoto));
        return photo != 0;
    });
}

bool TGestionnairePhotos::SetPhotoEleveNumero(Cardinal ANumeroEleve, const Chaine& ANomFichier, bool ARedimensionner) {
    return SansErreur([&] {
        Int64 taille = 0;
        std::optional<TImageJpeg> image = ChargerPhotoDepuisFichier(ANomFichier, taille, Qualite);
        if (!image)
            return false;
        try {
            if (ARedimensionner)
                ReduireJPEG(*image, HauteurMax, LargeurMax, taille, TailleMax);
        } catch (const std::bad_alloc&) {
            AfficherMessageSimple({.Texte = RS_ErreurReduction});
            return false;
        }
        Cardinal photo = TRequetesPhoto().PhotoDeLEleve(ANumeroEleve);
        if (photo)
            Service<IServicePhoto>()->Modifier(photo, ANomFichier, EnFlux(*image));
        else
            Service<IServicePhoto>()->Creer(ANumeroEleve, ANomFichier, EnFlux(*image), photo);
        return true;
    });
}

bool TGestionnairePhotos::SupprimerPhotos(std::span<const Cardinal> ANumerosPhotos) {
    Service<IServicePhoto>()->SupprimerTableau(ANumerosPhotos, OOT_ContinuerSiErreur);
    return true;
}
