/*
 * Takes a support request from the terminal to the sent mail, all within one call. The SMTP
 * settings, the support address and the planning named by -Base are dealt with before the first
 * question, so nobody types a description that could not leave. The answers then fill one
 * courrier, which is checked, prepared and sent before the outcome is printed. Every refusal is
 * raised as an exception, so the verb returns true only when no error came back.
 */
#include "messaging/support/VerbeAssistance.h"

#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/product/InformationApplicationSy.h"
#include "messaging/mail/StockageParametresInternet.h"
#include "messaging/support/EnvoiAssistance.h"
#include "platform/files/Fichiers.h"
#include "platform/system/Terminal.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(VerbeAssistance, SansAdresse,
                  u"L'adresse du service d'assistance n'est pas renseignée sur cette machine.");
TEXTE_TRADUISIBLE(VerbeAssistance, Etablissement, u"Nom de l'établissement : ");
TEXTE_TRADUISIBLE(VerbeAssistance, Expediteur, u"Nom de l'expéditeur : ");
TEXTE_TRADUISIBLE(VerbeAssistance, Telephone, u"Téléphone : ");
TEXTE_TRADUISIBLE(VerbeAssistance, Description, u"Description du problème, jusqu'à une ligne vide :\r\n");
TEXTE_TRADUISIBLE(VerbeAssistance, Incomplet, u"Un des champs obligatoires n'est pas rempli.");

namespace {

Chaine DemanderDescription() {
    Chaine description, invite = RS_Description;
    // Clearing the prompt after the first line shows it once only. An empty first line gives an
    // empty description, which is left for the check in Assistance to judge.
    for (Chaine ligne; !(ligne = DemanderLigne(invite, false)).empty(); invite.clear())
        description += (description.empty() ? u"" : u"\r\n") + ligne;
    return description;
}

void Assistance() {
    TypeParametresSmtp parametres = LireParametresSmtp();
    if (parametres.SontIncomplets())
        throw Exception(TexteParametresSmtpIncomplets());
    TCourrierAssistance courrier(*Creer<TInformationApplicationSy>(Chaine(), GenreApplication::PublicationWeb),
                                 LireParametresEditeur());
    if (courrier.EMailContact.empty())
        throw Exception(RS_SansAdresse);
    if (std::optional<Chaine> base = TCmdLine::ValeurParam(u"Base")) {
        // Shells complete native paths.
        if (const Chaine dossier = DeUtf8(DossierProgramme()); base->starts_with(dossier))
            base->erase(0, dossier.size());
        // Comes after the cut above: a path under the program folder arrives here relative to it,
        // one from elsewhere as it was typed.
        courrier.NomBase = CheminComplet(*base);
        VerifierBaseLibre(courrier.NomBase);
    }

    courrier.NomEtablissement = DemanderLigne(RS_Etablissement.Texte(), false);
    courrier.NomExpediteur = DemanderLigne(RS_Expediteur.Texte(), false);
    courrier.SetTelephone(DemanderLigne(RS_Telephone.Texte(), false));
    courrier.Description = DemanderDescription();
    if (courrier.VerificationConformiteInfos() != TECIAucun)
        throw Exception(RS_Incomplet);

    TDossierAssistance dossier(Chaine(DossierTemporaire) + u"SAV\\");
    // The empty stop token can never ask for a stop, so the preparation isn't interrupted. The
    // folder object stays in scope until the sending is over.
    TypeMessageSimple message = MessageEnvoiAssistance(
        PreparerEnvoiAssistance(courrier, courrier.NomBase, dossier, {})->EnvoyerTout(parametres));
    if (message.Genre == GenreMessage::Erreur)
        throw Exception(message.Texte);
    AfficherTexte(message.Texte + u'\n');
}

}  // namespace

bool TraiterVerbeAssistance() {
    if (!TCmdLine::VerbeDemande(u"Assistance"))
        return false;
    Assistance();
    return true;
}
