#include "platform/system/TravailEnCours.h"

#include <cxxabi.h>

#include "platform/Erreurs.h"
#include "platform/PrioriteLigne.h"
#include "platform/system/Boucle.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(TravailEnCours, Tenue, u"La boucle principale a été tenue pendant %d ms : %s");

namespace {

constexpr std::chrono::milliseconds TenueSignalee{100};

thread_local TTravailEnCours* EnCours = nullptr;

Chaine NomComplet(const std::type_info& AClasse) {
    std::unique_ptr<char, void (*)(void*)> nom(abi::__cxa_demangle(AClasse.name(), nullptr, nullptr, nullptr),
                                               std::free);
    return DeUtf8(nom ? nom.get() : AClasse.name());
}

}  // namespace

void NommerTravailEnCours(VueChaine ANom) {
    if (EnCours)
        EnCours->FNom = ANom;
}

TTravailEnCours::TTravailEnCours(const std::type_info& AClasse)
    : FClasse(AClasse), FAutour(std::exchange(EnCours, this)) {}

TTravailEnCours::~TTravailEnCours() {
    Signaler();
    EnCours = FAutour;
}

// What has been told counts no more.
void TTravailEnCours::Signaler() {
    const auto debut = std::exchange(FDebut, Horloge::now());
    const auto tenue = std::chrono::duration_cast<std::chrono::milliseconds>(FDebut - debut);
    if (tenue <= TenueSignalee || !EstFilPrincipal())
        return;
    Chaine nom = FNom.empty() ? NomComplet(FClasse) : FNom;
    std::ranges::replace_if(
        nom, [](Char c) { return c < u' '; }, u' ');  // a path is what a visitor wrote
    Consigner(RS_Tenue.Formater(Int64(tenue.count()), nom), PrioriteLigne::Avertissement);
}

TPauseDuTravail::TPauseDuTravail() {
    if (EnCours)
        EnCours->Signaler();
}

TPauseDuTravail::~TPauseDuTravail() {
    if (EnCours)
        EnCours->FDebut = TTravailEnCours::Horloge::now();
}
