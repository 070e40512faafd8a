/*
 * Reads sent SMS messages from the current layout or from two older ones and exports them to the
 * SQL table SYV_SMSENVOYE. The two later layouts are put together from shared groups of fields,
 * and ApresLecture fills in the names and the template label that a base from before 8.0.0 doesn't
 * hold.
 */
#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "objects/tables/documents/TableSy_SMSType.h"

struct TNetSMSEnvoye : NetTableMessage<TypeSMSEnvoyeCP> {
    // clang-format off
    Champs Modele{IdentDe("NumeroSMSType", Table<TXiSMSType>, Facultatif)};
    // The groups are cut where the two later layouts insert a number: the target's after Debut,
    // the recipient's after Destinataire.
    Champs Debut{"Ident", "VDSMID", "DateEnvoi", "_GenreCible", "NomCible", "NomClasseCible"};
    Champs Destinataire{"_GenreDestinataire", "NomDestinataire", "TelDestinataire"};
    Champs Envoi{"LibelleSMSType", Modele, "Texte", "CodeStatut", "Erreur", "Cout"};

    Forme Courante{*this, 78, {Debut, Individu("NumeroCible", "_GenreCible"), Destinataire,
        Individu("NumeroDestinataire", "_GenreDestinataire"), Envoi, "ProduitEnvoyeur", "EstExtrait"}};
    // Both individuals are Facultatif here, whereas the old layouts of letters have them
    // Obligatoire.
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 81, {Debut, AncienIndividu("NumeroCible", "_GenreCible", Facultatif),
        Destinataire, AncienIndividu("NumeroDestinataire", "_GenreDestinataire", Facultatif), Envoi,
        En4Octets("ProduitEnvoyeur"), "EstExtrait"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 335, {"Ident", Ansi("VDSMID", 15), "DateEnvoi",
        DestinataireAvant8_0_0(Facultatif), Modele, Ansi("TelDestinataire", 20), "CodeStatut", Ansi("Erreur", 100),
        "Cout", Ansi("Texte", 160), Vaut("ProduitEnvoyeur", PQ_SYLVARO), Vaut("EstExtrait", true)}};

    // VDSMID is unique on its own, so no two exported messages may share one.
    Sql Export{*this, "SYV_SMSENVOYE",
        {{"IDENT", "Ident", NonNul}, {"VDSMID", "VDSMID", 15, NonNul}, {"DATEENVOI", "DateEnvoi"},
         {"GENRECIBLE", "_GenreCible"}, {"NOMCIBLE", "NomCible", 30}, {"NOMCLASSECIBLE", "NomClasseCible", 73},
         {"IDENTCIBLE", "NumeroCible"}, {"GENREDESTINATAIRE", "_GenreDestinataire"},
         {"NOMDESTINATAIRE", "NomDestinataire", 30}, {"TELDESTINATAIRE", "TelDestinataire", 20},
         {"IDENTDESTINATAIRE", "NumeroDestinataire", NonNul}, {"LIBELLESMSTYPE", "LibelleSMSType", 20},
         {"IDENTSMSTYPE", "NumeroSMSType", NonNul, CleEtrangere("FK_SMSSMSType")}, {"TEXTE", "Texte", 160},
         {"CODESTATUT", "CodeStatut"}, {"ERREUR", "Erreur", 100}, {"COUT", "Cout"}, {"ESTEXTRAIT", "EstExtrait"}},
        {ClePrimaire("PK_SYV_SMSENVOYE"), IndexUnique("IX_SYV_SMSENVOYE", {"VDSMID"})}};
    // clang-format on

    void ApresLecture(TypeSMSEnvoyeCP& ASMS, LectureArticle&) override {
        if (!Lit(Avant8_0_0))
            return;
        NommerDestinataireEtCible(ASMS);
        // A message without a template, or whose template isn't found, takes the label of an empty
        // record instead of raising an error.
        ASMS.LibelleSMSType = Xi<TXiSMSType>().GetArticleOuVide(ASMS.NumeroSMSType).Libelle;
    }
};
CLASSE_NET_TABLE(TNetSMSEnvoye, TXiSMSEnvoye, "SMSENVOYE", 7, 0, 0, 0)
