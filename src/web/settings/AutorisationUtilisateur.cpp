#include "web/settings/AutorisationUtilisateur.h"

#include "http/settings/ParametresServeurHttp.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "rules/RequetesXi.h"

namespace {

using Espaces = Ensemble<TypeHttpEspace>;
using Onglets = Ensemble<TypeHttpOngletInternet>;

constexpr Espaces Ens = {HttpEspace_Enseignants}, Etu = {HttpEspace_Etudiants}, Inv = {HttpEspace_Invites};
constexpr Espaces Sec = {HttpEspace_Secretariat}, App = {HttpEspace_Appariteur}, AppMobile = {HttpMobile_Appariteur};

// What a published sub-tab opens in some spaces. A consultation waits for the login, or for the tab's password, where there
// is one; personal data and entries always wait for a login.
struct TypeRegle {
    TypeHttpOngletInternet SousOnglet;
    Espaces Dans;
    TypeGenresAccesSurSite Consultations = {};
    TypeGenresAccesSurSite Personnels = {};
    TypeGenresAccesSurSite Saisies = {};
    Onglets Sous = Onglets::Tout();
};

constexpr auto EdtPersonnel = AccesSurSiteOnglet_EmploiDuTempsPersonel;
constexpr auto EdtEnseignant = AccesSurSiteOnglet_EmploiDuTempsEnseignant;
constexpr auto EdtDiplome = AccesSurSiteOnglet_EmploiDuTempsDiplome;
constexpr auto EdtEtudiant = AccesSurSiteOnglet_EmploiDuTempsEtudiant;
constexpr auto EdtSalle = AccesSurSiteOnglet_EmploiDuTempsSalle;
constexpr auto DebutPersonnel = AccesSurSiteOnglet_DebutDesCoursPersonnel;
constexpr auto DebutDiplome = AccesSurSiteOnglet_DebutDesCoursDiplome;
constexpr auto DebutEtudiant = AccesSurSiteOnglet_DebutDesCoursEtudiant;
constexpr auto ListeEtudiant = AccesSurSiteOnglet_ListeEtudiant;

constexpr Onglets MesDonnees = {OngletInternetMesDonnees}, Enseignants = {OngletInternetEnseignants};
constexpr Onglets Diplomes = {OngletInternetDiplomes}, Etudiants = {OngletInternetEtudiants},
                  Salles = {OngletInternetSalles};

// clang-format off
constexpr TypeRegle Regles[] = {
    // Timetables.
    {OngletInternetMesDonnees,  Ens,                         {EdtPersonnel, ListeEtudiant}, {}, {SaisieSurServeur_Cours}},
    {OngletInternetMesDonnees,  Etu,                         {EdtDiplome}, {EdtPersonnel}},
    {OngletInternetEnseignants, Ens + Etu + Inv + Sec,       {EdtEnseignant}},
    {OngletInternetEnseignants, Ens + Sec,                   {ListeEtudiant}, {}, {SaisieSurServeur_Cours}},
    {OngletInternetDiplomes,    Ens + Etu + Inv + Sec,       {EdtDiplome}},
    {OngletInternetDiplomes,    Ens + Sec,                   {ListeEtudiant}, {}, {SaisieSurServeur_Cours}},
    {OngletInternetEtudiants,   Ens + Etu + Inv + Sec,       {EdtEtudiant, EdtDiplome}},
    {OngletInternetEtudiants,   Ens + Etu + Sec,             {ListeEtudiant}},
    {OngletInternetSalles,      Ens + Etu + Inv + Sec + App, {EdtSalle}},
    {OngletInternetSalles,      Ens + Sec,                   {ListeEtudiant}, {}, {SaisieSurServeur_Cours}},
    {OngletInternetMatiere,     Ens + Etu + Inv,             {AccesSurSiteOnglet_EmploiDuTempsMatiere}},
    {OngletInternetMatiere,     Ens,                         {ListeEtudiant}},

    {OngletInternetCoursAnnules, Ens,                   {EdtPersonnel},               {}, {}, MesDonnees},
    {OngletInternetCoursAnnules, Etu,                   {EdtDiplome},     {EdtPersonnel}, {}, MesDonnees},
    {OngletInternetCoursAnnules, Sec,                   {EdtEnseignant},              {}, {}, Enseignants},
    {OngletInternetCoursAnnules, Ens + Etu + Inv + Sec, {EdtDiplome},                 {}, {}, Diplomes},
    {OngletInternetCoursAnnules, Ens + Etu + Inv + Sec, {EdtEtudiant, EdtDiplome},    {}, {}, Etudiants},

    {OngletInternetDebutDesCours, Ens,                   {DebutPersonnel},                             {}, {}, MesDonnees},
    {OngletInternetDebutDesCours, Etu,                   {DebutDiplome},                 {DebutPersonnel}, {}, MesDonnees},
    {OngletInternetDebutDesCours, Ens + Etu + Inv + Sec, {AccesSurSiteOnglet_DebutDesCoursEnseignant}, {}, {}, Enseignants},
    {OngletInternetDebutDesCours, Ens + Etu + Inv + Sec, {DebutDiplome},                               {}, {}, Diplomes},
    {OngletInternetDebutDesCours, Ens + Etu + Inv + Sec, {DebutEtudiant, DebutDiplome},                {}, {}, Etudiants},

    // People.
    {OngletInternetCompte,                   Ens + Etu + Sec + App,       {AccesSurSiteOnglet_Compte}, {}, {SaisieSurServeur_ChangerMotDePasse}},
    {OngletInternetInformationsPersonnelles, Ens + Etu + Sec + App,       {}, {AccesSurSiteOnglet_InfoPersonnelle}, {SaisieSurServeur_InfosPerso}},
    {OngletScolarite,                        Etu,                         {}, {AccesSurSiteOnglet_ScolariteEtudiant}},
    {OngletInternetListeEtudiants,           Ens + Sec,                   {ListeEtudiant}},
    {OngletInternetListeIntervenants,        Ens + Etu + Inv + Sec + App, {AccesSurSiteOnglet_ListeIntervenant}},

    // Absences and contents of courses.
    {OngletInternetSaisieAbsence,   Ens + Sec, {AccesSurSiteOnglet_SaisieAbsence}, {}, {SaisieSurServeur_Absence}},
    {OngletInternetReleveAbsence,   Etu,       {}, {AccesSurSiteOnglet_ReleveAbsencePersonnel}, {}, MesDonnees},
    {OngletInternetReleveAbsence,   Etu,       {AccesSurSiteOnglet_ReleveAbsence}, {}, {}, Etudiants},
    {OngletInternetReleveAbsence,   Ens + Sec, {AccesSurSiteOnglet_ReleveAbsence}, {}, {}, {OngletInternetAbsences}},
    {OngletInternetSaisieProgramme, Ens + Sec, {AccesSurSiteOnglet_SaisieProgramme}, {}, {SaisieSurServeur_Programme}},

    // Rooms.
    {OngletInternetDemandesEnCours, Ens + Sec,             {AccesSurSiteOnglet_HistoriqueDemandeSalle}, {}, {SaisieSurServeur_ReservationDeSalle}},
    {OngletInternetSallesLibres,    Ens + Sec + App,       {AccesSurSiteOnglet_SallesLibres}},
    {OngletSallesAOuvrir,           Sec + App + AppMobile, {AccesSurSiteOnglet_SallesAOuvrir}},
    {OngletInternetSallesAttitrees, Sec + App + AppMobile, {AccesSurSiteOnglet_SallesAttitrees}},

    // Unavailabilities.
    {OngletInternetSaisieIndisponibilites, Ens, {AccesSurSiteOnglet_SaisieIndisponibilite}, {}, {SaisieSurServeur_SaisieIndisponibilite}},
    {OngletIndisponibilitesEnGrille, Ens, {AccesSurSiteOnglet_IndisponibilitesEnGrille_Enseignant}, {}, {SaisieSurServeur_IndisponibiliteEnGrille}},
    {OngletIndisponibilitesEnGrille, Sec, {AccesSurSiteOnglet_IndisponibilitesEnGrille_Enseignant}, {}, {SaisieSurServeur_IndisponibiliteEnGrille}, Enseignants},
    {OngletIndisponibilitesEnGrille, Sec, {AccesSurSiteOnglet_IndisponibilitesEnGrille_Diplome},    {}, {SaisieSurServeur_IndisponibiliteEnGrille}, Diplomes},
    {OngletIndisponibilitesEnGrille, Sec, {AccesSurSiteOnglet_IndisponibilitesEnGrille_Salle},      {}, {SaisieSurServeur_IndisponibiliteEnGrille}, Salles},
};

// What a tab of a mobile space opens, for somebody who logs in and where nobody does.
struct TypeRegleMobile {
    TypeHttpOngletInternet Onglet;
    Espaces Dans;
    TypeGenreAccesSurSite Acces;
    TypeGenreAccesSurSite AccesAnonyme = Acces;
};

constexpr Espaces Mobiles = {HttpMobile_Enseignants, HttpMobile_Etudiants, HttpMobile_Appariteur};

constexpr TypeRegleMobile ReglesMobiles[] = {
    {OngletInternetEnseignants,            {HttpMobile_Enseignants}, EdtPersonnel},
    {OngletInternetEtudiants,              {HttpMobile_Etudiants},   EdtPersonnel, EdtEtudiant},
    {OngletInternetDebutDesCours,          Mobiles - AppMobile,      DebutPersonnel, DebutEtudiant},
    {OngletInternetSallesLibresMaintenant, Mobiles,                  AccesSurSiteOnglet_SallesLibres},
    {OngletSallesAOuvrir,                  AppMobile,                AccesSurSiteOnglet_SallesAOuvrir},
    {OngletInternetSallesAttitrees,        AppMobile,                AccesSurSiteOnglet_SallesAttitrees},
};
// clang-format on

// Grants to the session of one space.
class TAttribution {
public:
    TAttribution(TypeAutorisationUtilisateur& AAutorisation, TypeHttpEspace AEspace)
        : FAutorisation(AAutorisation), FEspace(AEspace) {}

    void AutoriserEspace() {
        FAutorisation[SaisieSurServeur_DemandeParametreUtilisateur] =
            FAvecIdentification ? Acces_SaisieApresAuthentification : Acces_Saisie;
        if (FEspace == HttpEspace_ZOD)
            return AutoriserAccesDirect();
        for (const auto* onglet : OngletsSous(FPublication.CategorieEspace(FEspace))) {
            if (onglet->Publie)
                AutoriserOnglet(*onglet);
        }
    }

private:
    // Anybody can open that space without its page, so each kind needs its setting here too.
    void AutoriserAccesDirect() {
        Consulter({EdtPersonnel}, false);
        Ref<IGestionParametresServeurHttp> reglages = GetGestionParametresServeurHttp();
        if (!reglages)
            return;
        const std::pair<TypeGenreAccesSurSite, bool> integres[] = {
            {EdtEnseignant, reglages->GetIntegrerZodEnseignants()},
            {EdtDiplome, reglages->GetIntegrerZodDiplomes()},
            {EdtEtudiant, reglages->GetIntegrerZodEtudiants()},
            {EdtSalle, reglages->GetIntegrerZodSalles()}};
        for (auto [acces, integre] : integres) {
            if (integre)
                Consulter({acces}, false);
        }
    }

    void AutoriserOnglet(const TypePublicationSurInternet& AOnglet) {
        const TypeHttpOngletInternet onglet = Numero(AOnglet);
        const auto sousOnglets = OngletsSous(AOnglet.Ident);
        if (sousOnglets.empty())
            return AutoriserOngletMobile(onglet);
        bool protege = FEspace == HttpEspace_Invites ? FPublication.LireBooleen(AOnglet.Ident, u"AvecMotDePasse")
                                                     : FAvecIdentification;
        for (const auto* sousOnglet : sousOnglets) {
            if (sousOnglet->Publie)
                AutoriserSousOnglet(Numero(*sousOnglet), onglet, protege);
        }
    }

    void AutoriserSousOnglet(TypeHttpOngletInternet ASousOnglet, TypeHttpOngletInternet AOnglet, bool AProtege) {
        if (ASousOnglet == OngletInternetCompte && !FAvecIdentification)
            return;
        // Under a tab that has no rule for it, the grid takes the entry away.
        if (ASousOnglet == OngletIndisponibilitesEnGrille && FEspace == HttpEspace_Secretariat)
            FAutorisation[SaisieSurServeur_IndisponibiliteEnGrille] = Acces_SaisieInterdite;
        for (const TypeRegle& regle : Regles) {
            if (regle.SousOnglet != ASousOnglet || !regle.Dans.Contient(FEspace) || !regle.Sous.Contient(AOnglet))
                continue;
            Consulter(regle.Consultations, AProtege);
            Consulter(regle.Personnels, true);
            for (Cardinal acces : BitsPresents(regle.Saisies.EnBits()))
                FAutorisation[TypeGenreAccesSurSite(acces)] = Acces_SaisieApresAuthentification;
        }
    }

    void AutoriserOngletMobile(TypeHttpOngletInternet AOnglet) {
        for (const TypeRegleMobile& regle : ReglesMobiles) {
            if (regle.Onglet == AOnglet && regle.Dans.Contient(FEspace))
                Consulter({FAvecIdentification ? regle.Acces : regle.AccesAnonyme}, FAvecIdentification);
        }
    }

    // What another tab has opened to all stays open.
    void Consulter(TypeGenresAccesSurSite AAcces, bool AProtege) {
        for (Cardinal acces : BitsPresents(AAcces.EnBits())) {
            TypeValeurAcces& valeur = FAutorisation[TypeGenreAccesSurSite(acces)];
            if (valeur != Acces_Consultation)
                valeur = AProtege ? Acces_ConsultationApresAuthentification : Acces_Consultation;
        }
    }

    // None under a category that doesn't exist.
    std::vector<const TypePublicationSurInternet*> OngletsSous(Cardinal ACategorie) const {
        if (!ACategorie)
            return {};
        return FPublication.ParPereNomIndice.ListeArticles({.IdentPere = ACategorie, .Nom = u"Onglet"}, 2);
    }

    TypeHttpOngletInternet Numero(const TypePublicationSurInternet& AOnglet) const {
        Cardinal numero = FPublication.LireCardinal(AOnglet.Ident, u"Numero");
        return numero < Decrit<TypeHttpOngletInternet>::Nombre ? TypeHttpOngletInternet(numero) : OngletInternetAucun;
    }

    TypeAutorisationUtilisateur& FAutorisation;
    const TypeHttpEspace FEspace;
    const TXiPublicationSurInternet& FPublication = XiSy<TXiPublicationSurInternet>();
    const bool FAvecIdentification = FPublication.AvecIdentification(FEspace);
};

}  // namespace

void TAutorisationUtilisateur::RemplirAutorisationUtilisateur(TypeAutorisationUtilisateur& AAutorisationUtilisateur,
                                                              TypeHttpEspace AGenreEspace, bool AAutoriserLesRequetes) {
    std::ranges::fill(AAutorisationUtilisateur.Valeurs, Acces_ConsultationInterdite);
    if (AAutoriserLesRequetes)
        TAttribution(AAutorisationUtilisateur, AGenreEspace).AutoriserEspace();
}
