#include "screens/SaisiePort.h"

#include <QTableWidget>

#include "platform/text/Nombres.h"
#include "transport/connection/ParametresConnexion.h"

namespace {

constexpr Integer LongueurPort = 30, PortMax = 99'999, PortPropose = 49'500;

}  // namespace

bool SaisirPort(Chaine& APort, TypeDefinitionProtocole AProtocole, QWidget& AControle, const QRect& ARectangle,
                FinSaisie& AFin, FormePort AForme) {
    Chaine port = APort;
    if (AForme == FormePort::Texte) {
        AFin = SaisieSimpleDansRect(AControle, ARectangle, port, LongueurPort);
        std::erase(port, u' ');
    } else {
        Integer numero = LireInteger(port).value_or(PortPropose);
        AFin = SaisieEntierDansRect(AControle, ARectangle, numero, 1, PortMax);
        port = EntierEnTexte(numero);
    }
    if (AFin == FinSaisie::Annulee || !VerifierPort(port, AProtocole))
        return false;
    APort = port;
    return true;
}

bool SaisirPortDansCellule(Chaine& APort, TypeDefinitionProtocole AProtocole, QTableWidget& AListe, int ALigne,
                           int AColonne, FinSaisie& AFin, FormePort AForme) {
    QRect cellule = AListe.visualItemRect(AListe.item(ALigne, AColonne));
    return SaisirPort(APort, AProtocole, *AListe.viewport(), cellule, AFin, AForme);
}
