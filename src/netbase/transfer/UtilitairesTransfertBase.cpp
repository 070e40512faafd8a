/*
 * Asks the data server for the published base or a user's parameters and returns them as streams.
 * For a base, the fingerprints of the cached copy go out with the request; the answer is either
 * the whole base, passed on as it is, or a minimal stream from which the cache rebuilds the file.
 * A rebuilt file then gets its name and size put in front, as a whole base has them. When the
 * rebuilding yields nothing, the request is made once more without a cache.
 */
#include "netbase/transfer/UtilitairesTransfertBase.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/transfer/GestionnaireTransfertFluxClient.h"
#include "serialisation/formatters/BinaryFormatter.h"

TEXTE_TRADUISIBLE(UtilitairesTransfertBase, ReponseInattendue, u"Le serveur n'a pas répondu par une base");

namespace {

// The form in which a whole base arrives.
TFluxMemoire AvecSonNom(VueChaine ANomFichier, Octets ABase) {
    // A file of 1000 bytes gives its name, the integer 1000, then the bytes. The size is written
    // before the insertion, which would make it count the header too.
    TFluxMemoire entete;
    auto formatter = CreerUnique<TBinaryFormatter>(entete);
    formatter->WriteString(ANomFichier);
    formatter->WriteInteger(Integer(ABase.size()));
    ABase.insert(ABase.begin(), entete.Contenu().begin(), entete.Contenu().end());
    return TFluxMemoire(std::move(ABase));
}

}  // namespace

TypeBaseRecue TUtilitairesTransfertBase::RecupererBaseEtParametresUtilisateur(const Ref<IProgression>& AProgression,
                                                                              const Ref<IGestionCacheNetBase>& ACache,
                                                                              VueChaine AIdentifiantBase,
                                                                              const TableauChaine& ANomsFiltres,
                                                                              TypeUtilisateurTransfert AUtilisateur) {
    // Two transfers, one after the other: when the second raises, the base already received is
    // lost with it.
    TypeBaseRecue recue = RecupererBase(AProgression, ACache, AIdentifiantBase, ANomsFiltres);
    recue.ParametresUtilisateur = RecupererParametresUtilisateur(AProgression, AUtilisateur, GBD_BasePubliee, {});
    return recue;
}

TypeBaseRecue TUtilitairesTransfertBase::RecupererBase(const Ref<IProgression>& AProgression,
                                                       const Ref<IGestionCacheNetBase>& ACache,
                                                       VueChaine AIdentifiantBase, const TableauChaine& ANomsFiltres) {
    // The identifier only picks the copy in the cache; it isn't sent. Having a copy also implies
    // having a cache, which the rebuilding below relies on.
    std::optional<TypeCopieEnCache> copie = ACache ? ACache->LireEmpreintes(AIdentifiantBase) : std::nullopt;
    Ref<TInfosProductionFluxNetBase> demande = Creer<TInfosProductionFluxNetBase>();
    demande->NomsDonneesFiltrees = ANomsFiltres;
    if (copie)
        demande->Empreintes = copie->Empreintes;

    TypeFluxRecu recu = GetGestionnaireTransfertFluxClient()->Recevoir(demande, {}, AProgression);
    // A minimal stream is of no use without a copy, so one that arrives unasked is refused like an
    // answer of another type.
    auto* reponse = dynamic_cast<TInfosFluxNetBaseProduit*>(recu.InfosReponse.Get());
    if (!reponse || (reponse->FluxMinimal && !copie))
        throw EExceptionNet(CreerErreur(RS_ReponseInattendue));
    if (!reponse->FluxMinimal)
        return {.Base = TFluxMemoire(std::move(recu.Contenu)), .OctetsRecus = recu.OctetsRecus};

    Octets complet = ACache->ReconstituerFluxComplet(std::move(recu.Contenu), *copie);
    copie.reset();
    // Without a cache no fingerprints are sent, and a minimal answer would raise above: the second
    // call can't lead to a third.
    if (complet.empty())
        return RecupererBase(AProgression, nullptr, AIdentifiantBase, ANomsFiltres);
    return {
        .Base = AvecSonNom(reponse->NomFichier, std::move(complet)), .Minimale = true, .OctetsRecus = recu.OctetsRecus};
}

TFluxMemoire TUtilitairesTransfertBase::RecupererParametresUtilisateur(const Ref<IProgression>& AProgression,
                                                                       TypeUtilisateurTransfert AUtilisateur,
                                                                       TypeGenreBaseDemandee AGenreBaseDemandee,
                                                                       VueChaine AIdentifiantBase) {
    Ref<TInfosFluxParametresUtilisateur> demande = Creer<TInfosFluxParametresUtilisateur>();
    demande->GenreUtilisateur = AUtilisateur.Genre;
    demande->IdentUtilisateur = AUtilisateur.Ident;
    demande->IdentUtilisateurEtendu = AUtilisateur.IdentEtendu;
    demande->GenreBaseDemandee = AGenreBaseDemandee;
    demande->IdentifiantBase = AIdentifiantBase;
    return TFluxMemoire(GetGestionnaireTransfertFluxClient()->Recevoir(demande, {}, AProgression).Contenu);
}
