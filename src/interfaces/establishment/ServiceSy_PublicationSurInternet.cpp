#include "interfaces/establishment/ServiceSy_PublicationSurInternet.h"

#include "transport/services/DescriptionService.h"

struct TXiPublicationSurInternet;

DECRIRE_SERVICE(IServicePublicationSurInternet)
