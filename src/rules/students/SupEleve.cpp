#include "rules/students/SupEleve.h"

#include "objects/tables/students/TableSy_Eleve.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "rules/TexteExact.h"

TableauCardinal TousLesEleves() {
    return XiSy<TXiEleve>().ParIdent.TousLesNumeros();
}

Cardinal EleveDIdentifiant(const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiEleve>();
    return ChercherTexteExact(xi, xi.ParIdentifiant, {.Identifiant = AIdentifiant}, &TypeEleve::Identifiant);
}

Cardinal EleveDIdentifiantCAS(const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiEleve>();
    return ChercherTexteExact(xi, xi.ParIdentifiantCAS, {.IdentifiantCAS = AIdentifiant}, &TypeEleve::IdentifiantCAS);
}

Cardinal EleveDIdentifiantConnexion(const Chaine& AIdentifiant) {
    const auto& xi = XiSy<TXiEleve>();
    return ChercherTexteExact(xi, xi.ParIdentifiantConnexion, {.IdentifiantConnexion = AIdentifiant},
                              &TypeEleve::IdentifiantConnexion);
}

Chaine NomPrenomEleve(Cardinal AEleve) {
    const TypeEleve& eleve = XiSy<TXiEleve>().GetArticleOuVide(AEleve);
    return eleve.Prenom.empty() ? eleve.Nom : eleve.Nom + u' ' + eleve.Prenom;
}

Chaine NomPrenomEleveCourant() {
    return NomPrenomEleve(XiSy<TXiEleve>().Courant.Numero());
}

Chaine IdentifiantEleve(Cardinal AEleve) {
    return XiSy<TXiEleve>().GetArticleOuVide(AEleve).Identifiant;
}

Chaine IdentifiantEleveCourant() {
    return XiSy<TXiEleve>().Courant.Contenu.Identifiant;
}

Chaine DateNaissanceEleve(Cardinal AEleve, bool AAvecTirets) {
    TDateTime naissance = XiSy<TXiEleve>().GetArticleOuVide(AEleve).InfoNaissance.Date;
    Chaine texte = naissance > 0 ? FormaterDate(u"ddddd", naissance) : Chaine();
    return AAvecTirets ? Remplacer(texte, u"/", u"-") : texte;
}

Chaine DateNaissanceEleveCourant() {
    return DateNaissanceEleve(XiSy<TXiEleve>().Courant.Numero(), false);
}
