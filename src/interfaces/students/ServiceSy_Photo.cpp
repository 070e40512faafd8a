/*
 * Expands the transport descriptions of both photo services, which share the tags declared here.
 */
#include "interfaces/students/ServiceSy_Photo.h"

#include "transport/services/DescriptionService.h"

struct TXiEleve;
struct TXiPhoto;
struct TXiRessource;

DECRIRE_SERVICE(IServicePhoto)
DECRIRE_SERVICE(IServicePhotoServeur)
