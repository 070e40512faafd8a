#include "netbase/forms/NetXiTrans.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBase.h"
#include "netbase/forms/CommandeModificationArticle.h"
#include "platform/text/Texte.h"

namespace {

// From which version on each product's bases have a canary before their articles, and write them field by field and not
// as the bytes of their memory. Those of the other products always have.
struct OptionsDeProduit {
    TypeProduitOrvane Produit;
    Avant Canari;
    Avant ChampParChamp;
};
constexpr OptionsDeProduit OptionsSerialisation[] = {
    {PQ_TARVEL, {16, 0, 0}, {15, 0, 0}},
    {PQ_VINDALOR, {11, 0, 0}, {11, 0, 0}},
    {PQ_SYLVARO, {8, 0, 2}, {8, 0, 0}},
};

bool EstAvant(const TNetBase& ANetBase, Avant OptionsDeProduit::*ASeuil) {
    auto options = std::ranges::find(OptionsSerialisation, ANetBase.GetFormatFichier(), &OptionsDeProduit::Produit);
    return options != std::end(OptionsSerialisation) && ANetBase.GetVersion().Couper(3) < (options->*ASeuil).Version();
}

const TEnregistrementNet& Enregistrement(const TConteneurArticle& AConteneur) {
    return static_cast<const TEnregistrementNet&>(AConteneur);
}

TEnregistrementNet& Enregistrement(TConteneurArticle& AConteneur) {
    return static_cast<TEnregistrementNet&>(AConteneur);
}

}  // namespace

TNetXi* Instancier(TNetBase& ANetBase, const ClasseNetTable& AClasse) {
    std::unique_ptr<TDeclarationNetTable> declaration = AClasse.Creer();
    if (declaration->EstObsolete(ANetBase.GetVersion()))
        return nullptr;
    std::unique_ptr<TGestionnaireArticlesInitiauxSy> gestionnaire = declaration->CreerGestionnaire();
    TypeVersion minimale = declaration->VersionMinimale(AClasse, ANetBase.GetFormatFichier());
    auto creer = [&](const TypeCreationNetXi& ACreation) -> std::unique_ptr<TNetXi> {
        return CreerUnique<TNetXiTrans>(ACreation, AClasse, std::move(declaration));
    };
    TNetXi* table = ANetBase.CreerNetTable(creer, AClasse.ClasseXi, minimale, DeAscii(AClasse.Nom));
    if (gestionnaire && !ANetBase.EstDansEtat(ENB_SansInstanciateur)) {
        gestionnaire->Attacher(ANetBase.BaseXi(), ANetBase.GetVersionOrigine());
        ANetBase.BaseXi().DeclarerGestionnaireArticlesInitiaux(AClasse.ClasseXi, std::move(gestionnaire));
    }
    return table;
}

TNetXiTrans::TNetXiTrans(const TypeCreationNetXi& ACreation, const ClasseNetTable& AClasse,
                         std::unique_ptr<TDeclarationNetTable> ADeclaration)
    : TNetXi(ACreation), FClasse(AClasse), FDeclaration(std::move(ADeclaration)) {}

void TNetXiTrans::ApresConstruction() {
    FDeclaration->Lier(NetBase(), GetTableXi());
    TNetXi::ApresConstruction();
}

Chaine TNetXiTrans::NomDeLaClasse() const {
    return DeAscii(FClasse.NomClasse);
}

Ref<IResultat> TNetXiTrans::AppliquerCommande(TCommandeModification& ACommande) {
    try {
        auto* commande = dynamic_cast<TCommandeModificationArticle*>(&ACommande);
        if (!commande)
            ErreurConversion();
        return AppliquerCommandeArticle(commande->GetConteneur(), commande->GetOperation(), commande->GetIdent());
    } catch (const Exception& e) {
        JournaliserAnomalieBase(GetNom(), e.Message());
        return Creer<TErreur>(e.Message());
    }
}

std::unique_ptr<TConteneurArticle> TNetXiTrans::CreerConteneur() const {
    return std::make_unique<TEnregistrementNet>(FDeclaration->FormeLue(),
                                                EstAvant(NetBase(), &OptionsDeProduit::ChampParChamp));
}

bool TNetXiTrans::AvecCanariArticle() const {
    return !EstAvant(NetBase(), &OptionsDeProduit::Canari);
}

Integer TNetXiTrans::TailleEnregistrement() const {
    return Integer(FDeclaration->FormeLue().Taille());
}

void TNetXiTrans::LireArticle(IFormatter& AFormatter, TConteneurArticle& AConteneur) {
    Enregistrement(AConteneur).Lire(AFormatter);
}

void TNetXiTrans::EcrireArticle(IFormatter& AFormatter, const TConteneurArticle& AConteneur) {
    Enregistrement(AConteneur).Ecrire(AFormatter);
}

Ref<IResultat> TNetXiTrans::DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                                       TypeOperationArticle AOperation) {
    RecordXi sansTable = ARecord ? nullptr : CreerRecord(FDeclaration->Record());
    return FDeclaration->DeserialiserArticle(Enregistrement(AConteneur), ARecord ? ARecord : sansTable.get(),
                                             AOperation);
}

Ref<IResultat> TNetXiTrans::SerialiserEnregistrement(const void* ARecord, TConteneurArticle& AConteneur, Cardinal) {
    return FDeclaration->SerialiserArticle(ARecord, Enregistrement(AConteneur));
}

bool TNetXiTrans::DecrireStructureSQL(const TStructuresDecrites& ADecrites, TStructureTable& ATable) const {
    return FDeclaration->DecrireStructureSQL(ADecrites, ATable);
}

void TNetXiTrans::RemplirLigneSQL(TStructureTable& ALigne, const TConteneurArticle& AConteneur) const {
    FDeclaration->RemplirLigneSQL(ALigne, Enregistrement(AConteneur));
}

Ref<IResultat> TNetXiTrans::ApresLectureArticle(const TConteneurArticle& AConteneur, Cardinal ANumero,
                                                const void* ARecord) {
    return FDeclaration->ApresLectureArticle(Enregistrement(AConteneur), ANumero, ARecord);
}

void TNetXiTrans::AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void* ARecord) {
    FDeclaration->AvantOperationArticle(AOperation, ANumero, ARecord);
}

void TNetXiTrans::ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) {
    FDeclaration->ApresOperationArticle(AOperation, ANumero);
}

Ref<IResultat> TNetXiTrans::AvantDeserialisation() {
    Ref<IResultat> resultat = TNetXi::AvantDeserialisation();
    FDeclaration->AvantDeserialisation();
    return resultat;
}

Ref<IResultat> TNetXiTrans::ApresDeserialisation() {
    Ref<IResultat> resultat = TNetXi::ApresDeserialisation();
    FDeclaration->ApresDeserialisation();
    return resultat;
}

Ref<IResultat> TNetXiTrans::ApresSerialisation() {
    Ref<IResultat> resultat = TNetXi::ApresSerialisation();
    FDeclaration->ApresSerialisation();
    return resultat;
}
