#pragma once
// The engine moves records whose type it doesn't know: a descriptor tells it how to make, copy and destroy them.
#include "foundation/objects/Description.h"

struct DescripteurRecord {
    const DescriptionType* Type;
    void (*Construire)(void* ARecord);  // all zeros and empty texts
    void (*ConstruireCopie)(void* ARecord, const void* ASource);
    void (*Copier)(void* ARecord, const void* ASource);
    void (*Detruire)(void* ARecord);
};

template <class T>
inline constexpr DescripteurRecord RecordDe{
    &Decrit<T>::Type,
    [](void* ARecord) { ::new (ARecord) T(); },
    [](void* ARecord, const void* ASource) { ::new (ARecord) T(*static_cast<const T*>(ASource)); },
    [](void* ARecord, const void* ASource) { *static_cast<T*>(ARecord) = *static_cast<const T*>(ASource); },
    [](void* ARecord) { static_cast<T*>(ARecord)->~T(); },
};

// A record on its own: a search key, a copy to bring back.
struct LibererRecord {
    const DescripteurRecord* Descripteur = nullptr;
    void operator()(void* ARecord) const;
};
using RecordXi = std::unique_ptr<void, LibererRecord>;

RecordXi CreerRecord(const DescripteurRecord& ADescripteur);
RecordXi CopierRecord(const DescripteurRecord& ADescripteur, const void* ASource);
void ViderRecord(const DescripteurRecord& ADescripteur, void* ARecord);

// Whether two values hold the same, texts and lists by what they contain.
bool ContenusEgaux(const DescriptionType& AType, const void* AGauche, const void* ADroite);
