#include "platform/Guid.h"

#include "platform/Nombres.h"

Chaine GuidEnTexte(const TGUID& AGuid) {
    Chaine fin = OctetsEnHexa(AGuid.D4);
    return u'{' + EnHexa(AGuid.D1, 8) + u'-' + EnHexa(AGuid.D2, 4) + u'-' + EnHexa(AGuid.D3, 4) + u'-' +
           fin.substr(0, 4) + u'-' + fin.substr(4) + u'}';
}
