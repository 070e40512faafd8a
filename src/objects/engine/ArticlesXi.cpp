#include "objects/engine/ArticlesXi.h"

#include <new>

#include "platform/system/Memoire.h"
#include "platform/system/TravailAPart.h"

TArticlesXi::TArticlesXi(const DescripteurRecord& ARecord)
    : FRecord(ARecord), FPas(sizeof(Entete) + (ARecord.Type->Taille + 7) / 8 * 8) {}

TArticlesXi::~TArticlesXi() {
    if (FPlusHaut)
        Vider();
}

void TArticlesXi::Creer(Cardinal ANumero, const void* ARecord) {
    Entete& entete = PlaceOuNouvelle(ANumero);
    FRecord.ConstruireCopie(Record(&entete), ARecord);
    entete.Existe = true;
    FPlusHaut = std::max(FPlusHaut, ANumero);
}

void TArticlesXi::Supprimer(Cardinal ANumero) {
    Entete* entete = Place(ANumero);
    entete->Existe = false;
    FRecord.Detruire(Record(entete));
}

// Whoever empties a large table would wait for its records to be destroyed. They have left it by then.
void TArticlesXi::Vider() {
    constexpr Cardinal parMorceau = 1024;
    auto anciens = std::make_shared<TArticlesXi>(FRecord);
    anciens->FBlocs.swap(FBlocs);
    anciens->FPlusHaut = std::exchange(FPlusHaut, 0);
    auto detruire = [anciens] {
        for (Cardinal i = 0; i < parMorceau && anciens->FPlusHaut; ++i, --anciens->FPlusHaut) {
            if (anciens->Chercher(anciens->FPlusHaut))
                anciens->Supprimer(anciens->FPlusHaut);
        }
        return anciens->FPlusHaut > 0;
    };
    if (detruire())
        TerminerPlusTard(detruire);
}

Cardinal& TArticlesXi::Niveau(Cardinal ANumero) {
    return PlaceOuNouvelle(ANumero).Niveau;
}

TArticlesXi::Entete& TArticlesXi::PlaceOuNouvelle(Cardinal ANumero) {
    Entete* entete = Place(ANumero);
    while (!entete) {
        // Zeroed by the system as it is used: the unused end of a large block costs next to nothing.
        const std::size_t nombre = std::size_t(TaillePremierBloc) << FBlocs.size();
        void* bloc = std::calloc(nombre, FPas);
        if (!bloc)
            throw std::bad_alloc();
        DemanderDeGrandesPages(bloc, nombre * FPas);
        FBlocs.emplace_back(static_cast<std::byte*>(bloc));
        entete = Place(ANumero);
    }
    return *entete;
}
