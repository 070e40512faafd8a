#include "objects/PlanningDEssai.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/tables/staff/I_UtilisateursOriginaux.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/values/Type_SemaineEtPlace.h"
#include "objects/values/bookings/Type_Administre.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/curricula/Type_GenreApport.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/resources/Type_GenreFamilles.h"

namespace {

// Without its "TXi".
std::string NomCourt(const TXiClientServeur_* ATable) {
    return ATable ? ATable->GetClasseXi().Nom + 3 : "?";
}

std::string Noms(const std::vector<TXiClientServeur_*>& ATables) {
    std::string noms;
    for (const TXiClientServeur_* table : ATables)
        noms += (noms.empty() ? "" : " ") + NomCourt(table);
    return noms;
}

TEST(BaseXiSy, ChaqueTableSuitCellesQuElleNomme) {
    auto base = CreerUnique<TBaseXiSy>();
    std::vector<TXiClientServeur_*> vues;
    for (Cardinal i = 0; i < base->NbTables(); ++i) {
        vues.push_back(&base->GetTableFromIndex(i));
        for (const auto& reference : vues.back()->Referencements()) {
            SCOPED_TRACE(EnUtf8(reference->Texte()));
            EXPECT_FALSE(reference->Tables().empty());
            for (TXiClientServeur_* destination : reference->Tables())
                EXPECT_EQ(std::ranges::count(vues, destination), 1) << NomCourt(destination);
        }
    }
    EXPECT_EQ(vues.size(), 101u);
    EXPECT_EQ(Noms(vues),
              "ActiviteEntreprise Civilite CopieGroupeUtilisateur CopieUtilisateur Calendrier CoutHoraire Cursus "
              "Entete Famille FichierExterne FonctionDansEntreprise FormatImpression GenreEtablissement "
              "Etablissement JourFerie LibelleMatiereCursus LienParente LiveEdu MailType Matiere MemoCours "
              "ModaliteAdmission Module MatiereCursus MotifAnnulation Pays Lieu Personnel Ponderation Profession "
              "Province Eleve Entreprise MaitreDeStage Photo PublicationSurInternet RapportDImport "
              "RegroupementCours RelationCursusModule RelationMatieres Site Situation Responsable "
              "RelationEleveResponsable SourceImportAuto SousFamille Stage DatesDeStage DocumentDeStage "
              "StatutProfesseur Ressource DisponibiliteRessource DocumentJoint LettreType LettreEnvoyee "
              "LibelleClasse LibelleSalle LiensPartie Partition Programme ProgrammeContenu ProtectionRessource "
              "QuotitesProfesseur RelationCoutProfesseur RelationDocumentJoint RelationLogisticienSalle "
              "RelationProfesseurDiplome RelationProgrammeRessource RelationRessourceEleve RelationRessourceMatiere "
              "RelationRessourcePartition RelationRessources RessourceCursus SMSType MotifAbsence AbsenceEleve "
              "SMSEnvoye TrajetSite TypologieCours ApportCursus Cours RelationParenteCours AnnulationCours Appel "
              "DemandeReservationHistoriqueCours DemandeReservation DisponibiliteCours ModeleCours "
              "PersonnalisationCursus ProtectionCours ProtectionModeleCours RelationAnnulationCoursRessource "
              "RelationCours RelationCoursCursus RelationDemandeReservationDestinataire "
              "RelationDemandeReservationHistoriqueCoursRessource RelationDemandeReservationRelationCours "
              "RelationDemandeReservationSalleInitiale RelationDemandeReservationSousFamille RelationFamille "
              "RelationModeleCoursFamille");
}

TEST(BaseXiSy, TablesDesGenres) {
    auto base = CreerUnique<TBaseXiSy>();
    const std::pair<const DescriptionType*, const char*> cas[] = {
        {TypeDe<TypeDemandeurDemandeReservation>(), "Ressource CopieUtilisateur"},
        {TypeDe<TypeGenreApport>(), "Cursus Module"},
        {TypeDe<TypeGenreFamilles>(), "Matiere Ressource Ressource Eleve Ressource Cursus Module Cours"},
        {TypeDe<TypeGenreAdministre>(), "CopieGroupeUtilisateur CopieUtilisateur"},
        {TypeDe<TypeGenreRessource>(), "Ressource Ressource Ressource Ressource Ressource Ressource"},
        {TypeDe<TypeGenreIndividuMessage>(), "Ressource Eleve Responsable Personnel Entreprise MaitreDeStage"},
        {TypeDe<TypeGenreModifiant>(), "CopieUtilisateur Ressource"},
    };
    for (auto [genre, tables] : cas)
        EXPECT_EQ(Noms(base->TablesDeGenre(*genre)), tables) << genre->Nom;
}

TEST(BaseXiSy, LesDefautsSuiventCeuxDeLaGrille) {
    auto base = CreerUnique<TBaseXiSy>();
    base->InitialiserParametres();
    Integer midi = base->Parametres<TParametresDemiPension>().Debut;
    base->Parametres<TParametresTemps>().PlacesParJour.Stocker(40);
    base->InitialiserParametres();

    EXPECT_EQ(base->NbParametresBase(), 11u);
    EXPECT_EQ(base->Parametres<TParametresDemiPension>().Debut, midi);
    EXPECT_EQ(base->FactorySemaineEtPlace().GetSemaineEtPlace(2, 3).EnPlaceAnnuele(),
              base->Parametres<TParametresTemps>().Grille().NbPlacesGrille() + 3);
}

struct TUtilisateurSept : Implemente<TObjetInterfacable, IUtilisateursOriginaux> {
    Cardinal GetIdentUtilisateurConnecte() const override { return 7; }
    Chaine CiviliteUtilisateur(Cardinal) const override { return {}; }
};

TEST(BaseXiSy, LUtilisateurConnectePossedeCeQuIlCree) {
    PlanningDEssai planning;
    planning.Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 3});
    Cardinal copie = planning.Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 7});
    auto& extensions = TSingletonDictionnaireExtensions::Objet();
    extensions.AjouterExtension(IUtilisateursOriginaux::Id, Ref<IUtilisateursOriginaux>(Creer<TUtilisateurSept>()));

    std::vector<TXiClientServeur_*> possedees;
    for (Cardinal i = 0; i < planning.Base->NbTables(); ++i) {
        TXiClientServeur_& table = planning.Base->GetTableFromIndex(i);
        RecordXi record = CreerRecord(table.Record());
        table.InitialiserContenu(record.get());
        for (const ChampDecrit& champ : table.Record().Type->Champs) {
            auto valeur = reinterpret_cast<const Cardinal*>(static_cast<const Byte*>(record.get()) + champ.Decalage);
            if (std::string_view(champ.Nom).starts_with("Proprietaire") && *valeur == copie)
                possedees.push_back(&table);
        }
    }
    extensions.SupprimerExtension(IUtilisateursOriginaux::Id);
    EXPECT_EQ(Noms(possedees), "Calendrier Cursus Famille Matiere Module Eleve Ressource ModeleCours");
}

TEST(GlobalesTablesXi, SeuleLaBaseZeroEstCelleDuProgramme) {
    auto base = CreerUnique<TBaseXiSy>();
    TMajGlobalesTablesXiSy maj;
    maj.MettreAJour(1, base.get());
    EXPECT_EQ(GetBaseXiSy(), nullptr);
    maj.MettreAJour(0, base.get());
    maj.MettreAJour(1, nullptr);
    EXPECT_EQ(&BaseXiSy(), base.get());
    maj.MettreAJour(0, nullptr);
    EXPECT_THROW(BaseXiSy(), EAccessViolation);
}

TEST(GlobalesTablesXi, LesAbonnesVoientLeNouveauMode) {
    struct Abonne {
        std::vector<std::pair<TypeModeAccesTables, TypeModeAccesTables>> Vus;
        void SurMaj() { Vus.emplace_back(ModeAccesTablesPrecedent(), ModeAccesTables()); }
    } abonne;
    MettreAJourGlobalesTablesXi(true);
    EvenementMajGlobalesTablesXi().Add(Lier<&Abonne::SurMaj>(&abonne));
    MettreAJourGlobalesTablesXi(false);
    MettreAJourGlobalesTablesXi(true);
    EvenementMajGlobalesTablesXi().Remove(Lier<&Abonne::SurMaj>(&abonne));
    EXPECT_EQ(abonne.Vus,
              (decltype(abonne.Vus){{MAT_Modification, MAT_Consultation}, {MAT_Consultation, MAT_Modification}}));
}

}  // namespace
