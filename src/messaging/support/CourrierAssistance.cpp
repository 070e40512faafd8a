/*
 * Checks what was entered for a support question and makes an HTML mail of it. The public fields
 * are filled first; VerificationConformiteInfos names the first gap, and Composer builds title,
 * body and attachments without calling that check. The application's texts are fetched once, in
 * the constructor, so Composer needs no access to the application. In the body, values are escaped
 * before they enter the page, while the translated labels go in as they are.
 */
#include "messaging/support/CourrierAssistance.h"

#include "foundation/text/EntitesSgml.h"
#include "foundation/text/SautsDeLigne.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(CourrierAssistance, Titre, u"%s - Client : %s - SAV");
TEXTE_TRADUISIBLE(CourrierAssistance, Contact, u"Contact :");
TEXTE_TRADUISIBLE(CourrierAssistance, Reference, u"Référence client :");
TEXTE_TRADUISIBLE(CourrierAssistance, Heberge, u"Hébergé");
TEXTE_TRADUISIBLE(CourrierAssistance, Etablissement, u"Établissement :");
TEXTE_TRADUISIBLE(CourrierAssistance, Expediteur, u"Expéditeur :");
TEXTE_TRADUISIBLE(CourrierAssistance, LigneDirecte, u"Ligne directe :");
TEXTE_TRADUISIBLE(CourrierAssistance, LigneStandard, u"Ligne standard :");
TEXTE_TRADUISIBLE(CourrierAssistance, VersionBase, u"Version de la base :");
TEXTE_TRADUISIBLE(CourrierAssistance, VersionLogiciel, u"Version du logiciel :");
TEXTE_TRADUISIBLE(CourrierAssistance, Description, u"Description du problème :");

namespace {

Chaine TableauHtml(const Chaine& ALignes) {
    return u"<Table>\r\n" + ALignes + u"</Table>\r\n";
}

// ALibelle becomes markup unchanged, so it must be a text of the program. AValeur may hold
// characters such as < and &.
Chaine LigneTableauHtml(const Chaine& ALibelle, VueChaine AValeur) {
    return Formater(
        u"   <TR>\r\n"
        u"      <TD>%s</TD>\r\n"
        u"      <TD><B>%s</B></TD>\r\n"
        u"   </TR>\r\n",
        ALibelle, EchapperHtml(AValeur));
}

// The order counts: line breaks are made uniform, then the text is escaped, and only then do the
// breaks become HTML. Escaped last, their tags would show as text.
Chaine DescriptionHtml(VueChaine ADescription) {
    return u"<B>" + SautsDeLigneEnHtml(EchapperHtml(AjusterSautsDeLigne(ADescription))) + u"</B>\r\n";
}

}  // namespace

// The client number and the address are starting values in public fields, which may be changed
// before Composer; the four private texts are fixed from here on.
TCourrierAssistance::TCourrierAssistance(const IInformationApplication& AApplication,
                                         const TypeParametresEditeur& AEditeur)
    : NumeroClient(AEditeur.ReferenceClient),
      EMailContact(AEditeur.AdresseAssistance),
      FNomLogiciel(AApplication.GetVersionApplication().NomApplication),
      FNomMailer(AApplication.TexteVersionApplication(4)),
      FTitreProduit(SansBlancs(AApplication.TexteVersionApplication(0, {OTV_AvecEdition}))),
      FTexteVersionLogiciel(SansBlancs(AApplication.TexteVersionApplication(4, {OTV_SansNom}))) {}

// Only blanks go: "01 23 45" becomes "012345", but dots or a plus sign stay and count in the pairs
// of TelephoneFormate.
void TCourrierAssistance::SetTelephone(VueChaine ATelephone) {
    FTelephone = Remplacer(ATelephone, u" ", u"");
}

Chaine TCourrierAssistance::TelephoneFormate() const {
    Chaine resultat;
    for (std::size_t i = 0; i < FTelephone.size(); ++i) {
        resultat += FTelephone[i];
        // A blank follows each character at an odd index: "12345" becomes "12 34 5".
        if (i % 2 == 1)
            resultat += u' ';
    }
    return resultat;
}

// For a published planning the loaded base decides, and NomBase isn't looked at. Otherwise an
// empty name answers false before the disk is asked.
bool TCourrierAssistance::BaseExiste() const {
    return BasePubliee ? NetBaseChargee(0) : !NomBase.empty() && FichierExiste(NomBase);
}

TypeErreurConformiteInfos TCourrierAssistance::VerificationConformiteInfos() const {
    auto vide = [](VueChaine ATexte) { return SansBlancs(ATexte).empty(); };
    // An empty NomBase is accepted, as a question can go without a planning. A named file that no
    // longer exists gives TECIBase.
    if (!NomBase.empty() && !BasePubliee && !BaseExiste())
        return TECIBase;
    if (vide(Description))
        return TECIDescription;
    if (vide(NomExpediteur))
        return TECINomExpediteur;
    // No need for SansBlancs here: SetTelephone has already taken the blanks out.
    if (FTelephone.empty())
        return TECITelephone;
    return vide(EMailContact) ? TECIEmail : TECIAucun;
}

std::unique_ptr<TEnvoiCourriersHtml> TCourrierAssistance::Composer(VueChaine ANomFichierZip) const {
    // An empty name means no archive. The flag also decides whether the mail is Confidentiel and
    // whether the body may tell the version of the base; a screen picture alone doesn't make the
    // mail Confidentiel.
    const bool avecZip = !ANomFichierZip.empty();
    auto envoi = std::make_unique<TEnvoiCourriersHtml>(FNomLogiciel, FNomMailer);
    envoi->Confidentiel = avecZip;
    envoi->SursisALArretMs = 0;  // people's own mails come first
    TCourrierHtml& courrier = envoi->AjouterCourrierHtml();
    courrier.Titre = Titre();
    courrier.SetContenuHtml(TCourrierHtml::DebutHTML(courrier.Titre) + CorpsHtml(avecZip) + TCourrierHtml::FinHTML());
    // The address stands alone between angle brackets, without a display name.
    courrier.AjouterDestinataire(u'<' + EMailContact + u'>', TCourrierHtml::Direct);
    if (avecZip) {
        TFluxFichier zip(ANomFichierZip, ModeOuverture::Lecture);
        courrier.AjouterPieceJointe(&zip, NomDeFichier(ANomFichierZip));
    }
    // A picture can be present without being wanted, or wanted without being there; it is attached
    // when both hold.
    if (InclureCaptureEcran && !CaptureEcran.empty()) {
        TFluxMemoire capture(CaptureEcran);
        courrier.AjouterPieceJointe(&capture, u"CaptureEcran.png");
    }
    return envoi;
}

Chaine TCourrierAssistance::Titre() const {
    return RS_Titre.Formater(FNomLogiciel, NumeroClient);
}

// The order on the page is the contact if there is one, who asks, the product, the versions, and
// last the description.
Chaine TCourrierAssistance::CorpsHtml(bool AAvecZip) const {
    Chaine html;
    if (!NomContact.empty())
        html += TableauHtml(LigneTableauHtml(RS_Contact, NomContact)) + u"<br>\r\n";

    // With client number 1234, a hosted planning reads "1234 (Hébergé)" in French.
    Chaine client = VersionHebergee ? Formater(u"%s (%s)", NumeroClient, RS_Heberge.Texte()) : NumeroClient;
    Chaine lignes = LigneTableauHtml(RS_Reference, client);
    // A name made of blanks gets no row; the sender's and the telephone's rows are written
    // whatever they hold.
    if (VueChaine etablissement = SansBlancs(NomEtablissement); !etablissement.empty())
        lignes += LigneTableauHtml(RS_Etablissement, etablissement);
    lignes += LigneTableauHtml(RS_Expediteur, NomExpediteur);
    lignes += LigneTableauHtml(TelephoneDirect ? RS_LigneDirecte : RS_LigneStandard, TelephoneFormate());
    html += TableauHtml(lignes) + u"<br><br>\r\n<B>" + EchapperHtml(FTitreProduit) + u"</B>\r\n";

    // The version of the base is told only when the archive comes along and that version is known.
    // The assignment also clears the rows of the table before.
    lignes = AAvecZip && !VersionBase.empty() ? LigneTableauHtml(RS_VersionBase, VersionBase) : Chaine();
    lignes += LigneTableauHtml(RS_VersionLogiciel, FTexteVersionLogiciel);
    return html + TableauHtml(lignes) + u"<br><br>\r\n" + RS_Description.Texte() + u"\r\n<br>" +
           DescriptionHtml(Description);
}
