#pragma once
// Traces with a structure: paragraphs, "name = value" attributes, and objects that write themselves.
//
//     TCustomTraceur traceur(u"\\Journaux\\Ordres.log");
//     ordre->Tracer(true, traceur);
#include <mutex>

#include "foundation/objects/Classe.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "platform/files/Flux.h"
#include "platform/text/Format.h"

struct ITracable;

// Writes at the end of a file, or in memory, where a limit of size empties it. Each operation answers the text written. Any
// thread may trace; the settings belong to the tracer's owner.
class TCustomTraceur {
public:
    // Without a name, or when the file can't be opened, the traces stay in memory.
    explicit TCustomTraceur(VueChaine ANomFichier = {});
    virtual ~TCustomTraceur();
    TCustomTraceur(const TCustomTraceur&) = delete;

    virtual Chaine TracerDebutParagraphe(VueChaine ATypeParagraphe, VueChaine ANomParagraphe);
    virtual Chaine TracerChaine(VueChaine AChaine);
    template <class A, class... B>
    Chaine TracerChaine(VueChaine AModele, const A& AArgument, const B&... ASuite) {
        return TracerChaine(Formater(AModele, AArgument, ASuite...));
    }
    virtual Chaine TracerFinParagraphe(VueChaine ATypeParagraphe);
    virtual Chaine TracerAttribut(VueChaine ANomAttribut, VueChaine AValeur);

    // A whole paragraph, with what AContenu traces inside.
    Chaine TracerParagraphe(VueChaine ATypeParagraphe, VueChaine ANomParagraphe,
                            const std::function<Chaine()>& AContenu);
    // What ITracable::Tracer does: the name of the class, then, one step further in, what the object traces of itself.
    Chaine TracerObjet(const DescriptionClasse& AClasse, ITracable& AObjet, bool AAvecParametres);

    void Effacer();
    TFlux& Stream() { return *FStream; }

    bool Actif = true;
    bool AvecNumerosDeLigne = false;
    bool AvecDateEtHeure = false;
    std::function<void(TCustomTraceur& ASender, const Chaine& AChaine)> OnTraceChangeEvent;

    Integer Indentation() const { return FIndentation; }
    void DefinirIndentation(Integer AIndentation) { FIndentation = std::max(AIndentation, 0); }
    // Spaces for each step, 1 to 8.
    Integer TailleIndent() const { return FTailleIndent; }
    void DefinirTailleIndent(Integer ATaille) { FTailleIndent = std::clamp(ATaille, 1, 8); }

private:
    std::recursive_mutex FVerrou;
    std::unique_ptr<TFlux> FStream;
    bool FEnMemoire = false;
    Integer FIndentation = 0;
    Integer FTailleIndent = 2;
    Integer FLigneCourante = 0;
};

// The tracer of those who have none: in memory.
TCustomTraceur& TraceurParDefaut();

// An object that can write itself into a trace, unless its switch is off. Each operation answers the text written, so that
// the default tracer serves whoever wants only that.
struct ITracable : virtual IInterface {
    static constexpr TGUID Id = "454F9B8B-6D59-4B4D-A0D5-0B40AFB5F880"_guid;

    virtual bool GetTraceActive() const = 0;
    virtual void SetTraceActive(bool AActive) = 0;

    virtual Chaine TracerContenu(TCustomTraceur& ATraceur) = 0;
    virtual Chaine TracerParametres(bool AAvecParametres, TCustomTraceur& ATraceur) = 0;
    // All of it, under the name of the object's class.
    virtual Chaine Tracer(bool AAvecParametres, TCustomTraceur& ATraceur) = 0;
    // In one line.
    virtual Chaine TracerResume() = 0;
};

class TCustomTracable : public Implemente<TObjetInterfacable, ITracable> {
    CLASSE_RACINE(TCustomTracable)
public:
    using Implemente::Implemente;

    bool GetTraceActive() const override { return FTraceActive; }
    void SetTraceActive(bool AActive) override { FTraceActive = AActive; }

    Chaine TracerContenu(TCustomTraceur& ATraceur) override;
    Chaine TracerParametres(bool AAvecParametres, TCustomTraceur& ATraceur) override;
    Chaine Tracer(bool AAvecParametres, TCustomTraceur& ATraceur) override;
    Chaine TracerResume() override;

private:
    bool FTraceActive = true;
};
