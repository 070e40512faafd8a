/*
 * Runs an order on either side of a link. Executer settles the behaviour and hands the order to
 * it; on the receiving side Recevoir sets the peer and the sender's connection, and
 * ExecuterTraiter does the work. The four read and write methods share Transferer, which lets a
 * choice by rank decide what travels.
 */
#include "transport/orders/OrdreReseau.h"

REALISER_CLASSE_ABSTRAITE(TOrdreReseau)

Ref<IResultat> TOrdreReseau::Executer(TComportementCS AComportement, Integer AOptions) {
    // Settled first, because a peer whose own behaviour is synchronous also makes an answer
    // expected.
    TComportementCS comportement = GetComportement(AComportement);
    struct Retablir {
        bool& Drapeau;
        bool Valeur;
        ~Retablir() { Drapeau = Valeur; }
    } retablir{FReponseAttendue, FReponseAttendue};
    // Holds for this execution alone: retablir puts the former value back on return, and also when
    // the execution raises.
    FReponseAttendue = FReponseAttendueParDefaut || comportement == TComportementSynchrone;
    return ExecuterSelon(comportement, *this, FInterlocuteur, AOptions);
}

TComportementCS TOrdreReseau::GetComportement(TComportementCS AComportement) const {
    return AComportement == SansComportement && FInterlocuteur ? FInterlocuteur->GetComportement() : AComportement;
}

void TOrdreReseau::Recevoir(Ref<IInterlocuteur> AInterlocuteur, Integer AIdentConnexionEmetteur) {
    FInterlocuteur = std::move(AInterlocuteur);
    FIdentConnexionEmetteur = AIdentConnexionEmetteur;
}

Ref<IResultat> TOrdreReseau::ExecuterTraiter() {
    AvantTraiter();
    Ref<IResultat> resultat = Traiter();
    // Stored before ApresTraiter so that the hook can read or replace what the answer carries; the
    // returned value stays that of Traiter.
    ResultatTraiter = resultat;
    ApresTraiter();
    return resultat;
}

void TOrdreReseau::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.WriteBool(FReponseAttendue);
    Transferer(&TOrdreReseau::EstParametreRequete, &TFormatSerialisation::Serialiser, AFormatter, AFormat);
}

void TOrdreReseau::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    AFormatter.ReadBool(FReponseAttendue);
    Transferer(&TOrdreReseau::EstParametreRequete, &TFormatSerialisation::Deserialiser, AFormatter, AFormat);
}

void TOrdreReseau::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Transferer(&TOrdreReseau::EstParametreReponse, &TFormatSerialisation::Serialiser, AFormatter, AFormat);
}

void TOrdreReseau::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Transferer(&TOrdreReseau::EstParametreReponse, &TFormatSerialisation::Deserialiser, AFormatter, AFormat);
}

bool TOrdreReseau::EstParametreRequete(Integer AIndice, const TFormatSerialisation*&) const {
    return AIndice != 0;
}

bool TOrdreReseau::EstParametreReponse(Integer AIndice, const TFormatSerialisation*&) const {
    return AIndice == 0;
}

// For an order with one property of its own, ResultatTraiter has rank 0 and the property rank 1:
// by default the request carries rank 1, the answer rank 0.
void TOrdreReseau::Transferer(TypeChoix AChoix, TypeTransfert ATransfert, IFormatter& AFormatter,
                              const TFormatSerialisation& AFormat) {
    Integer indice = 0;
    for (const Ref<TCustomParametre>& parametre : Parametres()) {
        // Starts again from AFormat for each parameter, so a format chosen for one doesn't reach
        // the next.
        const TFormatSerialisation* format = &AFormat;
        if ((this->*AChoix)(indice++, format))
            (format->*ATransfert)(*parametre, AFormatter);
    }
}

Ref<TOrdreReseau> LireOrdre(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    Ref<IInterface> objet;
    AFormatter.ReadInterface(objet, AFormat);
    // A null object fails the cast too, so the caller gets no empty order.
    auto* ordre = dynamic_cast<TOrdreReseau*>(objet.Get());
    if (!ordre)
        ErreurConversion();
    return ordre;
}
