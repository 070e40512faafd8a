#pragma once
// A trace file with levels. Each part of the program that traces makes one; it writes nothing until it is activated, most
// often by an integer in the registry that bears the trace's name. Tracing never fails its caller, and any thread may do it.
//
//     TTraceSimple FTrace{u"Reseau", CheminExecutable() + u".Reseau.traces", true, true};
//     FTrace.ActiverSelonRegistre();
//     FTrace.FormatterEtTracer(1, u"%d octets reçus", taille);
#include <atomic>

#include "platform/text/Format.h"

class TTraceSimple {
public:
    // ATraceDatee puts the time in front of each line; ATracesDeControle also writes when the trace is switched on and off.
    TTraceSimple(Chaine ANomTrace, Chaine ANomFichier, bool ATraceDatee, bool ATracesDeControle);
    ~TTraceSimple();
    TTraceSimple(const TTraceSimple&) = delete;

    // Null when no trace has exactly this name. Traces come and go on the main thread: only there can it be kept.
    static TTraceSimple* Chercher(VueChaine ANomTrace);

    // From then on, writes what has this level or a lower one. Lines of level 0 are written even by an inactive trace.
    void Activer(Integer ANiveau);
    void ActiverSelonRegistre();
    void Desactiver() { Activer(0); }

    void Tracer(VueChaine ATrace, Integer ANiveau) { TracerSi(ATrace, true, ANiveau); }
    void TracerSi(VueChaine ATrace, bool ACond, Integer ANiveau) {
        if (ACond && Ecoute(ANiveau))
            Ecrire(ATrace);
    }
    // Nothing is formatted that won't be written.
    template <class... A>
    void FormatterEtTracer(Integer ANiveau, VueChaine AModele, const A&... AArguments) {
        if (Ecoute(ANiveau))
            FormatterEtEcrire(AModele, {ArgumentFormat(AArguments)...});
    }

    // Two spaces more, or less, in front of the lines that follow.
    void Indenter();
    void Desindenter();

    // Deletes the file.
    void Effacer();

    Integer Niveau() const { return FNiveauActivation; }
    const Chaine& NomFichier() const { return FNomFichierTrace; }

private:
    bool Ecoute(Integer ANiveau) const { return FNiveauActivation >= ANiveau; }
    void FormatterEtEcrire(VueChaine AModele, std::initializer_list<ArgumentFormat> AArguments);
    void Ecrire(VueChaine ATrace);

    const Chaine FNomTrace;
    const Chaine FNomFichierTrace;
    const bool FTraceDatee;
    const bool FTracesControle;
    std::atomic<Integer> FNiveauActivation = 0;
    std::size_t FNiveauIndentation = 0;
};
