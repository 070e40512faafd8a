/*
 * Describes the rooms that a booking request asks for. Before 9.0.0 the same records held the
 * other resources of the request too, so ApresLecture sorts them: a relation stays here, moves to
 * the snapshot of the course, or is lost. Losses are gathered in FPertes, which ApresLiaison hands
 * to the converters of the base so that the user can be asked about them. The sorting reads the
 * state and the snapshot of the request, which must therefore have been read and converted
 * already.
 */
#include "netbase/engine/NetBase.h"
#include "netbase/forms/NetTable.h"
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"

TEXTE_TRADUISIBLE(NetTableSy_RelationDemandeReservationSalleInitiale, RelationHistoriqueCreee,
                  u"On a créé un relationdemandereservationhistoriquecoursressource");

struct TNetRelationDemandeReservationSalleInitiale : NetTable<TypeRelationDemandeReservationSalleInitiale> {
    // clang-format off
    Champs Debut{"Ident", IdentDe("NumeroDemandeReservation", Table<TXiDemandeReservation>, Obligatoire),
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire)};
    // The domain is still in the file but has no field in the record: it is passed over in the
    // current layout and fetched by PasserAHistorique in the old one.
    Champs Fin{SansChamp<TypeDomaine>("DomaineRessource"), "EtatRessourceDemande"};

    Forme Courante{*this, 21, {Debut, Fin}};
    // Has the same fields and size as Courante. It exists so that LitAuPlus(Avant9_0_0) can tell
    // an old record, which has to be sorted, from a current one.
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 21, {Debut, Fin}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 17, {SansChamp<Integer>("Position"), Debut, "EtatRessourceDemande"}};

    Sql Export{*this, "SYV_REL_DEMANDERESSALLEINITIAL",
        {{"IDENT", "Ident", NonNul},
         {"IDENTDEMANDERESERVATION", "NumeroDemandeReservation", NonNul, CleEtrangere("FK_DEMANDERESRESSEDEMANDERES")},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_DEMANDERESERVATIONRESSRESS")},
         {"ETATRESSOURCEDEMANDE", "EtatRessourceDemande", 50}},
        {ClePrimaire("PK_SYV_DEMANDERESERVATIONRESS")}};
    // clang-format on

    void ApresLiaison() override {
        TDictionnaireConvertisseurs* convertisseurs = NetBase().GetConvertisseurs();
        // FPertes is registered while still empty and filled as the records are read. It is the
        // same object on both sides, and its text stays empty if nothing was lost.
        if (convertisseurs && LitAuPlus(Avant9_0_0))
            convertisseurs->AjouterTranslateur(IAvertissementConversion::NomConvertisseur, FPertes);
    }

    // The old layouts held all the resources of a request. Those that are no room asked for belong to the snapshot of its
    // course.
    void ApresLecture(TypeRelationDemandeReservationSalleInitiale& ARelation, LectureArticle& ALecture) override {
        if (!LitAuPlus(Avant9_0_0))
            return;
        // The order of the cases matters. A relation without a request is lost before anything is
        // asked of that request. Next, of two rooms of a pending request, the first one read stays
        // and the second is lost. What is left moves to the snapshot if it is no room, or if its
        // state lies beyond erd_InitialProblemes, a comparison that depends on the order of that
        // enumeration.
        bool estSalle = Xi<TXiRessource>().GenreRessource(ARelation.NumeroRessource) == Salle;
        if (!ARelation.NumeroDemandeReservation)
            Perdre(calDemandeAvecPasDeCoursAssocieAvant900, ALecture);
        else if (estSalle && AttendDejaUneSalle(ARelation.NumeroDemandeReservation))
            Perdre(calDemandeAvecPlusieurSalleAvant900, ALecture);
        else if (!estSalle || ARelation.EtatRessourceDemande > erd_InitialProblemes)
            PasserAHistorique(ARelation, ALecture);
    }

private:
    void PasserAHistorique(const TypeRelationDemandeReservationSalleInitiale& ARelation,
                           LectureArticle& ALecture) const {
        const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ARelation.NumeroDemandeReservation);
        // The layout before 8.0.0 has no domain for a resource, so that of the request stands in.
        // A pending request has HistoriqueCours 0, and then nothing is added to a snapshot.
        AjouterAHistoriqueAvant900(
            Base(), demande, ARelation.NumeroRessource,
            Lit(Avant9_0_0) ? ALecture.Valeur<TypeDomaine>("DomaineRessource") : demande.DomaineDemande);
        // The record is given up in both cases, as it must not stay among the rooms asked for.
        ALecture.Abandonner(RS_RelationHistoriqueCreee);
    }
    // An unknown request gives an empty record here instead of an error.
    bool AttendDejaUneSalle(Cardinal ADemande) const {
        return Xi<TXiDemandeReservation>().GetArticleOuVide(ADemande).EtatDemande == tdrDemandeAttente &&
               !Xi<TXiRelationDemandeReservationSalleInitiale>().SallesInitialesDeLaDemande(ADemande).empty();
    }
    void Perdre(TypeConvertionDemandeReservationAvant900 ARaison, LectureArticle& ALecture) const {
        FPertes->AddRaison(ARaison);
        ALecture.Abandonner(RS_RelationSansDemande);
    }

    // One object for the whole table, so that a reason met several times still makes one message.
    const Ref<TConvertionDemandeReservationAvant900> FPertes = Creer<TConvertionDemandeReservationAvant900>();
};
CLASSE_NET_TABLE(TNetRelationDemandeReservationSalleInitiale, TXiRelationDemandeReservationSalleInitiale,
                 "DEMRESERVATIONRESSOURCE", 7, 0, 0, 0)
