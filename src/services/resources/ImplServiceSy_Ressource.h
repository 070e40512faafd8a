#pragma once
// The resource service, and what those of one genre extend. Its methods stand by theme in the files of this folder. The
// rights are those of the resource's genre.
//
//     struct TServiceOption : ServiceSy<IServiceOption, TXiRessource, TServiceRessource> { … };
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "services/engine/ServiceDonnee.h"

struct TServiceRessource : ServiceSy<IServiceRessource, TXiRessource, TServiceDonnee> {
    using ServiceSy::ServiceSy;

    // Nobody needs a right for groups.
    static bool DroitCreer(TypeGenreRessource AGenre);
    static bool DroitModifier(TypeGenreRessource AGenre);
    static bool DroitSupprimer(TypeGenreRessource AGenre);

    METHODES_PROPRES_IServiceRessource(METHODE_REALISEE)

        protected :
        // A list keeps the first one that it gets.
        void RecenserService() override;

    // The right to modify such a resource, and a modifiable article.
    void AvantModification(Cardinal ANumero);

    TypeGenreRessource GenreDe(Cardinal ANumero) const { return Xi().GetArticleOuErreur(ANumero).Genre; }
    // Raises TResultatBaseContexteIncorrect for another genre.
    TypeGenreRessource ExigerGenre(Cardinal ANumero, TypeListeGenreRessource AGenres) const;
    static constexpr TypeListeGenreRessource Parties = {TD, Option};
    static constexpr TypeListeGenreRessource ClassesEtParties = {Classe, TD, Option};

    TypeGrilleTemps Grille() const { return Base().Parametres<TParametresTemps>().Grille(); }

    template <class X>
    void SupprimerArticles(const TableauCardinal& ANumeros) const {
        for (Cardinal numero : ANumeros)
            Base().Xi<X>().Supprimer(numero);
    }

    // Two resources of one genre and one partition differ by name, first name or code.
    bool ExisteSemblable(const TypeRessource& ARessource, Cardinal APartition, Cardinal ASauf) const;

private:
    Cardinal PartitionDe(Cardinal APartie) const;
    void ModifierNomOuCode(Cardinal ANumero, Chaine TypeRessource::*AChamp, const Chaine& AValeur);
    void MettreAJourRelations(Cardinal ANumero);

    Cardinal CalendrierDe(TypeGenreRessource AGenre, Cardinal APartition) const;
    void InitialiserDisponibilitesParDefaut(Cardinal ANumero);
    void RattacherALaClasse(Cardinal APartie, Cardinal APartition, bool ACreerRelationsTDs);

    struct TypeRectangle {
        TypeGenreDisponibilite Genre;
        TypeDomaine Domaine;
        std::vector<TypePlagePlaces> Plages;
    };
    // What remains of the rectangle when the locked weeks are gone.
    Ref<IResultat> ModifierDisponibilite(
        Cardinal ANumero, TypeRectangle ARectangle, TypeResultatModificationDisponibilite& AResultat,
        const std::function<TypeResultatModificationDisponibilite(const TypeRectangle&)>& AChangement);
    TypeResultatModificationDisponibilite AjouterDisponibiliteDuGroupe(Cardinal ASalle, Cardinal AGroupe,
                                                                       const TypeRectangle& ARectangle);
    TypeResultatModificationDisponibilite EnleverDisponibiliteDuGroupe(Cardinal AGroupe,
                                                                       const TypeRectangle& ARectangle);
    Ref<IResultat> DisponibilitesDuTableau(
        std::span<const Cardinal> ARessources, TypeOptionOperationTableau AOption, bool AGroupesDAbord,
        const std::function<Ref<IResultat>(Cardinal, TypeResultatModificationDisponibilite&)>& APourUne,
        Integer& ANbTotalementTraites, Integer& ANbTraitesPartiellement, Integer& ANbProteges);

    void SupprimerCascade(Cardinal ANumero, TypeGenreRessource AGenre);
    void RetirerDesProgrammes(Cardinal ANumero);
};
