/*
 * Runs the client's transfers against a fake server in the same process. The client's orders reach
 * Pair through the registered peers; Pair serialises each one and executes the copy, which calls
 * Pair again for the data and leaves a trace in Vu. The later tests load and close a base to check
 * when its cache is written, when it is refused, and how an unusable minimal transfer falls back
 * on a full one.
 */
#include "netbase/NetBaseDEssai.h"
#include "netbase/transfer/CommandesTransfertFlux.h"
#include "netbase/transfer/GestionCacheNetBase.h"
#include "netbase/transfer/GestionnaireTransfertFluxClient.h"
#include "netbase/transfer/UtilitairesTransfertBase.h"
#include "platform/codecs/Compression.h"
#include "transport/peers/GestionnaireInterlocuteurs.h"
#include "transport/peers/Interlocuteur.h"
#include "users/base/GestionUtilisateurConnecte.h"

using namespace petite;

namespace {

// Executes each order on a copy that has crossed a stream, and brings the answer back the same way.
struct Pair : Implemente<TInterlocuteur, IComportementSynchrone, IGestionnaireTransfertFlux> {
    Pair() : Implemente(CanalDonnees, TComportementSynchrone) {}

    Ref<IResultat> ExecuterSynchrone(TOrdreReseau& AOrdre, Integer) override {
        // The count goes on below zero, so once the link is cut each later order fails too. With 0
        // the first order already fails.
        if (OrdresAvantCoupure-- <= 0)
            return Creer<TErreur>(u"Tentative d'envoi sur connexion close");
        TFluxMemoire requete, reponse;
        CreerUnique<TBinaryFormatter>(requete)->WriteInterface(&AOrdre, TFSModeRequete);
        requete.DefinirPosition(0);
        Ref<TOrdreReseau> recu = LireOrdre(*CreerUnique<TBinaryFormatter>(requete), TFSModeRequete);
        recu->ExecuterTraiter();
        // The answer is read into the caller's own order, the only object the caller holds; the
        // null result means no error.
        TFSModeReponse.Serialiser(*recu, *CreerUnique<TBinaryFormatter>(reponse));
        reponse.DefinirPosition(0);
        TFSModeReponse.Deserialiser(AOrdre, *CreerUnique<TBinaryFormatter>(reponse));
        return nullptr;
    }

    Cardinal DemanderInfosFlux(Integer, const Ref<TInfosFlux>& AInfos, Int64& ATaille,
                               Ref<TInfosFlux>& AReponse) override {
        // Infos of another class give null and count as a request without fingerprints.
        auto* demande = dynamic_cast<TInfosProductionFluxNetBase*>(AInfos.Get());
        Ref<TInfosFluxNetBaseProduit> reponse = Creer<TInfosFluxNetBaseProduit>();
        reponse->FluxMinimal = demande && !demande->Empreintes.empty();
        AReponse = reponse;
        ATaille = TailleAnnoncee.value_or(Flux.size());
        Vu += reponse->FluxMinimal ? "empreintes " : "ouvert ";
        // The transfer's number, which must come back in SignalerTransfertFluxTermine.
        return 7;
    }
    Octets DemanderFlux(Cardinal, Cardinal APosition, Cardinal ANombre) override {
        Vu += std::to_string(ANombre) + " ";
        Octets bout(Flux.begin() + APosition, Flux.begin() + APosition + ANombre);
        // Cuts the piece short or pads it with zeros when a test wants a wrong length.
        bout.resize(TailleBout.value_or(bout.size()));
        return bout;
    }
    // Empties the stream first, as EnvoyerFlux inserts its pieces by position.
    Cardinal EnvoyerInfosFlux(Integer, const Ref<TInfosFlux>&, Int64) override { return Flux.clear(), 7; }
    void EnvoyerFlux(Cardinal, Cardinal APosition, VueOctets ADonnees) override {
        Flux.insert(Flux.begin() + APosition, ADonnees.begin(), ADonnees.end());
    }
    void SignalerTransfertFluxTermine(Cardinal ATransfert, bool ASucces) override {
        Vu += ATransfert == 7 && ASucces ? "fini " : "échoué ";
    }

    Octets Flux;
    std::optional<Int64> TailleAnnoncee;
    std::optional<std::size_t> TailleBout;
    int OrdresAvantCoupure = 1000;
    std::string Vu;
};

struct UtilisateurDEssai : TGestionUtilisateurConnecte {
    UtilisateurDEssai() : TGestionUtilisateurConnecte(nullptr) {}
    TypeInfosConnexion GetInfosConnexion() const override { return {.GenreIdentite = Genre}; }
    Byte Genre = 0;
};

class Transfert : public Essai {
protected:
    Transfert() {
        GetGestionnaireInterlocuteurs()->Enregistrer({CanalDonnees}, Serveur);
        // Each base that the factory makes is followed by the cache, which writes its file when
        // that base closes.
        Fabrique->ApresInstanciation = [this](TNetBase& ABase) { Cache->SuivreNetBase(ABase); };
    }

    Octets RecevoirBrut() {
        Ref<TInfosFlux> infos = Creer<TInfosFlux>();
        // Left uncompressed so that sizes and bytes compare directly with Flux.
        infos->SansCompression = true;
        Serveur->Vu.clear();
        return GetGestionnaireTransfertFluxClient()->Recevoir(infos, {}, nullptr).Contenu;
    }

    // The order of these members counts: ChezLeServeur needs Serveur, Cache needs Utilisateur, and
    // the constructor's body needs Interlocuteurs published.
    Ref<Pair> Serveur = Creer<Pair>();
    Publiee<IGestionnaireInterlocuteurs> Interlocuteurs{Creer<TGestionnaireInterlocuteurs>()};
    Publiee<IGestionnaireTransfertFlux> ChezLeServeur{Serveur};
    Publiee<IServiceTransfertFlux> Service{Creer<TServiceTransfertFlux>()};
    Publiee<IGestionnaireTransfertFluxClient> Client{Creer<TGestionnaireTransfertFluxClient>()};
    Ref<UtilisateurDEssai> Utilisateur = Creer<UtilisateurDEssai>();
    Ref<IGestionCacheNetBase> Cache =
        Creer<TGestionCacheNetBase>(GetInformationApplication(), TListeNetFormatterClassSy(),
                                    Creer<TDecoupeurDonneesBrutesStandard>(), Utilisateur);
};

}  // namespace

TEST_F(Transfert, UnFluxVoyageParBoutsDe64Kio) {
    // An empty stream asks for no piece, and one byte over 65,536 costs a second request, of 1.
    const std::pair<std::size_t, const char*> cas[] = {
        {0, "ouvert fini "}, {65'536, "ouvert 65536 fini "}, {65'537, "ouvert 65536 1 fini "}};
    for (const auto& [taille, ordres] : cas) {
        Serveur->Flux.resize(taille);
        RemplirAleatoire(Serveur->Flux);
        EXPECT_EQ(RecevoirBrut(), Serveur->Flux);
        EXPECT_EQ(Serveur->Vu, ordres);
    }
    // Kept apart because sending empties Flux. Compression stays on here, so what arrives must be
    // decompressed.
    const Octets envoye = Serveur->Flux;
    GetGestionnaireTransfertFluxClient()->Envoyer(Creer<TInfosExploitationFluxNetBase>(), {}, nullptr, envoye);
    EXPECT_EQ(DecompresserZlib(Serveur->Flux, envoye.size()), envoye);
}

TEST_F(Transfert, UnPairQuiSeTrompeFaitEchouerLeTransfert) {
    Serveur->Flux.resize(10);
    for (std::size_t taille : {0, 11}) {
        Serveur->TailleBout = taille;
        EXPECT_CONTIENT(Echec([&] { RecevoirBrut(); }), "Transfert interrompu");
        EXPECT_EQ(Serveur->Vu, "ouvert 10 échoué ");
    }
    // Refused on the announcement alone: 1 << 31 is 2 GiB, and Vu shows that no piece was asked
    // for.
    for (Int64 taille : {Int64(-1), Int64(1) << 31}) {
        Serveur->TailleAnnoncee = taille;
        EXPECT_CONTIENT(Echec([&] { RecevoirBrut(); }), "2 Gio");
        EXPECT_EQ(Serveur->Vu, "ouvert échoué ");
    }
}

TEST_F(Transfert, UneLiaisonFermeeNePassePasPourUnSucces) {
    Serveur->Flux.resize(10);
    // Receiving 10 bytes takes three orders, for the infos, the one piece and the end, so 0, 1 and
    // 2 cut the link at each of them.
    for (int ordres = 0; ordres < 3; ++ordres) {
        Serveur->OrdresAvantCoupure = ordres;
        EXPECT_CONTIENT(Echec([&] { RecevoirBrut(); }), "connexion close");
        Serveur->OrdresAvantCoupure = ordres;
        EXPECT_THROW(GetGestionnaireTransfertFluxClient()->Envoyer(Creer<TInfosFlux>(), {}, nullptr, OctetsDe("base")),
                     EExceptionNet);
        Serveur->Flux.resize(10);
    }
}

TEST_F(Transfert, LeCacheEstEcritAuDechargementPourLeGenreDuChargement) {
    Utilisateur->Genre = 10;
    const Chaine chemin = Cache->GetNomFichierCache(Recevoir(FichierDeDeuxTitres()));
    EXPECT_EQ(EnUtf8(chemin), std::string("\\ProgramData\\Orvane\\SYLVARO.net-10-0\\") + Identite + "_0A.cnb");
    EXPECT_FALSE(FichierExiste(chemin));

    AjouterTitre(u"Dr");
    const Octets derniere = Ecrire();
    // The cache must use the kind noted at loading: nothing is found for kind 0, and the file for
    // kind 10 holds the last state. The second closing must not overwrite it with an empty base.
    Utilisateur->Genre = 0;  // disconnected
    Base().FermerBase();
    Base().FermerBase();  // empty by now
    EXPECT_FALSE(Cache->LireEmpreintes(DeAscii(Identite)));
    Utilisateur->Genre = 10;
    EXPECT_EQ(Cache->LireEmpreintes(DeAscii(Identite))->Base, derniere);

    // A load that fails midway leaves the earlier cache as it was.
    Fabrique->PendantPublication = [] { throw Exception(u"Liaison perdue"); };
    EXPECT_ANY_THROW(Recevoir(FichierDeDeuxTitres()));
    EXPECT_EQ(Cache->LireEmpreintes(DeAscii(Identite))->Base, derniere);

    Fabrique->PendantPublication = nullptr;
    // An identity with folder steps in it gets no file name.
    Recevoir(FichierDeDeuxTitres()).SetIdentite(u"..\\..\\..\\wwwroot\\base");
    EXPECT_EQ(Cache->GetNomFichierCache(Base()), u"");
}

TEST_F(Transfert, UnCacheAbimeNeSertPas) {
    const Chaine chemin = Cache->GetNomFichierCache(Recevoir(FichierDeDeuxTitres()));
    Base().FermerBase();
    const Octets intact = *LireFichier(chemin);
    // Each place is tried twice, with one bit flipped there and with the file ending there; place
    // 0 gives an empty file.
    for (std::size_t place = 0; place < intact.size(); place += 17) {
        Octets abime = intact;
        abime[place] ^= 0x10;
        for (VueOctets fichier : {VueOctets(abime), VueOctets(intact).first(place)}) {
            RemplacerFichier(chemin, fichier);
            EXPECT_FALSE(Cache->LireEmpreintes(DeAscii(Identite))) << place;
        }
    }
}

TEST_F(Transfert, UnFluxMinimalInutilisableCouteUnSeulAutreTransfert) {
    // Closing leaves a cache, so the first request carries fingerprints. Its stream is unusable,
    // and one request without them follows, but no third.
    Recevoir(FichierDeDeuxTitres()).FermerBase();
    Serveur->Flux = CompresserZlib(OctetsDe("ni minimal ni complet"));
    TypeBaseRecue recue = TUtilitairesTransfertBase::RecupererBase(nullptr, Cache, DeAscii(Identite), {});
    const std::string taille = std::to_string(Serveur->Flux.size());
    EXPECT_EQ(Serveur->Vu, "empreintes " + taille + " fini ouvert " + taille + " fini ");
    EXPECT_FALSE(recue.Minimale);
}
