/*
 * Stores and exports the programmes, and keeps the subject that older bases stored in them. That
 * subject no longer has a field in the article, so it goes into the inherited map, from which the
 * table of relations between programmes and resources takes it. The programmes must therefore be
 * read before those relations.
 */
#include "netbase/forms/NetTable.h"
#include "netbase/tables/curricula/MatieresDesProgrammes.h"
#include "objects/tables/curricula/TableSy_Programme.h"

struct TXiMatiere;

struct TNetProgramme : NetTable<TypeProgramme>, TMatieresDesProgrammes {
    // clang-format off
    Champs Ressource{IdentDe("NoRessource", Table<TXiRessource>, Obligatoire)};
    // Read from the record without being put in the article; ApresRangement fetches it by this
    // name.
    Champs Matiere{SansChamp<Cardinal>("IdentMatiere")};
    Champs Deploye{SansChamp<Boolean>("EstDeploye")};

    Forme Courante{*this, 13, {"Ident", "Nom", Ressource, Deploye}};
    Forme Avant8_0_4{*this, Avant(8, 0, 4), 17, {"Ident", "Nom", Ressource, Matiere, Deploye}};
    // The gaps are padding and must stay for the sizes to agree: 4 + 41 + 3 + 4 + 4 + 1 + 3 = 60.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 60, {"Ident", Ansi("Nom", 40), Trou(3), Ressource, Matiere, Deploye,
        Trou(3)}};

    // EstDeploye isn't a field of the article, so its column comes from the stored value.
    Sql Export{*this, "SYV_PROGRAMME",
        {{"IDENT", "Ident", NonNul}, {"NOM", "Nom", 40, NonNul},
         {"IDENTRESSOURCE", "NoRessource", NonNul, CleEtrangere("FK_PROGRAMMERESSOURCE")},
         {"ESTDEPLOYE", Stockee{"EstDeploye"}}},
        {ClePrimaire("PK_SYV_PROGRAMME"), IndexUnique("IX_SYV_PROGRAMME", {"NOM", "IDENTRESSOURCE"})}};
    // clang-format on

    void ApresRangement(Cardinal ANumero, const TypeProgramme&, LectureArticle& ALecture) override {
        // The map is keyed by the number of the programme, which is known once the article is in
        // its place. A programme without a subject gets 0.
        if (LitAuPlus(Avant8_0_4))
            MatiereDuProgramme[ANumero] = NumeroDe("IdentMatiere", Table<TXiMatiere>, Facultatif, ALecture);
    }
};
CLASSE_NET_TABLE(TNetProgramme, TXiProgramme, "PRO", 7, 0, 0, 0)
