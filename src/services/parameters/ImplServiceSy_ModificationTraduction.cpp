#include "interfaces/parameters/ServiceSy_ModificationTraduction.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "platform/Erreurs.h"
#include "services/engine/ServiceSy.h"

struct TServiceModificationTraduction : ServiceSansTable<IServiceModificationTraduction> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierAvecRemplacement(Boolean AAvecRemplacement) override {
        Traductions().AvecRemplacement = AAvecRemplacement;
    }

    void ModifierOuAjouterTraductions(std::span<const Chaine> AClefs, std::span<const Chaine> AValeurs) override {
        const Chaine nonUtilisee = u"%§.?/a9#{|[]}";
        std::array<TParametresModificationTraduction::TypeTraduction, 8> traductions;
        traductions.fill({nonUtilisee, nonUtilisee});
        if (AClefs.size() > traductions.size())
            ErreurEtendue();
        if (AValeurs.size() < AClefs.size())
            Refuser<TResultatBaseContexteIncorrect>();
        for (std::size_t i = 0; i < AClefs.size(); ++i)
            traductions[i] = {AClefs[i], AValeurs[i]};
        Traductions().SetTraductionsParHuit(nonUtilisee, traductions);
    }

private:
    TParametresModificationTraduction& Traductions() const {
        return Base().Parametres<TParametresModificationTraduction>();
    }
};
CLASSE_SERVICE(TServiceModificationTraduction)
