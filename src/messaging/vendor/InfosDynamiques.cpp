/*
 * Keeps the maker's news and the users' reading marks in one XML file, and answers questions about
 * them from memory. The constructor loads the last answer into FInfos and the marks into
 * FMessagesLus; Messages and Menus walk FInfos at each call and keep what concerns the given
 * targets. Recevoir and MarquerLus change this state, then write the whole file again through
 * Enregistrer. An instance doesn't see what others write after it was built, so a change should be
 * made on a freshly read one or it will overwrite theirs.
 */
#include "messaging/vendor/InfosDynamiques.h"

#include "foundation/settings/ObjRegistre.h"
#include "foundation/text/XMLUtils.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"

TEXTE_TRADUISIBLE(InfosDynamiques, RacineInvalide, u"root invalide");
TEXTE_TRADUISIBLE(InfosDynamiques, AutreReponse,
                  u"Le service d'information a répondu autre chose que des informations.");

namespace {

constexpr VueChaine RacineCache = u"cache_infosdyn";
constexpr VueChaine RacineInfos = u"InfosDynamiques";
constexpr VueChaine ValeurStatut = u"Infos Dynamiques";

struct NomCible {
    VueChaine Nom;
    TypeCibleInfosDyn Cible;
};
constexpr NomCible NomsCibles[] = {
    {u"tous", CID_Tous}, {u"prof", CID_Professeur},       {u"admin", CID_Administrateur},
    {u"spr", CID_SPR},   {u"consultant", CID_Consultant}, {u"autre", CID_Autre},
};

// Names that aren't known count for nothing; one with blanks around it isn't.
TypeEnsCibleInfosDyn LireCibles(VueChaine ATexte) {
    TypeEnsCibleInfosDyn cibles;
    // With "prof,admin" the pieces are 0 to 4 and 5 to 10, then debut is 11 and the loop ends. An
    // empty text gives one empty piece that matches no name, hence an empty set.
    for (std::size_t debut = 0; debut <= ATexte.size();) {
        std::size_t fin = std::min(ATexte.find(u',', debut), ATexte.size());
        for (const NomCible& c : NomsCibles) {
            if (EgauxSansCasseAscii(ATexte.substr(debut, fin - debut), c.Nom))
                cibles += c.Cible;
        }
        debut = fin + 1;
    }
    return cibles;
}

bool Concerne(TypeEnsCibleInfosDyn ACiblesElement, TypeEnsCibleInfosDyn ACibles) {
    // Adding CID_Tous to the asked targets lets an element for everyone reach a consultant, for
    // example. An element with no target at all concerns nobody here; LireMenus handles that case
    // before calling.
    return !(ACiblesElement * (ACibles + TypeEnsCibleInfosDyn{CID_Tous})).EstVide();
}

TableauChaine TextesDe(TNoeudXml APere, VueChaine ANom) {
    TableauChaine textes;
    for (TNoeudXml noeud = APere.Enfant(ANom); noeud; noeud = noeud.Suivant(ANom))
        textes.push_back(TexteNoeud(noeud));
    // Elements without text are dropped, so an empty guid never becomes a reading mark.
    std::erase(textes, Chaine());
    return textes;
}

std::optional<TypeMessageRSS> LireMessage(TNoeudXml ANoeud) {
    TNoeudXml guid = ANoeud.Enfant(u"guid"), description = ANoeud.Enfant(u"description");
    TypeMessageRSS message = {
        .Guid = TexteNoeud(guid),
        .HTML = description.Texte(),
        .Categorie = TexteNoeud(ANoeud.Enfant(u"category")),
        .Priorite = LireInteger(TexteNoeud(ANoeud.Enfant(u"priority"))).value_or(0),
        .Cibles = LireCibles(TexteNoeud(ANoeud.Enfant(u"target"))),
    };
    // A message whose targets are missing or all unknown is dropped, whereas a menu link without
    // targets is for everyone. A missing or unreadable priority doesn't exclude it: it counts as
    // 0.
    if (!guid || !description || message.Cibles.EstVide())
        return std::nullopt;
    return message;
}

std::vector<TypeMenuRSS> LireMenus(TNoeudXml AMenus, TypeEnsCibleInfosDyn ACibles) {
    std::vector<TypeMenuRSS> menus;
    for (TNoeudXml noeud = AMenus.Enfant(u"menu"); noeud; noeud = noeud.Suivant(u"menu")) {
        TypeMenuRSS menu = {.Caption = TexteNoeud(noeud.Enfant(u"title")), .URL = TexteNoeud(noeud.Enfant(u"link"))};
        TNoeudXml sousMenus = noeud.Enfant(u"menus");
        TypeEnsCibleInfosDyn cibles = LireCibles(TexteNoeud(noeud.Enfant(u"target")));
        // An entry that holds "menus" becomes a submenu: its own link is discarded and its
        // children are filtered by the same targets, at any depth.
        if (sousMenus)
            menu = {.Caption = menu.Caption, .Menus = LireMenus(sousMenus, ACibles)};
        // A submenu is kept only if a child survived, and its own target isn't consulted. A link
        // needs its "link" element, and either no known target or one that concerns the reader. An
        // entry for "admin" alone is thus left out for a consultant, and its submenu too if it
        // held nothing else.
        bool presente =
            sousMenus ? !menu.Menus.empty() : noeud.Enfant(u"link") && (cibles.EstVide() || Concerne(cibles, ACibles));
        if (noeud.Enfant(u"title") && presente)
            menus.push_back(std::move(menu));
    }
    return menus;
}

}  // namespace

StatutInfosDynamiques TInfosDynamiques::LireStatut() {
    // A missing or unreadable value becomes -1 and falls, like every number other than 0 and 1, to
    // SansAffichage: the service is asked but nothing shows by itself.
    Integer statut = LireInteger(LireValeurSession(ValeurStatut)).value_or(-1);
    return statut == 0   ? StatutInfosDynamiques::Inactif
           : statut == 1 ? StatutInfosDynamiques::AvecAffichage
                         : StatutInfosDynamiques::SansAffichage;
}

void TInfosDynamiques::EcrireStatut(StatutInfosDynamiques AStatut) {
    // The order of the enumeration is the stored format: 0, 1 and 2. Reordering it would change
    // the meaning of values already saved.
    EcrireValeurSession(ValeurStatut, EntierEnTexte(Integer(AStatut)));
}

TInfosDynamiques::TInfosDynamiques(Chaine ANomFichier) : FNomFichier(std::move(ANomFichier)) {
    std::optional<Octets> contenu = LireFichier(FNomFichier);
    if (!contenu)
        return;
    TDocumentXml cache;
    try {
        cache.Lire(*contenu);
        // Well-formed XML with another root is treated like a damaged file, by raising the same
        // exception.
        if (!cache.Racine().EstNomme(RacineCache))
            throw EErreurXml(RS_RacineInvalide);
    } catch (const EErreurXml& e) {
        MettreDeCote(FNomFichier, e.Message());
        // Nothing has been copied yet, so the object starts as it would without a file.
        return;
    }
    // A copy is needed because the document read here ends with the constructor.
    if (TNoeudXml infos = cache.Racine().Enfant(RacineInfos))
        FInfos.Noeud().AjouterCopie(infos);
    for (TNoeudXml u = cache.Racine().Enfant(u"users").Enfant(u"user"); u; u = u.Suivant(u"user"))
        ChargerMessagesLus(u);
}

// Who has none is forgotten.
void TInfosDynamiques::ChargerMessagesLus(TNoeudXml AUtilisateur) {
    Chaine login = EnMajuscules(AUtilisateur.Attribut(u"login").value_or(Chaine()));
    TypeLoginCrypte lisible;
    // The decoding is only a test and its bytes aren't used. A login that isn't hexadecimal isn't
    // loaded, and its marks vanish at the next save.
    if (EssayerHexaEnOctets(login, lisible.FValeurCryptee))
        FMessagesLus.SetValeur(login, TextesDe(AUtilisateur, u"item_guid"));
}

Chaine TInfosDynamiques::VersionFeuilleDeStyle() const {
    return FInfos.Racine().Enfant(u"channel").Enfant(u"style").Attribut(u"version").value_or(Chaine());
}

Chaine TInfosDynamiques::LastBuiltDate() const {
    return TexteNoeud(FInfos.Racine().Enfant(u"LastBuiltDate"));
}

void TInfosDynamiques::Recevoir(VueChaine AReponse) {
    TDocumentXml reponse;
    // Parsed into a local document, so a text that is unreadable or has another root raises before
    // any member changes.
    reponse.Lire(AReponse);
    if (!reponse.Racine().EstNomme(RacineInfos))
        throw Exception(RS_AutreReponse);
    TNoeudXml canal = reponse.Racine().Enfant(u"channel");
    // Must happen while FInfos still holds the old answer, from which the style sheet is taken. A
    // sheet without a version isn't carried over.
    if (canal && !canal.Enfant(u"style") && !VersionFeuilleDeStyle().empty())
        canal.AjouterCopie(FInfos.Racine().Enfant(u"channel").Enfant(u"style"));

    TableauChaine presents;
    for (TNoeudXml message = canal.Enfant(u"item"); message; message = message.Suivant(u"item"))
        presents.push_back(TexteNoeud(message.Enfant(u"guid")));
    // Marks are kept only for messages still present, which stops the lists from growing forever:
    // with a and b read and an answer holding b and c, only b stays.
    TMessagesLus gardes;
    for (const auto& [login, guids] : FMessagesLus) {
        TableauChaine restants = guids;
        std::erase_if(restants, [&](auto& AGuid) { return std::ranges::find(presents, AGuid) == presents.end(); });
        gardes.SetValeur(login, std::move(restants));
    }
    FMessagesLus = std::move(gardes);
    FInfos = std::move(reponse);
    Enregistrer();
}

Chaine TInfosDynamiques::FeuilleDeStyle() const {
    return FInfos.Racine().Enfant(u"channel").Enfant(u"style").Texte();
}

std::vector<TypeMessageRSS> TInfosDynamiques::Messages(TypeEnsCibleInfosDyn ACibles) const {
    std::vector<TypeMessageRSS> messages;
    TNoeudXml noeud = FInfos.Racine().Enfant(u"channel").Enfant(u"item");
    for (; noeud; noeud = noeud.Suivant(u"item")) {
        std::optional<TypeMessageRSS> message = LireMessage(noeud);
        // The parsed targets decide, so a message for several groups appears once for a reader who
        // belongs to more than one of them.
        if (message && Concerne(message->Cibles, ACibles))
            messages.push_back(std::move(*message));
    }
    return messages;
}

std::vector<TypeMenuRSS> TInfosDynamiques::Menus(TypeEnsCibleInfosDyn ACibles) const {
    return LireMenus(FInfos.Racine().Enfant(u"menus"), ACibles);
}

const TableauChaine& TInfosDynamiques::MessagesLusDe(const TypeLoginCrypte& ALogin) const {
    return FMessagesLus.GetValeur(LoginCrypteVersHexa(ALogin));
}

void TInfosDynamiques::MarquerLus(const TypeLoginCrypte& ALogin, const TableauChaine& AGuids) {
    // A copy, since MessagesLusDe returns a reference and SetValeur replaces the list further
    // down.
    TableauChaine lus = MessagesLusDe(ALogin);
    for (const Chaine& guid : AGuids) {
        // Keeps each guid once, however often its message is shown and ticked.
        if (std::ranges::find(lus, guid) == lus.end())
            lus.push_back(guid);
    }
    FMessagesLus.SetValeur(LoginCrypteVersHexa(ALogin), std::move(lus));
    Enregistrer();
}

void TInfosDynamiques::Enregistrer() const {
    TDocumentXml cache;
    cache.Declarer();
    TNoeudXml racine = cache.Noeud().AjouterElement(RacineCache);
    // Before the first answer there is no root to copy. The file then holds the marks alone, which
    // the constructor accepts.
    if (FInfos.Racine())
        racine.AjouterCopie(FInfos.Racine());
    TNoeudXml utilisateurs = racine.AjouterElement(u"users");
    // Writes the same "user", "login" and "item_guid" names that the constructor and
    // ChargerMessagesLus look for; change them on both sides together.
    for (const auto& [login, guids] : FMessagesLus) {
        TNoeudXml utilisateur = utilisateurs.AjouterElement(u"user");
        utilisateur.DefinirAttribut(u"login", login.Hexa);
        for (const Chaine& guid : guids)
            CreerElement(utilisateur, u"item_guid", guid);
    }
    RemplacerFichier(FNomFichier, OctetsDe(cache.EnXml()), Lecteurs::Proprietaire);
}
