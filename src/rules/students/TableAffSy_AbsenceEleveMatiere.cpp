#include "rules/students/TableAffSy_AbsenceEleveMatiere.h"

#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "rules/display/RequetesVisu_ParametresTemps.h"
#include "rules/students/Requetes_ElevesCours.h"

namespace {

using TypeLigne = TypeAffichageListeAbsenceEleveMatiere;

// In the order of the sort modes from 2 on.
constexpr std::pair<Integer TypeLigne::*, Chaine TypeLigne::*> Durees[] = {
    {&TypeLigne::DureeAbsenceCours, &TypeLigne::StrHCours},
    {&TypeLigne::DureeAbsenceAppelOblig, &TypeLigne::StrHOblig},
    {&TypeLigne::DureeAbsenceCoursPeriode, &TypeLigne::StrHCoursPeriode},
    {&TypeLigne::DureeAbsenceAppelObligPeriode, &TypeLigne::StrHObligPeriode},
    {&TypeLigne::DureeCoursPrevuPeriode, &TypeLigne::StrHPrevuePeriode},
    {&TypeLigne::DureeCoursObligPrevuPeriode, &TypeLigne::StrHPrevueObligPeriode},
};

TypeDomaine SemainesEntre(Cardinal ADebut, Cardinal AFin) {
    TypeDomaine semaines;
    semaines.AjouterIntervalle(ADebut, AFin);
    return semaines;
}

// In its first and last weeks, a course counts when it begins within the period.
TypeListeCardinalDomaine CoursDeLEleveSurPeriode(Cardinal AEleve, TypePeriodeAbsences APeriode) {
    TRequetesElevesCours requetes;
    TypeDomaine periode = SemainesEntre(APeriode.SemaineDebut, APeriode.SemaineFin);
    TypeListeCardinalDomaine liste;
    for (Cardinal cours : requetes.ListeCoursDeLEleveSurDomaine(AEleve, periode, false)) {
        TypeDomaine semaines = periode * requetes.DomaineEleveDansCours(AEleve, cours);
        Integer place = XiSy<TXiCours>().GetArticleOuErreur(cours).Place;
        if (place < APeriode.PlaceDebut)
            semaines.EnleverSemaine(APeriode.SemaineDebut);
        if (place > APeriode.PlaceFin)
            semaines.EnleverSemaine(APeriode.SemaineFin);
        if (!semaines.EstVide())
            liste.Append(TypeCardinalDomaine{cours, semaines});
    }
    return liste;
}

}  // namespace

void TAffichageListeAbsenceEleveMatiere::Construire(Cardinal AEleve, TypePeriodeAbsences APeriode, bool AAvecReglees,
                                                    bool AAvecNonReglees, Byte AModeTri) {
    FLignes.clear();
    FOrdre.clear();
    FAbsences = XiSy<TXiAbsenceEleve>().AbsencesEleveSurPeriode(AEleve, APeriode.SemaineDebut, APeriode.PlaceDebut,
                                                                APeriode.SemaineFin, APeriode.PlaceFin, AAvecReglees,
                                                                AAvecNonReglees);
    for (Cardinal absence : FAbsences)
        ChargerAbsence(AEleve, absence, APeriode);
    AjouterDureesPrevues(AEleve, APeriode);
    RecalculerLignes();
    SetModeTri(AModeTri);
}

void TAffichageListeAbsenceEleveMatiere::SelectionnerAbsences(TypeEnsembleCardinal AAbsences, bool ATousExtraits) {
    FAbsencesSelectionnees = std::move(AAbsences);
    FTousExtraits = ATousExtraits;
    RecalculerLignes();
}

void TAffichageListeAbsenceEleveMatiere::SetModeTri(Byte AModeTri) {
    FModeTri = AModeTri;
    Trier();
}

void TAffichageListeAbsenceEleveMatiere::Trier() {
    std::size_t duree = std::size_t(FModeTri - 2);
    auto cle = [&](std::size_t APosition) {
        const TypeLigne& ligne = FLignes[APosition];
        return std::tuple(duree < std::size(Durees) ? Cardinal(ligne.*Durees[duree].first) : 0,
                          ligne.NomEtCouleurMatiere, APosition);
    };
    std::sort(FOrdre.begin(), FOrdre.end(), [&](std::size_t A, std::size_t B) { return cle(A) < cle(B); });
}

Integer TAffichageListeAbsenceEleveMatiere::NombreLignes() const {
    return Integer(std::ranges::count(FLignes, true, &TypeLigne::EstExtrait));
}

bool TAffichageListeAbsenceEleveMatiere::LireLigne(Integer ARang, TypeLigne& ALigne) const {
    for (std::size_t position : FOrdre) {
        if (FLignes[position].EstExtrait && --ARang == 0) {
            ALigne = FLignes[position];
            return true;
        }
    }
    return false;
}

void TAffichageListeAbsenceEleveMatiere::ChargerAbsence(Cardinal AEleve, Cardinal AAbsence,
                                                        TypePeriodeAbsences APeriode) {
    const TypeAbsenceEleve& absence = XiSy<TXiAbsenceEleve>().GetArticleOuErreur(AAbsence);
    TypeDomaine periode = SemainesEntre(APeriode.SemaineDebut, APeriode.SemaineFin);
    TypeDomaine absent = SemainesEntre(absence.SemaineDebut, absence.SemaineFin);
    for (Cardinal semaine : periode* absent) {
        Integer debut = semaine == periode.PremiereSemaine() ? APeriode.PlaceDebut : 0;
        Integer fin = semaine == periode.DerniereSemaine() ? APeriode.PlaceFin : GrilleSy().NbPlacesGrille();
        if (semaine == absent.PremiereSemaine())
            debut = std::max(debut, absence.PlaceDebut);
        if (semaine == absent.DerniereSemaine())
            fin = std::min(fin, absence.PlaceFin);

        for (Cardinal numero : TRequetesElevesCours().ListeCoursDeLEleveSurDomaine(AEleve, {semaine}, false)) {
            const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(numero);
            Integer manquees = std::min(fin, cours.Place + cours.Duree - 1) - std::max(debut, cours.Place) + 1;
            if (manquees > 0)
                AjouterAbsence(AAbsence, cours, manquees);
        }
    }
}

void TAffichageListeAbsenceEleveMatiere::AjouterAbsence(Cardinal AAbsence, const TypeCours& ACours, Integer ADuree) {
    TypeLigne* ligne = LigneDe(ACours.NumeroMatiere);
    if (!ligne) {
        TColor couleur = XiSy<TXiMatiere>().GetArticleOuErreur(ACours.NumeroMatiere).CouleurMatiere;
        FOrdre.push_back(FLignes.size());
        ligne = &FLignes.emplace_back();
        ligne->NumeroMatiere = ACours.NumeroMatiere;
        ligne->NomEtCouleurMatiere = {LibelleMatiere(ACours.NumeroMatiere, true, true, true, u"-"), couleur};
    }
    Integer obligatoire = ACours.AppelOblig ? ADuree : 0;
    ligne->DureeAbsenceCoursPeriode += ADuree;
    ligne->DureeAbsenceAppelObligPeriode += obligatoire;
    ligne->TableauAbsenceDuree.push_back({AAbsence, ADuree, obligatoire});
}

void TAffichageListeAbsenceEleveMatiere::AjouterDureesPrevues(Cardinal AEleve, TypePeriodeAbsences APeriode) {
    for (const auto& [numero, semaines] : CoursDeLEleveSurPeriode(AEleve, APeriode)) {
        const TypeCours& cours = XiSy<TXiCours>().GetArticleOuErreur(numero);
        if (TypeLigne* ligne = LigneDe(cours.NumeroMatiere)) {
            Integer prevue = semaines.NombreSemaines() * cours.Duree;
            ligne->DureeCoursPrevuPeriode += prevue;
            ligne->DureeCoursObligPrevuPeriode += cours.AppelOblig ? prevue : 0;
        }
    }
}

void TAffichageListeAbsenceEleveMatiere::RecalculerLignes() {
    for (TypeLigne& ligne : FLignes) {
        ligne.DureeAbsenceCours = 0;
        ligne.DureeAbsenceAppelOblig = 0;
        ligne.EstExtrait = FTousExtraits;
        for (const TypeAbsenceDuree& part : ligne.TableauAbsenceDuree) {
            if (!FAbsencesSelectionnees.Contains(part.NumeroAbsenceEleve))
                continue;
            ligne.DureeAbsenceCours += part.DureeAbsenceCours;
            ligne.DureeAbsenceAppelOblig += part.DureeAbsenceAppelOblig;
            ligne.EstExtrait = true;
        }
        for (auto [duree, texte] : Durees)
            ligne.*texte =
                ligne.*duree ? TRequetesVisuParametresTemps().LibelleHeureSimple(2 * (ligne.*duree)) : u"    -";
    }
}

TypeLigne* TAffichageListeAbsenceEleveMatiere::LigneDe(Cardinal AMatiere) {
    auto ligne = std::ranges::find(FLignes, AMatiere, &TypeLigne::NumeroMatiere);
    return ligne == FLignes.end() ? nullptr : &*ligne;
}
