#pragma once
// The settings of the tasks that a planning carries out by itself. Each task is one record, read and replaced whole; the
// other copies of the base are told the fields that changed:
//
//     TParametresExportAutoASCII tache = taches.ExportAutoASCII[teaCours];
//     tache.Actif = true;
//     taches.ExportAutoASCII[teaCours] = tache;
#include "objects/parameters/ParametresBaseSy.h"
#include "objects/parameters/Type_ImportExport.h"

// They name the default files and the SQL columns.
inline constexpr Tableau<TypeExportAsciiAutomatique, const Char*> NomsExportAsciiAutomatique = {
    {u"Matieres", u"Enseignants", u"Groupes", u"Promotions", u"Salles", u"Etudiants", u"Cursus", u"Cours",
     u"Calendrier", u"BaseStatutaire", u"MatieresPerso.", u"Parents", u"Logisticiens", u"Entreprises",
     u"MaitresDeStage", u"Stages"}};
inline constexpr Tableau<TypeImportAsciiAutomatique, const Char*> NomsImportAsciiAutomatique = {
    {u"Matieres", u"Enseignants", u"Groupes", u"Promotions", u"Salles", u"Etudiants", u"Cursus", u"Cours",
     u"Calendrier", u"BaseStatutaire", u"MatieresPerso.", u"LiensTDOptions", u"Parents", u"Logisticiens",
     u"Entreprises", u"MaitresDeStage", u"Stages"}};

class TParametresTaches;

template <class T>
class Tache final : public Reglage_ {
public:
    // AGenre tells apart the tasks that share a number.
    Tache(TParametresTaches& ABloc, Integer ANumero, std::optional<Integer> AGenre = {});

    const T& Get() const { return FValeur; }
    operator const T&() const { return FValeur; }
    const T* operator->() const { return &FValeur; }

    Tache& operator=(T AValeur);
    void Stocker(T AValeur) { FValeur = std::move(AValeur); }  // as a Reglage does

private:
    void Initialiser() override { FValeur = {}; }
    // What wasn't received stays.
    void Affecter(const TDictionnaireParametres& AParametres) override;
    Chaine NomComplet(const Char* ANom) const;

    TParametresTaches& FBloc;
    const Integer FNumero;
    const std::optional<Integer> FGenre;
    T FValeur;
};

// One task for each value of E.
template <class E, class T>
class TachesParGenre {
public:
    TachesParGenre(TParametresTaches& ABloc, Integer ANumero)
        : TachesParGenre(ABloc, ANumero, std::make_integer_sequence<Integer, Decrit<E>::Nombre>()) {}

    Tache<T>& operator[](E AGenre) { return FTaches[AGenre]; }
    const Tache<T>& operator[](E AGenre) const { return FTaches[AGenre]; }

private:
    template <Integer... Genres>
    TachesParGenre(TParametresTaches& ABloc, Integer ANumero, std::integer_sequence<Integer, Genres...>)
        : FTaches{{ABloc, ANumero, Genres}...} {}

    Tache<T> FTaches[Decrit<E>::Nombre];
};

class TParametresTaches : public TParametresBaseSy {
    CLASSE(TParametresTaches, TParametresBaseSy)
public:
    Tache<TParametresExportAutoVindalor> ExportAutoVindalor{*this, 0};
    Tache<TypeParametresSauvegarde> Sauvegarde{*this, 1};
    Tache<TypeParametresArchivage> Archivage{*this, 2};
    TachesParGenre<TypeExportAsciiAutomatique, TParametresExportAutoASCII> ExportAutoASCII{*this, 3};
    TachesParGenre<TypeImportAsciiAutomatique, TParametresImportAutoASCII> ImportAutoASCII{*this, 4};
    Tache<TParametresExportAutoSQL> ExportAutoSQL{*this, 5};
    TachesParGenre<TypeGenreRessourceGrilleImp, TParametresExportAutoICAL> ExportAutoICAL{*this, 6};

    // The backup that each copy of the base makes of itself.
    Reglage<Boolean> SauvegardeAutomatiqueActive{*this, SansNumero, nullptr, true};
    Reglage<Chaine> RepertoireSauvegardeAutomatique{*this, SansNumero, nullptr};
    Reglage<Cardinal> FrequenceSauvegardeAutomatique{*this, SansNumero, nullptr};  // a rank, see FrequenceEnHeures
    Reglage<TDateTime> DateProchaineSauvegardeAutomatique{*this, SansNumero, nullptr};

    static Integer FrequenceEnHeures(Cardinal AFrequence);

    // Backups and archives stand beside the base's file.
    void Initialiser() override;

private:
    template <class T>
    friend class Tache;
};
