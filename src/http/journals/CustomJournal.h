#pragma once
// The base of every HTTP journal: lines in one file a day or a month, in a folder of its own whose oldest files go when
// it grows too large. The whole program finds a journal by its name:
//
//     TCustomJournal::EcrireDansJournal(u"EMail", texte);
//
// Several threads write. A line that can't be written is lost; the first one of a series is told on the standard error.
#include <atomic>
#include <mutex>

#include "foundation/objects/ObjetInterfacable.h"
#include "http/core/server/GestionnaireJournauxHttp.h"
#include "serialisation/journals/CacheFormateurFichierTexte.h"

// For the pages that show the journals. A period is the name of a file without its folder and extension: "2024-03-01".
struct IAdministrationJournal : virtual IActivationJournal {
    static constexpr TGUID Id = "3D3B7DF5-EEE6-4505-8581-F4B51070238A"_guid;

    virtual Chaine GetNom() const = 0;
    virtual Chaine GetTypeMime() const = 0;
    virtual TableauChaine GetListeFichiers() const = 0;  // their names, the oldest first
    virtual Chaine GetCheminFichier(VueChaine ADate) const = 0;
    virtual Chaine GetNomFichierCourant() const = 0;
    virtual void EffacerFichier(VueChaine ADate) = 0;
    virtual void SetTailleMaximale(Integer AMo) = 0;
    virtual bool GetAdministrable() const = 0;
};

class TCustomJournal : public Implemente<TObjetInterfacable, IAdministrationJournal> {
public:
    // ACheminBase is the folder and the files' extension: "\Journaux\ServeurHttp\Traces\.txt". A size of 0 is no
    // limit.
    TCustomJournal(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo, bool AAdministrable);

    // The first one made under that name, letter case included; empty when there is none.
    static Ref<TCustomJournal> TrouverJournal(VueChaine ANom);
    // Nothing when that journal doesn't exist or isn't active.
    static void EcrireDansJournal(VueChaine ANom, VueChaine ATexte);

    // One entry, also while the journal isn't active.
    void Ecrire(VueChaine ATexte);
    void EcrireSiActif(VueChaine ATexte);

    bool GetActif() override { return FActif; }
    void SetActif(bool AActif) override { FActif = AActif; }

    Chaine GetNom() const override { return FNom; }
    TableauChaine GetListeFichiers() const override;
    Chaine GetCheminFichier(VueChaine ADate) const override;
    void EffacerFichier(VueChaine ADate) override;
    void SetTailleMaximale(Integer AMo) override { FTailleMaximaleMo = AMo; }
    bool GetAdministrable() const override { return FAdministrable; }

protected:
    void ApresConstruction() override;
    void AvantDestruction() override;

    // The text at the start of a new file.
    virtual Chaine GetEnteteFichier() const { return {}; }
    // Writes the entry at the end of the current file: one line, unless a descendant gives it another form.
    virtual void EcrireEntree(TFormateurTexte& AFormateur, VueChaine ATexte) { AFormateur.WriteString(ATexte); }

private:
    TFormateurTexte& GetFormateurCourant();
    void Purger() const;

    const Chaine FNom;
    const Chaine FCheminBase;
    std::atomic<bool> FActif;
    std::atomic<Integer> FTailleMaximaleMo;
    const bool FAdministrable;

    std::mutex FVerrou;  // of what follows
    TCacheFormateurFichierTexte FCache;
    bool FEnPanne = false;
};
