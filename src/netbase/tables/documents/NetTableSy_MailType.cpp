/*
 * Lays out mail templates in a single form and exports them to the SQL table SYV_MAILTYPE, where
 * the products that use a template are replaced by a fixed code.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableSy_MailType.h"
#include "objects/values/documents/Type_CategorieModeleMail.h"
#include "objects/values/documents/Type_OptionVisibiliteMessage.h"

struct TNetMailType : NetTable<TypeMailTypeCP> {
    // clang-format off
    Forme Courante{*this, 29, {"Ident", "_OrigineCreation", "_Categorie", "Libelle", "Objet", "Texte",
        "ProduitsUtilisateurs", "_OptionsVisibilite"}};

    // Unique by category and label together, so two categories can hold templates of the same
    // label. PRODUITS goes through RemplirProduits, which ignores the stored value.
    Sql Export{*this, "SYV_MAILTYPE",
        {{"IDENT", "Ident", NonNul},
         {"ORIGINECREATION", "_OrigineCreation", 255, TextesDe<TypeOrigineCreationMailType>},
         {"LIBELLE", "Libelle", 50, NonNul}, {"CATEGORIE", "_Categorie", 25, NonNul, TextesDe<TypeCategorieModeleMail>},
         {"OBJET", "Objet", 255}, {"TEXTE", "Texte", 4000},
         {"PRODUITS", "ProduitsUtilisateurs", 25, Remplie(RemplirProduits)},
         {"OPTIONSVISIBILITE", "_OptionsVisibilite", 255, TextesDe<TypeOptionsVisibiliteMessage>}},
        {ClePrimaire("PK_SYV_MAILTYPE"), IndexUnique("IX_SYV_MAILTYPE", {"CATEGORIE", "LIBELLE"})}};
    // clang-format on

    // The code of this product, whichever others use the template.
    static void RemplirProduits(const ValeurNet&, TStructureChamp& AColonne) { AColonne.SetValeur(u"SY"); }
};
CLASSE_NET_TABLE(TNetMailType, TXiMailType, "MAILTYPE", 9, 0, 0, 0)
