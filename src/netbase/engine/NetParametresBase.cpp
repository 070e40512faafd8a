#include "netbase/engine/NetParametresBase.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/InfosRollbackParametresBase.h"
#include "netbase/engine/NetBase.h"
#include "objects/engine/I_TransactionBase.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(NetParametresBase, NomIncorrect, u"Nom de paramètres de base incorrect (décalage ?)");
TEXTE_TRADUISIBLE(NetParametresBase, Canari, u"Canary non vérifié (décalage ?)");

namespace {

constexpr Cardinal CanariParametres = 0xFFEFCDAB;

}  // namespace

TNetParametresBase::TNetParametresBase(TNetBase& ANetBase, TParametresBase* AParametres, Chaine ANom)
    : FNetBase(ANetBase), FParametres(AParametres), FNom(std::move(ANom)) {}

void TNetParametresBase::ApresConstruction() {
    Attacher(this);
}

void TNetParametresBase::AvantDestruction() {
    Attacher(nullptr);
}

void TNetParametresBase::Attacher(IPersistanceParametresBase* APersistance) {
    if (FParametres && !FNetBase.EstDansEtat(ENB_SansInstanciateur))
        FParametres->SetPersistance(APersistance);
}

void TNetParametresBase::LireEntete(IBinaryFormatter& AFormatter) {
    Chaine nom;
    AFormatter.ReadString(nom);
    if (!EgauxSansCasseAscii(nom, FNom))
        throw EExceptionLectureFichier(CreerErreur(RS_NomIncorrect));
}

void TNetParametresBase::EcrireEntete(IBinaryFormatter& AFormatter) {
    AFormatter.WriteString(FNom);
}

void TNetParametresBase::LireCanaryParametres(IFormatter& AFormatter) {
    Cardinal canari = 0;
    AFormatter.ReadCardinal(canari);
    if (canari != CanariParametres)
        throw EExceptionLectureFichier(CreerErreur(RS_Canari));
}

void TNetParametresBase::EcrireCanaryParametres(IFormatter& AFormatter) {
    AFormatter.WriteCardinal(CanariParametres);
}

void TNetParametresBase::SauvegarderAvantModification() {
    if (!FNetBase.TransactionEnCours())
        return;
    Ref<ITransactionBase> transaction = Ref<TNetBase>(&FNetBase).Exiger<IBaseTrans>()->GetTransactionCourante();
    for (; transaction; transaction = transaction->GetTransactionParente()) {
        auto* infos = transaction->GetInfosSupplementaires(TInfosRollbackParametresBase::NomInfos);
        if (auto* sauvegardes = dynamic_cast<TInfosRollbackParametresBase*>(infos))
            sauvegardes->AddBackupSiNecessaire(*this);
    }
}

void TNetParametresBase::NotifierModification(Integer AIndex, const TDictionnaireParametres& AParametres, Byte ACode) {
    if (auto gestion = Ref<TNetBase>(&FNetBase).Comme<IGestionNetModifParametreBase>())
        gestion->NotifierModificationParametre(FNom, AIndex, AParametres, ACode);
}

bool TNetParametresBase::SansDiffusion() {
    if (FNetBase.GetEcritureCommandes())
        return false;
    if (FNetBase.EstChargee())
        FNetBase.Session().Modifiee();
    return true;
}

Chaine TNetParametresBase::GetNomFichierBase() const {
    return FNetBase.GetNomFichier();
}

Integer TNetParametresBase::GetNumeroBase() const {
    return FNetBase.GetNumero();
}

bool TNetParametresBase::EstBaseChargee() const {
    return FNetBase.EstChargee();
}

TDictionnaireConvertisseurs* TNetParametresBase::Convertisseurs() const {
    return FNetBase.GetConvertisseurs();
}
