#pragma once
// Bounds the memory that people who are logged in make the server hold for later: so much a person, whatever the number of
// his sessions, and so much for all. What is held carries its reservation, and gives it back by going away.
#include <atomic>
#include <map>

#include "foundation/tracing/ConsigneEspacee.h"
#include "objects/values/web/Type_PersonneHttp.h"

inline constexpr Int64 MegaOctet = 1'048'576;

inline Int64 TailleEnMemoire(VueChaine ATexte) {
    return Int64(ATexte.size() * sizeof(Char));
}

// It may end on any thread, and after its quota.
class TReservationMemoire {
public:
    using TypeCompte = std::shared_ptr<std::atomic<Int64>>;

    TReservationMemoire(std::array<TypeCompte, 2> AComptes, Int64 AOctets);
    TReservationMemoire(const TReservationMemoire&) = delete;
    ~TReservationMemoire();

private:
    const std::array<TypeCompte, 2> FComptes;
    const Int64 FOctets;
};

class TQuotaMemoire {
public:
    TQuotaMemoire(Int64 AParPersonne, Int64 APourTous) : FParPersonne(AParPersonne), FPourTous(APourTous) {}

    // Null when there isn't that much left, which is logged.
    std::unique_ptr<TReservationMemoire> Reserver(TypePersonneHttp APersonne, Int64 AOctets);

private:
    using TypeCompte = TReservationMemoire::TypeCompte;

    const Int64 FParPersonne;
    const Int64 FPourTous;
    std::map<TypePersonneHttp, TypeCompte> FComptes;
    const TypeCompte FTotal = std::make_shared<std::atomic<Int64>>();
    TConsigneEspacee FRefus;
};
