#include "interfaces/parameters/ServiceSy_ParametresIndispoParDefaut.h"

#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "services/engine/ServiceSy.h"

struct TServiceParametresIndispoParDefaut : ServiceSansTable<IServiceParametresIndispoParDefaut> {
    using ServiceSansTable::ServiceSansTable;

    // Others than teachers and classes have none.
    void ModifierIndispoParDefaut(TypeGenreRessourceEx AGenre, std::span<const Integer> AIndispos,
                                  std::span<const Integer> AVoeux) override {
        auto& bloc = Base().Parametres<TParametresIndispoParDefaut>();
        if (AGenre == ProfesseurEx) {
            bloc.EnseignantIndispo = TypeEnsembleInteger(AIndispos);
            bloc.EnseignantVoeu = TypeEnsembleInteger(AVoeux);
        } else if (AGenre == ClasseEx) {
            bloc.PromotionIndispo = TypeEnsembleInteger(AIndispos);
            bloc.PromotionVoeu = TypeEnsembleInteger(AVoeux);
        }
    }
};
CLASSE_SERVICE(TServiceParametresIndispoParDefaut)
