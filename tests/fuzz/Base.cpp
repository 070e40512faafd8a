// A base file comes from the data server: whatever it holds, it is loaded or refused, and one that is loaded can be written
// to the cache. First inputs beyond those of tests/fuzz/Base: tools/doublure ecrire --source essai FILE.
#include "foundation/product/InformationApplicationSy.h"
#include "netbase/external/ConfigurationFichierExterne.h"
#include "netbase/file/NetFichierParametresSy.h"
#include "netbase/file/SupFormatters.h"
#include "netbase/lifecycle/InstanciateurBase.h"
#include "netbase/tables/NetBaseSy.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "serialisation/journals/JournalEvenements.h"

namespace {

struct TInstanciateurSansPair : TCustomInstanciateurBase {
    TypeCoupleBaseXiNetBase Instancier(Integer ANumero) override {
        auto baseXi = CreerUnique<TBaseXiSy>(ANumero);
        baseXi->Xi<TXiFichierExterne>().SetInstanciateurConfiguration(
            Creer<TInstanciateurConfigurationFichierExterneServeurHttp>());
        auto netBase = CreerUnique<TNetBaseSy>(TypeCreationNetBase{.Instanciateur = this, .BaseXi = baseXi.get()});
        return {std::move(baseXi), std::move(netBase)};
    }
    Ref<IInterlocuteur> GetInterlocuteur() const override { return nullptr; }
    TListeNetFormatterClass CreerListeFormatters() override { return TListeNetFormatterClassSy(); }
    std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ANetBase) override {
        return std::make_unique<TNetFichierParametresSy>(ANetBase);
    }
};

}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    TDictionnaireExtensions& extensions = TSingletonDictionnaireExtensions::Objet();
    Ref<IInformationApplication> application =
        Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb);
    extensions.AjouterExtension(IInformationApplication::Id, application);
    extensions.AjouterExtension(IJournauxEvenements::Id,
                                Ref<IJournauxEvenements>(Creer<TJournaux>(u"")));  // never opened
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const Byte* ADonnees, std::size_t ATaille) {
    TFluxMemoire fichier(Octets(ADonnees, ADonnees + ATaille));
    auto recu = CreerUnique<TBinaryFormatter>();
    recu->WriteStream(fichier);
    recu->GetStream().DefinirPosition(0);
    TypeCoupleBaseXiNetBase base = Creer<TInstanciateurSansPair>()->Instancier(0);
    try {
        base.NetBase->ChargerDepuisFlux(*recu);
        base.NetBase->EcrireFlux(CreerUnique<TBinaryFormatter>().get());
    } catch (const Exception&) {
        // Refused: the expected end of most.
    }
    return 0;
}
