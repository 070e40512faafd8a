/*
 * Turns the gateway's XML answer into a verdict, a list of SMS and dates. LaReponseEstOK maps the
 * REPONSE code to an ErreurSMS and a translated text; for the end of a contract it searches the
 * free text of MESSAGE with ExtraireDate, which leaves the reading to LireDateSMS.
 * LireSMSDeLaReponse goes over the SMS elements without asking for that verdict, so a caller that
 * needs an accepted answer checks it separately.
 */
#include "messaging/sms/ReponseSMS.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(ReponseSMS, Incident,
                  u"Incident sur le Serveur de SMS.\r\nContactez le service d'assistance d'Orvane.\r\n%s");
TEXTE_TRADUISIBLE(ReponseSMS, Contacter, u"Veuillez contacter ORVANE au %s.");
TEXTE_TRADUISIBLE(ReponseSMS, SansAbonnement,
                  u"Vous n'avez pas souscrit l'envoi de SMS.\r\n\r\n"
                  u"Le SPR peut faire la demande de cette fonctionnalité en remplissant le bulletin d'inscription "
                  u"disponible dans le menu "
                  u"\"Fichier > Imprimer le bulletin d'inscription pour l'envoi de SMS\".");
TEXTE_TRADUISIBLE(ReponseSMS, Etablissement,
                  u"Vérifier que votre numéro d'établissement est correctement renseigné dans "
                  u"Paramètres > ÉTABLISSEMENT > Identité.");
TEXTE_TRADUISIBLE(ReponseSMS, Resiliation,
                  u"Votre inscription pour l'envoi de SMS a été résiliée.\r\n\r\n"
                  u"Le SPR peut à nouveau demander cette fonctionnalité en remplissant le bulletin d'inscription "
                  u"disponible dans le menu "
                  u"\"Fichier > Imprimer le bulletin d'inscription pour l'envoi de SMS\".");
TEXTE_TRADUISIBLE(ReponseSMS, Inconnue, u"Erreur inconnue (%s). Le Serveur de SMS a répondu \"%s\".");

// The order counts: first the version, then whether there is a code, then the code. In version 20
// an answer with code 0 is still refused when its root doesn't say 2.0; in version 30 that
// attribute isn't looked at.
TypeCompteRenduSMS TReponseSMS::LaReponseEstOK(Integer AVersion, const TypeParametresEditeur& AEditeur) const {
    auto refuser = [](ErreurSMS ACode, Chaine ATexte) {
        return TypeCompteRenduSMS{.Code = ACode, .Texte = std::move(ATexte)};
    };
    TNoeudXml racine = FDocument.Racine();
    if (AVersion == 20 && racine.Attribut(u"VERSION") != u"2.0")
        return refuser(ErreurSMS::Autre, RS_Incident.Formater(AEditeur.AdresseAssistance));
    if (!DonneUnCode())
        return refuser(ErreurSMS::Autre, RS_Contacter.Formater(AEditeur.TelephoneAssistance));

    Chaine code = racine.Enfant(u"REPONSE").Texte(), message = Message().value_or(Chaine());
    // A code that isn't a number becomes -1, which matches no case, so it ends in the last return
    // with its raw text in the message.
    switch (LireInteger(code).value_or(-1)) {
        case 0:
            return {.Reussi = true};
        case 1:
            return refuser(ErreurSMS::SansAbonnement, RS_SansAbonnement);
        case 2:
            return refuser(ErreurSMS::EtablissementInconnu, RS_Etablissement);
        case 3:
            return refuser(ErreurSMS::Resiliation, RS_Resiliation);
        // A date in the message gives ContratTermine with an empty Texte. Without a usable date
        // the case leaves the switch and is reported as Autre, with the code and the message.
        case 4:
            if (std::optional<TDateTime> date = ExtraireDate(message))
                return {.Code = ErreurSMS::ContratTermine, .DateFinContrat = *date};
    }
    return refuser(ErreurSMS::Autre, RS_Inconnue.Formater(code, message));
}

// Nothing when the element is absent, an empty text when it is there without content;
// LaReponseEstOK treats both alike.
std::optional<Chaine> TReponseSMS::Message() const {
    TNoeudXml message = FDocument.Racine().Enfant(u"MESSAGE");
    return message ? std::optional(message.Texte()) : std::nullopt;
}

TypeTabSMS TReponseSMS::LireSMSDeLaReponse() const {
    constexpr Char virgule = u',';  // a French number, whatever the language of this machine
    TypeTabSMS resultat;
    for (TNoeudXml noeud = FDocument.Racine().Enfant(u"SMS"); noeud; noeud = noeud.Suivant(u"SMS")) {
        auto attribut = [&](VueChaine ANom) { return noeud.Attribut(ANom).value_or(Chaine()); };
        // An absent attribute reads as an empty text. Without a readable STATUT the SMS counts as
        // StatutSMSEnvoye, and without a readable COUT it costs 0.
        resultat.push_back({
            .ID = attribut(u"VDSMID"),
            .Telephone = attribut(u"TEL"),
            .MessageSMS = noeud.Texte(),
            .CodeStatut = LireInteger(attribut(u"STATUT")).value_or(StatutSMSEnvoye),
            .Erreur = attribut(u"ERREUR"),
            .Cout = LireReel(attribut(u"COUT"), virgule).value_or(0),
        });
    }
    return resultat;
}

// Year, month, day, in exactly three parts. DateValide comes before EncoderDate, so 2013-02-30
// gives nothing.
std::optional<TDateTime> LireDateSMS(VueChaine ATexte) {
    TableauChaine parties = DecouperChaine(ATexte, u"-");
    if (parties.size() != 3)
        return std::nullopt;
    std::optional<Integer> annee = LireInteger(parties[0]), mois = LireInteger(parties[1]),
                           jour = LireInteger(parties[2]);
    if (!annee || !mois || !jour || !DateValide(*annee, *mois, *jour))
        return std::nullopt;
    return EncoderDate(*annee, *mois, *jour);
}

std::optional<TDateTime> ExtraireDate(VueChaine ATexte) {
    constexpr VueChaine modele = u"0000-00-00";
    // A window of ten characters moves on by one: in "fin le 2013-08-31" it reaches the date after
    // seven steps. The first window with the right shape decides, even when LireDateSMS then
    // refuses it.
    for (; ATexte.size() >= modele.size(); ATexte.remove_prefix(1)) {
        VueChaine date = ATexte.substr(0, modele.size());
        if (std::equal(date.begin(), date.end(), modele.begin(),
                       [](Char AChar, Char AModele) { return AModele == u'-' ? AChar == u'-' : EstChiffre(AChar); }))
            return LireDateSMS(date);
    }
    return std::nullopt;
}
