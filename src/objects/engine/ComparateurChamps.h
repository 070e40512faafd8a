#pragma once
// Orders the records of a table by some of their fields, each in the order of its type: texts in the user's locale,
// ignoring case. The first bits of a record's key, as one number, order most records without a look at them.
#include "platform/Erreurs.h"
#include "serialisation/types/AttributsType.h"

CLASSE_EXCEPTION(EExceptionErreurCreationIndex, Exception);

class TComparateurChamps {
public:
    // A "!" in front of a name reverses that field. Raises EExceptionErreurCreationIndex for a field without an order.
    TComparateurChamps(const DescriptionType& ARecord, std::span<const char* const> ANoms);

    // All answer for the first ANombre fields, or for all of them when it is 0.
    int Comparer(const void* AGauche, const void* ADroite, Cardinal ANombre = 0) const;  // -1, 0 or 1
    // Which bits of the key these fields take, and whether that is all that they hold.
    struct Portee {
        UInt64 Masque = 0;
        bool Entiere = false;
    };
    Portee PorteeCle(Cardinal ANombre) const;

    UInt64 Cle(const void* ARecord, Cardinal ANombre = 0) const;  // the bits of the other fields are 0

    // The names of the fields whose comparison isn't 0.
    std::vector<std::string> CompareContenus(const void* AGauche, const void* ADroite) const;

    // Whether the first fields are all those of the other one, in any order.
    bool CommencePar(const TComparateurChamps& AAutre) const;
    Chaine Texte() const;  // "[Nom, !Ident]"

private:
    struct Champ {
        std::string Nom;
        const DescriptionType* Type;
        Cardinal Decalage;
        TComparateur_ Comparateur;
        bool Inverse;
        Byte Bits = 0;         // of the key
        Byte DecalageCle = 0;  // of its lowest bit there
        Portee Jusque = {};    // of all fields up to this one

        int Comparer(const void* AGauche, const void* ADroite) const {
            return Comparateur(static_cast<const Byte*>(AGauche) + Decalage,
                               static_cast<const Byte*>(ADroite) + Decalage);
        }
    };
    std::span<const Champ> Premiers(Cardinal ANombre) const {
        return {FChamps.data(), ANombre && ANombre < FChamps.size() ? ANombre : FChamps.size()};
    }
    void RepartirCle();

    std::vector<Champ> FChamps;
};
