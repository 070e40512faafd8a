#pragma once
// The journals of notable events: a web page that lists and filters them, and the system's own journal.
//
// Several threads write them. What can't be written is lost, and the first time told on the standard error; the next event
// tries again.
#include <atomic>
#include <map>
#include <mutex>

#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/tracing/I_JournalEvenements.h"
#include "serialisation/journals/CacheFormateurFichierTexte.h"

// When the file has grown too large, it becomes a backup ("Backup_05_03_24__08_30_00_125.log") and a new one begins.
class TJournalEvenementsHTML : public Implemente<TObjetInterfacable, IJournalEvenements, IJournalEvenementsFichier> {
public:
    // The journal lies in a subfolder of the given one, which should hold nothing else.
    explicit TJournalEvenementsHTML(VueChaine AFolder, VueChaine ASousRepertoire = u"JournalEvenements",
                                    VueChaine ANomFichier = u"Journal");

    void Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                Cardinal ANiveau) override;
    void AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                          Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) override;
    void Afficher() override;
    void SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) override;

    Chaine GetNomFichier() const override { return FNomFichier; }
    Integer GetNbMaxSauvegardes() const override { return FNbMaxSauvegardes; }
    void SetNbMaxSauvegardes(Integer ANombre) override { FNbMaxSauvegardes = ANombre; }

private:
    struct TCategorie {
        Chaine Nom;
        Cardinal NiveauActivation;
    };
    static Chaine ComposerPageEvenements();
    void EcrireLigne(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail);
    TFormateurTexte& GetFormateur();
    void Sauvegarder();

    const Chaine FNomFichier;
    std::atomic<Integer> FNbMaxSauvegardes = 10;
    std::mutex FVerrou;  // of all that follows
    std::map<Chaine, TCategorie, std::less<>> FCategories;
    TCacheFormateurFichierTexte FFichier;
    bool FEnPanne = false;
};

// Each category has a number there, by which its entries are told apart, 0 when it wasn't declared. Levels aren't used.
class TJournalEvenementsWindows : public Implemente<TObjetInterfacable, IJournalEvenements> {
public:
    TJournalEvenementsWindows();

    void Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                Cardinal ANiveau) override;
    void AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                          Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) override;
    // Nothing: the system has its own tools for that.
    void Afficher() override {}
    void SetNiveauActivation(VueChaine, Cardinal) override {}

private:
    Cardinal Numero(VueChaine AIdent) const;

    std::mutex FVerrou;
    TableauChaine FCategories;  // number 1 first
};

class TJournaux : public Implemente<TObjetInterfacable, IJournauxEvenements> {
public:
    explicit TJournaux(Chaine ARepertoireDonnees) : FRepertoireDonnees(std::move(ARepertoireDonnees)) {}

    // To be called before other threads write. Until then events are lost.
    void CreerJournaux() override;
    void Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                Cardinal ANiveau) override;
    void AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                          Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) override;
    void SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) override;
    void SetActif(TypeGenreJournalEvenement AGenre, bool AActif) override { FActifs[AGenre] = AActif; }
    Ref<IJournalEvenements> GetJournal(TypeGenreJournalEvenement AGenre) override { return FJournaux[AGenre]; }
    Chaine GetNomFichier(TypeGenreJournalEvenement AGenre) override;
    void Afficher(TypeGenreJournalEvenement AGenre) override;

private:
    const Chaine FRepertoireDonnees;
    Tableau<TypeGenreJournalEvenement, Ref<IJournalEvenements>> FJournaux;
    Tableau<TypeGenreJournalEvenement, std::atomic<bool>> FActifs = {{true, true}};
};
