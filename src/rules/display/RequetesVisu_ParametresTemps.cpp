#include "rules/display/RequetesVisu_ParametresTemps.h"

#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "serialisation/values/MethodesDomaine.h"

TEXTE_TRADUISIBLE(RequetesVisu_ParametresTemps, SeparateurHeure, u"h");

namespace {

TMethodesDomaine::TypeDates DansLAnnee(TypeJourSy AJourDebut, TypeJourSy AJourFin, TDateTime APremiereDate) {
    return {AJourDebut - 1, AJourFin - 1, APremiereDate, APremiereDate, APremiereDate + 364};
}

}  // namespace

Chaine TRequetesVisuParametresTemps::LibelleHeure(Integer ADemiPlaces, VueChaine ASeparateur,
                                                  bool AAvecMilliers) const {
    Integer parHeure = 2 * Grille().NbPlacesParHeure();
    if (parHeure != 2 && parHeure != 4 && parHeure != 8 && parHeure != 12)
        return {};
    Chaine heures = EntierEnTexte(ADemiPlaces / parHeure);
    for (Integer i = Integer(heures.size()) - 3; AAvecMilliers && i > 0; i -= 3)
        heures.insert(std::size_t(i), 1, u' ');
    Chaine separateur = ASeparateur.empty() ? RS_SeparateurHeure.Texte() : Chaine(ASeparateur);
    return Formater(u"%2s%s%.2d", heures, separateur, ADemiPlaces % parHeure * 60 / parHeure);
}

Chaine TMethodesDomaineSy::ToStrDatePremiereSemaineSy(TypeDomaine ADomaine, TypeJourSy AJour, TDateTime APremiereDate,
                                                      VueChaine AFormat) {
    return TMethodesDomaine::ToStrDatePremiereSemaine(ADomaine, AJour - 1, AFormat, APremiereDate, APremiereDate);
}

Chaine TMethodesDomaineSy::ToStrDateSy(TypeDomaine ADomaine, TypeJourSy AJourDebut, TDateTime APremiereDate,
                                       TypeJourSy AJourFin, VueChaine AFormat) {
    return TMethodesDomaine::ToStrDate(ADomaine, AFormat, DansLAnnee(AJourDebut, AJourFin, APremiereDate));
}

Chaine TMethodesDomaineSy::ToStrDatesSy(TypeDomaine ADomaine, TypeJourSy AJourDebut, TDateTime APremiereDate,
                                        TypeJourSy AJourFin, VueChaine AFormat) {
    return TMethodesDomaine::ToStrDates(ADomaine, AFormat, DansLAnnee(AJourDebut, AJourFin, APremiereDate), u"-");
}
