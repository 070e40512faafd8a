#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(NetTableSy_AbsenceEleve, AbsenceHorsGrille, u"Absence hors grille");

struct TNetAbsenceEleve : NetTable<TypeAbsenceEleve> {
    // clang-format off
    Champs Debut{"Ident", "SemaineDebut", "PlaceDebut", "SemaineFin", "PlaceFin",
        IdentDe("NumeroEleve", Table<TXiEleve>, Obligatoire), "Reglee"};
    Champs Messages{
        IdentDe("NumeroLettreTypeEleve", Table<TXiLettreType>, Facultatif),
        IdentDe("NumeroLettreTypeResponsable", Table<TXiLettreType>, Facultatif),
        IdentDe("NumeroSMSTypeEleve", Table<TXiSMSType>, Facultatif),
        IdentDe("NumeroSMSTypeResponsable", Table<TXiSMSType>, Facultatif),
        "CompteurLettresEnvoyees", "CompteurSMSEnvoyes"};

    Forme Courante{*this, 53, {Debut, IdentDe("NumeroMotifAbsence", Table<TXiMotifAbsence>, Facultatif), Messages}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 49, {Debut, Messages}};

    Sql Export{*this, "SYV_ABSENCEETUDIANT",
        {{"IDENT", "Ident", NonNul}, {"SEMAINEDEBUT", "SemaineDebut"}, {"PLACEDEBUT", "PlaceDebut"},
         {"SEMAINEFIN", "SemaineFin"}, {"PLACEFIN", "PlaceFin"},
         {"IDENTETUDIANT", "NumeroEleve", CleEtrangere("FK_ABSENCEETUDIANTETUDIANT")},
         {"IDENTMOTIFABS", "NumeroMotifAbsence", CleEtrangere("FK_ABSENCEETUDIANTMOTIFABS")}, {"REGLEE", "Reglee"},
         {"IDENTLETTREETUDIANT", "NumeroLettreTypeEleve", CleEtrangere("FK_ABSENCEETUDIANTLETTREETUD")},
         {"IDENTLETTRERESP", "NumeroLettreTypeResponsable", CleEtrangere("FK_ABSENCEETUDIANTLETTRERESP")},
         {"IDENTSMSETUDIANT", "NumeroSMSTypeEleve", CleEtrangere("FK_ABSENCEETUDIANTSMSETUD")},
         {"IDENTSMSRESP", "NumeroSMSTypeResponsable", CleEtrangere("FK_ABSENCEETUDIANTSMSRESP")},
         {"NBLETTRESENVOYEES", "CompteurLettresEnvoyees"}, {"NBSMSENVOYES", "CompteurSMSEnvoyes"}},
        {ClePrimaire("PK_SYV_ABSENCEETUDIANT"),
         IndexUnique("IX_SYV_ABSENCETUDIANT", {"IDENTETUDIANT", "SEMAINEFIN", "PLACEFIN"})}};
    // clang-format on

    // Old bases have no reasons: their absences take the two that a planning starts with.
    void AvantDeserialisation() override {
        if (Lit(Avant10_0_0))
            Base().CreerArticlesInitiaux(Table<TXiMotifAbsence>, false);
    }
    void ApresLecture(TypeAbsenceEleve& AAbsence, LectureArticle&) override {
        if (!Lit(Avant10_0_0))
            return;
        const auto& motifs = Xi<TXiMotifAbsence>();
        Cardinal motif = AAbsence.Reglee ? motifs.MotifJustifie() : motifs.MotifInjustifie();
        AAbsence.NumeroMotifAbsence = motif ? motif : motifs.MotifParDefaut();
    }

    void ConvertirGrilleHoraire(TypeAbsenceEleve& AAbsence, const TConversionGrille& AGrille) override {
        if (!ConvertirAbsence(AAbsence, AGrille))
            throw EExceptionDeserialisationArticle(Creer<TErreur>(RS_AbsenceHorsGrille));
    }
    // Each end of a long absence lies in a week of its own, which may have nothing left of it.
    static bool ConvertirAbsence(TypeAbsenceEleve& AAbsence, const TConversionGrille& AGrille) {
        if (AAbsence.SemaineDebut >= AAbsence.SemaineFin)
            return AGrille.ConvertirIntervallePlaces(AAbsence.PlaceDebut, AAbsence.PlaceFin);
        Integer finDeSemaine = AGrille.Source.DernierePlaceGrille(), debutDeSemaine = 0;
        if (!AGrille.ConvertirIntervallePlaces(AAbsence.PlaceDebut, finDeSemaine)) {
            ++AAbsence.SemaineDebut;
            AAbsence.PlaceDebut = 0;
        }
        if (!AGrille.ConvertirIntervallePlaces(debutDeSemaine, AAbsence.PlaceFin)) {
            --AAbsence.SemaineFin;
            AAbsence.PlaceFin = AGrille.Cible.DernierePlaceGrille();
        }
        return AAbsence.SemaineDebut <= AAbsence.SemaineFin;
    }
};
CLASSE_NET_TABLE(TNetAbsenceEleve, TXiAbsenceEleve, ".ABE", 8, 0, 0, 0)
