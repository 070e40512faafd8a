#include "http/published/compactor/OffuscateurJavascript.h"

#include "foundation/text/FluxTexte.h"

namespace {

using enum TypeGenreTokenJs;

struct TSection {
    Chaine Token;
    Chaine PreToken;
    TypeGenreTokenJs GenreToken = SYMBOLE;
    bool NouvelleLigne = false;
    std::size_t Ligne = 0;
    std::size_t Colonne = 0;  // behind the token

    bool EstSymbole(VueChaine ASymboles) const {
        return GenreToken == SYMBOLE && ASymboles.find(Token[0]) != VueChaine::npos;
    }
};
using TSections = std::vector<TSection>;

bool EstDuCode(const TSection& ASection) {
    return ASection.GenreToken != COMMENTAIRE && ASection.GenreToken != VIDE;
}

constexpr VueChaine Separateurs = u"!=<>*/-+&?:^%";

TSections Decouper(TParseurCodeJs& AParseur) {
    TSections sections;
    for (bool lu = AParseur.AllerAuDebut(); lu; lu = AParseur.Avancer()) {
        const TContexteParseurJs& lieu = AParseur.SauverContexte();
        sections.push_back(
            {lieu.Token, AParseur.PreToken(), lieu.GenreToken, AParseur.NbPreLignes() > 0, lieu.Ligne, lieu.Colonne});
    }
    return sections;
}

bool ToucheUnMot(const TSection& ASection) {
    return ASection.GenreToken == IDENT || ASection.GenreToken == NOMBRE || ASection.EstSymbole(u"$") ||
           ASection.Token[0] > 0x7F;
}

// Side by side, they would read as another operator or open a comment.
bool SeConfondent(const TSection& APrecedente, const TSection& ASection) {
    Char dernier = APrecedente.Token.back();
    Char premier = ASection.Token.front();
    if (dernier == u'+' || dernier == u'-')
        return premier == dernier;
    return dernier == u'/' ? premier == u'/' || premier == u'*' : dernier == u'<' && premier == u'!';
}

bool SeColleraient(const TSection& APrecedente, const TSection& ASection) {
    if (APrecedente.GenreToken == VIDE || ASection.GenreToken == VIDE)
        return false;
    return SeConfondent(APrecedente, ASection) || (ToucheUnMot(APrecedente) && ToucheUnMot(ASection));
}

// What follows stays apart from what stood before: a line break may end a statement, and two words aren't one.
TSections Supprimer(TSections ASections, const std::function<bool(const TSection&)>& AEstDeTrop) {
    TSections gardees;
    std::optional<TSection> trou;
    for (TSection& section : ASections) {
        if (AEstDeTrop(section)) {
            if (!trou)
                trou = {.PreToken = section.PreToken};
            trou->NouvelleLigne |= section.NouvelleLigne || section.Token.find(u'\n') != Chaine::npos;
            continue;
        }
        if (trou) {
            section.NouvelleLigne |= trou->NouvelleLigne;
            if (section.PreToken.empty() && !section.NouvelleLigne && !gardees.empty())
                section.PreToken = SeColleraient(gardees.back(), section) ? u" " : trou->PreToken;
            trou.reset();
        }
        gardees.push_back(std::move(section));
    }
    return gardees;
}

TSections SupprimerZonesDebug(TSections ASections) {
    bool dansZone = false;
    return Supprimer(std::move(ASections), [&](const TSection& ASection) {
        bool deTrop = dansZone || ASection.Token == u"/*[IF DEBUG]*/";
        dansZone = deTrop && ASection.Token != u"/*[ENDIF DEBUG]*/";
        return deTrop;
    });
}

TSections SupprimerCommentaires(TSections ASections) {
    return Supprimer(std::move(ASections), [](const TSection& ASection) { return ASection.GenreToken == COMMENTAIRE; });
}

// Of the one that opens there; the end when there is none.
TSections::iterator ParentheseFermante(TSections::iterator AOuvrante, TSections::iterator AFin) {
    Integer profondeur = 0;
    return std::find_if(AOuvrante, AFin, [&](const TSection& ASection) {
        profondeur += ASection.EstSymbole(u"(") - ASection.EstSymbole(u")");
        return profondeur == 0;
    });
}

// What comes now begins a statement: it is no value, no method and no declaration.
bool AttendUneInstruction(const TSections& APrecedentes, const TSection& ASection) {
    auto derniere = std::find_if(APrecedentes.rbegin(), APrecedentes.rend(), EstDuCode);
    if (derniere == APrecedentes.rend() || derniere->EstSymbole(u";{})") || derniere->Token == u"else")
        return true;
    return ASection.NouvelleLigne && !AppelleUneSuite(derniere->GenreToken, derniere->Token) &&
           derniere->Token != u"function";
}

// Nothing goes on with what stands before them.
bool SuiventUneInstruction(TSections::iterator ADebut, TSections::iterator AFin) {
    auto premiere = std::find_if(ADebut, AFin, EstDuCode);
    return premiere == AFin || premiere->EstSymbole(u";}") || ToucheUnMot(*premiere);
}

// Only those that are a whole statement. A call leaves an empty statement, so that an "if" keeps its own.
TSections SupprimerAsserts(TSections ASections, VueChaine ANomFichier, TTraceSimple* ATrace) {
    TSections gardees;
    const auto fin = ASections.end();
    for (auto section = ASections.begin(); section != fin; ++section) {
        bool appel = section->Token == u"assert" && section + 1 != fin && section[1].EstSymbole(u"(") &&
                     AttendUneInstruction(gardees, *section);
        auto fermante = appel ? ParentheseFermante(section + 1, fin) : fin;
        if (appel && fermante == fin && ATrace)
            ATrace->FormatterEtTracer(1, u"Erreur assert : %s ligne %u colonne %u", ANomFichier, section->Ligne,
                                      section->Colonne);
        if (fermante == fin || !SuiventUneInstruction(fermante + 1, fin)) {
            gardees.push_back(std::move(*section));
            continue;
        }
        bool suivi = fermante + 1 != fin;
        if (suivi && (gardees.empty() || fermante[1].EstSymbole(u";")))
            fermante[1].NouvelleLigne = section->NouvelleLigne;
        else if (!gardees.empty())
            gardees.push_back({.Token = u";", .PreToken = u" ", .NouvelleLigne = section->NouvelleLigne});
        section = fermante;
    }
    return gardees;
}

// How much of what stands between two tokens may go.
enum class Ecart { Aucun, FinDeLigneSeule, UnBlanc };

// Without its line break, it might be read as more of the statement before it.
bool PeutCommencerUneInstruction(const TSection& APrecedente, const TSection& ASection) {
    return !AppelleUneSuite(APrecedente.GenreToken, APrecedente.Token) &&
           (ASection.GenreToken == CHAINE || ASection.EstSymbole(u"({!+-*/"));
}

Ecart EcartNecessaire(const TSection& APrecedente, const TSection& ASection) {
    if (SeConfondent(APrecedente, ASection))
        return Ecart::UnBlanc;
    // At the start of a line, "++" and "--" belong to what follows them.
    if (ASection.GenreToken == COMMENTAIRE || ASection.GenreToken == EXPREG || ASection.Token == u"++" ||
        ASection.Token == u"--" || PeutCommencerUneInstruction(APrecedente, ASection))
        return Ecart::FinDeLigneSeule;
    if (ASection.GenreToken == CHAINE || ASection.GenreToken == OPERATEURMUL || ASection.EstSymbole(u"(){}") ||
        APrecedente.EstSymbole(u"{,;("))
        return Ecart::Aucun;
    if (ASection.EstSymbole(u"[") || APrecedente.GenreToken == OPERATEURMUL || APrecedente.EstSymbole(Separateurs))
        return Ecart::FinDeLigneSeule;
    return ASection.EstSymbole(Separateurs) ? Ecart::Aucun : Ecart::UnBlanc;
}

void SupprimerCaracteresInutiles(TSections& ASections) {
    std::erase_if(ASections, [](const TSection& ASection) { return ASection.GenreToken == VIDE; });
    const TSection* precedente = nullptr;
    for (TSection& section : ASections) {
        Ecart ecart = precedente ? EcartNecessaire(*precedente, section) : Ecart::Aucun;
        bool blanc = ecart == Ecart::UnBlanc && !section.NouvelleLigne && !section.PreToken.empty();
        section.PreToken = blanc ? u" " : u"";
        if (ecart == Ecart::Aucun && !(precedente && precedente->GenreToken == COMMENTAIRE))
            section.NouvelleLigne = false;
        precedente = &section;
    }
}

void CouperLignes(TSections& ASections, std::size_t AMaximum) {
    std::size_t longueur = 0;
    TSection* candidate = nullptr;
    bool apresInstruction = false;
    for (TSection& section : ASections) {
        if (section.NouvelleLigne)
            longueur = 0;
        else if (apresInstruction)
            candidate = &section;
        std::size_t ajout = section.PreToken.size() + section.Token.size();
        if (candidate && longueur + ajout > AMaximum) {
            std::exchange(candidate, nullptr)->NouvelleLigne = true;
            longueur = 0;
        }
        longueur += ajout;
        apresInstruction = section.EstSymbole(u";");
    }
}

Chaine Composer(const TSections& ASections, std::size_t ATailleAttendue) {
    Chaine texte;
    texte.reserve(ATailleAttendue);
    for (const TSection& section : ASections)
        texte.append(section.NouvelleLigne ? u"\r\n" : u"").append(section.PreToken).append(section.Token);
    return texte;
}

}  // namespace

Chaine TOffuscateurJavascript::OffuscerChaine(VueChaine AChaine, VueChaine ANomFichier, Cardinal ANbMaxCaracteresLigne,
                                              TypeOptionsOffuscation AOptions) const {
    TParseurCodeJs parseur(FLangage);
    parseur.SetChaine(AChaine);
    TSections sections = Decouper(parseur);
    if (parseur.EstPerdu()) {
        if (FTrace)
            FTrace->FormatterEtTracer(1, u"Offuscation impossible : %s est publié tel quel", ANomFichier);
        return Chaine(AChaine);
    }
    if (AOptions.Contient(TOO_SupprimerZoneDEBUG))
        sections = SupprimerZonesDebug(std::move(sections));
    if (AOptions.Contient(TOO_SupprimerCommentaires))
        sections = SupprimerCommentaires(std::move(sections));
    if (FLangage == TLO_Javascript && AOptions.Contient(TOO_SupprimerAssert))
        sections = SupprimerAsserts(std::move(sections), ANomFichier, FTrace);
    if (FLangage == TLO_Javascript && AOptions.Contient(TOO_SupprimerCaracteresInutile))
        SupprimerCaracteresInutiles(sections);
    if (ANbMaxCaracteresLigne > 0)
        CouperLignes(sections, ANbMaxCaracteresLigne);

    Chaine resultat = Composer(sections, AChaine.size());
    if (FTrace)
        FTrace->FormatterEtTracer(1, u"Offuscation %s %u->%u", ANomFichier, AChaine.size(), resultat.size());
    return resultat;
}

Octets TOffuscateurJavascript::OffuscerStream(VueChaine ANomFichier, Octets AContenu, Cardinal ANbMaxCaracteresLigne,
                                              TypeOptionsOffuscation AOptions) const {
    TFluxMemoire flux(std::move(AContenu));
    Chaine texte;
    LireTexteFlux(flux, texte, Encodage::Utf8);
    EcrireTexteFlux(flux, OffuscerChaine(texte, ANomFichier, ANbMaxCaracteresLigne, AOptions), Encodage::Utf8);
    return std::move(flux.Contenu());
}
