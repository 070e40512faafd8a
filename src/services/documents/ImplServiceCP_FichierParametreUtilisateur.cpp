#include "interfaces/documents/ServiceCP_FichierParametreUtilisateur.h"
#include "netbase/engine/NetBase.h"
#include "objects/tables/documents/Type_GestionFichiersExternes.h"
#include "platform/files/Fichiers.h"
#include "services/engine/ServiceSy.h"
#include "transport/peers/I_UtilisateursConnectes.h"
#include "users/base/I_GestionUtilisateurConnecte.h"

struct TServiceFichierParametreUtilisateur : ServiceSansTable<IServiceFichierParametreUtilisateur> {
    using ServiceSansTable::ServiceSansTable;

    static constexpr Byte GenreUtilisateur = 0;  // one of the user base

    void RecenserService() override {
        Recenser(Declaration, TousClients,
                 {{u"SupprimerFichierParametreUtilisateur", 12}, {u"SupprimerFichierParametreImpression", 12}});
    }

    Ref<IResultat> SupprimerFichierParametreUtilisateur(Cardinal ANumero, Boolean& AUtilisateurConnecte,
                                                        Boolean& AFichierInexistant) override {
        Chaine chemin = NetBase().GetNomFichierParametresUtilisateur(GenreUtilisateur, ANumero);
        return Supprimer(chemin, ANumero, AUtilisateurConnecte, AFichierInexistant);
    }

    Ref<IResultat> SupprimerFichierParametreImpression(Cardinal ANumero, Boolean& AUtilisateurConnecte,
                                                       Boolean& AFichierInexistant) override {
        Chaine chemin = NetBase().GetNomFichierImpressionUtilisateur(GenreUtilisateur, ANumero);
        return Supprimer(chemin, ANumero, AUtilisateurConnecte, AFichierInexistant);
    }

    static Ref<IResultat> Supprimer(const Chaine& AChemin, Cardinal ANumero, Boolean& AUtilisateurConnecte,
                                    Boolean& AFichierInexistant) {
        AFichierInexistant = !FichierExiste(AChemin);
        AUtilisateurConnecte = EstConnecte(ANumero);
        if (AFichierInexistant || AUtilisateurConnecte || SupprimerFichier(AChemin))
            return nullptr;
        return Creer<TResultatFichierExterne>(CRFEX_ErreurSuppressionFichierPhysique, AChemin);
    }

    static bool EstConnecte(Cardinal ANumero) {
        if (Ref<IUtilisateursConnectes> connectes = GetUtilisateursConnectes())
            return connectes->EstConnecte(ANumero);
        return ANumero == GetGestionUtilisateurConnecte()->GetIdentUtilisateurConnecte();
    }
};
CLASSE_SERVICE(TServiceFichierParametreUtilisateur)
