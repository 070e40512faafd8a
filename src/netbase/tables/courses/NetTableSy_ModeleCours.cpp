/*
 * Reads, writes and exports course models. Both layouts begin with the same group Debut, and the
 * older one fills the fields it lacks with fixed values. On a change of time grid the default
 * unavailabilities and wishes, which are sets of places, are carried over to the new grid.
 */
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"

struct TNetModeleCours : NetTable<TypeModeleCours> {
    // clang-format off
    Champs Debut{"Ident", "Nom", IdentDe("ProprietaireModele", Table<TXiCopieUtilisateur>, Facultatif), "CoursMobile",
        "Fractionnement", IdentDe("NumeroTypologie", Table<TXiTypologieCours>, Obligatoire),
        IdentDe("NumeroPonderation", Table<TXiPonderation>, Obligatoire),
        IdentDe("NumeroSite", Table<TXiSite>, Facultatif), "Effectif", "Memo", "ProtectionCours",
        "AccesLimiteUtilProfil"};

    Forme Courante{*this, 55, {Debut, "RespectDesPauses", "PresenceObligatoire", "StatutExportationVindalor",
        "IndispoParDefaut", "VoeuParDefaut"}};
    // A model from before 10.0.0 stops after Debut, so it doesn't respect breaks, doesn't require
    // presence, gets SVD_ExporterNotation and starts with both place sets empty.
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 36, {Debut, Vaut("RespectDesPauses", false),
        Vaut("PresenceObligatoire", false), Vaut("StatutExportationVindalor", SVD_ExporterNotation),
        Vaut("IndispoParDefaut", TypeEnsembleInteger()), Vaut("VoeuParDefaut", TypeEnsembleInteger())}};

    // Some columns don't bear the name of their field, such as STATUSEXPORTATIONVINDALOR for
    // StatutExportationVindalor, so renaming one side doesn't rename the other.
    Sql Export{*this, "SYV_MODELECOURS",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 255},
         {"IDENTPROPRIETAIREMODELE", "ProprietaireModele", CleEtrangere("FK_MODELECOURSCOPIEUTILISATEUR")},
         {"COURSMOBILE", "CoursMobile"}, {"FRACTIONNEMENT", "Fractionnement", 50},
         {"IDENTTYPOLOGIE", "NumeroTypologie", NonNul, CleEtrangere("FK_MODELECOURSTYPOLOGIE")},
         {"IDENTPONDERATION", "NumeroPonderation", NonNul, CleEtrangere("FK_MODELECOURSPONDERATION")},
         {"IDENTSITE", "NumeroSite", CleEtrangere("FK_MODELECOURSSITE")}, {"EFFECTIF", "Effectif"},
         {"MEMO", "Memo", 255}, {"PROTECTIONCOURS", "ProtectionCours", 50},
         {"ACCESLIMITEUTILPROFIL", "AccesLimiteUtilProfil"}, {"RESPECTDESPAUSES", "RespectDesPauses"},
         {"PRESENCEOBLIGATOIRE", "PresenceObligatoire"}, {"STATUSEXPORTATIONVINDALOR", "StatutExportationVindalor", 50},
         {"INDISPOSPARDEFAUT", "IndispoParDefaut"}, {"VOEUPARDEFAUT", "VoeuParDefaut"}},
        {ClePrimaire("PK_SYV_MODELECOURS"),
         DernieresCles({"FK_MODELECOURSTYPOLOGIE", "FK_MODELECOURSSITE", "FK_MODELECOURSCOPIEUTILISATEUR"})}};
    // clang-format on

    void ConvertirGrilleHoraire(TypeModeleCours& AModele, const TConversionGrille& AGrille) override {
        // No test of the layout is needed: for an older model both sets are empty, and there is
        // nothing to move.
        AModele.IndispoParDefaut = AGrille.ConvertirPlaces(AModele.IndispoParDefaut);
        AModele.VoeuParDefaut = AGrille.ConvertirPlaces(AModele.VoeuParDefaut);
    }
};
CLASSE_NET_TABLE(TNetModeleCours, TXiModeleCours, "MODELECOURS", 8, 0, 5, 0)
