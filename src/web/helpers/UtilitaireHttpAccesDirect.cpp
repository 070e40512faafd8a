#include "web/helpers/UtilitaireHttpAccesDirect.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

constexpr std::size_t TailleEtudiant = 320;  // about, in a document

// The element of an entry, and its fields.
struct TypeElement {
    VueChaine Nom;
    std::vector<VueChaine> Champs;
};

const TypeElement ElementEnseignant{u"ENSEIGNANT", {u"CODE", u"NOM", u"PRENOM", u"IDENTIFIANTSYLVARO"}};
const TypeElement ElementDiplome{u"DIPLOME", {u"CODE", u"MATIERE", u"IDENTIFIANTSYLVARO"}};
const TypeElement ElementSalle{u"SALLE", {u"CODE", u"NOM", u"IDENTIFIANTSYLVARO"}};
const TypeElement ElementEtudiant{u"ETUDIANT", {u"NOM", u"PRENOM", u"DATENAISSANCE", u"IDENTIFIANTSYLVARO"}};

Chaine DeclarerElement(const TypeElement& AElement) {
    Chaine noms, lignes;
    for (VueChaine champ : AElement.Champs) {
        noms.append(noms.empty() ? u"" : u",").append(champ);
        lignes += Formater(u"     <!ELEMENT %s (#PCDATA)>\r\n", champ);
    }
    return Formater(u"  <!ELEMENT %s (%s)>\r\n", AElement.Nom, noms) + lignes;
}

Chaine DtdSimple(const TypeElement& AElement) {
    return Formater(u"  <!ELEMENT LISTE (%s)>\r\n", AElement.Nom) + DeclarerElement(AElement);
}

Chaine DtdCombinee() {
    return u"  <!ELEMENT LISTE (ENSEIGNANT, DIPLOME,SALLE,ETUDIANT)>\r\n" + DeclarerElement(ElementEnseignant) +
           DeclarerElement(ElementDiplome) + DeclarerElement(ElementSalle) + DeclarerElement(ElementEtudiant);
}

void Ajouter(Octets& ADocument, VueChaine ATexte) {
    const Octets octets = EnOctetsUtf8(ATexte);
    ADocument.insert(ADocument.end(), octets.begin(), octets.end());
}

Octets Document(VueChaine AFeuille, const Chaine& ADtd, auto AAjouterEntrees) {
    Octets document;
    Ajouter(document, u"<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n" +
                          Formater(u"<?xml-stylesheet href=\"xsl/%s.xsl\" type=\"text/xsl\"?>\r\n", AFeuille) +
                          u"<!DOCTYPE source [\r\n" + ADtd + u"]>\r\n<LISTE>\r\n");
    AAjouterEntrees(document);
    Ajouter(document, u"</LISTE>\r\n");
    return document;
}

// The values stand in the order of the fields. One that held the end of its section goes on in another.
void AjouterEntree(Octets& ADocument, const TypeElement& AElement, std::initializer_list<VueChaine> AValeurs) {
    Chaine entree;
    entree.reserve(TailleEtudiant);
    entree.append(u"<").append(AElement.Nom).append(u">\r\n");
    auto champ = AElement.Champs.begin();
    for (VueChaine valeur : AValeurs) {
        entree.append(u"<").append(*champ).append(u" T=\"3\"><![CDATA[");
        entree.append(Remplacer(valeur, u"]]>", u"]]]]><![CDATA[>"));
        entree.append(u"]]></").append(*champ++).append(u">\r\n");
    }
    Ajouter(ADocument, entree.append(u"</").append(AElement.Nom).append(u">\r\n"));
}

// Browsers escape the rest of the identifier themselves: these would end it, or be read as something else.
Chaine UrlZod(VueChaine AGenre, Chaine AIdentifiant) {
    for (std::size_t rang = 0; (rang = AIdentifiant.find_first_of(u"%&#+", rang)) != AIdentifiant.npos; ++rang)
        AIdentifiant.replace(rang, 1, u'%' + EnHexa(Byte(AIdentifiant[rang]), 2));
    return AIdentifiant.empty() ? Chaine() : Formater(u"zod?genre=%s&identifiant=%s", AGenre, AIdentifiant);
}

}  // namespace

Octets TUtilitaireHttpAccesDirect::ListeRequeteDirecte(Cardinal ANumero) const {
    auto diplomes = [&](VueChaine AGenreUrl) {
        return [this, AGenreUrl](Octets& ADocument) { AjouterDiplomes(ADocument, AGenreUrl); };
    };
    switch (ANumero) {
        case 0:
            return Document(u"diplome", DtdCombinee(), diplomes(ElementDiplome.Nom));
        case 1:
            return Document(u"etudiant", DtdCombinee(), [&](Octets& ADocument) {
                AjouterEtudiants(ADocument, FBaseXi.Xi<TXiEleve>().ParNomPrenomNaissance.TousLesNumeros());
            });
        case 2:
            return Document(u"enseignant", DtdCombinee(), [&](Octets& ADocument) { AjouterEnseignants(ADocument); });
        case 3:
            return Document(u"salle", DtdCombinee(), [&](Octets& ADocument) { AjouterSalles(ADocument); });
        case 4:
            return Document(u"diplome", DtdSimple(ElementDiplome), diplomes(u"LISTEETUDIANT"));
        case 5:
            return EnOctetsUtf8(u"<XML></XML>");
        default:
            return {};
    }
}

Octets TUtilitaireHttpAccesDirect::ListeEtudiantsDuDiplome(const Chaine& AIdentifiant) const {
    Cardinal diplome =
        FBaseXi.Xi<TXiRessource>().ParGenreIdentifiant.Chercher({.Identifiant = AIdentifiant, .Genre = Classe});
    TableauCardinal eleves = FBaseXi.Xi<TXiRelationRessourceEleve>().ElevesDeLaRessource(diplome).Items();
    eleves = FBaseXi.Xi<TXiEleve>().ParNomPrenomNaissance.TrierNumerosSelonIndex(eleves, true);
    return Document(u"etudiant", DtdSimple(ElementEtudiant),
                    [&](Octets& ADocument) { AjouterEtudiants(ADocument, eleves); });
}

void TUtilitaireHttpAccesDirect::AjouterEnseignants(Octets& ADocument) const {
    for (const TypeRessource* enseignant : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Professeur}))
        AjouterEntree(ADocument, ElementEnseignant,
                      {enseignant->Code, enseignant->Nom, enseignant->Prenom,
                       UrlZod(ElementEnseignant.Nom, enseignant->Identifiant)});
}

void TUtilitaireHttpAccesDirect::AjouterDiplomes(Octets& ADocument, VueChaine AGenreUrl) const {
    for (const TypeRessource* diplome : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Classe}))
        AjouterEntree(ADocument, ElementDiplome,
                      {diplome->Code, diplome->Nom, UrlZod(AGenreUrl, diplome->Identifiant)});
}

void TUtilitaireHttpAccesDirect::AjouterSalles(Octets& ADocument) const {
    for (const TypeRessource* salle : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Salle}))
        AjouterEntree(ADocument, ElementSalle, {salle->Code, salle->Nom, UrlZod(ElementSalle.Nom, salle->Identifiant)});
}

void TUtilitaireHttpAccesDirect::AjouterEtudiants(Octets& ADocument, const TableauCardinal& AEleves) const {
    ADocument.reserve(ADocument.size() + AEleves.size() * TailleEtudiant);
    for (Cardinal numero : AEleves) {
        const TypeEleve& eleve = *FBaseXi.Xi<TXiEleve>().GetArticle(numero);
        Chaine naissance = eleve.InfoNaissance.Date == 0 ? Chaine() : FormaterDate(u"ddddd", eleve.InfoNaissance.Date);
        AjouterEntree(ADocument, ElementEtudiant,
                      {eleve.Nom, eleve.Prenom, naissance, UrlZod(ElementEtudiant.Nom, eleve.Identifiant)});
    }
}
