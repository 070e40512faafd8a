#include "web/functions/QuotaMemoire.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(QuotaMemoire, Atteint,
                  u"Un envoi de %d octets est refusé : %d Mo attendent déjà pour son auteur, et %d Mo pour tous.");

// What holds a thing costs too, however small the thing is.
constexpr Int64 FraisFixes = 1'024;

TReservationMemoire::TReservationMemoire(std::array<TypeCompte, 2> AComptes, Int64 AOctets)
    : FComptes(std::move(AComptes)), FOctets(AOctets) {
    for (const TypeCompte& compte : FComptes)
        *compte += FOctets;
}

TReservationMemoire::~TReservationMemoire() {
    for (const TypeCompte& compte : FComptes)
        *compte -= FOctets;
}

std::unique_ptr<TReservationMemoire> TQuotaMemoire::Reserver(TypePersonneHttp APersonne, Int64 AOctets) {
    TypeCompte& sien = FComptes[APersonne];
    if (!sien)
        sien = std::make_shared<std::atomic<Int64>>();
    const Int64 cout = AOctets + FraisFixes;
    if (*sien + cout <= FParPersonne && *FTotal + cout <= FPourTous)
        return std::make_unique<TReservationMemoire>(std::array{sien, FTotal}, cout);
    FRefus.Consigner(RS_Atteint.Formater(AOctets, *sien / MegaOctet, *FTotal / MegaOctet));
    return nullptr;
}
