#include "foundation/events/ListeMethodes.h"

void ListeMethodes::Ajouter(const MethodeAnonyme& AMethode) {
    if (!AMethode)
        ErreurAccesNul();
    FMethodes.push_back(AMethode);
}

Integer ListeMethodes::Position(const MethodeAnonyme& AMethode) const {
    auto trouvee = std::find(FMethodes.begin(), FMethodes.end(), AMethode);
    if (!AMethode || trouvee == FMethodes.end())
        return -1;
    return Integer(trouvee - FMethodes.begin() - std::count(FMethodes.begin(), trouvee, MethodeAnonyme()));
}

Integer ListeMethodes::Enlever(const MethodeAnonyme& AMethode) {
    Integer position = Position(AMethode);
    if (position < 0)
        return -1;
    auto enlevee = std::find(FMethodes.begin(), FMethodes.end(), AMethode);
    if (FTours > 0)
        *enlevee = {};
    else
        FMethodes.erase(enlevee);
    return position;
}

void ListeMethodes::Vider() {
    if (FTours > 0)
        std::fill(FMethodes.begin(), FMethodes.end(), MethodeAnonyme());
    else
        FMethodes.clear();
}

bool ListeMethodes::EstVide() const {
    return std::none_of(FMethodes.begin(), FMethodes.end(), [](const MethodeAnonyme& m) { return bool(m); });
}

ListeMethodes::Tour::Tour(ListeMethodes& AListe) : FListe(AListe), FFin(AListe.FMethodes.size()) {
    ++FListe.FTours;
}

ListeMethodes::Tour::~Tour() {
    if (--FListe.FTours == 0)
        std::erase(FListe.FMethodes, MethodeAnonyme());
}

MethodeAnonyme ListeMethodes::Tour::Suivante() {
    while (FPosition < FFin) {
        if (MethodeAnonyme methode = FListe.FMethodes[FPosition++])
            return methode;
    }
    return {};
}
