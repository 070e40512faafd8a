#include "interfaces/parameters/ServiceSy_ParametresStatutProfesseur.h"

#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "services/engine/ServiceSy.h"

struct TServiceParametresStatutProfesseur : ServiceSansTable<IServiceParametresStatutProfesseur> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierNbMoisParDefaut(Integer ANbMois) override { Bloc().NbMoisParDefaut = ANbMois; }
    void ModifierT3MinParDefaut(Integer AT3Min) override { Bloc().T3Min = AT3Min; }
    void ModifierCycleT1(Integer ACycleT1) override { Bloc().CycleT1 = ACycleT1; }
    void ModifierSeuilHSS(Integer ASeuil) override { Bloc().SeuilHSS = ASeuil; }
    void ModifierMaxHSS(Integer ASeuil) override { Bloc().MaxHSS = ASeuil; }
    void ModifierSeuilHSA(Integer ASeuil) override { Bloc().SeuilHSA = ASeuil; }
    void ModifierMaxHSA(Integer ASeuil) override { Bloc().MaxHSA = ASeuil; }

private:
    TParametresStatutProfesseur& Bloc() const { return Base().Parametres<TParametresStatutProfesseur>(); }
};
CLASSE_SERVICE(TServiceParametresStatutProfesseur)
