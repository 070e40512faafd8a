#pragma once
// What the file of a table's stored form includes. Such a file says only what is the table's own:
//
//     struct TXiCopieUtilisateur;
//
//     struct TNetCursus : NetTable<TypeCursus> {
//         Forme Courante{*this, 16, {"Ident", "Libelle", "Code", IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, Facultatif)}};
//         Forme Avant8_0_0{*this, Avant(8, 0, 0), 76, {"Ident", Ansi("Libelle", 50), Ansi("Code", 20), Vaut("Proprietaire", 0)}};
//         Sql Export{*this, "SYV_CURSUS",
//                    {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50}, {"IDENTPROPRIO", "Proprietaire", CleEtrangere("FK_P")}},
//                    {ClePrimaire("PK_SYV_CURSUS"), IndexUnique("IX_SYV_CURSUS", {"LIBELLE"})}};
//     };
//     CLASSE_NET_TABLE(TNetCursus, TXiCursus, "CURSUS")  // then the minimal version, where there is one: 8, 0, 0, 0
//
// A layout lists its values in their order, and gives its size, which is checked. A bare name is a field stored as its
// type says: a record or an array field by field. A base is read in the first layout whose threshold it is below.
// This layer only checks the names; sql/FormeSql.h tells what a column may say.
#include "netbase/forms/DeclarationNetTable.h"
#include "netbase/forms/fields/ChampsUtilisateur.h"
#include "netbase/forms/fields/NetHelperSy_Adresse.h"
#include "netbase/forms/fields/SortesDeChamps.h"

template <class T>
class NetTable : public TDeclarationNetTable {
public:
    NetTable() : TDeclarationNetTable(RecordDe<T>) {}

protected:
    // The table's own steps for one article, in their order. Reading starts from a new article, or from the one that is
    // modified; what a step can't convert goes to ALecture.Erreur.
    virtual void AvantLecture(T& /*AArticle*/, LectureArticle& /*ALecture*/) {}
    virtual void ApresLecture(T& /*AArticle*/, LectureArticle& /*ALecture*/) {}
    // Only where the base is opened with another time grid.
    virtual void ConvertirGrilleHoraire(T& /*AArticle*/, const TConversionGrille& /*AGrille*/) {}
    // Only while the base is read: the article is in its table.
    virtual void ApresRangement(Cardinal /*ANumero*/, const T& /*AArticle*/, LectureArticle& /*ALecture*/) {}
    // Raises EExceptionSerialisationArticle for an article that must not be written.
    virtual void AvantEcriture(const T& /*AArticle*/) {}

    struct Element : ElementForme {
        consteval Element(const char* ANom) : ElementForme{NomChamp<T>(ANom).Nom} {}
        Element(const TChampsNet& AChamps) : ElementForme{nullptr, &AChamps} {}
    };
    using Elements = std::initializer_list<Element>;

    // The members of a table.
    struct Forme : TFormeNet {
        Forme(NetTable& ATable, Cardinal ATaille, Elements AElements)
            : Forme(ATable, std::nullopt, ATaille, AElements) {}
        Forme(NetTable& ATable, std::optional<Avant> ASeuil, Cardinal ATaille, Elements AElements)
            : TFormeNet(ASeuil, ATaille, Champs(AElements)) {
            ATable.DeclarerForme(*this);
        }
    };
    // Values that several layouts share: "Champs Debut{...};" before them, and Debut in each.
    struct Champs : TChampsNet {
        Champs(Elements AElements) {
            for (const Element& element : AElements)
                AjouterElement(*this, Decrit<T>::Type, element);
        }
    };
    template <class G>
    struct ArticlesInitiaux {
        ArticlesInitiaux(NetTable& ATable) {
            ATable.DeclarerGestionnaire(
                []() -> std::unique_ptr<TGestionnaireArticlesInitiauxSy> { return std::make_unique<G>(); });
        }
    };

    // A column names a field, or Stockee("…") a value that has none.
    struct Stockee {
        const char* Nom;
    };
    struct Colonne : ColonneSql {
        Colonne(const char* ANom, NomChamp<T> AChamp, OptionColonne A1 = {}, OptionColonne A2 = {},
                OptionColonne A3 = {})
            : ColonneSql(ANom, AChamp.Nom, A1, A2, A3) {}
        Colonne(const char* ANom, Stockee AValeur, OptionColonne A1 = {}, OptionColonne A2 = {}, OptionColonne A3 = {})
            : ColonneSql(ANom, AValeur.Nom, A1, A2, A3) {}
    };
    struct Sql : TFormeSql {
        Sql(NetTable& ATable, const char* ANom, std::initializer_list<Colonne> AColonnes,
            std::initializer_list<ContrainteSql> AContraintes)
            : TFormeSql(ANom, AContraintes) {
            for (const Colonne& colonne : AColonnes)
                Ajouter(colonne);
            ATable.DeclarerSql(*this);
        }
    };

    // The kinds of fields.
    //
    // The number of an article, stored as its ident: Obligatoire or Facultatif, perhaps with .Sinon(0) or
    // .Sinon(function of the base); one rule, or {.Lecture = …, .Ecriture = …}.
    static TChampsNet IdentDe(NomChampCardinal<T> AChamp, CleTable ATable, const ReglesIdent& ARegles) {
        return ChampIdent(Cible(AChamp), ATable, ARegles);
    }
    static TChampsNet IdentDe(NomChampCardinal<T> AChamp, CleTable ATable,
                              const std::same_as<RegleIdent> auto& ARegle) {
        return IdentDe(AChamp, ATable, ReglesIdent{ARegle, ARegle});
    }
    // In the table that another field's kind ranks, wherever that field stands in the layout.
    static TChampsNet IdentSelon(NomChampCardinal<T> AChamp, NomChamp<T> AGenre,
                                 std::initializer_list<CleTable> ATables, const ReglesIdent& ARegles) {
        return ChampIdentSelonGenre(Cible(AChamp), Cible(AGenre), ATables, ARegles);
    }
    static TChampsNet IdentSelon(NomChampCardinal<T> AChamp, NomChamp<T> AGenre,
                                 std::initializer_list<CleTable> ATables, const std::same_as<RegleIdent> auto& ARegle) {
        return IdentSelon(AChamp, AGenre, ATables, ReglesIdent{ARegle, ARegle});
    }
    // Values that count for some genres only. The others leave the fields as they are, and write zeros.
    template <class E>
    static TChampsNet Pour(NomChamp<T> AGenre, std::initializer_list<E> AGenres, Elements AElements) {
        Champs champs(AElements);
        champs.Restreindre(Cible(AGenre), Ensemble<E>(AGenres).EnBits());
        return champs;
    }

    // An enumeration in a Cardinal, of which reading takes the low byte.
    static TChampsNet En4Octets(NomChamp<T> AChamp) { return ChampEn4Octets(Cible(AChamp)); }
    // A text that was a short one of that capacity.
    static TChampsNet Ansi(NomChamp<T> AChamp, Cardinal ACapacite) {
        return ChampsCourts(Cible(AChamp), FormatNet::CourteAnsi, ACapacite);
    }
    static TChampsNet Courte(NomChamp<T> AChamp, Cardinal ACapacite) {
        return ChampsCourts(Cible(AChamp), FormatNet::CourteLarge, ACapacite);
    }
    // A dialling code, which loses its "+" when it is read. The old one has 20 characters.
    static TChampsNet Indicatif(NomChamp<T> AChamp) { return ChampIndicatif(Cible(AChamp)); }
    static TChampsNet IndicatifAnsi(NomChamp<T> AChamp) { return ChampIndicatifAnsi(Cible(AChamp)); }
    // A field stored as an S: ALire takes an S and answers the field's very type, AEcrire the reverse.
    template <class S, class L, class E = std::nullptr_t>
    static TChampsNet Converti(NomChamp<T> AChamp, L ALire, E AEcrire = nullptr);

    static TChampsNet Adresse(NomChamp<T> AChamp, const ReglesIdent& ARegles = ReglesAdresse) {
        return ChampsAdresse(Cible(AChamp), ARegles);
    }
    static TChampsNet AdresseAvant8_0_5(NomChamp<T> AChamp) { return ChampsAdresseAvant8_0_5(Cible(AChamp)); }
    static TChampsNet AdresseAvant8_0_0(NomChamp<T> AChamp) { return ChampsAdresseAvant8_0_0(Cible(AChamp)); }
    static TChampsNet Administre(NomChamp<T> AChamp) { return ChampAdministre(Cible(AChamp)); }
    static TChampsNet AdministreAnsi(NomChamp<T> AChamp) { return ChampAdministreAnsi(Cible(AChamp)); }
    static TChampsNet AncienLogin(NomChampCardinal<T> AChamp) { return ChampAncienLogin(Cible(AChamp)); }

    // A field that the layout lacks, and that reading sets.
    template <class V>
    static TChampsNet Vaut(NomChamp<T> AChamp, const V& AValeur);
    // A value that no field takes: written as zeros, and left to the table's steps when it is read.
    template <class V>
    static TChampsNet SansChamp(const char* ANom) {
        return ValeurSansChamp(ANom, Decrit<V>::Type);
    }
    // Bytes of alignment.
    static TChampsNet Trou(Cardinal ATaille) { return ValeurTrou(ATaille); }

private:
    static CibleChamp Cible(auto AChamp) { return {Decrit<T>::Type, AChamp.Nom}; }

    void AvantLecture_(void* AArticle, LectureArticle& ALecture) final {
        AvantLecture(*static_cast<T*>(AArticle), ALecture);
    }
    void ApresLecture_(void* AArticle, LectureArticle& ALecture) final {
        ApresLecture(*static_cast<T*>(AArticle), ALecture);
    }
    void ConvertirGrilleHoraire_(void* AArticle, const TConversionGrille& AGrille) final {
        ConvertirGrilleHoraire(*static_cast<T*>(AArticle), AGrille);
    }
    void ApresRangement_(Cardinal ANumero, const void* AArticle, LectureArticle& ALecture) final {
        ApresRangement(ANumero, *static_cast<const T*>(AArticle), ALecture);
    }
    void AvantEcriture_(const void* AArticle) final { AvantEcriture(*static_cast<const T*>(AArticle)); }
};

template <class T>
template <class S, class L, class E>
TChampsNet NetTable<T>::Converti(NomChamp<T> AChamp, L ALire, E AEcrire) {
    using V = std::invoke_result_t<L, const S&>;
    EcritureChamp ecrire;
    if constexpr (!std::is_null_pointer_v<E>)
        ecrire = [=](const void* AValeurChamp, ValeurNet& AValeur) {
            AValeur.Poser<S>(AEcrire(*static_cast<const V*>(AValeurChamp)));
        };
    auto lire = [=](const ValeurNet& AValeur, void* AValeurChamp) {
        *static_cast<V*>(AValeurChamp) = ALire(AValeur.Comme<S>());
    };
    return ChampConverti(Cible(AChamp), Decrit<V>::Type, TypeDe<S>(), lire, std::move(ecrire));
}

template <class T>
template <class V>
TChampsNet NetTable<T>::Vaut(NomChamp<T> AChamp, const V& AValeur) {
    if constexpr (std::is_integral_v<V> || std::is_enum_v<V>) {
        return ChampConstant(Cible(AChamp), Int64(AValeur));
    } else if constexpr (std::is_convertible_v<V, VueChaine>) {
        return ChampConstant(Cible(AChamp), VueChaine(AValeur));
    } else {
        auto lire = [AValeur](const ValeurNet&, void* AValeurChamp) { *static_cast<V*>(AValeurChamp) = AValeur; };
        return ChampConverti(Cible(AChamp), Decrit<V>::Type, nullptr, lire);
    }
}

// The owner of an article: one who is unknown here is read as nobody.
constexpr ReglesIdent ReglesProprietaire{.Lecture = Obligatoire.Sinon(0), .Ecriture = Facultatif};
// The same for any other article that may be missing.
constexpr ReglesIdent ReglesIndulgentes = ReglesProprietaire;

#define CLASSE_NET_TABLE(T, TableXi, NomDonnee, ...) \
    extern const ClasseNetTable Classe_##T;          \
    const ClasseNetTable Classe_##T{#T, Table<TableXi>, NomDonnee, CreerDeclaration<T>, {__VA_ARGS__}};

template <class T>
std::unique_ptr<TDeclarationNetTable> CreerDeclaration() {
    return std::make_unique<T>();
}
