#pragma once
// A planning for tests of any folder: the program's base for as long as it lives, with default parameters and only what a
// course can't do without: a subject, the unit weighting and the type "Aucun".
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/resources/TableSy_Ressource.h"

class PlanningDEssai {
public:
    PlanningDEssai() {
        Base->InitialiserParametres();
        TMajGlobalesTablesXiSy().MettreAJour(0, Base.get());
        Ajouter<TXiMatiere>({.Libelle = u"Algèbre"});
        Xi<TXiPonderation>().NumeroPonderationUnite = Ajouter<TXiPonderation>({.Numerateur = 60, .Denominateur = 60});
        Xi<TXiTypologieCours>().NumeroTypologieAucune = Ajouter<TXiTypologieCours>({.Nom = u"Aucun"});
    }
    ~PlanningDEssai() { TMajGlobalesTablesXiSy().MettreAJour(0, nullptr); }

    template <class T>
    using RecordDeTable = decltype(T::Courant.Contenu);

    template <class T>
    T& Xi() const {
        return Base->Xi<T>();
    }
    // What a new article of that table starts as.
    template <class T>
    RecordDeTable<T> Nouveau() const {
        RecordDeTable<T> record;
        Xi<T>().ViderContenu(record);
        return record;
    }
    // A checked creation.
    template <class T>
    Cardinal Ajouter(RecordDeTable<T> ARecord) {
        return Xi<T>().Creer(ARecord);
    }

    Cardinal AjouterRessource(TypeGenreRessource AGenre, const Chaine& ANom = {}) {
        TypeRessource ressource;
        Xi<TXiRessource>().InitialiserRessource(ressource, AGenre);
        ressource.Nom = ANom;
        return Ajouter<TXiRessource>(ressource);
    }
    // A new course, as the function leaves it.
    Cardinal AjouterCours(const std::function<void(TypeCours&)>& ARegler = {}) {
        TypeCours cours = Nouveau<TXiCours>();
        if (ARegler)
            ARegler(cours);
        return Ajouter<TXiCours>(cours);
    }
    Cardinal AjouterAuCours(Cardinal ACours, Cardinal ARessource, TypeDomaine ADomaine) {
        return Ajouter<TXiRelationCours>({.NumeroRessource = ARessource,
                                          .NumeroCours = ACours,
                                          .Genre = Xi<TXiRessource>().GenreRessource(ARessource),
                                          .DomaineRelation = ADomaine});
    }

    const std::unique_ptr<TBaseXiSy> Base = CreerUnique<TBaseXiSy>();
};
