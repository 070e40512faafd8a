#pragma once
// What the SMS gateway answers: whether it accepts, why not, and the SMS that it was asked about.
#include "messaging/ParametresEditeur.h"
#include "messaging/sms/RequeteSMS.h"

enum class ErreurSMS : Byte { Aucune, SansAbonnement, EtablissementInconnu, ContratTermine, Resiliation, Autre };

struct TypeCompteRenduSMS {
    Boolean Reussi = false;
    ErreurSMS Code = ErreurSMS::Aucune;
    Chaine Texte = {}, Titre = {};  // for a message; the first is empty when a contract has ended
    TDateTime DateFinContrat = {};
};

class TReponseSMS {
public:
    // Raises EErreurXml.
    explicit TReponseSMS(VueOctets AXml) { FDocument.Lire(AXml); }

    // AEditeur is whom a text may advise to call.
    TypeCompteRenduSMS LaReponseEstOK(Integer AVersion, const TypeParametresEditeur& AEditeur) const;
    // Whether the gateway gives a code at all: without one, nobody knows what became of the request.
    bool DonneUnCode() const { return bool(FDocument.Racine().Enfant(u"REPONSE")); }
    std::optional<Chaine> Message() const;
    // Without their addressees, which the gateway doesn't tell.
    TypeTabSMS LireSMSDeLaReponse() const;

private:
    TDocumentXml FDocument;
};

// "2013-08-31", and the first one in a text.
std::optional<TDateTime> LireDateSMS(VueChaine ATexte);
std::optional<TDateTime> ExtraireDate(VueChaine ATexte);
