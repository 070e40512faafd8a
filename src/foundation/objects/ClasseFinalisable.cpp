#include "foundation/objects/ClasseFinalisable.h"

#include <cstdlib>

namespace {

constexpr int RecreationsMax = 100;

// Never freed: singletons may register while everything else is being destroyed.
std::vector<TClasseFinalisable::TypeFinaliseur>& Classes() {
    static auto* classes = [] {
        std::atexit(TClasseFinalisable::FinaliserClassesFinalisables);
        return new std::vector<TClasseFinalisable::TypeFinaliseur>;
    }();
    return *classes;
}

}  // namespace

void TClasseFinalisable::Recenser(TypeFinaliseur AFinaliser) {
    Classes().push_back(AFinaliser);
}

void TClasseFinalisable::FinaliserClassesFinalisables() {
    auto& classes = Classes();
    int recreations = 0;
    while (!classes.empty() && recreations <= RecreationsMax) {
        TypeFinaliseur finaliser = classes.back();
        classes.pop_back();
        std::size_t restantes = classes.size();
        try {
            finaliser();
        } catch (...) {
            // The process ends: the next class still has to be finalised.
        }
        recreations += classes.size() > restantes;
    }
    classes.clear();
}
