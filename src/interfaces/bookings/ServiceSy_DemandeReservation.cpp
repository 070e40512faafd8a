#include "interfaces/bookings/ServiceSy_DemandeReservation.h"

#include "transport/services/DescriptionService.h"

struct TXiCalendrier;
struct TXiCopieGroupeUtilisateur;
struct TXiCopieUtilisateur;
struct TXiCours;
struct TXiDemandeReservation;
struct TXiDemandeReservationHistoriqueCours;
struct TXiMatiere;
struct TXiRelationDemandeReservationDestinataire;
struct TXiRelationDemandeReservationHistoriqueCoursRessource;
struct TXiRessource;
struct TXiSite;
struct TXiSousFamille;
struct TXiTypologieCours;

DECRIRE_SERVICE(IServiceDemandeReservation)
