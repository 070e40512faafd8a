#include "objects/engine/ArticlesXi.h"

#include <new>

TArticlesXi::TArticlesXi(const DescripteurRecord& ARecord)
    : FRecord(ARecord), FPas(sizeof(Entete) + (ARecord.Type->Taille + 7) / 8 * 8) {}

TArticlesXi::~TArticlesXi() {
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

void TArticlesXi::Vider() {
    for (Cardinal numero = 1; numero <= FPlusHaut; ++numero) {
        if (Chercher(numero))
            Supprimer(numero);
    }
    FBlocs.clear();
    FPlusHaut = 0;
}

Cardinal& TArticlesXi::Niveau(Cardinal ANumero) {
    return PlaceOuNouvelle(ANumero).Niveau;
}

TArticlesXi::Entete& TArticlesXi::PlaceOuNouvelle(Cardinal ANumero) {
    Entete* entete = Place(ANumero);
    while (!entete) {
        // Zeroed by the system page by page as they are used: the unused end of a large block costs nothing.
        void* bloc = std::calloc(std::size_t(TaillePremierBloc) << FBlocs.size(), FPas);
        if (!bloc)
            throw std::bad_alloc();
        FBlocs.emplace_back(static_cast<std::byte*>(bloc));
        entete = Place(ANumero);
    }
    return *entete;
}
