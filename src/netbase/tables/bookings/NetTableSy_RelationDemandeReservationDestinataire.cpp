/*
 * Describes the link between a booking request and a user or group it is addressed to. Records
 * older than 8.0.0 are checked against the requests before they are read. For bases older than
 * 10.0.1, ApresLiaison also registers a converter that runs once the reading is over and removes
 * the users who are already reached through their group.
 */
#include "netbase/engine/NetBase.h"
#include "netbase/forms/NetTable.h"
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"

// A request used to be addressed to the members of a group as well as to the group.
class TConvertisseurDroitsAccesDemandeAvant10_0_1 : public Implemente<TObjetInterfacable, IConvertisseurPostLecture> {
public:
    explicit TConvertisseurDroitsAccesDemandeAvant10_0_1(const TBaseXi& ABase) : FBase(ABase) {}

    // Has to wait until the tables are read, since the relation to a group may come after those to
    // its members. If request 12 is addressed to group 3 and to user 5 of that group, the relation
    // to user 5 is deleted. If it is addressed to user 5 alone, the relation stays.
    void ExecuterPostLecture() override {
        auto& relations = FBase.Xi<TXiRelationDemandeReservationDestinataire>();
        const auto& utilisateurs = FBase.Xi<TXiCopieUtilisateur>();
        for (Cardinal numero : relations.TousLesNumeros()) {
            const auto& relation = relations.GetArticleOuErreur(numero);
            if (relation.Destinataire.Genre != User)
                continue;
            // The user may be unknown, in which case there is no group to compare with and the
            // relation is kept.
            const TypeCopieUtilisateur* utilisateur = utilisateurs.GetArticle(relation.Destinataire.NumeroAdministre);
            if (utilisateur && relations.RelationDestinataire(relation.NumeroDemandeReservation,
                                                              TypeAdministre{Grp, utilisateur->NoCopieGroupe}))
                relations.Supprimer(numero);
        }
    }

private:
    // Held by reference, so the base has to outlive the converter.
    const TBaseXi& FBase;
};

struct TNetRelationDemandeReservationDestinataire : NetTable<TypeRelationDemandeReservationDestinataire> {
    // clang-format off
    Champs Debut{"Ident", IdentDe("NumeroDemandeReservation", Table<TXiDemandeReservation>, Obligatoire)};

    // The two numbers take 8 of the 13 bytes, which leaves 5 for the kind and the number of the
    // addressee.
    Forme Courante{*this, 13, {Debut, Administre("Destinataire")}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 49, {SansChamp<Integer>("Position"), Debut,
        AdministreAnsi("Destinataire")}};

    // One field feeds three columns: the kind is always written, and the number goes to the user
    // or the group column according to that kind, so that each can have its own foreign key.
    Sql Export{*this, "SYV_REL_DEMANDERESDESTIN",
        {{"IDENT", "Ident", NonNul},
         {"IDENTDEMANDERESERVATION", "NumeroDemandeReservation", NonNul, CleEtrangere("FK_DEMANDERESDESTINDEMANDERES")},
         {"GENREDESTINATAIRE", "Destinataire", 25, NonNul},
         {"IDENTUTILISATEUR", "Destinataire", SiUtilisateur, CleEtrangere("FK_DEMANDERESDESTIN_USER")},
         {"IDENTGROUPE", "Destinataire", SiGroupe, CleEtrangere("FK_DEMANDERESDESTIN_GRPUSER")}},
        {ClePrimaire("PK_SYV_DEMANDERESDESTIN")}};
    // clang-format on

    void ApresLiaison() override {
        TDictionnaireConvertisseurs* convertisseurs = NetBase().GetConvertisseurs();
        // Compares versions instead of asking for a layout, because no layout changed at 10.0.1: a
        // base of 10.0.0 is read with Courante and still needs the conversion. Without a
        // dictionary of converters nothing is registered.
        if (convertisseurs && NetBase().GetVersion() < Avant(10, 0, 1).Version())
            convertisseurs->AjouterTranslateur(u"ConvDroitAccesDemandeReservationAvant10_0_1",
                                               Creer<TConvertisseurDroitsAccesDemandeAvant10_0_1>(Base()));
    }

    void AvantLecture(TypeRelationDemandeReservationDestinataire&, LectureArticle& ALecture) override {
        // Runs before the fields are resolved, so a relation whose request can't be found is
        // abandoned before the mandatory rule of NumeroDemandeReservation applies to it.
        if (Lit(Avant8_0_0))
            AbandonnerSansDemande(Base(), ALecture);
    }
};
CLASSE_NET_TABLE(TNetRelationDemandeReservationDestinataire, TXiRelationDemandeReservationDestinataire,
                 "DEMRESERVATIONDESTINATAIRE", 7, 0, 0, 0)
