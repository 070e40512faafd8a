#pragma once
// The line of a layout that joins one stored value to a field of the article. Each kind of field is a class, made by a
// function of SortesDeChamps.h or ChampsIdent.h. What it needs of the base it looks up once, in Lier.
#include "netbase/forms/fields/ValeurNet.h"
#include "objects/engine/Referencement.h"
#include "serialisation/results/Resultat.h"

// A field of an article's record.
struct CibleChamp {
    const DescriptionType* Record;
    std::string Nom;
    Cardinal Decalage;
    const DescriptionType* Type;

    // Raises when the record has no such field.
    CibleChamp(const DescriptionType& ARecord, std::string ANom);
    CibleChamp operator/(std::string_view AChamp) const { return {*Record, Nom + "." + std::string(AChamp)}; }

    // Raises for a field of another type.
    void VerifierType(const DescriptionType& AType) const;
};

class TChampNet {
public:
    // ATypeStocke says what SQL makes of the value.
    TChampNet(const CibleChamp& ACible, const DescriptionType& ATypeStocke, FormatNet AFormat);
    TChampNet(const CibleChamp& ACible, const DescriptionType& ATypeStocke)
        : TChampNet(ACible, ATypeStocke, FormatNet::De(ATypeStocke)) {}
    // A value that no field of the article takes.
    TChampNet(std::string ANom, const DescriptionType& ATypeStocke, FormatNet AFormat);
    virtual ~TChampNet();

    // ASource is the table of the articles, null for one that only old bases have.
    virtual void Lier(TBaseXi& /*ABase*/, const TXiClientServeur_* /*ASource*/) {}
    // Both add what they can't convert to AErreur. Before writing, the value is zeros or empty.
    virtual void Lire(const ValeurNet& /*AValeur*/, void* /*AArticle*/, Ref<IResultat>& /*AErreur*/) const {}
    virtual void Ecrire(const void* /*AArticle*/, ValeurNet& /*AValeur*/, Ref<IResultat>& /*AErreur*/) const {}

    // The tables whose idents the value holds: one, or one for each kind.
    virtual std::vector<CleTable> Tables() const { return {}; }
    // Whether it needs the other fields of the article, and so is read after them.
    virtual bool EstDependant() const { return false; }

    static constexpr Cardinal HorsArticle = ~Cardinal(0);

    const std::string Nom;
    const Cardinal Decalage;  // in the article
    const DescriptionType& TypeStocke;
    const FormatNet Format;

protected:
    template <class V>
    V& Champ(void* AArticle) const {
        return *reinterpret_cast<V*>(static_cast<Byte*>(AArticle) + Decalage);
    }
    template <class V>
    const V& Champ(const void* AArticle) const {
        return Champ<V>(const_cast<void*>(AArticle));
    }
};

// Lines that follow each other in a layout. Several layouts may share them.
class TChampsNet {
public:
    struct Ligne {
        std::shared_ptr<TChampNet> Champ;
        // For a value that only some articles have: the field that holds their genre, and those genres, a bit each.
        Cardinal DecalageGenre = TChampNet::HorsArticle;
        UInt64 Genres = 0;

        bool Concerne(const void* AArticle) const {
            if (DecalageGenre == TChampNet::HorsArticle)
                return true;
            Byte genre = static_cast<const Byte*>(AArticle)[DecalageGenre];
            return genre < 64 && Genres >> genre & 1;
        }
    };

    TChampsNet();
    explicit TChampsNet(std::unique_ptr<TChampNet> AChamp);
    TChampsNet(TChampsNet&&) noexcept;
    ~TChampsNet();

    void Ajouter(const TChampsNet& AChamps);
    void Restreindre(const CibleChamp& AGenre, UInt64 AGenres);

    const std::vector<Ligne>& Lignes() const { return FLignes; }

private:
    std::vector<Ligne> FLignes;
};

// What a layout's braces hold: a field to store as it is, by its name, or lines made by a function.
struct ElementForme {
    const char* Nom = nullptr;
    const TChampsNet* Champs = nullptr;
};
