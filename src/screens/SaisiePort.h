#pragma once
// A port edited over the place where it is shown, as a number or as a text, since services have names. False when it is given up or
// out of range; what is odd about it is told.
#include "gui/Saisies.h"
#include "transport/links/Type_CommIp.h"

class QTableWidget;

enum class FormePort : Byte { Nombre, Texte };

bool SaisirPort(Chaine& APort, TypeDefinitionProtocole AProtocole, QWidget& AControle, const QRect& ARectangle,
                FinSaisie& AFin, FormePort AForme);
bool SaisirPortDansCellule(Chaine& APort, TypeDefinitionProtocole AProtocole, QTableWidget& AListe, int ALigne,
                           int AColonne, FinSaisie& AFin, FormePort AForme);
