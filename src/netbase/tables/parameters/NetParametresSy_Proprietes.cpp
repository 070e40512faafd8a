#include "netbase/forms/NetParametresBaseSy.h"
#include "netbase/tables/NetBaseSy.h"
#include "netbase/tables/parameters/CarteIdentiteSy.h"
#include "objects/parameters/ParametresSy_Proprietes.h"
#include "platform/time/Horloge.h"

struct TNetParametresProprietes : NetParametres<TParametresProprietes> {
    using NetParametres::NetParametres;

    void Echanger(TEchangeParametres& AFlux) override {
        if (!AFlux.EnLecture()) {
            Chaine nom = static_cast<TNetBaseSy&>(NetBase()).NomBaseOriginal();
            Bloc.DateEnregistrement.Stocker(Maintenant());
            Bloc.CarteIdentite.Stocker(Creer<TCarteIdentiteBaseSy>()->Texte(NetBase().BaseXi(), Encodage::Utf8, nom));
        }
        AFlux(Bloc.DateEnregistrement);
        AFlux.Canari();
        AFlux(Bloc.CarteIdentite);
    }
};
CLASSE_NET_PARAMETRES(TNetParametresProprietes, "PROPRIETES")
