#include "serialisation/formatters/FormateurTexte.h"

REALISER_CLASSE_ABSTRAITE(TFormateurTexte)

namespace {

constexpr VueChaine UniteIndentation = u"  ";

}  // namespace

Integer TFormateurTexte::BeginWriteBlock(VueChaine ANom) {
    Integer resultat = EcrireTexte(ANom);
    BeginReadBlock(ANom);
    return resultat;
}
Integer TFormateurTexte::EndWriteBlock() {
    return EndReadBlock();
}

Integer TFormateurTexte::BeginReadBlock(VueChaine) {
    FIndentation += UniteIndentation;
    return 0;
}
Integer TFormateurTexte::EndReadBlock() {
    FIndentation.resize(FIndentation.size() - std::min(FIndentation.size(), UniteIndentation.size()));
    return 0;
}

Integer TFormateurTexte::EcrireTexte(VueChaine ATexte) {
    return TCustomFormateurTexte::EcrireTexte(FIndentation + Chaine(ATexte) + u"\r\n");
}
