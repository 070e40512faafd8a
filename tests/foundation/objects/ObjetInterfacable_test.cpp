#include "foundation/objects/ObjetInterfacable.h"

#include <gtest/gtest.h>

#include "foundation/objects/ObjetInterfacableExtensible.h"

namespace {

struct INomme : virtual IInterface {
    static constexpr TGUID Id = "11111111-0000-0000-0000-000000000001"_guid;
    virtual int Nom() = 0;
};
struct INommeDeux : virtual INomme {
    static constexpr TGUID Id = "11111111-0000-0000-0000-000000000002"_guid;
};

// Asked for by the Id that it inherits, it would be answered a pointer of another type.
struct INommeSansId : virtual INommeDeux {};
static_assert(AvecIdPropre<INommeDeux, INomme> && !AvecIdPropre<INommeSansId, INommeDeux>);

int Vivants;

class TNomme : public Implemente<TObjetInterfacable, INomme, INommeDeux> {
public:
    explicit TNomme(int ANom = 0) : FNom(ANom) { ++Vivants; }
    ~TNomme() override { --Vivants; }
    int Nom() override { return FNom; }

protected:
    // A reference that comes and goes before the creator has one frees nothing.
    void ApresConstruction() override { Ref<INomme> passagere(this); }

private:
    int FNom;
};

class TExtensible : public Implemente<TObjetInterfacableExtensible, INommeDeux> {
public:
    int Nom() override { return 100; }
};

TEST(ObjetInterfacable, LaDerniereReferenceLibere) {
    Vivants = 0;
    {
        Ref<INomme> nomme = Creer<TNomme>(3);
        EXPECT_EQ(nomme.Comme<INommeDeux>()->Nom(), 3);
        EXPECT_FALSE(nomme.Comme<IInterfaceExtensible>());
        EXPECT_THROW(nomme.Exiger<IInterfaceExtensible>(), EIntfCastError);
        EXPECT_EQ(Vivants, 1);
    }
    EXPECT_EQ(Vivants, 0);
    EXPECT_THROW(Ref<INomme>()->Nom(), EAccessViolation);
}

TEST(ObjetInterfacable, UnObjetAUnSeulProprietaireSurvitASesReferences) {
    Vivants = 0;
    auto unique = CreerUnique<TNomme>();
    { Ref<INomme> passagere(unique.get()); }
    EXPECT_EQ(Vivants, 1);

    Ref<INomme> derniere(unique.get());
    TObjetInterfacable::Liberer(std::move(unique));
    EXPECT_EQ(Vivants, 1);
    derniere = nullptr;
    EXPECT_EQ(Vivants, 0);
}

class TMauvaisPerdant : public TNomme {
protected:
    void AvantDestruction() override { throw EAbort(u"un objet qui échoue à sa fin disparaît quand même"); }
};

TEST(ObjetInterfacable, UnEchecDeLaFinNArretePasLeProgramme) {
    Vivants = 0;
    { Ref<INomme> perdant = Creer<TMauvaisPerdant>(); }
    EXPECT_EQ(Vivants, 0);
}

TEST(ObjetInterfacable, UnObjetAttacheDonneSesComptesASonConteneur) {
    Vivants = 0;
    Ref<TNomme> conteneur = Creer<TNomme>(1);
    Ref<TNomme> attache = Creer<TNomme>(2);
    Ref<TNomme> deuxieme = attache, troisieme = attache;

    EXPECT_TRUE(attache->AffecterConteneur(static_cast<INomme*>(conteneur.Get())));
    EXPECT_FALSE(attache->AffecterConteneur(static_cast<INomme*>(conteneur.Get())));
    EXPECT_EQ(attache->NombreReferences(), 0);
    EXPECT_EQ(conteneur->NombreReferences(), 4);
    EXPECT_EQ(attache.Comme<INomme>()->Nom(), 1);

    conteneur = deuxieme = troisieme = nullptr;
    EXPECT_EQ(Vivants, 2);
    attache = nullptr;  // the last count of the container: both go
    EXPECT_EQ(Vivants, 0);
}

TEST(ObjetInterfacableExtensible, LesExtensionsViventAvecLui) {
    Vivants = 0;
    Ref<TExtensible> extensible = Creer<TExtensible>();
    Ref<IInterfaceExtensible> extensions = extensible;
    Ref<TNomme> extension = Creer<TNomme>(7);

    EXPECT_FALSE(extensions->AjouterExtension(IInterfaceExtensible::Id, extension));
    EXPECT_TRUE(extensions->AjouterExtension(INomme::Id, extension));
    EXPECT_FALSE(extensions->AjouterExtension(INommeDeux::Id, extension));        // it has its container
    EXPECT_FALSE(extensions->AjouterExtension(INomme::Id, Creer<TNomme>()));      // the first one stays
    EXPECT_TRUE(extensions->AjouterExtension(INommeDeux::Id, Creer<TNomme>(8)));  // hidden by the class's own
    EXPECT_EQ(extensible.Comme<INomme>()->Nom(), 7);
    EXPECT_EQ(extensible.Comme<INommeDeux>()->Nom(), 100);

    // Whoever lets go last, everything goes once.
    extensions = nullptr;
    extensible = nullptr;
    EXPECT_EQ(Vivants, 2);
    extension = nullptr;
    EXPECT_EQ(Vivants, 0);
}

TEST(ObjetInterfacableExtensible, UneExtensionPeutEnAvoir) {
    Vivants = 0;
    Ref<TExtensible> extensible = Creer<TExtensible>(), extension = Creer<TExtensible>();
    extension->AjouterExtension(INomme::Id, Creer<TNomme>());
    EXPECT_TRUE(extensible->AjouterExtension(INomme::Id, extension));
    extensible = nullptr;
    EXPECT_EQ(Vivants, 1);
    extension = nullptr;
    EXPECT_EQ(Vivants, 0);

    // Attached to what doesn't know it, it outlives its container by a moment.
    Ref<TNomme> conteneur = Creer<TNomme>();
    extension = Creer<TExtensible>();
    extension->AjouterExtension(INomme::Id, Creer<TNomme>());
    extension->AffecterConteneur(static_cast<INomme*>(conteneur.Get()));
    conteneur = nullptr;
    extension = nullptr;
    EXPECT_EQ(Vivants, 0);
}

}  // namespace
