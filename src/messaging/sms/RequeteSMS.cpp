/*
 * Builds the XML that asks the SMS gateway to send messages or to tell what became of them. The
 * constructor makes the root, which says who asks; the Ajouter methods hang their elements under
 * it, and EnXml turns what is there by then into bytes. Attributes pass through Ecrire, which
 * filters them by version, so the same lists serve 20 and 30. The header is kept by reference and
 * read again for each SMS, so it must outlive the request.
 */
#include "messaging/sms/RequeteSMS.h"

#include "foundation/text/EntitesSgml.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(RequeteSMS, IDManquant, u"ID manquant");
TEXTE_TRADUISIBLE(RequeteSMS, TelephoneManquant, u"Numéro de téléphone manquant");
TEXTE_TRADUISIBLE(RequeteSMS, MessageVide, u"Message vide");

// DepuisVersion is the lowest version that carries the attribute: one marked 30 is left out of a
// request in version 20. An empty text still travels, as an empty attribute.
struct TRequeteSMS::Attribut {
    Integer DepuisVersion;
    VueChaine Nom;
    std::optional<Chaine> Valeur;  // nothing: it doesn't travel
};

namespace {

constexpr std::size_t LongueurMaxSMS = 160;

// Without half a character at its end.
VueChaine TexteEnvoye(VueChaine AMessage) {
    // The limit counts UTF-16 units, not characters. When unit 160 is the first half of a
    // surrogate pair (0xD800 to 0xDBFF), it is dropped too and 159 remain. back() is reached only
    // after a cut, when the text can't be empty.
    VueChaine texte = AMessage.substr(0, LongueurMaxSMS);
    if (texte.size() < AMessage.size() && (texte.back() & 0xFC00) == 0xD800)
        texte.remove_suffix(1);
    return texte;
}

// The first lack found is the reason, in the order ID, telephone, message. An empty answer means
// that the SMS can go.
Chaine RaisonDuRefus(const TypeSMS& ASMS) {
    if (ASMS.ID.empty())
        return RS_IDManquant;
    if (ASMS.Telephone.empty())
        return RS_TelephoneManquant;
    return ASMS.MessageSMS.empty() ? RS_MessageVide.Texte() : Chaine();
}

// A value equal to the one on the root gives nothing, so Ecrire doesn't repeat it on the SMS.
std::optional<Chaine> SiAutre(const Chaine& AValeur, const Chaine& AValeurDeLEntete) {
    return AValeur == AValeurDeLEntete ? std::nullopt : std::optional(AValeur);
}

// The gateway expects a French date, whatever the language of this machine.
Chaine DateFrancaise(TDateTime ADate) {
    return FormaterDate(u"dd/mm/yyyy", ADate);
}

}  // namespace

TRequeteSMS::TRequeteSMS(Integer AVersion, const TypeEnteteSMS& AEntete) : FVersion(AVersion), FEntete(AEntete) {
    // The integer division makes "2.0" of 20 and "3.0" of 30. This element is the one that the
    // other methods reach through Racine().
    Ecrire(FDocument.Noeud().AjouterElement(u"ISMS"),
           {
               {20, u"VERSION", Formater(u"%d.0", FVersion / 10)},
               {20, u"CLIENT", FEntete.NoClient},
               {20, u"ETABLISSEMENT", FEntete.NoEtablissement},
               {20, u"PRODUIT", FEntete.Produit},
               {20, u"VERSIONPRODUIT", CardinalEnTexte(FEntete.Version)},
               {20, u"SOUSVERSION", CardinalEnTexte(FEntete.SousVersion)},
               {20, u"RELEASE", CardinalEnTexte(FEntete.Release)},
               {20, u"SOUSRELEASE", CardinalEnTexte(FEntete.SousRelease)},
               {30, u"IDENTUTILISATEUR", CardinalEnTexte(FEntete.IdentUtilConnecte)},
               {30, u"NOMUTILISATEUR", FEntete.NomUtilConnecte},
               {30, u"CATEGORIESMSTYPE", FEntete.NomCategorieSMSType},
               {30, u"IPLOCALE", FEntete.IpLocale},
               {30, u"NOMSMSTYPE", FEntete.LibelleSMSType},
           });
}

// Changes the caller's table too: Erreur and CodeStatut are set anew for each SMS, before anything
// travels. Of three SMS, one without a telephone, two enter the document and the answer is true;
// when none is fit, the answer is false and the root gets no SMS element.
bool TRequeteSMS::AjouterSMSAEnvoyer(std::span<TypeSMS> ASMS) {
    bool ajoutes = false;
    for (TypeSMS& sms : ASMS) {
        sms.Erreur = RaisonDuRefus(sms);
        sms.CodeStatut = sms.Erreur.empty() ? StatutSMSEnvoye : StatutSMSRefuse;
        if (sms.CodeStatut == StatutSMSRefuse)
            continue;
        TNoeudXml noeud = FDocument.Racine().AjouterElement(u"SMS");
        Ecrire(noeud, {
                          {20, u"VDSMID", sms.ID},
                          {20, u"TEL", sms.Telephone},
                          {30, u"CODEGENREDESTINATAIRE", EntierEnTexte(sms.GenreRessourceInt)},
                          {30, u"GENREDESTINATAIRE", sms.GenreRessourceStr},
                          // Who gets it is nothing that the gateway needs to know.
                          {30, u"NOMDESTINATAIRE", Chaine()},
                          {30, u"CLASSECIBLE", Chaine()},
                          {30, u"NOMCIBLE", Chaine()},
                          {30, u"NOMMODELESMS", SiAutre(sms.LibelleSMSType, FEntete.LibelleSMSType)},
                          {30, u"CATEGORIEMODELESMS", SiAutre(sms.NomCategorieSMSType, FEntete.NomCategorieSMSType)},
                      });
        noeud.AjouterTexte(TexteEnvoye(sms.MessageSMS));
        ajoutes = true;
    }
    return ajoutes;
}

// The MAJ element is made even when it stays empty. An SMS without an ID is skipped, since the
// gateway knows it by that name.
void TRequeteSMS::AjouterSMSAMettreAJour(std::span<const TypeSMS> ASMS) {
    TNoeudXml maj = FDocument.Racine().AjouterElement(u"MAJ");
    for (const TypeSMS& sms : ASMS) {
        if (!sms.ID.empty())
            Ecrire(maj.AjouterElement(u"SMS"), {{20, u"VDSMID", sms.ID}, {20, u"TEL", sms.Telephone}});
    }
}

void TRequeteSMS::AjouterMajGlobale(TDateTime ADebut, TDateTime AFin) {
    Ecrire(FDocument.Racine().AjouterElement(u"MAJ_GLOBALE"),
           {{20, u"DATE_DEBUT", DateFrancaise(ADebut)}, {20, u"DATE_FIN", DateFrancaise(AFin)}});
}

// The document comes as UTF-8 and is decoded before the declaration is put in front. Characters
// that ASCII can't hold are replaced with the help of TEntitesSgml, and the ASCII bytes agree with
// the declared ISO-8859-1, which contains ASCII.
Octets TRequeteSMS::EnXml() const {
    Chaine xml = u"<?xml version=\"1.0\" encoding=\"ISO-8859-1\"?>\r\n" + DeUtf8(FDocument.EnXml());
    return Encoder(RemplacerCaracteresNonEncodables(xml, Encodage::Ascii, TEntitesSgml()), Encodage::Ascii);
}

void TRequeteSMS::Ecrire(TNoeudXml ANoeud, std::initializer_list<Attribut> AAttributs) const {
    for (const Attribut& attribut : AAttributs) {
        if (attribut.DepuisVersion <= FVersion && attribut.Valeur)
            ANoeud.DefinirAttribut(attribut.Nom, *attribut.Valeur);
    }
}
