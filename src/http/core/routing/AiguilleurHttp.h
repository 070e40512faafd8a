#pragma once
// Finds who answers a request: a link binds one path, a filter chooses by a rule of its own, and each kind of request has a
// treatment for what remains. The router owns them all.
#include "foundation/objects/Description.h"
#include "http/core/routing/TraitementRequeteHttp.h"

// GET and HEAD are of the first kind; nothing asks for the last two.
ENUMERATION(TypeGenreRequeteHttp, GRH_Get, GRH_Post, GRH_Put, GRH_Delete)

class TFiltreTraitementRequeteHttp {
public:
    explicit TFiltreTraitementRequeteHttp(TypeGenreRequeteHttp AGenre) : FGenre(AGenre) {}
    virtual ~TFiltreTraitementRequeteHttp() = default;

    TypeGenreRequeteHttp Genre() const { return FGenre; }
    // The path as received, escapes included.
    virtual bool EstConcernePar(VueChaine AChemin) const = 0;

private:
    TypeGenreRequeteHttp FGenre;
};

class TAiguilleurHttp {
public:
    using Traitement = std::unique_ptr<TTraitementRequeteHttp>;

    // Letter case, "\" for "/" and a missing first "/" make no difference. False, keeping nothing, when the path is taken.
    bool AjouterLienUrl(TypeGenreRequeteHttp AGenre, VueChaine AUrl, Traitement ATraitement);
    void AjouterFiltre(std::unique_ptr<TFiltreTraitementRequeteHttp> AFiltre, Traitement ATraitement);
    TTraitementRequeteHttp* GetTraitementParDefaut(TypeGenreRequeteHttp AGenre) const { return FDefauts[AGenre].get(); }
    void SetTraitementParDefaut(TypeGenreRequeteHttp AGenre, Traitement ATraitement);

    // Links first, then filters in the order in which they came, then the default. Null when nobody answers.
    TTraitementRequeteHttp* TrouverTraitement(TypeGenreRequeteHttp AGenre, VueChaine AChemin) const;

    // The path that leads to a treatment; empty when no link does.
    Chaine GetUrlTraitement(const TTraitementRequeteHttp& ATraitement) const;
    // False when the treatment has no link of that kind or the new path is taken, be it by itself.
    bool ChangerUrlTraitement(const TTraitementRequeteHttp& ATraitement, TypeGenreRequeteHttp AGenre, VueChaine AUrl);

private:
    struct Lien {
        Chaine Url;
        Traitement Cible;
    };
    struct Filtre {
        std::unique_ptr<TFiltreTraitementRequeteHttp> Regle;
        Traitement Cible;
    };
    using Liens = std::vector<Lien>;

    static bool Trouver(const Liens& ALiens, VueChaine AUrl, std::size_t& APlace);

    Tableau<TypeGenreRequeteHttp, Liens> FLiens;  // each sorted by path
    Tableau<TypeGenreRequeteHttp, std::vector<Filtre>> FFiltres;
    Tableau<TypeGenreRequeteHttp, Traitement> FDefauts;
};
