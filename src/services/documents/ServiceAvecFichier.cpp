/*
 * Deletes external files by number in three passes: numbers without an article are dropped, the
 * rest are checked for references, and then the file service deletes them one by one.
 */
#include "services/documents/ServiceAvecFichier.h"

#include "objects/engine/ErreursXi.h"

void SupprimerFichiersExternes(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase,
                               std::span<const Cardinal> ANumeros) {
    const TXiFichierExterne& table = ABase.Xi<TXiFichierExterne>();
    TableauCardinal presents(ANumeros.begin(), ANumeros.end());
    std::erase_if(presents, [&](Cardinal ANumero) { return !table.Existe(ANumero); });
    // Needs a loop of its own: with 4 free and 7 still referenced, checking and deleting together
    // would lose file 4 before 7 raises.
    for (Cardinal numero : presents) {
        if (table.EstReference(numero))
            throw EExceptionReferencementArticleSurSuppression(table, numero);
    }
    for (Cardinal numero : presents)
        GetService<IServiceFichierExterne>(AListe)->SupprimerFichier(numero, true);
}
