/*
 * Describes how a booking request is laid out in the base file, in five layouts from before 8.0.0
 * to the current one, and in the SQL export. Up to 9.0.0 a request held the duration, typology,
 * subject and place of its course itself; these now live in a snapshot that HistoriqueCours points
 * to. When an old layout is read, ApresLecture therefore creates the snapshot from values that the
 * record has no field for, and drops a pending request that has no course. The tables of its
 * relations rely on that result, since they are read later.
 */
#include "netbase/engine/NetBase.h"
#include "netbase/forms/NetTable.h"
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"

struct TXiRessource;

TEXTE_TRADUISIBLE(NetTableSy_DemandeReservation, DemandeSansCours,
                  u"Impossible de créer des demandes en attente avec un cours égale à 0");

// The groups of fields below are shared by the layouts, so a change to one of them alters each
// layout that names it, old ones included. Fields under SansChamp take up room in the file but
// have no member in the record; their values can be had through ALecture.Valeur while the record
// is being read.
struct TNetDemandeReservation : NetTable<TypeDemandeReservation> {
    // clang-format off
    Champs Demandeur{En4Octets("GenreDemandeur"),
        IdentSelon("NumeroDemandeur", "GenreDemandeur", {Table<TXiRessource>, Table<TXiCopieUtilisateur>}, Obligatoire)};
    // The layouts before 8.0.5 hold no kind of requester: the kind is set to ddrProfesseur and the
    // number is looked up among the resources. This is why Avant8_0_5 has 92 bytes where
    // Avant9_0_0 has 96, the missing 4 being GenreDemandeur.
    Champs Enseignant{Vaut("GenreDemandeur", ddrProfesseur),
        IdentDe("NumeroDemandeur", Table<TXiRessource>, Obligatoire)};
    Champs Besoin{"Effectif", IdentDe("NumeroSite", Table<TXiSite>, Facultatif)};
    Champs Periode{IdentDe("NumeroCalendrier", Table<TXiCalendrier>, Facultatif), En4Octets("PeriodeCalendrier")};
    Champs Suivi{En4Octets("EtatLorsDemande"), "DateDemande", En4Octets("EtatDemande"), "DateReponse",
        IdentDe("TraiteePar", Table<TXiCopieUtilisateur>, ReglesIndulgentes)};
    Champs Cours{IdentDe("NumeroCours", Table<TXiCours>, Facultatif)};
    Champs Transfert{"CommentaireDemandeur", "MotifTransfert",
        IdentDe("TransfererPar", Table<TXiCopieUtilisateur>, ReglesIndulgentes)};
    Champs Historique{IdentDe("HistoriqueCours", Table<TXiDemandeReservationHistoriqueCours>, ReglesIndulgentes)};
    // What a snapshot of the course holds now.
    Champs Duree{SansChamp<Cardinal>("DureeDemande")};
    Champs Matiere{SansChamp<Cardinal>("IdentTypologie"), SansChamp<Cardinal>("IdentMatiere")};
    Champs Place{SansChamp<Cardinal>("Place")};

    // The second argument is the size of the record in the file and has to match the fields.
    // Avant10_0_0 shows it: DureeDemande, the two numbers of Matiere and IdentRelationCours add 4
    // bytes each, and 84 + 16 makes 100.
    Forme Courante{*this, 84, {"Ident", Demandeur, "DomaineDemande", Besoin, Periode, Suivi, Cours, Transfert,
        Historique}};
    // These bases already have snapshots, so the duration, typology and subject are passed over
    // here and HistoriqueCours is read from the file.
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 100, {"Ident", Duree, Demandeur, "DomaineDemande", Matiere, Besoin,
        Periode, Suivi, Cours, SansChamp<Cardinal>("IdentRelationCours"), Transfert, Historique}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 96, {"Ident", Duree, Demandeur, "DomaineDemande", Matiere, Besoin, Periode,
        Place, Suivi, Cours, Transfert}};
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 92, {"Ident", Duree, Enseignant, "DomaineDemande", Matiere, Besoin, Periode,
        Place, Suivi, Cours, Transfert}};
    // This layout spells its fields out where the later ones use Suivi, because the states aren't
    // widened to 4 bytes and the person who handled the request is given by an old login, for
    // validated and refused requests. The calendar and the two texts aren't in the file and get
    // fixed values.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 102, {SansChamp<Integer>("Position"), "Ident", Enseignant, Duree,
        "DomaineDemande", Matiere, Besoin, Place, "EtatLorsDemande", "DateDemande", "EtatDemande", "DateReponse",
        Pour("EtatDemande", {tdrDemandeValidee, tdrDemandeRefusee}, {AncienLogin("TraiteePar")}), Cours,
        Vaut("NumeroCalendrier", 0), Vaut("CommentaireDemandeur", u""), Vaut("MotifTransfert", u"")}};

    // IDENTRESSOURCEDEMANDEUR has no foreign key: depending on GENREDEMANDEUR it names a resource
    // or a user, and a key can reference one table only.
    Sql Export{*this, "SYV_DEMANDERESERVATION",
        {{"IDENT", "Ident", NonNul}, {"GENREDEMANDEUR", "GenreDemandeur", 50},
         {"IDENTRESSOURCEDEMANDEUR", "NumeroDemandeur", NonNul}, {"DOMAINEDEMANDE", "DomaineDemande"},
         {"EFFECTIF", "Effectif"}, {"IDENTSITE", "NumeroSite", CleEtrangere("FK_DEMANDERESERVATIONSITE")},
         {"IDENTCALENDRIER", "NumeroCalendrier", CleEtrangere("FK_DEMANDERESERVCALENDRIER")},
         {"PERIODECALENDRIER", "PeriodeCalendrier", 50}, {"ETATLORSDEMANDE", "EtatLorsDemande", 50},
         {"DATEDEMANDE", "DateDemande"}, {"ETATDEMANDE", "EtatDemande", 50}, {"DATEREPONSE", "DateReponse"},
         {"IDENTTRAITEEPAR", "TraiteePar", CleEtrangere("FK_DEMANDERESERVTRAITEEPAR")},
         {"IDENTCOURS", "NumeroCours", CleEtrangere("FK_DEMANDERESERVATIONCOURS")},
         {"COMMENTAIREDEMANDEUR", "CommentaireDemandeur", 255}, {"MOTIFTRANSFERT", "MotifTransfert", 255},
         {"IDENTTRANSFERERPAR", "TransfererPar", CleEtrangere("FK_DEMANDERESERVTRANSFERPAR")},
         {"IDENTDEMRESHITOCOURS", "HistoriqueCours", CleEtrangere("FK_DEMANDERESERVHISTOCOURS")}},
        {ClePrimaire("PK_SYV_DEMANDERESERVATION"),
         DernieresCles({"FK_DEMANDERESERVTRAITEEPAR", "FK_DEMANDERESERVTRANSFERPAR", "FK_DEMANDERESERVCALENDRIER", "FK_DEMANDERESERVHISTOCOURS"})}};
    // clang-format on

    void ApresLecture(TypeDemandeReservation& ADemande, LectureArticle& ALecture) override {
        // From 9.0.0 on the file gives HistoriqueCours itself, and the code below would overwrite
        // it.
        if (!LitAuPlus(Avant9_0_0))
            return;
        // A pending request that has its course keeps this 0: it follows the live course. One that
        // was answered gets a snapshot, or 0 again when its creation fails.
        // AjouterAHistoriqueAvant900 tests for this 0 later.
        ADemande.HistoriqueCours = 0;
        if (ADemande.EtatDemande != tdrDemandeAttente)
            ADemande.HistoriqueCours = CreerHistoriqueAvant900(Base(), ADemande.Ident, CoursDemande(ALecture));
        else if (!ADemande.NumeroCours)
            ALecture.Abandonner(RS_DemandeSansCours);
    }
    TypeDemandeReservationHistoriqueCours CoursDemande(LectureArticle& ALecture) const {
        RegleIdent regleMatiere = Facultatif, regleTypologie = Facultatif;
        // True for the layout Avant9_0_0 alone, as the caller has already ruled out the newer
        // ones. There a subject that isn't found gives 0 and a typology that isn't found gives the
        // number of the typology "none"; the older layouts keep the plain optional rule. The
        // typology comes from a function because its number depends on the base.
        if (!LitAuPlus(Avant8_0_5)) {
            regleMatiere = Facultatif.Sinon(0);
            regleTypologie = Facultatif.Sinon(
                [](const TBaseXi& ABase) { return ABase.Xi<TXiTypologieCours>().NumeroTypologieAucune; });
        }
        TypeDemandeReservationHistoriqueCours cours{
            .DureeDemande = ALecture.Valeur<Integer>("DureeDemande"),
            .NumeroTypologie = NumeroDe("IdentTypologie", Table<TXiTypologieCours>, regleTypologie, ALecture),
            .NumeroMatiere = NumeroDe("IdentMatiere", Table<TXiMatiere>, regleMatiere, ALecture),
            .Place = ALecture.Valeur<Integer>("Place")};
        // The values have to be converted to the new time grid here, before the snapshot is
        // created from them.
        if (NetBase().EstDansEtat(ENB_ConversionGrille))
            ConvertirHistorique(cours, TConversionGrille(Base()));
        return cours;
    }
};
CLASSE_NET_TABLE(TNetDemandeReservation, TXiDemandeReservation, "DEMRESERVATION", 7, 0, 0, 0)
