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

constexpr VueChaine Separateurs = u"!=<>*/-+&?:^%";

TSections Decouper(TParseurCodeJs& AParseur, bool ASansZonesDebug) {
    TSections sections;
    bool dansZone = false;
    for (bool lu = AParseur.AllerAuDebut(); lu; lu = AParseur.Avancer()) {
        if (dansZone) {
            dansZone = AParseur.Token() != u"/*[ENDIF DEBUG]*/";
        } else if (ASansZonesDebug && AParseur.Token() == u"/*[IF DEBUG]*/") {
            dansZone = true;
        } else {
            const TContexteParseurJs& lieu = AParseur.SauverContexte();
            sections.push_back({lieu.Token, AParseur.PreToken(), lieu.GenreToken, AParseur.NbPreLignes() > 0,
                                lieu.Ligne, lieu.Colonne});
        }
    }
    return sections;
}

bool ToucheUnMot(const TSection& ASection) {
    return ASection.GenreToken == IDENT || ASection.GenreToken == NOMBRE || ASection.EstSymbole(u"$");
}

// What follows a comment stays apart from what stood before it: a line break may end a statement, and two words aren't one.
TSections SupprimerCommentaires(TSections ASections) {
    TSections gardees;
    bool apresCommentaire = false;
    bool finDeLigne = false;
    for (TSection& section : ASections) {
        if (section.GenreToken == COMMENTAIRE) {
            apresCommentaire = true;
            finDeLigne |= section.NouvelleLigne || section.Token.find(u'\n') != Chaine::npos;
            continue;
        }
        section.NouvelleLigne |= std::exchange(finDeLigne, false);
        if (std::exchange(apresCommentaire, false) && section.PreToken.empty() && !section.NouvelleLigne &&
            !gardees.empty() && ToucheUnMot(gardees.back()) && ToucheUnMot(section))
            section.PreToken = u" ";
        gardees.push_back(std::move(section));
    }
    return gardees;
}

// Of the one that opens there; the end when there is none.
TSections::iterator ParentheseFermante(TSections::iterator AOuvrante, TSections::iterator AFin) {
    Integer profondeur = 0;
    return std::find_if(AOuvrante, AFin, [&](const TSection& ASection) {
        profondeur += ASection.EstSymbole(u"(") - ASection.EstSymbole(u")");
        return profondeur == 0;
    });
}

// A call leaves an empty statement, so that an "if" keeps its own.
TSections SupprimerAsserts(TSections ASections, VueChaine ANomFichier, TTraceSimple* ATrace) {
    TSections gardees;
    const auto fin = ASections.end();
    for (auto section = ASections.begin(); section != fin; ++section) {
        bool appel = section->Token == u"assert" && section + 1 != fin && section[1].EstSymbole(u"(") &&
                     (gardees.empty() || (gardees.back().Token != u"function" && !gardees.back().EstSymbole(u".")));
        auto fermante = appel ? ParentheseFermante(section + 1, fin) : fin;
        if (fermante == fin) {
            if (appel && ATrace)
                ATrace->FormatterEtTracer(1, u"Erreur assert : %s ligne %u colonne %u", ANomFichier, section->Ligne,
                                          section->Colonne);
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

// Side by side, they would read as another operator or open a comment.
bool SeConfondent(const TSection& APrecedente, const TSection& ASection) {
    Char dernier = APrecedente.Token.back();
    Char premier = ASection.Token.front();
    if (dernier == u'+' || dernier == u'-')
        return premier == dernier;
    return dernier == u'/' && (premier == u'/' || premier == u'*');
}

Ecart EcartNecessaire(const TSection& APrecedente, const TSection& ASection) {
    if (SeConfondent(APrecedente, ASection))
        return Ecart::UnBlanc;
    // At the start of a line, "++" and "--" belong to what follows them.
    if (ASection.GenreToken == COMMENTAIRE || ASection.GenreToken == EXPREG || ASection.Token == u"++" ||
        ASection.Token == u"--")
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
    TSections sections = Decouper(parseur, AOptions.Contient(TOO_SupprimerZoneDEBUG));
    if (parseur.EstPerdu()) {
        if (FTrace)
            FTrace->FormatterEtTracer(1, u"Offuscation impossible : %s est publié tel quel", ANomFichier);
        return Chaine(AChaine);
    }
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
