#include "objects/engine/Xi.h"

#include "objects/engine/ErreursXi.h"
#include "objects/engine/GestionCourant.h"
#include "objects/engine/HookXi.h"
#include "platform/text/Texte.h"

THookXi::THookXi(TXi_& AXi) : FXi(AXi) {
    FXi.FHooks.push_back(this);
}

THookXi::~THookXi() {
    std::erase(FXi.FHooks, this);
}

TXi_::TXi_(const DescripteurRecord& ARecord) : FRecord(ARecord), FArticles(ARecord) {}
TXi_::~TXi_() = default;

void TXi_::VerifierExistence(Cardinal ANumero, bool AZeroAutorise) const {
    if (!Existe(ANumero) && !(AZeroAutorise && ANumero == 0))
        throw EExceptionArticleInexistant(*this, ANumero);
}

bool TXi_::Lire(Cardinal ANumero, void* ARecord) const {
    const void* article = GetArticle(ANumero);
    if (article)
        FRecord.Copier(ARecord, article);
    else
        ViderRecord(FRecord, ARecord);
    return article;
}

TableauCardinal TXi_::TousLesNumeros() const {
    TableauCardinal numeros;
    numeros.reserve(FNombre);
    for (Cardinal numero = 1; numeros.size() < FNombre; ++numero) {
        if (Existe(numero))
            numeros.push_back(numero);
    }
    return numeros;
}

TableauCardinal TXi_::FiltrerNumerosExistants(const TableauCardinal& ANumeros) const {
    TableauCardinal existants;
    std::copy_if(ANumeros.begin(), ANumeros.end(), std::back_inserter(existants),
                 [this](Cardinal ANumero) { return Existe(ANumero); });
    return existants;
}

TableauCardinal TXi_::TrierNumeros(TableauCardinal ANumeros, bool ASansDoublons,
                                   const Comparaison& AComparaison) const {
    std::sort(ANumeros.begin(), ANumeros.end());
    if (ASansDoublons)
        ANumeros.erase(std::unique(ANumeros.begin(), ANumeros.end()), ANumeros.end());
    std::stable_sort(ANumeros.begin(), ANumeros.end(), [&](Cardinal AGauche, Cardinal ADroite) {
        return AComparaison(GetArticle(AGauche), GetArticle(ADroite)) < 0;
    });
    return ANumeros;
}

Cardinal TXi_::CreerArticle(const void* ARecord) {
    return RecreerArticle(FLibres.Nombre() ? FLibres.Suivante(FLibres.Debut()).Numero : FNombre + 1, ARecord);
}

Cardinal TXi_::RecreerArticle(Cardinal ANumero, const void* ARecord) {
    if (!ANumero || Existe(ANumero))
        ErreurArgument();
    for (THookXi* hook : FHooks) {
        if (!hook->AvantCreation(ANumero, ARecord))
            return Refuser(*hook, CreationRefusee);
    }
    AvantChangement();
    Sauver(ANumero);
    Ajouter(ANumero, ARecord);
    Terminer(1);
    return ANumero;
}

bool TXi_::ModifierArticle(Cardinal ANumero, const void* ARecord) {
    const void* article = GetArticle(ANumero);
    if (!article) {
        Terminer(ModificationInexistant);
        return false;
    }
    for (THookXi* hook : FHooks) {
        if (!hook->AvantModification(ANumero, article, ARecord))
            return Refuser(*hook, ModificationRefusee);
    }
    AvantChangement();
    Sauver(ANumero);
    Remplacer(ANumero, ARecord);
    Terminer(0);
    return true;
}

bool TXi_::SupprimerArticle(Cardinal ANumero) {
    const void* article = GetArticle(ANumero);
    if (!article) {
        Terminer(SuppressionInexistant);
        return false;
    }
    for (THookXi* hook : FHooks) {
        if (!hook->AvantSuppression(ANumero, article))
            return Refuser(*hook, SuppressionRefusee);
    }
    AvantChangement();
    Sauver(ANumero);
    Enlever(ANumero);
    Terminer(0);
    return true;
}

void TXi_::Vider() {
    AvantChangement();
    for (THookXi* hook : FHooks)
        hook->AvantVider();
    if (FNiveaux.empty()) {
        FArticles.Vider();
    } else {
        for (Cardinal numero : TousLesNumeros()) {
            Sauver(numero);
            FArticles.Supprimer(numero);
        }
    }
    FLibres.Vider();
    FNombre = 0;
    ++FVersion;
}

void TXi_::Commit() {
    Cardinal& sansChangement =
        FNiveauxSansChangement || FNiveaux.empty() ? FNiveauxSansChangement : FNiveaux.back().SansChangement;
    if (sansChangement) {
        --sansChangement;
        return;
    }
    if (FNiveaux.empty())
        return;
    // The enclosing level takes the backups of the articles that it hadn't saved yet.
    Cardinal englobant = Cardinal(FNiveaux.size()) - 1;
    auto gardee = FSauvegardes.begin() + std::ptrdiff_t(FNiveaux.back().Debut);
    for (auto sauvegarde = gardee; sauvegarde != FSauvegardes.end(); ++sauvegarde) {
        FArticles.Niveau(sauvegarde->Numero) = englobant;
        if (sauvegarde->Niveau != englobant) {
            std::swap(*gardee, *sauvegarde);
            ++gardee;
        }
    }
    FSauvegardes.erase(gardee, FSauvegardes.end());
    FNiveaux.pop_back();
    for (THookXi* hook : FHooks)
        hook->Commit();
}

void TXi_::Rollback() {
    if (FNiveauxSansChangement) {
        --FNiveauxSansChangement;
    } else if (!FNiveaux.empty()) {
        Niveau niveau = FNiveaux.back();
        for (; FSauvegardes.size() > niveau.Debut; FSauvegardes.pop_back())
            Retablir(FSauvegardes.back());
        FNiveaux.pop_back();
        FNiveauxSansChangement = niveau.SansChangement;
        for (THookXi* hook : FHooks)
            hook->Rollback();
    }
    if (FGestionCourant)
        FGestionCourant->Recharger();
}

Chaine TXi_::Nom() const {
    return DeAscii(FRecord.Type->Nom);
}

Cardinal TXi_::RangDeNumero(Cardinal ANumero) const {
    return Existe(ANumero) ? ANumero - FLibres.Rang(PlaceLibre(ANumero)) : 0;
}

Cardinal TXi_::NumeroDeRang(Cardinal ARang) const {
    if (!ARang || ARang > FNombre)
        return 0;
    // Free number of rank i has (number - 1 - i) articles below it: those in front of the answer have fewer than ARang.
    Cardinal debut = 0, fin = FLibres.Nombre();
    while (debut < fin) {
        Cardinal milieu = (debut + fin) / 2;
        if (FLibres.Suivante(FLibres.DeRang(milieu)).Numero - 1 - milieu < ARang)
            debut = milieu + 1;
        else
            fin = milieu;
    }
    return ARang + debut;
}

Cardinal TXi_::RangApres(Cardinal ANumero) const {
    return ANumero - FLibres.Rang(PlaceLibre(ANumero + 1)) + 1;
}

TListeRangee::Position TXi_::PlaceLibre(Cardinal ANumero) const {
    return FLibres.Chercher([ANumero](const TListeRangee::Entree& AEntree) { return AEntree.Numero < ANumero; });
}

void TXi_::Reserver(Cardinal ANumero) {
    // Only a rollback brings a number back into an emptied table.
    for (Cardinal libre = FNombre + FLibres.Nombre() + 1; libre < ANumero; ++libre)
        FLibres.Inserer(FLibres.Fin(), {0, libre});
    TListeRangee::Position place = PlaceLibre(ANumero);
    if (FLibres.Suivante(place).Numero == ANumero)
        FLibres.Supprimer(place);
    ++FNombre;
}

void TXi_::Liberer(Cardinal ANumero) {
    FLibres.Inserer(PlaceLibre(ANumero), {0, ANumero});
    --FNombre;
}

bool TXi_::Refuser(const THookXi& AHook, Integer AStatut) {
    Terminer(AStatut);
    FHookRefusant = &AHook;
    return false;
}

void TXi_::Terminer(Integer AStatut) {
    FStatut = AStatut;
    FHookRefusant = nullptr;
    if (FGestionCourant)
        FGestionCourant->ApresOperation();
}

void TXi_::AvantChangement() {
    if (!FNiveauxSansChangement)
        return;
    FNiveaux.push_back({FSauvegardes.size(), FNiveauxSansChangement - 1});
    FNiveauxSansChangement = 0;
    for (THookXi* hook : FHooks)
        hook->InitTrans();
}

void TXi_::Sauver(Cardinal ANumero) {
    if (FNiveaux.empty())
        return;
    Cardinal& niveau = FArticles.Niveau(ANumero);
    if (niveau == FNiveaux.size())
        return;
    const void* article = GetArticle(ANumero);
    FSauvegardes.push_back({ANumero, niveau, article ? CopierRecord(FRecord, article) : RecordXi()});
    niveau = Cardinal(FNiveaux.size());
}

void TXi_::Retablir(const Sauvegarde& ASauvegarde) {
    Cardinal numero = ASauvegarde.Numero;
    const void* ancien = ASauvegarde.Record.get();
    const void* actuel = GetArticle(numero);
    FArticles.Niveau(numero) = ASauvegarde.Niveau;
    if (ancien && actuel) {
        for (THookXi* hook : FHooks)
            hook->AvantModification(numero, actuel, ancien);
        Remplacer(numero, ancien);
    } else if (ancien) {
        for (THookXi* hook : FHooks)
            hook->AvantCreation(numero, ancien);
        Ajouter(numero, ancien);
    } else if (actuel) {
        for (THookXi* hook : FHooks)
            hook->AvantSuppression(numero, actuel);
        Enlever(numero);
    }
}

void TXi_::Ajouter(Cardinal ANumero, const void* ARecord) {
    FArticles.Creer(ANumero, ARecord);
    Reserver(ANumero);
    ++FVersion;
    for (THookXi* hook : FHooks)
        hook->ApresCreation(ANumero);
}

void TXi_::Remplacer(Cardinal ANumero, const void* ARecord) {
    FRecord.Copier(FArticles.Chercher(ANumero), ARecord);
    ++FVersion;
    for (THookXi* hook : FHooks)
        hook->ApresModification(ANumero);
}

void TXi_::Enlever(Cardinal ANumero) {
    FArticles.Supprimer(ANumero);
    Liberer(ANumero);
    ++FVersion;
    for (THookXi* hook : FHooks)
        hook->ApresSuppression(ANumero);
}
