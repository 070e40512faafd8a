#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"

struct TNetRelationRessources : NetTable<TypeRelationRessources> {
    // clang-format off
    Champs Lien{"Ident", IdentDe("NumeroRessource1", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroRessource2", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 12, {Lien}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 13, {Lien, SansChamp<Boolean>("Obligatoire")}};

    Sql Export{*this, "SYV_REL_RESSOURCES",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCE1", "NumeroRessource1", NonNul, CleEtrangere("FK_REL_RESSOURCESRESS1")},
         {"IDENTRESSOURCE2", "NumeroRessource2", NonNul, CleEtrangere("FK_REL_RESSOURCESRESS2")}},
        {ClePrimaire("PK_SYV_REL_RESSOURCES"),
         IndexUnique("IX_SYV_REL_RESSOURCES", {"IDENTRESSOURCE1", "IDENTRESSOURCE2"})}};
    // clang-format on

    void ApresLecture(TypeRelationRessources& ALien, LectureArticle& ALecture) override {
        Decrire(ALien.NumeroRessource1, ALien.GenreRessource1, ALien.CodeRessource1, ALien.NomRessource1);
        Decrire(ALien.NumeroRessource2, ALien.GenreRessource2, ALien.CodeRessource2, ALien.NomRessource2);
        if (ALecture.Operation == OA_Creation) {
            ALien.EstExtrait = false;
            ALien.EstVisualisable = true;
        }
    }

    void Decrire(Cardinal ARessource, TypeGenreRessource& AGenre, Chaine& ACode, Chaine& ANom) const {
        if (const TypeRessource* ressource = Xi<TXiRessource>().GetArticle(ARessource)) {
            AGenre = ressource->Genre;
            ACode = ressource->Code;
            ANom = ressource->Nom;
        }
    }
};
CLASSE_NET_TABLE(TNetRelationRessources, TXiRelationRessources, "RELATIONRESSOURCES")
