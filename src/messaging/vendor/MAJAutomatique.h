#pragma once
// Brings the program to the version of the others, or to the newest one: the maker's information service tells where the installer
// is, which is then started in our place. All that asks another machine runs beside the main loop.
//
//     if (auto offre = RechercherMiseAJour(TypeRechercheMiseAJour::Preparer(version, application), {}))
//         TInstalleur::Telecharger(offre->URL, {}, {})->Lancer();
#include <stop_token>

#include "foundation/product/I_InformationApplication.h"
#include "messaging/vendor/WSDLInfosDynamiques.h"

ENUMERATION(TypeMajOptionRecherche, MajOR_VersionSuperieure, MajOR_VersionExacte)

// The service can't be reached. The message says what seems to be wrong.
CLASSE_EXCEPTION(EExceptionMauvaiseConnection, Exception);
CLASSE_EXCEPTION(EExceptionEchecTelech, Exception);

// What a search carries.
struct TypeRechercheMiseAJour {
    TypeMajOptionRecherche Option = MajOR_VersionExacte;
    TypeVersion Version;  // the one wanted: only an exact search keeps to its first three numbers
    Ref<IInformationApplication> Application;
    InfosDynamiquesPortType Service;
    Chaine Jeton;
    bool AvecMisesAJourEnTest = false;

    // With what the registry and the options say. Programs that depend on others keep to their version.
    static TypeRechercheMiseAJour Preparer(TypeVersion AVersion, Ref<IInformationApplication> AApplication);
};

struct TypeOffreMiseAJour {
    Chaine URL;           // of the installer
    Chaine URLDetailMAJ;  // of the release notes, maybe none
    Chaine VersionCommerciale;
    Chaine DateMAJ;
    TypeVersion Version;
};

// Nothing when the service has none that is newer than this program. Raises an Exception whose message is for the user.
std::optional<TypeOffreMiseAJour> RechercherMiseAJour(const TypeRechercheMiseAJour& ARecherche, std::stop_token AArret);

// An installer that the maker has signed, in a folder that only its owner can enter. Both go with this object, unless it was started.
class TInstalleur {
public:
    using TypeProgression = std::function<void(UInt64 ARecus, UInt64 ATotal)>;

    // Raises EExceptionEchecTelech when it can't be had whole, or isn't signed by the certificate that lies beside this program.
    static std::unique_ptr<TInstalleur> Telecharger(const Chaine& AUrl, const TypeProgression& AProgression,
                                                    std::stop_token AArret);
    ~TInstalleur();
    TInstalleur(const TInstalleur&) = delete;

    // It waits for the end of this process, and replaces the program.
    void Lancer();

private:
    TInstalleur();

    std::string FDossier;
    std::string FProgramme;
};

// Whether the user wants to hear of updates, as the registry remembers it.
bool EstMAJAutomatiqueActivee();
void EcrireMAJAutomatique(bool AActivee);
// A program that lies on another machine isn't replaced from here.
bool EstSurDisqueLocal();
