#include "users/rights/Type_DroitGroupeUtilisateurs.h"

namespace {

#define NUMERO_DROIT(Nom, Numero) D_##Nom = Numero,
enum NumeroDroit : Byte { DROITS_GROUPE_UTILISATEURS(NUMERO_DROIT, NUMERO_DROIT) };

struct Droit {
    bool TypeDroitsGroupeUtilisateurs::*Champ;
    Byte Numero;
};
#define LIGNE_DROIT(Nom, Numero) {&TypeDroitsGroupeUtilisateurs::Nom, Numero},
constexpr Droit Droits[] = {DROITS_GROUPE_UTILISATEURS(LIGNE_DROIT, LIGNE_DROIT)};

TypeDroitsGroupeUtilisateurs ChampsDe(const TypeEnsembleDroits& AEnsemble) {
    TypeDroitsGroupeUtilisateurs droits;
    for (const Droit& droit : Droits)
        droits.*droit.Champ = AEnsemble.Contient(droit.Numero);
    return droits;
}

void AjouterDroitsImplicites(TypeEnsembleDroits& AEnsemble) {
    AEnsemble.Ajouter({{D_CreerMatiere, D_ModifierSalle},
                       D_ModifierCours,
                       {D_CreerCursus, D_ModifierCursus},
                       D_FormatActuel,
                       D_VisualisationReservationSalle});
    if (AEnsemble.Contient(D_ActivationUsageExclusif))
        AEnsemble.Ajouter({D_PlacementAutomatique, D_RepartirSalles});
    if (AEnsemble.Contient(D_CreationSuppressionCours))
        AEnsemble.Ajouter({D_CreerCours, D_SupprimerCours});
}

}  // namespace

TypeEnsembleDroits TypeEnsembleDroits::operator*(TypeEnsembleDroits AAutre) const {
    for (std::size_t i = 0; i < Bits.size(); ++i)
        AAutre.Bits[i] &= Bits[i];
    return AAutre;
}

TypeEnsembleDroits DroitsParDefautDuGenre(TypeGenreAutorisation AGenre) {
    switch (AGenre) {
        case GA_Admin:
            return MasqueAdministration;
        case GA_Modif:
            return {{1, 33}, {38, 40}, {50, 65}, 67, 68};
        default:
            return {{50, 55}, {62, 65}, 67, 68, {100, 103}};
    }
}

TypeEnsembleDroits DroitsVersEnsemble(const TypeDroitsGroupeUtilisateurs& ADroits) {
    TypeEnsembleDroits ensemble;
    for (const Droit& droit : Droits) {
        if (ADroits.*droit.Champ)
            ensemble.Ajouter({droit.Numero});
    }
    return ensemble;
}

TypeDroitsGroupeUtilisateurs EnsembleVersDroits(TypeEnsembleDroits AEnsemble) {
    if (!AEnsemble.Contient(D_FormatActuel))
        AjouterDroitsImplicites(AEnsemble);
    return ChampsDe(AEnsemble);
}

TypeDroitsGroupeUtilisateurs RestreindreDroits(const TypeDroitsGroupeUtilisateurs& ADroits,
                                               const TypeEnsembleDroits& AMasque) {
    return ChampsDe(DroitsVersEnsemble(ADroits) * AMasque);
}

Octets EnsembleDroitsVersTableau(const TypeEnsembleDroits& AEnsemble) {
    return {AEnsemble.Bits.begin(), AEnsemble.Bits.end()};
}

TypeEnsembleDroits TableauVersEnsembleDroits(VueOctets ATableau) {
    TypeEnsembleDroits ensemble;
    std::copy_n(ATableau.begin(), std::min(ATableau.size(), ensemble.Bits.size()), ensemble.Bits.begin());
    return ensemble;
}

TypeDroitsGroupeUtilisateurs DroitsDuGroupe(const TypeGroupeUtilisateurs& AGroupe) {
    if (AGroupe.Droits.size() < TousLesDroits.Bits.size())
        return {};
    TypeEnsembleDroits ensemble = TableauVersEnsembleDroits(AGroupe.Droits);
    if (AGroupe.Autorisations == GA_Admin || AGroupe.Autorisations == GA_Modif)
        return EnsembleVersDroits(ensemble * MasqueAdministration);
    // What an older set implies would let such a group modify.
    return RestreindreDroits(EnsembleVersDroits(ensemble * MasqueConsultation), MasqueConsultation);
}
