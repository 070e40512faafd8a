/*
 * Builds the exception from errno, so nothing may come between write and call.
 */
#include "platform/files/EchecEcriture.h"

#include "platform/files/Flux.h"
#include "platform/text/Texte.h"

EWriteError EchecEcriture() {
    return EWriteError(Formater(u"%s : %s", RS_EcritureFlux.Texte(), MessageSysteme(errno)));
}
