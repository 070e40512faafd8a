#include "interfaces/parameters/ServiceSy_ParametresSites.h"

#include "services/engine/ServiceSy.h"

struct TServiceParametresSites : ServiceSansTable<IServiceParametresSites> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierActivation(TypeGenreActivation AGenre) override { Bloc().Activation = AGenre; }
    void ModifierActivationPause(Cardinal ANumeroPause, Boolean AActivation) override {
        if (auto* pause = Pause(ANumeroPause))
            pause->Activation = AActivation;
    }
    void ModifierPositionPause(Cardinal ANumeroPause, Cardinal APosition) override {
        if (auto* pause = Pause(ANumeroPause))
            pause->Position = Integer(APosition);
    }
    void ModifierMaxChangementsProf(Cardinal AMax) override { Bloc().MaxChangementProf = Integer(AMax); }
    void ModifierMaxChangementsEleves(Cardinal AMax) override { Bloc().MaxChangementEleves = Integer(AMax); }

private:
    TParametresSite& Bloc() const { return Base().Parametres<TParametresSite>(); }
    TParametresSite::TypePause* Pause(Cardinal ANumero) const {
        return ANumero >= 1 && ANumero <= Bloc().Pauses.size() ? &Bloc().Pauses[ANumero - 1] : nullptr;
    }
};
CLASSE_SERVICE(TServiceParametresSites)
