#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"

#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

struct TXiProgramme;

DECRIRE_SERVICE(IServiceProgrammeContenu)

bool ModifierNoOrdreContenu(Cardinal AContenu, Integer AOrdre, bool AAvecInversion) {
    try {
        GetService<IServiceProgrammeContenu>(BaseXiSy().Proxies())->ModifierNoOrdre(AContenu, AOrdre, AAvecInversion);
        return true;
    } catch (const Exception& erreur) {
        Consigner(u"Ordre du contenu non modifié : " + erreur.Message());
        return false;
    }
}

void DecalerOrdresApres(Cardinal AProgramme, Integer AOrdre) {
    const auto& contenus = BaseXiSy().Xi<TXiProgrammeContenu>();
    for (Cardinal contenu : contenus.ContenusDuProgramme(AProgramme)) {
        Integer ordre = contenus.GetArticleOuVide(contenu).NoOrdre;
        if (ordre > AOrdre)
            ModifierNoOrdreContenu(contenu, ordre - 1, false);
    }
}
