#pragma once
#include "foundation/objects/ObjetInterfacable.h"
#include "foundation/product/I_InformationApplication.h"

// The identity of SYLVARO's programs, which differ by their component code and their kind. The web server's is the default.
class TInformationApplicationSy : public Implemente<TObjetInterfacable, IInformationApplication> {
public:
    explicit TInformationApplicationSy(Chaine AComposant = u"DIREVIRI",
                                       GenreApplication AGenre = GenreApplication::PublicationWeb);

    // Empty for an unknown kind.
    static Chaine LibelleEdition(GenreApplication AGenre);

    GenreApplication GetGenreApplication() const override { return FGenre; }
    const TypeVersion& GetVersionApplication() const override { return FVersion; }
    Chaine GetNomCommercial() const override;
    Chaine GetLibelleEdition() const override { return LibelleEdition(FGenre); }
    Chaine GetNomEtMillesime() const override;
    Chaine GetMillesime() const override;
    TypeProduitOrvane GetTypeProduit() const override { return PQ_SYLVARO; }
    Chaine GetProduit() const override;
    Chaine GetComposant() const override { return FComposant; }
    Chaine GetCodeLangue() const override { return FCodeLangue; }

    Chaine TexteVersion(const TypeVersion& AVersion, std::size_t ANombreNumeros,
                        OptionsTexteVersion AOptions) const override;
    Chaine TexteVersionEdition(const TypeVersion& AVersion, std::size_t ANombreNumeros, GenreApplication AGenre,
                               OptionsTexteVersion AOptions) const override;

private:
    GenreApplication FGenre;
    TypeVersion FVersion;
    Chaine FComposant;
    Chaine FCodeLangue;
};
