/*
 * Gives the outcomes of an entry made on the web a kind, a label and a form that can be
 * serialised. TResultatOperationSaisieHttp gathers the results of a whole operation and works out
 * its own kind from them on demand. Results come in through AjouterResultatSaisie, exceptions
 * through AjouterException; a failure is added first and then raised, so that it is on record when
 * the operation stops.
 */
#include "interfaces/web/ResultatSaisieHttp.h"

#include "objects/engine/XiClientServeur.h"
#include "transport/services/ContexteSerialisation.h"

REALISER_EXCEPTION_SERIALISABLE(EResultatSaisieHttp)
REALISER_CLASSE_ABSTRAITE(TResultatSaisieHttp_)
REALISER_CLASSE_ABSTRAITE(TResultatArticleSaisieHttp_)
#define REALISER(T, Base, Question) REALISER_CLASSE(T)
RESULTATS_SAISIE_HTTP(REALISER)
REALISER_CLASSE(TErreurCritiqueXmlSaisieHttp)
REALISER_CLASSE(TResultatOperationSaisieHttp)

namespace {

// Empty for a result that is of no kind.
VueChaine NomDuGenre(const IResultatSaisieHttp& AResultat) {
    // The first yes decides: a result that is both a critical error and a failure is named as
    // critical.
    if (AResultat.EstErreurCritique())
        return u"[Erreur Critique]";
    if (AResultat.EstEchec())
        return u"[Erreur]";
    if (AResultat.EstAnnulation())
        return u"[Annulation]";
    return AResultat.EstSucces() ? u"[Succes]" : u"";
}

}  // namespace

Chaine TResultatSaisieHttp_::Libelle() const {
    VueChaine genre = NomDuGenre(*this);
    return Formater(u"ResultatSaisieHttp %s %s", genre.empty() ? u"[Type indeterminé ??]" : genre, FMessage);
}

// The message goes before the code, and Deserialiser relies on that order.
void TResultatSaisieHttp_::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(FMessage);
    AFormatter.WriteCardinal(FCode);
}

void TResultatSaisieHttp_::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(FMessage);
    AFormatter.ReadCardinal(FCode);
}

void TResultatArticleSaisieHttp_::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    // Checked before anything is written, so a missing table leaves no partial record in the
    // stream.
    if (!FTable)
        ErreurAccesNul();
    TResultatSaisieHttp_::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(NomReseauDeTable(*FTable));
    // The article travels as its ident, not its number, and the table as its network name.
    AFormatter.WriteCardinal(FTable->IdentDeNumeroExistant(FNumeroArticle));
}

void TResultatArticleSaisieHttp_::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultatSaisieHttp_::Deserialiser(AFormatter, AFormat);
    Chaine nomTable;
    Cardinal ident = 0;
    AFormatter.ReadString(nomTable);
    AFormatter.ReadCardinal(ident);
    // The table has to be found first, since it is what turns the ident back into a number.
    FTable = &TableDeNomReseau(AFormatter, nomTable);
    FNumeroArticle = FTable->NumeroDIdentExistant(ident);
}

bool TResultatOperationSaisieHttp::EstErreurCritique() const {
    return Contient(&IResultatSaisieHttp::EstErreurCritique);
}

bool TResultatOperationSaisieHttp::EstEchec() const {
    // A critical part takes precedence: with one critical and one failed result, this is false.
    return !EstErreurCritique() && Contient(&IResultat::EstEchec);
}

bool TResultatOperationSaisieHttp::EstAnnulation() const {
    return !EstEchec() && Contient(&IResultat::EstAnnulation);
}

bool TResultatOperationSaisieHttp::EstSucces() const {
    return !EstAnnulation() && Contient(&IResultatSaisieHttp::EstSucces);
}

bool TResultatOperationSaisieHttp::Contient(bool (IResultatSaisieHttp::*AQuestion)() const) const {
    // Results that are not of the web kind are passed over. With no results the answer is false,
    // so an empty operation is of no kind.
    return std::ranges::any_of(GetResultats(), [&](const Ref<IResultat>& AResultat) {
        Ref<IResultatSaisieHttp> saisie = AResultat.Comme<IResultatSaisieHttp>();
        return saisie && (*saisie.*AQuestion)();
    });
}

bool TResultatOperationSaisieHttp::Contient(bool (IResultat::*AQuestion)() const) const {
    // This overload asks every result, web kind or not, as the question belongs to IResultat
    // itself.
    return std::ranges::any_of(GetResultats(), AQuestion);
}

// A result of another sort, or of no kind, is not added and counts as true. Otherwise the answer
// is whether the result is a success.
bool TResultatOperationSaisieHttp::AjouterResultatSaisie(const Ref<IResultat>& AResultat) {
    Ref<IResultatSaisieHttp> saisie = AResultat.Comme<IResultatSaisieHttp>();
    if (!saisie || NomDuGenre(*saisie).empty())
        return true;

    // What this very result has raised comes back with its sub-results, which are there already.
    if (AResultat.Get() != this) {
        // A composite is replaced by its parts: one with three sub-results adds those three and
        // not itself, one with none is added as it stands.
        for (const Ref<IResultat>& partie : AResultat->GetResultats())
            AjouterResultat(partie);
        if (AResultat->GetNbResultats() == 0)
            AjouterResultat(AResultat);
    }
    if (saisie->EstEchec() || saisie->EstErreurCritique()) {
        // The message is set before raising, so that it goes out with this result.
        FMessage = saisie->Libelle();
        Declencher();
    }
    return saisie->EstSucces();
}

void TResultatOperationSaisieHttp::AjouterException(const Exception& AException) {
    // A result carried by the exception takes the usual way in, so a failure among these is raised
    // again. Any other exception is only added, as a critical error with its message.
    if (auto* avecResultat = dynamic_cast<const EResultat*>(&AException))
        AjouterResultatSaisie(avecResultat->GetResultat());
    else
        AjouterResultat(Creer<TErreurCritiqueSaisieHttp>(AException.Message()));
}

Ref<IResultat> TResultatOperationSaisieHttp::GetResultatSignificatif() {
    // Null as long as the results give the operation no kind, for example when there are none.
    return NomDuGenre(*this).empty() ? nullptr : this;
}

void TResultatOperationSaisieHttp::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Serialiser(AFormatter, AFormat);
    // The kind is not written, because it is computed from the results whenever it is asked for.
    AFormatter.WriteString(FMessage);
}

void TResultatOperationSaisieHttp::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TResultat::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(FMessage);
}
