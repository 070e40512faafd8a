#include "netbase/external/GestionTransactionnelFichierExterne.h"

#include "netbase/engine/ErreursNetBase.h"
#include "platform/files/Fichiers.h"
#include "serialisation/formatters/BinaryFormatter.h"

bool TGestionTransactionnelFichierExterne::CreerFichierPhysique(VueChaine ANomFichierRelatif, Cardinal AGenre,
                                                                const TFluxMemoire& AStream) const {
    Chaine chemin = CheminComplet(AGenre, ANomFichierRelatif);
    if (chemin.empty())
        return false;
    try {
        RemplacerFichier(chemin, AStream.Contenu());
        return true;
    } catch (const EStreamError& e) {
        JournaliserAnomalieBase(e.Message(), chemin);
        return false;
    }
}

Chaine TGestionTransactionnelFichierExterne::CheminComplet(Cardinal AGenre, VueChaine ACheminRelatif) const {
    return CheminDansDossier(FTableFichierExterne.RepertoireRacineDuGenre(AGenre), ACheminRelatif);
}

TGestionTransactionnelFichierExterneClient::TGestionTransactionnelFichierExterneClient(
    TBaseXi& ABaseXi, const TXiFichierExterne& ATableFichierExterne)
    : TGestionTransactionnelFichierExterne(ABaseXi, ATableFichierExterne) {
    FBaseXi.DeclarerObjet(this);
}

TGestionTransactionnelFichierExterneClient::~TGestionTransactionnelFichierExterneClient() {
    FBaseXi.DeclarerObjet<TGestionTransactionnelFichierExterneClient>(nullptr);
    Rollback();
}

void TGestionTransactionnelFichierExterneClient::MemoriseActionFichier(Cardinal AGenre, const Chaine& ACheminRelatif,
                                                                       TypeActionFichierExterneClient AAction) {
    const TypeCle cle(AGenre, ACheminRelatif);
    TypeActionsFichierExterneClient& actions = FMemoActions[cle];
    if (AAction != AFXC_Supprimer)
        actions += AAction;
    else if (actions.Contient(AFXC_Creer) && !actions.Contient(AFXC_Supprimer))
        FMemoActions.erase(cle);  // the data server has never had it
    else
        actions = {AFXC_Supprimer};
}

TypeActionsFichierExterneClient TGestionTransactionnelFichierExterneClient::GetMemoActionsFichier(
    Cardinal AGenre, const Chaine& ACheminRelatif) const {
    auto memo = FMemoActions.find({AGenre, ACheminRelatif});
    return memo == FMemoActions.end() ? TypeActionsFichierExterneClient() : memo->second;
}

Cardinal TGestionTransactionnelFichierExterneClient::EcrireActions(TFluxMemoire& AStream) const {
    if (FMemoActions.empty())
        return 0;
    std::vector<TypeCle> supprimes, ecrits;
    for (const auto& [cle, actions] : FMemoActions) {
        if (actions == TypeActionsFichierExterneClient{AFXC_Supprimer})
            supprimes.push_back(cle);
        else if (FichierExiste(CheminComplet(cle.first, cle.second)))
            ecrits.push_back(cle);
    }

    auto formatter = CreerUnique<TBinaryFormatterWithSize>(AStream);
    formatter->WriteInteger(Integer(supprimes.size()));
    for (const auto& [genre, chemin] : supprimes) {
        formatter->WriteCardinal(genre);
        formatter->WriteString(chemin);
    }
    formatter->WriteInteger(Integer(ecrits.size()));
    for (const auto& [genre, chemin] : ecrits) {
        TFluxFichier contenu(CheminComplet(genre, chemin), ModeOuverture::Lecture);
        formatter->WriteCardinal(genre);
        formatter->WriteString(chemin);
        formatter->WriteStream(contenu);
    }
    return Cardinal(supprimes.size() + ecrits.size());
}

Cardinal TGestionTransactionnelFichierExterneClient::Commit(TFluxMemoire& AStream) {
    Cardinal nombre = EcrireActions(AStream);
    Rollback();
    return nombre;
}

void TGestionTransactionnelFichierExterneClient::Rollback() {
    FMemoActions.clear();
    if (Chaine dossier = FTableFichierExterne.RepertoireTransaction(); !dossier.empty())
        SupprimerTout(dossier);
}
