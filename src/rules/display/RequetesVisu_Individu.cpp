#include "rules/display/RequetesVisu_Individu.h"

#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "platform/text/Texte.h"

namespace {

Chaine Joindre(VueChaine AGauche, VueChaine ADroite) {
    return Chaine(SansBlancs(Chaine(AGauche) + u' ' + Chaine(ADroite)));
}

Chaine Initiale(VueChaine ANom, VueChaine ASuite = {}) {
    return ANom.empty() ? Chaine() : EnMajuscules(ANom.substr(0, 1)).append(ASuite);
}

}  // namespace

Chaine TRequetesVisuIndividu::NomFormate(const TypeIndividu& AIndividu, Byte AFormat) {
    switch (AFormat) {
        case 0:
            return Chaine(SansBlancs(AIndividu.Nom));
        case 2:
        case 12:
        case 15:
            return Chaine(SansBlancs(AIndividu.Prenom));
        case 3:
        case 16:
            return Joindre(AIndividu.Nom, AIndividu.Prenom);
        case 5:
            return Joindre(AIndividu.Nom, Initiale(AIndividu.Prenom, u"."));
        case 7: {
            Chaine initiales(SansBlancs(Initiale(AIndividu.Nom) + Initiale(AIndividu.Prenom)));
            return initiales.size() == 1 ? initiales + u'.' : initiales;
        }
        case 8:
            return Joindre(Initiale(AIndividu.Prenom, u"."), AIndividu.Nom);
        case 10:
            return Joindre(AIndividu.Prenom, AIndividu.Nom);
        case 1:
        case 4:
        case 6:
        case 9:
        case 11:
        case 17:
            return Joindre(AIndividu.Civilite, NomFormate(AIndividu, Byte(AFormat - 1)));
        default:
            return {};
    }
}

Chaine TRequetesVisuIndividu::LibelleCivilite(Cardinal ACivilite) const {
    return Xi<TXiCivilite>().GetArticleOuVide(ACivilite).Nom;
}

Chaine TRequetesVisuIndividu::LibelleLieu(Cardinal ALieu) const {
    return Xi<TXiLieu>().GetArticleOuVide(ALieu).Libelle;
}

Chaine TRequetesVisuIndividu::LibellePays(Cardinal APays) const {
    return Xi<TXiPays>().GetArticleOuVide(APays).Nom;
}

const TypeAdresse& TRequetesVisuIndividu::Adresse(Cardinal ANumero) const {
    static const TypeAdresse aucune;
    const TypeAdresse* adresse = Individu(ANumero).Adresse;
    return adresse ? *adresse : aucune;
}
