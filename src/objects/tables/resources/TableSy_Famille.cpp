#include "objects/tables/resources/TableSy_Famille.h"

#include "objects/engine/BaseXi.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

CLASSE_TABLE(TXiFamille)

bool TXiFamille::EstFamilleProtegee(Cardinal AFamille) const {
    return AFamille == NumeroFamilleCFA && Base().Parametres<TParametresConfiguration>().ActivationCFA;
}

void TXiFamille::ViderContenu(TypeFamille& ARecord) const {
    ARecord = {.EstPublie = true, .Proprietaire = Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte()};
}

void TXiFamille::Vider() {
    TXiClientServeur::Vider();
    NumeroFamilleCFA = 0;
}

bool TXiFamille::ExisteFamillePublieeDuGenre(TypeGenreFamilles AGenre) const {
    return std::ranges::any_of(FamillesDuGenreParNom(AGenre),
                               [&](Cardinal AFamille) { return GetArticle(AFamille)->EstPublie; });
}

Cardinal TXiFamille::FamilleDeRang(Cardinal ARang, TypeGenreFamilles AGenre) const {
    TableauCardinal familles = FamillesDuGenreParNom(AGenre);
    if (ARang < 1 || ARang > familles.size())
        return 0;
    Cardinal famille = familles[ARang - 1];
    return GetArticle(famille)->Nom.empty() ? 0 : famille;
}

TableauCardinal TXiFamille::FamillesDuGenreParNom(TypeGenreFamilles AGenre) const {
    return Selectionner(ParNom.TousLesNumeros(),
                        [&](const TypeFamille& AFamille) { return AFamille.Genres.Contient(AGenre); });
}
