/*
 * Stores and exports the links between programmes and resources, each with an optional subject.
 * Older bases kept the subject in the programme, so for them it is fetched from the map that the
 * table of programmes filled while it was read. That table must come first.
 */
#include "netbase/forms/NetTable.h"
#include "netbase/tables/curricula/MatieresDesProgrammes.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"

struct TNetRelationProgrammeRessource : NetTable<TypeRelationProgrammeRessource> {
    // clang-format off
    Champs Debut{"Ident", IdentDe("NumeroProgramme", Table<TXiProgramme>, Obligatoire)};
    // Kept apart from Debut because the current form puts the subject between the two.
    Champs Ressource{IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 20, {Debut,
        IdentDe("NumeroMatiere", Table<TXiMatiere>, Facultatif), Ressource, "IdentRPR"}};
    // No subject is stored here, and IdentRPR is set to 1 without being read, hence three fields
    // of 4 bytes.
    Forme Avant8_0_4{*this, Avant(8, 0, 4), 12, {Debut, Ressource, Vaut("IdentRPR", 1)}};

    Sql Export{*this, "SYV_REL_PROGRAMMERESSOURCE",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROGRAMME", "NumeroProgramme", NonNul, CleEtrangere("FK_RELPROGRAMMERESSPROGRAMME")},
         {"IDENTMATIERE", "NumeroMatiere", CleEtrangere("FK_RELPROGRAMMERESSMATIERE")},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_RELPROGRAMMERESSRESSOURCE")},
         {"IDENTRPR", "IdentRPR"}},
        {ClePrimaire("PK_SYV_RELPROGRAMMERESSOURCE"),
         IndexUnique("IX_SYV_RELPRGRRESSETMATIERE", {"IDENTPROGRAMME", "IDENTMATIERE", "IDENTRPR", "IDENTRESSOURCE"})}};
    // clang-format on

    void ApresLecture(TypeRelationProgrammeRessource& ARelation, LectureArticle&) override {
        // The current form has already read its own subject, which must not be overwritten.
        if (!Lit(Avant8_0_4))
            return;
        // The cast goes through the shared base because the class of the programmes is local to
        // its own source file. It gives null if the neighbour doesn't have that base.
        auto* programmes = dynamic_cast<TMatieresDesProgrammes*>(Voisine(u"PRO"));
        // If programme 3 had subject 7, each of its relations gets 7. A programme that isn't in
        // the map gives 0, and the lookup adds it with that value.
        ARelation.NumeroMatiere = programmes ? programmes->MatiereDuProgramme[ARelation.NumeroProgramme] : 0;
    }
};
CLASSE_NET_TABLE(TNetRelationProgrammeRessource, TXiRelationProgrammeRessource, "RELATIONPROGRAMMERESSOURCE", 7, 0, 0,
                 0)
