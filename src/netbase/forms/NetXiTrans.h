#pragma once
// The network table of every declaration: it reads and writes the articles in the layout of the base's version, applies
// the commands that name it, and has each change published.
#include "netbase/engine/NetXi.h"
#include "netbase/forms/DeclarationNetTable.h"

// Gives the base that table and the manager of its initial articles. Null when its version has no such table.
TNetXi* Instancier(TNetBase& ANetBase, const ClasseNetTable& AClasse);

class TNetXiTrans : public TNetXi {
public:
    TNetXiTrans(const TypeCreationNetXi& ACreation, const ClasseNetTable& AClasse,
                std::unique_ptr<TDeclarationNetTable> ADeclaration);

    TDeclarationNetTable& Declaration() const { return *FDeclaration; }
    Chaine NomDeLaClasse() const override;

    // What is raised on the way is answered as an error.
    Ref<IResultat> AppliquerCommande(TCommandeModification& ACommande) override;

    std::unique_ptr<TConteneurArticle> CreerConteneur() const override;
    Integer TailleEnregistrement() const override;
    void LireArticle(IFormatter& AFormatter, TConteneurArticle& AConteneur) override;
    void EcrireArticle(IFormatter& AFormatter, const TConteneurArticle& AConteneur) override;
    Ref<IResultat> DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                              TypeOperationArticle AOperation) override;
    Ref<IResultat> SerialiserEnregistrement(const void* ARecord, TConteneurArticle& AConteneur,
                                            Cardinal ANumero) override;

    // The first answers false for a table without SQL form. The second takes a table that the first has described.
    bool DecrireStructureSQL(const TStructuresDecrites& ADecrites, TStructureTable& ATable) const;
    void RemplirLigneSQL(TStructureTable& ALigne, const TConteneurArticle& AConteneur) const;

protected:
    bool AvecCanariArticle() const override;
    Ref<IResultat> ApresLectureArticle(const TConteneurArticle& AConteneur, Cardinal ANumero,
                                       const void* ARecord) override;
    void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* ARecord) override;
    void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) override;

    Ref<IResultat> AvantDeserialisation() override;
    Ref<IResultat> ApresDeserialisation() override;
    Ref<IResultat> ApresSerialisation() override;

    void ApresConstruction() override;

private:
    const ClasseNetTable& FClasse;
    const std::unique_ptr<TDeclarationNetTable> FDeclaration;
};
