#pragma once
// Below 9.0.0 a request could wait without a course, or for several rooms. What can't be held now is left out while the
// base is read, and whoever opens it is warned.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/DeclarationNetTable.h"
#include "netbase/lifecycle/I_ConversionsPlanning.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"

TEXTE_TRADUISIBLE(SupConvertionDemandeReservationAvant900, RelationSansDemande,
                  u"Impossible de créer des relation demandes en attente avec un cours égale à 0");

ENUMERATION(TypeConvertionDemandeReservationAvant900, calDemandeAvecPasDeCoursAssocieAvant900,
            calDemandeAvecPlusieurSalleAvant900)

class TConvertionDemandeReservationAvant900 : public Implemente<TObjetInterfacable, IAvertissementConversion> {
public:
    void AddRaison(TypeConvertionDemandeReservationAvant900 ARaison) { FRaisons += ARaison; }
    Chaine GetString() const override;

private:
    Ensemble<TypeConvertionDemandeReservationAvant900> FRaisons;
};

// The snapshots that requests answered before then never got. A failure goes to the journal, and the base is read on; the
// first then answers 0.
Cardinal CreerHistoriqueAvant900(const TBaseXi& ABase, Cardinal AIdentDemande,
                                 const TypeDemandeReservationHistoriqueCours& ACours);
void AjouterAHistoriqueAvant900(const TBaseXi& ABase, const TypeDemandeReservation& ADemande, Cardinal ARessource,
                                const TypeDomaine& ADomaine);
void ConvertirHistorique(TypeDemandeReservationHistoriqueCours& ACours, const TConversionGrille& AGrille);

// Leaves out a relation whose "NumeroDemandeReservation" names a request that has been left out itself.
void AbandonnerSansDemande(const TBaseXi& ABase, LectureArticle& ALecture);
