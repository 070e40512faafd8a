#include "transport/services/NetInvocateurService.h"

#include "transport/services/OrdreInvocationService.h"

namespace {

class TNetInvocateurService : public Implemente<TObjetInterfacable, IInvocateurService> {
public:
    TNetInvocateurService(Ref<IInterlocuteur> AInterlocuteur, const TGUID& AIdentifiantReseau, Cardinal ATypeDeClient)
        : FInterlocuteur(std::move(AInterlocuteur)),
          FIdentifiantReseau(AIdentifiantReseau),
          FTypeDeClient(ATypeDeClient) {
        if (!FInterlocuteur)
            ErreurAccesNul();
    }

    Octets Invoquer(const TGUID& AService, Integer AIndiceMethode, Octets ARequete, Cardinal AOptions) override {
        Ref<TOrdreInvocationService> ordre = Creer<TOrdreInvocationService>(FInterlocuteur);
        ordre->IdentifiantReseau = FIdentifiantReseau;
        ordre->GUIDService = AService;
        ordre->IndiceMethode = AIndiceMethode;
        ordre->Requete = std::move(ARequete);
        if (FGestionDonneesAnnexes)
            ordre->DonneesAnnexes = FGestionDonneesAnnexes->GetDonneesAnnexes();

        // A closed link, or a call inside the wait of another: a method without outputs would look done.
        Ref<IResultat> resultat = ordre->Executer(TComportementSynchrone, Integer(FOptions | AOptions));
        if (resultat && resultat->EstEchec())
            resultat->Declencher();
        return std::move(ordre->Reponse);
    }

    Cardinal GetTypeDeClient() const override { return FTypeDeClient; }
    Cardinal GetOptions() const override { return FOptions; }
    void SetOptions(Cardinal AOptions) override { FOptions = AOptions; }
    Ref<IInterface> GetContexte() const override { return FInterlocuteur->GetContexte(); }
    Ref<IGestionDonneesAnnexes> GetGestionDonneesAnnexes() const override { return FGestionDonneesAnnexes; }
    void SetGestionDonneesAnnexes(Ref<IGestionDonneesAnnexes> AGestion) override {
        FGestionDonneesAnnexes = std::move(AGestion);
    }

private:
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
    return CreerInvocateurService(std::move(AInterlocuteur), TGUID(), ATypeDeClient);
}
