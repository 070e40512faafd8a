#include "foundation/values/Calendrier.h"

#include <cmath>

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

// Data may hold dates that are none: those lie beyond every year, and can still be counted with.
Integer JoursEntre(TDateTime APremiereDate, TDateTime ADate) {
    constexpr double horsDuTemps = 1e9;
    return Integer(std::fmax(-horsDuTemps, std::fmin(std::trunc(ADate) - std::trunc(APremiereDate), horsDuTemps)));
}

// The n-th month after that of the date, from its first day; the calendar carries over.
TDateTime DebutDuMois(TDateTime ADate, Integer ADecalage) {
    int annee, mois, jour;
    DecoderDate(ADate, annee, mois, jour);
    return EncoderDate(annee, mois + ADecalage, 1);
}

Integer SemaineIso(TDateTime ADate) {
    // A week belongs to the year of its Thursday.
    double jeudi = std::trunc(ADate) + 4 - JourDeLaSemaine(ADate);
    int annee, mois, jour;
    DecoderDate(jeudi, annee, mois, jour);
    return Integer(jeudi - EncoderDate(annee, 1, 1)) / 7 + 1;
}

}  // namespace

Integer TMethodesCalendrier::NumeroSemaine(TDateTime ADate, TDateTime APremiereDate, bool ACalendaire) {
    return ACalendaire ? SemaineIso(ADate) : DateEnSemaineEtJour(ADate, APremiereDate).Semaine;
}

Chaine TMethodesCalendrier::NumeroSemaineEnChaine(Cardinal ANumeroSemaine, TDateTime APremiereDate, bool ACalendaire) {
    return CardinalEnTexte(ACalendaire ? Cardinal(SemaineIso(APremiereDate + 7 * (double(ANumeroSemaine) - 1)))
                                       : ANumeroSemaine);
}

TMethodesCalendrier::TypeSemaineEtJour TMethodesCalendrier::DateEnSemaineEtJour(TDateTime ADate,
                                                                                TDateTime APremiereDate) {
    Integer jours = JoursEntre(APremiereDate, ADate);
    Integer jour = (jours % 7 + 7) % 7;
    return {(jours - jour) / 7 + 1, jour};
}

TDateTime TMethodesCalendrier::ChaineEnDate(VueChaine AChaine) {
    return LireDate(AChaine).value_or(-1);
}

Chaine TMethodesCalendrier::PlusXSemainesEnChaine(TDateTime ADate, Integer ANombreSemaines) {
    return FormaterDate(ModeleDateCourte(), ADate + 7.0 * ANombreSemaines);
}

TDateTime TMethodesCalendrier::LundiLePlusProche(TDateTime ADate) {
    return PremierJourSemaineLePlusProche(2, ADate);
}

TDateTime TMethodesCalendrier::PremierJourSemaineLePlusProche(Integer APremierJourSemaine, TDateTime ADate) {
    Integer jour = JourDeLaSemaine(ADate) % 7 + 1;
    return std::trunc(ADate) + (APremierJourSemaine - jour + 10) % 7 - 3;
}

TDateTime TMethodesCalendrier::DernierJourSemaineLePlusProche(Integer APremierJourSemaine, TDateTime ADate) {
    return PremierJourSemaineLePlusProche(APremierJourSemaine - 1, ADate);
}

TDateTime TMethodesCalendrier::PremierJourAnneeScolaireParDefaut(TDateTime ADate) {
    int annee, mois, jour;
    DecoderDate(ADate, annee, mois, jour);
    TDateTime rentree = EncoderDate(mois >= 8 ? annee : annee - 1, 9, 1);
    Integer apresLundi = JourDeLaSemaine(rentree) - 1;
    return rentree + (apresLundi <= 2 ? -apresLundi : 7 - apresLundi);
}

Chaine TMethodesCalendrier::StrAnneeScolaire(TDateTime ADate) {
    int annee, mois, jour;
    DecoderDate(ADate, annee, mois, jour);
    return EntierEnTexte(annee) + u'-' + EntierEnTexte(annee + 1);
}

Integer TMethodesCalendrier::NombreJours(Integer AAnnee, Integer AMois) {
    return Integer(EncoderDate(AAnnee, AMois + 1, 1) - EncoderDate(AAnnee, AMois, 1));
}

Integer TMethodesCalendrier::NumeroDuMoisDeRang(TDateTime APremiereDate, Integer ARangMois) {
    return AnalyserMois(ARangMois, APremiereDate).Mois;
}

TDateTime TMethodesCalendrier::PremierJourDuMois(TDateTime APremiereDate, Integer ARangMois, bool AChercherLundi) {
    TDateTime premier = DebutDuMois(APremiereDate, ARangMois - 1);
    return premier - (AChercherLundi ? JourDeLaSemaine(premier) - 1 : 0);
}

TMethodesCalendrier::TypeMois TMethodesCalendrier::AnalyserMois(Integer AMoisRelatif, TDateTime APremiereDate) {
    int annee, mois, jour, premierJour;
    DecoderDate(APremiereDate, annee, mois, premierJour);
    DecoderDate(DebutDuMois(APremiereDate, AMoisRelatif - 1), annee, mois, jour);
    return {annee, mois, AMoisRelatif == 1 ? premierJour : 1,
            AMoisRelatif == 13 ? premierJour - 1 : NombreJours(annee, mois)};
}

TMethodesCalendrier::TypeIntervalleSemaines TMethodesCalendrier::CalculerSemainesDuMoisNumero(Integer AMois,
                                                                                              TDateTime APremiereDate,
                                                                                              bool ACorrigerHorsAnnee) {
    TypeMois mois = AnalyserMois(AMois, APremiereDate);
    auto semaine = [&](Integer AJour) {
        return JoursEntre(APremiereDate, EncoderDate(mois.Annee, mois.Mois, AJour)) / 7 + 1;
    };
    Integer fin = semaine(mois.DernierJour);
    return {semaine(mois.PremierJour), ACorrigerHorsAnnee ? std::min(fin, 52) : fin};
}

TMethodesCalendrier::TypeMoisDeSemaine TMethodesCalendrier::CalculerSemainesEtMoisPourLaSemaineNumero(
    Integer ANumeroSemaine, TDateTime APremiereDate) {
    // The month of the fourth day holds most of the week.
    int annee, mois, anneeDebut, moisDebut, jour;
    DecoderDate(std::trunc(APremiereDate) + 7.0 * (ANumeroSemaine - 1) + 3, annee, mois, jour);
    DecoderDate(APremiereDate, anneeDebut, moisDebut, jour);

    bool anneeSuivante = annee != anneeDebut || (ANumeroSemaine == 52 && mois == moisDebut);
    Integer rang = mois + 12 * anneeSuivante + 1 - moisDebut;
    TypeIntervalleSemaines semaines = CalculerSemainesDuMoisNumero(rang, APremiereDate, false);
    // A week shared with a neighbouring month goes to the one that holds most of it.
    if (rang > 1 && JourDeLaSemaine(EncoderDate(annee, mois, 1)) >= 5)
        ++semaines.Debut;
    if (rang <= 12 && JourDeLaSemaine(EncoderDate(annee, mois + 1, 0)) <= 3)
        --semaines.Fin;
    semaines.Fin = std::min(semaines.Fin, 52);
    return {semaines, mois, rang};
}

Chaine TMethodesCalendrier::StrNumeroMoisEnFrancais(Integer ANumeroDuMois, bool AvecMoisLong,
                                                    bool APremiereLettreMajuscule) {
    Chaine nom = NomMois(ANumeroDuMois, AvecMoisLong);
    if (APremiereLettreMajuscule)
        nom.replace(0, 1, EnMajuscules(nom.substr(0, 1)));
    return nom;
}

void TMethodesCalendrier::ConvertirLeMoisEnFrancais(Chaine& AChaineDate, bool AvecMoisLong,
                                                    bool APremiereLettreMajuscule) {
    std::size_t debut = AChaineDate.find(u' ') + 1;
    Integer mois = EnInteger(VueChaine(AChaineDate).substr(debut, 2));
    AChaineDate.replace(debut, 2, StrNumeroMoisEnFrancais(mois, AvecMoisLong, APremiereLettreMajuscule));
}

Chaine TMethodesCalendrier::JourSemaineToStr(Integer AJourSemaine, bool ANomLong) {
    return NomJour(AJourSemaine == 1 ? 7 : AJourSemaine - 1, ANomLong);
}
