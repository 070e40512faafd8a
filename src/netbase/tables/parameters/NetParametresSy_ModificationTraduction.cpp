#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "platform/text/Texte.h"

struct TNetParametresModificationTraduction : NetParametres<TParametresModificationTraduction> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        std::vector<std::pair<Chaine, Chaine>> traductions(Bloc.Traductions().begin(), Bloc.Traductions().end());
        AFlux(Bloc.AvecRemplacement);
        traductions.resize(std::size_t(AFlux.Nombre(Integer(traductions.size()), 2 * sizeof(Integer))));
        for (auto& [clef, texte] : traductions)
            AFlux(clef, texte);
        if (AFlux.EnLecture())
            Remplacer(traductions);
    }

    // A transaction that is rolled back reads the block again: what it has added must go.
    void Remplacer(const std::vector<std::pair<Chaine, Chaine>>& ATraductions) {
        TParametresModificationTraduction::TypeTraductions nouvelles;
        for (const auto& ancienne : Bloc.Traductions())
            nouvelles[ancienne.first];
        for (const auto& [clef, texte] : ATraductions)
            nouvelles[clef] = texte;
        for (const auto& [clef, texte] : nouvelles)
            Bloc.SetTraductions(clef, texte);
    }

    void Exporter(TExportParametres& ASql) const override {
        ASql(Bloc.AvecRemplacement);
        for (const auto& [clef, texte] : Bloc.Traductions())
            ASql.Colonne(EnMajuscules(clef), texte, 30);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresModificationTraduction, "ModifTraduction", "MODIFTRADUC")
