// Ways between sites that take days or weeks: nothing else then, also across the end of a week. Days are those of the
// calendar, whether they are worked or not.
#include "calculator/constraints/Sites.h"

namespace {

class TContrainteSiteTrajetLong : public TContrainteParGenants<DSitesDureeTrajet> {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        return ChangeDeSite(AContexte, ARessource) && TRequetesSites().ExisteDureeTrajetNegative();
    }

    TContrainteSiteTrajetLong(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainteParGenants(AContexte, ARessource), FJoursOuvres(GrilleSy().JoursOuvres) {
        FAilleurs = AContexte.HorsDomaine(*ARessource);
        for (const auto* cousinages : std::initializer_list<const TypeCousinages*>{
                 &ARessource->Cousinages, &FAilleurs.Cousinages, &FAilleurs.SoiMeme}) {
            for (const TypeCousinage& cousinage : *cousinages)
                Interdire(cousinage);
        }
    }

    TypeNumerosEtDomaines GetGenants(TypeCoordGrille ACoord, TypeDiagnostic) const override {
        TypeNumerosEtDomaines genants;
        for (const TypeInterdiction& interdiction : FInterdictions) {
            if (TypeDomaine semaines = interdiction.Semaines(JourDuCalendrier(ACoord.Jour), ACoord.Horaire);
                !semaines.EstVide())
                genants.push_back({interdiction.Cousin->Numero, semaines, 1});
        }
        return genants;
    }

private:
    // Around another course in each of its weeks: so many days before it, counting its own, and after it. Without a day on one
    // side, the beginning of the course itself is the limit.
    struct TypeInterdiction {
        const TypeCousin* Cousin;
        Integer Jour;  // 0 for Monday
        Integer JoursAvant, JoursApres;
        TypeDomaine Autres;   // the weeks of the other course
        TypeDomaine Domaine;  // those in which this one would have to come

        // Those in which a course on that day and place is forbidden.
        TypeDomaine Semaines(Integer AJour, Integer AHoraire) const {
            TypeDomaine semaines;
            Integer semainesApres = (JoursApres + 6) / 7, semainesAvant = (JoursAvant + 6) / 7;
            for (Integer decalage = -semainesAvant; decalage <= semainesApres; ++decalage) {
                Integer ecart = 7 * decalage + AJour - Jour;
                bool apresLeDebut =
                    JoursAvant ? ecart > -JoursAvant : ecart > 0 || (!ecart && AHoraire >= Cousin->Plage.Debut.Horaire);
                bool avantLaFin =
                    JoursApres ? ecart < JoursApres : ecart < 0 || (!ecart && AHoraire < Cousin->Plage.Debut.Horaire);
                if (apresLeDebut && avantLaFin)
                    semaines.AjouterDomaine(Decaler(Autres, decalage));
            }
            return semaines * Domaine;
        }
    };

    static TypeDomaine Decaler(TypeDomaine ADomaine, Integer ASemaines) {
        UInt64 bits = (ADomaine * DomaineAnnee).EnBits();
        if (std::abs(ASemaines) > Integer(TypeDomaine::DerniereSemaineAnnee))
            return {};
        return TypeDomaine::DepuisBits(ASemaines >= 0 ? bits << ASemaines : bits >> -ASemaines) * DomaineAnnee;
    }

    Integer JourDuCalendrier(Integer AColonne) const { return FJoursOuvres.IJourDansLaGrilleEnIJourSy(AColonne) - 1; }

    void Interdire(const TypeCousinage& ACousinage) {
        Integer jour = JourDuCalendrier(ACousinage.Cousin->Plage.Debut.Jour);
        ParcourirPairesDeSites(
            FContexte, ACousinage, [&](Cardinal AAutreSite, TypeDomaine AAutres, Cardinal ASite, TypeDomaine ADomaine) {
                // A week's way takes the whole week of the other course.
                Integer avant = Jours(ASite, AAutreSite, jour + 1);
                Integer apres = Jours(AAutreSite, ASite, 7 - jour);
                if (avant || apres)
                    FInterdictions.push_back({ACousinage.Cousin, jour, avant, apres, AAutres, ADomaine});
            });
    }
    static Integer Jours(Cardinal ADepart, Cardinal AArrivee, Integer ADansLaSemaine) {
        TypeDureeTrajet trajet = TRequetesSites().DureeTrajetEntreSites(ADepart, AArrivee);
        if (trajet.Genre == TrajetSpecial)
            return 7 * (trajet.Valeur - 1) + ADansLaSemaine;
        return trajet.Genre == TrajetEnNombre ? std::min(trajet.Valeur, 7 * Integer(TypeDomaine::DerniereSemaineAnnee))
                                              : 0;
    }

    const TJoursOuvres FJoursOuvres;
    TContexteEval::TypeHorsDomaine FAilleurs;
    std::vector<TypeInterdiction> FInterdictions;
};

}  // namespace

extern const TMetaContrainte SiteTrajetLong;
const TMetaContrainte SiteTrajetLong = Regle<TContrainteSiteTrajetLong>;
