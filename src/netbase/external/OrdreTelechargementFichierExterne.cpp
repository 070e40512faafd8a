#include "netbase/external/OrdreTelechargementFichierExterne.h"

#include "netbase/external/I_GestionnaireCacheFichiersExternes.h"
#include "netbase/lifecycle/ListeNetBases.h"

REALISER_CLASSE(TOrdreTelechargementFichierExterne)

Ref<IResultat> TOrdreTelechargementFichierExterne::Traiter() {
    Ref<TNetBase> base = GetNetBase(Integer(RangBase));
    if (auto fournisseur = base.Comme<IFournisseurFichiersExternes>())
        CompteRendu = fournisseur->LireBout(IdentConnexionEmetteur(), IdentFichier, Position, Nombre, Bout);
    return nullptr;
}

Ref<IResultat> TOrdreTelechargementFichierExterne::TraiterReponse() {
    Ref<TNetBase> base = GetNetBase(Integer(RangBase));
    if (auto cache = base.Comme<IGestionnaireCacheFichiersExternes>())
        cache->TraiterReponseTelechargement(IdentFichier, GuidSession, CompteRendu, Bout);
    return nullptr;
}

void TOrdreTelechargementFichierExterne::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::EcrireRequete(AFormatter, AFormat);
    EcrireFichier(AFormatter);
    AFormatter.WriteInt64(Position);
    AFormatter.WriteInt64(Nombre);
}

void TOrdreTelechargementFichierExterne::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::LireRequete(AFormatter, AFormat);
    LireFichier(AFormatter);
    AFormatter.ReadInt64(Position);
    AFormatter.ReadInt64(Nombre);
}

void TOrdreTelechargementFichierExterne::EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::EcrireReponse(AFormatter, AFormat);
    EcrireFichier(AFormatter);
    EcrireOctets(AFormatter, Bout);
    AFormatter.WriteCardinal(CompteRendu);
}

void TOrdreTelechargementFichierExterne::LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TRequeteReseau::LireReponse(AFormatter, AFormat);
    LireFichier(AFormatter);
    LireOctets(AFormatter, Bout);
    Cardinal code = 0;
    AFormatter.ReadCardinal(code);
    bool connu = code < Decrit<TypeCompteRenduActionFichierExterne>::Nombre;
    CompteRendu = connu ? TypeCompteRenduActionFichierExterne(code) : CRFEX_ErreurIndetermine;
}

void TOrdreTelechargementFichierExterne::EcrireFichier(IFormatter& AFormatter) const {
    AFormatter.WriteCardinal(RangBase);
    AFormatter.WriteCardinal(IdentFichier);
    AFormatter.WriteString(GuidSession);
}

void TOrdreTelechargementFichierExterne::LireFichier(IFormatter& AFormatter) {
    AFormatter.ReadCardinal(RangBase);
    AFormatter.ReadCardinal(IdentFichier);
    AFormatter.ReadString(GuidSession);
}
