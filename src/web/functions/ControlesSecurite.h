#pragma once
// The checks that a function's declaration can name. Each refuses by raising EExceptionSecuriteHttp, whose message names
// the check and never reaches the client. "The resource" is the one under "_Signature_/Recherche".
#include "objects/values/web/Type_HttpRessourceInternet.h"
#include "web/session/Type_AutorisationUtilisateur.h"

struct TAppelHttp;
using TControleSecurite = void (*)(const TAppelHttp& AAppel);

namespace Controle {

// These three run by themselves, for the spaces, the kinds of access and the entry that a function declares.
void EspacesAutorises(const TAppelHttp& AAppel);
void RequeteAccesSurSite(const TAppelHttp& AAppel);
void RequeteSaisie(const TAppelHttp& AAppel);

void AuthentificationObligatoire(const TAppelHttp& AAppel);

// The resource is of the kind that the request says, and is published in this space or is the user himself.
void CoherenceRecherche(const TAppelHttp& AAppel);
void PublicationRessourceRecherche(const TAppelHttp& AAppel);
// The first of these two, and the other values of the request are within their bounds.
void CoherenceParametreDansXML(const TAppelHttp& AAppel);

// The session may see that of the resource.
void DebutDesCours(const TAppelHttp& AAppel);
void DomaineDePresence(const TAppelHttp& AAppel);
void ListeDeTDEtOptionDuDiplome(const TAppelHttp& AAppel);
void IndisponibilitesEnGrille(const TAppelHttp& AAppel);
void ReleveAbsence(const TAppelHttp& AAppel);
// Its timetable, in all the weeks that the request asks for.
void DonneesEmploiDuTemps(const TAppelHttp& AAppel);
void ListeDeSeances(const TAppelHttp& AAppel);

// The session may list the kind "GenreRessource".
void DonneesListeDeRessource(const TAppelHttp& AAppel);

// The day is one on which absences may still be entered.
void PageSaisieAbsence(const TAppelHttp& AAppel);
void SaisieAbsence(const TAppelHttp& AAppel);

// A teacher enters his own; in the secretariat the user's group says whose.
void SaisieIndisponibilitesEnGrille(const TAppelHttp& AAppel);
void AnnonceTransfertDeFichier(const TAppelHttp& AAppel);

// For a check that stands beside its function. The name is that of the check.
void Verifier(bool ACondition, VueChaine AControle, VueChaine ADetail = {});
// What the two checks of a timetable ask before they look at the weeks.
bool PeutVoirEmploiDuTemps(const TAppelHttp& AAppel);
// The right to see the timetables of that kind.
TypeGenreAccesSurSite GenreRessourceEnAccesSurSite(TypeHttpRessourceInternet AGenre);

}  // namespace Controle
