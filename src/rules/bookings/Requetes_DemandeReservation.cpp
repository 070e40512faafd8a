/*
 * Reads room requests and works out what each one asks, what it has obtained and who may act on
 * it. Most details turn on one test, whether the request still waits: if so the live course and
 * its children answer, otherwise the history row that the request points to. Grants are links from
 * a request to course relations, and DomaineAttribue gathers their weeks. DomaineRestant, the
 * treatment states and the lists of waiting courses all subtract from or compare with that result.
 * Between sets of weeks, * intersects and - removes.
 */
#include "rules/bookings/Requetes_DemandeReservation.h"

#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationHistoriqueCoursRessource.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/Requetes_Administre.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

using TXiHistoriques = TXiDemandeReservationHistoriqueCours;
using TXiRessourcesHistorique = TXiRelationDemandeReservationHistoriqueCoursRessource;
using TXiSallesInitiales = TXiRelationDemandeReservationSalleInitiale;

// Picks the source for the details below. Any state other than waiting, validated and cancelled
// alike, counts as answered.
bool EstEnAttente(const TypeDemandeReservation& ADemande) {
    return ADemande.EtatDemande == tdrDemandeAttente;
}

}  // namespace

// The result holds relation numbers, not resources; RessourcesDeLHistorique converts them. The
// relations come from the snapshot, but the kind of each resource is looked up in the current
// resource table.
TypeEnsembleCardinal TRequetesDemandeReservation::RelationsHistoriqueDeLaDemande(
    Cardinal ADemande, TypeListeGenreRessource AGenres) const {
    const auto& relations = Xi<TXiRessourcesHistorique>();
    Cardinal historique = Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande).HistoriqueCours;
    return relations.Selectionner(relations.RessourcesDeLHistorique(historique), [&](const auto& ARelation) {
        return AGenres.Contient(Xi<TXiRessource>().GenreRessource(ARelation.NumeroRessource));
    });
}

TypeListeRessourceEx TRequetesDemandeReservation::RessourcesExHistoriqueDeLaDemande(
    Cardinal ADemande, TypeListeGenreRessource AGenres) const {
    TypeListeRessourceEx ressources;
    for (Cardinal ressource : RessourcesDeLHistorique(ADemande, AGenres))
        ressources.Append(Xi<TXiRessource>().RessourceExDeNumero(ressource));
    return ressources;
}

// For a waiting request the course's resources are taken over the whole year, so they can include
// some that are absent from the weeks asked.
TypeRessourceExDynArray TRequetesDemandeReservation::RessourcesExDeLaDemande(Cardinal ADemande,
                                                                             TypeListeGenreRessource AGenres) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande);
    if (!EstEnAttente(demande))
        return RessourcesExHistoriqueDeLaDemande(ADemande, AGenres).Items();
    return TRequetesCours(FBase).ListeRessourcesExDuCoursSurDomaine(demande.NumeroCours, DomaineAnnee, AGenres).Items();
}

TypeEnsembleCardinal TRequetesDemandeReservation::ListeSallesInitiales(Cardinal ADemande) const {
    const auto& salles = Xi<TXiSallesInitiales>();
    return salles.Valeurs(salles.SallesInitialesDeLaDemande(ADemande),
                          &TypeRelationDemandeReservationSalleInitiale::NumeroRessource);
}

TypeEnsembleRessourceEx TRequetesDemandeReservation::ListeSallesInitialesEx(Cardinal ADemande) const {
    TypeEnsembleRessourceEx salles;
    for (Cardinal salle : ListeSallesInitiales(ADemande))
        salles.Add(Xi<TXiRessource>().RessourceExDeNumero(salle));
    return salles;
}

// A validated request answers from its history and a waiting one from the course relations already
// granted to it. In any other state, such as cancelled, the set stays empty even if the history
// names rooms.
TypeEnsembleCardinal TRequetesDemandeReservation::SallesDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande);
    if (demande.EtatDemande == tdrDemandeValidee)
        return RessourcesDeLHistorique(ADemande, {Salle});
    TypeEnsembleCardinal salles;
    if (EstEnAttente(demande)) {
        // A link to a course relation that no longer exists raises here, whereas DomaineAttribue
        // reads the same link without raising.
        for (Cardinal relation : RelationsAttribuees(ADemande))
            salles.Add(Xi<TXiRelationCours>().GetArticleOuErreur(relation).NumeroRessource);
    }
    return salles;
}

// Distinct places only, since the result is a set: two children on the same place count once.
TypeEnsembleInteger TRequetesDemandeReservation::PlacesDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ADemande);
    TypeEnsembleInteger places;
    // All the children count here, whatever their weeks. PlacesEtDureesDeLaDemande keeps only
    // those that meet the weeks asked, so the two methods can disagree for a waiting parent.
    if (EstEnAttente(demande) && Xi<TXiCours>().EstCoursPere(demande.NumeroCours)) {
        for (Cardinal fils : TRequetesCours(FBase).ListeCoursFils(demande.NumeroCours))
            places.Add(Xi<TXiCours>().GetArticleOuErreur(fils).Place);
    } else {
        for (const TPlaceEtDuree& horaire : PlacesEtDureesDeLaDemande(ADemande))
            places.Add(horaire.Place);
    }
    return places;
}

Integer TRequetesDemandeReservation::DureeDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ADemande);
    if (!EstEnAttente(demande))
        return Xi<TXiHistoriques>().GetArticleOuVide(demande.HistoriqueCours).DureeDemande;
    const TypeCours& cours = Xi<TXiCours>().GetArticleOuVide(demande.NumeroCours);
    // The condition is the whole of the || expression. A simple course gives its own duration at
    // once; a parent gives its own only if its children agree, so children lasting 2 and 3 give 0.
    return cours.ParenteCours != CoursPere || TRequetesCours(FBase).FilsDeMemeDuree(demande.NumeroCours) ? cours.Duree
                                                                                                         : 0;
}

// An answered request yields at most one entry, a waiting one an entry for each course concerned.
// The order is that of the course numbers gathered below.
TPlaceEtDureeDynArray TRequetesDemandeReservation::PlacesEtDureesDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ADemande);
    if (!EstEnAttente(demande)) {
        // The snapshot supplies the place and duration, but the weeks are those of the request
        // itself. Without a snapshot the list is empty.
        if (const auto* historique = Xi<TXiHistoriques>().GetArticle(demande.HistoriqueCours))
            return {{historique->Place, historique->DureeDemande, demande.DomaineDemande}};
        return {};
    }
    const auto& xiCours = Xi<TXiCours>();
    // The course stands for itself unless it is a parent, whose number is then replaced by those
    // of its children.
    TableauCardinal numeros = {demande.NumeroCours};
    if (xiCours.EstCoursPere(demande.NumeroCours)) {
        // A child is kept if one effective week is shared with the request: asked for weeks 5 to
        // 8, a child in weeks 8 to 12 stays and one in weeks 9 to 12 goes.
        numeros = xiCours.Selectionner(
            TRequetesCours(FBase).ListeCoursFils(demande.NumeroCours),
            [&](const TypeCours& AFils) { return !DomaineEffectif(AFils).EstDisjoint(demande.DomaineDemande); });
    }
    TPlaceEtDureeDynArray horaires;
    for (Cardinal numero : numeros) {
        // A course that has disappeared is passed over without raising. The weeks noted are all
        // the potential ones of the course, not cut to those of the request.
        if (const TypeCours* cours = xiCours.GetArticle(numero))
            horaires.push_back({cours->Place, cours->Duree, cours->DomainePotentiel});
    }
    return horaires;
}

Cardinal TRequetesDemandeReservation::TypologieDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande);
    if (!EstEnAttente(demande))
        return Xi<TXiHistoriques>().GetArticleOuVide(demande.HistoriqueCours).NumeroTypologie;
    const TypeCours* cours = Xi<TXiCours>().GetArticle(demande.NumeroCours);
    // Gives 0 when the course is missing or its children differ. Unlike the duration, the
    // agreement of the children is asked for without first testing that the course is a parent.
    return cours && TRequetesCours(FBase).FilsDeMemeTypologie(demande.NumeroCours) ? cours->NumeroTypologie : 0;
}

Cardinal TRequetesDemandeReservation::MatiereDeLaDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande);
    if (!EstEnAttente(demande))
        return Xi<TXiHistoriques>().GetArticleOuVide(demande.HistoriqueCours).NumeroMatiere;
    // A parent gives its own subject; its children aren't compared.
    return Xi<TXiCours>().GetArticleOuVide(demande.NumeroCours).NumeroMatiere;
}

TypeDomaine TRequetesDemandeReservation::DomaineAttribue(Cardinal ADemande) const {
    TypeDomaine semaines;
    for (Cardinal numero : RelationsAttribuees(ADemande)) {
        const TypeRelationCours& relation = Xi<TXiRelationCours>().GetArticleOuVide(numero);
        // A relation can span weeks that its course doesn't take, and only the shared ones count:
        // a relation over weeks 1 to 10 on a course effective in weeks 5 to 12 adds weeks 5 to 10.
        semaines.AjouterDomaine(relation.DomaineRelation * Xi<TXiCours>().DomaineEffectif(relation.NumeroCours));
    }
    return semaines;
}

TypeDomaine TRequetesDemandeReservation::DomaineRestant(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ADemande);
    // The intersection is done before the subtraction. With a course in weeks 1 to 10, a request
    // for 5 to 15 and a grant for 5 to 7, weeks 8 to 10 remain; 11 to 15 were never available from
    // the course.
    return Xi<TXiCours>().DomaineEffectif(demande.NumeroCours) * demande.DomaineDemande - DomaineAttribue(ADemande);
}

TypeDomaine TRequetesDemandeReservation::DomaineRestantModifiable(TypeDomaine ADomaine, Cardinal ADemande) const {
    TypeDomaine verrouillees = FBase.Parametres<TParametresTemps>().DomaineVerrouillage;
    // Locked weeks are taken from the caller's domain first, so a locked week can't come back
    // through the remaining ones.
    return (ADomaine - verrouillees) * DomaineRestant(ADemande);
}

// Starts from the waiting requests that name the room, but the result is keyed by course: several
// requests on one course share one entry.
TypeNumerosEtDomaines TRequetesDemandeReservation::DemandesEnAttenteDeLaSalle(Cardinal ASalle,
                                                                              TypeDomaine ADomaine) const {
    TRequetesCours requetes(FBase);
    TAssociationCardinalDomaine parCours;
    for (Cardinal numero : DemandesNommantLaSalle(ASalle, ADomaine)) {
        const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(numero);
        // Asked for weeks 1 to 10, looked at over 3 to 20 and already granted 3 and 4, the request
        // still wants 5 to 10.
        TypeDomaine voulues = demande.DomaineDemande * ADomaine - DomaineAttribue(numero);
        // Notes the course for the wanted weeks that it takes, unless the room is already among
        // its resources there. The return value says only whether it takes any of those weeks,
        // noted or not.
        auto noter = [&](Cardinal ACours) {
            TypeDomaine semaines = voulues * Xi<TXiCours>().GetArticleOuErreur(ACours).DomaineCours;
            if (!requetes.EstRessourceDuCoursSurDomaine(ACours, semaines, {Salle}, ASalle))
                parCours.AjouterDomaine(ACours, semaines);
            return !semaines.EstVide();
        };
        // Children are looked at only if the course itself has a wanted week. A course that
        // already holds the room still lets its children be examined, and for_each ignores what
        // noter returns for them.
        if (noter(demande.NumeroCours))
            std::ranges::for_each(requetes.ListeCoursFils(demande.NumeroCours), noter);
    }
    return parCours.GetNumerosEtDomaines();
}

TypeNumerosEtDomaines TRequetesDemandeReservation::DemandesEnAttenteDeLaSalleEtDuProfesseur(
    Cardinal ASalle, Cardinal AProfesseur, TypeDomaine ADomaine) const {
    TAssociationCardinalDomaine parCours;
    for (const auto& attente : DemandesEnAttenteDeLaSalle(ASalle, ADomaine)) {
        // The teacher is looked up over the whole of ADomaine, not over the weeks of the wait, and
        // those weeks are then passed on unchanged.
        if (TRequetesCours(FBase).EstRessourceDuCoursSurDomaine(attente.Numero, ADomaine, {Professeur}, AProfesseur))
            parCours.SetValeur(attente.Numero, attente.Domaine);
    }
    return parCours.GetNumerosEtDomaines();
}

// Requests in every state are returned, as only the weeks are filtered; DemandesDuCoursPourLaSalle
// is what narrows them to waiting ones.
TypeEnsembleCardinal TRequetesDemandeReservation::ListeDemandesDuCours(Cardinal ACours, TypeDomaine ADomaine,
                                                                       bool AAvecPere, bool ARestreindre) const {
    const TypeCours& cours = Xi<TXiCours>().GetArticleOuErreur(ACours);
    const auto& xiDemandes = Xi<TXiDemandeReservation>();
    TableauCardinal demandes = xiDemandes.DemandesDuCours(ACours);
    // The number is nonzero only for a child whose parent was asked for; otherwise the branch is
    // skipped and the course's own requests stand alone.
    if (Cardinal pere = AAvecPere && cours.ParenteCours == CoursFils ? TRequetesCours(FBase).CoursPere(ACours) : 0)
        AjouterNumeros(demandes, xiDemandes.DemandesDuCours(pere));
    // The limit comes from the course that was passed, and it applies to the requests of its
    // parent too.
    TypeDomaine semaines = ARestreindre ? ADomaine * cours.DomainePotentiel : ADomaine;
    return xiDemandes.Selectionner(
        demandes, [&](const auto& ADemande) { return !ADemande.DomaineDemande.EstDisjoint(semaines); });
}

TypeEnsembleCardinal TRequetesDemandeReservation::DemandesDuCoursPourLaSalle(Cardinal ASalle, Cardinal ACours,
                                                                             TypeDomaine ADomaine) const {
    // Here * keeps the requests present in both sets. The second holds only waiting requests, so
    // answered ones drop out at this point.
    TypeEnsembleCardinal demandes =
        ListeDemandesDuCours(ACours, ADomaine, true, true) * DemandesNommantLaSalle(ASalle, ADomaine);
    // <= asks whether every week of ADomaine has been granted. For weeks 1 to 4, a request granted
    // 1 to 3 still passes the test, and one granted 1 to 6 doesn't.
    return demandes.Extract([&](Cardinal ADemande) { return !(ADomaine <= DomaineAttribue(ADemande)); });
}

TypeDiagnosticDemande TRequetesDemandeReservation::DiagnosticDestinataire(const TypeTableauAdministre& ADestinataires,
                                                                          TypeEtatDemandeReservation AEtat,
                                                                          Cardinal AUtilisateur) const {
    // Needed before either test: the user's group and original number are both read from the copy.
    const TypeCopieUtilisateur& copie = Xi<TXiCopieUtilisateur>().GetArticleOuErreur(AUtilisateur);
    bool estDestinataire = std::ranges::any_of(ADestinataires, [&](TypeAdministre ADestinataire) {
        // A recipient of genre User is compared with the number of the copy, and any other with
        // the group of that copy.
        return ADestinataire.NumeroAdministre == (ADestinataire.Genre == User ? AUtilisateur : copie.NoCopieGroupe);
    });
    TypeDiagnosticDemande diagnostic;
    // An administrator needn't be a recipient, but the next test still applies to them: a request
    // already answered stays closed to everybody.
    if (!estDestinataire && !TRequetesAdministreUtilisateur::EstAdministrateur(NumeroOriginal(copie)))
        diagnostic += odPasDestinataire;
    if (AEtat != tdrDemandeAttente)
        diagnostic += odDejaTraitee;
    return diagnostic;
}

// Stops at the first request that leaves no obstacle. The answer is the returned value, not the
// emptiness of ADiagnostic: an empty list of requests returns false with no obstacle noted.
bool TRequetesDemandeReservation::DiagnosticDemandes(TypeRoleDemande ARole, const TableauCardinal& ADemandes,
                                                     Cardinal AProfesseur, Cardinal AUtilisateur,
                                                     TypeDiagnosticDemande& ADiagnostic) const {
    ADiagnostic = {};
    // Numbers without a request are removed here, which is what allows the pointer to be
    // dereferenced on the next line.
    for (Cardinal numero : Xi<TXiDemandeReservation>().FiltrerNumerosExistants(ADemandes)) {
        const TypeDemandeReservation& demande = *Xi<TXiDemandeReservation>().GetArticle(numero);
        if (ARole == RoleDestinataire) {
            auto destinataires =
                Xi<TXiRelationDemandeReservationDestinataire>().DestinatairesDeLaDemande(numero, {Grp, User});
            // Assigned, not added: for a recipient the diagnostic describes the last request
            // examined.
            ADiagnostic = DiagnosticDestinataire(destinataires, demande.EtatDemande, AUtilisateur);
        } else {
            // The asker is identified by teacher number or by user number, depending on the kind
            // recorded in the request.
            if (demande.NumeroDemandeur != (demande.GenreDemandeur == ddrProfesseur ? AProfesseur : AUtilisateur))
                ADiagnostic += odPasDemandeur;
            if (!EstEnAttente(demande))
                ADiagnostic += odDejaTraitee;
        }
        // As the asker's obstacles remain, one found on the first request keeps this false for the
        // following ones.
        if (ADiagnostic.EstVide())
            return true;
    }
    return false;
}

bool TRequetesDemandeReservation::ControlerDemandes(TypeRoleDemande ARole, const TableauCardinal& ADemandes,
                                                    Cardinal AProfesseur, Cardinal AUtilisateur) const {
    TypeDiagnosticDemande diagnostic;
    return DiagnosticDemandes(ARole, ADemandes, AProfesseur, AUtilisateur, diagnostic);
}

TypeEtatTraitement TRequetesDemandeReservation::EtatTraitementDemandes(bool AVerifier,
                                                                       const TableauCardinal& ADemandes) const {
    TypeEtatTraitement resultat = etAucuneDemande;
    for (Cardinal demande : ADemandes) {
        TypeEtatTraitement etat = EtatTraitement(AVerifier, demande);
        // The first examined state holds, except that etServie gives way to etEnPartieServie. Not
        // examined, served, partly served ends as partly served; not served followed by served
        // stays not served. The order of the requests therefore matters.
        if (resultat == etAucuneDemande || resultat == etNonExaminee ||
            (resultat == etServie && etat == etEnPartieServie))
            resultat = etat;
    }
    return resultat;
}

TypeEtatTraitement TRequetesDemandeReservation::EtatTraitementDemandesDeLaRelation(bool AVerifier,
                                                                                   Cardinal ARelation) const {
    return EtatTraitementDemandes(
        AVerifier, Xi<TXiRelationDemandeReservationRelationCours>().DemandesDeLaRelationCours(ARelation));
}

// An empty list means that nothing prevents the change. Errors are collected for all the requests
// and can repeat. AEtat is the present state as the caller gives it; it isn't compared with the
// one stored in each request.
TypeResultatChangementEtatDemandes TRequetesDemandeReservation::ControlerChangementEtatDemandes(
    const TableauCardinal& ADemandes, TypeEtatDemandeReservation ANouvelEtat, TypeEtatDemandeReservation AEtat) const {
    TypeResultatChangementEtatDemandes erreurs;
    for (Cardinal numero : ADemandes) {
        const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(numero);
        bool aUneSalle = !RelationsAttribuees(numero).empty();
        if (AEtat == tdrDemandeAttente && ANouvelEtat == tdrDemandeAnnulee && aUneSalle)
            erreurs.push_back(ece_ErreurAnnulation_SallePresenteReponse);
        // The checks that follow concern validation only; any other new state ends here.
        if (ANouvelEtat != tdrDemandeValidee)
            continue;
        // Inserts the same error once for each unplaced course, so a parent with three unplaced
        // children adds three.
        erreurs.insert(erreurs.end(), NombreCoursNonPlaces(demande.NumeroCours, demande.DomaineDemande),
                       ece_ErreurValidation_CoursNonPlacer);
        if (!aUneSalle)
            erreurs.push_back(ece_ErreurValidation_AucuneSalle);
    }
    return erreurs;
}

TableauCardinal TRequetesDemandeReservation::RessourcesDeLHistorique(Cardinal ADemande,
                                                                     TypeListeGenreRessource AGenres) const {
    return Xi<TXiRessourcesHistorique>().Valeurs(
        RelationsHistoriqueDeLaDemande(ADemande, AGenres).Items(),
        &TypeRelationDemandeReservationHistoriqueCoursRessource::NumeroRessource);
}

// Numbers of course relations, not of rooms. An empty list is what the other methods take to mean
// that no room has been granted.
TableauCardinal TRequetesDemandeReservation::RelationsAttribuees(Cardinal ADemande) const {
    return Xi<TXiRelationDemandeReservationRelationCours>().RelationsCoursDeLaDemande(ADemande);
}

// The waiting state is imposed here, so callers needn't test it again.
TableauCardinal TRequetesDemandeReservation::DemandesNommantLaSalle(Cardinal ASalle, TypeDomaine ADomaine) const {
    const auto& salles = Xi<TXiSallesInitiales>();
    return salles.Valeurs(salles.DemandesInitialesDeLaSalleSurDomaine(ASalle, ADomaine, tdrDemandeAttente),
                          &TypeRelationDemandeReservationSalleInitiale::NumeroDemandeReservation);
}

TypeEtatTraitement TRequetesDemandeReservation::EtatTraitement(bool AVerifier, Cardinal ADemande) const {
    // The teacher number can be 0 because the recipient's role never reads it. A request that is
    // missing or already answered fails this control too, and so counts as not examined when
    // AVerifier is set.
    if (AVerifier &&
        !ControlerDemandes(RoleDestinataire, {ADemande}, 0, Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte()))
        return etNonExaminee;
    // Tested before the granted weeks: nothing left means served, and only then do the granted
    // weeks separate partly served from not served.
    if (DomaineRestant(ADemande).EstVide())
        return etServie;
    return DomaineAttribue(ADemande).EstVide() ? etNonServie : etEnPartieServie;
}

std::size_t TRequetesDemandeReservation::NombreCoursNonPlaces(Cardinal ACours, TypeDomaine ADomaine) const {
    const TypeCours* cours = Xi<TXiCours>().GetArticle(ACours);
    // For a parent, counts the children in these weeks whose state is one of the three listed.
    if (cours && cours->ParenteCours == CoursPere)
        return TRequetesCours(FBase).ListeCoursFilsSurDomaine(ACours, {EnEchec, APoser, NonPlacable}, ADomaine).size();
    // The comparison converts to 1 or 0. Places run from 0, so the number of places in the grid is
    // the value of a course that has none. A missing course gives 0.
    return cours && cours->Place == Grille().NbPlacesGrille();
}
