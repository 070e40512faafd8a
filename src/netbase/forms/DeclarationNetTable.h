#pragma once
// All that a table's file declares, with its articles as raw memory: its layouts, of which the version of the base picks
// one, its SQL form, the manager of its initial articles, and its own steps. NetTable.h gives it the table's type, and
// TNetXiTrans puts it into a network base.
#include "foundation/product/Type_ProduitOrvane.h"
#include "netbase/forms/FormeNet.h"
#include "netbase/forms/GestionnaireArticlesInitiauxSy.h"
#include "netbase/forms/fields/ChampsIdent.h"
#include "netbase/forms/sql/FormeSql.h"

class TConversionGrille;
class TDeclarationNetTable;

// What the ordered list of a network base names.
struct ClasseNetTable {
    const char* NomClasse;
    CleTable ClasseXi;
    const char* Nom;  // that of the data item
    std::unique_ptr<TDeclarationNetTable> (*Creer)();
    std::array<Byte, 4> VersionMinimale = {};  // zeros where every base has the table
};

// The article that is being read, for the table's own steps.
struct LectureArticle {
    const TEnregistrementNet& Enregistrement;
    TypeOperationArticle Operation;   // a creation when the base is read
    Ref<IResultat> Erreur = nullptr;  // a TErreurAbandonLectureArticle leaves the article out

    // A stored value, by the name of its field or by its own. Each is a search: not for the fields of a large table.
    template <class V>
    V Valeur(std::string_view ANom) const {
        return Enregistrement.Valeur(ANom).Comme<V>();
    }
    Chaine Texte(std::string_view ANom) const { return Enregistrement.Valeur(ANom).EnTexte(); }

    // Leaves the article out, without an error. Before its fields are read, they aren't.
    void Abandonner(const Chaine& ARaison);
};

class TDeclarationNetTable {
public:
    virtual ~TDeclarationNetTable();
    TDeclarationNetTable(const TDeclarationNetTable&) = delete;

    // The first version of that product's bases that has the table.
    virtual TypeVersion VersionMinimale(const ClasseNetTable& AClasse, TypeProduitOrvane AProduit) const;
    // A table without a current layout ends with its last one.
    bool EstObsolete(const TypeVersion& AVersion) const;
    // Null for a table without initial articles.
    std::unique_ptr<TGestionnaireArticlesInitiauxSy> CreerGestionnaire() const;
    // Picks the layout, and finds the tables that it names. Raises when a layout's fields don't add up to its size.
    void Lier(TNetBase& ANetBase, TXiClientServeur_* ATable);

    const DescripteurRecord& Record() const { return FRecord; }
    const std::vector<TFormeNet*>& Formes() const { return FFormes; }
    const TFormeNet& FormeLue() const { return *FFormeLue; }

    // Both answer what couldn't be converted. Only the current layout can be written: an old one raises EAbstractError.
    Ref<IResultat> DeserialiserArticle(const TEnregistrementNet& AEnregistrement, void* AArticle,
                                       TypeOperationArticle AOperation);
    Ref<IResultat> SerialiserArticle(const void* AArticle, TEnregistrementNet& AEnregistrement);
    Ref<IResultat> ApresLectureArticle(const TEnregistrementNet& AEnregistrement, Cardinal ANumero,
                                       const void* AArticle);

    // False for a table without SQL form, or in an old layout.
    bool DecrireStructureSQL(const TStructuresDecrites& ADecrites, TStructureTable& ATable) const;
    void RemplirLigneSQL(TStructureTable& ALigne, const TEnregistrementNet& AEnregistrement) const;

    // Around each change of an article, but not while the base is read. These two publish it.
    virtual void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* AArticle);
    virtual void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero);
    // Around the whole table; the second comes after its initial articles.
    virtual void AvantDeserialisation() {}
    virtual void ApresDeserialisation() {}
    virtual void ApresSerialisation() {}

protected:
    explicit TDeclarationNetTable(const DescripteurRecord& ARecord);

    // For a table that several products share, and that each has from a major version of its own; the others always.
    static TypeVersion VersionDuProduit(TypeProduitOrvane AProduit,
                                        std::initializer_list<std::pair<TypeProduitOrvane, Byte>> AVersions);

    // When the table has been put into its base.
    virtual void ApresLiaison() {}

    TNetBase& NetBase() const { return *FNetBase; }
    TBaseXi& Base() const { return *FBase; }
    // A search each time: what each article needs is kept from ApresLiaison on.
    template <class T>
    T& Xi() const {
        return FBase->Xi<T>();
    }
    // The declaration of an earlier table of the base, null when it has none of that name.
    TDeclarationNetTable* Voisine(VueChaine ANom) const;

    // Whether articles are read in that layout; in that one or an older one.
    bool Lit(const TFormeNet& AForme) const { return FFormeLue == &AForme; }
    bool LitAuPlus(const TFormeNet& AForme) const;
    // For an ident that the layout keeps without a field.
    Cardinal NumeroDe(std::string_view AValeur, CleTable ATable, const RegleIdent& ARegle,
                      LectureArticle& ALecture) const;

    // For the members of a table.
    void DeclarerForme(TFormeNet& AForme) { FFormes.push_back(&AForme); }
    void DeclarerSql(const TFormeSql& ASql) { FSql = &ASql; }
    void DeclarerGestionnaire(std::unique_ptr<TGestionnaireArticlesInitiauxSy> (*ACreer)()) {
        FCreerGestionnaire = ACreer;
    }

private:
    // The steps of NetTable.h, without their type.
    virtual void AvantLecture_(void* AArticle, LectureArticle& ALecture) = 0;
    virtual void ApresLecture_(void* AArticle, LectureArticle& ALecture) = 0;
    virtual void ConvertirGrilleHoraire_(void* AArticle, const TConversionGrille& AGrille) = 0;
    virtual void ApresRangement_(Cardinal ANumero, const void* AArticle, LectureArticle& ALecture) = 0;
    virtual void AvantEcriture_(const void* AArticle) = 0;

    const DescripteurRecord& FRecord;
    std::vector<TFormeNet*> FFormes;
    const TFormeSql* FSql = nullptr;
    std::unique_ptr<TGestionnaireArticlesInitiauxSy> (*FCreerGestionnaire)() = nullptr;

    TNetBase* FNetBase = nullptr;
    TBaseXi* FBase = nullptr;
    TXiClientServeur_* FTable = nullptr;  // null for one that only old bases have
    TFormeNet* FFormeLue = nullptr;
};
