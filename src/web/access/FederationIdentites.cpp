#include "web/access/FederationIdentites.h"

#include <cmath>

#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "users/base/I_GestionBaseUtilisateurs.h"
#include "users/tables/TableUTI_Utilisateur.h"
#include "web/access/JournalCAS.h"
#include "web/entries/TraitementReponseSaisie.h"
#include "web/functions/UtilitaireHttpDroits.h"

constexpr Integer GenreSaisieFederation = 4;

// What the bridge knows of him.
struct TypeIdentiteCAS {
    Chaine Login;
    Chaine Nom;
    Chaine Prenom;
    Chaine Code;
    TDateTime Naissance;
};

struct TFederationIdentites::Annuaire {
    TypeHttpEspace Espace;
    VueChaine NomDansLeJournal;
    Cardinal (*ParIdentifiantCAS)(const TBaseXiSy& ABase, const Chaine& ALogin);
    TableauCardinal (*ParNoms)(const TBaseXiSy& ABase, const TypeIdentiteCAS& AIdentite);
    Chaine (*Libelle)(const TBaseXiSy& ABase, Cardinal APersonne);

    TypeHttpRessourceInternet Genre() const { return THttpRessourceInternet::GenreRessourceInternetDEspace(Espace); }
};

namespace {

struct Enseignants {
    static Cardinal ParIdentifiantCAS(const TBaseXiSy& ABase, const Chaine& ALogin) {
        return ABase.Xi<TXiRessource>().ParIdentifiantCAS.Chercher({.IdentifiantCAS = ALogin});
    }
    static TableauCardinal ParNoms(const TBaseXiSy& ABase, const TypeIdentiteCAS& AIdentite) {
        const auto& table = ABase.Xi<TXiRessource>();
        TypeRessource cle = {.Nom = AIdentite.Nom, .Genre = Professeur, .Prenom = AIdentite.Prenom};
        return table.Selectionner(
            table.ParGenreNomPrenomCode.ListeNumeros(cle, 3), [&](const TypeRessource& AEnseignant) {
                return AIdentite.Code.empty() || ComparerSansCasse(AEnseignant.Code, AIdentite.Code) == 0;
            });
    }
    static Chaine Libelle(const TBaseXiSy& ABase, Cardinal APersonne) {
        const TypeRessource& enseignant = ABase.Xi<TXiRessource>().GetArticleOuVide(APersonne);
        return enseignant.Nom + u' ' + enseignant.Prenom +
               (enseignant.Code.empty() ? Chaine() : u' ' + enseignant.Code);
    }
};

struct Etudiants {
    static Cardinal ParIdentifiantCAS(const TBaseXiSy& ABase, const Chaine& ALogin) {
        return ABase.Xi<TXiEleve>().ParIdentifiantCAS.Chercher({.IdentifiantCAS = ALogin});
    }
    static TableauCardinal ParNoms(const TBaseXiSy& ABase, const TypeIdentiteCAS& AIdentite) {
        const auto& table = ABase.Xi<TXiEleve>();
        TypeEleve cle = {.Nom = AIdentite.Nom, .Prenom = AIdentite.Prenom};
        return table.Selectionner(table.ParNomPrenom.ListeNumeros(cle), [&](const TypeEleve& AEleve) {
            return AIdentite.Naissance == 0 || std::trunc(AEleve.InfoNaissance.Date) == std::trunc(AIdentite.Naissance);
        });
    }
    static Chaine Libelle(const TBaseXiSy& ABase, Cardinal APersonne) {
        const TypeEleve& eleve = ABase.Xi<TXiEleve>().GetArticleOuVide(APersonne);
        TDateTime naissance = eleve.InfoNaissance.Date;
        return eleve.Nom + u' ' + eleve.Prenom + (naissance == 0 ? Chaine() : FormaterDate(u" ddddd", naissance));
    }
};

// The planning has a copy of each user of the user base.
struct Secretariat {
    static Cardinal ParIdentifiantCAS(const TBaseXiSy& ABase, const Chaine& ALogin) {
        const TXiUtilisateur* utilisateurs = GetXiUtilisateur();
        Cardinal original = utilisateurs ? utilisateurs->ParIdentifiantCAS.Chercher({.IdentifiantCAS = ALogin}) : 0;
        return original ? ABase.Xi<TXiCopieUtilisateur>().CopieDeUtilisateur(utilisateurs->IdentDeNumero(original)) : 0;
    }
    static TableauCardinal ParNoms(const TBaseXiSy& ABase, const TypeIdentiteCAS& AIdentite) {
        const auto& table = ABase.Xi<TXiCopieUtilisateur>();
        TypeCopieUtilisateur cle = {.Nom = AIdentite.Nom, .Prenom = AIdentite.Prenom};
        return table.Selectionner(table.ParNomPrenom.ListeNumeros(cle),
                                  [](const TypeCopieUtilisateur& ACopie) { return NumeroOriginal(ACopie) != 0; });
    }
    static Chaine Libelle(const TBaseXiSy& ABase, Cardinal APersonne) {
        const TypeCopieUtilisateur& copie = ABase.Xi<TXiCopieUtilisateur>().GetArticleOuVide(APersonne);
        return copie.Nom + u' ' + copie.Prenom;
    }
};

struct Appariteurs {
    static Cardinal ParIdentifiantCAS(const TBaseXiSy& ABase, const Chaine& ALogin) {
        return ABase.Xi<TXiPersonnel>().PersonnelDeIdentifiantCAS(ALogin);
    }
    static TableauCardinal ParNoms(const TBaseXiSy& ABase, const TypeIdentiteCAS& AIdentite) {
        return ABase.Xi<TXiPersonnel>().ParNomPrenoms.ListeNumeros({.Nom = AIdentite.Nom, .Prenoms = AIdentite.Prenom});
    }
    static Chaine Libelle(const TBaseXiSy& ABase, Cardinal APersonne) {
        const TypePersonnel& personnel = ABase.Xi<TXiPersonnel>().GetArticleOuVide(APersonne);
        return personnel.Nom + u' ' + personnel.Prenoms;
    }
};

template <class T>
constexpr TFederationIdentites::Annuaire AnnuaireDe(TypeHttpEspace AEspace, VueChaine ANom) {
    return {AEspace, ANom, T::ParIdentifiantCAS, T::ParNoms, T::Libelle};
}

constexpr TFederationIdentites::Annuaire Annuaires[] = {
    AnnuaireDe<Enseignants>(HttpEspace_Enseignants, u"ENSEIGNANTS"),
    AnnuaireDe<Etudiants>(HttpEspace_Etudiants, u"ETUDIANTS"),
    AnnuaireDe<Secretariat>(HttpEspace_Secretariat, u"SECRETARIAT"),
    AnnuaireDe<Appariteurs>(HttpEspace_Appariteur, u"APPARITEUR"),
};

TypeIdentiteCAS LireIdentite(TNoeudXml ARequete) {
    TypeIdentiteCAS identite = {.Naissance = TXml::GetDateTime(ARequete, u"dateNaissance", false)};
    TXml::GetNoeudTexte(identite.Login, ARequete, u"login");
    TXml::GetNoeudTexte(identite.Nom, ARequete, u"nom");
    TXml::GetNoeudTexte(identite.Prenom, ARequete, u"prenom");
    TXml::GetNoeudTexte(identite.Code, ARequete, u"code");
    return identite;
}

}  // namespace

TypeCodeCAS TFederationIdentites::Federer(TXmlUtilitaireDonnee& ARequete, TNoeudXml AReponse) const {
    TNoeudXml espaces = ARequete.GetRacine().Enfant(u"Espaces");
    if (!TXml::ExisteNoeudsEnfants(espaces))
        return CAS_SansEspace;
    Cardinal trouves = 0;
    bool homonymes = false;
    for (TNoeudXml demande = espaces.Enfant(u"Espace"); demande; demande = demande.Suivant(u"Espace")) {
        Cardinal espace = TXml::GetGenre(demande);
        trouves += espace == HttpEspace_Invites;
        auto annuaire =
            std::ranges::find_if(Annuaires, [&](const Annuaire& AAnnuaire) { return AAnnuaire.Espace == espace; });
        if (annuaire == std::end(Annuaires))
            continue;
        TNoeudXml resultat = TXml::CreerNoeud(AReponse, u"Espace", annuaire->Espace);
        TypeCodeCAS code = FedererDansEspace(*annuaire, ARequete, resultat);
        TXml::CreerNoeud(resultat, u"CodeErreur", code);
        trouves += code == CAS_Succes;
        homonymes |= code == CAS_Homonymes;
    }
    if (homonymes || trouves > 1)
        return CAS_Homonymes;
    return trouves == 1 ? CAS_Succes : CAS_Introuvable;
}

TypeCodeCAS TFederationIdentites::FedererDansEspace(const Annuaire& AAnnuaire, TXmlUtilitaireDonnee& ARequete,
                                                    TNoeudXml AEspace) const {
    const TypeIdentiteCAS identite = LireIdentite(ARequete.GetRacine());
    Cardinal personne = TrouverParIdentifiantCAS(AAnnuaire, identite.Login);
    Cardinal saisie = 0;
    if (!personne) {
        if (identite.Nom.empty())
            return CAS_SansNom;
        if (!ARequete.GetRacine().Enfant(u"prenom"))
            return CAS_SansPrenom;
        TableauCardinal personnes = AAnnuaire.ParNoms(FBaseXi, identite);
        if (personnes.size() > 1)
            return CAS_Homonymes;
        if (personnes.empty() || !EstAutorise(AAnnuaire, personnes[0]))
            return CAS_Introuvable;
        personne = personnes[0];
        if (!identite.Login.empty())
            saisie = Signer(AAnnuaire, personne, ARequete);
    }

    const Chaine libelle = AAnnuaire.Libelle(FBaseXi, personne);
    Integer genre = AAnnuaire.Espace == HttpEspace_Enseignants ? Integer(Professeur) : SansGenre;
    TNoeudXml utilisateur = FXmlDonnee.RessourceInternet.DuGenre(AAnnuaire.Genre())
                                .CreerNoeud(AEspace, u"User", personne, {.Genre = genre, .Libelle = libelle});
    TXml::CreerNoeudTexte(utilisateur, u"Identifiant", identite.Login);
    if (saisie)
        TXml::CreerCardinal(utilisateur, u"AvecSaisie", saisie);
    return CAS_Succes;
}

Cardinal TFederationIdentites::TrouverParIdentifiantCAS(const Annuaire& AAnnuaire, const Chaine& ALogin) const {
    Cardinal personne = ALogin.empty() ? 0 : AAnnuaire.ParIdentifiantCAS(FBaseXi, ALogin);
    if (!personne || EstAutorise(AAnnuaire, personne))
        return personne;
    EcrireJournalCAS(
        GenreJournalCAS::Federation,
        Formater(u"Utilisateur a été trouvé, mais n'a pas accès à l'espace %s", AAnnuaire.NomDansLeJournal));
    return 0;
}

bool TFederationIdentites::EstAutorise(const Annuaire& AAnnuaire, Cardinal APersonne) const {
    return Utilitaire<TUtilitaireHttpDroits>().EstAccesEspaceAutorise(APersonne, AAnnuaire.Espace);
}

// Makes the request an entry of that person, and queues it. Answers its number there, 0 when the queue refuses it.
Cardinal TFederationIdentites::Signer(const Annuaire& AAnnuaire, Cardinal APersonne,
                                      TXmlUtilitaireDonnee& ARequete) const {
    TXml::DetruireNoeuds(ARequete.GetRacine(), u"_Signature_");  // that of an earlier space would be read in its place
    TNoeudXml signature = TXml::CreerNoeud(ARequete.GetRacine(), u"_Signature_");
    FXmlDonnee.RessourceInternet.CreerNoeud(signature, u"Utilisateur", APersonne, AAnnuaire.Genre());
    TXml::CreerNoeud(signature, u"Saisie", GenreSaisieFederation);
    TXml::CreerNoeud(signature, u"Espace", AAnnuaire.Espace);
    Cardinal requete = 0;
    if (Ref<IBufferSaisieClientLeger> file = GetBufferSaisieClientLeger())
        file->EcrireRequeteSaisie(
            {.GenreSaisieClientLeger = GenreSaisieFederation,
             .TraitementReponseSaisie = std::make_unique<TTraitementReponseSaisie>(ARequete.Str()),
             .SuppressionApresExecution = true},
            requete);
    return requete;
}
