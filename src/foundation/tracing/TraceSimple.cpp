#include "foundation/tracing/TraceSimple.h"

#include <mutex>

#include "foundation/objects/ClasseFinalisable.h"
#include "foundation/settings/OvRegistre.h"
#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"
#include "platform/files/Flux.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(TraceSimple, Desactivee, u"Trace désactivée.");
TEXTE_TRADUISIBLE(TraceSimple, Activee, u"Trace activée (%d).");

namespace {

constexpr std::size_t PasIndentation = 2;

// Guards the list and every file: two traces may share one.
std::mutex Verrou;

// The traces that exist. Those left when the program ends are switched off, so that their files say so.
struct TTraces {
    std::vector<TTraceSimple*> Liste;

    ~TTraces() {
        for (TTraceSimple* trace : Liste)
            trace->Desactiver();
    }
};

}  // namespace

TTraceSimple::TTraceSimple(Chaine ANomTrace, Chaine ANomFichier, bool ATraceDatee, bool ATracesDeControle)
    : FNomTrace(std::move(ANomTrace)),
      FNomFichierTrace(std::move(ANomFichier)),
      FTraceDatee(ATraceDatee),
      FTracesControle(ATracesDeControle) {
    std::lock_guard verrou(Verrou);
    TSingleton<TTraces>::Objet().Liste.push_back(this);
}

TTraceSimple::~TTraceSimple() {
    Desactiver();
    std::lock_guard verrou(Verrou);
    if (TSingleton<TTraces>::Existe())
        std::erase(TSingleton<TTraces>::Objet().Liste, this);
}

TTraceSimple* TTraceSimple::Chercher(VueChaine ANomTrace) {
    std::lock_guard verrou(Verrou);
    for (TTraceSimple* trace : TSingleton<TTraces>::Objet().Liste) {
        if (trace->FNomTrace == ANomTrace)
            return trace;
    }
    return nullptr;
}

void TTraceSimple::Activer(Integer ANiveau) {
    if (FNiveauActivation.exchange(ANiveau) != ANiveau && FTracesControle)
        Ecrire(ANiveau > 0 ? RS_Activee.Formater(ANiveau) : RS_Desactivee.Texte());
}

void TTraceSimple::ActiverSelonRegistre() {
    Activer(TRegistre(u"Software\\Orvane\\Traces").LireMachineClef(FNomTrace, 0));
}

void TTraceSimple::Indenter() {
    std::lock_guard verrou(Verrou);
    FNiveauIndentation += PasIndentation;
}
void TTraceSimple::Desindenter() {
    std::lock_guard verrou(Verrou);
    FNiveauIndentation -= std::min(FNiveauIndentation, PasIndentation);
}

void TTraceSimple::Effacer() {
    std::lock_guard verrou(Verrou);
    SupprimerFichier(FNomFichierTrace);
}

void TTraceSimple::FormatterEtEcrire(VueChaine AModele, std::initializer_list<ArgumentFormat> AArguments) {
    try {
        Ecrire(FormaterArguments(AModele, {AArguments.begin(), AArguments.size()}));
    } catch (const EConvertError& e) {
        Ecrire(e.Message());  // a fault of the template, met only where the trace is active
    }
}

void TTraceSimple::Ecrire(VueChaine ATrace) {
    try {
        std::lock_guard verrou(Verrou);
        Chaine ligne = FTraceDatee ? FormaterDate(u"dd/mm/yyyy hh:nn:ss:zzz' : '", Maintenant()) : Chaine();
        ligne.append(FNiveauIndentation, u' ').append(ATrace).append(u"\r\n");
        if (!FichierExiste(FNomFichierTrace))
            CreerDossier(DossierDe(FNomFichierTrace));
        std::string octets = EnUtf8(ligne);
        TFluxFichier(FNomFichierTrace, ModeOuverture::Ajout).EcrireTout(octets.data(), octets.size());
    } catch (const std::exception&) {
        // A line is lost, not the work that it tells of.
    }
}
