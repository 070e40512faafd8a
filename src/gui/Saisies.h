#pragma once
// Editors of one value, opened over the place where it is shown. Each waits for its end while the server goes on, so a command
// opens it (TApplicationFenetres::Commander). Enter, Tab and a click elsewhere keep what was typed; Escape doesn't.
#include <QRect>

#include "platform/Types.h"

class QWidget;

enum class FinSaisie : Byte { Annulee, Entree, Tabulation };

// The value changes only when the editor isn't cancelled. The rectangle is one of the control.
FinSaisie SaisieSimpleDansRect(QWidget& AControle, const QRect& ARectangle, Chaine& ATexte, Integer ALongueurMax);
// A number out of its bounds is refused, with a message.
FinSaisie SaisieEntierDansRect(QWidget& AControle, const QRect& ARectangle, Integer& AValeur, Integer AMin,
                               Integer AMax);

// Ends the one that is open. False when none is.
bool InterrompreSaisieEnCours(bool AAnnuler);
