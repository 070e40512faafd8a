/*
 * Fetches the maker's news in the background, keeps them in a cache file and picks what the
 * connected user is shown. EnvoyerDemande builds its request from that file and SurReponse stores
 * the answer in it; the display methods read it afresh at each call, so no parsed news stay in
 * memory. The targets and login that filter the messages follow the connected user through
 * SurChangementModeGlobal. What was shown in this run is remembered in memory, what the user has
 * read goes to the file.
 */
#include "messaging/vendor/GestionInfosDynamiques.h"

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/product/I_InformationApplication.h"
#include "foundation/text/XMLUtils.h"
#include "messaging/ParametresEditeur.h"
#include "messaging/vendor/WSDLInfosDynamiques.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "platform/files/Fichiers.h"
#include "serialisation/options/OptionsCommunProduits.h"
#include "users/base/I_GestionUtilisateurConnecte.h"
#include "users/rights/I_InterventionsBaseUtilisateurs.h"

TEXTE_TRADUISIBLE(GestionInfosDynamiques, AdresseEssai, u"Voulez-vous récupérer les informations dynamiques sur %s");
TEXTE_TRADUISIBLE(GestionInfosDynamiques, Echec, u"Les informations de l'éditeur manquent : %s");

namespace {

// The server does without.
void Proteger(const std::function<void()>& AOperation) {
    // The operation ends at its throw, so the rest of the lambda is skipped and the caller goes
    // on. Only Exception and its descendants stop here; any other type still goes up.
    try {
        AOperation();
    } catch (const Exception& e) {
        Consigner(RS_Echec.Formater(e.Message()));
    }
}

// Priorities of the messages that show by themselves: to whoever is there, and to each user.
constexpr Integer PrioriteParUtilisateur = 2;
// Priorities 1 and 3 share one flag for the whole run, while 2 is tracked by login.
const TypeEnsembleInteger PrioritesPourTous = {1, 3};

// The style sheet version and the last date come from the cached answer, and are empty as long as
// there is none.
Chaine TexteDemande(const IInformationApplication& AApplication, const TInfosDynamiques& AInfos, VueChaine AJeton) {
    TDocumentXml document;
    TNoeudXml demande = document.Noeud().AjouterElement(u"Demande");
    const std::pair<VueChaine, Chaine> champs[] = {
        {u"Produit", AApplication.GetProduit()},
        {u"Version", AApplication.GetVersionApplication().EnChaine(u".")},
        {u"Composant", AApplication.GetComposant()},
        {u"VS", u"0"},
        {u"ID_Langue", u"FR"},
        {u"PaysDistribution", u"FR"},
        {u"StyleSheetVersion", AInfos.VersionFeuilleDeStyle()},
        {u"MagicKey", Chaine(AJeton)},
        {u"LastBuiltDate", AInfos.LastBuiltDate()},
    };
    for (const auto& [nom, texte] : champs)
        CreerElement(demande, nom, texte);
    return DeUtf8(demande.EnXml());
}

// The trial address counts only when the user says yes to it.
Chaine AdresseEssai() {
    const TypeOptionsCommunProduits::ServiceWeb& essai = OptionsCommunProduits.infosdynserviceweb;
    // The question stands last in the chain: nobody is asked when the trial is off or has no
    // address. A refusal gives the same empty result as no trial at all.
    bool voulue = essai.urltestactive && !essai.urltest.empty() &&
                  AfficherMessageSimple({.Texte = RS_AdresseEssai.Formater(essai.urltest),
                                         .Boutons = BoutonsMessage::OuiNon}) == ReponseMessage::Oui;
    return voulue ? essai.urltest : Chaine();
}

// One target is enough, since the news filter adds CID_Tous by itself. The super user is tested
// first, so his authorisation kind plays no part.
TypeEnsCibleInfosDyn CiblesDe(const IGestionUtilisateurConnecte& AUtilisateur) {
    if (AUtilisateur.EstSuperUtilisateur())
        return {CID_SPR};
    switch (GenreAutorisationUtilisateurConnecte()) {
        case GA_Admin:
            return {CID_Administrateur};
        case GA_Consult:
            return {CID_Consultant};
        default:
            return {CID_Autre};
    }
}

}  // namespace

void TGestionInfosDynamiques::ApresConstruction() {
    FStatut = TInfosDynamiques::LireStatut();
    EvenementMajGlobalesTablesXi().Add(Lier<&TGestionInfosDynamiques::SurChangementModeGlobal>(this));
}

void TGestionInfosDynamiques::AvantDestruction() {
    // Must name the same method and object as the Add in ApresConstruction, or the event would go
    // on calling a destroyed object.
    EvenementMajGlobalesTablesXi().Remove(Lier<&TGestionInfosDynamiques::SurChangementModeGlobal>(this));
}

void TGestionInfosDynamiques::EnvoyerDemande() {
    if (FStatut == StatutInfosDynamiques::Inactif)
        return;
    const Chaine jeton = LireParametresEditeur().JetonInfos;
    const auto service = InfosDynamiquesPortType::Lire(AdresseEssai());
    if (jeton.empty() || !service.EstConnu())
        return;
    Proteger([&] {
        const TInfosDynamiques infos(FNomFichier);
        // The request text is built here, before the launch, and the lambda owns its copies of
        // text and service. The background work thus touches neither the news file nor this
        // object; only the second lambda, which takes the answer, comes back to it.
        FDemande.Lancer(
            [service, demande = TexteDemande(*GetInformationApplication(), infos, jeton)](std::stop_token AArret) {
                return service.DemanderInfosDynamiques(demande, std::move(AArret));
            },
            [this](std::future<Chaine> AReponse) { SurReponse(std::move(AReponse)); });
    });
}

void TGestionInfosDynamiques::SurReponse(std::future<Chaine> AReponse) {
    Proteger([&] {
        // What the background work threw is raised again by get, and so ends in the log like a
        // failure to store the answer.
        const Chaine reponse = AReponse.get();
        // An empty answer leaves the cached news as they are.
        if (!reponse.empty())
            TInfosDynamiques(FNomFichier).Recevoir(reponse);
    });
}

void TGestionInfosDynamiques::SurChangementModeGlobal() {
    Ref<IGestionUtilisateurConnecte> utilisateur = GetGestionUtilisateurConnecte();
    // When nobody is connected, or the user number is zero, the previous targets and login stay in
    // force.
    if (utilisateur && utilisateur->GetNumeroUtilisateurConnecte())
        ChangerUtilisateur(CiblesDe(*utilisateur), utilisateur->GetLoginConnecte());
}

void TGestionInfosDynamiques::ChangerUtilisateur(TypeEnsCibleInfosDyn ACibles, const TypeLoginCrypte& ALogin) {
    FCibles = ACibles;
    FLogin = ALogin;
}

bool TGestionInfosDynamiques::InformationsDisponibles() const {
    // While a request is under way the answer is no, even if an older file exists, so callers wait
    // for the new news rather than show the old.
    return !FDemande.EstEnCours() && FichierExiste(FNomFichier);
}

std::optional<TypeInfosUtilisateur> TGestionInfosDynamiques::InfosUtilisateur() const {
    // Stays without a value if the reading fails, which callers can't tell from a service switched
    // off.
    std::optional<TypeInfosUtilisateur> pourLui;
    if (FStatut != StatutInfosDynamiques::Inactif && InformationsDisponibles()) {
        Proteger([&] {
            const TInfosDynamiques infos(FNomFichier);
            pourLui = {!infos.Messages(FCibles).empty(), infos.Menus(FCibles)};
        });
    }
    return pourLui;
}

void TGestionInfosDynamiques::AfficherNews(const TypeEnsembleInteger& APriorites, const TypeAffichageHTML& AAfficher) {
    TypeEnsembleInteger priorites = APriorites;
    // FAffichageEnCours turns away a call made while a page is still open. An empty set of
    // priorities means everything and so skips the test of what was seen; otherwise that test also
    // trims the local copy, which is what gets shown and marked below.
    if (FAffichageEnCours || !InformationsDisponibles() ||
        (APriorites.Count() > 0 && !IlYaDesMessagesAAfficher(priorites)))
        return;
    FAffichageEnCours = true;
    Proteger([&] {
        // A page closed in the user's place gives false: its priorities aren't marked and will
        // show again at the next call.
        if (Afficher(priorites, AAfficher))
            MarquerLesMessagesPrioritairesVus(priorites);
    });
    // Also reached after a logged failure, since Proteger keeps it from leaving; otherwise no page
    // could open again.
    FAffichageEnCours = false;
}

// The file is read again for the marks: it may have changed while the user was reading.
bool TGestionInfosDynamiques::Afficher(const TypeEnsembleInteger& APriorites, const TypeAffichageHTML& AAfficher) {
    const bool toutes = APriorites.Count() == 0;
    // Copied because the connected user may change while the page is open; the marks must go to
    // the one it was prepared for.
    const TypeLoginCrypte login = FLogin;
    const TInfosDynamiques infos(FNomFichier);
    const TableauChaine& lus = infos.MessagesLusDe(login);
    TableauChaine montres;
    Chaine html;
    for (const TypeMessageRSS& message : infos.Messages(FCibles)) {
        bool lu = std::ranges::find(lus, message.Guid) != lus.end();
        // Without priorities, messages already read are shown again too.
        if (!toutes && (lu || !APriorites.Contains(message.Priorite)))
            continue;
        montres.push_back(message.Guid);
        html += (html.empty() ? u"" : u"<BR><BR><HR>") + message.HTML;
    }
    // Nothing left to show counts as seen, so these priorities aren't searched again in this run.
    // A call without priorities goes on and opens the page even if it is empty.
    if (html.empty() && !toutes)
        return true;
    Chaine page = Formater(u"<HTML><STYLE>%s</STYLE><BODY>%s</BODY></HTML>", infos.FeuilleDeStyle(), html);
    const std::optional<bool> lues = AAfficher(page, !toutes);
    // Guids are stored only when the box was offered and ticked. Closing the page without ticking
    // it retires the messages for this run alone.
    if (lues.value_or(false) && !toutes)
        TInfosDynamiques(FNomFichier).MarquerLus(login, montres);
    return lues.has_value();
}

// Leaves out the priorities that have been seen.
bool TGestionInfosDynamiques::IlYaDesMessagesAAfficher(TypeEnsembleInteger& APriorites) const {
    // With {1, 2, 3} asked for and the common ones seen, {2} remains. If this login has had its
    // own as well, nothing remains and the answer is false.
    if (FVusParTous)
        APriorites.Remove(PrioritesPourTous);
    if (FVusPar.Contains(LoginCrypteVersChaine(FLogin)))
        APriorites.Remove(PrioriteParUtilisateur);
    return APriorites.Count() > 0;
}

void TGestionInfosDynamiques::MarquerLesMessagesPrioritairesVus(const TypeEnsembleInteger& APriorites) {
    // Showing either 1 or 3 retires both for the run. The flag is never lowered again, even when
    // the user changes.
    FVusParTous = FVusParTous || APriorites.Intersects(PrioritesPourTous);
    if (APriorites.Contains(PrioriteParUtilisateur))
        FVusPar.Add(LoginCrypteVersChaine(FLogin));
}
