/*
 * Expands the transport description of IServiceResponsable; the bodiless structs tag the numbers
 * in its signatures.
 */
#include "interfaces/students/ServiceSy_Responsable.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;
struct TXiLieu;
struct TXiPays;
struct TXiProfession;
struct TXiProvince;
struct TXiResponsable;
struct TXiSituation;

DECRIRE_SERVICE(IServiceResponsable)
