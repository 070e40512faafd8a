#pragma once
// The rights of a user group, in their two forms: stored as a set of numbers, handled as a record of Booleans.
#include "users/tables/TableUTI_GroupeUtilisateurs.h"

// Each right with its number in the set, in the order of the record. Those marked Demande can be asked about the connected
// user: DroitCreerMatiere() (I_InterventionsBaseUtilisateurs.h).
// clang-format off
#define DROITS_GROUPE_UTILISATEURS(Simple, Demande)        \
    Demande(ActivationUsageExclusif, 1)                    \
    Simple(CreationSuppressionCours, 2)                    \
    Simple(ReservationDeSalles, 3)                         \
    Simple(RechercheDeSalles, 4)                           \
    Demande(AccesSallesDesCoursProteges, 5)                \
    Simple(ConsultationProfs, 100)                         \
    Simple(ConsultationOccProfs, 102)                      \
    Simple(ConsultationCours, 101)                         \
    Simple(ServicesMatieres, 50)                           \
    Simple(ServicesEnseignants, 51)                        \
    Simple(ServicesDiplomes, 52)                           \
    Simple(ServicesSalles, 53)                             \
    Demande(CreerMatiere, 6)                               \
    Demande(SupprimerMatiere, 7)                           \
    Demande(ModifierMatiere, 8)                            \
    Demande(CreerProf, 9)                                  \
    Demande(SupprimerProf, 10)                             \
    Demande(ModifierProf, 11)                              \
    Demande(CreerDiplome, 12)                              \
    Demande(SupprimerDiplome, 13)                          \
    Demande(ModifierDiplome, 14)                           \
    Demande(CreerTD, 15)                                   \
    Demande(SupprimerTD, 16)                               \
    Demande(ModifierTD, 17)                                \
    Demande(CreerEleve, 18)                                \
    Demande(SupprimerEleve, 19)                            \
    Demande(ModifierEleve, 20)                             \
    Demande(CreerSalle, 21)                                \
    Demande(SupprimerSalle, 22)                            \
    Demande(ModifierSalle, 23)                             \
    Demande(CreerCours, 24)                                \
    Demande(SupprimerCours, 25)                            \
    Demande(ModifierCours, 26)                             \
    Simple(PlacementAutomatique, 27)                       \
    Simple(RepartirSalles, 33)                             \
    Simple(ActivationServiceWeb, 28)                       \
    Simple(VisualisationReservationSalle, 103)             \
    Simple(ActivationEnvoiMails, 55)                       \
    Demande(CreerCursus, 30)                               \
    Demande(SupprimerCursus, 31)                           \
    Demande(ModifierCursus, 32)                            \
    Simple(ActivationImpressions, 56)                      \
    Simple(ActivationGenerationPDF, 57)                    \
    Simple(ActivationExportZodEnICal, 58)                  \
    Simple(ActivationLettresEtSMSTypes, 59)                \
    Simple(ActivationEmissionSMS, 34)                      \
    Simple(ActiverGenerationPagesHTML, 35)                 \
    Demande(CreerCalendriers, 67)                          \
    Demande(ModifierCalendriers, 60)                       \
    Demande(SupprimerCalendriers, 68)                      \
    Simple(AutoriserAccesAbsences, 61)                     \
    Simple(AutoriserAccesPlanning, 62)                     \
    Simple(AutoriserAccesEtatsRecap, 63)                   \
    Simple(AutoriserAccesCourriersSMS, 64)                 \
    Simple(AutoriserAccesStage, 65)                        \
    Simple(FormatActuel, 54)                               \
    Demande(CreationDemandeReservation, 36)                \
    Simple(CreationDemandeReservationSiSalleOccupe, 37)    \
    Demande(CreerParent, 38)                               \
    Demande(SupprimerParent, 39)                           \
    Demande(ModifierParent, 40)                            \
    Simple(ConsulterCoutHoraire, 66)                       \
    Simple(ModifierCoutHoraire, 41)
// clang-format on

struct TypeDroitsGroupeUtilisateurs {
#define CHAMP_DROIT(Nom, Numero) bool Nom = false;
    DROITS_GROUPE_UTILISATEURS(CHAMP_DROIT, CHAMP_DROIT)
#undef CHAMP_DROIT

    bool operator==(const TypeDroitsGroupeUtilisateurs&) const = default;
};

// Numbers from 0 to 255, a bit each.
struct TypeEnsembleDroits {
    struct Plage {
        constexpr Plage(Byte ANumero) : Plage(ANumero, ANumero) {}
        constexpr Plage(Byte APremier, Byte ADernier) : Premier(APremier), Dernier(ADernier) {}

        Byte Premier, Dernier;
    };

    // Numbers, and ranges with both their ends: {26, {30, 32}}.
    constexpr TypeEnsembleDroits(std::initializer_list<Plage> APlages = {}) { Ajouter(APlages); }
    constexpr void Ajouter(std::initializer_list<Plage> APlages) {
        for (Plage plage : APlages) {
            for (int numero = plage.Premier; numero <= plage.Dernier; ++numero)
                Bits[numero / 8] |= Byte(1 << numero % 8);
        }
    }

    constexpr bool Contient(Byte ANumero) const { return Bits[ANumero / 8] >> ANumero % 8 & 1; }
    TypeEnsembleDroits operator*(TypeEnsembleDroits AAutre) const;
    bool operator==(const TypeEnsembleDroits&) const = default;

    std::array<Byte, 32> Bits = {};
};

inline constexpr TypeEnsembleDroits TousLesDroits = {{1, 255}};
// The most that a group may have: one of administration or modification, and one of the two other kinds.
inline constexpr TypeEnsembleDroits MasqueAdministration = {{1, 41}, {50, 68}};
inline constexpr TypeEnsembleDroits MasqueConsultation = {{50, 68}, {100, 103}};

TypeEnsembleDroits DroitsParDefautDuGenre(TypeGenreAutorisation AGenre);

TypeEnsembleDroits DroitsVersEnsemble(const TypeDroitsGroupeUtilisateurs& ADroits);
// A set without the number of FormatActuel was saved before the newer rights existed, and implies some of them.
TypeDroitsGroupeUtilisateurs EnsembleVersDroits(TypeEnsembleDroits AEnsemble);
// Only takes rights away.
TypeDroitsGroupeUtilisateurs RestreindreDroits(const TypeDroitsGroupeUtilisateurs& ADroits,
                                               const TypeEnsembleDroits& AMasque);

// The form that a group stores. What an array lacks of its 32 bytes counts as zeros.
Octets EnsembleDroitsVersTableau(const TypeEnsembleDroits& AEnsemble);
TypeEnsembleDroits TableauVersEnsembleDroits(VueOctets ATableau);

// What the stored set gives within the bounds of the group's kind; nothing at all when it is too short to be one.
TypeDroitsGroupeUtilisateurs DroitsDuGroupe(const TypeGroupeUtilisateurs& AGroupe);
