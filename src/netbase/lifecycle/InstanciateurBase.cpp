#include "netbase/lifecycle/InstanciateurBase.h"

#include "netbase/engine/NetBase.h"
#include "netbase/lifecycle/ContexteSerialisationNetBase.h"

TEXTE_TRADUISIBLE(InstanciateurBase, AucuneBase, u"Aucune base n'est publiée");
TEXTE_TRADUISIBLE(InstanciateurBase, DeuxBases, u"Impossible de publier deux bases");

TNetBase& TCustomInstanciateurBase::GetNetBasePubliee() const {
    if (!FNetBasePubliee)
        throw Exception(RS_AucuneBase);
    return *FNetBasePubliee;
}

void TCustomInstanciateurBase::SetNetBasePubliee(TNetBase* ANetBase) {
    if (ANetBase == FNetBasePubliee)
        return;
    if (ANetBase && FNetBasePubliee)
        throw Exception(RS_DeuxBases);
    if (Ref<IInterlocuteur> interlocuteur = GetInterlocuteur()) {
        if (FRecenserProxiesLocaux && ANetBase)
            interlocuteur->AjouterListeProxies(ANetBase->GetProxiesLocaux());
        else if (FRecenserProxiesLocaux)
            interlocuteur->RetirerListeProxies(FNetBasePubliee->GetProxiesLocaux());
        interlocuteur->SetContexte(ANetBase ? Creer<TContexteSerialisationNetBase>(*ANetBase) : nullptr);
    }
    FNetBasePubliee = ANetBase;
}

void TCustomInstanciateurBase::Publier(TNetBase& ANetBase) {
    if (!ANetBase.ExecutionLocale())
        SetNetBasePubliee(&ANetBase);
}

void TCustomInstanciateurBase::Depublier(TNetBase& ANetBase) {
    if (&ANetBase == FNetBasePubliee)
        SetNetBasePubliee(nullptr);
}

TListeNetFormatterClass TCustomInstanciateurBase::CreerListeFormatters() {
    return {};
}

Ref<ISessionDeTravail> TCustomInstanciateurBase::CreerSessionDeTravail(TNetBase& ANetBase) {
    return Creer<TNetSessionDeTravail>(ANetBase.Evenements());
}

TypeCoupleBaseXiNetBase::TypeCoupleBaseXiNetBase() = default;
TypeCoupleBaseXiNetBase::TypeCoupleBaseXiNetBase(TypeCoupleBaseXiNetBase&&) noexcept = default;
TypeCoupleBaseXiNetBase::~TypeCoupleBaseXiNetBase() = default;

TypeCoupleBaseXiNetBase::TypeCoupleBaseXiNetBase(std::unique_ptr<TBaseXi> ABaseXi, std::unique_ptr<TNetBase> ANetBase)
    : BaseXi(std::move(ABaseXi)), NetBase(std::move(ANetBase)) {}

TypeCoupleBaseXiNetBase& TypeCoupleBaseXiNetBase::operator=(TypeCoupleBaseXiNetBase&& AAutre) noexcept {
    NetBase = std::move(AAutre.NetBase);
    BaseXi = std::move(AAutre.BaseXi);
    return *this;
}
