#pragma once
// The records of a table, found by their numbers in a few instructions. They lie in blocks, each twice as large as the
// one before, and never move: an article stays where it is until it is deleted.
#include <bit>
#include <cstdlib>

#include "objects/engine/RecordXi.h"

class TArticlesXi {
public:
    explicit TArticlesXi(const DescripteurRecord& ARecord);
    ~TArticlesXi();
    TArticlesXi(const TArticlesXi&) = delete;

    // Null when there is no such article.
    void* Chercher(Cardinal ANumero) const {
        const Entete* entete = Place(ANumero);
        return entete && entete->Existe ? Record(entete) : nullptr;
    }

    void Creer(Cardinal ANumero, const void* ARecord);
    void Supprimer(Cardinal ANumero);
    // Deletes them all and forgets everything about them.
    void Vider();

    // The innermost transaction level that has saved the article, 0 for none. It outlives the article's deletion.
    Cardinal& Niveau(Cardinal ANumero);

private:
    struct Entete {
        Cardinal Niveau;
        bool Existe;
    };
    struct LibererBloc {
        void operator()(std::byte* ABloc) const { std::free(ABloc); }
    };
    static constexpr Cardinal TaillePremierBloc = 16;

    static void* Record(const Entete* AEntete) { return const_cast<Entete*>(AEntete) + 1; }

    // With p numbers in the first block, a power of 2, the places p to 2p-1 lie there, 2p to 4p-1 in the next one…
    Entete* Place(Cardinal ANumero) const {
        UInt64 place = UInt64(ANumero) + (TaillePremierBloc - 1);
        std::size_t bloc = std::size_t(std::bit_width(place) - std::bit_width(TaillePremierBloc));
        if (bloc >= FBlocs.size())
            return nullptr;
        std::byte* debut = FBlocs[bloc].get();
        return reinterpret_cast<Entete*>(debut + (place - (UInt64(TaillePremierBloc) << bloc)) * FPas);
    }
    Entete& PlaceOuNouvelle(Cardinal ANumero);

    const DescripteurRecord& FRecord;
    const std::size_t FPas;
    std::vector<std::unique_ptr<std::byte, LibererBloc>> FBlocs;
    Cardinal FPlusHaut = 0;  // no article above this number has ever existed
};
