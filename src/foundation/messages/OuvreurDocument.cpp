#include "foundation/messages/I_OuvreurDocument.h"
#include "platform/text/Texte.h"

void OuvrirAdresseWeb(VueChaine AAdresse) {
    bool surLeWeb = std::ranges::any_of(std::initializer_list<VueChaine>{u"http://", u"https://"}, [&](VueChaine p) {
        return EgauxSansCasseAscii(AAdresse.substr(0, p.size()), p);
    });
    if (Ref<IOuvreurDocument> ouvreur = GetOuvreurDocument(); ouvreur && surLeWeb)
        ouvreur->Ouvrir(AAdresse);
}
