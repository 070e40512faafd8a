#pragma once
// The maker's last news, as a file holds them: messages with their style sheet, a tree of menu entries that
// lead to the maker's pages, and which messages each user has read.
#include "foundation/containers/AssociationLoginHexaObjet.h"
#include "foundation/objects/Description.h"
#include "platform/text/Xml.h"

// Whom a message or a menu entry addresses. What is for all is also for each of the others.
ENUMERATION(TypeCibleInfosDyn, CID_Tous, CID_Professeur, CID_Administrateur, CID_SPR, CID_Consultant, CID_Autre)
using TypeEnsCibleInfosDyn = Ensemble<TypeCibleInfosDyn>;

struct TypeMessageRSS {
    Chaine Guid;
    Chaine HTML;
    Chaine Categorie;
    Integer Priorite = 0;
    TypeEnsCibleInfosDyn Cibles;
};

// An address, or a submenu.
struct TypeMenuRSS {
    Chaine Caption;
    Chaine URL;
    TypeEnsCibleInfosDyn Cibles;
    std::vector<TypeMenuRSS> Menus;
};

// Whether the service is asked, and whether its news show by themselves.
enum class StatutInfosDynamiques : Byte { Inactif, AvecAffichage, SansAffichage };

class TInfosDynamiques {
public:
    // As the registry remembers it.
    static StatutInfosDynamiques LireStatut();
    static void EcrireStatut(StatutInfosDynamiques AStatut);

    // Reads the file. Without one there is no news; a damaged one is put aside.
    explicit TInfosDynamiques(Chaine ANomFichier);

    // By which the service knows what it needn't send again.
    Chaine VersionFeuilleDeStyle() const;
    Chaine LastBuiltDate() const;

    // The service's new answer takes the place of the old one. It may leave the style sheet out; of the marks, those stay whose
    // message it still holds. Raises, and changes nothing, when that text is no news.
    void Recevoir(VueChaine AReponse);

    Chaine FeuilleDeStyle() const;
    // In the order of the file. Those that lack something are left out.
    std::vector<TypeMessageRSS> Messages(TypeEnsCibleInfosDyn ACibles) const;
    // A submenu comes with what it holds for them, and not without.
    std::vector<TypeMenuRSS> Menus(TypeEnsCibleInfosDyn ACibles) const;

    const TableauChaine& MessagesLusDe(const TypeLoginCrypte& ALogin) const;
    void MarquerLus(const TypeLoginCrypte& ALogin, const TableauChaine& AGuids);

private:
    using TMessagesLus = TAssociationLoginHexaObjet<TableauChaine>;

    void ChargerMessagesLus(TNoeudXml AUtilisateur);
    void Enregistrer() const;

    const Chaine FNomFichier;
    TDocumentXml FInfos;  // the service's answer
    TMessagesLus FMessagesLus;
};
