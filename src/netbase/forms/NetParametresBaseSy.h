#pragma once
// What the file of a parameter block's stored form includes. A block lists its values once, for reading and for writing,
// and its SQL columns once, for describing and for filling them:
//
//     struct TNetParametresTemps : NetParametres<TParametresTemps> {
//         using NetParametres::NetParametres;
//
//         void Echanger(TEchangeParametres& AFlux) override {
//             AFlux(Bloc.PremiereDate, Bloc.ClotureAutomatique);
//             if (AFlux.Depuis(8, 0, 0))
//                 AFlux(Bloc.PlacesParJour);
//         }
//         void Exporter(TExportParametres& ASql) const override { ASql(Bloc.PremiereDate, Bloc.PlacesParJour); }
//     };
//     CLASSE_NET_PARAMETRES(TNetParametresTemps, "TPS", "TEMPS")  // the second name where it has an SQL form
#include "netbase/engine/NetParametresBase.h"
#include "netbase/forms/sql/FormeSql.h"
#include "objects/engine/BaseXi.h"

// Reads values or writes them. A parameter that is read goes through its setter.
class TEchangeParametres {
public:
    // Without a version, it writes.
    TEchangeParametres(IBinaryFormatter& AFormatter, const TypeVersion* AVersionLue)
        : Formatter(AFormatter), FVersionLue(AVersionLue) {}

    bool EnLecture() const { return FVersionLue; }
    // Whether the stream has what came with that version. What is written has everything.
    bool Depuis(Byte AMajeure, Byte AMineure = 0, Byte ARevision = 0) const;

    // Each as its type says.
    template <class... V>
    void operator()(V&... AValeurs) {
        (Echanger(AValeurs), ...);
    }
    // An enumeration or a set as a number of type S, of which reading keeps the low bits.
    template <class S, class V>
    void Comme(V& AValeur);
    // A parameter's value is handed to the function, and assigned when it has been read.
    template <class P>
    void Valeur(P& AParametre, auto AEchanger) {
        auto valeur = AParametre.Get();
        AEchanger(valeur);
        if (EnLecture())
            AParametre = std::move(valeur);
    }
    // Of a list whose elements take at least so many bytes.
    Integer Nombre(Integer ANombre, Integer AOctetsParElement);
    void Canari();

    IBinaryFormatter& Formatter;

private:
    template <class V>
    void Echanger(V& AValeur) {
        if constexpr (requires { AValeur.Get(); }) {
            Valeur(AValeur, [this](auto& AContenu) { this->Echanger(AContenu); });
        } else {
            static_assert(std::is_trivially_copyable_v<V> && !std::is_enum_v<V>);
            EchangerOctets(&AValeur, sizeof AValeur);
        }
    }
    void Echanger(Boolean& AValeur);
    void Echanger(Chaine& AValeur);
    void Echanger(TypeEnsembleInteger& AValeur);
    void EchangerOctets(void* AValeur, Integer ATaille);

    const TypeVersion* const FVersionLue;
};

template <class S, class V>
void TEchangeParametres::Comme(V& AValeur) {
    if constexpr (requires { AValeur.Get(); }) {
        Valeur(AValeur, [this](auto& AContenu) { this->Comme<S>(AContenu); });
    } else {
        using Bits = std::conditional_t<sizeof(V) == 1, Byte, Word>;
        S nombre = S(std::bit_cast<Bits>(AValeur));
        Echanger(nombre);
        AValeur = std::bit_cast<V>(Bits(nombre));
    }
}

// Adds columns to a table, or gives them the values of one row.
class TExportParametres {
public:
    // Rows count from 1; 0 describes the table.
    TExportParametres(TStructureTable& ATable, Integer ALigne) : Ligne(ALigne), FTable(ATable) {}

    // Parameters, each under its own name.
    template <class... P>
    void operator()(const P&... AParametres) {
        (Parametre(AParametres), ...);
    }
    void Parametre(const auto& AParametre, const OptionColonne& AOption = {}) {
        Colonne(NomColonne(AParametre.Colonne()), AParametre.Get(), AOption);
    }
    template <class V>
    void Colonne(const Chaine& ANom, V AValeur, const OptionColonne& AOption = {}) {
        ValeurNet valeur;
        if constexpr (std::is_same_v<V, Chaine>)
            valeur.Texte = std::move(AValeur);
        else
            valeur.Place = reinterpret_cast<Byte*>(&AValeur);
        Exporter(ANom, valeur, Decrit<V>::Type, AOption);
    }

    const Integer Ligne;

private:
    static Chaine NomColonne(const char* ANom);
    void Exporter(const Chaine& ANom, const ValeurNet& AValeur, const DescriptionType& AType,
                  const OptionColonne& AOption);

    TStructureTable& FTable;
    Integer FColonne = 0;
};

class TNetParametresBaseSy;

// What the ordered list of a network base names.
struct ClasseNetParametres {
    std::unique_ptr<TNetParametresBaseSy> (*Creer)(TNetBase& ANetBase, const ClasseNetParametres& AClasse);
    const char* Nom;
    const char* NomSQL = nullptr;  // after "SYV_PARAM_BASES_"
};

class TNetParametresBaseSy : public TNetParametresBase {
public:
    TNetParametresBaseSy(TNetBase& ANetBase, TParametresBase& ABloc, const ClasseNetParametres& AClasse);

    void LireEntete(IBinaryFormatter& AFormatter) override;
    void EcrireEntete(IBinaryFormatter& AFormatter) override;

    // False for a block without SQL form. Rows count from 1, and go into a table that the block has just described.
    bool DeclarerStructureSQL(TStructureTable& ATable) const;
    virtual Integer NombreLignesSQL() const { return 1; }
    void EcrireValeursSQL(TStructureTable& ALigne, Integer ANumeroLigne) const;

protected:
    virtual void Echanger(TEchangeParametres& AFlux) = 0;
    virtual void Exporter(TExportParametres& /*ASql*/) const {}
    // The first version in which the block starts with its name.
    virtual TypeVersion NommeDepuis() const { return {}; }

    static TBaseXi& BaseDe(const TNetBase& ANetBase);
    // Whether what has just been read must follow the base into another time grid.
    bool ChangeDeGrille(const TEchangeParametres& AFlux) const;

private:
    const ClasseNetParametres& FClasse;
};

template <class B>
class NetParametres : public TNetParametresBaseSy {
public:
    NetParametres(TNetBase& ANetBase, const ClasseNetParametres& AClasse)
        : TNetParametresBaseSy(ANetBase, BaseDe(ANetBase).template Parametres<B>(), AClasse) {}

protected:
    B& Bloc = static_cast<B&>(*GetParametres());
};

#define CLASSE_NET_PARAMETRES(T, ...)            \
    extern const ClasseNetParametres Classe_##T; \
    const ClasseNetParametres Classe_##T{CreerNetParametres<T>, __VA_ARGS__};

template <class T>
std::unique_ptr<TNetParametresBaseSy> CreerNetParametres(TNetBase& ANetBase, const ClasseNetParametres& AClasse) {
    return CreerUnique<T>(ANetBase, AClasse);
}
