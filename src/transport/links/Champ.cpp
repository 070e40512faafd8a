#include "transport/links/Champ.h"

#include "platform/text/Format.h"
#include "transport/links/Type_CommIp.h"

TEXTE_TRADUISIBLE(Champ, TailleErronee, u"Taille erronée !");

void ErreurTaille() {
    throw EMauvaisFormat(RS_TailleErronee);
}
