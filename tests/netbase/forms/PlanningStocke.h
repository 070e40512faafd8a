#pragma once
// An empty planning with its network base in the layouts of one version, read and written whole or table by table.
// It isn't the program's base, has no file, and gets no initial article from what it reads.
#include "foundation/product/InformationApplicationSy.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/external/ConfigurationFichierExterne.h"
#include "netbase/file/NetFichierParametresSy.h"
#include "netbase/file/SupFormatters.h"
#include "netbase/forms/NetXiTrans.h"
#include "netbase/lifecycle/InstanciateurBase.h"
#include "netbase/tables/NetBaseSy.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/text/Texte.h"
#include "serialisation/formatters/BinaryFormatter.h"

// Bytes as a stream holds them.
struct OctetsStockes : Octets {
    template <class... V>
    explicit OctetsStockes(const V&... AValeurs) {
        (Ajouter(AValeurs), ...);
    }
    // A number, a Boolean, an enumeration or a domain as it lies in memory; a text with its byte count.
    template <class V>
    OctetsStockes& Ajouter(const V& AValeur) {
        if constexpr (std::is_convertible_v<V, std::string_view>)
            return Ajouter(Cardinal(std::string_view(AValeur).size())).Brut(OctetsDe(AValeur));
        else if constexpr (std::is_base_of_v<Octets, V>)
            return Brut(AValeur);
        else
            return Brut({reinterpret_cast<const Byte*>(&AValeur), sizeof AValeur});
    }
    OctetsStockes& Brut(VueOctets AOctets) {
        insert(end(), AOctets.begin(), AOctets.end());
        return *this;
    }
};

inline OctetsStockes CourteAnsi(std::string_view ATexte, std::size_t ACapacite) {
    OctetsStockes octets(Byte(ATexte.size()));
    octets.Brut(OctetsDe(ATexte)).resize(1 + ACapacite);
    return octets;
}

class PlanningStocke {
public:
    // Only the base number 0 publishes its changes.
    explicit PlanningStocke(Octets AVersion = {10, 0, 5, 0}, Integer ANumero = 1) : FNumero(ANumero) {
        Xi<TXiFichierExterne>().SetInstanciateurConfiguration(
            Creer<TInstanciateurConfigurationFichierExterneServeurHttp>());
        NetBase->InitialiserNouvelleBase(nullptr, false);  // makes it a base of this product
        NetBase->SetVersion({}, true);
        NetBase->AvecTables = true;
        Base->InitialiserParametres();
        NetBase->SetVersion({std::move(AVersion)}, true);
    }

    template <class T>
    T& Xi() const {
        return Base->Xi<T>();
    }
    TNetXiTrans& Net(VueChaine ANom) const {
        auto* table = dynamic_cast<TNetXiTrans*>(NetBase->GetNetTableParNom(ANom));
        if (!table)
            ErreurAccesNul();
        return *table;
    }
    TNetParametresBase& Bloc(VueChaine ANom) const {
        return *TNetDonneeParametresBase::De(*NetBase)->GetParametre(ANom);
    }

    // The content of a DATA block. Reading answers the text of its errors, and raises what ends it.
    std::string LireTable(VueChaine ANom, Octets AOctets) const {
        TEtatPassager lecture(*NetBase, ENB_Lecture), flux(*NetBase, ENB_LectureFlux);
        TFluxMemoire source(std::move(AOctets));
        try {
            Net(ANom).Deserialiser(*CreerUnique<TBinaryFormatter>(source), TFSComplet);
        } catch (const EExceptionDeserializationNetDonnee&) {
            return Texte(ResultatExceptionCourante());
        }
        return source.Reste() ? "bytes are left" : "";
    }
    // The same for records alone, with the header and the canaries that the version asks for.
    std::string Lire(VueChaine ANom, std::initializer_list<OctetsStockes> AEnregistrements) const {
        OctetsStockes table(Net(ANom).GetTableXi() ? Net(ANom).TableXi().DernierIdent() : 0,
                            Integer(AEnregistrements.size()));
        for (const OctetsStockes& enregistrement : AEnregistrements) {
            if (NetBase->GetVersion() >= TypeVersion{{8, 0, 2}})
                table.Ajouter(0x69547241);
            table.Brut(enregistrement);
        }
        return LireTable(ANom, table);
    }
    Octets EcrireTable(VueChaine ANom) const {
        TFluxMemoire flux;
        Net(ANom).Serialiser(*CreerUnique<TBinaryFormatter>(flux), TFSComplet);
        return flux.Contenu();
    }

    // A whole base file, as the data server sends it. Loading answers the text of its errors.
    std::string Charger(const Octets& AFichier) const {
        TFluxMemoire flux(OctetsStockes(Cardinal(AFichier.size()), AFichier));
        Ref<IResultat> erreurs = NetBase->ChargerDepuisFlux(*CreerUnique<TBinaryFormatter>(flux));
        return erreurs ? Texte(erreurs) : "";
    }
    Octets Ecrire() const {
        TFluxMemoire flux;
        if (Ref<IResultat> erreurs = NetBase->EcrireFlux(CreerUnique<TBinaryFormatter>(flux).get()))
            throw std::runtime_error(Texte(erreurs));
        return {flux.Contenu().begin() + sizeof(Cardinal), flux.Contenu().end()};
    }

    // With all that stands under it.
    static std::string Texte(const Ref<IResultat>& AErreur) {
        Chaine texte = AErreur->Libelle();
        for (const Ref<IResultat>& detail : AErreur->GetTousLesResultats())
            texte += u"\n" + detail->Libelle();
        return EnUtf8(texte);
    }

private:
    const Integer FNumero;
    struct Application {
        Application() {
            if (Publiee) {
                Ref<IInformationApplication> information =
                    Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb);
                TSingletonDictionnaireExtensions::Objet().AjouterExtension(IInformationApplication::Id, information);
            }
        }
        ~Application() {
            if (Publiee)
                TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IInformationApplication::Id);
        }
        const bool Publiee = !ObtenirExtension<IInformationApplication>();
    } FApplication;

    struct Instanciateur : TCustomInstanciateurBase {
        TypeCoupleBaseXiNetBase Instancier(Integer) override { return {}; }
        Ref<IInterlocuteur> GetInterlocuteur() const override { return nullptr; }
        TListeNetFormatterClass CreerListeFormatters() override { return TListeNetFormatterClassSy(); }
        std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ANetBase) override {
            return std::make_unique<TNetFichierParametresSy>(ANetBase);
        }
    };

    struct NetBaseDEssai : TNetBaseSy {
        using TNetBaseSy::TNetBaseSy;
        void InstancierNetTables() override {
            if (AvecTables)
                TNetBaseSy::InstancierNetTables();
        }
        bool AvecTables = false;
    };

public:
    const std::unique_ptr<TBaseXiSy> Base = CreerUnique<TBaseXiSy>(FNumero);
    const std::unique_ptr<NetBaseDEssai> NetBase = CreerUnique<NetBaseDEssai>(
        TypeCreationNetBase{.Numero = FNumero, .Instanciateur = Creer<Instanciateur>(), .BaseXi = Base.get()});
};
