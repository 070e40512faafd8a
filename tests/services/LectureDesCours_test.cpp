// The program's side of cours_test.py: each line of the standard input is a call of the course service, a verb and numbers.
// The answer is whether it was refused, then all courses and their resources. Weeks are the bits of one number.
#include <iostream>
#include <sstream>

#include "interfaces/courses/ServiceSy_Cours.h"
#include "services/PlanningModifiable.h"

namespace {

struct LectureDesCours : PlanningModifiable {
    Cardinal N(std::size_t ARang) const { return Cardinal(Arguments.at(ARang)); }
    Integer I(std::size_t ARang) const { return Integer(Arguments.at(ARang)); }
    TypeDomaine D(std::size_t ARang) const { return TypeDomaine::DepuisBits(Arguments.at(ARang)); }

    // For most verbes that change an existing course, the arguments are the course, the weeks,
    // then the values: "placer 3 6 120" puts course 3 at place 120 in the weeks whose bits make 6.
    void Executer(const std::string& AVerbe) {
        const auto option = OOT_AnnulerSiErreur;
        Cardinal a = 0, b = 0;
        Numeros devenus;
        TypeParamModifExistenceCours p{.PlaceFutur = 120, .PeriodeAffichage = DomaineAnnee};
        // The methods on arrays get this one course. The test for no argument keeps N(0) from
        // throwing before the verb has been looked at.
        const Numeros un = {Arguments.empty() ? 0 : N(0)};
        if (AVerbe == "creer") {
            Numeros ressources;
            // The first five arguments are fixed and the rest are resources, each present all
            // year: "creer 1 4 0 6 2 7 8" gives resources 7 and 8.
            for (std::size_t i = 5; i < Arguments.size(); ++i)
                ressources.push_back(N(i));
            // If argument 2 isn't zero, the first set of weeks is empty and D(3) is passed only as
            // the second; otherwise it is passed as both.
            Cours->Creer(N(0), I(1), ressources, TDomaineDynArray(ressources.size(), DomaineAnnee), true,
                         N(2) ? TypeDomaine() : D(3), D(3), I(4), N(2), false, {}, a);
        } else if (AVerbe == "verrouiller_semaines") {
            // Written straight into the parameters, without the course service.
            Base->Parametres<TParametresTemps>().DomaineVerrouillage = D(0);
        } else if (AVerbe == "fractionner") {
            // A result may come back instead of an exception, so it is triggered here to count as
            // a refusal too.
            if (Ref<IResultat> resultat = Cours->Fractionner(N(0), D(1), I(2), a, b))
                resultat->Declencher();
        } else if (AVerbe == "compacter") {
            Cours->CompacterTableau(un, devenus, option);
        } else if (AVerbe == "placer") {
            Cours->ModifierPlaceSurDomaine(N(0), a, b, I(2), Pose, D(1), false, false, true, true, DomaineAnnee, {},
                                           false);
        } else if (AVerbe == "deposer") {
            Cours->DepositionnerTableau(un, true, D(1), 0, devenus, option);
        } else if (AVerbe == "verrouiller") {
            Cours->VerrouillerTableau(un, option);
        } else if (AVerbe == "deverrouiller") {
            Cours->DeverrouillerTableau(un, option);
        } else if (AVerbe == "matiere") {
            Cours->ModifierMatiere(N(0), N(2), D(1), a);
        } else if (AVerbe == "ajouter") {
            Cours->AjouterRessource(N(0), N(2), D(1), N(3));
        } else if (AVerbe == "soustraire") {
            Cours->SoustraireRessource(N(0), N(2), D(1), DomaineAnnee, false);
        } else if (AVerbe == "remplacer") {
            // Argument 2 is the resource to replace, and argument 3 the one that takes its place.
            Cours->RemplacerRessourcesPourTableau(un, devenus, N(2), Numeros{N(3)}, D(1), false, option);
        } else if (AVerbe == "allonger_periode") {
            p.DCAAjouter = D(1);
            Cours->ModifierDomainesTableau(un, p, false, 0, devenus, option);
        } else if (AVerbe == "mobilite") {
            Cours->ModifierMobiliteTableau(un, N(1), option);
        } else if (AVerbe == "supprimer") {
            Cours->SupprimerTableau(un, D(1), false, true, false, 0, option);
        } else {
            throw std::invalid_argument(AVerbe);
        }
    }

    // Writes 0 or 1, one line per course, one per relation, then "fin", by which the reader knows
    // that the answer is over, as the number of lines varies.
    void Repondre(bool ARefuse) {
        std::cout << ARefuse << '\n';
        for (Cardinal numero : Xi<TXiCours>().TousLesNumeros()) {
            const TypeCours& c = *Xi<TXiCours>().GetArticle(numero);
            std::cout << "cours " << numero;
            // The reader knows these values by their position alone, so their order is part of the
            // exchange. The casts make enumerations and small integers print as numbers.
            for (Cardinal valeur : {Cardinal(c.ParenteCours), Cardinal(c.Etat), Cardinal(c.Place), Cardinal(c.Duree),
                                    Cardinal(c.CoursMobile), Cardinal(c.NombreSemaines), c.NumeroMatiere,
                                    Xi<TXiRelationParenteCours>().CoursPere(numero)})
                std::cout << ' ' << valeur;
            std::cout << ' ' << c.DomaineCours.EnBits() << ' ' << c.DomainePotentiel.EnBits() << '\n';
        }
        for (Cardinal numero : Xi<TXiRelationCours>().TousLesNumeros()) {
            const TypeRelationCours& r = *Xi<TXiRelationCours>().GetArticle(numero);
            std::cout << "relation " << r.NumeroCours << ' ' << r.NumeroRessource << ' ' << r.DomaineRelation.EnBits()
                      << '\n';
        }
        // endl also flushes, so the whole answer is out before the next line is awaited.
        std::cout << "fin" << std::endl;
    }

    // Initialised after the constructor of PlanningModifiable, which sets the list of services
    // that this call searches.
    const Ref<IServiceCours> Cours = Service<IServiceCours>();
    std::vector<UInt64> Arguments;
};

// The DISABLED_ prefix keeps GoogleTest from running it unless asked to, since it waits on the
// standard input until that is closed.
TEST_F(LectureDesCours, DISABLED_RepondAuScript) {
    Ajouter<TXiMatiere>({.Libelle = u"Géométrie"});
    std::string ligne, verbe;
    while (std::getline(std::cin, ligne)) {
        std::istringstream mots(ligne);
        mots >> verbe;
        // Reads numbers up to the end of the line and replaces those of the line before.
        Arguments.assign(std::istream_iterator<UInt64>(mots), {});
        bool refuse = false;
        try {
            Executer(verbe);
        } catch (const Exception&) {
            // A refusal doesn't end the loop: the state is written all the same, so the script can
            // see what the refused call left.
            refuse = true;
        }
        Repondre(refuse);
    }
}

}  // namespace
