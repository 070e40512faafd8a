#include "gui/GestionLogo.h"

#include <QApplication>
#include <QPainter>

#include "foundation/product/I_InformationApplication.h"
#include "gui/TexteQt.h"

namespace {

constexpr QSize TailleAccueil(640, 56), TailleAPropos(360, 150);

// A week of courses: day, first hour, length, colour.
struct Seance {
    int Jour, Debut, Duree;
    QRgb Couleur;
};
constexpr int Jours = 5, Heures = 8;
constexpr Seance Semaine[] = {
    {0, 0, 2, 0xffe8a33d}, {0, 3, 3, 0xff7fb069}, {1, 1, 3, 0xff5fa8d3}, {1, 5, 2, 0xffe8a33d}, {2, 0, 3, 0xffd1495b},
    {2, 4, 2, 0xff5fa8d3}, {3, 2, 2, 0xff7fb069}, {3, 5, 3, 0xffd1495b}, {4, 0, 2, 0xff5fa8d3}, {4, 3, 2, 0xffe8a33d},
};

void DessinerSemaine(QPainter& ADessin, const QRectF& ACadre) {
    const qreal largeur = ACadre.width() / Jours, hauteur = ACadre.height() / Heures;
    ADessin.setPen(Qt::NoPen);
    for (int jour = 0; jour < Jours; ++jour)
        ADessin.fillRect(QRectF(ACadre.x() + jour * largeur, ACadre.y(), largeur - 2, ACadre.height()),
                         QColor(255, 255, 255, 40));
    for (const Seance& s : Semaine) {
        ADessin.setBrush(QColor(s.Couleur));
        ADessin.drawRoundedRect(
            QRectF(ACadre.x() + s.Jour * largeur, ACadre.y() + s.Debut * hauteur, largeur - 2, s.Duree * hauteur - 1),
            2, 2);
    }
}

void Ecrire(QPainter& ADessin, const QRectF& ACadre, Qt::Alignment ACote, const Chaine& ATexte, int AHauteur) {
    QFont police = QApplication::font();
    police.setPixelSize(AHauteur);
    police.setBold(ACote == Qt::AlignBottom);
    ADessin.setFont(police);
    ADessin.setPen(Qt::white);
    ADessin.drawText(ACadre, int(Qt::AlignLeft | ACote), EnQt(ATexte));
}

QPixmap Dessiner(QSize ATaille) {
    auto application = GetInformationApplication();
    if (application->GetGenreApplication() != GenreApplication::PublicationWeb)
        return {};
    const qreal echelle = qApp->devicePixelRatio();
    QPixmap image(ATaille * echelle);
    image.setDevicePixelRatio(echelle);
    QPainter dessin(&image);
    dessin.setRenderHint(QPainter::Antialiasing);

    const qreal marge = 8, hauteur = ATaille.height();
    QLinearGradient fond(0, 0, ATaille.width(), 0);
    fond.setColorAt(0, QColor(0xff1d3557));
    fond.setColorAt(1, QColor(0xff457b9d));
    dessin.fillRect(QRect(QPoint(), ATaille), fond);
    const QRectF semaine(marge, marge, hauteur * 1.1, hauteur - 2 * marge);
    DessinerSemaine(dessin, semaine);
    QRectF titre(semaine.right() + 2 * marge, 0, ATaille.width(), hauteur * 0.6);
    Ecrire(dessin, titre, Qt::AlignBottom, application->GetLibelleEdition(), 22);
    Ecrire(dessin, titre.translated(0, titre.height()), Qt::AlignTop, application->GetMillesime(), 13);
    return image;
}

}  // namespace

QPixmap TGestionLogo::GetGraphic() {
    return Dessiner(TailleAccueil);
}

QPixmap TGestionLogo::GetGraphicAPropos() {
    return Dessiner(TailleAPropos);
}
