/*
 * Turns each call of a service into an order for the peer and gives back the bytes of its answer.
 * Invoquer receives the parameters ready made, InvoquerAPart a function that makes them when the
 * order is written; both then go through Executer, which adds the list, service, slot, annexed
 * data and options. The invoker's own options and its source of annexed data last from one call to
 * the next.
 */
#include "transport/services/NetInvocateurService.h"

#include "transport/clients/OvClientServeur.h"
#include "transport/services/OrdreInvocationService.h"
#include "transport/services/ServiceAPart.h"

namespace {

// For the peer it is an order like the others.
class TOrdreInvocationAPart : public Implemente<TOrdreInvocationService, IOrdreEcritAPart> {
public:
    TOrdreInvocationAPart(Ref<IInterlocuteur> AInterlocuteur, std::function<Octets()> ARequete)
        : Implemente(std::move(AInterlocuteur)), FRequete(std::move(ARequete)) {}

    // The parameters exist only while they are being written, and the function runs again if the
    // order is written again. The inherited method does the writing, so the bytes have the same
    // layout as those of a plain order.
    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override {
        Requete = FRequete();
        TOrdreInvocationService::EcrireRequete(AFormatter, AFormat);
        // Frees the bytes, which would otherwise stay in memory for as long as the order waits for
        // its answer.
        Requete = Octets();
    }

private:
    const std::function<Octets()> FRequete;
};

class TNetInvocateurService : public Implemente<TObjetInterfacable, IInvocateurService, IInvocateurAPart> {
public:
    TNetInvocateurService(Ref<IInterlocuteur> AInterlocuteur, const TGUID& AIdentifiantReseau, Cardinal ATypeDeClient)
        : FInterlocuteur(std::move(AInterlocuteur)),
          FIdentifiantReseau(AIdentifiantReseau),
          FTypeDeClient(ATypeDeClient) {
        // Refused here, because GetContexte dereferences the peer without a test.
        if (!FInterlocuteur)
            ErreurAccesNul();
    }

    Octets Invoquer(const TGUID& AService, Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) override {
        Ref<TOrdreInvocationService> ordre = Creer<TOrdreInvocationService>(FInterlocuteur);
        ordre->Requete = std::move(ARequete);
        return Executer(*ordre, AService, AIndiceMethode, AOptions);
    }
    Octets InvoquerAPart(const TGUID& AService, Integer AIndiceMethode, std::function<Octets()> ARequete,
                         Cardinal AOptions) override {
        Ref<TOrdreInvocationAPart> ordre = Creer<TOrdreInvocationAPart>(FInterlocuteur, std::move(ARequete));
        return Executer(*ordre, AService, AIndiceMethode, AOptions);
    }

    Cardinal GetTypeDeClient() const override { return FTypeDeClient; }
    Cardinal GetOptions() const override { return FOptions; }
    void SetOptions(Cardinal AOptions) override { FOptions = AOptions; }
    // Asks the peer each time, so a context set on it later is seen here too.
    Ref<IInterface> GetContexte() const override { return FInterlocuteur->GetContexte(); }
    Ref<IGestionDonneesAnnexes> GetGestionDonneesAnnexes() const override { return FGestionDonneesAnnexes; }
    void SetGestionDonneesAnnexes(Ref<IGestionDonneesAnnexes> AGestion) override {
        FGestionDonneesAnnexes = std::move(AGestion);
    }

private:
    // The call's options are added to the invoker's by a bitwise or: 2 here and 4 in the call send
    // 6. A call can therefore add a bit but not remove one.
    Octets Executer(TOrdreInvocationService& AOrdre, const TGUID& AService, Integer AIndiceMethode, Cardinal AOptions) {
        AOrdre.IdentifiantReseau = FIdentifiantReseau;
        AOrdre.GUIDService = AService;
        AOrdre.IndiceMethode = AIndiceMethode;
        // Asked for at each call, so that the data are those of the moment. Without a source,
        // DonneesAnnexes stays empty and is still written.
        if (FGestionDonneesAnnexes)
            AOrdre.DonneesAnnexes = FGestionDonneesAnnexes->GetDonneesAnnexes();

        // A closed link, or a call inside the wait of another: a method without outputs would look done.
        Ref<IResultat> resultat = AOrdre.Executer(TComportementSynchrone, Integer(FOptions | AOptions));
        // A null result counts as success, which is what Traiter returns. A failure has to be
        // dealt with before the answer is taken, since empty bytes alone wouldn't show it.
        if (resultat && resultat->EstEchec())
            resultat->Declencher();
        // AOrdre is a reference, so without std::move the answer would be copied. The order isn't
        // used again afterwards.
        return std::move(AOrdre.Reponse);
    }

    // Shared with each order that is made, and fixed for the invoker's life, as are the identifier
    // and the kind of client.
    const Ref<IInterlocuteur> FInterlocuteur;
    const TGUID FIdentifiantReseau;
    const Cardinal FTypeDeClient;
    Cardinal FOptions = 0;
    Ref<IGestionDonneesAnnexes> FGestionDonneesAnnexes;
};

}  // namespace

Ref<IInvocateurService> CreerInvocateurService(Ref<IInterlocuteur> AInterlocuteur, const TGUID& AIdentifiantReseau,
                                               Cardinal ATypeDeClient) {
    return Creer<TNetInvocateurService>(std::move(AInterlocuteur), AIdentifiantReseau, ATypeDeClient);
}

Ref<IInvocateurService> CreerInvocateurServiceRacine(Ref<IInterlocuteur> AInterlocuteur, Cardinal ATypeDeClient) {
    // The default TGUID is the null identifier, for which the receiver looks up the list that
    // belongs to the peer itself.
    return CreerInvocateurService(std::move(AInterlocuteur), TGUID(), ATypeDeClient);
}
