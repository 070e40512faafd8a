/*
 * Places blocks in rows inside a zone, from the end of the last block and the lowest free height.
 * Commencer must come first; Placer keeps the positions it found, from which Reprendre and Adapter
 * correct the last placement.
 */
#include "printing/PlacementBlocs.h"

#include <algorithm>

void TPlacementBlocs::Commencer(const QRect& AZone) {
    FZone = AZone;
    FPositions = FAvant = {AZone.topLeft(), AZone.y()};
}

std::optional<QRect> TPlacementBlocs::Placer(const QSize& ATaille, const QSize& AGouttieres, bool AGauche) {
    auto bloc = [&](int AX, int AY) {
        // The gutter is added only away from the zone's left and top edges.
        return QRect(
            QPoint(AX > FZone.x() ? AX + AGouttieres.width() : AX, AY > FZone.y() ? AY + AGouttieres.height() : AY),
            ATaille);
    };
    auto tient = [&](const QRect& ABloc) {
        return ABloc.x() + ABloc.width() <= FZone.x() + FZone.width() &&
               ABloc.y() + ABloc.height() <= FZone.y() + FZone.height();
    };
    FAvant = FPositions;
    QRect place = bloc(FPositions.Bloc.x(), FPositions.Bloc.y());
    if (AGauche || !tient(place)) {
        place = bloc(FZone.x(), FPositions.LigneLibreY);
        if (!tient(place))
            return std::nullopt;
        FPositions.Bloc.setY(FPositions.LigneLibreY);
    }
    FPositions.Bloc.setX(place.x() + place.width());
    FPositions.LigneLibreY = std::max(FPositions.LigneLibreY, place.y() + place.height());
    return place;
}

void TPlacementBlocs::Reprendre() {
    FPositions = FAvant;
}

void TPlacementBlocs::Adapter(int AFin) {
    // What the row had reached before stays the minimum: with 80 before, an AFin of 60 still gives
    // 80.
    FPositions.LigneLibreY = std::max(FAvant.LigneLibreY, AFin);
}
