#include "services/courses/FamillesCours.h"

#include "interfaces/courses/SimulationLocale.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/engine/Transactions.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_RelationCoursCursus.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/students/TableSy_Appel.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/courses/SupRelationCours.h"
#include "rules/courses/SupRelationParenteCours.h"
#include "services/checks/VerificationCours.h"
#include "services/courses/Ecriture.h"
#include "services/courses/RelationsCours.h"

namespace {

const TypeCours& LireCours(Cardinal ACours) {
    return XiSy<TXiCours>().GetArticleOuErreur(ACours);
}

// Splitting.

void DeplacerDemandes(Cardinal ASource, Cardinal ADestination) {
    Rattacher<TXiDemandeReservation>(XiSy<TXiDemandeReservation>().DemandesDuCours(ASource),
                                     &TypeDemandeReservation::NumeroCours, ADestination);
    DeplacerLiensDesDemandes(ASource, ADestination);
}

void SupprimerCursusEtFamilles(Cardinal ACours) {
    SupprimerArticles<TXiRelationCoursCursus>(XiSy<TXiRelationCoursCursus>().RelationsDuCours(ACours));
    SupprimerArticles<TXiRelationFamille>(XiSy<TXiRelationFamille>().RelationsDeLElement(ACours, GF_Cours));
}

// Takes the weeks and the sessions away from a child. A mobile one may still take those that its siblings leave.
void Reduire(TypeCours& AFils, TypeDomaine ASemainesDuPere, TypeDomaine ASemaines, Integer ANbSeances) {
    AFils.NombreSemaines -= ANbSeances;
    AFils.DomaineCours.EnleverDomaine(ASemaines);
    if (!AFils.CoursMobile)
        AFils.DomainePotentiel = AFils.DomaineCours;
    else if (AFils.Fractionnement != Superposable)
        AFils.DomainePotentiel = AFils.DomainePotentiel - ASemainesDuPere + AFils.DomaineCours;
}

void Lier(Cardinal APere, Cardinal AFils) {
    TypeRelationParenteCours parente{.NumeroCoursPere = APere, .NumeroCoursFils = AFils};
    XiSy<TXiRelationParenteCours>().Creer(parente);
}

// A child with what the source has, but for some weeks and sessions.
Cardinal CreerFraction(Cardinal ASource, TypeCours AContenu, Cardinal APere, TypeDomaine ASemainesDuPere,
                       TypeDomaine ASemaines, Integer ANbSeances) {
    Reduire(AContenu, ASemainesDuPere, ASemaines, ANbSeances);
    AContenu.ParenteCours = CoursFils;
    AContenu.NumeroMemo = 0;
    Cardinal fils = XiSy<TXiCours>().Creer(AContenu);
    DonnerMemo(fils, XiSy<TXiCours>().TexteMemo(ASource, MemoTelQuel));
    Lier(APere, fils);
    CopierRelations(ASource, fils);
    Copier<TXiDisponibiliteCours>(XiSy<TXiDisponibiliteCours>().DisponibilitesDuCours(ASource),
                                  &TypeDisponibiliteCours::NumeroCours, fils);
    Copier<TXiRelationCoursCursus>(XiSy<TXiRelationCoursCursus>().RelationsDuCours(ASource),
                                   &TypeRelationCoursCursus::NumeroCours, fils);
    Copier<TXiAppel>(XiSy<TXiAppel>().AppelsDuCours(ASource), &TypeAppel::NumeroCours, fils);
    Copier<TXiRelationFamille>(XiSy<TXiRelationFamille>().RelationsDeLElement(ASource, GF_Cours),
                               &TypeRelationFamille::NumeroElement, fils);
    return fils;
}

TypeFraction Scinder(Cardinal ANumero, TypeDomaine ASemaines, Integer ANbSeances) {
    const TypeCours cours = LireCours(ANumero);
    const TypeDomaine autres = cours.DomainePotentiel + cours.DomaineCours - ASemaines;
    const Integer autresSeances = cours.NombreSemaines - ANbSeances;
    const bool estFils = cours.ParenteCours == CoursFils;
    const Cardinal pere = TRequetesCours().CoursPere(ANumero);
    const TypeDomaine duPere = LireCours(pere).DomaineCours;

    if (!estFils)
        Changer<TXiCours>(pere, [](TypeCours& APere) { APere.ParenteCours = CoursPere; });
    TypeFraction fraction{.Dans = ANumero, .Hors = CreerFraction(ANumero, cours, pere, duPere, ASemaines, ANbSeances)};
    if (estFils) {
        DeplacerDemandes(ANumero, pere);
        Changer<TXiCours>(ANumero, [&](TypeCours& AFils) { Reduire(AFils, duPere, autres, autresSeances); });
        RestreindreRelations(ANumero);
    } else {
        fraction.Dans = CreerFraction(ANumero, cours, pere, duPere, autres, autresSeances);
        SupprimerCursusEtFamilles(pere);
    }
    ReconstruireCoursPere(pere);
    return fraction;
}

// Merging.

// What names one course and may name another.
void DeplacerPossessions(Cardinal ASource, Cardinal ADestination) {
    DeplacerDemandes(ASource, ADestination);
    Rattacher<TXiRelationCoursCursus>(XiSy<TXiRelationCoursCursus>().RelationsDuCours(ASource),
                                      &TypeRelationCoursCursus::NumeroCours, ADestination,
                                      &TXiRelationCoursCursus::ParCoursCursus);
    Rattacher<TXiAppel>(XiSy<TXiAppel>().AppelsDuCours(ASource), &TypeAppel::NumeroCours, ADestination,
                        &TXiAppel::ParCoursSemaine);
    Rattacher<TXiRelationFamille>(XiSy<TXiRelationFamille>().RelationsDeLElement(ASource, GF_Cours),
                                  &TypeRelationFamille::NumeroElement, ADestination,
                                  &TXiRelationFamille::ParElementFamilleGenreSousFamille);
    Rattacher<TXiAnnulationCours>(XiSy<TXiAnnulationCours>().AnnulationsDuCours(ASource),
                                  &TypeAnnulationCours::NumeroCours, ADestination);
}

void Fusionner(Cardinal AGarde, Cardinal AFondu) {
    const TypeCours fondu = LireCours(AFondu);
    ReunirRelations(AFondu, AGarde);
    DeplacerPossessions(AFondu, AGarde);
    SupprimerCoursSeul(AFondu);
    Changer<TXiCours>(AGarde, [&](TypeCours& A) {
        if (A.Etat == APoser && fondu.Etat == EnEchec)
            A.Etat = EnEchec;
        if (A.Etat != Impose && (fondu.Etat == Impose || fondu.Etat == TjsPose))
            A.Etat = fondu.Etat;
        if (A.Etat == EnEchec && A.RaisonEchec == Indetermine)
            A.RaisonEchec = fondu.RaisonEchec;
        A.DomaineCours.AjouterDomaine(fondu.DomaineCours);
        A.DomainePotentiel.AjouterDomaine(fondu.DomainePotentiel);
        A.NombreSemaines += fondu.NombreSemaines;
        A.EffectifCours = std::max(A.EffectifCours, fondu.EffectifCours);
        A.AppelOblig = A.AppelOblig || fondu.AppelOblig;
        A.Familles = A.Familles + fondu.Familles;
    });
    if (LireCours(AGarde).CoursMobile && LireCours(AGarde).Fractionnement != Superposable)
        MettreAJourDomainesCoursFils(AGarde);
    VerifierGroupesCours(AGarde, true);
}

// Merges the others into the first where they are alike, and answers those that are left.
TableauCardinal FusionnerAvecLePremier(const TableauCardinal& ACours, TAssociationCardinalCardinal& ANouveaux) {
    TableauCardinal restants;
    for (std::size_t rang = 1; rang < ACours.size(); ++rang) {
        Cardinal autre = ACours[rang];
        bool pareils = ComparerCoursPourCompactage(ACours[0], autre, Ensemble<TypeCritereCompactage>::Tout()).EstVide();
        try {
            if (pareils) {
                EnTransaction(BaseXiSy(), [&] { Fusionner(ACours[0], autre); });
                ANouveaux.SetValeur(autre, ACours[0]);
                continue;
            }
        } catch (const Exception& erreur) {
            Consigner(u"Cours non compactés : " + erreur.Message());
        }
        restants.push_back(autre);
    }
    return restants;
}

void AbsorberDernierFils(Cardinal APere, Cardinal AFils) {
    const TypeCours fils = LireCours(AFils);
    DeplacerPossessions(AFils, APere);
    SupprimerCoursSeul(AFils);
    Changer<TXiCours>(APere, [&](TypeCours& APereDevenuSimple) {
        TypeCours& p = APereDevenuSimple;
        p.ParenteCours = CoursSimple;
        p.Compactabilite = {};
        p.Etat = fils.Etat;
        p.RaisonEchec = fils.RaisonEchec;
        p.Place = fils.Place;
        p.AnciennePlace = fils.AnciennePlace;
        p.NumeroMatiere = fils.NumeroMatiere;
        p.NumeroSite = fils.NumeroSite;
        p.Familles = fils.Familles;
    });
}

// The family may have other weeks than before. Children that may take place at the same time can have them all.
void SuivreSemainesDuPere(const TypeCours& APere, const TableauCardinal& AFils) {
    for (Cardinal numero : AFils) {
        if (APere.Fractionnement == Superposable && LireCours(numero).DomainePotentiel != APere.DomainePotentiel)
            Changer<TXiCours>(numero, [&](TypeCours& A) { A.DomainePotentiel = APere.DomainePotentiel; });
        RestreindreRelations(numero);
    }
}

// Of two articles, the one that comes first in the order of their table.
template <class X>
Cardinal Premier(Cardinal A, Cardinal B, const typename X::Index X::*AOrdre) {
    const TIndexXi& ordre = XiSy<X>().*AOrdre;
    return ordre.RangDeNumero(B) < ordre.RangDeNumero(A) ? B : A;
}

}  // namespace

std::optional<TypeFraction> ScinderCours(Cardinal ACours, TypeDomaine ASemaines, Integer ANbSeances) {
    const TypeCours& cours = LireCours(ACours);
    if (cours.ParenteCours == CoursPere)
        Refuser<TResultatBaseContexteIncorrect>();
    const bool aUnePlace = EstEtatPlace(cours.Etat), superposable = cours.Fractionnement == Superposable;
    const TypeDomaine semaines = ASemaines * cours.DomainePotentiel;
    if (semaines == TypeDomaine())
        Refuser<TResultatBaseModificationHorsDomaine>();

    const TypeDomaine existence = cours.CoursMobile && !aUnePlace ? cours.DomainePotentiel : cours.DomaineCours;
    const TypeDomaine communes = semaines * existence;
    const Integer nombre =
        cours.CoursMobile && !aUnePlace ? std::min(ANbSeances, semaines.NombreSemaines()) : communes.NombreSemaines();
    if (nombre <= 0 || nombre >= cours.NombreSemaines || (!cours.CoursMobile && !superposable && existence <= semaines))
        return {};
    return Scinder(ACours, cours.CoursMobile ? semaines : communes, nombre);
}

Cardinal IsolerSemaines(Cardinal ACours, TypeDomaine ASemaines) {
    const TypeCours& cours = LireCours(ACours);
    if (cours.ParenteCours == CoursPere)
        Refuser<TResultatBaseContexteIncorrect>();
    if (ASemaines.EstDisjoint(DomaineEffectif(cours)))
        Refuser<TResultatBaseModificationImpossible>();
    if (cours.CoursMobile && !EstEtatPlace(cours.Etat))
        return ACours;
    std::optional<TypeFraction> fraction = ScinderCours(ACours, ASemaines, ASemaines.NombreSemaines());
    return fraction ? fraction->Dans : ACours;
}

Cardinal ModifierSurSemaines(Cardinal ACours, TypeDomaine ASemaines, const std::function<void(Cardinal)>& AModifier) {
    if (!XiSy<TXiCours>().EstCoursPere(ACours)) {
        Cardinal porteur = IsolerSemaines(ACours, ASemaines);
        AModifier(porteur);
        return porteur;
    }
    bool modifie = false;
    for (Cardinal fils : TRequetesCours().ListeCoursFils(ACours)) {
        if (ASemaines.EstDisjoint(XiSy<TXiCours>().DomaineEffectif(fils)))
            continue;
        AModifier(IsolerSemaines(fils, ASemaines));
        modifie = true;
    }
    if (!modifie)
        Refuser<TResultatBaseModificationImpossible>();
    return ACours;
}

void DevenirPere(Cardinal ACours) {
    const TypeCours cours = LireCours(ACours);
    Changer<TXiCours>(ACours, [](TypeCours& APere) { APere.ParenteCours = CoursPere; });
    CreerFraction(ACours, cours, ACours, cours.DomaineCours, {}, 0);
    SupprimerCursusEtFamilles(ACours);
}

void AdopterCours(Cardinal APere, Cardinal ACours) {
    Changer<TXiCours>(ACours, [](TypeCours& AFils) { AFils.ParenteCours = CoursFils; });
    Lier(APere, ACours);
}

Cardinal CompacterFamille(Cardinal ACours, TAssociationCardinalCardinal* ANouveauxNumeros) {
    if (EnSimulationLocale() || !XiSy<TXiCours>().Existe(ACours) || LireCours(ACours).ParenteCours == CoursSimple)
        return ACours;
    const Cardinal pere = TRequetesCours().CoursPere(ACours);
    TAssociationCardinalCardinal nouveaux;
    EnTransaction(BaseXiSy(), [&] {
        TableauCardinal aComparer = TRequetesCours().ListeCoursFils(pere);
        while (aComparer.size() > 1)
            aComparer = FusionnerAvecLePremier(aComparer, nouveaux);
        ReconstruireCoursPere(pere);

        TableauCardinal restants = TRequetesCours().ListeCoursFils(pere);
        if (restants.size() != 1)
            return MettreAJourCompactabiliteFamille(pere);
        AbsorberDernierFils(pere, restants[0]);
        for (const auto& [ancien, nouveau] : TAssociationCardinalCardinal(nouveaux))
            nouveaux.SetValeur(ancien, pere);
        nouveaux.SetValeur(restants[0], pere);
    });
    if (ANouveauxNumeros) {
        for (const auto& [ancien, nouveau] : nouveaux)
            ANouveauxNumeros->SetValeur(ancien, nouveau);
    }
    return nouveaux.ContientCle(ACours) ? nouveaux.GetValeur(ACours) : ACours;
}

TypeEnsembleCompactabilite RaisonsDeNePasCompacter(std::span<const Cardinal> AFils) {
    constexpr auto Criteres = Ensemble<TypeCritereCompactage>::Tout() - Ensemble{ccEtat, ccPlace, ccDomaine};
    TypeEnsembleCompactabilite raisons;
    for (std::size_t rang = 1; rang < AFils.size(); ++rang)
        raisons = raisons + ComparerCoursPourCompactage(AFils[0], AFils[rang], Criteres);
    return raisons;
}

void MettreAJourCompactabiliteFamille(Cardinal ACours) {
    if (LireCours(ACours).ParenteCours == CoursSimple)
        return;
    Cardinal pere = TRequetesCours().CoursPere(ACours);
    TableauCardinal famille = TRequetesCours().ListeCoursFils(pere);
    const TypeEnsembleCompactabilite raisons = RaisonsDeNePasCompacter(famille);

    famille.push_back(pere);
    for (Cardinal numero : famille) {
        if (LireCours(numero).Compactabilite != raisons)
            Changer<TXiCours>(numero, [&](TypeCours& ACoursMarque) { ACoursMarque.Compactabilite = raisons; });
    }
}

void ReconstruireCoursPere(Cardinal APere) {
    TypeCours pere = LireCours(APere);
    TableauCardinal fils = TRequetesCours().ListeCoursFils(APere);
    if (pere.ParenteCours != CoursPere)
        Refuser<TResultatBaseContexteIncorrect>();
    if (!fils.empty()) {
        const TypeCours& premier = LireCours(fils[0]);
        pere.Duree = premier.Duree;
        pere.NumeroPonderation = premier.NumeroPonderation;
        pere.NumeroPonderationT2 = premier.NumeroPonderationT2;
        pere.NumeroTypologie = premier.NumeroTypologie;
        pere.Protection = premier.Protection;
        pere.Proprietaire = premier.Proprietaire;
    }
    pere.Etat = NonPlacable;
    pere.Place = GrilleSy().NbPlacesGrille();
    pere.DomaineCours = pere.DomainePotentiel = {};
    pere.NombreSemaines = 0;
    pere.AppelOblig = false;
    for (Cardinal numero : fils) {
        const TypeCours& f = LireCours(numero);
        if (f.ParenteCours != CoursFils)
            Refuser<TResultatBaseContexteIncorrect>();
        pere.NumeroTypologie =
            Premier<TXiTypologieCours>(pere.NumeroTypologie, f.NumeroTypologie, &TXiTypologieCours::ParNom);
        pere.NumeroPonderation =
            Premier<TXiPonderation>(pere.NumeroPonderation, f.NumeroPonderation, &TXiPonderation::ParValeur);
        pere.NumeroPonderationT2 =
            Premier<TXiPonderation>(pere.NumeroPonderationT2, f.NumeroPonderationT2, &TXiPonderation::ParValeur);
        pere.EffectifCours = std::max(pere.EffectifCours, f.EffectifCours);
        pere.Etat = EtatCoursPrioritaire(pere.Etat, f.Etat);
        if (f.Etat == EnEchec && pere.RaisonEchec == Indetermine)
            pere.RaisonEchec = f.RaisonEchec;
        pere.DomainePotentiel.AjouterDomaine(f.DomainePotentiel);
        pere.DomaineCours.AjouterDomaine(f.DomaineCours);
        pere.NombreSemaines += f.NombreSemaines;
        pere.AppelOblig = pere.AppelOblig || f.AppelOblig;
    }
    XiSy<TXiCours>().Modifier(APere, pere);
    if (!fils.empty())
        DonnerMemo(APere, XiSy<TXiCours>().TexteMemo(fils[0], MemoTelQuel));
    if (pere.CoursMobile)
        SuivreSemainesDuPere(pere, fils);
    AlignerRelationsDuPere(APere);
}

void SupprimerCoursSeul(Cardinal ACours) {
    SupprimerCursusEtFamilles(ACours);
    for (Cardinal relation : XiSy<TXiRelationCours>().RelationsDuCours(ACours))
        SupprimerRelationEtLiens(relation);
    SupprimerArticles<TXiRelationParenteCours>(TRelationParenteCours::Liste(ACours));
    SupprimerArticles<TXiDisponibiliteCours>(XiSy<TXiDisponibiliteCours>().DisponibilitesDuCours(ACours));
    SupprimerArticles<TXiProtectionCours>(XiSy<TXiProtectionCours>().ProtectionsDuCours(ACours));
    SupprimerArticles<TXiAppel>(XiSy<TXiAppel>().AppelsDuCours(ACours));
    Rattacher<TXiCours>(XiSy<TXiCours>().CopiesDuCours(ACours), &TypeCours::NumeroCoursCopie, 0);
    Rattacher<TXiAnnulationCours>(XiSy<TXiAnnulationCours>().AnnulationsDuCours(ACours),
                                  &TypeAnnulationCours::NumeroCours, 0);
    DonnerMemo(ACours, {});
    XiSy<TXiCours>().Supprimer(ACours);
}

void DonnerMemo(Cardinal ACours, const Chaine& ATexte) {
    auto& memos = XiSy<TXiMemoCours>();
    Cardinal memo = LireCours(ACours).NumeroMemo;
    auto noter = [&](Cardinal ANumero) {
        Changer<TXiCours>(ACours, [&](TypeCours& ACoursNote) { ACoursNote.NumeroMemo = ANumero; });
    };
    if (memo && !ATexte.empty()) {
        if (memos.GetArticleOuVide(memo).Texte != ATexte)
            Changer<TXiMemoCours>(memo, [&](TypeMemoCours& AMemo) { AMemo.Texte = ATexte; });
    } else if (memo) {
        noter(0);
        memos.Supprimer(memo);
    } else if (!ATexte.empty()) {
        TypeMemoCours nouveau{.Texte = ATexte};
        noter(memos.Creer(nouveau));
    }
}
