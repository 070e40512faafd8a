/*
 * Reads, writes and exports the links between resources and courses. After reading, a link takes
 * its kind from the resource, and a local link is refused on writing. Before and after an
 * operation on a link, its course is rewritten too.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(NetTableSy_RelationCours, RelationCoursLocale, u"Relation cours locale");

struct TNetRelationCours : NetTable<TypeRelationCours> {
    // clang-format off
    Forme Courante{*this, 20, {"Ident",
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroCours", Table<TXiCours>, Obligatoire), "DomaineRelation"}};

    Sql Export{*this, "SYV_REL_COURS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_COURSRESSOURCE")},
         {"IDENTCOURS", "NumeroCours", NonNul, CleEtrangere("FK_REL_COURSCOURS")},
         {"DOMAINERELATION", "DomaineRelation"}},
        {ClePrimaire("PK_SYV_REL_COURS")}};
    // clang-format on

    void ApresLiaison() override { FRessources = &Xi<TXiRessource>(); }

    void ApresLecture(TypeRelationCours& ARelation, LectureArticle&) override {
        // Genre isn't in the layout, so it comes from the resource table, which must be read
        // before this one; with an unknown resource it is left as it was.
        if (const TypeRessource* ressource = FRessources->GetArticle(ARelation.NumeroRessource))
            ARelation.Genre = ressource->Genre;
        ARelation.Persistance = epBase;
    }

    void AvantEcriture(const TypeRelationCours& ARelation) override {
        if (ARelation.Persistance == epLocale)
            throw EExceptionSerialisationArticle(Creer<TErreur>(RS_RelationCoursLocale));
    }

    // A change of a relation is one of its course.
    void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* AArticle) override {
        // The course is taken before the change, while the link still names it; a link moved to
        // another course reaches the new one in ApresOperationArticle.
        ReecrireCours(ANumero);
        NetTable::AvantOperationArticle(AOperation, ANumero, AArticle);
    }
    void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) override {
        NetTable::ApresOperationArticle(AOperation, ANumero);
        ReecrireCours(ANumero);
    }

private:
    void ReecrireCours(Cardinal ANumero) const {
        // Without a link under that number, as after a removal, there is no course to rewrite.
        if (const TypeRelationCours* relation = Xi<TXiRelationCours>().GetArticle(ANumero))
            Xi<TXiCours>().ReecrireCours(relation->NumeroCours);
    }

    // Set in ApresLiaison, which must run before the first ApresLecture; the table isn't owned
    // here.
    const TXiRessource* FRessources = nullptr;
};
CLASSE_NET_TABLE(TNetRelationCours, TXiRelationCours, "RELATIONCOURS")
