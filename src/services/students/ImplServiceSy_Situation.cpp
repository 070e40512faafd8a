#include "interfaces/students/ServiceSy_Situation.h"
#include "services/students/ServiceQualiteResponsable.h"

struct TServiceSituation
    : ServiceQualiteResponsable<IServiceSituation, TXiSituation, &TXiResponsable::ResponsablesDeLaSituation,
                                &IServiceResponsable::ModifierSituationTableau> {
    using ServiceQualiteResponsable::ServiceQualiteResponsable;
};
CLASSE_SERVICE(TServiceSituation)
