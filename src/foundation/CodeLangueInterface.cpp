#include "foundation/CodeLangueInterface.h"

Chaine CodeLangueInterface() {
    return u"fr";
}
