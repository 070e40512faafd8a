// Remote calls against a second implementation: the stand-in describes its services, and decodes what is sent to them. Each
// case is a whole server, which ServicesDistants_test.py starts in front of a stand-in whose reports it checks.
#include <unistd.h>

#include "ServeurDEssai.h"
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "interfaces/web/ServiceSy_SaisieHttp.h"
#include "messaging/mail/ServiceProfilsMessagerie.h"
#include "messaging/mail/StockageParametresInternet.h"
#include "messaging/support/EnvoiAssistance.h"
#include "netbase/lifecycle/I_GestionnaireFichier.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/engine/I_TransactionBase.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"
#include "transport/connection/I_Publication.h"
#include "transport/peers/I_GestionnaireInterlocuteurs.h"
#include "transport/services/DescriptionService.h"
#include "transport/services/ProxyServiceInvocable.h"

struct TypeFicheExamen {
    Integer Rang = 0;
    Chaine Texte;
    Boolean Actif = false;
};
DECRIRE(TypeFicheExamen, Rang, Texte, Actif)

// Without marks: the description that is received says how each value travels.
#define METHODES_PROPRES_IServiceEssai(M)                                                                             \
    M(void, Examiner, (std::span<const Integer>)ANombres, (const TypeFicheExamen&)AFiche, (const TypeCursus&)ACursus, \
      (Byte)AGenre, (Cardinal)ANumero, (Integer&)ASomme, (Chaine&)ALibelle)
INTERFACE_SERVICE(IServiceEssai, IInterface, "7E57D0B1-0000-4D0B-8E55-A15E41CE0001")
DECRIRE_SERVICE(IServiceEssai)

namespace {

// Makes its calls at the first publishing.
class TServeurQuiAppelle : public TApplicationServeurHttp {
public:
    explicit TServeurQuiAppelle(std::function<void()> AAppels) : FAppels(std::move(AAppels)) {}

protected:
    void LancerApplication() override {
        TApplicationServeurHttp::LancerApplication();
        GetPublication()->SurPublication().Add(Lier<&TServeurQuiAppelle::SurPublication>(this));
    }

private:
    void SurPublication(bool APubliee) {
        if (!APubliee || !FAppels)
            return;
        TBoucle::Principale().PosterHorsAttente([appels = std::exchange(FAppels, nullptr)] {
            EXPECT_NO_THROW(appels());
            Consigner(u"appels terminés");
        });
    }

    std::function<void()> FAppels;
};

void UneFoisPublie(const std::function<void()>& AAppels) {
    dup2(STDERR_FILENO, STDOUT_FILENO);  // failures go to the log, which the script shows
    ExecuterServeur([&] { return CreerUnique<TServeurQuiAppelle>(AAppels); });
}

template <class I>
Ref<I> Service() {
    return GetService<I>(BaseXiSy().Proxies());
}

Cardinal Civilite(const Chaine& ANom) {
    return BaseXiSy().Xi<TXiCivilite>().ParNom.Chercher({.Nom = ANom});
}

// The class and the text of what an action raises.
std::string Refus(const std::function<void()>& AAction) {
    try {
        AAction();
    } catch (const EResultat& refus) {
        return EnUtf8(refus.NomClasse()) + ' ' +
               refus.GetResultat().Exiger<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom + ": " + refus.what();
    } catch (const Exception& erreur) {
        return EnUtf8(erreur.NomClasse()) + ": " + erreur.what();
    }
    return "no exception";
}

TEST(ServicesDistants, DISABLED_Civilite) {
    UneFoisPublie([] {
        Ref<IServiceCivilite> service = Service<IServiceCivilite>();
        Cardinal numero = 0;
        service->Creer(u"Dr", numero);
        EXPECT_EQ(Civilite(u"Dr"), numero);
        EXPECT_NE(BaseXiSy().Xi<TXiCivilite>().IdentDeNumeroExistant(numero), numero);
        service->ModifierNom(numero, u"Maître");
        EXPECT_EQ(Civilite(u"Maître"), numero);
        service->Supprimer(numero);
        EXPECT_EQ(Civilite(u"Maître"), 0u);
    });
}

TEST(ServicesDistants, DISABLED_Messagerie) {
    UneFoisPublie([] {
        TArrayProfilMessagerie profils = LireProfilsMessagerie();
        ASSERT_EQ(profils.size(), 1u);
        EXPECT_EQ(profils[0].Nom, u"Scolarité");
        EXPECT_EQ(profils[0].Parametres.PortIpServeur, 587);
        EXPECT_EQ(profils[0].Parametres.MotDePasse, u"secret");
        EXPECT_EQ(profils[0].Parametres.TimeOut, 10'000u);

        auto service = GetService<IServiceProfilsMessagerie>(GetListeProxiesDeGenre(CanalUtilisateurs));
        profils[0].Nom = u"Accueil";
        service->ModifierProfil(profils[0].Identifiant, profils[0]);
        EXPECT_EQ(service->RecupererListe().at(0).Nom, u"Accueil");
        service->SupprimerProfil(profils[0].Identifiant);
        EXPECT_TRUE(LireProfilsMessagerie().empty());
    });
}

TEST(ServicesDistants, DISABLED_Assistance) {
    UneFoisPublie([] {
        TCourrierAssistance courrier(*GetInformationApplication(), {.AdresseAssistance = u"aide@maker.test"});
        courrier.BasePubliee = true;
        courrier.NomBase = NomFichierNetBase(0);
        GetEnvoiAssistance()->Envoyer(courrier, LireParametresSmtp());
        Cardinal numero = 0;
        Service<IServiceCivilite>()->Creer(u"Dr", numero);  // while the planning is being copied
        EXPECT_EQ(Civilite(u"Dr"), numero);
    });
}

TEST(ServicesDistants, DISABLED_Refus) {
    UneFoisPublie([] {
        Ref<IServiceCivilite> service = Service<IServiceCivilite>();
        Cardinal numero = 0, portee = Civilite(u"Mme");
        EXPECT_EQ(Refus([&] { service->Creer(u"Mme", numero); }),
                  "EResultatAnnulation TResultatBaseCreationImpossible: Cet article existe déjà");
        EXPECT_EQ(Refus([&] { service->Supprimer(portee); }),
                  "EExceptionSerialisable: Tentative de suppression d'un article référencé");

        service->Creer(u"Dr", numero);
        const TableauCardinal deux = {numero, portee};
        EXPECT_EQ(Refus([&] { service->SupprimerTableau(deux, OOT_AnnulerSiErreur); }),
                  "EResultat TResultatBaseSuppressionTableauPartielle: "
                  "Erreur(s) lors de la suppression d'un tableau d'articles");
        auto bilan = service->SupprimerTableau(deux, OOT_ContinuerSiErreur).Exiger<IResultatOperationTableau>();
        EXPECT_EQ(bilan->GetNbSucces(), 1);
        EXPECT_EQ(bilan->GetEchecs(), TableauCardinal{portee});
        EXPECT_EQ(bilan->GetResultats().at(0)->Libelle(), u"Tentative de suppression d'un article référencé");
        EXPECT_FALSE(service->SupprimerTableau({}, OOT_ContinuerSiErreur));
    });
}

TEST(ServicesDistants, DISABLED_Parametres) {
    UneFoisPublie([] {
        Cardinal module = BaseXiSy().Xi<TXiModule>().NumeroDIdentExistant(23024);
        Integer somme = 0;
        Chaine libelle;
        Service<IServiceEssai>()->Examiner(std::vector{1, -20, 300}, {4000, u"é€", true}, {7003, u"Droit", u"L1"}, 1,
                                           module, somme, libelle);
        EXPECT_EQ(somme, 4281);
        EXPECT_EQ(libelle, u"é€Droit");
    });
}

TEST(ServicesDistants, DISABLED_Lettre) {
    UneFoisPublie([] {
        const TBaseXiSy& base = BaseXiSy();
        Ref<TFluxSerialisable> document = Creer<TFluxSerialisable>();
        document->EcrireTout("abc", 3);
        Cardinal eleve = base.Xi<TXiEleve>().NumeroDIdentExistant(32003), lettre = 0;
        Service<IServiceLettreEnvoyee>()->Creer(
            u"Étage.rtf", document, GIM_ResponsableEntreprise, u"Roy",
            base.Xi<TXiEntreprise>().NumeroDIdentExistant(33003), GIM_Etudiant, u"Blé", u"L1", eleve, CM_Stage,
            45'600.5, u"Modèle", base.Xi<TXiLettreType>().NumeroDIdentExistant(54003),
            base.Xi<TXiEntete>().NumeroDIdentExistant(8003), {MLE_Courriel}, lettre);
        EXPECT_EQ(base.Xi<TXiLettreEnvoyee>().GetArticleOuErreur(lettre).NumeroCible, eleve);
    });
}

TEST(ServicesDistants, DISABLED_Saisie) {
    UneFoisPublie([] {
        const Chaine document = u"<Saisie><_Signature_><Saisie G=\"6\"/><Espace G=\"0\"/></_Signature_></Saisie>";
        Ref<TFluxSerialisable> fichier = Creer<TFluxSerialisable>();
        fichier->EcrireTout("abc", 3);
        Ref<TDictionnaireFlux> fichiers = Creer<TDictionnaireFlux>();
        fichiers->AjouterFlux(u"7", fichier);
        Ref<IResultat> resultat = Service<IServiceSaisieHttp>()->TraiterSaisie(document, fichiers);
        EXPECT_EQ(fichiers->TailleTotale(), 3);
        EXPECT_TRUE(resultat.Exiger<IResultatSaisieHttp>()->EstSucces());
        EXPECT_EQ(resultat->GetResultats().at(0).Exiger<IResultatArticleSaisieHttp>()->GetNumeroArticle(),
                  Civilite(u"Mme"));

        // No file, and a kind of entry that it refuses.
        EXPECT_TRUE(Service<IServiceSaisieHttp>()->TraiterSaisie(document, nullptr)->EstEchec());
    });
}

TEST(ServicesDistants, DISABLED_DescriptionFausse) {
    UneFoisPublie([] {
        Ref<IServiceCivilite> service = Service<IServiceCivilite>();
        EXPECT_EQ(Refus([&] { service->ModifierNom(1, u"Dr"); }),
                  "Exception: La méthode d'indice 4 (ModifierNom) du service IServiceCivilite "
                  "n'a pas les paramètres attendus");
        EXPECT_FALSE(service->SupprimerTableau({}, OOT_ContinuerSiErreur));
        Service<IServiceFichierExterne>()->GestionFichierPhysiqueAbsent(1);  // that one runs here
    });
}

// Without out parameters, nothing else would tell that a call wasn't made.
TEST(ServicesDistants, DISABLED_LienCoupe) {
    UneFoisPublie([] {
        Ref<IServiceCivilite> service = Service<IServiceCivilite>();
        EXPECT_EQ(Refus([&] { service->ModifierNom(1, u"Dr"); }),
                  "Exception: Erreur réseau : probablement dûe à une perte de connexion");
        EXPECT_EQ(Refus([&] { service->ModifierNom(1, u"Dr"); }),
                  "EResultat TErreur: Tentative d'envoi sur connexion close");
    });
}

// The planning goes back as it has come.
TEST(ServicesDistants, DISABLED_Enregistrement) {
    UneFoisPublie([] { EXPECT_TRUE(CreerGestionnaireFichier({}, *GetNetBaseCourante())->Enregistrer()); });
}

TEST(ServicesDistants, DISABLED_Simulation) {
    UneFoisPublie([] {
        Ref<IServiceCivilite> service = Service<IServiceCivilite>();
        Ref<ITransactionBase> simulation = BaseXiSy().DebuterTransaction(true);
        service->SupprimerTableau({}, OOT_ContinuerSiErreur);
        simulation->Annuler();
    });
}

}  // namespace
