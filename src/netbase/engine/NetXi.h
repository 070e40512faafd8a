#pragma once
// The network table over one object table. It writes and reads all its articles, applies the changes that the data server
// sends, and is the object table's persistence: every checked change made here passes through it, and gets its ident.
//
// Stored, it is the last ident given, the number of articles, and for each, in the order of the idents, a canary and the
// stored record. An article that fails is reported and the next one is read; a wrong canary ends the read.
#include <set>

#include "netbase/engine/CustomNetTable.h"
#include "objects/engine/XiClientServeur.h"
#include "transport/services/ContexteSerialisation.h"

class TDictionnaireConvertisseurs;

struct TypeCreationNetXi {
    TNetBase& NetBase;
    Chaine Nom;
    TypeVersion VersionMinimale;
    TXiClientServeur_* TableXi;  // null when the object base has no such table
};

class TNetXi : public TCustomNetTable, public IPersistanceXi, public ITableReseau {
public:
    explicit TNetXi(const TypeCreationNetXi& ACreation);

    // Without an object table the first answers null, and the second raises.
    TXiClientServeur_* GetTableXi() const { return FTableXi; }
    TXiClientServeur_& TableXi() const override;
    TBaseXi& BaseXi() const;
    Chaine GetLibelle() const override;
    Cardinal GetNombreArticles() const override;

    // A received change. Its failure is answered and logged; so is an unknown ident logged, but it is no failure.
    Ref<IResultat> AppliquerCommandeArticle(const TConteneurArticle& AConteneur, TypeOperationArticle AOperation,
                                            Cardinal AIdent);
    // For a command to send: answers the article's ident, 0 when there is no such article.
    Cardinal EcrireArticleDansConteneur(Cardinal ANumero, TConteneurArticle& AConteneur);
    // A whole article as the argument of a call. What can't be converted is raised.
    void LireArticleDepuisFormatter(IFormatter& AFormatter, void* ARecord) override;
    void EcrireArticleVersFormatter(const void* ARecord, IFormatter& AFormatter) override;

    // These raise the results of ResultatBase.h.
    Cardinal EnregistrerCreation(void* ARecord) override;
    bool EnregistrerModification(Cardinal ANumero, const void* ARecord) override;
    bool EnregistrerSuppression(Cardinal ANumero) override;
    Chaine NomPersistance() const override { return GetNom(); }

    // The idents of the articles to write while partial sending is on.
    std::set<Cardinal>& Selection() { return FSelection; }

protected:
    // Around every change, received or made here, but not while the base is read. There is no number before a creation,
    // none after a received deletion, and no record for a deletion made here.
    virtual void AvantOperationArticle(TypeOperationArticle /*AOperation*/, Cardinal /*ANumero*/,
                                       const void* /*ARecord*/) {}
    virtual void ApresOperationArticle(TypeOperationArticle /*AOperation*/, Cardinal /*ANumero*/) {}
    // For a change made here only: after a creation or a modification, before a deletion.
    virtual void ApresModification(TypeOperationArticle /*AOperation*/, Cardinal /*ANumero*/) {}

    // For the conversions.
    virtual Chaine GetMessageArticleInexistant() const;
    void AjouterErreurConversion(Ref<IResultat>& AErreur, Chaine ATexte) const;
    TDictionnaireConvertisseurs* Convertisseurs() const;  // null but while data of another version are read

    Ref<IResultat> SerialiserEntete(IFormatter& AFormatter) override;
    Ref<IResultat> SerialiserDonnees(IFormatter& AFormatter) override;
    Ref<IResultat> DeserialiserEntete(IFormatter& AFormatter) override;
    Ref<IResultat> DeserialiserDonnees(IFormatter& AFormatter) override;
    // Has the initial articles of the table found, or made unless the base comes from a stream.
    Ref<IResultat> ApresDeserialisation() override;
    void Activer() override { FSelection.clear(); }
    void Desactiver() override { FSelection.clear(); }

    void ApresConstruction() override;
    void AvantDestruction() override;

private:
    TableauCardinal NumerosAEcrire() const;
    Ref<IResultat> EcrireTrame(IFormatter& AFormatter, Cardinal ANumero, TConteneurArticle& AConteneur);
    Ref<IResultat> LireTrame(IFormatter& AFormatter, TConteneurArticle& AConteneur, void* ARecord);
    bool LireCanari(IFormatter& AFormatter) const;
    Ref<IResultat> CreerArticleLu(const TConteneurArticle& AConteneur, const void* ARecord);
    Ref<IResultat> ChangerArticle(const TConteneurArticle& AConteneur, TypeOperationArticle AOperation,
                                  Cardinal ANumero);
    Cardinal Executer(TypeOperationArticle AOperation, Cardinal ANumero, const void* ARecord);
    void ReserverIdent(Cardinal AIdent);
    Chaine TexteRefus() const;

    TXiClientServeur_* const FTableXi;
    std::set<Cardinal> FSelection;
    Integer FNombreArticles = 0;  // as the header being read announces
};

// For TNetBase::CreerNetTable.
template <class T>
std::unique_ptr<TNetXi> ClasseNet(const TypeCreationNetXi& ACreation) {
    return CreerUnique<T>(ACreation);
}
