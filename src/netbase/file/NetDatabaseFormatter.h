#pragma once
// The base file, as it lies on a disk, in the cache and in a transfer. After its two headers come blocks, each a tag, a
// length and that many bytes:
//
//     "PARAM"  length  the parameter blocks
//     "DATA"   name  class name  length  a data item          as many as the header says
//     "CMD"    length  a change made since the last save      any number
//
// A product's format gives its signature and its product. Positions fit 31 bits.
#include "netbase/file/EntetesNetFichier.h"
#include "netbase/file/NetFormatter.h"
#include "netbase/transfer/SqueletteNetFichier.h"

// What works on the blocks of a file without loading them.
struct INetFormatterMonoFichier : virtual IInterface {
    static constexpr TGUID Id = "D8AE344D-0C41-4DD1-A594-E9D5D837969B"_guid;

    // Without a splitter the elements have no fingerprints. Both leave the stream where it stands.
    virtual TSqueletteNetFichier ConstruireSquelette(const IDecoupeurDonneesBrutes* ADecoupeur) = 0;
    // Copies the file to another formatter: the elements of these kinds, or of all for none, but the items named.
    virtual void EcrireSquelette(const TSqueletteNetFichier& ASquelette, IBinaryFormatter& ACible,
                                 TypeGenresElementSquelette AGenres, const TableauChaine& ANomsExclus) = 0;
};

class TNetDatabaseFormatter : public Implemente<TNetFormatter, INetFormatterMonoFichier> {
public:
    using Implemente::Implemente;

    bool AccepteFichier(Word ASignature, VueChaine) override { return ASignature == GetSignature(); }
    std::optional<TypeVersion> LireVersionFichier() override;

    // Gives the base its identity and its version, which may make its items anew, then reads its parameters.
    Ref<IResultat> LireEnteteFichier() override;
    bool NetDonneeSuivante() override;
    Ref<IResultat> LireNetDonnee(TCustomNetDonnee*& ADonnee) override;
    bool CommandeSuivante() override;
    Ref<TCommandeModification> LireCommande() override;

    // A block has its true length even when its writer raises.
    Ref<IResultat> EcrireEnteteFichier() override;
    Ref<IResultat> EcrireNetDonnee(TCustomNetDonnee& ADonnee) override;
    void EcrireCommande(TCommandeModification& ACommande) override;

    TSqueletteNetFichier ConstruireSquelette(const IDecoupeurDonneesBrutes* ADecoupeur) override;
    void EcrireSquelette(const TSqueletteNetFichier& ASquelette, IBinaryFormatter& ACible,
                         TypeGenresElementSquelette AGenres, const TableauChaine& ANomsExclus) override;

    // Commands stand under their aliases.
    Integer WriteMetaInfo(const DescriptionClasse* AClasse) override;
    Integer ReadMetaInfo(const DescriptionClasse*& AClasse) override;

protected:
    virtual Word GetSignature() const { return 0; }
    virtual bool GestionEnteteNetBase() const { return true; }
    virtual const TFormatSerialisation& GetClasseFormatCommandes() const;

    const TypeEnteteNetFichier& EnteteNetFichier() const { return FEnteteNetFichier; }  // the last one read

private:
    void LireEntetes();
    bool LireBalise(std::string_view ABalise);
    Int64 LireFinBloc();
    Int64 OuvrirBlocParametres();
    Int64 OuvrirBlocDonnee(Chaine& ANomDonnee);
    void EcrireBloc(const std::function<void()>& AContenu);
    [[noreturn]] void ErreurChargement(const TexteTraduisible& ATexte) const;

    TypeEnteteNetFichier FEnteteNetFichier;
    TypeEnteteNetBase FEnteteNetBase;
    Integer FNombreNetDonneesLues = 0;
};
