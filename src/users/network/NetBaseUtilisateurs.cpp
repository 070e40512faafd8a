/*
 * Adds to the general net base a version of its own and a block for the running state of the
 * profiles. EtatProfil lists the fields once, and both EcrireEtatProfils and LireEtatProfils go
 * through it, so the two directions keep the same layout. The profiles must be loaded before their
 * states are read, because a state is applied to an existing article.
 */
#include "users/network/NetBaseUtilisateurs.h"

#include "platform/text/Texte.h"
#include "users/network/ChampsReseau.h"
#include "users/network/NetXiBaseUtilisateurs.h"
#include "users/tables/TableUTI_ProfilServeur.h"

namespace {

// Order, types and reserved counts make up the record: the ident, two states, 2 Booleans, 4 * 10 +
// 7 = 47 integers and a date. A change here shifts the rest of the stream for a peer that hasn't
// made it.
void EtatProfil(TChampsReseau& AChamps, TypeProfilServeur& AProfil) {
    AChamps(AProfil.Ident, AProfil.Charge, AProfil.EnService);
    AChamps.Reserver<Boolean>(2);
    AChamps.Reserver<Integer>(4 * 10 + 7);
    AChamps.Reserver<TDateTime>(1);
}

}  // namespace

void TNetBaseUtilisateurs::SetVersionApplication(Chaine ANomApplication, Byte ANumero, TableauChaine AAutresNoms) {
    FVersionApplication = {{3, 0, 2, ANumero}, std::move(ANomApplication)};
    FNomsAcceptes = std::move(AAutresNoms);
}

bool TNetBaseUtilisateurs::EstNomProduitAccepte(const Chaine& ANomApplication) const {
    return ComparerSansCasse(ANomApplication, FVersionApplication.NomApplication) == 0 ||
           FNomsAcceptes.Contains(ANomApplication);
}

void TNetBaseUtilisateurs::EcrireEtatProfils(IFormatter& AFormatter) const {
    const auto& profils = BaseXi().Xi<TXiProfilServeur>();
    EcrireEtat(profils, AFormatter);
    TChampsReseau champs(AFormatter, mSerialise);
    for (Cardinal numero : profils.TousLesNumeros()) {
        TypeProfilServeur profil = *profils.GetArticle(numero);
        EtatProfil(champs, profil);
    }
}

void TNetBaseUtilisateurs::LireEtatProfils(IFormatter& AFormatter) {
    auto& profils = BaseXi().Xi<TXiProfilServeur>();
    LireEtat(profils, AFormatter);
    TChampsReseau champs(AFormatter, mDeserialise);
    for (Cardinal i = 0; i < profils.NbArticles(); ++i) {
        TypeProfilServeur etat;
        EtatProfil(champs, etat);
        // The ident links the state to its profile, not the place in the stream. The record has
        // been read in full by now, so passing over an unknown profile leaves the stream in step.
        Cardinal numero = profils.NumeroDIdent(etat.Ident);
        TypeProfilServeur profil;
        if (!profils.Lire(numero, profil))
            continue;
        profil.Charge = etat.Charge;
        profil.EnService = etat.EnService;
        profils.ModifierArticle(numero, profil);
    }
}

void TNetBaseUtilisateurs::InstancierNetTables() {
    TNetBaseTrans::InstancierNetTables();
    CreerNetTablesUtilisateurs(*this);
}

std::unique_ptr<TNetBase> TNetBaseUtilisateurs::CreerMemeClasse(const TypeCreationNetBase& ACreation) const {
    return CreerUnique<TNetBaseUtilisateurs>(ACreation);
}

void TNetBaseUtilisateurs::AssignerDepuis(const TNetBase& ASource) {
    TNetBaseTrans::AssignerDepuis(ASource);
    FVersionApplication = ASource.GetVersionApplication();
}

Integer TNetBaseUtilisateurs::VerifierVersion(const TypeIdentificationFichier& AFichier, Ref<IResultat>& AErreur) {
    Integer verdict = TNetBaseTrans::VerifierVersion(AFichier, AErreur);
    // 0 doesn't leave this method: it becomes 1, and other verdicts pass unchanged.
    return verdict ? verdict : 1;
}
