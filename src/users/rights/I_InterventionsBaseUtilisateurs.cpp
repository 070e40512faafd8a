#include "users/rights/I_InterventionsBaseUtilisateurs.h"

#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/base/I_GestionUtilisateurConnecte.h"
#include "users/rights/ServicesBaseUtilisateurs.h"

namespace {

// Of the planning that is being changed, which may not be the one that is published.
bool EnSimulation() {
    const TBaseXiSy* planning = GetBaseXiSy();
    return planning && planning->EnSimulation();
}

// Both are null where there is none.
const TypeGroupeUtilisateurs* Groupe(Cardinal ANumero) {
    const TXiGroupeUtilisateurs* groupes = GetXiGroupeUtilisateurs();
    return groupes ? groupes->GetArticle(ANumero) : nullptr;
}

const TypeUtilisateur* UtilisateurDIdent(Cardinal AIdent) {
    const TXiUtilisateur* utilisateurs = GetXiUtilisateur();
    return utilisateurs ? utilisateurs->GetArticle(utilisateurs->NumeroDIdent(AIdent)) : nullptr;
}

Cardinal IdentConnecte() {
    Ref<IGestionUtilisateurConnecte> connecte = GetGestionUtilisateurConnecte();
    return connecte ? connecte->GetIdentUtilisateurConnecte() : 0;
}

Cardinal NumeroGroupeDe(const TypeUtilisateur& AUtilisateur) {
    const TBaseXiUtilisateurs* base = GetBaseXiUtilisateurs();
    if (!base)
        return 0;
    if (TXiUtilisateur::EstGenreSuperUtilisateur(AUtilisateur)) {
        Cardinal administration = base->Xi<TXiGroupeUtilisateurs>().NumeroGroupeAdministration();
        return Groupe(administration) ? administration : 0;
    }
    Cardinal numero = base->Xi<TXiUtilisateur>().NumeroDIdent(AUtilisateur.Ident);
    return base->Xi<TXiAffectationUtilisateur>().GetNumeroGroupeUtilisateurs(numero, ProfilServeurCourant());
}

bool DroitConnecte(bool TypeDroitsGroupeUtilisateurs::*ADroit) {
    // A simulation makes courses of its own, whoever asks for it.
    if (ADroit == &TypeDroitsGroupeUtilisateurs::CreerCours && EnSimulation())
        return true;
    return DroitsUtilisateurConnecte().*ADroit;
}

const TListeProxiesServicesInvocables* Proxies() {
    const TBaseXiUtilisateurs* base = GetBaseXiUtilisateurs();
    return base ? base->Proxies() : nullptr;
}

Ref<IServiceGroupeUtilisateurs> ServiceGroupes() {
    return GetServiceGroupesUtilisateurs(Proxies());
}

bool Reussit(const std::function<void()>& AAppel) {
    try {
        AAppel();
        return true;
    } catch (...) {
        Consigner(MessageExceptionCourante());
        return false;
    }
}

// Each once. By their idents, since orders come in between the calls and may give a number to somebody else.
TableauCardinal IdentsSupprimablesDuGroupe(Cardinal ANumeroGroupe) {
    const TBaseXiUtilisateurs* base = GetBaseXiUtilisateurs();
    if (!base)
        return {};
    const auto& affectations = base->Xi<TXiAffectationUtilisateur>();
    const auto& utilisateurs = base->Xi<TXiUtilisateur>();
    TableauCardinal idents;
    for (Cardinal affectation : affectations.AffectationsDuGroupe(ANumeroGroupe)) {
        Cardinal numero = affectations.GetArticle(affectation)->NumeroUtilisateur;
        Cardinal ident = utilisateurs.IdentDeNumero(numero);
        if (utilisateurs.EstSupprimable(numero) && std::ranges::find(idents, ident) == idents.end())
            idents.push_back(ident);
    }
    return idents;
}

void SupprimerUtilisateurDIdent(Cardinal AIdent) {
    Ref<IServiceUtilisateur> service = GetServiceUtilisateurs(Proxies());
    if (Cardinal numero = GetXiUtilisateur()->NumeroDIdent(AIdent))
        service->Supprimer(numero);
}

}  // namespace

TypeDroitsGroupeUtilisateurs LireDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe) {
    if (NetBaseChargee(0) && EnSimulation())
        return EnsembleVersDroits(TousLesDroits);
    if (!GetXiGroupeUtilisateurs())
        return EnsembleVersDroits(MasqueAdministration);
    const TypeGroupeUtilisateurs* groupe = Groupe(ANumeroGroupe);
    return groupe ? DroitsDuGroupe(*groupe) : TypeDroitsGroupeUtilisateurs();
}

TypeDroitsGroupeUtilisateurs DroitsUtilisateur(const TypeUtilisateur& AUtilisateur) {
    Cardinal groupe = NumeroGroupeDe(AUtilisateur);
    TypeDroitsGroupeUtilisateurs droits =
        groupe ? LireDroitsGroupeUtilisateurs(groupe) : EnsembleVersDroits(MasqueAdministration);
    return ModeAccesTables() == MAT_Consultation ? RestreindreDroits(droits, MasqueConsultation) : droits;
}

TypeDroitsGroupeUtilisateurs DroitsUtilisateurConnecte() {
    Cardinal ident = IdentConnecte();
    if (!ident)
        return EnsembleVersDroits(MasqueAdministration);
    const TypeUtilisateur* utilisateur = UtilisateurDIdent(ident);
    return utilisateur ? DroitsUtilisateur(*utilisateur) : EnsembleVersDroits(MasqueConsultation);
}

TypeGenreAutorisation GenreAutorisationUtilisateurConnecte() {
    const TypeUtilisateur* utilisateur = UtilisateurDIdent(IdentConnecte());
    if (!utilisateur)
        return GA_Modif;
    if (TXiUtilisateur::EstGenreSuperUtilisateur(*utilisateur))
        return GA_Admin;
    const TypeGroupeUtilisateurs* groupe = Groupe(NumeroGroupeDe(*utilisateur));
    return groupe ? groupe->Autorisations : GA_Modif;
}

#define DEFINIR_ACCESSEUR(Nom, Numero)                            \
    bool Droit##Nom() {                                           \
        return DroitConnecte(&TypeDroitsGroupeUtilisateurs::Nom); \
    }
DROITS_GROUPE_UTILISATEURS(SANS_ACCESSEUR, DEFINIR_ACCESSEUR)

bool CreerGroupeUtilisateurs(const Chaine& ANom, TypeGenreAutorisation AGenre, const Octets& ADroits,
                             const Octets& ADroitsTarvel, Cardinal& ANumeroGroupe) {
    ANumeroGroupe = 0;
    return Reussit([&] { ServiceGroupes()->Creer(AGenre, ANom, ADroits, ADroitsTarvel, ANumeroGroupe); });
}

bool RenommerGroupeUtilisateurs(Cardinal ANumeroGroupe, const Chaine& ANom) {
    return Reussit([&] { ServiceGroupes()->ModifierNom(ANumeroGroupe, ANom); });
}

bool ModifierDeconnexionGroupeUtilisateurs(Cardinal ANumeroGroupe, bool ADeconnexionAuto, Cardinal ASecondes) {
    return Reussit([&] { ServiceGroupes()->ModifierDeconnexion(ANumeroGroupe, ADeconnexionAuto, ASecondes); });
}

bool SupprimerGroupeUtilisateurs(Cardinal ANumeroGroupe, bool AAvecUtilisateurs) {
    TableauCardinal idents = AAvecUtilisateurs ? IdentsSupprimablesDuGroupe(ANumeroGroupe) : TableauCardinal();
    return Reussit([&] {
        ServiceGroupes()->Supprimer(ANumeroGroupe);
        for (Cardinal ident : idents)
            SupprimerUtilisateurDIdent(ident);
    });
}

bool ModifierDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe, const TypeDroitsGroupeUtilisateurs& ADroits) {
    return ModifierTableauDroitsGroupeUtilisateurs(ANumeroGroupe,
                                                   EnsembleDroitsVersTableau(DroitsVersEnsemble(ADroits)));
}

bool ModifierTableauDroitsGroupeUtilisateurs(Cardinal ANumeroGroupe, const Octets& ADroits) {
    const TypeGroupeUtilisateurs* groupe = Groupe(ANumeroGroupe);
    if (!groupe || groupe->Autorisations == GA_Admin || groupe->Droits == ADroits)
        return false;
    return Reussit([&] { ServiceGroupes()->ModifierDroits(ANumeroGroupe, ADroits); });
}

bool ModifierGenreGroupeUtilisateurs(Cardinal ANumeroGroupe, TypeGenreAutorisation AGenre) {
    const TypeGroupeUtilisateurs* groupe = Groupe(ANumeroGroupe);
    if (!groupe || groupe->Autorisations == GA_Admin || groupe->Autorisations == AGenre)
        return false;
    return Reussit([&] { ServiceGroupes()->ModifierAutorisations(ANumeroGroupe, AGenre); });
}
