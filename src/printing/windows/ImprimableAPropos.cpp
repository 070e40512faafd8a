#include "printing/windows/ImprimableAPropos.h"

#include "foundation/product/I_InformationApplication.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(ImprimableAPropos, Version, u"Version %s");

TableauChaine LignesAPropos() {
    Ref<IInformationApplication> application = GetInformationApplication();
    return {application->TexteVersionApplication(4, {OTV_AvecEdition}),
            RS_Version.Formater(application->GetVersionApplication().EnChaine(u"."))};
}
