#include "interfaces/courses/ServiceSy_Cours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "rules/establishment/SupProtection.h"
#include "services/bookings/ImplServiceSy_DemandeReservation.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

TypeTableauAdministre Administres(TypeGenreAdministre AGenre, const auto& ANumeros) {
    TypeTableauAdministre administres;
    for (Cardinal numero : ANumeros)
        administres.push_back({AGenre, numero});
    return administres;
}

TypeTableauAdministre UtilisateursPuisGroupes(const auto& AUtilisateurs, const auto& AGroupes) {
    TypeTableauAdministre administres = Administres(User, AUtilisateurs), groupes = Administres(Grp, AGroupes);
    administres.insert(administres.end(), groupes.begin(), groupes.end());
    return administres;
}

bool Contient(const TypeTableauAdministre& AAdministres, TypeAdministre AAdministre) {
    return std::ranges::find(AAdministres, AAdministre) != AAdministres.end();
}

}  // namespace

// The owners of a protected room, anybody for another. The super user is always asked.
TypeTableauAdministre TServiceDemandeReservation::DestinatairesParDefaut(Cardinal ASalle) const {
    const auto& copies = Base().Xi<TXiCopieUtilisateur>();
    const auto& copiesGroupes = Base().Xi<TXiCopieGroupeUtilisateur>();
    TypeEnsembleCardinal utilisateurs, groupes;
    const TypeRessource& salle = Base().Xi<TXiRessource>().GetArticleOuVide(ASalle);
    if (salle.Protection == AccesProtege) {
        utilisateurs = ListeAdministresRessource(ASalle, User);
        utilisateurs.Add(salle.Proprietaire);
        groupes = ListeAdministresRessource(ASalle, Grp);
        if (const TXiGroupeUtilisateurs* tous = GetXiGroupeUtilisateurs())
            groupes.Add(copiesGroupes.CopieDuGroupe(tous->IdentDeNumero(tous->NumeroGroupeAdministration())));
    } else {
        groupes = copiesGroupes.TousLesNumeros();
    }
    if (const TXiUtilisateur* tous = GetXiUtilisateur())
        utilisateurs.Add(copies.CopieDeUtilisateur(tous->IdentDeNumero(tous->NumeroSuperUtilisateur())));
    utilisateurs.Remove(0);
    groupes.Remove(0);
    return UtilisateursPuisGroupes(utilisateurs, groupes);
}

void TServiceDemandeReservation::AjouterDestinataires(Cardinal ADemande, const TypeTableauAdministre& ADestinataires) {
    for (TypeAdministre destinataire : ADestinataires) {
        try {
            EnTransaction([&] { AjouterDestinataire(ADemande, destinataire); });
        } catch (const Exception& erreur) {
            Consigner(u"Destinataire non ajouté : " + erreur.Message());
        }
    }
}

void TServiceDemandeReservation::AjouterDestinataire(Cardinal ADemande, TypeAdministre ADestinataire) {
    const auto& copies = Base().Xi<TXiCopieUtilisateur>();
    auto& relations = Base().Xi<Destinataires>();
    TypeTableauAdministre remplaces =
        ADestinataire.Genre == Grp
            ? Administres(User, copies.CopiesDuGroupe(ADestinataire.NumeroAdministre))
            : TypeTableauAdministre{{Grp, copies.GetArticleOuErreur(ADestinataire.NumeroAdministre).NoCopieGroupe}};
    for (TypeAdministre remplace : remplaces) {
        if (Cardinal relation = relations.RelationDestinataire(ADemande, remplace))
            relations.Supprimer(relation);
    }
    TypeRelationDemandeReservationDestinataire relation{.NumeroDemandeReservation = ADemande,
                                                        .Destinataire = ADestinataire};
    if (!relations.RelationDestinataire(ADemande, ADestinataire))
        relations.Creer(relation);
}

// Somebody must remain who can answer.
void TServiceDemandeReservation::EnleverDestinataire(Cardinal ADemande, TypeAdministre ADestinataire) {
    auto& relations = Base().Xi<Destinataires>();
    Cardinal relation = relations.RelationDestinataire(ADemande, ADestinataire);
    if (!relation)
        return;
    Exiger(relations.DestinatairesDeLaDemande(ADemande, {Grp, User}).size() > 1);
    relations.Supprimer(relation);
}

void TServiceDemandeReservation::ModifierDestinataires(Cardinal ADemande, const std::function<void()>& AChanger) {
    ExigerEnAttente(ADemande);
    ExigerRole(RoleDestinataire, ADemande);
    EnTransaction([&] {
        TypeTableauAdministre avant = Base().Xi<Destinataires>().DestinatairesDeLaDemande(ADemande, {Grp, User});
        AChanger();
        SuivreLesProtections(ADemande, avant);
        ModifierChamps(ADemande, [&](TypeDemandeReservation& A) { A.TransfererPar = UtilisateurConnecte(); });
    });
}

// Who is asked may change the course. Other owners keep it, and so does who is asked by another request for it.
void TServiceDemandeReservation::SuivreLesProtections(Cardinal ADemande, const TypeTableauAdministre& AAvant) {
    const Cardinal cours = Xi().GetArticleOuErreur(ADemande).NumeroCours;
    if (!cours)
        return;
    const auto& relations = Base().Xi<Destinataires>();
    const auto& protections = Base().Xi<TXiProtectionCours>();
    Ref<IServiceCours> service = GetService<IServiceCours>(Proxies());
    TypeTableauAdministre demandes;
    for (Cardinal demande : Xi().DemandesDuCours(cours)) {
        TypeTableauAdministre autres = relations.DestinatairesDeLaDemande(demande, {Grp, User});
        demandes.insert(demandes.end(), autres.begin(), autres.end());
    }
    for (Cardinal protection : protections.ProtectionsDuCours(cours)) {
        TypeAdministre administre = protections.GetArticle(protection)->Administre;
        if (Contient(AAvant, administre) && !Contient(demandes, administre))
            service->SupprimerProtection(protection);
    }
    for (TypeAdministre arrive : relations.DestinatairesDeLaDemande(ADemande, {Grp, User})) {
        if (Contient(AAvant, arrive))
            continue;
        try {
            service->CreerProtection(cours, arrive.Genre, arrive.NumeroAdministre);
        } catch (const Exception&) {
            // Nothing to record: he owns it already, may change the course anyway, or may not at all.
        }
    }
}

Ref<IResultat> TServiceDemandeReservation::AjouterDestinatairesTableau(std::span<const Cardinal> ADemandes,
                                                                       std::span<const Cardinal> AUtilisateurs,
                                                                       std::span<const Cardinal> AGroupes,
                                                                       TypeOptionOperationTableau AOption) {
    return SurTableau(Modification, ADemandes, AOption, [&](Cardinal ADemande) {
        ModifierDestinataires(
            ADemande, [&] { AjouterDestinataires(ADemande, UtilisateursPuisGroupes(AUtilisateurs, AGroupes)); });
    });
}

Ref<IResultat> TServiceDemandeReservation::SupprimerDestinatairesTableau(std::span<const Cardinal> ADemandes,
                                                                         std::span<const Cardinal> AUtilisateurs,
                                                                         std::span<const Cardinal> AGroupes,
                                                                         TypeOptionOperationTableau AOption) {
    return SurTableau(Suppression, ADemandes, AOption, [&](Cardinal ADemande) {
        ModifierDestinataires(ADemande, [&] {
            for (TypeAdministre parti : UtilisateursPuisGroupes(AUtilisateurs, AGroupes))
                EnleverDestinataire(ADemande, parti);
        });
    });
}

void TServiceDemandeReservation::SupprimerDemandeReservationDestinataire(Cardinal ARelation) {
    VerifierArticleSupprimable(Base().Xi<Destinataires>(), ARelation);
    Base().Xi<Destinataires>().Supprimer(ARelation);
}
