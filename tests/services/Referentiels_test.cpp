// The lists to which other articles point: holidays, places, types and models of courses, reasons, hour labels.
#include <random>

#include "interfaces/courses/ServiceSy_ModeleCours.h"
#include "interfaces/courses/ServiceSy_MotifAnnulation.h"
#include "interfaces/courses/ServiceSy_RegroupementCours.h"
#include "interfaces/courses/ServiceSy_TypologieCours.h"
#include "interfaces/establishment/ServiceSy_Etablissement.h"
#include "interfaces/establishment/ServiceSy_JourFerie.h"
#include "interfaces/establishment/ServiceSy_Lieu.h"
#include "interfaces/establishment/ServiceSy_Pays.h"
#include "interfaces/parameters/ServiceSy_LibelleHeure.h"
#include "interfaces/parameters/ServiceSy_ModificationTraduction.h"
#include "interfaces/resources/ServiceSy_SousFamille.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "interfaces/students/ServiceSy_LienParente.h"
#include "interfaces/students/ServiceSy_ModaliteAdmission.h"
#include "interfaces/students/ServiceSy_MotifAbsence.h"
#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"
#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"
#include "objects/tables/establishment/TableSy_JourFerie.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/students/TableSy_ModaliteAdmission.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// Checks the services of the small lists: what they refuse to delete or change, and what happens
// to the articles that point to an entry. Tests create entries through the services, tie them to
// students, courses or models, then try the change and read the tables again. Refus gives the
// class of a refusal, for tests where the reason matters as much as the refusal. Where a call must
// leave nothing behind, the text of Etat before and after is compared.
struct Referentiels : PlanningAvecServices {
    // The class of the result that an action raises, empty when it raises none.
    static Chaine Refus(const std::function<void()>& AAction) {
        // Only EResultat is turned into a name. Another exception, such as the one for a missing
        // article, goes through and fails the test.
        try {
            AAction();
            return {};
        } catch (const EResultat& refus) {
            // Converted from UTF-8 so that it compares with the u"" literals of the tests.
            return DeUtf8(refus.GetResultat().Exiger<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom);
        }
    }
};

TEST_F(Referentiels, LesJoursFeriesSontCeuxQueLOnAAjoutesEnPeriodesLesPlusLongues) {
    Ref<IServiceJourFerie> service = Service<IServiceJourFerie>();
    // The fixed seed makes every run draw the same thousand steps, so the round printed on a
    // failure can be reached again.
    std::mt19937 hasard(7);
    // The model: a plain set of days, changed by the same rules as the service and compared with
    // it after each round.
    std::set<Integer> attendus;
    for (Integer tour = 0; tour < 1000; ++tour) {
        // The start is from 0 to 59 and the end at most 8 days later, so 67 is the last day that
        // can be added.
        Integer debut = Integer(hasard() % 60), fin = debut + Integer(hasard() % 9);
        Cardinal numero = 0;
        // Out of 8 draws, one trims to a range, three delete a period and four add one, so that
        // the lists neither stay empty nor fill up.
        switch (hasard() % 8) {
            case 0:
                // Turns the draw into a wide range to keep: the start becomes 0 to 14 and the end
                // 44 to 60, so they never cross. A draw of 20 to 25 keeps days 5 to 54, both
                // included.
                debut /= 4;
                fin = 60 - fin / 4;
                service->SupprimerHorsDates(debut, fin);
                std::erase_if(attendus, [&](Integer AJour) { return AJour < debut || AJour > fin; });
                break;
            case 1:
            case 2:
            case 3:
                service->SupprimerPeriode(debut, fin);
                std::erase_if(attendus, [&](Integer AJour) { return AJour >= debut && AJour <= fin; });
                break;
            default:
                // The service gives back the article that now holds these days. It may have been
                // merged with an earlier period, so it may start before the date asked for.
                service->Ajouter(debut, fin, numero);
                EXPECT_LE(Lire<TXiJourFerie>(numero).DateDebut, debut);
                for (Integer jour = debut; jour <= fin; ++jour)
                    attendus.insert(jour);
        }
        std::set<Integer> jours;
        // Low enough for a first period that starts on day 0 to pass the check below.
        TDateTime precedent = -9;
        for (Cardinal ferie : Xi<TXiJourFerie>().ParDateDebut.TousLesNumeros()) {
            const TypeJourFerie& periode = Lire<TXiJourFerie>(ferie);
            // Two periods must leave at least one free day between them. After one that ends on
            // day 5, the next may start on 7; a start on 6 means that they should have been one.
            ASSERT_GT(periode.DateDebut, precedent + 1);
            precedent = periode.DateFin;
            for (TDateTime jour = periode.DateDebut; jour <= periode.DateFin; jour = jour + 1)
                jours.insert(Integer(double(jour)));
        }
        // The check above proves that the periods are as long as can be; this one proves that they
        // hold the right days. It stops at the first difference, since later rounds build on this
        // state.
        ASSERT_EQ(jours, attendus) << tour;
    }
    const std::string avant = Etat();
    // A period that ends before it starts is refused and deletes nothing.
    EXPECT_EQ(Refus([&] { service->SupprimerPeriode(9, 3); }), u"TResultatBaseContexteIncorrect");
    EXPECT_EQ(Etat(), avant);
}

TEST_F(Referentiels, UnPaysOuUnLieuUtiliseReste) {
    Cardinal pays = 0, lieu = 0;
    Service<IServicePays>()->Creer(u"France", u"française", u"F", pays);
    Service<IServiceLieu>()->Creer(u"Lyon", pays, lieu);
    // Builds the chain that the refusals need: Alice lives in the place, and the place is in the
    // country.
    Changer<TXiEleve>(Alice, [&](auto& A) { A.Adresse.Ville = lieu; });
    EXPECT_THROW(Service<IServicePays>()->Supprimer(pays), EResultat);
    EXPECT_THROW(Service<IServiceLieu>()->Supprimer(lieu), EResultat);
    // An unknown country raises the exception for a missing article, not an ordinary refusal.
    EXPECT_THROW(Service<IServiceLieu>()->ModifierPays(lieu, 9), EExceptionArticleInexistant);
    // 0 stands for no country. With the place detached the country is free to go, though Alice
    // still uses the place.
    Service<IServiceLieu>()->ModifierPays(lieu, 0);
    Service<IServicePays>()->Supprimer(pays);
    EXPECT_THROW(Service<IServicePays>()->Supprimer(pays), EExceptionArticleInexistant);
}

TEST_F(Referentiels, LeCheminDExportEstGarde) {
    Cardinal numero = 0;
    Service<IServiceEtablissement>()->Creer(1, u"0690001A", numero);
    // The path must come back exactly as given, backslash included.
    Service<IServiceEtablissement>()->ModifierCheminExportVindalor(numero, u"D:\\export");
    EXPECT_EQ(Lire<TXiEtablissement>(numero).CheminExportationVindalor, u"D:\\export");
}

// Several marks, or none, are what a file may hold.
TEST_F(Referentiels, UnSeulMotifEstLeDefaut) {
    Ref<IServiceMotifAnnulation> annulations = Service<IServiceMotifAnnulation>();
    Cardinal greve = 0, neige = 0, pont = 0;
    annulations->Creer(u"Grève", false, greve);
    annulations->Creer(u"Neige", false, neige);
    annulations->ModifierEstDefaut(neige);
    // Created as the default while Neige holds the mark; the next call moves it to Grève, and the
    // list must then hold Grève alone.
    annulations->Creer(u"Pont", true, pont);
    annulations->ModifierEstDefaut(greve);
    EXPECT_EQ(Xi<TXiMotifAnnulation>().ParDefaut.ListeNumeros({.EstDefaut = true}), Numeros{greve});
    // Choosing the reason that is already the default is refused, as is deleting it just below.
    EXPECT_EQ(Refus([&] { annulations->ModifierEstDefaut(greve); }),
              u"TResultatBaseModificationElementParDefautImpossible");
    EXPECT_EQ(Refus([&] { annulations->Supprimer(greve); }), u"TResultatBaseArticleParDefaut");
    // Written straight into the table: a cancellation that uses Neige is all the next refusal
    // needs.
    Xi<TXiAnnulationCours>().CreerArticle({.Ident = 1, .NumeroMotifAnnulation = neige});
    EXPECT_EQ(Refus([&] { annulations->Supprimer(neige); }), u"TResultatBaseSuppressionElementImpossible");
    // Pont was once the default, but it has lost the mark and nothing uses it, so it can go.
    annulations->Supprimer(pont);

    Ref<IServiceMotifAbsence> absences = Service<IServiceMotifAbsence>();
    Cardinal maladie = 0, stage = 0;
    absences->Creer(u"Maladie", maladie);
    absences->Creer(u"Stage", stage);
    EXPECT_THROW(absences->ModifierParDefaut(9), EExceptionArticleInexistant);
    // Unlike the reasons for cancellation, the second request here comes back as a failed result
    // and raises nothing.
    EXPECT_FALSE(absences->ModifierParDefaut(maladie));
    EXPECT_TRUE(absences->ModifierParDefaut(maladie).Comme<IResultat>()->EstEchec());
    // The default reason is passed over without a report, even in the mode that cancels on error,
    // and Stage is still deleted.
    EXPECT_FALSE(absences->SupprimerTableau(Numeros{maladie, stage}, OOT_AnnulerSiErreur));
    EXPECT_EQ(Xi<TXiMotifAbsence>().TousLesNumeros(), Numeros{maladie});
}

TEST_F(Referentiels, LeTypeAucunGardeSonNom) {
    Ref<IServiceTypologieCours> service = Service<IServiceTypologieCours>();
    // The type for "none" is part of the table from the start; its number is read there and not
    // assumed.
    Cardinal aucun = Xi<TXiTypologieCours>().NumeroTypologieAucune, td = 0;
    EXPECT_EQ(Refus([&] { service->Creer(u"", td); }), u"TResultatBaseContexteIncorrect");
    service->Creer(u"TD", td);
    EXPECT_EQ(Refus([&] { service->ModifierNom(aucun, u"Cours"); }), u"TResultatBaseModificationElementImpossible");
    // In the mode that goes on after an error, the type for "none" lands in the list of failures
    // while TD is still changed.
    Ref<IResultat> bilan = service->ModifierAppelObligatoireTableau(Numeros{aucun, td}, aotcOui, OOT_ContinuerSiErreur);
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetEchecs(), Numeros{aucun});
    EXPECT_EQ(Lire<TXiTypologieCours>(td).AppelObligatoire, aotcOui);

    // A course of type TD is what blocks its deletion. The type for "none" is refused with the
    // same class, though no course here was given it yet.
    Cardinal cours = AjouterCours([&](TypeCours& ACours) { ACours.NumeroTypologie = td; });
    EXPECT_EQ(Refus([&] { service->Supprimer(td); }), u"TResultatBaseAnnulationElementAffecteAAutreElement");
    EXPECT_EQ(Refus([&] { service->Supprimer(aucun); }), u"TResultatBaseAnnulationElementAffecteAAutreElement");

    Cardinal regroupement = 0;
    Service<IServiceRegroupementCours>()->Creer(u"Amphithéâtre", regroupement);
    // One change does two things: it makes the grouping used, so that its deletion is refused, and
    // it frees TD, so that the last line can delete it.
    Changer<TXiCours>(cours, [&](auto& A) { A.NumeroRegroupement = regroupement, A.NumeroTypologie = aucun; });
    EXPECT_EQ(Refus([&] { Service<IServiceRegroupementCours>()->Supprimer(regroupement); }),
              u"TResultatBaseElementAffecteAAutreElement");
    service->Supprimer(td);
}

TEST_F(Referentiels, UnModelePartAvecSesRubriquesEtSesProtections) {
    Ref<IServiceModeleCours> service = Service<IServiceModeleCours>();
    // Claire belongs to the group and Paul to none, which decides whose own protection outlives
    // that of the group.
    Cardinal groupe = Xi<TXiCopieGroupeUtilisateur>().CreerArticle({.Ident = 1});
    Cardinal claire = Xi<TXiCopieUtilisateur>().CreerArticle({.Ident = 1, .NoCopieGroupe = groupe});
    Cardinal paul = Xi<TXiCopieUtilisateur>().CreerArticle({.Ident = 2});
    Cardinal rubrique = Xi<TXiSousFamille>().CreerArticle({.Ident = 1}), modele = 0;
    // Taken once the users and the heading exist, so the comparison at the end covers just what
    // the model brought.
    const std::string avant = Etat();
    service->Creer(u"Partiel", modele);
    // The same heading twice is accepted in one call.
    service->ModifierRubriques(modele, Numeros{rubrique, rubrique}, OOT_AnnulerSiErreur);
    // Protecting the courses also turns on the limit by user and profile, which the next line
    // reads.
    service->ModifierProtectionCours(modele, AccesProtege);
    EXPECT_TRUE(Lire<TXiModeleCours>(modele).AccesLimiteUtilProfil);
    // Claire comes twice, and the repeat must neither fail nor count.
    for (Cardinal copie : {claire, paul, claire})
        service->AjouterAdministre(modele, User, copie);
    EXPECT_THROW(service->AjouterAdministre(modele, Grp, 9), Exception);
    // Claire and Paul have a protection each. That of the group takes the place of Claire's, as
    // she is a member, so 2 remain and not 3.
    service->AjouterAdministre(modele, Grp, groupe);
    const auto& protections = Xi<TXiProtectionModeleCours>();
    EXPECT_EQ(protections.NbArticles(), 2u);
    EXPECT_TRUE(protections.ProtectionModeleAdministre(modele, {User, paul}));
    EXPECT_TRUE(protections.ProtectionModeleAdministre(modele, {Grp, groupe}));

    // The first heading goes with the refusal of the second.
    const std::string rempli = Etat();
    EXPECT_THROW(service->ModifierRubriques(modele, Numeros{rubrique, 9}, OOT_AnnulerSiErreur), EResultat);
    EXPECT_EQ(Etat(), rempli);

    // Lifting the limit keeps the protections; it is setting it again that empties them. The order
    // of these two calls matters to the counts.
    service->ModifierAccesLimiteUtilProfil(modele, false);
    EXPECT_EQ(protections.NbArticles(), 2u);
    service->ModifierAccesLimiteUtilProfil(modele, true);
    EXPECT_EQ(protections.NbArticles(), 0u);
    // Gives the model a protection and two headings again, so that its deletion has something to
    // clean up.
    service->AjouterAdministre(modele, Grp, groupe);
    Cardinal supprimee = Xi<TXiSousFamille>().CreerArticle({.Ident = 2, .Nom = u"Amphi"});
    service->ModifierRubriques(modele, Numeros{rubrique, supprimee}, OOT_AnnulerSiErreur);
    // Deleting a heading must also remove its link to the model, or the comparison with the first
    // state would fail.
    Service<IServiceSousFamille>()->Supprimer(supprimee);
    service->Supprimer(modele);
    EXPECT_EQ(Etat(), avant);
    EXPECT_THROW(service->Supprimer(modele), EExceptionArticleInexistant);
}

TEST_F(Referentiels, LesTableauxTropCourtsNeChangentRien) {
    Ref<IServiceLibelleHeure> heures = Service<IServiceLibelleHeure>();
    const auto& libelles = Base->Parametres<TParametresLibelleHeure>();
    const std::vector<Integer> places = {0, 1, 2};
    const std::vector<Chaine> textes = {u"a", u"b", u"c"};
    // A copy and not a reference, as it must keep the text from before the calls.
    const Chaine huitHeures = libelles.GetHoraire(H_Debut, 0);
    // The list of ends has 2 texts for 3 places. Place 0 has both of its texts, so finding it
    // unchanged shows that nothing is written before the lengths are checked.
    EXPECT_THROW(heures->ModifierTableauHoraire(places, textes, std::span(textes).first(2)), EResultat);
    EXPECT_EQ(libelles.GetHoraire(H_Debut, 0), huitHeures);
    heures->ModifierTableauHoraire(places, textes, textes);
    EXPECT_EQ(libelles.GetHoraire(H_Fin, 2), u"c");

    // The end of a place is where the next one starts.
    heures->ModifierTableauVisibleEcranZod(places, std::vector<Byte>{0, 1, 1}, std::vector<Byte>{1, 0, 0});
    EXPECT_FALSE(libelles.GetVisible(VisibleEcranZod, H_Debut, 0));
    EXPECT_TRUE(libelles.GetVisible(VisibleEcranZod, H_Fin, 0));
    // Place 1 has 0 in the list of ends and stays hidden there, although place 2 is shown at its
    // start.
    EXPECT_FALSE(libelles.GetVisible(VisibleEcranZod, H_Fin, 1));

    Ref<IServiceModificationTraduction> textesChanges = Service<IServiceModificationTraduction>();
    // A reference into the block: the checks below see later changes through it without asking
    // again.
    const auto& traductions = Base->Parametres<TParametresModificationTraduction>().Traductions();
    EXPECT_THROW(textesChanges->ModifierOuAjouterTraductions(textes, std::span(textes).first(2)), EResultat);
    EXPECT_THROW(textesChanges->ModifierOuAjouterTraductions(std::vector<Chaine>(9), std::vector<Chaine>(9)),
                 ERangeError);
    // Neither of the two refused calls may leave a part of its pairs behind.
    EXPECT_TRUE(traductions.empty());
    textesChanges->ModifierOuAjouterTraductions(textes, std::vector<Chaine>{u"A", u"", u"C"});
    EXPECT_EQ(traductions.size(), 2u);
}

TEST_F(Referentiels, UnLienOuUneModaliteUtiliseeQuitteCeuxQuiLaPortent) {
    Cardinal lien = 0, modalite = 0;
    Service<IServiceLienParente>()->Creer(u"Tante", lien);
    Service<IServiceModaliteAdmission>()->Creer(u"Concours", modalite);
    Changer<TXiEleve>(Alice, [&](auto& A) { A.InfoAnnee.NumeroModaliteAdmission = modalite; });
    Cardinal tante = Ajouter<TXiResponsable>({.Nom = u"Aubert"});
    // Two kinds of holder are set up: Alice carries the mode of admission, and this relation
    // carries the link.
    Cardinal relation = Ajouter<TXiRelationEleveResponsable>(
        {.NumeroEleve = Alice, .NumeroResponsable = tante, .NumeroLienParente = lien});
    // Neither deletion is refused, unlike that of a country in use: the holders stay and their
    // number goes back to 0.
    Service<IServiceLienParente>()->Supprimer(lien);
    Service<IServiceModaliteAdmission>()->Supprimer(modalite);
    EXPECT_EQ(Lire<TXiRelationEleveResponsable>(relation).NumeroLienParente, 0u);
    EXPECT_EQ(Lire<TXiEleve>(Alice).InfoAnnee.NumeroModaliteAdmission, 0u);
    // The counts can't be negative, so a sum of 0 proves both tables empty.
    EXPECT_EQ(Xi<TXiLienParente>().NbArticles() + Xi<TXiModaliteAdmission>().NbArticles(), 0u);
}

TEST_F(Referentiels, LesLiensDeParenteDemandentUnDroit) {
    Ref<IServiceLienParente> service = Service<IServiceLienParente>();
    Cardinal lien = 0;
    // Done before the user below is connected, so that there is a link to rename and delete.
    service->Creer(u"Tante", lien);
    {
        // The user without the right is connected only within this block; the deletion after it
        // must succeed.
        ConnecteDEssai inconnu(99);
        // The actions take the number by reference. A refused creation must leave it alone, since
        // the last deletion still uses it.
        for (const auto& agir : std::initializer_list<std::function<void()>>{
                 [&] { service->Creer(u"Oncle", lien); },
                 [&] { service->ModifierLibelle(lien, u"Oncle"); },
                 [&] { service->Supprimer(lien); },
             })
            EXPECT_EQ(Refus(agir), u"TResultatBaseDroitsInsuffisants");
    }
    service->Supprimer(lien);
    EXPECT_EQ(Xi<TXiLienParente>().NbArticles(), 0u);
}

}  // namespace
