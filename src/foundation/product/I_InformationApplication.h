#pragma once
// Who the running application is.
#include "foundation/objects/DictionnaireExtensions.h"
#include "foundation/product/TypeVersion.h"
#include "foundation/product/Type_ProduitOrvane.h"

enum class GenreApplication : Byte { Monoposte, Client, Serveur, PublicationWeb = 4, Controleur, ServiceWeb };

ENUMERATION(TypeOptionTexteVersion, OTV_SansNom, OTV_AvecEdition)
using OptionsTexteVersion = Ensemble<TypeOptionTexteVersion>;

struct IInformationApplication : virtual IInterface {
    static constexpr TGUID Id = "BA438C2C-D1FB-4457-82B3-52BF1C57E4E1"_guid;

    virtual GenreApplication GetGenreApplication() const = 0;
    virtual const TypeVersion& GetVersionApplication() const = 0;
    virtual Chaine GetNomCommercial() const = 0;   // "SYLVARO"
    virtual Chaine GetLibelleEdition() const = 0;  // "SYLVARO.net"
    virtual Chaine GetNomEtMillesime() const = 0;  // "SYLVARO 2012"
    virtual Chaine GetMillesime() const = 0;
    virtual TypeProduitOrvane GetTypeProduit() const = 0;

    // The codes by which the maker's services know the product and this program.
    virtual Chaine GetProduit() const = 0;
    virtual Chaine GetComposant() const = 0;
    // The language of the interface when the program started: "fr", "it", "be", "ch", "ne", "al", "en", "ar" or none.
    virtual Chaine GetCodeLangue() const = 0;

    // "SYLVARO 2012 - 0.5.3". Without the name, or with the edition in its place, as the options say; the number asks for
    // the name alone (0), the year (1) or all the rest.
    virtual Chaine TexteVersion(const TypeVersion& AVersion, std::size_t ANombreNumeros,
                                OptionsTexteVersion AOptions = {}) const = 0;
    virtual Chaine TexteVersionEdition(const TypeVersion& AVersion, std::size_t ANombreNumeros, GenreApplication AGenre,
                                       OptionsTexteVersion AOptions = {}) const = 0;
    Chaine TexteVersionApplication(std::size_t ANombreNumeros, OptionsTexteVersion AOptions = {}) const {
        return TexteVersion(GetVersionApplication(), ANombreNumeros, AOptions);
    }
};

ACCESSEUR_EXTENSION(InformationApplication)
