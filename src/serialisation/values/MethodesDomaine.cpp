/*
 * Computes on week domains (runs, fortnights, extensions, ranks), converts between weeks and
 * dates, and writes domains as text. Much of it rests on Sequence, which finds the first run of
 * consecutive weeks: loops handle that run, remove it from their copy of the domain and look again
 * until none is left. Week n begins 7 * (n - 1) days after the first date of the planning year.
 * For date texts, ModeleDates takes a format apart once, then writes a single date or a pair.
 */
#include "serialisation/values/MethodesDomaine.h"

#include <cmath>

#include "foundation/text/Intervalles.h"
#include "foundation/values/Calendrier.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(MethodesDomaine, Semaine, u"semaine");
TEXTE_TRADUISIBLE(MethodesDomaine, Du, u"du");
TEXTE_TRADUISIBLE(MethodesDomaine, Au, u"au");
TEXTE_TRADUISIBLE(MethodesDomaine, Le, u"le");
TEXTE_TRADUISIBLE(MethodesDomaine, EntreLe, u"entre le");
TEXTE_TRADUISIBLE(MethodesDomaine, EtLe, u"et le");

namespace {

constexpr Cardinal DerniereSemaineAnnee = TypeDomaine::DerniereSemaineAnnee;

// Adding masks the result, so weeks past 52 drop out and 0 to 0 gives an empty domain. Callers
// count on the latter when they pass the bounds of an empty Sequence.
TypeDomaine Intervalle(Cardinal ADebut, Cardinal AFin) {
    TypeDomaine domaine;
    domaine.AjouterIntervalle(ADebut, AFin);
    return domaine;
}

// The first run of consecutive weeks, 0 to 0 for an empty domain.
struct Sequence {
    explicit Sequence(TypeDomaine ADomaine) {
        // Zero has to be kept out: countr_zero would give 64, and a shift by 64 is undefined.
        if (UInt64 bits = ADomaine.EnBits() & TypeDomaine::Masque) {
            Debut = Cardinal(std::countr_zero(bits));
            // Weeks 3, 4, 5 and 9: shifted down by 3, the bits begin with three ones, so Fin is 3
            // + 3 - 1 = 5.
            Fin = Debut + Cardinal(std::countr_one(bits >> Debut)) - 1;
        }
    }
    TypeDomaine Semaines() const { return Intervalle(Debut, Fin); }

    Cardinal Debut = 0, Fin = 0;
};

// How a format writes one date or two.
class ModeleDates {
public:
    // The format is consumed from the front in a fixed order: a linking word, then the letters j,
    // d, m, an optional f, and y. What stands out of that order is ignored: in "mm dd" the days
    // are never counted. "duau dd mmmm yyyy" gives the words "du" and "au" and the counts 0, 2, 4
    // and 4.
    explicit ModeleDates(VueChaine AFormat) : FFormat(EnMinuscules(SansBlancs(AFormat))) {
        if (Enlever(u"duau"))
            Joindre(RS_Du, RS_Au, RS_Le);
        else if (Enlever(u"au"))
            Joindre({}, RS_Au, {});
        else if (Enlever(u"entrele"))
            Joindre(RS_EntreLe, RS_EtLe, RS_Le);
        else if (Enlever(u"tiret"))
            Joindre({}, u"-", {});
        else if (Enlever(u"le"))
            Joindre({}, {}, RS_Le);
        // Must follow Joindre, which sets the separator. With a dash, both dates are written in
        // full.
        FToutRepeter = FSeparateur == u" - ";
        FNomJour = Compter(u'j');
        FJour = Compter(u'd');
        FMois = Compter(u'm');
        FAnneeSiDifferente = Enlever(u"f");
        FAnnee = Compter(u'y');
    }

    // With a single date there is no other year to differ from, so the f mark drops the year.
    Chaine Texte(TDateTime ADate) const { return FPrefixeSeul + Ecrire(ADate, FMois, FAnneeSiDifferente ? 0 : FAnnee); }

    Chaine Texte(TDateTime ADebut, TDateTime AFin) const {
        int anneeDebut, moisDebut, anneeFin, moisFin, jour;
        DecoderDate(ADebut, anneeDebut, moisDebut, jour);
        DecoderDate(AFin, anneeFin, moisFin, jour);
        bool memeAnnee = anneeDebut == anneeFin;
        std::size_t annee = FAnneeSiDifferente && memeAnnee ? 0 : FAnnee;
        // "du 10 au 21 septembre 2012": a year behind a month's name stands for both dates, and so does that name.
        bool enCommun = memeAnnee && annee && FMois > 2 && !FToutRepeter;
        // When the months differ, only the year is shared: "du 28 août au 3 septembre 2012". When
        // the f mark has dropped the year, enCommun is false and both dates keep their month.
        std::size_t moisDuDebut = enCommun && moisDebut == moisFin ? 0 : FMois;
        return FPrefixe + Ecrire(ADebut, moisDuDebut, enCommun ? 0 : annee) + FSeparateur + Ecrire(AFin, FMois, annee);
    }

private:
    bool Enlever(VueChaine ADebut) {
        bool present = FFormat.starts_with(ADebut);
        if (present)
            FFormat.erase(0, ADebut.size());
        return present;
    }

    // How often the letter stands in front; takes it off, with the blanks behind it.
    std::size_t Compter(Char ALettre) {
        FFormat = SansBlancs(FFormat);
        // When nothing but the letter is left, find_first_not_of gives npos, which the minimum
        // turns into the length.
        std::size_t nombre = std::min(FFormat.find_first_not_of(ALettre), FFormat.size());
        FFormat = SansBlancs(VueChaine(FFormat).substr(nombre));
        return nombre;
    }

    void Joindre(const Chaine& APrefixe, const Chaine& ASeparateur, const Chaine& APrefixeSeul) {
        // An absent word brings no blank of its own, so the separator is " au " with a word and a
        // single blank without.
        auto suiviDUnBlanc = [](const Chaine& ATexte) { return ATexte.empty() ? ATexte : ATexte + u' '; };
        FPrefixe = suiviDUnBlanc(APrefixe);
        FSeparateur = u' ' + suiviDUnBlanc(ASeparateur);
        FPrefixeSeul = suiviDUnBlanc(APrefixeSeul);
    }

    // Builds a pattern for FormaterDate from the counts; a count of 0 leaves its part out. Two
    // month letters mean figures and slashes, any other number means blanks. Without a year,
    // "dd/mm/" would end in a slash, which is removed.
    Chaine Ecrire(TDateTime ADate, std::size_t AMois, std::size_t AAnnee) const {
        const Char separateur = AMois == 2 ? u'/' : u' ';
        Chaine modele = Chaine(FNomJour, u'd') + u' ' + Chaine(FJour, u'd') + separateur + Chaine(AMois, u'm') +
                        separateur + Chaine(AAnnee, u'y');
        VueChaine utile = SansBlancs(modele);
        if (utile.ends_with(u'/'))
            utile.remove_suffix(1);
        return FormaterDate(utile, ADate);
    }

    Chaine FFormat;
    Chaine FPrefixe, FSeparateur = u" ", FPrefixeSeul;
    bool FToutRepeter;
    std::size_t FNomJour, FJour, FMois, FAnnee;  // numbers of letters
    bool FAnneeSiDifferente;
};

TDateTime DateDe(Cardinal ASemaine, Integer AJour, TDateTime APremiereDate) {
    // The time of day of the first date is cut off. Week 3 with day 2 is 7 * 2 + 2 = 16 days after
    // it. ASemaine must be at least 1, since the unsigned subtraction wraps for 0.
    return std::trunc(APremiereDate) + 7.0 * (ASemaine - 1) + AJour;
}

}  // namespace

bool TMethodesDomaine::EstContinu(TypeDomaine ADomaine) {
    Sequence sequence(ADomaine);
    // Continuous means that the first run is the whole domain: true for 3 to 5, false for 3 and 5,
    // and false for an empty domain.
    return sequence.Debut && sequence.Semaines() == ADomaine;
}

void TMethodesDomaine::RendreContinu(TypeDomaine& ADomaine) {
    ADomaine = Intervalle(ADomaine.PremiereSemaine(), ADomaine.DerniereSemaine());
}

TMethodesDomaine::TypeQuinzaine TMethodesDomaine::EstEnQuinzaine(TypeDomaine ADomaine) {
    Sequence premiere(ADomaine);
    TypeDomaine semaines = ADomaine * DomaineAnnee;
    Cardinal fin = premiere.Fin;
    // Only a run of a single week can start a fortnightly series.
    if (fin == premiere.Debut) {
        // Week fin + 1 is known to be absent, at first as the end of the run and later from the
        // second test. Weeks 3, 5 and 7 give 3 to 7; with 3, 5 and 6 the series stops at 3,
        // because 5 has a neighbour.
        while (semaines.Contient(fin + 2) && !semaines.Contient(fin + 3))
            fin += 2;
    }
    return {premiere.Debut, fin, fin != premiere.Fin};
}

void TMethodesDomaine::RemplirLesSemainesEnQuinzaine(TypeDomaine& ADomaine) {
    TypeDomaine reste = ADomaine;
    // Works on a copy, as the domain itself is being filled. Each turn removes at least one week,
    // and the comparison ignores bits that are no weeks, so the loop ends. Weeks 3, 5, 7 and 12
    // become 3 to 7 and 12.
    while (reste != TypeDomaine()) {
        TypeQuinzaine quinzaine = EstEnQuinzaine(reste);
        ADomaine.AjouterIntervalle(quinzaine.Debut, quinzaine.Fin);
        SupprimerLesSemaines(quinzaine.Debut, quinzaine.Fin, reste);
    }
}

void TMethodesDomaine::SupprimerLesSemaines(Cardinal ADebut, Cardinal AFin, TypeDomaine& ADomaine) {
    ADomaine.EnleverDomaine(Intervalle(ADebut, AFin));
}

void TMethodesDomaine::InverserLesSemaines(TypeDomaine& ADomaine, TypeDomaine AMasque) {
    // Weeks of the mask change sides, the others stay: 1, 2, 3 with a mask of 3, 4 gives 1, 2, 4.
    ADomaine = (ADomaine - AMasque) + (AMasque - ADomaine);
}

Cardinal TMethodesDomaine::RangSemaine(Cardinal ASemaine, TypeDomaine ADomaine) {
    TypeDomaine jusqueLa = Intervalle(1, ASemaine);
    // A week of the domain is ranked among its weeks, another one among the weeks that are absent.
    // For a domain of 2, 3 and 6, week 6 has rank 3, and so has week 5, after 1 and 4.
    return Cardinal((ADomaine.Contient(ASemaine) ? jusqueLa * ADomaine : jusqueLa - ADomaine).NombreSemaines());
}

bool TMethodesDomaine::PlusTardQue(TypeDomaine ADomaine1, TypeDomaine ADomaine2) {
    // That order puts the greater stored form first, so a negative answer means the first domain
    // has the latest differing bit. Bits that are no weeks count as well.
    return ComparerDomainesStockes(ADomaine1, ADomaine2) < 0;
}

TypeDomaine TMethodesDomaine::PremieresSemaines(TypeDomaine ADomaine, Integer ANombreSemaines) {
    TypeDomaine premieres;
    for (Cardinal semaine : ADomaine) {
        // A count of 0 or less gives an empty domain; one beyond the number of weeks gives them
        // all.
        if (ANombreSemaines-- <= 0)
            break;
        premieres.AjouterSemaine(semaine);
    }
    return premieres;
}

TypeDomaine TMethodesDomaine::Etendre(Integer ANombreSemainesAvant, Integer ANombreSemainesApres,
                                      TypeDomaine ADomaine) {
    TypeDomaine etendu;
    for (Sequence sequence(ADomaine); sequence.Debut; sequence = Sequence(ADomaine)) {
        // Signed 64-bit arithmetic lets the start fall below 1 before it is raised to 1, where a
        // Cardinal would wrap.
        Int64 debut = std::max<Int64>(Int64(sequence.Debut) - ANombreSemainesAvant, 1);
        Int64 fin = std::min<Int64>(Int64(sequence.Fin) + ANombreSemainesApres, DerniereSemaineAnnee);
        TypeDomaine ajoutees = Intervalle(Cardinal(debut), Cardinal(std::max(debut, fin)));
        etendu.AjouterDomaine(ajoutees);
        // Weeks covered by an extension are removed and not extended in turn: 10 and 12 with two
        // weeks after give 10 to 12, not 10 to 14. The run itself is removed too, because negative
        // counts may leave part of it outside ajoutees, and the loop would then never end.
        ADomaine.EnleverDomaine(ajoutees + sequence.Semaines());
    }
    return etendu;
}

TypeDomaine TMethodesDomaine::CreerDepuisDate(TDateTime ADate, TDateTime APremiereDate, bool AOnRemplit,
                                              bool ADateComprise) {
    Integer semaine = TMethodesCalendrier::NumeroSemaine(ADate, APremiereDate, false);
    if (semaine <= 0)
        return {};
    if (!AOnRemplit)
        return Intervalle(Cardinal(semaine), Cardinal(semaine));
    bool dansAnnee = semaine <= Integer(DerniereSemaineAnnee);
    // Filling runs from week 1 up to the date's week, or to the one before if the date is
    // excluded; for week 1 that is 1 to 0, which is empty. A date after the year fills all 52
    // weeks, as the surplus is masked.
    return Intervalle(1, Cardinal(dansAnnee && !ADateComprise ? semaine - 1 : semaine));
}

TypeDomaine TMethodesDomaine::CreerDepuisDates(TDateTime ADateDebut, TDateTime ADateFin, TDateTime APremiereDate) {
    // The dates may come in either order. The braces select the overload that returns values; with
    // two plain arguments, minmax would return references to temporaries already destroyed.
    auto [debut, fin] = std::minmax({TMethodesCalendrier::NumeroSemaine(ADateDebut, APremiereDate, false),
                                     TMethodesCalendrier::NumeroSemaine(ADateFin, APremiereDate, false)});
    // A date outside the year empties the result; the interval isn't clipped.
    return debut >= 1 && fin <= Integer(DerniereSemaineAnnee) ? Intervalle(Cardinal(debut), Cardinal(fin))
                                                              : TypeDomaine();
}

TypeDomaine TMethodesDomaine::SemainesDuMois(Byte AMois, TDateTime APremiereDate) {
    if (AMois < 1 || AMois > TypeDomaineMensuel::DernierMois)
        return {};
    auto [debut, fin] = TMethodesCalendrier::CalculerSemainesDuMoisNumero(AMois, APremiereDate, true);
    return Intervalle(Cardinal(debut), Cardinal(fin));
}

Cardinal TMethodesDomaine::TypeDomaineMensuelToCardinal(TypeDomaineMensuel ADomaine) {
    Cardinal valeur = 0;
    // Month n goes to bit n - 1, one lower than in the domain: months 1 and 3 give 5.
    for (Cardinal mois : ADomaine)
        valeur |= Cardinal(1) << (mois - 1);
    return valeur;
}

TypeDomaineMensuel TMethodesDomaine::CardinalToTypeDomaineMensuel(Cardinal AValeur) {
    TypeDomaineMensuel domaine;
    for (Cardinal bit : BitsPresents(AValeur))
        domaine.AjouterMois(bit + 1);
    return domaine;
}

Chaine TMethodesDomaine::ToStringWithoutBracket(TypeDomaine AValeur) {
    Chaine texte(DerniereSemaineAnnee, u'0');
    for (Cardinal semaine : AValeur)
        texte[semaine - 1] = u'1';
    return texte;
}

TypeDomaine TMethodesDomaine::CreerDepuisString(VueChaine AValeur) {
    // A shorter text is refused as a whole, and characters past the 52nd are ignored. Unlike in
    // THttpChaine::StringToTypeDomaine, any character but "0" counts as a week.
    if (AValeur.size() < DerniereSemaineAnnee)
        return {};
    TypeDomaine domaine;
    for (Cardinal semaine : DomaineAnnee) {
        if (AValeur[semaine - 1] != u'0')
            domaine.AjouterSemaine(semaine);
    }
    return domaine;
}

Chaine TMethodesDomaine::ToStrDomaine(TypeDomaine ADomaine, bool ACalendaire, TDateTime APremiereDate) {
    TTexteIntervalles texte([=](Cardinal ASemaine) {
        return TMethodesCalendrier::NumeroSemaineEnChaine(ASemaine, APremiereDate, ACalendaire);
    });
    for (Cardinal semaine : ADomaine)
        texte.Ajouter(semaine);
    return texte.Terminer();
}

TypeDomaine TMethodesDomaine::CreerDepuisStrDomaine(VueChaine AValeur, bool ACalendaire, TDateTime APremiereDate) {
    // Some calendar years have a week 53.
    constexpr Integer derniere = DerniereSemaineAnnee + 1;
    UInt64 numeros = 0;
    auto ajouter = [&](Integer ADebut, Integer AFin) {
        auto existe = [](Integer ANumero) { return ANumero >= 1 && ANumero <= derniere; };
        // An interval with such a bound fails, and the whole text then gives an empty domain. The
        // test also guards the loop below, which might never meet a bound outside 1 to 53.
        if (!existe(ADebut) || !existe(AFin))
            return ADebut == AFin;  // a single number is ignored
        // Intervals may pass the end of a calendar year: 51 to 2 goes through 51, 52, 53 and 1.
        // The loop stops short of the last number, which is added after it.
        for (Integer numero = ADebut; numero != AFin; numero = numero % derniere + 1)
            numeros |= UInt64(1) << numero;
        numeros |= UInt64(1) << AFin;
        return true;
    };
    if (!LireIntervalles(SansBlancs(AValeur), ajouter, BlancsApresNombre::Admis))
        return {};
    if (!ACalendaire)
        return TypeDomaine::DepuisBits(numeros) * DomaineAnnee;
    TypeDomaine domaine;
    for (Cardinal semaine : DomaineAnnee) {
        TDateTime debut = DateDe(semaine, 0, APremiereDate);
        // A planning week is kept when the calendar number of its first day is among those read.
        if (numeros >> TMethodesCalendrier::NumeroSemaine(debut, APremiereDate, true) & 1)
            domaine.AjouterSemaine(semaine);
    }
    return domaine;
}

Chaine TMethodesDomaine::TraceDebug(VueOctets ASet, Cardinal ANombre) {
    TTexteIntervalles texte;
    // Element n is bit n % 8 of byte n / 8. Bit 0 is never shown, and two bytes end the loop after
    // 15 whatever ANombre says.
    for (Cardinal element = 1; element <= ANombre && element / 8 < ASet.size(); ++element) {
        if (ASet[element / 8] >> element % 8 & 1)
            texte.Ajouter(element);
    }
    return texte.Terminer();
}

Chaine TMethodesDomaine::ToStrSemaineDomaine(TypeDomaine ADomaine, TDateTime APremiereDate,
                                             bool AAvecSemainesCalendaires) {
    auto numero = [=](Cardinal ASemaine) {
        return TMethodesCalendrier::NumeroSemaineEnChaine(ASemaine, APremiereDate, AAvecSemainesCalendaires);
    };
    Cardinal premiere = ADomaine.PremiereSemaine(), derniere = ADomaine.DerniereSemaine();
    Chaine texte = RS_Semaine.Texte() + u' ' + numero(premiere);
    // Only the two ends are written, so gaps between them don't show.
    return premiere == derniere ? texte : texte + u" - " + numero(derniere);
}

Chaine TMethodesDomaine::ToStrDate(TypeDomaine ADomaine, VueChaine AFormat, const TypeDates& ADates) {
    Integer nombre = ADomaine.NombreSemaines();
    if (!nombre)
        return u"?";
    // The iterator may be dereferenced only because an empty domain was answered above.
    TDateTime debut = DateDe(*ADomaine.begin(), ADates.JourDebut, ADates.PremiereDate);
    TDateTime fin = DateDe(ADomaine.DerniereSemaine(), ADates.JourFin, ADates.PremiereDate);
    debut = std::max(debut, ADates.DateMin);
    ModeleDates modele(AFormat);
    // A single date is raised to DateMin but not limited by DateMax, so ToStrDatePremiereSemaine
    // can leave DateMax empty.
    if (nombre == 1 && ADates.JourDebut == ADates.JourFin)
        return modele.Texte(debut);
    return modele.Texte(debut, std::min(fin, ADates.DateMax));
}

Chaine TMethodesDomaine::ToStrDates(TypeDomaine ADomaine, VueChaine AFormat, const TypeDates& ADates,
                                    VueChaine ASeparateur) {
    Chaine texte;
    // Each run is written as a domain of its own. Weeks 3, 4 and 9 give two texts, joined by a
    // blank or by the separator between blanks; an empty domain gives an empty text, not "?".
    for (Sequence sequence(ADomaine); sequence.Debut; sequence = Sequence(ADomaine)) {
        if (!texte.empty()) {
            texte += u' ';
            if (!ASeparateur.empty())
                (texte += ASeparateur) += u' ';
        }
        texte += ToStrDate(sequence.Semaines(), AFormat, ADates);
        ADomaine.EnleverDomaine(sequence.Semaines());
    }
    return texte;
}

Chaine TMethodesDomaine::ToStrDatePremiereSemaine(TypeDomaine ADomaine, Integer AJour, VueChaine AFormat,
                                                  TDateTime APremiereDate, TDateTime ADateMin) {
    Sequence premiere(ADomaine);
    // Keeps one week and one day, which leads ToStrDate to its single date; an empty domain gives
    // "?".
    return ToStrDate(
        Intervalle(premiere.Debut, premiere.Debut), AFormat,
        {.JourDebut = AJour, .JourFin = AJour, .PremiereDate = APremiereDate, .DateMin = ADateMin, .DateMax = {}});
}

TypeDomaine TMethodesIntegerParSemaine::DomaineDepassantSeuil(const TypeIntegerParSemaine& AValeurs, Integer ASeuil,
                                                              TypeDomaine ADomaine) {
    TypeDomaine domaine;
    for (Cardinal semaine : ADomaine) {
        // Strictly above the threshold. The loop yields weeks 1 to 52 only, which the index
        // requires.
        if (AValeurs[semaine] > ASeuil)
            domaine.AjouterSemaine(semaine);
    }
    return domaine;
}
