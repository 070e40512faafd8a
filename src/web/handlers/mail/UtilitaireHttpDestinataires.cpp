#include "web/handlers/mail/UtilitaireHttpDestinataires.h"

#include <set>

#include "messaging/mail/CourrierHtml.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "rules/courses/Requetes_AnnulationCours.h"
#include "rules/students/Requetes_ElevesCours.h"
#include "web/helpers/UtilitaireHttpEmploiDuTemps.h"

namespace {

// Somebody who looks after two rooms of a course gets one mail.
TypeDestinatairesEmail SansDoublons(const TypeDestinatairesEmail& AListe) {
    std::set<TypeDestinataireEmail> vus;
    TypeDestinatairesEmail liste;
    for (TypeDestinataireEmail destinataire : AListe) {
        if (vus.insert(destinataire).second)
            liste.push_back(destinataire);
    }
    return liste;
}

}  // namespace

TypeDestinatairesEmail TUtilitaireHttpDestinataires::Destinataires(
    const TParametresHttpConsultation& AParametres) const {
    TNoeudXml requete = AParametres.NoeudParametres;
    if (Cardinal annulation = FXmlDonnee.AnnulationCours.GetNumero(requete, u"AnnulationCours"))
        return SansDoublons(DeLAnnulation(AParametres, annulation));
    if (Cardinal cours = FXmlDonnee.Cours.GetNumero(requete, u"Cours"))
        return DuCours(AParametres, cours);
    return SansDoublons(Choisis(requete));
}

TableauChaine TUtilitaireHttpDestinataires::Adresses(TypeDestinataireEmail ADestinataire) const {
    if (ADestinataire.Genre == RessourceInternetEtudiants) {
        const TypeEleve& eleve = FBaseXi.Xi<TXiEleve>().GetArticleOuVide(ADestinataire.Numero);
        return TCourrierHtml::FormerAdresseEMail(eleve.Prenom, eleve.Nom, eleve.Email);
    }
    if (ADestinataire.Genre == RessourceInternetPersonnel) {
        const TypePersonnel& personnel = FBaseXi.Xi<TXiPersonnel>().GetArticleOuVide(ADestinataire.Numero);
        return TCourrierHtml::FormerAdresseEMail(personnel.Prenoms, personnel.Nom, personnel.Email);
    }
    const TypeRessource& ressource = FBaseXi.Xi<TXiRessource>().GetArticleOuVide(ADestinataire.Numero);
    if (ressource.Genre != Professeur)
        return {};
    return TCourrierHtml::FormerAdresseEMail(ressource.Prenom, ressource.Nom, ressource.Email);
}

// The first one tells the kind of all.
TypeDestinatairesEmail TUtilitaireHttpDestinataires::Choisis(TNoeudXml ARequete) const {
    auto genre = TXml::GetGenreEnum<TypeHttpRessourceInternet>(ARequete, u"Destinataire");
    if (genre != RessourceInternetEnseignants && genre != RessourceInternetEtudiants)
        return {};
    TypeDestinatairesEmail liste;
    for (Cardinal numero : FXmlDonnee.RessourceInternet.DuGenre(*genre).GetListeNumeroNoeud(ARequete, u"Destinataire"))
        liste.push_back({*genre, numero});
    return liste;
}

TypeDestinatairesEmail TUtilitaireHttpDestinataires::DuCours(const TParametresHttpConsultation& AParametres,
                                                             Cardinal ACours) const {
    TNoeudXml requete = AParametres.NoeudParametres;
    bool permis = AParametres.GenreEspace == HttpEspace_Secretariat ||
                  Utilitaire<TUtilitaireHttpEmploiDuTemps>().EstCoursModifiable(AParametres, ACours);
    if (!permis || !TXml::GetBoolean(requete, u"PourEtudiant"))
        return {};
    TypeDomaine domaine = TXml::GetDomaine(requete, u"Domaine");
    TypeDestinatairesEmail liste;
    AjouterJoignables(liste, RessourceInternetEtudiants,
                      TRequetesElevesCours(FBaseXi).ListeElevesDuCoursSurDomaine(ACours, domaine));
    return liste;
}

TypeDestinatairesEmail TUtilitaireHttpDestinataires::DeLAnnulation(const TParametresHttpConsultation& AParametres,
                                                                   Cardinal AAnnulation) const {
    TNoeudXml requete = AParametres.NoeudParametres;
    TypeDomaine domaine = TXml::GetDomaine(requete, u"Domaine");
    TRequetesAnnulationCours annulations(FBaseXi);
    TypeEnsembleCardinal professeurs = annulations.ListeRessourcesAnnulees(AAnnulation, domaine, {Professeur});
    if (AParametres.GenreEspace != HttpEspace_Secretariat) {
        if (!professeurs.Contains(AParametres.NumeroUtilisateur))
            return {};
        professeurs.Remove(AParametres.NumeroUtilisateur);
    }

    TypeDestinatairesEmail liste;
    if (TXml::GetBoolean(requete, u"PourEtudiant"))
        AjouterJoignables(liste, RessourceInternetEtudiants,
                          annulations.ListeElevesDeLAnnulation(AAnnulation, domaine));
    if (TXml::GetBoolean(requete, u"PourEnseignant"))
        AjouterJoignables(liste, RessourceInternetEnseignants, professeurs);
    if (TXml::GetBoolean(requete, u"PourAppariteur")) {
        const auto& relations = FBaseXi.Xi<TXiRelationLogisticienSalle>();
        for (Cardinal salle : annulations.ListeRessourcesAnnulees(AAnnulation, domaine, {Salle}))
            AjouterJoignables(liste, RessourceInternetPersonnel, relations.LogisticiensDeLaSalle(salle));
    }
    return liste;
}

void TUtilitaireHttpDestinataires::AjouterJoignables(TypeDestinatairesEmail& AListe, TypeHttpRessourceInternet AGenre,
                                                     const auto& ANumeros) const {
    for (Cardinal numero : ANumeros) {
        if (!Adresses({AGenre, numero}).empty())
            AListe.push_back({AGenre, numero});
    }
}
