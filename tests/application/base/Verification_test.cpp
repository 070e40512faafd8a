// The program's side of verification_test.py: damages a planning, tells what the check finds in it, and repairs it twice. After
// each step the planning is saved beside the file.
#include <random>

#include "application/base/PlanningVerifie.h"
#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"

namespace {

// All chance comes from Hasard, so a seed gives the same damage again with the same standard
// library and the same planning. The order and number of draws are part of that: one more call to
// Tirer shifts whatever is drawn after it.
class Verification : public PlanningVerifie {
protected:
    // Gives 0 to ANombre - 1, so ANombre must be at least 1. Used as a condition, Tirer(4) holds
    // three times in four, and !Tirer(3) once in three.
    Integer Tirer(Integer ANombre) { return std::uniform_int_distribution<Integer>(0, ANombre - 1)(Hasard); }
    TypeDomaine TirerSemaines() {
        TypeDomaine semaines;
        // Twelve weeks in a row, of which about a quarter are left out. The first lies between 1
        // and 30, so a draw of 29 covers weeks 30 to 41.
        for (Integer debut = 1 + Tirer(30), semaine = debut; semaine < debut + 12; ++semaine) {
            if (Tirer(4))
                semaines.AjouterSemaine(Cardinal(semaine));
        }
        return semaines;
    }
    template <class X>
    Cardinal UnDe() {
        // An empty table gives 0 and uses no draw.
        TableauCardinal numeros = Xi<X>().TousLesNumeros();
        return numeros.empty() ? 0 : numeros[std::size_t(Tirer(Integer(numeros.size())))];
    }
    // As no service would.
    template <class X>
    void Fausser(auto AChangement) {
        // The change is made on a copy and written straight to the table. With an empty table
        // nothing happens, and AChangement, with the draws inside it, isn't run.
        if (Cardinal numero = UnDe<X>()) {
            auto article = Xi<X>().GetArticleOuErreur(numero);
            AChangement(article);
            Xi<X>().ModifierArticle(numero, article);
        }
    }
    template <class X>
    void Ajouter(auto AArticle) {
        // The record came by value, so a duplicate of an existing one gets an Ident of its own and
        // leaves its model alone.
        AArticle.Ident = Xi<X>().IdentSuivant();
        Xi<X>().CreerArticle(AArticle);
    }

    // Does one damage, drawn among 28 numbers. Cases 0 to 25 have their own; 26 and 27 both reach
    // the default, which is thus twice as likely to be drawn as a numbered case. The weeks are
    // drawn first, whether the case needs them or not.
    void Fausser() {
        const TypeDomaine semaines = TirerSemaines();
        switch (Tirer(28)) {
            case 0:
                return Fausser<TXiCours>([&](auto& A) { A.DomaineCours = semaines; });
            case 1:
                return Fausser<TXiCours>([&](auto& A) { A.DomainePotentiel = semaines; });
            case 2:
                return Fausser<TXiCours>([&](auto& A) { A.NombreSemaines = Tirer(20); });
            case 3:
                return Fausser<TXiCours>([&](auto& A) { A.Duree = Tirer(30); });
            case 4:
                return Fausser<TXiCours>([&](auto& A) { A.Place = Tirer(300); });
            case 5:
                return Fausser<TXiCours>([&](auto& A) { A.Etat = TypeEtatCours(Tirer(6)); });
            case 6:
                return Fausser<TXiCours>([&](auto& A) { A.CoursMobile = !A.CoursMobile; });
            case 7:
                return Fausser<TXiCours>([&](auto& A) { A.Fractionnement = TypeGenreFractionnement(Tirer(3)); });
            case 8:
                return Fausser<TXiCours>([&](auto& A) { A.ParenteCours = TypeParenteCours(Tirer(3)); });
            case 9:
                return Fausser<TXiCours>([&](auto& A) { A.Protection = AccesProtege; });
            case 10:
                return Fausser<TXiCours>(
                    [&](auto& A) { A.Compactabilite = TypeEnsembleCompactabilite::DepuisBits(Byte(Tirer(8))); });
            case 11:
                return Fausser<TXiRelationCours>([&](auto& A) { A.DomaineRelation = semaines; });
            case 12:
                return Fausser<TXiRelationCours>([&](auto& A) {
                    // Genre follows the new resource, so the relation goes to another resource but
                    // still agrees with it on the kind.
                    A.NumeroRessource = UnDe<TXiRessource>();
                    A.Genre = Xi<TXiRessource>().GenreRessource(A.NumeroRessource);
                });
            case 13:
                if (Cardinal numero = UnDe<TXiRelationCours>())
                    Ajouter<TXiRelationCours>(Xi<TXiRelationCours>().GetArticleOuErreur(numero));
                return;
            case 14:
                Xi<TXiRelationParenteCours>().SupprimerArticle(UnDe<TXiRelationParenteCours>());
                return;
            case 15:
                return Ajouter<TXiLiensPartie>(
                    TypeLiensPartie{.NumeroRessource1 = UnDePublic(), .NumeroRessource2 = UnDePublic()});
            case 16:
                Xi<TXiRelationRessources>().SupprimerArticle(UnDe<TXiRelationRessources>());
                return;
            case 17:
                return Fausser<TXiRessource>([&](auto& A) { A.Nom = {}; });
            case 18:
                return Fausser<TXiPartition>([&](auto& A) { A.Nom = u"Sport"; });
            case 19:
                return Fausser<TXiRessource>([&](auto& A) { A.Protection = AccesProtege; });
            case 20:
                // The start falls in 0 to 19 and the end in 10 to 29, so the end may come first,
                // as with 15 and 12.
                return Ajouter<TXiDisponibiliteCours>(TypeDisponibiliteCours{.NumeroCours = UnDe<TXiCours>(),
                                                                             .PlaceDebut = Tirer(20),
                                                                             .PlaceFin = 10 + Tirer(20),
                                                                             .DomaineDisponibilite = semaines});
            case 21:
                return Fausser<TXiRessource>([&](auto& A) {
                    if (A.NombreSalles > 1)
                        A.NombreSalles = Cardinal(2 + Tirer(3));
                });
            case 22:
                return Ajouter<TXiDisponibiliteRessource>(
                    TypeDisponibiliteRessource{.NumeroRessource = UnDe<TXiRessource>(),
                                               .PlaceDebut = Tirer(300),
                                               .PlaceFin = Tirer(300),
                                               .DomaineDisponibilite = semaines});
            case 23: {
                const Cardinal premiere = UnDe<TXiRessource>(), seconde = UnDe<TXiRessource>();
                return Ajouter<TXiRelationRessources>(
                    TypeRelationRessources{.GenreRessource1 = Xi<TXiRessource>().GenreRessource(premiere),
                                           .NumeroRessource1 = premiere,
                                           .GenreRessource2 = Xi<TXiRessource>().GenreRessource(seconde),
                                           .NumeroRessource2 = seconde});
            }
            case 24:
                // Just bits 0 and 55 are set. The cast matters: a shift by 55 is beyond a 32-bit
                // int.
                return Fausser<TXiCours>(
                    [&](auto& A) { A.DomaineCours = TypeDomaine::DepuisBits(1 | Int64(1) << 55); });
            case 25:
                return Fausser<TXiCours>([&](auto& A) { A.NumeroMatiere = UnDe<TXiMatiere>(); });
            default:
                // Two courses at the same time.
                const TypeCours& modele = Xi<TXiCours>().GetArticleOuErreur(UnDe<TXiCours>());
                // Place and Etat are copied into the lambda, so they don't depend on modele while
                // a record is rewritten. The course drawn here may be the model itself, and then
                // nothing moves.
                return Fausser<TXiCours>([&, place = modele.Place, etat = modele.Etat](auto& A) {
                    A.Place = place;
                    A.Etat = etat;
                });
        }
    }
    // Draws among the resources of the three kinds put together; the planning needs at least one,
    // since Tirer can't take 0.
    Cardinal UnDePublic() {
        TableauCardinal publics;
        for (TypeGenreRessource genre : {Classe, TD, Option}) {
            for (Cardinal numero : Xi<TXiRessource>().RessourcesDuGenre(genre))
                publics.push_back(numero);
        }
        return publics[std::size_t(Tirer(Integer(publics.size())))];
    }

    // The stand-in's courses have no parts, its resources no relation with themselves, and it has no groups.
    void Preparer() {
        Ref<IServiceCours> service = GetService<IServiceCours>(*GetNetBaseCourante()->GetProxiesLocaux());
        TableauCardinal typologies = Xi<TXiTypologieCours>().TousLesNumeros(), devenus;
        // Repaired here and again at the end, so that Fausser starts from a repaired planning. The
        // empty step name marks the lines printed by both.
        Verifier("", AvecReparation);
        for (Cardinal cours : Xi<TXiCours>().TousLesNumeros()) {
            // The numbers were listed before the loop, and a course may be gone by its turn. Of
            // those left, about one in three is worked on.
            if (!Xi<TXiCours>().Existe(cours) || Tirer(3))
                continue;
            const TableauCardinal un = {cours};
            if (Tirer(2))
                service->ModifierMobiliteTableau(un, true, OOT_ContinuerSiErreur);
            // One to three typologies, from the drawn index down to 0, each with weeks of its own.
            // A draw of 2 takes indexes 2, 1 and 0, so at least three typologies must exist.
            for (int i = Tirer(3); i >= 0; --i)
                service->ModifierTypologieTableau(un, typologies[std::size_t(i)], TirerSemaines(), devenus,
                                                  OOT_ContinuerSiErreur);
        }
        GrouperLesSalles();
        // Listed afresh, since the service calls above may have changed the courses. A course that
        // isn't simple uses no draw.
        for (Cardinal cours : Xi<TXiCours>().TousLesNumeros()) {
            if (Xi<TXiCours>().GetArticleOuVide(cours).ParenteCours == CoursSimple && !Tirer(3))
                GrouperLePublic(cours);
        }
        Verifier("", AvecReparation);
    }
    // Each room group has two rooms among its own, and courses in it already. Some stand in the one before.
    void GrouperLesSalles() {
        const TableauCardinal salles = Xi<TXiRessource>().RessourcesDuGenre(Salle);
        // Works by fours: the first room becomes the group, the next two its members, and the
        // fourth is left alone. With seven rooms, indexes 0 and 4 become groups, the latter with 5
        // and 6. Written as i + 2, the test can't wrap below zero when there are fewer than two
        // rooms.
        for (std::size_t i = 0; i + 2 < salles.size(); i += 4) {
            TypeRessource groupe = Xi<TXiRessource>().GetArticleOuErreur(salles[i]);
            groupe.NombreSalles = Cardinal(2 + Tirer(2));
            Xi<TXiRessource>().Modifier(salles[i], groupe);
            Contenir(salles[i], {salles[i + 1], salles[i + 2]});
            if (i && Tirer(2))
                Contenir(salles[i - 4], {salles[i]});
        }
    }
    // Puts the audience of a course into a new group and gives the course that group as well. The
    // direct relations aren't removed here. A course without audience gets no group.
    void GrouperLePublic(Cardinal ACours) {
        TypeEnsembleCardinal publics;
        TypeDomaine semaines = Xi<TXiCours>().GetArticleOuErreur(ACours).DomainePotentiel;
        for (TypeGenreRessource genre : {Classe, TD, Option}) {
            for (Cardinal relation : Xi<TXiRelationCours>().RelationsDuCoursDeGenre(ACours, genre)) {
                publics.Add(Xi<TXiRelationCours>().GetArticleOuErreur(relation).NumeroRessource);
                semaines = semaines * Xi<TXiRelationCours>().GetArticleOuErreur(relation).DomaineRelation;
            }
        }
        if (!publics.Count())
            return;
        TypeRessource groupe;
        Xi<TXiRessource>().InitialiserRessource(groupe, Groupe);
        groupe.Nom = u"Groupe " + CardinalEnTexte(ACours);
        groupe.NumeroCalendrier = Xi<TXiCalendrier>().CalendrierParDefaut();
        // The group must exist before its members and the course can refer to its number.
        const Cardinal numero = Xi<TXiRessource>().Creer(groupe);
        Contenir(numero, {publics.begin(), publics.end()});
        TypeRelationCours relation{
            .NumeroRessource = numero, .NumeroCours = ACours, .Genre = Groupe, .DomaineRelation = semaines};
        Xi<TXiRelationCours>().Creer(relation);
    }
    // Goes through the service, unlike Ajouter, which writes to the table directly. The number of
    // the relation created isn't kept.
    static void Contenir(Cardinal AGroupe, const TableauCardinal& ARessources) {
        Ref<IServiceRessource> service = GetService<IServiceRessource>(*GetNetBaseCourante()->GetProxiesLocaux());
        for (Cardinal ressource : ARessources) {
            Cardinal relation = 0;
            service->CreerRelationRessources(AGroupe, ressource, relation);
        }
    }

    std::mt19937 Hasard;
};

// GoogleTest leaves this out unless disabled tests are asked for. It reads a path, a seed and a
// number of damages at a time from standard input, and stops at the end or at the first set it
// can't read.
TEST_F(Verification, DISABLED_RepondAuScript) {
    std::string fichier;
    unsigned graine = 0;
    Integer fautes = 0;
    while (std::cin >> fichier >> graine >> fautes) {
        Hasard.seed(graine);
        Ouvrir(fichier);
        Preparer();
        for (Integer i = 0; i < fautes; ++i)
            Fausser();
        // Three copies are written: .avant damaged, .apres after one repair, .encore after the
        // second. The names ending in .reparation and .seconde just label printed lines.
        Copier(fichier + ".avant");
        Verifier(fichier + ".avant", AvecExtraction);
        Verifier(fichier + ".reparation", AvecReparation);
        Copier(fichier + ".apres");
        Verifier(fichier + ".apres", AvecExtraction);
        Verifier(fichier + ".seconde", AvecReparation);
        Copier(fichier + ".encore");
        // Ends the work on this planning before Ouvrir moves the next one to the same name.
        CreerGestionnaireFichier({}, *GetNetBaseCourante())->Fermer();
    }
}

}  // namespace
