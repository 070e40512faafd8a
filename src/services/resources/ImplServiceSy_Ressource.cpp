#include "services/resources/ImplServiceSy_Ressource.h"

#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "platform/text/Texte.h"
#include "rules/TexteExact.h"
#include "rules/establishment/SupProtection.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"

CLASSE_SERVICE(TServiceRessource)

namespace {

constexpr Integer EffectifMax = 99999;

constexpr struct {
    bool (*Creer)();
    bool (*Modifier)();
    bool (*Supprimer)();
} Droits[] = {
    {DroitCreerProf, DroitModifierProf, DroitSupprimerProf},
    {},
    {DroitCreerDiplome, DroitModifierDiplome, DroitSupprimerDiplome},
    {DroitCreerTD, DroitModifierTD, DroitSupprimerTD},
    {DroitCreerTD, DroitModifierTD, DroitSupprimerTD},
    {DroitCreerSalle, DroitModifierSalle, DroitSupprimerSalle},
};

// Damaged data may hold other genres, which nobody protects.
bool ALeDroit(TypeGenreRessource AGenre, auto ADroit) {
    bool (*droit)() = EstValeurConnue(AGenre) ? Droits[AGenre].*ADroit : nullptr;
    return !droit || droit();
}

}  // namespace

void TServiceRessource::RecenserService() {
    if (!Proxies().ProxyRecense(IServiceRessource::Id))
        ServiceSy::RecenserService();
}

bool TServiceRessource::DroitCreer(TypeGenreRessource AGenre) {
    return ALeDroit(AGenre, &std::remove_cvref_t<decltype(*Droits)>::Creer);
}

bool TServiceRessource::DroitModifier(TypeGenreRessource AGenre) {
    return ALeDroit(AGenre, &std::remove_cvref_t<decltype(*Droits)>::Modifier);
}

bool TServiceRessource::DroitSupprimer(TypeGenreRessource AGenre) {
    return ALeDroit(AGenre, &std::remove_cvref_t<decltype(*Droits)>::Supprimer);
}

void TServiceRessource::AvantModification(Cardinal ANumero) {
    ExigerDroit(DroitModifier(GenreDe(ANumero)));
    VerifierArticleModifiable(Xi(), ANumero);
}

TypeGenreRessource TServiceRessource::ExigerGenre(Cardinal ANumero, TypeListeGenreRessource AGenres) const {
    TypeGenreRessource genre = GenreDe(ANumero);
    if (!AGenres.Contient(genre))
        Refuser<TResultatBaseContexteIncorrect>();
    return genre;
}

Cardinal TServiceRessource::PartitionDe(Cardinal APartie) const {
    return Base().Xi<TXiRelationRessourcePartition>().PartitionDeLaRessource(APartie);
}

bool TServiceRessource::ExisteSemblable(const TypeRessource& ARessource, Cardinal APartition, Cardinal ASauf) const {
    return std::ranges::any_of(Xi().ParGenreNomPrenomCode.ListeNumeros(ARessource), [&](Cardinal ANumero) {
        return ANumero != ASauf && PartitionDe(ANumero) == APartition;
    });
}

void TServiceRessource::Modifier(Cardinal ANumero, TypeRessource& ARessource) {
    AvantModification(ANumero);
    const TypeRessource ancienne = *Xi().GetArticle(ANumero);
    ARessource.Ident = ancienne.Ident;
    ARessource.Genre = ancienne.Genre;
    if (ARessource.Nom.empty() || ExisteSemblable(ARessource, PartitionDe(ANumero), ANumero))
        Refuser<TResultatBaseCreationImpossible>();
    EnTransaction([&] {
        Xi().Modifier(ANumero, ARessource);
        if (ARessource.Nom != ancienne.Nom || ARessource.Code != ancienne.Code)
            MettreAJourRelations(ANumero);
    });
}

void TServiceRessource::ModifierNom(Cardinal ANumero, const Chaine& ANom) {
    ModifierNomOuCode(ANumero, &TypeRessource::Nom, ANom);
}

void TServiceRessource::ModifierCode(Cardinal ANumero, const Chaine& ACode) {
    ModifierNomOuCode(ANumero, &TypeRessource::Code, ACode);
}

void TServiceRessource::ModifierNomOuCode(Cardinal ANumero, Chaine TypeRessource::*AChamp, const Chaine& AValeur) {
    TypeRessource ressource = Xi().GetArticleOuErreur(ANumero);
    if (std::exchange(ressource.*AChamp, AValeur) == AValeur)
        return;
    ExigerDroit(DroitModifier(ressource.Genre));
    if (ressource.Nom.empty() || ExisteSemblable(ressource, PartitionDe(ANumero), ANumero))
        Refuser<TResultatBaseCreationImpossible>();
    EnTransaction([&] {
        Xi().Modifier(ANumero, ressource);
        MettreAJourRelations(ANumero);
    });
}

// Relations keep the names and codes of both resources.
void TServiceRessource::MettreAJourRelations(Cardinal ANumero) {
    const TypeRessource ressource = *Xi().GetArticle(ANumero);
    TXiRelationRessources& relations = Base().Xi<TXiRelationRessources>();
    for (Cardinal numero : TRequetesRessources(Base()).ListeRelationsDeLaRessource(ANumero)) {
        TypeRelationRessources relation = *relations.GetArticle(numero);
        if (relation.NumeroRessource1 == ANumero) {
            relation.CodeRessource1 = ressource.Code;
            relation.NomRessource1 = ressource.Nom;
        }
        if (relation.NumeroRessource2 == ANumero) {
            relation.CodeRessource2 = ressource.Code;
            relation.NomRessource2 = ressource.Nom;
        }
        relations.Modifier(numero, relation);
    }
}

void TServiceRessource::ModifierMaxHeuresJour(Cardinal ANumero, Integer AMaxHeuresJour) {
    AvantModification(ANumero);
    if (AMaxHeuresJour < 0 || AMaxHeuresJour > Grille().PlacesParJour)
        Refuser<TResultatBaseModificationElementImpossible>();
    ModifierChamps(ANumero, [&](TypeRessource& A) { A.MaxHeuresJour = AMaxHeuresJour; });
}

void TServiceRessource::ModifierMaxHeuresHebdo(Cardinal ANumero, Integer AMaxHeuresHebdo) {
    AvantModification(ANumero);
    if (AMaxHeuresHebdo < 0 || AMaxHeuresHebdo > Grille().NbPlacesGrille())
        Refuser<TResultatBaseModificationElementImpossible>();
    ModifierChamps(ANumero, [&](TypeRessource& A) { A.MaxHeuresHebdo = AMaxHeuresHebdo; });
}

// A room group promises no more places than its smallest room has. None entered means no limit.
void TServiceRessource::ModifierEffectifSaisi(Cardinal ANumero, Integer AEffectif) {
    if (GenreDe(ANumero) == Professeur)
        Refuser<TResultatBaseContexteIncorrect>();
    AvantModification(ANumero);
    if (AEffectif < 0 || AEffectif > EffectifMax)
        Refuser<TResultatBaseModificationImpossible>();
    if (EstRessourceProtegee(ANumero))
        Refuser<TResultatBaseArticleProtege>();

    TRequetesSalles salles(Base());
    Integer capacite = AEffectif ? AEffectif : std::numeric_limits<Integer>::max();
    Cardinal groupe = salles.GroupeDeSalles(ANumero);
    auto tropPetite = [&](Cardinal ASalle) { return salles.CapaciteSalle(ASalle) < capacite; };
    if (GenreDe(ANumero) == Salle && ((groupe && capacite < salles.CapaciteSalle(groupe)) ||
                                      std::ranges::any_of(salles.SallesDuGroupe(ANumero), tropPetite)))
        Refuser<TResultatBaseModificationElementImpossible>();
    ModifierChamps(ANumero, [&](TypeRessource& A) { A.EffectifSaisi = AEffectif; });
}

void TServiceRessource::ModifierPublication(Cardinal ANumero, Boolean AEstPublie) {
    AvantModification(ANumero);
    if (EstRessourceProtegee(ANumero))
        Refuser<TResultatBaseArticleProtege>();
    if (Xi().GetArticle(ANumero)->EstPublie != AEstPublie)
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.EstPublie = AEstPublie; });
}

void TServiceRessource::ModifierAccesLimite(Cardinal ANumero, TypeProtectionAcces AProtection,
                                            Cardinal ANumeroCopieUtilisateur) {
    AvantModification(ANumero);
    ModifierChamps(ANumero, [&](TypeRessource& A) {
        A.Protection = AProtection;
        A.Proprietaire = ANumeroCopieUtilisateur;
    });
}

void TServiceRessource::ModifierProprio(Cardinal ANumero, Cardinal ANumeroCopieUtilisateur) {
    AvantModification(ANumero);
    ModifierChamps(ANumero, [&](TypeRessource& A) { A.Proprietaire = ANumeroCopieUtilisateur; });
}

// The curricula of a resource follow the periods of its calendar.
void TServiceRessource::ModifierCalendrier(Cardinal ANumero, Cardinal ANumeroCalendrier) {
    const TXiCalendrier& calendriers = Base().Xi<TXiCalendrier>();
    Cardinal calendrier = ANumeroCalendrier ? ANumeroCalendrier : calendriers.CalendrierParDefaut();
    VerifierArticleOuZero<TXiCalendrier>(calendrier);
    VerifierArticleModifiable(Xi(), ANumero);
    if (!DroitModifier(ExigerGenre(ANumero, ClassesEtParties)))
        Refuser<TResultatBaseModificationImpossible>();
    if (Xi().GetArticle(ANumero)->NumeroCalendrier == calendrier)
        return;
    EnTransaction([&] {
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.NumeroCalendrier = calendrier; });
        if (Base().Xi<TXiRessourceCursus>().NombreCursusDeLaRessource(ANumero))
            GetService<IServiceRessourceCursus>(Proxies())->EnleverTousLesCursusDeLaRessource(ANumero,
                                                                                              OOT_AnnulerSiErreur);
    });
}

// One that another resource of the genre has changes nothing. Classes, TDs and options have theirs in common.
void TServiceRessource::ModifierIdentifiant(Cardinal ANumero, const Chaine& AIdentifiant) {
    AvantModification(ANumero);
    auto titulaire = [&](TypeGenreRessource AGenre) {
        TypeRessource cle;
        cle.Genre = AGenre;
        cle.Identifiant = AIdentifiant;
        return ChercherTexteExact(Xi(), Xi().ParGenreIdentifiant, cle, &TypeRessource::Identifiant);
    };
    TypeGenreRessource genre = GenreDe(ANumero);
    if (titulaire(genre))
        return;
    if (ClassesEtParties.Contient(genre) && (titulaire(Classe) || titulaire(TD) || titulaire(Option)))
        Refuser<TResultatBaseModificationImpossible>();
    ModifierChamps(ANumero, [&](TypeRessource& A) { A.Identifiant = AIdentifiant; });
}

void TServiceRessource::ModifierIdentifiantConnexion(Cardinal ANumero, const Chaine& AIdentifiant) {
    ExigerDroit(GenreDe(ANumero) == Professeur && DroitModifierProf());
    Chaine identifiant = AIdentifiant;
    std::erase(identifiant, u' ');
    Cardinal titulaire = Xi().RessourceDeIdentifiantConnexion(identifiant);
    if (titulaire && titulaire != ANumero)
        Refuser<TResultatBaseModificationImpossible>();
    if (Xi().GetArticle(ANumero)->IdentifiantConnexion != identifiant)
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.IdentifiantConnexion = identifiant; });
}

// One that another teacher has changes nothing.
void TServiceRessource::ModifierIdentifiantCAS(Cardinal ANumero, const Chaine& AIdentifiantCAS) {
    ExigerDroit(GenreDe(ANumero) == Professeur && DroitModifierProf());
    TypeRessource cle;
    cle.Genre = Professeur;
    cle.IdentifiantCAS = AIdentifiantCAS;
    if (!ChercherTexteExact(Xi(), Xi().ParGenreIdentifiantCAS, cle, &TypeRessource::IdentifiantCAS))
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.IdentifiantCAS = AIdentifiantCAS; });
}

void TServiceRessource::MettreAJourDomaineModifie(Cardinal ANumero, Boolean AAjout, const TypeDomaine& ADomaine) {
    VerifierArticleModifiable(Xi(), ANumero);
    TypeDomaine ancien = Xi().GetArticle(ANumero)->DomaineModifie;
    TypeDomaine nouveau = AAjout ? ancien + ADomaine : ancien - ADomaine;
    if (nouveau != ancien)
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.DomaineModifie = nouveau; });
}

Ref<IResultat> TServiceRessource::ModifierCouleurTableau(std::span<const Cardinal> ARessources, TColor ACouleur,
                                                         TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ARessources, AOption, [&](Cardinal ANumero) {
        ExigerDroit(DroitModifierDiplome());
        VerifierArticleModifiable(Xi(), ANumero);
        if (TypeListeGenreRessource{Groupe, Classe, TD, Option}.Contient(GenreDe(ANumero)))
            ModifierChamps(ANumero, [&](TypeRessource& A) { A.Couleur = ACouleur; });
    });
}

Ref<IResultat> TServiceRessource::ModifierAccesLimiteTableau(std::span<const Cardinal> ARessources,
                                                             TypeProtectionAcces AProtection,
                                                             Cardinal ANumeroCopieUtilisateur,
                                                             TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ARessources, AOption,
                      [&](Cardinal ANumero) { ModifierAccesLimite(ANumero, AProtection, ANumeroCopieUtilisateur); });
}

// As TABLEAU does in a class.
#define POUR_CHACUNE(Methode, PourUne, SurTableau)                                                                   \
    Ref<IResultat> TServiceRessource::Methode(std::span<const Cardinal> ARessources,                                 \
                                              ParametreDe<&Interface::Methode, 1> AValeur,                           \
                                              TypeOptionOperationTableau AOption) {                                  \
        return SurTableau(Modification, ARessources, AOption, [&](Cardinal ANumero) { PourUne(ANumero, AValeur); }); \
    }
POUR_CHACUNE(ModifierNomTableau, ModifierNom, SurTableauEnTransaction)
POUR_CHACUNE(ModifierCodeTableau, ModifierCode, SurTableauEnTransaction)
POUR_CHACUNE(ModifierMHJDuTableau, ModifierMaxHeuresJour, SurTableau)
POUR_CHACUNE(ModifierMHHDuTableau, ModifierMaxHeuresHebdo, SurTableau)
POUR_CHACUNE(ModifierEffectifDuTableau, ModifierEffectifSaisi, SurTableau)
POUR_CHACUNE(ModifierPublicationTableau, ModifierPublication, SurTableau)
POUR_CHACUNE(ModifierCalendrierDuTableau, ModifierCalendrier, SurTableau)
POUR_CHACUNE(ModifierProprioTableau, ModifierProprio, SurTableau)

#define EFFACER_POUR_CHACUNE(Methode, PourUne)                                                                  \
    Ref<IResultat> TServiceRessource::Methode(std::span<const Cardinal> ARessources,                            \
                                              TypeOptionOperationTableau AOption) {                             \
        return SurTableau(Modification, ARessources, AOption, [&](Cardinal ANumero) { PourUne(ANumero, {}); }); \
    }
EFFACER_POUR_CHACUNE(EffacerIdentifiantTableau, ModifierIdentifiant)
EFFACER_POUR_CHACUNE(EffacerIdentifiantCASTableau, ModifierIdentifiantCAS)
EFFACER_POUR_CHACUNE(EffacerIdentifiantConnexionTableau, ModifierIdentifiantConnexion)
