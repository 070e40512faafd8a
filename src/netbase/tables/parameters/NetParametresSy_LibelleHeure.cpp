#include "netbase/engine/NetBase.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"

class TNetParametresLibelleHeure : public NetParametres<TParametresLibelleHeure> {
public:
    using NetParametres::NetParametres;

    TypeVersion NommeDepuis() const override { return {{7, 0, 0, 0}}; }

    void Echanger(TEchangeParametres& AFlux) override {
        if (ChangeDeGrille(AFlux)) {
            LireAutreGrille(AFlux, TConversionGrille(NetBase().BaseXi()));
        } else {
            for (Integer place = 0; place < Bloc.Grille().PlacesParJour; ++place) {
                for (TypePositionPlage position : {H_Debut, H_Fin})
                    EchangerLibelle(AFlux, position, place);
            }
        }
        if (AFlux.EnLecture())
            Bloc.AlignerVisibilitesFin();
    }

    Integer NombreLignesSQL() const override { return Bloc.Grille().PlacesParJour; }
    void Exporter(TExportParametres& ASql) const override {
        static constexpr const Char* Suffixes[] = {u"_VISIBLEECRAN", u"_VISIBLEIMPRESSION", u"_VISIBLEECRANPLAN",
                                                   u"_VISIBLEIMPRESSIONPLAN"};
        Integer place = std::max(ASql.Ligne - 1, 0);
        ASql.Colonne(u"H_PLACE", place);
        for (TypePositionPlage position : {H_Debut, H_Fin}) {
            Chaine nom = position == H_Debut ? u"H_DEBUT" : u"H_FIN";
            ASql.Colonne(nom, Bloc.GetHoraire(position, place), 6);
            for (TypeVisibiliteLibelle visibilite : Visibilites)
                ASql.Colonne(nom + Suffixes[visibilite], Bloc.GetVisible(visibilite, position, place));
        }
    }

private:
    static constexpr TypeVisibiliteLibelle Visibilites[] = {VisibleEcranZod, VisibleImpressionZod, VisibleEcranPlanning,
                                                            VisibleImpressionPlanning};

    struct Borne {
        Chaine Horaire;
        Tableau<TypeVisibiliteLibelle, Boolean> Visible;
    };
    using Plage = Tableau<TypePositionPlage, Borne>;

    void EchangerLibelle(TEchangeParametres& AFlux, TypePositionPlage APosition, Integer APlace) {
        if (AFlux.EnLecture())
            return Poser(APosition, APlace, LireBorne(AFlux));
        TypeChaineCourte6 horaire = Bloc.GetHoraire(APosition, APlace);
        AFlux(horaire);
        for (TypeVisibiliteLibelle visibilite : Visibilites)
            AFlux.Formatter.WriteBool(Bloc.GetVisible(visibilite, APosition, APlace));
    }

    static Borne LireBorne(TEchangeParametres& AFlux) {
        Borne borne{Normaliser(AFlux.Depuis(8) ? LireHoraire<TypeChaineCourte6>(AFlux)
                                               : LireHoraire<TypeChaineCourte6Ansi>(AFlux))};
        auto& [ecran, impression, ecranPlanning, impressionPlanning] = borne.Visible.Valeurs;
        AFlux(ecran, impression);
        ecranPlanning = ecran;
        impressionPlanning = impression;
        if (AFlux.Depuis(10))
            AFlux(ecranPlanning, impressionPlanning);
        return borne;
    }
    template <class Courte>
    static Chaine LireHoraire(TEchangeParametres& AFlux) {
        Courte horaire;
        AFlux(horaire);
        return horaire;
    }
    // " 8h00" is "08h00", and no label is midnight.
    static Chaine Normaliser(Chaine AHoraire) {
        if (AHoraire.empty())
            return ComposerLibelleHeure(0, 0);
        if (AHoraire.front() == u' ')
            AHoraire.front() = u'0';
        return Chaine(SansBlancs(AHoraire));
    }

    void Poser(TypePositionPlage APosition, Integer APlace, const Borne& ABorne) {
        Bloc.SetHoraire(APosition, APlace, ABorne.Horaire);
        PoserVisibilites(APosition, APlace, ABorne);
    }
    void PoserVisibilites(TypePositionPlage APosition, Integer APlace, const Borne& ABorne) {
        for (TypeVisibiliteLibelle visibilite : Visibilites)
            Bloc.SetVisible(visibilite, APosition, APlace, ABorne.Visible[visibilite]);
    }

    void LireAutreGrille(TEchangeParametres& AFlux, const TConversionGrille& AGrille) {
        std::vector<Plage> anciennes;
        for (Integer place = 0; place < AGrille.Source.PlacesParJour; ++place)
            anciennes.push_back({{LireBorne(AFlux), LireBorne(AFlux)}});
        if (AGrille.Source.NbPlacesParHeure() == AGrille.Cible.NbPlacesParHeure())
            Recopier(anciennes, AGrille.Cible.PlacesParJour);
        else
            Repartir(std::move(anciennes), AGrille);
        Prolonger(AGrille);
    }

    void Recopier(const std::vector<Plage>& AAnciennes, Integer ADernierePlace) {
        for (Integer place = 0; place < std::ssize(AAnciennes) && place <= ADernierePlace; ++place) {
            for (TypePositionPlage position : {H_Debut, H_Fin})
                Poser(position, place, AAnciennes[std::size_t(place)][position]);
        }
    }

    // The hours keep their labels, and so do the half hours where the new grid has some.
    void Repartir(std::vector<Plage> AAnciennes, const TConversionGrille& AGrille) {
        Integer parHeure = AGrille.Source.NbPlacesParHeure();
        AAnciennes.emplace_back();  // the end of the day is a boundary too
        for (std::size_t i = 0; i < AAnciennes.size(); ++i) {
            Integer reste = Integer(i) % parHeure;
            if (reste && !(AGrille.Cible.NbPlacesParHeure() > 1 && 2 * reste == parHeure))
                continue;
            Integer place = AGrille.EnPlaces(Integer(i));
            if (place > 0 && place <= AGrille.Cible.PlacesParJour + 1)
                Bloc.SetHoraire(H_Fin, place - 1, AAnciennes[i - 1][H_Fin].Horaire);
            if (place > AGrille.Cible.PlacesParJour)
                return;
            Poser(H_Debut, place, AAnciennes[i][H_Debut]);
            PoserVisibilites(H_Fin, place, AAnciennes[i][H_Fin]);
        }
    }

    // Where the new day is the longer one.
    void Prolonger(const TConversionGrille& AGrille) {
        Integer heures = AGrille.Source.PlacesParJour / AGrille.Source.NbPlacesParHeure();
        if (heures >= AGrille.Cible.HeuresParJour)
            return;
        Integer place = heures * AGrille.Cible.NbPlacesParHeure();
        Chaine fin = Bloc.GetHoraire(H_Fin, place - 1);
        if (!fin.empty())
            Bloc.GenererLibelles(place, fin);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresLibelleHeure, "LIBH", "LIBELHEURE")
