#include "http/core/response/TypesMIME.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Texte.h"

namespace {

struct TypeMIME {
    std::string_view Nom, Extensions;
};

constexpr TypeMIME Types[] = {
#define LIGNE(Nom, Type, Extensions) {Type, Extensions},
    TYPES_MIME(LIGNE)
#undef LIGNE
};

}  // namespace

std::string_view TTypesMIME::StrMIMEPourLExtension(VueChaine AExtension) {
    std::string extension = EnUtf8(AExtension);
    for (auto [nom, extensions] : Types) {
        while (!extensions.empty()) {
            if (EgauxSansCasseAscii(ExtraireJusquASeparateur(extensions, ' '), extension))
                return nom;
        }
    }
    return C_ApplicationBinary;
}
