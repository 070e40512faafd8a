#include <gtest/gtest.h>

#include "ClientTcp.h"
#include "Dossier.h"
#include "foundation/product/InformationApplicationSy.h"
#include "platform/network/EcouteTcp.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "transport/clients/OvClientControleur.h"
#include "transport/clients/OvClientDonnees.h"
#include "transport/exclusive/CommandesModeExclusif.h"
#include "transport/exclusive/ImplGestionEtatModeExclusifClient.h"
#include "transport/links/Champ.h"
#include "transport/orders/NotificationReseau.h"
#include "transport/orders/OrdreDeclencherException.h"
#include "transport/orders/RequeteReseau.h"
#include "transport/peers/GestionnaireInterlocuteurs.h"
#include "transport/peers/InterlocuteurServeur.h"

namespace {

constexpr Integer Moi = 17;
constexpr TypeInfosEchange PourMoi{Moi, GE_Unique};

// What has been executed here, in order.
Chaine Faits;
std::function<void()> SurTravail = [] {};  // when an order has been read, or executed

class TRequeteNotee : public TRequeteReseau {
    CLASSE(TRequeteNotee, TRequeteReseau)
public:
    explicit TRequeteNotee(Chaine ANote = {}, Ref<IInterlocuteur> AInterlocuteur = nullptr)
        : TRequeteReseau(std::move(AInterlocuteur)) {
        Note = std::move(ANote);
    }
    Ref<IResultat> TraiterReponse() override {
        Faits += ResultatTraiter.Get()->Libelle();
        return nullptr;
    }

    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override {
        TRequeteReseau::LireRequete(AFormatter, AFormat);
        SurTravail();
    }

    Propriete<Chaine> Note{*this, u"Note"};

protected:
    Ref<IResultat> Traiter() override {
        if (Note.Get() == u"!")
            throw Exception(u"refusé");
        Faits += Note.Get();
        SurTravail();
        return nullptr;
    }
};
REALISER_CLASSE(TRequeteNotee)

class TRequeteAPart : public Implemente<TRequeteNotee, IOrdreEcritAPart> {
public:
    using Implemente::Implemente;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override {
        Ecriture();
        TRequeteNotee::EcrireRequete(AFormatter, AFormat);
    }
    std::function<void()> Ecriture;
};

Octets Ecrit(const Ref<TOrdreReseau>& AOrdre, const TFormatSerialisation& AFormat) {
    TFluxMemoire flux;
    CreerUnique<TBinaryFormatter>(flux)->WriteInterface(AOrdre, AFormat);
    return flux.Contenu();
}

Octets TrameOrdre(const Ref<TOrdreReseau>& AOrdre, TypeInfosEchange APour = PourMoi, bool AAvecReponse = false) {
    std::string_view nom = AOrdre->Classe().Nom;
    TypeEnvoiOrdreReseau envoi{APour, DeAscii(nom), 0, CanalUtilisateurs, Ecrit(AOrdre, TFSModeRequete)};
    envoi.Donnees[sizeof(Integer) + nom.size()] = AAvecReponse;
    return ConstruireTrame(APour, CM_ENVOYER_OrdreReseau.OrdreID, envoi.Ecrire());
}

Octets TrameReponse(const Ref<TOrdreReseau>& AOrdre) {
    TypeReponseOrdreReseau reponse{DeAscii(AOrdre->Classe().Nom), Ecrit(AOrdre, TFSModeReponse)};
    return ConstruireTrame(PourMoi, CM_REPONDRE_OrdreReseau.OrdreID, reponse.Ecrire());
}

Octets TrameReponse(const Chaine& ALibelle) {
    auto ordre = Creer<TRequeteNotee>();
    ordre->ResultatTraiter = Creer<TErreur>(ALibelle);
    return TrameReponse(ordre);
}

// A client that is connected and has its identifier, and the other end of its connection.
template <class T>
struct ClientConnecte : testing::Test, TEcouteTcp::IObservateur {
    ClientConnecte() {
        Faits.clear();
        TDictionnaireExtensions& extensions = TSingletonDictionnaireExtensions::Objet();
        extensions.AjouterExtension(IInformationApplication::Id,
                                    Creer<TInformationApplicationSy>(u"", GenreApplication::PublicationWeb));
        extensions.AjouterExtension(IGestionnaireInterlocuteurs::Id, Creer<TGestionnaireInterlocuteurs>());
        GetGestionnaireInterlocuteurs()->Enregistrer({CanalUtilisateurs}, Pair);
        Client->GestionnaireEvenements = &Evenements;
        Client->Evenements.SurEchec = [this](const Chaine& ARaison) { Echec = ARaison; };
        Client->SetMaintienConnexion(true);
        Client->SetAdresseIpServeur(u"localhost");
        Client->SetPortServeurTcp(CardinalEnTexte(Ecoute.Port()));
        Client->ActiverClient({LienTcp});
        Attendre([&] { return bool(Serveur); });
        Envoyer({ConstruireTrame(PourMoi, CM_ENVOYER_IDENT_CONNEXION.OrdreID, Octets{0, 0, 0, 0, Moi, 0, 0, 0})});
        EXPECT_EQ(Recevoir().Parametre.size(), 306u);
    }
    ~ClientConnecte() override { TSingletonDictionnaireExtensions::Objet().ViderExtensions(); }

    void SurConnexion(TDescripteur ASocket, const TIPAddress&) override {
        Serveur.emplace(Boucle, std::move(ASocket), [] {});
    }
    void SurErreurEcoute(const EOSError&) override {}

    void Attendre(const std::function<bool()>& ACondition) { ClientTcp::Attendre(Boucle, ACondition); }

    // In one piece.
    void Envoyer(std::initializer_list<Octets> ATrames) {
        Octets octets;
        for (const Octets& trame : ATrames)
            octets.insert(octets.end(), trame.begin(), trame.end());
        Serveur->Connexion().Envoyer(octets);
    }

    TypeMessage Recevoir() {
        std::optional<TypeMessage> message;
        Attendre([&] {
            VueOctets reste = Serveur->Connexion().Recus();
            message = DecoderTrame(reste, {});
            Serveur->Connexion().Consommer(Serveur->Connexion().Recus().size() - reste.size());
            return bool(message);
        });
        return message.value();
    }

    // Everything sent before has been handled once this returns.
    void Synchroniser() {
        Envoyer({ConstruireTrame(PourMoi, CM_DEMANDER_HOST.OrdreID, {})});
        EXPECT_EQ(Recevoir().OrdreID, CM_ENVOYER_HOST.OrdreID);
    }

    void AnnoncerVersion(Cardinal ARelease, Cardinal ASousRelease) {
        Octets host(402);
        Champ<std::array<Cardinal, 4>>{341}.Ecrire(host, {10, 0, ARelease, ASousRelease});
        Envoyer({ConstruireTrame(PourMoi, CM_ENVOYER_HOST.OrdreID, host)});
    }

    Ref<IResultat> Demander(TComportementCS AComportement = TComportementSynchrone) {
        return Creer<TRequeteNotee>(u"", Pair)->Executer(AComportement);
    }

    DossierDEssai Dossier;
    HorlogeArretee Horloge{46'000};
    TBoucle Boucle;
    TMulticastEventsManager Evenements;
    TEcouteTcp Ecoute{Boucle, TIPAddress::Loopback(), 0, *this};
    std::optional<TPriseTcp> Serveur;
    Chaine Echec;
    Ref<T> Client = Creer<T>(Boucle);
    Ref<IInterlocuteur> Pair = CreerInterlocuteurServeur(CanalUtilisateurs, {Client}, 0, Evenements);
};
using ClientDonnees = ClientConnecte<TOvClientDonnees>;
using ClientControleur = ClientConnecte<TOvClientControleur>;

TEST_F(ClientDonnees, LesReponsesSuiventLesOrdresEtLAppelantPasseAvantLaSuite) {
    Demander(TComportementAsynchrone);
    Boucle.Poster([&] {
        EXPECT_EQ(Demander()->Libelle(), u"EnvoyerOrdreReseauSynchrone : réentrance");
        Envoyer({TrameReponse(u"a"), TrameReponse(u"b"), TrameOrdre(Creer<TRequeteNotee>(u"c"))});
        Serveur->Abandonner();
    });
    EXPECT_EQ(Demander()->Libelle(), u"b");
    EXPECT_EQ(Faits, u"a");
    Attendre([&] { return !Client->EstConnecte(); });
    EXPECT_EQ(Faits, u"ac");
    EXPECT_EQ(Demander()->Libelle(), u"Tentative d'envoi sur connexion close");
}

TEST_F(ClientDonnees, UneAutreReponseNePassePasPourUnSucces) {
    Envoyer({TrameReponse(Creer<TOrdreDeclencherException>(Exception(u"non"), nullptr))});
    EXPECT_THROW(Demander(), EExceptionSerialisable);
    Envoyer({TrameReponse(Creer<TNotificationsReseau>())});
    EXPECT_THROW(Demander(), Exception);
}

TEST_F(ClientDonnees, LaBoucleTournePendantQuUnGrosOrdreSEcrit) {
    auto ordre = Creer<TRequeteAPart>(u"", Pair);
    std::atomic<bool> coupe = false;
    ordre->Ecriture = [&] { coupe.wait(false); };
    Boucle.Poster([&] {
        Client->DesactiverClient(MDA_Aucun, {LienTcp}, true);
        coupe = true;
        coupe.notify_all();
    });
    EXPECT_THROW(ordre->Executer(TComportementSynchrone), EOrdreNonEnvoye);
    Attendre([&] { return Serveur->FinRecue(); });
    EXPECT_TRUE(Serveur->Connexion().Recus().empty());
}

TEST_F(ClientDonnees, UneReponseQuiTardeFermeLeLien) {
    AnnoncerVersion(5, 9);
    Synchroniser();
    Horloge.Avancer(60);
    EXPECT_EQ(Recevoir().OrdreID, CM_MAINTIEN_CONNEXION.OrdreID);
    Boucle.Poster([&] { Horloge.Avancer(120); });
    EXPECT_THROW(Demander(), Exception);
    EXPECT_TRUE(Echec.ends_with(u"n'a pas répondu en 120 s."));
    EXPECT_FALSE(Client->EstConnecte());
}

TEST_F(ClientDonnees, NExecuteQueCeQuiLuiEstAdresse) {
    for (Byte genre = GE_TousConnectes; genre <= 7; ++genre) {
        Chaine note = CardinalEnTexte(genre);
        Envoyer({TrameOrdre(Creer<TRequeteNotee>(note + u"m "), {Moi, TypeGenreEchange(genre)}),
                 TrameOrdre(Creer<TRequeteNotee>(note + u"a "), {Moi + 1, TypeGenreEchange(genre)})});
    }
    Synchroniser();
    EXPECT_EQ(Faits, u"0m 0a 1m 1a 2m 3a 4a 6m 6a ");
}

TEST_F(ClientDonnees, UnOrdreQuiLeveEstReponduEtNArretePasLesSuivants) {
    Envoyer(
        {TrameOrdre(Creer<TRequeteNotee>(u"!"), PourMoi, true), TrameOrdre(Creer<TRequeteNotee>(u"a"), PourMoi, true)});
    EXPECT_EQ(TypeReponseOrdreReseau::Lire(Recevoir().Parametre).NomOrdre, u"TOrdreDeclencherException");
    EXPECT_EQ(TypeReponseOrdreReseau::Lire(Recevoir().Parametre).NomOrdre, u"TRequeteNotee");
}

TEST_F(ClientDonnees, LesChangementsAttendentLaFinDuChargement) {
    auto changement = [](const Char* ANote) {
        auto notifications = Creer<TNotificationsReseau>();
        notifications->Ajouter(Creer<TRequeteNotee>(ANote));
        return TrameOrdre(notifications);
    };
    Client->DebutChargementBase();
    Envoyer({changement(u"a"), changement(u"!"), TrameOrdre(Creer<TRequeteNotee>(u"x")), changement(u"b")});
    Synchroniser();
    Client->FinChargementBase();
    EXPECT_EQ(Faits, u"xab");

    Client->DebutChargementBase();
    Envoyer({changement(u"c")});
    Synchroniser();
    Client->DesactiverClient(MDA_Aucun, {}, true);
    Client->FinChargementBase();
    EXPECT_EQ(Faits, u"xab");
}

TEST_F(ClientDonnees, UnGroupeDeChangementsLaissePasserLaBoucleMaisNiLaSuiteNiSaMoitie) {
    TBoucle& principale = TBoucle::Principale();
    std::vector<Chaine> vus;
    SurTravail = [&] {
        Horloge.Avancer(1);
        principale.Poster([&] {
            bool passee = false;
            TMinuterie apresLaReprise(Boucle, [&] { passee = true; });
            apresLaReprise.Demarrer(0);
            EXPECT_TRUE(Boucle.AttendreQue([&] { return passee; }, 10'000));
            vus.push_back(Faits);
        });
    };
    auto groupe = Creer<TNotificationsReseau>();
    for (const Char* note : {u"a", u"b", u"c"})
        groupe->Ajouter(Creer<TRequeteNotee>(note));
    Envoyer({TrameOrdre(groupe), TrameOrdre(Creer<TRequeteNotee>(u"d"))});
    Synchroniser();
    SurTravail = [] {};
    EXPECT_EQ(vus, (std::vector<Chaine>{u"", u""}));
    EXPECT_EQ(Faits, u"abcd");
    while (!principale.EstVide())
        principale.TraiterMessage();
}

TEST_F(ClientDonnees, UneAutreVersionEstCongedieeAvantLaFermeture) {
    AnnoncerVersion(6, 0);
    EXPECT_EQ(TypeEnvoiDeconnexion::Lire(Recevoir().Parametre).Cause, MDA_VersionsIncompatibles);
    Attendre([&] { return Serveur->FinRecue(); });
}

TEST_F(ClientDonnees, UnMessageMalFormeFermeLeLien) {
    Client->Evenements.SurMauvaisFormatEchangeDonnees = [&](const Chaine& ARaison) { Echec = ARaison; };
    Envoyer({ConstruireTrame(PourMoi, CM_DECONNEXION.OrdreID, Octets(15)), TrameOrdre(Creer<TRequeteNotee>(u"a"))});
    Attendre([&] { return Serveur->FinRecue(); });
    EXPECT_EQ(Echec, u"Taille erronée (15 hors de [16,16])pour ordre CM_DECONNEXION (0xA0001)");
    EXPECT_EQ(Faits, u"");
}

TEST_F(ClientDonnees, LeCanalDuPlanningResteFermeSansLogin) {
    Ref<IInterlocuteur> planning = CreerInterlocuteurServeur(CanalDonnees, {Client}, 0, Evenements);
    EXPECT_TRUE(Creer<TRequeteNotee>(u"", planning)->Executer(TComportementAsynchrone)->EstEchec());
    EXPECT_THROW(planning->GetListeProxiesReseau({}), Exception);

    // Whoever skips the authentication hasn't shown that it knows the password.
    Client->Identifier(ML_ModeAdministratif, {});
    Envoyer({ConstruireTrame(PourMoi, CM_REPONDRE_LOGIN.OrdreID, Octets{AutoriseModif, LoginOk})});
    Attendre([&] { return !Client->EstConnecte(); });
    EXPECT_TRUE(Echec.ends_with(u"qu'il n'a pas authentifiée"));
}

TEST_F(ClientDonnees, UneCleDeSessionIllisibleFaitEchouerLeLogin) {
    Client->Identifier(ML_ModeAdministratif, {});
    Octets reponse;
    ChampDonnees{{168}}.Ecrire(reponse, TChiffreurClientServeur(u"autre").Chiffrer(Octets(122)));
    Envoyer({ConstruireTrame(PourMoi, CM_REPONDRE_AUTHENTIFICATION.OrdreID, reponse)});
    Attendre([&] { return !Client->EstConnecte(); });
    EXPECT_TRUE(Echec.ends_with(u"Échec de l'opération de chiffrement"));
}

TEST_F(ClientDonnees, LeModeExclusifSuitLeServeurEtTombeAvecLeLien) {
    auto etat = Creer<TGestionEtatModeExclusifClient>(Evenements, Client);
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(
        {IConsultationEtatModeExclusif::Id, IManipulationEtatModeExclusif::Id}, etat);
    EXPECT_TRUE(etat->ChangerModeExclusif(true, GP_Serveur, 3));
    EXPECT_FALSE(etat->ChangerModeExclusif(true, GP_Serveur, 3));
    EXPECT_FALSE(etat->ChangerModeExclusif(false, GP_ServeurHttp, 3));
    EXPECT_TRUE(etat->ChangerVerrouModeExclusif(true, GP_Serveur, 3));
    EXPECT_FALSE(etat->ChangerModeExclusif(false, GP_Serveur, 3));
    EXPECT_FALSE(etat->ChangerVerrouModeExclusif(true, GP_Client, Moi + 1));

    Envoyer({TrameOrdre(Creer<TDemanderModeExclusif>())});
    Synchroniser();
    EXPECT_TRUE(etat->GetModeExclusifClient());
    Envoyer({TrameOrdre(Creer<TLibererModeExclusif>())});
    Synchroniser();
    EXPECT_TRUE(!etat->GetModeExclusifClient() && etat->GetVerrouModeExclusifClient());

    Client->DesactiverClient(MDA_Aucun, {}, true);
    EXPECT_FALSE(etat->GetModeExclusif() || etat->GetVerrouModeExclusif() || etat->GetVerrouModeExclusifClient());
}

TEST_F(ClientControleur, NExecutePasDeRequete) {
    Envoyer({TrameOrdre(Creer<TRequeteNotee>(u"a"), PourMoi, true)});
    Synchroniser();
    EXPECT_EQ(Faits, u"");
}

}  // namespace
