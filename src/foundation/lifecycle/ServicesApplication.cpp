#include "foundation/lifecycle/ServicesApplication.h"

#include "foundation/messages/I_MessageSimple.h"

namespace {

struct ServiceInscrit {
    Ref<IServiceOrvane> Service;
    TServicesApplication::TypeGenreService Genre;
    TServicesApplication::TypePriorite Priorite;
};
// By priority, whatever the kind.
using Services = std::vector<ServiceInscrit>;

Services& Inscrits() {
    return TSingleton<Services>::Objet();
}

// A service may come or go during its own turn. When one leaves, the one behind it may miss this turn.
void PourChaque(const std::function<void(const ServiceInscrit&)>& AOperation) {
    const Services& inscrits = Inscrits();
    for (std::size_t i = 0; i < inscrits.size(); ++i) {
        try {
            AOperation(ServiceInscrit(inscrits[i]));
        } catch (...) {
            AfficherExceptionCourante();
        }
    }
}

}  // namespace

bool TServicesApplication::Ajouter(const Ref<IServiceOrvane>& AServiceOrvane, TypeGenreService AGenreService,
                                   TypePriorite APriorite, bool AActiverService) {
    bool nouveau = !Enlever(AServiceOrvane);
    Services& inscrits = Inscrits();
    auto place = std::find_if(inscrits.begin(), inscrits.end(), [&](auto& s) { return s.Priorite > APriorite; });
    inscrits.insert(place, {AServiceOrvane, AGenreService, APriorite});
    if (AActiverService)
        AServiceOrvane->SetServiceActif(true);
    return nouveau;
}

bool TServicesApplication::Enlever(const Ref<IServiceOrvane>& AServiceOrvane) {
    return std::erase_if(Inscrits(), [&](auto& s) { return s.Service == AServiceOrvane; }) > 0;
}

void TServicesApplication::Invoquer(TypeGenreService AGenreService) {
    PourChaque([&](const ServiceInscrit& AInscrit) {
        if (AInscrit.Genre == AGenreService && AInscrit.Service->GetServiceActif())
            AInscrit.Service->Invoquer();
    });
}

void TServicesApplication::Arreter() {
    PourChaque([](const ServiceInscrit& AInscrit) { AInscrit.Service->SetServiceActif(false); });
}
