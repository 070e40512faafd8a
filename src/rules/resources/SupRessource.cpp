/*
 * Finds resources by identifier, genre or course, and composes their labels. The unnamed namespace
 * builds the bare names, with class, partition or group around them; the public label functions
 * check the genre, add the code and the long label, and let ComposerLibelle join the pieces. The
 * functions for the current resource take its number at the time of the call and use the same
 * builders, so both forms agree.
 */
#include "rules/resources/SupRessource.h"

#include "foundation/text/CompositionLibelle.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/text/Texte.h"
#include "rules/TexteExact.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursCours.h"

namespace {

const TypeRessource& Lire(Cardinal ARessource) {
    return XiSy<TXiRessource>().GetArticleOuVide(ARessource);
}

VueChaine Si(bool AVoulu, VueChaine ATexte) {
    // The result is a view and owns nothing: the text passed in must outlive its use. An unwanted
    // piece becomes empty, just like a piece with no text.
    return AVoulu ? SansBlancs(ATexte) : VueChaine();
}

Chaine NomProfesseur(Cardinal ANumero, bool AAvecCivilite, bool AAvecPrenom) {
    const TypeRessource& professeur = Lire(ANumero);
    if (professeur.Genre != Professeur)
        return {};
    VueChaine civilite = XiSy<TXiCivilite>().GetArticleOuVide(professeur.NumeroCivilite).Nom;
    return ComposerLibelle({Si(AAvecCivilite, civilite), professeur.Nom, Si(AAvecPrenom, professeur.Prenom)}, {});
}

Chaine NomGroupeOuClasse(Cardinal ANumero, bool AAvecCode, bool AAvecPartition, bool AAvecClasse) {
    const TypeRessource& ressource = Lire(ANumero);
    // Without a name nothing is returned, so a code or a class in angle brackets never stands
    // alone.
    if (!GenresPublic.Contient(ressource.Genre) || ressource.Nom.empty())
        return {};
    Chaine texte;
    // The pieces go from the widest to the narrowest: for a TD named A1 with code C1, in class L1
    // and partition TD, all flags give "<L1> <TD> C1 A1".
    if (AAvecClasse && EstGenrePartie(ressource.Genre))
        texte += u'<' + Lire(TRequetesRessources().RessourceMere(ANumero)).Nom + u"> ";
    if (AAvecPartition && ressource.Genre == TD)
        texte += u'<' +
                 XiSy<TXiPartition>()
                     .GetArticleOuVide(XiSy<TXiRelationRessourcePartition>().PartitionDeLaRessource(ANumero))
                     .Nom +
                 u"> ";
    if (AAvecCode && !ressource.Code.empty())
        texte += ressource.Code + u' ';
    return texte + ressource.Nom;
}

Chaine NomSalle(Cardinal ANumero, bool AAvecGroupe) {
    const TypeRessource& salle = Lire(ANumero);
    if (salle.Genre != Salle || salle.Nom.empty())
        return {};
    // A room without a group gives 0, and so no empty brackets after its name.
    Cardinal groupe = AAvecGroupe ? TRequetesSalles().GroupeDeSalles(ANumero) : 0;
    return groupe ? salle.Nom + u" (" + Lire(groupe).Nom + u')' : salle.Nom;
}

// The name stands in when there is nothing else.
Chaine Composer(VueChaine ACode, bool AAvecNom, VueChaine ANom, VueChaine ALibelle, VueChaine ASeparateur) {
    // The test looks at the texts already filtered, so a code that wasn't asked for and one that
    // is missing count alike. When no piece at all is asked for, the name still appears.
    return ComposerLibelle({ACode, Si(AAvecNom || (ACode.empty() && ALibelle.empty()), ANom), ALibelle}, ASeparateur);
}

}  // namespace

TypeEnsembleCardinal TGroupe::ListeComposantesDeGroupeNumero(Cardinal ANumeroGroupe) {
    TableauCardinal composantes;
    for (const auto* relation : XiSy<TXiRelationRessources>().ParRessources12.ListeArticles(
             {.GenreRessource1 = Groupe, .NumeroRessource1 = ANumeroGroupe}, 2)) {
        // Filters by the genre stored in the relation itself. Unlike
        // TRequetesRessources::ListeComposantes, it doesn't check that the component still exists.
        if (GenresClassesEtParties.Contient(relation->GenreRessource2))
            composantes.push_back(relation->NumeroRessource2);
    }
    return composantes;
}

TypeEnsembleRessourceEx TGroupe::ListeComposantesExDeGroupeEx(TypeRessourceEx AGroupe) {
    TypeEnsembleRessourceEx composantes;
    if (AGroupe.Genre == GroupeEx) {
        for (Cardinal composante : ListeComposantesDeGroupeNumero(AGroupe.Numero))
            composantes.Add(XiSy<TXiRessource>().RessourceExDeNumero(composante));
    }
    return composantes;
}

Cardinal RessourceDIdentifiant(TypeGenreRessource AGenre, const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiRessource>();
    // The genre is part of the key, so an identifier held by a resource of another genre isn't
    // found.
    return ChercherTexteExact(xi, xi.ParGenreIdentifiant, {.Identifiant = AIdentifiant, .Genre = AGenre},
                              &TypeRessource::Identifiant);
}

Cardinal ProfesseurDIdentifiantCAS(const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiRessource>();
    return ChercherTexteExact(xi, xi.ParGenreIdentifiantCAS, {.IdentifiantCAS = AIdentifiant, .Genre = Professeur},
                              &TypeRessource::IdentifiantCAS);
}

Cardinal RessourceDIdentifiantConnexion(const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiRessource>();
    // No genre in this key: the answer may be a resource of any genre, and the caller has to check
    // if it matters.
    return ChercherTexteExact(xi, xi.ParIdentifiantConnexion, {.IdentifiantConnexion = AIdentifiant},
                              &TypeRessource::IdentifiantConnexion);
}

TableauCardinal ListeRessourcesDuGenre(TypeGenreRessource AGenre) {
    // Only the genre is fixed in the key, so the numbers come in the order of the rest of the
    // index, name and then code.
    return XiSy<TXiRessource>().ParGenreNomCode.ListeNumeros({.Genre = AGenre}, 1);
}

TypeEnsembleCardinal MatieresDesCoursDeRessource(Cardinal ARessource) {
    const auto& xiCours = XiSy<TXiCours>();
    TableauCardinal cours = ListeCoursDeRessource(ARessource, {});
    // Parent courses are taken out before the subjects are read, so a subject carried only by a
    // parent course doesn't appear.
    std::erase_if(cours, [&](Cardinal ACours) { return xiCours.EstCoursPere(ACours); });
    return xiCours.Valeurs(cours, &TypeCours::NumeroMatiere);
}

TypeEnsembleCardinal PublicDesCoursDeRessource(Cardinal ARessource) {
    TableauCardinal ressources;
    // Parent courses stay in here, unlike in MatieresDesCoursDeRessource. The list may repeat a
    // resource seen in several courses; the returned set holds it once.
    for (Cardinal cours : ListeCoursDeRessource(ARessource, {}))
        AjouterNumeros(ressources, TRequetesCours().ListeRessourcesDuCours(cours));
    // Leaves out teachers, rooms and groups, keeping classes and parts. Nothing takes out
    // ARessource itself.
    std::erase_if(ressources, [](Cardinal ANumero) { return !GenresClassesEtParties.Contient(Lire(ANumero).Genre); });
    return ressources;
}

TypeRappel RessourceCouranteDansEnsemble(TypeEnsembleCardinal AEnsemble) {
    // The set is captured by value, so the callback can outlive the caller's copy. The current
    // resource is read at each call, not when the callback is made.
    return [AEnsemble] { return AEnsemble.Contains(XiSy<TXiRessource>().Courant.Numero()); };
}

Chaine NomProfesseurCourant(bool AAvecCivilite, bool AAvecPrenom) {
    return NomProfesseur(XiSy<TXiRessource>().Courant.Numero(), AAvecCivilite, AAvecPrenom);
}

Chaine LibelleProfesseur(Cardinal ANumero, bool AAvecCode, bool AAvecCivilite, bool AAvecNom, bool AAvecPrenom,
                         VueChaine ASeparateur) {
    const TypeRessource& professeur = Lire(ANumero);
    if (professeur.Genre != Professeur)
        return {};
    VueChaine code = Si(AAvecCode, professeur.Code);
    // If only the code is asked for and there is none, the bare surname stands in, without title
    // or first name. If neither code nor name is asked for, the label is empty, which differs from
    // Composer.
    Chaine nom = AAvecNom ? NomProfesseur(ANumero, AAvecCivilite, AAvecPrenom)
                          : Chaine(Si(AAvecCode && code.empty(), professeur.Nom));
    return ComposerLibelle({code, nom}, ASeparateur);
}

Chaine NomGroupeOuClasseCourant(bool AAvecCode, bool AAvecPartition, bool AAvecClasse) {
    return NomGroupeOuClasse(XiSy<TXiRessource>().Courant.Numero(), AAvecCode, AAvecPartition, AAvecClasse);
}

Chaine LibelleGroupeOuClasse(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecPartition,
                             bool AAvecClasse, VueChaine ASeparateur) {
    if (!GenresPublic.Contient(Lire(ANumero).Genre))
        return {};
    const auto& libelles = XiSy<TXiLibelleClasse>();
    VueChaine libelle = Si(AAvecLibelle, libelles.GetArticleOuVide(libelles.LibelleDeLaClasse(ANumero)).NomComplet);
    // The code is passed as a piece of its own, so NomGroupeOuClasse is told to leave it out, or
    // it would show twice. Class and partition belong to the name and vanish with it. With code
    // C1, name A1, class L1 and long label "Groupe 1", the pieces are "C1", "<L1> A1" and "Groupe
    // 1". The temporary name lives until Composer returns, which is long enough for the view.
    return Composer(Si(AAvecCode, Lire(ANumero).Code), AAvecNom,
                    NomGroupeOuClasse(ANumero, false, AAvecPartition, AAvecClasse), libelle, ASeparateur);
}

Chaine NomSalleCourante(bool AAvecGroupe) {
    return NomSalle(XiSy<TXiRessource>().Courant.Numero(), AAvecGroupe);
}

Chaine LibelleSalle(Cardinal ANumero, bool AAvecCode, bool AAvecNom, bool AAvecLibelle, bool AAvecGroupe,
                    VueChaine ASeparateur) {
    if (Lire(ANumero).Genre != Salle)
        return {};
    const auto& libelles = XiSy<TXiLibelleSalle>();
    VueChaine libelle = Si(AAvecLibelle, libelles.GetArticleOuVide(libelles.LibelleDeLaSalle(ANumero)).NomComplet);
    // The group in brackets is part of the name, so AAvecGroupe shows only when the name does,
    // whether asked for or standing in for a missing code and label.
    return Composer(Si(AAvecCode, Lire(ANumero).Code), AAvecNom, NomSalle(ANumero, AAvecGroupe), libelle, ASeparateur);
}
