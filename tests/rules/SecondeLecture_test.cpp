// The rules' side of seconde_lecture_test.py: each line of the standard input adds to the faculty, or asks a question.
// A line is a verb and numbers; weeks are the bits of one number.
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "rules/Faculte.h"
#include "rules/courses/Requetes_AnnulationCours.h"
#include "rules/courses/RoutinesCours.h"
#include "rules/courses/SupCours.h"
#include "rules/students/Requetes_ElevesCours.h"
#include "rules/students/SupAffCacheEffectifCalcule.h"
#include "rules/walkers/ParcoursCours.h"

#include <iostream>
#include <iterator>
#include <sstream>

namespace {

struct SecondeLecture : Faculte {
    Cardinal N(size_t ARang) const { return Cardinal(Arguments.at(ARang)); }
    Integer I(size_t ARang) const { return Integer(Arguments.at(ARang)); }
    TDateTime Date(size_t ARang) const { return double(Arguments.at(ARang)); }
    TypeDomaine D(size_t ARang) const {
        TypeDomaine semaines;
        for (Cardinal semaine = 1; semaine <= 52; ++semaine)
            if (Arguments.at(ARang) >> semaine & 1)
                semaines.AjouterIntervalle(semaine, semaine);
        return semaines;
    }

    bool Construire(const std::string& AVerbe) {
        if (AVerbe == "reglages") {
            Base->Parametres<TParametresConfiguration>().GestionParEleves = N(0);
            Base->Parametres<TParametresConfiguration>().GestionEffectifSaisi = N(1);
        } else if (AVerbe == "saisir") {
            Changer<TXiRessource>(N(0), [&](auto& ARessource) { ARessource.EffectifSaisi = N(1); });
        } else if (AVerbe == "groupe") {
            AjouterRessource(Groupe, u"Tronc commun");
        } else if (AVerbe == "contenir") {
            Contenir(N(0), N(1));
        } else if (AVerbe == "matiere") {
            Ajouter<TXiMatiere>({.Libelle = u"Chimie"});
        } else if (AVerbe == "eleve") {
            Ajouter<TXiEleve>({.Nom = Chaine(N(0), u'a')});
        } else if (AVerbe == "inscrire") {
            Inscrire(N(0), N(1), Date(2), Date(3));
        } else if (AVerbe == "cours") {
            Cardinal cours = Poser(I(0), D(1), {}, N(2));
            if (I(0) == GrilleSy().NbPlacesGrille())
                Changer<TXiCours>(cours, [](auto& ACours) { ACours.Etat = APoser; });
        } else if (AVerbe == "relation") {
            AjouterAuCours(N(0), N(1), D(2));
        } else if (AVerbe == "adopter") {
            Adopter(N(0), {N(1), N(2)});
        } else if (AVerbe == "annuler") {
            Ajouter<TXiAnnulationCours>({.NumeroCours = N(0),
                                         .DomaineAnnulation = D(1),
                                         .Place = I(2),
                                         .Duree = 4,
                                         .NumeroMatiere = 1,
                                         .NumeroTypologie = 1,
                                         .NumeroPonderation = 1});
        } else if (AVerbe == "annulee") {
            Ajouter<TXiRelationAnnulationCoursRessource>(
                {.NumeroAnnulationCours = N(0), .NumeroRessource = N(1), .DomaineRelation = D(2)});
        } else {
            return false;
        }
        return true;
    }

    void Repondre(const std::string& AVerbe) {
        if (AVerbe == "cours_de_l_eleve") {
            Dire(TRequetesElevesCours().ListeCoursDeLEleveSurDomaine(N(0), D(1), N(2)));
        } else if (AVerbe == "cours_par_ressource") {
            Dire(ListeCoursDeRessource(N(0), {.Domaine = D(1)}, true, N(2)));
        } else if (AVerbe == "eleves_du_cours") {
            Dire(TRequetesElevesCours().ListeElevesDuCoursSurDomaine(N(0), D(1)));
        } else if (AVerbe == "seances") {
            auto seances = TCours::GetDatesEtNbrSeances(N(0), N(1), TypeNumeroOrdreSeance(N(2)), D(3));
            Dire(Numeros{seances.Nombre, seances.NumSeance, Cardinal(double(seances.DateDeb)),
                         Cardinal(double(seances.DateFin))});
        } else if (AVerbe == "numero_seance") {
            Dire(std::array{NumeroSeance(N(0), N(1), N(2))});
        } else if (AVerbe == "annulations_de_l_eleve") {
            for (const auto& annulation : TRequetesAnnulationCours().ListeAnnulationsDeLEleve(N(0), D(1)))
                for (Cardinal semaine = 1; semaine <= 52; ++semaine)
                    if (annulation.Domaine.Contient(semaine))
                        Dire(std::array{100 * annulation.Numero + semaine});
        } else if (AVerbe == "eleves_de_l_annulation") {
            Dire(TRequetesAnnulationCours().ListeElevesDeLAnnulation(N(0), D(1)));
        } else if (AVerbe == "effectif_du_jour") {
            Dire(std::array{TCacheEffectifCalcule::EffectifRessourceSelonGestionEffectif(N(0), Date(1))});
        } else if (AVerbe == "effectif") {
            Dire(std::array{TCacheEffectifCalcule::EffectifRessourceSelonGestionEffectif(N(0), D(1))});
        } else if (AVerbe == "effectif_du_cours") {
            Xi<TXiCours>().Courant.Acceder(N(0));
            Dire(std::array{EffectifCalculeCoursCourant(D(1))});
        } else {
            FAIL() << AVerbe;
        }
    }

    static void Dire(const auto& ANombres) {
        for (auto nombre : ANombres)
            std::cout << ' ' << nombre;
    }

    std::vector<UInt64> Arguments;
};

}  // namespace

TEST_F(SecondeLecture, DISABLED_RepondAuScript) {
    for (std::string ligne, verbe; std::getline(std::cin, ligne);) {
        std::istringstream mots(ligne);
        mots >> verbe;
        Arguments.assign(std::istream_iterator<UInt64>(mots), {});
        if (Construire(verbe))
            continue;
        std::cout << "\n=";
        Repondre(verbe);
        std::cout << '\n';
    }
}
