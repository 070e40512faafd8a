#include "interfaces/parameters/ServiceSy_LibelleHeure.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "services/engine/ServiceSy.h"

#define VISIBILITE(Methode, MethodeTableau, Ou)                                                                       \
    void Methode(TypePositionPlage APosition, Integer APlace, Boolean AVisible) override {                            \
        Libelles().SetVisible(Ou, APosition, APlace, AVisible);                                                       \
    }                                                                                                                 \
    void MethodeTableau(std::span<const Integer> APlaces, std::span<const Byte> ADebuts, std::span<const Byte> AFins) \
        override {                                                                                                    \
        ModifierVisibilites(Ou, APlaces, ADebuts, AFins);                                                             \
    }

struct TServiceLibelleHeure : ServiceSansTable<IServiceLibelleHeure> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierHoraire(TypePositionPlage APosition, Integer APlace, const Chaine& AHoraire) override {
        Libelles().SetHoraire(APosition, APlace, AHoraire);
    }
    void ModifierTableauHoraire(std::span<const Integer> APlaces, std::span<const Chaine> ADebuts,
                                std::span<const Chaine> AFins) override {
        VerifierTailles(APlaces, ADebuts, AFins);
        EnTransaction([&] {
            for (std::size_t i = 0; i < APlaces.size(); ++i) {
                ModifierHoraire(H_Debut, APlaces[i], ADebuts[i]);
                ModifierHoraire(H_Fin, APlaces[i], AFins[i]);
            }
        });
    }

    VISIBILITE(ModifierVisibleEcranZod, ModifierTableauVisibleEcranZod, VisibleEcranZod)
    VISIBILITE(ModifierVisibleImpressionZod, ModifierTableauVisibleImpressionZod, VisibleImpressionZod)
    VISIBILITE(ModifierVisibleEcranPlanning, ModifierTableauVisibleEcranPlanning, VisibleEcranPlanning)
    VISIBILITE(ModifierVisibleImpressionPlanning, ModifierTableauVisibleImpressionPlanning, VisibleImpressionPlanning)

private:
    TParametresLibelleHeure& Libelles() const { return Base().Parametres<TParametresLibelleHeure>(); }

    static void VerifierTailles(const auto& APlaces, const auto& ADebuts, const auto& AFins) {
        if (ADebuts.size() != APlaces.size() || AFins.size() != APlaces.size())
            Refuser<TResultatBaseContexteIncorrect>();
    }

    // The start of a place is also the end of the one before. Where the first place of the day is listed, its own end
    // stands at its own index, and so on.
    void ModifierVisibilites(TypeVisibiliteLibelle AOu, std::span<const Integer> APlaces, std::span<const Byte> ADebuts,
                             std::span<const Byte> AFins) {
        VerifierTailles(APlaces, ADebuts, AFins);
        const std::size_t decalage = std::ranges::count(APlaces, 0) ? 1 : 0;
        const Integer derniere = Libelles().Grille().PlacesParJour - 1;
        EnTransaction([&] {
            for (std::size_t i = 0; i < APlaces.size(); ++i) {
                Libelles().SetVisible(AOu, H_Debut, APlaces[i], ADebuts[i]);
                if (i && APlaces[i] && APlaces[i] != derniere)
                    Libelles().SetVisible(AOu, H_Fin, APlaces[i] - 1, AFins[i - decalage]);
            }
        });
    }
};
CLASSE_SERVICE(TServiceLibelleHeure)
