#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"

struct TXiCursus;
struct TXiEleve;
struct TXiModule;

struct TNetRelationFamille : NetTable<TypeRelationFamille> {
    // clang-format off
    Champs Classee{
        IdentSelon("NumeroElement", "GenreFamille", {Table<TXiMatiere>, Table<TXiRessource>, Table<TXiRessource>,
            Table<TXiEleve>, Table<TXiRessource>, Table<TXiCursus>, Table<TXiModule>, Table<TXiCours>},
            {.Lecture = Obligatoire, .Ecriture = Obligatoire, .AutresGenres = Table<TXiRessource>})};

    Forme Courante{*this, 17, {"Ident", Classee, "GenreFamille",
        IdentDe("NumeroFamille", Table<TXiFamille>, Obligatoire),
        IdentDe("NumeroSousFamille", Table<TXiSousFamille>, Obligatoire)}};

    Sql Export{*this, "SYV_REL_FAMILLE",
        {{"IDENT", "Ident", NonNul}, {"IDENTELEMENT", "NumeroElement", NonNul}, {"GENREFAMILLE", "GenreFamille", 50},
         {"IDENTFAMILLE", "NumeroFamille", NonNul, CleEtrangere("FK_REL_FAMILLEFAMILLE")},
         {"IDENTSOUSFAMILLE", "NumeroSousFamille", NonNul, CleEtrangere("FK_REL_FAMILLESOUSFAMILLE")}},
        {ClePrimaire("PK_SYV_REL_FAMILLE"),
         IndexUnique("IX_SYV_REL_FAMILLE", {"IDENTELEMENT", "IDENTFAMILLE", "GENREFAMILLE", "IDENTSOUSFAMILLE"})}};
    // clang-format on

    // A change of a course's families is one of that course.
    void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* AArticle) override {
        ReecrireCours(ANumero);
        NetTable::AvantOperationArticle(AOperation, ANumero, AArticle);
    }
    void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) override {
        NetTable::ApresOperationArticle(AOperation, ANumero);
        ReecrireCours(ANumero);
    }
    void ReecrireCours(Cardinal ANumero) const {
        const TypeRelationFamille* relation = Xi<TXiRelationFamille>().GetArticle(ANumero);
        if (relation && relation->GenreFamille == GF_Cours)
            Xi<TXiCours>().ReecrireCours(relation->NumeroElement);
    }
};
CLASSE_NET_TABLE(TNetRelationFamille, TXiRelationFamille, "RELATIONFAMILLE")
