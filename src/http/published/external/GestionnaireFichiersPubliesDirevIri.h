#pragma once
// Publishes the attached documents and the photos of the planning under "FichiersExternes/", and follows their table while the
// base is loaded. Addresses are plain here, without escapes.
#include "http/published/external/GestionnaireFichiersPubliesServeurHttp.h"

class TBaseXi;
class TPublisher;
struct TXiFichierExterne;

struct TInfosPublicationFichierExterne : TInfosPublicationFichierServeurHttp {
    // Raises when there is no such article.
    TInfosPublicationFichierExterne(const TXiFichierExterne& ATable, Cardinal ANumero);

    const Cardinal NumeroFichierExterne;
};

class TGestionnaireFichiersPubliesDirevIri : public TGestionnaireFichiersPubliesServeurHttp {
public:
    ~TGestionnaireFichiersPubliesDirevIri() override { StopperSynchronisation(); }

    // The second comes before the base goes.
    void DemarrerSynchronisation(TBaseXi& ABase, const TXiFichierExterne& AFichierExterne);
    void StopperSynchronisation();

    // Null for what isn't published.
    const TInfosPublicationFichierExterne* GetInfosPublicationFichierExterne(Cardinal ANumFichierExterne) const;
    const TInfosPublicationFichierExterne* GetFichierDUrl(VueChaine AUrl) const;
    bool ExisteFichierDUrl(VueChaine AUrl) const;
    // Empty also while the file hasn't been downloaded.
    Chaine GetNomFichierDUrl(VueChaine AUrl) const;
    std::size_t GetNbrFichiersExternes() const { return FFichiers.size(); }

protected:
    Chaine TransformerUrl(VueChaine AUrl) const override;

private:
    void AjouterFichierExterne(Cardinal ANumFichierExterne);
    void EnleverFichierExterne(Cardinal ANumFichierExterne);
    void OnChangeFichiersExternes(TPublisher& ASender, std::span<const Chaine> AEvenement, const void* AArg);

    TBaseXi* FBase = nullptr;
    const TXiFichierExterne* FTableFichierExterne = nullptr;
};
