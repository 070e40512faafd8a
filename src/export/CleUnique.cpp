#include "export/CleUnique.h"

#include "objects/tables/establishment/TableSy_Etablissement.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_LibelleSalle.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "rules/display/RequetesVisu_Eleve.h"
#include "rules/display/RequetesVisu_Professeur.h"
#include "rules/display/RequetesVisu_Ressources.h"

Chaine TCleUnique::StrEleve(Cardinal ANumeroEleve, VueChaine ASeparateur) {
    Chaine cle(SansBlancs(TRequetesVisuEleve().LibelleEleve(ANumeroEleve, {PAI_Nom, PAI_Prenom})));
    TDateTime naissance = XiSy<TXiEleve>().GetArticleOuVide(ANumeroEleve).InfoNaissance.Date;
    if (naissance != 0)
        cle.append(ASeparateur).append(FormaterDate(ModeleDateCourte(), naissance));
    return cle;
}

Chaine TCleUnique::StrRessource(Cardinal ANumeroRessource, VueChaine ASeparateur) {
    TypeParametresAffichage parametres = {PAI_Code,      PAI_Nom,      PAI_Prenom,      PAI_Partition, PAI_Diplome,
                                          PAI_CodeTDOpt, PAI_NomTDOpt, PAI_CodeDiplome, PAI_NomDiplome};
    switch (XiSy<TXiRessource>().GenreRessource(ANumeroRessource)) {
        case Professeur:
            return TRequetesVisuProfesseur().LibelleProfesseur(ANumeroRessource, parametres, ASeparateur);
        case TD:
            parametres -= PAI_CodeDiplome;
            [[fallthrough]];
        case Classe:
        case Option:
            return TRequetesVisuClasse().LibelleClasseSansCouleur(ANumeroRessource, parametres, ASeparateur);
        case Salle:
            return TRequetesVisuSalle().LibelleSalle(ANumeroRessource, parametres, ASeparateur);
        default:
            return TRequetesVisuGroupe().LibelleGroupe(ANumeroRessource, parametres, ASeparateur);
    }
}

Chaine TEtablissement::StrNomEtablissementPrincipal() {
    const auto& etablissements = XiSy<TXiEtablissement>();
    const Chaine& nom = etablissements.GetArticleOuVide(etablissements.NumeroEtablissementPrincipal).Nom;
    return nom.empty() ? TXiEtablissement::NomEtablissementParDefaut() : nom;
}

Chaine TEtablissement::StrNumeroRNE(Cardinal ANumeroEtablissement) {
    return XiSy<TXiEtablissement>().GetArticleOuVide(ANumeroEtablissement).NumeroRNE;
}

Cardinal NumeroLibelleClasse(Cardinal ANumeroClasse) {
    return XiSy<TXiLibelleClasse>().LibelleDeLaClasse(ANumeroClasse);
}

Chaine NomCompletClasse(Cardinal ANumeroArticle) {
    return XiSy<TXiLibelleClasse>().GetArticleOuVide(NumeroLibelleClasse(ANumeroArticle)).NomComplet;
}

Chaine NomCompletSalle(Cardinal ANumeroArticle) {
    const auto& libelles = XiSy<TXiLibelleSalle>();
    return libelles.GetArticleOuVide(libelles.LibelleDeLaSalle(ANumeroArticle)).NomComplet;
}
