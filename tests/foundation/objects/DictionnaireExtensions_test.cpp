#include "foundation/objects/DictionnaireExtensions.h"

#include <gtest/gtest.h>

#include "foundation/objects/ObjetInterfacable.h"

namespace {

struct IGauche : virtual IInterface {
    static constexpr TGUID Id = "22222222-0000-0000-0000-000000000001"_guid;
};
struct IDroite : virtual IGauche {
    static constexpr TGUID Id = "22222222-0000-0000-0000-000000000002"_guid;
};
constexpr TGUID AutreGuid = "22222222-0000-0000-0000-000000000003"_guid;

ACCESSEUR_EXTENSION(Gauche)

class TComposant : public Implemente<TObjetInterfacable, IGauche, IDroite> {
public:
    explicit TComposant(TDictionnaireExtensions* ADernier = nullptr) : FDernier(ADernier) {}
    ~TComposant() override {
        if (FDernier)
            FDernier->SupprimerExtension(AutreGuid);
    }

private:
    TDictionnaireExtensions* FDernier;
};

TEST(DictionnaireExtensions, UnGuidEmporteCeuxDeLaMemeInterface) {
    TDictionnaireExtensions extensions;
    Ref<IGauche> gauche = Creer<TComposant>();
    Ref<IDroite> droite = gauche.Exiger<IDroite>();

    extensions.AjouterExtension({IGauche::Id, AutreGuid}, gauche);
    extensions.AjouterExtension(IDroite::Id, droite);
    EXPECT_THROW(extensions.AjouterExtension(IDroite::Id, Creer<TComposant>()), EListError);
    EXPECT_EQ(extensions.GetExtension(IDroite::Id), Ref<IInterface>(droite));

    extensions.SupprimerExtension(AutreGuid);
    extensions.SupprimerExtension(AutreGuid);
    EXPECT_FALSE(extensions.GetExtension(IGauche::Id));
    EXPECT_TRUE(extensions.GetExtension(IDroite::Id));
}

TEST(DictionnaireExtensions, UnComposantQuiMeurtPeutEnRetirerUnAutre) {
    TDictionnaireExtensions extensions;
    extensions.AjouterExtension(AutreGuid, Creer<TComposant>());
    extensions.AjouterExtension(IGauche::Id, Creer<TComposant>(&extensions));
    extensions.SupprimerExtension(IGauche::Id);
    EXPECT_FALSE(extensions.GetExtension(AutreGuid));

    extensions.AjouterExtension(AutreGuid, Creer<TComposant>(&extensions));
    extensions.ViderExtensions();
    EXPECT_FALSE(extensions.GetExtension(AutreGuid));
}

TEST(DictionnaireExtensions, LAccesseurDemandeLInterfaceDeSonGuid) {
    TDictionnaireExtensions& extensions = TSingletonDictionnaireExtensions::Objet();
    EXPECT_FALSE(GetGauche());
    Ref<IGauche> gauche = Creer<TComposant>();
    extensions.AjouterExtension(IGauche::Id, gauche);
    EXPECT_EQ(GetGauche(), gauche);
    extensions.SupprimerExtension(IGauche::Id);

    extensions.AjouterExtension(IGauche::Id, Creer<TObjetInterfacable>());
    EXPECT_THROW(GetGauche(), EIntfCastError);
    extensions.SupprimerExtension(IGauche::Id);
}

}  // namespace
