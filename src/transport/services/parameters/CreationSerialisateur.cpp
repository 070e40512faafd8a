/*
 * Picks a serialiser from the description of a type, by testing its kind and then its contents in
 * a fixed order. Records and arrays come back here through SousParametre for each field or for
 * their element type, so the result is a tree that mirrors the type. The dotted full name grows by
 * one part at each level. A type that fits no case gives a null serialiser.
 */
#include "transport/services/parameters/CreationSerialisateur.h"

#include "platform/text/Texte.h"
#include "transport/services/parameters/SerialisateurParametreRecord.h"
#include "transport/services/parameters/SerialisateurParametreTableau.h"
#include "transport/services/parameters/ValeurBrute.h"

namespace {

// A field "Relations" below "ACours" is named "ACours.Relations", and the elements of that field
// "ACours.Relations.Elements". The serialiser may come back null here: the field is still
// described, and its Convient then answers false.
TInfoParametreServiceInvocable SousParametre(const Chaine& AParent, VueChaine ANom, const DescriptionType& AType,
                                             Cardinal ADecalage = 0) {
    Chaine nomComplet = AParent + u'.' + Chaine(ANom);
    return {.Nom = Chaine(ANom),
            .NomComplet = nomComplet,
            .Offset = Integer(ADecalage),
            .Serialisateur = CreerSerialisateurParametre(nomComplet, AType)};
}

Ref<ISerialisateurParametre> SerialisateurDeRecord(const Chaine& ANomComplet, const DescriptionType& AType) {
    TListeInfoParametresServiceInvocable champs;
    for (const ChampDecrit& champ : AType.Champs)
        champs.Infos.push_back(SousParametre(ANomComplet, DeAscii(champ.Nom), *champ.Type, champ.Decalage));
    return Creer<TSerialisateurParametreRecord>(Integer(AType.Taille), std::move(champs));
}

// Without a described interface the plain object serialiser is used, which accepts whatever object
// it reads; the other one checks each object against the interface.
Ref<ISerialisateurParametre> SerialisateurDeReference(const DescriptionReference& AType) {
    if (AType.Interface)
        return Creer<TSerialisateurParametreInterface>(*AType.Interface);
    return Creer<TSerialisateurParametreObject>();
}

}  // namespace

Ref<ISerialisateurParametre> CreerSerialisateurParametre(const Chaine& ANomComplet, const DescriptionType& AType) {
    // Kept as a lambda so that AType.Element is dereferenced, and the recursion started, for the
    // two array kinds alone.
    auto elements = [&] { return SousParametre(ANomComplet, NomElements, *AType.Element); };
    if (AType.Sorte == tkUString)
        return Creer<TSerialisateurParametreString>();
    if (AType.Sorte == tkInterface)
        return SerialisateurDeReference(static_cast<const DescriptionReference&>(AType));
    if (AType.Sorte == tkDynArray)
        return Creer<TSerialisateurParametreTableauDynamique>(elements());
    if (AType.Sorte == tkArray)
        return Creer<TSerialisateurParametreTableauTailleFixe>(elements(), Integer(AType.Nombre));
    // This comes before the raw size: a type with described fields is walked field by field, even
    // where its bytes could be copied as one block.
    if (!AType.Champs.empty())
        return SerialisateurDeRecord(ANomComplet, AType);
    if (std::optional<Int64> taille = TailleBrute(AType))
        return Creer<TSerialisateurParametreRaw>(Integer(*taille));
    return nullptr;
}

Ref<ISerialisateurParametre> CreerSerialisateurParametreTableauOuvert(const Chaine& ANomComplet,
                                                                      const DescriptionType& AElement) {
    return Creer<TSerialisateurParametreTableauOuvert>(SousParametre(ANomComplet, NomElements, AElement));
}
