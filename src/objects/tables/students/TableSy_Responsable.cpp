#include "objects/tables/students/TableSy_Responsable.h"

CLASSE_TABLE(TXiResponsable)

bool TXiResponsable::UnResponsableAccepteEnvoi(const TableauCardinal& ANumeros, bool AEnvoiInfo) const {
    return std::ranges::any_of(ANumeros, [&](Cardinal ANumero) {
        const TypeResponsable& responsable = GetArticleOuVide(ANumero);
        return AEnvoiInfo ? responsable.DestinataireEnvoiInfo : responsable.SMSAutorise;
    });
}
