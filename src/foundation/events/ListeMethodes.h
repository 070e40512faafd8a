#pragma once
// Subscribers in the order in which they came. They may subscribe and leave while they are being called: who comes
// isn't called in that round, and who has left isn't either, since it may exist no more.
#include "foundation/events/Methode.h"

class ListeMethodes {
public:
    void Ajouter(const MethodeAnonyme& AMethode);
    // The position of the first equal one, -1 when there is none.
    Integer Position(const MethodeAnonyme& AMethode) const;
    // Removes the first equal one and answers the position it had, -1 when there was none.
    Integer Enlever(const MethodeAnonyme& AMethode);
    void Vider();
    bool EstVide() const;

    // One round of calls:
    //     ListeMethodes::Tour tour(liste);
    //     while (MethodeAnonyme methode = tour.Suivante()) …
    class Tour {
    public:
        explicit Tour(ListeMethodes& AListe);
        ~Tour();
        Tour(const Tour&) = delete;

        // Empty at the end.
        MethodeAnonyme Suivante();

    private:
        ListeMethodes& FListe;
        std::size_t FPosition = 0;
        std::size_t FFin;
    };

private:
    std::vector<MethodeAnonyme> FMethodes;  // empty ones left during a round keep the others in their places
    Integer FTours = 0;
};
