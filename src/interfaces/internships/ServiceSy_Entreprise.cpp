/*
 * Describes the company service; its tags tell apart numbers that are all plain Cardinals, such as
 * a town and a country.
 */
#include "interfaces/internships/ServiceSy_Entreprise.h"

#include "transport/services/DescriptionService.h"

struct TXiActiviteEntreprise;
struct TXiCivilite;
struct TXiEntreprise;
struct TXiFonctionDansEntreprise;
struct TXiLieu;
struct TXiPays;
struct TXiProvince;

DECRIRE_SERVICE(IServiceEntreprise)
