#include "objects/values/SupJour.h"

#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(SupJour, Lundi, u"lundi");
TEXTE_TRADUISIBLE(SupJour, Mardi, u"mardi");
TEXTE_TRADUISIBLE(SupJour, Mercredi, u"mercredi");
TEXTE_TRADUISIBLE(SupJour, Jeudi, u"jeudi");
TEXTE_TRADUISIBLE(SupJour, Vendredi, u"vendredi");
TEXTE_TRADUISIBLE(SupJour, Samedi, u"samedi");
TEXTE_TRADUISIBLE(SupJour, Dimanche, u"dimanche");
TEXTE_TRADUISIBLE(SupJour, LundiCourt, u"lun.");
TEXTE_TRADUISIBLE(SupJour, MardiCourt, u"mar.");
TEXTE_TRADUISIBLE(SupJour, MercrediCourt, u"mer.");
TEXTE_TRADUISIBLE(SupJour, JeudiCourt, u"jeu.");
TEXTE_TRADUISIBLE(SupJour, VendrediCourt, u"ven.");
TEXTE_TRADUISIBLE(SupJour, SamediCourt, u"sam.");
TEXTE_TRADUISIBLE(SupJour, DimancheCourt, u"dim.");

namespace {

constexpr const TexteTraduisible* NomsLongs[] = {&RS_Lundi,    &RS_Mardi,  &RS_Mercredi, &RS_Jeudi,
                                                 &RS_Vendredi, &RS_Samedi, &RS_Dimanche};
constexpr const TexteTraduisible* NomsCourts[] = {&RS_LundiCourt,    &RS_MardiCourt,  &RS_MercrediCourt, &RS_JeudiCourt,
                                                  &RS_VendrediCourt, &RS_SamediCourt, &RS_DimancheCourt};

Integer Modulo7(Integer AJours) {
    return (AJours % 7 + 7) % 7;
}

}  // namespace

TDateTime TJourSy::DateDuJourSyDeLaMemeSemaineQueDate(TypeJourSy AJour, TDateTime ADate) {
    return ADate + (AJour - JourDeLaSemaine(ADate));
}

TDateTime TJourSy::DateDuJourSyEtDeLaSemaineNumero(TypeJourSy AJour, Integer ASemaine, TDateTime ADateDebut) {
    return DateDuJourSyDeLaMemeSemaineQueDate(AJour, ADateDebut) + 7.0 * (ASemaine - 1);
}

Chaine TJourSy::JourToStr(TypeJourSy AJour, bool ALong, bool AMajuscules, bool APremiereLettreMajuscule) {
    if (AJour < 1 || AJour > 7)
        return {};
    Chaine nom = *(ALong ? NomsLongs : NomsCourts)[AJour - 1];
    if (AMajuscules)
        return EnMajuscules(nom);
    if (APremiereLettreMajuscule)
        nom.replace(0, 1, EnMajuscules(nom.substr(0, 1)));
    return nom;
}

TypeJourSy TJourSy::Decaler(TypeJourSy AJour, Integer ADelta) {
    return Modulo7(AJour - 1 + ADelta % 7) + 1;
}

TJourSy::TypeDecalage TJourSy::JourSyDecaleDeDeltaJoursMemeSemaine(TypeJourSy AJour, Integer ADelta,
                                                                   TypeJourSy APremierJour) {
    Integer rang = Modulo7(AJour - APremierJour);
    Integer delta = std::clamp(ADelta, -rang, 6 - rang);
    return {Decaler(AJour, delta), delta};
}
