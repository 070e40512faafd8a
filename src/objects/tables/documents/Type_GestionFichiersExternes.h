#pragma once
// The genres of the files that are kept beside a base, and how an operation on such a file ends.
#include "serialisation/results/Resultat.h"
#include "serialisation/types/TextesEnumeration.h"

// The files follow those of the data server; those that no article names are deleted; the web server gives them out.
ENUMERATION(TypeOptionGenreFichierExterne, OGFEX_ASynchroniser, OGFEX_SuppressionFichiersObsoletes, OGFEX_APublier)
using TypeOptionsGenreFichierExterne = Ensemble<TypeOptionGenreFichierExterne>;

struct TInfosGenreFichierExterne {
    Cardinal Genre = 0;
    Chaine RepertoireRacinePrincipal;
    Chaine SousRepertoireGenre;  // may be empty
    TypeOptionsGenreFichierExterne Options;

    // Both folders as one full path.
    Chaine RepertoireRacine() const;
};

ENUMERATION_AVEC_TEXTES(TypeCompteRenduActionFichierExterne, CRFEX_OK, CRFEX_ErreurIndetermine, CRFEX_FichierInexistant,
                        CRFEX_FichierVerrouille, CRFEX_FichierDesynchroniseBase, CRFEX_ErreurCopieFlux,
                        CRFEX_ArticleInexistant, CRFEX_ErreurCreationRepertoire, CRFEX_ErreurRenommageFichierPhysique,
                        CRFEX_ErreurSuppressionFichierPhysique)

struct IResultatFichierExterne : virtual IResultat {
    static constexpr TGUID Id = "707DD6AE-5280-4A3D-B3D1-197CB0909B91"_guid;

    virtual TypeCompteRenduActionFichierExterne GetCompteRendu() const = 0;
};

class TResultatFichierExterne : public Implemente<TResultat, IResultatFichierExterne> {
    CLASSE(TResultatFichierExterne, TResultat)
public:
    explicit TResultatFichierExterne(TypeCompteRenduActionFichierExterne ACompteRendu = CRFEX_OK, Chaine ADetail = {})
        : FCompteRendu(ACompteRendu), FDetail(std::move(ADetail)) {}

    // Raises an EResultat that carries one.
    [[noreturn]] static void Lever(TypeCompteRenduActionFichierExterne ACompteRendu, Chaine ADetail = {});

    TypeCompteRenduActionFichierExterne GetCompteRendu() const override { return FCompteRendu; }
    Chaine Libelle() const override;
    bool EstEchec() const override { return FCompteRendu != CRFEX_OK; }

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    using TResultat::Lever;

private:
    TypeCompteRenduActionFichierExterne FCompteRendu;
    Chaine FDetail;
};
