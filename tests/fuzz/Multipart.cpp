// The first line of the input is the separator, the rest the body. What is found must lie inside it, between a header and
// a separator.
#include <cstdlib>

#include "foundation/text/ChainesUtiles.h"
#include "http/core/request/Multipart.h"
#include "platform/text/Texte.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* ADonnees, size_t ATaille) {
    std::string_view corps = TexteDe({ADonnees, ATaille});
    std::string_view separateur = ExtraireJusquASeparateur(corps, '\n');
    for (const char* nom : {"", "f", "fichier"}) {
        std::optional<PartieMultipart> partie = LirePartieMultipart(corps, separateur, nom);
        if (!partie)
            continue;
        const char* debut = partie->Contenu.data();
        std::string suite = "\r\n--" + std::string(separateur);
        bool dedans =
            debut >= corps.data() + 4 && debut + partie->Contenu.size() + suite.size() <= corps.data() + corps.size();
        if (!dedans || std::string_view(debut - 4, 4) != "\r\n\r\n" ||
            std::string_view(debut + partie->Contenu.size(), suite.size()) != suite ||
            partie->Contenu.find(suite) != std::string_view::npos)
            std::abort();
    }
    return 0;
}
