#include "export/ContenuEvenement.h"

#include "export/ImpChoixRendu.h"
#include "foundation/text/ChainesUtiles.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "platform/text/Format.h"
#include "rules/courses/RoutinesCours.h"
#include "rules/display/RequetesVisu_Cours.h"
#include "rules/walkers/Parcours.h"
#include "web/helpers/TextesPonderation.h"

namespace {

TEXTE_TRADUISIBLE(ContenuEvenement, Matiere, u"Matière");
TEXTE_TRADUISIBLE(ContenuEvenement, Enseignant, u"Enseignant");
TEXTE_TRADUISIBLE(ContenuEvenement, Enseignants, u"Enseignants");
TEXTE_TRADUISIBLE(ContenuEvenement, Regroupement, u"Regroupement");
TEXTE_TRADUISIBLE(ContenuEvenement, Regroupements, u"Regroupements");
TEXTE_TRADUISIBLE(ContenuEvenement, Promotion, u"Promotion");
TEXTE_TRADUISIBLE(ContenuEvenement, Promotions, u"Promotions");
TEXTE_TRADUISIBLE(ContenuEvenement, TD, u"TD");
TEXTE_TRADUISIBLE(ContenuEvenement, Option, u"Option");
TEXTE_TRADUISIBLE(ContenuEvenement, Options, u"Options");
TEXTE_TRADUISIBLE(ContenuEvenement, Salle, u"Salle");
TEXTE_TRADUISIBLE(ContenuEvenement, Salles, u"Salles");
TEXTE_TRADUISIBLE(ContenuEvenement, Site, u"Site");
TEXTE_TRADUISIBLE(ContenuEvenement, Sites, u"Sites");
TEXTE_TRADUISIBLE(ContenuEvenement, Type, u"Type");
TEXTE_TRADUISIBLE(ContenuEvenement, Ponderation, u"Pondération");
TEXTE_TRADUISIBLE(ContenuEvenement, Memo, u"Mémo");
TEXTE_TRADUISIBLE(ContenuEvenement, Etudiant, u"Étudiant");
TEXTE_TRADUISIBLE(ContenuEvenement, Etudiants, u"Étudiants");

constexpr VueChaine RetraitMemo = u"        ";

// The values of each item, for a summary or for a description; none for an item that has nothing to tell.
struct TValeurs {
    const TypeContenuEvenement& Contenu;
    const TRenduCoursSy& Rendu;
    bool PourResume = false;
    Cardinal ProfesseurExclu = 0;

    TableauChaine Matiere() const {
        return {Chaine(SansBlancs(TImpChoixRendu::StrMatiereSelonRendu(Contenu.Matiere, Rendu.RenduMatiere)))};
    }
    TableauChaine Enseignants() const { return Ressources(Professeur); }
    TableauChaine Regroupements() const { return Ressources(Groupe); }
    TableauChaine Diplomes() const { return Ressources(Classe); }
    TableauChaine TDs() const { return Ressources(TD); }
    TableauChaine Options() const { return Ressources(Option); }
    TableauChaine Salles() const { return PourResume ? TableauChaine() : Ressources(Salle); }
    TableauChaine Sites() const;
    TableauChaine Typologie() const;
    TableauChaine Ponderation() const;
    TableauChaine MemoLigne() const;
    TableauChaine Memo() const { return SiNonVide(FormaterTexteMemo(TexteMemo(), MemoSurUneLigne, u" ")); }
    TableauChaine Effectif() const;

private:
    static TableauChaine SiNonVide(Chaine AValeur) {
        return AValeur.empty() ? TableauChaine() : TableauChaine{std::move(AValeur)};
    }
    const TypeCours& Cours() const { return XiSy<TXiCours>().GetArticleOuErreur(Contenu.Numero); }
    Chaine TexteMemo() const {
        return Contenu.EstAnnulation ? Chaine() : XiSy<TXiCours>().TexteMemo(Contenu.Numero, MemoTelQuel);
    }
    TableauChaine Ressources(TypeGenreRessource AGenre) const;
    Chaine Libelle(TypeGenreRessource AGenre, Cardinal ARessource) const;
};

struct TypeRubrique {
    Integer Code;
    TypeRenduInfoCours TRenduCoursSy::*Info;
    TableauChaine (TValeurs::*Valeurs)() const;
    const TexteTraduisible &Singulier, &Pluriel;
};

constexpr Integer MasqueCode = 0x7F;
constexpr Integer CodeEffectif = 18;

// The other codes of an order mean nothing in a calendar.
constexpr TypeRubrique Rubriques[] = {
    {1, &TRenduCoursSy::Matiere, &TValeurs::Matiere, RS_Matiere, RS_Matiere},
    {2, &TRenduCoursSy::Enseignant, &TValeurs::Enseignants, RS_Enseignant, RS_Enseignants},
    {3, &TRenduCoursSy::Regroupement, &TValeurs::Regroupements, RS_Regroupement, RS_Regroupements},
    {4, &TRenduCoursSy::Diplome, &TValeurs::Diplomes, RS_Promotion, RS_Promotions},
    {6, &TRenduCoursSy::TD, &TValeurs::TDs, RS_TD, RS_TD},
    {8, &TRenduCoursSy::Option, &TValeurs::Options, RS_Option, RS_Options},
    {10, &TRenduCoursSy::Salle, &TValeurs::Salles, RS_Salle, RS_Salles},
    {11, &TRenduCoursSy::Site, &TValeurs::Sites, RS_Site, RS_Sites},
    {12, &TRenduCoursSy::Typologie, &TValeurs::Typologie, RS_Type, RS_Type},
    {15, &TRenduCoursSy::Ponderation, &TValeurs::Ponderation, RS_Ponderation, RS_Ponderation},
    {16, &TRenduCoursSy::MemoLigne, &TValeurs::MemoLigne, RS_Memo, RS_Memo},
    {17, &TRenduCoursSy::Memo, &TValeurs::Memo, RS_Memo, RS_Memo},
    {CodeEffectif, &TRenduCoursSy::Effectif, &TValeurs::Effectif, RS_Etudiant, RS_Etudiants},
};

// Calls back with the label and the text of each item that is shown.
void ParcourirRubriques(const TValeurs& AValeurs, auto ARappel) {
    for (Integer element : AValeurs.Rendu.OrdreContenu.Items()) {
        const TypeRubrique* rubrique = std::ranges::find(Rubriques, element & MasqueCode, &TypeRubrique::Code);
        if (rubrique == std::end(Rubriques) || !(AValeurs.Rendu.*rubrique->Info).Actif)
            continue;
        TableauChaine valeurs = (AValeurs.*rubrique->Valeurs)();
        if (valeurs.empty())
            continue;
        bool plusieurs = rubrique->Code == CodeEffectif ? valeurs.front() != u"1" : valeurs.size() > 1;
        ARappel(plusieurs ? rubrique->Pluriel : rubrique->Singulier, JoindreChaines(u", ", valeurs));
    }
}

// By their names.
TableauChaine TValeurs::Ressources(TypeGenreRessource AGenre) const {
    const auto& ressources = XiSy<TXiRessource>();
    TableauCardinal numeros = Contenu.Ressources.GetItems([&](Cardinal ANumero) {
        return ressources.GenreRessource(ANumero) == AGenre && (AGenre != Professeur || ANumero != ProfesseurExclu);
    });
    std::ranges::sort(numeros, {},
                      [&](Cardinal ANumero) { return ressources.ParGenreNomPrenomCode.RangDeNumero(ANumero); });

    TableauChaine libelles;
    for (Cardinal numero : numeros)
        libelles.emplace_back(SansBlancs(Libelle(AGenre, numero)));
    return libelles;
}

Chaine TValeurs::Libelle(TypeGenreRessource AGenre, Cardinal ARessource) const {
    switch (AGenre) {
        case Professeur:
            return TImpChoixRendu::StrEnseignantSelonRendu(ARessource, Rendu.RenduProf);
        case Groupe:
            return TImpChoixRendu::StrRegroupementSelonRendu(ARessource, Rendu.RenduGroupe);
        case Salle:
            return TImpChoixRendu::StrSalleSelonRendu(ARessource, Rendu.RenduSalle);
        default:
            return TImpChoixRendu::StrDiplomeTDOptionSelonRenduEtParams(ARessource, Rendu, Contenu.ParametresAffichage);
    }
}

TableauChaine TValeurs::Sites() const {
    const auto& sites = XiSy<TXiSite>();
    if (PourResume || sites.NbArticles() <= 1)
        return {};

    TableauChaine noms;
    for (Cardinal site : Contenu.Sites) {
        bool voulu = Rendu.RenduSite.Contient(impAffSiteTous) ||
                     (Rendu.RenduSite.Contient(impAffSiteTousSaufCeluiParDefaut) && !sites.EstSiteParDefaut(site));
        if (voulu && sites.Existe(site))
            noms.push_back(sites.NomSite(site));
    }
    return noms;
}

TableauChaine TValeurs::Typologie() const {
    if (Contenu.EstAnnulation)
        return SiNonVide(TRequetesVisuAnnulationCours().LibelleTypologieDeLAnnulation(Contenu.Numero));
    return SiNonVide(TRequetesVisuTypologieCours().LibelleTypologie(Cours().NumeroTypologie, true));
}

TableauChaine TValeurs::Ponderation() const {
    if (!Contenu.EstAnnulation)
        return SiNonVide(TextePonderation(Cours().NumeroPonderation, FPDefaut, true));
    Cardinal ponderation = XiSy<TXiAnnulationCours>().GetArticleOuErreur(Contenu.Numero).NumeroPonderation;
    return SiNonVide(TextePonderation(ponderation, FPDefaut));
}

TableauChaine TValeurs::MemoLigne() const {
    if (Rendu.RenduMemo.Contient(impAffMemoPremiereLigne))
        return SiNonVide(FormaterTexteMemo(TexteMemo(), MemoPremiereLigne));
    if (PourResume)
        return Memo();

    Chaine texte;
    for (const Chaine& ligne : LignesMemo(TexteMemo())) {
        if (SansBlancs(ligne).empty())
            continue;
        if (!texte.empty())
            texte.append(u"\n").append(RetraitMemo);
        texte += SansBlancs(ligne);
    }
    return SiNonVide(texte);
}

TableauChaine TValeurs::Effectif() const {
    if (Contenu.EstAnnulation)
        return {};
    TGardeCourant garde(XiSy<TXiCours>().Courant, Contenu.Numero);
    Chaine effectif = TexteEffectifCoursCourant(DomaineAnnee);
    return effectif == u"-" ? TableauChaine() : TableauChaine{effectif};
}

}  // namespace

Chaine TypeContenuEvenement::Resume(const TRenduCoursSy& ARendu, Cardinal AProfesseurExclu) const {
    TableauChaine textes;
    ParcourirRubriques({*this, ARendu, true, AProfesseurExclu}, [&](const TexteTraduisible&, const Chaine& ATexte) {
        if (!SansBlancs(ATexte).empty())
            textes.push_back(ATexte);
    });
    return JoindreChaines(u" - ", textes);
}

Chaine TypeContenuEvenement::Lieu(const TRenduCoursSy& ARendu) const {
    return ARendu.Salle.Actif ? JoindreChaines(u", ", TValeurs{*this, ARendu}.Salles()) : Chaine();
}

Chaine TypeContenuEvenement::Description(const TRenduCoursSy& ARendu) const {
    Chaine description;
    ParcourirRubriques({*this, ARendu}, [&](const TexteTraduisible& ALibelle, const Chaine& ATexte) {
        description += ALibelle.Texte() + u" : " + ATexte + u'\n';
    });
    return description;
}
