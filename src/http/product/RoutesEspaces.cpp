#include "http/product/RoutesEspaces.h"

#include "foundation/settings/ParametresEcritsALaMain.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(RoutesEspaces, NomPris, u"le nom \"%s\" est déjà pris : cet espace reste à l'adresse %s.");
TEXTE_TRADUISIBLE(RoutesEspaces, NomAvecBarre,
                  u"le nom \"%s\" contient une barre oblique : cet espace reste à l'adresse %s.");

namespace {

// The client's files are found beside the page.
bool EstUnDossier(VueChaine ANom) {
    return ANom.find_first_of(u"/\\") != VueChaine::npos;
}

}  // namespace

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

// Behind "mobile." for a mobile space. The direct timetables have none.
Chaine TRoutesEspaces::NomConfigure(TypeHttpEspace AEspace) const {
    switch (AEspace) {
        case HttpEspace_Enseignants:
            return FParametres->GetNomEspaceEnseignants();
        case HttpEspace_Etudiants:
            return FParametres->GetNomEspaceEtudiants();
        case HttpEspace_Invites:
            return FParametres->GetNomEspaceInvites();
        case HttpEspace_Secretariat:
            return FParametres->GetNomEspaceSecretariat();
        case HttpEspace_Appariteur:
            return FParametres->GetNomEspaceAppariteur();
        case HttpEspace_Accueil:
            return FParametres->GetNomPageAccueil();
        case HttpEspace_ZOD:
            return {};
        default:
            return u"mobile." + NomConfigure(THttpEspace::EspaceMobileToEspace(AEspace));
    }
}

// One space may want the name that another is about to leave: those that are refused try again.
void TRoutesEspaces::AppliquerNoms() {
    std::vector<TypeHttpEspace> restants;
    for (Cardinal espace = 0; espace < Decrit<TypeHttpEspace>::Nombre; ++espace)
        restants.push_back(TypeHttpEspace(espace));
    while (std::erase_if(restants, [&](TypeHttpEspace AEspace) { return PrendreNomConfigure(AEspace); })) {
    }
    for (TypeHttpEspace espace : restants) {
        const Chaine nom = NomConfigure(espace);
        AvertirDesParametres((EstUnDossier(nom) ? RS_NomAvecBarre : RS_NomPris).Formater(nom, GetUrlEspace(espace)));
    }
}

// False when another route has it, and for a name that can't be one.
bool TRoutesEspaces::PrendreNomConfigure(TypeHttpEspace AEspace) {
    if (!FTraitements[AEspace] || NomConfigure(THttpEspace::EspaceMobileToEspace(AEspace)).empty())
        return true;
    Chaine nom = NomConfigure(AEspace);
    if (EstUnDossier(nom))
        return false;
    return ChangerUrlEspace(AEspace, nom) || FAiguilleur.TrouverTraitement(GRH_Get, nom) == FTraitements[AEspace];
}

Chaine TRoutesEspaces::GetUrlEspace(TypeHttpEspace AEspace) const {
    return FTraitements[AEspace] ? FAiguilleur.GetUrlTraitement(*FTraitements[AEspace]) : Chaine();
}

bool TRoutesEspaces::ChangerUrlEspace(TypeHttpEspace AEspace, VueChaine AUrl) {
    return FTraitements[AEspace] && FAiguilleur.ChangerUrlTraitement(*FTraitements[AEspace], GRH_Get, AUrl);
}
