/*
 * Writes traces as UTF-8 lines to a file or to memory, and hands the same text back to the caller.
 * Text passes through TracerChaine, which adds number, date and margin; TracerObjet nests an
 * object's own traces one step deeper. The lock is recursive because these calls run inside one
 * another.
 */
#include "foundation/tracing/Trace.h"

#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

REALISER_CLASSE_RACINE(TCustomTracable)

namespace {

constexpr VueChaine ParagrapheClasse = u"classe";
constexpr VueChaine FinDeLigne = u"\r\n";
constexpr Char MarqueOrdreOctets = 0xFEFF;
constexpr Int64 TailleMaxEnMemoire = 16 << 20;

}  // namespace

TCustomTraceur::TCustomTraceur(VueChaine ANomFichier) {
    try {
        if (!ANomFichier.empty())
            FStream = std::make_unique<TFluxFichier>(ANomFichier, ModeOuverture::Ajout);
    } catch (const EFOpenError&) {
        // A trace that can't be written mustn't stop what it tells of.
    }
    // Only a stream in memory is ever emptied for its size; a file keeps growing.
    FEnMemoire = !FStream;
    if (FEnMemoire)
        FStream = std::make_unique<TFluxMemoire>();
}

TCustomTraceur::~TCustomTraceur() = default;

Chaine TCustomTraceur::TracerDebutParagraphe(VueChaine, VueChaine ANomParagraphe) {
    return TracerChaine(ANomParagraphe);
}
Chaine TCustomTraceur::TracerFinParagraphe(VueChaine) {
    return {};
}
Chaine TCustomTraceur::TracerAttribut(VueChaine ANomAttribut, VueChaine AValeur) {
    return TracerChaine(u"%s = %s", ANomAttribut, AValeur);
}

Chaine TCustomTraceur::TracerChaine(VueChaine AChaine) {
    if (!Actif || AChaine.empty())
        return {};
    std::lock_guard verrou(FVerrou);
    ++FLigneCourante;
    Chaine ligne;
    if (AvecNumerosDeLigne)
        ligne += Formater(u"[ %5d ] ", FLigneCourante);
    if (AvecDateEtHeure)
        ligne += FormaterDate(u"dd/mm/yy hh:nn:ss' | '", Maintenant());

    // Two steps of 2 spaces give a margin of 4. Each further line inside the text gets the same
    // margin, but no number or date. The search starts after the prefix and moves past each line
    // break, so it ends.
    Chaine marge(std::size_t(FIndentation * FTailleIndent), u' ');
    std::size_t debut = ligne.size();
    ligne.append(marge).append(AChaine);
    while ((debut = ligne.find(FinDeLigne, debut)) != Chaine::npos) {
        debut += FinDeLigne.size();
        ligne.insert(debut, marge);
    }
    ligne += FinDeLigne;

    // Tested before writing, so the stream may pass the limit by the last line written.
    if (FEnMemoire && FStream->Taille() > TailleMaxEnMemoire)
        Effacer();
    // What can't be written is lost: a trace doesn't stop what it tells of.
    std::string octets = EnUtf8(FStream->Taille() ? ligne : MarqueOrdreOctets + ligne);
    // The byte order mark goes only into an empty stream, thus also after Effacer. The text
    // answered and the one given to the event don't have it.
    FStream->Ecrire(octets.data(), octets.size());
    if (OnTraceChangeEvent)
        OnTraceChangeEvent(*this, ligne);
    return ligne;
}

Chaine TCustomTraceur::TracerParagraphe(VueChaine ATypeParagraphe, VueChaine ANomParagraphe,
                                        const std::function<Chaine()>& AContenu) {
    Chaine texte = TracerDebutParagraphe(ATypeParagraphe, ANomParagraphe);
    texte += AContenu();
    return texte + TracerFinParagraphe(ATypeParagraphe);
}

Chaine TCustomTraceur::TracerObjet(const DescriptionClasse& AClasse, ITracable& AObjet, bool AAvecParametres) {
    if (!AObjet.GetTraceActive())
        return {};
    // Held for the whole object, so that lines from other threads don't land between its own, nor
    // take its indentation.
    std::lock_guard verrou(FVerrou);
    return TracerParagraphe(ParagrapheClasse, DeAscii(AClasse.Nom), [&] {
        // Begins after the class name is written, which therefore stays at the outer level. The
        // destructor takes the step back even if the object raises while it traces itself.
        struct Retrait {
            explicit Retrait(Integer& ANiveau) : Niveau(ANiveau) { ++Niveau; }
            ~Retrait() { --Niveau; }
            Integer& Niveau;
        } retrait(FIndentation);
        // A statement of its own, so that the content is written before the parameters.
        Chaine contenu = AObjet.TracerContenu(*this);
        return contenu + AObjet.TracerParametres(AAvecParametres, *this);
    });
}

void TCustomTraceur::Effacer() {
    std::lock_guard verrou(FVerrou);
    // The line counter isn't reset: numbering goes on after the stream is emptied.
    FStream->DefinirTaille(0);
    FStream->DefinirPosition(0);
}

TCustomTraceur& TraceurParDefaut() {
    // Never destroyed, so objects may still trace while statics are being torn down.
    static TCustomTraceur& traceur = *new TCustomTraceur;
    return traceur;
}

Chaine TCustomTracable::TracerContenu(TCustomTraceur&) {
    return {};
}
Chaine TCustomTracable::TracerParametres(bool, TCustomTraceur&) {
    return {};
}
Chaine TCustomTracable::TracerResume() {
    return {};
}

Chaine TCustomTracable::Tracer(bool AAvecParametres, TCustomTraceur& ATraceur) {
    return ATraceur.TracerObjet(Classe(), *this, AAvecParametres);
}
