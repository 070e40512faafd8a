#include "netbase/engine/NetDonneeParametresBase.h"

#include "netbase/engine/CommandeModificationParametreBase.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBase.h"

TEXTE_TRADUISIBLE(NetDonneeParametresBase, ChangementRecu, u"Changement reçu pour les paramètres %s, genre %d");
TEXTE_TRADUISIBLE(NetDonneeParametresBase, BlocInconnu, u"Aucun bloc de paramètres n'a ce nom");
TEXTE_TRADUISIBLE(NetDonneeParametresBase, BlocEnDouble, u"Les paramètres %s existent déjà");

namespace {

constexpr VueChaine NomDonnee = u"PARAMBASE";

}  // namespace

TNetDonneeParametresBase::TNetDonneeParametresBase(TNetBase& ANetBase, TypeVersion AVersion)
    : TCustomNetDonnee(ANetBase, Chaine(NomDonnee), std::move(AVersion)) {}

TNetDonneeParametresBase* TNetDonneeParametresBase::De(const TNetBase& ANetBase) {
    return dynamic_cast<TNetDonneeParametresBase*>(ANetBase.GetNetDonneeParNom(NomDonnee));
}

void TNetDonneeParametresBase::AjouterParametres(std::unique_ptr<TNetParametresBase> AParametres) {
    if (!AParametres)
        return;
    const Chaine& nom = AParametres->GetNom();
    if (!FParametresBase.try_emplace(nom, std::move(AParametres)).second)
        throw EListError(RS_BlocEnDouble.Formater(nom));
}

TNetParametresBase* TNetDonneeParametresBase::GetParametre(VueChaine ANom) const {
    auto bloc = FParametresBase.find(ANom);
    return bloc == FParametresBase.end() ? nullptr : bloc->second.get();
}

Ref<IResultat> TNetDonneeParametresBase::AppliquerCommande(TCommandeModification& ACommande) {
    auto* commande = dynamic_cast<TCommandeModificationParametreBase*>(&ACommande);
    if (!commande)
        ErreurConversion();
    auto journaliser = [&](VueChaine ADetail) {
        JournaliserAnomalieBase(RS_ChangementRecu.Formater(commande->NomParametres, commande->Genre), ADetail);
    };
    TNetParametresBase* bloc = GetParametre(commande->NomParametres);
    if (!bloc || !bloc->GetParametres()) {
        journaliser(RS_BlocInconnu.Texte());
        return nullptr;
    }
    try {
        bloc->GetParametres()->Affecter(commande->Genre, commande->Valeurs);
    } catch (const Exception& e) {
        journaliser(e.Message());
        throw;
    }
    return nullptr;
}
