#include "http/product/RoutesEspaces.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(RoutesEspaces, NomPris, u"Le nom \"%s\" est déjà pris : cet espace reste à l'adresse %s.");

Chaine NomEspaceConfigure(const IGestionParametresServeurHttp& AParametres, TypeHttpEspace AEspace) {
    switch (AEspace) {
        case HttpEspace_Enseignants:
            return AParametres.GetNomEspaceEnseignants();
        case HttpEspace_Etudiants:
            return AParametres.GetNomEspaceEtudiants();
        case HttpEspace_Invites:
            return AParametres.GetNomEspaceInvites();
        case HttpEspace_Secretariat:
            return AParametres.GetNomEspaceSecretariat();
        case HttpEspace_Appariteur:
            return AParametres.GetNomEspaceAppariteur();
        case HttpEspace_Accueil:
            return AParametres.GetNomPageAccueil();
        case HttpEspace_ZOD:
            return {};
        default:
            return u"mobile." + NomEspaceConfigure(AParametres, THttpEspace::EspaceMobileToEspace(AEspace));
    }
}

TRoutesEspaces::TRoutesEspaces(TAiguilleurHttp& AAiguilleur, Ref<IGestionParametresServeurHttp> AParametres)
    : FAiguilleur(AAiguilleur), FParametres(std::move(AParametres)) {
    FParametres->SurModification().Add(Lier<&TRoutesEspaces::AppliquerNoms>(this));
}

TRoutesEspaces::~TRoutesEspaces() {
    FParametres->SurModification().Remove(Lier<&TRoutesEspaces::AppliquerNoms>(this));
}

void TRoutesEspaces::Declarer(TypeHttpEspace AEspace, VueChaine AUrl, TAiguilleurHttp::Traitement ATraitement) {
    const TTraitementRequeteHttp* traitement = ATraitement.get();
    if (FAiguilleur.AjouterLienUrl(GRH_Get, AUrl, std::move(ATraitement)))
        FTraitements[AEspace] = traitement;
}

// One space may want the name that another is about to leave: those that are refused try again.
void TRoutesEspaces::AppliquerNoms() {
    std::vector<TypeHttpEspace> restants;
    for (Cardinal espace = 0; espace < Decrit<TypeHttpEspace>::Nombre; ++espace)
        restants.push_back(TypeHttpEspace(espace));
    while (std::erase_if(restants, [&](TypeHttpEspace AEspace) { return PrendreNomConfigure(AEspace); })) {
    }
    for (TypeHttpEspace espace : restants)
        Consigner(RS_NomPris.Formater(NomEspaceConfigure(*FParametres, espace), GetUrlEspace(espace)));
}

// False when another route has it.
bool TRoutesEspaces::PrendreNomConfigure(TypeHttpEspace AEspace) {
    if (!FTraitements[AEspace] || NomEspaceConfigure(*FParametres, THttpEspace::EspaceMobileToEspace(AEspace)).empty())
        return true;
    Chaine nom = NomEspaceConfigure(*FParametres, AEspace);
    return ChangerUrlEspace(AEspace, nom) || FAiguilleur.TrouverTraitement(GRH_Get, nom) == FTraitements[AEspace];
}

Chaine TRoutesEspaces::GetUrlEspace(TypeHttpEspace AEspace) const {
    return FTraitements[AEspace] ? FAiguilleur.GetUrlTraitement(*FTraitements[AEspace]) : Chaine();
}

bool TRoutesEspaces::ChangerUrlEspace(TypeHttpEspace AEspace, VueChaine AUrl) {
    return FTraitements[AEspace] && FAiguilleur.ChangerUrlTraitement(*FTraitements[AEspace], GRH_Get, AUrl);
}
