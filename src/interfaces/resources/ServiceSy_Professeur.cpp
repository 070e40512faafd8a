/*
 * Describes IServiceProfesseur as an extension of IServiceRessource, whose header already declares
 * the tables that its own marks name.
 */
#include "interfaces/resources/ServiceSy_Professeur.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;
struct TXiCoutHoraire;
struct TXiLieu;
struct TXiPays;
struct TXiProvince;
struct TXiQuotitesProfesseur;
struct TXiStatutProfesseur;

DECRIRE_SERVICE(IServiceProfesseur, IServiceRessource)
