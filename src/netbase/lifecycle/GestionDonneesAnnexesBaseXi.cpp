#include "netbase/lifecycle/GestionDonneesAnnexesBaseXi.h"

#include "objects/engine/BaseXi.h"
#include "objects/engine/I_TransactionBase.h"
#include "platform/text/Texte.h"
#include "transport/services/ContexteSerialisation.h"

TEXTE_TRADUISIBLE(GestionDonneesAnnexesBaseXi, FormatInconnu, u"Le serveur a reçu des données dans un format inconnu");

REALISER_CLASSE(TGestionDonneesAnnexesBaseXi)

namespace {

constexpr std::string_view Simulation = "SIMULATION";

}  // namespace

Octets TGestionDonneesAnnexesBaseXi::GetDonneesAnnexes() {
    return BaseXi().EnSimulation() ? Octets(Simulation.begin(), Simulation.end()) : Octets();
}

Ref<IInterface> TGestionDonneesAnnexesBaseXi::DebutInvocation(VueOctets ADonneesAnnexes) {
    bool simulation = TexteDe(ADonneesAnnexes) == Simulation;
    if (!simulation && !ADonneesAnnexes.empty())
        throw Exception(RS_FormatInconnu);
    return BaseXi().DebuterTransaction(simulation);
}

void TGestionDonneesAnnexesBaseXi::FinInvocation(const Ref<IInterface>& AInvocation, bool ASucces) {
    Ref<ITransactionBase> transaction = AInvocation.Exiger<ITransactionBase>();
    if (ASucces && !transaction->EstLocale())
        transaction->Valider();
    else
        transaction->Annuler();
}

void TGestionDonneesAnnexesBaseXi::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TObjetSerialisable::Deserialiser(AFormatter, AFormat);
    FBaseXi = &ObjetDuContexte<TBaseXi>(AFormatter, u"BaseXi");
}

TBaseXi& TGestionDonneesAnnexesBaseXi::BaseXi() const {
    if (!FBaseXi)
        ErreurAccesNul();
    return *FBaseXi;
}
