/*
 * Carries a change of a parameter block two ways: through FPersistance to open transactions and
 * peers, and through FPublisher to local subscribers. Either pointer may be null, and its steps
 * are then skipped. Subscribing and notifying build their path with the same function, so the two
 * sides meet on the class, the operation and the key.
 */
#include "serialisation/parameters/ParametresBase.h"

#include "platform/text/Texte.h"
#include "serialisation/parameters/DictionnaireParametres.h"

REALISER_CLASSE_RACINE(TParametresBase)

namespace {

TableauChaine Chemin(const TParametresBase& AParametreBase, TypeOperation AOperation, const Chaine& ANomParametre) {
    TableauChaine chemin = {RacineParamBase, DeAscii(AParametreBase.Classe().Nom)};
    // cNotifGenerique stops at the class, so a key given with it is dropped. Without a key the
    // path ends at the operation.
    if (AOperation != cNotifGenerique) {
        chemin.push_back(ElementOperation[AOperation]);
        if (!ANomParametre.empty())
            chemin.push_back(ANomParametre);
    }
    return chemin;
}

}  // namespace

void TParametresBase::Modifier(Integer AIndex, const std::function<void()>& AStocker,
                               const std::function<void(TDictionnaireParametres&)>& ADecrire, Byte ACode) {
    AvantModification();
    AStocker();
    // The answer is asked for after the change and only here, because asking has an effect. When
    // it is true, ADecrire doesn't run.
    if (!FPersistance || FPersistance->SansDiffusion())
        return;
    TDictionnaireParametres parametres;
    // Runs after AStocker, so a description that reads the field gives its new value.
    ADecrire(parametres);
    FPersistance->NotifierModification(AIndex, parametres, ACode);
}

void TParametresBase::AvantModification() {
    if (FPersistance)
        FPersistance->SauvegarderAvantModification();
}

void TParametresBase::Publier(const Chaine& ACle, const void* AChamp) {
    if (FPublisher)
        FPublisher->NotifierParametreBase(*this, cNotifApresModification, ACle, AChamp);
}

Chaine TParametresBase::GetNomFichierBase() const {
    return FPersistance ? FPersistance->GetNomFichierBase() : Chaine();
}

void TPublisherParametresBase::NotifierParametreBase(const TParametresBase& AParametreBase, TypeOperation AOperation,
                                                     const Chaine& ANomParametre, const void* AArg) {
    Notifier(Chemin(AParametreBase, AOperation, ANomParametre), AArg);
}

bool TPublisherParametresBase::GestionAbonnementParametreBase(bool AAbonner, const TypeCallbackNotification& ACallback,
                                                              const TParametresBase& AParametreBase,
                                                              const Chaine& ANomParametre, TypeOperation AOperation) {
    return AbonnerOuDesabonner(AAbonner, Chemin(AParametreBase, AOperation, ANomParametre), ACallback);
}
