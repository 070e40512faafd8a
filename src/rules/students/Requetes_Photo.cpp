#include "rules/students/Requetes_Photo.h"

#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_Photo.h"

Cardinal TRequetesPhoto::PhotoDeLEleve(Cardinal AEleve) const {
    return Xi<TXiPhoto>().ParEleve.Chercher({.NumeroEleve = AEleve});
}

Cardinal TRequetesPhoto::EleveDeLaPhoto(Cardinal APhoto) const {
    Cardinal eleve = Xi<TXiPhoto>().GetArticleOuVide(APhoto).NumeroEleve;
    return Xi<TXiEleve>().Existe(eleve) ? eleve : 0;
}
