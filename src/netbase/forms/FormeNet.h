#pragma once
// One layout of a table's stored record, and such a record.
//
// Sizes are those of the record in the data server's memory, where a text or a list counts 4. In a stream the values
// follow each other without gaps, a text as its byte count and its bytes; only bases older than 8.0.0 hold the very
// bytes of the memory, gaps included. A record is decoded whole, and converted afterwards.
#include "foundation/product/TypeVersion.h"
#include "netbase/engine/CustomNetTable.h"
#include "netbase/forms/fields/ChampNet.h"

class TEnregistrementNet;

// The first version that no longer uses a layout.
struct Avant {
    constexpr Avant(Byte AMajeure, Byte AMineure, Byte ARevision) : Numeros{AMajeure, AMineure, ARevision} {}
    TypeVersion Version() const { return {Octets(Numeros.begin(), Numeros.end())}; }

    std::array<Byte, 3> Numeros;
};

class TFormeNet {
public:
    // Without a threshold, the current layout.
    TFormeNet(std::optional<Avant> ASeuil, Cardinal ATaille, TChampsNet AChamps);
    TFormeNet(const TFormeNet&) = delete;
    ~TFormeNet();

    const std::optional<Avant>& Seuil() const { return FSeuil; }
    Cardinal Taille() const { return FTaille; }
    Cardinal TailleDesChamps() const;
    const std::vector<TChampsNet::Ligne>& Lignes() const { return FChamps.Lignes(); }
    // Of the stored value of that name, letter case aside. Raises when there is none.
    std::size_t Rang(std::string_view ANom) const;

    void Lier(TBaseXi& ABase, const TXiClientServeur_* ASource);
    // Fields that the layout lacks, or that an article's genre doesn't have, are left as they are, and written as zeros.
    void Lire(const TEnregistrementNet& AEnregistrement, void* AArticle, Ref<IResultat>& AErreur) const;
    void Ecrire(const void* AArticle, TEnregistrementNet& AEnregistrement, Ref<IResultat>& AErreur) const;

private:
    const std::optional<Avant> FSeuil;
    const Cardinal FTaille;
    const TChampsNet FChamps;
    std::vector<std::size_t> FOrdreLecture;  // a genre may follow what depends on it
};

class TEnregistrementNet final : public TConteneurArticle {
public:
    TEnregistrementNet(const TFormeNet& AForme, bool AAvecTrous);
    TEnregistrementNet(const TEnregistrementNet&) = delete;

    void Lire(IFormatter& AFormatter);
    void Ecrire(IFormatter& AFormatter) const;
    void Vider();

    // By the rank of its line in the layout.
    ValeurNet& operator[](std::size_t ARang) { return FValeurs[ARang]; }
    const ValeurNet& operator[](std::size_t ARang) const { return FValeurs[ARang]; }
    // By the name of its field, or by its own: a search each time.
    const ValeurNet& Valeur(std::string_view ANom) const { return FValeurs[FForme.Rang(ANom)]; }

private:
    // Values of fixed sizes that follow each other are one step.
    struct Etape {
        Byte* Octets;
        Integer Taille;
        ValeurNet* Variable;  // the text or the list behind them, null at the end
    };

    const TFormeNet& FForme;
    Octets FOctets;
    std::vector<ValeurNet> FValeurs;
    std::vector<Etape> FEtapes;
};
