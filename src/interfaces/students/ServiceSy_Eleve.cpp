/*
 * Expands the transport description of IServiceEleve; the structs, declared without a body, only
 * tag the kinds of number in its signatures.
 */
#include "interfaces/students/ServiceSy_Eleve.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;
struct TXiCopieUtilisateur;
struct TXiEleve;
struct TXiLieu;
struct TXiModaliteAdmission;
struct TXiPays;
struct TXiProvince;
struct TXiRelationRessourceEleve;
struct TXiRessource;

DECRIRE_SERVICE(IServiceEleve)
