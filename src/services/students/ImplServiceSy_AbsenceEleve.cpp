#include "interfaces/students/ServiceSy_AbsenceEleve.h"

#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "services/engine/ServiceSy.h"

struct TServiceAbsenceEleve : ServiceSy<IServiceAbsenceEleve, TXiAbsenceEleve> {
    using ServiceSy::ServiceSy;

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }

    void AjouterPeriode(Cardinal ANumeroEleve, Cardinal ASemaineDebut, Integer APlaceDebut, Cardinal ASemaineFin,
                        Integer APlaceFin, Boolean AReglee, Cardinal ANuMotif) override {
        Base().Xi<TXiEleve>().VerifierExistence(ANumeroEleve);
        TypeAbsenceEleve absence = ArticleVide();
        absence.NumeroEleve = ANumeroEleve;
        absence.Reglee = AReglee;
        absence.NumeroMotifAbsence = ANuMotif;
        EnTransaction([&] {
            for (TypePeriode periode : HorsVerrouillage(ASemaineDebut, APlaceDebut, ASemaineFin, APlaceFin))
                Ajouter(absence, periode);
        });
    }

    void SupprimerPeriode(Cardinal ANumeroEleve, Cardinal ASemaineDebut, Integer APlaceDebut, Cardinal ASemaineFin,
                          Integer APlaceFin) override {
        EnTransaction([&] {
            for (TypePeriode periode : HorsVerrouillage(ASemaineDebut, APlaceDebut, ASemaineFin, APlaceFin))
                Decouper(Xi().AbsencesDeLEleve(ANumeroEleve), periode);
        });
    }

    void ModifierReglement(Cardinal ANumero, Boolean AReglee) override {
        AvantModification(ANumero);
        Reprendre(ANumero, AReglee, Xi().GetArticle(ANumero)->NumeroMotifAbsence);
    }
    Ref<IResultat> ModifierReglementTableau(std::span<const Cardinal> ANumeros, Boolean AReglee,
                                            TypeOptionOperationTableau AOption) override {
        return SurAbsences(ANumeros, AOption, [&](Cardinal ANumero) { ModifierReglement(ANumero, AReglee); });
    }

    void ModifierMotif(Cardinal ANumero, Cardinal ANumeroMotif) override {
        AvantModification(ANumero);
        Reprendre(ANumero, Base().Xi<TXiMotifAbsence>().GetArticleOuVide(ANumeroMotif).EstJustifie, ANumeroMotif);
    }
    Ref<IResultat> ModifierMotifAbsenceTableau(std::span<const Cardinal> ANumeros, Cardinal ANumeroMotif,
                                               TypeOptionOperationTableau AOption) override {
        return SurAbsences(ANumeros, AOption, [&](Cardinal ANumero) { ModifierMotif(ANumero, ANumeroMotif); });
    }

    CHAMP(ModifierLettreTypeEleve, NumeroLettreTypeEleve, TXiLettreType)
    TABLEAU(ModifierLettreTypeEleveTableau, ModifierLettreTypeEleve)
    CHAMP(ModifierLettreTypeResponsable, NumeroLettreTypeResponsable, TXiLettreType)
    TABLEAU(ModifierLettreTypeResponsableTableau, ModifierLettreTypeResponsable)
    CHAMP(ModifierSMSTypeEleve, NumeroSMSTypeEleve, TXiSMSType)
    TABLEAU(ModifierSMSTypeEleveTableau, ModifierSMSTypeEleve)
    CHAMP(ModifierSMSTypeResponsable, NumeroSMSTypeResponsable, TXiSMSType)
    TABLEAU(ModifierSMSTypeResponsableTableau, ModifierSMSTypeResponsable)
    CHAMP(ModifierCompteurLettresEnvoyees, CompteurLettresEnvoyees)
    CHAMP(ModifierCompteurSMSEnvoyes, CompteurSMSEnvoyes)

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    // From one place of the year to another, both included, numbered from 0.
    struct TypePeriode {
        Integer Du;
        Integer Au;

        bool Contient(TypePeriode A) const { return Du <= A.Du && A.Au <= Au; }
        bool Rencontre(TypePeriode A) const { return Du <= A.Au && A.Du <= Au; }
        bool Touche(TypePeriode A) const { return Du <= A.Au + 1 && A.Du <= Au + 1; }
        bool operator==(const TypePeriode&) const = default;
    };

    Integer PlacesParSemaine() const { return Base().Parametres<TParametresTemps>().Grille().NbPlacesGrille(); }
    Integer PlaceAnnuelle(Cardinal ASemaine, Integer APlace) const {
        return (Integer(ASemaine) - 1) * PlacesParSemaine() + APlace;
    }
    TypePeriode PeriodeDe(const TypeAbsenceEleve& A) const {
        return {PlaceAnnuelle(A.SemaineDebut, A.PlaceDebut), PlaceAnnuelle(A.SemaineFin, A.PlaceFin)};
    }
    void SetPeriode(TypeAbsenceEleve& AAbsence, TypePeriode APeriode) const {
        const Integer places = PlacesParSemaine();
        AAbsence.SemaineDebut = Cardinal(APeriode.Du / places + 1);
        AAbsence.PlaceDebut = APeriode.Du % places;
        AAbsence.SemaineFin = Cardinal(APeriode.Au / places + 1);
        AAbsence.PlaceFin = APeriode.Au % places;
    }

    // What the period has between the locked weeks.
    std::vector<TypePeriode> HorsVerrouillage(Cardinal ASemaineDebut, Integer APlaceDebut, Cardinal ASemaineFin,
                                              Integer APlaceFin) const {
        TypeDomaine semaines;
        semaines.AjouterIntervalle(ASemaineDebut, ASemaineFin);
        semaines.EnleverDomaine(Base().Parametres<TParametresTemps>().DomaineVerrouillage);
        const TypePeriode demandee = {PlaceAnnuelle(ASemaineDebut, APlaceDebut), PlaceAnnuelle(ASemaineFin, APlaceFin)};
        std::vector<TypePeriode> periodes;
        for (Cardinal semaine : semaines) {
            TypePeriode periode = {std::max(demandee.Du, PlaceAnnuelle(semaine, 0)),
                                   std::min(demandee.Au, PlaceAnnuelle(semaine + 1, -1))};
            if (periode.Au < periode.Du)
                continue;
            if (!periodes.empty() && periodes.back().Au + 1 == periode.Du)
                periodes.back().Au = periode.Au;
            else
                periodes.push_back(periode);
        }
        return periodes;
    }

    // Its own period again, with another reason or settlement.
    void Reprendre(Cardinal ANumero, bool AReglee, Cardinal AMotif) {
        const TypeAbsenceEleve absence = *Xi().GetArticle(ANumero);
        AjouterPeriode(absence.NumeroEleve, absence.SemaineDebut, absence.PlaceDebut, absence.SemaineFin,
                       absence.PlaceFin, AReglee, AMotif);
    }

    // An absence may have been joined to an earlier one of the array, and its number given again.
    template <class F>
    Ref<IResultat> SurAbsences(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption, F AAction) {
        TableauCardinal idents;
        for (Cardinal numero : ANumeros)
            idents.push_back(Xi().IdentDeNumero(numero));
        std::size_t rang = 0;
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal) {
            Cardinal ident = idents[rang++];
            Cardinal numero = Xi().NumeroDIdent(ident);
            if (numero || !ident)
                AAction(numero);
        });
    }

    // The new absence takes in those of its reason that it touches, and the places that it needs from the others. What has
    // been sent about them, or is to be, goes on with it.
    void Ajouter(TypeAbsenceEleve AAbsence, TypePeriode APeriode) {
        TableauCardinal autres;
        TypePeriode reunie = APeriode;
        for (Cardinal numero : Xi().AbsencesDeLEleve(AAbsence.NumeroEleve)) {
            const TypeAbsenceEleve& ancienne = *Xi().GetArticle(numero);
            const TypePeriode periode = PeriodeDe(ancienne);
            if (!reunie.Touche(periode))
                continue;
            if (periode == reunie || ancienne.Reglee == AAbsence.Reglee)
                Heriter(AAbsence, ancienne);
            if (ancienne.NumeroMotifAbsence == AAbsence.NumeroMotifAbsence)
                reunie = {std::min(reunie.Du, periode.Du), std::max(reunie.Au, periode.Au)};
            autres.push_back(numero);
        }
        Decouper(autres, reunie);
        ChoisirModeles(AAbsence);
        SetPeriode(AAbsence, reunie);
        Xi().Creer(AAbsence);
    }

    // Leaves these absences nothing of the period.
    void Decouper(const TableauCardinal& AAbsences, TypePeriode APeriode) {
        std::vector<TypeAbsenceEleve> suites;
        for (Cardinal numero : AAbsences) {
            TypeAbsenceEleve absence = *Xi().GetArticle(numero);
            const TypePeriode periode = PeriodeDe(absence);
            if (!APeriode.Rencontre(periode))
                continue;
            const TypePeriode apres = {APeriode.Au + 1, periode.Au};
            if (periode.Du <= APeriode.Du && apres.Du <= apres.Au) {
                TypeAbsenceEleve suite = absence;
                SetPeriode(suite, apres);
                suite.CompteurLettresEnvoyees = suite.CompteurSMSEnvoyes = 0;
                suites.push_back(suite);
            }
            if (periode.Du == APeriode.Du || APeriode.Contient(periode)) {
                Supprimer(numero);
                continue;
            }
            SetPeriode(absence, periode.Du < APeriode.Du ? TypePeriode{periode.Du, APeriode.Du - 1} : apres);
            Xi().Modifier(numero, absence);
        }
        for (TypeAbsenceEleve& suite : suites)
            Xi().Creer(suite);
    }

    static void Heriter(TypeAbsenceEleve& AAbsence, const TypeAbsenceEleve& AAncienne) {
        for (auto modele : {&TypeAbsenceEleve::NumeroLettreTypeEleve, &TypeAbsenceEleve::NumeroLettreTypeResponsable,
                            &TypeAbsenceEleve::NumeroSMSTypeEleve, &TypeAbsenceEleve::NumeroSMSTypeResponsable}) {
            if (!(AAbsence.*modele))
                AAbsence.*modele = AAncienne.*modele;
        }
        AAbsence.CompteurLettresEnvoyees += AAncienne.CompteurLettresEnvoyees;
        AAbsence.CompteurSMSEnvoyes += AAncienne.CompteurSMSEnvoyes;
    }

    // Those of the reason, for who accepts to be written to.
    void ChoisirModeles(TypeAbsenceEleve& AAbsence) const {
        const TypeMotifAbsence& motif = Base().Xi<TXiMotifAbsence>().GetArticleOuVide(AAbsence.NumeroMotifAbsence);
        const TypeEleve& eleve = *Base().Xi<TXiEleve>().GetArticle(AAbsence.NumeroEleve);
        auto unResponsable = [&](Boolean TypeResponsable::*AAccord) {
            const auto& relations = Base().Xi<TXiRelationEleveResponsable>();
            return std::ranges::any_of(relations.RelationsDeLEleve(AAbsence.NumeroEleve), [&](Cardinal ARelation) {
                Cardinal responsable = relations.GetArticle(ARelation)->NumeroResponsable;
                return Base().Xi<TXiResponsable>().GetArticleOuVide(responsable).*AAccord;
            });
        };
        if (eleve.DestinataireEnvoiInfo)
            AAbsence.NumeroLettreTypeEleve = motif.LettreTypeEleve;
        if (eleve.AvecReceptionSMS)
            AAbsence.NumeroSMSTypeEleve = motif.SMSTypeEleve;
        if (unResponsable(&TypeResponsable::DestinataireEnvoiInfo))
            AAbsence.NumeroLettreTypeResponsable = motif.LettreTypeResponsable;
        if (unResponsable(&TypeResponsable::SMSAutorise))
            AAbsence.NumeroSMSTypeResponsable = motif.SMSTypeResponsable;
    }
};
CLASSE_SERVICE(TServiceAbsenceEleve)
