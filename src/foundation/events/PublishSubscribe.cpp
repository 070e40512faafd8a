#include "foundation/events/PublishSubscribe.h"

#include <unordered_map>

#include "foundation/events/ListeMethodes.h"

// One element of a path, below those of its parents. The root has none.
struct TPublisher::TNoeudEvenement {
    TNoeudEvenement* Parent = nullptr;
    std::size_t Niveau = 0;  // elements from the root to here
    Integer NbDesactivations = 0;
    ListeMethodes Callbacks;
    std::unordered_map<Chaine, std::unique_ptr<TNoeudEvenement>> Suffixes;

    void ViderCallbacks() {
        Callbacks.Vider();
        for (auto& [element, suffixe] : Suffixes)
            suffixe->ViderCallbacks();
    }
};

TPublisher::TPublisher() : FRacine(std::make_unique<TNoeudEvenement>()) {}
TPublisher::~TPublisher() = default;

bool TPublisher::Abonner(const TableauChaine& AEvenement, const TypeCallbackNotification& ACallback) {
    TNoeudEvenement& noeud = Creer(AEvenement);
    if (noeud.Callbacks.Position(ACallback) >= 0)
        return false;
    noeud.Callbacks.Ajouter(ACallback);
    return true;
}

bool TPublisher::Desabonner(const TableauChaine& AEvenement, const TypeCallbackNotification& ACallback) {
    TNoeudEvenement& noeud = Chercher(AEvenement);
    if (noeud.Niveau != AEvenement.size() || noeud.Callbacks.Enlever(ACallback) < 0)
        return false;
    Cleanup(AEvenement);
    return true;
}

void TPublisher::ViderAbonnes() {
    FRacine->ViderCallbacks();
}

void TPublisher::Notifier(const TableauChaine& AEvenement, const void* AArg) {
    TNoeudEvenement& plusPrecis = Chercher(AEvenement);
    for (TNoeudEvenement* noeud = &plusPrecis; noeud; noeud = noeud->Parent) {
        if (noeud->NbDesactivations > 0)
            return;
    }

    // No node goes before the last notification is over.
    struct EnCours {
        TPublisher& Publisher;
        explicit EnCours(TPublisher& APublisher) : Publisher(APublisher) { ++Publisher.FNotifications; }
        ~EnCours() {
            if (--Publisher.FNotifications > 0)
                return;
            for (const TableauChaine& chemin : std::exchange(Publisher.FANettoyer, {}))
                Publisher.Cleanup(chemin);
        }
    } enCours(*this);

    for (TNoeudEvenement* noeud = &plusPrecis; noeud; noeud = noeud->Parent) {
        std::span<const Chaine> suite = std::span(AEvenement).subspan(noeud->Niveau);
        ListeMethodes::Tour tour(noeud->Callbacks);
        while (MethodeAnonyme callback = tour.Suivante())
            Methode<TypeCallbackNotification::Signature>{callback}(*this, suite, AArg);
    }
}

void TPublisher::ActivationEvenement(const TableauChaine& AEvenement, bool AActiver) {
    Creer(AEvenement).NbDesactivations += AActiver ? -1 : 1;
    Cleanup(AEvenement);
}

// The last node on the path that exists.
TPublisher::TNoeudEvenement& TPublisher::Chercher(const TableauChaine& AEvenement) const {
    TNoeudEvenement* noeud = FRacine.get();
    for (const Chaine& element : AEvenement) {
        auto suffixe = noeud->Suffixes.find(element);
        if (suffixe == noeud->Suffixes.end())
            break;
        noeud = suffixe->second.get();
    }
    return *noeud;
}

TPublisher::TNoeudEvenement& TPublisher::Creer(const TableauChaine& AEvenement) {
    TNoeudEvenement* noeud = &Chercher(AEvenement);
    while (noeud->Niveau < AEvenement.size()) {
        auto suffixe = std::make_unique<TNoeudEvenement>();
        suffixe->Parent = noeud;
        suffixe->Niveau = noeud->Niveau + 1;
        noeud = (noeud->Suffixes[AEvenement[noeud->Niveau]] = std::move(suffixe)).get();
    }
    return *noeud;
}

// Removes the nodes at the end of the path that carry nothing.
void TPublisher::Cleanup(const TableauChaine& AEvenement) {
    if (FNotifications > 0) {
        FANettoyer.push_back(AEvenement);
        return;
    }
    TNoeudEvenement* noeud = &Chercher(AEvenement);
    while (noeud->Parent && noeud->NbDesactivations == 0 && noeud->Callbacks.EstVide() && noeud->Suffixes.empty()) {
        noeud = noeud->Parent;
        noeud->Suffixes.erase(AEvenement[noeud->Niveau]);
    }
}
