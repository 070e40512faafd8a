#include "interfaces/courses/ServiceSy_ModeleCours.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieGroupeUtilisateur;
struct TXiCopieUtilisateur;
struct TXiModeleCours;
struct TXiPonderation;
struct TXiSite;
struct TXiSousFamille;
struct TXiTypologieCours;

DECRIRE_SERVICE(IServiceModeleCours)
