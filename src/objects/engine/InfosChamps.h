#pragma once
// The fields of a record as people who look for a fault read them: one flat list, in which the fields of an inner record
// ("Adresse.Rue") and the elements of an array indexed by an enumeration ("Notes[EP_Oral]") follow what holds them.
#include "foundation/objects/Description.h"

struct TInfoChamp {
    std::string Nom;
    Cardinal Decalage;
    const DescriptionType* Type;
    bool Lisible;  // no other field of the list says the same better

    Chaine ToString() const;  // "Nom @8 : tkUString"
    Chaine StrContenuChamp(const void* ARecord) const;
};

ENUMERATION(TypeModeFiltreChamps, mfRaw, mfStd)  // all fields, or the readable ones

class TInfosChamps {
public:
    explicit TInfosChamps(const DescriptionType& ARecord, TypeModeFiltreChamps AMode = mfRaw);

    const std::vector<TInfoChamp>& GetListeChamps() const { return FChamps; }
    // The names of those that don't hold the same.
    std::vector<std::string> CompareContenus(const void* AGauche, const void* ADroite) const;
    TableauChaine StrContenu(const void* ARecord, bool AAvecNomChamp) const;
    Chaine ToString() const;

private:
    void AjouterContenu(const DescriptionType& AType, const std::string& ANom, Cardinal ADecalage, bool ALisible);
    void Ajouter(const DescriptionType& AType, const std::string& ANom, Cardinal ADecalage, bool ALisible);

    std::vector<TInfoChamp> FChamps;
};
