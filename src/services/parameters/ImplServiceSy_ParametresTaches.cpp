#include "interfaces/parameters/ServiceSy_ParametresTaches.h"

#include "objects/parameters/ParametresSy_Taches.h"
#include "platform/text/Texte.h"
#include "services/engine/ServiceSy.h"

namespace {

template <class T>
T Planifiee(const Chaine& ARepertoire, Boolean AActif, TypeFrequenceImportExport AFrequence, TDateTime AHeure,
            Integer AIntervalle) {
    T tache;
    tache.Repertoire = ARepertoire;
    tache.Actif = AActif;
    tache.Frequence = AFrequence;
    tache.Heure = AHeure;
    tache.Intervalle = AIntervalle;
    return tache;
}

}  // namespace

struct TServiceParametresTaches : ServiceSansTable<IServiceParametresTaches> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierParametresExportAutoSQL(const Chaine& ARepertoire, Boolean AActif,
                                         TypeFrequenceImportExport AFrequence, TDateTime AHeure, Integer AIntervalle,
                                         TypeFormatSpecifiqueSQL AFormat, const Chaine& ANomFichier,
                                         TypeEncodageFichier AEncodage) override {
        auto tache = Planifiee<TParametresExportAutoSQL>(ARepertoire, AActif, AFrequence, AHeure, AIntervalle);
        tache.Format = AFormat;
        tache.NomFichier = ANomFichier;
        tache.Encodage = AEncodage;
        Bloc().ExportAutoSQL = tache;
    }

    void ModifierParametresExportationVindalor(const Chaine& ARepertoire, Boolean AActif,
                                               TypeFrequenceImportExport AFrequence, TDateTime AHeure,
                                               Integer AIntervalle,
                                               TypeGestionGroupeExportVersVindalor AGestionGroupe) override {
        auto tache = Planifiee<TParametresExportAutoVindalor>(ARepertoire, AActif, AFrequence, AHeure, AIntervalle);
        tache.GestionGroupe = AGestionGroupe;
        Bloc().ExportAutoVindalor = tache;
    }

    void ModifierParametresExportICAL(TypeGenreRessourceGrilleImp ATypeExport, const Chaine& ARepertoire,
                                      const Chaine& ANomFichier, const Chaine& AExtension, Boolean AActif,
                                      TypeFrequenceImportExport AFrequence, TDateTime AHeure, Integer AIntervalle,
                                      Boolean ANomFichierAvecUID, Boolean ANomFichierAvecCleUnique) override {
        auto tache = Planifiee<TParametresExportAutoICAL>(ARepertoire, AActif, AFrequence, AHeure, AIntervalle);
        tache.NomFichier = ANomFichier;
        tache.Extension = AExtension;
        tache.NomFichierAvecUID = ANomFichierAvecUID;
        tache.NomFichierAvecCleUnique = ANomFichierAvecCleUnique;
        DuGenre(Bloc().ExportAutoICAL, ATypeExport) = tache;
    }

    void ModifierParametresExportASCII(TypeExportAsciiAutomatique ATypeExport, const Chaine& AFormat,
                                       const Chaine& ARepertoire, const Chaine& ANomFichier, const Chaine& AExtension,
                                       Boolean AActif, TypeFrequenceImportExport AFrequence, TDateTime AHeure,
                                       Integer AIntervalle) override {
        auto tache = Planifiee<TParametresExportAutoASCII>(ARepertoire, AActif, AFrequence, AHeure, AIntervalle);
        tache.NomFormat = AFormat;
        tache.NomFichier = ANomFichier;
        tache.Extension = AExtension;
        DuGenre(Bloc().ExportAutoASCII, ATypeExport) = tache;
    }

    void ModifierParametresImportASCII(TypeImportAsciiAutomatique ATypeImport, const Chaine& AFormat,
                                       const Chaine& ARepertoire, Boolean AActif, TypeFrequenceImportExport AFrequence,
                                       TDateTime AHeure, Integer AIntervalle) override {
        auto tache = Planifiee<TParametresImportAutoASCII>(ARepertoire, AActif, AFrequence, AHeure, AIntervalle);
        tache.NomFormat = AFormat;
        DuGenre(Bloc().ImportAutoASCII, ATypeImport) = tache;
    }

    void ModifierParametresSauvegardeServeur(Boolean AActive, Cardinal AFrequence, const Chaine& ARepertoire,
                                             TDateTime ADateProchaine) override {
        Bloc().Sauvegarde = {AActive, AFrequence, Chaine(SansBlancs(ARepertoire)), ADateProchaine};
    }

    void ModifierParametresArchivageServeur(Boolean AActive, TDateTime AHeure, Cardinal ANombreArchives,
                                            const Chaine& ARepertoire, TDateTime ADateProchaine,
                                            Boolean AAvecFichierExterne) override {
        Bloc().Archivage = {
            AActive, AAvecFichierExterne, AHeure, ANombreArchives, Chaine(SansBlancs(ARepertoire)), ADateProchaine};
    }

private:
    TParametresTaches& Bloc() const { return Base().Parametres<TParametresTaches>(); }

    // A peer may send any number for a kind.
    template <class E, class T>
    static Tache<T>& DuGenre(TachesParGenre<E, T>& ATaches, E AGenre) {
        if (!EstValeurConnue(AGenre))
            Refuser<TResultatBaseContexteIncorrect>();
        return ATaches[AGenre];
    }
};
CLASSE_SERVICE(TServiceParametresTaches)
