// The program's side of hasard_test.py: opens a base file, calls the services at random, and saves the planning. Whatever a call is
// given, a refusal changes nothing.
#include <iostream>
#include <random>
#include <set>

#include "application/base/PlanningDuServeur.h"
#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "interfaces/courses/ServiceSy_AnnulationCours.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/courses/ServiceSy_ModeleCours.h"
#include "interfaces/courses/ServiceSy_MotifAnnulation.h"
#include "interfaces/courses/ServiceSy_TypologieCours.h"
#include "interfaces/curricula/ServiceSy_Cursus.h"
#include "interfaces/curricula/ServiceSy_IncompatibiliteMatieres.h"
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "interfaces/curricula/ServiceSy_Module.h"
#include "interfaces/curricula/ServiceSy_Programme.h"
#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"
#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "interfaces/establishment/ServiceSy_Calendrier.h"
#include "interfaces/establishment/ServiceSy_Lieu.h"
#include "interfaces/establishment/ServiceSy_Pays.h"
#include "interfaces/establishment/ServiceSy_Tests.h"
#include "interfaces/parameters/ServiceSy_ParametresConfiguration.h"
#include "interfaces/parameters/ServiceSy_ParametresTemps.h"
#include "interfaces/resources/ServiceSy_Classe.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/resources/ServiceSy_Groupe.h"
#include "interfaces/resources/ServiceSy_Option.h"
#include "interfaces/resources/ServiceSy_Partition.h"
#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/resources/ServiceSy_Salle.h"
#include "interfaces/resources/ServiceSy_Site.h"
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "interfaces/resources/ServiceSy_TD.h"
#include "interfaces/staff/ServiceSy_CopieGroupeUtilisateur.h"
#include "interfaces/staff/ServiceSy_CopieUtilisateur.h"
#include "interfaces/students/ServiceSy_AbsenceEleve.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "interfaces/students/ServiceSy_LienParente.h"
#include "interfaces/students/ServiceSy_ModaliteAdmission.h"
#include "interfaces/students/ServiceSy_MotifAbsence.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_LienParente.h"
#include "objects/tables/students/TableSy_ModaliteAdmission.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "rules/resources/Requetes_Ressources.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// A gtest fixture that fires random service calls at one open base and checks that the base holds
// together. The drawing helpers pick arguments from what the tables hold at that moment, with a
// small share of empty or wrong values so that refusals occur too. Appels wraps the service calls
// as closures over those helpers, and the test picks among them by rank. Etat reduces the tables
// to one hash, which the test compares before and after each call. One generator feeds both the
// choice of call and its arguments, so an extra draw anywhere shifts everything that follows it.
class Hasard : public PlanningDuServeur {
protected:
    // The lookup goes through the current base each time, so a closure built once still reaches
    // the right service as long as a base is open when it runs. With no current base this cannot
    // be called.
    template <class I>
    static Ref<I> S() {
        return GetService<I>(*GetNetBaseCourante()->GetProxiesLocaux());
    }

    // Gives 0 to ANombre - 1. ANombre must not be 0, since the remainder would then be undefined;
    // callers that pass a table's size test for an empty table first. Used as a boolean, Tirer(2)
    // is an even coin and !Tirer(15) is true about once in 15.
    Cardinal Tirer(std::size_t ANombre) { return Cardinal(FHasard() % ANombre); }
    // An article of that table, or sometimes none.
    template <class X>
    Cardinal N() {
        // Read again at each draw, because the previous call may have created or deleted articles.
        TableauCardinal tous = Xi<X>().TousLesNumeros();
        // The condition groups as (empty or one chance in 15). In that case the result is 0 or
        // 9999, half and half; otherwise it is a number from the table. With a filled table, 0 and
        // 9999 thus each come up about once in 30 draws. The empty test must stay first: it keeps
        // Tirer(0) from being reached.
        return tous.empty() || !Tirer(15) ? Tirer(2) * 9999 : tous[Tirer(tous.size())];
    }
    // Same idea for a single genre of resource, but the odd case falls back on a resource of any
    // genre. A service that expects a room can therefore be handed a class or a teacher, as well
    // as a number from outside the table.
    Cardinal N(TypeGenreRessource AGenre) {
        TableauCardinal tous = Xi<TXiRessource>().RessourcesDuGenre(AGenre);
        // The fallback has its own odds, so when the genre has resources, 0 or 9999 comes out only
        // about once in 225 draws (1/15 times 1/15). When the genre has none, the fallback is used
        // each time.
        return tous.empty() || !Tirer(15) ? N<TXiRessource>() : tous[Tirer(tous.size())];
    }
    // Chosen when a genre is given as an argument, as in Des(Classe), and passes it on to the
    // matching N. The form with no argument, Des<TXiPartition>(), cannot bind here because the
    // pack would then ask for a value of that type, so it goes to the overload below.
    template <class... A>
    TableauCardinal Des(A... AGenre) {
        // Zero to three entries. The parentheses give a size; braces would instead make a list
        // holding that one number. Entries are drawn independently, so the same number can appear
        // twice and 0 or 9999 can sit beside real ones: services get empty lists, duplicates and
        // partly wrong lists.
        TableauCardinal numeros(Tirer(4));
        for (Cardinal& numero : numeros)
            numero = N(AGenre...);
        return numeros;
    }
    // The table is named as a template argument here, since there is no genre to deduce it from.
    // Lengths and duplicates follow the same rules as above.
    template <class X>
    TableauCardinal Des() {
        TableauCardinal numeros(Tirer(4));
        for (Cardinal& numero : numeros)
            numero = N<X>();
        return numeros;
    }
    // One name in 12 is empty. The others run from "Nom 0" to "Nom 24", a range kept small so that
    // names soon collide and the services meet duplicates as well as new names.
    Chaine Nom() { return Tirer(12) ? Formater(u"Nom %d", Tirer(25)) : Chaine(); }
    // Two draws are combined with AND, so each of the 20 low bits is set one time in four: about
    // five weeks on average, scattered rather than in a row. Bits above the twentieth are never
    // set. An empty set is possible too, at about three in a thousand.
    TypeDomaine Semaines() { return TypeDomaine::DepuisBits(FHasard() & FHasard() & 0xFFFFF); }
    TypeGenreApport Genre() { return Tirer(2) ? ApportModule : ApportCursus; }
    // The genre must be the one handed to the service in the same call, otherwise a module number
    // would be read as a curriculum number. That is why the closures store Genre() in g and use it
    // twice instead of drawing it again.
    Cardinal Element(TypeGenreApport AGenre) { return AGenre == ApportModule ? N<TXiModule>() : N<TXiCursus>(); }

    // A group brings none of its components into a course by itself.
    static Cardinal SansGroupe(Cardinal ARessource) {
        // A group becomes 0 and any other number passes unchanged, including one that matches no
        // resource. It lets a closure draw from all resources without placing a group in a course
        // on its own.
        return Xi<TXiRessource>().GenreRessource(ARessource) == Groupe ? 0 : ARessource;
    }
    // Creates a course in which the group comes with its linked resources, listed explicitly. The
    // argument comes from N(Groupe), so it may also be a resource of another genre or no resource
    // at all, and the creation may then be refused.
    void DonnerCoursAuGroupe(Cardinal AGroupe) {
        TableauCardinal ressources = {AGroupe};
        AjouterNumeros(ressources, TRequetesRessources().ListeRessourcesLiees(AGroupe));
        // Drawn once and reused for the resources, the course and the week count. Separate draws
        // would give sets that disagree with each other, and the count would not match them.
        TypeDomaine semaines = Semaines();
        // The array of weeks needs one entry per resource, so its size is taken after the linked
        // resources have been appended. A group with three linked resources gives four numbers and
        // four equal sets of weeks.
        S<IServiceCours>()->Creer(N<TXiMatiere>(), 2, ressources, TDomaineDynArray(ressources.size(), semaines), false,
                                  semaines, semaines, semaines.NombreSemaines(), false, false, {}, c);
    }

    // Building the list runs nothing and draws nothing. The closures hold this, so they must not
    // outlive the fixture.
    std::vector<std::function<void()>> Appels();

    // Fingerprint of the articles in the tables, used to tell whether a call left a trace. It
    // walks the whole base, so it dominates the cost of a turn on a large file. Values are
    // comparable only within one run of the program, because std::hash promises no more than that.
    static std::size_t Etat() {
        TFluxMemoire flux;
        // The articles go through a binary formatter into memory, so the comparison covers their
        // fields without naming any table's type here.
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        for (Cardinal i = 0; i < BaseXiSy().NbTables(); ++i) {
            const TXiClientServeur_& table = BaseXiSy().GetTableFromIndex(i);
            for (Cardinal numero : table.TousLesNumeros()) {
                // The number is written as well as the content, so an article that keeps its
                // fields but changes number still alters the result. Order counts too: the same
                // articles listed in another order would give another hash.
                formatter->WriteCardinal(numero);
                // The table's own record description tells the writer which fields to go through,
                // which is what lets one loop serve tables of different types.
                PlanningAvecServices::Ecrire(*formatter, table.GetArticle(numero), *table.Record().Type);
            }
        }
        // Equal hashes mean equal content for all practical purposes; different hashes prove that
        // something changed.
        return std::hash<std::string_view>()(TexteDe(flux.Contenu()));
    }

    // Seeded at the start of each round. Before that it holds the standard default seed.
    std::mt19937 FHasard;
    // Places for the numbers, lists and counts that services hand back. They are shared by all the
    // closures and keep their last value between calls and between rounds; the test does not check
    // them.
    Cardinal c = 0;
    TableauCardinal cs;
    Integer n = 0;
};

// The catalogue of calls. A call's rank is its position here, and that rank is what a failure
// message prints. Adding, removing or moving an entry changes what a given seed plays. Some calls
// appear more than once, which makes them more likely to be picked; each copy has its own rank and
// must succeed on its own to be counted.
std::vector<std::function<void()>> Hasard::Appels() {
// The body runs at the time of the call, so arguments are drawn afresh on each turn from the
// tables as they then stand. Being variadic, the macro accepts statements whose commas sit inside
// braces or template brackets, and several statements in a row. C++ leaves the order in which
// arguments are evaluated open, so the same seed may replay differently when built with another
// compiler.
#define A(...) [this] { __VA_ARGS__; }
    // A constexpr local can be read as a constant inside the lambdas without being captured, which
    // is why the macro captures this alone.
    constexpr auto option = OOT_AnnulerSiErreur;
    // Values that must agree are drawn once into a local: proprietaire decides both the access and
    // the owner, so protected access goes with a nonzero owner. Fixed offsets shape other draws: 2
    // + Tirer(3) gives genres 2 to 4. For absences, 1 + Tirer(5) against 5 + Tirer(5) keeps the
    // second number at or above the first, while the two Tirer(240) values may fall in either
    // order, so a period can still come out reversed when both numbers are 5.
    return {
        A(S<IServiceMatiere>()->Creer(u"", Nom(), 0, c)),
            A(S<IServiceMatiere>()->ModifierLibelle(N<TXiMatiere>(), Nom())),
            A(S<IServiceMatiere>()->ModifierProprio(N<TXiMatiere>(), N<TXiCopieUtilisateur>())),
            A(S<IServiceMatiere>()->Supprimer(N<TXiMatiere>())),
            A(S<IServiceIncompatibiliteMatieres>()->Creer(N<TXiMatiere>(), N<TXiMatiere>(), c)),
            A(S<IServiceIncompatibiliteMatieres>()->Creer(N<TXiMatiere>(), N<TXiMatiere>(), c)),
            A(S<IServiceIncompatibiliteMatieres>()->Supprimer(N<TXiRelationMatieres>())),
            A(S<IServiceCursus>()->Creer(Nom(), u"", c)),
            A(S<IServiceCursus>()->AjouterModule(N<TXiCursus>(), N<TXiModule>(), c)),
            A(S<IServiceCursus>()->AjouterModule(N<TXiCursus>(), N<TXiModule>(), c)),
            A(S<IServiceCursus>()->EnleverModule(N<TXiCursus>(), N<TXiModule>())),
            A(S<IServiceCursus>()->Dupliquer(N<TXiCursus>(), c)), A(S<IServiceCursus>()->Supprimer(N<TXiCursus>())),
            A(S<IServiceCursus>()->ModifierLibelle(N<TXiCursus>(), Nom())), A(S<IServiceModule>()->Creer(Nom(), c)),
            A(S<IServiceModule>()->Dupliquer(N<TXiModule>(), c)), A(S<IServiceModule>()->Supprimer(N<TXiModule>())),
            A(auto g = Genre(); S<IServiceMatiereCursus>()->CreerPourLElementDuGenre(N<TXiMatiere>(), g, Element(g),
                                                                                     NA_Obligatoire, 1, 0, c)),
            A(auto g = Genre(); S<IServiceMatiereCursus>()->CreerPourLElementDuGenre(
                N<TXiMatiere>(), g, Element(g), NA_AuChoix, 1, N<TXiLibelleMatiereCursus>(), c)),
            A(auto g = Genre(); S<IServiceMatiereCursus>()->AjouterMatieresPourElementsDuGenre(
                TableauCardinal{N<TXiMatiere>()}, g, TableauCardinal{Element(g)}, NA_AuChoix, Nom(), 1, option)),
            A(auto g = Genre(); S<IServiceMatiereCursus>()->AjouterMatieresPourElementsDuGenre(
                TableauCardinal{N<TXiMatiere>()}, g, TableauCardinal{Element(g)}, NA_Obligatoire, u"", 1, option)),
            A(S<IServiceMatiereCursus>()->ModifierQuotite(N<TXiMatiereCursus>(), N<TXiTypologieCours>(),
                                                          Integer(Tirer(3)), c)),
            A(S<IServiceMatiereCursus>()->ModifierTableauLibelles(TableauCardinal{N<TXiLibelleMatiereCursus>()}, Nom(),
                                                                  Genre(), option)),
            A(S<IServiceMatiereCursus>()->ModifierMatieresDesLibelles(
                TableauCardinal{N<TXiMatiere>()}, {}, Genre(), TableauCardinal{N<TXiLibelleMatiereCursus>()}, option)),
            A(S<IServiceMatiereCursus>()->SupprimerMatieresPourTableau(
                {}, TableauCardinal{N<TXiLibelleMatiereCursus>()}, n, option)),
            A(S<IServiceMatiereCursus>()->Supprimer(N<TXiMatiereCursus>())),
            A(S<IServiceProgramme>()->Creer(N<TXiRessource>(), Nom(), c)),
            A(S<IServiceProgramme>()->AssocierUnService(N<TXiProgramme>(), Des(Classe), Des(Professeur),
                                                        N<TXiMatiere>())),
            A(S<IServiceProgramme>()->SupprimerTableau(TableauCardinal{N<TXiProgramme>()}, option)),
            A(S<IServiceProgrammeContenu>()->CreerXNouveaux(N<TXiProgramme>(), 2, Nom(), cs)),
            A(S<IServiceProgrammeContenu>()->SupprimerTableau(TableauCardinal{N<TXiProgrammeContenu>()}, option)),
            A(S<IServiceSalle>()->Creer(u"", Nom(), Tirer(3) * 20, c)),
            A(S<IServiceSalle>()->ModifierNombreSalles(N(Salle), Integer(Tirer(5)))),
            A(S<IServiceSalle>()->ModifierNombreSalles(N(Salle), Integer(Tirer(5)))),
            A(S<IServiceSalle>()->ModifierGroupeDeSalleDuTableau(Des(Salle), N(Salle), option)),
            A(S<IServiceSalle>()->ModifierGroupeDeSalleDuTableau(Des(Salle), N(Salle), option)),
            A(S<IServiceSalle>()->DissocierLesSallesDuGroupe(N(Salle))),
            A(S<IServiceSalle>()->ModifierSite(N(Salle), N<TXiSite>())),
            A(S<IServiceSalle>()->AjouterLibelleSalle(N(Salle), Nom(), Tirer(2), c)),
            A(S<IServiceSalle>()->Supprimer(N(Salle))), A(S<IServiceSite>()->Creer(Nom(), 0, c)),
            A(S<IServiceSite>()->ModifierParDefaut(N<TXiSite>())), A(S<IServiceSite>()->Supprimer(N<TXiSite>())),
            A(S<IServicePartition>()->Creer(Nom(), N(Classe), c)),
            A(S<IServicePartition>()->DupliquerPourLaClasse(N<TXiPartition>(), N(Classe), c)),
            A(S<IServicePartition>()->ModifierNom(N<TXiPartition>(), Nom())),
            A(S<IServicePartition>()->Supprimer(N<TXiPartition>(), false)),
            A(S<IServiceTD>()->Creer(u"", Nom(), N<TXiPartition>(), Tirer(2), 20, c)),
            A(S<IServiceOption>()->CreerPourTableauPartition(u"", Nom(), Des<TXiPartition>(), 20, option, cs)),
            A(S<IServiceGroupe>()->Creer(u"", Nom(), 0, c)),
            A(S<IServiceGroupe>()->AjouterComposante(N(TypeGenreRessource(2 + Tirer(3))), N(Groupe))),
            A(S<IServiceGroupe>()->AjouterComposante(N(TypeGenreRessource(2 + Tirer(3))), N(Groupe))),
            A(S<IServiceGroupe>()->SoustraireComposante(N(TypeGenreRessource(2 + Tirer(3))), N(Groupe))),
            A(S<IServiceGroupe>()->TransfererComposante(N(Groupe), N(Classe), N(Groupe))),
            A(S<IServiceTypologieCours>()->Creer(Nom(), c)),
            A(S<IServiceTypologieCours>()->Supprimer(N<TXiTypologieCours>())),
            A(S<IServiceModeleCours>()->Creer(Nom(), c)),
            A(S<IServiceModeleCours>()->ModifierRubriques(N<TXiModeleCours>(), Des<TXiSousFamille>(), option)),
            A(S<IServiceModeleCours>()->AjouterAdministre(N<TXiModeleCours>(), User, N<TXiCopieUtilisateur>())),
            A(S<IServiceModeleCours>()->AjouterAdministre(N<TXiModeleCours>(), Grp, N<TXiCopieGroupeUtilisateur>())),
            A(S<IServiceModeleCours>()->ModifierSiteCours(N<TXiModeleCours>(), N<TXiSite>())),
            A(S<IServiceModeleCours>()->Supprimer(N<TXiModeleCours>())),
            A(S<IServiceMotifAnnulation>()->Creer(Nom(), false, c)),
            A(S<IServiceMotifAnnulation>()->ModifierEstDefaut(N<TXiMotifAnnulation>())),
            A(S<IServiceMotifAnnulation>()->Supprimer(N<TXiMotifAnnulation>())),
            A(S<IServiceMotifAbsence>()->Creer(Nom(), c)),
            A(S<IServiceMotifAbsence>()->ModifierParDefaut(N<TXiMotifAbsence>())),
            A(S<IServiceMotifAbsence>()->Supprimer(N<TXiMotifAbsence>())), A(S<IServiceLienParente>()->Creer(Nom(), c)),
            A(S<IServiceLienParente>()->Supprimer(N<TXiLienParente>())),
            A(S<IServiceModaliteAdmission>()->Creer(Nom(), c)),
            A(S<IServiceModaliteAdmission>()->Supprimer(N<TXiModaliteAdmission>())),
            A(S<IServicePays>()->Creer(Nom(), Nom(), u"", c)), A(S<IServicePays>()->Supprimer(N<TXiPays>())),
            A(S<IServiceLieu>()->Creer(Nom(), N<TXiPays>(), c)), A(S<IServiceLieu>()->Supprimer(N<TXiLieu>())),
            A(S<IServiceDemandeReservation>()->CreerSansCourExistant(
                ddrProfesseur, N(Professeur), 2, Semaines(), 0, N<TXiSite>(), 0, 0, P1, 0, 0, Integer(Tirer(100)),
                eld_Libre, TableauCardinal{N(Tirer(2) ? Classe : Groupe), N(Salle)}, {}, Des<TXiSousFamille>(), u"", c,
                c)),
            A(S<IServiceDemandeReservation>()->CreerSansCourExistant(ddrUtilisateur, N<TXiCopieUtilisateur>(), 2,
                                                                     Semaines(), 0, 0, 0, 0, P1, 0, 0, 0, eld_Libre, {},
                                                                     {}, {}, u"", c, c)),
            A(S<IServiceDemandeReservation>()->CreerAvecCoursExistant(ddrProfesseur, N(Professeur), N<TXiCours>(),
                                                                      Semaines(), 0, 0, P1, 0, eld_Libre, Des(Salle),
                                                                      {}, u"", c)),
            A(S<IServiceDemandeReservation>()->CopierSallesDansCoursAssociePourTableau(
                TableauCardinal{N<TXiDemandeReservation>()}, option)),
            A(S<IServiceDemandeReservation>()->AjouterSalleDansCoursAssocie(N<TXiDemandeReservation>(), N(Salle),
                                                                            Semaines(), Tirer(2))),
            A(S<IServiceDemandeReservation>()->ModifierEtatDemandeTableau(
                TableauCardinal{N<TXiDemandeReservation>()}, TypeEtatDemandeReservation(Tirer(4)), N(Professeur),
                Tirer(2), n, Tirer(2), option)),
            A(S<IServiceDemandeReservation>()->AjouterDestinatairesTableau(TableauCardinal{N<TXiDemandeReservation>()},
                                                                           Des<TXiCopieUtilisateur>(),
                                                                           Des<TXiCopieGroupeUtilisateur>(), option)),
            A(S<IServiceDemandeReservation>()->SupprimerDestinatairesTableau(
                TableauCardinal{N<TXiDemandeReservation>()}, Des<TXiCopieUtilisateur>(),
                Des<TXiCopieGroupeUtilisateur>(), option)),
            A(S<IServiceDemandeReservation>()->SupprimerTableau(TableauCardinal{N<TXiDemandeReservation>()}, Tirer(2),
                                                                option)),
            A(S<IServiceAnnulationCours>()->ModifierMotif(N<TXiAnnulationCours>(), N<TXiMotifAnnulation>())),
            A(S<IServiceAnnulationCours>()->SupprimerLienCours(N<TXiAnnulationCours>())),
            A(S<IServiceAnnulationCours>()->CreerCours(N<TXiAnnulationCours>(), Semaines(), c)),
            A(S<IServiceAnnulationCours>()->CreerCours(N<TXiAnnulationCours>(), DomaineAnnee, c)),
            A(S<IServiceAnnulationCours>()->Supprimer(N<TXiAnnulationCours>())),
            A(S<IServiceCopieUtilisateur>()->Creer(0, Nom(), c)),
            A(S<IServiceCopieUtilisateur>()->Supprimer(N<TXiCopieUtilisateur>())),
            A(S<IServiceCopieGroupeUtilisateur>()->Creer(0, Nom(), c)),
            A(S<IServiceCopieGroupeUtilisateur>()->Supprimer(N<TXiCopieGroupeUtilisateur>())),
            A(S<IServiceCalendrier>()->Creer(Nom(), N<TXiCalendrier>(), false, c)),
            A(S<IServiceCalendrier>()->ModifierParDefaut(N<TXiCalendrier>())),
            A(S<IServiceCalendrier>()->Supprimer(N<TXiCalendrier>())),
            A(S<IServiceAbsenceEleve>()->AjouterPeriode(N<TXiEleve>(), 1 + Tirer(5), Integer(Tirer(240)), 5 + Tirer(5),
                                                        Integer(Tirer(240)), Tirer(2), N<TXiMotifAbsence>())),
            A(S<IServiceAbsenceEleve>()->SupprimerPeriode(N<TXiEleve>(), 1 + Tirer(5), Integer(Tirer(240)),
                                                          5 + Tirer(5), Integer(Tirer(240)))),
            A(S<IServiceAbsenceEleve>()->ModifierMotif(N<TXiAbsenceEleve>(), N<TXiMotifAbsence>())),
            A(S<IServiceParametresConfiguration>()->ModifierGestionParEleves(Tirer(4))),
            A(S<IServiceParametresTemps>()->ModifierPremiereDate(BaseXiSy().Parametres<TParametresTemps>().PremiereDate,
                                                                 Tirer(2) ? 1 : -1)),
            A(TypeResultatModificationDisponibilite r; S<IServiceRessource>()->AjouterUneDisponibilite(
                N<TXiRessource>(), TypeGenreDisponibilite(Tirer(2)), Semaines(), 0, 3, Integer(Tirer(40)), 39, r)),
            A(TypeResultatModificationDisponibilite r; S<IServiceRessource>()->EnleverUneDisponibilite(
                N<TXiRessource>(), TypeGenreDisponibilite(Tirer(2)), Semaines(), 1, 2, 0, Integer(Tirer(40)), r)),
            A(Cardinal proprietaire = N<TXiCopieUtilisateur>(); S<IServiceRessource>()->ModifierAccesLimite(
                N(Salle), proprietaire ? AccesProtege : AccesLibre, proprietaire)),
            A(S<IServiceRessource>()->ModifierCalendrier(N(Classe), N<TXiCalendrier>())),
            A(S<IServiceRessource>()->CreationAutomatiqueTDOptions(true, false, true, Tirer(2), u"##", Nom(), 1,
                                                                   TableauCardinal{N<TXiPartition>()}, Tirer(2), 10,
                                                                   option, cs)),
            A(S<IServiceRessource>()->ModifierMatierePerso(N(Classe), N<TXiMatiere>(), N<TXiMatiere>(), Tirer(2))),
            A(S<IServiceRessource>()->ModifierEffectifSaisi(N<TXiRessource>(), Integer(Tirer(100)))),
            A(S<IServiceClasse>()->Creer(u"", Nom(), 30, c)), A(S<IServiceRessource>()->Supprimer(N<TXiRessource>())),
            A(S<IServiceRessource>()->Dupliquer(N<TXiRessource>(), N<TXiPartition>(), c)),
            A(S<IServiceRessource>()->ModifierNom(N<TXiRessource>(), Nom())),
            A(S<IServiceRessource>()->AjouterLien(N(TD), N(TD), c)),
            A(S<IServiceRessource>()->AjouterMatiere(N(Professeur), N<TXiMatiere>(), Professeur, c, 0)),
            A(S<IServiceRessource>()->AjouterMatiere(N(Classe), N<TXiMatiere>(), Classe, c, N<TXiMatiere>())),
            A(S<IServiceProfesseur>()->Creer(u"", Nom(), Nom(), 100, c)),
            A(S<IServiceEleve>()->Creer(Nom(), Nom(), 36000, true, c)),
            A(S<IServiceEleve>()->InsererDansLaRessource(N<TXiEleve>(), N<TXiRessource>(), 0, c)),
            A(S<IServiceEleve>()->RetirerDeLaRessource(N<TXiEleve>(), N<TXiRessource>(), Tirer(2), option)),
            A(S<IServiceEleve>()->Supprimer(N<TXiEleve>())),
            A(S<IServiceFamille>()->Creer(TypeGenresFamilles::Tout(), Nom(), c)),
            A(S<IServiceSousFamille>()->Creer(Nom(), N<TXiFamille>(), c)),
            A(S<IServiceFamille>()->AjouterSousFamilleAElement(N<TXiSousFamille>(), GF_Matieres, N<TXiMatiere>(), c)),
            A(S<IServiceFamille>()->AjouterSousFamilleAElement(N<TXiSousFamille>(), GF_Cursus, N<TXiCursus>(), c)),
            A(S<IServiceFamille>()->AjouterSousFamilleAElement(N<TXiSousFamille>(), GF_Salles, N(Salle), c)),
            A(S<IServiceSousFamille>()->Supprimer(N<TXiSousFamille>())),
            A(S<IServiceFamille>()->Supprimer(N<TXiFamille>())),
            A(S<IServiceRessourceCursus>()->AffecterUnCursusALaRessource(N(Classe), N<TXiCursus>(), 0, Tirer(5), c)),
            A(S<IServiceCours>()->ModifierMatiere(N<TXiCours>(), N<TXiMatiere>(), Semaines(), c)),
            A(S<IServiceCours>()->CompacterTableau(TableauCardinal{N<TXiCours>()}, cs, option)),
            A(S<IServiceCours>()->AjouterRessource(N<TXiCours>(), SansGroupe(N<TXiRessource>()), Semaines(), Tirer(2))),
            A(S<IServiceCours>()->SoustraireRessource(N<TXiCours>(), N(Professeur), Semaines(), DomaineAnnee, false)),
            A(S<IServiceCours>()->ModifierSiteTableau(TableauCardinal{N<TXiCours>()}, N<TXiSite>(), Semaines(), cs,
                                                      option)),
            A(S<IServiceCours>()->DepositionnerTableau(TableauCardinal{N<TXiCours>()}, false, Semaines(), 0, cs,
                                                       option)),
            A(S<IServiceCours>()->DupliquerTableau(TableauCardinal{N<TXiCours>()}, DomaineAnnee, cs, option)),
            A(DonnerCoursAuGroupe(N(Groupe))), A(DonnerCoursAuGroupe(N(Groupe))),
            A(S<IServiceCours>()->ModifierPlaceSurDomaine(N<TXiCours>(), c, c, Integer(Tirer(100)), Pose, DomaineAnnee,
                                                          true, false, true, false, DomaineAnnee, {}, false)),
            A(S<IServiceCours>()->SupprimerTableau(TableauCardinal{N<TXiCours>()}, DomaineAnnee, true, false, false, 0,
                                                   option)),
            A(S<IServiceCours>()->SupprimerTableau(TableauCardinal{N<TXiCours>()}, Semaines(), true, true, true,
                                                   N<TXiMotifAnnulation>(), option)),
            A(S<IServiceCours>()->ModifierPlaceSurDomaine(N<TXiCours>(), c, c, Integer(Tirer(100)), Pose, Semaines(),
                                                          true, true, true, false, DomaineAnnee, {}, false)),
            A(S<IServiceCours>()->DepositionnerTableau(TableauCardinal{N<TXiCours>()}, true, Semaines(), 0, cs,
                                                       option)),
            A(S<IServiceCours>()->DupliquerTableau(TableauCardinal{N<TXiCours>()}, Semaines(), cs, option)),
            A(S<IServiceCours>()->ModifierMatiere(N<TXiCours>(), N<TXiMatiere>(), Semaines(), c)),
            A(S<IServiceCours>()->ModifierMemoTableau(TableauCardinal{N<TXiCours>()}, Nom(), Semaines(), cs, option)),
            A(S<IServiceCours>()->ModifierSiteTableau(TableauCardinal{N<TXiCours>()}, N<TXiSite>(), Semaines(), cs,
                                                      option)),
            A(S<IServiceCours>()->ModifierDureeTableau(TableauCardinal{N<TXiCours>()}, Integer(Tirer(6)), Tirer(2),
                                                       true, Semaines(), cs, option)),
            A(S<IServiceCours>()->ModifierMobiliteTableau(TableauCardinal{N<TXiCours>()}, Tirer(2), option)),
            A(S<IServiceCours>()->AjouterRessource(N<TXiCours>(), N<TXiRessource>(), Semaines(), Tirer(2))),
            A(S<IServiceCours>()->SoustraireRessource(N<TXiCours>(), N<TXiRessource>(), Semaines(), DomaineAnnee,
                                                      false)),
            A(S<IServiceCours>()->RemplacerRessourcesPourTableau(TableauCardinal{N<TXiCours>()}, cs, N(Professeur),
                                                                 TableauCardinal{N(Professeur)}, Semaines(), Tirer(2),
                                                                 option)),
            A(S<IServiceCours>()->AppliquerModeleCours(N<TXiCours>(), N<TXiModeleCours>(), Semaines(), true, true)),
            A(S<IServiceCours>()->Permuter(N<TXiCours>(), N<TXiCours>(), DomaineAnnee, DomaineAnnee, true, c, c)),
            A(S<IServiceCours>()->RegrouperSimpleOuFilsDansPere(TableauCardinal{N<TXiCours>(), N<TXiCours>()}, c)),
            A(S<IServiceCours>()->RegrouperCoursSimpleDansCoursPere(TableauCardinal{N<TXiCours>(), N<TXiCours>()},
                                                                    Tirer(2), Tirer(2), Tirer(2), c)),
            A(S<IServiceCours>()->ModifierProprietesPlacementTableau(TableauCardinal{N<TXiCours>()}, Tirer(2),
                                                                     TypeMobiliteCours(Tirer(3)), option)),
            A(S<IServiceCours>()->VerrouillerTableau(TableauCardinal{N<TXiCours>()}, option)),
            A(S<IServiceParametresTemps>()->ModifierDomaineVerrouillage(Tirer(2) ? Semaines() : TypeDomaine())),
    };
#undef A
}

// The DISABLED_ prefix keeps this out of ordinary runs; it has to be asked for with gtest's option
// for disabled tests, since it waits for input that a script supplies.
TEST_F(Hasard, DISABLED_RepondAuScript) {
    std::string fichier;
    Cardinal graine = 0, nombre = 0;
    // One round per triple of path, seed and number of calls, until input ends or fails to parse.
    // The path is read up to the first blank, so it cannot contain a space.
    while (std::cin >> fichier >> graine >> nombre) {
        // The base is moved, not copied: until the last rename of the round, nothing is left at
        // the given path. A leftover Hasard.syv from an earlier round is replaced. A rename does
        // not cross file systems, so the script's file must be on the same one as the program's
        // folder, or this throws.
        std::filesystem::rename(fichier, DossierProgramme() + "/Hasard.syv");
        // Without an open base nothing below can work, so a failure ends the whole test, later
        // triples included, and prints the journal.
        ASSERT_TRUE(CreerGestionnaireFichier(u"\\Hasard.syv", GetListeNetBases().Instancier(0))->Ouvrir(false))
            << Journal->Texte;
        // Lives until the end of the round, so the connection covers the calls, the final check
        // and the closing of the base.
        ConnecteDEssai administrateur(11);
        // Carries the same number, 11, as the connection above. Creating it directly in the table
        // gives draws on TXiCopieUtilisateur a real user to find from the first turn.
        TypeCopieUtilisateur copie{.IdentOriginal = 11, .Nom = u"SPR"};
        Xi<TXiCopieUtilisateur>().Creer(copie);
        Boolean trouve = false;
        // Must come before the first Etat, so that repairs are not mistaken for the effect of a
        // call. What this pass finds is not tested; only the check after the calls is.
        S<IServiceTests>()->VerifierBase(AvecReparation, cs, trouve);  // what the stand-in's planning lacks
        // Restarting the generator makes each round independent of the number of draws made in the
        // rounds before it.
        FHasard.seed(graine);
        const std::vector<std::function<void()>> appels = Appels();
        // Ranks that returned without an exception at least once. A set, because repeated
        // successes of one call must not hide calls that never get through.
        std::set<std::size_t> reussis;
        std::size_t avant = Etat();
        for (Cardinal tour = 0; tour < nombre; ++tour) {
            // Drawn from the same generator as the arguments, so the sequence of calls depends on
            // how many values the earlier calls consumed.
            std::size_t rang = Tirer(appels.size());
            bool refuse = false;
            try {
                appels[rang]();
                // Reached only if the call did not throw. A call that returns normally counts as a
                // success even when it changed nothing.
                reussis.insert(rang);
            } catch (const Exception&) {
                // A refusal is the program's own Exception. Any other type of exception is not
                // caught here and ends the test as a failure.
                refuse = true;
            }
            std::size_t apres = Etat();
            // Reads as: if refused, then unchanged. An accepted call may change the base or leave
            // it as it was. The check does not stop the round, and the turn and rank it prints are
            // enough to find the call again with the same seed.
            EXPECT_TRUE(!refuse || apres == avant) << "tour " << tour << ", appel " << rang;
            // Taking the new state as the reference, even after a failed check, keeps one faulty
            // turn from being reported again on all the following ones.
            avant = apres;
        }
        // Guards against a run in which nearly everything is refused and the other checks prove
        // little. The product is taken before the integer division: with 150 calls the limit is
        // 135, so 136 distinct ranks must have succeeded. The number of turns must therefore be
        // well above the number of calls, or this fails for want of draws.
        EXPECT_GT(reussis.size(), appels.size() * 9 / 10);
        // Checks the base as the calls left it, this time with extraction rather than repair as
        // the mode.
        S<IServiceTests>()->VerifierBase(AvecExtraction, cs, trouve);
        EXPECT_FALSE(trouve);
        // The copy is taken while the base is still open, so it carries the state reached by the
        // calls. If it fails, the test stops before the rename, and the script finds no file at
        // its path.
        ASSERT_TRUE(CreerGestionnaireFichier({}, *GetNetBaseCourante())->CopierBase(u"\\Copie.syv", false, {}));
        // Puts the result where the script's file was, so the script reads the outcome at the path
        // it gave.
        std::filesystem::rename(DossierProgramme() + "/Copie.syv", fichier);
        // Must come last in the round, since the copy needs the current base, and before the next
        // one, which puts another file under the same name and opens it.
        CreerGestionnaireFichier({}, *GetNetBaseCourante())->Fermer();
    }
}

}  // namespace
