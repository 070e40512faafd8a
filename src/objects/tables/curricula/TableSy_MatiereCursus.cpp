#include "objects/tables/curricula/TableSy_MatiereCursus.h"

CLASSE_TABLE(TXiMatiereCursus)

bool TXiMatiereCursus::ContientMatiere(const TableauCardinal& ANumeros, Cardinal AMatiere) const {
    return std::ranges::any_of(ANumeros, [&](Cardinal ANumero) {
        const TypeMatiereCursus* article = GetArticle(ANumero);
        return article && article->NumeroMatiere == AMatiere;
    });
}
