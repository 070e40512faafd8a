/*
 * Makes one SOAP exchange over HTTP: a text is wrapped in an envelope and posted, and the text of
 * the answer is taken out of the XML that comes back. Lire first settles the address and the
 * namespace from the maker's parameters; Appeler then chains the envelope, the transfer and the
 * reading in one blocking call. Nothing is kept from one call to the next.
 */
#include "messaging/vendor/WSDLInfosDynamiques.h"

#include "foundation/io/ClientHttp.h"
#include "foundation/text/XMLUtils.h"
#include "messaging/ParametresEditeur.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(WSDLInfosDynamiques, Refus, u"Le service d'information répond : %s %s");

namespace {

// 16 times 1,048,576, so 16,777,216 bytes: the limit handed to the transfer for the size of an
// answer.
constexpr UInt64 TailleMaximaleReponse = 16 << 20;

constexpr VueChaine NormeEnveloppe = u"http://schemas.xmlsoap.org/soap/envelope/";
constexpr VueChaine NormeCodage = u"http://schemas.xmlsoap.org/soap/encoding/";
constexpr VueChaine NormeSchema = u"http://www.w3.org/2001/XMLSchema";

// The one argument of an operation is an object with one text.
std::string Enveloppe(VueChaine AOperation, VueChaine AEspaceDeNoms, VueChaine ADemande) {
    TDocumentXml document;
    document.Declarer();
    TNoeudXml enveloppe = document.Noeud().AjouterElement(u"SOAP-ENV:Envelope");
    enveloppe.DefinirAttribut(u"xmlns:SOAP-ENV", NormeEnveloppe);
    enveloppe.DefinirAttribut(u"xmlns:xsd", NormeSchema);
    enveloppe.DefinirAttribut(u"xmlns:xsi", Chaine(NormeSchema) + u"-instance");
    TNoeudXml corps = enveloppe.AjouterElement(u"SOAP-ENV:Body");
    // The NS1 prefix is declared on this element and used again in the argument's type below, so
    // the argument has to stay inside it.
    TNoeudXml operation = corps.AjouterElement(u"NS1:" + Chaine(AOperation));
    operation.DefinirAttribut(u"xmlns:NS1", AEspaceDeNoms);
    operation.DefinirAttribut(u"SOAP-ENV:encodingStyle", NormeCodage);
    TNoeudXml argument = operation.AjouterElement(u"Demande");
    argument.DefinirAttribut(u"xsi:type", u"NS1:TDemandeInfos");
    // The name comes twice on purpose: the outer Demande is the argument, an object, and this
    // inner one is its single text field.
    CreerElement(argument, u"Demande", ADemande).DefinirAttribut(u"xsi:type", u"xsd:string");
    return document.EnXml();
}

// By local names: each service chooses its own prefixes.
Chaine LireEnveloppe(const ReponseHttp& AReponse) {
    TDocumentXml document;
    try {
        // The body is parsed before the status is looked at, because a SOAP 1.1 fault normally
        // travels with status 500 and its own message says more than the status line. When the
        // body isn't XML, as with a proxy's HTML page, the status is all that can be reported.
        document.Lire(AReponse.Corps);
    } catch (const EErreurXml&) {
        throw Exception(RS_Refus.Formater(AReponse.Statut, AReponse.TexteStatut));
    }
    if (TNoeudXml faute = document.Noeud().SelectionnerNoeud(u"//*[local-name()='Fault']"))
        throw EFauteSoap(faute.SelectionnerNoeud(u"*[local-name()='faultstring']").Texte());
    if (AReponse.Statut != u"200")
        throw Exception(RS_Refus.Formater(AReponse.Statut, AReponse.TexteStatut));
    // The argument's double nesting can occur in the answer too: of a Reponse that holds another
    // Reponse, the condition passes over the outer one and takes the one without child elements,
    // where the text is.
    return document.Noeud().SelectionnerNoeud(u"//*[local-name()='Reponse'][not(*)]").Texte();
}

}  // namespace

InfosDynamiquesPortType InfosDynamiquesPortType::Lire(const Chaine& AUrlEssai) {
    const TypeParametresEditeur editeur = LireParametresEditeur();
    // Without a server name the address stays empty instead of becoming a URL without a host, so
    // that EstConnu answers false.
    Chaine url = editeur.ServeurInfos.empty() ? Chaine() : u"https://" + editeur.ServeurInfos + u"/soapInfos.php";
    // A trial address replaces the URL alone; the namespace still comes from the parameters, and
    // without it the service stays unknown.
    return {.Url = AUrlEssai.empty() ? url : AUrlEssai, .EspaceDeNoms = editeur.EspaceDeNoms};
}

Chaine InfosDynamiquesPortType::Appeler(VueChaine AOperation, const Chaine& ADemande, std::stop_token AArret) const {
    TypeUrlDecomposee url;
    url.SetUrlComplete(Url);
    const std::string enveloppe = Enveloppe(AOperation, EspaceDeNoms, ADemande);
    return LireEnveloppe(TransfererHttp({
        .Methode = u"POST",
        .Https = url.Https,
        .Serveur = url.NomServeur,
        .Port = url.PortIp,
        .Chemin = url.ParamUrl + url.ExtraInfo,
        .Entetes = u"Content-Type: text/xml; charset=utf-8\r\n"
                   u"SOAPAction: \"urn:InfosDynamiques-InfosDynamiquesPort#" +
                   Chaine(AOperation) + u"\"",
        .Corps = OctetsDe(enveloppe),
        .TailleMaximale = TailleMaximaleReponse,
        .Arret = std::move(AArret),
    }));
}
