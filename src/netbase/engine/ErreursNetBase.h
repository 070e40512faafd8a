#pragma once
// Reading or writing a base doesn't stop at the first article that fails: failures are gathered as the sub-results of
// one error, which bears the name of the operation, and which stays empty as long as all goes well.
#include "platform/text/Format.h"
#include "serialisation/results/NetException.h"

// Nothing for an empty result. The error is made, under that title, for the first one.
void AjouterResultatAErreur(const Ref<IResultat>& AResultat, Ref<IResultat>& AErreur, VueChaine ATitre);

// The title is a template, filled only when it is needed.
template <class... A>
void AjouterResultatAErreurFmt(const Ref<IResultat>& AResultat, Ref<IResultat>& AErreur, const TexteTraduisible& ATitre,
                               const A&... AArguments) {
    if (AResultat)
        AjouterResultatAErreur(AResultat, AErreur, AErreur ? Chaine() : ATitre.Formater(AArguments...));
}

template <class... A>
Ref<IResultat> CreerErreur(const TexteTraduisible& ATexte, const A&... AArguments) {
    return Creer<TErreur>(ATexte.Formater(AArguments...));
}

// Inside a catch block: the result that an EExceptionNet carries, else an error with the exception's message.
Ref<IResultat> ResultatExceptionCourante();

// Lengths and positions in a base are signed and take 32 bits: a larger one is refused, packed or not.
constexpr Int64 TailleMaxBase = std::numeric_limits<Integer>::max();
Ref<IResultat> ErreurBaseTropGrande();

// To the journal "Base", with the sub-results one under the other, the first ones only when they are many. Nothing for
// an empty result. No result of a base holds the content of a record, which may be a password.
void JournaliserErreurBase(const Ref<IResultat>& AErreur);
void JournaliserAnomalieBase(VueChaine AInfos, VueChaine ADetail = {});
// For what a base can do without: a failure goes to the journal, under that title. Answers whether all went well.
bool EssayerOuJournaliser(VueChaine ATitre, const std::function<void()>& AAction);
