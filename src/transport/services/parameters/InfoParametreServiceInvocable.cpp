/*
 * Holds the descriptions of parameters: it writes and reads them, finds one by a dotted name and
 * traces them. A description passes most questions on to its serialiser, which does the same for
 * the fields or elements below it. Since a peer supplies these lists, counts are checked against
 * what is left of the stream before anything is built from them. Convient has to answer true
 * before NoterGenres is called, because the latter uses the serialiser without testing it.
 */
#include "transport/services/parameters/InfoParametreServiceInvocable.h"

#include "transport/services/parameters/BlocsDescription.h"

namespace {

// Two empty names, the offset, the mode and the length of a class name.
constexpr Integer OctetsMinParParametre = 4 + 4 + 4 + 1 + 4;

}  // namespace

TInfoParametreServiceInvocable* TInfoParametreServiceInvocable::GetSousParametre(VueChaine ANom) {
    return Serialisateur ? Serialisateur->GetSousParametre(ANom) : nullptr;
}

std::optional<Int64> TInfoParametreServiceInvocable::OctetsBruts() const {
    return Serialisateur ? Serialisateur->OctetsBruts() : std::nullopt;
}

bool TInfoParametreServiceInvocable::Convient(const DescriptionType& AType, const IFormatter& AFormatter) const {
    return Serialisateur && Serialisateur->Convient(AType, AFormatter);
}

// Enumerations and integers are noted here, whatever their serialiser; other values are handed to
// it, so that it can note what lies inside them. The map's key is a view of NomComplet, so this
// description must outlive the exchange. A second value under the same full name replaces the
// first.
void TInfoParametreServiceInvocable::NoterGenres(ValeurParametre AValeur, EchangeParametres& AEchange) const {
    if (AValeur.Type.Sorte == tkEnumeration || AValeur.Type.Sorte == tkInteger)
        AEchange.Genres[NomComplet] = AValeur.En<Byte>();
    else
        Serialisateur->NoterGenres(AValeur, AEchange);
}

// Deserialiser reads these five items back in the same order, so a change to one needs the same
// change to the other.
void TInfoParametreServiceInvocable::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const {
    AFormatter.WriteString(Nom);
    AFormatter.WriteString(NomComplet);
    AFormatter.WriteInteger(Offset);
    AFormatter.WriteByte(Flags);
    AFormatter.WriteInterface(Serialisateur, AFormat);
}

void TInfoParametreServiceInvocable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.ReadString(Nom);
    AFormatter.ReadString(NomComplet);
    AFormatter.ReadInteger(Offset);
    AFormatter.ReadByte(Flags);
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, AFormat);
    Serialisateur = objet.Comme<ISerialisateurParametre>();
}

void TInfoParametreServiceInvocable::Tracer(IFormatter& AFormatter) const {
    EcrireBlocClasse(AFormatter, "TInfoParametreServiceInvocable");
    EcrireBloc(AFormatter, u"Nom", Nom);
    // The two usual modes, input alone and input with output, are left out of the trace. Of the
    // others, one without the input bit, 0 included, shows as OUT; one with both bits plus another
    // flag shows as VAR, and one with the input bit but no output bit as CONST.
    if (Flags != ModeEntree && Flags != ModeEntreeSortie)
        EcrireBloc(AFormatter, u"Mode", !EstEntree() ? u"OUT" : EstSortie() ? u"VAR" : u"CONST");
    EcrireBloc(AFormatter, u"Serialisateur", [&] {
        if (Serialisateur)
            Serialisateur->Tracer(AFormatter, TFSTraceInfoInvocation);
    });
}

// For "ACours.Relations.Elements" the dot is at 6: "ACours" is compared with the names in this
// list, and "Relations.Elements" goes on to the serialiser of the match. Without a dot, substr
// takes the whole name. The first match decides, even when nothing is found below it.
TInfoParametreServiceInvocable* TListeInfoParametresServiceInvocable::GetParametre(VueChaine ANom) {
    std::size_t point = ANom.find(u'.');
    for (TInfoParametreServiceInvocable& info : Infos) {
        if (ComparerSansCasse(info.Nom, ANom.substr(0, point)) == 0)
            return point == ANom.npos ? &info : info.GetSousParametre(ANom.substr(point + 1));
    }
    return nullptr;
}

void TListeInfoParametresServiceInvocable::Serialiser(IFormatter& AFormatter,
                                                      const TFormatSerialisation& AFormat) const {
    AFormatter.WriteInteger(Integer(Infos.size()));
    for (const TInfoParametreServiceInvocable& info : Infos)
        info.Serialiser(AFormatter, AFormat);
}

void TListeInfoParametresServiceInvocable::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Infos.clear();
    // The count is read once, when the loop starts. An entry takes at least 17 bytes, so with 40
    // bytes left a count of 3 raises, since 40 / 17 gives 2.
    for (Integer n = LireNombreExact(AFormatter, OctetsMinParParametre); n > 0; --n)
        Infos.emplace_back().Deserialiser(AFormatter, AFormat);
}

void TListeInfoParametresServiceInvocable::Tracer(IFormatter& AFormatter) const {
    for (const TInfoParametreServiceInvocable& info : Infos)
        EcrireBloc(AFormatter, u"Parametre", [&] { info.Tracer(AFormatter); });
}

Integer LireNombreExact(IFormatter& AFormatter, Integer AOctetsParElement, Integer AManque) {
    Integer lu = 0;
    AFormatter.ReadInteger(lu);
    // The sum is made in 64 bits so that it can't overflow. With AManque at 1, a count of -1 on
    // the wire means 0 elements and 4 means 5. Dividing what is left, instead of multiplying the
    // count, avoids an overflow too.
    Int64 nombre = Int64(lu) + AManque;
    if (nombre < 0 || nombre > AFormatter.GetStream().Reste() / AOctetsParElement)
        throw EReadError(RS_LectureFlux);
    return Integer(nombre);
}
