#pragma once
// Where the blocks of a page stand: from left to right in rows, one below the other.
#include <QRect>
#include <optional>

class TPlacementBlocs {
public:
    void Commencer(const QRect& AZone);

    // Nothing where the page has no room left. A new row begins where the block doesn't fit into this one, or on demand.
    std::optional<QRect> Placer(const QSize& ATaille, const QSize& AGouttieres, bool AGauche);
    // What becomes of the last one: it was for nothing, or what follows may start at that height already. A taller neighbour
    // keeps its place.
    void Reprendre();
    void Adapter(int AFin);

    int PosLigneLibreY() const { return FPositions.LigneLibreY; }

private:
    struct TypePositions {
        QPoint Bloc;          // the end of the last one, in its row
        int LigneLibreY = 0;  // below all of them
    };

    QRect FZone;
    TypePositions FPositions, FAvant;
};
