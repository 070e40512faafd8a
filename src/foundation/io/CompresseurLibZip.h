#pragma once
// Writes a zip archive, whose names have "/" between folders. Files are read and the archive is written all at once, by
// Enregistrer: until then nothing is there, and what wasn't saved is dropped.
#include <stop_token>

#include "foundation/io/CompresseurZip.h"
#include "foundation/messages/I_Progression.h"

struct zip;
struct zip_source;

class TCompresseurLibZip : public TCompresseurZip {
public:
    explicit TCompresseurLibZip(VueChaine ANomFichierZip = {});
    ~TCompresseurLibZip() override;
    TCompresseurLibZip(const TCompresseurLibZip&) = delete;

    // Another extension than ".zip" gets it too. Files are added to an archive that is there already.
    void SetNomFichierZip(VueChaine ANomFichierZip) override;
    // Its path is cut from the names of what it holds.
    Chaine BaseDirectory;
    // Follows AjouterFichiersAvecFiltre.
    void SetProgression(const Ref<IProgression>& AProgression);

    bool AjouterFichier(VueChaine ANomFichier, bool AAvecBaseDirectory, VueChaine ANomFichierDisque = {}) override;
    // What the folder holds that fits the mask, and its sub-folders likewise, but those that are excluded by name. A folder that
    // doesn't lie in BaseDirectory is looked for there. Answers how many files were added.
    Integer AjouterFichiersAvecFiltre(VueChaine ADossier, VueChaine AFiltre, bool AAvecBaseDirectory,
                                      const TableauChaine& AExclusions = {});
    // The stream is copied from its start. One of a file gives its date too, and that file must exist.
    bool AjouterFichierDepuisStream(VueChaine ANomFichier, TFlux& AStream, bool AAvecBaseDirectory) override;
    Integer NombreFichiersArchives() const { return FNombreFichiersArchives; }

    // Raises when a file can't be read or the archive can't be written, and EAbort when AArret asks for an end.
    void Enregistrer(std::stop_token AArret = {});

private:
    std::string NomDansLArchive(VueChaine ANomFichier, bool AAvecBaseDirectory) const;
    std::optional<UInt64> Ajouter(const std::string& ANom, zip_source* ASource);
    Integer AjouterDossier(const Chaine& ADossier, VueChaine AFiltre, bool AAvecBaseDirectory,
                           const TableauChaine& AExclusions);
    [[noreturn]] void Echouer(VueChaine ARaison) const;
    void Abandonner();

    Chaine FNomFichierZip;
    zip* FArchive = nullptr;
    Ref<IProgression> FProgression;
    Integer FNombreFichiersArchives = 0;
};
