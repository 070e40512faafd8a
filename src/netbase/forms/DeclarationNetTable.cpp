/*
 * Binds the declaration of a table to a network base, and moves its articles between stored
 * records and memory. Lier puts the layouts in order and keeps in FFormeLue the first that fits
 * the version of the base; reading, writing and the SQL form all depend on it, so Lier comes
 * before them. The table's own steps run around the transfer of the fields, and can leave an
 * article out.
 */
#include "netbase/forms/DeclarationNetTable.h"

#include "netbase/engine/NetBase.h"
#include "netbase/engine/ResultatBase.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetXiTrans.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(DeclarationNetTable, FormeAncienne, u"%s : une forme ancienne ne peut pas être écrite");

namespace {

// By operation.
constexpr TypeOperation NotificationsAvant[] = {cNotifAvantCreation, cNotifAvantModification, cNotifAvantSuppression};
constexpr TypeOperation NotificationsApres[] = {cNotifApresCreation, cNotifApresModification, cNotifApresSuppression};

// The current layout comes last.
bool EstPlusAncienne(const TFormeNet* AGauche, const TFormeNet* ADroite) {
    return AGauche->Seuil() && (!ADroite->Seuil() || AGauche->Seuil()->Numeros < ADroite->Seuil()->Numeros);
}

// A threshold is the first version that no longer uses the layout. With thresholds of 3 and 5, a
// base of version 3 passes over the first layout and takes the second.
bool Convient(const TFormeNet& AForme, const TypeVersion& AVersion) {
    return !AForme.Seuil() || AVersion < AForme.Seuil()->Version();
}

}  // namespace

void LectureArticle::Abandonner(const Chaine& ARaison) {
    // Takes the place of a conversion error already noted; DeserialiserArticle knows it by its
    // IAbandonLectureArticle interface.
    Erreur = Creer<TErreurAbandonLectureArticle>(ARaison);
}

TDeclarationNetTable::TDeclarationNetTable(const DescripteurRecord& ARecord) : FRecord(ARecord) {}

TDeclarationNetTable::~TDeclarationNetTable() = default;

TypeVersion TDeclarationNetTable::VersionMinimale(const ClasseNetTable& AClasse, TypeProduitOrvane) const {
    const auto& numeros = AClasse.VersionMinimale;
    // Only the first number is tested: when it is 0, the version is empty.
    return numeros.front() ? TypeVersion{Octets(numeros.begin(), numeros.end())} : TypeVersion();
}

TypeVersion TDeclarationNetTable::VersionDuProduit(
    TypeProduitOrvane AProduit, std::initializer_list<std::pair<TypeProduitOrvane, Byte>> AVersions) {
    for (auto [produit, majeure] : AVersions) {
        if (produit == AProduit)
            return {{majeure, 0, 0, 0}};
    }
    return {};
}

bool TDeclarationNetTable::EstObsolete(const TypeVersion& AVersion) const {
    // A layout without threshold fits each version, so a table that has one is never obsolete. One
    // that declares no layout at all is obsolete.
    return std::ranges::none_of(FFormes, [&](const TFormeNet* AForme) { return Convient(*AForme, AVersion); });
}

std::unique_ptr<TGestionnaireArticlesInitiauxSy> TDeclarationNetTable::CreerGestionnaire() const {
    return FCreerGestionnaire ? FCreerGestionnaire() : nullptr;
}

void TDeclarationNetTable::Lier(TNetBase& ANetBase, TXiClientServeur_* ATable) {
    FNetBase = &ANetBase;
    FBase = &ANetBase.BaseXi();
    FTable = ATable;
    // Oldest first: the layout kept is then the one with the lowest threshold above the version of
    // the base, and the current one is reached only when no older one fits.
    std::ranges::sort(FFormes, EstPlusAncienne);
    for (TFormeNet* forme : FFormes) {
        // Checked before the choice and for each layout in turn, so that a wrong size in an old
        // layout raises even with a recent base.
        if (forme->TailleDesChamps() != forme->Taille())
            throw Exception(Formater(u"%s : %d octets de champs dans une forme de %d", DeAscii(FRecord.Type->Nom),
                                     forme->TailleDesChamps(), forme->Taille()));
        if (!FFormeLue && Convient(*forme, ANetBase.GetVersion()))
            FFormeLue = forme;
    }
    if (!FFormeLue)
        ErreurAccesNul();
    FFormeLue->Lier(*FBase, FTable);
    // Last, because the table's step may use the base and ask which layout is read.
    ApresLiaison();
}

Ref<IResultat> TDeclarationNetTable::DeserialiserArticle(const TEnregistrementNet& AEnregistrement, void* AArticle,
                                                         TypeOperationArticle AOperation) {
    LectureArticle lecture{AEnregistrement, AOperation};
    AvantLecture_(AArticle, lecture);
    // Left out by AvantLecture_: the fields aren't converted, and no later step sees the article.
    // When ApresLecture_ leaves it out, the last return carries the result instead.
    if (lecture.Erreur.Comme<IAbandonLectureArticle>())
        return std::move(lecture.Erreur);
    FFormeLue->Lire(AEnregistrement, AArticle, lecture.Erreur);
    ApresLecture_(AArticle, lecture);
    // After ApresLecture_, which therefore still sees places in the source grid, and may complete
    // the article before it is converted.
    if (FNetBase->EstDansEtat(ENB_ConversionGrille))
        ConvertirGrilleHoraire_(AArticle, TConversionGrille(*FBase));
    return std::move(lecture.Erreur);
}

Ref<IResultat> TDeclarationNetTable::SerialiserArticle(const void* AArticle, TEnregistrementNet& AEnregistrement) {
    if (FFormeLue->Seuil())
        throw EAbstractError(RS_FormeAncienne.Formater(DeAscii(FRecord.Type->Nom)));
    AvantEcriture_(AArticle);
    Ref<IResultat> erreur;
    FFormeLue->Ecrire(AArticle, AEnregistrement, erreur);
    return erreur;
}

Ref<IResultat> TDeclarationNetTable::ApresLectureArticle(const TEnregistrementNet& AEnregistrement, Cardinal ANumero,
                                                         const void* AArticle) {
    LectureArticle lecture{AEnregistrement, OA_Creation};
    ApresRangement_(ANumero, AArticle, lecture);
    return std::move(lecture.Erreur);
}

bool TDeclarationNetTable::DecrireStructureSQL(const TStructuresDecrites& ADecrites, TStructureTable& ATable) const {
    // RemplirLigneSQL tests the same condition, so that a table which isn't described gets no
    // values either.
    if (!FSql || FFormeLue->Seuil())
        return false;
    FSql->Decrire(*FRecord.Type, *FFormeLue, ADecrites, ATable);
    return true;
}

void TDeclarationNetTable::RemplirLigneSQL(TStructureTable& ALigne, const TEnregistrementNet& AEnregistrement) const {
    if (FSql && !FFormeLue->Seuil())
        FSql->Remplir(*FRecord.Type, *FFormeLue, AEnregistrement, ALigne);
}

void TDeclarationNetTable::AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero,
                                                 const void* AArticle) {
    // The notification arrays go no further than OA_Suppression; an operation beyond it isn't
    // published.
    if (AOperation <= OA_Suppression)
        FBase->Publisher().Notifier({FTable, NotificationsAvant[AOperation], ANumero}, AArticle);
}

void TDeclarationNetTable::ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) {
    // After a deletion the number sent is 0, so a subscriber that needs the number or the article
    // has to take them from the notification before. The data sent here is this zero, not an
    // article.
    static constexpr Cardinal Zero = 0;
    if (AOperation <= OA_Suppression)
        FBase->Publisher().Notifier(
            {FTable, NotificationsApres[AOperation], AOperation == OA_Suppression ? 0 : ANumero}, &Zero);
}

TDeclarationNetTable* TDeclarationNetTable::Voisine(VueChaine ANom) const {
    // Null too when the table of that name isn't a TNetXiTrans, as it then has no declaration.
    auto* table = dynamic_cast<TNetXiTrans*>(FNetBase->GetNetTableParNom(ANom));
    return table ? &table->Declaration() : nullptr;
}

bool TDeclarationNetTable::LitAuPlus(const TFormeNet& AForme) const {
    // When the layout read has a threshold of 5, this is false for a layout of 3 and true for one
    // of 5 or for the current one.
    return !EstPlusAncienne(&AForme, FFormeLue);
}

Cardinal TDeclarationNetTable::NumeroDe(std::string_view AValeur, CleTable ATable, const RegleIdent& ARegle,
                                        LectureArticle& ALecture) const {
    return IdentEnNumero(TableDe(*FBase, ATable), ALecture.Valeur<Cardinal>(AValeur), ARegle, FTable, ALecture.Erreur);
}
