#include "objects/engine/XiClientServeur.h"

#include "objects/engine/BaseXi.h"
#include "objects/engine/ErreursXi.h"
#include "platform/text/Texte.h"

constexpr Cardinal SansIdent = std::numeric_limits<Cardinal>::max();

TXiClientServeur_::TXiClientServeur_(const DescripteurRecord& ARecord)
    : TXi_(ARecord),
      FDecalageIdent(AvecIdent(*ARecord.Type) ? ChercherChamp(*ARecord.Type, "Ident").Decalage : SansIdent),
      FCleIdent(CreerRecord(ARecord)) {}

TXiClientServeur_::~TXiClientServeur_() = default;

Cardinal TXiClientServeur_::NumeroDIdent(Cardinal AIdent) const {
    IdentDuContenu(FCleIdent.get()) = AIdent;
    const TIndexComparaison_* index = IndexIdent();
    return AIdent && index ? index->Chercher(FCleIdent.get()) : 0;
}

Cardinal TXiClientServeur_::IdentDeNumero(Cardinal ANumero) const {
    const void* article = GetArticle(ANumero);
    return article ? IdentDuContenu(article) : 0;
}

Cardinal TXiClientServeur_::NumeroDIdentExistant(Cardinal AIdent) const {
    Cardinal numero = NumeroDIdent(AIdent);
    if (AIdent && !numero)
        throw EExceptionArticleInexistant(*this, AIdent);
    return numero;
}

Cardinal TXiClientServeur_::IdentDeNumeroExistant(Cardinal ANumero) const {
    VerifierExistence(ANumero, true);
    return IdentDeNumero(ANumero);
}

TableauCardinal TXiClientServeur_::NumerosDansLOrdreDesIdents() const {
    return IndexIdent() ? IndexIdent()->TousLesNumeros() : TousLesNumeros();
}

Cardinal& TXiClientServeur_::IdentDuContenu(void* ARecord) const {
    if (FDecalageIdent == SansIdent)
        return FSansIdent = 0;
    return *reinterpret_cast<Cardinal*>(static_cast<Byte*>(ARecord) + FDecalageIdent);
}

Cardinal TXiClientServeur_::Creer(void* ARecord) {
    VerifierReferences(ARecord);
    if (FPersistance)
        return FPersistance->EnregistrerCreation(ARecord);
    Cardinal dernier = DernierIdent();
    if (IndexIdent())
        IdentDuContenu(ARecord) = IdentSuivant();
    Cardinal numero = CreerArticle(ARecord);
    if (!numero) {
        SetDernierIdent(dernier);
        throw EExceptionCreationImpossible(*this);
    }
    return numero;
}

void TXiClientServeur_::Modifier(Cardinal ANumero, const void* ARecord) {
    VerifierExistence(ANumero);
    const void* article = GetArticle(ANumero);
    VerifierReferences(ARecord, article);
    if (IdentDuContenu(article) != IdentDuContenu(ARecord))
        throw EExceptionModificationIdent();
    if (!(FPersistance ? FPersistance->EnregistrerModification(ANumero, ARecord) : ModifierArticle(ANumero, ARecord)))
        throw EExceptionModificationImpossible();
}

void TXiClientServeur_::Supprimer(Cardinal ANumero) {
    if (ANumero && EstReference(ANumero))
        throw EExceptionReferencementArticleSurSuppression(*this, ANumero);
    if (FPersistance ? FPersistance->EnregistrerSuppression(ANumero) : SupprimerArticle(ANumero))
        return;
    VerifierExistence(ANumero);
    throw EExceptionSuppressionImpossible();
}

void TXiClientServeur_::VerifierReferences(const void* ARecord, const void* AAncien) const {
    EExceptionReferencementInvalide::Liste invalides;
    for (const auto& referencement : FReferencements) {
        bool inchange = AAncien && referencement->MemeReference(AAncien, ARecord);
        if (!inchange && !referencement->ReferenceValide(ARecord))
            invalides.push_back(referencement.get());
    }
    if (!invalides.empty())
        throw EExceptionReferencementInvalide(std::move(invalides));
}

void TXiClientServeur_::TraduireReferences(void* ARecord, const TXiClientServeur_& ASource) const {
    for (std::size_t i = 0; i < FReferencements.size(); ++i)
        FReferencements[i]->Traduire(ARecord, *ASource.FReferencements.at(i));
}

bool TXiClientServeur_::EstReference(Cardinal ANumero) const {
    return std::any_of(FReferencementsEntrants.begin(), FReferencementsEntrants.end(),
                       [&](const TReferencement* AEntrant) { return AEntrant->NbReferencants(*this, ANumero) > 0; });
}

bool TXiClientServeur_::EstReferencePar(Cardinal ANumero, const TXiClientServeur_& ATable) const {
    return std::any_of(FReferencementsEntrants.begin(), FReferencementsEntrants.end(),
                       [&](const TReferencement* AEntrant) {
                           return &AEntrant->Owner() == &ATable && AEntrant->NbReferencants(*this, ANumero) > 0;
                       });
}

Cardinal TXiClientServeur_::NbReferences(Cardinal ANumero) const {
    Cardinal nombre = 0;
    for (const TReferencement* entrant : FReferencementsEntrants)
        nombre += entrant->NbReferencants(*this, ANumero);
    return nombre;
}

TBaseXi& TXiClientServeur_::Base() const {
    if (!FBase)
        ErreurAccesNul();
    return *FBase;
}

const ClasseXi& TXiClientServeur_::GetClasseXi() const {
    if (!FClasse)
        ErreurAccesNul();
    return *FClasse;
}

Chaine TXiClientServeur_::Nom() const {
    return FClasse ? DeAscii(FClasse->Nom) : TXi_::Nom();
}

void TXiClientServeur_::DeclarerReference(const DeclarationReference& ADeclaration) {
    FDeclarations.push_back(ADeclaration);
}

void TXiClientServeur_::DeclarerReferencements() {
    for (const DeclarationReference& declaration : FDeclarations) {
        for (std::string& champ : NomsElements(*Record().Type, declaration.Champ)) {
            auto& referencement = FReferencements.emplace_back(
                std::make_unique<TReferencement>(*this, declaration, std::move(champ), *FBase));
            for (TXiClientServeur_* table : referencement->Tables()) {
                // Several kinds may lead to one table.
                if (table && (table->FReferencementsEntrants.empty() ||
                              table->FReferencementsEntrants.back() != referencement.get()))
                    table->FReferencementsEntrants.push_back(referencement.get());
            }
        }
    }
}

const TIndexComparaison_& TXiClientServeur_::IndexRecherche(const char* AChamp, const char* AChampGenre) {
    std::vector<const char*> champs = {AChamp};
    if (AChampGenre)
        champs.insert(champs.begin(), AChampGenre);
    TComparateurChamps cherche(*Record().Type, champs);
    const TIndexComparaison_* trouve = nullptr;
    for (const THookXi* hook : Hooks()) {
        auto index = dynamic_cast<const TIndexComparaison_*>(hook);
        if (!index || index->EstFiltre() || !index->Champs().CommencePar(cherche))
            continue;
        if (index->Mode() == Unique)
            return *index;
        if (!trouve)
            trouve = index;
    }
    if (trouve)
        return *trouve;
    return *FIndexesReferencement.emplace_back(std::make_unique<TIndexComparaison_>(*this, champs, NonUnique));
}
