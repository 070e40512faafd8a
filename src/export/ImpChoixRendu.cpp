/*
 * Turns the elements chosen in a rendering into display flags and leaves the wording to the
 * display queries, which join the pieces with Separateur. Each public method first looks the
 * article up and answers an empty text when there is none. Subjects, rooms and groups get their
 * flags from Noms, and classes and parts do so through StrClasseOuPartie, with flags of their own
 * kind. Teachers have other elements, so their flags are put together on the spot.
 */
#include "export/ImpChoixRendu.h"

#include "export/CleUnique.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/display/RequetesVisu_Cours.h"
#include "rules/display/RequetesVisu_Professeur.h"
#include "rules/display/RequetesVisu_Ressources.h"
#include "rules/resources/Requetes_Classes.h"

namespace {

constexpr VueChaine Separateur = u" - ";

// The flags that ask for the three names of one kind of article.
struct TypeDrapeauxNoms {
    // Three flags for the same role in different labels: a part's label may carry its class's
    // names too, so the two need separate flags.
    TypeParametreAffichage Code, Nom, NomComplet;
};
constexpr TypeDrapeauxNoms Ordinaires = {PAI_Code, PAI_Nom, PAI_LibelleLong};
constexpr TypeDrapeauxNoms DeClasse = {PAI_CodeDiplome, PAI_NomDiplome, PAI_LibelleLongDiplome};
constexpr TypeDrapeauxNoms DePartie = {PAI_CodeTDOpt, PAI_NomTDOpt, PAI_LibelleLongTDOpt};

TypeParametresAffichage Si(bool ACondition, TypeParametreAffichage AParametre) {
    return ACondition ? TypeParametresAffichage{AParametre} : TypeParametresAffichage{};
}

// The name is asked for when it was chosen, or when the chosen code and long name would all print
// nothing. With the code alone chosen and an empty code, the result is Code and Nom; an empty set
// gives Nom. With both chosen and one of them filled, the name stays out.
TypeParametresAffichage Noms(TypeDrapeauxNoms ADrapeaux, Ensemble<TypeEltRendu> ARendu, VueChaine ACode,
                             VueChaine ANomComplet) {
    bool avecCode = ARendu.Contient(impAffCode);
    bool avecNomComplet = ARendu.Contient(impAffLibLong);
    bool sansTexte = (!avecCode || ACode.empty()) && (!avecNomComplet || ANomComplet.empty());
    return Si(avecCode, ADrapeaux.Code) + Si(avecNomComplet, ADrapeaux.NomComplet) +
           Si(ARendu.Contient(impAffLibelle) || sansTexte, ADrapeaux.Nom);
}

// ANumero may be the class found for a part. GetArticleOuVide gives an empty article for an
// unknown number, so the code is then empty and no null pointer is read.
TypeParametresAffichage NomsDuPublic(TypeDrapeauxNoms ADrapeaux, Ensemble<TypeEltRendu> ARendu, Cardinal ANumero) {
    return Noms(ADrapeaux, ARendu, XiSy<TXiRessource>().GetArticleOuVide(ANumero).Code, NomCompletClasse(ANumero));
}

Chaine StrClasseOuPartie(Cardinal ANumero, TypeRenduDiplome ARenduClasse, TypeRenduTD ARenduPartie,
                         TypeParametresAffichage AParamAffichage) {
    const TypeRessource* ressource = XiSy<TXiRessource>().GetArticle(ANumero);
    if (!ressource)
        return {};

    TypeParametresAffichage parametres = {PAI_SansChevrons};
    if (ressource->Genre == Classe)
        parametres = parametres + NomsDuPublic(DeClasse, ARenduClasse, ANumero);
    // Of the caller's flags, the intersection lets through just the two that put something in
    // front of a part; others are dropped. For a class none of them count.
    if (EstGenrePartie(ressource->Genre)) {
        parametres = parametres + NomsDuPublic(DePartie, ARenduPartie, ANumero) +
                     AParamAffichage * TypeParametresAffichage{PAI_Diplome, PAI_Partition};
        // The part's class is named by the class's rendering, not by the part's, so the two halves
        // of the label may differ: a code for the class and a name for the part, for example.
        if (AParamAffichage.Contient(PAI_Diplome))
            parametres =
                parametres + NomsDuPublic(DeClasse, ARenduClasse, TRequetesClasses().ClasseDeLaRessource(ANumero));
    }
    return TRequetesVisuClasse().LibelleClasseSansCouleur(ANumero, parametres, Separateur);
}

}  // namespace

Chaine TImpChoixRendu::StrMatiereSelonRendu(Cardinal ANumero, TypeRenduMatiere ARendu) {
    const TypeMatiere* matiere = XiSy<TXiMatiere>().GetArticle(ANumero);
    if (!matiere)
        return {};
    TypeParametresAffichage parametres = Noms(Ordinaires, ARendu, matiere->CodeMatiere, matiere->NomComplet);
    return TRequetesVisuMatiere().LibelleMatiereSansCouleur(ANumero, parametres, Separateur);
}

Chaine TImpChoixRendu::StrSalleSelonRendu(Cardinal ANumero, TypeRenduSalle ARendu) {
    const TypeRessource* salle = XiSy<TXiRessource>().GetArticle(ANumero);
    if (!salle)
        return {};
    // A room's first three elements are those of the others.
    auto noms = Ensemble<TypeEltRendu>::DepuisBits(ARendu.EnBits());
    // The conversion by bits relies on code, name and long name holding positions 0 to 2 in both
    // TypeEltRendu and TypeEltRenduSalle. Reordering either enumeration would ask for the wrong
    // names. The site has no counterpart there and gets its flag separately.
    TypeParametresAffichage parametres =
        Noms(Ordinaires, noms, salle->Code, NomCompletSalle(ANumero)) + Si(ARendu.Contient(impAffSalleSite), PAI_Site);
    return TRequetesVisuSalle().LibelleSalle(ANumero, parametres, Separateur);
}

Chaine TImpChoixRendu::StrEnseignantSelonRendu(Cardinal ANumero, TypeRenduProf ARendu) {
    const TypeRessource* professeur = XiSy<TXiRessource>().GetArticle(ANumero);
    if (!professeur)
        return {};
    // A teacher without a code is always called by name, even if the name wasn't chosen. Capitals
    // are asked for along with the name, so on their own they add nothing.
    bool avecNom = ARendu.Contient(impAffProfNom) || professeur->Code.empty();
    TypeParametresAffichage parametres =
        Si(ARendu.Contient(impAffProfCode), PAI_Code) + Si(ARendu.Contient(impAffProfCivilite), PAI_Civilite) +
        Si(ARendu.Contient(impAffProfPrenom), PAI_Prenom) +
        Si(ARendu.Contient(impAffProfInitialePrenom), PAI_InitialeDuPrenom) + Si(avecNom, PAI_Nom) +
        Si(avecNom && ARendu.Contient(impAffProfNomMajuscule), PAI_EnMajuscule);
    return TRequetesVisuProfesseur().LibelleProfesseur(ANumero, parametres, Separateur);
}

Chaine TImpChoixRendu::StrRegroupementSelonRendu(Cardinal ANumero, TypeRenduGroupe ARendu) {
    const TypeRessource* groupe = XiSy<TXiRessource>().GetArticle(ANumero);
    if (!groupe)
        return {};
    // The long name is taken out, as there is none to pass for a group. If it was the sole choice,
    // the set is now empty and Noms falls back on the name.
    TypeParametresAffichage parametres = Noms(Ordinaires, ARendu - TypeRenduGroupe{impAffLibLong}, groupe->Code, {});
    return TRequetesVisuGroupe().LibelleGroupe(ANumero, parametres, Separateur);
}

Chaine TImpChoixRendu::StrDiplomeSelonRenduEtParams(Cardinal ANumero, TypeRenduDiplome ARendu,
                                                    TypeParametresAffichage AParamAffichage) {
    return StrClasseOuPartie(ANumero, ARendu, ARendu, AParamAffichage);
}

Chaine TImpChoixRendu::StrDiplomeTDOptionSelonRenduEtParams(Cardinal ANumero, const TRenduCoursSy& ARendu,
                                                            TypeParametresAffichage AParamAffichage) {
    // Anything that isn't an option takes the rendering of a TD. For a class this choice has no
    // effect, since StrClasseOuPartie then reads RenduDiplome alone.
    bool estOption = XiSy<TXiRessource>().GenreRessource(ANumero) == Option;
    return StrClasseOuPartie(ANumero, ARendu.RenduDiplome, estOption ? ARendu.RenduOption : ARendu.RenduTD,
                             AParamAffichage);
}
