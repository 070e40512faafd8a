#include "web/helpers/UtilitaireHttpAccesDirect.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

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

Chaine Document(VueChaine AFeuille, const Chaine& ADtd, const Chaine& AEntrees) {
    return u"<?xml version=\"1.0\" encoding=\"UTF-8\"?>\r\n" +
           Formater(u"<?xml-stylesheet href=\"xsl/%s.xsl\" type=\"text/xsl\"?>\r\n", AFeuille) +
           u"<!DOCTYPE source [\r\n" + ADtd + u"]>\r\n<LISTE>\r\n" + AEntrees + u"</LISTE>\r\n";
}

// The values stand in the order of the fields. One that held the end of its section goes on in another.
void AjouterEntree(Chaine& AEntrees, const TypeElement& AElement, std::initializer_list<VueChaine> AValeurs) {
    AEntrees.append(u"<").append(AElement.Nom).append(u">\r\n");
    auto champ = AElement.Champs.begin();
    for (VueChaine valeur : AValeurs) {
        AEntrees.append(u"<").append(*champ).append(u" T=\"3\"><![CDATA[");
        AEntrees.append(Remplacer(valeur, u"]]>", u"]]]]><![CDATA[>"));
        AEntrees.append(u"]]></").append(*champ++).append(u">\r\n");
    }
    AEntrees.append(u"</").append(AElement.Nom).append(u">\r\n");
}

Chaine UrlZod(VueChaine AGenre, const Chaine& AIdentifiant) {
    return AIdentifiant.empty() ? Chaine() : Formater(u"zod?genre=%s&identifiant=%s", AGenre, AIdentifiant);
}

}  // namespace

Chaine TUtilitaireHttpAccesDirect::ListeRequeteDirecte(Cardinal ANumero) const {
    switch (ANumero) {
        case 0:
            return Document(u"diplome", DtdCombinee(), EntreesDiplomes(ElementDiplome.Nom));
        case 1:
            return Document(u"etudiant", DtdCombinee(),
                            EntreesEtudiants(FBaseXi.Xi<TXiEleve>().ParNomPrenomNaissance.TousLesNumeros()));
        case 2:
            return Document(u"enseignant", DtdCombinee(), EntreesEnseignants());
        case 3:
            return Document(u"salle", DtdCombinee(), EntreesSalles());
        case 4:
            return Document(u"diplome", DtdSimple(ElementDiplome), EntreesDiplomes(u"LISTEETUDIANT"));
        case 5:
            return u"<XML></XML>";
        default:
            return {};
    }
}

Chaine TUtilitaireHttpAccesDirect::ListeEtudiantsDuDiplome(const Chaine& AIdentifiant) const {
    Cardinal diplome =
        FBaseXi.Xi<TXiRessource>().ParGenreIdentifiant.Chercher({.Identifiant = AIdentifiant, .Genre = Classe});
    TableauCardinal eleves = FBaseXi.Xi<TXiRelationRessourceEleve>().ElevesDeLaRessource(diplome).Items();
    eleves = FBaseXi.Xi<TXiEleve>().ParNomPrenomNaissance.TrierNumerosSelonIndex(eleves, true);
    return Document(u"etudiant", DtdSimple(ElementEtudiant), EntreesEtudiants(eleves));
}

Chaine TUtilitaireHttpAccesDirect::EntreesEnseignants() const {
    Chaine entrees;
    for (const TypeRessource* enseignant : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Professeur}))
        AjouterEntree(entrees, ElementEnseignant,
                      {enseignant->Code, enseignant->Nom, enseignant->Prenom,
                       UrlZod(ElementEnseignant.Nom, enseignant->Identifiant)});
    return entrees;
}

Chaine TUtilitaireHttpAccesDirect::EntreesDiplomes(VueChaine AGenreUrl) const {
    Chaine entrees;
    for (const TypeRessource* diplome : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Classe}))
        AjouterEntree(entrees, ElementDiplome, {diplome->Code, diplome->Nom, UrlZod(AGenreUrl, diplome->Identifiant)});
    return entrees;
}

Chaine TUtilitaireHttpAccesDirect::EntreesSalles() const {
    Chaine entrees;
    for (const TypeRessource* salle : FBaseXi.Xi<TXiRessource>().ParGenre.ListeArticles({.Genre = Salle}))
        AjouterEntree(entrees, ElementSalle, {salle->Code, salle->Nom, UrlZod(ElementSalle.Nom, salle->Identifiant)});
    return entrees;
}

Chaine TUtilitaireHttpAccesDirect::EntreesEtudiants(const TableauCardinal& AEleves) const {
    Chaine entrees;
    for (Cardinal numero : AEleves) {
        const TypeEleve& eleve = *FBaseXi.Xi<TXiEleve>().GetArticle(numero);
        Chaine naissance = eleve.InfoNaissance.Date == 0 ? Chaine() : FormaterDate(u"ddddd", eleve.InfoNaissance.Date);
        AjouterEntree(entrees, ElementEtudiant,
                      {eleve.Nom, eleve.Prenom, naissance, UrlZod(ElementEtudiant.Nom, eleve.Identifiant)});
    }
    return entrees;
}
