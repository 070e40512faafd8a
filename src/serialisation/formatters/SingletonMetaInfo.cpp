#include "serialisation/formatters/SingletonMetaInfo.h"

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(SingletonMetaInfo, Doublon, u"Deux classes portent le nom \"%s\".");

namespace {

template <class A, class B>
bool Avant(A AGauche, B ADroite) {
    return std::lexicographical_compare(AGauche.begin(), AGauche.end(), ADroite.begin(), ADroite.end(),
                                        [](Char a, Char b) { return MajusculeAscii(a) < MajusculeAscii(b); });
}

std::string_view Nom(const DescriptionClasse* AClasse) {
    return AClasse->Nom;
}

std::vector<const DescriptionClasse*> ClassesTriees() {
    std::vector<const DescriptionClasse*> classes;
    for (const ClasseDeclaree* classe = ClasseDeclaree::Derniere; classe; classe = classe->Precedente)
        classes.push_back(&classe->Classe);
    std::sort(classes.begin(), classes.end(), [](auto a, auto b) { return Avant(Nom(a), Nom(b)); });
    auto doublon =
        std::adjacent_find(classes.begin(), classes.end(), [](auto a, auto b) { return !Avant(Nom(a), Nom(b)); });
    if (doublon != classes.end())
        throw Exception(RS_Doublon.Formater(DeAscii(Nom(*doublon))));
    return classes;
}

}  // namespace

const DescriptionClasse* TSingletonMetaInfo::GetMetaInfoParNom(VueChaine ANom) {
    static const std::vector<const DescriptionClasse*> classes = ClassesTriees();
    auto classe = std::lower_bound(classes.begin(), classes.end(), ANom,
                                   [](auto c, VueChaine nom) { return Avant(Nom(c), nom); });
    return classe != classes.end() && !Avant(ANom, Nom(*classe)) ? *classe : nullptr;
}

bool TSingletonMetaInfo::EstTypeSimple(VueChaine ANom) {
    static constexpr VueChaine Noms[] = {u"BOOLEAN",   u"CARDINAL",  u"LONGWORD",    u"LONGCARD", u"UINT32",
                                         u"INTEGER",   u"LONGINT",   u"INT64",       u"SINGLE",   u"REAL",
                                         u"TDATETIME", u"TYPEDUREE", u"TYPEDOMAINE", u"STRING",   u"IINTERFACE"};
    return std::any_of(std::begin(Noms), std::end(Noms), [&](VueChaine A) { return EgauxSansCasseAscii(A, ANom); });
}
