/*
 * Binds the shared ServiceQualiteResponsable to professions, giving it the lookup of a
 * profession's responsables and the array setter that changes their profession.
 */
#include "interfaces/students/ServiceSy_Profession.h"
#include "services/students/ServiceQualiteResponsable.h"

struct TServiceProfession
    : ServiceQualiteResponsable<IServiceProfession, TXiProfession, &TXiResponsable::ResponsablesDeLaProfession,
                                &IServiceResponsable::ModifierProfessionTableau> {
    using ServiceQualiteResponsable::ServiceQualiteResponsable;
};
CLASSE_SERVICE(TServiceProfession)
