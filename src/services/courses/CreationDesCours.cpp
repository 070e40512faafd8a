#include "interfaces/courses/SimulationLocale.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/ObservateurOperationsUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_Salles.h"
#include "services/checks/VerificationCours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/FamillesCours.h"
#include "services/courses/ImplServiceSy_Cours.h"
#include "services/courses/RelationsCours.h"
#include "services/courses/SemainesCours.h"

namespace {

void SignerCreation(TypeCours& ACours) {
    const TXiCours& xiCours = XiSy<TXiCours>();
    ACours.GenreCreateur = xiCours.GenreModifiantOperation;
    ACours.Createur = xiCours.NumeroModifiantOperation;
    ACours.Proprietaire = XiSy<TXiCopieUtilisateur>().CopieUtilisateurConnecte();
}

bool EstAccessible(Cardinal ARessource) {
    return !EstRessourceProtegee(ARessource);
}

bool EstAccessibleSurDomaine(Cardinal ACours, TypeDomaine ADomaine) {
    return std::ranges::any_of(
        TRequetesCours().ListeRessourcesDuCoursSurDomaine(ACours, ADomaine, TypeListeGenreRessource::Tout()),
        EstAccessible);
}

// The sessions that the course has in these weeks.
Integer NbSeancesSurDomaine(const TypeCours& ACours, TypeDomaine ADomaine) {
    if (EstEtatPlace(ACours.Etat) || !ACours.CoursMobile)
        return (ACours.DomaineCours * ADomaine).NombreSemaines();
    if (ACours.Fractionnement == Superposable)
        return ACours.NombreSemaines;
    return std::min(ACours.NombreSemaines, (ACours.DomainePotentiel * ADomaine).NombreSemaines());
}

// A mobile child without a place may take all the weeks of its family, as long as its siblings find theirs.
void PartagerSemaines(TypeCours& AFils, Cardinal APere) {
    AFils.DomainePotentiel = XiSy<TXiCours>().GetArticleOuErreur(APere).DomainePotentiel;
    if (AFils.Fractionnement == Superposable)
        return;
    Integer libres = AFils.DomainePotentiel.NombreSemaines();
    for (Cardinal frere : TRequetesCours().ListeCoursFils(APere))
        libres -= XiSy<TXiCours>().GetArticleOuErreur(frere).NombreSemaines;
    AFils.NombreSemaines = std::min(AFils.NombreSemaines, libres);
}

// Copies a course without its place; 0 when nothing of it is left in these weeks. A child comes under the new parent, or
// becomes a course of its own.
Cardinal Dupliquer(Cardinal ASource, TypeDomaine ADomaine, Cardinal ANouveauPere) {
    const TypeCours source = XiSy<TXiCours>().GetArticleOuErreur(ASource);
    const Cardinal famille = TRequetesCours().CoursPere(ASource);
    if (!EstAccessibleSurDomaine(ASource, ADomaine * source.DomainePotentiel))
        return 0;

    TypeCours copie = source;
    SignerCreation(copie);
    copie.Etat = APoser;
    copie.RaisonEchec = Indetermine;
    copie.Place = copie.AnciennePlace = GrilleSy().NbPlacesGrille();
    copie.Familles = {};
    copie.Compactabilite = {};
    copie.NumeroMemo = copie.NumeroCoursCopie = 0;
    if (!ANouveauPere && copie.ParenteCours == CoursFils)
        copie.ParenteCours = CoursSimple;
    copie.NombreSemaines = NbSeancesSurDomaine(source, ADomaine);
    copie.DomainePotentiel = source.DomainePotentiel * ADomaine;
    copie.DomaineCours = source.CoursMobile ? TypeDomaine() : source.DomaineCours * ADomaine;
    if (!source.CoursMobile)
        copie.DomainePotentiel = copie.DomaineCours;
    if (ANouveauPere && source.CoursMobile)
        PartagerSemaines(copie, ANouveauPere);
    if (source.ParenteCours != CoursPere && copie.NombreSemaines <= 0)
        return 0;

    Cardinal nouveau = XiSy<TXiCours>().Creer(copie);
    DonnerMemo(nouveau, XiSy<TXiCours>().TexteMemo(ASource, MemoTelQuel));
    if (ANouveauPere) {
        TypeRelationParenteCours parente{.NumeroCoursPere = ANouveauPere, .NumeroCoursFils = nouveau};
        XiSy<TXiRelationParenteCours>().Creer(parente);
    } else {
        Copier<TXiDisponibiliteCours>(XiSy<TXiDisponibiliteCours>().DisponibilitesDuCours(famille),
                                      &TypeDisponibiliteCours::NumeroCours, nouveau);
    }
    CopierRelations(ASource, nouveau, EstAccessible);
    if (source.ParenteCours != CoursPere)
        return nouveau;

    for (Cardinal fils : TRequetesCours().ListeCoursFils(ASource))
        Dupliquer(fils, ADomaine, nouveau);
    if (TRequetesCours().CompterCoursFils(nouveau)) {
        ReconstruireCoursPere(nouveau);
        return nouveau;
    }
    SupprimerCoursSeul(nouveau);
    return 0;
}

}  // namespace

void TServiceCours::Creer(Cardinal ANumeroMatiere, Integer ADuree, std::span<const Cardinal> AListeRessource,
                          const TDomaineDynArray& AListeDomaine, Boolean AEstVariable, const TypeDomaine& ADomaineCours,
                          const TypeDomaine& ADomainePotentiel, Integer ANombreSemaine, Boolean AEstMobile,
                          Boolean AEstCumulable, TypeOptionsOrdreCours AOptionOrdre, Cardinal& ANumeroCree) {
    auto operation = Operation(TO_CoursCreation);
    if ((AListeRessource.empty() && !AOptionOrdre.Contient(OOC_AutoriserCoursSansRessource)) ||
        AListeDomaine.size() != AListeRessource.size())
        Refuser<TResultatBaseContexteIncorrect>();

    TypeCours cours = ArticleVide();
    SignerCreation(cours);
    cours.AnciennePlace = cours.Place;
    cours.DomaineCours = ADomaineCours;
    cours.DomainePotentiel = ADomainePotentiel;
    cours.CoursMobile = AEstMobile;
    cours.Fractionnement = !AEstVariable ? NonFractionnable : AEstCumulable ? Superposable : SansSuperposition;
    cours.Duree = ADuree;
    cours.NombreSemaines = ANombreSemaine;
    cours.NumeroMatiere = ANumeroMatiere;
    EnTransaction([&] {
        ExigerDroit(DroitCreerCours());
        Base().Xi<TXiMatiere>().VerifierExistence(ANumeroMatiere);
        Cardinal numero = Xi().Creer(cours);
        for (std::size_t rang = 0; rang < AListeRessource.size(); ++rang) {
            const Cardinal ressource = AListeRessource[rang];
            ExigerDroit(EstAccessible(ressource));
            if (TRequetesSalles().EstGroupeDeSalles(ressource))
                ChangerPresence(numero, ressource, AListeDomaine[rang], {});  // one room more, in whatever order
            else
                CreerRelation(numero, ressource, AListeDomaine[rang]);
        }
        RetirerDoublesPresences(numero);
        if (!VerifierCours(numero))
            Refuser<TResultatBaseContexteIncorrect>();
        ANumeroCree = numero;
        NotifierOperationUtilisateur(TO_CoursCreation, true, numero);
    });
}

Ref<IResultat> TServiceCours::DupliquerTableau(std::span<const Cardinal> ATableauCours,
                                               const TypeDomaine& ADomaineDeReference,
                                               TableauCardinal& ATableauCoursDupliques,
                                               TypeOptionOperationTableau AOption) {
    TableauCardinal dupliques;
    auto dupliquer = [&](Cardinal ANumero) {
        ExigerDroit(DroitCreerCours());
        Cardinal nouveau = Dupliquer(ANumero, ADomaineDeReference, 0);
        if (!nouveau)
            return;
        CopierProtections(TRequetesCours().CoursPere(ANumero), nouveau);
        TableauCardinal avecSeances = TRequetesCours(Base()).ListeCoursFils(nouveau);
        for (Cardinal numero : avecSeances.empty() ? TableauCardinal{nouveau} : avecSeances)
            VerifierGroupesCours(numero, true);
        if (!VerifierCours(nouveau))
            Refuser<TResultatBaseContexteIncorrect>();
        dupliques.push_back(nouveau);
    };
    auto rendre = [&] {
        CompacterFamilles(dupliques);
        ATableauCoursDupliques = Xi().FiltrerNumerosExistants(dupliques);
    };
    try {
        Ref<IResultat> resultat = SurLesCours(TO_CoursDuplication, ATableauCours, AOption, dupliquer);
        rendre();
        return resultat;
    } catch (...) {
        rendre();
        throw;
    }
}

// Those whom the source lets in, and its owner.
void TServiceCours::CopierProtections(Cardinal ASource, Cardinal ADestination) {
    if (EstCoursProtege(ASource))
        return;
    const auto& protections = Base().Xi<TXiProtectionCours>();
    const TypeAdministre nouveau = {User, Xi().GetArticleOuErreur(ADestination).Proprietaire};
    const TypeAdministre ancien = {User, Xi().GetArticleOuErreur(ASource).Proprietaire};
    for (Cardinal protection : protections.ProtectionsDuCours(ASource)) {
        if (protections.GetArticle(protection)->Administre != nouveau)
            Proteger(ADestination, protections.GetArticle(protection)->Administre);
    }
    if (EstCoursProtegePour(ADestination, ancien.NumeroAdministre))
        Proteger(ADestination, ancien);
}
