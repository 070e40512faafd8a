#include "objects/tables/students/TableSy_AbsenceEleve.h"

CLASSE_TABLE(TXiAbsenceEleve)

TableauCardinal TXiAbsenceEleve::AbsencesEleveSurPeriode(Cardinal AEleve, Cardinal ASemaineDebut, Integer APlaceDebut,
                                                         Cardinal ASemaineFin, Integer APlaceFin, bool AAvecReglees,
                                                         bool AAvecNonReglees) const {
    TableauCardinal numeros;
    // Those that end before the period are left behind from the start.
    auto parcours =
        ParEleveFin.ParcoursCle({.SemaineFin = ASemaineDebut, .PlaceFin = APlaceDebut, .NumeroEleve = AEleve});
    while (parcours.Suivant() && parcours.Article()->NumeroEleve == AEleve) {
        const TypeAbsenceEleve& absence = *parcours.Article();
        bool commencee = std::pair(absence.SemaineDebut, absence.PlaceDebut) <= std::pair(ASemaineFin, APlaceFin);
        if (commencee && (absence.Reglee ? AAvecReglees : AAvecNonReglees))
            numeros.push_back(parcours.Numero());
    }
    return numeros;
}
