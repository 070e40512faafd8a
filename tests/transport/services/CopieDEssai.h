/*
 * Builds the data behind a call: a base, a net base on top of it, and a context in which tables
 * are registered by name. Nommer links the three, giving a net table and its context entry the
 * same name. Ecrire and Lire turn objects into bytes and back, and Lire looks up in the context
 * the table names it meets. TNetTableDEssai supplies the net tables by copying records and walking
 * their field descriptions.
 */
#pragma once
// One copy of a planning, with transactions, a context, and a few tables that can be named in a call. Two of them stand for
// the two ends of one.
#include "netbase/engine/NetBaseTrans.h"
#include "netbase/engine/NetXi.h"
#include "objects/tables/BaseXiSy.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/internships/TableSy_ActiviteEntreprise.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "transport/services/ContexteSerialisation.h"

// For a record of numbers and texts, which travel as they are.
template <class T>
class TNetTableDEssai : public TNetXi {
public:
    using TNetXi::TNetXi;

    struct Conteneur : TConteneurArticle {
        T Article;
    };
    // The cast isn't checked, so the container must come from CreerConteneur of a table with the
    // same T. Dropping const lets reading and writing share this accessor.
    static T& De(const TConteneurArticle& AConteneur) {
        return const_cast<T&>(static_cast<const Conteneur&>(AConteneur).Article);
    }

    Chaine NomDeLaClasse() const override { return u"TNetTableDEssai"; }
    std::unique_ptr<TConteneurArticle> CreerConteneur() const override { return std::make_unique<Conteneur>(); }
    Integer TailleEnregistrement() const override { return 8; }
    void LireArticle(IFormatter& AFormatter, TConteneurArticle& AConteneur) override {
        // Each field is found by adding its offset to the start of the record, so padding never
        // travels. EcrireArticle walks the same list, which keeps both directions in the same
        // order.
        for (const ChampDecrit& champ : TypeDe<T>()->Champs)
            AFormatter.Read(reinterpret_cast<Byte*>(&De(AConteneur)) + champ.Decalage, *champ.Type);
    }
    void EcrireArticle(IFormatter& AFormatter, const TConteneurArticle& AConteneur) override {
        for (const ChampDecrit& champ : TypeDe<T>()->Champs)
            AFormatter.Write(reinterpret_cast<Byte*>(&De(AConteneur)) + champ.Decalage, *champ.Type);
    }
    Ref<IResultat> DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                              TypeOperationArticle) override {
        *static_cast<T*>(ARecord) = De(AConteneur);
        // Null means that there was no error.
        return nullptr;
    }
    Ref<IResultat> SerialiserEnregistrement(const void* ARecord, TConteneurArticle& AConteneur, Cardinal) override {
        De(AConteneur) = *static_cast<const T*>(ARecord);
        return nullptr;
    }
};

class TNetBaseDesAppels : public TNetBaseTrans {
public:
    using TNetBaseTrans::TNetBaseTrans;

    // A copy has to be of this class too, not of the parent that the call is inherited from.
    std::unique_ptr<TNetBase> CreerMemeClasse(const TypeCreationNetBase& ACreation) const override {
        return CreerUnique<TNetBaseDesAppels>(ACreation);
    }
};

struct CopieDEssai {
    // Each table's idents start after ADernierIdent.
    explicit CopieDEssai(Cardinal ADernierIdent = 0, VueChaine ANomCivilites = u"CIV") {
        Base->InitialiserParametres();
        Nommer<TXiCivilite, TypeCivilite>(ANomCivilites, ADernierIdent);
        Nommer<TXiActiviteEntreprise, TypeActiviteEntreprise>(u"ACT", ADernierIdent);
    }

    // X is the table in the base and T its record; the two must belong together, as nothing here
    // checks it.
    template <class X, class T>
    void Nommer(VueChaine ANom, Cardinal ADernierIdent) {
        Contexte->SetObjet(ANom, NetBase->CreerNetTable(ClasseNet<TNetTableDEssai<T>>, Table<X>, {}, ANom));
        // The next row created gets the ident after this one: with 0x40, the first is 0x41.
        Base->Xi<X>().SetDernierIdent(ADernierIdent);
    }

    TXiCivilite& Civilites() const { return Base->Xi<TXiCivilite>(); }
    Cardinal AjouterCivilite(const Chaine& ANom) {
        TypeCivilite civilite{.Nom = ANom};
        return Civilites().Creer(civilite);
    }

    // No context is set, as a description can be written without one: it carries just the names of
    // its tables.
    Octets Ecrire(const Ref<IInterface>& AObjet) const {
        TFluxMemoire flux;
        CreerUnique<TBinaryFormatter>(flux)->WriteInterface(AObjet, TFSComplet);
        return flux.Contenu();
    }
    Ref<IInterface> Lire(Octets AOctets) const {
        // Declared before the formatter that works on it, so it is destroyed after it.
        TFluxMemoire flux(std::move(AOctets));
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        // Has to come before the read, which fails on a table name that it can't find.
        formatter->SetContexte(Contexte);
        Ref<IInterface> objet;
        formatter->ReadInterface(objet, TFSComplet);
        return objet;
    }

    // The order matters: NetBase receives a plain pointer to Base, so Base is built first and
    // destroyed last. Contexte is counted, and a reference held elsewhere can outlive both.
    const std::unique_ptr<TBaseXiSy> Base = CreerUnique<TBaseXiSy>();
    const std::unique_ptr<TNetBaseDesAppels> NetBase =
        CreerUnique<TNetBaseDesAppels>(TypeCreationNetBase{.BaseXi = Base.get()});
    const Ref<TContexteSerialisation> Contexte = Creer<TContexteSerialisation>();
};
