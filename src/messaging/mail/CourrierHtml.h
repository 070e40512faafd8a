#pragma once
// One mail whose body is an HTML document, with its recipients and attachments. Without an attachment it is a single
// text/html entity. The body travels in ASCII, other characters as entities.
//
// An address that holds a control character could add headers or commands: it is left out, and AdressesEcartees tells.
#include "messaging/mail/ObjetMime.h"
#include "messaging/mail/ParametresInternet.h"

class TCourrierHtml : public TObjetMime {
public:
    enum TypeDestinataire : Byte { Direct, EnCopie, EnCopieCachee };

    explicit TCourrierHtml(const Chaine& ASeparateur);

    Chaine Titre;
    Chaine DeLaPartDe;  // the name of who writes through the settings' sender, in quotes or not; empty for none
    // Given by the batch.
    Chaine NomMailer;
    Chaine Identifiant;
    Chaine DateRfc822;

    // "a@b", "<a@b>", or as FormerAdresseEMail gives them.
    void AjouterDestinataire(Chaine ADestinataire, TypeDestinataire AType);
    void AjouterDestinataire(const TableauChaine& ADestinataires, TypeDestinataire AType);
    const TableauChaine& Destinataires(TypeDestinataire AType) const { return FDestinataires.at(AType); }

    void SetContenuHtml(VueChaine AHtml);
    Chaine GetContenuHtml() const;
    TObjetMime& Corps() const { return Section(0); }
    TObjetMime& SectionHtml() const { return Corps().Section(0); }
    // Without a stream the section is empty.
    TObjetMime& AjouterPieceJointe(TFlux* APieceJointe, VueChaine ANomPieceJointe);

    // What the SMTP client is given.
    Chaine EntetesEtContenu(const TypeParametresSmtp& AParametres) const;
    TableauChaine AdressesDestinataires() const;
    TableauChaine AdressesEcartees(const TypeParametresSmtp& AParametres) const;  // with blanks for those characters

    // Turns a mail that has been sent into its copy for the archives, which begins by saying who got it.
    void CreerCopieDeSauvegarde(VueChaine AAdresseCopie);

    // "\"Prénom Nom\" <a@b>", one for each address between the ";" of AEmail.
    static TableauChaine FormerAdresseEMail(VueChaine APrenom, VueChaine ANom, VueChaine AEmail);
    static Chaine GetDateRfc822();
    static VueChaine ExtraireExtension(VueChaine ANomCompletFichier);  // all behind the first dot
    static Chaine DebutHTML(VueChaine ATitre);
    static Chaine FinHTML();
    // What SetContenuHtml puts into the section, for those who give one text to many mails.
    static Chaine EnHtmlAscii(VueChaine AHtml);
    // A whole document that shows a plain text, whatever ends its lines.
    static Chaine TexteEnHtml(VueChaine ATitre, VueChaine ATexte);

private:
    std::array<TableauChaine, 3> FDestinataires;
    TableauChaine FEcartees;
};
