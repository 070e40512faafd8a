#include "web/functions/GestionnaireRequetesHttp.h"

#include <map>

#include "objects/tables/GlobalesTablesXi.h"
#include "web/functions/OptionsHttp.h"
#include "web/functions/UtilitaireHttpDroits.h"

namespace {

struct TypeFonctionDeclaree {
    TypeFonctionHttp Fonction;
    TypeAccesseurRequete Requete;
};

std::map<VueChaine, TypeFonctionDeclaree>& FonctionsDeclarees() {
    static std::map<VueChaine, TypeFonctionDeclaree> fonctions;
    return fonctions;
}

TypeHttpOngletInternet LireOngletInternet(TNoeudXml ANoeud, VueChaine ANom) {
    return TXml::GetGenreEnum<TypeHttpOngletInternet>(ANoeud, ANom).value_or(OngletInternetMesDonnees);
}

}  // namespace

void DeclarerFonctionHttp(TypeFonctionHttp AFonction, TypeAccesseurRequete ARequete) {
    VueChaine nom = AFonction.Nom;
    FonctionsDeclarees().insert_or_assign(nom, TypeFonctionDeclaree{std::move(AFonction), ARequete});
}

Cardinal TGestionnaireRequetesHttp::Traiter(VueChaine ANom, TypeParametresHttpSession& ASession, VueChaine AIDSaisie,
                                            TNoeudXml AReponse, TNoeudXml ARequete) const {
    auto trouvee = FonctionsDeclarees().find(ANom);
    if (trouvee == FonctionsDeclarees().end())
        return 0;
    const auto& [fonction, requete] = trouvee->second;
    if (fonction.SeulementEnDebug && !OptionsApplicationHttp.Debug)
        return 0;

    TAppelHttp appel{fonction, FUtilitaires, ASession, RemplirParametresConsultation(ARequete, ASession),
                     ARequete, AReponse,     AIDSaisie};
    requete(FUtilitaires).Executer(appel);
    return appel.Traitement;
}

TParametresHttpConsultation TGestionnaireRequetesHttp::RemplirParametresConsultation(
    TNoeudXml ARequete, const TypeParametresHttpSession& ASession) const {
    TParametresHttpConsultation parametres;
    parametres.NoeudParametres = ARequete;
    parametres.GenreEspace = ASession.GenreEspace;
    parametres.NumeroUtilisateur = ASession.NumeroAccesUtilisateur;
    parametres.GenreUtilisateur = ASession.GenreUtilisateur();
    parametres.NumeroSession = ASession.NumeroDeSession;
    parametres.Personne = ASession.Personne();
    parametres.Authentifie = ASession.EstAuthentifie;
    parametres.ChallengeBis = ASession.ChallengeBis;
    parametres.ModeCAS = ASession.ModeCAS;
    parametres.ParametresUtilisateurHttp = ASession.ParametresUtilisateurHttp;

    TNoeudXml signature = ARequete.Enfant(u"_Signature_");
    parametres.Onglet = LireOngletInternet(signature, u"Onglet");
    parametres.SousOnglet = LireOngletInternet(signature, u"SousOnglet");
    TNoeudXml recherche = signature.Enfant(u"Recherche");
    if (!recherche)
        return parametres;

    TypeRessourceInternet ressource = FXmlDonnee.RessourceInternet.Lire(recherche);
    parametres.NumeroRecherche = ressource.Numero;
    parametres.GenreRecherche = ressource.Genre;
    parametres.GenreAffichageZOD =
        TXml::GetGenreEnum<TypeHttpAffichageZOD>(signature, u"GenreAffichageZOD").value_or(HttpAffichageZOD_EnGrille);
    parametres.AutorisationEditionCours =
        TUtilitaireHttpDroits::AutoriserEditionCours(ASession.ParametresUtilisateurHttp, parametres);
    // A request may name any tab: the right to it counts, and a teacher calls the roll of his own courses.
    bool faitLAppel = parametres.SousOnglet == OngletInternetSaisieAbsence &&
                      (ASession.GenreEspace == HttpEspace_Secretariat ||
                       (ASession.GenreEspace == HttpEspace_Enseignants && parametres.RechercheEstUtilisateur())) &&
                      ASession.PeutConsulter(AccesSurSiteOnglet_SaisieAbsence);
    parametres.ControlerPeriodeConsultation = !parametres.AutorisationEditionCours && !faitLAppel;
    return parametres;
}

TGestionnaireRequetesHttp* GetGestionnaireRequetesHttp() {
    TBaseXiSy* base = GetBaseXiSy();
    return base ? &GetGestionnaireUtilitairesHttp(*base).Utilitaire<TGestionnaireRequetesHttp>() : nullptr;
}
