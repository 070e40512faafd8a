/*
 * Reads, writes and exports course typologies and provides those a base needs. The typology that
 * stands for none is found or created by name, protected, and its number kept for courses that
 * have no other. An empty table also gets four default typologies. On a change of time grid
 * durations are converted, and marked typologies of old bases are noted in TypologiesAvant_8_0_0.
 */
#include "interfaces/courses/ServiceSy_TypologieCours.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(NetTableSy_TypologieCours, TypologieCours, u"Cours");
TEXTE_TRADUISIBLE(NetTableSy_TypologieCours, TypologieTD, u"TD");
TEXTE_TRADUISIBLE(NetTableSy_TypologieCours, TypologieTP, u"TP");
TEXTE_TRADUISIBLE(NetTableSy_TypologieCours, TypologieOption, u"Option");

struct TGestionnaireArticlesInitiauxTypologieCours : TGestionnaireArticlesInitiauxSy {
    void AssurerArticlesPermanents(bool AInterdireCreation) override {
        auto& typologies = Xi<TXiTypologieCours>();
        typologies.NumeroTypologieAucune = Assurer(Chaine(typologies.NomTypologieAucune), AInterdireCreation);
        // Assurer comes first, as the protection needs the number it returns.
        typologies.ProtegerTypologie(typologies.NumeroTypologieAucune);
    }

    void CreerArticlesParDefaut(Cardinal ANombreArticles) override {
        if (ANombreArticles)
            return;
        for (Chaine nom : {RS_TypologieCours, RS_TypologieTD, RS_TypologieTP, RS_TypologieOption})
            Assurer(nom, false);
    }

    Cardinal Assurer(const Chaine& ANom, bool AInterdireCreation) const {
        // The name is the key, so a typology that already bears it is taken as it is.
        Cardinal numero = Xi<TXiTypologieCours>().ParNom.Chercher({.Nom = ANom});
        if (!numero && !AInterdireCreation)
            Essayer([&] { GetService<IServiceTypologieCours>(Base().Proxies())->Creer(ANom, numero); });
        return numero;
    }
};

struct TNetTypologieCours : NetTable<TypeTypologieCours> {
    static void RemplirAppel(const ValeurNet& AValeur, TStructureChamp& AColonne) {
        // The column is a boolean, so any value other than aotcOui is exported as false.
        AColonne.SetValeur(AValeur.Comme<TypeAppelObligTypologieCours>() == aotcOui);
    }

    // clang-format off
    Forme Courante{*this, 17, {"Ident", "Couleur", "Nom", "Duree", "AppelObligatoire"}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 27, {"Ident", "Couleur", Ansi("Nom", 13), "Duree", SansChamp<Byte>("Marque")}};

    Sql Export{*this, "SYV_TYPOLOGIECOURS",
        {{"IDENT", "Ident", NonNul}, {"COULEUR", "Couleur", EnCouleur}, {"NOM", "Nom", 13, NonNul}, {"DUREE", "Duree"},
         {"APPELOBLIGATOIRE", "AppelObligatoire", EnBoolean(), Remplie(RemplirAppel)}},
        {ClePrimaire("PK_SYV_TYPOLOGIECOURS"), IndexUnique("IX_SYV_TYPOLOGIECOURS", {"NOM"})}};
    // clang-format on

    ArticlesInitiaux<TGestionnaireArticlesInitiauxTypologieCours> Initiaux{*this};

    void ConvertirGrilleHoraire(TypeTypologieCours& ATypologie, const TConversionGrille& AGrille) override {
        ATypologie.Duree = AGrille.EnDuree(ATypologie.Duree);
    }

    void ApresRangement(Cardinal ANumero, const TypeTypologieCours&, LectureArticle& ALecture) override {
        // Marque is in the old layout alone and has no field in the article, so it is read from
        // ALecture once the number is known. The layout is tested first because other records have
        // no such value.
        if (Lit(Avant8_0_0) && ALecture.Valeur<Byte>("Marque") == 1)
            Xi<TXiTypologieCours>().TypologiesAvant_8_0_0.Add(ANumero);
    }
};
CLASSE_NET_TABLE(TNetTypologieCours, TXiTypologieCours, "TYPOLOGIECOURS")
