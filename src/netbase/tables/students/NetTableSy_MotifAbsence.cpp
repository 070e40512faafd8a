#include "interfaces/students/ServiceSy_MotifAbsence.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifInconnu, u"Motif non encore connu");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifExclusion, u"Exclusion temporaire");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifAvecCertificat, u"Maladie avec certificat");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifSansCertificat, u"Maladie sans certificat");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifTransport, u"Problème de transport");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifFamilial, u"Raison familiale");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifMedical, u"RDV médical extérieur");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifAdministratif, u"RDV administratif");
TEXTE_TRADUISIBLE(NetTableSy_MotifAbsence, MotifSansExcuses, u"Sans excuses");

struct TGestionnaireArticlesInitiauxMotifAbsence : TGestionnaireArticlesInitiauxSy {
    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (ANombreArticles)
            return;
        const struct {
            Chaine Libelle;
            TColor Couleur;  // blue, green, red
            bool EstJustifie;
            bool EstParDefaut = false;
        } motifs[] = {
            {RS_MotifInconnu, 0xC0'C0'C0, false, true}, {RS_MotifExclusion, 0x00'00'FF, true},
            {RS_MotifAvecCertificat, 0x00'FF'00, true}, {RS_MotifSansCertificat, 0x00'80'00, true},
            {RS_MotifTransport, 0xFF'00'00, true},      {RS_MotifFamilial, 0x00'FF'FF, true},
            {RS_MotifMedical, 0x40'80'00, true},        {RS_MotifAdministratif, 0x00'80'FF, true},
            {RS_MotifSansExcuses, 0x80'80'FF, false},   {RS_MotifJustifie, 0x80'FF'80, true},
            {RS_MotifInjustifie, 0x80'80'FF, false},
        };
        for (const auto& modele : motifs) {
            TypeMotifAbsence motif;
            Xi<TXiMotifAbsence>().ViderContenu(motif);
            motif.Libelle = modele.Libelle;
            motif.Couleur = modele.Couleur;
            motif.EstJustifie = modele.EstJustifie;
            motif.EstParDefaut = modele.EstParDefaut;
            Cardinal numero = 0;
            Essayer([&] { GetService<IServiceMotifAbsence>(Base().Proxies())->CreerSurModele(motif, numero); });
        }
    }
};

// clang-format off
struct TNetMotifAbsence : NetTable<TypeMotifAbsence> {
    Champs Debut{"Ident", "Couleur", "Libelle", "EstParDefaut", "EstJustifie",
        IdentDe("LettreTypeEleve", Table<TXiLettreType>, Facultatif)};
    Champs SMS{IdentDe("SMSTypeEleve", Table<TXiSMSType>, Facultatif)};

    Forme Courante{*this, 30, {Debut,
        IdentDe("LettreTypeResponsable", Table<TXiLettreType>, Facultatif), SMS,
        IdentDe("SMSTypeResponsable", Table<TXiSMSType>, Facultatif)}};
    Forme Avant10_0_1{*this, Avant(10, 0, 1), 22, {Debut, SMS, Vaut("LettreTypeResponsable", 0),
        Vaut("SMSTypeResponsable", 0)}};

    Sql Export{*this, "SYV_MOTIFABSENCE",
        {{"IDENT", "Ident", NonNul}, {"COULEUR", "Couleur", EnCouleur}, {"LIBELLE", "Libelle", 255},
         {"ESTPARDEFAUT", "EstParDefaut"}, {"ESTJUSTIFIE", "EstJustifie"},
         {"IDENTLETTRETYPEELEVE", "LettreTypeEleve", CleEtrangere("FK_MOTIFABSENCELETTRETYPEELEVE")},
         {"IDENTLETTRETYPERESPONSABLE", "LettreTypeResponsable", CleEtrangere("FK_MOTIFABSENCELETTRETYPERESP")},
         {"IDENTSMSTYPEELEVE", "SMSTypeEleve", CleEtrangere("FK_MOTIFABSENCESMSTYPEELEVE")},
         {"IDENTSMSTYPERESPONSABLE", "SMSTypeResponsable", CleEtrangere("FK_MOTIFABSENCESMSTYPERESP")}},
        {ClePrimaire("PK_SYV_MOTIFABSENCE"), IndexUnique("IX_SYV_MOTIFABSENCE", {"LIBELLE"}),
         DernieresCles({"FK_MOTIFABSENCELETTRETYPEELEVE", "FK_MOTIFABSENCESMSTYPERESP", "FK_MOTIFABSENCELETTRETYPERESP"})}};

    ArticlesInitiaux<TGestionnaireArticlesInitiauxMotifAbsence> Initiaux{*this};
};
// clang-format on
CLASSE_NET_TABLE(TNetMotifAbsence, TXiMotifAbsence, "MOTIFABSENCE", 10, 0, 0, 0)
