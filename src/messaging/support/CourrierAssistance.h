#pragma once
// A question to the maker's support service: who asks, about which program, and what the trouble is. The mail can bring a
// planning along, and a picture of the screen.
#include "foundation/product/I_InformationApplication.h"
#include "messaging/ParametresEditeur.h"
#include "messaging/mail/EnvoiCourriersHtml.h"

ENUMERATION(TypeErreurConformiteInfos, TECIAucun, TECIBase, TECIDescription, TECINomExpediteur, TECITelephone,
            TECIEmail)

class TCourrierAssistance {
public:
    TCourrierAssistance(const IInformationApplication& AApplication, const TypeParametresEditeur& AEditeur);

    Chaine NumeroClient;
    Boolean VersionHebergee = false;  // the maker has the planning on a machine of his own
    Chaine NomEtablissement;
    Chaine NomExpediteur;
    Boolean TelephoneDirect = true;  // no switchboard
    Chaine NomContact;               // somebody at the service, if he knows one
    Chaine EMailContact;
    Chaine Description;

    // Without blanks; by pairs of digits when it is shown.
    void SetTelephone(VueChaine ATelephone);
    const Chaine& GetTelephone() const { return FTelephone; }
    Chaine TelephoneFormate() const;

    Boolean AvecBase = true;
    // The published planning has a path, which needn't name a file.
    Boolean BasePubliee = false;
    Chaine NomBase;
    Chaine VersionBase;       // as people read it; empty for an unknown one
    bool BaseExiste() const;  // from the main thread

    Boolean InclureCaptureEcran = false;
    Octets CaptureEcran;  // a PNG picture; empty when there is none

    // The first thing that keeps it from being sent. A planning that isn't published any more does not: the mail leaves without.
    TypeErreurConformiteInfos VerificationConformiteInfos() const;

    // From any thread, with the archive of the planning when it has a name. A mail with that archive holds everybody's
    // passwords: it never leaves in the clear unless the settings ask for it.
    std::unique_ptr<TEnvoiCourriersHtml> Composer(VueChaine ANomFichierZip) const;

private:
    Chaine Titre() const;
    Chaine CorpsHtml(bool AAvecZip) const;

    // Asked of the application beforehand.
    const Chaine FNomLogiciel, FNomMailer, FTitreProduit, FTexteVersionLogiciel;
    Chaine FTelephone;
};
