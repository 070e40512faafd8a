/*
 * Builds the address of a web page about SMS from the maker's server, the product code and the
 * interface language, and opens it; an unknown server gives an empty address, which
 * OuvrirPageInformationsSMS doesn't open.
 */
#include "messaging/sms/PageInformationsSMS.h"

#include "foundation/messages/I_OuvreurDocument.h"
#include "foundation/product/I_InformationApplication.h"
#include "messaging/ParametresEditeur.h"
#include "platform/text/Format.h"

Chaine UrlInformationsSMS() {
    TypeParametresEditeur editeur = LireParametresEditeur();
    if (editeur.ServeurPages.empty())
        return {};
    return Formater(u"https://%s/redirect.php?produit=%s&lg=%s&page=sms", editeur.ServeurPages, editeur.CodeProduit,
                    GetInformationApplication()->GetCodeLangue());
}

void OuvrirPageInformationsSMS() {
    Ref<IOuvreurDocument> ouvreur = GetOuvreurDocument();
    if (Chaine url = UrlInformationsSMS(); ouvreur && !url.empty())
        ouvreur->Ouvrir(url);
}
