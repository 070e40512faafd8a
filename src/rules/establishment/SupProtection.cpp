/*
 * Decides who has access to courses and rooms. The public functions mostly just choose the
 * element, given or current, and the person, given or connected, then hand over to AccesAuCours or
 * AccesALaRessource. Those two deal with what is free to all and leave the rest to AAcces, giving
 * it their own way of looking up a protection. The answers about the current element depend on the
 * current records of the shared tables, so these must be set before the call.
 */
#include "rules/establishment/SupProtection.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/courses/Requetes_Cours.h"
#include "rules/establishment/Requetes_Administre.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

Cardinal CoursCourant() {
    return XiSy<TXiCours>().Courant.Numero();
}

Cardinal RessourceCourante() {
    return XiSy<TXiRessource>().Courant.Numero();
}

Cardinal CopieConnectee() {
    return XiSy<TXiCopieUtilisateur>().CopieUtilisateurConnecte();
}

// A group of the user base, given by its number there.
TypeAdministre CopieDuGroupe(Cardinal AGroupe) {
    // Protections name groups by their copies in the planning, so the number is turned into an
    // ident and the ident into a copy. Without a user base the copy is 0.
    const TXiGroupeUtilisateurs* groupes = GetXiGroupeUtilisateurs();
    return {Grp, groupes ? XiSy<TXiCopieGroupeUtilisateur>().CopieDuGroupe(groupes->IdentDeNumero(AGroupe)) : 0};
}

bool ProtectionDuCoursNomme(Cardinal ACours, TypeAdministre AAdministre) {
    // The number of the protection found is turned into a bool, so 0 reads as not named.
    return XiSy<TXiProtectionCours>().ParCoursAdministre.Chercher({.NumeroCours = ACours, .Administre = AAdministre});
}

// To what is protected.
bool AAcces(TypeAdministre AAdministre, Cardinal AProprietaire, auto AEstNomme) {
    // Being named is enough, for a group as for a user, and spares the look into the user base.
    if (AEstNomme(AAdministre))
        return true;
    const TypeCopieUtilisateur* copie = XiSy<TXiCopieUtilisateur>().GetArticle(AAdministre.NumeroAdministre);
    // From here on only a user who has a copy can still get access. The genre matters as well as
    // the pointer, because a group's number could match the copy of some user.
    if (AAdministre.Genre != User || !copie)
        return false;
    // Two numberings meet here: owners are stored as copies, while administrators and groups are
    // looked up by the original number in the user base.
    const Cardinal original = NumeroOriginal(*copie);
    if (AAdministre.NumeroAdministre == AProprietaire || TRequetesAdministreUtilisateur::EstAdministrateur(original))
        return true;
    Cardinal groupe = TRequetesAdministreUtilisateur::NumeroGroupeUtilisateurs(original);
    // A user without a group has 0 here and is refused before any search. Otherwise the user gets
    // whatever the group was granted.
    return groupe && AEstNomme(CopieDuGroupe(groupe));
}

// The kind of protection and the owner are read from the course itself, but the named users and
// groups are searched under the number that CoursPere gives. A free course is accepted before any
// of this.
bool AccesAuCours(Cardinal ANumero, TypeAdministre AAdministre) {
    const TypeCours& cours = XiSy<TXiCours>().GetArticleOuVide(ANumero);
    return cours.Protection == AccesLibre || AAcces(AAdministre, cours.Proprietaire, [&](TypeAdministre ANomme) {
               return ProtectionDuCoursNomme(TRequetesCours().CoursPere(ANumero), ANomme);
           });
}

bool AccesALaRessource(Cardinal ANumero, TypeAdministre AAdministre) {
    const TypeRessource& salle = XiSy<TXiRessource>().GetArticleOuVide(ANumero);
    // Protection exists only for rooms, so a resource of another genre is open to everyone
    // whatever its fields hold.
    if (salle.Genre != Salle || salle.Protection == AccesLibre)
        return true;
    // AAcces would quietly refuse a user without a copy; this check raises instead. It comes after
    // the test for free access, so an unprotected room doesn't raise.
    if (AAdministre.Genre == User)
        XiSy<TXiCopieUtilisateur>().VerifierExistence(AAdministre.NumeroAdministre);
    return AAcces(AAdministre, salle.Proprietaire,
                  [&](TypeAdministre ANomme) { return NumeroProtectionRessource(ANumero, ANomme); });
}

}  // namespace

// Only a protection that names them counts: being an administrator, or belonging to a named group,
// isn't looked at here. AccesAutoriseCoursCourant applies the full rule.
bool EstProprietaireCoursCourant(TypeAdministre AAdministre) {
    return ProtectionDuCoursNomme(CoursCourant(), AAdministre);
}

bool EstGroupeProprietaireCoursCourant(Cardinal AGroupe) {
    return EstProprietaireCoursCourant(CopieDuGroupe(AGroupe));
}

bool AccesAutoriseCoursCourant(TypeAdministre AAdministre) {
    return AccesAuCours(CoursCourant(), AAdministre);
}

bool EstCoursProtegePour(Cardinal ACours, Cardinal ACopie) {
    return !AccesAuCours(ACours, {User, ACopie});
}

bool EstCoursCourantProtegePour(Cardinal ACopie) {
    return EstCoursProtegePour(CoursCourant(), ACopie);
}

bool EstCoursProtege(Cardinal ACours) {
    return EstCoursProtegePour(ACours, CopieConnectee());
}

bool EstCoursCourantProtege() {
    return EstCoursProtege(CoursCourant());
}

TypeEnsembleCardinal ListeAdministresRessource(Cardinal ARessource, TypeGenreAdministre AGenre) {
    // Protections are indexed by the genre of the resource as well as its number, so the genre has
    // to be read first.
    TypeProtectionRessource cle{.GenreRessource = XiSy<TXiRessource>().GenreRessource(ARessource),
                                .NumeroRessource = ARessource};
    TypeEnsembleCardinal administres;
    for (const auto* protection : XiSy<TXiProtectionRessource>().ParGenreEtRessource.ListeArticles(cle)) {
        // The set holds bare numbers, and users and groups are numbered separately, so mixing the
        // two genres would make them impossible to tell apart.
        if (protection->Administre.Genre == AGenre)
            administres.Add(protection->Administre.NumeroAdministre);
    }
    return administres;
}

// Also serves as a yes or no answer: AccesALaRessource and EstProprietaireRessourceCourante turn
// the number into a bool.
Cardinal NumeroProtectionRessource(Cardinal ARessource, TypeAdministre AAdministre) {
    TypeGenreRessource genre = XiSy<TXiRessource>().GenreRessource(ARessource);
    return XiSy<TXiProtectionRessource>().ParGenreRessourceAdministre.Chercher(
        {.GenreRessource = genre, .NumeroRessource = ARessource, .Administre = AAdministre});
}

bool EstProprietaireRessourceCourante(TypeAdministre AAdministre) {
    return NumeroProtectionRessource(RessourceCourante(), AAdministre);
}

bool EstGroupeProprietaireRessourceCourante(Cardinal AGroupe) {
    return EstProprietaireRessourceCourante(CopieDuGroupe(AGroupe));
}

bool AccesAutoriseRessourceCourante(TypeAdministre AAdministre) {
    return AccesALaRessource(RessourceCourante(), AAdministre);
}

bool EstRessourceProtegeePour(Cardinal ARessource, Cardinal ACopie) {
    return !AccesALaRessource(ARessource, {User, ACopie});
}

bool EstRessourceCouranteProtegeePour(Cardinal ACopie) {
    return EstRessourceProtegeePour(RessourceCourante(), ACopie);
}

bool EstRessourceProtegee(Cardinal ARessource) {
    // The simulation is tested first, so in that case no user is looked up and nothing is raised.
    return !BaseXiSy().EnSimulation() && EstRessourceProtegeePour(ARessource, CopieConnectee());
}

bool EstRessourceCouranteProtegee() {
    return EstRessourceCouranteProtegeePour(CopieConnectee());
}
