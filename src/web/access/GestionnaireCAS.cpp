#include "web/access/GestionnaireCAS.h"

#include "foundation/credentials/CryptageInternet.h"
#include "foundation/product/I_InformationApplication.h"
#include "foundation/tracing/ConsigneEspacee.h"
#include "http/product/ServeurHttpSy.h"
#include "http/published/treatments/TraitementRequeteConsultationRequetes.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "web/access/AccesSansENT.h"
#include "web/access/FederationIdentites.h"
#include "web/access/I_GestionJetonConnexionUtilisateur.h"
#include "web/access/JournalCAS.h"
#include "web/functions/OptionsHttp.h"

namespace {

TEXTE_TRADUISIBLE(
    GestionnaireCAS, SansTexteDeTest,
    u"La clé ne peut pas être vérifiée : le texte convenu avec le pont CAS (OPTIONSENT/TEXTEDETEST) est vide.");

constexpr VueChaine RacineFederation = u"CAS_FederationIdentitesReponse";
constexpr VueChaine NomProduit = u"SYLVARO";
constexpr Byte PremiereVersionDuPont = 8;

Chaine LibelleVersion() {
    return GetInformationApplication()->TexteVersionApplication(4, {OTV_AvecEdition});
}

void SauverEnModeDebug(const TXmlUtilitaireDonnee& ADocument) {
    if (OptionsApplicationHttp.Debug)
        ADocument.Sauver(TTraitementRequeteConsultationRequetes::Dossier);
}

// Where the settings ask for it.
Chaine Crypter(Chaine AReponse) {
    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    if (!parametres->GetActiverEncryption())
        return AReponse;
    return TCryptageInternet::FluxCrypteString(AReponse, parametres->GetCleDEncryption());
}

Chaine Refuser(TypeCodeCAS ACode, VueChaine ARaison) {
    EcrireJournalCAS(GenreJournalCAS::Erreur, ARaison);
    TXmlUtilitaireDonnee reponse;
    TXml::CreerNoeud(reponse.CreerRacine(RacineFederation), u"CodeErreur", ACode);
    return reponse.Str();
}

TypeCodeCAS VerifierPont(TNoeudXml ARequete) {
    TNoeudXml version = ARequete.Enfant(u"version");
    if (TXml::GetString(version, u"nomApplication") != NomProduit)
        return CAS_AutreProduit;
    if (Byte(TXml::GetCardinal(version, u"noVersion")) < PremiereVersionDuPont)
        return CAS_VersionTropAncienne;

    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    std::optional<Chaine> test = DecrypterPourCAS(TXml::GetString(ARequete, u"test"));
    if (!test)
        return parametres->GetCleDEncryption().empty() ? CAS_NonActive : CAS_EchecCryptage;
    if (parametres->GetTexteDeTestCAS().empty()) {
        static TConsigneEspacee refus;
        refus.Consigner(RS_SansTexteDeTest.Texte());
        return CAS_EchecCryptage;
    }
    return *test == parametres->GetTexteDeTestCAS() ? CAS_Succes : CAS_EchecCryptage;
}

Chaine ReponseFederationIdentites(TXmlUtilitaireDonnee& ARequete, VueChaine AAdresseClient) {
    TXmlUtilitaireDonnee reponse;
    TNoeudXml racine = reponse.CreerRacine(RacineFederation);
    TypeCodeCAS code =
        GetGestionnaireUtilitairesHttp(BaseXiSy()).Utilitaire<TFederationIdentites>().Federer(ARequete, racine);
    TXml::CreerNoeud(racine, u"CodeErreur", code);
    EcrireJournalCAS(GenreJournalCAS::Federation, Formater(u"IP : %s", AAdresseClient));
    if (code != CAS_Succes)
        EcrireJournalCAS(GenreJournalCAS::Erreur, Formater(u"IP : %s | Federation Identite", AAdresseClient));
    SauverEnModeDebug(reponse);
    return reponse.Str();
}

// It holds a secret, and is never saved.
Chaine ReponseDemandeJeton(TNoeudXml ARequete) {
    const TXmlDonnee& donnees = GetGestionnaireUtilitairesHttp(BaseXiSy()).XmlDonnee;
    auto utilisateur =
        donnees.RessourceInternet.GetNumeroEtGenre(ARequete, u"Utilisateur").value_or(TypeRessourceInternet());
    TypeInfosJeton infos = {
        .IdentUtilisateur = donnees.RessourceInternet.DuGenre(utilisateur.Genre).Xi().IdentDeNumero(utilisateur.Numero),
        .GenreUtilisateur = utilisateur.Genre,
        .GenreAcces = Byte(TXml::GetCardinal(ARequete, u"Onglet")),
        .GenreAccesSecondaire = Byte(TXml::GetCardinal(ARequete, u"SousOnglet")),
        .ModaliteAcces = Byte(TXml::GetCardinal(ARequete, u"Acces"))};
    if (infos.IdentUtilisateur && infos.NeFaitQuIdentifier())
        NommerParENT(utilisateur.Genre, infos.IdentUtilisateur);
    Chaine identification, authentification;
    GetSupGestionJetonConnexionUtilisateur()->CreerJetonDepuisInfos(infos, identification, authentification);

    TXmlUtilitaireDonnee reponse;
    TNoeudXml racine = reponse.CreerRacine(u"CAS_DemandeJetonReponse");
    TXml::CreerNoeudTexte(racine, u"Identification", identification);
    TXml::CreerNoeudTexte(racine, u"Authentification", authentification);
    TXml::CreerNoeud(racine, u"CodeErreur", CAS_Succes);
    return reponse.Str();
}

}  // namespace

Chaine TGestionnaireCAS::TraiterRequete(VueChaine ARequete, VueChaine AAdresseClient) {
    TXmlUtilitaireDonnee requete(ARequete);
    SauverEnModeDebug(requete);
    TNoeudXml racine = requete.GetRacine();
    if (racine.EstNomme(RequeteInitialisationCAS))
        return ReponseInitialisation(racine);
    if (racine.EstNomme(u"CAS_FederationIdentites"))
        return LibelleVersion() + u'#' + Crypter(ReponseFederationIdentites(requete, AAdresseClient));
    if (racine.EstNomme(u"CAS_DemandeJeton"))
        return Crypter(ReponseDemandeJeton(racine));
    return {};
}

Chaine TGestionnaireCAS::ReponseIPNonAutorisee() {
    return Refuser(CAS_IPNonAutorisee, u"IP non autorisée");
}

Chaine TGestionnaireCAS::ReponseCASNonActive() {
    return Refuser(CAS_NonActive, u"CAS non activé");
}

Chaine TGestionnaireCAS::ReponseEchecCryptage() {
    return Refuser(CAS_EchecCryptage, u"Echec d'encryption/decryption");
}

Chaine TGestionnaireCAS::ReponseInitialisation(TNoeudXml ARequete) {
    Ref<IGestionParametresServeurHttp> parametres = GetGestionParametresServeurHttp();
    TXmlUtilitaireDonnee reponse;
    TNoeudXml racine = reponse.CreerRacine(u"CAS_InitialisationReponse");
    TXml::CreerNoeud(racine, u"CodeErreur", VerifierPont(ARequete));
    TXml::CreerNoeud(racine, u"version", SansGenre, LibelleVersion());
    TXml::CreerBoolean(racine, u"encryption", parametres->GetActiverEncryption());
    TXml::CreerString(racine, u"NomEtablissement", BaseXiSy().Xi<TXiPublicationSurInternet>().NomEtablissement());
    TNoeudXml adresses = TXml::CreerNoeud(racine, u"ParametreGeneral");
    for (Cardinal indice = 0; indice < Decrit<TypeHttpEspace>::Nombre; ++indice) {
        auto espace = TypeHttpEspace(indice);
        const bool nomme = espace != HttpEspace_Accueil && espace != HttpEspace_ZOD;
        TXml::CreerNoeud(adresses, u"Url", espace, nomme ? GetServeurHttpSy()->GetNomEspace(espace) : Chaine());
    }
    SauverEnModeDebug(reponse);
    return reponse.Str();
}

std::optional<Chaine> DecrypterPourCAS(VueChaine ATexte) {
    try {
        return TCryptageInternet::FluxDecrypteString(ATexte, GetGestionParametresServeurHttp()->GetCleDEncryption());
    } catch (const EExceptionChiffrement&) {
        return std::nullopt;
    } catch (const EConvertError&) {
        return std::nullopt;
    }
}
