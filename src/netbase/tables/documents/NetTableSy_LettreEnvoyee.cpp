/*
 * Reads sent letters from the current layout or from one of three older ones, and exports them to
 * the SQL table SYV_LETTREENVOYEE. The layout from before 8.0.0 lacks several fields, which are
 * filled in two stages. ApresLecture completes a letter as soon as it has been read, partly from
 * its template. The class of the student it concerns has to wait for a converter, which
 * ApresLiaison registers and which goes over the letters afterwards.
 */
#include "netbase/engine/NetBase.h"
#include "netbase/tables/documents/NetTableMessage.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "serialisation/containers/ChaineCourte.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"

// A base file holds the classes of the students behind the letters.
class TClassesDesLettresAvant8_0_0 : public Implemente<TObjetInterfacable, IConvertisseurPostLecture> {
public:
    explicit TClassesDesLettresAvant8_0_0(const TBaseXi& ABase) : FBase(ABase) {}

    // Goes by number because each letter is copied, changed and put back under that same number
    // with ModifierArticle. Letters that concern somebody other than a student keep the class they
    // were read with.
    void ExecuterPostLecture() override {
        auto& lettres = FBase.Xi<TXiLettreEnvoyee>();
        for (Cardinal numero : lettres.TousLesNumeros()) {
            TypeLettreEnvoyeeCP lettre = lettres.GetArticleOuErreur(numero);
            if (lettre._GenreCible != GIM_Etudiant)
                continue;
            lettre.NomClasseCible = NomsDesClasses(FBase, lettre.NumeroCible);
            lettres.ModifierArticle(numero, lettre);
        }
    }

private:
    // Held by reference, so the base has to outlive the converter.
    const TBaseXi& FBase;
};

struct TNetLettreEnvoyee : NetTableMessage<TypeLettreEnvoyeeCP> {
    // clang-format off
    Champs Fichier{IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire)};
    Champs Modele{IdentDe("NumeroLettreType", Table<TXiLettreType>, Facultatif)};
    Champs Envoi{"_Categorie", "DateEnvoi", Fichier, "LibelleLettreType", Modele};
    // Shared by Avant10_0_0 and Avant9_0_0, which differ at ProduitEnvoyeur: the older one holds
    // it in four octets.
    Champs AncienDebut{"Ident", "_GenreDestinataire", "NomDestinataire",
        AncienIndividu("NumeroDestinataire", "_GenreDestinataire", Obligatoire), "_GenreCible", "NomCible",
        "NomClasseCible", AncienIndividu("NumeroCible", "_GenreCible", Obligatoire), Envoi};
    // The three older layouts hold no medium, so a letter read from any of them becomes
    // MLE_Lettre.
    Champs SurPapier{Vaut("Media", TypeMediaLettreEnvoyee{MLE_Lettre})};

    Forme Courante{*this, 62, {"Ident", "_GenreDestinataire", "NomDestinataire",
        Individu("NumeroDestinataire", "_GenreDestinataire"), "_GenreCible", "NomCible", "NomClasseCible",
        Individu("NumeroCible", "_GenreCible"), Envoi, "ProduitEnvoyeur",
        IdentDe("NumeroEntete", Table<TXiEntete>, Facultatif), "Media"}};
    Forme Avant10_0_0{*this, Avant(10, 0, 0), 57, {AncienDebut, "ProduitEnvoyeur", Vaut("NumeroEntete", 0), SurPapier}};
    Forme Avant9_0_0{*this, Avant(9, 0, 0), 60, {AncienDebut, En4Octets("ProduitEnvoyeur"), SurPapier}};
    // Commentaire has no field in the record, but its place in this layout must still be declared,
    // or the fields after it would be read from the wrong offset.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 79, {"Ident", DestinataireAvant8_0_0(Obligatoire), "DateEnvoi",
        SansChamp<TypeChaineCourte50Ansi>("Commentaire"), Fichier, Modele, Vaut("ProduitEnvoyeur", PQ_SYLVARO),
        SurPapier}};

    Sql Export{*this, "SYV_LETTREENVOYEE",
        {{"IDENT", "Ident", NonNul},
         {"GENREDESTINATAIRE", "_GenreDestinataire", 50, TextesDe<TypeGenreIndividuMessage>},
         {"NOMDESTINATAIRE", "NomDestinataire", 30}, {"IDENTDESTINATAIRE", "NumeroDestinataire"},
         {"GENRECIBLE", "_GenreCible", 50, TextesDe<TypeGenreIndividuMessage>}, {"NOMCIBLE", "NomCible", 30},
         {"NOMCLASSECIBLE", "NomClasseCible", 73}, {"IDENTCIBLE", "NumeroCible"},
         {"CATEGORIE", "_Categorie", 50, TextesDe<TypeCategorieMessage>}, {"DATEENVOI", "DateEnvoi"},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", NonNul, CleEtrangere("FK_LETTREENVOYEEFICHIEREXT")},
         {"LIBELLELETTRETYPE", "LibelleLettreType", 40},
         {"IDENTLETTRETYPE", "NumeroLettreType", NonNul, CleEtrangere("FK_LETTREENVOYEELETTRETYPE")},
         {"PRODUITENVOYEUR", "ProduitEnvoyeur", 15, Remplie(RemplirProduit)},
         {"IDENTENTETE", "NumeroEntete", CleEtrangere("FK_LETTREENVOYEEENTETE")},
         {"MEDIA", "Media", 50, Remplie(RemplirMedia)}},
        {ClePrimaire("PK_SYV_LETTREENVOYEE")}};
    // clang-format on

    void ApresLiaison() override {
        // GetConvertisseurs may give null; then, as with any later layout, no converter is
        // registered and NomClasseCible stays as it was read.
        if (TDictionnaireConvertisseurs* convertisseurs = NetBase().GetConvertisseurs();
            convertisseurs && Lit(Avant8_0_0))
            convertisseurs->AjouterTranslateur(u"ClassesDesLettresAvant8_0_0",
                                               Creer<TClassesDesLettresAvant8_0_0>(Base()));
    }

    void ApresLecture(TypeLettreEnvoyeeCP& ALettre, LectureArticle&) override {
        if (!Lit(Avant8_0_0))
            return;
        NommerDestinataireEtCible(ALettre);
        // GetArticle gives null when the template isn't found, which is allowed since Modele is
        // Facultatif. The letter then gets an empty label and the category CM_Divers.
        const TypeLettreTypeCP* modele = Xi<TXiLettreType>().GetArticle(ALettre.NumeroLettreType);
        ALettre.LibelleLettreType = modele ? modele->Libelle : Chaine();
        ALettre._Categorie = modele ? modele->_Categorie : CM_Divers;
    }

    // Turns the product code into the text of its SQL column; a code other than these three gives
    // an empty text.
    static void RemplirProduit(const ValeurNet& AValeur, TStructureChamp& AColonne) {
        switch (AValeur.Comme<TypeProduitMessage>()) {
            case PQ_TARVEL:
                return AColonne.SetValeur(u"TARVEL");
            case PQ_VINDALOR:
                return AColonne.SetValeur(u"VINDALOR");
            case PQ_SYLVARO:
                return AColonne.SetValeur(u"SYLVARO");
            default:
                return AColonne.SetValeur(u"");
        }
    }
    static void RemplirMedia(const ValeurNet& AValeur, TStructureChamp& AColonne) {
        AColonne.SetValeur(LibelleMediaLettreEnvoyee(AValeur.Comme<TypeMediaLettreEnvoyee>(), true, true));
    }
};
CLASSE_NET_TABLE(TNetLettreEnvoyee, TXiLettreEnvoyee, "LETTREENVOYEE", 7, 0, 0, 0)
