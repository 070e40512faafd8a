#include "interfaces/resources/ServiceSy_Professeur.h"

#include "transport/services/DescriptionService.h"

struct TXiCalendrier;
struct TXiCivilite;
struct TXiCopieGroupeUtilisateur;
struct TXiCopieUtilisateur;
struct TXiCoutHoraire;
struct TXiLibelleClasse;
struct TXiLiensPartie;
struct TXiLieu;
struct TXiMatiere;
struct TXiPartition;
struct TXiPays;
struct TXiProtectionRessource;
struct TXiProvince;
struct TXiQuotitesProfesseur;
struct TXiRelationRessourceMatiere;
struct TXiRelationRessources;
struct TXiRessource;
struct TXiStatutProfesseur;

DECRIRE_SERVICE(IServiceProfesseur, IServiceRessource)
